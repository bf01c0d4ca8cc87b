/// The functions that make a tile of a video picture with a context: they check, clip, and hand each plane to an engine.
#include "resize/context/tile_axis.hpp"
#include "resize/resample.hpp"
#include "resize/video/context.hpp"

namespace qrai::resize::video {
namespace {

/// The arguments that all of them take.
struct Call {
    Format format;
    Planes planes;
    // Offset and size are in pixels, not in samples of a plane; axisOf() converts them for each
    // plane.
    ImagePoint offset;
    RoiSize size;
    // Context and buffer are both untyped, so a call that swaps them still compiles: the order of
    // the fields matters to the braces that fill them.
    const void* memory;
    const void* buffer;

    StatusCode check(int kind, int border = BorderKindReplicate) const
    {
        // What nothingToDo() answers for the tile outranks a bad size or a null pointer.
        if (StatusCode bad = firstOf(nothingToDo(size), format.chroma.badSize(size), nullPlane(planes), nullPointer(memory, buffer)))
            return bad;
        // This must stay ahead of the first use of context(), which dereferences whatever find()
        // returns.
        if (!format.find(memory)) return StatusContextMismatch;
        // A context serves just the interpolation it was made for: one for Lanczos is turned down
        // by the super sampling function.
        return firstOf(format.badOffset(context(), offset), badBorder(border),
                       onlyIf(border & allSides || context().interpolation != kind, StatusModeUnsupported));
    }

    // To be called only once find() is known to succeed, which is so after check() has passed.
    const Context<float>& context() const { return *format.find(memory); }
    StatusCode warning() const { return format.warningFor(context(), size); }

    TileAxis<float> columnsOf(const Plane& plane) const
    {
        return axisOf(context().columns, offset.x, size.width, format.origin(context(), offset).x, format.chroma.across,
                      plane.subsampling.across);
    }

    TileAxis<float> rowsOf(const Plane& plane) const
    {
        // Both planes of 4:2:2 have a sample for each row, so their rows come out alike, and
        // resizeNearest can take the luma's for both.
        return axisOf(context().rows, offset.y, size.height, format.origin(context(), offset).y, format.chroma.down,
                      plane.subsampling.down);
    }

private:
    /// The axis in the samples of one plane, as far as that has whole ones and is written. So many pixels share a sample of the
    /// chroma, and one of the plane.
    TileAxis<float> axisOf(AxisRecord<float> record, int first, int count, int origin, int inChroma, int inPlane) const
    {
        // Rounds down to whole chroma samples first, then converts to the plane: 7 pixels, with
        // two to a chroma sample, are 6 samples of luma and 3 of chroma.
        const auto written = [&](int pixels) { return pixels / inChroma * inChroma / inPlane; };
        // Clipping works in pixels, so it has to come before the lengths of the record are turned
        // into samples. The record is a copy, and the context keeps its own lengths.
        const Range pixels = clipped(record, first, count);
        // The source isn't cut to whole pairs as the destination is. Of 9 pixels each, the luma
        // reads from 9 and writes 8, while the chroma has 4 on both sides.
        record.srcLength /= inPlane;
        record.dstLength = written(record.dstLength);
        return {context(), record, {pixels.begin / inPlane, written(pixels.end)}, origin / inPlane};
    }
};

StatusCode resizeNearest(const Call& call)
{
    if (StatusCode bad = call.check(InterpolationNearest)) return bad;
    const auto& [luma, chroma] = call.planes;
    copyNearest422(call.planes, call.columnsOf(luma).nearest(), call.columnsOf(chroma).nearest(), call.rowsOf(luma).nearest());
    return call.warning();
}

StatusCode resizeSuper(const Call& call)
{
    if (StatusCode bad = call.check(InterpolationSuper)) return bad;
    // One scale serves both planes, as halving a source and its destination leaves their ratio
    // alone: 8 to 4 pixels are 4 to 2 samples of chroma.
    const float scale = superScale(call.context().columns, call.context().rows);
    for (const Plane& plane : call.planes) {
        const PeriodicCells columns = call.columnsOf(plane).cells(), rows = call.rowsOf(plane).cells();
        average<uint8_t>({plane.sampling, plane.dst, plane.src, columns.axis(), rows.axis(), scale, storeTiesToEven});
    }
    return call.warning();
}

/// The edges of a packed row are whole pairs, as many as the context counts samples. An odd last column stands for one of them.
EdgeCounts packedEdges(const AxisRecord<float>& columns, Subsampling plane)
{
    // With 3 edge samples at each end and 9 columns, the trailing count drops to 2. The luma then
    // gets 6 and 4, the chroma 3 and 2. The count is kept from falling below zero where an odd row
    // has no trailing edge.
    const int samplesInPair = 2 / plane.across, trailing = std::max(columns.edges.trailing - columns.dstLength % 2, 0);
    return {columns.edges.leading * samplesInPair, trailing * samplesInPair};
}

/// Both planes have the edge counts of the luma.
StatusCode resizeFiltered(int kind, const Call& call, int border)
{
    if (StatusCode bad = call.check(kind, border)) return bad;
    const auto axisOf = [inMemory = border == BorderKindInMemory](const TileAxis<float>& tile) {
        return tile.filtered(inMemory, inMemory);
    };
    for (const Plane& plane : call.planes) {
        TileAxis<float> columns = call.columnsOf(plane);
        // The counts must come from the context's record, because the length in this one is
        // already rounded: 9 columns are 8 there, and the odd one would go unnoticed. They have to
        // be set before axisOf() builds the axis from them.
        if (!plane.sampling.isDense()) columns.record.edges = packedEdges(call.context().columns, plane.subsampling);
        resample<uint8_t>({plane.sampling, plane.dst, plane.src, axisOf(columns), axisOf(call.rowsOf(plane)), storeTiesToEven});
    }
    return call.warning();
}

}  // namespace
}  // namespace qrai::resize::video

