/// Natural logarithms and exponentials.
///
/// The float functions compute the elements of a row by short formulas, which become vector code, but for up to three that
/// groups of four leave over: these are computed in full precision. The two may differ in the last bit, and stored results
/// depend on which way an element went.
#include <qrai/arith/exponential.h>

#include "arith/exponential.hpp"
#include "arith/unary.hpp"
#include "arith/warning.hpp"
#include "core/exponential.hpp"
#include "core/rounding.hpp"

#include <bit>
#include <cmath>

namespace qrai {
namespace {

constexpr double ln2 = 0.6931471805599453;
constexpr int exponentShift = 52;  // where doubles keep their exponents
constexpr float infinity = std::numeric_limits<float>::infinity(), nan = std::numeric_limits<float>::quiet_NaN();

// ---------------------------------------------------------------------------------------------------------------------
// Logarithms
// ---------------------------------------------------------------------------------------------------------------------

/// The logarithm of a positive double, to 12 decimals.
double logarithm(double x)
{
    // x = m * 2^(exponent - bias), with m between the roots of 1/2 and 2, or nearly so.
    constexpr uint64_t lowestM = 0x3FE6A09E00000000, bias = 1024;
    const uint64_t bits = std::bit_cast<uint64_t>(x) + (bias << exponentShift);
    const uint64_t exponent = (bits - lowestM) >> exponentShift;
    const double m = std::bit_cast<double>(bits - (exponent << exponentShift));

    constexpr double two52 = 0x1p52;  // the next double is larger by one
    const double n = std::bit_cast<double>(std::bit_cast<uint64_t>(two52) + exponent) - (two52 + bias);
    const double u = (m - 1) / (m + 1), w = u * u;
    const double series = 2.000000000046727 + w * (0.666666635059382 + w * (0.4000059794795 + w * (0.28525381498 + w * 0.2376245609)));
    return n * ln2 + u * series;
}

/// Logarithms of integers are never so close to a half that the error of the formula matters.
template <class T> T scaledLogarithm(T x, double factor)
{
    const double result = std::min<double>(logarithm(x) * factor + 0.5, highest<T>);
    return x > 0 ? static_cast<T>(static_cast<int32_t>(result)) : lowest<T>;
}

/// 16s elements get twice their logarithm from their eight leading bits, in two parts, each rounded by itself.
/// One in five is off by one.
int16_t twiceLogarithm(int16_t x)
{
    int shift = 0;
    for (int k = 0; k < 8; ++k) shift += x >= (182 << k);
    return x > 0 ? scaledLogarithm<int16_t>(x >> shift, 2) + scaledLogarithm<int16_t>(1 << shift, 2) : lowest<int16_t>;
}

constexpr auto lnWarning = [](auto x) { return x > 0 ? StatusOk : x == 0 ? StatusLnZero : StatusLnNegative; };

template <class T> StatusCode ln(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi, int scale = 0)
{
    if (StatusCode bad = checkFunction(src, dst, roi)) return bad;
    if constexpr (std::is_same_v<T, int16_t>)
        if (scale == -1) return mapWithWarning(layout, roi, dst, functionRow<T>(twiceLogarithm), lnWarning, src);
    // Beyond the bounds every logarithm saturates or becomes 0. Within them the result for 0, which isn't used, fits 32 bits.
    const double factor = std::ldexp(1.0, -std::clamp(scale, -20, 20));
    return mapWithWarning(layout, roi, dst, functionRow<T>([=](T x) { return scaledLogarithm(x, factor); }), lnWarning, src);
}

/// The logarithm of any float, of which the argument is right for positive finite ones.
float completeLogarithm(float x, double ofPositive)
{
    const int32_t bits = std::bit_cast<int32_t>(x);  // negative for negative zeros and NaNs, too
    const float ofOther = x == 0 ? -infinity : x == infinity ? infinity : nan;
    const float result = bits > 0 && x < infinity ? static_cast<float>(ofPositive) : ofOther;
    return bits < 0 ? -nan : result;
}

template <> StatusCode ln(Layout layout, Image<const float> src, Image<float> dst, RoiSize roi, int)
{
    if (StatusCode bad = checkFunction(src, dst, roi)) return bad;
    StatusCode warning = StatusOk;
    const ptrdiff_t length = layout.rowLength(roi.width);
    for (ptrdiff_t y = 0; y < roi.height; ++y) {
        const float* const s = src.row(y);
        float* const d = dst.row(y);
        if (!warning) warning = firstWarning(layout, length, s, [](float x) { return lnWarning(std::bit_cast<int32_t>(x)); });
        ptrdiff_t i = 0;
        for (; i < length / 4 * 4; ++i) d[i] = completeLogarithm(s[i], logarithm(s[i]));
        for (; i < length; ++i) d[i] = completeLogarithm(s[i], std::log(double{s[i]}));
    }
    return warning;
}

// ---------------------------------------------------------------------------------------------------------------------
// Exponentials
// ---------------------------------------------------------------------------------------------------------------------

/// The integers x for which e^x * 2^-scale is neither 0 nor saturated are few and follow each other: a small table.
template <class T> class ScaledExponential {
public:
    explicit ScaledExponential(int scale)
    {
        // e^x * 2^-scale = e^(x - n * ln 2) / 2: results from 1/2 on are no longer 0.
        const int n = std::clamp(scale, -100000, 100000) - 1;
        constexpr double ln2High = 0x1.62e42feep-1, ln2Low = 0x1.a39ef35793c76p-33;  // n * ln2High is exact
        first = static_cast<int>(std::ceil(n * ln2));
        const double start = first - n * ln2High - n * ln2Low;
        for (int i = 0; i < size; ++i) results[i] = static_cast<T>(std::min<double>(std::exp(start + i) / 2 + 0.5, highest<T>));
    }
    T operator()(T x) const { return x < first ? 0 : results[std::min(x - first, size - 1)]; }

private:
    static constexpr int size = 16;  // e^15 / 2 saturates every type
    int first;
    T results[size];
};

template <class T> StatusCode exp(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi, int scale = 0)
{
    if (StatusCode bad = checkFunction(src, dst, roi)) return bad;
    mapRows(layout, roi, dst, functionRow<T>(ScaledExponential<T>(scale)), src);
    return StatusOk;
}

/// Between these bounds exponentials are finite normal floats.
constexpr float lowestExponent = -87.3365478515625f, highestExponent = 88.72283935546875f;

/// 1 for the elements that are grouped, which zeros and subnormal floats aren't. A bool would keep the count from becoming
/// vector code.
unsigned isRegular(float x)
{
    return x > lowestExponent && x < highestExponent && std::fabs(x) >= std::numeric_limits<float>::min() ? 1 : 0;
}

/// The exponential of any float, of which the argument is right between the bounds. NaNs that signal count as infinities.
float completeExponential(float x, double ofRegular)
{
    constexpr uint32_t quiet = 0x7FC00000;
    if (x > lowestExponent && x < highestExponent) return static_cast<float>(ofRegular);
    if ((std::bit_cast<uint32_t>(x) & quiet) == quiet) return std::copysign(nan, x);
    return std::signbit(x) ? 0 : infinity;
}

double exponential(double x)
{
    // e^x = 2^n * e^r, with r within half a ln 2 of zero.
    constexpr double log2e = 1.4426950408889634, noFraction = 0x1.8p52;
    const double shifted = x * log2e + noFraction, n = shifted - noFraction;
    const double r = x - n * ln2;
    const double even = 12 * (r * r + 10), odd = r * (r * r + 60);
    const double quotient = (even + odd) / (even - odd);
    return std::bit_cast<double>(std::bit_cast<uint64_t>(quotient) + (std::bit_cast<uint64_t>(shifted) << exponentShift));
}

template <> StatusCode exp(Layout layout, Image<const float> src, Image<float> dst, RoiSize roi, int)
{
    if (StatusCode bad = checkFunction(src, dst, roi)) return bad;
    for (ptrdiff_t y = 0; y < roi.height; ++y) exponentials(layout.rowLength(roi.width), dst.row(y), src.row(y));
    return StatusOk;
}

}  // namespace

void exponentials(ptrdiff_t count, float* dst, const float* src)
{
    unsigned regular = 0;
    for (ptrdiff_t i = 0; i < count; ++i) regular += isRegular(src[i]);

    ptrdiff_t i = 0;
    for (unsigned alone = count < 4 ? regular : regular % 4; alone > 0; ++i) {
        alone -= isRegular(src[i]);
        dst[i] = completeExponential(src[i], exponentialOf(src[i]));
    }
    for (; i < count; ++i) dst[i] = completeExponential(src[i], exponential(src[i]));
}

}  // namespace qrai

using namespace qrai;

C1_C3(QRAI_SCALED_FUNCTION, Ln, ln, 8u)
C1_C3(QRAI_SCALED_FUNCTION, Ln, ln, 16u)
C1_C3(QRAI_SCALED_FUNCTION, Ln, ln, 16s)
C1_C3(QRAI_FUNCTION, Ln, ln, 32f)

C1_C3(QRAI_SCALED_FUNCTION, Exp, exp, 8u)
C1_C3(QRAI_SCALED_FUNCTION, Exp, exp, 16u)
C1_C3(QRAI_SCALED_FUNCTION, Exp, exp, 16s)
C1_C3(QRAI_FUNCTION, Exp, exp, 32f)
