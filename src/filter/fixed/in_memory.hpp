/// The fixed filters whose neighbourhood lies in memory: their checks, and the forms of their exported functions.
#pragma once

#include "core/entry.hpp"
#include "filter/checks.hpp"
#include "filter/fixed/walk.hpp"

namespace qrai {

/// Filters from 16s and from 32f images round both steps down to whole elements.
template <class Src, class T> Image<T> asAddressed(Image<T> image)
{
    return std::is_same_v<Src, int16_t> || std::is_same_v<Src, float> ? wholeElements(image) : image;
}

/// With the one kernel or the other, as the mask says.
template <const auto& kernel3, const auto& kernel5, class Src, class Dst>
StatusCode filterInMemory(Layout layout, Image<const Src> src, Image<Dst> dst, RoiSize roi, int mask)
{
    if (StatusCode bad = firstOf(badSourceOrDestination(src, dst, roi), badMaskCode(mask))) return bad;
    const auto filter = mask == MaskSize3x3 ? fixedFilter<kernel3, Src, Dst>() : fixedFilter<kernel5, Src, Dst>();
    return filter.apply(layout, roi, asAddressed<Src>(dst), asAddressed<Src>(src), {});
}

template <const auto& kernel, class Src, class Dst>
StatusCode filterInMemory(Layout layout, Image<const Src> src, Image<Dst> dst, RoiSize roi)
{
    return filterInMemory<kernel, kernel>(layout, src, dst, roi, MaskSize3x3);
}

}  // namespace qrai

#define ONE_MASK(name, kernel, tag, Src, Dst, layout) \
    QRAI_ENTRY qraiFilter##name##_##tag##_##layout##R(const Src* pSrc, int srcStep, Dst* pDst, int dstStep, RoiSize roiSize) \
    { \
        return filterInMemory<kernel, Src, Dst>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize); \
    }

#define TWO_MASKS(name, kernel3, kernel5, tag, Src, Dst, layout) \
    QRAI_ENTRY qraiFilter##name##_##tag##_##layout##R(const Src* pSrc, int srcStep, Dst* pDst, int dstStep, RoiSize roiSize, int mask) \
    { \
        return filterInMemory<kernel3, kernel5, Src, Dst>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize, mask); \
    }
