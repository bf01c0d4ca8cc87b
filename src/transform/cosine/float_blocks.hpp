/// The cosine transform of 8 x 8 floats.
#pragma once

#include "core/image.hpp"

namespace qrai::dct {

// Both compute in double precision, and round once. They read the whole source before they write.

void forwardBlock(Image<float> dst, Image<const float> src);
void inverseBlock(Image<float> dst, Image<const float> src);

}  // namespace qrai::dct
