/// Local binary patterns, and how much two images of them differ.
#include <qrai/features/patterns.h>

#include "core/border.hpp"
#include "core/entry.hpp"
#include "core/vector.hpp"
#include "features/strips.hpp"
#include "filter/mask.hpp"

namespace qrai {
namespace {

/// Every side that isn't in memory is replicated, whatever the kind says.
template <class T> PaddedImage<T> withBorder(RoiSize roi, Image<const T> src, int border, int radius)
{
    // The kind sits in the low four bits. BorderKindInMemory passes through as it is; from any
    // other value only the bits of allSides are kept, and the kind beside them is replaced.
    if ((border & 0xF) != BorderKindInMemory) border = (border & allSides) | BorderKindReplicate;
    return {C1, roi, src, {.reach = reachOf(radius), .border = border}};
}

// ---------------------------------------------------------------------------------------------------------------------
// Patterns
// ---------------------------------------------------------------------------------------------------------------------

/// The neighbours of a pixel, clockwise, in a window of some size.
template <int size, int count> struct Neighbours {
    // Offsets from the pixel, with y growing downwards. The index is the k that bitOf() turns into
    // a bit, so reordering a table changes the patterns.
    ImagePoint at[count];
};

// clang-format off
constexpr Neighbours<3, 8> eightOf3x3{{{-1, -1}, {0, -1}, {1, -1}, {1, 0}, {1, 1}, {0, 1}, {-1, 1}, {-1, 0}}};
constexpr Neighbours<5, 8> eightOf5x5{{{-1, -1}, {0, -2}, {1, -1}, {2, 0}, {1, 1}, {0, 2}, {-1, 1}, {-2, 0}}};
// All of the 5x5 window but the pixel itself, the four corners and the four direct neighbours.
constexpr Neighbours<5, 16> sixteenOf5x5{{{-2, -1}, {-1, -1}, {-1, -2}, {0, -2}, { 1, -2}, { 1, -1}, { 2, -1}, { 2, 0},
                                          { 2,  1}, { 1,  1}, { 1,  2}, {0,  2}, {-1,  2}, {-1,  1}, {-2,  1}, {-2, 0}}};
// clang-format on

/// Which bit of so many stands for neighbour k.
int bitOf(int k, int count, int mode)
{
    // Only the low two bits of the mode count. Each case is a permutation of 0 to count - 1, so
    // that no bit is left out or used twice. With 8 neighbours, k = 1 becomes bit 7, 1, 6 or 2, in
    // the order of the cases; the remainder keeps k = 0 at bit 0 in the first and brings k = 7
    // back to 0 in the last.
    switch (mode & 3) {
    case LBPModeCounterClockwise: return (count - k) % count;
    case LBPModeClockwise: return k;
    case LBPModeCounterClockwiseFromLast: return count - 1 - k;
    default: return (k + 1) % count;
    }
}

/// The difference of two equal infinities is a NaN, so neither is at least the other.
bool isAtLeast(float neighbour, float pixel) { return neighbour - pixel >= 0; }
bool isAtLeast(uint8_t neighbour, uint8_t pixel) { return neighbour >= pixel; }

/// Row k of the neighbours decides bit k. Eight at a time are collected in words of the pixels' size, as comparisons yield them.
template <class Src, class Dst, std::size_t bits>
[[gnu::flatten, gnu::noinline]] void patternsOfRow(ptrdiff_t count, Dst* __restrict to, const Src* pixels,
                                                   std::array<const Src*, bits> neighbours)
{
    for (ptrdiff_t x = 0; x < count; ++x) {
        // Two words, because one of 8 bits can't hold 16 neighbours. With 8 neighbours the second
        // stays 0.
        Word<Src> bytes[2] = {};
        // The negated comparison is 0 or all ones, and so masks the bit without a branch.
        // Neighbour row 11, for example, sets bit 3 of the second word, which ends up as bit 11 of
        // the pattern.
        unrolled<bits>([&](auto k) { bytes[k / 8] |= 1 << k % 8 & -isAtLeast(neighbours[k][x], pixels[x]); });
        to[x] = static_cast<Dst>(bytes[0] | bytes[1] << 8);
    }
}

template <class Src, class Dst, int size, int bits>
[[gnu::noinline]] StatusCode patterns(const Neighbours<size, bits>& neighbours, Image<const Src> src, Image<Dst> dst, RoiSize roi, int mode,
                                      int border)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst), badSize(roi))) return bad;

    constexpr int radius = size / 2;
    const PaddedImage<Src> image = withBorder(roi, src, border, radius);
    const auto read = [&](ptrdiff_t y, ptrdiff_t x, ptrdiff_t pixels, Src* to) { image.copy(y, x, pixels, to); };
    forEachWindowOfStrips<size, Src>(C1, roi, read, [&](ptrdiff_t y, ptrdiff_t x, ptrdiff_t pixels, auto window) {
        // The window's rows start radius pixels to the left of the strip's first pixel, and its
        // middle row is number radius. Offset {0, 0} therefore gives the pixels themselves.
        const auto rowOf = [&](ImagePoint neighbour) -> const Src* { return window[radius + neighbour.y] + radius + neighbour.x; };
        std::array<const Src*, bits> ofBit;
        // The mode is settled here, by the order of the pointers, so the loop over the pixels
        // needn't know it.
        for (int k = 0; k < bits; ++k) ofBit[bitOf(k, bits, mode)] = rowOf(neighbours.at[k]);
        patternsOfRow(pixels, dst.row(y) + x, rowOf({0, 0}), ofBit);
    });
    return StatusOk;
}

