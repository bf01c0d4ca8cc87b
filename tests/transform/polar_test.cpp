/*
 * Checks the conversions between complex pixels and their polar form. The templates Magnitude and
 * Phase compute in doubles what a pixel should give, with the special rounding of some types and
 * scales, and compare holds a library function to them exactly. In the other direction
 * compareCartesian allows an error in proportion to the length. Known values cover halves, limits
 * and clamped results that random pixels would seldom meet.
 */
#include <qrai/transform.h>

#include "support/images.hpp"
#include "support/rounding.hpp"

#include <cmath>
#include <numbers>

using namespace qrai;
using namespace qrai::test;
using std::numbers::pi;

namespace {

using t_16uc = Complex16u;

// ---------------------------------------------------------------------------------------------------------------------
// To the polar form
// ---------------------------------------------------------------------------------------------------------------------

template <class T> T Magnitude(double re, double im, int scale = 0)
{
    // After a division halves go to the even neighbour, as 2.5 becomes 2, but with a scale of 0 or
    // less they go away from zero. Unsigned results are 0 beyond a scale of 16, even where the
    // quotient would round to 1: 92680.5 / 131072 is about 0.71.
    const double value = scaledDown(std::sqrt(re * re + im * im), scale);
    if constexpr (std::is_floating_point_v<T>) return T(value);
    else return std::is_unsigned_v<T> && scale > 16 ? 0 : saturated<T>(scale > 0 ? std::nearbyint(value) : std::round(value));
}

// The phase in radians, scaled. Unsigned types at scale 0 use an estimate, a quarter turn times im
// / (re + im), which can round differently: 100 + 49i gives 0.517 and so 1, where the true angle
// of 0.456 would give 0. The sum must be positive, or the quotient would be 0 / 0.
template <class T> T Phase(double re, double im, int scale = 0)
{
    const bool estimated = std::is_unsigned_v<T> && scale == 0 && re + im > 0;
    const double value = scaledDown(estimated ? pi / 2 * im / (re + im) : std::atan2(im, re), scale);
    // Integers get 0 for scales above 1, though pi / 4 at a scale of 2 would round to 1.
    if constexpr (std::is_floating_point_v<T>) return T(value);
    else return scale > 1 ? 0 : saturated<T>(std::round(value));
}

// The source is made as an image of parts with twice the channels and seen as complex only in the
// call. For floats the pack of scales is empty, and the fold over it gives 0. That 0 has to be
// passed, since a function pointer carries no default arguments.
template <class Complex, class T, class Function, class... Scale>
void compare(Function function, int channels, T (*expected)(double, double, int), Random& random, Scale... scale)
{
    const int width = random.between(30, 90), height = 3, gap = random.between(0, 1) * random.between(1, 9);
    const auto parts = TestImage<T>(width, height, 2 * channels, gap).randomise(random);
    auto got = TestImage<T>(width, height, channels, 2 * gap).randomise(random), want = got;
    for (int y = 0; y < height; ++y)
        for (int i = 0; i < width * channels; ++i)
            want.row(y)[i] = expected(parts.row(y)[2 * i], parts.row(y)[2 * i + 1], (0 + ... + scale));
    EXPECT_EQ(function(reinterpret_cast<const Complex*>(parts.data()), parts.step, got.data(), got.step, got.size(), scale...), StatusOk);
    EXPECT_TRUE(identical(got, want)) << "scale factor " << (0 + ... + scale);
}

// Measures a single pixel. Steps of 1 byte will do because there is no second row, and 77 would
// show up if nothing were written.
template <class Complex, class Function> int64_t measured(Function function, Complex pixel, int scale)
{
    decltype(pixel.re) result = 77;
    EXPECT_EQ(function(&pixel, 1, &result, 1, {1, 1}, scale), StatusOk);
    return result;
}

// ---------------------------------------------------------------------------------------------------------------------
// From the polar form
// ---------------------------------------------------------------------------------------------------------------------

/// Sines and cosines may be off by the error.
template <class Complex, class Function, class... Scale>
void compareCartesian(Function function, int channels, double error, Random& random, Scale... scale)
{
    using T = Part<Complex>;
    const int width = random.between(30, 90), height = 3, gap = random.between(0, 1) * random.between(1, 9);
    const auto magnitudes = TestImage<T>(width, height, channels, gap).randomise(random);
    const auto phases = TestImage<T>(width, height, channels, gap).randomise(random);
    const TestImage<Complex> got(width, height, channels, gap);
    // One step serves both magnitudes and phases, so the two images must have the same gap.
    ASSERT_EQ(function(magnitudes.data(), phases.data(), phases.step, scale..., got.size(), got.data(), got.step), StatusOk);

    const auto stored = [](double value) {
        if constexpr (std::is_floating_point_v<T>) return T(value);
        else return saturated<T>(std::trunc(value));
    };
    for (int y = 0; y < height; ++y)
        for (int i = 0; i < width * channels; ++i) {
            const double length = magnitudes.row(y)[i], angle = scaledDown(phases.row(y)[i], (0 + ... + scale)),
                         room = error * std::abs(length);
            // The result has to lie between the stored forms of the exact value less the error and
            // plus the error. Integers are cut towards zero, so two neighbours can both pass:
            // around an exact 100 these are 99 and 100.
            const auto fits = [&](T part, double exact) { return stored(exact - room) <= part && part <= stored(exact + room); };
            ASSERT_TRUE(fits(got.row(y)[i].re, length * std::cos(angle)) && fits(got.row(y)[i].im, length * std::sin(angle)))
                << length << " at " << angle;
        }
}

}  // namespace

