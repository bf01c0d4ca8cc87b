/// The filter resize. Both passes blend lines: the rows of the source first, then the columns of that, which are turned into
/// lines a band of rows at a time. All sums are integers, so that their order doesn't matter.
#include <qrai/resize/filter.h>

#include "core/entry.hpp"
#include "core/rows.hpp"
#include "exchange/transpose.hpp"
#include "resize/passes/destination.hpp"
#include "resize/passes/vectors.hpp"
#include "resize/polyphase/filter_taps.hpp"

namespace qrai::resize {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// The context
// ---------------------------------------------------------------------------------------------------------------------

constexpr int bandHeight = 64;  // a column of a band fills whole vectors
// filterAcross() blends lines of exactly this length, so blendLine() covers them with whole
// vectors and reaches neither its single-byte path nor its overlapping tail.
static_assert(bandHeight % vectorBytes == 0);

// Lies in memory that the caller hands over. The tables are found by offsets from the context's
// own address, so they have to be resolved against this object. A resize writes to band and
// turned, so two calls at the same time need a context each.
struct FilterContext {
    static constexpr int boundary = 4;
    // Each filter type has its own tag, which is why resizeByFilter() looks for the context under
    // both.
    static constexpr uint32_t tagOf(int type) { return 0x4B617378 + type; }

    FilterAxis columns, rows;
    // Holds the floats of one position at a time. Both axes use it in turn, so it is as long as
    // the longer one's tapCount().
    Offset<float> room;            // for the init
    Offset<uint8_t> band, turned;  // rows that have had the first pass, and their columns
};

/// Callers may rely on it; the context takes less.
Size contextSize(const FilterAxis& columns, const FilterAxis& rows)
{
    const auto tables = [](const FilterAxis& axis) {
        const Size taps = Size(8 * axis.halfWidth() + 19) * axis.dstReduced;
        return Size(axis.dstReduced) * 448 + (taps.fitsInt() ? taps.asInt() / 16 * 16 : taps) * 2;
    };
    const auto bordered = [](const FilterAxis& axis) { return Size(axis.srcLength + 2 * axis.halfWidth() + 2).roundedUp(16); };
    const Size width = Size(columns.srcLength).roundedUp(16);
    // The total is a promise rather than a sum of what describe() adds. Tables that grow there
    // still have to fit into it.
    return tables(columns) + tables(rows) + bordered(rows) * width + (bordered(columns) + width) * rows.dstLength + 312;
}

StatusCode badArguments(RoiSize src, RoiSize dst, int type)
{
    return firstOf(badSize(src), badSize(dst),
                   onlyIf(!isOneOf(type, ResizeFilterTypeHann, ResizeFilterTypeLanczos), StatusModeUnsupported));
}

// Both the size query and the init go through here, so that the reported size and the layout
// agree. The order of the add() calls decides where the tables lie.
Blueprint<FilterContext, uint32_t> describe(RoiSize src, RoiSize dst, int type)
{
    const FilterAxis columns{{src.width, dst.width}}, rows{{src.height, dst.height}};
    Blueprint<FilterContext, uint32_t> blueprint(FilterContext::tagOf(type), contextSize(columns, rows));
    // The axis is taken by value: the copy gets the offsets, and the lengths outside stay as they
    // were.
    const auto withTables = [&](FilterAxis axis) {
        axis.origins = blueprint.add<int32_t>(axis.dstReduced);
        axis.taps = blueprint.add<int16_t>(Size(axis.dstReduced) * axis.pitch());
        return axis;
    };
    // The first pass keeps the source's width, and a low image needs no full band: 1000 pixels by
    // 40 rows take 40000 bytes, not 64000.
    const Size band = Size(src.width) * std::min(dst.height, bandHeight);
    // The columns in turned lie as close as the band is high, yet 64 bytes of each are read. The
    // extra bandHeight bytes keep the reads of the last column inside: with 100 columns of 10 it
    // starts at 990 and is read up to 1054, of 1064.
    blueprint.record = {withTables(columns), withTables(rows), blueprint.add<float>(std::max(columns.tapCount(), rows.tapCount())),
                        blueprint.add<uint8_t>(band), blueprint.add<uint8_t>(band + bandHeight)};
    return blueprint;
}

// ---------------------------------------------------------------------------------------------------------------------
// One line from several
// ---------------------------------------------------------------------------------------------------------------------

/// The taps of a position, an even number of them, and the lines that they meet.
struct Blend {
    Image<const uint8_t> lines;
    Extent present;
    int64_t firstLine;
    const int16_t* taps;
    int tapCount;

    // Makes the shift round to nearest: a weighted sum of 1000 becomes 1256 >> 9 = 2, where 1000 /
    // 512 is about 1.95.
    static constexpr int half = 1 << (filterBits - 1);

    const uint8_t* line(int t) const { return lines.row(static_cast<ptrdiff_t>(present.nearest(firstLine + t))); }

