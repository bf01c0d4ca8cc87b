/*
 * Compares the binary pattern functions, and the correlation of two pattern images, with direct
 * loops over the window. The strings describe which neighbour sets which bit, borderAndMeaning
 * pairs the border word for the call with the border the reference image is built with, and
 * regionOfRound picks the size. Both comparisons need exact equality. The last test shows how
 * little is checked: null pointers first, then sizes.
 */
#include <qrai/features/patterns.h>

#include "support/bordered.hpp"

#include <bit>
#include <cmath>

using namespace qrai;
using namespace qrai::test;

namespace {

/// A window, row by row, with the number of each neighbour in hexadecimal.
const std::string eightOf3x3 = "012"
                               "7.3"
                               "654";
// The diagonal neighbours lie one step from the centre, the straight ones two.
const std::string eightOf5x5 = "..1.."
                               ".0.2."
                               "7...3"
                               ".6.4."
                               "..5..";
// The outer ring without its corners, plus the four inner diagonals, numbered clockwise from the
// left.
const std::string sixteenOf5x5 = ".234."
                                 "01.56"
                                 "f...7"
                                 "ed.98"
                                 ".cba.";

/// The word that the caller passes, and what it means: all kinds but one replicate.
std::pair<int, int> borderAndMeaning(Random& random)
{
    const int border = anyBorder(random, {0, 1, 3, 4, 6, 7, 15});
    return {border, (border & 0xF) == BorderKindInMemory ? border : (border & 0xF0) | BorderKindReplicate};
}

/// The first is wider than a strip.
RoiSize regionOfRound(Random& random, int round, int elementBytes)
{
    // Odd rounds are at most 5 wide, so the window often reaches over both edges at once.
    return round ? RoiSize{random.between(1, round % 2 ? 5 : 150), random.between(1, 7)} : RoiSize{8300 / elementBytes, 2};
}

// Tests both entry points of one pattern. Every third round calls the one without a mode, which
// has to act as mode 1. Each bit of Dst belongs to one neighbour in the window string.
template <class Src, class Dst>
void comparePatterns(const std::string& window, StatusCode (*plain)(const Src*, int, Dst*, int, RoiSize, int, int),
                     StatusCode (*withMode)(const Src*, int, Dst*, int, RoiSize, int, int, int))
{
    const int size = window.size() == 9 ? 3 : 5, radius = size / 2, count = 8 * sizeof(Dst);
    Random random;
    for (int round = 0; round < 60; ++round) {
        const RoiSize roi = regionOfRound(random, round, sizeof(Src));
        const auto [border, meaning] = borderAndMeaning(random);
        const bool hasMode = round % 3;
        const int mode = hasMode ? random.between(-4, 7) : 1;
        BorderedImage<Src> src(random, roi, 1, {radius, radius, radius, radius}, meaning, random.between(0, 3));
        if constexpr (std::is_floating_point_v<Src>)
            src.change([&](float value) { return random.oneOf({value, value, INFINITY, NAN, 0.f, -0.f, 1e-45f}); });

        const auto got = TestImage<Dst>(roi.width, roi.height, 1, random.between(0, 3)).randomise(random), want = got;
        for (int y = 0; y < roi.height; ++y)
            for (int x = 0; x < roi.width; ++x) {
                want.at(x, y) = 0;
                for (int i = 0; i < size * size; ++i) {
                    if (window[i] == '.') continue;
                    const int k = window[i] - (window[i] < 'a' ? '0' : 'a' - 10);
                    // Only the low two bits of the mode count, so -4 acts as 0 and 7 as 3. For
                    // neighbour 1 of 8, modes 0 to 3 set bit 7, 1, 6 and 2: reversed around 0,
                    // straight, mirrored, and moved up by one.
                    const int bit = std::array{k ? count - k : 0, k, count - 1 - k, (k + 1) % count}[mode & 3];
                    // The bit depends on the difference, not on a >= between the pixels: two equal
                    // infinities differ by NaN and leave it clear. Double keeps tiny differences
                    // from vanishing.
                    if (double(src.at(x + i % size - radius, y + i / size - radius)) - src.at(x, y) >= 0) want.at(x, y) |= 1 << bit;
                }
            }
        // The border value 99 must not show in the result, since no border kind here uses it.
        ASSERT_EQ(hasMode ? withMode(src.data(), src.step, got.data(), got.step, roi, mode, border, 99)
                          : plain(src.data(), src.step, got.data(), got.step, roi, border, 99),
                  StatusOk);
        ASSERT_TRUE(identical(got, want)) << window << ", mode " << mode << ", border " << border;
    }
}

// For each pixel, counts the differing bits between a 5x5 window of a and the window of b moved
// sideways by the shift. The largest count is 25 * 16 = 400, or 200 for bytes.
template <class T> void compareCorrelation(StatusCode (*correlate)(const T*, int, const T*, int, T*, int, RoiSize, int, int, int))
{
    Random random;
    for (int round = 0; round < 150; ++round) {
        const RoiSize roi = regionOfRound(random, round, sizeof(T));
        const auto [border, meaning] = borderAndMeaning(random);
        // Rounds 20 and 30, and every fortieth after them, ask for the extreme shifts; the others
        // stay within 9.
        const int asked =
            std::array{random.between(-9, 9), random.between(-9, 9), INT32_MIN, INT32_MAX}[round % 10 ? round % 2 : round / 10 % 4];
        // A shift beyond the width has to act like one of exactly the width, so the function gets
        // asked while the reference uses the clamped value.
        const int shift = std::clamp(asked, -roi.width, roi.width);
        const BorderedImage<T> a(random, roi, 1, {2, 2, 2, 2}, meaning, random.between(0, 3));
        // The border of b grows on the side the shift reaches: a shift of -3 needs 5 columns on
        // the left and 2 on the right.
        const BorderedImage<T> b(random, roi, 1, {2 - std::min(shift, 0), 2, 2 + std::max(shift, 0), 2}, meaning, random.between(0, 3));
        // The counts below are added to what a new image holds, which has to be 0, so it is not
        // filled with random pixels.
        const TestImage<T> got(roi.width, roi.height, 1, random.between(0, 3)), want = got;
        for (int y = 0; y < roi.height; ++y)
            for (int x = 0; x < roi.width; ++x)
                for (int j = y - 2; j <= y + 2; ++j)
                    for (int i = x - 2; i <= x + 2; ++i) want.at(x, y) += std::popcount<unsigned>(a.at(i, j) ^ b.at(i + shift, j));
        ASSERT_EQ(correlate(a.data(), a.step, b.data(), b.step, got.data(), got.step, roi, asked, border, 99), StatusOk);
        ASSERT_TRUE(identical(got, want)) << "shift " << asked << ", border " << border;
    }
}

}  // namespace

