/*
 * Tests the Otsu threshold of 8u images on small rows of pixels, then its argument checks. The
 * result is the highest level still counted as dark, and the lowest of several equally good ones.
 */
#include <qrai/stats.h>

#include "support/images.hpp"

using namespace qrai::test;

TEST(Otsu, FindsTheLevelBetweenDarkAndBright)
{
    // Treats the pixels as an image of one row. No case expects the preset 77, so a missing result
    // shows.
    const auto threshold = [](std::vector<uint8_t> pixels) {
        uint8_t result = 77;
        EXPECT_EQ(qraiComputeThreshold_Otsu_8u_C1R(pixels.data(), int(pixels.size()), {int(pixels.size()), 1}, &result), StatusOk);
        return int(result);
    };
    EXPECT_EQ(threshold({50, 200, 50, 200, 200, 50}), 50);  // all levels from 50 to 199 are equally good
    EXPECT_EQ(threshold({0, 255}), 0);
    EXPECT_EQ(threshold({90, 90, 90, 90, 90, 90, 90}), 0);  // one class only
    EXPECT_EQ(threshold({7}), 0);
    EXPECT_EQ(threshold({10, 12, 14, 16, 100, 110, 120, 130, 140}), 16);
}

TEST(Otsu, WrongArgumentsDecideTheStatusInOrder)
{
    uint8_t image[4] = {}, result = 77;
    // Pointers are judged before sizes, and sizes before steps.
    EXPECT_EQ(qraiComputeThreshold_Otsu_8u_C1R(image, 0, {0, 1}, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiComputeThreshold_Otsu_8u_C1R(image, 0, {0, 1}, &result), StatusBadSize);
    EXPECT_EQ(qraiComputeThreshold_Otsu_8u_C1R(image, 1, {2, 1}, &result), StatusBadStep);
    EXPECT_EQ(result, 77);
    EXPECT_EQ(qraiComputeThreshold_Otsu_8u_C1R(image, 2, {2, 2}, &result), StatusOk);
}
