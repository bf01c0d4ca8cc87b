/// Rows are cut into margins and an inner part, and their positions are summed.
#include "warp/context/walk.hpp"

namespace qrai::warp {
namespace {

/// The columns of a row that are computed, and the inner ones among them.
struct Runs {
    // The initializer of inner reads computed, and members are initialized in the order of their
    // declaration, so computed must stay first.
    Range computed, inner;

    Runs(const AffineContext& context, Range columns, int y)
        : computed(context.computed() ? context.columnsOf(*context.computed(), y, columns) : columns),
          inner(context.columnsOf(context.inner, y, computed))
    {
    }
    bool operator==(const Runs&) const = default;
};

template <class T> void fillBorder(const Job& job, Tile tile)
{
    const AffineContext& context = job.context;
    const Channels<T> pixels(job.dst.format.layout, reinterpret_cast<const T*>(context.borderPixel));

    for (int y = tile.rows.begin; y < tile.rows.end; ++y) {
        // What lies on either side of this range is border: with columns 0 to 100 and a range of
        // 30 to 70, that is 0 to 30 and 70 to 100.
        const Range computed = context.columnsOf(context.outer, y, tile.columns);
        for (const Range border : {Range{tile.columns.begin, computed.begin}, Range{computed.end, tile.columns.end}})
            forEachPiece(border, pixels.length / context.channels, [&](Range piece) {
                std::memcpy(job.pixel(piece.begin, y), pixels.begin(), piece.size() * job.dst.format.pixelBytes());
            });
    }
}

}  // namespace

bool walkTile(const AffineContext& context, Tile tile, FunctionRef<void(const Patch&)> make)
{
    const Affine& m = context.toSource;
    const Range rows = context.computed() ? partOf(context.computed()->rows, tile.rows) : tile.rows;
    // With both of these coefficients zero, x does not depend on the row nor y on the column, so
    // rows can share a patch.
    const int mostRows = m[0][1] == 0 && m[1][0] == 0 ? Patch::mostRows : 1;

    // Interpolated doubles start each row afresh. All others get there by a running sum.
    const bool startsAfresh = context.type == DataType64f && context.interpolation != InterpolationNearest;
    AffinePositions positions(m, rows.begin);

    bool found = false;
    for (int top = rows.begin, bottom = top; top < rows.end; top = bottom) {
        const Runs runs(context, tile.columns, top);
        RunningSum y[Patch::mostRows];
        // The first row is taken unconditionally, and further ones join while their runs equal its
        // own. 600 such rows make bands of 256, 256 and 88.
        do {
            if (startsAfresh) positions = AffinePositions(m, bottom);
            positions.startRow(runs.computed.begin, bottom);
            y[bottom++ - top] = positions.yAlongRow();
        } while (bottom - top < mostRows && bottom < rows.end && Runs(context, tile.columns, bottom) == runs);

        // Taken from the last row started, which is right for the whole band: a band of several
        // rows exists only where all share their x.
        RunningSum x = positions.xAlongRow();
        const auto makeRun = [&](Range columns, bool isInner) {
            if (columns.size()) make({{columns, {top, bottom}}, isInner, x, y});
        };
        // The three runs must go from left to right, because they share the sums and each patch
        // leaves them at the column where the next begins. An empty run is skipped and moves
        // nothing.
        makeRun({runs.computed.begin, runs.inner.begin}, false);
        makeRun(runs.inner, true);
        makeRun({runs.inner.end, runs.computed.end}, false);
        found |= runs.computed.size() > 0;
    }
    return found;
}

void fillBorder(const Job& job, Tile tile)
{
    withType(job.context.type, [&]<class T>(T) { fillBorder<T>(job, tile); });
}

}  // namespace qrai::warp
