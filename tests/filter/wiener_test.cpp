/*
 * Checks the adaptive noise filter, which pulls each pixel towards the mean of its window, the
 * more so the less the variance there exceeds the noise. The noise comes from levels given per
 * channel or, if one of them is too small, from an estimate that is written back to them. The
 * reference repeats the arithmetic with its roundings to float, and compare asks for identical
 * pixels and levels on random images. The other tests use small known cases, huge or missing
 * samples that must not affect windows without them, and wrong arguments.
 */
#include <qrai/filter.h>

#include "support/images.hpp"
#include "support/rounding.hpp"

#include <array>
#include <cfloat>
#include <climits>
#include <cmath>

using namespace qrai;
using namespace qrai::test;

namespace {

template <class T> using Wiener = StatusCode (*)(const T*, int, T*, int, RoiSize, RoiSize, ImagePoint, float*, uint8_t*);
using Levels = std::array<float, 4>;

int bufferBytes(RoiSize roi, RoiSize mask, int channels)
{
    int bytes = 0;
    EXPECT_EQ(qraiFilterWienerGetBufferSize(roi, mask, channels, &bytes), StatusOk);
    return bytes;
}

/// The source is all that the windows cover.
template <class T> void run(Wiener<T> wiener, const TestImage<T>& src, TestImage<T>& dst, ImagePoint anchor, float* levels)
{
    // The mask follows from the two sizes, so tests choose it by the size of the images: a source
    // 5 wide and a result 2 wide make it 4 wide.
    const RoiSize mask{src.width - dst.width + 1, src.height - dst.height + 1};
    // Holds exactly the bytes that the library asks for, so that use of more is noticed.
    const GuardedMemory buffer(bufferBytes(dst.size(), mask, src.elements));
    // The anchor counts from the lower right corner of the window: with {0, 0} the pixel is the
    // window's last, with the mask's size less one it is the first.
    EXPECT_EQ(wiener(&src.at(mask.width - 1 - anchor.x, mask.height - 1 - anchor.y), src.step, dst.data(), dst.step, dst.size(), mask,
                     anchor, levels, buffer),
              StatusOk);
}

/// The sums of the samples or their squares in all windows of a channel. Those of floats run down the image in float; the
/// pictures here give no cause to make them afresh.
template <class T> std::vector<double> windowSums(const TestImage<T>& src, int channel, RoiSize roi, RoiSize mask, int power)
{
    // along holds the sums over the mask's width for every row of the source; sums adds them up
    // over its height.
    std::vector<double> along(roi.width * src.height), sums(roi.width * roi.height);
    for (int i = 0; i < int(along.size()); ++i)
        for (int k = 0; k < mask.width; ++k) {
            const double sample = src.at(i % roi.width + k, i / roi.width, channel);
            along[i] += power == 2 ? sample * sample : sample;
        }
    for (int i = 0; i < int(sums.size()); ++i) {
        // Moves one row down by adding the row that enters and taking out the one that leaves,
        // their difference first. For floats the order of these steps affects the rounding.
        if (i >= roi.width) sums[i] = sums[i - roi.width] + (along[i + (mask.height - 1) * roi.width] - along[i - roi.width]);
        else
            for (int j = 0; j < mask.height; ++j) sums[i] += along[i + j * roi.width];
        // Rounded after each row, so the next row starts from the rounded value and errors carry
        // on down the column as in the filter. Sums of integers stay exact.
        if (std::is_floating_point_v<T>) sums[i] = single(sums[i]);
    }
    return sums;
}

template <class T> double squaredRange(Layout layout, const TestImage<T>& src)
{
    // The full range squared: 255 * 255 for bytes, and for 16 bits 65535 * 65535 rounded to float,
    // which is one less.
    if (std::is_integral_v<T>) return sizeof(T) == 1 ? 65025 : 4294836224.0;
    std::vector<T> samples;
    for (int i = 0; i < src.width * src.height; ++i)
        for (int c = 0; c < layout.processed; ++c) samples.push_back(src.at(i % src.width, i / src.width, c));
    // Floats have no fixed range, so it is taken from the smallest to the largest sample over all
    // processed channels together.
    const double range = double(*std::max_element(samples.begin(), samples.end())) - *std::min_element(samples.begin(), samples.end());
    return range * range;
}

/// Smaller levels ask for an estimate.
template <class T> constexpr float leastLevel = sizeof(T) == 2 ? 0x1p-39 : 0x1p-23;

// Expects in dst the pixels that the filter should give and in levels what it should leave there.
// The mask follows from the sizes as in run.
template <class T> void reference(Layout layout, const TestImage<T>& src, TestImage<T>& dst, ImagePoint anchor, Levels& levels)
{
    const RoiSize roi = dst.size(), mask{src.width - roi.width + 1, src.height - roi.height + 1};
    const double area = mask.width * mask.height, inverse = single(1 / area), range = squaredRange(layout, src);
    // One processed level that is too small makes all processed channels estimate theirs. Levels
    // of unprocessed channels have no say.
    const bool estimates = *std::min_element(levels.begin(), levels.begin() + layout.processed) < leastLevel<T>;
    for (int c = 0; c < layout.processed; ++c) {
        const std::vector<double> sums = windowSums(src, c, roi, mask, 1), squares = windowSums(src, c, roi, mask, 2);
        // This is the variance times the area of the mask; noise is scaled by the area as well, so
        // that the two can be compared.
        const auto variance = [&](int i) { return single(squares[i] - sums[i] * (inverse * sums[i])); };
        double noise = levels[c] * range * area;
        if (estimates) {
            noise = 0;
            for (int y = 0; y < roi.height; ++y) {
                double row = 0;
                // Rounding can push the variance of a flat window below zero, which must not lower
                // the estimate.
                for (int x = 0; x < roi.width; ++x) row += std::max(variance(y * roi.width + x), 0.0);
                // One channel divides and rounds each row, several multiply by the reciprocal and
                // don't round. The last digits differ, and the comparison is exact.
                noise += layout == C1 ? single(row / roi.width) : row * (1.0 / roi.width);
            }
            noise /= roi.height;
            // Undoes the scaling by area and range, so that the level has the same meaning as one
            // passed in.
            levels[c] = float(std::is_integral_v<T> ? noise * inverse * single(1 / range) : noise * inverse / single(range));
        }
        for (int i = 0; i < roi.width * roi.height; ++i) {
            const int x = i % roi.width, y = i / roi.width;
            const double pixel = src.at(x + mask.width - 1 - anchor.x, y + mask.height - 1 - anchor.y, c);
            const double mean = single(sums[i] * inverse), larger = std::max(variance(i), single(noise));
            // A variance at or below the noise gives the plain mean. If both are 0, the factor is
            // 1 and the pixel stays, which also avoids 0 / 0. For integers the conversion cuts off
            // the fraction.
            dst.at(x, y, c) = T(mean + (larger ? (larger - noise) / larger : 1) * (pixel - mean));
        }
    }
}

template <class T> void compare(Layout layout, Wiener<T> wiener)
{
    Random random;
    for (int round = 0; round < 24; ++round) {
        // Round 0 pairs a small region with a mask of 190 x 180, and round 1 has rows of 1600
        // pixels.
        const RoiSize roi{round == 1 ? 1600 : random.between(1, round ? 50 : 9), random.between(1, round > 1 ? 8 : 2)};
        const RoiSize mask = round ? RoiSize{random.between(2, round % 4 ? 5 : 20), random.between(2, 5)} : RoiSize{190, 180};
        const ImagePoint anchor{random.between(0, mask.width - 1), random.between(0, mask.height - 1)};
        auto src = TestImage<T>(roi.width + mask.width - 1, roi.height + mask.height - 1, layout.elements, 4).randomise(random);
        // The samples are multiples of 1/1024 below 200, so their squares need 36 bits. Even 190 *
        // 180 of them add up within the 53 bits of a double. Unprocessed elements are NaNs, which
        // would show in any result they got into.
        if constexpr (std::is_floating_point_v<T>)  // few enough digits for sums in double to be exact in any order
            for (int y = 0; y < src.height; ++y)
                for (int i = 0; i < src.width * layout.elements; ++i)
                    src.row(y)[i] = i % layout.elements < layout.processed ? random.between(20000, 200000) / 1024.0f : NAN;
        // Both results start with the same random content, so that a write to an unprocessed
        // element is found.
        auto got = TestImage<T>(roi.width, roi.height, layout.elements, 4).randomise(random), want = got;
        // The last level is exactly the least that is still used as given.
        Levels levels{0.01f, 0.05f, 0.1f, leastLevel<T>};
        // In about half the rounds one level falls just below that limit. If it belongs to an
        // unprocessed channel, no estimate may follow.
        if (random.between(0, 1)) levels[random.between(0, 3)] = leastLevel<T> * 0.9f;
        Levels wanted = levels;
        reference(layout, src, want, anchor, wanted);
        run(wiener, src, got, anchor, levels.data());
        ASSERT_TRUE(identical(got, want)) << layout.elements << " elements, round " << round;
        // All four are compared, so levels of unprocessed channels have to stay as they were.
        ASSERT_EQ(levels, wanted);
    }
}

}  // namespace

