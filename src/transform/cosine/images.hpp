/// Cosine transforms of any size, on the Fourier engine.
#pragma once

#include "core/memory.hpp"
#include "transform/fourier/transform.hpp"

namespace qrai::dct {

/// A view of the table for one length, which is used like that of a fourier::Transform and serves both directions.
struct Axis {
    static ptrdiff_t tableSize(int length);  // in floats
    static void makeTable(int length, float* table);

    Axis(int length, const float* table) : weights(table), transform(length, table + length) {}

    int length() const { return transform.length(); }

    /// cos(k pi / (2 length)) / sqrt(2 length) for each frequency k; for frequency 0, 1 / sqrt(length).
    const float* weights;
    fourier::Transform transform;
};

/// The orthonormal transform of one channel. The destination is the source or doesn't overlap it. The work buffer has the size
/// that a plan reports; no bit depends on that size.
void transformPlane(const fourier::Axes<Axis>& axes, Direction direction, Image<float> dst, Image<const float> src, const WorkBuffer& work);

}  // namespace qrai::dct
