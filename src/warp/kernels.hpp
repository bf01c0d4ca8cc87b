/// The formulas of the interpolations. Each stands once: R is a double, or a vector of them with a pixel in each lane.
///
/// A kernel says which pixels along one axis take part, and with what weights:
///
///     taps, before                  how many pixels, and how many of them lie before the cell
///     cell(position)                the pixel that the position belongs to
///     fraction(position, first)     what the weights rest on, from the position and that of the first tap
///     weights(fraction)             an array
///
/// A sum makes one channel's value of them: of<T>(p, across, down), where p(row, column) is a tap. For integers that value
/// is then truncated and saturated, so it includes what rounds it.
#pragma once

#include "core/vector.hpp"

#include <array>

namespace qrai::warp {

// ---------------------------------------------------------------------------------------------------------------------
// Kernels
// ---------------------------------------------------------------------------------------------------------------------

/// Toward zero. Vectors hold no negative positions.
template <class R> QRAI_INLINE R wholePart(R value)
{
    if constexpr (std::is_same_v<R, double>) return std::trunc(value);
    else return roundDown(value);
}

/// Of the result of a comparison, a bit for each lane.
template <class Mask> QRAI_INLINE uint64_t lanesWhere(Mask holds)
{
    if constexpr (std::is_same_v<Mask, bool>) return holds;
    else return bitsOf(holds);
}

/// The cubics keep their fractions in the RealFor their images.
template <class Real, class R> QRAI_INLINE R keptAs(R fraction)
{
    if constexpr (std::is_same_v<Real, float>) return roundToFloat(fraction);
    else return fraction;
}

/// What becomes of taps outside the image.
enum class AtEdges {
    takeEdge,    // a position whose taps don't fit is moved onto the edge
    moveInward,  // the taps move until they fit, and the curve through them is evaluated off its middle
    repeat,      // the edge pixel stands in for them
    constant     // a pixel of the caller's does
};

template <class Kernel> using Weights = decltype(std::declval<Kernel>().weights(0.0));
template <class Kernel> inline constexpr int weightCount = std::tuple_size_v<Weights<Kernel>>;

struct Nearest {
    static constexpr int taps = 1, before = 0;
    static constexpr AtEdges atEdges = AtEdges::repeat;

    /// Half way between two pixels it is the later one, also where a running sum falls just short of that.
    template <class R> QRAI_INLINE static R cell(R position) { return wholePart(position + (0.5 + 1e-9)); }
    template <class R> QRAI_INLINE static R fraction(R, R) { return {}; }
    template <class R> QRAI_INLINE static std::array<R, 0> weights(R) { return {}; }
};

template <int count, AtEdges rule> struct Interpolating {
    static constexpr int taps = count, before = count / 2 - 1;
    static constexpr AtEdges atEdges = rule;

    /// Running sums often fall just short of a whole number. They get its cell, and a tiny negative fraction.
    template <class R> QRAI_INLINE static R cell(R position) { return wholePart(position + 1e-7); }
};

struct Linear : Interpolating<2, AtEdges::takeEdge> {
    template <class R> QRAI_INLINE static R fraction(R position, R first) { return position - first; }

