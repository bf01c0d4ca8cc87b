/// How many elements lie in a range.
#include <qrai/stats/count.h>

#include "core/entry.hpp"
#include "core/reduce.hpp"

namespace qrai {
namespace {

// Turns each element into 1 or 0 and lets sums add these up by channel.
template <class T> StatusCode countInRange(Layout layout, Image<const T> src, RoiSize roi, int* count, const T* lower, const T* upper)
{
    if (StatusCode bad = firstOf(nullPointer(src, count, lower, upper), badStep(src), badSize(roi))) return bad;
    // Equal bounds are allowed and count the elements of just that value. A NaN as a bound passes
    // here too, but then nothing is inside.
    for (int c = 0; c < layout.processed; ++c)
        if (upper[c] < lower[c]) return StatusRangeBad;

    const Channels<T> lowest(layout, lower), highest(layout, upper);
    // Both bounds belong to the range. The plain & evaluates both comparisons without a branch,
    // and a NaN element yields 0.
    const auto inside = [low = lowest.begin(), high = highest.begin()](int lane, T x) -> uint8_t {
        return (low[lane] <= x) & (x <= high[lane]);
    };
    const ByChannel<double> counts = sums(layout, roi, inside, wholeElements(src));
    // Converting a double beyond the int range is undefined, so the count is capped first:
    // 2500000000 becomes 2147483647.
    for (int c = 0; c < layout.processed; ++c) count[c] = static_cast<int>(std::min<double>(counts[c], qrai::highest<int>));
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define COUNT(tag, layout) \
    QRAI_ENTRY qraiCountInRange_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, RoiSize roiSize, int* pCount, \
                                                    PerChannel<layout, t_##tag> lower, PerChannel<layout, t_##tag> upper) \
    { \
        return countInRange<t_##tag>(layout, {pSrc, srcStep}, roiSize, pCount, constants(lower), constants(upper)); \
    }

C1_C3_AC4(COUNT, 8u)
C1_C3_AC4(COUNT, 32f)
