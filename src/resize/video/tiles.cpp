/// The functions that make a tile of a video picture with a context: they check, clip, and hand each plane to an engine.
#include "resize/resample.hpp"
#include "resize/video/context.hpp"

namespace qrai::resize {
namespace {

/// One axis of a tile, in the samples of one plane.
struct TileAxis {
    const AxisRecord<float>& record;
    Lengths lengths;  // of the plane, as far as it has whole samples and is written
    Range positions;
    int origin;  // the sample that the source pointer stands at
};

/// The arguments that all of them take.
struct Call {
    Format format;
    Planes planes;
    ImagePoint offset;
    RoiSize size;
    const void* memory;
    const void* buffer;

    StatusCode check(int kind, int border = BorderKindReplicate) const
    {
        if (StatusCode bad = firstOf(nothingToDo(size), format.chroma.badSize(size), nullPlane(planes), nullPointer(memory, buffer)))
            return bad;
        if (!format.find(memory)) return StatusContextMismatch;
        return firstOf(format.badOffset(context(), offset), badBorder(border),
                       onlyIf(border & allSides || context().interpolation != kind, StatusModeUnsupported));
    }

    const Context<float>& context() const { return *format.find(memory); }
    StatusCode warning() const { return format.warningFor(context(), size); }

    TileAxis columnsOf(const Plane& plane) const
    {
        return axisOf(context().columns, offset.x, size.width, format.origin(context(), offset).x, format.chroma.across,
                      plane.subsampling.across);
    }

    TileAxis rowsOf(const Plane& plane) const
    {
        return axisOf(context().rows, offset.y, size.height, format.origin(context(), offset).y, format.chroma.down,
                      plane.subsampling.down);
    }

private:
    /// So many pixels share a sample of the chroma, and one of the plane.
    static TileAxis axisOf(const AxisRecord<float>& record, int offset, int size, int origin, int inChroma, int inPlane)
    {
        const auto written = [&](int pixels) { return pixels / inChroma * inChroma / inPlane; };
        const Range pixels = clipped(record, offset, size);
        return {record,
                {record.srcLength / inPlane, written(record.dstLength)},
                {pixels.begin / inPlane, written(pixels.end)},
                origin / inPlane};
    }
};

StatusCode resizeNearest(const Call& call)
{
    if (StatusCode bad = call.check(InterpolationNearest)) return bad;
    const auto axisOf = [&](const TileAxis& tile) {
        return Axis<float>{.count = tile.positions.size(),
                           .taps = 1,
                           .indices = tile.record.indices.in(&call.context()) + tile.positions.begin,
                           .shift = -tile.origin,
                           .source = {-tile.origin, tile.lengths.srcLength - 1 - tile.origin}};
    };
    const auto& [luma, chroma] = call.planes;
    copyNearest422(call.planes, axisOf(call.columnsOf(luma)), axisOf(call.columnsOf(chroma)), axisOf(call.rowsOf(luma)));
    return call.warning();
}

StatusCode resizeSuper(const Call& call)
{
    if (StatusCode bad = call.check(InterpolationSuper)) return bad;
    const auto cellsOf = [&](const TileAxis& tile) {
        return PeriodicCells(tile.record, tile.record.cells.in(&call.context()), tile.positions.begin, tile.origin);
    };
    for (const Plane& plane : call.planes) {
        const TileAxis columns = call.columnsOf(plane), rows = call.rowsOf(plane);
        const PeriodicCells across = cellsOf(columns), down = cellsOf(rows);
        average<uint8_t>({plane.sampling, plane.dst, plane.src, across.axis(columns.positions.size()), down.axis(rows.positions.size()),
                          superScale(columns.record, rows.record), storeTiesToEven});
    }
    return call.warning();
}

/// The edges of a packed row are whole pairs, as many as the context counts samples. An odd last column stands for one of them.
EdgeCounts packedEdges(const AxisRecord<float>& columns, Subsampling plane)
{
    const int samplesInPair = 2 / plane.across, trailing = std::max(columns.edges.trailing - columns.dstLength % 2, 0);
    return {columns.edges.leading * samplesInPair, trailing * samplesInPair};
}

/// Both planes have the edge counts of the luma.
StatusCode resizeFiltered(int kind, const Call& call, int border)
{
    if (StatusCode bad = call.check(kind, border)) return bad;
    const auto axisOf = [&](const TileAxis& tile, EdgeCounts edges) {
        AxisTables<float> tables = call.context().tablesOf(tile.record);
        tables.lengths = tile.lengths;
        tables.edges = edges;
        return tables.of(tile.positions, tile.origin, border == BorderKindInMemory, border == BorderKindInMemory);
    };
    for (const Plane& plane : call.planes) {
        const TileAxis columns = call.columnsOf(plane), rows = call.rowsOf(plane);
        const EdgeCounts edges = plane.sampling.isDense() ? columns.record.edges : packedEdges(columns.record, plane.subsampling);
        resample<uint8_t>({plane.sampling, plane.dst, plane.src, axisOf(columns, edges), axisOf(rows, rows.record.edges), storeTiesToEven});
    }
    return call.warning();
}

}  // namespace
}  // namespace qrai::resize

using namespace qrai;
using namespace qrai::resize;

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
