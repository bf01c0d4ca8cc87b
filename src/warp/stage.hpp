/// The fast form of sampling at the edges, where the words of a blend would reach beyond the source.
///
/// The taps that the plain form would read are copied to a stage, where they lie side by side, and are blended from there. In an
/// enlargement many pixels in a row share their taps, so that this costs little more than the inside of an image.
#pragma once

#include "warp/cells.hpp"
#include "warp/taps.hpp"

namespace qrai::warp {

/// The pixels of a source that lie in memory, and what becomes of taps beyond them.
struct SourceEdges {
    Extent columns, rows;
    AtEdges rule;
    const char* constant = nullptr;  // the pixel of that rule
};

/// The kernels that the stage has room for, and that gain by it.
template <class Kernel> inline constexpr bool fitsStage = Kernel::taps == 2 || Kernel::taps == 4;

/// Like writeCells, for cells that have only their weights yet. The corners are their first taps.
void writeStagedCells(Blend blend, int taps, const SourcePlanes& src, const SourceEdges& around, const Positions& corners, Cells& cells,
                      PixelSet chosen, const DestinationPlanes& dst, int64_t x, int64_t y);

/// Writes the chosen pixels of the block that starts at (x, y), unless they are too few to pay for it. Returns those that it wrote.
/// The cells are only room to work in. Where taps move inward the positions lie near the source, so that an int32_t holds their sums.
template <class Kernel>
[[gnu::noinline]] PixelSet sampleStaged(const Kernel& kernel, Blend blend, const SourcePlanes& src, const SourceEdges& around,
                                        const Positions& positions, PixelSet chosen, Cells& cells, const DestinationPlanes& dst, int64_t x,
                                        int64_t y)
{
    static_assert(fitsStage<Kernel>);
    if (std::popcount(chosen) < lanes) return 0;
    const int skipped = std::countr_zero(chosen) / lanes * lanes, count = blockPixels - std::countl_zero(chosen) - skipped;

    const auto locateAlong = [&](const double* axis, Extent source, double* corners, Cells::Table& weights) {
        const AtEdges rule = around.rule;
        for (int i = 0; i < count; i += lanes) {
            const auto [first, fraction] = cellAt<Kernel>(load<Doubles>(axis + skipped + i), source, rule);
            store(corners + i, clamped(first, source.first - Kernel::taps, source.last + 1));  // all cells further out have these taps
            store(weights[0] + i, fraction);
        }
        if constexpr (weightCount<Kernel> != 1) weigh(kernel, weights, count);
    };
    Positions corners;
    locateAlong(positions.x, around.columns, corners.x, cells.across);
    locateAlong(positions.y, around.rows, corners.y, cells.down);
    writeStagedCells(blend, Kernel::taps, src, around, corners, cells, chosen >> skipped, dst, x + skipped, y);
    return chosen;
}

}  // namespace qrai::warp
