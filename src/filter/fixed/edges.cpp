/// Edge operators whose neighbourhood lies in memory: Prewitt, Scharr, Sobel and Roberts.
#include <qrai/filter/edges.h>

#include "filter/fixed/edges.hpp"
#include "filter/fixed/in_memory.hpp"

namespace qrai {

// The order of their sums of floats.
// clang-format off
template <> struct InFloats<prewittHoriz>      : Separable<3, sum111,   rise3> {};
template <> struct InFloats<prewittVert>       : Separable<3, fall3,    sum111> {};
// The constants of scharr are doubles, so its products and their sum are too, while a + c is added
// in the type that comes in. Pixels 1, 2, 3 give 20 + 12 = 32.
template <> struct InFloats<scharrHoriz>       : Separable<3, scharr,   rise3> {};
// Rises where prewittVert and sobelVert3 fall, so its sign is the opposite: ends of 1 and 4 give 3
// here and -3 there.
template <> struct InFloats<scharrVert>        : Separable<3, rise3,    scharr> {};
template <> struct InFloats<sobelHoriz3>       : Separable<3, sum121,   rise3> {};
// Sums of floats depend on their order, so one order can't stand in for another: 16777216 + 1 + 1
// stays 16777216 from the left, but is 16777218 if the ones are added first.
template <> struct InFloats<sobelVert3>        : Separable<3, fall3,    sum121EndsFirst> {};
template <> struct InFloats<sobelHorizSecond3> : Separable<3, sum121,   bend3> {};
template <> struct InFloats<sobelVertSecond3>  : Separable<3, bend3,    sum121EndsFirst> {};
template <> struct InFloats<sobelCross3>       : Separable<3, fall3,    rise3> {};
// rise5 is fall5 with its arguments reversed, and adds the inner difference twice instead of
// multiplying it: 1, 2, 3, 4, 5 give 4 + 2 + 2 = 8.
template <> struct InFloats<sobelHoriz5>       : Separable<5, sum14641, rise5> {};
template <> struct InFloats<sobelVert5>        : Separable<5, fall5,    sum14641> {};
// bend5 is bend3 of the first, middle and last value; the second and fourth have no weight.
template <> struct InFloats<sobelHorizSecond5> : Separable<5, sum14641, bend5> {};
template <> struct InFloats<sobelVertSecond5>  : Separable<5, bend5,    sum14641> {};
template <> struct InFloats<sobelCross5>       : Separable<5, fall5,    rise5> {};
// clang-format on

namespace {

// Reads one row above the region and one column to the given side of it, which the caller must
// have in memory.
template <class T> StatusCode roberts(int side, Layout layout, Image<const T> src, Image<T> dst, RoiSize roi)
{
    if (StatusCode bad = badSourceOrDestination(src, dst, roi)) return bad;
    src = asAddressed<T>(src);
    // An image moved by one row and one pixel, with the step of the source, so that the same row
    // and column in both give a pixel and its neighbour. For upperLeft in C3 it starts 3 elements
    // before row -1.
    const Image<const T> neighbours{src.row(-1) + side * layout.elements, src.step};
    mapRows(layout, roi, asAddressed<T>(dst), &differences<T, T>, src, neighbours);
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define ROBERTS(name, side, tag, layout) \
    QRAI_ENTRY qraiFilter##name##_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize) \
    { \
        return roberts<t_##tag>(side, layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize); \
    }

#define SAME_TYPE(tag) \
    C1_C3_C4_AC4(ONE_MASK, PrewittHoriz, prewittHoriz, tag, t_##tag, t_##tag) \
    C1_C3_C4_AC4(ONE_MASK, PrewittVert, prewittVert, tag, t_##tag, t_##tag) \
    C1_C3_C4_AC4(ONE_MASK, SobelHoriz, sobelHoriz3, tag, t_##tag, t_##tag) \
    C1_C3_C4_AC4(ONE_MASK, SobelVert, sobelVert3, tag, t_##tag, t_##tag) \
    C1_C3_AC4(ROBERTS, RobertsDown, upperLeft, tag) \
    C1_C3_AC4(ROBERTS, RobertsUp, upperRight, tag)

// Every mask but the small one means the large one.
#define ANY_MASK(name, kernel3, kernel5, tag, Src, Dst, layout) \
    QRAI_ENTRY qraiFilter##name##_##tag##_##layout##R(const Src* pSrc, int srcStep, Dst* pDst, int dstStep, RoiSize roiSize, int mask) \
    { \
        return filterInMemory<kernel3, kernel5, Src, Dst>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize, \
                                                          mask == MaskSize3x3 ? MaskSize3x3 : MaskSize5x5); \
    }

// The suffix goes only to the first derivatives of Sobel. For 32f it keeps the functions that take
// a mask apart from SobelHoriz and SobelVert of SAME_TYPE, which have a fixed one.
#define DERIVATIVES(MASKS, suffix, tag, Src, Dst) \
    MASKS(SobelHoriz##suffix, sobelHoriz3, sobelHoriz5, tag, Src, Dst, C1) \
    MASKS(SobelVert##suffix, sobelVert3, sobelVert5, tag, Src, Dst, C1) \
    MASKS(SobelHorizSecond, sobelHorizSecond3, sobelHorizSecond5, tag, Src, Dst, C1) \
    MASKS(SobelVertSecond, sobelVertSecond3, sobelVertSecond5, tag, Src, Dst, C1) \
    MASKS(SobelCross, sobelCross3, sobelCross5, tag, Src, Dst, C1) \
    ONE_MASK(ScharrHoriz, scharrHoriz, tag, Src, Dst, C1) \
    ONE_MASK(ScharrVert, scharrVert, tag, Src, Dst, C1)

SAME_TYPE(8u)
SAME_TYPE(16s)
SAME_TYPE(32f)
DERIVATIVES(TWO_MASKS, , 8u16s, t_8u, t_16s)
DERIVATIVES(TWO_MASKS, , 8s16s, t_8s, t_16s)
DERIVATIVES(ANY_MASK, Mask, 32f, t_32f, t_32f)
