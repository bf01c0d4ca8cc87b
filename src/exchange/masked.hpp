/// Writes only the pixels that a mask selects.
#pragma once

#include "core/rows.hpp"

namespace qrai {

/// Each byte of a mask, as many times as the layout has channels to write; 0 for an alpha that stays.
inline void spreadMask(Layout layout, const uint8_t* mask, uint8_t* selected, ptrdiff_t count)
{
    const auto spread = [=]<int elements, int processed>() {
        for (ptrdiff_t x = 0; x < count; ++x)
            for (int channel = 0; channel < elements; ++channel) selected[x * elements + channel] = channel < processed ? mask[x] : 0;
    };
    if (layout.keepsAlpha()) spread.template operator()<4, 3>();
    else if (layout.elements == 4) spread.template operator()<4, 4>();
    else if (layout.elements == 3) spread.template operator()<3, 3>();
    else spread.template operator()<1, 1>();
}

/// pixels(x, y) are those that may be written from pixel x of row y on, at least a block of them.
template <class T, class Pixels>
void writeSelected(Layout layout, RoiSize roi, Image<T> dst, Image<const uint8_t> mask, Pixels pixels)
{
    const ptrdiff_t length = blockLength / layout.elements;
    for (ptrdiff_t y = 0; y < roi.height; ++y)
        for (ptrdiff_t x = 0; x < roi.width; x += length) {
            const ptrdiff_t count = std::min(length, roi.width - x);
            uint8_t selected[blockLength];
            spreadMask(layout, mask.row(y) + x, selected, count);
            T* const to = dst.row(y) + x * layout.elements;
            const T* const from = pixels(x, y);
            for (ptrdiff_t i = 0; i < count * layout.elements; ++i) {
                // Reading both before the choice is what lets the loop become vector code.
                const T before = to[i], now = from[i];
                to[i] = selected[i] ? now : before;
            }
        }
}

}  // namespace qrai
