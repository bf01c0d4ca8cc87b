/// Video pictures to a destination of a given size in one call: the tables are made in the caller's buffer.
#include <qrai/resize/yuv420.h>
#include <qrai/resize/yuv422.h>

#include "core/entry.hpp"
#include "core/rows.hpp"
#include "resize/nearest.hpp"
#include "resize/resample.hpp"
#include "resize/sizes.hpp"
#include "resize/super_sampling.hpp"
#include "resize/video/planes.hpp"
#include "resize/weights.hpp"

namespace qrai::resize::video {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// Axes
// ---------------------------------------------------------------------------------------------------------------------

/// So many positions, laid over a stretch of a source of srcLength samples.
Centres centresOver(int start, int length, int srcLength, int count)
{
    // The length is divided as a double, so 3 samples laid over 2 positions keep their ratio of
    // 1.5. The shift by half a sample lays the centres of pixels over each other, not their edges.
    return {count, srcLength, static_cast<double>(length) / count, start - 0.5};
}

// The axis comes by value, so the caller's own keeps its edge counts.
Axis<float> withEdges(Axis<float> axis, EdgeCounts edges)
{
    axis.leading = edges.leading;
    axis.trailing = edges.trailing;
    return axis;
}

void filter(const Plane& plane, const Axis<float>& columns, const Axis<float>& rows)
{
    // Single calls of both formats store through storeNudged, the tile functions through
    // storeTiesToEven, so the two can round differently.
    resample<uint8_t>({plane.sampling, plane.dst, plane.src, columns, rows, storeNudged});
}

// ---------------------------------------------------------------------------------------------------------------------
// 4:2:0: a whole picture
// ---------------------------------------------------------------------------------------------------------------------

StatusCode badArguments420(RoiSize src, RoiSize dst, int kind)
{
    // A side of one pixel has to be refused, since whole() would leave nothing of it.
    return firstOf(ofChroma420.badSize(src), ofChroma420.badSize(dst),
                   onlyIf(!isOneOf(kind, InterpolationLanczos, InterpolationSuper), StatusInterpolationBad));
}

// An odd height gets the same status as an odd width. The sizes must be those that the caller
// gave, as whole ones never split.
StatusCode warning420(RoiSize src, RoiSize dst) { return onlyIf(ofChroma420.splits(src) || ofChroma420.splits(dst), StatusOddWidth); }

// Depends on the destination alone. bufferSize420 reports this figure and lanczos420 gives it to
// its WorkBuffer, so whatever the tables take has to be counted here.
Size lanczosBufferSize(RoiSize dst)
{
    const auto tables = [](Size length) { return length.roundedUp(16) + length.roundedUp(32); };
    return (tables(dst.width) + tables(dst.height) + linesOf(6, dst.width) * 2 + linesOf(6, dst.height)) * 4 + 64;
}

StatusCode bufferSize420(RoiSize srcSize, RoiSize dstSize, int kind, int* size)
{
    if (StatusCode bad = firstOf(badArguments420(srcSize, dstSize, kind), nullPointer(size))) return bad;
    const RoiSize src = ofChroma420.whole(srcSize), dst = ofChroma420.whole(dstSize);
    // The whole sizes are compared, so 4 to 5 counts as 4 to 4 here, while resize420 compares the
    // sizes as given.
    if (kind == InterpolationSuper && enlarges(src, dst)) return StatusBadSize;
    const Size bytes =
        kind == InterpolationSuper ? superSamplingBufferSize({src.width, dst.width}, {src.height, dst.height}, 2) : lanczosBufferSize(dst);
    // A failure of report() outranks the warning about odd sizes.
    return firstOf(report(bytes, size), warning420(srcSize, dstSize));
}

/// The chroma has the ratio of the luma, and so the first half of its tables.
Axis<float> firstHalfOf(Axis<float> luma)
{
    // The source length has to be read before source.last is overwritten, and the count halved
    // before the edges are worked out from it. From 8 to 4 pixels the ratio is 2, and so it is
    // from 4 to 2 pairs: the first two positions serve both planes.
    const int srcLength = static_cast<int>(luma.source.size()) / 2;
    luma.count /= 2;
    luma.source.last = srcLength - 1;
    // The tables can be shared but the edges can't: the chroma ends after half as many samples, so
    // positions well inside the luma may reach past its end.
    return withEdges(luma, Lengths(srcLength, luma.count).centres().edgesAmong({0, luma.count}, luma.taps / 2));
}

void lanczos420(const Planes& planes, RoiSize src, RoiSize dst, void* buffer)
{
    // Just the luma's tables are taken from the buffer. The chroma uses them again, so they must
    // stay unchanged until both planes are filtered.
    WorkBuffer work(buffer, lanczosBufferSize(dst));
    const Axis<float> columns = interpolationAxis<float>(InterpolationLanczos, Lengths(src.width, dst.width).centres(), work);
    const Axis<float> rows = interpolationAxis<float>(InterpolationLanczos, Lengths(src.height, dst.height).centres(), work);
    filter(planes[0], columns, rows);
    filter(planes[1], firstHalfOf(columns), firstHalfOf(rows));
}

StatusCode resize420(const Planes& planes, RoiSize srcSize, RoiSize dstSize, int kind, void* buffer)
{
    // The buffer mustn't be null even where a plain copy or super sampling goes without it.
    if (StatusCode bad = firstOf(nullPlane(planes), badArguments420(srcSize, dstSize, kind),
                                 kind == InterpolationSuper ? enlarges(srcSize, dstSize) : StatusOk, nullPointer(buffer)))
        return bad;
    const RoiSize src = ofChroma420.whole(srcSize), dst = ofChroma420.whole(dstSize);
    // The whole sizes decide, so 5 by 5 to 4 by 4 is a plain copy.
    if (src.width == dst.width && src.height == dst.height) {
        // A chroma row has half as many samples, but of two bytes, so both planes copy dst.width
        // bytes a row. For 8 by 6 pixels that is 6 rows of luma, then 3 of chroma.
        for (const Plane& plane : planes)
            for (int y = 0; y < dst.height / plane.subsampling.down; ++y) copyPixels(C1, plane.dst.row(y), plane.src.row(y), dst.width);
    } else if (kind == InterpolationSuper) {
        // The divisions are exact because the sizes are whole: 8 by 6 pixels are 4 by 3 chroma
        // samples.
        for (const auto& [by, sampling, to, from] : planes)
            superSample(sampling, to, from, {src.width / by.across, dst.width / by.across}, {src.height / by.down, dst.height / by.down});
    } else {
        // Buffer sizes are handed out as int, so a destination that needs more is refused before
        // any table is made.
        if (!lanczosBufferSize(dst).fitsInt()) return StatusBadSize;
        lanczos420(planes, src, dst, buffer);
    }
    return warning420(srcSize, dstSize);
}

// ---------------------------------------------------------------------------------------------------------------------
// 4:2:2: a region of the source
// ---------------------------------------------------------------------------------------------------------------------

StatusCode badArguments422(ImageRect region, RoiSize dst, int kind)
{
    // isCubic() can't replace this list: it also holds for the B-spline, which is refused here.
    const bool isKnown = isOneOf(kind, InterpolationNearest, InterpolationLinear, InterpolationCubicLagrange, InterpolationCubicCatmullRom,
                                 InterpolationLanczos);
    return firstOf(ofChroma422.badSize({region.width, region.height}), ofChroma422.badSize(dst), onlyIf(!isKnown, StatusInterpolationBad));
}

// The lowest bit of the joined numbers is set if one of them is odd: 4, 6 and 5 join to 7. Heights
// don't count, since rows share no samples.
StatusCode warning422(ImageRect region, RoiSize dst) { return onlyIf((region.x | region.width | dst.width) & 1, StatusOddWidth); }

Size bufferBytes422(RoiSize dst, int kind)
{
    const Size pairs = dst.width / 2, width = pairs * 2, height = dst.height;
    // A destination of 100 by 50 needs 64 + 112 + 64 = 240 elements of four bytes, which makes
    // 1024 bytes for the nearest pixel.
    const Size table = pairs.roundedUp(16) + width.roundedUp(16) + height.roundedUp(16);
    if (kind == InterpolationNearest) return table * 4 + 64;
    if (kind == InterpolationLinear) return (table * 2 + linesOf(2, width) + width.roundedUp(32) * 2) * 4 + 64;
    // Four taps for the cubics, six for Lanczos.
    const int taps = 2 * reachOf(kind);
    return (table * 2 + linesOf(taps, width) * 2 + linesOf(taps / 2, width) * 3 + linesOf(taps, height)) * 4 + 64;
}

/// The chroma begins with the pair that the region begins in, and has the first half of the luma's table.
void nearest422(const Planes& planes, RoiSize src, ImageRect region, RoiSize dst, WorkBuffer work)
{
    const auto axisOf = [&](Lengths lengths, int count, int start, int srcLength) {
        // The buffer is captured by reference, so the second call takes the stretch after the
        // first and leaves the indices of the rows alone.
        int32_t* const indices = work.take<int32_t>(count);
        for (int position = 0; position < count; ++position) indices[position] = lengths.nearest(position);
        return nearestAxis(count, indices, start, {0, srcLength - 1});
    };
    const Axis<float> rows = axisOf({region.height, dst.height}, dst.height, region.y, src.height);
    // Just the count is made even, not the ratio: 5 columns from 10 pixels still step by 2, and
    // four of them are written.
    const Axis<float> luma = axisOf({region.width, dst.width}, dst.width & ~1, region.x, src.width);
    // The shift rounds down below zero too: a region from -3 begins in pair -2, where a division
    // would give -1.
    const Axis<float> chroma = nearestAxis(luma.count / 2, luma.indices, region.x >> 1, {0, src.width / 2 - 1});
    copyNearest422(planes, luma, chroma, rows);
}

void filter422(const Planes& planes, RoiSize src, ImageRect region, RoiSize dst, int kind, WorkBuffer work)
{
    const int pairs = dst.width / 2, halfLength = reachOf(kind);
    const auto axisOf = [&](const Centres& centres) { return interpolationAxis<float>(kind, centres, work); };
    // A start of 5 and a width of 7 become 4 and 6, so the luma begins with the first pixel of a
    // pair.
    const auto pixelsIn = [&](int srcWidth) { return centresOver(region.x & ~1, region.width & ~1, srcWidth, 2 * pairs); };
    const Axis<float> rows = axisOf(centresOver(region.y, region.height, src.height, dst.height));
    const Axis<float> luma = axisOf(pixelsIn(src.width));
    // Unlike in 4:2:0, the chroma gets a table of its own: a region from pixel 4 begins in pair 2,
    // so the luma's positions don't fit it.
    const Axis<float> chroma = axisOf(centresOver(region.x >> 1, region.width / 2, src.width / 2, pairs));

    // Edges are whole pairs: as many as the luma has edge samples in that half of the row. Longer filters count the chroma's too.
    const Centres inWholePairs = pixelsIn(src.width & ~1);
    // Three edge samples in the left half of the luma make three pairs, which are six samples of
    // luma and three of chroma below.
    EdgeCounts edges{inWholePairs.edgesAmong({0, pairs}, halfLength).leading,
                     inWholePairs.edgesAmong({pairs, 2 * pairs}, halfLength).trailing};
    if (kind != InterpolationLinear) edges = {std::max(edges.leading, chroma.leading), std::max(edges.trailing, chroma.trailing)};
    filter(planes[0], withEdges(luma, {2 * edges.leading, 2 * edges.trailing}), rows);
    filter(planes[1], withEdges(chroma, edges), rows);
}

StatusCode resize422(const Planes& planes, RoiSize src, ImageRect region, RoiSize dst, int kind, void* buffer)
{
    // A region outside the source has to end the call here, as the cut below would leave it a
    // length of zero or less.
    if (StatusCode bad = firstOf(nullPlane(planes), nullPointer(buffer), ofChroma422.badSize(src), badArguments422(region, dst, kind),
                                 noOverlap(region, src)))
        return bad;
    const Size bytes = bufferBytes422(dst, kind);
    if (!bytes.fitsInt()) return StatusBadSize;
    // Just the far end is cut, and a negative start stays. Eight pixels from 4 on, in a source of
    // 10, become 6, and the whole destination is laid over those. The difference is taken in 64
    // bits because a negative start can push it past an int.
    region.width = static_cast<int>(std::min<int64_t>(region.width, int64_t{src.width} - region.x));
    region.height = static_cast<int>(std::min<int64_t>(region.height, int64_t{src.height} - region.y));
    if (kind == InterpolationNearest) nearest422(planes, src, region, dst, {buffer, bytes});
    else filter422(planes, src, region, dst, kind, {buffer, bytes});
    // Judged after the cut: a width of 7 from 4 on, in a source of 10, is 6 by now and causes no
    // warning.
    return firstOf(warning422(region, dst), onlyIf(src.width % 2, StatusOddWidth));
}

}  // namespace
}  // namespace qrai::resize::video

