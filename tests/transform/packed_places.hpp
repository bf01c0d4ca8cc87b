/// The packed layout, as plainly as it can be told.
#pragma once

#include "support/images.hpp"

namespace qrai::test {

/// Where a packed spectrum holds the parts of a value.
struct PackedPlace {
    ImagePoint re, im;
    bool real, conjugated;
};

inline PackedPlace placeOf(int u, int v, RoiSize size)
{
    const bool edge = u == 0 || 2 * u == size.width;
    const bool conjugated = edge ? 2 * v > size.height : 2 * u > size.width;
    if (conjugated) {
        u = (size.width - u) % size.width;
        v = (size.height - v) % size.height;
    }
    if (!edge) return {{2 * u - 1, v}, {2 * u, v}, false, conjugated};
    const int column = u == 0 ? 0 : size.width - 1;
    if (v == 0) return {{column, 0}, {column, 0}, true, false};
    if (2 * v == size.height) return {{column, size.height - 1}, {column, size.height - 1}, true, false};
    return {{column, 2 * v - 1}, {column, 2 * v}, false, conjugated};
}

/// Every small size, and some whose rows are long enough for vectors and for more than one block.
inline std::vector<RoiSize> spectrumSizes()
{
    std::vector<RoiSize> sizes = {{37, 4}, {70, 5}, {1031, 3}};
    for (int width = 1; width <= 6; ++width)
        for (int height = 1; height <= 5; ++height) sizes.push_back({width, height});
    return sizes;
}

template <class T> TestImage<T> randomImage(RoiSize size, int elements, Random& random)
{
    return TestImage<T>(size.width, size.height, elements, random.between(0, 1) * random.between(1, 9)).randomise(random);
}

}  // namespace qrai::test
