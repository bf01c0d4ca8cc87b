/// The median of three planes.
#include <qrai/stats/every.h>

#include "core/entry.hpp"
#include "core/rows.hpp"

using namespace qrai;

QRAI_ENTRY qraiMedian_8u_P3C1R(const uint8_t* const* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize)
{
    if (StatusCode bad = firstOf(nullPointer(pSrc, pDst), badSize(roiSize))) return bad;
    // The three plane pointers are read out of pSrc, so pSrc itself must have passed the null
    // check first.
    if (StatusCode bad = nullPointerAmong(pSrc, 3)) return bad;
    const auto plane = [=](int i) { return Image<const uint8_t>{pSrc[i], srcStep}; };
    // Clamps c between the smaller and the larger of a and b: 9, 2 and 5 give max(2, min(9, 5)) =
    // 5.
    const auto median = [](uint8_t a, uint8_t b, uint8_t c) { return std::max(std::min(a, b), std::min(std::max(a, b), c)); };
    mapElements(C1, roiSize, Image<uint8_t>{pDst, dstStep}, median, plane(0), plane(1), plane(2));
    return StatusOk;
}
