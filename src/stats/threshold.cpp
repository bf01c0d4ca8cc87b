/// Thresholds: elements beyond a level are replaced, channel by channel.
#include <qrai/stats/threshold.h>

#include "core/entry.hpp"
#include "core/order.hpp"
#include "core/rows.hpp"
#include "core/vector_rows.hpp"

namespace qrai {
namespace {

/// Calls use(greater) with the order that decides which elements lie beyond a threshold, for vectors of them. Numbers have only
/// one; what happens to NaNs depends on the layout: C1 images order them too, other layouts replace them (and every element of a
/// channel whose threshold is one), but C4 images keep them when they are changed in place.
template <class T, class Use> void withOrder(Layout layout, Image<const T> src, Image<T> dst, Use use)
{
    using V = Vector<T>;
    if constexpr (std::is_floating_point_v<T>) {
        // Ranks made from the bits are integers, so even a NaN has a place in the order; a float
        // comparison with one would be false.
        const auto rankOf = [](V v) { return rankOfBits<int32_t>(asLanesOf<int32_t>(v)); };
        // This looks at the images, not at the entry point: the form with two images counts as in
        // place if pointer and step agree.
        const bool inPlace = src.data == dst.data && src.step == dst.step;
        if (layout == C1) return use([=](V a, V b) { return rankOf(a) > rankOf(b); });
        // Not the same as a > b: if either is a NaN, a <= b is false and its complement true, so
        // the element is replaced.
        if (layout != C4 || !inPlace) return use([](V a, V b) { return ~(a <= b); });
    }
    // Reached by integers and by C4 floats in place. A comparison with a NaN is false here, which
    // keeps the element.
    use([](V a, V b) { return a > b; });
}

// Replaces the elements on one side of a threshold. The same order serves both directions, with
// its operands swapped for the lower one.
template <class T>
StatusCode replaceBeyond(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi, int compareOp, const T* thresholds, const T* values)
{
    const bool known = compareOp == CompareOpLess || compareOp == CompareOpGreater;
    // The operation is checked first, so an unsupported one is reported even if the pointers are
    // null too.
    if (StatusCode bad = firstOf(onlyIf(!known, StatusModeUnsupported), nullPointer(src, dst), badSize(roi), badStep(src, dst),
                                 nullPointer(thresholds, values)))
        return bad;
    using V = Vector<T>;
    withOrder(layout, src, dst, [&](auto greater) {
        // The comparison is strict: with threshold 100 and value 0, 100 stays and 101 becomes 0.
        const auto above = [=](V x, V threshold, V value) { return greater(x, threshold) ? value : x; };
        const auto below = [=](V x, V threshold, V value) { return greater(threshold, x) ? value : x; };
        // The direction is chosen once for the image, outside the loop over its elements.
        if (compareOp == CompareOpGreater) mapChannelVectors(layout, roi, dst, above, src, thresholds, values);
        else mapChannelVectors(layout, roi, dst, below, src, thresholds, values);
    });
    return StatusOk;
}

// Replaces elements below the lower threshold and above the upper one in a single pass, so a
// replaced element is not tested again against the other threshold.
template <class T>
StatusCode replaceOutside(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi, const T* lower, const T* lowerValues,
                          const T* upper, const T* upperValues)
{
    if (StatusCode bad =
            firstOf(nullPointer(src, dst), badSize(roi), badStep(src, dst), nullPointer(lower, lowerValues, upper, upperValues)))
        return bad;
    // One channel in the wrong order rejects the whole call before anything is written. Equal
    // thresholds are allowed, and a NaN passes because its comparison is false.
    for (int c = 0; c < layout.processed; ++c)
        if (lower[c] > upper[c]) return StatusThresholdOrderBad;
    using V = Vector<T>;
    withOrder(layout, src, dst, [&](auto greater) {
        // With 50 and 200 as thresholds and 0 and 255 as their values, 30 becomes 0, 50 and 200
        // stay, and 201 becomes 255. The upper test comes first, which matters where a NaN
        // satisfies both: it gets the upper value.
        const auto outside = [=](V x, V lower, V lowerValue, V upper, V upperValue) {
            return greater(x, upper) ? upperValue : greater(lower, x) ? lowerValue : x;
        };
        mapChannelVectors(layout, roi, dst, outside, src, lower, lowerValues, upper, upperValues);
    });
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

// An operation with its in-place form: the parameters that follow the region, and what replace gets after it.
#define FORMS(operation, tag, layout, replace, parameters, ...) \
    QRAI_ENTRY qrai##operation##_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize, \
                                                     LIST parameters) \
    { \
        return replace<t_##tag>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize, __VA_ARGS__); \
    } \
    QRAI_ENTRY qrai##operation##_##tag##_##layout##IR(t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize, LIST parameters) \
    { \
        return replace<t_##tag>(layout, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize, __VA_ARGS__); \
    }
// Strips the parentheses that keep a parameter list with commas together as one macro argument.
#define LIST(...) __VA_ARGS__
#define EACH(tag, layout) PerChannel<layout, t_##tag>

// The forms without a value pass the threshold as its own replacement, which clamps: Threshold_GT
// with 100 turns 180 into 100.
#define ONE_SIDED(tag, layout) \
    FORMS(Threshold, tag, layout, replaceBeyond, (EACH(tag, layout) threshold, int compareOp), compareOp, constants(threshold), \
          constants(threshold)) \
    FORMS(Threshold_GT, tag, layout, replaceBeyond, (EACH(tag, layout) threshold), CompareOpGreater, constants(threshold), \
          constants(threshold)) \
    FORMS(Threshold_LT, tag, layout, replaceBeyond, (EACH(tag, layout) threshold), CompareOpLess, constants(threshold), \
          constants(threshold)) \
    FORMS(Threshold_Val, tag, layout, replaceBeyond, (EACH(tag, layout) threshold, EACH(tag, layout) value, int compareOp), compareOp, \
          constants(threshold), constants(value))

#define ONE_SIDED_WITH_VALUE(tag, layout) \
    FORMS(Threshold_GTVal, tag, layout, replaceBeyond, (EACH(tag, layout) threshold, EACH(tag, layout) value), CompareOpGreater, \
          constants(threshold), constants(value)) \
    FORMS(Threshold_LTVal, tag, layout, replaceBeyond, (EACH(tag, layout) threshold, EACH(tag, layout) value), CompareOpLess, \
          constants(threshold), constants(value))

// The constants must follow the order of replaceOutside, each threshold before its value; all four
// have the same type, so the compiler would not notice a swap.
#define TWO_SIDED(tag, layout) \
    FORMS(Threshold_LTValGTVal, tag, layout, replaceOutside, \
          (EACH(tag, layout) lower, EACH(tag, layout) lowerValue, EACH(tag, layout) upper, EACH(tag, layout) upperValue), \
          constants(lower), constants(lowerValue), constants(upper), constants(upperValue))

// Only the one-sided forms with a fixed direction and a value exist for C4, so they alone meet the
// in-place exception for NaNs in withOrder.
#define ALL_LAYOUTS(tag) \
    C1_C3_AC4(ONE_SIDED, tag) \
    C1_C3_C4_AC4(ONE_SIDED_WITH_VALUE, tag) \
    C1_C3_AC4(TWO_SIDED, tag)

ALL_LAYOUTS(8u)
ALL_LAYOUTS(16u)
ALL_LAYOUTS(16s)
ALL_LAYOUTS(32f)
