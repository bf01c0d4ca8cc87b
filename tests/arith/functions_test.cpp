/*
 * Compares absolute values, squares and square roots with rules for single elements, at scales on
 * both sides of where results vanish or saturate. Small fixed images then cover complements, a
 * warning that doesn't stop the work, an untouched fourth channel, the precedence of error
 * statuses, and steps that aren't a multiple of the element size.
 */
#include <qrai/arith.h>

#include "support/rounding.hpp"
#include "unary.hpp"

#include <cmath>

using namespace qrai;
using namespace qrai::test;

namespace {

constexpr auto never = [](auto) { return StatusOk; };

/// The exact value times 2^-scale, to nearest with ties to even, saturated.
template <class T> T scaled(double exact, int scale) { return saturated<T>(std::nearbyint(scaledDown(exact, scale))); }

}  // namespace

TEST(Functions, AbsoluteValues)
{
    // std::abs works on an int here, so -32768 becomes 32768 and is then clipped to 32767.
    const auto rule = [](int16_t x, int) { return static_cast<int16_t>(std::min(std::abs(x), 32767)); };
    compareWithRule({UNSCALED(Abs, 16s, C1), UNSCALED(Abs, 16s, C3), UNSCALED(Abs, 16s, C4), UNSCALED(Abs, 16s, AC4)}, {0}, rule, never);
    compareWithRule(
        {UNSCALED(Abs, 32f, C1), UNSCALED(Abs, 32f, C3), UNSCALED(Abs, 32f, C4), UNSCALED(Abs, 32f, AC4)}, {0},
        [](float x, int) { return std::fabs(x); }, never);
}

TEST(Functions, Squares)
{
    // Starting with a double keeps the product out of int, which 65535 * 65535 would overflow.
    // With scale 1, 3 gives 4.5 and so 4.
    const auto rule = []<class T>(T x, int scale) { return scaled<T>(double{1} * x * x, scale); };
    // The largest squares lie just below 2^16 and 2^32, or at 2^30 for 16s. 255 * 255 gives 1 at
    // scale 16 and 0 at 17.
    const auto scales = {0, 1, 2, 3, 4, 7, 8, 15, 16, 17, 18, 30, 31, 32, 33, 64, INT32_MAX, -1, -7, -8, -14, -15, -16, INT32_MIN};
    compareWithRule({SCALED(Sqr, 8u, C1), SCALED(Sqr, 8u, C3), SCALED(Sqr, 8u, C4), SCALED(Sqr, 8u, AC4)}, scales, rule, never);
    compareWithRule({SCALED(Sqr, 16u, C1), SCALED(Sqr, 16u, C3), SCALED(Sqr, 16u, C4), SCALED(Sqr, 16u, AC4)}, scales, rule, never);
    compareWithRule({SCALED(Sqr, 16s, C1), SCALED(Sqr, 16s, C3), SCALED(Sqr, 16s, C4), SCALED(Sqr, 16s, AC4)}, scales, rule, never);
    compareWithRule(
        {UNSCALED(Sqr, 32f, C1), UNSCALED(Sqr, 32f, C3), UNSCALED(Sqr, 32f, C4), UNSCALED(Sqr, 32f, AC4)}, {0},
        [](float x, int) { return x * x; }, never);
}

TEST(Functions, SquareRoots)
{
    const auto rule = []<class T>(T x, int scale) { return x < 0 ? T{0} : scaled<T>(std::sqrt(double{1} * x), scale); };
    // NaN fails x >= 0 as well, so it warns like a negative number.
    const auto warning = [](auto x) { return x >= 0 ? StatusOk : StatusSqrtNegative; };
    const auto scales = {0, 1, 2, 4, 5, 8, 9, 10, 64, INT32_MAX, -1, -2, -7, -8, -9, -14, -15, -16, -17, INT32_MIN};
    compareWithRule({SCALED(Sqrt, 8u, C1), SCALED(Sqrt, 8u, C3), SCALED(Sqrt, 8u, AC4)}, scales, rule, never);
    compareWithRule({SCALED(Sqrt, 16u, C1), SCALED(Sqrt, 16u, C3), SCALED(Sqrt, 16u, AC4)}, scales, rule, never);
    compareWithRule({SCALED(Sqrt, 16s, C1), SCALED(Sqrt, 16s, C3), SCALED(Sqrt, 16s, AC4)}, scales, rule, warning);

    // Its form from one image to another doesn't exist.
    const auto c4 = Function<float>{"Sqrt_32f_C4", C4,
                                    [](auto src, int srcStep, auto dst, int dstStep, RoiSize roi, int) {
                                        // Steps are in bytes, hence the casts, and a pixel of four
                                        // floats takes 16. Copying only the pixels leaves the gaps
                                        // of dst as they were.
                                        for (int y = 0; y < roi.height; ++y)
                                            std::memcpy((char*)dst + y * dstStep, (const char*)src + y * srcStep, 16 * roi.width);
                                        return qraiSqrt_32f_C4IR(dst, dstStep, roi);
                                    },
                                    [](auto image, int step, RoiSize roi, int) { return qraiSqrt_32f_C4IR(image, step, roi); }};
    compareWithRule(
        {UNSCALED(Sqrt, 32f, C1), UNSCALED(Sqrt, 32f, C3), UNSCALED(Sqrt, 32f, AC4), c4}, {0},
        [](float x, int) { return x >= 0 ? std::sqrt(x) : -std::numeric_limits<float>::quiet_NaN(); }, warning);
}

