/*
 * Checks two generators of test images, rings around the centre and ramps along an axis, against
 * small results written out in full. The images are tiny so that symmetry, rounding and clamping
 * can be read from the numbers. Several calls use steps shorter than a row, or no whole number of
 * elements, to fix where each row starts. The last test covers the order of the argument checks
 * and that a refused call writes nothing.
 */
#include <qrai/exchange.h>

#include "support/images.hpp"

#include <cmath>

using namespace qrai;
using namespace qrai::test;

TEST(ImageJaehne, RingsAroundTheCentre)
{
    TestImage<uint8_t> odd(3, 3), even(4, 2);
    EXPECT_EQ(qraiImageJaehne_8u_C1R(odd.data(), odd.step, odd.size()), StatusOk);
    EXPECT_EQ(qraiImageJaehne_8u_C1R(even.data(), even.step, even.size()), StatusOk);
    // Pixels at the same distance from the centre are equal: 238 in the corners, 191 beside the
    // centre and 127 in it.
    EXPECT_EQ(odd.values(), (std::vector<uint8_t>{238, 191, 238, 191, 127, 191, 238, 191, 238}));
    EXPECT_EQ(even.values(), (std::vector<uint8_t>{246, 176, 176, 246, 246, 176, 176, 246}));

    // Where rows overlap, each overwrites a part of the one before.
    uint8_t overlapping[6];
    // Rows of three bytes start one byte apart. Bytes 0 to 2 keep the first pixel of rows 0 to 2,
    // and the last row fills bytes 3 to 5.
    EXPECT_EQ(qraiImageJaehne_8u_C1R(overlapping, 1, {3, 4}), StatusOk);
    EXPECT_EQ(std::vector<int>(overlapping, overlapping + 6), (std::vector<int>{250, 188, 188, 250, 226, 250}));

    // Signed values never reach the lowest one.
    TestImage<int8_t> large(301, 201);
    EXPECT_EQ(qraiImageJaehne_8s_C1R(large.data(), large.step, large.size()), StatusOk);
    const auto values = large.values();
    EXPECT_EQ(*std::min_element(values.begin(), values.end()), -127);
    EXPECT_EQ(*std::max_element(values.begin(), values.end()), 127);

    // The centre holds the middle of the range.
    uint16_t unsigned16;
    int16_t signed16;
    int32_t signed32;
    float float32;
    // One pixel is its own centre. Unsigned 16 bits give 65535 / 2 rounded down, and the signed
    // types give 0.
    EXPECT_EQ(qraiImageJaehne_16u_C1R(&unsigned16, 2, {1, 1}), StatusOk);
    EXPECT_EQ(qraiImageJaehne_16s_C1R(&signed16, 2, {1, 1}), StatusOk);
    EXPECT_EQ(qraiImageJaehne_32s_C1R(&signed32, 4, {1, 1}), StatusOk);
    EXPECT_EQ(qraiImageJaehne_32f_C1R(&float32, 4, {1, 1}), StatusOk);
    EXPECT_EQ(unsigned16, 32767);
    EXPECT_EQ(signed16, 0);
    EXPECT_EQ(signed32, 0);
    EXPECT_EQ(float32, 0.49999f);
}

TEST(ImageRamp, ValuesFollowTheAxis)
{
    TestImage<uint8_t> bytes(6, 2);
    // Returns the second row, so a horizontal ramp has to repeat itself in each row.
    const auto row = [&](float offset, float slope) {
        EXPECT_EQ(qraiImageRamp_8u_C1R(bytes.data(), bytes.step, bytes.size(), offset, slope, RampAxisHorizontal), StatusOk);
        return std::vector<int>(bytes.row(1), bytes.row(1) + 6);
    };
    // Pixel x is offset + slope * x, and halves round up here: 0.5 becomes 1 and 2.5 becomes 3.
    EXPECT_EQ(row(0.5, 1), (std::vector<int>{1, 2, 3, 4, 5, 6}));
    // 254.5 rounds to 255, and from there on the values are clamped. Negative ones become 0 in the
    // next call, and so does NaN.
    EXPECT_EQ(row(254, 0.5), (std::vector<int>{254, 255, 255, 255, 255, 255}));
    EXPECT_EQ(row(-3, 1), (std::vector<int>{0, 0, 0, 0, 1, 2}));
    EXPECT_EQ(row(NAN, 1), (std::vector<int>{0, 0, 0, 0, 0, 0}));

    TestImage<int8_t> chars(3, 3, 4);
    std::fill_n(chars.data(), 36, int8_t{7});
    const auto pixel = [&](int x, int y) { return std::vector<int>(&chars.at(x, y), &chars.at(x, y) + 4); };
    // Row 2 is -0.5 - 2 = -2.5, which rounds away from zero to -3. The fourth channel keeps the 7
    // it was filled with.
    EXPECT_EQ(qraiImageRamp_8s_AC4R(chars.data(), chars.step, chars.size(), -0.5, -1, RampAxisVertical), StatusOk);
    EXPECT_EQ(pixel(1, 2), (std::vector<int>{-3, -3, -3, 7}));
    EXPECT_EQ(qraiImageRamp_8s_C4R(chars.data(), chars.step, chars.size(), 0, 1, RampAxisBoth), StatusOk);
    EXPECT_EQ(pixel(2, 2), (std::vector<int>{4, 4, 4, 4}));
    // An unknown axis is no error but leaves the image alone; a slope of 9 would have changed the
    // 4s.
    EXPECT_EQ(qraiImageRamp_8s_C4R(chars.data(), chars.step, chars.size(), 0, 9, 3), StatusOk);  // no such axis
    EXPECT_EQ(pixel(2, 2), (std::vector<int>{4, 4, 4, 4}));
}

TEST(ImageRamp, StepsCountWholeElements)
{
    int32_t rows[3] = {7, 7, 7};
    // Seven bytes count as one whole int32_t, so the rows land in consecutive elements.
    EXPECT_EQ(qraiImageRamp_32s_C1R(rows, 7, {1, 3}, 1, 1e9, RampAxisVertical), StatusOk);
    EXPECT_EQ(std::vector<int>(rows, rows + 3), (std::vector<int>{1, 1000000001, 2000000001}));
    // Three bytes count as no element at all, so the four rows all write rows[0]. The last one,
    // 3000000001, is clamped to INT32_MAX, and the other elements keep their values from the call
    // before.
    EXPECT_EQ(qraiImageRamp_32s_C1R(rows, 3, {1, 4}, 1, 1e9, RampAxisVertical), StatusOk);
    EXPECT_EQ(std::vector<int>(rows, rows + 3), (std::vector<int>{INT32_MAX, 1000000001, 2000000001}));
}

TEST(TestImages, WrongArgumentsDecideTheStatusInOrder)
{
    uint8_t byte = 7;
    // The calls take away one mistake at a time: pointer first, then step, then size. The last one
    // also has an unknown axis, which doesn't hide the wrong size.
    EXPECT_EQ(qraiImageJaehne_8u_C1R(nullptr, 0, {0, 1}), StatusNullPointer);
    EXPECT_EQ(qraiImageJaehne_8u_C1R(&byte, 0, {0, 1}), StatusBadStep);
    EXPECT_EQ(qraiImageRamp_8u_C1R(&byte, 1, {1, 0}, 0, 1, 9), StatusBadSize);
    EXPECT_EQ(byte, 7);
}
