/// What the row resampler doesn't ask of its filter: any taps and phases, streams in pieces, work in place, and spectra.
#include "resize/polyphase/fir.hpp"

#include "support/memory.hpp"
#include "support/random.hpp"

#include <gtest/gtest.h>

using namespace qrai;
using namespace qrai::resize;

namespace {

std::vector<float> noise(int count, test::Random& random)
{
    std::vector<float> values(count);
    for (float& value : values) value = float(random.real(-1, 1));
    return values;
}

/// Filters a stream in pieces of so many iterations, and returns the largest difference from the definition.
double errorOf(FirDesign design, std::initializer_list<int> pieces, bool inPlace, test::Random& random)
{
    // The designs arrive without taps, so random ones are attached here; the vector has to outlive
    // the filter's use of them.
    const std::vector<float> taps = noise(design.tapsLen, random);
    design.taps = taps.data();
    EXPECT_EQ(design.check(), StatusOk);
    const test::GuardedMemory memory(Fir::bytesFor(design).inMemory());
    Fir fir(design, {memory.data, memory.size});

    const int before = design.delayLen();
    // The definition needs the inputs from before the stream. In place they are zeros and no delay
    // line is set, which also tests the filter's initial state.
    std::vector<float> inputs = inPlace ? std::vector<float>(before) : noise(before, random), outputs;
    if (!inPlace) fir.setDelayLine(inputs.data());
    for (const int iterations : pieces) {
        const std::vector<float> src = noise(iterations * design.downFactor, random);
        std::vector<float> dst = src;
        // An iteration takes downFactor inputs and makes upFactor outputs, so a buffer that serves
        // as both needs room for the larger number.
        dst.resize(iterations * std::max(design.upFactor, design.downFactor));
        EXPECT_EQ(fir.filter(inPlace ? dst.data() : src.data(), dst.data(), iterations), StatusOk);
        inputs.insert(inputs.end(), src.begin(), src.end());
        outputs.insert(outputs.end(), dst.begin(), dst.begin() + iterations * design.upFactor);
    }

    double error = 0;
    for (int m = 0; m < int(outputs.size()); ++m) {
        double sum = 0;
        // Only places that are multiples of upFactor hold an input. With factors 2 up and 3 down
        // and no phases, output 1 uses tap 1 for input 1 and tap 3 for input 0. Negative places
        // reach into the inputs from before the stream.
        for (int t = design.tapsLen - 1; t >= 0; --t)
            if (const int place = m * design.downFactor + design.downPhase - t - design.upPhase; place % design.upFactor == 0)
                sum += double{taps[t]} * inputs[before + place / design.upFactor];
        error = std::max<double>(error, std::abs(outputs[m] - float(sum)));
    }
    return error;
}

}  // namespace

TEST(Fir, MatchesTheDefinition)
{
    test::Random random;
    for (int round = 0; round < 60; ++round) {
        const int up = random.between(1, 5), down = random.between(1, 5);
        const FirDesign design{nullptr, random.between(1, 20), up, random.between(0, up - 1), down, random.between(0, down - 1)};
        EXPECT_EQ(errorOf(design, {1, random.between(1, 600), 3}, round % 2, random), 0) << round;
    }
    // With 9 taps and 4097 places per input, most outputs meet no input at all and must be 0.
    EXPECT_EQ(errorOf({nullptr, 9, 4097, 5, 4099, 7}, {2}, true, random), 0);
}

TEST(Fir, ManyOutputsOfManyTapsGoThroughSpectra)
{
    test::Random random;
    EXPECT_EQ(errorOf({nullptr, 63}, {600}, false, random), 0);
    // Neither 63 taps with 600 outputs nor 64 taps with 511 leave the exact path, which shows as
    // an error of 0.
    EXPECT_EQ(errorOf({nullptr, 64}, {511, 194}, false, random), 0);
    for (const int taps : {64, 127, 300}) {
        const double error = errorOf({nullptr, taps}, {512, 7, 3 * 193, 1000}, taps % 2, random);
        // An error above 0 proves that the spectra were used, since direct sums match the
        // definition exactly.
        EXPECT_GT(error, 0);
        EXPECT_LT(error, 2e-5);
    }
}

TEST(Fir, Statuses)
{
    const float taps[1] = {};
    EXPECT_EQ((FirDesign{taps, 0, 0}.check()), StatusFirLengthBad);
    // The up phase is out of range here too, so this also pins that factors are checked before
    // phases.
    EXPECT_EQ((FirDesign{taps, 1, 1, 1, 0}.check()), StatusFirFactorBad);
    // A phase must be below its factor, so 2 is already too large for a factor of 2.
    EXPECT_EQ((FirDesign{taps, 1, 2, 2}.check()), StatusFirPhaseBad);
    EXPECT_EQ((FirDesign{taps, 1, 1, 0, 3, -1}.check()), StatusFirPhaseBad);
    EXPECT_EQ((FirDesign{taps, 1, 1 << 15, 0, 1 << 14}.check()), StatusNoMemory);
}
