/// Small numbers as compile-time constants: for choices that are made once and not at every pixel, and for short loops.
#pragma once

#include "core/platform.hpp"

#include <utility>

namespace qrai {

template <int value> using Constant = std::integral_constant<int, value>;

/// Calls use(Constant<value>()) for a value from 0 to count - 1, and nothing for any other.
template <int count, class Use> void withConstant(int value, Use use)
{
    const auto among = [&]<int... i>(std::integer_sequence<int, i...>) { (void)((value == i && (use(Constant<i>()), true)) || ...); };
    among(std::make_integer_sequence<int, count>());
}

// ---------------------------------------------------------------------------------------------------------------------
// Loops that the compiler writes out: arrays of vectors stay in registers only if it knows every index
// ---------------------------------------------------------------------------------------------------------------------

template <class F, int... i> QRAI_INLINE auto spread(F f, std::integer_sequence<int, i...>) { return f(Constant<i>()...); }
template <class F, int... i> QRAI_INLINE void unrolled([[maybe_unused]] F f, std::integer_sequence<int, i...>) { (f(Constant<i>()), ...); }

/// f(0, 1, ..., count - 1), each a compile-time constant.
template <int count, class F> QRAI_INLINE auto spread(F f) { return spread(f, std::make_integer_sequence<int, count>{}); }

/// f(0), f(1), ..., f(count - 1), each a compile-time constant.
template <int count, class F> QRAI_INLINE void unrolled(F f) { unrolled(f, std::make_integer_sequence<int, count>{}); }

}  // namespace qrai
