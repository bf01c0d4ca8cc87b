/*
 * Checks the arithmetic that the image functions are built on: sizes that remember an overflow,
 * row-wise mapping of channels, and conversion of floating-point numbers to integers.
 */
#include "core/memory.hpp"
#include "core/rounding.hpp"
#include "core/rows.hpp"

#include <gtest/gtest.h>

#include <cmath>
#include <vector>

using namespace qrai;

TEST(Size, NeverWraps)
{
    EXPECT_EQ((Size(100) * 3 + 1).roundedUp(64).asInt(), 320);
    EXPECT_TRUE(Size(INT32_MAX).fitsInt());
    EXPECT_FALSE((Size(INT32_MAX) + 1).fitsInt());
    EXPECT_FALSE((Size(INT32_MAX) * INT32_MAX * 8).fitsMemory());
    // The product is near 2^124, and rounding it up must not bring it back into range.
    EXPECT_FALSE((Size(INT32_MAX) * INT32_MAX * INT32_MAX * INT32_MAX).roundedUp(64).fitsMemory());
    // A negative size stays invalid, although -1 + 1 would be 0.
    EXPECT_FALSE((Size(-1) + 1).fitsMemory());
    EXPECT_TRUE((Size(INT64_MAX) * 0).fitsInt());
}

TEST(Rows, LongOnesKeepTheirChannelsWhereverTheyBegin)
{
    const uint16_t values[] = {1, 2, 3, 4};
    constexpr int width = 2100;
    for (const Layout layout : {C1, C3, C4, AC4})
        for (int first = 0; first < 32; ++first) {
            // The elements before the row and the one after it stay 0, which reveals a write
            // outside it.
            std::vector<uint16_t> got(first + layout.rowLength(width) + 1), want = got;
            for (int i = 0; i < layout.rowLength(width); ++i)
                want[first + i] = i % layout.elements < layout.processed ? values[i % layout.elements] : 0;
            const Image<uint16_t> image{&got[first], 0};
            const auto add = [](uint16_t x, uint16_t value) { return uint16_t(x + value); };
            // Source and destination are the same image, so this also covers work in place.
            mapChannels(layout, {width, 1}, image, add, Image<const uint16_t>(image), values);
            ASSERT_EQ(got, want) << layout.elements << " elements, from " << first;
        }
}

TEST(Rounding, FloatsToIntegers)
{
    const double nan = NAN, infinity = INFINITY;
    struct {
        double value;
        int zero, even, away;
    } cases[] = {
        {2.5, 2, 2, 3},
        {3.5, 3, 4, 4},
        {-2.5, -2, -2, -3},
        {-0.5, 0, 0, -1},
        {2.9, 2, 3, 3},
        {0.49999997f, 0, 0, 0},
        {-1.4999999f, -1, -1, -1},
        {40000, 32767, 32767, 32767},
        {-40000, -32768, -32768, -32768},
        {infinity, 32767, 32767, 32767},
        {nan, 0, 0, 0},
    };
    for (auto [value, zero, even, away] : cases) {
        EXPECT_EQ((toInteger<int16_t, RoundModeZero>(value)), zero) << value;
        EXPECT_EQ((toInteger<int16_t, RoundModeEven>(value)), even) << value;
        EXPECT_EQ((toInteger<int16_t, RoundModeAway>(value)), away) << value;
        // The cases are repeated in float, where the same ties and limits must hold.
        EXPECT_EQ((toInteger<int16_t, RoundModeEven>(float(value))), even) << value;
        EXPECT_EQ((toInteger<int16_t, RoundModeAway>(float(value))), away) << value;
    }
    // Adding 0.5 and truncating would fail here: the sum of 0.5 and the double just below it
    // rounds to 1.
    EXPECT_EQ((toInteger<int32_t, RoundModeAway>(std::nextafter(0.5, 0))), 0);
    EXPECT_EQ((toInteger<int32_t, RoundModeAway>(3e9)), INT32_MAX);
    // NaN becomes INT32_MIN in 32 bits, but 0 in 16 bits, as the table shows.
    EXPECT_EQ((toInteger<int32_t, RoundModeEven>(nan)), INT32_MIN);
    EXPECT_EQ(truncate(2147483647.9), INT32_MAX);
    // What doesn't fit after truncation gives INT32_MIN, even if it is too large; 2147483647.9
    // still fits.
    EXPECT_EQ(truncate(2147483648.0), INT32_MIN);
    EXPECT_EQ(truncate(-2147483648.7), INT32_MIN);
}
