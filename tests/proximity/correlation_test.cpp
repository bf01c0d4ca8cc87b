/*
 * Checks the cross-correlation functions, both those that work in a caller's buffer and those that
 * don't. correlation() turns the sums of one window into an expected coefficient and its
 * tolerance, and compareOnNoise() and compare() hold the functions to it on noise. Further tests
 * cut a template from an image and look for the peak where it was cut, or demand exact zeros of
 * flat areas. The rest pin down thresholds, rounding, buffer sizes and the order of refusals.
 */
#include "matching.hpp"

#include <qrai/transform/fft.h>

#include <climits>

using namespace qrai;
using namespace qrai::test;

namespace {

// The tolerance is divided by the same norms as the sum, so faint windows may be further off.
// Norms below 1e-9 count as flat, and then value and tolerance are both 0, which asks for an exact
// zero.
Expected correlation(const WindowSums& sums, int norm, double noise)
{
    if (norm == NoNorm) return {sums.products, noise};
    const double norms = std::sqrt(sums.ofWindow * sums.ofTemplate);
    return norms < 1e-9 ? Expected{0, 0} : Expected{sums.products / norms, noise / norms};
}

// The size query needs no data type or channel count, so it goes to inBuffer() as it is. Query and
// function get the same flags, on which the size depends.
template <class Function, class... Argument> auto buffered(Function function, int flags, Argument... more)
{
    return inBuffer(qraiCrossCorrNormGetBufferSize, function, flags, more...);
}

template <class T> bool isAllZero(const TestImage<T>& image)
{
    const std::vector<T> values = image.values();
    return std::all_of(values.begin(), values.end(), [](T value) { return value == 0; });
}

}  // namespace

TEST(Correlation, KnownAnswers)
{
    // The template isn't turned: the first Valid result is 1 x 10 + 2 x 1 = 12. Same begins one
    // pixel further left, where the 10 meets a zero outside and 1 x 1 is left.
    const TestImage<uint8_t> image(3, 2, 1, {1, 2, 3, 4, 5, 6}), tpl(2, 1, 1, {10, 1});
    const auto plain = [&](int shape) { return matched(buffered(qraiCrossCorrNorm_8u32f_C1R, shape), shape, image, tpl).values(); };
    EXPECT_EQ(plain(Valid), (std::vector<float>{12, 23, 45, 56}));
    EXPECT_EQ(plain(Same), (std::vector<float>{1, 12, 23, 4, 45, 56}));
    EXPECT_EQ(plain(Full), (std::vector<float>{1, 12, 23, 30, 4, 45, 56, 60}));
    // A scale factor of 1 halves the sums, and ties go to the even neighbour: 1, 23 and 45 become
    // 0, 12 and 22.
    EXPECT_EQ(matched(buffered(qraiCrossCorrNorm_8u_C1RSfs, Full, 1), Full, image, tpl).values(),
              (std::vector<uint8_t>{0, 6, 12, 15, 2, 22, 28, 30}));

    // The zeros outside count as pixels.
    const TestImage<float> flat(2, 1, 1, {5, 5}), rising(2, 1, 1, {1, 3});
    // Less its mean the template is -1, 1. The windows are 0, 5, then 5, 5, then 5, 0; less their
    // means they rise, vanish and fall, hence 1, 0 and -1.
    const std::vector<float> got = matched(with(qraiCrossCorrFull_NormLevel_32f_C1R), Full, flat, rising).values();
    EXPECT_FLOAT_EQ(got[0], 1);
    EXPECT_EQ(got[1], 0);
    EXPECT_FLOAT_EQ(got[2], -1);
}

