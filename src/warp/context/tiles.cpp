/// The functions that warp a tile of the destination with a context: they check, clip, and share the tile out.
#include "warp/context/samplers.hpp"
#include "warp/context/scaling.hpp"
#include "warp/context/walk.hpp"

namespace qrai::warp {
namespace {

/// Returns whether any pixel was computed.
bool sample(const Job& job, Tile tile)
{
    return job.context.interpolation == InterpolationNearest ? copyTile(job, tile) : interpolateTile(job, tile);
}

/// The resampler makes a part of the tile, and each piece around that is sampled like a tile of its own. The pieces beside the
/// part make its first and its last column once more.
void scale(const Job& job, Tile tile, Tile part)
{
    // The resampler goes first because the pieces beside its part overwrite one column of it on
    // each side. With tile columns 0 to 100 and part columns 10 to 90, ends excluded, those pieces
    // are 0 to 11 and 89 to 100, so columns 10 and 89 keep the sampled values.
    resamplePart(job, part);
    sample(job, {tile.columns, {tile.rows.begin, part.rows.begin}});
    if (tile.columns.begin < part.columns.begin) sample(job, {{tile.columns.begin, part.columns.begin + 1}, part.rows});
    if (part.columns.end < tile.columns.end) sample(job, {{part.columns.end - 1, tile.columns.end}, part.rows});
    sample(job, {tile.columns, {part.rows.end, tile.rows.end}});
}

StatusCode makeTile(const Job& job, Tile tile)
{
    if (job.context.kind() == BorderKindConst) fillBorder(job, tile);
    const Tile part = resampledPart(job.context, tile);
    // The call to sample must stay the first operand, since it does the work: with the two
    // swapped, the tile would not be made at all where leavesRest() is false.
    if (part.empty()) return onlyIf(!sample(job, tile) && job.context.leavesRest(), StatusNoDestinationOverlap);
    scale(job, tile, part);
    return StatusOk;
}

// The border pixel is read by the context's type but copied by the destination's format, so type
// and channels must agree before anything is written.
bool serves(const AffineContext& context, int interpolation, const Format& format)
{
    return context.interpolation == interpolation && context.type == format.type && context.channels == format.layout.elements;
}

[[gnu::noinline]] StatusCode warpTile(int interpolation, const SourcePlanes& src, const DestinationPlanes& dst, ImagePoint offset,
                                      RoiSize size, const WarpAffineContext* memory, const void* buffer)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst, memory, buffer), resize::nothingToDo(size))) return bad;
    const AffineContext* const context = findContext(memory);
    if (!context || !serves(*context, interpolation, src.format)) return StatusContextMismatch;

    const RoiSize whole = context->dstSize;
    const int element = src.format.elementBytes;
    const bool isInside = offset.x >= 0 && offset.x < whole.width && offset.y >= 0 && offset.y < whole.height;
    // A context with a warning also returns here, before any pixel is written.
    if (StatusCode bad = firstOf(badSize(size), onlyIf(src.step % element || dst.step % element, StatusBadStep),
                                 onlyIf(!isInside, StatusValueOutOfRange), context->warning()))
        return bad;

    // The offset is known to lie inside the whole destination, so these differences are at least 1
    // and cannot overflow. At offset 90 of a width of 100, a tile 20 wide is cut to 10.
    const int width = std::min(size.width, whole.width - offset.x), height = std::min(size.height, whole.height - offset.y);
    // A status from makeTile takes precedence over the note that the size was cut.
    return firstOf(makeTile({*context, src, dst, offset}, {{offset.x, offset.x + width}, {offset.y, offset.y + height}}),
                   onlyIf(width < size.width || height < size.height, StatusSizeAdjusted));
}

}  // namespace
}  // namespace qrai::warp

using namespace qrai;
using namespace qrai::warp;

// Source and destination get the same layout and element type, which is why warpTile looks only at
// the source's format.
#define WARP(name, interpolation, tag, layout) \
    QRAI_ENTRY qraiWarpAffine##name##_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, \
                                                          ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, \
                                                          uint8_t* pBuffer) \
    { \
        return warpTile(interpolation, {layout, pSrc, srcStep}, {layout, pDst, dstStep}, tileOffset, tileSize, pContext, pBuffer); \
    }

#define WARPS(tag) \
    C1_C3_C4(WARP, Nearest, InterpolationNearest, tag) \
    C1_C3_C4(WARP, Linear, InterpolationLinear, tag) \
    C1_C3_C4(WARP, Cubic, anyCubic, tag)

WARPS(8u)
WARPS(16u)
WARPS(16s)
WARPS(32f)
WARPS(64f)
