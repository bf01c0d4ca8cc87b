/// What callers ask a resize context before they have a tile made.
#include "resize/context/tile_axis.hpp"
#include "resize/sizes.hpp"

namespace qrai::resize {
namespace {

// The nearest pixel and super-sampling have a halfLength of 0 and so report no border. A cubic
// context without antialiasing reports 2 on each side.
template <class Handle> StatusCode borderSize(const Handle* memory, BorderSize* border)
{
    if (StatusCode bad = nullPointer(memory, border)) return bad;
    const auto* const context = findContext(memory);
    if (!context) return StatusContextMismatch;
    const int across = context->columns.halfLength, down = context->rows.halfLength;
    *border = {across, down, across, down};
    return StatusOk;
}

// Callers may rely on the sizes of buffers, although the engines leave them alone.

Size bufferBytes(const Context<double>&, RoiSize tile, int channels)
{
    // Four bytes for each position of the tile, and two rows of doubles with all their channels.
    return paddedPositions(tile) * 4 + linesOf(2, tile.width) * channels * 8;
}

Size superBufferBytes(const Lengths& columns, const Lengths& rows, int width, int channels)
{
    // The source pixels under the tile's width, with 3 to spare: from 1920 to 1280, a width of 100
    // gives 3 * 100 / 2 + 3 = 153. The product is a double because it could overflow an int.
    const double covered = static_cast<double>(columns.srcReduced) * width / columns.dstReduced + 3;
    // The minimum is taken before the cast, so the value always fits an int.
    const Size row = padded32(static_cast<int>(std::min<double>(covered, columns.srcLength))) * channels;
    return (row + 1 + superTapCount(rows)) * rows.dstReduced * 4 + 32;
}

Size edgeBytes(const AxisRecord<float>& axis)
{
    // Counts the edges of the whole axis, not those of the tile. Two leading positions with a
    // halfLength of 4 take 2 * 4 * 8 = 64 bytes before padding.
    return padded32(Size(axis.edges.leading) * axis.halfLength * 8) + padded32(Size(axis.edges.trailing) * axis.halfLength * 8);
}

Size bufferBytes(const Context<float>& context, RoiSize tile, int channels)
{
    // Super-sampling has no halfLength, so the sums below would count no rows for it.
    if (context.interpolation == InterpolationSuper) return superBufferBytes(context.columns, context.rows, tile.width, channels);
    const Size row = padded32(Size(tile.width) * channels * 4), taps = Size(context.rows.halfLength) * 2;
    // A linear tile of 64 x 64 with 3 channels takes 256 + 256 + 2 * 768 = 2048 bytes before
    // padding.
    const Size bytes = padded32(Size(tile.width) * 4) + padded32(Size(tile.height) * 4) + taps * row;
    if (!context.antialiases) return bytes;
    return bytes + row + padded32((taps + 1) * 4) + edgeBytes(context.columns) + edgeBytes(context.rows);
}

template <class Handle> StatusCode bufferSize(const Handle* memory, RoiSize tile, int channels, int* size)
{
    if (StatusCode bad = firstOf(nullPointer(memory, size), nothingToDo(tile))) return bad;
    const auto* const context = findContext(memory);
    // The context may still be null while these arguments are evaluated, so none of them may look
    // into it.
    if (StatusCode bad = firstOf(onlyIf(!context, StatusContextMismatch), badChannelCount(channels), badSize(tile))) return bad;
    // A tile larger than the destination is measured as if cut to it. The offset isn't known here.
    const RoiSize largest{std::min(tile.width, context->columns.dstLength), std::min(tile.height, context->rows.dstLength)};
    // A failed report comes before the warning. With the warning alone, the size is still valid.
    return firstOf(report(bufferBytes(*context, largest, channels) + 64, size), context->warningFor(tile));
}

template <class Handle> StatusCode srcOffset(const Handle* memory, ImagePoint offset, ImagePoint* origin)
{
    if (StatusCode bad = nullPointer(memory, origin)) return bad;
    const auto* const context = findContext(memory);
    if (!context) return StatusContextMismatch;
    if (StatusCode bad = context->badOffset(offset)) return bad;
    *origin = {context->origin(context->columns, offset.x), context->origin(context->rows, offset.y)};
    return StatusOk;
}

/// The last pixel of a position's cell, or else its index: the taps behind that don't count.
template <class Weight> int lastPixel(const Context<Weight>& context, const AxisRecord<Weight>& axis, int position)
{
    // For super-sampling the last pixel of the cell counts, as it belongs to the position itself;
    // other taps beyond the index belong to the border.
    if (context.interpolation != InterpolationSuper) return axis.indices.in(&context)[position];
    return static_cast<int>(context.cellOf(axis, position).last);
}

template <class Handle> StatusCode srcRoi(const Handle* memory, ImagePoint offset, RoiSize tile, ImagePoint* origin, RoiSize* size)
{
    if (StatusCode bad = firstOf(nullPointer(memory, origin, size), badSize(tile))) return bad;
    // This also checks the context and the offset, so findContext can't give null below, and the
    // tile begins inside the destination.
    if (StatusCode bad = srcOffset(memory, offset, origin)) return bad;
    const auto& context = *findContext(memory);
    // Clipping keeps the last position within the tables. Both ends count in the size: an origin
    // of 10 and a last pixel of 19 make 10 pixels.
    const Range columns = clipped(context.columns, offset.x, tile.width), rows = clipped(context.rows, offset.y, tile.height);
    *size = {lastPixel(context, context.columns, columns.end - 1) - origin->x + 1,
             lastPixel(context, context.rows, rows.end - 1) - origin->y + 1};
    // The tile is judged as the caller gave it, before clipping; origin and size are already
    // written.
    return context.warningFor(tile);
}

}  // namespace
}  // namespace qrai::resize

using namespace qrai;
using namespace qrai::resize;

#define QUERIES(tag, Handle) \
    QRAI_ENTRY qraiResizeGetBorderSize_##tag(const Handle* pContext, BorderSize* pBorderSize) \
    { \
        return borderSize(pContext, pBorderSize); \
    } \
    QRAI_ENTRY qraiResizeGetBufferSize_##tag(const Handle* pContext, RoiSize tileSize, int channelCount, int* pBufferSize) \
    { \
        return bufferSize(pContext, tileSize, channelCount, pBufferSize); \
    } \
    QRAI_ENTRY qraiResizeGetSrcOffset_##tag(const Handle* pContext, ImagePoint tileOffset, ImagePoint* pSrcOffset) \
    { \
        return srcOffset(pContext, tileOffset, pSrcOffset); \
    } \
    QRAI_ENTRY qraiResizeGetSrcRoi_##tag(const Handle* pContext, ImagePoint tileOffset, RoiSize tileSize, ImagePoint* pSrcOffset, \
                                         RoiSize* pSrcSize) \
    { \
        return srcRoi(pContext, tileOffset, tileSize, pSrcOffset, pSrcSize); \
    }

// The handle's type selects the findContext overload, and with it the tag that the memory must
// carry.
TYPES_WITH_CONTEXT(QUERIES, ResizeContext)
QUERIES(64f, ResizeContext64f)
