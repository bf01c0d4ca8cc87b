/*
 * Checks deconvolution of float images, by division of spectra and by multiplicative iteration,
 * against models written out as plain loops, and checks which status a refused context or call
 * gets. The models take one channel at a time: it is copied into a Plane, framed extends it by the
 * kernel's reach, and the model deconvolves the frame and returns to the image's extent. Both
 * models rest on framed, so a change there moves the expectations of both.
 */
#include <qrai/transform.h>

#include "support/images.hpp"

#include <climits>
#include <complex>

using namespace qrai::test;

namespace {

/// One channel, with zeros around it.
struct Plane {
    Plane(int width, int height) : width(width), height(height), values(width * height) {}
    Plane(const TestImage<float>& image, int channel) : Plane(image.width, image.height)
    {
        for (int i = 0; i < width * height; ++i) values[i] = image.at(i % width, i / width, channel);
    }
    // The zeros outside let sums run over the whole kernel at the edges, and let a small plane
    // fill a larger square.
    float operator()(int x, int y) const { return x < 0 || x >= width || y < 0 || y >= height ? 0 : values[y * width + x]; }

    int width, height;
    std::vector<float> values;
};

template <class Value> Plane planeOf(int width, int height, Value value)
{
    Plane plane(width, height);
    for (int i = 0; i < width * height; ++i) plane.values[i] = float(value(i % width, i / width));
    return plane;
}

// Adds size - 1 columns and rows, size / 2 of them on the left and top. A position outside takes
// its nearest pixel, times the taps that count at the position over those that count at that
// pixel. With size 3, taps of 1 and a large image, position -1 beside the middle of an edge counts
// tap column 2, its nearest pixel columns 1 and 2: the factor is 3 / 6.
Plane framed(const Plane& image, const Plane& kernel, float threshold)
{
    const int size = kernel.width, before = size / 2, after = (size - 1) / 2;
    // Whether a tap counts at a position of an axis, for the position itself or for its nearest pixel.
    const auto counts = [&](int tap, int position, int extent, bool ofNearest) {
        // Outside an axis only the near edge limits the taps, even if the image is narrower than
        // the kernel.
        if (position < 0) return tap >= (ofNearest ? after : after - position);
        if (position >= extent) return tap <= (ofNearest ? after : after + extent - 1 - position);
        return tap >= before - position && tap <= after + extent - 1 - position;
    };
    return planeOf(image.width + size - 1, image.height + size - 1, [&](int x, int y) -> double {
        x -= before;
        y -= before;
        const int nearestX = std::clamp(x, 0, image.width - 1), nearestY = std::clamp(y, 0, image.height - 1);
        if (x == nearestX && y == nearestY) return image(x, y);
        double sums[2] = {};
        for (const bool ofNearest : {false, true})
            for (int i = 0; i < size * size; ++i)
                if (counts(i % size, x, image.width, ofNearest) && counts(i / size, y, image.height, ofNearest))
                    sums[ofNearest] += kernel.values[i];
        // Rounded to float before it's compared. A divisor of 0 or under the threshold becomes 1,
        // so the pixel is then scaled by sums[0] alone.
        const float divisor = float(sums[1]);
        return image(nearestX, nearestY) * sums[0] / (divisor == 0 || std::abs(divisor) < threshold ? 1 : divisor);
    });
}

// Each iteration blurs the estimate, divides the observed frame by the blur, and multiplies the
// estimate by that ratio correlated with the same taps. The sums are double but rounded to float
// before they're compared or used; other roundings or another order of addition can change the
// last bits.
Plane iterated(const Plane& image, const Plane& kernel, float threshold, int iterations)
{
    const int size = kernel.width, anchor = (size - 1) / 2;
    const Plane observed = framed(image, kernel, threshold);
    Plane estimate = observed;
    for (int n = 0; n < iterations; ++n) {
        const Plane ratio = planeOf(observed.width, observed.height, [&](int x, int y) {
            double sum = 0;
            // Backwards through the taps is forwards through the pixels, from the top left one.
            for (int i = size * size - 1; i >= 0; --i)
                sum += double{kernel.values[i]} * estimate(x + anchor - i % size, y + anchor - i / size);
            // A blur at or under the threshold gives the ratio 0, which with threshold 0 also
            // keeps out a division by 0.
            return std::abs(float(sum)) > threshold ? double{observed(x, y)} / float(sum) : 0;
        });
        estimate = planeOf(observed.width, observed.height, [&](int x, int y) {
            double sum = 0;
            for (int i = 0; i < size * size; ++i) sum += double{kernel.values[i]} * ratio(x - anchor + i % size, y - anchor + i / size);
            constexpr double negligible = 1.1754943247493889e-15;
            // A pixel that has become 0 stays 0 in later iterations, since the estimate itself is
            // tested too.
            return std::abs(estimate(x, y)) > negligible && std::abs(float(sum)) > negligible ? double{estimate(x, y)} * float(sum) : 0;
        });
    }
    return planeOf(image.width, image.height, [&](int x, int y) {
        // Pixel 0 of the image lies at size / 2 of the frame.
        const float value = estimate(x + size / 2, y + size / 2);
        return std::abs(value) > threshold ? value : 0;
    });
}

TestImage<float> noise(int width, int height, int channels, int gap, double high, Random& random)
{
    TestImage<float> image(width, height, channels, gap);
    for (int y = 0; y < height; ++y)
        for (int i = 0; i < width * channels; ++i) image.row(y)[i] = float(random.real(0, high));
    return image;
}

// Runs one context twice over the same source and returns the second result, so state spoiled by
// the first call would show. The kernel is passed without a step and with its width only, so it
// has to be square and without a gap.
TestImage<float> divided(const TestImage<float>& image, const TestImage<float>& kernel, int order, float threshold)
{
    const bool one = image.elements == 1;
    DeconvFFTContext* context = nullptr;
    TestImage<float> result = image;
    const auto init = one ? qraiDeconvFFTInitAlloc_32f_C1R : qraiDeconvFFTInitAlloc_32f_C3R;
    const auto deconvolve = one ? qraiDeconvFFT_32f_C1R : qraiDeconvFFT_32f_C3R;
    EXPECT_EQ(init(&context, kernel.data(), kernel.width, order, threshold), StatusOk);
    for (int call = 0; call < 2; ++call)
        EXPECT_EQ(deconvolve(image.data(), image.step, result.data(), result.step, image.size(), context), StatusOk);
    EXPECT_EQ(qraiDeconvFFTFree_32f_C1R(context), StatusOk);
    return result;
}

}  // namespace

