/// The sizes of the contexts of video pictures, their inits, and what callers ask them. No call needs the buffer that it is given;
/// callers may rely on the sizes all the same.
#include "resize/video/context.hpp"

#include "resize/sizes.hpp"

namespace qrai::resize::video {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// What both formats do alike
// ---------------------------------------------------------------------------------------------------------------------

/// What a context is made for.
struct Purpose {
    // Both sizes are kept as the caller gave them. The 4:2:0 functions round them to even ones
    // after the checks, the 4:2:2 functions pass them on as they are.
    Format format;
    RoiSize src, dst;

    StatusCode badSizes() const
    {
        // An empty source or destination is reported before a size that the chroma can't take.
        return firstOf(nothingToDo(src), nothingToDo(dst), format.chroma.badSize(src), format.chroma.badSize(dst));
    }
    // A warning, not an error: it is passed last to firstOf, so that a failure takes precedence
    // and the work has been done when it is returned.
    StatusCode warning() const { return onlyIf(format.chroma.splits(src) || format.chroma.splits(dst), StatusSizeAdjusted); }
};

/// A format has two of the kinds that a ResizeContext knows, and no antialiasing.
StatusCode badKind(int interpolation, int antialiasing, int one, int other)
{
    // 0 counts as known too, and so ends as an unsupported mode and not as a bad interpolation,
    // like a kind that only the other format has.
    const bool isKnown = isOneOf(interpolation, 0, InterpolationNearest, InterpolationLinear, InterpolationCubicCatmullRom,
                                 InterpolationSuper, InterpolationLanczos);
    return firstOf(onlyIf(!isKnown, StatusInterpolationBad),
                   onlyIf(antialiasing || !isOneOf(interpolation, one, other), StatusModeUnsupported));
}

/// The init buffer is never larger than the context.
StatusCode reportSizes(const Purpose& purpose, Size context, Size initBuffer, int* pContextSize, int* pInitBufferSize)
{
    // Once the context's size has passed report, the smaller init size needs no check of its own
    // before asInt.
    if (StatusCode bad = report(context, pContextSize)) return bad;
    *pInitBufferSize = initBuffer.asInt();
    return purpose.warning();
}

using BufferBytes = Size(const Context<float>&, RoiSize tile);

// The pointers are checked before the memory is looked into, and the context must be found before
// `bytes` reads it. That is why the checks come in two steps and not in one list.
StatusCode bufferSize(Format format, const void* memory, RoiSize tile, BufferBytes bytes, int* size)
{
    if (StatusCode bad = firstOf(nullPointer(memory, size), nothingToDo(tile))) return bad;
    const Context<float>* const context = format.find(memory);
    if (StatusCode bad = firstOf(onlyIf(!context, StatusContextMismatch), format.chroma.badSize(tile))) return bad;
    // The size has been written by the time a warning about the tile is returned.
    return firstOf(report(bytes(*context, tile), size), format.warningFor(*context, tile));
}

/// A tap along the rows counts as so many pixels.
StatusCode borderSize(Format format, const void* memory, int pixelsOfTap, BorderSize* border)
{
    if (StatusCode bad = nullPointer(memory, border)) return bad;
    const Context<float>* const context = format.find(memory);
    if (!context) return StatusContextMismatch;
    // An axis side without edges needs no border. The half length is that of the rows for both
    // axes.
    const auto taps = [&](int edges) { return edges > 0 ? context->rows.halfLength : 0; };
    // The columns' edges give the left and right border, the rows' edges the top and bottom. With
    // a half length of 1 and two pixels to a tap, a left edge makes a border of 2 pixels, a top
    // edge one of 1.
    const EdgeCounts across = context->columns.edges, down = context->rows.edges;
    *border = {taps(across.leading) * pixelsOfTap, taps(down.leading), taps(across.trailing) * pixelsOfTap, taps(down.trailing)};
    return StatusOk;
}

StatusCode srcOffset(Format format, const void* memory, ImagePoint offset, ImagePoint* origin)
{
    if (StatusCode bad = nullPointer(memory, origin)) return bad;
    const Context<float>* const context = format.find(memory);
    if (!context) return StatusContextMismatch;
    // The offset must pass before an origin is worked out from it; on failure *origin stays
    // unwritten.
    if (StatusCode bad = format.badOffset(*context, offset)) return bad;
    *origin = format.origin(*context, offset);
    return StatusOk;
}

// ---------------------------------------------------------------------------------------------------------------------
// 4:2:0. Its contexts know only the even sizes.
// ---------------------------------------------------------------------------------------------------------------------

RoiSize even(RoiSize size) { return ofChroma420.whole(size); }

// Counts entries of four bytes, hence the factor at the end. It must get the even sizes, both from
// the query and from the inits, as the inits pass this size on as that of the caller's memory.
Size contextSize420(RoiSize src, RoiSize dst, int interpolation)
{
    const auto tables = [&](const Lengths& axis) {
        // The lobes aren't a parameter, since the query doesn't know them: one size has to do for
        // each count that the init takes. 100 positions make 762 entries before the padding.
        if (interpolation == InterpolationLanczos) return padded32(Size(axis.dstLength) * 6 + 162);
        // Only one period of the ratio is stored, dstReduced positions, with superTapCount entries
        // each. The product is made as a Size, not as an int.
        const Size entries = Size(axis.dstReduced) * superTapCount(axis);
        return entries + padded32(entries);
    };
    return (paddedPositions(dst) + tables({src.width, dst.width}) + tables({src.height, dst.height})) * 4 + 64;
}

// Expects a context of the 4:2:0 kind, whose lengths are even already.
Size bufferBytes420(const Context<float>& context, RoiSize asked)
{
    const AxisRecord<float>& columns = context.columns;
    const AxisRecord<float>& rows = context.rows;
    // A tile beyond the destination costs no more than the whole of it, and an odd one no more
    // than the even one below it.
    const RoiSize tile = even({std::min(asked.width, columns.dstLength), std::min(asked.height, rows.dstLength)});
    if (context.interpolation == InterpolationLanczos) return (paddedPositions(tile) + linesOf(2 * rows.halfLength, tile.width)) * 4 + 64;
    // A rest of positions counts as two periods at most: with dstReduced 5, a tile 14 wide has two
    // whole ones and a rest of 4, which makes 4.
    const int periods = tile.width / columns.dstReduced + std::min(tile.width % columns.dstReduced, 2);
    // The periods can add up to more than the picture has, so the source's width is the limit.
    const Size covered = std::min(Size(columns.srcLength), Size(columns.srcReduced) * periods);
    return (padded32(covered) * 2 + superTapCount(rows) + 1) * rows.dstReduced * 4 + 64;
}

StatusCode sizes420(const Purpose& purpose, int interpolation, int antialiasing, int* pContextSize, int* pInitBufferSize)
{
    const bool isLanczos = interpolation == InterpolationLanczos;
    // Rounding down to even can't undo these checks: 8 is even, and a destination no larger than
    // the source stays so. Four samples a lobe are what the init asks for, so 8 is enough for two
    // lobes; a source that passes here may still be refused there if there are more.
    if (StatusCode bad = firstOf(nullPointer(pContextSize, pInitBufferSize), purpose.badSizes(),
                                 badKind(interpolation, antialiasing, InterpolationLanczos, InterpolationSuper),
                                 isLanczos ? smallerThan(purpose.src, {8, 8}) : enlarges(purpose.src, purpose.dst)))
        return bad;
    const RoiSize src = even(purpose.src), dst = even(purpose.dst);
    // Super reports the bare 64 bytes, although its init takes no buffer.
    return reportSizes(purpose, contextSize420(src, dst, interpolation), paddedPositions(dst) * (isLanczos ? 4 : 0) + 64, pContextSize,
                       pInitBufferSize);
}

StatusCode initLanczos(const Purpose& purpose, int lobes, void* memory, const void* buffer)
{
    // The buffer must not be null, though nothing is read from it.
    if (StatusCode bad = firstOf(nullPointer(memory, buffer), purpose.badSizes(), badLobes(lobes))) return bad;
    // This waits until the lobes have been checked, as four times an arbitrary number could
    // overflow.
    if (StatusCode bad = smallerThan(purpose.src, {4 * lobes, 4 * lobes})) return bad;
    const RoiSize src = even(purpose.src), dst = even(purpose.dst);
    return firstOf(buildLanczos(src, dst, lobes, {memory, yuv420.tag, contextSize420(src, dst, InterpolationLanczos)}), purpose.warning());
}

StatusCode initSuper(const Purpose& purpose, void* memory)
{
    // The same conditions as in sizes420, so that what the query accepts for this kind isn't
    // refused here for its sizes.
    if (StatusCode bad = firstOf(nullPointer(memory), purpose.badSizes(), enlarges(purpose.src, purpose.dst))) return bad;
    const RoiSize src = even(purpose.src), dst = even(purpose.dst);
    return firstOf(buildSuper(src, dst, {memory, yuv420.tag, contextSize420(src, dst, InterpolationSuper)}), purpose.warning());
}

// ---------------------------------------------------------------------------------------------------------------------
// 4:2:2. An odd width counts for the ratio.
// ---------------------------------------------------------------------------------------------------------------------

Size contextSize422(RoiSize dst, int interpolation)
{
    // The second term is for the chroma's columns, half as many, in blocks of 16: a width of 40
    // gives two blocks, 32 entries for 20 pairs. The width is at least 1 here, as empty sizes have
    // been refused. Linear takes twice the bytes for each entry.
    return (paddedPositions(dst) + Size((dst.width - 1) / 32 + 1) * 16) * (interpolation == InterpolationLinear ? 8 : 4) + 232;
}

Size bufferBytes422(const Context<float>& context, RoiSize tile)
{
    // The tile is taken as asked, without the clipping that 4:2:0 does.
    const Size pairs = tile.width / 2, offsets = (paddedPositions(tile) + padded32(pairs)) * 4 + 64;
    if (context.interpolation != InterpolationLinear) return offsets;
    // Linear also keeps two lines of each plane: four bytes for each luma, eight for each chroma
    // pair.
    return offsets + linesOf(2, tile.width) * 4 + linesOf(2, pairs) * 8;
}

StatusCode sourceTooSmall422(const Purpose& purpose, int interpolation)
{
    // Two taps need two samples on each axis, and four pixels are the fewest that hold two chroma
    // pairs. Query and init share this check so that they agree.
    return interpolation == InterpolationLinear ? smallerThan(purpose.src, {4, 2}) : StatusOk;
}

StatusCode sizes422(const Purpose& purpose, int interpolation, int antialiasing, int* pContextSize, int* pInitBufferSize)
{
    if (StatusCode bad = firstOf(nullPointer(pContextSize, pInitBufferSize), purpose.badSizes(),
                                 badKind(interpolation, antialiasing, InterpolationNearest, InterpolationLinear),
                                 sourceTooSmall422(purpose, interpolation)))
        return bad;
    // The width goes in unrounded; only the warning tells the caller that it is odd.
    return reportSizes(purpose, contextSize422(purpose.dst, interpolation), 64, pContextSize, pInitBufferSize);
}

StatusCode init422(const Purpose& purpose, int interpolation, void* memory)
{
    if (StatusCode bad = firstOf(nullPointer(memory), purpose.badSizes(), sourceTooSmall422(purpose, interpolation))) return bad;
    // The kind comes from the two entry points below, so whatever isn't linear is nearest.
    const auto build = interpolation == InterpolationLinear ? buildLinear<float> : buildNearest;
    return firstOf(build(purpose.src, purpose.dst, {memory, yuv422.tag, contextSize422(purpose.dst, interpolation)}), purpose.warning());
}

}  // namespace
}  // namespace qrai::resize::video

