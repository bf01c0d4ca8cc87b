/// Lanczos interpolation. Its definition takes 24 sines a pixel, so all but doubles are estimated from four short series, and
/// computed by the definition only where the estimate's error could change the stored value.
#pragma once

#include "core/trigonometry.hpp"
#include "warp/kernels.hpp"
#include "warp/positions.hpp"

#include <numbers>

namespace qrai::warp {

// ---------------------------------------------------------------------------------------------------------------------
// The definition
// ---------------------------------------------------------------------------------------------------------------------

/// From the signed distance of the first tap. Since pi is rounded, the neighbours of a position on a pixel weigh about 1e-17.
inline std::array<double, 6> lanczosWeights(double first)
{
    const auto sinc = [](double distance) {
        const double angle = std::numbers::pi * distance;
        return angle == 0 ? 1 : sine(angle) / angle;
    };
    std::array<double, 6> weights;
    double sum = 0;
    for (int i = 0; i < 6; ++i) {
        const double distance = first + i;
        weights[i] = std::abs(distance) < 3 ? sinc(distance) * sinc(distance / 3) : 0;
        sum += weights[i];
    }
    for (double& weight : weights) weight /= sum;
    return weights;
}

/// For images of doubles, in which every bit of a weight shows.
struct Lanczos : Interpolating<6, AtEdges::repeat> {
    static double fraction(double position, double first) { return first - position; }
    static std::array<double, 6> weights(double d) { return lanczosWeights(d); }
};

using LanczosSum = Weighted<0, 1, 2, 3, 4, 5>;

// ---------------------------------------------------------------------------------------------------------------------
// The estimate
// ---------------------------------------------------------------------------------------------------------------------

/// A tap at the distance d weighs sin(pi d) sin(pi d / 3) / d^2, but for a factor that the division by the sum takes out.
///
/// The first sine is the same for all taps but for its sign, so any other common factor may stand in for it: the product of
/// the two middle distances does, and takes the 0 / 0 out of a position on a pixel. The second sine changes its sign from a
/// tap to the third after it, and is the sum of its two neighbours. That leaves two sines of at most pi / 3.
struct EstimatedLanczos : Interpolating<6, AtEdges::repeat> {
    /// No weight is further than this from the definition's, for any of the four million floats that d can be.
    static constexpr double error = 1e-15;

    template <class R> QRAI_INLINE static R fraction(R position, R first) { return roundToFloat(first - position); }

    /// The six weights, and the distance that they stand for.
    template <class R> QRAI_INLINE static std::array<R, 7> weights(R d)
    {
        const R left = d + 2, right = d + 3;
        const R leftSinc = sincOfThird(left), rightSinc = sincOfThird(right);
        const R leftSine = leftSinc * left, rightSine = rightSinc * right, outerSine = leftSine - rightSine;
        const auto weight = [&](R sine, R distance) { return sine * (left * right) / (distance * distance); };

        const std::array<R, 6> w = {weight(-rightSine, d), weight(-outerSine, d + 1), leftSinc * right,
                                    -rightSinc * left,     weight(-outerSine, d + 4), d + 5 < 3 ? weight(leftSine, d + 5) : R{}};
        const R scale = 1 / (w[0] + w[1] + w[2] + w[3] + w[4] + w[5]);
        return {w[0] * scale, w[1] * scale, w[2] * scale, w[3] * scale, w[4] * scale, w[5] * scale, d};
    }

private:
    /// sin(x) / x for x = pi d / 3, by its series, whose next term is below 1e-18 within one pixel.
    template <class R> QRAI_INLINE static R sincOfThird(R d)
    {
        const R x = d * (std::numbers::pi / 3);
        R series{};
        for (const double coefficient : {-1 / 121645100408832000.0, 1 / 355687428096000.0, -1 / 1307674368000.0, 1 / 6227020800.0,
                                         -1 / 39916800.0, 1 / 362880.0, -1 / 5040.0, 1 / 120.0, -1 / 6.0, 1.0})
            series = series * (x * x) + coefficient;
        return series;
    }
};

/// The sum for estimated weights. What is stored of it is what would be stored of the definition's.
struct CheckedLanczosSum {
    template <class T, class Tap, class R> QRAI_INLINE static R of(Tap p, const std::array<R, 7>& across, const std::array<R, 7>& down)
    {
        const R sum = LanczosSum::of<T>(p, across, down);
        const PixelSet doubtful = doubtsAbout<T>(sum, p);
        if (!doubtful) [[likely]]
            return sum;
        return LanczosSum::of<T>(p, corrected(across, doubtful), corrected(down, doubtful));
    }

private:
    /// How far a tap of size 1 can move the two sums apart: by its two weights, and by a dozen roundings in each, with room.
    static constexpr double errorPerTap = 10 * EstimatedLanczos::error;

    template <class T, class Tap, class R> QRAI_INLINE static PixelSet doubtsAbout(R sum, Tap p)
    {
        if constexpr (std::is_integral_v<T>) {
            constexpr double error = 36 * (highest<T> + 1.0) * errorPerTap;
            return lanesWhere(roundDown(sum - error) < roundDown(sum + error));
        } else {
            R error{};
            for (int row = 0; row < 6; ++row) {
                R sizes{};
                for (int column = 0; column < 6; ++column) sizes += magnitudeOf(p(row, column));
                error += sizes * errorPerTap;
            }
            // A tiny sum may or may not become 0. An infinite tap gives a NaN only where its weight is exactly 0.
            constexpr double tiny = 2 * std::numeric_limits<float>::min();
            return lanesWhere(roundToFloat(sum - error) < roundToFloat(sum + error))
                   | (lanesWhere(magnitudeOf(sum) < tiny) & lanesWhere(error > 0)) | lanesWhere(error == HUGE_VAL);
        }
    }

    /// With the definition's weights in these lanes.
    template <class R> [[gnu::noinline]] static std::array<R, 7> corrected(std::array<R, 7> estimates, PixelSet lanes)
    {
        auto weights = std::bit_cast<std::array<std::array<double, sizeof(R) / sizeof(double)>, 7>>(estimates);
        forEach(lanes, [&](int lane) {
            const auto exact = lanczosWeights(weights[6][lane]);
            for (int i = 0; i < 6; ++i) weights[i][lane] = exact[i];
        });
        return std::bit_cast<std::array<R, 7>>(weights);
    }
};

}  // namespace qrai::warp
