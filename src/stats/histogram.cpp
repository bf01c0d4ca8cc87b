/// Histograms: how many elements of each channel lie between the levels of a list.
#include <qrai/stats/histogram.h>

#include "core/entry.hpp"
#include "core/memory.hpp"
#include "core/rounding.hpp"
#include "core/type_codes.hpp"
#include "stats/levels.hpp"
#include "stats/values.hpp"

#include <cstring>
#include <functional>
#include <numeric>

namespace qrai {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// Counting
// ---------------------------------------------------------------------------------------------------------------------

/// The bins of one channel: counts[k] is for the elements from levels[k] up to levels[k + 1]. Where the levels aren't in order,
/// bins overlap or are empty, and each is right by itself.
template <class Value> struct Bins {
    int32_t* counts;
    const Value* levels;
    int levelCount;

    void clear() const { std::fill_n(counts, levelCount - 1, 0); }

    /// A count stops at the highest int.
    void add(int k, uint32_t more) const { counts[k] = saturate<int32_t>(int64_t{counts[k]} + more); }
};

/// The same for all channels.
template <class Value> struct Histogram {
    int32_t* const* counts;
    const Value* const* levels;
    const int* levelCounts;

    Bins<Value> operator[](int channel) const { return {counts[channel], levels[channel], levelCounts[channel]}; }
};

/// Calls count(size, band) for bands of rows with so few pixels that no counter of 32 bits can wrap.
template <class T, class Count> void forEachBand(RoiSize roi, Image<const T> src, Count count)
{
    const int mostRows = highest<int> / roi.width;
    for (int y = 0, rows; y < roi.height; y += rows) {
        rows = std::min(mostRows, roi.height - y);
        count(RoiSize{roi.width, rows}, Image<const T>{src.row(y), src.step});
    }
}

/// Counts the integers of a channel value by value first. There is a counter for each.
template <class T> void addByValues(Bins<int32_t> bins, RoiSize roi, Image<const T> channel, int stride, uint32_t* counters)
{
    constexpr int first = lowest<T>, end = highest<T> + 1;
    countValues<T>(roi, channel, stride, counters);
    for (int k = 0; k + 1 < bins.levelCount; ++k) {
        const int from = std::clamp(bins.levels[k], first, end), to = std::clamp(bins.levels[k + 1], first, end);
        if (from < to) bins.add(k, std::accumulate(counters + (from - first), counters + (to - first), 0u));
    }
}

/// Looks the elements of a channel up in the levels.
template <class T> void addBySearch(Bins<Level<T>> bins, RoiSize roi, Image<const T> channel, int stride, FindIntervals<T>* find)
{
    const auto add = [counts = bins.counts](ptrdiff_t, int k) {
        if (k >= 0 && counts[k] < highest<int32_t>) ++counts[k];
    };
    for (ptrdiff_t y = 0; y < roi.height; ++y) forEachInterval(find, roi.width, channel.row(y), stride, bins.levels, bins.levelCount, add);
}

constexpr int mostTallied = 1025;  // levels
constexpr int turns = 4;           // neighbours wait for each other's counter, unless several take turns

/// Counters for levels in order, by the number of those that don't lie above an element.
using Tally = uint32_t[mostTallied + 1][turns];

/// Levels in order that are nearly evenly spaced need no search: a product tells which one lies nearest to an element.
template <class Value> class Spacing {
public:
    explicit Spacing(Bins<Value> bins)
        : bins(bins), first(static_cast<float>(bins.levels[0])), last(static_cast<float>(bins.levelCount - 1)),
          scale(last / (static_cast<float>(bins.levels[bins.levelCount - 1]) - first))
    {
        assert(bins.levelCount <= mostTallied);
    }

    /// Always the number of a level, 0 for a NaN, and never a lower one for a larger element.
    int nearest(Value x) const
    {
        const float place = (static_cast<float>(x) - first) * scale + 0.5f;
        return static_cast<int>(std::min(place > zero ? place : zero, last));
    }

    /// Whether each level is its own nearest one. An element then gets one of the two that it lies between.
    bool isEven() const
    {
        int misplaced = 0;
        for (int k = 0; k < bins.levelCount; ++k) misplaced += nearest(bins.levels[k]) != k;
        return !misplaced;
    }

private:
    Bins<Value> bins;
    float first, last, scale, zero = unseenZero;
};

template <class T> void tallyAmongEven(Tally& tally, Bins<Level<T>> bins, RoiSize roi, Image<const T> channel, int stride)
{
    const Spacing spacing(bins);
    for (ptrdiff_t y = 0; y < roi.height; ++y)
        for (ptrdiff_t x = 0; x < roi.width; x += together) {
            const ptrdiff_t count = std::min<ptrdiff_t>(together, roi.width - x);
            const T* const elements = channel.row(y) + x * stride;
            uint32_t nearest[together];
            for (ptrdiff_t i = 0; i < count; ++i) nearest[i] = spacing.nearest(elements[i * stride]);

            const auto passed = [&](ptrdiff_t i) { return nearest[i] + (elements[i * stride] >= bins.levels[nearest[i]]); };
            ptrdiff_t i = 0;
            for (; i + turns <= count; i += turns)
                for (int turn = 0; turn < turns; ++turn) ++tally[passed(i + turn)][turn];
            for (; i < count; ++i) ++tally[passed(i)][0];
        }
}

template <class T> void tallyBySearch(Tally& tally, Bins<Level<T>> bins, RoiSize roi, Image<const T> channel, int stride)
{
    const auto count = [&](std::size_t x, int k) { ++tally[k + 1][x % turns]; };
    for (ptrdiff_t y = 0; y < roi.height; ++y)
        forEachInterval(findInOrder<T>, roi.width, channel.row(y), stride, bins.levels, bins.levelCount, count);
}

/// The same counts as addBySearch gives for levels in order, faster.
template <class T> void addInOrder(Bins<Level<T>> bins, RoiSize roi, Image<const T> channel, int stride)
{
    if (bins.levelCount > mostTallied) return addBySearch(bins, roi, channel, stride, findInOrder<T>);
    const auto count = Spacing(bins).isEven() ? tallyAmongEven<T> : tallyBySearch<T>;
    forEachBand(roi, channel, [=](RoiSize size, Image<const T> band) {
        Tally tally;
        std::memset(tally, 0, (bins.levelCount + 1) * sizeof tally[0]);
        count(tally, bins, size, band, stride);
        for (int k = 0; k + 1 < bins.levelCount; ++k) bins.add(k, std::accumulate(tally[k + 1], tally[k + 1] + turns, 0u));
    });
}

/// Clearing and adding up the counters of all 16-bit values takes as long as searching for a thousand elements, or placing
/// eight thousand among even levels. A short row counts as all the elements that are searched for together.
bool isFewForCounters(RoiSize roi, Bins<int32_t> bins)
{
    const int64_t elements = int64_t{std::max(roi.width, together)} * roi.height;
    if (elements > 8192 || !areInOrder(bins.levels, bins.levelCount)) return false;
    return elements <= 1024 || (bins.levelCount <= mostTallied && Spacing(bins).isEven());
}

template <class T> void fill(const Histogram<int32_t>& histogram, Layout layout, RoiSize roi, Image<const T> src, uint32_t* counters)
{
    for (int c = 0; c < layout.processed; ++c) {
        const Bins bins = histogram[c];
        const Image<const T> channel{src.data + c, src.step};
        bins.clear();
        if constexpr (sizeof(T) == 2) {
            if (isFewForCounters(roi, bins)) {
                addInOrder(bins, roi, channel, layout.elements);
                continue;
            }
        }
        forEachBand(roi, channel, [&](RoiSize size, Image<const T> band) { addByValues(bins, size, band, layout.elements, counters); });
    }
}

/// Whether each level lies below the next one, as far as they are numbers.
bool areIncreasing(const float* levels, int count)
{
    return std::adjacent_find(levels, levels + count, std::greater_equal<>()) == levels + count;
}

/// With a NaN among the levels, what is counted depends on the way of the search: one level after the other, or by halves.
template <bool byHalves> void findAmongNaNs(int* intervals, const float* elements, const float* levels, int levelCount)
{
    for (int i = 0; i < together; ++i) {
        const float x = elements[i];
        int k = 0;
        for (int rest = levelCount - 1; rest > 1;) {
            const int step = byHalves ? rest / 2 : 1;
            if (x < levels[k + step]) rest = step;
            else k += step, rest -= step;
        }
        intervals[i] = x >= levels[0] && x < levels[levelCount - 1] ? k : -1;
    }
}

/// Counts bin by bin.
void addInAnyOrder(Bins<float> bins, RoiSize roi, Image<const float> channel, int stride)
{
    for (ptrdiff_t y = 0; y < roi.height; ++y)
        for (int k = 0; k + 1 < bins.levelCount; ++k) {
            const float* const row = channel.row(y);
            const float from = bins.levels[k], to = bins.levels[k + 1];
            uint32_t inside = 0;
            for (ptrdiff_t x = 0; x < roi.width; ++x) inside += (row[x * stride] >= from) & (row[x * stride] < to);
            bins.add(k, inside);
        }
}

/// Floats are looked up in the levels, and need no counters.
void fill(const Histogram<float>& histogram, Layout layout, RoiSize roi, Image<const float> src, uint32_t* = nullptr)
{
    bool increasing = true;
    int64_t levelCount = 0;
    for (int c = 0; c < layout.processed; ++c) {
        increasing = increasing && areIncreasing(histogram.levels[c], histogram.levelCounts[c]);
        levelCount += histogram.levelCounts[c];
    }
    const bool many = (levelCount - (layout.processed == 3)) / layout.processed > 30;  // of three channels one level doesn't count

    for (int c = 0; c < layout.processed; ++c) {
        const Bins bins = histogram[c];
        bins.clear();
        const Image<const float> channel{src.data + c, src.step};
        if (areInOrder(bins.levels, bins.levelCount)) addInOrder(bins, roi, channel, layout.elements);
        else if (increasing) addBySearch(bins, roi, channel, layout.elements, many ? findAmongNaNs<true> : findAmongNaNs<false>);
        else addInAnyOrder(bins, roi, channel, layout.elements);
    }
}

template <class T> StatusCode countRange(Layout layout, Image<const T> src, RoiSize roi, const Histogram<Level<T>>& histogram)
{
    if (StatusCode bad = badLevels(StatusHistogramLevelsBad, layout, roi, histogram.counts, histogram.levels, histogram.levelCounts, src))
        return bad;
    if constexpr (std::is_integral_v<T>) {
        ValueTable<T, uint32_t> counters;
        if (!counters.entries()) {
            for (int c = 0; c < layout.processed; ++c) histogram[c].clear();
            return StatusNoMemory;
        }
        fill(histogram, layout, roi, src, counters.entries());
    } else {
        fill(histogram, layout, roi, src);
    }
    return StatusOk;
}

/// Levels as evenly spaced as integers can be: the first steps take up what the division leaves over.
void spread(int32_t* levels, int levelCount, int64_t lower, int64_t upper)
{
    const int64_t step = (upper - lower) / (levelCount - 1), rest = (upper - lower) % (levelCount - 1);
    for (int64_t k = 0; k < levelCount; ++k) levels[k] = static_cast<int32_t>(lower + k * step + std::clamp(rest, -k, k));
}

template <class T>
StatusCode countEven(Layout layout, Image<const T> src, RoiSize roi, int32_t* const* counts, int32_t* const* levels, const int* levelCounts,
                     const int32_t* lower, const int32_t* upper)
{
    if (StatusCode bad =
            firstOf(nullPointer(lower, upper), badLevels(StatusHistogramLevelsBad, layout, roi, counts, levels, levelCounts, src)))
        return bad;
    for (int c = 0; c < layout.processed; ++c) spread(levels[c], levelCounts[c], lower[c], upper[c]);
    return countRange(layout, src, roi, Histogram<int32_t>{counts, levels, levelCounts});
}

// ---------------------------------------------------------------------------------------------------------------------
// Levels that are kept in a context
// ---------------------------------------------------------------------------------------------------------------------

/// What a HistogramContext holds.
struct Context {
    static constexpr uint32_t tag = 0x74736968;
    static constexpr int boundary = 4;