TEST(Wiener, AllFormsAreTheReferences)
{
#define COMPARE(tag, layout) compare<t_##tag>(layout, qraiFilterWiener_##tag##_##layout##R);
    C1_C3_C4_AC4(COMPARE, 8u)
    C1_C3_C4_AC4(COMPARE, 16s)
    C1_C3_C4_AC4(COMPARE, 32f)
}

TEST(Wiener, KnownAnswers)
{
    // The mean is 25 and the variance 1875, four times that of the noise: the pixel keeps three quarters of its distance.
    const TestImage<float> src(2, 2, 1, {0, 0, 0, 100});
    TestImage<float> dst(1, 1);
    // The range is 100, so a level is a part of 100 * 100; this one stands for a noise of 468.75.
    float level = 1875.0f / 4 / 10000;
    run<float>(qraiFilterWiener_32f_C1R, src, dst, {0, 0}, &level);
    EXPECT_EQ(dst.at(0, 0), 81.25f);
    // Now the pixel is the 0 in the upper left corner: 25 - 0.75 * 25 = 6.25.
    run<float>(qraiFilterWiener_32f_C1R, src, dst, {1, 1}, &level);
    EXPECT_EQ(dst.at(0, 0), 6.25f);
    // Negative zero is accepted and asks for an estimate. The only window's variance becomes the
    // noise, so the pixel falls to the mean, and the level becomes 1875 / 10000.
    level = -0.0f;
    run<float>(qraiFilterWiener_32f_C1R, src, dst, {0, 0}, &level);
    EXPECT_EQ(dst.at(0, 0), 25);
    EXPECT_EQ(level, 0.1875f);

    const TestImage<int16_t> words(2, 2, 1, {0, 0, 0, 100});
    TestImage<int16_t> word(1, 1);
    level = 1875.0f / 4 / 65535 / 65535;
    run<int16_t>(qraiFilterWiener_16s_C1R, words, word, {0, 0}, &level);
    EXPECT_EQ(word.at(0, 0), 81);

    // The float nearest to 1/55 is a little too small, so the mean of 55 ones is 0.99999994 and is
    // cut to 0. The level left from above, about 1.1e-7, is below the limit for bytes, so the
    // noise is estimated and equals the tiny variance of this window.
    TestImage<uint8_t> ones(5, 11), result(1, 1);
    std::fill_n(ones.data(), 55, 1);
    run<uint8_t>(qraiFilterWiener_8u_C1R, ones, result, {0, 0}, &level);
    EXPECT_EQ(result.at(0, 0), 0);
}

