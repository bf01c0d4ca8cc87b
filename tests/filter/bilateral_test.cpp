/*
 * Checks the library's bilateral filters against slow references that compute each pixel by
 * itself, for discs and for rectangles. For discs, compareAll draws regions and settings, compare
 * fills a BorderCall, findMean works out the wanted pixels, and run makes the library's calls in
 * the order they need: sizes, then initialisation of the context, then the filter. The references
 * repeat even the rounding of intermediate values, since the images have to come out identical.
 * The other tests pin down rounding at a half, variances of zero, buffer sizes and the order in
 * which wrong arguments are reported.
 */
#include <qrai/arith.h>
#include <qrai/filter.h>

#include "filter/border_call.hpp"
#include "support/buffer.hpp"

#include <climits>
#include <cmath>

using namespace qrai;
using namespace qrai::test;

namespace {

constexpr int gauss = BilateralFilterGauss, bySum = BilateralDistanceSum;

/// Leaves noise as it is, or makes it an area of one colour with a little of it.
template <class T> auto anyValues(Random& random)
{
    // A spread of 60 gives values from 68 to 188 and one of 5 from 123 to 133, so they fit a byte
    // and lie close enough for neighbours to keep some weight.
    const int spread = random.oneOf({0, 60, 5});
    return [=, &random](T noise) { return spread ? T(128 + random.real(-spread, spread)) : noise; };
}

float varianceFrom(Random& random) { return random.oneOf({0.3f, 2.5f, 9.f, 625.f, 7777.f, 1e6f, INFINITY}); }

// Callers fill the fields by position and run unpacks them so, which makes their order matter.
struct Settings {
    int radius;
    float colourVariance, spatialVariance;
};

/// One pixel of the filter over a disc.
template <class T> void findMean(BorderCall<T>& call, int x, int y, int channels, Settings settings)
{
    const int radius = settings.radius;
    // Both divisions are done in float and widened afterwards, so the factors carry a float's
    // rounding. A variance of 625 gives about -0.0008, and an infinite one gives -0, for which
    // that part of every weight is 1.
    const double colourFactor = -1 / (2 * settings.colourVariance), spatialFactor = -1 / (2 * settings.spatialVariance);
    const auto cut = [](float weight) { return weight < 1e-10f ? 0 : weight; };
    const auto weightOf = [&](double distance, int square) -> double {
        const double colour = std::exp(colourFactor * (distance * distance));
        const auto spatial = float(std::exp(spatialFactor * square));
        if (std::is_floating_point_v<T>) return colour * spatial;
        // At radius 1 the product is formed in float and cut once more; at larger radii it is
        // formed in double and kept. Two parts of 1e-6 make 1e-12, which counts as 0 at radius 1
        // but not beyond.
        return radius == 1 ? cut(cut(float(colour)) * spatial) : double(cut(float(colour))) * spatial;
    };

    double total = 0, sums[3] = {};
    // For floats at radii above 2 each running sum is rounded to float after every addition, so
    // the order of the additions shows in the result.
    const auto kept = [&](double sum) { return std::is_floating_point_v<T> && radius > 2 ? float(sum) : sum; };
    const auto add = [&](int i, int j) {
        double distance = 0;
        for (int c = 0; c < channels; ++c) distance += std::abs(double(call.source.at(x + i, y + j, c)) - call.source.at(x, y, c));
        // The centre gets 1 without the exponentials, and no other weight is negative, so the
        // total can't be 0 when it comes to dividing.
        const double weight = i || j ? weightOf(distance, i * i + j * j) : 1;
        total = kept(total + weight);
        for (int c = 0; c < channels; ++c) sums[c] = kept(sums[c] + weight * call.source.at(x + i, y + j, c));
    };
    // Up to radius 2 the centre is added first; beyond that it takes its turn in the scan by rows.
    // Another order could change the last bit.
    if (radius <= 2) add(0, 0);
    for (int j = -radius; j <= radius; ++j)
        for (int i = -radius; i <= radius; ++i)
            if (i * i + j * j <= radius * radius && (i || j || radius > 2)) add(i, j);

    for (int c = 0; c < channels; ++c) {
        // Dividing and multiplying by the reciprocal can differ in the last bit, so one channel
        // and three each need their own form.
        const double mean = channels == 1 ? sums[c] / total : sums[c] * (1 / total);
        call.wanted(x, y, c) = T(std::is_integral_v<T> ? mean + 0.5 : mean);
    }
}

template <class T> using Filter = StatusCode (*)(const T*, int, T*, int, RoiSize, int, const T*, const BilateralContext*, uint8_t*);

/// With a context and a buffer of the sizes that the library reports.
template <class T>
StatusCode run(Filter<T> filter, int channels, Settings settings, const T* src, int srcStep, T* dst, int dstStep, RoiSize roi, int border,
               const T* value = nullptr)
{
    const auto [radius, colourVariance, spatialVariance] = settings;
    const int type = dataType<T>;
    int contextSize = 0, bufferSize = 0;
    // ASSERT_EQ returns without a value and can't stand in a function with a result, so a failure
    // here is noted and the calls go on.
    EXPECT_EQ(qraiFilterBilateralBorderGetBufferSize(gauss, roi, radius, type, channels, bySum, &contextSize, &bufferSize), StatusOk);
    Random random(roi.width + roi.height);
    const TestBuffer context(random, contextSize), buffer(random, bufferSize);
    EXPECT_EQ(qraiFilterBilateralBorderInit(gauss, roi, radius, type, channels, bySum, colourVariance, spatialVariance, context), StatusOk);
    return filter(src, srcStep, dst, dstStep, roi, border, value, context, buffer);
}

template <class T> void compare(Filter<T> filter, int channels, Random& random, RoiSize roi, Settings settings)
{
    const RoiSize reach{settings.radius, settings.radius};
    BorderCall<T> call(random, roi, channels, reach, anyValues<T>(random));
    for (int y = 0; y < roi.height; ++y)
        for (int x = 0; x < roi.width; ++x) findMean(call, x, y, channels, settings);
    const int border = call.border | 0x100;  // bits above the flags mean nothing
    ASSERT_EQ(call.run([&](auto... images) { return run<T>(filter, channels, settings, images..., roi, border, call.source.value); }),
              StatusOk);
    EXPECT_TRUE(call.isAsWanted()) << ", radius " << settings.radius << ", variances " << settings.colourVariance << " and "
                                   << settings.spatialVariance;
}

template <class T> void compareAll(Filter<T> filter, int channels)
{
    Random random;
    for (int round = 0; round < 80; ++round) {
        // Every fifth round has a wide region. As the radius repeats after 4 rounds, the wide
        // regions meet each radius from 1 to 4.
        const RoiSize roi =
            round % 5 ? RoiSize{random.between(1, 20), random.between(1, 24)} : RoiSize{random.between(250, 300), random.between(1, 9)};
        compare(filter, channels, random, roi, {1 + round % 4, varianceFrom(random), varianceFrom(random)});
    }
    compare(filter, channels, random, {30, 2}, {20, 900, 200});
    compare(filter, channels, random, {2, 2}, {60, 900, 1e4f});
    // Negative variances make weights grow with distance: -4 gives a factor of 0.125, so a
    // neighbour one pixel away gets a spatial weight of exp(0.125), about 1.13.
    compare(filter, channels, random, {20, 9}, {3, -1e5f, 4});
    compare(filter, channels, random, {20, 9}, {1, 900, -4});
}

}  // namespace

