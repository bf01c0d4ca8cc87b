/*
 * Checks the window functions for two integer types and float against weights computed in double.
 * weightOf takes a pixel's weight either from two lineWeight factors or from its distance to the
 * centre, and compare applies it to random pixels within a small tolerance, for separate and
 * in-place calls. Exact values of chosen pixels, the handling of NaN and the order of error
 * statuses have tests of their own.
 */
#include <qrai/transform.h>

#include "support/images.hpp"

#include <cmath>
#include <numbers>

using namespace qrai;
using namespace qrai::test;
using std::numbers::pi;

namespace {

enum Kind { Bartlett, BartlettSep, Hamming, HammingSep };

template <class T> using Window = StatusCode (*)(const T*, int, T*, int, RoiSize);
template <class T> using InPlace = StatusCode (*)(T*, int, RoiSize);

double lineWeight(bool hamming, int i, int length)
{
    // A length of 1 would divide by zero; the tests compare sides of at least 3. The weight is
    // rounded to float before it is used.
    return float(hamming ? 0.54 - 0.46 * std::cos(2 * pi * i / (length - 1)) : 2.0 * std::min(i, length - 1 - i) / (length - 1));
}

double weightOf(Kind kind, int x, int y, RoiSize size)
{
    const bool hamming = kind == Hamming || kind == HammingSep;
    const double across = lineWeight(hamming, x, size.width), down = lineWeight(hamming, y, size.height);
    // On the middle row or column of an odd size the radial kinds use the product too, with a
    // middle factor of 1. For Bartlett at 5 x 5, pixel (2, 1) gets 1 * 0.5, where the radius would
    // give about 0.37.
    if (kind == BartlettSep || kind == HammingSep || 2 * x + 1 == size.width || 2 * y + 1 == size.height) return across * down;
    // Distances are divided by the size, not by size - 1 as in lineWeight: pixel (1, 1) of 5 x 5
    // gives hypot(0.6, 0.6) = 0.849 and a Bartlett weight of 0.151. The limit of 1 stops the
    // weight from going below its edge value.
    const double radius = std::min(
        1.0, std::hypot(1 - 2.0 * std::min(x, size.width - 1 - x) / size.width, 1 - 2.0 * std::min(y, size.height - 1 - y) / size.height));
    return hamming ? 0.54 + 0.46 * std::cos(pi * radius) : 1 - radius;
}

/// The last bits of the weights are left to the digests.
template <class T> void compare(Kind kind, Window<T> window, InPlace<T> inPlace)
{
    Random random;
    for (int run = 0; run < 24; ++run) {
        const int width = random.between(3, run % 2 ? 90 : 20), height = run % 4 ? random.between(3, 20) : width;
        const auto src = TestImage<T>(width, height, 1, random.between(0, 9)).randomise(random);
        const auto got = run % 3 ? TestImage<T>(width, height, 1, random.between(0, 9)).randomise(random) : src, want = got;
        ASSERT_EQ(run % 3 ? window(src.data(), src.step, got.data(), got.step, got.size()) : inPlace(got.data(), got.step, got.size()),
                  StatusOk);
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x) {
                const double exact = src.at(x, y) * weightOf(kind, x, y, src.size());
                // Integer results may be off by half a unit from rounding, on top of the relative
                // error of the float weights.
                const double error = std::abs(exact) * 2e-7 + (std::is_integral_v<T> ? 0.5 : 1e-12);
                ASSERT_NEAR(got.at(x, y), exact, error)
                    << "kind " << kind << ", pixel " << x << ", " << y << " of " << width << " x " << height;
                // Checked pixels are taken over, so the comparison below can fail only on content
                // outside them.
                want.at(x, y) = got.at(x, y);
            }
        EXPECT_TRUE(identical(got, want));
    }
}

template <class T> std::vector<T> windowed(InPlace<T> window, int width, int height, std::type_identity_t<T> value)
{
    std::vector<T> pixels(width * height, value);
    EXPECT_EQ(window(pixels.data(), width * int(sizeof(T)), {width, height}), StatusOk);
    return pixels;
}

template <class T> std::vector<T> rowOf(const std::vector<T>& pixels, int width, int y)
{
    return {pixels.begin() + y * width, pixels.begin() + (y + 1) * width};
}

}  // namespace

