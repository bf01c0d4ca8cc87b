/// The formulas of the warps with a context, in the manner of warp/kernels.hpp. Their sums are rounded with ties to even.
///
/// Real is double for images of doubles, and float for all others.
#pragma once

#include "warp/kernels.hpp"

namespace qrai::warp {

// ---------------------------------------------------------------------------------------------------------------------
// Linear
// ---------------------------------------------------------------------------------------------------------------------

template <class Real> struct TwoTaps {
    static constexpr int taps = 2, before = 0;

    /// Running sums often fall just short of a whole number. They get its cell, and a tiny negative fraction.
    template <class R> QRAI_INLINE static R cell(R position)
    {
        return nearestEven(position - (std::is_same_v<Real, float> ? 0.4999999 : 0.4999999999));
    }
    template <class R> QRAI_INLINE static R fraction(R position, R first) { return Linear::fraction(position, first); }
    template <class R> QRAI_INLINE static std::array<R, 1> weights(R t) { return Linear::weights(t); }
};

/// The value in the upper row, and what the way down to the lower one adds to it.
template <bool lowerTapLast> struct LinearFromTop {
    template <class T, class Tap, class R> QRAI_INLINE static R of(Tap p, std::array<R, 1> across, std::array<R, 1> down)
    {
        const R top = p(0, 0) + across[0] * (p(0, 1) - p(0, 0)), alongBottom = across[0] * (p(1, 1) - p(1, 0));
        const R descent = lowerTapLast ? (alongBottom - top) + p(1, 0) : (p(1, 0) - top) + alongBottom;
        return top + down[0] * descent;
    }
};

// ---------------------------------------------------------------------------------------------------------------------
// Cubic
// ---------------------------------------------------------------------------------------------------------------------

/// The cubics with the parameters B and C. Their fractions and weights are Reals.
template <class Real> class FourTaps {
public:
    static constexpr int taps = 4, before = 1;

    FourTaps(double b, double c)
        : outer0(1.0 / 6 * b), outer1(0.5 * b + c), outer2(outer1 + c), outer3(-1.0 / 6 * b - c), inner0(1 + -1.0 / 3 * b),
          inner2(((b - 3) + b) + c), inner3((-1.5 * b + 2) - c), third2(((2.5 * b - 3) + c) + c), fourth2(c)
    {
    }

    /// An odd whole position belongs to the pixel before it, with a fraction of 1.
    template <class R> QRAI_INLINE static R cell(R position) { return nearestEven(position - 0.5); }
    template <class R> QRAI_INLINE static R fraction(R position, R first) { return CatmullRom<Real>::fraction(position, first); }

    template <class R> QRAI_INLINE std::array<R, 4> weights(R t) const
    {
        const R size = magnitudeOf(t);
        R square = t * t, cube = square * t;
        if (lanesWhere(size <= negligible[2])) [[unlikely]] {
            t = size > negligible[0] ? t : R{};
            square = size > negligible[1] ? square : R{};
            cube = size > negligible[2] ? cube : R{};
        }
        return {keptAs<Real>(((outer0 - outer1 * t) + outer2 * square) + outer3 * cube),
                keptAs<Real>((inner2 * square + inner0) + inner3 * cube),
                keptAs<Real>(((outer1 * t + outer0) - third2 * square) - inner3 * cube), keptAs<Real>(-(outer3 * cube) - fourth2 * square)};
    }

private:
    /// The fractions up to which the first, the second and the third power count as 0.
    static constexpr std::array<double, 3> negligible =
        std::is_same_v<Real, float> ? std::array<double, 3>{1e-16f, 1e-8f, 4.6416e-6f} : std::array{1e-32, 1e-16, 2.1544e-11};

    // The factors of the fraction's powers in the weights of the first tap and of the second, and where the others have their own.
    double outer0, outer1, outer2, outer3, inner0, inner2, inner3, third2, fourth2;
};

/// Rows from the top down, columns from the left.
struct CubicSum {
    template <class T, class Tap, class R> QRAI_INLINE static R of(Tap p, const std::array<R, 4>& across, const std::array<R, 4>& down)
    {
        // Only with doubles is the product of a tap and its weight inexact.
        const R sum = weightedSum<!std::is_same_v<T, double>, 0, 1, 2, 3>(p, across, down);

        // Extreme B and C can make a sum that no int32_t holds, or a NaN.
        if constexpr (std::is_integral_v<T>) return clamped(sum, lowest<T>, highest<T>);
        else return sum;
    }
};

}  // namespace qrai::warp
