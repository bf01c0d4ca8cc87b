/// Sums over a window that slides: what enters is added and what leaves is taken off, so that its size costs nothing.
#pragma once

#include "core/vector.hpp"

namespace qrai {

// ---------------------------------------------------------------------------------------------------------------------
// Floating-point sums. A NaN or an infinity never leaves such a sum again, and a huge sample leaves its rounding errors
// behind. So all filters follow one rule: a running sum is made afresh from its window where it isn't finite after a
// step, or where its peak, the largest magnitude that it has had since it was last made, exceeds 2^16 max(|sum|, 1).
//
//     sum += entering - leaving;
//     peak = peakWith(peak, sum);
//     if (!isSound(sum, peak)) {
//         sum = sumOfWindow();
//         peak = magnitudeOf(sum);
//     }
//
// The functions take floats, doubles, or vectors of them.
// ---------------------------------------------------------------------------------------------------------------------

/// How far a sum may fall below its peak. Sums that never pass this magnitude are never made afresh.
inline constexpr float deepestFall = 0x1p16f;

template <class V> QRAI_INLINE V magnitudeOf(V v)
{
    if constexpr (std::is_floating_point_v<V>) {
        return std::abs(v);
    } else {
        using Bits = decltype(v < v);
        return V(Bits(v) & ~Bits(broadcast<V>(-0.0)));
    }
}

/// The peak after a step. That of a sum which isn't a number isn't one either.
template <class V> QRAI_INLINE V peakWith(V peak, V sum) { return greater(peak, magnitudeOf(sum)); }

/// Whether a sum may be carried on, given the peak that includes it. For a sum that isn't finite the difference is a NaN.
template <class V> QRAI_INLINE auto isSound(V sum, V peak) { return peak - greater(magnitudeOf(sum), broadcast<V>(1)) * deepestFall <= 0; }

}  // namespace qrai
