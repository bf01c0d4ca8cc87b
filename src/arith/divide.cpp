/// Quotients of two images, and of an image and constants.
///
/// Types differ in what they take for a half, and so do images and constants: quotients next to a half may be rounded the
/// other way. Stored results depend on it, so that each rule stays as it is. 8u images and Div_Round are exact.
#include <qrai/arith/divide.h>

#include "arith/unary.hpp"
#include "arith/warning.hpp"
#include "core/complex.hpp"
#include "core/entry.hpp"
#include "core/rounding.hpp"
#include "core/vector.hpp"

#include <cmath>

namespace qrai {
namespace {

template <class T> constexpr bool isZero(T x)
{
    if constexpr (PartOf<T>::count == 2) return (x.re == 0) & (x.im == 0);
    else return x == 0;
}

// ---------------------------------------------------------------------------------------------------------------------
// Roundings
// ---------------------------------------------------------------------------------------------------------------------

/// For values from 0 to 65535: what lies above a half by less than a float can tell counts as a half.
int32_t nearestInFloat(double value)
{
    const double sum = value + 0.5;
    const int32_t up = static_cast<int32_t>(sum);
    return up - (up & (static_cast<float>(sum) == static_cast<float>(up)));
}

int16_t nearest16s(double value, bool throughFloat)
{
    value = std::clamp(value, -32768.0, 32767.0);
    if (throughFloat) value = static_cast<float>(value);
    return static_cast<int16_t>(nearestInFloat(value + 32768) - 32768);
}

/// Looks at 16 bits behind the point: what differs from a half by less goes to the even integer, too.
uint16_t nearest16u(double value)
{
    value = std::min(value, 65535.0);
    const int odd = static_cast<int32_t>(value) & 1;
    return static_cast<uint16_t>(static_cast<int32_t>(value + (0x7FFF + 2 * odd) / 65536.0));
}

/// The sum with 32768 drops the last bits, where the products with reciprocals err: so halves are recognised.
int16_t nearestPart(double value, int16_t)
{
    return static_cast<int16_t>(nearestEven(std::clamp(value, -32768.0, 32767.0) + 32768) - 32768);
}
int32_t nearestPart(double value, int32_t) { return toInteger<int32_t, RoundModeEven>(value); }
float nearestPart(double value, float) { return static_cast<float>(value); }

template <class T> T nearestPixel(Complex64f x) { return {nearestPart(x.re, Part<T>{}), nearestPart(x.im, Part<T>{})}; }

template <class T> Complex64f widened(T x) { return {static_cast<double>(x.re), static_cast<double>(x.im)}; }
double squaredMagnitude(Complex64f x) { return x.re * x.re + x.im * x.im; }

// ---------------------------------------------------------------------------------------------------------------------
// Quotients of two elements
// ---------------------------------------------------------------------------------------------------------------------

/// dividend * factor / divisor. By zero everything but 0 gives a quotient so large that it saturates.
template <class T> auto scaledQuotient(T dividend, T divisor, double factor)
{
    // A float is exact enough for 8-bit elements, and twice as many fit into a vector.
    using Real = std::conditional_t<sizeof(T) == 1, float, double>;
    constexpr Real almostZero = std::numeric_limits<Real>::min();
    const Real x = dividend, y = divisor;
    return x * static_cast<Real>(factor) / (y == 0 ? almostZero : y);
}

template <class T, int mode> struct RoundedQuotient {
    double factor;

    T operator()(T dividend, T divisor) const { return toInteger<T, mode>(scaledQuotient(dividend, divisor, factor)); }
};

constexpr float undefined = -std::numeric_limits<float>::quiet_NaN();  // the sign that processors give it

/// Of floats or vectors of them. The sign of a divisor of zero doesn't count.
template <class V> V floatQuotient(V x, V y)
{
    const V infinity = broadcast<V>(std::numeric_limits<float>::infinity());
    return y != 0 ? x / y : x > 0 ? infinity : x < 0 ? -infinity : broadcast<V>(undefined);
}

template <class T> struct Quotient {
    explicit Quotient(int scale) : factor(factorOf(scale)), throughFloat(scale <= 0) {}

    T operator()(T x, T y) const
    {
        if constexpr (std::is_same_v<T, uint8_t>) {
            return RoundedQuotient<uint8_t, RoundModeEven>{factor}(x, y);
        } else if constexpr (std::is_same_v<T, uint16_t>) {
            return nearest16u(scaledQuotient(x, y, factor));
        } else if constexpr (std::is_same_v<T, int16_t>) {
            return nearest16s(scaledQuotient(x, y, factor), throughFloat);
        } else if constexpr (std::is_same_v<T, float>) {
            return floatQuotient(x, y);
        } else {
            const double square = squaredMagnitude(widened(y)), reciprocal = square == 0 ? 0 : factor / square;
            const Complex64f numerator = product(widened(x), conjugate(widened(y)));
            const T result = nearestPixel<T>({numerator.re * reciprocal, numerator.im * reciprocal});
            if constexpr (std::is_same_v<T, Complex32f>) return square == 0 ? T{undefined, undefined} : result;
            else return result;
        }
    }

private:
    double factor;
    bool throughFloat;
};

// ---------------------------------------------------------------------------------------------------------------------
// Images by images
// ---------------------------------------------------------------------------------------------------------------------

/// Not mapWithWarning with the divisor first: in this order, images and constants share the loops over rows.
template <class T>
StatusCode mapQuotients(Layout layout, RoiSize roi, Image<T> dst, RowFunction<T, T, T> row, Image<const T> dividend, Image<const T> divisor)
{
    StatusCode warning = StatusOk;
    const auto block = [&](ptrdiff_t count, T* d, const T* x, const T* y) {
        const auto byZero = [](T divisor) { return isZero(divisor) ? StatusDivisionByZeroElement : StatusOk; };
        if (!warning) warning = firstWarning(layout, count, y, byZero);
        row(count, d, x, y);
    };
    mapBlocks(layout, roi, dst, block, dividend, divisor);
    return warning;
}

/// Quotients of floats take so little time that a loop of its own for the warning would show. So would vectors of 64 bytes:
/// unless all three images begin alike, each of them straddles two cache lines.
StatusCode mapFloatQuotients(Layout layout, RoiSize roi, Image<float> dst, Image<const float> dividend, Image<const float> divisor)
{
    using V = Vector<float, std::min(nativeLanes<float>, 8)>;
    uint64_t zeros = 0;  // a bit for each lane that has met one
    const auto row = [&](ptrdiff_t count, float* d, const float* x, const float* y) {
        Vector<int32_t, lanesIn<V>> met{};
        ptrdiff_t i = 0;
        for (; i + lanesIn<V> <= count; i += lanesIn<V>) {
            const V by = opaque(load<V>(y + i));
            met |= by == 0;
            store(d + i, floatQuotient(opaque(load<V>(x + i)), by));
        }
        zeros |= bitsOf(met);
        for (; i < count; ++i) {
            zeros |= uint64_t{y[i] == 0} << i % lanesIn<V>;
            d[i] = floatQuotient(x[i], y[i]);
        }
    };
    mapRows(layout, roi, dst, row, dividend, divisor);
    const uint64_t alphaLanes = layout.keepsAlpha() ? 0b1000'1000 : 0;
    return onlyIf(zeros & ~alphaLanes, StatusDivisionByZeroElement);
}

template <class T> StatusCode check(Image<const T> src1, Image<const T> src2, Image<T> dst, RoiSize roi)
{
    return firstOf(nullPointer(src1, src2, dst), badSize(roi), badStep(src1, src2, dst));
}

template <class T> StatusCode divide(Layout layout, Image<const T> src1, Image<const T> src2, Image<T> dst, RoiSize roi, int scale = 0)
{
    if constexpr (std::is_same_v<T, uint16_t>) {
        // The only type with free steps.
        if (StatusCode bad = firstOf(onlyIf(checksSizeFirst(layout), badSize(roi)), nullPointer(src1, src2, dst), badSize(roi))) return bad;
        if (layout == AC4 && scale > 16) {
            // No quotient is left but those by zero, and this form doesn't look for them.
            mapElements(
                layout, roi, dst, [](T) { return T{0}; }, src1);
            return StatusOk;
        }
    } else if (StatusCode bad = check(src1, src2, dst, roi)) {
        return bad;
    }
    if constexpr (std::is_same_v<T, float>) return mapFloatQuotients(layout, roi, dst, src2, src1);
    else return mapQuotients(layout, roi, dst, elementwise<T, T, T>(Quotient<T>(scale)), src2, src1);
}

template <class T>
StatusCode divideRounded(Layout layout, Image<const T> src1, Image<const T> src2, Image<T> dst, RoiSize roi, int mode, int scale)
{
    if (StatusCode bad = firstOf(check(src1, src2, dst, roi), badRoundMode(mode))) return bad;
    return withRoundMode(mode, [=](auto mode) {
        return mapQuotients(layout, roi, dst, elementwise<T, T, T>(RoundedQuotient<T, mode>{factorOf(scale)}), src2, src1);
    });
}

// ---------------------------------------------------------------------------------------------------------------------
// Images by constants
// ---------------------------------------------------------------------------------------------------------------------

/// Floats are multiplied by the reciprocal as a float; where that can't hold it, by the reciprocal as it is.
double asFloat(double reciprocal) { return std::fabs(reciprocal) <= highest<float> ? static_cast<float>(reciprocal) : reciprocal; }

struct Reciprocal16s {
    float value;
    bool throughFloat;
};

float reciprocalOf(uint16_t y, double factor) { return static_cast<float>(factor / y); }
double reciprocalOf(float y, double) { return asFloat(1.0 / y); }
Reciprocal16s reciprocalOf(int16_t y, double factor)
{
    const float value = static_cast<float>(factor / y);
    return {value, factor / y < -0.9999f || value > 1};
}
template <class T> Complex64f reciprocalOf(T y, double factor)
{
    const auto [re, im] = widened(y);
    const double square = squaredMagnitude({re, im});
    if constexpr (std::is_same_v<T, Complex16s>) return {re * (factor / square), -(im * (factor / square))};
    else if constexpr (std::is_same_v<T, Complex32s>) return {re / square * factor, -im / square * factor};
    else return {asFloat(re / square), asFloat(-im / square)};
}

uint16_t timesReciprocal(uint16_t x, float y) { return static_cast<uint16_t>(nearestInFloat(std::min(x * double{y}, 65535.0))); }
int16_t timesReciprocal(int16_t x, Reciprocal16s y) { return nearest16s(x * double{y.value}, y.throughFloat); }
float timesReciprocal(float x, double y) { return static_cast<float>(x * y); }
template <class T> T timesReciprocal(T x, Complex64f y) { return nearestPixel<T>(product(widened(x), y)); }

/// Whether an image is multiplied by reciprocals. Otherwise it is divided as if by an image of constants.
template <class T> bool usesReciprocals(Layout layout, const T* values)
{
    if (sizeof(Part<T>) == 4) return true;
    if constexpr (std::is_same_v<T, uint16_t>) return layout != AC4 && std::equal(values + 1, values + layout.processed, values);
    else return layout == C1;
}

template <class T> StatusCode divide(Layout layout, Image<const T> src, const T* values, Image<T> dst, RoiSize roi, int scale = 0)
{
    constexpr bool freeSteps = std::is_same_v<T, uint16_t>;
    if (StatusCode bad = firstOf(nullPointer(values, src, dst), badSize(roi), onlyIf(!freeSteps, badStep(src, dst)))) return bad;
    if (std::any_of(values, values + layout.processed, isZero<T>)) return StatusDivisionByZero;

    const Quotient<T> quotient(scale);
    if constexpr (std::is_same_v<T, uint8_t>) {
        if (layout == C1) {
            mapRows(layout, roi, dst, functionRow<T>([=, value = *values](T x) { return quotient(x, value); }), src);
            return StatusOk;
        }
    } else if (usesReciprocals(layout, values)) {
        using Reciprocal = decltype(reciprocalOf(*values, 1));
        Reciprocal reciprocals[4] = {};
        for (int i = 0; i < layout.processed; ++i) reciprocals[i] = reciprocalOf(values[i], factorOf(scale));
        if constexpr (std::is_same_v<T, int16_t>) {
            // There is one channel only, and a loop over a row of such records wouldn't become vector code.
            const auto product = [y = reciprocals[0]](T x) { return timesReciprocal(x, y); };
            mapElements(layout, roi, dst, product, src);
        } else {
            const auto product = [](T x, Reciprocal y) { return timesReciprocal(x, y); };
            mapChannelRows(layout, roi, dst, elementwise<T, T, Reciprocal>(product), src, reciprocals);
        }
        return StatusOk;
    }
    mapChannelRows(layout, roi, dst, elementwise<T, T, T>(quotient), src, values);
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define SCALED(tag, layout) \
    QRAI_ENTRY qraiDiv_##tag##_##layout##RSfs(const t_##tag* pSrc1, int src1Step, const t_##tag* pSrc2, int src2Step, t_##tag* pDst, \
                                              int dstStep, RoiSize roiSize, int scaleFactor) \
    { \
        return divide<t_##tag>(layout, {pSrc1, src1Step}, {pSrc2, src2Step}, {pDst, dstStep}, roiSize, scaleFactor); \
    } \
    QRAI_ENTRY qraiDiv_##tag##_##layout##IRSfs(const t_##tag* pSrc, int srcStep, t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize, \
                                               int scaleFactor) \
    { \
        return divide<t_##tag>(layout, {pSrc, srcStep}, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize, scaleFactor); \
    } \
    QRAI_ENTRY qraiDivC_##tag##_##layout##RSfs(const t_##tag* pSrc, int srcStep, PerChannel<layout, t_##tag> value, t_##tag* pDst, \
                                               int dstStep, RoiSize roiSize, int scaleFactor) \
    { \
        return divide<t_##tag>(layout, {pSrc, srcStep}, constants(value), {pDst, dstStep}, roiSize, scaleFactor); \
    } \
    QRAI_ENTRY qraiDivC_##tag##_##layout##IRSfs(PerChannel<layout, t_##tag> value, t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize, \
                                                int scaleFactor) \
    { \
        return divide<t_##tag>(layout, {pSrcDst, srcDstStep}, constants(value), {pSrcDst, srcDstStep}, roiSize, scaleFactor); \
    }

