/// The engine of correlations, squared distances and convolutions: for each pixel (x, y) of a result,
///
///     the sum over i and j of (kernel(i, j) - mean) image(x - anchor.x + i, y - anchor.y + j),
///
/// with zeros outside the image. A convolution turns its kernel first.
#pragma once

#include "core/memory.hpp"
#include "core/rows.hpp"
#include "proximity/channel.hpp"
#include "proximity/method.hpp"

namespace qrai::proximity {

/// A kernel's mean in two parts, since a single double isn't fine enough for a kernel of doubles that is nearly flat.
struct Mean {
    double level = 0, rest = 0;
};

/// What the sums are for.
enum class Measure { convolution, correlation, normalisedCorrelation, coefficient, distance, normalisedDistance };

template <class T> struct Products {
    Geometry geometry;
    Channel<const T> image, kernel;
    Mean mean = {};  // or none; a whole number, for sums in integers
    Measure measure = Measure::convolution;
    double energy = 0;  // the sum of the squares of the taps, which plain sums don't need

    double tap(ptrdiff_t x, ptrdiff_t y) const { return kernel.at(x, y) - mean.level - mean.rest; }
};

/// Takes sums of row y, from pixel x on. They come in blocks no wider than the method's, and in each from top to bottom. Parts of a
/// block may come again, with better ones.
template <class Sum> using TakeSums = std::type_identity_t<FunctionRef<void(ptrdiff_t y, ptrdiff_t x, ptrdiff_t count, const Sum* sums)>>;

/// Direct sums of integers are exact until they become a Sum; the others are added in double precision, in the order of the window.
template <class Sum, class T> void sumDirectly(const Products<T>& products, const Method& method, TakeSums<Sum> take);

/// By any method.
template <class T> void sumProducts(const Products<T>& products, const Method& method, WorkBuffer work, TakeSums<RealFor<T>> take);

}  // namespace qrai::proximity
