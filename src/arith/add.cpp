/// Sums and differences of two images.
#include <qrai/arith.h>

#include "core/entry.hpp"
#include "core/rounding.hpp"
#include "core/rows.hpp"

namespace qrai {
namespace {

/// Where an exact sum or difference of two elements fits, with room for rounding.
template <class T> using Exact = std::conditional_t<std::is_floating_point_v<T>, T, std::conditional_t<sizeof(T) == 4, int64_t, int32_t>>;

// The first image is the right operand of a difference.
struct Add { template <class T> static Exact<T> apply(T x, T y) { return Exact<T>{y} + x; } };
// Widening y first makes the subtraction run in Exact<T>. For 32-bit parts, -2147483648 - 1 would
// overflow an int, but fits in int64_t.
struct Sub { template <class T> static Exact<T> apply(T x, T y) { return Exact<T>{y} - x; } };

/// C3 and C4 images have always been checked for an empty row before anything else, 16u ones for an empty region;
/// only complex images have their steps checked.
template <class T> StatusCode check(Layout layout, Image<const T> src1, Image<const T> src2, Image<T> dst, RoiSize roi)
{
    const bool interleaved = layout == C3 || layout == C4;
    constexpr bool complex = PartOf<T>::count == 2;
    // The order decides which fault is reported when there are several: with an empty row and a
    // null pointer, a C3 call gets the size status, but a C1 call the null pointer one.
    return firstOf(onlyIf(interleaved, badSize(roi.width)),
                   onlyIf(interleaved && std::is_same_v<T, uint16_t>, badSize(roi.height)),
                   nullPointer(src1, src2, dst),
                   badSize(roi),
                   onlyIf(complex, badStep(src1, src2, Image<const T>(dst))));
}

template <class Operation, class T>
StatusCode combine(Layout layout, Image<const T> src1, Image<const T> src2, Image<T> dst, RoiSize roi, int scale)
{
    if (StatusCode bad = check(layout, src1, src2, dst, roi)) return bad;
    // The scaler is chosen once for the image, outside the loop over the elements, and passed to
    // the generic lambda.
    withScale<Part<T>>(scale, [&](auto scaled) {
        const auto element = [=](Part<T> x, Part<T> y) { return scaled(Operation::apply(x, y)); };
        // A complex image is handled as twice as many real parts, which is right because complex
        // sums and differences go part by part: 1+2i and 3+4i give 4 and 6.
        mapElements(partsLayout<T>(layout), roi, partsOf(dst), element, partsOf(src1), partsOf(src2));
    });
    return StatusOk;
}

// The overload without a scale serves the floating-point types, where Exact<T> is T itself, so the
// result is stored without a scaling step.
template <class Operation, class T>
StatusCode combine(Layout layout, Image<const T> src1, Image<const T> src2, Image<T> dst, RoiSize roi)
{
    if (StatusCode bad = check(layout, src1, src2, dst, roi)) return bad;
    const auto element = [](Part<T> x, Part<T> y) { return Operation::apply(x, y); };
    mapElements(partsLayout<T>(layout), roi, partsOf(dst), element, partsOf(src1), partsOf(src2));
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

// The in-place form passes pSrcDst as second source and destination. For Sub that makes it pSrcDst
// - pSrc, the same order as in the form with two sources.
#define SCALED(operation, tag, layout) \
    QRAI_ENTRY qrai##operation##_##tag##_##layout##RSfs(const t_##tag* pSrc1, int src1Step, const t_##tag* pSrc2, int src2Step, t_##tag* pDst, int dstStep, RoiSize roiSize, int scaleFactor) \
    { return combine<operation, t_##tag>(layout, {pSrc1, src1Step}, {pSrc2, src2Step}, {pDst, dstStep}, roiSize, scaleFactor); } \
    QRAI_ENTRY qrai##operation##_##tag##_##layout##IRSfs(const t_##tag* pSrc, int srcStep, t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor) \
    { return combine<operation, t_##tag>(layout, {pSrc, srcStep}, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize, scaleFactor); }

#define FLOAT(operation, tag, layout) \
    QRAI_ENTRY qrai##operation##_##tag##_##layout##R(const t_##tag* pSrc1, int src1Step, const t_##tag* pSrc2, int src2Step, t_##tag* pDst, int dstStep, RoiSize roiSize) \
    { return combine<operation, t_##tag>(layout, {pSrc1, src1Step}, {pSrc2, src2Step}, {pDst, dstStep}, roiSize); } \
    QRAI_ENTRY qrai##operation##_##tag##_##layout##IR(const t_##tag* pSrc, int srcStep, t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize) \
    { return combine<operation, t_##tag>(layout, {pSrc, srcStep}, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize); }

// The complex types have no C4 form. A tag is pasted both into the function name and into t_ to
// give the element type.
#define ALL_TYPES(operation) \
    C1_C3_C4_AC4(SCALED, operation, 8u) \
    C1_C3_C4_AC4(SCALED, operation, 16u) \
    C1_C3_C4_AC4(SCALED, operation, 16s) \
    C1_C3_AC4(SCALED, operation, 16sc) \
    C1_C3_AC4(SCALED, operation, 32sc) \
    C1_C3_C4_AC4(FLOAT, operation, 32f) \
    C1_C3_AC4(FLOAT, operation, 32fc)

ALL_TYPES(Add)
ALL_TYPES(Sub)