// The name is used twice, pasted into the library function and as a template above: Magnitude with
// C3 holds qraiMagnitude_32fc32f_C3R to Magnitude<float>.
#define FLOATS(name, layout) compare<Complex32f, float>(qrai##name##_32fc32f_##layout##R, layout.elements, name<float>, random);
#define INTEGERS(name, tag, layout) \
    compare<t_##tag##c, t_##tag>(qrai##name##_##tag##c##tag##_##layout##RSfs, layout.elements, name<t_##tag>, random, scale);

// The scales lie around limits. pi times 2 to the 13th is 25736 and fits 16 signed bits, while the
// 14th power gives 51472; with the 29th it fits 32 bits, with the 31st it doesn't. Unsigned
// magnitudes end between 16 and 17.
TEST(Polar, MagnitudesAndPhasesOfEveryTypeAndScale)
{
    Random random;
    C1_C3(FLOATS, Magnitude)
    C1_C3(FLOATS, Phase)
    for (int scale : {0, 1, 2, 9, 16, 17, 32, 33, INT32_MAX, -1, -8, -13, -14, -16, -29, -31, INT32_MIN}) {
        C1_C3(INTEGERS, Magnitude, 16u)
        C1_C3(INTEGERS, Magnitude, 16s)
        C1_C3(INTEGERS, Magnitude, 32s)
        C1_C3(INTEGERS, Phase, 16u)
        C1_C3(INTEGERS, Phase, 16s)
        C1_C3(INTEGERS, Phase, 32s)
    }
}

TEST(Polar, KnownMagnitudes)
{
    EXPECT_EQ(measured<Complex16s>(qraiMagnitude_16sc16s_C1RSfs, {3, 4}, 1), 2);
    EXPECT_EQ(measured<Complex16s>(qraiMagnitude_16sc16s_C1RSfs, {-32768, -32768}, 0), 32767);
    EXPECT_EQ(measured<Complex16s>(qraiMagnitude_16sc16s_C1RSfs, {-32768, -32768}, 1), 23170);
    // 32768 / 65536 is exactly a half and goes to 0, and the next pixel is just long enough for 1.
    EXPECT_EQ(measured<Complex16s>(qraiMagnitude_16sc16s_C1RSfs, {-32768, 0}, 16), 0);
    EXPECT_EQ(measured<Complex16s>(qraiMagnitude_16sc16s_C1RSfs, {-32768, 1}, 16), 1);
    EXPECT_EQ(measured<Complex16u>(qraiMagnitude_16uc16u_C1RSfs, {65535, 65535}, 1), 46340);
    EXPECT_EQ(measured<Complex16u>(qraiMagnitude_16uc16u_C1RSfs, {65535, 65535}, 17), 0);
    EXPECT_EQ(measured<Complex32s>(qraiMagnitude_32sc32s_C1RSfs, {9, 12}, 1), 8);
    // The nearest double to this root is a half.
    EXPECT_EQ(measured<Complex32s>(qraiMagnitude_32sc32s_C1RSfs, {1 << 30, 1 << 15}, 0), (1 << 30) + 1);
}