TEST(Bilateral, Discs)
{
    compareAll<uint8_t>(qraiFilterBilateralBorder_8u_C1R, 1);
    compareAll<uint8_t>(qraiFilterBilateralBorder_8u_C3R, 3);
    compareAll<float>(qraiFilterBilateralBorder_32f_C1R, 1);
    compareAll<float>(qraiFilterBilateralBorder_32f_C3R, 3);
}

TEST(Bilateral, MeansNearAHalf)
{
    // The centre of 10 weighs 1, and each neighbour 1/2 or a hair to either side: the mean of 10 + 3 w / (1 + 4 w) is about 10.5.
    const uint8_t pixels[] = {0, 11, 0, 11, 10, 11, 0, 10, 0};
    const float toOneHalf = 0.72134752f;  // 1 / (2 ln 2)
    // At w = 1/2 the mean is 10 + 1.5 / 3 = 10.5, which rounds up to 11. A variance smaller by a
    // millionth makes the neighbours lighter, and the mean falls just short of the half.
    for (const auto& [spatialVariance, expected] : {std::pair{toOneHalf * 0.999999f, 10}, {toOneHalf, 11}, {toOneHalf * 1.000001f, 11}}) {
        uint8_t mean = 0;
        run(qraiFilterBilateralBorder_8u_C1R, 1, {1, INFINITY, spatialVariance}, pixels + 4, 3, &mean, 1, {1, 1}, BorderKindInMemory);
        EXPECT_EQ(mean, expected) << spatialVariance;
    }
}

