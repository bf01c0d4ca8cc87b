/// Element-wise extremes of two images.
#include <qrai/stats.h>

#include "core/entry.hpp"
#include "core/rows.hpp"

namespace qrai {
namespace {

// The image's own element stays when the two are equal, or when either is a NaN.
struct Min { template <class T> T operator()(T x, T own) const { return x < own ? x : own; } };
struct Max { template <class T> T operator()(T x, T own) const { return x > own ? x : own; } };

template <class Pick, class T> StatusCode every(Layout layout, Image<const T> src, Image<T> srcDst, RoiSize roi)
{
    if (StatusCode bad = firstOf(nullPointer(src, srcDst), badSize(roi), badStep(src, srcDst))) return bad;
    mapElements(layout, roi, srcDst, Pick(), src, Image<const T>(srcDst));
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define EVERY(tag, layout) EVERY_OF(Min, tag, layout) EVERY_OF(Max, tag, layout)
#define EVERY_OF(Pick, tag, layout) \
    QRAI_ENTRY qrai##Pick##Every_##tag##_##layout##IR(const t_##tag* pSrc, int srcStep, t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize) \
    { return every<Pick, t_##tag>(layout, {pSrc, srcStep}, {pSrcDst, srcDstStep}, roiSize); }

C1_C3_C4_AC4(EVERY, 8u)
C1_C3_C4_AC4(EVERY, 16u)
C1_C3_C4_AC4(EVERY, 16s)
C1_C3_C4_AC4(EVERY, 32f)
