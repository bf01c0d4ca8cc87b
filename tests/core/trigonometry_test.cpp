/*
 * Checks sine, cosine, angles and magnitudes against exact values or the standard functions, and
 * the sorting key for floats. The tolerances are absolute, while angles must match to the bit.
 * Random inputs come from generators with a fixed seed, so a failure can be repeated.
 */
#include "core/order.hpp"
#include "core/trigonometry.hpp"

#include <gtest/gtest.h>

#include <algorithm>
#include <numbers>
#include <random>
#include <vector>

using namespace qrai;

TEST(Trigonometry, SineAndCosineAreRightToTheLastBitOrTwo)
{
    EXPECT_EQ(sine(std::numbers::pi / 2), 1);
    // The double nearest to pi is slightly too small, and its sine is that difference, not 0.
    EXPECT_EQ(sine(std::numbers::pi), 1.2246467991473532e-16);
    EXPECT_EQ(sine(10), -0.5440211108893698);
    EXPECT_TRUE(std::signbit(sine(-0.0)));
    EXPECT_EQ(cosine(0), 1);
    std::mt19937_64 random(1);
    for (int i = 0; i < 100000; ++i) {
        const double x = std::uniform_real_distribution<double>(-1000, 1000)(random);
        // 2.3e-16 is just over 2^-52, two units in the last place for results between 0.5 and 1.
        ASSERT_NEAR(sine(x), std::sin(x), 2.3e-16) << x;
        ASSERT_NEAR(cosine(x), std::cos(x), 2.3e-16) << x;
    }
}

TEST(Trigonometry, LargeAnglesLoseNothingWithTheirWholeTurns)
{
    // Not every platform's standard functions get these right.
    const struct {
        double angle, sine, cosine;
    } cases[] = {
        {131072.0, -0.9991137889507709, 0.04209081525029623},
        {1048576.3, 0.5946466077203226, 0.8039871963698879},
        {-2147483648.0, 0.9713101757929392, 0.23781619457280337},
        {1e+22, -0.8522008497671888, 0.523214785395139},
        {-3e+38, 0.023678459894696413, 0.9997196259637076},
        {1e+150, 0.6906310845321496, -0.7232072352223441},
        {1.7976931348623157e+308, 0.004961954789184062, -0.9999876894265599},
    };
    for (const auto [angle, itsSine, itsCosine] : cases) {
        EXPECT_NEAR(sine(angle), itsSine, 2.3e-16) << angle;
        EXPECT_NEAR(cosine(angle), itsCosine, 2.3e-16) << angle;
    }
    // Infinity and NaN have no sine or cosine.
    EXPECT_TRUE(std::isnan(sine(HUGE_VAL)) && std::isnan(cosine(std::nan(""))));
}

TEST(Trigonometry, AnglesMatchTheStandardFunction)
{
    std::vector<float> values = {0.f, -0.f, 1.f, -1.f, 1e-30f, -1e30f, 1e-45f, HUGE_VALF, -HUGE_VALF};
    std::mt19937_64 random(1);
    for (int i = 0; i < 300; ++i) values.push_back(std::bit_cast<float>(static_cast<uint32_t>(random())));
    for (const float y : values)
        for (const float x : values) {
            // The reference is computed in double and rounded to float at the end, which angleOf
            // must reproduce, signed zeros included.
            const float expected = static_cast<float>(std::atan2(double{y}, double{x})), angle = angleOf(y, x);
            if (std::isnan(expected)) ASSERT_TRUE(std::isnan(angle)) << y << ", " << x;
            else ASSERT_EQ(std::bit_cast<uint32_t>(angle), std::bit_cast<uint32_t>(expected)) << y << ", " << x;
        }
}

TEST(Magnitude, IntegersAreScaledRoundedToEvenAndSaturated)
{
    // A positive scale divides by a power of two: 5 / 2 = 2.5 gives 2, and 3 / 2 = 1.5 gives 2.
    // The pair (-32768, 1) at scale 16 lies just above 0.5 and gives 1, a difference that float
    // would lose. INT32_MIN has no negative in an int, so a scale can't simply be negated.
    struct {
        int16_t x, y;
        int scale, expected;
    } cases[] = {
        {3, 4, 0, 5},         {3, 0, 1, 2},       {5, 0, 1, 2},   {1, 0, 1, 0},       {-32768, -32768, 0, 32767},
        {-32768, 0, 16, 0},   {-32768, 1, 16, 1}, {0, 0, -20, 0}, {0, 1, -20, 32767}, {0, 1, INT32_MIN, 32767},
        {3, 4, INT32_MAX, 0},
    };
    for (auto [x, y, scale, expected] : cases) EXPECT_EQ(magnitude(x, y, scale), expected) << x << ", " << y << ", " << scale;
    EXPECT_EQ(magnitude<int32_t>(INT32_MAX, INT32_MAX, 0), INT32_MAX);
    EXPECT_EQ(magnitude(3.f, 4.f), 5.f);
}

TEST(Order, SortingEndsWhateverTheRowHolds)
{
    std::vector<float> row = {2, -0.f, HUGE_VALF, 0.f, std::nanf(""), -1, -std::nanf("")};
    // Comparing floats with < gives no valid order once there is a NaN, and std::ranges::sort
    // requires one. Sorting by rank puts a NaN at each end here and -0 before 0.
    std::ranges::sort(row, {}, rank);
    EXPECT_TRUE(std::isnan(row[0]) && std::isnan(row[6]));
    EXPECT_EQ(std::vector<float>(row.begin() + 1, row.end() - 1), (std::vector<float>{-1, -0.f, 0.f, 2, HUGE_VALF}));
    EXPECT_TRUE(std::signbit(row[2]) && !std::signbit(row[3]));
}
