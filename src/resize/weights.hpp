/// The weights of the taps around a position in the source, from the fraction by which it lies behind a pixel.
///
/// Every rounding on the way is part of the result, and the kinds don't round alike.
#pragma once

#include <span>

namespace qrai::resize {

/// A cubic kernel, as a function of the distance.
struct Cubic {
    /// The family with two parameters. Some well-known pairs have formulas of their own.
    static Cubic forInterpolation(float b, float c);
    static Cubic forAntialiasing(float b, float c);

    /// That of an InterpolationKind from InterpolationCubicLagrange to InterpolationCubicB05C03.
    static Cubic ofKind(int kind);

    double operator()(double distance) const;

    double inner[4], outer[4];  // the factors of distance^0 to distance^3, below 1 and from 1 to 2
    enum Form { ByFactors, BSpline, Lagrange } form = ByFactors;
};

/// Four weights: for the pixel before, the pixel itself, and two behind it.
void resizeCubicWeights(const Cubic& cubic, float fraction, float* weights);

/// The same for the resizes without a context, in floats or doubles: the distances aren't rounded to floats.
template <class Weight> void cubicWeights(const Cubic& cubic, Weight fraction, Weight* weights);

/// The Lanczos kernel of two or three lobes, sampled 200 or 100 times a pixel from distance 0 to its end. It is exactly 0 at
/// whole distances.
std::span<const float> lanczosKernelSamples(int lobes);

/// Twice as many weights as lobes, from the samples of the kernel.
void resizeLanczosWeights(int lobes, float fraction, float* weights);

/// Six weights for the resizes without a context. Floats come from the samples too, at places that are rounded to floats;
/// doubles come from the sine.
void lanczosWeights(float fraction, float* weights);
void lanczosWeights(double fraction, double* weights);

/// The kernel of an antialiasing resize, before it is stretched.
struct AntialiasingKernel {
    enum Shape { Tent, TwoParameterCubic, Lanczos } shape;
    int reach;  // the distance from which it is 0
    Cubic cubic = {};

    double operator()(double distance) const;
};

/// The weights of halfLength taps on each side, whose distances shrink by the scale.
void resizeAntialiasingWeights(const AntialiasingKernel& kernel, int halfLength, double scale, double fraction, float* weights);

}  // namespace qrai::resize