TEST(Wiener, AFlatImageStaysAndHasNoNoise)
{
    // The mask is 4 x 4 and 1/16 is exact, so the variance is exactly 0. The range of the float
    // image is 0 too, and the level must still come back as 0 and not as a NaN.
    const auto expectStays = [](auto src, auto wiener) {
        std::fill_n(src.data(), 25, 200);
        decltype(src) dst(2, 2);
        float level = 0;
        run(wiener, src, dst, {1, 1}, &level);
        EXPECT_EQ(dst.at(1, 1), 200);
        EXPECT_EQ(level, 0);
    };
    expectStays(TestImage<uint8_t>(5, 5), qraiFilterWiener_8u_C1R);
    expectStays(TestImage<float>(5, 5), qraiFilterWiener_32f_C1R);
}

TEST(Wiener, WhatHasLeftTheWindowLeavesNoTrace)
{
    // The noise exceeds every variance but those of the huge values, so that the results are the means.
    for (const int side : {4, 16}) {
        // The mask has side x side cells, since 39 + side - 40 + 1 = side.
        TestImage<float> src(39 + side, 39 + side), dst(40, 40);
        for (int i = 0; i < src.width * src.height; ++i) src.data()[i] = float(i % src.width);
        // Next to 1e15 a float can't resolve the small samples, so a running sum that has held it
        // loses them unless it is made afresh.
        for (int y = 0; y < 20; ++y) src.at(20, y) = 1e15f;
        float level = 0.5f;
        run<float>(qraiFilterWiener_32f_C1R, src, dst, {0, 0}, &level);
        // Checks just the windows without a huge value: those right of column 20, and from row 20
        // on all of them. Columns x to x + side - 1 have the mean x + (side - 1) / 2.
        for (int y = 0; y < 40; ++y)
            for (int x = y < 20 ? 21 : 0; x < 40; ++x) ASSERT_NEAR(dst.at(x, y), x + (side - 1) / 2.0, 1e-5) << x << ", " << y;
    }

    // A slow gradient above black
    constexpr int bright = 1180;
    // The mask is 5 x 5, and the last window covers just the five rows below the gradient.
    TestImage<float> src(5, bright + 5), dst(1, bright + 1);
    for (int i = 0; i < 5 * bright; ++i) src.data()[i] = 1 + i / 5 * 1e-4f;
    float level = 0.01f;
    run<float>(qraiFilterWiener_32f_C1R, src, dst, {2, 2}, &level);
    // Must be exactly 0: the rounding errors gathered over 1180 rows may not remain in the sum.
    EXPECT_EQ(dst.at(0, bright), 0);
}