TEST(Bilateral, AVarianceOfZeroChangesNothing)
{
    Random random;
    const auto bytes = TestImage<uint8_t>(40, 9).randomise(random);
    auto floats = TestImage<float>(40, 9).randomise(random);
    // Both values are below the smallest normal float, so arithmetic that flushed such numbers to
    // zero would change them.
    floats.at(3, 3) = 1e-40f;
    floats.at(4, 3) = 3e-40f;
    // A variance of 0 makes the factor infinite, and infinity times a distance of 0 is NaN, which
    // must not reach the result. The reciprocal for 1e-44 overflows to infinity too, and the
    // factor for -0 is infinite with a positive sign.
    for (const Settings settings : {Settings{1, 0, 9}, {1, 625, 0}, {2, -0.f, 9}, {2, 1e-44f, 9}, {3, 625, 0}, {3, 0, 0}}) {
        TestImage<uint8_t> sameBytes(40, 9);
        TestImage<float> sameFloats(40, 9);
        run(qraiFilterBilateralBorder_8u_C1R, 1, settings, bytes.data(), bytes.step, sameBytes.data(), bytes.step, bytes.size(),
            BorderKindConst);
        run(qraiFilterBilateralBorder_32f_C1R, 1, settings, floats.data(), floats.step, sameFloats.data(), floats.step, floats.size(),
            BorderKindConst);
        EXPECT_TRUE(identical(sameBytes, bytes));
        EXPECT_TRUE(identical(sameFloats, floats));
    }
}

TEST(Bilateral, DiscSizesAndStatuses)
{
    const auto sizes = [](RoiSize roi, int radius, int type, int channels, int kind = gauss, int method = bySum) {
        int context = 0, buffer = 0;
        const StatusCode status = qraiFilterBilateralBorderGetBufferSize(kind, roi, radius, type, channels, method, &context, &buffer);
        return std::array{status, context, buffer};
    };
    const auto only = [](StatusCode status) { return std::array{status, 0, 0}; };
    EXPECT_EQ(sizes({3, 3}, 1, DataType8u, 1), (std::array{0, 1068, 160}));
    EXPECT_EQ(sizes({2, 2}, 1, DataType32f, 1), (std::array{0, 48, 64}));
    EXPECT_EQ(sizes({9, 4}, 2, DataType8u, 1), (std::array{0, 1076, 128}));
    EXPECT_EQ(sizes({640, 480}, 3, DataType8u, 3), (std::array{0, 3228, 37632}));
    // Most of these calls have several wrong arguments, and the status shows which is looked at
    // first: region, radius, kind and method, data type, then channels.
    EXPECT_EQ(sizes({0, 1}, 0, DataType16s, 2, 0), only(StatusBadSize));
    EXPECT_EQ(sizes({1, 1}, 0, DataType16s, 2, 0), only(StatusMaskSizeBad));
    EXPECT_EQ(sizes({1, 1}, 1, DataType16s, 2, BilateralFilterGaussFast), only(StatusModeUnsupported));
    EXPECT_EQ(sizes({1, 1}, 1, DataType16s, 2, gauss, 4), only(StatusModeUnsupported));
    EXPECT_EQ(sizes({1, 1}, 1, DataType16s, 2), only(StatusDataTypeBad));
    EXPECT_EQ(sizes({1, 1}, 1, DataType8u, 2), only(StatusChannelCountBad));
    EXPECT_EQ(sizes({1, 1}, 14000, DataType8u, 1), only(StatusBadSize));
    EXPECT_EQ(sizes({INT_MAX, 9}, 1, DataType8u, 1), only(StatusBadSize));

    const GuardedMemory context(1068);
    uint8_t buffer[32], pixel[3] = {};
    const auto filter = [&](Filter<uint8_t> form, int border) {
        return form(pixel, 3, pixel, 3, {1, 1}, border, nullptr, context, buffer);
    };
    EXPECT_EQ(qraiFilterBilateralBorderInit(gauss, {1, 1}, 1, DataType8u, 1, bySum, 1, NAN, context), StatusBadArgument);
    EXPECT_EQ(qraiFilterBilateralBorderInit(gauss, {1, 1}, INT_MAX, DataType8u, 1, bySum, 1, 1, context), StatusBadSize);
    EXPECT_EQ(filter(qraiFilterBilateralBorder_8u_C1R, BorderKindMirror), StatusBorderKindBad);
    // Both attempts to initialise the context have failed, so it counts as one that was never
    // built.
    EXPECT_EQ(filter(qraiFilterBilateralBorder_8u_C1R, BorderKindConst), StatusContextMismatch);
    EXPECT_EQ(qraiFilterBilateralBorderInit(gauss, {1, 1}, 1, DataType8u, 1, bySum, 1, 1, context), StatusOk);
    EXPECT_EQ(filter(qraiFilterBilateralBorder_8u_C3R, BorderKindConst), StatusContextMismatch);
    float value = 0;
    EXPECT_EQ(qraiFilterBilateralBorder_32f_C1R(&value, 4, &value, 4, {1, 1}, BorderKindConst, nullptr, context, buffer),
              StatusContextMismatch);
}

