/// How exact values become pixels, for the references, which mustn't rest on the library's own rounding.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <limits>

#include <qrai/types.h>

namespace qrai::test {

template <class T> T saturated(double value)
{
    return std::isnan(value) ? 0 : T(std::clamp<double>(value, std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
}

/// Rounded to a float, in a way that no optimiser can leave out.
inline double single(double value)
{
    const volatile float rounded = float(value);
    return rounded;
}

/// Times 2^-scale. Beyond these bounds every pixel is 0 or saturated.
inline double scaledDown(double value, int scale) { return std::ldexp(value, -std::clamp(scale, -999, 999)); }

inline double rounded(double value, int mode)
{
    if (mode == RoundModeZero) return std::trunc(value);
    if (mode == RoundModeEven) return std::nearbyint(value);
    return std::trunc(value + std::copysign(0.5, value));
}

/// The exact quotient, rounded by the mode.
inline double quotient(int64_t sum, int64_t divisor, int mode)
{
    const bool negative = (sum < 0) != (divisor < 0);
    const int64_t a = sum < 0 ? -sum : sum, b = divisor < 0 ? -divisor : divisor;
    int64_t whole = a / b;
    const int64_t twice = 2 * (a % b);
    if (mode == RoundModeAway) whole += twice >= b;
    if (mode == RoundModeEven) whole += twice > b || (twice == b && whole % 2);
    return double(negative ? -whole : whole);
}

}  // namespace qrai::test
