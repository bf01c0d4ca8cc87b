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
template <class Dst, class Src>
void convert(Layout layout, RoiSize roi, Image<Dst> dst, Image<const Src> src, int roundMode, int scale = 0)
{
    // Below -127 every value but 0 has always saturated, however small, except where 32 bits are to be exact.
    const bool exact = sizeof(Dst) == 4 && (roundMode == RoundModeEven || std::is_unsigned_v<Dst>);
    constexpr int most = 200;  // enough to saturate the smallest float
    scale = scale < -127 && !exact ? -most : std::clamp(scale, -most, most);

    // Two factors, since one float can't hold all of them, and an infinite one would make NaNs of zeros.
    const float factor = std::ldexp(1.0f, -scale / 2), rest = std::ldexp(1.0f, scale / 2 - scale);

    using Real = std::conditional_t<std::is_integral_v<Src> && sizeof(Src) == 4, double, float>;  // holds every Src
    withRoundMode(roundMode, [&](auto mode) {
        mapElements(layout, roi, dst, [=](Src value) { return toInteger<Dst, mode>(Real(value) * factor * rest); }, src);
    });
}

}  // namespace qrai
