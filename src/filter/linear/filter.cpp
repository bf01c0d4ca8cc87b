/// Convolutions of a region whose neighbourhood lies in memory: with kernels of two dimensions, a row, or a column.
#include <qrai/filter/convolve.h>
#include <qrai/filter/row_column.h>

#include "core/entry.hpp"
#include "filter/checks.hpp"
#include "filter/linear/convolve.hpp"
#include "filter/mask.hpp"

namespace qrai {
namespace {

/// The anchor is the tap that meets the pixel itself. It may lie anywhere.
template <class Src, class Dst>
StatusCode filter(Layout layout, Image<const Src> src, Image<Dst> dst, RoiSize roi, const Kernel& kernel, ImagePoint anchor,
                  Rounding rounding = {}, StatusCode badDivisor = StatusOk, StatusCode badMode = StatusOk)
{
    const auto [width, height] = kernel.size;
    const bool shortStep = hasShortStep(layout, src, dst, roi, kernel.size);
    // Divisor and mode arrive as finished statuses so that they take a fixed place in the order of
    // checks: the divisor after the sizes, the mode last of all.
    if (StatusCode bad = firstOf(nullPointer(src, dst, kernel.taps), badSize(roi), badSize(kernel.size), badDivisor,
                                 onlyIf(shortStep, StatusBadStep), badMode))
        return bad;
    // Only the low 32 bits of such a sum count, so a larger one wraps round. Kernels scaled by
    // times are no longer whole and are not affected.
    rounding.wraps = kernel.whole && std::is_same_v<Src, uint8_t>;  // their sums have 32 bits
    // The kernel is turned by half a turn, so the window starts width - 1 - anchor.x pixels to the
    // left of the pixel and height - 1 - anchor.y rows above it. A 3x3 kernel with anchor (0, 0)
    // starts 2 to the left and 2 above, with anchor (1, 1) it is 1 and 1. Widening to ptrdiff_t
    // first keeps extreme anchors from overflowing an int.
    const Src* const firstPixel =
        wholeElements(src).row(ptrdiff_t{anchor.y} + 1 - height) + (ptrdiff_t{anchor.x} + 1 - width) * layout.elements;
    // The source already points at the first pixel of the window, so the reach is zero to the left
    // and above, and the rest of the kernel lies to the right and below. Shifting the pointer and
    // giving a reach there too would count the anchor twice.
    convolve<Src, Dst>(layout, roi, dst, {firstPixel, src.step}, {.reach = {0, 0, width - 1, height - 1}}, kernel, rounding);
    return StatusOk;
}

/// Integer kernels for 16-bit images become single-precision ones, and are checked before anything else.
template <class T>
StatusCode filterDivided(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi, const int32_t* taps, RoiSize size, ImagePoint anchor,
                         int divisor)
{
    constexpr int64_t mostTaps = std::numeric_limits<int32_t>::max();
    const int64_t count = areaOf(size);
    // These checks run before those in filter, so a null image is reported only when the taps,
    // size and divisor are good. The division below never meets zero.
    if (StatusCode bad = firstOf(nullPointer(taps), badSize(size), zeroDivisor(divisor), onlyIf(count > mostTaps, StatusNoMemory)))
        return bad;
    // Kernels of more than 256 taps are divided by a reciprocal of single precision.
    const double factor = 1.0 / divisor;
    // Each scaled tap is rounded to a float: tap 5 with divisor 3 becomes about 1.6667. A 16x16
    // kernel has 256 taps and still multiplies by the double reciprocal; a 17x16 one has 272 and
    // rounds the reciprocal first, which can change the last bit of a tap. The division is then
    // done, so the sum only needs rounding.
    return filter<T, T>(layout, src, dst, roi, Kernel(taps, size).times(count > 256 ? static_cast<float>(factor) : factor), anchor,
                        Rounding::single());
}

/// Kernels of one row or one column.
struct Row {
    // Five taps with anchor 2 become a 5x1 kernel with anchor (2, 0) here, and a 1x5 one with
    // anchor (0, 2) in Column. A bad length passes through and is left to the size checks of the
    // filter.
    static RoiSize size(int length) { return {length, 1}; }
    static ImagePoint point(int anchor) { return {anchor, 0}; }
    static StatusCode checkFirst(Layout, RoiSize) { return StatusOk; }
};
struct Column {
    static RoiSize size(int length) { return {1, length}; }
    static ImagePoint point(int anchor) { return {0, anchor}; }
    // For some layouts a bad width has to win over a null pointer, which filter would report
    // first. The height is left to filter.
    static StatusCode checkFirst(Layout layout, RoiSize roi) { return onlyIf(checksSizeFirst(layout), badSize(roi.width)); }
};

template <class Line, class T, class Tap>
StatusCode filterAlong(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi, const Tap* taps, int length, int anchor,
                       Rounding rounding = {}, StatusCode badDivisor = StatusOk)
{
    if (StatusCode bad = Line::checkFirst(layout, roi)) return bad;
    return filter<T, T>(layout, src, dst, roi, Kernel(taps, Line::size(length)), Line::point(anchor), rounding, badDivisor);
}

template <class Line, class T>
StatusCode filterDividedAlong(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi, const int32_t* taps, int length, int anchor,
                              int divisor)
{
    // Has to precede filterDivided, whose own early checks of taps and divisor would otherwise
    // win.
    if (StatusCode bad = Line::checkFirst(layout, roi)) return bad;
    return filterDivided<T>(layout, src, dst, roi, taps, Line::size(length), Line::point(anchor), divisor);
}

/// The buffers of these filters are never used.
StatusCode reportBufferSize(int firstSize, int secondSize, int thirdSize, int* size)
{
    // The three sizes are only validated. On failure nothing is written.
    if (StatusCode bad = firstOf(nullPointer(size), badSize(firstSize), badSize(secondSize), badSize(thirdSize))) return bad;
    *size = 0;
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

// These macros belong together: GIVEN and the function bodies below rely on the parameter names
// that IMAGES, KERNEL and LINE declare.
#define IMAGES(from, to) const t_##from *pSrc, int srcStep, t_##to *pDst, int dstStep, RoiSize roiSize
#define GIVEN {pSrc, srcStep}, {pDst, dstStep}, roiSize
#define KERNEL(tap) const tap *pKernel, RoiSize kernelSize, ImagePoint anchor
#define LINE(tap) const tap *pKernel, int kernelLength, int anchor

// Kernels of the images' own kind
#define FILTER_8U(tag, layout) \
    QRAI_ENTRY qraiFilter_##tag##_##layout##R(IMAGES(tag, tag), KERNEL(int32_t), int divisor) \
    { \
        return filter<t_##tag, t_##tag>(layout, GIVEN, {pKernel, kernelSize}, anchor, Rounding::reciprocal(divisor), \
                                        zeroDivisor(divisor)); \
    }
// Exact quotients, used for 16s images with one channel. The other 16s layouts use FILTER_DIVIDED,
// whose taps are rounded to floats, so the same kernel may give slightly different pixels there.
#define FILTER_16S(tag, layout) \
    QRAI_ENTRY qraiFilter_##tag##_##layout##R(IMAGES(tag, tag), KERNEL(int32_t), int divisor) \
    { \
        return filter<t_##tag, t_##tag>(layout, GIVEN, {pKernel, kernelSize}, anchor, Rounding::quotient(divisor, RoundModeEven), \
                                        zeroDivisor(divisor)); \
    }
// No status for the divisor is passed on, as filterDivided tests it itself.
#define FILTER_DIVIDED(tag, layout) \
    QRAI_ENTRY qraiFilter_##tag##_##layout##R(IMAGES(tag, tag), KERNEL(int32_t), int divisor) \
    { \
        return filterDivided<t_##tag>(layout, GIVEN, pKernel, kernelSize, anchor, divisor); \
    }
#define FILTER_32F(tag, layout) \
    QRAI_ENTRY qraiFilter_##tag##_##layout##R(IMAGES(tag, tag), KERNEL(float)) \
    { \
        return filter<t_##tag, t_##tag>(layout, GIVEN, {pKernel, kernelSize}, anchor); \
    }

// The 8u filters multiply sums by a reciprocal in single precision, unless the divisor is a
// positive power of two.
C1_C3_C4_AC4(FILTER_8U, 8u)
FILTER_16S(16s, C1)
FILTER_DIVIDED(16s, C3)
FILTER_DIVIDED(16s, C4)
FILTER_DIVIDED(16s, AC4)
C1_C3_C4_AC4(FILTER_DIVIDED, 16u)
C1_C3_C4_AC4(FILTER_32F, 32f)

QRAI_ENTRY qraiFilter_64f_C1R(IMAGES(64f, 64f), KERNEL(double), uint8_t*)
{
    // The unnamed buffer parameter is ignored, which is why the matching size function reports 0.
    return filter<double, double>(C1, GIVEN, {pKernel, kernelSize}, anchor);
}

// Kernels of floats for integer images
#define FLOAT_KERNEL_TO(from, to, types, rounding, layout) \
    QRAI_ENTRY qraiFilter32f_##types##_##layout##R(IMAGES(from, to), KERNEL(float)) \
    { \
        return filter<t_##from, t_##to>(layout, GIVEN, {pKernel, kernelSize}, anchor, rounding); \
    }
#define FLOAT_KERNEL(tag, layout) FLOAT_KERNEL_TO(tag, tag, tag, Rounding::single(), layout)

// Images of up to 16 bits round the sum to single precision first. For 32s that would lose digits,
// as floats hold every whole number only up to 2^24: 16777217 would become 16777216. Their sums
// are therefore rounded straight from double precision.
C1_C3_C4_AC4(FLOAT_KERNEL, 8u)
C1_C3_C4_AC4(FLOAT_KERNEL, 16u)
C1_C3_C4_AC4(FLOAT_KERNEL, 16s)
C1_C3_C4(FLOAT_KERNEL, 8s)
C1_C3_C4(FLOAT_KERNEL_TO, 8u, 16s, 8u16s, Rounding::single())
C1_C3_C4(FLOAT_KERNEL_TO, 8s, 16s, 8s16s, Rounding::single())
C1_C3_C4(FLOAT_KERNEL_TO, 32s, 32s, 32s, Rounding::exact(RoundModeEven))

// A choice of rounding
#define ROUND_QUOTIENT(kernel, tap, tag, layout) \
    QRAI_ENTRY qraiFilter_Round##kernel##_##tag##_##layout##R(IMAGES(tag, tag), KERNEL(tap), int divisor, int roundMode, uint8_t*) \
    { \
        return filter<t_##tag, t_##tag>(layout, GIVEN, {pKernel, kernelSize}, anchor, Rounding::quotient(divisor, roundMode), \
                                        zeroDivisor(divisor), badRoundMode(roundMode)); \
    }
