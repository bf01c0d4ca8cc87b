/// How many elements lie in a range.
#include <qrai/stats.h>

#include "core/entry.hpp"
#include "core/reduce.hpp"

namespace qrai {
namespace {

/// 1 for an element between the bounds of its channel. A NaN lies in no range.
template <class T> struct InRange {
    T lower[lanesFor<T>], upper[lanesFor<T>];

    InRange(Layout layout, const T* lowers, const T* uppers)
    {
        for (int i = 0; i < lanesFor<T>; ++i) {
            const int channel = i % layout.elements % layout.processed;  // alpha has no bounds, and nobody reads its count
            lower[i] = lowers[channel];
            upper[i] = uppers[channel];
        }
    }
    uint8_t operator()(int lane, T x) const { return (lower[lane] <= x) & (x <= upper[lane]); }
};

template <class T>
StatusCode countInRange(Layout layout, Image<const T> src, RoiSize roi, int32_t* count, const T* lower, const T* upper)
{
    if (StatusCode bad = firstOf(nullPointer(src, count, lower, upper), badStep(src), badSize(roi))) return bad;
    for (int c = 0; c < layout.processed; ++c)
        if (upper[c] < lower[c]) return StatusRangeBad;

    src.step -= src.step % ptrdiff_t{sizeof(T)};  // floats have always been counted at whole elements from the first one
    const ByChannel<double> counts = sums(layout, roi, InRange<T>(layout, lower, upper), src);
    for (int c = 0; c < layout.processed; ++c) count[c] = static_cast<int32_t>(std::min<double>(counts[c], highest<int32_t>));
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define COUNT(tag, layout) \
    QRAI_ENTRY qraiCountInRange_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, RoiSize roiSize, int32_t* pCount, PerChannel<layout, t_##tag> lower, PerChannel<layout, t_##tag> upper) \
    { return countInRange<t_##tag>(layout, {pSrc, srcStep}, roiSize, pCount, constants(lower), constants(upper)); }

C1_C3_AC4(COUNT, 8u)
C1_C3_AC4(COUNT, 32f)
