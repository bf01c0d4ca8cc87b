/// The definition of the cosine transforms.
#pragma once

#include <qrai/types.h>

#include <cmath>
#include <numbers>
#include <vector>

namespace qrai::test {

/// The transform of each row, as a column.
inline std::vector<double> cosineRowsToColumns(const std::vector<double>& image, int length, bool inverse)
{
    // One period, already scaled, so indices wrap at 4 * length: for length 4, x = 3 and k = 3
    // give 21, hence 5.
    std::vector<double> cosines(4 * length), result(image.size());
    for (int i = 0; i < 4 * length; ++i) cosines[i] = std::cos(i * std::numbers::pi / (2 * length)) * std::sqrt(2.0 / length);

    const int height = int(image.size()) / length;
    for (int k = 0; k < length; ++k)
        for (int x = 0; x < length; ++x) {
            // The smaller factor for k = 0 makes the matrix orthonormal, so its inverse is just
            // its transpose.
            const double weight = k ? cosines[(2 * x + 1) * k % (4 * length)] : std::sqrt(1.0 / length);
            const int to = inverse ? x : k, from = inverse ? k : x;
            for (int y = 0; y < height; ++y) result[to * height + y] += weight * image[y * length + from];
        }
    return result;
}

inline std::vector<double> cosineTransform(const std::vector<double>& image, RoiSize size, bool inverse)
{
    // Each pass transposes, so the second one works along the columns and puts the rows back.
    return cosineRowsToColumns(cosineRowsToColumns(image, size.width, inverse), size.height, inverse);
}

}  // namespace qrai::test