namespace {

/// The weights of the filter over a rectangle are those that the library's exponential makes of a row of floats.
std::vector<float> bellCurve(int count, float variance)
{
    // Entries from count on stay 0, so greater distances weigh nothing.
    std::vector<float> weights(256);
    for (int i = 0; i < count; ++i) weights[i] = float(i * i) * (-0.5f / variance);
    qraiExp_32f_C1IR(weights.data(), 4 * count, {count, 1});
    return weights;
}

}  // namespace

TEST(Bilateral, Rectangles)
{
    Random random;
    for (int round = 0; round < 150; ++round) {
        const int spacing = round % 10 ? random.between(1, 3) : 40, most = spacing < 40 ? 4 : 255;
        const RoiSize built{2 * random.between(0, most) + 1, 2 * random.between(0, 4) + 1};
        // Every third round filters with a smaller mask than the context was built for. Setting
        // the lowest bit keeps it odd: 9 / 2 = 4 becomes 5.
        const RoiSize mask = round % 3 ? built : RoiSize{built.width / 2 | 1, built.height / 2 | 1};
        const RoiSize roi{random.between(1, round % 7 ? 30 : 300), random.between(1, 8)};
        const float colourVariance = round % 11 ? varianceFrom(random) : 1e30f, spatialVariance = varianceFrom(random);

        // The number of colour distances that weigh anything. A 3 x 3 mask with variance 9 gives
        // the root of 8.5 * 1.42 * 9, about 10.4, so distances 0 to 10 count; an infinite variance
        // is held to 255.
        const int count = int(std::min(std::sqrt((std::log(built.width * built.height) + 6.3) * 1.42 * colourVariance), 255.0)) + 1;
        const int furthest = std::max(built.width, built.height) / 2 / spacing * spacing;
        // The colour count limits the spatial table as well: with a count of 2, pixels two or more
        // away weigh nothing, whatever the spatial variance.
        const auto colour = bellCurve(count, colourVariance), spatial = bellCurve(std::min(count, furthest + 1), spatialVariance);
        const int left = mask.width / 2 / spacing * spacing, top = mask.height / 2 / spacing * spacing;
        BorderedImage<uint8_t> src(random, roi, 1, {left, top, left, top}, BorderKindInMemory);
        src.change(anyValues<uint8_t>(random));
        auto got = TestImage<uint8_t>(roi.width, roi.height, 1, 3).randomise(random), want = got;
        for (int y = 0; y < roi.height; ++y)
            for (int x = 0; x < roi.width; ++x) {
                double total = 0, sum = 0;
                for (int j = -top; j <= top; j += spacing)
                    for (int i = -left; i <= left; i += spacing) {
                        const int value = src.at(x + i, y + j), distance = std::abs(value - src.at(x, y));
                        // Unlike in the discs, the spatial distance is the larger of the two
                        // offsets, so (2, 1) counts as 2.
                        const double weight = double(colour[distance]) * spatial[std::max(std::abs(i), std::abs(j))];
                        total += weight;
                        sum += weight * value;
                    }
                want.at(x, y) = uint8_t(sum / total + 0.5);
            }

        const int kind = round % 2 ? gauss : BilateralFilterGaussFast;
        int bytes = 0;
        ASSERT_EQ(qraiFilterBilateralGetBufSize_8u_C1R(kind, roi, built, &bytes), StatusOk);
        const TestBuffer context(random, bytes);
        ASSERT_EQ(qraiFilterBilateralInit_8u_C1R(kind, built, colourVariance, spatialVariance, spacing, context), StatusOk);
        ASSERT_EQ(qraiFilterBilateral_8u_C1R(src.data(), src.step, got.data(), got.step, roi, mask, context), StatusOk);
        ASSERT_TRUE(identical(got, want)) << "round " << round;
    }
}

