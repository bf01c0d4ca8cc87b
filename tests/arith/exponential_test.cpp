/*
 * Checks logarithms and exponentials of integers and floats, along with the status they return.
 * Integer results are mostly recomputed in long double, rounded and saturated. Float results must
 * match a model of a whole row, because the place of an element in it decides whether a short
 * formula or the standard function applies. compareRows runs the form with a separate destination
 * before the in-place one, which overwrites the source.
 */
#include <qrai/arith.h>

#include "unary.hpp"

#include <cmath>

using namespace qrai;
using namespace qrai::test;

namespace {

constexpr float infinity = INFINITY, positiveNan = std::numeric_limits<float>::quiet_NaN(), negativeNan = -positiveNan;

constexpr auto never = [](auto) { return StatusOk; };
constexpr auto lnWarning = [](auto x) { return x > 0 ? StatusOk : x == 0 ? StatusLnZero : StatusLnNegative; };

// Rounds halves up and clips only at the top, which is enough for logarithms of values from 1 on
// and for exponentials. 300.2 becomes 255 for uint8_t.
template <class T> T saturated(long double value)
{
    return static_cast<T>(std::min<long double>(std::floor(value + 0.5L), std::numeric_limits<T>::max()));
}

// Most elements of a row of floats are computed by a formula, the others as the standard functions do.

float lnByFormula(float x)
{
    int exponent;
    double m = std::frexp(double{x}, &exponent);
    // Keeps m between about 0.707 and 1.414, where u is small and a short series will do. For x =
    // 1, frexp gives 0.5 and 1, which become m = 1 and exponent 0, so the result is exactly 0.
    if (m < 0x1.6a09ep-1) m *= 2, --exponent;
    const double u = (m - 1) / (1 + m), w = u * u;
    const double series = 2.000000000046727 + w * (0.666666635059382 + w * (0.4000059794795 + w * (0.28525381498 + w * 0.2376245609)));
    return static_cast<float>(exponent * 0.6931471805599453 + u * series);
}

float expByFormula(float x)
{
    // Splits x into n * ln 2 + r with r at most about 0.35 either way, so the fraction only has to
    // approximate e^r. For x = 1, n is 1 and r 0.307; the fraction gives 1.359, and ldexp doubles
    // it to 2.718.
    const double n = std::nearbyint(x * 1.4426950408889634), r = x - n * 0.6931471805599453;
    const double even = 12 * (r * r + 10), odd = r * (r * r + 60);
    return std::ldexp(static_cast<float>((even + odd) / (even - odd)), static_cast<int>(n));
}

std::vector<float> lnOfRow(const std::vector<float>& row)
{
    std::vector<float> result;
    for (float x : row) {
        // result.size() is the index of x. Elements past the last full group of four use std::log:
        // in a row of 10, those at 8 and 9.
        const bool alone = result.size() >= row.size() / 4 * 4;
        // The sign is tested first, so -0 and NaNs with the sign bit give the negative NaN as
        // well.
        if (std::signbit(x)) result.push_back(negativeNan);
        else if (x == 0) result.push_back(-infinity);
        else if (std::isnan(x)) result.push_back(positiveNan);
        else result.push_back(x == infinity ? x : alone ? static_cast<float>(std::log(double{x})) : lnByFormula(x));
    }
    return result;
}

// Signalling NaNs lack the lowest of these bits, so expOfRow treats them like an infinity of the
// same sign.
bool isQuietNan(float x) { return (std::bit_cast<uint32_t>(x) & 0x7FC00000) == 0x7FC00000; }
bool isRegular(float x) { return x > -87.3365478515625f && x < 88.72283935546875f && std::isnormal(x); }

std::vector<float> expOfRow(const std::vector<float>& row)
{
    const auto regular = std::count_if(row.begin(), row.end(), isRegular);
    // The number of regular elements left to std::exp, taken from the start of the row: with 7
    // regular among 10, the first 3. It has to be signed, as it goes on falling below 0.
    auto alone = row.size() < 4 ? regular : regular % 4;
    std::vector<float> result;
    for (float x : row) {
        if (isRegular(x)) result.push_back(alone-- > 0 ? static_cast<float>(std::exp(double{x})) : expByFormula(x));
        else if (isQuietNan(x)) result.push_back(std::signbit(x) ? negativeNan : positiveNan);
        else result.push_back(std::fabs(x) < 1 ? 1 : std::signbit(x) ? 0 : infinity);
    }
    return result;
}

/// Compares a function of floats over images of all sorts of widths.
template <class RowRule, class Warning>
void compareRows(std::initializer_list<Function<float>> functions, RowRule rule, Warning warning, float low, float high)
{
    Random random;
    for (const Function<float>& function : functions)
        for (int width = 1; width < 400; width += width < 70 ? 1 : 37) {
            SCOPED_TRACE(testing::Message() << function.name << ", width " << width);
            TestImage<float> src(width, 3, function.layout.elements, random.between(0, 1));
            auto got = src, want = src;
            StatusCode status = StatusOk;
            for (int y = 0; y < src.height; ++y) {
                std::vector<float> row(width * src.elements);
                const int ordinary = y == 0 ? 9 : 300;  // elements for each exceptional one: some blocks have none
                for (float& x : row)
                    x = random.between(0, ordinary) ? low + (high - low) * random.between(0, 1 << 24) / (1 << 24) : anyFloat(random);
                for (float x : row)
                    if (!status) status = warning(x);
                std::copy(row.begin(), row.end(), src.row(y));
                const std::vector<float> result = rule(row);
                std::copy(result.begin(), result.end(), want.row(y));
            }
            ASSERT_EQ(function.apart(src.data(), src.step, got.data(), got.step, got.size(), 0), status);
            ASSERT_TRUE(identical(got, want));
            ASSERT_EQ(function.inPlace(src.data(), src.step, src.size(), 0), status);
            ASSERT_TRUE(identical(src, want));
        }
}

}  // namespace

