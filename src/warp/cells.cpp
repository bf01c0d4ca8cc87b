/// What the fast form of sampling does alike for all kernels and types.
#include "warp/cells.hpp"

#include "core/rows.hpp"
#include "warp/taps.hpp"

namespace qrai::warp {
namespace {

/// Of AC4 pixels the colours.
void copyRun(const Format& format, char* to, const char* from, int count)
{
    if (format.layout.keepsAlpha()) withType(format.type, [&](auto element) { writeColours<sizeof element>(to, from, count); });
    else std::memcpy(to, from, count * format.pixelBytes());
}

}  // namespace

PixelSet within(Box box, const Positions& positions, int count)
{
    PixelSet found = 0;
    for (int i = 0; i < count; i += lanes)
        found |= bitsOf(liesIn(box, load<Doubles>(positions.x + i), load<Doubles>(positions.y + i))) << i;
    // The last vector is tested whole, so lanes past count may have set bits: with count 5 and
    // four lanes, bits 5 to 7 are cut off here.
    return found & lowestBits(count);
}

Positions movedInto(RoiSize source, const Positions& positions)
{
    Positions moved;
    for (int i = 0; i < blockPixels; i += lanes) {
        store(moved.x + i, movedInto(source.width, load<Doubles>(positions.x + i)));
        store(moved.y + i, movedInto(source.height, load<Doubles>(positions.y + i)));
    }
    return moved;
}

void writePlane(Blend blend, Image<const char> taps, const Cells& cells, PixelSet chosen, const Format& format, char* block)
{
    // A block whose pixels are all chosen is blended in place. Where alpha has to stay, that would
    // overwrite it, so such formats take the detour below.
    if (chosen == lowestBits(blockPixels) && !format.layout.keepsAlpha()) return blend(taps, cells, blockPixels, block);

    alignas(64) char pixels[blockPixels * 4 * sizeof(double)];
    // Blends up to the last chosen pixel. A whole vector may run past it, but that ends in the
    // local array and not in the destination.
    blend(taps, cells, blockPixels - std::countl_zero(chosen), pixels);
    for (PixelSet rest = chosen; rest;) {
        // Each turn copies one run of chosen pixels. For 0b110110, first is 1 and count 2;
        // clearing the lowest 3 bits leaves 0b110000, whose run starts at 4.
        const int first = std::countr_zero(rest), count = std::countr_one(rest >> first);
        copyRun(format, block + first * format.pixelBytes(), pixels + first * format.pixelBytes(), count);
        rest &= ~lowestBits(first + count);
    }
}

void writeCells(Blend blend, const SourcePlanes& src, const Cells& cells, PixelSet chosen, const DestinationPlanes& dst, int64_t x,
                int64_t y)
{
    for (int plane = 0; plane < dst.format.planes; ++plane)
        writePlane(blend, {src.origins[plane], src.step}, cells, chosen, dst.format, dst.pixel(plane, x, y));
}

}  // namespace qrai::warp
