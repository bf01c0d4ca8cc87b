#include <qrai/filter/deinterlace.h>

#include "support/images.hpp"

using namespace qrai;
using namespace qrai::test;

TEST(Deinterlace, RebuildsTheOddRows)
{
    Random random;
    for (int round = 0; round < 100; ++round) {
        const int width = random.between(1, 150), height = 2 * random.between(4, 7);
        const int threshold = round ? random.between(0, 2100) : 65535;
        const auto src = TestImage<uint8_t>(width, height, 1, random.between(0, 3)).randomise(random);
        const auto got = TestImage<uint8_t>(width, height, 1, random.between(0, 3)).randomise(random), want = got;
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x) {
                const auto at = [&](int below) -> int {
                    int row = y + below;
                    while (row < 0 || row >= height) row += row < 0 ? 2 : -2;
                    return src.at(x, row);
                };
                int value = (at(-3) - 4 * at(-2) + 7 * at(-1) + 8 * at(0) + 7 * at(1) - 4 * at(2) + at(3) + 8) >> 4;
                if (threshold > std::abs(8 * at(0) - 4 * at(-2) - 4 * at(2)))
                    value = std::clamp(value, std::min(at(-1), at(1)), std::max(at(-1), at(1)));
                want.at(x, y) = uint8_t(y % 2 ? std::clamp(value, 0, 255) : at(0));
            }
        ASSERT_EQ(qraiDeinterlaceFilterCAVT_8u_C1R(src.data(), src.step, got.data(), got.step, uint16_t(threshold), src.size()), StatusOk);
        ASSERT_TRUE(identical(got, want)) << "threshold " << threshold;
    }
}

TEST(Deinterlace, HoldsOnlyWhatHasLessDetailThanTheThreshold)
{
    const uint8_t column[10] = {0, 0, 0, 0, 0, 0, 0, 0, 0, 255};
    uint8_t result[10];
    ASSERT_EQ(qraiDeinterlaceFilterCAVT_8u_C1R(column, 1, result + 9, -1, 1020, {1, 10}), StatusOk);
    EXPECT_EQ(result[0], 64);
    ASSERT_EQ(qraiDeinterlaceFilterCAVT_8u_C1R(column, 1, result + 9, -1, 1021, {1, 10}), StatusOk);
    EXPECT_EQ(result[0], 0);
}

TEST(Deinterlace, RefusesLowAndOddHeights)
{
    uint8_t column[10] = {};
    EXPECT_EQ(qraiDeinterlaceFilterCAVT_8u_C1R(column, 1, nullptr, 1, 0, {0, 8}), StatusNullPointer);
    for (const RoiSize roi : {RoiSize{0, 8}, {1, 6}, {1, 7}, {1, 9}})
        EXPECT_EQ(qraiDeinterlaceFilterCAVT_8u_C1R(column, 1, column, 1, 0, roi), StatusBadSize);
}
