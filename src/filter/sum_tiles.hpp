/// Faster forms of sumWindows for doubles whose products are exact. Where a window or a region doesn't suit them, they do
/// nothing and return false.
#pragma once

#include "filter/sums.hpp"

namespace qrai {

bool sumTiles(Layout layout, RoiSize roi, RoiSize window, Weights weight, LoadPixels<double> load, StoreSums<double> store);

/// Straight from an image that begins with the first pixel of the first window, to one that doesn't overlap it.
bool sumTilesOfFloats(Layout layout, RoiSize roi, RoiSize window, Weights weight, Image<const float> src, Image<float> dst);

}  // namespace qrai
