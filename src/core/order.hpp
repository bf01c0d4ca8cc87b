/// An order for all floats, numbers or not.
#pragma once

#include "core/types.hpp"

#include <algorithm>
#include <bit>

namespace qrai {

/// Floats in the order of their bits: -0 lies below +0, and NaNs lie beyond the infinity of their sign.
inline int32_t rank(float x)
{
    const auto bits = std::bit_cast<int32_t>(x);
    return bits ^ ((bits >> 31) & INT32_MAX);
}

/// Sorts a row, whatever it holds.
inline void sortRow(float* row, ptrdiff_t count)
{
    std::sort(row, row + count, [](float a, float b) { return rank(a) < rank(b); });
}

}  // namespace qrai
