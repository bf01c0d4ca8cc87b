/*
 * Converts between bytes and wider types and checks that the ends of the two ranges map onto each
 * other. For integers, check compares the narrowing with an exact integer formula, once with the
 * accurate hint and once with another one, and then widens all 256 bytes. Floats take their range
 * from the caller, so they are tested for rounding, for clamping and for returning to the same
 * byte. The last tests cover the fourth channel and the order of the argument checks.
 */
#include <qrai/exchange.h>

#include "support/images.hpp"

#include <cmath>

using namespace qrai;
using namespace qrai::test;

namespace {

/// All values of a 16-bit type, or the values of 32s at which the result changes, with their neighbours.
template <class T> std::vector<T> interestingValues()
{
    // For 32s, 8421504 is half of 16843009 rounded down: the last offset that still rounds to the
    // lower byte, while one more rounds up. The sums are done in 64 bits, as 16843009 * 254
    // doesn't fit an int.
    std::vector<T> values;
    if constexpr (sizeof(T) == 2)
        for (int i = 0; i < 65536; ++i) values.push_back(static_cast<T>(i));
    else
        for (int64_t step = 0; step < 255; ++step)
            for (int64_t i : {-1, 0, 1}) values.push_back(static_cast<T>(INT32_MIN + 16843009 * step + 8421504 + i));
    return values;
}

// share is how far apart two neighbouring bytes lie in the wide type, 257 for 16 bits because
// 65535 / 255 = 257. It is odd, so no value falls exactly halfway between two bytes.
template <class T, class Widen, class Narrow> void check(Widen widen, Narrow narrow, int share)
{
    // The exact value, computed in integers.
    const auto nearest = [=](int64_t value) { return (2 * (value - std::numeric_limits<T>::min()) + share) / (2 * share); };
    std::vector<T> values = interestingValues<T>();
    const RoiSize size{int(values.size()), 1};
    std::vector<uint8_t> accurate(values.size()), fast(values.size());
    // All values form one row, so the step of 1 is never needed to reach another.
    ASSERT_EQ(narrow(values.data(), 1, accurate.data(), 1, size, AlgorithmHintAccurate), StatusOk);
    ASSERT_EQ(narrow(values.data(), 1, fast.data(), 1, size, 7), StatusOk);
    int higher = 0;
    for (std::size_t i = 0; i < values.size(); ++i) {
        // With a share of 257, an offset of 128 gives (256 + 257) / 514 = 0 and 129 gives (258 +
        // 257) / 514 = 1.
        ASSERT_EQ(accurate[i], nearest(values[i])) << values[i];
        ASSERT_TRUE(fast[i] == accurate[i] || fast[i] == accurate[i] + 1) << values[i];
        higher += fast[i] - accurate[i];
    }
    // Any other hint may be one too high, but for exactly 128 of the values tested; both higher
    // and lower counts fail.
    EXPECT_EQ(higher, 128);

    for (int i = 0; i < 256; ++i) {
        const uint8_t value = uint8_t(i);
        T wide;
        ASSERT_EQ(widen(&value, 1, &wide, 1, {1, 1}), StatusOk);
        // The product is computed in 64 bits, since 16843009 * 255 = 4294967295 is beyond an int.
        EXPECT_EQ(wide, std::numeric_limits<T>::min() + int64_t{share} * i);
    }
}

}  // namespace

TEST(Scale, RangesOfIntegersMapOntoEachOther)
{
    check<uint16_t>(qraiScale_8u16u_C1R, qraiScale_16u8u_C1R, 257);
    check<int16_t>(qraiScale_8u16s_C1R, qraiScale_16s8u_C1R, 257);
    check<int32_t>(qraiScale_8u32s_C1R, qraiScale_32s8u_C1R, 16843009);

    const int16_t words[] = {-32768, -1, 0, 32767};
    uint8_t bytes[4];
    // Hint 0 isn't the accurate one: -1 has the exact result 65791 / 514 = 127, yet 128 is
    // expected.
    EXPECT_EQ(qraiScale_16s8u_C1R(words, 8, bytes, 4, {4, 1}, 0), StatusOk);
    EXPECT_EQ(std::vector<int>(bytes, bytes + 4), (std::vector<int>{0, 128, 128, 255}));
}

