/// Fourier transforms of whole images, complex and real, of any size.
#pragma once

#include "transform/fourier/batches.hpp"

namespace qrai::fourier {

/// The transforms along the two axes of an image.
struct Axes {
    Transform rows;     // as long as the image is wide
    Transform columns;  // as long as it is high

    RoiSize size() const { return {rows.length(), columns.length()}; }
};

// In all of these the destination is the source or doesn't overlap it, and the result is multiplied by the scale. The work
// buffer has the size that a plan reports (sizes.hpp), from an aligned address on. No bit depends on that size.

/// Of complex pixels, seen as their parts.
void transformComplex(const Axes& axes, Direction direction, float scale, Image<float> dst, Image<const float> src, WorkBuffer work);

/// From real pixels of one channel to their packed spectrum, or back.
void transformReal(const Axes& axes, Direction direction, float scale, Image<float> dst, Image<const float> src, WorkBuffer work);

/// Has transformPlane(dst, src) do each channel as an image of its own. The work buffer has room for a row, and is free for
/// other uses meanwhile.
void byChannels(Layout layout, RoiSize roi, Image<float> dst, Image<const float> src, WorkBuffer work,
                FunctionRef<void(Image<float> dst, Image<const float> src)> transformPlane);

/// Moves so many reals of each row y to row target[y], and spoils the targets. copy(y, target[y], to, from) is called once for each
/// row; in place its two addresses are the same.
using RowCopy = FunctionRef<void(int y, int target, float* to, const float* from)>;
void permuteRows(int* target, int height, int reals, Image<float> dst, Image<const float> src, RowCopy copy);

}  // namespace qrai::fourier
