/// Taps on their way to the stage.
#include "warp/stage.hpp"

namespace qrai::warp {
namespace {

constexpr int mostTaps = 4, mostPixelBytes = 4 * sizeof(double);

/// The stage has a row for each row of taps, with room for those of a whole block and for the word that reaches beyond the last.
constexpr int stageStep = blockPixels * mostTaps * mostPixelBytes + sizeof(uint64_t);

// Copies a window of taps by taps pixels to the stage. Each row goes through tapIndex by itself,
// so rows beyond an edge can repeat one source row or become the constant.
template <int pixelBytes, int taps>
void copyWindow(Image<const char> plane, const SourceEdges& around, int64_t x, int64_t y, Image<char> to)
{
    // Where all columns of the window lie in memory, a row is a single copy. Otherwise each tap is
    // looked up on its own.
    const bool areNeighbours = around.columns.holds({x, x + taps - 1});
    for (int row = 0; row < taps; ++row) {
        const int64_t down = tapIndex(y + row, around.rows, around.rule);
        if (areNeighbours && down != constantTap) {
            std::memcpy(to.row(row), plane.row(static_cast<ptrdiff_t>(down)) + x * pixelBytes, taps * pixelBytes);
            continue;
        }
        for (int column = 0; column < taps; ++column) {
            const int64_t across = tapIndex(x + column, around.columns, around.rule);
            const bool isConstant = across == constantTap || down == constantTap;
            // constantTap is the lowest int64_t and no real index, so it must not get into the
            // pointer arithmetic. The plane is touched just where both indices are real.
            const char* const tap = isConstant ? around.constant : plane.row(static_cast<ptrdiff_t>(down)) + across * pixelBytes;
            std::memcpy(to.row(row) + column * pixelBytes, tap, pixelBytes);
        }
    }
}

/// Makes the cells point into the stage. Those that aren't chosen are blended too, to no purpose.
template <int pixelBytes, int taps>
[[gnu::flatten]] void stageTaps(Image<const char> plane, const SourceEdges around, const Positions& corners, PixelSet chosen, char* stage,
                                Cells& cells)
{
    static_assert(pixelBytes <= mostPixelBytes && taps <= mostTaps);
    // Pixels that aren't chosen are blended as well, so their offsets have to lead to the stage
    // too.
    std::ranges::fill(cells.offset, 0);
    // No corner from sampleStaged is infinite, so the first chosen pixel copies a window, and
    // starting one window below zero puts it at offset 0. With 4 taps of 3 bytes, chosen pixels
    // with corners P, P, Q get the offsets 0, 0, 12.
    Point latest{HUGE_VAL, HUGE_VAL};
    int offset = -taps * pixelBytes;
    forEach(chosen, [&](int i) {
        if (corners[i] != latest) {
            latest = corners[i];
            offset += taps * pixelBytes;
            copyWindow<pixelBytes, taps>(plane, around, static_cast<int64_t>(latest.x), static_cast<int64_t>(latest.y),
                                         {stage + offset, stageStep});
        }
        cells.offset[i] = offset;
    });
}

template <int taps> auto stageTapsFor(const Format& format)
{
    return withType(format.type, [elements = format.layout.elements]<class T>(T) {
        constexpr int bytes = sizeof(T);
        return elements == 4 ? stageTaps<4 * bytes, taps> : elements == 3 ? stageTaps<3 * bytes, taps> : stageTaps<bytes, taps>;
    });
}

}  // namespace

void writeStagedCells(Blend blend, int taps, const SourcePlanes& src, const SourceEdges& around, const Positions& corners, Cells& cells,
                      PixelSet chosen, const DestinationPlanes& dst, int64_t x, int64_t y)
{
    const auto stageTaps = taps == 2 ? stageTapsFor<2>(src.format) : stageTapsFor<4>(src.format);
    // One stage serves the planes in turn: each is blended before the next overwrites it. The
    // offsets come out the same for each plane, as they rest on the corners alone.
    char stage[mostTaps * stageStep];
    for (int plane = 0; plane < src.format.planes; ++plane) {
        stageTaps({src.origins[plane], src.step}, around, corners, chosen, stage, cells);
        writePlane(blend, {stage, stageStep}, cells, chosen, dst.format, dst.pixel(plane, x, y));
    }
}

}  // namespace qrai::warp
