/*
 * Checks the two ways to sum over a moving window. Running sums carry a drift, from which isSound
 * decides whether a sum may be kept or has to be made afresh. The other way, foldDown for columns
 * followed by addAlong for rows, never subtracts and is compared with a plain sum over each
 * window.
 */
#include "core/sliding.hpp"

#include <gtest/gtest.h>

#include <functional>
#include <vector>

using namespace qrai;

TEST(Sliding, ASumIsMadeAfreshWhereItIsNotFiniteOrHasDriftedFar)
{
    constexpr float infinity = std::numeric_limits<float>::infinity(), notANumber = std::numeric_limits<float>::quiet_NaN();
    const struct {
        float drift, sum;
        bool sound;
    } cases[] = {
        {0x1p15f, -1, true},  {0x1p16f, -1, false},  {0x1p-8f, 0x1p-23f, true}, {0x1p-8f, -0x1p-24f, false},
        {0x1p15f, 0, true},   {0x1p16f, 0, false},   {0, 3e38f, true},          {3e38f, 1e33f, false},
        {0, infinity, false}, {0, -infinity, false}, {0, notANumber, false},    {infinity, infinity, false},
    };
    // For the finite sums other than 0, a drift of 2^15 times the sum passes and one of 2^16 times
    // fails: 2^-8 passes with 2^-23 but not with 2^-24.
    for (const auto& [drift, sum, sound] : cases) {
        EXPECT_EQ(isSound(sum, driftWith(drift, sum)), sound) << drift << " " << sum;
        EXPECT_EQ(isSound<double>(sum, driftWith<double>(drift, sum)), sound) << drift << " " << sum;
        const auto sums = broadcast<Vector<float>>(sum);
        EXPECT_EQ(isSound(sums, driftWith(broadcast<Vector<float>>(drift), sums))[1] != 0, sound) << drift << " " << sum;
    }
    // A drift of exactly 0 accepts even these sums, so driftWith must not return 0 for them in the
    // cases above.
    for (const float settled : {infinity, -infinity, notANumber}) EXPECT_TRUE(isSound(settled, 0.0f));
}

TEST(Sliding, SumsWithoutSubtractionSeeOnlyTheirWindows)
{
    // Floats that are summed in double, in pixels of three elements. Each sum is a whole number but for the huge sample.
    constexpr int elements = 3, width = 200, length = width * elements, height = 12;
    std::vector<float> image(length * height);
    for (int i = 0; i < length * height; ++i) image[i] = static_cast<float>(i * i % 101);
    // Adding and later subtracting this sample would wipe out the small ones: in double, 1e30 + 50
    // - 1e30 is 0.
    image[5 * length + 80] = 1e30f;

    // Two of the widths are derived from narrowMask and shortReach so that they lie just beyond
    // these limits.
    for (const RoiSize mask : {RoiSize{1, 1}, {3, 4}, {narrowMask + 1, 5}, {40, 11}, {shortReach / elements + 2, 2}}) {
        const SlidingWindows windows{C3, {width + 1 - mask.width, height + 1 - mask.height}, mask};
        // The three rows beyond the image's height are the extra ones handed to foldDown. The
        // memory is kept from one y to the next.
        std::vector<double> memory(length * (height + 3)), sums(length);
        const auto rowOf = [&](ptrdiff_t y) { return &memory[y * length]; };
        const auto rows = [&](ptrdiff_t j) { return &image[j * length]; };
        for (int y = 0; y < windows.roi.height; ++y) {
            const double* const columns =
                foldDown<double>(windows, y, length, std::plus(), rows, rowOf, {rowOf(height), rowOf(height + 1), rowOf(height + 2)});
            addAlong(windows, windows.inRow(), sums.data(), [=]<class V>(ptrdiff_t i, V) { return load<V>(columns + i); });
            for (int i = 0; i < windows.inRow(); ++i) {
                double sum = 0;
                // Counts through the window row by row: in a mask 3 wide, k = 7 is row 2, pixel 1,
                // which is 3 elements along.
                for (int k = 0; k < windows.area(); ++k) sum += rows(y + k / mask.width)[i + k % mask.width * elements];
                ASSERT_EQ(sums[i], sum) << mask.width << " x " << mask.height;
            }
        }
    }
}