TEST(Deconvolution, DivisionUndoesABlur)
{
    Random random;
    for (const int channels : {1, 3})
        for (const int size : {1, 2, 3, 6}) {
            // One strong tap keeps the spectrum away from 0, and a dark margin makes the frame what the blur would.
            const TestImage<float> kernel = noise(size, size, channels, 0, 0.5 / (size * size), random);
            // The other taps add up to at most 0.5, so against this 1 no frequency's magnitude can
            // fall below 0.5.
            for (int channel = 0; channel < channels; ++channel) kernel.at(channel % size, size / 2, channel) = 1;
            // Framed, the width is 33 - size + size - 1 = 32, just the 2^5 of the order used
            // below.
            const TestImage<float> sharp(33 - size, 20, channels), blurred(sharp.width, sharp.height, channels, 8);
            for (int y = size; y < sharp.height - size; ++y)
                for (int i = size * channels; i < (sharp.width - size) * channels; ++i) sharp.row(y)[i] = float(random.real(0, 255));
            for (int channel = 0; channel < channels; ++channel) {
                const Plane plane(sharp, channel);
                for (int y = 0; y < sharp.height; ++y)
                    for (int x = 0; x < sharp.width; ++x)
                        for (int i = 0; i < size * size; ++i)
                            blurred.at(x, y, channel) +=
                                kernel.at(i % size, i / size, channel) * plane(x + size / 2 - i % size, y + size / 2 - i / size);
            }
            const std::vector<float> got = divided(blurred, kernel, 5, 0).values(), expected = sharp.values();
            for (std::size_t i = 0; i < got.size(); ++i) ASSERT_NEAR(got[i], expected[i], 1e-3) << size;
        }
}

