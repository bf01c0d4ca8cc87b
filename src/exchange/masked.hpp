/// Writes only the pixels that a mask selects.
#pragma once

#include "core/rows.hpp"

namespace qrai {

/// Turns count bytes into pixels that hold the byte in each of their channels, and 0 as an alpha that isn't processed.
template <Layout layout> void spreadBytes(ptrdiff_t count, uint8_t* pixels, const uint8_t* bytes)
{
    for (ptrdiff_t x = 0; x < count; ++x) {
        if constexpr (layout == AC4) {
            const uint32_t pixel = bytes[x] * 0x010101;  // as a word: the compiler makes no vector code of bytes with a 0 among them
            std::memcpy(pixels + x * sizeof pixel, &pixel, sizeof pixel);
        } else {
            for (int channel = 0; channel < layout.elements; ++channel) pixels[x * layout.elements + channel] = bytes[x];
        }
    }
}

/// From pixel x of row y on, the mask lets through a block of pixels(x, y).
template <class T, class Pixels>
[[gnu::noinline, gnu::noclone]] void writeSelected(Layout layout, RoiSize roi, Image<T> dst, Image<const uint8_t> mask, Pixels pixels)
{
    const auto spread = layout == AC4  ? spreadBytes<AC4>
                        : layout == C4 ? spreadBytes<C4>
                        : layout == C3 ? spreadBytes<C3>
                                       : spreadBytes<C1>;
    const ptrdiff_t length = blockLength / layout.elements;
    for (ptrdiff_t y = 0; y < roi.height; ++y)
        for (ptrdiff_t x = 0; x < roi.width; x += length) {
            const ptrdiff_t count = std::min(length, roi.width - x);
            uint8_t selected[blockLength];
            spread(count, selected, mask.row(y) + x);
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
