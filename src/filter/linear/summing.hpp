/// Which type holds the sums of a kernel over integer pixels: the fastest one that holds every sum exactly. The usual
/// kernels for 8-bit images need no more than 16 bits, and only those with very small next to large taps exceed a double.
#pragma once

#include "filter/linear/convolve.hpp"

#include <bit>
#include <cmath>
#include <numeric>

namespace qrai {

struct Summing {
    enum Type { Int16, Float, Int32, Double, DoubleInOrder, Int64 } type;
    double unit = 1;  // the sums are whole multiples of it, and come without it
    int lowest = 0;   // the lowest sum of 16 bits
};

template <class Use> void forEachTap(const Kernel& kernel, Use use)
{
    for (ptrdiff_t row = 0; row < kernel.size.height; ++row)
        for (ptrdiff_t column = 0; column < kernel.size.width; ++column) use(kernel(row, column));
}

/// The exponent of the lowest bit that is set in a normal value.
inline int lowestBit(double value)
{
    const uint64_t bits = std::bit_cast<uint64_t>(value), fraction = bits | uint64_t{1} << 52;
    return static_cast<int>(bits >> 52 & 0x7FF) - 1075 + std::countr_zero(fraction);
}

template <class Pixel> Summing summingOf(const Kernel& kernel)
{
    constexpr double low = lowest<Pixel>, high = highest<Pixel>;
    double positive = 0, negative = 0;  // the sums of such taps
    int lowBit = 0;
    forEachTap(kernel, [&](double tap) {
        (tap < 0 ? negative : positive) += tap;
        if (tap != 0 && std::isfinite(tap)) lowBit = std::min(lowBit, lowestBit(tap));
    });
    const double largest = (positive - negative) * std::max(-low, high);  // the largest magnitude of a sum
    if (!(largest < std::ldexp(1, lowBit + 53))) return {kernel.whole ? Summing::Int64 : Summing::DoubleInOrder};

    double unit = 1;
    if (lowBit < 0) {
        uint64_t divisor = 0;
        const double scale = std::ldexp(1, -lowBit);
        forEachTap(kernel, [&](double tap) { divisor = std::gcd(divisor, static_cast<uint64_t>(std::abs(tap) * scale)); });
        unit = static_cast<double>(divisor) / scale;
    }
    // The sums of 16 bits wrap, but can be told apart while there are no more of them than values.
    if (sizeof(Pixel) == 1 && (positive - negative) / unit * (high - low) < 0x1p16)
        return {Summing::Int16, unit, static_cast<int>((positive * low + negative * high) / unit)};
    return {largest / unit <= 0x1p24 ? Summing::Float : largest / unit < 0x1p31 ? Summing::Int32 : Summing::Double, unit};
}

}  // namespace qrai
