/// The filter works on a block of inputs at a time, which it has copied behind those that went before.
#include "resize/polyphase/fir.hpp"

#include "core/checks.hpp"
#include "core/vector.hpp"

#include <bit>

namespace qrai::resize {
namespace {

constexpr int inputsInBlock = 1024;  // as doubles they stay in the nearest cache

// Spectra pay from here on. Their length has to be an int.
constexpr int leastTapsForSpectra = 64, mostTapsForSpectra = 1 << 26, leastOutputsForSpectra = 512;

/// The length of the spectra, or 0 for a filter without. More than half of it are new inputs.
int fftLenOf(const FirDesign& design)
{
    const bool isLong = design.tapsLen >= leastTapsForSpectra && design.tapsLen <= mostTapsForSpectra;
    return isLong && design.upFactor == 1 && design.downFactor == 1 ? 4 * static_cast<int>(std::bit_floor(unsigned(design.tapsLen))) : 0;
}

int iterationsInBlock(const FirDesign& design)
{
    const int fftLen = fftLenOf(design);
    return fftLen ? fftLen - design.tapsLen + 1 : std::max(inputsInBlock / design.downFactor, 1);
}

Size lineLength(const FirDesign& design) { return Size(iterationsInBlock(design)) * design.downFactor + design.delayLen(); }

/// The same output of so many iterations: their sums go on side by side. The oldest of its inputs meets the last of its taps.
template <int count> QRAI_INLINE void makeOutputs(const FirDesign& design, float* outputs, const double* oldest, ptrdiff_t lastTap)
{
    const ptrdiff_t up = design.upFactor, down = design.downFactor;
    double sums[count] = {};
    for (ptrdiff_t t = lastTap; t >= 0; t -= up, ++oldest) {
        // The products of floats are exact, and so may be fused.
        const double tap = design.taps[t];
        unrolled<count>([&](int i) { sums[i] = fused(oldest[i * down], tap, sums[i]); });
    }
    unrolled<count>([&](int i) { outputs[i * up] = static_cast<float>(sums[i]); });
}

}  // namespace

/// The places of four iterations have to be ints.
StatusCode FirDesign::check() const
{
    const auto badPhase = [](int phase, int factor) { return onlyIf(phase < 0 || phase >= factor, StatusFirPhaseBad); };
    return firstOf(nullPointer(taps), onlyIf(tapsLen < 1, StatusFirLengthBad), onlyIf(upFactor < 1 || downFactor < 1, StatusFirFactorBad),
                   badPhase(upPhase, upFactor), badPhase(downPhase, downFactor),
                   onlyIf(Size(upFactor) * downFactor * 4 + downPhase >= highest<int>, StatusNoMemory));
}

Size Fir::bytesFor(const FirDesign& design)
{
    const Size bytes = (lineLength(design) + 1) * sizeof(double);
    const int fftLen = fftLenOf(design);
    return fftLen ? bytes + Size(fftLen) * sizeof(float) + alignment + fourier::Tiles<float>::leastBytes({fftLen, 1}) : bytes;
}

Fir::Fir(const FirDesign& design, WorkBuffer work) : design(design), line(work.take<double>(lineLength(design)))
{
    assert(design.check() == StatusOk);
    std::fill_n(line, design.delayLen(), 0.0);
    if (const int fftLen = fftLenOf(design)) {
        spectrum = work.take<float>(fftLen, alignment);
        tiles.emplace(RoiSize{fftLen, 1}, work);
        tiles->transformKernel(spectrum, 1, [&](int, float* row) {
            std::reverse_copy(design.taps, design.taps + design.tapsLen, row);
            std::fill(row + design.tapsLen, row + fftLen, 0.0f);
        });
    }
}

void Fir::setDelayLine(const float* before) { std::copy_n(before, design.delayLen(), line); }

StatusCode Fir::filter(const float* src, float* dst, int iterations)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst), badSize(iterations))) return bad;

    // Only where the rate rises can the outputs overtake inputs that are still to be read.
    Scratch<float> aside;
    if (src == dst && design.upFactor > design.downFactor) {
        const Size inputs = Size(iterations) * design.downFactor;
        aside = scratch<float>(inputs);
        if (!aside) return StatusNoMemory;
        std::copy_n(src, inputs.inMemory(), aside.get());
    }
    filterBlocks(aside ? aside.get() : src, dst, iterations);
    return StatusOk;
}

void Fir::filterBlocks(const float* src, float* dst, int iterations)
{
    const bool bySpectra = tiles && iterations >= leastOutputsForSpectra;
    const int most = iterationsInBlock(design), delayLen = design.delayLen();
    while (iterations > 0) {
        const int block = std::min(iterations, most), inputs = block * design.downFactor;
        std::copy_n(src, inputs, line + delayLen);
        if (bySpectra) filterBySpectra(dst, block);
        else filterDirectly(dst, block);
        std::copy_n(line + inputs, delayLen, line);
        src += inputs;
        dst += ptrdiff_t{block} * design.upFactor;
        iterations -= block;
    }
}

void Fir::filterDirectly(float* dst, int iterations) const
{
    constexpr int together = 8;
    const FirDesign own = design;  // a copy that no store can change
    const int up = own.upFactor, down = own.downFactor, toOldest = (own.delayLen() - 1) * up;

    // Places count from the last input before the block. The oldest input of an output may lie beyond the taps.
    OutputPlace place(up - own.upPhase + own.downPhase, up, down);
    for (int output = 0; output < up; ++output, place.advance()) {
        const bool isBeyond = place.rest >= own.tapsLen - toOldest;
        const double* const oldest = line + place.whole + isBeyond;
        const ptrdiff_t lastTap = place.rest + (toOldest - (isBeyond ? up : 0));

        ptrdiff_t i = 0;
        for (; i + together <= iterations; i += together) makeOutputs<together>(own, dst + i * up + output, oldest + i * down, lastTap);
        for (; i < iterations; ++i) makeOutputs<1>(own, dst + i * up + output, oldest + i * down, lastTap);
    }
}

/// The block is a tile of one row, which is correlated with the reversed taps.
void Fir::filterBySpectra(float* dst, int iterations) const
{
    const int before = design.tapsLen - 1, fftLen = fftLenOf(design);
    const auto fill = [&](int, float* row) {
        const double* const inputs = line + design.delayLen() - before;
        std::transform(inputs, inputs + before + iterations, row, [](double input) { return static_cast<float>(input); });
        std::fill(row + before + iterations, row + fftLen, 0.0f);
    };
    tiles->correlate(spectrum, 1, fill, 1, [&](int, const float* row) { std::copy_n(row, iterations, dst); });
}

}  // namespace qrai::resize
