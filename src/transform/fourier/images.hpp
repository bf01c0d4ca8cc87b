/// Fourier transforms of whole images, complex and real, of any size.
#pragma once

#include "core/memory.hpp"
#include "transform/fourier/transform.hpp"

namespace qrai::fourier {

// In both of these the destination is the source or doesn't overlap it, and the result is multiplied by the scale. The work
// buffer has the size that a plan reports (sizes.hpp), from an aligned address on. No bit depends on that size.

/// Of complex pixels, seen as their parts.
void transformComplex(const Axes<>& axes, Direction direction, float scale, Image<float> dst, Image<const float> src, WorkBuffer work);

/// From real pixels of one channel to their packed spectrum, or back.
void transformReal(const Axes<>& axes, Direction direction, float scale, Image<float> dst, Image<const float> src, WorkBuffer work);

}  // namespace qrai::fourier