/// The range and the estimated noise come from the others, too.
TEST(Wiener, GapsSpoilOnlyTheWindowsThatHoldThem)
{
    const struct {
        float gap;
        // One sample in so many is a gap; with 1 all are, and no window is left to estimate from.
        int oneIn;
        Layout layout;
        Wiener<float> wiener;
        RoiSize mask;
        // Zero asks for the estimate.
        float level;
    } cases[] = {
        {NAN, 30, C1, qraiFilterWiener_32f_C1R, {2, 2}, 0},         {NAN, 3000, C3, qraiFilterWiener_32f_C3R, {20, 25}, 0},
        {NAN, 300, AC4, qraiFilterWiener_32f_AC4R, {5, 9}, 0.01f},  {INFINITY, 300, C1, qraiFilterWiener_32f_C1R, {12, 3}, 0.01f},
        {-INFINITY, 3000, C4, qraiFilterWiener_32f_C4R, {5, 9}, 0}, {1e20f, 300, C3, qraiFilterWiener_32f_C3R, {5, 9}, 0.01f},
        {-1e18f, 3000, C1, qraiFilterWiener_32f_C1R, {200, 5}, 0},  {FLT_MAX, 300, AC4, qraiFilterWiener_32f_AC4R, {2, 9}, 0},
        {-FLT_MAX, 1, C1, qraiFilterWiener_32f_C1R, {5, 5}, 0},
    };
    Random random;
    for (const auto& [gap, oneIn, layout, wiener, mask, level] : cases) {
        const RoiSize roi{60, 50};
        TestImage<float> src(roi.width + mask.width - 1, roi.height + mask.height - 1, layout.elements), dst(60, 50, layout.elements);
        for (int i = 0; i < src.width * src.height * layout.elements; ++i)
            src.data()[i] = random.between(1, oneIn) > 1 ? random.between(0, 99) : gap;
        Levels levels{level, level, level, level};
        // This anchor makes each pixel the first of its window, so below the same x and y serve
        // for both.
        run(wiener, src, dst, {mask.width - 1, mask.height - 1}, levels.data());

        // The samples run from 0 to 99. Gaps of 1e20 or FLT_MAX must not widen this range, though
        // they are finite.
        const double area = mask.width * mask.height, range = 99 * 99;
        for (int c = 0; c < layout.processed; ++c) {
            std::vector<double> means, variances;
            double total = 0, known = 0;
            for (int i = 0; i < roi.width * roi.height; ++i) {
                double sum = 0, squares = 0;
                for (int k = 0; k < area; ++k) {
                    const double x = src.at(i % roi.width + k % mask.width, i / roi.width + k / mask.width, c);
                    // Any gap turns the sum, and with it the mean and variance, into a NaN, which
                    // marks the window as spoilt.
                    sum += std::abs(x) < 100 ? x : NAN;
                    squares += x * x;
                }
                means.push_back(sum / area);
                variances.push_back(squares / area - means[i] * means[i]);
                // Windows with a gap enter neither the total nor the count.
                if (!std::isnan(sum)) total += variances[i], ++known;
            }
            // A given level stays; an estimated one is the average variance of the windows without
            // gaps over the range squared, or 0 if there are none.
            ASSERT_NEAR(levels[c], level ? level : known ? total / known / range : 0, 1e-6);
            for (int i = 0; i < roi.width * roi.height; ++i) {
                const double got = dst.at(i % roi.width, i / roi.width, c), noise = levels[c] * range;
                const double gain = 1 - noise / std::max(noise, variances[i]);
                const double want = means[i] + gain * (src.at(i % roi.width, i / roi.width, c) - means[i]);
                // A spoilt window must give a NaN, even where the gap was a finite number.
                ASSERT_TRUE(std::isnan(means[i]) ? std::isnan(got) : std::abs(got - want) < 1e-3) << gap << ": " << got << ", not " << want;
            }
        }
    }
}

