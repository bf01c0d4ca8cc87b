/// The walk over a tile: which of its pixels are computed, which of those are inner ones, and where they lie in the source.
#pragma once

#include "core/rows.hpp"
#include "warp/context/context.hpp"
#include "warp/positions.hpp"

namespace qrai::warp {

/// Pixels that all lie in the inner region, or all outside. There is more than one row only where the matrix neither turns nor
/// shears: all rows then share their x, and the y of each is constant.
struct Patch : Tile {
    static constexpr int mostRows = 256;

    bool isInner;

    /// The sums stand at the first column. Whoever makes the patch moves them past its last.
    RunningSum& x;
    RunningSum* y;  // for each row

    /// Fills the block with the positions of count pixels from (x, y) on and calls use(count, x, y), until the patch is done.
    template <class Use> void forEachBlock(Positions& block, Use use) const
    {
        const RunningSum start = x;
        for (int row = rows.begin; row < rows.end; ++row) {
            x = start;
            forEachPiece(columns, blockPixels, [&](Range piece) {
                x.fill(block.x, piece.size());
                y[row - rows.begin].fill(block.y, piece.size());
                use(piece.size(), piece.begin, row);
            });
        }
    }
};

/// Has every pixel of the tile made that the context computes. Returns whether there was one.
bool walkTile(const AffineContext& context, Tile tile, FunctionRef<void(const Patch&)> make);

/// Gives all other pixels of the tile the values of a constant border.
void fillBorder(const Job& job, Tile tile);

}  // namespace qrai::warp
