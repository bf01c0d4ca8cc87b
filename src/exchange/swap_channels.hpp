/// Moves interleaved pixels whose channels take other places.
#pragma once

#include "core/image.hpp"

namespace qrai {

/// Channel k of each pixel of dst receives channel order[k] of the pixel of src. Pixels have three or four elements; where
/// those of src have three, channel 3 is the constant `fill`. From 4 on, an order leaves its channel as it is.
/// The images are the same or don't overlap.
template <class T>
void reorderChannels(RoiSize roi, Image<T> dst, int dstElements, Image<const T> src, int srcElements, const int* order, T fill = 0);

}  // namespace qrai