#define ROUND_SUM(tag, layout) \
    QRAI_ENTRY qraiFilter_Round32f_##tag##_##layout##R(IMAGES(tag, tag), KERNEL(float), int roundMode, uint8_t*) \
    { \
        return filter<t_##tag, t_##tag>(layout, GIVEN, {pKernel, kernelSize}, anchor, Rounding::exact(roundMode), StatusOk, \
                                        badRoundMode(roundMode)); \
    }
#define BUFFER_SIZE(name, layout) \
    QRAI_ENTRY qraiFilter##name##_##layout##R(int firstSize, int secondSize, int thirdSize, int* pBufferSize) \
    { \
        return reportBufferSize(firstSize, secondSize, thirdSize, pBufferSize); \
    }

C1_C3_C4_AC4(ROUND_QUOTIENT, 16s, int16_t, 8u)
C1_C3_C4_AC4(ROUND_QUOTIENT, 32s, int32_t, 16s)
C1_C3_C4_AC4(ROUND_QUOTIENT, 32s, int32_t, 16u)
C1_C3_C4_AC4(ROUND_SUM, 8u)
C1_C3_C4_AC4(ROUND_SUM, 16u)
C1_C3_C4_AC4(ROUND_SUM, 16s)
C1_C3_C4_AC4(BUFFER_SIZE, RoundGetBufSize16s_8u)
C1_C3_C4_AC4(BUFFER_SIZE, RoundGetBufSize32f_8u)
C1_C3_C4_AC4(BUFFER_SIZE, RoundGetBufSize32f_16u)
C1_C3_C4_AC4(BUFFER_SIZE, RoundGetBufSize32f_16s)
C1_C3_C4_AC4(BUFFER_SIZE, RoundGetBufSize32s_16u)
C1_C3_C4_AC4(BUFFER_SIZE, RoundGetBufSize32s_16s)
BUFFER_SIZE(GetBufSize_64f, C1)