using namespace qrai;
using namespace qrai::resize::video;

QRAI_ENTRY qraiResizeYUV420GetBufSize(RoiSize srcSize, RoiSize dstSize, int interpolation, int* pBufferSize)
{
    return bufferSize420(srcSize, dstSize, interpolation, pBufferSize);
}

QRAI_ENTRY qraiResizeYUV420_8u_P2R(const uint8_t* pSrcY, int srcYStep, const uint8_t* pSrcUV, int srcUVStep, RoiSize srcSize,
                                   uint8_t* pDstY, int dstYStep, uint8_t* pDstUV, int dstUVStep, RoiSize dstSize, int interpolation,
                                   uint8_t* pBuffer)
{
    const Planes planes = planesOf420({pDstY, dstYStep}, {pDstUV, dstUVStep}, {pSrcY, srcYStep}, {pSrcUV, srcUVStep});
    return resize420(planes, srcSize, dstSize, interpolation, pBuffer);
}

QRAI_ENTRY qraiResizeYCbCr422GetBufSize(ImageRect srcRoi, RoiSize dstSize, int interpolation, int* pBufferSize)
{
    // Without a source size the region can be neither cut nor checked for overlap; resize422 does
    // both.
    if (StatusCode bad = firstOf(badArguments422(srcRoi, dstSize, interpolation), nullPointer(pBufferSize))) return bad;
    return firstOf(report(bufferBytes422(dstSize, interpolation), pBufferSize), warning422(srcRoi, dstSize));
}

QRAI_ENTRY qraiResizeYCbCr422_8u_C2R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep,
                                     RoiSize dstSize, int interpolation, uint8_t* pBuffer)
{
    return resize422(planesOf422({pDst, dstStep}, {pSrc, srcStep}), srcSize, srcRoi, dstSize, interpolation, pBuffer);
}
