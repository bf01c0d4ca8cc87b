/*
 * Checks the functions that count pixels within bounds, and the median of three planes, against
 * plain loops over random images. compareWithReference draws an image and bounds for each channel,
 * counts for itself and calls the library through one common function type. The other tests use
 * small inputs with known answers for NaN elements, odd row steps and the order in which bad
 * arguments are reported.
 */
#include <qrai/stats.h>

#include "support/images.hpp"

#include <cmath>

using namespace qrai;
using namespace qrai::test;

namespace {

template <class T> using Function = StatusCode (*)(const T*, int, RoiSize, int32_t*, const T*, const T*);

template <class T> void compareWithReference(Layout layout, Function<T> count)
{
    Random random;
    for (int round = 0; round < 50; ++round) {
        const int width = random.between(1, 300), height = random.between(1, 9), gap = random.between(0, 2) * 4;
        const auto image = TestImage<T>(width, height, layout.elements, gap).randomise(random);
        T lower[3], upper[3];
        int32_t want[3] = {}, got[3];
        for (int c = 0; c < layout.processed; ++c) {
            // The bounds are put in order because a lower bound above its upper one is refused
            // with StatusRangeBad. Both ends belong to the range.
            std::tie(lower[c], upper[c]) = std::minmax({random.value<T>(), random.value<T>()});
            for (int y = 0; y < height; ++y)
                for (int x = 0; x < width; ++x) want[c] += lower[c] <= image.at(x, y, c) && image.at(x, y, c) <= upper[c];
        }
        ASSERT_EQ(count(image.data(), image.step, image.size(), got, lower, upper), StatusOk);
        for (int c = 0; c < layout.processed; ++c) ASSERT_EQ(got[c], want[c]) << "channel " << c << " of " << layout.elements;
    }
}

}  // namespace

TEST(CountInRange, EveryFormComputesWhatItsNameSays)
{
    // The C1 functions take their bounds by value and the others by pointer, so a lambda without
    // captures adapts them to Function.
    compareWithReference<uint8_t>(C1, [](auto src, int step, RoiSize roi, int32_t* count, auto low, auto high) {
        return qraiCountInRange_8u_C1R(src, step, roi, count, *low, *high);
    });
    compareWithReference<float>(C1, [](auto src, int step, RoiSize roi, int32_t* count, auto low, auto high) {
        return qraiCountInRange_32f_C1R(src, step, roi, count, *low, *high);
    });
    compareWithReference<uint8_t>(C3, qraiCountInRange_8u_C3R);
    compareWithReference<uint8_t>(AC4, qraiCountInRange_8u_AC4R);
    compareWithReference<float>(C3, qraiCountInRange_32f_C3R);
    compareWithReference<float>(AC4, qraiCountInRange_32f_AC4R);
}

TEST(CountInRange, ANaNIsInNoRange)
{
    const float pixels[] = {0, NAN, 1, 2};
    int32_t count = 7;
    EXPECT_EQ(qraiCountInRange_32f_C1R(pixels, 16, {4, 1}, &count, 0, 1), StatusOk);
    EXPECT_EQ(count, 2);
    // No comparison with NaN holds, so a NaN bound empties the range and isn't reported as a bad
    // one.
    EXPECT_EQ(qraiCountInRange_32f_C1R(pixels, 16, {4, 1}, &count, 0, NAN), StatusOk);
    EXPECT_EQ(count, 0);
}

TEST(CountInRange, RowsOfFloatsStartAtWholeElements)
{
    // A step of 7 bytes is cut to one whole float, so the four rows start at bytes 0, 4, 8 and 12
    // and hold 1, 2, 3 and 4.
    const float pixels[] = {1, 2, 3, 4};
    int32_t count = 7;
    EXPECT_EQ(qraiCountInRange_32f_C1R(pixels, 7, {1, 4}, &count, 1, 4), StatusOk);
    EXPECT_EQ(count, 4);
}

TEST(CountInRange, WrongArgumentsDecideTheStatusInOrder)
{
    // Each call repairs what the one before it reported: the null pointer, the step, the width of
    // 0. What is left is 7 above 6 in the second channel, and count stays untouched.
    const uint8_t pixels[3] = {}, low[] = {0, 7, 0}, high[] = {0, 6, 0};
    int32_t count[3] = {7, 7, 7};
    EXPECT_EQ(qraiCountInRange_8u_C3R(pixels, 0, {0, 1}, count, low, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiCountInRange_8u_C3R(pixels, 0, {0, 1}, count, low, high), StatusBadStep);
    EXPECT_EQ(qraiCountInRange_8u_C3R(pixels, 3, {0, 1}, count, low, high), StatusBadSize);
    EXPECT_EQ(qraiCountInRange_8u_C3R(pixels, 3, {1, 1}, count, low, high), StatusRangeBad);
    EXPECT_EQ(count[0], 7);
}

TEST(Median, OfThreePlanes)
{
    Random random;
    const auto plane = [&] { return TestImage<uint8_t>(99, 3, 1, 5).randomise(random); };
    const auto a = plane(), b = plane(), c = plane(), got = plane(), want = got;
    for (int y = 0; y < 3; ++y)
        for (int x = 0; x < 99; ++x) {
            uint8_t three[] = {a.at(x, y), b.at(x, y), c.at(x, y)};
            std::sort(three, three + 3);
            want.at(x, y) = three[1];
        }
    const uint8_t* planes[] = {a.data(), b.data(), c.data()};
    EXPECT_EQ(qraiMedian_8u_P3C1R(planes, a.step, got.data(), got.step, got.size()), StatusOk);
    EXPECT_TRUE(identical(got, want));

    // The pointers in the list are looked at after the size: with a width of 0 the missing plane
    // goes unreported.
    planes[1] = nullptr;
    EXPECT_EQ(qraiMedian_8u_P3C1R(planes, a.step, got.data(), got.step, {0, 1}), StatusBadSize);
    EXPECT_EQ(qraiMedian_8u_P3C1R(planes, a.step, got.data(), got.step, {1, 1}), StatusNullPointer);
}
