/// A small number that a call is given, as a compile-time constant: for choices that are made once and not at every pixel.
#pragma once

#include <utility>

namespace qrai {

template <int value> using Constant = std::integral_constant<int, value>;

/// Calls use(Constant<value>()) for a value from 0 to count - 1, and nothing for any other.
template <int count, class Use> void withConstant(int value, Use use)
{
    const auto among = [&]<int... i>(std::integer_sequence<int, i...>) { (void)((value == i && (use(Constant<i>()), true)) || ...); };
    among(std::make_integer_sequence<int, count>());
}

}  // namespace qrai
