/// A window that goes over an image with no memory but the stack: down one strip of columns after the other.
#pragma once

#include "core/types.hpp"

#include <algorithm>
#include <array>

namespace qrai {

/// How many elements a row of a strip has at most, the pixels beside it included.
template <int size, class T> inline constexpr ptrdiff_t stripLength = 24 * 1024 / size / 64 * 64 / sizeof(T);

/// read(y, x, pixels, to) makes so many pixels of row y from column x on, also beyond the region; each row of a strip is asked
/// for once. use(y, x, pixels, window) gets the size rows around them, each beginning size / 2 pixels before column x.
template <int size, class T, class Read, class Use> void forEachWindowOfStrips(Layout layout, RoiSize roi, Read read, Use use)
{
    constexpr int radius = size / 2;
    alignas(64) T ring[size][stripLength<size, T>];
    std::array<T*, size> window;
    for (int i = 0; i < size; ++i) window[i] = ring[i];

    for (ptrdiff_t x = 0, pixels; x < roi.width; x += pixels) {
        pixels = std::min(stripLength<size, T> / layout.elements - 2 * radius, roi.width - x);
        for (ptrdiff_t y = 1 - size; y < roi.height; ++y) {
            std::rotate(window.begin(), window.begin() + 1, window.end());
            read(y + radius, x - radius, pixels + 2 * radius, window.back());
            if (y >= 0) use(y, x, pixels, window);
        }
    }
}

}  // namespace qrai