TEST(BinaryPatterns, EveryModeBorderAndSize)
{
    comparePatterns(eightOf3x3, qraiLBPImage3x3_8u_C1R, qraiLBPImageMode3x3_8u_C1R);
    comparePatterns(eightOf3x3, qraiLBPImage3x3_32f8u_C1R, qraiLBPImageMode3x3_32f8u_C1R);
    comparePatterns(eightOf5x5, qraiLBPImage5x5_8u_C1R, qraiLBPImageMode5x5_8u_C1R);
    comparePatterns(eightOf5x5, qraiLBPImage5x5_32f8u_C1R, qraiLBPImageMode5x5_32f8u_C1R);
    comparePatterns(sixteenOf5x5, qraiLBPImage5x5_8u16u_C1R, qraiLBPImageMode5x5_8u16u_C1R);
    comparePatterns(sixteenOf5x5, qraiLBPImage5x5_32f16u_C1R, qraiLBPImageMode5x5_32f16u_C1R);
}

TEST(BinaryPatterns, CorrelationCountsTheBitsThatDiffer)
{
    compareCorrelation(qraiLBPImageHorizCorr_8u_C1R);
    compareCorrelation(qraiLBPImageHorizCorr_16u_C1R);

    const uint16_t none = 0, all = 0xFFFF;
    uint16_t result = 0;
    // With one pixel, 400 is reached only if the border repeats it although BorderKindConst is
    // passed; a constant border would leave 16. The steps of 0 are accepted as well.
    ASSERT_EQ(qraiLBPImageHorizCorr_16u_C1R(&none, 0, &all, 0, &result, 0, {1, 1}, 0, BorderKindConst, 0), StatusOk);
    EXPECT_EQ(result, 400);
}

TEST(BinaryPatterns, CheckOnlyPointersAndSizes)
{
    uint8_t pixel = 0;
    EXPECT_EQ(qraiLBPImage3x3_8u_C1R(&pixel, 1, nullptr, 1, {0, 1}, 0, 0), StatusNullPointer);
    EXPECT_EQ(qraiLBPImage3x3_8u_C1R(&pixel, 1, &pixel, 1, {1, 0}, 0, 0), StatusBadSize);
    EXPECT_EQ(qraiLBPImageHorizCorr_8u_C1R(&pixel, 1, nullptr, 1, &pixel, 1, {0, 1}, 0, 0, 0), StatusNullPointer);
    // A negative width has to be refused before it is used as a limit for the shift.
    EXPECT_EQ(qraiLBPImageHorizCorr_8u_C1R(&pixel, 1, &pixel, 1, &pixel, 1, {INT32_MIN, 1}, 0, 0, 0), StatusBadSize);
}
