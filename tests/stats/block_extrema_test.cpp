/*
 * Checks minima and maxima, per block and over the whole image, against a direct loop over the
 * pixels. compareWithReference draws random sizes and contents, builds the expected values with
 * follow, first within a block and then from block to block, and calls the function under test
 * with all outputs and again with some left out. The last test gives wrong arguments to see which
 * status comes first.
 */
#include <qrai/stats.h>

#include "support/images.hpp"

#include <cmath>

using namespace qrai;
using namespace qrai::test;

namespace {

template <class T> using Function = StatusCode (*)(const T*, int, RoiSize, T*, int, T*, int, RoiSize, T*, T*);

/// The rule of the function, in reading order: an equal value replaces what was before it, a NaN replaces nothing but NaNs.
template <class T> void follow(T& min, T& max, T nextMin, T nextMax)
{
    // Only a NaN differs from itself, and an ordered comparison with a NaN is false. So a NaN held
    // as the minimum gives way to whatever comes next, while a NaN that comes next can't displace
    // a number. Of two zeros the later one stays, whatever its sign.
    if (min != min || nextMin <= min) min = nextMin;
    if (max != max || nextMax >= max) max = nextMax;
}

template <class T> void compareWithReference(Function<T> blockMinMax)
{
    Random random;
    for (int round = 0; round < 200; ++round) {
        const bool wide = round % 20 == 0;
        const int width = random.between(1, wide ? 5000 : 100), height = random.between(1, wide ? 9 : 50);
        const auto src = TestImage<T>(width, height, 1, random.between(0, 5)).randomise(random);
        const RoiSize block{random.between(1, wide ? 5000 : 30), random.between(1, 20)};
        if constexpr (std::is_floating_point_v<T>)
            for (int y = 0; y < height; ++y)
                for (int x = 0; x < width; ++x) {
                    if (round % 3 == 1) src.at(x, y) = std::abs(src.at(x, y));  // zeros of both signs become the minima
                    // Rounds divisible by 3 get no marks. Of the others, even ones replace about
                    // half of the pixels and odd ones about 1 in 31. Stopping at index 3 leaves
                    // out the infinities, so zeros stay the minima where absolute values were
                    // taken.
                    if (round % 3 && random.between(0, round % 2 ? 30 : 1) == 0) {
                        const float marks[] = {NAN, NAN, NAN, -0.f, INFINITY, -INFINITY};
                        src.at(x, y) = marks[random.between(0, round % 3 == 1 ? 3 : 5)];
                    }
                }

        // Rounded up: 10 columns in blocks of 4 make 3 blocks, the last of them 2 wide.
        const int columns = (width + block.width - 1) / block.width, rows = (height + block.height - 1) / block.height;
        TestImage<T> min(columns, rows, 1, 3), max(columns, rows), wantMin = min, wantMax = max;
        T globalMin, globalMax, wantGlobalMin = src.at(0, 0), wantGlobalMax = src.at(0, 0);
        for (int y = 0; y < rows; ++y)
            for (int x = 0; x < columns; ++x) {
                // low and high refer to the expected images themselves, so follow writes there.
                // Starting from a pixel of the block, not from an infinity, lets a block of NaNs
                // give NaN.
                T& low = wantMin.at(x, y) = src.at(x * block.width, y * block.height);
                T& high = wantMax.at(x, y) = low;
                for (int j = y * block.height; j < std::min(height, (y + 1) * block.height); ++j)
                    for (int i = x * block.width; i < std::min(width, (x + 1) * block.width); ++i)
                        follow(low, high, src.at(i, j), src.at(i, j));
                // The whole follows the blocks' results in block order, not the pixels row by row,
                // which can decide the sign of a zero.
                follow(wantGlobalMin, wantGlobalMax, low, high);
            }

        SCOPED_TRACE(testing::Message() << width << " x " << height << " in blocks of " << block.width << " x " << block.height);
        ASSERT_EQ(blockMinMax(src.data(), src.step, src.size(), min.data(), min.step, max.data(), max.step, block, &globalMin, &globalMax),
                  StatusOk);
        ASSERT_TRUE(identical(min, wantMin));
        ASSERT_TRUE(identical(max, wantMax));
        // Compares bits, since == would take -0 for +0 and find a NaN unequal to itself.
        ASSERT_FALSE(std::memcmp(&globalMin, &wantGlobalMin, sizeof(T)) || std::memcmp(&globalMax, &wantGlobalMax, sizeof(T)));

        // Without the images of blocks the extremes of the whole are the same.
        T alone = 0;
        ASSERT_EQ(blockMinMax(src.data(), src.step, src.size(), nullptr, 0, max.data(), max.step, block, &alone, nullptr), StatusOk);
        ASSERT_FALSE(std::memcmp(&alone, &wantGlobalMin, sizeof(T)));
    }
}

}  // namespace

TEST(BlockMinMax, EveryTypeAgreesWithTheDefinition)
{
    compareWithReference<uint8_t>(qraiBlockMinMax_8u_C1R);
    compareWithReference<uint16_t>(qraiBlockMinMax_16u_C1R);
    compareWithReference<int16_t>(qraiBlockMinMax_16s_C1R);
    compareWithReference<float>(qraiBlockMinMax_32f_C1R);
}

TEST(BlockMinMax, WrongArgumentsDecideTheStatusInOrder)
{
    const uint16_t src[16] = {};
    uint16_t min[4], max[4];
    const auto status = [&](const uint16_t* pixels, int step, uint16_t* low, int lowStep, uint16_t* high, int highStep, RoiSize block) {
        return qraiBlockMinMax_16u_C1R(pixels, step, {4, 4}, low, lowStep, high, highStep, block, nullptr, nullptr);
    };
    EXPECT_EQ(status(nullptr, 8, min, 4, max, 4, {2, 2}), StatusNullPointer);
    EXPECT_EQ(status(src, 8, nullptr, 4, nullptr, 4, {0, 2}), StatusNullPointer);
    EXPECT_EQ(status(src, 7, min, 4, max, 4, {2, 0}), StatusBadSize);
    EXPECT_EQ(status(src, 7, min, 4, max, 4, {2, 2}), StatusBadStep);
    EXPECT_EQ(status(src, 8, min, 3, max, 4, {2, 2}), StatusBadStep);
    EXPECT_EQ(status(src, 8, min, 4, max, 3, {2, 2}), StatusBadStep);
    EXPECT_EQ(status(src, 8, min, 4, nullptr, 0, {2, 2}), StatusOk);
    // One block covers the image, though width + block.width - 1 would overflow an int here.
    EXPECT_EQ(status(src, 8, min, 4, nullptr, 0, {INT32_MAX, INT32_MAX}), StatusOk);
}