using namespace qrai;
using namespace qrai::resize::video;

// The unnamed pointer is accepted but never read.
QRAI_ENTRY qraiResizeYUV420Lanczos_8u_P2R(const uint8_t* pSrcY, int srcYStep, const uint8_t* pSrcUV, int srcUVStep, uint8_t* pDstY,
                                          int dstYStep, uint8_t* pDstUV, int dstUVStep, ImagePoint tileOffset, RoiSize tileSize,
                                          int borderKind, const uint8_t*, const ResizeYUV420Context* pContext, uint8_t* pBuffer)
{
    const Planes planes = planesOf420({pDstY, dstYStep}, {pDstUV, dstUVStep}, {pSrcY, srcYStep}, {pSrcUV, srcUVStep});
    return resizeFiltered(InterpolationLanczos, {yuv420, planes, tileOffset, tileSize, pContext, pBuffer}, borderKind);
}

QRAI_ENTRY qraiResizeYUV420Super_8u_P2R(const uint8_t* pSrcY, int srcYStep, const uint8_t* pSrcUV, int srcUVStep, uint8_t* pDstY,
                                        int dstYStep, uint8_t* pDstUV, int dstUVStep, ImagePoint tileOffset, RoiSize tileSize,
                                        const ResizeYUV420Context* pContext, uint8_t* pBuffer)
{
    const Planes planes = planesOf420({pDstY, dstYStep}, {pDstUV, dstUVStep}, {pSrcY, srcYStep}, {pSrcUV, srcUVStep});
    // There is no border to pass on, so check() falls back on its default, BorderKindReplicate.
    return resizeSuper({yuv420, planes, tileOffset, tileSize, pContext, pBuffer});
}

QRAI_ENTRY qraiResizeYUV422Nearest_8u_C2R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset,
                                          RoiSize tileSize, const ResizeYUV422Context* pContext, uint8_t* pBuffer)
{
    return resizeNearest({yuv422, planesOf422({pDst, dstStep}, {pSrc, srcStep}), tileOffset, tileSize, pContext, pBuffer});
}

QRAI_ENTRY qraiResizeYUV422Linear_8u_C2R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset,
                                         RoiSize tileSize, int borderKind, const uint8_t*, const ResizeYUV422Context* pContext,
                                         uint8_t* pBuffer)
{
    const Planes planes = planesOf422({pDst, dstStep}, {pSrc, srcStep});
    return resizeFiltered(InterpolationLinear, {yuv422, planes, tileOffset, tileSize, pContext, pBuffer}, borderKind);
}
