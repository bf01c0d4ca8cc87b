/// Statistics that other operations need, without checks. Each writes one value for each channel that the layout works on.
#pragma once

#include "core/image.hpp"

namespace qrai {

template <class T> void mean(Layout layout, RoiSize roi, Image<const T> src, double* mean);  // 8u, 16u, 16s, 32f

}  // namespace qrai
