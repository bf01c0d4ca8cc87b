/*
 * Adds uniform and Gaussian noise to small images in place and checks the values, the independence
 * of the image's shape, the distribution and the refusal of bad arguments. A successful call reads
 * the seed through a pointer and writes the advanced one back, so consecutive calls continue one
 * sequence. Equal seeds after two calls therefore show that both used up the random numbers alike.
 */
#include <qrai/arith.h>

#include "support/images.hpp"

#include <cmath>

using namespace qrai::test;

TEST(Noise, KnownSequences)
{
    uint32_t seed = 0;
    uint8_t bytes[4] = {};
    EXPECT_EQ(qraiAddRandUniform_Direct_8u_C1IR(bytes, 4, {4, 1}, 0, 255, &seed), StatusOk);
    // Fractions are cut off, not rounded: with the draws of the float case below, 0.2117 * 255 =
    // 53.98 gives 53.
    EXPECT_EQ(std::vector<int>(bytes, bytes + 4), (std::vector<int>{0, 33, 53, 102}));
    EXPECT_EQ(seed, 3191461505u);

    int16_t reversed[4] = {};
    seed = 0;
    EXPECT_EQ(qraiAddRandUniform_Direct_16s_C1IR(reversed, 8, {4, 1}, 20, -20, &seed), StatusOk);
    // The bounds may come in reverse order: 20 - 40 * 0.1302 = 14.79 gives 14.
    EXPECT_EQ(std::vector<int>(reversed, reversed + 4), (std::vector<int>{19, 14, 11, 3}));

    float uniform[4] = {};
    seed = 0;
    EXPECT_EQ(qraiAddRandUniform_Direct_32f_C1IR(uniform, 16, {4, 1}, 0, 1, &seed), StatusOk);
    EXPECT_EQ(std::vector<float>(uniform, uniform + 4), (std::vector<float>{0.00095623359f, 0.13015933f, 0.21170627f, 0.40317601f}));

    // The second deviate of a pair goes on to the next row.
    float normal[2] = {};
    seed = 0;
    EXPECT_EQ(qraiAddRandGauss_Direct_32f_C1IR(normal, 4, {1, 2}, 0, 1, &seed), StatusOk);
    EXPECT_FLOAT_EQ(normal[0], -1.3368522f);
    EXPECT_FLOAT_EQ(normal[1], -0.44898427f);
    // The seed ends where four uniform numbers left it. Mapped to -1..1, the first pair of draws,
    // (-0.998, -0.740), lies outside the unit circle and yields nothing; the second, (-0.577,
    // -0.194), yields both deviates.
    EXPECT_EQ(seed, 3191461505u);
}

TEST(Noise, ColoursGetTheSameNoiseWithAndWithoutAlpha)
{
    Random random;
    auto withAlpha = TestImage<uint8_t>(9, 5, 4, 3).randomise(random);
    const auto before = withAlpha;
    TestImage<uint8_t> without(9, 5, 3);
    for (int y = 0; y < 5; ++y)
        for (int x = 0; x < 9; ++x)
            for (int c = 0; c < 3; ++c) without.at(x, y, c) = before.at(x, y, c);
    uint32_t seed = 5, other = 5;
    EXPECT_EQ(qraiAddRandGauss_Direct_8u_AC4IR(withAlpha.data(), withAlpha.step, withAlpha.size(), 3, 20, &seed), StatusOk);
    EXPECT_EQ(qraiAddRandGauss_Direct_8u_C3IR(without.data(), without.step, without.size(), 3, 20, &other), StatusOk);
    EXPECT_EQ(seed, other);
    for (int y = 0; y < 5; ++y)
        for (int x = 0; x < 9; ++x) {
            for (int c = 0; c < 3; ++c) EXPECT_EQ(withAlpha.at(x, y, c), without.at(x, y, c));
            EXPECT_EQ(withAlpha.at(x, y, 3), before.at(x, y, 3));
        }
}

TEST(Noise, DependsOnTheOrderOfSamplesOnly)
{
    // Rows of one pixel leave a deviate over every other time; a long row takes many blocks.
    const TestImage<float> row(777, 1, 3), column(1, 777, 3);
    uint32_t seed = 9, other = 9;
    EXPECT_EQ(qraiAddRandGauss_Direct_32f_C3IR(row.data(), row.step, row.size(), 3, 20, &seed), StatusOk);
    EXPECT_EQ(qraiAddRandGauss_Direct_32f_C3IR(column.data(), column.step, column.size(), 3, 20, &other), StatusOk);
    EXPECT_EQ(row.values(), column.values());
    EXPECT_EQ(seed, other);
}

TEST(Noise, HasTheWantedDistribution)
{
    const TestImage<float> image(1000, 100);
    const auto meanAndDeviation = [&] {
        double sum = 0, squares = 0;
        for (const float value : image.values()) sum += value, squares += double(value) * value;
        const double mean = sum / 1e5;
        return std::pair(mean, std::sqrt(squares / 1e5 - mean * mean));
    };
    uint32_t seed = 42;
    EXPECT_EQ(qraiAddRandGauss_Direct_32f_C1IR(image.data(), image.step, image.size(), 10, 5, &seed), StatusOk);
    // The mean of 1e5 samples has a standard error of 5 / sqrt(1e5) = 0.016, so the tolerance
    // leaves ample room for another seed.
    EXPECT_NEAR(meanAndDeviation().first, 10, 0.1);
    EXPECT_NEAR(meanAndDeviation().second, 5, 0.1);
    // Noise is added to what the image holds, so the Gaussian samples have to go first. Filling
    // the rows as one array needs a step of exactly 1000 floats.
    std::fill(image.data(), image.data() + 100000, 0.f);
    EXPECT_EQ(qraiAddRandUniform_Direct_32f_C1IR(image.data(), image.step, image.size(), -1, 3, &seed), StatusOk);
    EXPECT_NEAR(meanAndDeviation().first, 1, 0.02);
    EXPECT_NEAR(meanAndDeviation().second, 4 / std::sqrt(12), 0.02);
}

TEST(Noise, WrongArgumentsWriteNothing)
{
    uint8_t pixels[8] = {};
    uint32_t seed = 7;
    // With the same null image and zero width, the C3 function reports the size and the C1
    // function the pointer.
    EXPECT_EQ(qraiAddRandUniform_Direct_8u_C3IR(nullptr, 8, {0, 1}, 0, 9, &seed), StatusBadSize);
    EXPECT_EQ(qraiAddRandUniform_Direct_8u_C1IR(nullptr, 8, {0, 1}, 0, 9, &seed), StatusNullPointer);
    EXPECT_EQ(qraiAddRandUniform_Direct_8u_C1IR(pixels, 8, {8, 1}, 0, 9, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiAddRandUniform_Direct_8u_C1IR(pixels, 0, {8, 1}, 0, 9, &seed), StatusBadStep);
    EXPECT_EQ(seed, 7u);
    // A step shorter than the row is accepted: the two rows overlap in the second pixel.
    EXPECT_EQ(qraiAddRandUniform_Direct_8u_C1IR(pixels, 1, {2, 2}, 0, 9, &seed), StatusOk);
}
