/// Complex arithmetic in double precision.
#pragma once

#include "core/types.hpp"

#include <bit>

namespace qrai {

/// The product, each operation rounded by itself.
constexpr Complex64f product(Complex64f x, Complex64f y)
{
    // A difference beside a sum becomes a fused operation with GCC 12, whatever -ffp-contract says, and then processors
    // differ. So both are sums here, and the sign is turned where the compiler doesn't see it.
    const double minusIm = std::bit_cast<double>(std::bit_cast<uint64_t>(y.im) ^ uint64_t{1} << 63);
    return {x.re * y.re + x.im * minusIm, x.re * y.im + x.im * y.re};
}

constexpr Complex64f conjugate(Complex64f x) { return {x.re, -x.im}; }

}  // namespace qrai