TEST(Deconvolution, DivisionFollowsItsThresholds)
{
    // On a square of 4 x 4 the roots are exact, and so are the spectra of whole taps: many of their parts equal the threshold.
    using Number = std::complex<double>;
    const Number roots[] = {1, {0, -1}, -1, {0, 1}};
    // The forward transform at column frequency % 4 and row frequency / 4. The exponents count
    // quarter turns, so they wrap at 4.
    const auto spectrumAt = [&](const Plane& plane, int frequency) {
        Number sum = 0;
        for (int i = 0; i < 16; ++i) sum += double{plane(i % 4, i / 4)} * roots[(frequency % 4 * (i % 4) + frequency / 4 * (i / 4)) % 4];
        return sum;
    };
    Random random;
    for (int round = 0; round < 200; ++round) {
        const int size = random.between(1, 3);
        const float threshold = float(random.between(0, 2));
        // The frame measures at most 5 - size + size - 1 = 4, the side of the square.
        const TestImage<float> image = noise(random.between(1, 5 - size), random.between(1, 5 - size), 1, 4, 40, random),
                               kernel(size, size);
        for (int i = 0; i < size * size; ++i) kernel.data()[i] = float(random.between(-3, 3));
        const auto above = [=](double value) { return std::abs(value) > threshold; };
        // A part equal to the threshold isn't above it, yet it is kept. With threshold 2, a
        // divisor 3 + 2i stays, 3 + i becomes 3, and 2 + 2i has no part above and gives way to the
        // middle tap's spectrum.
        const auto kept = [=](double part) { return std::abs(part) < threshold ? 0 : part; };
        // The frame is made with all the taps, including those that the division drops.
        const Plane observed = framed({image, 0}, {kernel, 0}, threshold);
        const Plane taps = planeOf(size, size, [&](int x, int y) { return above(kernel.at(x, y)) ? kernel.at(x, y) : 0; });
        const Plane middleTap = planeOf(size, size, [&](int x, int y) { return x == size / 2 && y == size / 2; });

        const TestImage<float> got = divided(image, kernel, 2, threshold);
        for (int y = 0; y < image.height; ++y)
            for (int x = 0; x < image.width; ++x) {
                double value = 0;
                for (int frequency = 0; frequency < 16; ++frequency) {
                    const Number ofTaps = spectrumAt(taps, frequency);
                    const Number divisor = above(ofTaps.real()) || above(ofTaps.imag()) ? Number(kept(ofTaps.real()), kept(ofTaps.imag()))
                                                                                        : spectrumAt(middleTap, frequency);
                    // Dividing by a root turns the other way, which makes this the inverse
                    // transform. x needs no offset: the frame holds pixel 0 at size / 2, and
                    // dividing by a kernel whose middle is there moves it back to 0.
                    value += (spectrumAt(observed, frequency) / divisor / roots[(frequency % 4 * x + frequency / 4 * y) % 4]).real() / 16;
                }
                ASSERT_NEAR(got.at(x, y), above(value) ? value : 0, 1e-4) << round;
            }
    }
}

TEST(Deconvolution, DivisionLeavesInPlaceWhatItLeavesAlone)
{
    Random random;
    for (const int size : {1, 2, 3, 6}) {
        const TestImage<float> image = noise(11, 9, 3, 0, 255, random), tapsBelowThreshold(size, size, 3);
        // No tap gets past the threshold, so each frequency is divided by the middle tap's
        // spectrum, which only undoes the frame's offset. With size 6 the framed width is 11 + 5 =
        // 16, all of the 2^4.
        const std::vector<float> got = divided(image, tapsBelowThreshold, 4, 1e-3f).values(), expected = image.values();
        for (std::size_t i = 0; i < got.size(); ++i) ASSERT_NEAR(got[i], expected[i], 1e-3) << size;
    }
}

TEST(Deconvolution, IterationFollowsTheDefinition)
{
    Random random;
    for (int round = 0; round < 60; ++round) {
        const int channels = round % 2 ? 3 : 1, size = random.between(1, 6), iterations = random.between(1, 3);
        const float threshold = round % 3 ? 0 : 0.3f;
        const TestImage<float> kernel = noise(size, size, channels, 0, 2.0 / (size * size), random);
        const TestImage<float> image =
            noise(random.between(1, round < 30 ? 4 : 40), random.between(1, 9), channels, 4 * random.between(0, 2), 2, random);
        // Just under the model's negligible value, so the first iteration sets this pixel to 0.
        image.at(0, 0) = 1e-15f;
        TestImage<float> expected = image, got = image;
        for (int channel = 0; channel < channels; ++channel) {
            const Plane plane = iterated({image, channel}, {kernel, channel}, threshold, iterations);
            for (int y = 0; y < image.height; ++y)
                for (int x = 0; x < image.width; ++x) expected.at(x, y, channel) = plane(x, y);
        }

        DeconvLRContext* context;
        // The context needs room for the frame; up to 2 rows more than that must not change the
        // result.
        const RoiSize room{image.width + size - 1, image.height + size - 1 + random.between(0, 2)};
        const auto init = channels == 1 ? qraiDeconvLRInitAlloc_32f_C1R : qraiDeconvLRInitAlloc_32f_C3R;
        const auto deconvolve = channels == 1 ? qraiDeconvLR_32f_C1R : qraiDeconvLR_32f_C3R;
        ASSERT_EQ(init(&context, kernel.data(), size, room, threshold), StatusOk);
        // Source and destination are the same image, so no pixel may be overwritten while it's
        // still to be read.
        ASSERT_EQ(deconvolve(got.data(), got.step, got.data(), got.step, got.size(), iterations, context), StatusOk);
        EXPECT_TRUE(identical(got, expected)) << round;
        EXPECT_EQ(qraiDeconvLRFree_32f_C3R(context), StatusOk);
    }
}

