/// A filter with a finite response that changes the rate of a stream of floats.
///
/// The inputs are spread out: input n stands at place n * upFactor + upPhase of a stream of zeros. That is convolved with the taps,
/// and output m is what stands at place m * downFactor + downPhase then. The zeros are never multiplied: an output is the sum
/// over the inputs that meet a tap, from the oldest on, in a double.
///
///     if (StatusCode bad = design.check()) return bad;
///     Fir fir(design, WorkBuffer(memory, Fir::bytesFor(design)));
///     fir.filter(src, dst, iterations);      // again and again, as the stream goes on
#pragma once

#include "transform/fourier/tiles.hpp"

#include <optional>

namespace qrai::resize {

/// The places of one output after the other, as a quotient and a remainder by upFactor, without a division for each.
struct OutputPlace {
    /// The first place isn't negative.
    OutputPlace(int64_t place, int upFactor, int downFactor)
        : whole(place / upFactor), rest(static_cast<int>(place % upFactor)), upFactor(upFactor), wholeStep(downFactor / upFactor),
          restStep(downFactor % upFactor)
    {
    }

    void advance()
    {
        const bool carries = rest >= upFactor - restStep;
        whole += wholeStep + carries;
        rest += restStep - (carries ? upFactor : 0);
    }

    int64_t whole;
    int rest;

private:
    int upFactor, wholeStep, restStep;
};

struct FirDesign {
    const float* taps;  // they have to last as long as the filter
    int tapsLen;
    int upFactor = 1, upPhase = 0;
    int downFactor = 1, downPhase = 0;

    StatusCode check() const;

    /// The most inputs that an output is made of.
    int delayLen() const { return (tapsLen - 1) / upFactor + 1; }
};

class Fir {
public:
    static Size bytesFor(const FirDesign& design);

    /// Zeros have gone before the first input.
    Fir(const FirDesign& design, WorkBuffer work);

    /// Begins a stream that these delayLen() inputs have gone before, the oldest first.
    void setDelayLine(const float* before);

    /// An iteration takes downFactor inputs, and makes upFactor outputs. The source is the destination, or they don't overlap.
    /// Where the rate stays, many outputs of many taps go through spectra, and are only as good as floats allow.
    StatusCode filter(const float* src, float* dst, int iterations);

private:
    void filterBlocks(const float* src, float* dst, int iterations);
    void filterDirectly(float* dst, int iterations) const;
    void filterBySpectra(float* dst, int iterations) const;

    FirDesign design;
    double* line;  // the inputs that have gone before, and behind them those of a block of iterations
    float* spectrum = nullptr;
    std::optional<fourier::Tiles<float>> tiles;
};

}  // namespace qrai::resize