    int dataType, channels, levelCounts[4];
    Offset<int32_t> allLevels;  // channel after channel; floats for images of floats

    template <class Value> Offset<Value> levels(int channel) const
    {
        return {static_cast<uint32_t>(allLevels.bytes + sizeof(Value) * std::accumulate(levelCounts, levelCounts + channel, 0))};
    }

    /// Integers are truncated and, where 32 bits aren't enough, saturated.
    template <class Value, class LevelAt> void setLevels(LevelAt levelAt)
    {
        for (int c = 0; c < channels; ++c) {
            Value* const list = levels<Value>(c).in(this);
            for (int k = 0; k < levelCounts[c]; ++k) {
                if constexpr (std::is_same_v<Value, float>) list[k] = static_cast<float>(levelAt(c, k));
                else list[k] = toInteger<int32_t, RoundModeZero>(levelAt(c, k));
            }
        }
    }
};

Blueprint<Context> describe(int dataType, const int* levelCounts, int channels)
{
    const Size levels = std::accumulate(levelCounts, levelCounts + channels, Size(0));
    Blueprint<Context> blueprint(Context::tag, levels * 4 + 48);
    blueprint.record = {dataType, channels, {}, blueprint.add<int32_t>(levels)};
    std::copy_n(levelCounts, channels, blueprint.record.levelCounts);
    return blueprint;
}

/// The bytes of a channel's counters in the caller's buffer.
constexpr int counterBytes(int dataType)
{
    switch (dataType) {
    case DataType8u: return 4 * valueCount<uint8_t>;
    case DataType16u:
    case DataType16s: return 4 * valueCount<uint16_t>;
    default: return 0;
    }
}

StatusCode badLevelCount(int levelCount) { return onlyIf(levelCount < 2, StatusHistogramLevelsBad); }

/// Builds a context when all levels are known to be sound; levelAt(channel, k) is a float or a double.
template <class LevelAt> StatusCode build(HistogramContext* memory, int dataType, const int* levelCounts, int channels, LevelAt levelAt)
{
    return describe(dataType, levelCounts, channels).build(memory, [&](Context& context) {
        if (dataType == DataType32f) context.setLevels<float>(levelAt);
        else context.setLevels<int32_t>(levelAt);
    });
}

template <class T>
StatusCode countWithContext(Layout layout, Image<const T> src, RoiSize roi, int32_t* const* counts, const HistogramContext* memory,
                            uint8_t* buffer)
{
    constexpr bool isFloat = std::is_floating_point_v<T>;
    if (StatusCode bad = nullPointer(src, counts, memory)) return bad;
    if (StatusCode bad = firstOf(onlyIf(!isFloat, nullPointer(buffer)), nullPointerAmong(counts, layout.processed), badSize(roi),
                                 onlyIf(rowsOverlap(layout, src, roi.width), StatusBadStep)))
        return bad;

    // The buffer has the size that was reported for the context's data.
    const Context* const context = findObject<Context>(memory, Context::tag);
    const bool serves = context && context->channels >= layout.processed && (context->dataType == DataType32f) == isFloat
                        && (sizeof(T) != 2 || context->dataType != DataType8u);
    if (!serves) return StatusBadArgument;

    LevelList<T> levels[4];
    for (int c = 0; c < layout.processed; ++c) levels[c] = context->levels<Level<T>>(c).in(context);
    fill(Histogram<Level<T>>{counts, levels, context->levelCounts}, layout, roi, src, reinterpret_cast<uint32_t*>(buffer));
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define RANGE(tag, layout) \
    QRAI_ENTRY qraiHistogramRange_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, RoiSize roiSize, PerChannel<layout, int*> pHist, \
                                                      PerChannel<layout, LevelList<t_##tag>> pLevels, PerChannel<layout, int> levelCount) \
    { \
        return countRange<t_##tag>(layout, {pSrc, srcStep}, roiSize, \
                                   {constants<int*>(pHist), constants<LevelList<t_##tag>>(pLevels), constants(levelCount)}); \
    }
#define EVEN(tag, layout) \
    QRAI_ENTRY qraiHistogramEven_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, RoiSize roiSize, PerChannel<layout, int*> pHist, \
                                                     PerChannel<layout, int32_t*> pLevels, PerChannel<layout, int> levelCount, \
                                                     PerChannel<layout, int32_t> lowerLevel, PerChannel<layout, int32_t> upperLevel) \
    { \
        return countEven<t_##tag>(layout, {pSrc, srcStep}, roiSize, constants<int*>(pHist), constants<int32_t*>(pLevels), \
                                  constants(levelCount), constants(lowerLevel), constants(upperLevel)); \
    }
#define WITH_CONTEXT(tag, layout) \
    QRAI_ENTRY qraiHistogram_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, RoiSize roiSize, PerChannel<layout, int*> pHist, \
                                                 const HistogramContext* pContext, uint8_t* pBuffer) \
    { \
        return countWithContext<t_##tag>(layout, {pSrc, srcStep}, roiSize, constants<int*>(pHist), pContext, pBuffer); \
    }