    /// The definition.
    uint8_t at(ptrdiff_t x) const
    {
        int sum = half;
        for (int t = 0; t < tapCount; ++t) sum += taps[t] * line(t)[x];
        // Negative taps can push a sum below 0 or above 255, so it has to be clamped.
        return saturate<uint8_t>(sum >> filterBits);
    }

    /// The same for some vectors from x on, two taps at a time.
    template <int vectors> QRAI_INLINE void fill(uint8_t* to, ptrdiff_t x) const
    {
        Ints sums[vectors][4];
        unrolled<4 * vectors>([&](int i) { sums[i / 4][i % 4] = broadcast<Ints>(half); });
        for (int t = 0; t < tapCount; t += 2) {
            // Two neighbouring 16-bit taps are loaded as one 32-bit value and repeated. An odd
            // tapCount would read a tap too many here.
            const Shorts pair = Shorts(broadcast<Ints>(load<int32_t>(taps + t)));
            const uint8_t* const upper = line(t) + x;
            const uint8_t* const lower = line(t + 1) + x;
            unrolled<4 * vectors>([&](auto i) {
                // Pixels of the two lines alternate, in the order of the taps in pair. Sums 0 and
                // 1 take the lower eight pixels of each sixteen, sums 2 and 3 the upper.
                const Bytes both = byTurns<i % 4 / 2>(load<Bytes>(upper + i / 4 * vectorBytes), load<Bytes>(lower + i / 4 * vectorBytes));
                sums[i / 4][i % 4] += multiplyAddPairs(Shorts(byTurns<i % 2>(both, Bytes{})), pair);
            });
        }
        unrolled<vectors>([&](int v) {
            // Sum i holds the i-th four of every sixteen bytes.
            const Ints bytes = Ints(spread<4>([&](auto... i) { return narrowToBytes((sums[v][i] >> filterBits)...); }));
            // Puts the fours back in order. With vectors of 32 bytes they are taken from places 0,
            // 2, 4, 6, 1, 3, 5, 7; with 16 bytes nothing moves.
            store(to + x + v * vectorBytes, shuffle(bytes, [](int i) { return i % 4 * (vectorBytes / 16) + i / 4; }));
        });
    }

private:
    /// Of every sixteen bytes the lower (0) or the upper (1) eight, from the first vector and from the second by turns.
    template <int which> QRAI_INLINE static Bytes byTurns(Bytes first, Bytes second)
    {
        return shuffle(first, second, [](int i) { return i / 16 * 16 + which * 8 + i % 16 / 2 + i % 2 * vectorBytes; });
    }
};

void blendLine(uint8_t* to, ptrdiff_t length, const Blend& blend)
{
    if (length < vectorBytes) {
        for (ptrdiff_t x = 0; x < length; ++x) to[x] = blend.at(x);
        return;
    }
    ptrdiff_t x = 0;
    for (; x + 2 * vectorBytes <= length; x += 2 * vectorBytes) blend.fill<2>(to, x);
    // The last vector is moved back to end with the line, and makes some bytes twice with the same
    // result. For 100 bytes and vectors of 32, the starts are 0 (two vectors), 64 and 68. This is
    // why shorter lines are handled above.
    for (; x < length; x += vectorBytes) blend.fill<1>(to, std::min(x, length - vectorBytes));
}

/// Makes the lines of some positions of an axis, from the first line of dst on.
[[gnu::flatten, gnu::noinline]] void blendPositions(const FilterContext& context, const FilterAxis axis, Range positions,
                                                    Image<uint8_t> dst, Image<const uint8_t> src, int length)
{
    const ptrdiff_t halfWidth = static_cast<ptrdiff_t>(axis.halfWidth()), pitch = static_cast<ptrdiff_t>(axis.pitch());
    for (int position = positions.begin; position < positions.end; ++position) {
        const int phase = position % axis.dstReduced;
        // The tables cover one period, and whole periods shift the origin. From 2 to 3 pixels,
        // position 7 is phase 1 of period 2: 2 * 2 + 0 = 4, the pixel before its centre at 4.5.
        const int64_t origin = int64_t{position / axis.dstReduced} * axis.srcReduced + axis.origins.in(&context)[phase];
        const int16_t* const taps = axis.taps.in(&context) + phase * pitch;

        // The first tap is mostly 0, which saves a pair.
        const int skipped = taps[0] == 0;
        // Skipping drops the first tap and the 0 behind the last, so the count stays even: with a
        // halfWidth of 3, 6 taps instead of 8.
        const Blend blend{
            src, {0, axis.srcLength - 1}, origin - halfWidth + skipped, taps + skipped, static_cast<int>(pitch) - 2 * skipped};
        blendLine(dst.row(position - positions.begin), length, blend);
    }
}

// ---------------------------------------------------------------------------------------------------------------------
// The image
// ---------------------------------------------------------------------------------------------------------------------

void turn(int width, int height, Image<uint8_t> dst, Image<const uint8_t> src)
{
    transposePixels(width, height, pixelsOf<C1>(dst.data, dst.step), pixelsOf<C1>(src.data, src.step));
}

/// The second pass over a band. The columns of a low one are blended as if they were full: what that makes of the next is dropped.
void filterAcross(FilterContext& context, Image<uint8_t> dst, Image<const uint8_t> band, int height)
{
    const Image<uint8_t> turned{context.turned.in(&context), height};
    turn(context.columns.srcLength, height, turned, band);

    constexpr int mostColumns = 128;
    alignas(vectorBytes) uint8_t results[mostColumns * bandHeight];
    const Image<uint8_t> columns{results, bandHeight};
    // Each strip makes up to 128 destination columns as lines of results, then turns them into
    // place. Only height bytes of each line are taken.
    forEachStrip({0, context.columns.dstLength}, 1, mostColumns, [&](Range strip) {
        blendPositions(context, context.columns, strip, columns, turned, bandHeight);
        turn(height, strip.size(), {dst.data + strip.begin, dst.step}, columns);
    });
}

// An axis whose length stays the same skips its pass. If only the columns change, the source rows
// serve as the band themselves; if both change, the rows go first, into band.
void filterBand(FilterContext& context, Range rows, Image<uint8_t> dst, Image<const uint8_t> src)
{
    const int width = context.columns.srcLength;
    const Image<uint8_t> to{dst.row(rows.begin), dst.step}, band{context.band.in(&context), width};
    if (context.columns.isPlain() && context.rows.isPlain()) {
        for (int y = rows.begin; y < rows.end; ++y) copyPixels(C1, dst.row(y), src.row(y), width);
    } else if (context.columns.isPlain()) {
        blendPositions(context, context.rows, rows, to, src, width);
    } else if (context.rows.isPlain()) {
        filterAcross(context, to, {src.row(rows.begin), src.step}, rows.size());
    } else {
        blendPositions(context, context.rows, rows, band, src, width);
        filterAcross(context, to, band, rows.size());
    }
}

// The filter type matters no more here, as the taps already contain it. The sizes must be those of
// the init, since tables and buffers were laid out for them.
StatusCode resizeByFilter(Image<const uint8_t> src, RoiSize from, Image<uint8_t> dst, RoiSize to, void* memory)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst, memory), badStep(src), badSize(from), badStep(dst), badSize(to))) return bad;
    FilterContext* context = findObject<FilterContext>(memory, FilterContext::tagOf(ResizeFilterTypeHann));
    if (!context) context = findObject<FilterContext>(memory, FilterContext::tagOf(ResizeFilterTypeLanczos));
    if (!context) return StatusContextMismatch;
    const auto differ = [](const Lengths& axis, int source, int destination) {
        return axis.srcLength != source || axis.dstLength != destination;
    };
    if (differ(context->columns, from.width, to.width) || differ(context->rows, from.height, to.height)) return StatusBadSize;

    // A height of 150 gives bands of 64, 64 and 22 rows. A band can read source rows above and
    // below its own, so the destination must not overlap the source.
    for (int top = 0; top < to.height; top += bandHeight) filterBand(*context, {top, std::min(top + bandHeight, to.height)}, dst, src);
    return StatusOk;
}

}  // namespace
}  // namespace qrai::resize

