/// The means of rectangular windows: what the box filters with and without a border share.
#pragma once

#include "core/border.hpp"
#include "core/sliding.hpp"

namespace qrai {

/// How the sum of a window is formed and turned into a pixel. The forms of the box filter differ here, and their last bits
/// with it. An integer mean is trunc((sum + bias * area) * factor + offset) - bias, saturated.
struct Averaging {
    enum Sums {
        exact,
        inFloat,        // exact up to 2^24; beyond that each step rounds
        inFloatByPairs  // the same, but every second pixel of a row, and a lone one, sees its sum before that rounding
    };

    double factor;      // the reciprocal of the area
    double offset = 0;  // takes the sign of the product
    int bias = 0;       // for signed samples
    Sums sums = exact;
    bool inFixedPoint = false;  // for bytes: a factor of 12 bits, rounded up, and a shift take the place of all the above
};

inline constexpr int signedBias = 32768;       // makes 16s samples positive
inline constexpr int largestFixedArea = 8100;  // up to here the products in fixed point have 32 bits

/// The reciprocal that all forms but one use: it has single precision.
inline double reciprocalOfArea(const SlidingWindows& windows) { return static_cast<float>(1 / static_cast<double>(windows.area())); }

/// Writes the mean of each window. The source may be the destination. Without a work buffer it allocates; a work buffer needs
/// room for as many padded rows of floats as the mask is high, and six more; for a mask of two rows, four more, and of one
/// row, one more. Exact sums of rows that lie in memory and aren't overwritten need only room for themselves.
/// Floats have running sums: of the columns in float, and of these along the row in double.
template <class T>
StatusCode boxMeans(const SlidingWindows& windows, Image<T> dst, Image<const T> src, Surroundings<T> around, const Averaging& averaging,
                    WorkBuffer* work = nullptr);

}  // namespace qrai
