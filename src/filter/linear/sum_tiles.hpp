/// Faster forms of sumWindows for doubles whose products are exact, and for pairs. Where a window or a region doesn't suit them,
/// they do nothing and return false.
#pragma once

#include "filter/linear/sums.hpp"

namespace qrai {

/// As the type that does the work: two neighbouring pixels or weights of 16 bits, the left one in the lower half; or a sum. Only
/// the even columns of a window have weights.
using Pair = int32_t;

template <class Work>
bool sumTiles(Layout layout, RoiSize roi, RoiSize window, Weights weight, LoadPixels<Work> load, StoreSums<Work> store);

/// Straight from an image that begins with the first pixel of the first window, to one that doesn't overlap it.
bool sumTilesOfFloats(Layout layout, RoiSize roi, RoiSize window, Weights weight, Image<const float> src, Image<float> dst);

}  // namespace qrai
