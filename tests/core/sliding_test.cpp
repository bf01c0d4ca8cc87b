#include "core/sliding.hpp"

#include <gtest/gtest.h>

#include <functional>
#include <vector>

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

TEST(Sliding, SumsWithoutSubtractionSeeOnlyTheirWindows)
{
    // Floats that are summed in double, in pixels of three elements. Each sum is a whole number but for the huge sample.
    constexpr int elements = 3, width = 200, length = width * elements, height = 12;
    std::vector<float> image(length * height);
    for (int i = 0; i < length * height; ++i) image[i] = static_cast<float>(i * i % 101);
    image[5 * length + 80] = 1e30f;

    for (const RoiSize mask : {RoiSize{1, 1}, {3, 4}, {narrowMask + 1, 5}, {40, 11}, {shortReach / elements + 2, 2}}) {
        const SlidingWindows windows{C3, {width + 1 - mask.width, height + 1 - mask.height}, mask};
        std::vector<double> memory(length * (height + 3)), sums(length);
        const auto rowOf = [&](ptrdiff_t y) { return &memory[y * length]; };
        const auto rows = [&](ptrdiff_t j) { return &image[j * length]; };
        for (int y = 0; y < windows.roi.height; ++y) {
            const double* const columns =
                foldDown<double>(windows, y, length, std::plus(), rows, rowOf, {rowOf(height), rowOf(height + 1), rowOf(height + 2)});
            addAlong(windows, windows.inRow(), sums.data(), [=]<class V>(ptrdiff_t i, V) { return load<V>(columns + i); });
            for (int i = 0; i < windows.inRow(); ++i) {
                double sum = 0;
                for (int k = 0; k < windows.area(); ++k) sum += rows(y + k / mask.width)[i + k % mask.width * elements];
                ASSERT_EQ(sums[i], sum) << mask.width << " x " << mask.height;
            }
        }
    }
}
