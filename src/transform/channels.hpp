/// Transforms of images with several channels, from those of one.
#pragma once

#include "core/function_ref.hpp"
#include "core/image.hpp"
#include "core/memory.hpp"

namespace qrai {

/// Has transformPlane(dst, src) do each channel as an image of its own. The work buffer has room for a row, and is free for
/// other uses meanwhile. A single pixel is its own transform, and is copied: no bit of a NaN changes.
void byChannels(Layout layout, RoiSize roi, Image<float> dst, Image<const float> src, WorkBuffer work,
                FunctionRef<void(Image<float> dst, Image<const float> src)> transformPlane);

}  // namespace qrai