// Rows and columns
#define LINE_8U(line, tag, layout) \
    QRAI_ENTRY qraiFilter##line##_##tag##_##layout##R(IMAGES(tag, tag), LINE(int32_t), int divisor) \
    { \
        return filterAlong<line, t_##tag>(layout, GIVEN, pKernel, kernelLength, anchor, Rounding::reciprocal(divisor), \
                                          zeroDivisor(divisor)); \
    }
#define LINE_DIVIDED(line, tag, layout) \
    QRAI_ENTRY qraiFilter##line##_##tag##_##layout##R(IMAGES(tag, tag), LINE(int32_t), int divisor) \
    { \
        return filterDividedAlong<line, t_##tag>(layout, GIVEN, pKernel, kernelLength, anchor, divisor); \
    }
#define LINE_OF_FLOATS(line, tag, layout) \
    QRAI_ENTRY qraiFilter##line##_##tag##_##layout##R(IMAGES(tag, tag), LINE(t_##tag)) \
    { \
        return filterAlong<line, t_##tag>(layout, GIVEN, pKernel, kernelLength, anchor); \
    }
#define FLOAT_LINE(line, tag, layout) \
    QRAI_ENTRY qraiFilter##line##32f_##tag##_##layout##R(IMAGES(tag, tag), LINE(float)) \
    { \
        return filterAlong<line, t_##tag>(layout, GIVEN, pKernel, kernelLength, anchor, Rounding::single()); \
    }

#define EVERY_TYPE(line) \
    C1_C3_C4_AC4(LINE_8U, line, 8u) \
    C1_C3_C4_AC4(LINE_DIVIDED, line, 16s) \
    C1_C3_C4_AC4(LINE_DIVIDED, line, 16u) \
    C1_C3_C4_AC4(LINE_OF_FLOATS, line, 32f) \
    LINE_OF_FLOATS(line, 64f, C1) \
    C1_C3_C4_AC4(FLOAT_LINE, line, 8u) \
    C1_C3_C4_AC4(FLOAT_LINE, line, 16s) \
    C1_C3_C4_AC4(FLOAT_LINE, line, 16u)

EVERY_TYPE(Row)
EVERY_TYPE(Column)