TEST(Deconvolution, RefusedContexts)
{
    const float kernel[9] = {};
    DeconvFFTContext* division;
    // Where a call has two faults, the status tells which check comes first: null pointers, then
    // sizes and a square too small for the kernel, then the threshold, and last an order that is
    // too large.
    EXPECT_EQ(qraiDeconvFFTInitAlloc_32f_C1R(&division, nullptr, 0, 2, 0), StatusNullPointer);
    EXPECT_EQ(qraiDeconvFFTInitAlloc_32f_C1R(&division, kernel, 0, 2, -1), StatusBadSize);
    EXPECT_EQ(qraiDeconvFFTInitAlloc_32f_C1R(&division, kernel, 3, 1, -1), StatusBadSize);
    EXPECT_EQ(qraiDeconvFFTInitAlloc_32f_C1R(&division, kernel, 1, -1, 0), StatusBadSize);
    EXPECT_EQ(qraiDeconvFFTInitAlloc_32f_C1R(&division, kernel, 3, 31, -1), StatusBadArgument);
    for (const int order : {25, 31, INT_MAX}) EXPECT_EQ(qraiDeconvFFTInitAlloc_32f_C1R(&division, kernel, 3, order, 0), StatusFFTOrderBad);

    DeconvLRContext* iteration;
    EXPECT_EQ(qraiDeconvLRInitAlloc_32f_C1R(nullptr, kernel, 0, {4, 4}, 0), StatusNullPointer);
    EXPECT_EQ(qraiDeconvLRInitAlloc_32f_C1R(&iteration, kernel, 3, {4, 2}, -1), StatusBadSize);
    EXPECT_EQ(qraiDeconvLRInitAlloc_32f_C1R(&iteration, kernel, 3, {4, 4}, -1), StatusBadArgument);
    EXPECT_EQ(qraiDeconvLRInitAlloc_32f_C1R(&iteration, kernel, 3, {INT_MAX, INT_MAX}, 0), StatusNoMemory);
}

TEST(Deconvolution, RefusedCalls)
{
    const float kernel[9] = {0, 0, 0, 0, 1, 0, 0, 0, 0};
    DeconvLRContext* context;
    ASSERT_EQ(qraiDeconvLRInitAlloc_32f_C1R(&context, kernel, 3, {4, 4}, 0), StatusOk);
    const float src[4] = {1, 2, 3, 4};
    std::vector<float> dst(4);
    // The room of 4 x 4 less the kernel's reach of 2 leaves 2 x 2 as the largest image, with rows
    // of 8 bytes. Sizes are checked before steps and steps before iterations: all cases ask for 0
    // iterations, but only the one with good steps reports that.
    const struct {
        RoiSize roi;
        int step, iterations;
        StatusCode status;
    } cases[] = {
        {{0, 2}, 0, 0, StatusBadSize}, {{3, 2}, 0, 0, StatusBadSize},         {{2, INT_MAX}, 0, 0, StatusBadSize},
        {{2, 2}, 7, 0, StatusBadStep}, {{2, 2}, 9, 0, StatusStepNotMultiple}, {{2, 2}, 8, 0, StatusBadArgument},
    };
    for (const auto& [roi, step, iterations, status] : cases) {
        EXPECT_EQ(qraiDeconvLR_32f_C1R(src, step, dst.data(), 8, roi, iterations, context), status);
        EXPECT_EQ(qraiDeconvLR_32f_C1R(src, 8, dst.data(), step, roi, iterations, context), status);
    }
    const auto asDivision = reinterpret_cast<DeconvFFTContext*>(context);
    EXPECT_EQ(qraiDeconvLR_32f_C3R(nullptr, 0, dst.data(), 0, {0, 0}, 1, context), StatusNullPointer);
    // The kind of the context is checked after null pointers but ahead of sizes and steps.
    EXPECT_EQ(qraiDeconvLR_32f_C3R(src, 0, dst.data(), 0, {0, 0}, 1, context), StatusContextMismatch);
    EXPECT_EQ(qraiDeconvFFT_32f_C1R(src, 8, dst.data(), 8, {2, 2}, asDivision), StatusContextMismatch);
    // A refused release has to leave the context intact, as it's still used below.
    EXPECT_EQ(qraiDeconvFFTFree_32f_C1R(asDivision), StatusContextMismatch);
    EXPECT_EQ(qraiDeconvLRFree_32f_C1R(nullptr), StatusNullPointer);
    EXPECT_EQ(dst, std::vector<float>(4));

    // A negative step is no fault.
    EXPECT_EQ(qraiDeconvLR_32f_C1R(src + 2, -8, dst.data(), 8, {2, 2}, 2, context), StatusOk);
    // The source begins at its second row and goes up, so 3 and 4 come first. The single middle
    // tap of 1 keeps the pixels as they are through both iterations.
    EXPECT_EQ(dst, (std::vector<float>{3, 4, 1, 2}));
    EXPECT_EQ(qraiDeconvLRFree_32f_C1R(context), StatusOk);
}
