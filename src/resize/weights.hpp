/// The weights of the taps around a position in the source, from the fraction by which it lies behind a pixel.
///
/// Every rounding on the way is part of the result, and the kinds don't round alike.
#pragma once

#include <qrai/types.h>

#include <span>

namespace qrai::resize {

constexpr bool isCubic(int kind) { return kind >= InterpolationCubicLagrange && kind <= InterpolationCubicB05C03; }

/// The distance from which the kernel of an InterpolationKind is 0: its taps on each side, unless it is stretched.
constexpr int reachOf(int kind) { return kind == InterpolationLanczos ? 3 : isCubic(kind) ? 2 : 1; }

/// A cubic kernel, as a function of the distance.
struct Cubic {
    /// The family with two parameters. Some well-known pairs have formulas of their own.
    static Cubic forInterpolation(float b, float c);
    static Cubic forAntialiasing(float b, float c);

    /// That of an InterpolationKind that isCubic().
    static Cubic ofKind(int kind);

    double operator()(double distance) const;

    double inner[4], outer[4];  // the factors of distance^0 to distance^3, below 1 and from 1 to 2
    enum Form { ByFactors, BSpline, Lagrange } form = ByFactors;
};

/// Any of the kernels, as a function of the distance.
struct Kernel {
    enum Shape { Tent, PiecewiseCubic, Lanczos } shape;
    int reach;  // the distance from which it is 0
    Cubic cubic = {};

    /// That of a linear, a cubic or the Lanczos InterpolationKind.
    static Kernel ofKind(int kind);

    double operator()(double distance) const;
};

/// Four weights: for the pixel before, the pixel itself, and two behind it.
void contextCubicWeights(const Cubic& cubic, float fraction, float* weights);

/// The same for the resizes without a context, in floats or doubles: the distances aren't rounded to floats.
template <class Weight> void singleCallCubicWeights(const Cubic& cubic, Weight fraction, Weight* weights);

/// The Lanczos kernel of two or three lobes, sampled 200 or 100 times a pixel from distance 0 to its end. It is exactly 0 at
/// whole distances.
std::span<const float> lanczosKernelSamples(int lobes);

/// Twice as many weights as lobes, from the samples of the kernel.
void contextLanczosWeights(int lobes, float fraction, float* weights);

/// Six weights for the resizes without a context. Floats come from the samples too, at places that are rounded to floats;
/// doubles come from the sine.
void singleCallLanczosWeights(float fraction, float* weights);
void singleCallLanczosWeights(double fraction, double* weights);

/// The weights of a stretched kernel: of halfLength taps on each side, whose distances shrink by the scale.
void resizeAntialiasingWeights(const Kernel& kernel, int halfLength, double scale, double fraction, float* weights);

}  // namespace qrai::resize
