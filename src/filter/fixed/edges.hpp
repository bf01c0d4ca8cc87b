/// What the edge operators with and without a border share.
#pragma once

#include "core/rounding.hpp"

namespace qrai {

// ---------------------------------------------------------------------------------------------------------------------
// Orders of sums of floats, from the left or from the top
// ---------------------------------------------------------------------------------------------------------------------

inline constexpr auto fall3 = [](auto a, auto, auto c) { return a - c; };
inline constexpr auto rise3 = [](auto a, auto, auto c) { return c - a; };
inline constexpr auto bend3 = [](auto a, auto b, auto c) { return a + c - b - b; };
inline constexpr auto scharr = [](auto a, auto b, auto c) { return 10.0 * b + 3.0 * (a + c); };
inline constexpr auto fall5 = [](auto a, auto b, auto, auto d, auto e) { return a - e + (b - d) + (b - d); };
inline constexpr auto rise5 = [](auto a, auto b, auto c, auto d, auto e) { return fall5(e, d, c, b, a); };
inline constexpr auto bend5 = [](auto a, auto, auto c, auto, auto e) { return bend3(a, c, e); };
inline constexpr auto sum14641 = [](auto a, auto b, auto c, auto d, auto e) { return a + e + 4.0 * (b + d) + 6.0 * c; };

// ---------------------------------------------------------------------------------------------------------------------
// Roberts: a pixel less its neighbour on a diagonal, in the row above
// ---------------------------------------------------------------------------------------------------------------------

inline constexpr int upperLeft = -1, upperRight = 1;

/// A difference of floats is the same whether it is rounded to float at once or to double first.
template <class Dst, class Src> Dst difference(Src pixel, Src neighbour)
{
    if constexpr (std::is_floating_point_v<Src>) return pixel - neighbour;
    else if constexpr (std::is_unsigned_v<Dst>) return std::max(pixel, neighbour) - neighbour;
    else return saturate<Dst>(pixel - neighbour);
}

template <class Src, class Dst> [[gnu::noinline]] void differences(ptrdiff_t count, Dst* to, const Src* pixels, const Src* neighbours)
{
    for (ptrdiff_t i = 0; i < count; ++i) to[i] = difference<Dst>(pixels[i], neighbours[i]);
}

}  // namespace qrai
