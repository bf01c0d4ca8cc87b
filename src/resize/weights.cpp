/// The kernels of the resizes, and the weights that are made of them.
#include "resize/weights.hpp"

#include "core/trigonometry.hpp"
#include "core/vector.hpp"

#include <array>
#include <numbers>

namespace qrai::resize {
namespace {

using std::numbers::pi;

// The square's factor is passed in because the callers add up its terms in different orders, which
// can round differently. For b = 0 and c = 0.5, with -2.5 for the square, the factors are 1, 0,
// -2.5, 1.5 and 2, -4, 2.5, -0.5; both pieces give 0 at distance 1.
Cubic cubicOf(double b, double c, double innerSquare)
{
    return {{1 - b * (1.0 / 3), 0, innerSquare, (2 - 1.5 * b) - c}, {4 * c + 4.0 / 3 * b, -(2 * b + 8 * c), 5 * c + b, -1.0 / 6 * b - c}};
}

/// The sine of pi times a quotient, while the library is compiled. It is exactly 0 for whole numbers.
constexpr double sineOfHalfTurns(int numerator, int denominator)
{
    // The angle is folded into the first quarter turn, where the series converges fast, and the
    // sign follows from the whole half turns. For 250 / 200 the rest is 50, the angle a quarter of
    // pi, and the one half turn makes the sine negative.
    const int rest = numerator % denominator;
    const double angle = pi * std::min(rest, denominator - rest) / denominator;
    double series = 1;
    // Taylor's series from its smallest term inwards, so that each step just multiplies and
    // subtracts from 1.
    for (int power = 25; power > 1; power -= 2) series = 1 - series * angle * angle / (power * (power - 1));
    return (numerator / denominator % 2 ? -angle : angle) * series;
}

template <int lobes, int rate> constexpr auto sampledLanczos()
{
    std::array<float, lobes * rate + 1> samples{1};
    for (int i = 1; i <= lobes * rate; ++i) {
        const double angle = pi * i / rate;
        // Whole distances are skipped and keep the 0 that the array was filled with; the 1 at
        // distance 0 stays too.
        if (i % rate)
            samples[i] = static_cast<float>(sineOfHalfTurns(i, rate) * sineOfHalfTurns(i, lobes * rate) * lobes / (angle * angle));
    }
    return samples;
}

constexpr auto lanczos2KernelSamples = sampledLanczos<2, 200>();
constexpr auto lanczos3KernelSamples = sampledLanczos<3, 100>();

// Avoids dividing 0 by 0 at the centre.
double sinc(double angle) { return angle == 0 ? 1 : sine(angle) / angle; }

/// Stores a nextWeight() for each tap, and divides them by their sum: a Weight too, to which they are added unrounded.
template <class Weight, class NextWeight> void normalised(int taps, Weight* weights, NextWeight nextWeight)
{
    Weight sum = 0;
    for (int t = 0; t < taps; ++t) {
        // Called once for each tap, in order: the callers step their distance on within it.
        const double weight = nextWeight();
        weights[t] = static_cast<Weight>(weight);
        sum = static_cast<Weight>(sum + weight);
    }
    for (int t = 0; t < taps; ++t) weights[t] /= sum;
}

/// The kernel runs straight from one sample to the next. How far a place lies behind its sample is worked out in Place.
template <class Place> void sampledLanczosWeights(int lobes, float fraction, float* weights)
{
    const std::span<const float> samples = lanczosKernelSamples(lobes);
    // The sample at the far end is one more than the rate accounts for, and the division drops it:
    // 401 / 2 is 200, and 301 / 3 is 100.
    const int rate = static_cast<int>(samples.size()) / lobes;
    // Three lobes and a fraction of 0.25 give -2.25, -1.25, -0.25, 0.75, 1.75 and 2.75.
    float next = static_cast<float>(1 - lobes) - fraction;
    normalised(2 * lobes, weights, [&] {
        const double distance = std::abs(next);
        next += 1;
        // Has to come before the lookup, which reads one sample further on. With a fraction of 0
        // the last tap lies at exactly this distance.
        if (distance >= lobes) return 0.0;
        const double place = distance * rate;
        const int before = static_cast<int>(place);
        // With 100 samples a pixel, distance 0.125 is place 12.5, halfway from sample 12 to sample
        // 13.
        const double behind = static_cast<Place>(place) - static_cast<Place>(before);
        return samples[before] + (double{samples[before + 1]} - samples[before]) * behind;
    });
}

}  // namespace

Cubic Cubic::forInterpolation(float b, float c)
{
    // C is exactly 3/10 here, which no float is.
    if (b == 0.5f && c == 0.3f) return {{5.0 / 6, 0, -1.7, 0.95}, {28.0 / 15, -3.4, 2, -23.0 / 60}};
    Cubic cubic = cubicOf(b, c, ((-3.0 + b) + b) + c);
    // The factors are filled in all the same, but the function call goes by the form and passes
    // them over.
    if (b == 1 && c == 0) cubic.form = BSpline;
    return cubic;
}

// Has no special pairs: even the B-spline is worked out from its factors here.
Cubic Cubic::forAntialiasing(float b, float c) { return cubicOf(b, c, (2.0 * b + c) - 3); }

Cubic Cubic::ofKind(int kind)
{
    // Any other kind would fall through to the last pair below.
    assert(isCubic(kind));
    if (kind == InterpolationCubicLagrange) return {{}, {}, Lagrange};
    if (kind == InterpolationCubicBSpline) return forInterpolation(1, 0);
    return kind == InterpolationCubicCatmullRom ? forInterpolation(0, 0.5f) : forInterpolation(0.5f, 0.3f);
}

double Cubic::operator()(double distance) const
{
    // The distance mustn't be negative, or the inner piece would be used for it; callers pass
    // absolute values.
    const double t = distance;
    if (t >= 2) return 0;
    if (form == Lagrange) return t < 1 ? ((0.5 * t * t - t) - 0.5) * t + 1 : ((-1.0 / 6 * t * t + t) - 11.0 / 6) * t + 1;
    if (form == BSpline) return t < 1 ? (0.5 * t * t - t) * t + 2.0 / 3 : ((4.0 / 3 - t) - t) + (-1.0 / 6 * t * t + t) * t;
    // inner[1] is left out because it is 0 wherever factors are set.
    return t < 1 ? (inner[3] * t + inner[2]) * t * t + inner[0] : ((outer[3] * t + outer[2]) * t + outer[1]) * t + outer[0];
}

Kernel Kernel::ofKind(int kind)
{
    if (isCubic(kind)) return {PiecewiseCubic, reachOf(kind), Cubic::ofKind(kind)};
    // Whatever is neither cubic nor Lanczos becomes a tent.
    return {kind == InterpolationLanczos ? Lanczos : Tent, reachOf(kind)};
}

double Kernel::operator()(double distance) const
{
    // Must come first, as the tent would turn negative beyond its reach.
    if (distance >= reach) return 0;
    if (shape == Tent) return 1 - distance;
    return shape == Lanczos ? sinc(distance * pi) * sinc(distance / reach * pi) : cubic(distance);
}

void contextCubicWeights(const Cubic& cubic, float fraction, float* weights)
{
    double distance = -1.0 - fraction;
    for (int t = 0; t < 4; ++t) {
        weights[t] = static_cast<float>(cubic(std::abs(distance)));
        // The distance is rounded before the step, not after it; singleCallCubicWeights leaves
        // this out, so the two can differ in the last bits.
        distance = roundToFloat(distance) + 1;
    }
}

template <class Weight> void singleCallCubicWeights(const Cubic& cubic, Weight fraction, Weight* weights)
{
    double distance = -1.0 - fraction;
    for (int t = 0; t < 4; ++t) {
        weights[t] = static_cast<Weight>(cubic(std::abs(distance)));
        distance += 1;
    }
}

// The body is visible in this file alone, so other types need a line here before they link.
template void singleCallCubicWeights(const Cubic&, float, float*);
template void singleCallCubicWeights(const Cubic&, double, double*);

std::span<const float> lanczosKernelSamples(int lobes)
{
    assert(lobes == 2 || lobes == 3);
    if (lobes == 2) return lanczos2KernelSamples;
    return lanczos3KernelSamples;
}

void contextLanczosWeights(int lobes, float fraction, float* weights) { sampledLanczosWeights<double>(lobes, fraction, weights); }

void singleCallLanczosWeights(float fraction, float* weights) { sampledLanczosWeights<float>(3, fraction, weights); }

void singleCallLanczosWeights(double fraction, double* weights)
{
    const Kernel kernel{Kernel::Lanczos, 3};
    double next = -2 - fraction;
    normalised(6, weights, [&] {
        const double distance = std::abs(next);
        next += 1;
        return kernel(distance);
    });
}

void resizeAntialiasingWeights(const Kernel& kernel, int halfLength, double scale, double fraction, float* weights)
{
    // At half size, a Lanczos kernel with 6 taps a side and a fraction of 0 runs from -5 to 6. The
    // scale of 0.5 turns that into distances from 2.5 down to 0 and up to 3, where the weight is
    // 0.
    double next = (1 - halfLength) - fraction;
    normalised(2 * halfLength, weights, [&] {
        const double distance = std::abs(scale * next);
        next += 1;
        // The division by the sum cancels the scale again, except for its effect on the rounding.
        return kernel(distance) * scale;
    });
}

}  // namespace qrai::resize