TEST(Polar, KnownPhases)
{
    EXPECT_EQ(measured<Complex16s>(qraiPhase_16sc16s_C1RSfs, {0, -1}, 0), -2);
    EXPECT_EQ(measured<Complex16s>(qraiPhase_16sc16s_C1RSfs, {-1, 0}, -13), 25736);
    EXPECT_EQ(measured<Complex16s>(qraiPhase_16sc16s_C1RSfs, {-1, 0}, -14), 32767);
    EXPECT_EQ(measured<Complex16s>(qraiPhase_16sc16s_C1RSfs, {-1, 0}, 2), 0);
    EXPECT_EQ(measured<Complex32s>(qraiPhase_32sc32s_C1RSfs, {-1, -1}, -31), INT32_MIN);
    EXPECT_EQ(measured<Complex32s>(qraiPhase_32sc32s_C1RSfs, {0, 0}, INT32_MIN), 0);
    EXPECT_EQ(measured<Complex16u>(qraiPhase_16uc16u_C1RSfs, {0, 0}, 0), 0);
    EXPECT_EQ(measured<Complex16u>(qraiPhase_16uc16u_C1RSfs, {0, 1}, 0), 2);
    EXPECT_EQ(measured<Complex16u>(qraiPhase_16uc16u_C1RSfs, {100, 49}, 0), 1);
}

TEST(Polar, PolarFormsBecomeComplexPixels)
{
    const double ofFloats = 6e-8, ofDoubles = 1e-11;  // not every platform's standard functions are better for large angles
    // This form takes the size after the destination, so it is wrapped to suit compareCartesian.
    const auto withSizeLast = [](auto magnitudes, auto phases, int step, RoiSize size, auto dst, int dstStep) {
        return qraiPolarToCart_32f32fc_P2C1R(magnitudes, phases, step, dst, dstStep, size);
    };
    Random random;
    for (int scale : {0, 1, 7, 13, 15}) {
        compareCartesian<Complex32f>(qraiPolarToCart_32fc_C1R, 1, ofFloats, random);
        compareCartesian<Complex32f>(qraiPolarToCart_32fc_C3R, 3, ofFloats, random);
        compareCartesian<Complex32f>(withSizeLast, 1, ofFloats, random);
        compareCartesian<Complex16s>(qraiPolarToCart_16sc_C1R, 1, ofFloats, random, scale);
        compareCartesian<Complex16s>(qraiPolarToCart_16sc_C3R, 3, ofFloats, random, scale);
        compareCartesian<Complex32s>(qraiPolarToCart_32sc_C1R, 1, ofDoubles, random, 2 * scale);
        // The largest scale here is 2 * 15 + 1 = 31, the last one that is accepted for 32 bits.
        compareCartesian<Complex32s>(qraiPolarToCart_32sc_C3R, 3, ofDoubles, random, 2 * scale + 1);
    }
}

