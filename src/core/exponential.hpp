/// The exponential function. The result has the same bits on every processor, which std::exp doesn't promise.
#pragma once

#include "core/types.hpp"

#include <bit>
#include <cmath>

namespace qrai {

/// e to the power of x, to within two units of the last place; 0 in place of subnormal results. A loop over it becomes
/// vector code.
inline double exponentialOf(double x)
{
    // e^x = 2^n * e^r, with r within half a ln 2 of zero.
    constexpr double log2e = 1.4426950408889634, noFraction = 0x1.8p52;
    constexpr double ln2High = 0x1.62e42feep-1, ln2Low = 0x1.a39ef35793c76p-33;  // n * ln2High is exact
    const double shifted = x * log2e + noFraction, n = shifted - noFraction;
    const double r = x - n * ln2High - n * ln2Low;

    // The best quotient of two polynomials of the sixth degree, (even + odd) / (even - odd), is e^r to 18 decimals.
    const double square = r * r;
    const double even = ((square + 840) * square + 75600) * square + 665280;
    const double odd = ((42 * square + 10080) * square + 332640) * r;
    const double power = 1 + (odd + odd) / (even - odd);

    constexpr int exponentShift = 52;  // where doubles keep their exponents
    const double normal = std::bit_cast<double>(std::bit_cast<uint64_t>(power) + (std::bit_cast<uint64_t>(shifted) << exponentShift));
    constexpr double lowestExponent = -708.396418532264, highestExponent = 709.782712893384;
    const double finite = x < lowestExponent ? 0 : normal;
    return x <= highestExponent ? finite : x + HUGE_VAL;  // a NaN stays one
}

}  // namespace qrai
