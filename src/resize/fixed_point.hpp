/// The resampler for linear axes of bytes, in integers: a little coarser than in doubles, and faster.
///
/// Weights are whole numbers of 2^-14. The sums along the rows keep six bits of their fraction: rounded, with halves up, but cut
/// off in edge rows, whose pixels are thus rounded only once. The sums down the rows are rounded to bytes, with halves up.
#pragma once

#include "resize/resample.hpp"

namespace qrai::resize {

inline constexpr int fixedPointOne = 1 << 14;

/// The weight at or below a fraction, or the one that only rounding errors keep it from reaching.
inline float fixedPointWeight(double fraction) { return static_cast<float>(truncate(fraction * fixedPointOne + 1e-7)) / fixedPointOne; }

/// The axes are linear, and have such weights; that of the rows rises. The store's rule doesn't count.
void resampleInFixedPoint(const Resampling<uint8_t>& job);

}  // namespace qrai::resize
