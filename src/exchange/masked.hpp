/// Writes only the pixels that a mask selects.
#pragma once

#include "core/rows.hpp"

namespace qrai {

/// The mask's byte for each element of the pixels, and 0 for an alpha that stays.
template <Layout layout> void spreadMask(const uint8_t* mask, uint8_t* selected, ptrdiff_t count)
{
    for (ptrdiff_t x = 0; x < count; ++x)
        for (int channel = 0; channel < layout.elements; ++channel)
            selected[x * layout.elements + channel] = channel < layout.processed ? mask[x] : 0;
}

/// From pixel x of row y on, the mask lets through a block of pixels(x, y).
template <class T, class Pixels>
void writeSelected(Layout layout, RoiSize roi, Image<T> dst, Image<const uint8_t> mask, Pixels pixels)
{
    const auto spread = layout.keepsAlpha() ? spreadMask<AC4> : layout.elements == 4 ? spreadMask<C4> : layout.elements == 3 ? spreadMask<C3> : spreadMask<C1>;
    const ptrdiff_t length = blockLength / layout.elements;
    for (ptrdiff_t y = 0; y < roi.height; ++y)
        for (ptrdiff_t x = 0; x < roi.width; x += length) {
            const ptrdiff_t count = std::min(length, roi.width - x);
            uint8_t selected[blockLength];
            spread(mask.row(y) + x, selected, count);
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