using namespace qrai;
using namespace qrai::resize;

QRAI_ENTRY qraiResizeFilterGetSize_8u_C1R(RoiSize srcSize, RoiSize dstSize, int filterType, uint32_t* pContextSize)
{
    if (StatusCode bad = firstOf(badArguments(srcSize, dstSize, filterType), nullPointer(pContextSize))) return bad;
    return describe(srcSize, dstSize, filterType).report(pContextSize);
}

QRAI_ENTRY qraiResizeFilterInit_8u_C1R(ResizeFilterContext* pContext, RoiSize srcSize, RoiSize dstSize, int filterType)
{
    if (StatusCode bad = firstOf(nullPointer(pContext), badArguments(srcSize, dstSize, filterType))) return bad;
    return describe(srcSize, dstSize, filterType).build(pContext, [&](FilterContext& context) {
        // The list copies the axes, but their offsets still resolve against the context.
        for (const FilterAxis& axis : {context.columns, context.rows})
            makeFilterTaps(axis, filterType, axis.origins.in(&context), axis.taps.in(&context), context.room.in(&context));
    });
}

QRAI_ENTRY qraiResizeFilter_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize srcSize, uint8_t* pDst, int dstStep, RoiSize dstSize,
                                   ResizeFilterContext* pContext)
{
    return resizeByFilter({pSrc, srcStep}, srcSize, {pDst, dstStep}, dstSize, pContext);
}