#define FLOAT(tag, layout) \
    QRAI_ENTRY qraiDiv_##tag##_##layout##R(const t_##tag* pSrc1, int src1Step, const t_##tag* pSrc2, int src2Step, t_##tag* pDst, \
                                           int dstStep, RoiSize roiSize) \
    { \
        return divide<t_##tag>(layout, {pSrc1, src1Step}, {pSrc2, src2Step}, {pDst, dstStep}, roiSize); \
    } \
    QRAI_ENTRY qraiDiv_##tag##_##layout##IR(const t_##tag* pSrc, int srcStep, t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize) \
    { \
        return divide<t_##tag>(layout, {pSrc, srcStep}, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize); \
    } \
    QRAI_ENTRY qraiDivC_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, PerChannel<layout, t_##tag> value, t_##tag* pDst, \
                                            int dstStep, RoiSize roiSize) \
    { \
        return divide<t_##tag>(layout, {pSrc, srcStep}, constants(value), {pDst, dstStep}, roiSize); \
    } \
    QRAI_ENTRY qraiDivC_##tag##_##layout##IR(PerChannel<layout, t_##tag> value, t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize) \
    { \
        return divide<t_##tag>(layout, {pSrcDst, srcDstStep}, constants(value), {pSrcDst, srcDstStep}, roiSize); \
    }