TEST(Scale, RangesOfFloats)
{
    const float values[] = {0.4f, 0.5f, 1.5f, 2.5f, 3.5f, 254.9f, 255, 300, -3, NAN, INFINITY, -INFINITY};
    uint8_t bytes[12];
    // Halves go to the even neighbour, 0.5 to 0 and 2.5 to 2. Values outside are clamped, and NaN
    // becomes 0.
    EXPECT_EQ(qraiScale_32f8u_C1R(values, 48, bytes, 12, {12, 1}, 0, 255), StatusOk);
    EXPECT_EQ(std::vector<int>(bytes, bytes + 12), (std::vector<int>{0, 0, 2, 2, 4, 255, 255, 255, 0, 0, 255, 0}));

    // There and back again, for ranges of any kind.
    for (auto [vMin, vMax] : {std::pair(-1.0f, 1.0f), {0.0f, 1e-30f}, {-3e38f, 3e38f}, {1000.0f, 1001.0f}})
        for (int i = 0; i < 256; ++i) {
            const uint8_t value = uint8_t(i);
            float wide;
            uint8_t back;
            ASSERT_EQ(qraiScale_8u32f_C1R(&value, 1, &wide, 4, {1, 1}, vMin, vMax), StatusOk);
            // The difference is taken in double because 3e38 - -3e38 overflows a float; the result
            // is rounded to float once, at the end.
            EXPECT_EQ(wide, static_cast<float>(i * ((double{vMax} - vMin) / 255) + vMin));
            ASSERT_EQ(qraiScale_32f8u_C1R(&wide, 4, &back, 1, {1, 1}, vMin, vMax), StatusOk);
            EXPECT_EQ(back, value) << vMin << " to " << vMax;
        }

    // Too narrow for a factor that a float holds.
    const float tiny[] = {0, 1e-45f, 3e-45f};
    // 255 / 3e-45 is about 8.5e46, while a float ends near 3.4e38. The upper limit must still give
    // 255.
    EXPECT_EQ(qraiScale_32f8u_C1R(tiny, 12, bytes, 3, {3, 1}, 0, 3e-45f), StatusOk);
    EXPECT_EQ(std::vector<int>(bytes, bytes + 3), (std::vector<int>{0, 0, 255}));
}

TEST(Scale, AlphaStaysAndFourthChannelsDoNot)
{
    const uint8_t pixel[] = {0, 128, 255, 255};
    uint16_t ac4[] = {7, 7, 7, 7}, c4[] = {7, 7, 7, 7};
    EXPECT_EQ(qraiScale_8u16u_AC4R(pixel, 4, ac4, 8, {1, 1}), StatusOk);
    EXPECT_EQ(qraiScale_8u16u_C4R(pixel, 4, c4, 8, {1, 1}), StatusOk);
    // 128 * 257 = 32896. The 7 shows that AC4 leaves the fourth channel alone, which C4 scales to
    // 65535.
    EXPECT_EQ(std::vector<int>(ac4, ac4 + 4), (std::vector<int>{0, 32896, 65535, 7}));
    EXPECT_EQ(std::vector<int>(c4, c4 + 4), (std::vector<int>{0, 32896, 65535, 65535}));
}

TEST(Scale, WrongArgumentsDecideTheStatusInOrder)
{
    uint8_t bytes[8] = {};
    float floats[8] = {};
    // An empty or reversed range is reported even before null pointers. NaN as a limit doesn't
    // count as empty, so the third call gets to the pointer.
    EXPECT_EQ(qraiScale_8u32f_C1R(nullptr, 0, floats, 0, {0, 1}, 1, 1), StatusScaleRangeEmpty);
    EXPECT_EQ(qraiScale_32f8u_C1R(floats, 0, nullptr, 0, {0, 1}, 2, 1), StatusScaleRangeEmpty);
    EXPECT_EQ(qraiScale_32f8u_C1R(floats, 0, nullptr, 0, {0, 1}, NAN, 1), StatusNullPointer);
    EXPECT_EQ(qraiScale_8u32f_C1R(bytes, 0, floats, 0, {0, 1}, 0, 1), StatusBadSize);
    EXPECT_EQ(qraiScale_8u32f_C1R(bytes, 1, floats, 0, {1, 1}, 0, 1), StatusBadStep);
}