using namespace qrai;
using namespace qrai::resize::video;

// Pasting `format` into the names picks the functions and the constant of one format. The second
// parameter is there because the two public names for the buffer query differ.
#define QUERIES(format, GetBufferSize, pixelsOfTap) \
    QRAI_ENTRY qraiResizeYUV##format##GetSize(RoiSize srcSize, RoiSize dstSize, int interpolation, int antialiasing, int* pContextSize, \
                                              int* pInitBufferSize) \
    { \
        return sizes##format({yuv##format, srcSize, dstSize}, interpolation, antialiasing, pContextSize, pInitBufferSize); \
    } \
    QRAI_ENTRY qraiResizeYUV##format##GetBufferSize(const ResizeYUV##format##Context* pContext, RoiSize tileSize, int* pBufferSize) \
    { \
        return bufferSize(yuv##format, pContext, tileSize, bufferBytes##format, pBufferSize); \
    } \
    QRAI_ENTRY qraiResizeYUV##format##GetBorderSize(const ResizeYUV##format##Context* pContext, BorderSize* pBorderSize) \
    { \
        return borderSize(yuv##format, pContext, pixelsOfTap, pBorderSize); \
    } \
    QRAI_ENTRY qraiResizeYUV##format##GetSrcOffset(const ResizeYUV##format##Context* pContext, ImagePoint tileOffset, \
                                                   ImagePoint* pSrcOffset) \
    { \
        return srcOffset(yuv##format, pContext, tileOffset, pSrcOffset); \
    }

// A chroma tap of packed 4:2:2 spans a pair of pixels, hence the 2.
QUERIES(420, GetBufferSize, 1)
QUERIES(422, GetBufSize, 2)

QRAI_ENTRY qraiResizeYUV420LanczosInit(RoiSize srcSize, RoiSize dstSize, uint32_t lobes, ResizeYUV420Context* pContext,
                                       uint8_t* pInitBuffer)
{
    // A count beyond the range of int turns negative here, and is left to badLobes to judge.
    return initLanczos({yuv420, srcSize, dstSize}, static_cast<int>(lobes), pContext, pInitBuffer);
}

QRAI_ENTRY qraiResizeYUV420SuperInit(RoiSize srcSize, RoiSize dstSize, ResizeYUV420Context* pContext)
{
    return initSuper({yuv420, srcSize, dstSize}, pContext);
}

// The entry point fixes the kind, so the inits have no need of badKind.
QRAI_ENTRY qraiResizeYUV422NearestInit(RoiSize srcSize, RoiSize dstSize, ResizeYUV422Context* pContext)
{
    return init422({yuv422, srcSize, dstSize}, InterpolationNearest, pContext);
}

QRAI_ENTRY qraiResizeYUV422LinearInit(RoiSize srcSize, RoiSize dstSize, ResizeYUV422Context* pContext)
{
    return init422({yuv422, srcSize, dstSize}, InterpolationLinear, pContext);
}
