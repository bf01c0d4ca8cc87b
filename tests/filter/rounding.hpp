/// How sums become pixels, for the references of the filters' tests.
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

inline double rounded(double value, int mode)
{
    if (mode == RoundModeZero) return std::trunc(value);
    if (mode == RoundModeEven) return std::nearbyint(value);
    return std::trunc(value + std::copysign(0.5, value));
}

/// The exact quotient, rounded by the mode.
inline double quotient(int64_t sum, int divisor, int mode)
{
    const bool negative = (sum < 0) != (divisor < 0);
    const int64_t a = sum < 0 ? -sum : sum, b = std::abs(int64_t{divisor});
    int64_t whole = a / b;
    const int64_t twice = 2 * (a % b);
    if (mode == RoundModeAway) whole += twice >= b;
    if (mode == RoundModeEven) whole += twice > b || (twice == b && whole % 2);
    return double(negative ? -whole : whole);
}

}  // namespace qrai::test