TEST(Polar, KnownPolarForms)
{
    // The cosines are 1, 0.999 and, with the precision of floats, -1.
    const int16_t magnitudes[] = {100, 100, -32768, 100}, phases[] = {0, 366, 25736, -25736};
    const TestImage<int16_t> parts(4, 1, 2);
    EXPECT_EQ(qraiPolarToCart_16sc_C1R(magnitudes, phases, 8, 13, {4, 1}, reinterpret_cast<Complex16s*>(parts.data()), 16), StatusOk);
    // 366 / 8192 is an angle of 0.0447, whose cosine and sine give 99.9 and 4.47, cut to 99 and 4.
    // The length of -32768 times -1 is one more than the type holds and is clamped.
    EXPECT_EQ(parts.values(), (std::vector<int16_t>{100, 0, 99, 4, 32767, 0, -100, 0}));

    // The last of three elements has the cosine in double precision, which is a little more than -1.
    EXPECT_EQ(qraiPolarToCart_16sc_C1R(magnitudes + 1, phases + 1, 8, 13, {3, 1}, reinterpret_cast<Complex16s*>(parts.data()), 16),
              StatusOk);
    // The product of about -99.999999996 is cut to -99, where the same pair gave -100 as the last
    // of four.
    EXPECT_EQ(parts.at(2, 0), -99);

    // The cosines are 1 and, with the precision of doubles, 1, a little less, and -1.
    const int32_t lengths[] = {INT32_MIN, 100, 100, INT32_MIN}, fineAngles[] = {0, 1, 10, 1686629713};
    const TestImage<int32_t> wideParts(4, 1, 2);
    EXPECT_EQ(qraiPolarToCart_32sc_C1R(lengths, fineAngles, 16, 29, {4, 1}, reinterpret_cast<Complex32s*>(wideParts.data()), 32), StatusOk);
    EXPECT_EQ(wideParts.values(), (std::vector<int32_t>{INT32_MIN, 0, 100, 0, 99, 0, INT32_MAX, 0}));

    const float ones[] = {1, 1}, angles[] = {-3e38f, HUGE_VALF};
    Complex32f points[2];
    EXPECT_EQ(qraiPolarToCart_32fc_C1R(ones, angles, 8, {2, 1}, points, 16), StatusOk);
    EXPECT_EQ(std::pair(points[0].re, points[0].im), std::pair(-0.484294772f, -0.874904871f));
    EXPECT_TRUE(std::isnan(points[1].re) && std::isnan(points[1].im));
}

// Pointers are checked first, then the size, the step and, for the way back to complex pixels, the
// scale, which is reported as a bad size. The 7s at the end show that the rejected calls left the
// real parts alone.
TEST(Polar, WrongArgumentsDecideTheStatusInOrder)
{
    int16_t shorts[1] = {1};
    int32_t ints[1] = {1};
    Complex16s pixel = {7, 7};
    Complex32s widePixel = {7, 7};
    EXPECT_EQ(qraiMagnitude_16sc16s_C1RSfs(&pixel, 0, nullptr, 2, {0, 1}, 0), StatusNullPointer);
    EXPECT_EQ(qraiPhase_16sc16s_C3RSfs(&pixel, 0, shorts, 2, {0, 1}, 0), StatusBadSize);
    EXPECT_EQ(qraiPhase_16sc16s_C1RSfs(&pixel, 4, shorts, 0, {1, 1}, 0), StatusBadStep);
    EXPECT_EQ(qraiPolarToCart_16sc_C1R(shorts, nullptr, 0, 0, {0, 1}, &pixel, 4), StatusNullPointer);
    EXPECT_EQ(qraiPolarToCart_16sc_C1R(shorts, shorts, 0, 0, {0, 1}, &pixel, 4), StatusBadSize);
    EXPECT_EQ(qraiPolarToCart_16sc_C1R(shorts, shorts, 0, 16, {1, 1}, &pixel, 4), StatusBadStep);
    EXPECT_EQ(qraiPolarToCart_16sc_C1R(shorts, shorts, 2, 16, {1, 1}, &pixel, 4), StatusBadSize);
    for (int scale : {-1, 32}) EXPECT_EQ(qraiPolarToCart_32sc_C1R(ints, ints, 4, scale, {1, 1}, &widePixel, 8), StatusBadSize);
    EXPECT_TRUE(pixel.re == 7 && widePixel.re == 7);
}