    /// That of the second tap is all that the linear sums need.
    template <class R> QRAI_INLINE static std::array<R, 1> weights(R t) { return {t}; }
};

template <class Real> struct Lagrange : Interpolating<4, AtEdges::moveInward> {
    template <class R> QRAI_INLINE static R fraction(R position, R first) { return keptAs<Real>((position - 1) - first); }
    template <class R> QRAI_INLINE static std::array<R, 4> weights(R t)
    {
        const R cube = t * t * t;
        const R second = std::is_same_v<Real, float> ? 0.5 * (cube - t) + (1 - t * t) : (t * 0.5 * t - t - 0.5) * t + 1;
        return {((t * (-1.0 / 6) + 0.5) * t - 1.0 / 3) * t, second, t + (t * -0.5 + 0.5) * t * t, (cube - t) * (1.0 / 6)};
    }
};

template <class Real> struct CatmullRom : Interpolating<4, AtEdges::repeat> {
    template <class R> QRAI_INLINE static R fraction(R position, R first) { return keptAs<Real>(position - (first + 1)); }
    template <class R> QRAI_INLINE static std::array<R, 4> weights(R t)
    {
        const R foremost = std::is_same_v<Real, float> ? (-0.5 * t * t - 0.5) * t + t * t : (-0.5 * t * t + t - 0.5) * t;
        return {foremost, (1.5 * t - 2.5) * t * t + 1, (-1.5 * t * t + (t + t) + 0.5) * t, (t * t - t) * t * 0.5};
    }
};

// ---------------------------------------------------------------------------------------------------------------------
// Sums. They differ only in the order of their terms, which decides the last bit.
// ---------------------------------------------------------------------------------------------------------------------

/// What a sum's value becomes in the image.
template <class T, int roundMode = RoundModeZero> T elementOf(double value)
{
    if constexpr (std::is_integral_v<T>) return toInteger<T, roundMode>(value);
    else return static_cast<T>(value);
}

/// What gives the nearest integer when it is truncated, halves away from zero.
template <class T, class R> QRAI_INLINE R withRounding(R value)
{
    if constexpr (std::is_floating_point_v<T>) return value;
    else if constexpr (std::is_unsigned_v<T>) return value + 0.5;
    else return value > 0 ? value + 0.5 : value - 0.5;
}

/// Of the linear results only those of 8 bits are rounded. Those of 16 bits are truncated.
template <class T, class R> QRAI_INLINE R withLinearRounding(R value)
{
    if constexpr (sizeof(T) == 1) return value + 0.5;
    else return value;
}

/// Along both rows, then from the one to the other.
struct LinearByRows {
    template <class T, class Tap, class R> QRAI_INLINE static R of(Tap p, std::array<R, 1> across, std::array<R, 1> down)
    {
        const R top = p(0, 0) + across[0] * (p(0, 1) - p(0, 0));
        const R bottom = p(1, 0) + across[0] * (p(1, 1) - p(1, 0));
        return withLinearRounding<T>(top) + down[0] * (bottom - top);
    }
};

/// The first tap, and what the way down and the way across add to it.
template <bool firstTapLast> struct LinearFromCorner {
    template <class T, class Tap, class R> QRAI_INLINE static R of(Tap p, std::array<R, 1> across, std::array<R, 1> down)
    {
        const R slope = p(0, 1) - p(0, 0);
        const R descent = (((p(1, 1) - p(1, 0)) - slope) * across[0] + (p(1, 0) - p(0, 0))) * down[0];
        if constexpr (firstTapLast) return (withLinearRounding<T>(descent) + slope * across[0]) + p(0, 0);
        else return (descent + withLinearRounding<T>(p(0, 0))) + slope * across[0];
    }
};

/// The weighted sum of each row, and the weighted sum of those in this order. Taps may be fused with their weights if all their
/// products are exact.
template <bool fusesTaps, int... rows, class Tap, class R, std::size_t weights>
QRAI_INLINE R weightedSum(Tap p, const std::array<R, weights>& across, const std::array<R, weights>& down)
{
    R sum = -R{};  // the zero that changes no sum
    for (const int row : {rows...}) {
        R along = p(row, 0) * across[0];
        for (int k = 1; k < int{sizeof...(rows)}; ++k)
            along = fusesTaps ? fused(p(row, k), across[k], along) : along + p(row, k) * across[k];
        sum += along * down[row];
    }
    return sum;
}

template <int... rows> struct Weighted {
    template <class T, class Tap, class Array> QRAI_INLINE static auto of(Tap p, const Array& across, const Array& down)
    {
        return withRounding<T>(weightedSum<false, rows...>(p, across, down));
    }
};

/// A sum for floats, whose results below the smallest normal one become +0.
template <class Sum> struct Flushed {
    template <class T, class Tap, class Array> QRAI_INLINE static auto of(Tap p, const Array& across, const Array& down)
    {
        constexpr double smallest = std::numeric_limits<float>::min();
        const auto sum = Sum::template of<T>(p, across, down);
        return magnitudeOf(sum) < smallest ? decltype(sum){} : sum;
    }
};

}  // namespace qrai::warp