#define INTEGERS(tag) \
    C1_C3_C4_AC4(RANGE, tag) \
    C1_C3_C4_AC4(EVEN, tag) \
    C1_C3_C4(WITH_CONTEXT, tag)
INTEGERS(8u)
INTEGERS(16u)
INTEGERS(16s)
C1_C3_C4_AC4(RANGE, 32f)
C1_C3_C4(WITH_CONTEXT, 32f)

QRAI_ENTRY qraiHistogramGetBufferSize(int dataType, RoiSize roiSize, const int* levelCounts, int channelCount, int, int* pContextSize,
                                      int* pBufferSize)
{
    if (StatusCode bad = firstOf(nullPointer(levelCounts, pContextSize, pBufferSize), badSize(roiSize), badChannelCount(channelCount)))
        return bad;
    for (int c = 0; c < channelCount; ++c)
        if (StatusCode bad = badLevelCount(levelCounts[c])) return bad;
    if (StatusCode bad = describe(dataType, levelCounts, channelCount).report(pContextSize)) return bad;
    *pBufferSize = counterBytes(dataType) * channelCount;
    return badDataType<t_8u, t_16u, t_16s, t_32f>(dataType);
}

QRAI_ENTRY qraiHistogramInit(int dataType, const float* const* pLevels, const int* levelCounts, int channelCount,
                             HistogramContext* pContext)
{
    if (StatusCode bad = firstOf(badDataType<t_8u, t_16u, t_16s, t_32f>(dataType), nullPointer(pLevels, levelCounts, pContext),
                                 badChannelCount(channelCount)))
        return bad;
    for (int c = 0; c < channelCount; ++c) {
        if (StatusCode bad = firstOf(nullPointer(pLevels[c]), badLevelCount(levelCounts[c]))) return bad;
        if (!areIncreasing(pLevels[c], levelCounts[c])) return StatusRangeBad;
    }
    return build(pContext, dataType, levelCounts, channelCount, [=](int c, int k) { return pLevels[c][k]; });
}