TEST(Wiener, SizesAndStatuses)
{
    EXPECT_EQ(bufferBytes({100, 1}, {5, 5}, 1), 1743);
    EXPECT_EQ(bufferBytes({1, 1}, {2, 2}, 1), 143);
    EXPECT_EQ(bufferBytes({100, 1}, {5, 5}, 3), 4879);
    EXPECT_EQ(bufferBytes({100, 1}, {5, 5}, 4), 6479);
    int bytes;
    EXPECT_EQ(qraiFilterWienerGetBufferSize({1, 0}, {2, 2}, 1, nullptr), StatusNullPointer);
    // Again several faults at once show the order of the checks: pointer, region, channels, mask.
    EXPECT_EQ(qraiFilterWienerGetBufferSize({1, 0}, {2, 2}, 2, &bytes), StatusBadSize);
    EXPECT_EQ(qraiFilterWienerGetBufferSize({1, 1}, {1, 5}, 2, &bytes), StatusChannelCountBad);
    EXPECT_EQ(qraiFilterWienerGetBufferSize({1, 1}, {1, 5}, 1, &bytes), StatusMaskSizeBad);
    // Both sides are positive, but a row of 2^26 pixels in four channels needs a larger buffer
    // than an int can count.
    EXPECT_EQ(qraiFilterWienerGetBufferSize({1 << 26, 1}, {2, 2}, 4, &bytes), StatusBadSize);

    // The buffer is as large as bufferBytes gave above for one pixel and a 2 x 2 mask.
    uint8_t src[4] = {}, dst, buffer[143];
    const auto call = [&](int step, RoiSize roi, RoiSize mask, ImagePoint anchor, float level) {
        return qraiFilterWiener_8u_C1R(src, step, &dst, 1, roi, mask, anchor, &level, buffer);
    };
    // The order here is pointers, region, mask size, anchor, steps and last the noise level.
    EXPECT_EQ(qraiFilterWiener_8u_C1R(src, 2, &dst, 1, {0, 1}, {2, 2}, {1, 1}, nullptr, buffer), StatusNullPointer);
    EXPECT_EQ(call(2, {0, 1}, {1, 2}, {1, 1}, 0), StatusBadSize);
    EXPECT_EQ(call(2, {1, 1}, {1, 2}, {1, 1}, 0), StatusMaskSizeBad);
    EXPECT_EQ(call(0, {1, 1}, {2, 2}, {2, 1}, 0), StatusAnchorBad);
    EXPECT_EQ(call(0, {1, 1}, {2, 2}, {1, 1}, 1), StatusBadStep);
    EXPECT_EQ(call(2, {INT_MAX, 1}, {2, 2}, {1, 1}, 0), StatusBadSize);
    // Levels range from 0 up to but not including 1; even the smallest step below zero is refused,
    // while -0 passes in KnownAnswers.
    for (const float level : {1.0f, -1e-30f}) EXPECT_EQ(call(2, {1, 1}, {2, 2}, {1, 1}, level), StatusNoiseLevelBad);
    // The largest float below 1 is still valid, and a NaN is not refused.
    for (const float level : {0.99999994f, NAN}) EXPECT_EQ(call(2, {1, 1}, {2, 2}, {1, 1}, level), StatusOk);
}
