/// Complex images and their polar form: magnitudes and phases.
#include <qrai/transform/polar.h>

#include "core/angles.hpp"
#include "core/entry.hpp"
#include "core/rows.hpp"
#include "core/vector.hpp"
#include "transform/polar.hpp"

#include <array>
#include <numbers>

namespace qrai {
namespace {

using std::numbers::pi;
using t_16uc = Complex16u;

// ---------------------------------------------------------------------------------------------------------------------
// To the polar form
// ---------------------------------------------------------------------------------------------------------------------

/// Unsigned phases that aren't scaled are 0, 1 or 2, and come from the share of the imaginary part in the sum of both.
uint16_t coarsePhase(uint16_t re, uint16_t im)
{
    constexpr double tiny = 1e-10;
    const double angle = pi / 2 * (im + tiny) / (re + im + tiny);
    return re + im == 0 ? 0 : static_cast<uint16_t>(angle + 0.5);
}

template <template <class> class Measure, class Complex, class T>
StatusCode measure(Layout layout, Image<const Complex> src, Image<T> dst, RoiSize roi, int scale = 0)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst), badSize(roi), badStep(src, dst))) return bad;
    const auto map = [&](auto function) {
        const auto element = [function](Complex z) { return function(z.re, z.im); };
        mapElements(layout, roi, dst, element, src);
        return StatusOk;
    };
    if constexpr (std::is_same_v<Measure<T>, Phase<uint16_t>>)
        if (scale == 0) return map([](T re, T im) { return coarsePhase(re, im); });
    if constexpr (std::is_same_v<Measure<T>, Phase<float>>) {
        const auto row = [](ptrdiff_t count, float* to, const Complex* from) { phasesOf(count, to, partsOf(from)); };
        mapRows(layout, roi, dst, row, src);
        return StatusOk;
    } else {
        return map(Measure<T>(scale));
    }
}

// ---------------------------------------------------------------------------------------------------------------------
// From the polar form
// ---------------------------------------------------------------------------------------------------------------------

/// The point of the unit circle at an angle.
Complex64f preciseDirection(double angle) { return {cosine(angle), sine(angle)}; }

/// The sine from -pi/2 to pi/2, within 2.3e-8.
float shortSine(double x)
{
    const double z = x * x;
    const double series = -0.16666665094466732 + z * (0.008333215738643764 + z * (-0.00019820663968799938 + z * 2.630033909762885e-06));
    return static_cast<float>(x + x * z * series);
}

constexpr float largestQuickAngle = 6746518528.f;  // the last float below 2^31 pi: an int32_t can count its half turns

/// A direction with the precision of floats. A loop over it becomes vector code.
QRAI_INLINE Complex32f quickDirection(double angle)
{
    const int32_t halfTurns = truncate(angle * std::numbers::inv_pi);
    const double rest = angle - halfTurns * pi;

    // The second quarter of the circle is the mirror image of the first.
    const bool mirrored = std::abs(rest) > pi / 2;
    const double nearer = mirrored ? std::copysign(pi, angle) - rest : rest;
    const double complement = std::abs(std::copysign(pi / 2, angle) - nearer);

    const float sign = halfTurns & 1 ? -1 : 1;
    return {shortSine(mirrored ? -complement : complement) * sign, shortSine(nearer) * sign};
}

/// Integers are rounded toward zero.
template <class Complex, class T, class Unit> Complex stretched(Unit unit, T length)
{
    if constexpr (std::is_floating_point_v<T>) return {static_cast<T>(length * unit.re), static_cast<T>(length * unit.im)};
    else return {toInteger<T, RoundModeZero>(double{unit.re} * length), toInteger<T, RoundModeZero>(double{unit.im} * length)};
}

/// Directions are computed quickly, but for the last one of an odd number and for angles that are too large.
template <class Complex, class T> void fromPolar(ptrdiff_t count, Complex* dst, const T* magnitudes, const T* phases, double factor)
{
    const auto precisely = [&](ptrdiff_t i) { dst[i] = stretched<Complex>(preciseDirection(phases[i] * factor), magnitudes[i]); };
    const ptrdiff_t quick = count - count % 2;
    for (ptrdiff_t i = 0; i < quick; ++i) dst[i] = stretched<Complex>(quickDirection(phases[i] * factor), magnitudes[i]);
    if (quick < count) precisely(quick);

    if constexpr (std::is_floating_point_v<T>) {
        int tooLarge = 0;
        for (ptrdiff_t i = 0; i < quick; ++i) tooLarge |= std::abs(phases[i]) > largestQuickAngle;
        for (ptrdiff_t i = 0; tooLarge && i < quick; ++i)
            if (std::abs(phases[i]) > largestQuickAngle) precisely(i);
    }
}

/// The sum of (-1)^k x^(2 k) / (2 k + first)! over ten terms: the cosine for 0, and for 1 the sine divided by x.
template <int first> QRAI_INLINE double series(double squareOfX)
{
    constexpr int terms = 10;
    static constexpr auto coefficients = [] {
        std::array<double, terms> made{1};
        for (int k = 1; k < terms; ++k) made[k] = -made[k - 1] / ((2 * k + first - 1) * (2 * k + first));
        return made;
    }();
    double sum = coefficients[terms - 1];
#pragma GCC unroll 16
    for (int k = terms - 2; k >= 0; --k) sum = fused(sum, squareOfX, coefficients[k]);
    return sum;
}

/// The series are off by less than 2^-47 up to a right angle. This leaves room for all rounding, that of preciseDirection() too.
constexpr double errorOfEstimate = 0x1p-45;

