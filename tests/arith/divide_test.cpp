/*
 * Checks division by images and by constants against models of the functions' arithmetic, whose
 * rounding differs by type, layout and scale factor. compareWithRules fills random images, gets
 * the wanted elements from byImage, byConstant or byZero, and then calls the four functions of a
 * Forms entry. A zero in a divisor image only changes the status to a warning and the image is
 * still written, while a zero constant is refused. The functions with a rounding mode are compared
 * with exact integer fractions instead, through roundedQuotient.
 */
#include <qrai/arith.h>

#include "core/entry.hpp"
#include "support/images.hpp"
#include "support/rounding.hpp"

#include <cmath>

using namespace qrai;
using namespace qrai::test;

namespace {

/// The functions of one type and layout, all with the arguments of the longest.
template <class T> struct Forms {
    const char* name;
    Layout layout;
    // The divisor image comes first and the dividend second; swapping them still compiles.
    StatusCode (*image)(const T*, int, const T*, int, T*, int, RoiSize, int);
    StatusCode (*imageInPlace)(const T*, int, T*, int, RoiSize, int);
    // Here the dividend comes first, followed by a pointer to one constant per channel.
    StatusCode (*constants)(const T*, int, const T*, T*, int, RoiSize, int);
    StatusCode (*constantsInPlace)(const T*, T*, int, RoiSize, int);
};

// Naming the type Forms<t_...> lets compareWithRules deduce T from a braced list. The lambdas
// bring C1 and the other layouts to one signature by passing the constants through each<layout>.
#define SCALED(tag, layout) \
    Forms<t_##tag> \
    { \
#tag "_" #layout, layout, qraiDiv_##tag##_##layout##RSfs, qraiDiv_##tag##_##layout##IRSfs, \
        [](auto s, int ss, auto v, auto d, int ds, RoiSize roi, int scale) { return qraiDivC_##tag##_##layout##RSfs(s, ss, each<layout>(v), d, ds, roi, scale); }, \
        [](auto v, auto d, int ds, RoiSize roi, int scale) { return qraiDivC_##tag##_##layout##IRSfs(each<layout>(v), d, ds, roi, scale); } \
    }
// These functions have no scale factor, so the lambdas accept one and drop it.
#define FLOAT(tag, layout) \
    Forms<t_##tag> \
    { \
#tag "_" #layout, layout, \
        [](auto a, int as, auto b, int bs, auto d, int ds, RoiSize roi, int) { return qraiDiv_##tag##_##layout##R(a, as, b, bs, d, ds, roi); }, \
        [](auto a, int as, auto d, int ds, RoiSize roi, int) { return qraiDiv_##tag##_##layout##IR(a, as, d, ds, roi); }, \
        [](auto s, int ss, auto v, auto d, int ds, RoiSize roi, int) { return qraiDivC_##tag##_##layout##R(s, ss, each<layout>(v), d, ds, roi); }, \
        [](auto v, auto d, int ds, RoiSize roi, int) { return qraiDivC_##tag##_##layout##IR(each<layout>(v), d, ds, roi); } \
    }

// ---------------------------------------------------------------------------------------------------------------------
// The rules, step by step: x is divided by y, which isn't zero, and multiplied by f = 2^-scale. Equal constants for all
// channels (uniform) take a way of their own.
// ---------------------------------------------------------------------------------------------------------------------

/// A positive value to the nearest integer. Halves go to the even one, and so does what a float can't tell from a half.
int nearestInFloat(double value)
{
    // For a positive value the cast rounds down, so up is the value with halves rounded up. 2.5
    // gives sum 3 and an odd up of 3, hence 2; 3.5 gives 4, which is even and stays. Comparing as
    // floats also catches sums that are only nearly whole.
    const double sum = value + 0.5;
    const int up = int(sum);
    return up % 2 == 1 && float(sum) == float(up) ? up - 1 : up;
}

int16_t nearest16s(double value, bool throughFloat)
{
    if (value < -32768) return -32768;
    if (throughFloat) value = float(value);
    if (value > 32767) return 32767;
    // Adding 32768 makes the value non-negative, as nearestInFloat needs, and keeps odd and even
    // apart because 32768 is even. It also coarsens the comparison there: floats from 32768 to
    // 65536 are 1/256 apart, so more quotients pass for halves.
    return int16_t(nearestInFloat(value + 32768) - 32768);
}

template <class T> T nearestPart(double value)
{
    if constexpr (std::is_same_v<T, float>) return float(value);
    // This isn't a no-op. A sum from 32768 up is rounded to a multiple of 2^-37, so a positive
    // value within 2^-38 of a half becomes that half. Simplifying the expression would change
    // which way such values go.
    if constexpr (std::is_same_v<T, int16_t>) value = value + 32768 - 32768;
    return saturated<T>(std::nearbyint(value));
}

// The result is capped before the cast, because converting a double too large for uint8_t is
// undefined. As in the other overloads for images, y must not be zero.
uint8_t byImage(uint8_t x, uint8_t y, double f) { return uint8_t(std::min(std::nearbyint(x * f / y), 255.0)); }
uint8_t byConstant(uint8_t x, uint8_t y, double f, Layout, bool) { return byImage(x, y, f); }

uint16_t byImage(uint16_t x, uint16_t y, double f)
{
    // The quotient in fixed point with 16 fraction bits, cut off rather than rounded. The cap
    // keeps it within 32 bits when a negative scale factor makes it huge.
    const uint64_t fixed = uint64_t(std::min(std::floor(65536.0 * x * f / y), 0xFFFFFFFFp0));
    // An even whole part goes up from the fraction 0x8001, an odd one already from 0x7FFF. So 5 /
    // 2 = 0x28000 gives 2 and 7 / 2 = 0x38000 gives 4, but an odd number and slightly less than a
    // half can go up too. 64 bits keep the sum from wrapping.
    return uint16_t(std::min<uint64_t>((fixed + 0x7FFF + 2 * (fixed >> 16 & 1)) >> 16, 65535));
}
uint16_t byConstant(uint16_t x, uint16_t y, double f, Layout layout, bool uniform)
{
    // A single channel is always uniform, so C1 takes the way of the float reciprocal below, and
    // so do C3 and C4 with equal constants.
    if (!uniform || layout == AC4) return byImage(x, y, f);
    return uint16_t(nearestInFloat(std::min(double(x) * float(1.0 / y * f), 65535.0)));
}

// The quotient is narrowed to a float first only for scale factors of 0 or less, where f is at
// least 1.
int16_t byImage(int16_t x, int16_t y, double f) { return nearest16s(x * f / y, f >= 1); }
int16_t byConstant(int16_t x, int16_t y, double f, Layout layout, bool)
{
    if (layout != C1) return byImage(x, y, f);
    // The constant becomes one float factor. The bounds for narrowing the product aren't
    // symmetric: with f = 1, dividing by 1 gives the factor 1, which isn't above 1, but dividing
    // by -1 gives -1, which is below the lower bound.
    return nearest16s(double(x) * float(f / y), f / y < -0.9998999834060669 || float(f / y) > 1);
}

float byImage(float x, float y, double) { return x / y; }
// The reciprocal is rounded to a float before multiplying, so the result can differ from x / y in
// its last bits. This models divisors whose reciprocal fits a float.
float byConstant(float x, float y, double, Layout, bool) { return x * float(1.0 / y); }

template <class T> T byImage(T x, T y, double f)
{
    using P = Part<T>;
    // Multiplies by the conjugate of y over its squared magnitude. The reciprocal is taken once
    // and multiplied in, because dividing each part by the square could round differently.
    const double a = x.re, b = x.im, c = y.re, d = y.im, reciprocal = 1 / (c * c + d * d);
    return {nearestPart<P>((a * c + b * d) * reciprocal * f), nearestPart<P>((b * c - a * d) * reciprocal * f)};
}
template <class T> T byConstant(T x, T y, double f, Layout layout, bool)
{
    using P = Part<T>;
    constexpr bool narrow = std::is_same_v<P, int16_t>;
    if (narrow && layout != C1) return byImage(x, y, f);
    const double c = y.re, d = y.im, square = c * c + d * d;
    // The factor is f / y, worked out before any pixel. The groupings aren't interchangeable, as
    // they round differently in the last bits. For y = 2i the square is 4 and the factor -0.5i, so
    // 2 + 4i becomes 2 - i.
    double re = narrow ? c * (f / square) : c / square * f, im = narrow ? -(d * (f / square)) : -d / square * f;
    if constexpr (std::is_same_v<P, float>) re = float(re), im = float(im);
    return {nearestPart<P>(x.re * re - x.im * im), nearestPart<P>(x.re * im + x.im * re)};
}

/// What a zero divisor gives.
template <class T> T byZero(T x)
{
    // The minus sets the sign bit of the NaN.
    constexpr float nan = -std::numeric_limits<float>::quiet_NaN();
    if constexpr (std::is_same_v<T, Complex32f>) return {nan, nan};
    else if constexpr (PartOf<T>::count == 2) return {0, 0};
    else if constexpr (std::is_same_v<T, float>) return x > 0 ? INFINITY : x < 0 ? -INFINITY : nan;
    else return x > 0 ? std::numeric_limits<T>::max() : x < 0 ? std::numeric_limits<T>::min() : T{0};
}

template <class T> bool isZero(T x)
{
    if constexpr (PartOf<T>::count == 2) return x.re == 0 && x.im == 0;
    else return x == 0;
}

template <class T> void compareWithRules(std::initializer_list<Forms<T>> forms)
{
    Random random;
    for (const Forms<T>& form : forms)
        for (int scale : {0, 1, 2, 5, 8, 9, 15, 16, 17, 40, INT32_MAX, -1, -3, -8, -15, -16, -31, -32, INT32_MIN}) {
            SCOPED_TRACE(testing::Message() << form.name << ", scale factor " << scale);
            const int width = random.between(1, scale == 1 ? 1000 : 70), height = random.between(1, 4), elements = form.layout.elements;
            const int gap = random.between(0, 1) * random.between(1, 9);
            // The clamp keeps the minus sign from overflowing on INT32_MIN and 2^99 well inside
            // the range of a float. Float types have no scale factor, so theirs is 1.
            const double f = std::is_floating_point_v<Part<T>> ? 1 : std::ldexp(1, -std::clamp(scale, -99, 99));
            auto x = TestImage<T>(width, height, elements, gap).randomise(random);
            auto y = TestImage<T>(width, height, elements, random.between(0, 5)).randomise(random);
            const auto before = TestImage<T>(width, height, elements, gap).randomise(random);
            T values[4];
            // Zero constants are drawn again, since they are refused with a status of their own,
            // which KnownValues covers.
            for (T& value : values) do
                    value = TestImage<T>(1, 1).randomise(random).at(0, 0);
                while (isZero(value));
            if (random.between(0, 1)) std::fill_n(values, 4, values[0]);
            // Only processed channels count: for AC4 the fourth constant may differ and the others
            // still be uniform.
            const bool uniform =
                std::count_if(values, values + form.layout.processed, [&](T v) { return !std::memcmp(&v, values, sizeof v); })
                == form.layout.processed;

            auto want = before, wantInPlace = x, wantByConstants = before, wantByConstantsInPlace = x;
            // With nonzero divisors these results are 0 anyway: at scale factor 17 the largest is
            // 65535 / 131072, just under a half. The difference shows at a zero divisor, which
            // gives 0 and no warning instead of the maximum.
            const bool blind = std::is_same_v<T, uint16_t> && form.layout == AC4 && scale > 16;  // doesn't look at its divisors
            bool warned = false;
            for (int row = 0; row < height; ++row)
                for (int i = 0; i < width * elements; ++i) {
                    if (i % elements >= form.layout.processed) continue;
                    const T a = x.row(row)[i], b = y.row(row)[i];
                    // Placed after the skip above, so a zero in an unprocessed channel raises no
                    // warning.
                    warned |= isZero(b) && !blind;
                    // byZero must be chosen before byImage, whose formulas would divide by zero
                    // and convert an infinity or NaN to an integer.
                    want.row(row)[i] = wantInPlace.row(row)[i] = blind ? T{} : isZero(b) ? byZero(a) : byImage(a, b, f);
                    wantByConstants.row(row)[i] = wantByConstantsInPlace.row(row)[i] =
                        byConstant(a, values[i % elements], f, form.layout, uniform);
                }

            auto got = before, inPlace = x;
            const StatusCode status = warned ? StatusDivisionByZeroElement : StatusOk;
            ASSERT_EQ(form.image(y.data(), y.step, x.data(), x.step, got.data(), got.step, got.size(), scale), status);
            // The pixels are checked after a warning as well, since a zero element doesn't stop
            // the rest from being divided.
            ASSERT_TRUE(identical(got, want));
            ASSERT_EQ(form.imageInPlace(y.data(), y.step, inPlace.data(), inPlace.step, inPlace.size(), scale), status);
            ASSERT_TRUE(identical(inPlace, wantInPlace));

            auto gotByConstants = before, inPlaceByConstants = x;
            ASSERT_EQ(form.constants(x.data(), x.step, values, gotByConstants.data(), got.step, got.size(), scale), StatusOk);
            ASSERT_TRUE(identical(gotByConstants, wantByConstants)) << "by constants";
            ASSERT_EQ(form.constantsInPlace(values, inPlaceByConstants.data(), x.step, x.size(), scale), StatusOk);
            ASSERT_TRUE(identical(inPlaceByConstants, wantByConstantsInPlace)) << "by constants";
        }
}

}  // namespace

TEST(Div, EveryFormFollowsItsRule)
{
    compareWithRules({SCALED(8u, C1), SCALED(8u, C3), SCALED(8u, C4), SCALED(8u, AC4)});
    compareWithRules({SCALED(16u, C1), SCALED(16u, C3), SCALED(16u, C4), SCALED(16u, AC4)});
    compareWithRules({SCALED(16s, C1), SCALED(16s, C3), SCALED(16s, C4), SCALED(16s, AC4)});
    compareWithRules({SCALED(16sc, C1), SCALED(16sc, C3), SCALED(16sc, AC4)});
    compareWithRules({SCALED(32sc, C1), SCALED(32sc, C3), SCALED(32sc, AC4)});
    compareWithRules({FLOAT(32f, C1), FLOAT(32f, C3), FLOAT(32f, C4), FLOAT(32f, AC4)});
    compareWithRules({FLOAT(32fc, C1), FLOAT(32fc, C3), FLOAT(32fc, AC4)});
}

TEST(Div, KnownValues)
{
    const auto bytes = [](int x, int y, int scale) {
        uint8_t a = uint8_t(x), b = uint8_t(y), image = 77, constant = 77;
        const StatusCode status = qraiDiv_8u_C1RSfs(&b, 1, &a, 1, &image, 1, {1, 1}, scale);
        // A zero element is a warning with a saturated result, while a zero constant is an error
        // that leaves the destination at 77.
        EXPECT_EQ(status, y ? StatusOk : StatusDivisionByZeroElement);
        EXPECT_EQ(qraiDivC_8u_C1RSfs(&a, 1, b, &constant, 1, {1, 1}, scale), y ? StatusOk : StatusDivisionByZero);
        EXPECT_EQ(constant, y ? image : 77);
        return int(image);
    };
    struct {
        int x, y, scale, quotient;
    } cases[] = {
        {10, 4, 0, 2},  {14, 4, 0, 4},      {10, 4, 1, 1},    {10, 4, -1, 5}, {7, 0, 0, 255},  {0, 0, 0, 0},     {255, 1, 9, 0},
        {3, 0, 9, 255}, {1, 255, -16, 255}, {0, 255, -16, 0}, {91, 14, 0, 6}, {203, 7, 1, 14}, {183, 122, 0, 2},
    };
    for (auto [x, y, scale, quotient] : cases) EXPECT_EQ(bytes(x, y, scale), quotient) << x << " / " << y << ", scale factor " << scale;

    // The quotient is 2.5013, which 16s images take for a half.
    const int16_t x = 3762, y = 1504;
    int16_t quotient;
    // nearest16s adds 32768 and a half, giving 32771.0013. The nearest float is 32771, an odd
    // number, so the value counts as a half and goes down to 32770, which is 2 without the offset.
    EXPECT_EQ(qraiDiv_16s_C1RSfs(&y, 2, &x, 2, &quotient, 2, {1, 1}, 0), StatusOk);
    EXPECT_EQ(quotient, 2);
    // With a rounding mode the fraction is exact, so 2.5013 is above a half and goes up.
    EXPECT_EQ(qraiDiv_Round_16s_C1RSfs(&y, 2, &x, 2, &quotient, 2, {1, 1}, RoundModeEven, 0), StatusOk);
    EXPECT_EQ(quotient, 3);

    // Equal constants for all channels are rounded otherwise than different ones.
    const uint16_t pixel[] = {49153, 9, 9}, different[] = {32769, 2, 3}, equal[] = {32769, 32769, 32769};
    uint16_t result[3];
    // 49153 / 32769 is just under 1.5. In fixed point its fraction is 0x7FFF, enough for the odd
    // whole part 1 to go up to 2; 9 / 2 = 4.5 goes to the even 4.
    EXPECT_EQ(qraiDivC_16u_C3RSfs(pixel, 6, different, result, 6, {1, 1}, 0), StatusOk);
    EXPECT_EQ(std::vector<int>(result, result + 3), (std::vector<int>{2, 4, 3}));
    // With the float reciprocal the same quotient stays visibly under 1.5 and goes down to 1.
    EXPECT_EQ(qraiDivC_16u_C3RSfs(pixel, 6, equal, result, 6, {1, 1}, 0), StatusOk);
    EXPECT_EQ(result[0], 1);
}

TEST(Div, ConstantsWhoseReciprocalIsNoFloat)
{
    // The reciprocal of this subnormal is about 1e42, beyond the largest float. Multiplying by an
    // infinity instead would turn the first element, 0, into NaN.
    const float tiny = 1e-42f, src[] = {0, tiny, 3 * tiny};
    float dst[3];
    EXPECT_EQ(qraiDivC_32f_C1R(src, 12, tiny, dst, 12, {3, 1}), StatusOk);
    EXPECT_EQ(std::vector<float>(dst, dst + 3), (std::vector<float>{0, 1, 3}));
    const Complex32f pixel{tiny, 2 * tiny};
    Complex32f quotient;
    // The quotient is (1 + 2i) / i = 2 - i. The square of tiny is about 1e-84, which a double
    // holds but a float would flush to 0.
    EXPECT_EQ(qraiDivC_32fc_C1R(&pixel, 8, {0, tiny}, &quotient, 8, {1, 1}), StatusOk);
    EXPECT_EQ(quotient.re, 2);
    EXPECT_EQ(quotient.im, -1);
}

TEST(Div, WrongArgumentsDecideTheStatusInOrder)
{
    uint8_t bytes[16] = {};
    uint16_t words[16] = {};
    float floats[4] = {1, 1, 1, 1};
    EXPECT_EQ(qraiDiv_8u_C3RSfs(nullptr, 8, bytes, 8, bytes, 8, {1, 0}, 0), StatusNullPointer);
    EXPECT_EQ(qraiDiv_8u_C1RSfs(bytes, 8, bytes, 0, bytes, 8, {1, 0}, 0), StatusBadSize);
    EXPECT_EQ(qraiDiv_8u_C1RSfs(bytes, 8, bytes, 0, bytes, 8, {1, 1}, 0), StatusBadStep);
    // 16u C3 looks at the size before the pointers, while 16u C1 in the next call looks at the
    // pointers first.
    EXPECT_EQ(qraiDiv_16u_C3RSfs(nullptr, 8, words, 8, words, 8, {1, 0}, 0), StatusBadSize);
    EXPECT_EQ(qraiDiv_16u_C1RSfs(nullptr, 8, words, 8, words, 8, {1, 0}, 0), StatusNullPointer);

    // Everything is wrong here, and the next three calls mend one argument at a time: the order is
    // pointers, size, steps and finally the zero constant, for which -0 counts too.
    EXPECT_EQ(qraiDivC_32f_C1R(nullptr, 0, 0, floats, 0, {0, 1}), StatusNullPointer);
    EXPECT_EQ(qraiDivC_32f_C1R(floats, 0, 0, floats, 0, {0, 1}), StatusBadSize);
    EXPECT_EQ(qraiDivC_32f_C1R(floats, 0, 0, floats, 0, {1, 1}), StatusBadStep);
    EXPECT_EQ(qraiDivC_32f_C1R(floats, 4, -0.f, floats, 4, {1, 1}), StatusDivisionByZero);
    EXPECT_EQ(qraiDivC_8u_C3RSfs(bytes, 3, nullptr, bytes, 3, {1, 1}, 0), StatusNullPointer);

    // The mode 3 is invalid in all three calls but is only reported once pointers and steps are
    // right.
    EXPECT_EQ(qraiDiv_Round_8u_C1RSfs(nullptr, 1, bytes, 1, bytes, 1, {1, 1}, 3, 0), StatusNullPointer);
    EXPECT_EQ(qraiDiv_Round_8u_C1RSfs(bytes, 1, bytes, 1, bytes, 0, {1, 1}, 3, 0), StatusBadStep);
    EXPECT_EQ(qraiDiv_Round_8u_C1RSfs(bytes, 1, bytes, 1, bytes, 1, {1, 1}, 3, 0), StatusRoundModeBad);
}

TEST(Div, StepsOf16uImagesAreUsedAsGiven)
{
    const uint16_t rows[] = {10, 20, 30}, divisor = 10;
    uint16_t upwards[3] = {}, byConstant[3] = {};
    // The divisor's step of 0 uses one element for all rows, and the step of -2 bytes writes 1, 2
    // and 3 from the last element back to the first.
    EXPECT_EQ(qraiDiv_16u_C1RSfs(&divisor, 0, rows, 2, upwards + 2, -2, {1, 3}, 0), StatusOk);
    EXPECT_EQ(std::vector<int>(upwards, upwards + 3), (std::vector<int>{3, 2, 1}));
    EXPECT_EQ(qraiDivC_16u_C1RSfs(rows, 2, 10, byConstant + 2, -2, {1, 3}, 0), StatusOk);
    EXPECT_EQ(std::vector<int>(byConstant, byConstant + 3), (std::vector<int>{3, 2, 1}));
}

namespace {

/// x * 2^-scale / y as a fraction of integers, rounded by the mode, saturated.
template <class T> T roundedQuotient(T x, T y, int mode, int scale)
{
    if (y == 0) return byZero(x);
    // Clamping changes no result: quotients of 16-bit values are below 2^16, so dividing by 2^40
    // leaves less than a half, and any nonzero quotient times 2^40 is far out of range.
    scale = std::clamp(scale, -40, 40);
    // The power of two goes to the numerator or the denominator, never into a rounded quotient: 5
    // / 2 with scale factor 1 is the fraction 5 / 4. Widening first gives the shifts room.
    return saturated<T>(quotient(int64_t{x} << std::max(0, -scale), int64_t{y} << std::max(0, scale), mode));
}

template <class T> struct RoundForm {
    Layout layout;
    // The divisor image comes first again, and the rounding mode stands before the scale factor.
    StatusCode (*apart)(const T*, int, const T*, int, T*, int, RoiSize, int, int);
    StatusCode (*inPlace)(const T*, int, T*, int, RoiSize, int, int);
};

#define ROUND(tag, layout) \
    RoundForm<t_##tag> { layout, qraiDiv_Round_##tag##_##layout##RSfs, qraiDiv_Round_##tag##_##layout##IRSfs }

template <class T> void compareWithFractions(std::initializer_list<RoundForm<T>> forms)
{
    Random random;
    for (const RoundForm<T>& form : forms)
        for (int mode : {RoundModeZero, RoundModeEven, RoundModeAway})
            for (int scale : {0, 1, 3, 8, 9, 16, 17, INT32_MAX, -1, -8, -15, -16, -31, -32, INT32_MIN}) {
                SCOPED_TRACE(testing::Message() << sizeof(T) << " bytes, mode " << mode << ", scale factor " << scale);
                const int width = random.between(1, 200), elements = form.layout.elements;
                const auto x = TestImage<T>(width, 2, elements).randomise(random);
                auto y = TestImage<T>(width, 2, elements).randomise(random);
                // Random divisors rarely give exact halves. Small ones do, as in 3 / 2, and the
                // zeros among them provoke the warning. The first row keeps its random divisors.
                for (int i = 0; i < width * elements; i += 2) y.row(1)[i] = static_cast<T>(random.between(0, 4));  // many halves
                auto got = TestImage<T>(width, 2, elements).randomise(random);
                auto want = got, inPlace = x, wantInPlace = x;
                StatusCode status = StatusOk;
                for (int row = 0; row < 2; ++row)
                    for (int i = 0; i < width * elements; ++i) {
                        if (i % elements >= form.layout.processed) continue;
                        // Zero divisors give the same warning in each rounding mode, and again
                        // only processed channels count.
                        if (y.row(row)[i] == 0) status = StatusDivisionByZeroElement;
                        want.row(row)[i] = wantInPlace.row(row)[i] = roundedQuotient(x.row(row)[i], y.row(row)[i], mode, scale);
                    }
                ASSERT_EQ(form.apart(y.data(), y.step, x.data(), x.step, got.data(), got.step, got.size(), mode, scale), status);
                ASSERT_TRUE(identical(got, want));
                ASSERT_EQ(form.inPlace(y.data(), y.step, inPlace.data(), inPlace.step, inPlace.size(), mode, scale), status);
                ASSERT_TRUE(identical(inPlace, wantInPlace));
            }
}

}  // namespace

TEST(DivRound, IsExactInEveryMode)
{
    // ROUND names the type of its entry, so T is deduced from the list.
    compareWithFractions({ROUND(8u, C1), ROUND(8u, C3), ROUND(8u, C4), ROUND(8u, AC4)});
    compareWithFractions({ROUND(16u, C1), ROUND(16u, C3), ROUND(16u, C4), ROUND(16u, AC4)});
    compareWithFractions({ROUND(16s, C1), ROUND(16s, C3), ROUND(16s, C4), ROUND(16s, AC4)});
}
