/// One gradient for a pixel of three channels.
#pragma once

#include "core/types.hpp"

#include <type_traits>

namespace qrai {

/// Of the derivatives of each pixel's channels, keeps the pair whose squares have the largest sum. Only a larger sum replaces
/// that of an earlier channel: neither an equal one nor a NaN.
template <class T> void keepStrongest(ptrdiff_t pixels, T* __restrict gx, T* __restrict gy, const T* xs, const T* ys)
{
    using Square = std::conditional_t<std::is_integral_v<T>, int32_t, double>;
    const auto strength = [](Square x, Square y) { return x * x + y * y; };
    for (ptrdiff_t i = 0; i < pixels; ++i) {
        T bestX = xs[3 * i], bestY = ys[3 * i];
        for (int channel = 1; channel < 3; ++channel) {
            const T x = xs[3 * i + channel], y = ys[3 * i + channel];
            const bool stronger = strength(x, y) > strength(bestX, bestY);
            bestX = stronger ? x : bestX;
            bestY = stronger ? y : bestY;
        }
        gx[i] = bestX;
        gy[i] = bestY;
    }
}

}  // namespace qrai