TEST(Logarithm, IntegersAreRoundedAndSaturated)
{
    const auto rule = []<class T>(T x, int scale) {
        if (x <= 0) return std::numeric_limits<T>::min();
        // Negating INT32_MIN would overflow. Beyond 99 either way the result is already 0 or
        // saturated, so clamping changes nothing.
        return saturated<T>(std::ldexp(std::log(static_cast<long double>(x)), -std::clamp(scale, -99, 99)));
    };
    const auto scales = {0, 1, 2, 3, 4, 5, INT32_MAX, -2, -3, -5, -6, -8, -9, -10, -11, -12, -13, -14, -15, -16, -17, INT32_MIN};
    compareWithRule({SCALED(Ln, 8u, C1), SCALED(Ln, 8u, C3)}, scales, rule, lnWarning);
    compareWithRule({SCALED(Ln, 16u, C1), SCALED(Ln, 16u, C3)}, scales, rule, lnWarning);
    compareWithRule({SCALED(Ln, 16s, C1), SCALED(Ln, 16s, C3)}, scales, rule, lnWarning);
    compareWithRule({SCALED(Ln, 8u, C1)}, {-1}, rule, lnWarning);
    compareWithRule({SCALED(Ln, 16u, C1)}, {-1}, rule, lnWarning);

    const auto twice = [](int16_t x, int) {
        if (x <= 0) return std::numeric_limits<int16_t>::min();
        int shift = 0;
        // The halvings and the rest are rounded separately: 200 becomes 100 with shift 1, and 9.21
        // and 1.39 round to 9 and 1. The sum is 10, while 2 * ln 200 = 10.6 would round to 11.
        for (; x > 181; x >>= 1) ++shift;
        return static_cast<int16_t>(std::lround(2 * std::log(x)) + std::lround(2 * shift * std::log(2)));
    };
    compareWithRule({SCALED(Ln, 16s, C1), SCALED(Ln, 16s, C3)}, {-1}, twice, lnWarning);
}

TEST(Logarithm, Floats)
{
    const auto warning = [](float x) { return std::signbit(x) ? StatusLnNegative : x == 0 ? StatusLnZero : StatusOk; };
    compareRows({UNSCALED(Ln, 32f, C1), UNSCALED(Ln, 32f, C3)}, lnOfRow, warning, 0, 3);
}

TEST(Exponential, IntegersAreRoundedAndSaturated)
{
    const auto rule = []<class T>(T x, int scale) {
        // Long doubles hold the exponentials of a sixth of the 16u elements.
        const long double result =
            x < 11000 ? std::ldexp(std::exp(static_cast<long double>(x)), -scale) : std::exp(x - scale * std::log(2.0L));
        return saturated<T>(result);
    };
    // 94548 is the last scale at which 65535 doesn't vanish: 65535 - 94548 * ln 2 is about -0.68,
    // whose exponential 0.507 rounds to 1.
    const auto scales = {0,     1,     2,       3,  8,  9,  16, 17,  24,  100, 1030, 2000, 15000, 40000,
                         94000, 94548, 1000000, -1, -6, -7, -8, -12, -15, -16, -17,  -100, -2000, -9000};
    compareWithRule({SCALED(Exp, 8u, C1), SCALED(Exp, 8u, C3)}, scales, rule, never);
    compareWithRule({SCALED(Exp, 16u, C1), SCALED(Exp, 16u, C3)}, scales, rule, never);
    compareWithRule({SCALED(Exp, 16s, C1), SCALED(Exp, 16s, C3)}, scales, rule, never);
    compareWithRule(
        {SCALED(Exp, 16u, C1)}, {INT32_MAX}, [](uint16_t, int) { return uint16_t{0}; }, never);
    // The rule would negate this scale, which overflows an int, so the result is given outright.
    compareWithRule(
        {SCALED(Exp, 16s, C1)}, {INT32_MIN}, [](int16_t, int) { return int16_t{32767}; }, never);
}

// The range reaches past both limits in isRegular, so 0 and infinity are expected for some
// ordinary elements too.
TEST(Exponential, Floats) { compareRows({UNSCALED(Exp, 32f, C1), UNSCALED(Exp, 32f, C3)}, expOfRow, never, -90, 90); }