// ---------------------------------------------------------------------------------------------------------------------
// Correlation
// ---------------------------------------------------------------------------------------------------------------------

/// Counts in pairs of bits, then in fours, then in bytes. Unlike std::popcount it becomes vector code on every processor.
template <class T> T bitsSetIn(T word)
{
    // A pair less its upper bit is its count: 3 - 1 = 2, 2 - 1 = 1, 1 - 0 = 1. For the byte 0xFF
    // the steps give 0xAA, 0x44 and 0x08, which is 8.
    const T pairs = word - (word >> 1 & 0x5555);
    const T fours = (pairs & 0x3333) + (pairs >> 2 & 0x3333);
    const T bytes = (fours + (fours >> 4)) & 0x0F0F;
    // In a word of 8 bits the upper part is 0, so the same code serves both types.
    return (bytes & 0xFF) + (bytes >> 8);
}

// Each result is the number of bits that differ between the two images in the 5x5 window around a
// pixel, the second image being read shift pixels further right. At most that is 25 * 8 = 200 or
// 25 * 16 = 400, so sums fit into T.
template <class T> StatusCode correlate(Image<const T> src1, Image<const T> src2, Image<T> dst, RoiSize roi, int shift, int border)
{
    if (StatusCode bad = firstOf(nullPointer(src1, src2, dst), badSize(roi))) return bad;

    constexpr int size = 5, radius = size / 2;
    shift = std::clamp(shift, -roi.width, roi.width);
    const PaddedImage<T> first = withBorder(roi, src1, border, radius);
    // Columns from -2 to width + 1 are read, moved by the shift: one of -7 needs a reach of 9. The
    // sum is taken in 64 bits because the shift can be as large as the width.
    const PaddedImage<T> second = withBorder(roi, src2, border, saturate<int>(int64_t{radius} + std::abs(shift)));

    // Scratch for both lambdas: pixels of the second image in one, sums of columns in the other.
    // Neither expects to find what an earlier call left there.
    alignas(64) T row[stripLength<size, T>];
    // Stands in for a reader of pixels, so that the strips hold counts of differing bits and the
    // window is summed over those.
    const auto distances = [&](ptrdiff_t y, ptrdiff_t x, ptrdiff_t pixels, T* to) {
        first.copy(y, x, pixels, to);
        second.copy(y, x + shift, pixels, row);
        for (ptrdiff_t i = 0; i < pixels; ++i) to[i] = bitsSetIn<T>(to[i] ^ row[i]);
    };
    forEachWindowOfStrips<size, T>(C1, roi, distances, [&](ptrdiff_t y, ptrdiff_t x, ptrdiff_t pixels, auto window) {
        T* const to = dst.row(y) + x;
        // Columns are summed first, then five neighbouring sums are added: 8 additions for a pixel
        // instead of 24. The 2 * radius extra columns are those that the first and last pixels
        // need on either side.
        for (ptrdiff_t i = 0; i < pixels + 2 * radius; ++i)
            row[i] = window[0][i] + window[1][i] + window[2][i] + window[3][i] + window[4][i];
        for (ptrdiff_t i = 0; i < pixels; ++i) to[i] = row[i] + row[i + 1] + row[i + 2] + row[i + 3] + row[i + 4];
    });
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

// Neighbours' size and number are deduced from the table. Dst must have a bit for each neighbour,
// hence 16 bits for sixteenOf5x5. The last int is ignored.
#define PATTERNS(name, neighbours, Src, Dst) \
    QRAI_ENTRY qraiLBPImage##name##_C1R(const Src* pSrc, int srcStep, Dst* pDst, int dstStep, RoiSize roiSize, int borderKind, int) \
    { \
        return patterns<Src, Dst>(neighbours, {pSrc, srcStep}, {pDst, dstStep}, roiSize, LBPModeClockwise, borderKind); \
    } \
    QRAI_ENTRY qraiLBPImageMode##name##_C1R(const Src* pSrc, int srcStep, Dst* pDst, int dstStep, RoiSize roiSize, int mode, \
                                            int borderKind, int) \
    { \
        return patterns<Src, Dst>(neighbours, {pSrc, srcStep}, {pDst, dstStep}, roiSize, mode, borderKind); \
    }

#define CORRELATION(tag) \
    QRAI_ENTRY qraiLBPImageHorizCorr_##tag##_C1R(const t_##tag* pSrc1, int src1Step, const t_##tag* pSrc2, int src2Step, t_##tag* pDst, \
                                                 int dstStep, RoiSize roiSize, int shift, int borderKind, int) \
    { \
        return correlate<t_##tag>({pSrc1, src1Step}, {pSrc2, src2Step}, {pDst, dstStep}, roiSize, shift, borderKind); \
    }

PATTERNS(3x3_8u, eightOf3x3, t_8u, t_8u)
PATTERNS(3x3_32f8u, eightOf3x3, t_32f, t_8u)
PATTERNS(5x5_8u, eightOf5x5, t_8u, t_8u)
PATTERNS(5x5_32f8u, eightOf5x5, t_32f, t_8u)
PATTERNS(5x5_8u16u, sixteenOf5x5, t_8u, t_16u)
PATTERNS(5x5_32f16u, sixteenOf5x5, t_32f, t_16u)
CORRELATION(8u)
CORRELATION(16u)
