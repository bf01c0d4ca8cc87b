/// An order for all floats, numbers or not.
#pragma once

#include "core/types.hpp"

#include <bit>
#include <limits>

namespace qrai {

/// The rank of a float or a double from its bits, and its bits from its rank: Integers of its size, or vectors of them.
template <class Integer, class Bits> Bits rankOfBits(Bits bits)
{
    return bits ^ ((bits >> std::numeric_limits<Integer>::digits) & std::numeric_limits<Integer>::max());
}

/// Floats in the order of their bits: -0 lies below +0, and NaNs lie beyond the infinity of their sign.
inline int32_t rank(float x) { return rankOfBits<int32_t>(std::bit_cast<int32_t>(x)); }

}  // namespace qrai
