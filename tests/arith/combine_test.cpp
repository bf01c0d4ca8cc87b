/*
 * Checks the functions that add, subtract and multiply images against a reference computed element
 * by element. Macros build tables of Form entries, which give functions of different signatures
 * one shape. compareWithReference runs the entries on random images, and expected derives the
 * wanted element from the entry's name, rounding it through rounded. Wanted images begin as copies
 * of the destination, so elements that a layout doesn't process must stay as they were. The other
 * tests pin worked values, extreme products, float rules, the order of argument checks and unusual
 * steps.
 */
#include <qrai/arith.h>

#include "support/images.hpp"

#include <cmath>
#include <string>

using namespace qrai;
using namespace qrai::test;

namespace {

/// One row of the table of functions: an operation on one type and layout, with its in-place form. Functions with
/// constants take them from the first pixel of the right image.
template <class T> struct Form {
    const char* name;
    Layout layout;
    bool constants;
    // The right operand comes first, so Sub gives the second image minus the first: 200 and 100
    // passed in that order give -100, which 8u saturates to 0.
    StatusCode (*apart)(const T* right, int, const T* left, int, T*, int, RoiSize, int);
    StatusCode (*inPlace)(const T* right, int, T* left, int, RoiSize, int);
};

// C1 functions take their constant by value and the others by pointer, so the return type depends
// on the layout, which must be known at compile time.
template <Layout layout, class T> auto values(const T* pixel)
{
    if constexpr (layout == C1) return *pixel;
    else return pixel;
}

#define SCALED(operation, tag, layout) \
    { \
#operation "_" #tag "_" #layout, layout, false, qrai##operation##_##tag##_##layout##RSfs, \
            qrai##operation##_##tag##_##layout##IRSfs \
    }
// The lambdas capture nothing, so they convert to the function pointers of Form. They drop the
// scale factor, which these functions don't take.
#define UNSCALED(operation, tag, layout) \
    { \
#operation "_" #tag "_" #layout, layout, false, \
     [](auto a, int as, auto b, int bs, auto d, int ds, RoiSize roi, int) { return qrai##operation##_##tag##_##layout##R(a, as, b, bs, d, ds, roi); }, \
     [](auto a, int as, auto d, int ds, RoiSize roi, int) { return qrai##operation##_##tag##_##layout##IR(a, as, d, ds, roi); } \
    }
// Functions with constants take the left image first, so the lambdas swap the operands. The step
// of the right image is ignored because only its first pixel is read.
#define SCALED_CONSTANT(operation, tag, layout) \
    { \
#operation "_" #tag "_" #layout, layout, true, \
     [](auto a, int, auto b, int bs, auto d, int ds, RoiSize roi, int scale) { return qrai##operation##_##tag##_##layout##RSfs(b, bs, values<layout>(a), d, ds, roi, scale); }, \
     [](auto a, int, auto d, int ds, RoiSize roi, int scale) { return qrai##operation##_##tag##_##layout##IRSfs(values<layout>(a), d, ds, roi, scale); } \
    }
#define UNSCALED_CONSTANT(operation, tag, layout) \
    { \
#operation "_" #tag "_" #layout, layout, true, \
     [](auto a, int, auto b, int bs, auto d, int ds, RoiSize roi, int) { return qrai##operation##_##tag##_##layout##R(b, bs, values<layout>(a), d, ds, roi); }, \
     [](auto a, int, auto d, int ds, RoiSize roi, int) { return qrai##operation##_##tag##_##layout##IR(values<layout>(a), d, ds, roi); } \
    }

#define REAL(form, operation, tag) form(operation, tag, C1), form(operation, tag, C3), form(operation, tag, C4), form(operation, tag, AC4)
#define COMPLEX(form, operation, tag) form(operation, tag, C1), form(operation, tag, C3), form(operation, tag, AC4)
// Pasting _CONSTANT to the name of the form picks the macro for constants, so a form passed here
// needs a partner of that name. REAL yields 24 entries, COMPLEX 18.
#define ALL(layouts, form, tag) \
    { \
        layouts(form, Add, tag), layouts(form, Sub, tag), layouts(form, Mul, tag), layouts(form##_CONSTANT, AddC, tag), \
            layouts(form##_CONSTANT, SubC, tag), layouts(form##_CONSTANT, MulC, tag) \
    }

/// Long doubles hold every sum and product of integers; those of floats are defined by doubles.
template <class T> using Number = std::conditional_t<std::is_floating_point_v<Part<T>>, double, long double>;
// The largest magnitude is the imaginary part of a 32sc product whose parts are all -2^31: 2^62 +
// 2^62 = 2^63. Where long double is no wider than double, the build stops here instead of
// comparing with inexact values.
static_assert(std::numeric_limits<long double>::digits >= 64);

/// The exact value times 2^-scale, to nearest, saturated. Halves become even, or the value is a double and halves go away
/// from zero.
template <class T> T rounded(Number<T> exact, int scale, bool away)
{
    if constexpr (std::is_floating_point_v<T>) return static_cast<T>(exact);
    else {
        // The clamp comes before the minus sign because -INT32_MIN overflows. 2^999 is still
        // finite, so zero times it stays 0 instead of becoming NaN.
        const Number<T> factor = std::ldexp(1.0L, -std::clamp(scale, -999, 999));
        // Narrowing to double before scaling can turn a near half into a half: 2^62 - 1 becomes
        // 2^62, so scale factor 63 gives 1 here, where the other branch gives 0.
        const Number<T> nearest = away ? std::round(static_cast<double>(exact) * factor) : std::nearbyint(exact * factor);
        // The clamp must precede the cast, since converting a floating-point value outside the
        // integer's range is undefined.
        return static_cast<T>(std::clamp<Number<T>>(nearest, std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
    }
}

// The operation is read from the name: its first letter is A, S or M, and "Scale" anywhere in it
// marks a scaled product. Renaming an entry therefore changes what it is compared with.
template <class T> T expected(const Form<T>& form, T left, T right, int scale)
{
    const std::string operation = form.name;
    const bool away = std::is_same_v<T, Complex32s> && form.constants && form.layout != C1;
    const auto round = [=](Number<T> exact) { return rounded<Part<T>>(exact, scale, away); };
    const auto element = [&](Number<T> x, Number<T> y) {
        // The product is divided by the type's maximum and its fraction dropped: for 8u, 200 * 100
        // / 255 = 78.4 becomes 78.
        if (operation.find("Scale") != operation.npos) return round(std::floor(x * y / std::numeric_limits<Part<T>>::max()));
        return round(operation[0] == 'A' ? x + y : operation[0] == 'S' ? x - y : x * y);
    };
    if constexpr (PartOf<T>::count == 1) return element(left, right);
    else {
        const Number<T> a = left.re, b = left.im, c = right.re, d = right.im;
        // Each part is rounded once, after both products are combined. Rounding or saturating the
        // products separately would give other results.
        if (operation[0] == 'M') return {round(a * c - b * d), round(a * d + b * c)};
        return {element(a, c), element(b, d)};
    }
}

template <class T> void compareWithReference(const std::vector<Form<T>>& forms, const std::vector<int>& scales)
{
    Random random;
    for (const Form<T>& form : forms)
        for (int scale : scales) {
            const int width = random.between(1, scale == 0 ? 300 : 70), height = random.between(1, 4), elements = form.layout.elements;
            const int gap = random.between(0, 1) * random.between(1, 9);
            const auto right = TestImage<T>(width, height, elements, gap).randomise(random);
            // The left image draws a gap of its own, so a function that mixes up the steps of its
            // images can be caught.
            const auto left = TestImage<T>(width, height, elements, random.between(0, 5)).randomise(random);
            const auto before = TestImage<T>(width, height, elements, gap).randomise(random);

            auto want = before;
            auto wantInPlace = left;
            for (int y = 0; y < height; ++y)
                for (int i = 0; i < width * elements; ++i) {
                    // A skipped element keeps the value of before in want and that of left in
                    // wantInPlace.
                    if (i % elements >= form.layout.processed) continue;
                    const T operand = form.constants ? right.data()[i % elements] : right.row(y)[i];
                    want.row(y)[i] = wantInPlace.row(y)[i] = expected(form, left.row(y)[i], operand, scale);
                }

            SCOPED_TRACE(testing::Message() << form.name << ", scale factor " << scale);
            auto got = before;
            // ASSERT leaves this function at the first mismatch, so the remaining entries and
            // scale factors of the table aren't tried.
            ASSERT_EQ(form.apart(right.data(), right.step, left.data(), left.step, got.data(), got.step, got.size(), scale), StatusOk);
            ASSERT_TRUE(identical(got, want));
            auto inPlace = left;
            ASSERT_EQ(form.inPlace(right.data(), right.step, inPlace.data(), inPlace.step, inPlace.size(), scale), StatusOk);
            ASSERT_TRUE(identical(inPlace, wantInPlace));
        }
}

}  // namespace

TEST(Combine, EveryFormComputesWhatItsNameSays)
{
    const std::vector<int> scales = {0,  1,  2,  5,         8,  9,  15, 16,  17,  18,  31,  32,  33,
                                     63, 64, 65, INT32_MAX, -1, -3, -8, -15, -16, -30, -31, -32, INT32_MIN};
    // The type is spelled out because T can't be deduced from a braced list.
    compareWithReference<uint8_t>(ALL(REAL, SCALED, 8u), scales);
    compareWithReference<uint16_t>(ALL(REAL, SCALED, 16u), scales);
    compareWithReference<int16_t>(ALL(REAL, SCALED, 16s), scales);
    compareWithReference<Complex16s>(ALL(COMPLEX, SCALED, 16sc), scales);
    compareWithReference<Complex32s>(ALL(COMPLEX, SCALED, 32sc), scales);

    // Unscaled functions ignore the factor, so four zeros simply repeat each entry with new random
    // sizes and pixels.
    const std::vector<int> none = {0, 0, 0, 0};
    compareWithReference<float>(ALL(REAL, UNSCALED, 32f), none);
    compareWithReference<Complex32f>(ALL(COMPLEX, UNSCALED, 32fc), none);
    compareWithReference<uint8_t>({REAL(UNSCALED, MulScale, 8u), REAL(UNSCALED_CONSTANT, MulCScale, 8u)}, none);
    compareWithReference<uint16_t>({REAL(UNSCALED, MulScale, 16u), REAL(UNSCALED_CONSTANT, MulCScale, 16u)}, none);
}

TEST(Combine, KnownValues)
{
    // The difference is y - x, as x is passed first. For 40, 100 and factor -2 the sum 140 * 4
    // saturates to 255 and the difference is 60 * 4 = 240. Halves go to even: 3 / 2 and 5 / 2 both
    // give 2.
    struct {
        int x, y, scale, sum, difference, product;
    } cases[] = {
        {200, 100, 0, 255, 0, 255},   {200, 100, 1, 150, 0, 255}, {1, 2, 1, 2, 0, 1},      {2, 3, 1, 2, 0, 3},
        {40, 100, -2, 255, 240, 255}, {255, 255, 9, 1, 0, 127},   {128, 128, 9, 0, 0, 32}, {255, 255, 16, 0, 0, 1},
        {255, 255, 17, 0, 0, 0},      {16, 16, 9, 0, 0, 0},       {0, 1, -8, 255, 255, 0}, {0, 0, INT32_MIN, 0, 0, 0},
    };
    for (auto [x, y, scale, sum, difference, product] : cases) {
        const uint8_t a = uint8_t(x), b = uint8_t(y);
        uint8_t result = 77;
        SCOPED_TRACE(testing::Message() << x << " and " << y << ", scale factor " << scale);
        EXPECT_EQ(qraiAdd_8u_C1RSfs(&a, 1, &b, 1, &result, 1, {1, 1}, scale), StatusOk);
        EXPECT_EQ(result, sum);
        EXPECT_EQ(qraiSub_8u_C1RSfs(&a, 1, &b, 1, &result, 1, {1, 1}, scale), StatusOk);
        EXPECT_EQ(result, difference);
        EXPECT_EQ(qraiMul_8u_C1RSfs(&a, 1, &b, 1, &result, 1, {1, 1}, scale), StatusOk);
        EXPECT_EQ(result, product);
    }
}

TEST(Combine, TheLargestComplexProductsDontOverflow)
{
    // Squaring this gives the real part 2^30 - 2^30 = 0 and the imaginary part 2^31, one more than
    // an int32_t holds. Factor 16 leaves 32768, which saturates, and 32 leaves a half, which
    // becomes 0.
    const Complex16s low16 = {INT16_MIN, INT16_MIN};
    // Here the imaginary part is 2^63, one more than an int64_t holds, and factor 64 leaves
    // exactly a half.
    const Complex32s low32 = {INT32_MIN, INT32_MIN}, three32[3] = {low32, low32, low32};
    for (auto [scale, im] : {std::pair{0, 32767}, {16, 32767}, {17, 16384}, {31, 1}, {32, 0}}) {
        Complex16s result = {7, 7};
        EXPECT_EQ(qraiMul_16sc_C1RSfs(&low16, 4, &low16, 4, &result, 4, {1, 1}, scale), StatusOk);
        EXPECT_EQ(std::pair(result.re, result.im), std::pair(int16_t(0), int16_t(im))) << scale;
    }
    // Of several channels with constants, halves are rounded away from zero.
    for (auto [scale, im, imOfThree] : {std::tuple{0, INT32_MAX, INT32_MAX}, {63, 1, 1}, {64, 0, 1}, {65, 0, 0}}) {
        Complex32s result[3] = {{7, 7}};
        EXPECT_EQ(qraiMulC_32sc_C1RSfs(&low32, 8, low32, result, 8, {1, 1}, scale), StatusOk);
        EXPECT_EQ(std::pair(result->re, result->im), std::pair(0, im)) << scale;
        EXPECT_EQ(qraiMulC_32sc_C3RSfs(three32, 24, three32, result, 24, {1, 1}, scale), StatusOk);
        EXPECT_EQ(std::pair(result->re, result->im), std::pair(0, imOfThree)) << scale;
    }
}

TEST(Combine, FloatsFollowTheUsualRules)
{
    const float infinity = INFINITY, source[4] = {-0.0f, infinity, 3e38f, NAN};
    float result[4];
    EXPECT_EQ(qraiAddC_32f_C1R(source, 16, 0.0f, result, 16, {4, 1}), StatusOk);
    // -0 + 0 is +0, so the sign is lost, whereas the product of -0 and 0 below keeps it.
    EXPECT_FALSE(std::signbit(result[0]));
    EXPECT_EQ(qraiSubC_32f_C1R(source, 16, infinity, result, 16, {4, 1}), StatusOk);
    EXPECT_TRUE(std::isnan(result[1]));
    EXPECT_EQ(qraiMulC_32f_C1R(source, 16, 0.0f, result, 16, {4, 1}), StatusOk);
    EXPECT_TRUE(std::signbit(result[0]) && std::isnan(result[1]) && result[2] == 0 && std::isnan(result[3]));
    EXPECT_EQ(qraiMulC_32f_C1R(source, 16, 2.0f, result, 16, {4, 1}), StatusOk);
    EXPECT_EQ(result[2], infinity);
}

TEST(Combine, WrongArgumentsDecideTheStatusInOrder)
{
    uint8_t bytes[64] = {}, *const noBytes = nullptr;
    uint16_t words[64] = {};
    Complex32f complex[16] = {};
    // C1 looks at pointers first, C3 and C4 at the width; 16u also at the height.
    EXPECT_EQ(qraiAdd_8u_C1RSfs(nullptr, 8, bytes, 8, bytes, 8, {0, 1}, 0), StatusNullPointer);
    EXPECT_EQ(qraiAdd_8u_C3RSfs(nullptr, 8, bytes, 8, bytes, 8, {0, 1}, 0), StatusBadSize);
    // With a zero height, 8u still reports the null pointer, while 16u reports the size.
    EXPECT_EQ(qraiMul_8u_C3RSfs(nullptr, 8, bytes, 8, bytes, 8, {1, 0}, 0), StatusNullPointer);
    EXPECT_EQ(qraiMul_16u_C3RSfs(nullptr, 8, words, 8, words, 8, {1, 0}, 0), StatusBadSize);
    EXPECT_EQ(qraiAdd_8u_C1RSfs(bytes, 8, bytes, 8, bytes, 8, {1, -1}, 0), StatusBadSize);
    // With constants, pointers always come first.
    EXPECT_EQ(qraiAddC_8u_C3RSfs(bytes, 8, nullptr, bytes, 8, {0, 1}, 0), StatusNullPointer);
    EXPECT_EQ(qraiAddC_16u_C3RSfs(words, 8, words, words, 8, {0, 1}, 0), StatusBadSize);
    EXPECT_EQ(qraiMulC_8u_C1IRSfs(0, noBytes, 8, {0, 1}, 99), StatusNullPointer);
    // Only complex images have their steps checked, after the size.
    EXPECT_EQ(qraiAdd_32fc_C1R(complex, 8, complex, 8, complex, 0, {1, 1}), StatusBadStep);
    EXPECT_EQ(qraiAdd_32fc_C1R(complex, 8, complex, 8, complex, 0, {1, 0}), StatusBadSize);
    EXPECT_EQ(qraiMulC_32fc_C3IR(complex, complex, 0, {1, 1}), StatusBadStep);
    // Scaled products have theirs checked before it, but for the size of C3 and C4 images.
    EXPECT_EQ(qraiMulScale_8u_C1R(bytes, 8, bytes, 8, bytes, 0, {0, 1}), StatusBadStep);
    EXPECT_EQ(qraiMulScale_8u_C3R(nullptr, 8, bytes, 8, bytes, 0, {1, 0}), StatusBadSize);
    EXPECT_EQ(qraiMulScale_8u_C3R(nullptr, 8, bytes, 8, bytes, 0, {1, 1}), StatusNullPointer);
    EXPECT_EQ(qraiMulCScale_8u_C3R(bytes, 8, bytes, bytes, 0, {0, 1}), StatusBadStep);
}

TEST(Combine, StepsAreUsedAsGiven)
{
    const uint8_t rows[3] = {1, 2, 3};
    uint8_t upwards[3] = {}, same[3] = {};
    // Step 0 reads rows[0] for each row, and step -1 fills the result from its end: 1 + 1, 2 + 1
    // and 3 + 1 land in elements 2, 1 and 0.
    EXPECT_EQ(qraiAdd_8u_C1RSfs(rows, 1, rows, 0, upwards + 2, -1, {1, 3}, 0), StatusOk);
    EXPECT_EQ(std::vector<int>(upwards, upwards + 3), (std::vector<int>{4, 3, 2}));
    // All three rows land on one byte, 2, then 4, then 6, so the result depends on rows being
    // handled from first to last.
    EXPECT_EQ(qraiAdd_8u_C1RSfs(rows, 1, rows, 1, same, 0, {1, 3}, 0), StatusOk);
    EXPECT_EQ(std::vector<int>(same, same + 3), (std::vector<int>{6, 0, 0}));
    // In place with step 0, each row adds 5 to the result of the one before: 6 + 3 * 5 = 21.
    EXPECT_EQ(qraiAddC_8u_C1IRSfs(5, same, 0, {1, 3}, 0), StatusOk);
    EXPECT_EQ(same[0], 21);
}