TEST(Functions, WarningsIgnoreAlphaAndDontStop)
{
    float pixels[3][4] = {{4, 4, 4, -1}, {4, 4, 4, -1}, {4, 4, 4, -1}};
    EXPECT_EQ(qraiSqrt_32f_AC4IR(pixels[0], 16, {1, 3}), StatusOk);
    pixels[1][2] = -4;
    // The -4 in row 1 sets the status, yet row 2 is still computed: its 4 became 2 in the first
    // call and now becomes the root of 2.
    EXPECT_EQ(qraiSqrt_32f_AC4IR(pixels[0], 16, {1, 3}), StatusSqrtNegative);
    EXPECT_EQ(pixels[2][2], std::sqrt(2.f));
    EXPECT_EQ(pixels[2][3], -1);
}

TEST(Functions, ComplementsAreTheirOwnInverse)
{
    const int32_t top = INT32_MIN;
    // Values from 0 up stay. A negative one keeps its sign bit while the other bits turn into its
    // magnitude: -5 becomes INT32_MIN + 5, and the same step leads back to -5. INT32_MIN maps to
    // itself.
    const std::vector<int32_t> values = {0, 5, -1, -5, INT32_MAX, top}, complements = {0, 5, top + 1, top + 5, INT32_MAX, top};
    std::vector<int32_t> image = values;
    EXPECT_EQ(qraiComplement_32s_C1IR(image.data(), 12, {3, 2}), StatusOk);
    EXPECT_EQ(image, complements);
    EXPECT_EQ(qraiComplement_32s_C1IR(image.data(), 12, {3, 2}), StatusOk);
    EXPECT_EQ(image, values);
    EXPECT_EQ(qraiComplement_32s_C1IR(nullptr, 0, {0, 1}), StatusNullPointer);
    EXPECT_EQ(qraiComplement_32s_C1IR(image.data(), 0, {0, 1}), StatusBadStep);
}

TEST(Functions, WrongArgumentsDecideTheStatusInOrder)
{
    int16_t image[4] = {};
    // A null pointer outranks the size here, and the size outranks the step. In
    // qraiComplement_32s_C1IR above, the step comes before the size.
    EXPECT_EQ(qraiAbs_16s_C3R(nullptr, 0, image, 2, {0, 1}), StatusNullPointer);
    EXPECT_EQ(qraiSqr_16s_C4IRSfs(image, 0, {1, 0}, 0), StatusBadSize);
    EXPECT_EQ(qraiSqrt_16s_C1RSfs(image, 2, image, 0, {1, 1}, 0), StatusBadStep);
}

TEST(Functions, OnlyWholeElementsOfAStepCount)
{
    // In C1 and C3 images; C4 images take it as it is.
    const int16_t src[] = {-1, -2, -3};
    int16_t dst[4] = {};
    // 3 bytes hold one whole int16_t, so the second row starts at src[1]. The step of 1 below
    // holds none, and all three rows read src[0].
    EXPECT_EQ(qraiAbs_16s_C1R(src, 3, dst, 4, {1, 2}), StatusOk);
    EXPECT_EQ(std::vector<int>(dst, dst + 3), (std::vector<int>{1, 0, 2}));
    EXPECT_EQ(qraiAbs_16s_C1R(src, 1, dst, 2, {1, 3}), StatusOk);
    EXPECT_EQ(std::vector<int>(dst, dst + 3), (std::vector<int>{1, 1, 1}));
}
