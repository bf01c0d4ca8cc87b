/// Conversions between element types.
#include <qrai/exchange/convert.h>

#include "core/entry.hpp"
#include "exchange/convert.hpp"

namespace qrai {
namespace {

// Checks the arguments of an image conversion and runs it, for each pair of element types that the
// macros below turn into an exported function. The macros wrap pointer and step into images and
// call checkAndConvert, and the arguments they add after the size pick the overload of convert:
// none saturates only, a round mode rounds as well, and a scale factor also multiplies by a power
// of two. Nothing is written unless the checks pass. The enumerators say whether bad steps are
// among the reasons to refuse.
enum Steps { CheckedSteps, AnySteps };

template <Steps steps, class Src, class Dst, class... Rounding>
StatusCode checkAndConvert(Layout layout, Image<const Src> src, Image<Dst> dst, RoiSize roi, Rounding... rounding)
{
    // Stands last in the checks below, so that a null pointer or a bad size is reported in
    // preference to a bad step.
    const StatusCode stepStatus = onlyIf(steps == CheckedSteps, badStep(src, dst));
    if (StatusCode bad = firstOf(nullPointer(src, dst), badSize(roi), stepStatus)) return bad;
    // The destination comes before the source here, the reverse of this function's own order.
    convert(layout, roi, dst, src, rounding...);
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

// Src and Dst are spelled out because they can't be deduced from braced pointers and steps.
#define PLAIN(steps, from, to, layout) \
    QRAI_ENTRY qraiConvert_##from##to##_##layout##R(const t_##from* pSrc, int srcStep, t_##to* pDst, int dstStep, RoiSize roiSize) \
    { \
        return checkAndConvert<steps, t_##from, t_##to>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize); \
    }

// The zero comes from saturation to an unsigned type: -5 in 8s gives 0 in 8u, by the same call as
// PLAIN makes.
#define NEGATIVES_TO_ZERO(from, to) \
    QRAI_ENTRY qraiConvert_##from##to##_C1Rs(const t_##from* pSrc, int srcStep, t_##to* pDst, int dstStep, RoiSize roiSize) \
    { \
        return checkAndConvert<AnySteps, t_##from, t_##to>(C1, {pSrc, srcStep}, {pDst, dstStep}, roiSize); \
    }

// Without a scale factor convert takes 0, which makes its factor 1: to even, 2.5 becomes 2 and 300
// becomes 255 in 8u.
#define ROUNDED(to, layout) \
    QRAI_ENTRY qraiConvert_32f##to##_##layout##R(const float* pSrc, int srcStep, t_##to* pDst, int dstStep, RoiSize roiSize, \
                                                 int roundMode) \
    { \
        return checkAndConvert<CheckedSteps, float, t_##to>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize, roundMode); \
    }

// The factor is 2^-scaleFactor, so positive values shrink: from 8u to 8s, 200 becomes 100 with a
// scale factor of 1, but saturates to 127 with 0.
#define SCALED(from, to) \
    QRAI_ENTRY qraiConvert_##from##to##_C1RSfs(const t_##from* pSrc, int srcStep, t_##to* pDst, int dstStep, RoiSize roiSize, \
                                               int roundMode, int scaleFactor) \
    { \
        return checkAndConvert<AnySteps, t_##from, t_##to>(C1, {pSrc, srcStep}, {pDst, dstStep}, roiSize, roundMode, scaleFactor); \
    }

C1_C3_C4_AC4(PLAIN, CheckedSteps, 8u, 32f)
C1_C3_C4_AC4(PLAIN, CheckedSteps, 8s, 32f)
C1_C3_C4_AC4(PLAIN, CheckedSteps, 16u, 32f)
C1_C3_C4_AC4(PLAIN, CheckedSteps, 16s, 32f)
C1_C3_C4_AC4(PLAIN, CheckedSteps, 8u, 16u)
C1_C3_C4_AC4(PLAIN, CheckedSteps, 8u, 16s)
C1_C3_C4_AC4(PLAIN, CheckedSteps, 8u, 32s)
C1_C3_C4_AC4(PLAIN, CheckedSteps, 8s, 32s)
C1_C3_C4_AC4(PLAIN, CheckedSteps, 16s, 8u)
C1_C3_C4_AC4(PLAIN, CheckedSteps, 16u, 8u)
C1_C3_C4_AC4(PLAIN, CheckedSteps, 32s, 8s)
C1_C3_C4_AC4(PLAIN, CheckedSteps, 32s, 8u)
C1_C3_C4_AC4(PLAIN, AnySteps, 16u, 32s)
C1_C3_C4_AC4(PLAIN, AnySteps, 16s, 32s)
PLAIN(AnySteps, 8s, 16s, C1)
PLAIN(AnySteps, 16u, 32u, C1)
PLAIN(AnySteps, 32s, 32f, C1)
PLAIN(AnySteps, 32u, 32f, C1)

NEGATIVES_TO_ZERO(8s, 8u)
NEGATIVES_TO_ZERO(8s, 16u)
NEGATIVES_TO_ZERO(8s, 32u)
NEGATIVES_TO_ZERO(16s, 16u)
NEGATIVES_TO_ZERO(16s, 32u)
NEGATIVES_TO_ZERO(32s, 32u)

C1_C3_C4_AC4(ROUNDED, 8u)
C1_C3_C4_AC4(ROUNDED, 8s)
C1_C3_C4_AC4(ROUNDED, 16u)
C1_C3_C4_AC4(ROUNDED, 16s)

SCALED(32f, 8u)
SCALED(32f, 8s)
SCALED(32f, 16u)
SCALED(32f, 16s)
SCALED(32f, 32s)
SCALED(32f, 32u)

QRAI_ENTRY qraiConvert_32f32u_C1IRSfs(float* pSrcDst, int srcDstStep, RoiSize roiSize, int roundMode, int scaleFactor)
{
    // Both types take four bytes, so one step serves both, and each result lands on the element it
    // came from.
    uint32_t* const pDst = reinterpret_cast<uint32_t*>(pSrcDst);
    return checkAndConvert<AnySteps, float, uint32_t>(C1, {pSrcDst, srcDstStep}, {pDst, srcDstStep}, roiSize, roundMode, scaleFactor);
}

// Sources of 8 and 16 bits are computed in float here, those of 32 bits in double, since a float
// can't hold every 32-bit integer.
SCALED(8u, 8s)
SCALED(16u, 8s)
SCALED(16u, 16s)
SCALED(16s, 8s)
SCALED(32s, 16u)
SCALED(32u, 8s)
SCALED(32u, 8u)
SCALED(32u, 16s)
SCALED(32u, 16u)
SCALED(32u, 32s)

QRAI_ENTRY qraiConvert_32s16s_C1RSfs(const int32_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int roundMode,
                                     int scaleFactor)
{
    // To even, scale factors above 31 act as 31.
    const int scale = roundMode == RoundModeEven ? std::min(scaleFactor, 31) : scaleFactor;
    // The cap shows in the results: 2^31 - 1 times 2^-31 is just below 1 and rounds to 1, while a
    // factor of 2^-32 would leave just below 0.5 and give 0.
    return checkAndConvert<AnySteps, int32_t, int16_t>(C1, {pSrc, srcStep}, {pDst, dstStep}, roiSize, roundMode, scale);
}