QRAI_ENTRY qraiHistogramUniformInit(int dataType, const float* lowerBounds, const float* upperBounds, const int* levelCounts,
                                    int channelCount, HistogramContext* pContext)
{
    if (StatusCode bad = firstOf(badDataType<t_8u, t_16u, t_16s, t_32f>(dataType),
                                 nullPointer(lowerBounds, upperBounds, levelCounts, pContext), badChannelCount(channelCount)))
        return bad;
    const auto step = [=](int c) { return (double{upperBounds[c]} - lowerBounds[c]) / (levelCounts[c] - 1); };
    bool repeats = false;
    for (int c = 0; c < channelCount; ++c) {
        if (StatusCode bad = firstOf(badLevelCount(levelCounts[c]), onlyIf(lowerBounds[c] >= upperBounds[c], StatusRangeBad))) return bad;
        repeats = repeats || (dataType != DataType32f && step(c) < 1);
    }
    const auto levelAt = [=](int c, int k) {
        return k == 0 ? lowerBounds[c] : k == levelCounts[c] - 1 ? upperBounds[c] : k * step(c) + lowerBounds[c];
    };
    return firstOf(build(pContext, dataType, levelCounts, channelCount, levelAt), onlyIf(repeats, StatusSizeAdjusted));
}

QRAI_ENTRY qraiHistogramGetLevels(const HistogramContext* pContext, float* const* pLevels)
{
    if (StatusCode bad = nullPointer(pContext, pLevels)) return bad;
    const Context* const context = findObject<Context>(pContext, Context::tag);
    if (!context) return StatusBadArgument;
    if (StatusCode bad = nullPointerAmong(pLevels, context->channels)) return bad;
    for (int c = 0; c < context->channels; ++c) {
        if (context->dataType == DataType32f) std::copy_n(context->levels<float>(c).in(context), context->levelCounts[c], pLevels[c]);
        else std::copy_n(context->levels<int32_t>(c).in(context), context->levelCounts[c], pLevels[c]);
    }
    return StatusOk;
}
