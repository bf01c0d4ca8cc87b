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

/// Floats are taken in blocks. One without exceptional elements needs no choice for each of them, and goes through two short
/// loops in place of a long one, so that the processor works on more elements at a time.
constexpr ptrdiff_t floatsAtOnce = 128;

/// How many elements pass a test, modulo 2^32.
template <class Test> uint32_t countOf(ptrdiff_t count, const float* elements, Test test)
{
    uint32_t passed = 0;
    for (ptrdiff_t i = 0; i < count; ++i) passed += test(elements[i]) ? 1 : 0;
    return passed;
}
template <class Test> bool allPass(ptrdiff_t count, const float* elements, Test test)
{
    return std::cmp_equal(countOf(count, elements, test), count);
}

// ---------------------------------------------------------------------------------------------------------------------
// Logarithms
// ---------------------------------------------------------------------------------------------------------------------

/// A number is split into m * 2^n, with m from this value, which is nearly the root of 1/2, up to twice as much.
constexpr float lowestM = 0x1.6a09ep-1;

double seriesArgument(double m) { return (m - 1) / (m + 1); }

/// The logarithm of m * 2^n to 12 decimals, from u = seriesArgument(m).
double logarithmBySeries(double u, double n)
{
    const double w = u * u;
    const double series = 2.000000000046727 + w * (0.666666635059382 + w * (0.4000059794795 + w * (0.28525381498 + w * 0.2376245609)));
    return n * ln2 + u * series;
}

/// The logarithm of a positive double.
double logarithm(double x)
{
    // x = m * 2^(exponent - bias).
    constexpr uint64_t bias = 1024;
    const uint64_t bits = std::bit_cast<uint64_t>(x) + (bias << exponentShift);
    const uint64_t exponent = (bits - std::bit_cast<uint64_t>(double{lowestM})) >> exponentShift;
    const double m = std::bit_cast<double>(bits - (exponent << exponentShift));

    constexpr double two52 = 0x1p52;  // the next double is larger by one
    const double n = std::bit_cast<double>(std::bit_cast<uint64_t>(two52) + exponent) - (two52 + bias);
    return logarithmBySeries(seriesArgument(m), n);
}

/// The same for a block of positive normal floats, whose own bits hold m and n.
void normalLogarithms(ptrdiff_t count, float* dst, const float* src)
{
    constexpr int floatExponentShift = 23;
    double u[floatsAtOnce];
    int32_t n[floatsAtOnce];
    for (ptrdiff_t i = 0; i < count; ++i) {
        const int32_t bits = std::bit_cast<int32_t>(src[i]);
        n[i] = (bits - std::bit_cast<int32_t>(lowestM)) >> floatExponentShift;
        u[i] = seriesArgument(std::bit_cast<float>(bits - (n[i] << floatExponentShift)));
    }
    for (ptrdiff_t i = 0; i < count; ++i) dst[i] = static_cast<float>(logarithmBySeries(u[i], n[i]));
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
    const auto ofAny = [&](ptrdiff_t count, float* d, const float* s, auto ofPositive) {
        if (!warning) warning = firstWarning(C1, count, s, [](float x) { return lnWarning(std::bit_cast<int32_t>(x)); });
        for (ptrdiff_t i = 0; i < count; ++i) d[i] = completeLogarithm(s[i], ofPositive(s[i]));
    };
    const auto isPositiveNormal = [](float x) { return (x >= std::numeric_limits<float>::min()) & (x < infinity); };
    const ptrdiff_t length = layout.rowLength(roi.width), grouped = length / 4 * 4;
    for (ptrdiff_t y = 0; y < roi.height; ++y) {
        const float* const s = src.row(y);
        float* const d = dst.row(y);
        for (ptrdiff_t i = 0; i < grouped; i += floatsAtOnce) {
            const ptrdiff_t count = std::min(floatsAtOnce, grouped - i);
            if (allPass(count, s + i, isPositiveNormal)) normalLogarithms(count, d + i, s + i);
            else ofAny(count, d + i, s + i, [](double x) { return logarithm(x); });
        }
        ofAny(length - grouped, d + grouped, s + grouped, [](double x) { return std::log(x); });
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

bool isWithinBounds(float x) { return (x > lowestExponent) & (x < highestExponent); }

/// Whether an element is among those that are grouped, which zeros and subnormal floats aren't.
bool isRegular(float x)
{
    const bool isTiny = std::fabs(x) < std::numeric_limits<float>::min();
    return isWithinBounds(x) & !isTiny;
}

/// The exponential of any float, of which the argument is right between the bounds. NaNs that signal count as infinities.
float completeExponential(float x, double ofRegular)
{
    constexpr uint32_t quiet = 0x7FC00000;
    if (isWithinBounds(x)) return static_cast<float>(ofRegular);
    if ((std::bit_cast<uint32_t>(x) & quiet) == quiet) return std::copysign(nan, x);
    return std::signbit(x) ? 0 : infinity;
}

/// e^x = 2^n * e^r, with r within half a ln 2 of zero.
struct Reduced {
    double r;
    uint64_t n;  // in the place of a double's exponent
};
Reduced reduced(double x)
{
    constexpr double log2e = 1.4426950408889634, noFraction = 0x1.8p52;
    const double shifted = x * log2e + noFraction, n = shifted - noFraction;
    return {x - n * ln2, std::bit_cast<uint64_t>(shifted) << exponentShift};
}

double exponential(Reduced x)
{
    const double even = 12 * (x.r * x.r + 10), odd = x.r * (x.r * x.r + 60);
    const double quotient = (even + odd) / (even - odd);
    return std::bit_cast<double>(std::bit_cast<uint64_t>(quotient) + x.n);
}

/// The same for a block of floats within the bounds.
void boundedExponentials(ptrdiff_t count, float* dst, const float* src)
{
    double r[floatsAtOnce];
    uint64_t n[floatsAtOnce];
    for (ptrdiff_t i = 0; i < count; ++i) {
        const Reduced x = reduced(src[i]);
        r[i] = x.r;
        n[i] = x.n;
    }
    for (ptrdiff_t i = 0; i < count; ++i) dst[i] = static_cast<float>(exponential({r[i], n[i]}));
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
    const uint32_t regular = countOf(count, src, [](float x) { return isRegular(x); });

    ptrdiff_t i = 0;
    for (uint32_t alone = count < 4 ? regular : regular % 4; alone > 0; ++i) {
        alone -= isRegular(src[i]);
        dst[i] = completeExponential(src[i], exponentialOf(src[i]));
    }
    for (; i < count; i += floatsAtOnce) {
        const ptrdiff_t length = std::min(floatsAtOnce, count - i);
        if (std::cmp_equal(regular, count) || allPass(length, src + i, [](float x) { return isWithinBounds(x); }))
            boundedExponentials(length, dst + i, src + i);
        else
            for (ptrdiff_t j = i; j < i + length; ++j) dst[j] = completeExponential(src[j], exponential(reduced(src[j])));
    }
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
