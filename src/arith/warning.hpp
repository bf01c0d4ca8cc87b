/// Warnings: what a function says of single elements that it has no good result for.
#pragma once

#include "core/rows.hpp"

namespace qrai {

/// The warning of the first element that has one. warningOf(element) is StatusOk for all others; alpha has none.
template <class T, class WarningOf> StatusCode firstWarning(Layout layout, ptrdiff_t count, const T* elements, WarningOf warningOf)
{
    // Every image goes through this loop. It becomes vector code because its lanes are as wide as the elements.
    using Lane = std::conditional_t<sizeof(T) == 1, int8_t, std::conditional_t<sizeof(T) == 2, int16_t, int32_t>>;
    Lane any = 0;
    for (ptrdiff_t i = 0; i < count; ++i) any |= static_cast<Lane>(warningOf(elements[i]));
    if (!any) return StatusOk;

    for (ptrdiff_t pixel = 0; pixel < count; pixel += layout.elements)
        for (int channel = 0; channel < layout.processed; ++channel)
            if (StatusCode warning = warningOf(elements[pixel + channel])) return warning;
    return StatusOk;
}

/// mapRows for functions of one image that warn of some of its elements. Returns the first warning.
template <class T, class WarningOf>
StatusCode mapWithWarning(Layout layout, RoiSize roi, Image<T> dst, RowFunction<T, T> row, WarningOf warningOf, Image<const T> src)
{
    StatusCode warning = StatusOk;
    const auto block = [&](ptrdiff_t count, T* d, const T* s) {
        if (!warning) warning = firstWarning(layout, count, s, warningOf);
        row(count, d, s);
    };
    mapBlocks(layout, roi, dst, block, src);
    return warning;
}

}  // namespace qrai