// Shape and norm serve twice, as part of a function's name and as flags for the definition. The
// scale factor of -8 multiplies by 256, which spreads coefficients over the range of a byte; a
// perfect match saturates at 255.
#define FAMILY(shape, norm, layout) \
    compareOnNoise(with(qraiCrossCorr##shape##_##norm##_8u32f_##layout##R), correlation, layout, shape | norm); \
    compareOnNoise(with(qraiCrossCorr##shape##_##norm##_8s32f_##layout##R), correlation, layout, shape | norm); \
    compareOnNoise(with(qraiCrossCorr##shape##_##norm##_16u32f_##layout##R), correlation, layout, shape | norm); \
    compareOnNoise(with(qraiCrossCorr##shape##_##norm##_32f_##layout##R), correlation, layout, shape | norm); \
    compareOnNoise(with(qraiCrossCorr##shape##_##norm##_8u_##layout##RSfs, -8), correlation, layout, shape | norm, -8)

TEST(Correlation, FollowsItsDefinition)
{
    FAMILY(Valid, Norm, C1);
    FAMILY(Valid, NormLevel, C1);
    FAMILY(Same, Norm, C3);
    FAMILY(Same, NormLevel, AC4);
    FAMILY(Full, Norm, C4);
    FAMILY(Full, NormLevel, C3);
    compareOnNoise(with(qraiCrossCorrValid_NormLevel_64f_C1R), correlation, C1, Valid | NormLevel);
    compareOnNoise(with(qraiCrossCorrFull_NormLevel_64f_C1R), correlation, C1, Full | NormLevel);
    compareOnNoise(with(qraiCrossCorrValid_8u32f_C1R), correlation, C1, Valid);
    compareOnNoise(with(qraiCrossCorrValid_8s32f_C1R), correlation, C1, Valid);
    compareOnNoise(with(qraiCrossCorrValid_16u32f_C1R), correlation, C1, Valid);
    compareOnNoise(with(qraiCrossCorrValid_32f_C1R), correlation, C1, Valid);
}

TEST(Correlation, FollowsItsDefinitionInABuffer)
{
    for (const int shape : {Full, Same, Valid})
        for (const int norm : {NoNorm, Norm, NormLevel}) {
            // Plain sums of bytes are divided by 2^15 to fit a byte, while coefficients are
            // multiplied by 2^7 to show in one.
            const int flags = shape | norm, scaleFactor = norm == NoNorm ? 15 : -7;
            compareOnNoise(buffered(qraiCrossCorrNorm_8u32f_C1R, flags), correlation, C1, flags);
            // The definition doesn't get these high bits, so they must not change a result. The
            // same goes for the FFT flag in the next call.
            compareOnNoise(buffered(qraiCrossCorrNorm_16u32f_C1R, flags | 0x7F000000), correlation, C1, flags);
            compareOnNoise(buffered(qraiCrossCorrNorm_32f_C1R, flags | ProximityAlgorithmFFT), correlation, C1, flags);
            compareOnNoise(buffered(qraiCrossCorrNorm_8u_C1RSfs, flags, scaleFactor), correlation, C1, flags, scaleFactor);
        }
}

TEST(Correlation, LongRowsAndLargeTemplates)
{
    Random random;
    const auto check = [&]<class T, class Dst>(const Call<T, Dst>& call, RoiSize image, RoiSize tpl, int scaleFactor = 0) {
        const TestImage<T> pixels = noise<T>(random, image), taps = noise<T>(random, tpl);
        compare(call, correlation, C1, Valid | NormLevel, scaleFactor, pixels, taps, random);
    };
    for (const RoiSize tpl : {RoiSize{7, 5}, {20, 20}}) {
        check(with(qraiCrossCorrValid_NormLevel_8u32f_C1R), {2100, 25}, tpl);
        check(buffered(qraiCrossCorrNorm_32f_C1R, Valid | NormLevel), {2100, 25}, tpl);
        check(buffered(qraiCrossCorrNorm_8u_C1RSfs, Valid | NormLevel, -10), {2100, 25}, tpl, -10);
    }
    // The template is nearly as wide as the image, which leaves 101 x 3 results.
    check(with(qraiCrossCorrValid_NormLevel_64f_C1R), {2200, 4}, {2100, 2});

    // Their sums of squares need 64 bits.
    const auto bright = [&]<class T>(const Call<T, float>& call, RoiSize size) {
        // Pixels lie within 15 of the type's maximum, so the sums are huge and what tells windows
        // apart is tiny. For words the squares add up to about 1100 x 1000 x 65535^2, or 4.7 x
        // 10^15.
        const auto pixel = [&](int, int) { return std::numeric_limits<T>::max() - (random.bits() & 15); };
        const TestImage<T> image = imageOf<T>({size.width + 1, size.height}, pixel);
        // The image has one column more than the template, which makes two windows: shifted noise,
        // which matches nothing, and the place of the cut.
        const TestImage<float> got = matched(call, Valid, image, cutFrom(image, {1, 0}, size));
        EXPECT_NEAR(got.at(0, 0), 0, 0.05);
        EXPECT_NEAR(got.at(1, 0), 1, 1e-3);
    };
    bright(with(qraiCrossCorrValid_NormLevel_8u32f_C1R), {200, 200});
    bright(with(qraiCrossCorrValid_NormLevel_16u32f_C1R), {1100, 1000});
}

/// A template that is cut from the image is found there, and no coefficient is out of range.
template <class T, class Dst> static void checkSearch(const Call<T, Dst>& call, int shape, const TestImage<T>& image)
{
    for (const RoiSize size : {RoiSize{4, 4}, {7, 7}, {12, 13}, {30, 24}}) {
        SCOPED_TRACE(testing::Message() << size.width << " x " << size.height << " in " << image.width << ", shape " << shape);
        // This is two columns short of the last place where the template fits, so the peak has
        // results on both sides.
        const ImagePoint corner{image.width - size.width - 2, 9};
        const TestImage<Dst> got = matched(call, shape, image, cutFrom(image, corner, size));
        const std::vector<Dst> values = got.values();
        const auto [lowest, highest] = std::minmax_element(values.begin(), values.end());
        // Results are stored row by row, and Same and Full shift them by the anchor, so the peak's
        // index follows from the corner and both anchors.
        EXPECT_EQ(highest - values.begin(), (corner.y + anchorOf(shape, size.height)) * got.width + corner.x + anchorOf(shape, size.width));
        EXPECT_NEAR(*highest, 1, 1e-3);
        EXPECT_GE(*lowest, -1.01);
    }
}

TEST(Correlation, HasNoFalsePeaks)
{
    Random random;
    for (const RoiSize size : {RoiSize{44, 60}, {170, 110}}) {
        // The edge of the flat part moves by up to two pixels from row to row, so windows along it
        // hold different shares of flat and noisy pixels.
        const auto onTheLeft = [&](int x, int y) { return x + y % 3 < size.width / 2; };
        // A window in the flat part has no variation of its own. Any rounding error left there,
        // divided by a tiny norm, could pass for a peak.
        const auto bytes = imageOf<uint8_t>(size, [&](int x, int y) { return onTheLeft(x, y) ? 235 : random.between(100, 102); });
        const auto words = imageOf<uint16_t>(size, [&](int, int) { return random.between(59980, 60020); });
        const auto floats = imageOf<float>(size, [&](int x, int y) { return onTheLeft(x, y) ? 0 : random.real(0, 65535); });
        // Floats near 1000 lie about 0.00006 apart, so this noise has some 1600 steps, and sums
        // that keep the level drown it easily.
        const auto faint = imageOf<float>(size, [&](int, int) { return random.real(1000, 1000.1); });
        checkSearch(with(qraiCrossCorrValid_NormLevel_8u32f_C1R), Valid, bytes);
        checkSearch(with(qraiCrossCorrValid_NormLevel_16u32f_C1R), Valid, words);
        checkSearch(with(qraiCrossCorrValid_NormLevel_32f_C1R), Valid, faint);
        checkSearch(with(qraiCrossCorrValid_Norm_32f_C1R), Valid, floats);
        for (const int shape : {Full, Same, Valid}) {
            checkSearch(buffered(qraiCrossCorrNorm_8u32f_C1R, shape | NormLevel), shape, bytes);
            checkSearch(buffered(qraiCrossCorrNorm_16u32f_C1R, shape | NormLevel), shape, words);
            checkSearch(buffered(qraiCrossCorrNorm_32f_C1R, shape | NormLevel), shape, floats);
        }
    }
}

TEST(Correlation, TheZerosAroundABrightImageCostNoPrecision)
{
    Random random;
    // Inside the image pixels differ by 1 at most, but a window over the border mixes them with
    // zeros, a step of 60000. Both kinds must follow the definition to 1e-5.
    const auto image = imageOf<uint16_t>({90, 70}, [&](int, int) { return 60000 + random.between(0, 1); });
    const auto tpl = cutFrom(image, {0, 0}, {17, 12});
    for (const int shape : {Full, Same}) {
        const TestImage<float> got = matched(buffered(qraiCrossCorrNorm_16u32f_C1R, shape | NormLevel), shape, image, tpl);
        for (int y = 0; y < got.height; ++y)
            for (int x = 0; x < got.width; ++x)
                ASSERT_NEAR(got.at(x, y), correlation(windowSums(image, tpl, shape | NormLevel, x, y, 0), NormLevel, 0).value, 1e-5);
    }
}

/// Bright noise on the left, and on the right noise that gets ten times fainter with every tenth row.
template <class T> static void checkFaintWindows(const Call<T, T>& call, int norm)
{
    Random random;
    // The division y / 10 is one of integers, so ten rows share a brightness: up to 100 at the
    // top, 0.01 in rows 40 to 49, where the template starts, and 10^-17 at the bottom.
    const auto image = imageOf<T>({100, 200}, [&](int x, int y) { return random.real(0, x < 30 ? 65535 : 100 * std::pow(10, -y / 10)); });
    const auto tpl = cutFrom(image, {50, 40}, {20, 15});
    const TestImage<T> got = matched(call, Valid, image, tpl);
    for (int y = 0; y < got.height; ++y) {
        const WindowSums sums = windowSums(image, tpl, Valid | norm, 60, y, 0);
        // This is an upper limit alone: a window too faint to judge may give 0, but noise must not
        // lift it more than 0.01 above its true coefficient. Windows at column 60 lie clear of the
        // bright part, which ends at 29.
        ASSERT_LE(std::abs(got.at(60, y)), std::abs(sums.products) / std::sqrt(sums.ofWindow * sums.ofTemplate) + 0.01) << y;
    }
}

TEST(Correlation, NoiseMakesNoPeaksOfFaintWindows)
{
    checkFaintWindows(with(qraiCrossCorrValid_Norm_32f_C1R), Norm);
    checkFaintWindows(with(qraiCrossCorrValid_NormLevel_32f_C1R), NormLevel);
    checkFaintWindows(with(qraiCrossCorrValid_NormLevel_64f_C1R), NormLevel);

    // Flat areas make the most noise.
    const auto halves = imageOf<float>({217, 252}, [](int x, int) { return x < 114 ? 1 : std::pow(10, -5.2); });
    // Norm keeps the level, so flat against flat is 1 in either half, and no window can truly
    // exceed that. The right half is fainter by a factor of about 160,000.
    const std::vector<float> got =
        matched(with(qraiCrossCorrValid_Norm_32f_C1R), Valid, halves, cutFrom(halves, {150, 9}, {53, 85})).values();
    EXPECT_LE(*std::max_element(got.begin(), got.end()), 1.01);
}

/// Pixels that mark missing data, side by side, don't hide what matches beside them, nor do they make peaks.
template <class T, class Dst>
static void checkBesideOutliers(const Call<T, Dst>& call, double brightness, double outlier, int count, RoiSize size, ImagePoint place,
                                int side)
{
    SCOPED_TRACE(testing::Message() << side << " x " << side << " beside " << place.x << ", " << place.y);
    Random random;
    TestImage<T> image = imageOf<T>(size, [&](int, int) { return random.real(0, brightness); });
    // The caller must keep place.x + count within the row: 130 + 120 = 250 just fits.
    std::fill_n(image.row(place.y) + place.x, count, T(outlier));
    // The template ends in the column before the outliers and, where there is room, in the row
    // above them. Near the top it starts at row 0 and stands directly beside them. place.x must be
    // at least side.
    const ImagePoint corner{place.x - side, std::max(place.y - side, 0)};
    const std::vector<Dst> got = matched(call, Valid, image, cutFrom(image, corner, {side, side})).values();
    const auto highest = std::max_element(got.begin(), got.end());
    EXPECT_EQ(highest - got.begin(), corner.y * (size.width - side + 1) + corner.x);
    EXPECT_NEAR(*highest, 1, 0.01);
}

TEST(Correlation, OneBrightPixelHidesNoMatch)
{
    for (const int side : {5, 8, 12, 17, 64}) {
        const auto check = [&](const auto& call, double brightness, double outlier) {
            checkBesideOutliers(call, brightness, outlier, 1, {250, 220}, {130, 120}, side);
        };
        // The outlier's square is 10^12, while the rest of a window has an energy of at most side
        // x side. Single-precision sums that mix the two lose the small one.
        check(with(qraiCrossCorrValid_Norm_32f_C1R), 1, 1e6);
        check(with(qraiCrossCorrValid_NormLevel_32f_C1R), 1, 1e6);
        check(with(qraiCrossCorrValid_NormLevel_16u32f_C1R), 3, 65535);
        check(with(qraiCrossCorrValid_NormLevel_64f_C1R), 1, 1e14);
    }
    // Small templates are found beside any number of them.
    checkBesideOutliers(with(qraiCrossCorrValid_NormLevel_32f_C1R), 1, 1e6, 120, {250, 220}, {130, 120}, 12);
    // One or two of these pixels are among those that the tile's level is taken from.
    for (int y = 0; y < 5; ++y)
        for (int x = 100; x < 108; ++x) checkBesideOutliers(with(qraiCrossCorrValid_NormLevel_32f_C1R), 1, 2e5, 9, {200, 24}, {x, y}, 17);
}

TEST(Correlation, FaintTemplatesOfDoubles)
{
    // One whose mean lies between two doubles, and one whose energy is below their epsilon.
    const TestImage<double> image(3, 1, 1, {1000, 1001, 1000});
    // Less its mean each template has the shape -1, 2, -1, as the image has, so the coefficient is
    // 1 however faint it is. The energy of the second is 2/3 x 10^-18.
    for (const auto& [low, high] : {std::pair{1.0, 1 + 0x1p-51}, {0.0, 1e-9}}) {
        const TestImage<double> tpl(3, 1, 1, {low, high, low});
        EXPECT_NEAR(matched(with(qraiCrossCorrValid_NormLevel_64f_C1R), Valid, image, tpl).at(0, 0), 1, 1e-6) << high;
    }
}

template <class T, class Dst> static void checkFlatness(const Call<T, Dst>& call, T level)
{
    Random random;
    for (const RoiSize size : {RoiSize{3, 3}, {7, 7}, {21, 15}})
        for (const int width : {44, 130}) {
            // The flat area lies below and beside noise, so that the sums of its windows have had other pixels before.
            const auto image = imageOf<T>({width, 60}, [&](int x, int y) { return x >= 15 && y >= 20 ? level : random.value<T>(); });
            const TestImage<Dst> got = matched(call, Valid, image, cutFrom(image, {0, 0}, size));
            // Results from 15, 20 on have their windows wholly in the flat area. In the next check
            // the template itself is flat, so the whole result must be zero.
            EXPECT_TRUE(isAllZero(cutFrom(got, {15, 20}, {got.width - 15, got.height - 20}))) << size.width << " in " << width;
            EXPECT_TRUE(isAllZero(matched(call, Valid, image, cutFrom(image, {15, 20}, size)))) << size.width << " in " << width;
        }
}

TEST(Correlation, FlatWindowsAndTemplatesGiveExactlyZero)
{
    checkFlatness<uint8_t>(with(qraiCrossCorrValid_NormLevel_8u32f_C1R), 235);
    checkFlatness<int8_t>(with(qraiCrossCorrValid_NormLevel_8s32f_C1R), -101);
    checkFlatness<uint16_t>(with(qraiCrossCorrValid_NormLevel_16u32f_C1R), 60001);
    // 1000.1 has no exact binary form, so sums of it are rounded, and their differences needn't
    // come out as zero by themselves.
    checkFlatness<float>(with(qraiCrossCorrValid_NormLevel_32f_C1R), 1000.1f);
    checkFlatness<double>(with(qraiCrossCorrValid_NormLevel_64f_C1R), 100.1);
    checkFlatness<float>(with(qraiCrossCorrValid_Norm_32f_C1R), 0);
    // The result is multiplied by 2^20, so an error of 10^-6 would already show as 1.
    checkFlatness<uint8_t>(with(qraiCrossCorrValid_Norm_8u_C1RSfs, -20), 0);
}

TEST(Correlation, Thresholds)
{
    // A template with the energy 2^21, and a window with the energy 2 d^2 in an image of any width.
    const auto found = [](const Call<float, float>& call, int width, int exponent) {
        // The first window is -d, d with d = 2^exponent. It has the template's shape and a true
        // coefficient of 1, so a zero means that the threshold cut it off.
        const auto image =
            imageOf<float>({width, 1}, [&](int x, int) { return x == 0 ? -std::ldexp(1, exponent) : std::ldexp(1, exponent); });
        return matched(call, Valid, image, TestImage<float>(2, 1, 1, {-1024, 1024})).at(0, 0) != 0;
    };
    const struct {
        Call<float, float> call;
        // A window that just meets the threshold counts: exponent -12 gives 2 x 2^-24 = 2^-23. One
        // exponent less is a quarter of the energy and must give 0. Widths 66 and 65 mean 65 and
        // 64 results, between which the floor changes.
        int width, leastExponent;
    } cases[] = {
        {with(qraiCrossCorrValid_Norm_32f_C1R), 66, -12},       // 2^-23
        {with(qraiCrossCorrValid_NormLevel_32f_C1R), 66, -13},  // 2^-46 x 2^21
        {with(qraiCrossCorrValid_NormLevel_32f_C1R), 65, -6},   // narrow: 2^-23 x 2^10.5
        {buffered(qraiCrossCorrNorm_32f_C1R, Valid | NormLevel | ProximityAlgorithmDirect), 65, -6},
        {buffered(qraiCrossCorrNorm_32f_C1R, Valid | NormLevel | ProximityAlgorithmFFT), 65, -13},
    };
    for (const auto& [call, width, exponent] : cases) {
        EXPECT_TRUE(found(call, width, exponent)) << exponent;
        EXPECT_FALSE(found(call, width, exponent - 1)) << exponent;
    }

    // Only the one-channel function without a buffer has the coarse floor.
    const TestImage<uint16_t> faint(2, 1, 1, {0, 1}), strong(2, 1, 1, {0, 60000});
    // Less their means both are proportional, so the true coefficient is 1, and the 0 comes from
    // the floor.
    EXPECT_EQ(matched(with(qraiCrossCorrValid_NormLevel_16u32f_C1R), Valid, faint, strong).at(0, 0), 0);
    EXPECT_FLOAT_EQ(matched(buffered(qraiCrossCorrNorm_16u32f_C1R, Valid | NormLevel), Valid, faint, strong).at(0, 0), 1);

    // The first channel's template sets the threshold of the others.
    const auto secondChannel = [](float first) {
        // The second channel has an energy of 0.5 and the first one of first^2 / 2. Of that, 2^-46
        // is 0.007 for 10^6 and 71 for 10^8, and the latter is above 0.5.
        const TestImage<float> both(2, 1, 3, {0, 0, 0, first, 1, 1});
        return matched(with(qraiCrossCorrValid_NormLevel_32f_C3R), Valid, both, both).at(0, 0, 1);
    };
    EXPECT_FLOAT_EQ(secondChannel(1e6f), 1);
    EXPECT_EQ(secondChannel(1e8f), 0);
}

TEST(Correlation, NarrowResultsRoundHalvesUp)
{
    // The first window is the template, whose energy is a square: half its coefficient is exactly one half.
    const auto halfOfMatch = [](int width, int templateWidth) {
        // The pattern is 0, 2, 0, 2 and then ones. Its mean is exactly 1 and its energy 4, so
        // neither mean nor root is rounded and the tie stays exact.
        const auto pattern = [](int x, int) { return x < 4 ? x % 2 * 2 : 1; };
        const auto image = imageOf<uint8_t>({width, 1}, pattern), tpl = imageOf<uint8_t>({templateWidth, 1}, pattern);
        return matched(with(qraiCrossCorrValid_NormLevel_8u_C1RSfs, 1), Valid, image, tpl).at(0, 0);
    };
    // The rounding depends on the number of results and on the template's width: 34 results still
    // round up with 11 columns, 64 with 10, and 27 with 21. One result more, and the half goes to
    // the even 0.
    const struct {
        int width, templateWidth, expected;
    } cases[] = {{44, 11, 1}, {45, 11, 0}, {45, 10, 1}, {73, 10, 1}, {74, 10, 0}, {47, 21, 1}, {48, 21, 0}};
    for (const auto& [width, templateWidth, expected] : cases) EXPECT_EQ(halfOfMatch(width, templateWidth), expected) << width;
}

TEST(Correlation, ScaleFactorsAreClamped)
{
    // The image against itself gives 25 / 25 = 1, so the result shows the scale alone: 2^7 is 128,
    // and 2^8 saturates at 255.
    const TestImage<uint8_t> image(2, 1, 1, {3, 4});
    // INT_MIN can't be negated in an int, so the factor has to be limited before it is used.
    const struct {
        int scaleFactor, expected;
    } cases[] = {{0, 1}, {-7, 128}, {-8, 255}, {-127, 255}, {INT_MIN, 255}, {128, 0}, {INT_MAX, 0}};
    for (const auto& [scaleFactor, expected] : cases)
        EXPECT_EQ(matched(with(qraiCrossCorrValid_Norm_8u_C1RSfs, scaleFactor), Valid, image, image).at(0, 0), expected) << scaleFactor;
}

TEST(Correlation, BothInterfacesGiveTheSameNormalisedValuesOfTheSameSize)
{
    Random random;
    const TestImage<float> image = noise<float>(random, {200, 150}), tpl = noise<float>(random, {32, 16});
    EXPECT_TRUE(identical(matched(with(qraiCrossCorrSame_Norm_32f_C1R), Same, image, tpl),
                          matched(buffered(qraiCrossCorrNorm_32f_C1R, Same | Norm), Same, image, tpl)));
}

TEST(Correlation, BufferSizes)
{
    const struct {
        RoiSize image, tpl;
        int flags;
        RoiSize orders;
        // Room for the energies of a tile's windows, 4 bytes each, rounded up to 64: 55 x 25 x 4 =
        // 5500 becomes 5504. In the fifth case a tile of 128 x 128 has 29 x 79 places, 9164 bytes
        // and so 9216, though one result is wanted. Without a norm none are kept.
        int energies;
    } cases[] = {
        {{100, 80}, {10, 8}, Valid, {6, 5}, 0},
        {{100, 80}, {10, 8}, Valid | Norm, {6, 5}, 5504},    // 55 x 25 results a tile
        {{20, 20}, {5, 5}, Full | NormLevel, {5, 5}, 2304},  // all 24 x 24
        {{20, 20}, {5, 5}, Same | NormLevel, {5, 5}, 3136},  // 28 x 28
        {{100, 50}, {100, 50}, Valid | Norm, {7, 7}, 9216},  // a single result
        {{900, 900}, {64, 1}, Same, {7, 2}, 0},
    };
    for (const auto& [image, tpl, flags, orders, energies] : cases) {
        int plan, init, work, size;
        ASSERT_EQ(qraiFFTGetSize_R_32f(orders.width, orders.height, FFTNormFlagDivInvByN, 0, &plan, &init, &work), StatusOk);
        EXPECT_EQ(qraiCrossCorrNormGetBufferSize(image, tpl, flags, &size), StatusOk);
        // The three parts of the FFT are added as they are, not rounded up one by one as for the
        // convolution.
        EXPECT_EQ(size, plan + init + work + energies + (8 << orders.width << orders.height) + 64) << tpl.width;
    }
}

TEST(Correlation, Refusals)
{
    float src[1] = {}, dst[1] = {7};
    uint8_t buffer[1];
    const RoiSize one{1, 1}, huge{9000, 9000}, wide{(1 << 27) + 1, 1}, high{1, 1 << 26};
    // Pairs of bad arguments fix the order of the checks: pointers come before sizes, and sizes
    // before steps.
    EXPECT_EQ(qraiCrossCorrFull_Norm_32f_C1R(src, 4, {0, 1}, nullptr, 4, one, dst, 4), StatusNullPointer);
    EXPECT_EQ(qraiCrossCorrFull_Norm_32f_C1R(src, 0, one, src, 4, {1, 2}, dst, 4), StatusBadSize);
    EXPECT_EQ(qraiCrossCorrFull_Norm_32f_C1R(src, 4, one, src, 4, one, dst, -4), StatusBadStep);
    // The arrays hold one pixel, so the refusal has to come before they are used.
    EXPECT_EQ(qraiCrossCorrFull_Norm_32f_C1R(src, 4, huge, src, 4, huge, dst, 4), StatusNoMemory);
    EXPECT_EQ(qraiCrossCorrFull_Norm_32f_C1R(src, 4, wide, src, 4, wide, dst, 4), StatusFFTOrderBad);
    // The full width would be INT_MAX + 1, which overflows an int and is reported as a bad size,
    // not as a bad order.
    EXPECT_EQ(qraiCrossCorrFull_Norm_32f_C1R(src, 4, {INT_MAX, 1}, src, 4, {2, 1}, dst, 4), StatusBadSize);
    double pixel = 0;
    for (const RoiSize size : {RoiSize{(1 << 26) + 1, 1}, {1, (1 << 25) + 1}})
        EXPECT_EQ(qraiCrossCorrFull_NormLevel_64f_C1R(&pixel, 8, size, &pixel, 8, size, &pixel, 8), StatusFFTOrderBad);
    EXPECT_EQ(qraiCrossCorrNorm_32f_C1R(src, 0, one, src, 4, one, dst, 4, 0, nullptr), StatusBadStep);
    // A missing buffer is reported before bad flags, and the call above puts a bad step before the
    // buffer.
    EXPECT_EQ(qraiCrossCorrNorm_32f_C1R(src, 4, one, src, 4, one, dst, 4, 3, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiCrossCorrNormGetBufferSize(one, one, 3, nullptr), StatusNullPointer);

    const struct {
        RoiSize size;
        // stored is what the size query leaves behind: -1 if untouched, 0 if cleared. For 4097 the
        // Full result is 8193 wide and high and needs 2^14 points each way; 8 x 2^28 = 2^31 bytes
        // are more than an int holds.
        int flags, status, stored;
    } cases[] = {
        {{0, 1}, 3, StatusBadSize, -1},
        {one, 3, StatusProximityFlagsBad, -1},
        {one, 0x300, StatusProximityFlagsBad, -1},
        {one, 0x30000, StatusProximityFlagsBad, -1},
        {{4097, 4097}, Full, StatusBadSize, 0},
        {high, Full, StatusBadSize, 0},
        {wide, Full, StatusFFTOrderBad, 0},
        {{INT_MAX, INT_MAX}, Full, StatusFFTOrderBad, 0},
    };
    for (const auto& [size, flags, status, stored] : cases) {
        int bytes = -1;
        EXPECT_EQ(qraiCrossCorrNormGetBufferSize(size, size, flags, &bytes), status) << size.width;
        EXPECT_EQ(bytes, stored) << size.width;
        // The function must refuse with the status of the query, and before it uses the buffer,
        // which has a single byte.
        EXPECT_EQ(qraiCrossCorrNorm_32f_C1R(src, 4, size, src, 4, size, dst, 4, flags, buffer), status) << size.width;
    }
    EXPECT_EQ(dst[0], 7);
}
