/// Palettes: the low bits of an element are the index of what replaces it.
#include <qrai/stats/palette.h>

#include "core/entry.hpp"
#include "core/lookup.hpp"

#include <limits>

namespace qrai {
namespace {

// Replaces source elements by palette entries, one palette for each channel worked on. The macros
// at the end generate the entry points, and all of them finish in the first applyPalettes, which
// checks its arguments and then goes row by row. Those with an alpha go through the second
// overload, which turns the int into a pointer, or into null for no alpha. An Arrangement carries
// the two layouts and the place of each channel.
struct t_24u {
    uint8_t bytes[3];
};

/// Where the channels of a source pixel go.
struct Arrangement {
    // Their element counts are the strides in a row; src also decides how many palettes are read.
    Layout src, dst;
    // Indexed by source channel, giving the position in the destination pixel: {2, 1, 0} writes
    // source channel 0 to element 2.
    int channel[4] = {0, 1, 2, 3};
    int alpha = 3;
};
constexpr Arrangement alphaFirst{C3, C4, {1, 2, 3}, 0}, swapped{C3, C4, {2, 1, 0}, 3};
constexpr Arrangement same(Layout layout) { return {layout, layout}; }

/// Writes the alpha too if there is one.
template <class Index, class Entry>
StatusCode applyPalettes(const Arrangement& to, Image<const Index> src, Image<Entry> dst, RoiSize roi, const Entry* const* palettes,
                         int bitSize, const Entry* alpha = nullptr)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst, palettes), badSize(roi))) return bad;
    // This can't join the checks above, as it reads the array that they first have to find
    // non-null.
    if (StatusCode bad = nullPointerAmong(palettes, to.src.processed)) return bad;
    if (bitSize < 1 || bitSize > std::numeric_limits<Index>::digits) return StatusValueOutOfRange;
    if (rowsOverlap(to.src, src, roi.width) || rowsOverlap(to.dst, dst, roi.width)) return StatusBadStep;

    // With bitSize 4 the mask is 15, so 0x35 picks entry 5. A palette must hold 1 << bitSize
    // entries; the range check keeps the shift at 16 or less.
    const auto mask = static_cast<Index>((1 << bitSize) - 1);
    for (ptrdiff_t y = 0; y < roi.height; ++y) {
        for (int c = 0; c < to.src.processed; ++c)
            lookUp(roi.width, dst.row(y) + to.channel[c], to.dst.elements, src.row(y) + c, to.src.elements, palettes[c], mask);
        // The stride of 4 is fixed because an alpha is passed only with C4 destinations.
        if (alpha)
            for (ptrdiff_t x = 0; x < roi.width; ++x) dst.row(y)[4 * x + to.alpha] = *alpha;
    }
    return StatusOk;
}

/// An alpha that the type can't hold asks for the destination's to be left alone.
template <class T>
StatusCode applyPalettes(const Arrangement& to, Image<const T> src, Image<T> dst, RoiSize roi, const T* const* palettes, int bitSize,
                         int alphaValue)
{
    // The cast wraps: 300 becomes 44 in 8 bits and -1 becomes 255. Neither equals the int it came
    // from, so no alpha is written.
    const auto alpha = static_cast<T>(alphaValue);
    return applyPalettes(to, src, dst, roi, palettes, bitSize, alpha == alphaValue ? &alpha : nullptr);
}

}  // namespace
}  // namespace qrai

using namespace qrai;

// The single palette becomes an array of one. A null palette is passed on as a null array, so that
// it is reported before a bad size.
#define SINGLE(name, index, Pixel, entry) \
    QRAI_ENTRY qraiLUTPalette_##name##_C1R(const t_##index* pSrc, int srcStep, Pixel* pDst, int dstStep, RoiSize roiSize, \
                                           const Pixel* pPalette, int bitSize) \
    { \
        const auto palette = reinterpret_cast<const t_##entry*>(pPalette); \
        return applyPalettes<t_##index, t_##entry>(same(C1), {pSrc, srcStep}, {reinterpret_cast<t_##entry*>(pDst), dstStep}, roiSize, \
                                                   palette ? &palette : nullptr, bitSize); \
    }
#define INTERLEAVED(tag, layout) \
    QRAI_ENTRY qraiLUTPalette_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize, \
                                                  const t_##tag* const* pPalettes, int bitSize) \
    { \
        return applyPalettes<t_##tag, t_##tag>(same(layout), {pSrc, srcStep}, {pDst, dstStep}, roiSize, pPalettes, bitSize); \
    }
#define WITH_ALPHA(operation, tag, to) \
    QRAI_ENTRY qrai##operation##_##tag##_C3A0C4R(const t_##tag* pSrc, int srcStep, int alphaValue, t_##tag* pDst, int dstStep, \
                                                 RoiSize roiSize, const t_##tag* const* pPalettes, int bitSize) \
    { \
        return applyPalettes<t_##tag>(to, {pSrc, srcStep}, {pDst, dstStep}, roiSize, pPalettes, bitSize, alphaValue); \
    }

SINGLE(8u, 8u, uint8_t, 8u)
SINGLE(8u24u, 8u, uint8_t, 24u)
SINGLE(8u32u, 8u, uint32_t, 32u)
SINGLE(16u, 16u, uint16_t, 16u)
SINGLE(16u8u, 16u, uint8_t, 8u)
SINGLE(16u24u, 16u, uint8_t, 24u)
SINGLE(16u32u, 16u, uint32_t, 32u)

#define ALL_CHANNELS(tag) \
    INTERLEAVED(tag, C3) \
    INTERLEAVED(tag, C4) INTERLEAVED(tag, AC4) WITH_ALPHA(LUTPalette, tag, alphaFirst) WITH_ALPHA(LUTPaletteSwap, tag, swapped)
ALL_CHANNELS(8u)
ALL_CHANNELS(16u)
