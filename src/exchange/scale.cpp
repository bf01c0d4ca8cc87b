/// Conversions that map the whole range of one type to the whole range of another.
#include <qrai/exchange/scale.h>

#include "core/entry.hpp"
#include "core/rounding.hpp"
#include "core/rows.hpp"

#include <cmath>

namespace qrai {
namespace {

// Converts 8-bit pixels to 16-bit, 32-bit or float ones and back, stretching the range of one over
// that of the other. The entry points at the end call a widen or a narrow, which works out its
// constants once and hands scale an operation for a single element. scale checks pointers, size
// and steps, then has mapElements apply that operation. The float forms test their range before
// they call scale, so an empty range is reported ahead of a null pointer.
template <class Src, class Dst, class Operation>
StatusCode scale(Layout layout, Image<const Src> src, Image<Dst> dst, RoiSize roi, Operation operation)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst), badSize(roi), badStep(src, dst))) return bad;
    mapElements(layout, roi, dst, operation, src);
    return StatusOk;
}

/// Ranges without an end, and those that aren't numbers, pass.
StatusCode emptyRange(float vMin, float vMax) { return onlyIf(double{vMax} - vMin <= 0, StatusScaleRangeEmpty); }

/// How many values of an integer type share one of 8u.
template <class T> constexpr auto share = highest<std::make_unsigned_t<T>> / 255;

template <class Dst> StatusCode widen(Layout layout, Image<const uint8_t> src, Image<Dst> dst, RoiSize roi)
{
    // For 16-bit types share is 257, which meets both ends exactly without saturation: with 16s, 0
    // gives -32768 and 255 gives 255 * 257 - 32768 = 32767.
    return scale(layout, src, dst, roi, [](uint8_t value) { return static_cast<Dst>(value * share<Dst> + lowest<Dst>); });
}

StatusCode widen(Layout layout, Image<const uint8_t> src, Image<float> dst, RoiSize roi, float vMin, float vMax)
{
    if (StatusCode bad = emptyRange(vMin, vMax)) return bad;
    // Kept in double until the final cast. With a range of -1 to 1, factor is 2 / 255 and offset
    // -1, so 255 lands on 1.
    const double factor = (double{vMax} - vMin) / 255, offset = vMin;
    return scale(layout, src, dst, roi, [=](uint8_t value) { return static_cast<float>(value * factor + offset); });
}

template <class Src> StatusCode narrow(Layout layout, Image<const Src> src, Image<uint8_t> dst, RoiSize roi, int hint)
{
    if (hint == AlgorithmHintAccurate) {
        using Real = std::conditional_t<sizeof(Src) == 2, float, double>;
        // The half in offset makes the truncating cast round to nearest: with 16s, -32768 comes to
        // 0.5 and thus 0, 32767 to 255.5 and thus 255. A float holds each 16-bit value exactly;
        // 32-bit values need a double.
        constexpr double factor = 1.0 / share<Src>, offset = 0.5 - lowest<Src> * factor;
        const auto nearest = [](Src value) { return static_cast<uint8_t>(value * Real{factor} + Real{offset}); };
        return scale(layout, src, dst, roi, nearest);
    }
    return scale(layout, src, dst, roi, [](Src value) {
        constexpr int bits = CHAR_BIT * sizeof(Src);
        const int32_t centred = std::is_unsigned_v<Src> ? value - (1 << (bits - 1)) : value;
        // Integer arithmetic only, for hints other than the accurate one. Taking off a 256th first
        // makes widened values come back: 100 widened to 16u is 25700, centred -7068; less its own
        // shift of -28 that is -7040, which shifts to -28, and 128 - 28 = 100.
        return static_cast<uint8_t>(128 + ((centred - (centred >> 8)) >> (bits - 8)));
    });
}

StatusCode narrow(Layout layout, Image<const float> src, Image<uint8_t> dst, RoiSize roi, float vMin, float vMax)
{
    if (StatusCode bad = emptyRange(vMin, vMax)) return bad;
    const double range = double{vMax} - vMin;
    float factor = static_cast<float>(255 / range), offset = static_cast<float>(-vMin * 255.0 / range);
    if (std::isinf(factor)) factor = offset = 0;  // what lies within so narrow a range counts as its lower end
    return scale(layout, src, dst, roi, [=](float value) {
        // The half is added here, so cutting off the fraction rounds. With a range of 0 to 255,
        // 2.5 becomes 3.0 and the odd 3 is taken back to 2, while 3.5 becomes 4.0 and stays 4.
        const double scaled = double{value} * factor + (offset + 0.5);
        int32_t result = toInteger<uint16_t, RoundModeZero>(scaled);
        // A half goes to the even neighbour, and whatever a float can't tell from a half.
        result -= static_cast<float>(scaled) == static_cast<float>(result) ? result & 1 : 0;
        // The comparisons are with the value itself, so rounding in factor and offset can't shift
        // the ends. A NaN fails both this one and the next, and becomes 0.
        result = value > vMin ? std::min(result, 255) : 0;
        return static_cast<uint8_t>(value >= vMax ? 255 : result);
    });
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define WIDEN(tag, layout) \
    QRAI_ENTRY qraiScale_8u##tag##_##layout##R(const uint8_t* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize) \
    { \
        return widen<t_##tag>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize); \
    }
#define NARROW(tag, layout) \
    QRAI_ENTRY qraiScale_##tag##8u_##layout##R(const t_##tag* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int hint) \
    { \
        return narrow<t_##tag>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize, hint); \
    }
#define FLOAT(layout) \
    QRAI_ENTRY qraiScale_8u32f_##layout##R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, float vMin, \
                                           float vMax) \
    { \
        return widen(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize, vMin, vMax); \
    } \
    QRAI_ENTRY qraiScale_32f8u_##layout##R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, float vMin, \
                                           float vMax) \
    { \
        return narrow(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize, vMin, vMax); \
    }

C1_C3_C4_AC4(WIDEN, 16u)
C1_C3_C4_AC4(WIDEN, 16s)
C1_C3_C4_AC4(WIDEN, 32s)
C1_C3_C4_AC4(NARROW, 16u)
C1_C3_C4_AC4(NARROW, 16s)
C1_C3_C4_AC4(NARROW, 32s)
FLOAT(C1)
FLOAT(C3)
FLOAT(C4)
FLOAT(AC4)