#define ROUNDED(tag, layout) \
    QRAI_ENTRY qraiDiv_Round_##tag##_##layout##RSfs(const t_##tag* pSrc1, int src1Step, const t_##tag* pSrc2, int src2Step, t_##tag* pDst, \
                                                    int dstStep, RoiSize roiSize, int roundMode, int scaleFactor) \
    { \
        return divideRounded<t_##tag>(layout, {pSrc1, src1Step}, {pSrc2, src2Step}, {pDst, dstStep}, roiSize, roundMode, scaleFactor); \
    } \
    QRAI_ENTRY qraiDiv_Round_##tag##_##layout##IRSfs(const t_##tag* pSrc, int srcStep, t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize, \
                                                     int roundMode, int scaleFactor) \
    { \
        return divideRounded<t_##tag>(layout, {pSrc, srcStep}, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize, roundMode, \
                                      scaleFactor); \
    }

C1_C3_C4_AC4(SCALED, 8u)
C1_C3_C4_AC4(SCALED, 16u)
C1_C3_C4_AC4(SCALED, 16s)
C1_C3_AC4(SCALED, 16sc)
C1_C3_AC4(SCALED, 32sc)
C1_C3_C4_AC4(FLOAT, 32f)
C1_C3_AC4(FLOAT, 32fc)

C1_C3_C4_AC4(ROUNDED, 8u)
C1_C3_C4_AC4(ROUNDED, 16u)
C1_C3_C4_AC4(ROUNDED, 16s)
