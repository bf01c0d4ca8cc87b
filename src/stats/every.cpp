/// Element-wise extremes of two images.
#include <qrai/stats/every.h>

#include "core/entry.hpp"
#include "core/reduce.hpp"

namespace qrai {
namespace {

/// The image's own element stays when the two are equal, or when either is a NaN.
template <class Better, class T> StatusCode every(Layout layout, Image<const T> src, Image<T> srcDst, RoiSize roi)
{
    if (StatusCode bad = firstOf(nullPointer(src, srcDst), badSize(roi), badStep(src, srcDst))) return bad;
    mapElements(layout, roi, srcDst, Better(), Image<const T>(srcDst), src);
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define EVERY(tag, layout) EVERY_OF(Min, Smaller, tag, layout) EVERY_OF(Max, Larger, tag, layout)
#define EVERY_OF(name, Better, tag, layout) \
    QRAI_ENTRY qrai##name##Every_##tag##_##layout##IR(const t_##tag* pSrc, int srcStep, t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize) \
    { \
        return every<Better, t_##tag>(layout, {pSrc, srcStep}, {pSrcDst, srcDstStep}, roiSize); \
    }

C1_C3_C4_AC4(EVERY, 8u)
C1_C3_C4_AC4(EVERY, 16u)
C1_C3_C4_AC4(EVERY, 16s)
C1_C3_C4_AC4(EVERY, 32f)
