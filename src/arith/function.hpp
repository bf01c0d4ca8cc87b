/// What the functions of one image share: their checks, and the tables that stand in for functions of 8-bit elements.
#pragma once

#include "core/checks.hpp"

#include <array>

namespace qrai {

template <class T> StatusCode checkFunction(Image<const T> src, Image<T> dst, RoiSize roi)
{
    return firstOf(nullPointer(src, dst), badSize(roi), badStep(src, Image<const T>(dst)));
}

/// The function itself, or a table of its results for 8-bit elements: these are computed once a call.
template <class T, class Function> auto tabulated(Function function)
{
    if constexpr (sizeof(T) == 1) {
        std::array<T, 256> results;
        for (int x = 0; x < 256; ++x) results[x] = function(static_cast<T>(x));
        return [results](T x) { return results[x]; };
    } else {
        return function;
    }
}

}  // namespace qrai

/// The two forms of a function, of a type and a layout: from one image to another, and in place.
#define QRAI_FUNCTION(name, call, tag, layout) \
    QRAI_ENTRY qrai##name##_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize) \
    { return call<t_##tag>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize); } \
    QRAI_ENTRY qrai##name##_##tag##_##layout##IR(t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize) \
    { return call<t_##tag>(layout, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize); }

#define QRAI_SCALED_FUNCTION(name, call, tag, layout) \
    QRAI_ENTRY qrai##name##_##tag##_##layout##RSfs(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize, int scaleFactor) \
    { return call<t_##tag>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize, scaleFactor); } \
    QRAI_ENTRY qrai##name##_##tag##_##layout##IRSfs(t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor) \
    { return call<t_##tag>(layout, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize, scaleFactor); }
