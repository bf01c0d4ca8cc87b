/// The energy of each window of an image: the sum of the squares of its pixels, or of their distances from its mean. It is exactly
/// 0 for a window of zeros, and about the mean for every flat window.
#pragma once

#include "core/memory.hpp"
#include "proximity/channel.hpp"
#include "proximity/geometry.hpp"

namespace qrai::proximity {

template <class T> class Energies {
public:
    using Real = RealFor<T>;

    /// The work memory for rows of up to so many windows.
    static Size bytes(const Geometry& geometry, bool aboutMean, int columns);

    Energies(const Geometry& geometry, Channel<const T> image, bool aboutMean, int columns, WorkBuffer& work);

    /// Those of row y of the result, from pixel x on. They cost little if the last call was for the windows just above.
    const Real* ofRow(ptrdiff_t y, ptrdiff_t x, ptrdiff_t count);

    /// Takes a multiple of the sums of the same windows off some values. Only about the mean, for windows of bytes whose products
    /// can be summed in integers.
    void takeOffSums(double factor, const Real* values, Real* rest) const;

private:
    const T* pixelsOf(ptrdiff_t j, T* copy) const;
    template <class Sum> void slideExactly();
    void addWithoutDrift();

    Geometry geometry;
    Channel<const T> image;
    bool aboutMean;

    // The strip of windows at hand, and its last row.
    ptrdiff_t left = 0, top = 0, width = 0, last = 0;

    double* sums;  // or integers in their place
    Real* energies;
    T* copies;  // of rows that don't lie in the image as they are needed
};

}  // namespace qrai::proximity
