/// The resize of packed 4:2:2 by factors: its checks and sizes, the nearest sample, and the linear kind.
#include "resize/video/factors.hpp"

#include <qrai/resize/yuv422.h>

#include "core/entry.hpp"
#include "resize/fixed_point.hpp"
#include "resize/nearest.hpp"

namespace qrai::resize::video {
namespace {

// One table holds the luma's columns, the chroma's columns and the rows: 6 by 4 pixels make 6 + 3
// + 4 = 13. Starting from a Size keeps the sum out of int.
Size positionsOf(const Scaling& job) { return Size(job.columns[0].count) + job.columns[1].count + job.rows.count; }

StatusCode scaleByNearest(const Scaling& job)
{
    const Scratch<int32_t> tables = scratch<int32_t>(positionsOf(job));
    if (!tables) return StatusNoMemory;
    int32_t* next = tables.get();
    // The axis must take its pointer before the places are walked, since that moves `next` on to
    // the following axis.
    const auto axisOf = [&](const ScaledAxis& axis) {
        const Axis<float> made = nearestAxis(axis.count, next);
        // Places are the middles of the destination's samples: a factor of 0.5 gives 1, 3, 5, a
        // factor of 2 gives 0.25, 0.75, 1.25 and so the samples 0, 0, 1.
        axis.forEachPlace(0.5 / axis.factor, 1 / axis.factor, [&](int, double, int sample) { *next++ = sample; });
        return made;
    };
    // The arguments may be evaluated in any order. Each call takes its own stretch of the table,
    // so the result is the same.
    copyNearest422(job.planes, axisOf(job.columns[0]), axisOf(job.columns[1]), axisOf(job.rows));
    return StatusOk;
}

StatusCode scaleLinearly(const Scaling& job)
{
    // Indices and weights run in step, with one `next` for both.
    const Scratch<int32_t> indices = scratch<int32_t>(positionsOf(job));
    const Scratch<float> weights = scratch<float>(positionsOf(job));
    if (!indices || !weights) return StatusNoMemory;
    ptrdiff_t next = 0;
    const auto axisOf = [&](const ScaledAxis& axis) {
        const Axis<float> made{.count = axis.count, .taps = 2, .indices = &indices[next], .weights = &weights[next], .isLinear = true};
        axis.forEachPlaceBetweenEnds([&](int, double place, int sample) {
            // The last sample of the image, not of the region, has no neighbour to follow. With
            // last = 9, place 9 becomes index 8 with weight 1, which is sample 9 alone. This needs
            // an image of two samples or more, which scale sees to.
            const bool isLast = sample == axis.image.last;  // which makes it the second tap
            indices[next] = sample - isLast;
            weights[next++] = isLast ? 1 : fixedPointWeight(place - sample);
        });
        return made;
    };
    // Both planes have the same rows, so these are made once.
    const Axis<float> rows = axisOf(job.rows);
    for (int p = 0; p < 2; ++p)
        resampleInFixedPoint({job.planes[p].sampling, job.planes[p].dst, job.planes[p].src, axisOf(job.columns[p]), rows, storeTiesAway});
    return StatusOk;
}

/// The part of a region's side that the image has.
Range within(int start, int length, int imageLength)
{
    // The sum is made in 64 bits, as start + length may exceed an int. From -2, a length of 5
    // leaves 0 to 3.
    return {std::max(start, 0), static_cast<int>(std::min<int64_t>(int64_t{start} + length, imageLength))};
}

/// What a factor makes of a length, but no more than the room. Up to half a pixel is added to reach the least; else it is 0.
int scaledLength(int length, double factor, int least, int room)
{
    const double scaled = length * factor + slackOf(length * factor);
    // Compared as doubles, so that a huge product never gets to the cast.
    if (scaled >= room) return room;
    // With a least of 2, 1.5 becomes 2 and 1.4 becomes 0, which the caller reports as too small.
    return scaled < least - 0.5 ? 0 : std::max(static_cast<int>(scaled), least);
}

/// So many pixels share a sample.
ScaledAxis axisOf(Range region, int imageLength, int pixels, double factor, int together)
{
    // The image's extent is relative to the region, so it begins below 0 if there are samples
    // before it. An image of 16 with the region 4 to 12 has, in pairs, the length 4 and the extent
    // -2 to 5. The divisions leave no rest, as odd columns have been refused.
    return {pixels / together, region.size() / together, {-region.begin / together, (imageLength - region.begin) / together - 1}, factor};
}

/// An image that is too small for the taps of a kind gets a plainer one.
StatusCode scale(const Scaling& job, int kind, RoiSize image)
{
    // The means come first because no size of image rules them out. For the others the image
    // counts, not the region, since taps may lie outside the region: cubic on an image 6 wide ends
    // as linear.
    if (kind == InterpolationSuper) return scaleByMeans(job);
    if (kind == InterpolationNearest || image.width < 4 || image.height < 2) return scaleByNearest(job);
    if (kind == InterpolationLinear || image.width < 8 || image.height < 4) return scaleLinearly(job);
    return scaleByCubic(job);
}

StatusCode resizeByFactors(Image<const uint8_t> src, RoiSize image, ImageRect region, Image<uint8_t> dst, RoiSize room, double xFactor,
                           double yFactor, int kind)
{
    // The comparison lets a NaN through; isfinite stops it.
    const auto badFactor = [](double factor) { return onlyIf(factor <= 0 || !std::isfinite(factor), StatusResizeFactorBad); };
    const bool isKnown = isOneOf(kind, InterpolationNearest, InterpolationLinear, InterpolationCubicLagrange, InterpolationSuper);
    // The lowest bit of the three joined numbers is set if one of them is odd, also for a negative
    // x. Heights may be odd.
    if (StatusCode bad = firstOf(nullPointer(src, dst), badSize(image), badSize({region.width, region.height}), ofChroma422.badSize(room),
                                 onlyIf((image.width | region.x | region.width) & 1, StatusBadSize), noOverlap(region, image),
                                 badFactor(xFactor), badFactor(yFactor), onlyIf(!isKnown, StatusInterpolationBad)))
        return bad;

    const Range columns = within(region.x, region.width, image.width), rows = within(region.y, region.height, image.height);
    // The least width is 2, so rounding down to even can't turn a usable width into 0.
    const auto [width, height] =
        ofChroma422.whole({scaledLength(columns.size(), xFactor, 2, room.width), scaledLength(rows.size(), yFactor, 1, room.height)});
    // The last check is for the bytes of a destination row, two for each pixel.
    if (StatusCode bad = firstOf(onlyIf(width == 0 || height == 0, StatusResizeTooSmall),
                                 onlyIf(kind == InterpolationSuper && (xFactor > 1 || yFactor > 1), StatusResizeFactorBad),
                                 onlyIf(!(Size(width) * 2).fitsInt(), StatusBadSize)))
        return bad;

    // The source pointer moves to the region's first pixel, which begins a pair because
    // columns.begin is even. The axes count from there.
    const Scaling job{planesOf422(dst, {src.row(rows.begin) + 2 * ptrdiff_t{columns.begin}, src.step}),
                      {axisOf(columns, image.width, width, xFactor, 1), axisOf(columns, image.width, width, xFactor, 2)},
                      axisOf(rows, image.height, height, yFactor, 1)};
    return scale(job, kind, image);
}

}  // namespace
}  // namespace qrai::resize::video

QRAI_ENTRY qraiResizeYUV422_8u_C2R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep,
                                   RoiSize dstSize, double xFactor, double yFactor, int interpolation)
{
    return qrai::resize::video::resizeByFactors({pSrc, srcStep}, srcSize, srcRoi, {pDst, dstStep}, dstSize, xFactor, yFactor,
                                                interpolation);
}