/// For angles up to 2^31, and exact for 0. A loop over it becomes vector code.
QRAI_INLINE Complex64f estimatedDirection(double angle)
{
    // The first two parts of pi have so few digits that their multiples are exact.
    const double halfTurns = nearestEven(angle * std::numbers::inv_pi);
    const double rest = angle - halfTurns * 0x1.921fb8p1 + halfTurns * 0x1.5dde98p-22 - halfTurns * 0x1.8469898cc517p-47;
    const double sign = halfTurns == 2 * nearestEven(halfTurns / 2) ? 1 : -1;
    return {sign * series<0>(rest * rest), sign * rest * series<1>(rest * rest)};
}

/// 32-bit integers take their directions in double precision. Where all that lies within the error of an estimate has one
/// whole part, that is the result. The others, at most one in some thousands, are marked and done by the definition.
void fromPolar(ptrdiff_t count, Complex32s* dst, const int32_t* magnitudes, const int32_t* phases, double factor)
{
    constexpr int32_t doubtful = lowest<int32_t>;
    for (ptrdiff_t i = 0; i < count; ++i) {
        const Complex64f unit = estimatedDirection(phases[i] * factor);
        const double length = magnitudes[i];
        const double error = phases[i] == 0 ? 0 : length * errorOfEstimate;
        const auto part = [=](double share) {
            const int32_t whole = truncate(share * length - error);
            return whole == truncate(share * length + error) ? whole : doubtful;
        };
        dst[i] = {part(unit.re), part(unit.im)};
    }
    for (ptrdiff_t i = 0; i < count; ++i)
        if (dst[i].re == doubtful || dst[i].im == doubtful)
            dst[i] = stretched<Complex32s>(preciseDirection(phases[i] * factor), magnitudes[i]);
}

template <class Complex, class T = Part<Complex>>
StatusCode polarToCartesian(Layout layout, Image<const T> magnitudes, Image<const T> phases, Image<Complex> dst, RoiSize roi, int scale = 0)
{
    if (StatusCode bad = firstOf(nullPointer(magnitudes, phases, dst), badSize(roi), badStep(magnitudes, dst),
                                 onlyIf(scale < 0 || scale > std::numeric_limits<T>::digits, StatusBadSize)))
        return bad;
    const double factor = factorOf(scale);
    for (ptrdiff_t y = 0; y < roi.height; ++y) fromPolar(layout.rowLength(roi.width), dst.row(y), magnitudes.row(y), phases.row(y), factor);
    return StatusOk;
}

}  // namespace

void phasesOf(ptrdiff_t count, float* to, const float* parts)
{
    constexpr ptrdiff_t atATime = 512;
    float re[atATime], im[atATime];
    for (ptrdiff_t first = 0; first < count; first += atATime) {
        const ptrdiff_t length = std::min(atATime, count - first);
        for (ptrdiff_t i = 0; i < length; ++i) {
            re[i] = parts[2 * (first + i)];
            im[i] = parts[2 * (first + i) + 1];
        }
        anglesOf(length, to + first, im, re);
    }
}

}  // namespace qrai

using namespace qrai;

#define MEASURE(name, layout) \
    QRAI_ENTRY qrai##name##_32fc32f_##layout##R(const Complex32f* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize) \
    { \
        return measure<name, Complex32f, float>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize); \
    }

#define SCALED_MEASURE(name, tag, layout) \
    QRAI_ENTRY qrai##name##_##tag##c##tag##_##layout##RSfs(const t_##tag##c* pSrc, int srcStep, t_##tag* pDst, int dstStep, \
                                                           RoiSize roiSize, int scaleFactor) \
    { \
        return measure<name, t_##tag##c, t_##tag>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize, scaleFactor); \
    }

#define ALL_TYPES(name) \
    C1_C3(MEASURE, name) \
    C1_C3(SCALED_MEASURE, name, 16u) \
    C1_C3(SCALED_MEASURE, name, 16s) \
    C1_C3(SCALED_MEASURE, name, 32s)

ALL_TYPES(Magnitude)
ALL_TYPES(Phase)

#define FROM_POLAR(tag, layout) \
    QRAI_ENTRY qraiPolarToCart_##tag##c_##layout##R(const t_##tag* pSrcMagn, const t_##tag* pSrcPhase, int srcStep, RoiSize roiSize, \
                                                    t_##tag##c* pDst, int dstStep) \
    { \
        return polarToCartesian<t_##tag##c>(layout, {pSrcMagn, srcStep}, {pSrcPhase, srcStep}, {pDst, dstStep}, roiSize); \
    }

#define FROM_SCALED_POLAR(tag, layout) \
    QRAI_ENTRY qraiPolarToCart_##tag##c_##layout##R(const t_##tag* pSrcMagn, const t_##tag* pSrcPhase, int srcStep, int phaseScaleFactor, \
                                                    RoiSize roiSize, t_##tag##c* pDst, int dstStep) \
    { \
        return polarToCartesian<t_##tag##c>(layout, {pSrcMagn, srcStep}, {pSrcPhase, srcStep}, {pDst, dstStep}, roiSize, \
                                            phaseScaleFactor); \
    }

C1_C3(FROM_POLAR, 32f)
C1_C3(FROM_SCALED_POLAR, 16s)
C1_C3(FROM_SCALED_POLAR, 32s)

QRAI_ENTRY qraiPolarToCart_32f32fc_P2C1R(const float* pSrcMagn, const float* pSrcPhase, int srcStep, Complex32f* pDst, int dstStep,
                                         RoiSize roiSize)
{
    return polarToCartesian<Complex32f>(C1, {pSrcMagn, srcStep}, {pSrcPhase, srcStep}, {pDst, dstStep}, roiSize);
}
