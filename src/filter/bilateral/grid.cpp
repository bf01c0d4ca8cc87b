/// The bilateral filter over a rectangle in memory, of which it may take only every so many rows and columns.
#include <qrai/filter/bilateral.h>

#include "arith/exponential.hpp"
#include "core/entry.hpp"
#include "core/memory.hpp"
#include "filter/bilateral/means.hpp"
#include "filter/checks.hpp"

namespace qrai::bilateral {
namespace {

constexpr int distances = 256;  // of colours and of places alike

/// The spatial weight of a pixel goes by the longer of its two distances from the centre.
struct Grid {
    int reach, reachDown, spacing;
    const float* weights;

    template <class Visit> void forEach(Visit visit) const
    {
        for (int64_t y = -reachDown; y <= reachDown; y += spacing)
            for (int64_t x = -reach; x <= reach; x += spacing)
                visit(static_cast<int>(x), static_cast<int>(y), weights[std::max(std::abs(x), std::abs(y))]);
    }
};

/// What a BilateralMaskContext holds.
struct Weights {
    static constexpr uint32_t tag = 0x434D416C;
    static constexpr int boundary = 4;

    int reach, reachDown, spacing;
    float colourCoefficient;
    float colour[distances], spatial[distances];
};

Blueprint<Weights> describe(RoiSize mask)
{
    const int longestOdd = (std::max(mask.width, mask.height) - 1) | 1;
    return {Weights::tag, ((Size(mask.width) * mask.height).roundedUp(4) + longestOdd) * sizeof(float) + 2149};
}

StatusCode badKind(int kind) { return onlyIf(kind != BilateralFilterGauss && kind != BilateralFilterGaussFast, StatusModeUnsupported); }

/// How far the last point of the grid lies from the centre, on a side of so many pixels.
int reachAlong(int side, int spacing) { return side / 2 / spacing * spacing; }

/// How many distances have a weight: those whose squares are at most (ln area + 6.3) * 1.42 * variance. Larger ones are too
/// light to matter even in a whole mask of them.
int distancesThatCount(RoiSize mask, double colourVariance)
{
    const double area = static_cast<double>(mask.width) * mask.height;
    int distance = 1;
    while (distance < distances && exponentialOf(distance * distance / (1.42 * colourVariance) - 6.3) <= area) ++distance;
    return distance;
}

/// The first values of a bell curve, all steps in single precision.
void tabulate(float* weights, int count, float coefficient)
{
    for (int distance = 0; distance < count; ++distance)
        weights[distance] = static_cast<float>(finiteFactor(coefficient) * (distance * distance));
    exponentials(count, weights, weights);
}

StatusCode init(int kind, RoiSize mask, float colourVariance, float spatialVariance, int spacing, BilateralMaskContext* context)
{
    const bool arePositive = colourVariance > 0 && spatialVariance > 0 && spacing > 0;
    if (StatusCode bad = firstOf(nullPointer(context), badMaskSize(mask), onlyIf(!arePositive, StatusBadArgument), badKind(kind)))
        return bad;
    const int reach = reachAlong(mask.width - 1, spacing), reachDown = reachAlong(mask.height - 1, spacing);
    const int furthest = std::max(reach, reachDown);
    if (furthest >= distances) return StatusMaskSizeBad;

    return describe(mask).build(context, [&](Weights& weights) {
        weights = {reach, reachDown, spacing, coefficientOf(colourVariance), {}, {}};
        const int count = distancesThatCount(mask, colourVariance);  // it cuts off the spatial weights too
        tabulate(weights.colour, count, weights.colourCoefficient);
        tabulate(weights.spatial, std::min(count, furthest + 1), coefficientOf(spatialVariance));
    });
}

StatusCode filter(Image<const uint8_t> src, Image<uint8_t> dst, RoiSize roi, RoiSize mask, const BilateralMaskContext* context)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst, context), badSize(roi), badStep(src, dst), badMaskSize(mask))) return bad;
    const Weights* const weights = findObject<Weights>(context, Weights::tag);
    if (!weights) return StatusContextMismatch;
    const Grid grid{reachAlong(mask.width, weights->spacing), reachAlong(mask.height, weights->spacing), weights->spacing,
                    weights->spatial};
    if (grid.reach > weights->reach || grid.reachDown > weights->reachDown) return StatusMaskSizeBad;
    meansOfBytes<1>(roi, dst, src, grid, {weights->colour, weights->colourCoefficient});
    return StatusOk;
}

}  // namespace
}  // namespace qrai::bilateral

using namespace qrai;
using namespace qrai::bilateral;

QRAI_ENTRY qraiFilterBilateralGetBufSize_8u_C1R(int filterKind, RoiSize dstRoiSize, RoiSize maskSize, int* pContextSize)
{
    if (StatusCode bad = firstOf(nullPointer(pContextSize), badSize(dstRoiSize), badMaskSize(maskSize), badKind(filterKind))) return bad;
    return describe(maskSize).report(pContextSize);
}

QRAI_ENTRY qraiFilterBilateralInit_8u_C1R(int filterKind, RoiSize maskSize, float colourVariance, float spatialVariance, int sampleStep,
                                          BilateralMaskContext* pContext)
{
    return init(filterKind, maskSize, colourVariance, spatialVariance, sampleStep, pContext);
}

QRAI_ENTRY qraiFilterBilateral_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize dstRoiSize, RoiSize maskSize,
                                      BilateralMaskContext* pContext)
{
    return filter({pSrc, srcStep}, {pDst, dstStep}, dstRoiSize, maskSize, pContext);
}
