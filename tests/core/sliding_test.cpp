#include "core/sliding.hpp"

#include <gtest/gtest.h>

using namespace qrai;

TEST(Sliding, ASumIsMadeAfreshWhereItIsNotFiniteOrFarBelowItsPeak)
{
    constexpr float infinity = std::numeric_limits<float>::infinity(), notANumber = std::numeric_limits<float>::quiet_NaN();
    const struct {
        float peak, sum;
        bool sound;
    } cases[] = {
        {65536, 0, true},     {65537, 0, false},     {65537, -1, false},     {196608, -3, true},
        {196609, 3, false},   {0, 3e38f, true},      {3e38f, -1e34f, true},  {3e38f, 1e33f, false},
        {0, infinity, false}, {0, -infinity, false}, {0, notANumber, false}, {infinity, infinity, false},
    };
    for (const auto& [peak, sum, sound] : cases) {
        EXPECT_EQ(isSound(sum, peakWith(peak, sum)), sound) << peak << " " << sum;
        EXPECT_EQ(isSound<double>(sum, peakWith<double>(peak, sum)), sound) << peak << " " << sum;
        const auto sums = broadcast<Vector<float>>(sum);
        EXPECT_EQ(isSound(sums, peakWith(broadcast<Vector<float>>(peak), sums))[1] != 0, sound) << peak << " " << sum;
    }
}
