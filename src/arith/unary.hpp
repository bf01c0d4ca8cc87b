/// What the functions of one image share: their checks, and the loop over a row.
#pragma once

#include "core/entry.hpp"
#include "core/lookup.hpp"
#include "core/rows.hpp"

#include <array>

namespace qrai {

template <class T> StatusCode checkFunction(Image<const T> src, Image<T> dst, RoiSize roi)
{
    return firstOf(nullPointer(src, dst), badSize(roi), badStep(src, dst));
}

/// Sets each element of a row to function(the same element of another). The results for 8-bit elements are computed once
/// a call, and looked up.
template <class T, class Function> auto functionRow(Function function)
{
    if constexpr (sizeof(T) == 1) {
        std::array<T, 256> results;
        for (int x = 0; x < 256; ++x) results[x] = function(static_cast<T>(x));
        return [results](ptrdiff_t count, T* d, const T* s) { lookUp(count, d, s, results.data()); };
    } else {
        return elementwise<T, T>(function);
    }
}

}  // namespace qrai

/// The two forms of a function, of a type and a layout: from one image to another, and in place.
#define QRAI_FUNCTION(name, call, tag, layout) \
    QRAI_ENTRY qrai##name##_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize) \
    { \
        return call<t_##tag>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize); \
    } \
    QRAI_ENTRY qrai##name##_##tag##_##layout##IR(t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize) \
    { \
        return call<t_##tag>(layout, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize); \
    }

#define QRAI_SCALED_FUNCTION(name, call, tag, layout) \
    QRAI_ENTRY qrai##name##_##tag##_##layout##RSfs(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize, \
                                                   int scaleFactor) \
    { \
        return call<t_##tag>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize, scaleFactor); \
    } \
    QRAI_ENTRY qrai##name##_##tag##_##layout##IRSfs(t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor) \
    { \
        return call<t_##tag>(layout, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize, scaleFactor); \
    }