#define COMPARE(kind, tag) compare<t_##tag>(kind, qraiWin##kind##_##tag##_C1R, qraiWin##kind##_##tag##_C1IR);
#define COMPARE_ALL(kind) COMPARE(kind, 8u) COMPARE(kind, 16u) COMPARE(kind, 32f)

TEST(Window, FollowsItsFormula)
{
    COMPARE_ALL(Bartlett);
    COMPARE_ALL(BartlettSep);
    COMPARE_ALL(Hamming);
    COMPARE_ALL(HammingSep);
}

TEST(Window, KnownPixels)
{
    using Bytes = std::vector<uint8_t>;
    using Floats = std::vector<float>;
    EXPECT_EQ(windowed<uint8_t>(qraiWinHammingSep_8u_C1IR, 3, 3, 255), (Bytes{2, 20, 2, 20, 255, 20, 2, 20, 2}));
    // 5 * 0.5 = 2.5 becomes 3, so halves are not rounded to even.
    EXPECT_EQ(rowOf(windowed<uint8_t>(qraiWinBartlettSep_8u_C1IR, 5, 3, 5), 5, 1), (Bytes{0, 3, 5, 3, 0}));
    EXPECT_EQ(rowOf(windowed<uint8_t>(qraiWinHamming_8u_C1IR, 4, 4, 255), 4, 1), (Bytes{20, 67, 67, 20}));
    EXPECT_EQ(rowOf(windowed<uint16_t>(qraiWinHamming_16u_C1IR, 4, 4, 65535), 4, 2), (std::vector<uint16_t>{5243, 17129, 17129, 5243}));
    EXPECT_EQ(rowOf(windowed<float>(qraiWinHammingSep_32f_C1IR, 6, 3, 1), 6, 1),
              (Floats{0.08f, 0.397852183f, 0.912147817f, 0.912147817f, 0.397852183f, 0.08f}));
    EXPECT_EQ(rowOf(windowed<float>(qraiWinBartlett_32f_C1IR, 5, 5, 1), 5, 1), (Floats{0, 0.15147187f, 0.5f, 0.15147187f, 0}));
    EXPECT_EQ(rowOf(windowed<float>(qraiWinBartlett_32f_C1IR, 6, 4, 1), 6, 2),
              (Floats{0, 0.16666667f, 0.39907479f, 0.39907479f, 0.16666667f, 0}));

    // Floats meet 0.08 as a float.
    EXPECT_EQ(windowed<float>(qraiWinHamming_32f_C1IR, 4, 4, 5)[0], float(5.0 * 0.08f));
    // Shows that the check above can tell the two constants apart.
    EXPECT_NE(float(5 * 0.08), float(5.0 * 0.08f));
}

TEST(Window, OnlyPixelsOutsideTheEllipseAreCleared)
{
    // The corner of pixel (1, 2) lies on the circle.
    const std::vector<float> radial = windowed<float>(qraiWinBartlett_32f_C1IR, 10, 10, NAN);
    // Pixel (1, 2) has radius hypot(0.8, 0.6) = 1 and must be set to 0 outright, as multiplying
    // NaN by 0 leaves NaN.
    EXPECT_EQ(radial[21], 0);
    EXPECT_TRUE(std::isnan(radial[22]));
    // Zero weights on the middle column and in the separable kind are still multiplied in, so NaN
    // stays.
    EXPECT_TRUE(std::isnan(windowed<float>(qraiWinBartlett_32f_C1IR, 5, 5, NAN)[2]));
    EXPECT_TRUE(std::isnan(windowed<float>(qraiWinBartlettSep_32f_C1IR, 5, 5, NAN)[0]));
}

TEST(Window, Errors)
{
    uint8_t pixels[9] = {};
    EXPECT_EQ(qraiWinHamming_8u_C1R(pixels, 0, nullptr, 0, {0, 0}), StatusNullPointer);
    // The step is 0 as well, so a side of 2 is reported ahead of it.
    EXPECT_EQ(qraiWinHammingSep_8u_C1IR(pixels, 0, {2, 100}), StatusBadSize);
    EXPECT_EQ(qraiWinBartlett_8u_C1IR(pixels, 0, {100, 2}), StatusBadSize);
    EXPECT_EQ(qraiWinBartlettSep_8u_C1R(pixels, 3, pixels, 0, {3, 3}), StatusBadStep);
    EXPECT_EQ(qraiWinBartlettSep_8u_C1R(pixels, -3, pixels, 3, {3, 3}), StatusBadStep);
}