TEST(Bilateral, RectangleSizesAndStatuses)
{
    int bytes = 0;
    EXPECT_EQ(qraiFilterBilateralGetBufSize_8u_C1R(gauss, {1, 1}, {6, 3}, &bytes), StatusOk);
    EXPECT_EQ(bytes, 4 * (20 + 5) + 2149);
    EXPECT_EQ(qraiFilterBilateralGetBufSize_8u_C1R(0, {1, 1}, {0, 3}, &bytes), StatusMaskSizeBad);
    EXPECT_EQ(qraiFilterBilateralGetBufSize_8u_C1R(0, {1, 1}, {3, 3}, &bytes), StatusModeUnsupported);
    // The refused calls must leave the size alone, for the context below is allocated with it.
    EXPECT_EQ(qraiFilterBilateralGetBufSize_8u_C1R(gauss, {1, 1}, {INT_MAX, INT_MAX}, &bytes), StatusBadSize);

    const GuardedMemory context(bytes);
    const uint8_t row[] = {10, 50, 90};
    uint8_t mean = 0;
    const auto filter = [&](RoiSize mask) { return qraiFilterBilateral_8u_C1R(row + 1, 3, &mean, 1, {1, 1}, mask, context); };
    EXPECT_EQ(qraiFilterBilateralInit_8u_C1R(0, {3, 0}, 0, 1, 1, context), StatusMaskSizeBad);
    EXPECT_EQ(qraiFilterBilateralInit_8u_C1R(0, {3, 3}, 0, 1, 1, context), StatusBadArgument);
    EXPECT_EQ(qraiFilterBilateralInit_8u_C1R(0, {3, 3}, 1, NAN, 1, context), StatusBadArgument);
    EXPECT_EQ(qraiFilterBilateralInit_8u_C1R(0, {3, 3}, 1, 1, 0, context), StatusBadArgument);
    EXPECT_EQ(qraiFilterBilateralInit_8u_C1R(0, {3, 513}, 1, 1, 1, context), StatusModeUnsupported);
    EXPECT_EQ(qraiFilterBilateralInit_8u_C1R(gauss, {3, 513}, 1, 1, 1, context), StatusMaskSizeBad);
    // None of the refused initialisations may have written to the context, which still holds
    // nothing but zeros.
    EXPECT_EQ(std::count(context.data, context.data + bytes, 0), bytes);
    EXPECT_EQ(filter({3, 1}), StatusContextMismatch);

    // A variance so small that its reciprocal is infinite leaves the pixel as it is.
    EXPECT_EQ(qraiFilterBilateralInit_8u_C1R(gauss, {4, 3}, 1e-44f, 1e-44f, 1, context), StatusOk);
    // An even width is accepted when building but refused when filtering.
    EXPECT_EQ(filter({4, 3}), StatusMaskSizeBad);
    EXPECT_EQ(filter({3, 1}), StatusOk);
    EXPECT_EQ(mean, 50);
}
