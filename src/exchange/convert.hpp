/// Images and rows with elements of another type, for every family that computes in another type than its images have.
/// A row is an image of one row: convert<uint8_t>(C1, {width, 1}, {bytes, 0}, {floats, 0}, RoundModeEven).
#pragma once

#include "core/rounding.hpp"
#include "core/rows.hpp"

#include <cmath>

namespace qrai {

/// To the nearest value that the destination can hold.
template <class Dst, class Src> void convert(Layout layout, RoiSize roi, Image<Dst> dst, Image<const Src> src)
{
    const auto element = [](Src value) {
        if constexpr (std::is_floating_point_v<Dst>) return static_cast<Dst>(value);
        else return saturate<Dst>(value);
    };
    mapElements(layout, roi, dst, element, src);
}

/// To integers by a RoundMode and a scale factor: the exact value times 2^-scale, rounded and saturated. A NaN gives 0, and
/// the lowest value in signed 32 bits.
template <class Dst, class Src> void convert(Layout layout, RoiSize roi, Image<Dst> dst, Image<const Src> src, int roundMode, int scale = 0)
{
    // Below -127 every value but 0 saturates, however small, except where 32 bits are to be exact.
    const bool exact = sizeof(Dst) == 4 && (roundMode == RoundModeEven || std::is_unsigned_v<Dst>);
    constexpr int most = 200, least = 149;  // enough to saturate the smallest float, and to leave nothing of the largest
    scale = scale < -127 && !exact ? -most : std::clamp(scale, -most, least);

    // In a float the factor may be infinite. It makes a NaN of a zero, and that gives 0 again.
    constexpr bool inFloat = sizeof(Dst) < 4 && (sizeof(Src) < 4 || std::is_same_v<Src, float>);
    using Real = std::conditional_t<inFloat, float, double>;
    const Real factor = std::ldexp(Real{1}, -scale);
    withRoundMode(roundMode, [&](auto mode) {
        mapElements(
            layout, roi, dst, [=](Src value) { return toInteger<Dst, mode>(static_cast<Real>(value) * factor); }, src);
    });
}

}  // namespace qrai
