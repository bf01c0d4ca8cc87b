/// The passes of the resampler that serve every job: their sums along the rows are those of columns.hpp.
#include "resize/passes/columns.hpp"
#include "resize/passes/passes.hpp"
#include "resize/passes/ring.hpp"

#include <functional>

namespace qrai::resize {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// Along the rows
// ---------------------------------------------------------------------------------------------------------------------

/// Filters some batches of source rows at once into the lines of a strip.
template <class Weight> struct RowFilter {
    Axis<Weight> axis;
    Sampling sampling;
    Range strip;
    int batches;  // of doubleLanes rows each: 1, or batchesSideBySide()
    bool rounds;  // whether the sums end as floats
    bool merges = false;

    int columnsOfBatch() const { return chunkColumns / batches; }

    /// The upcoming rows are those of the next call.
    template <class T> void operator()(const T* const* rows, const T* const* upcoming, Lines lines) const;

private:
    template <class Use> void cutIntoChunks(Use use) const;
    void addTaps(const Doubles* columns, Extent chunk, Range positions, Lines lines) const;
    template <int channels> void interpolate(const Doubles* columns, Extent chunk, Range positions, Lines lines) const;
    template <int channels, int depth> void weigh(const Doubles* columns, Extent chunk, Range positions, Lines lines) const;
    template <int channels> void weighMerged(const Doubles* columns, Extent chunk, Range positions, Lines lines) const;
};

/// A sum waits for each of its additions. Long ones are only fast if several go on side by side: those of the channels, and
/// those of so many batches of rows.
constexpr int batchesSideBySide(int channels) { return channels == 1 ? 4 : 2; }
constexpr int mostBatches = batchesSideBySide(1);

/// The product of a sample and a float is exact, and so may be fused. That of two doubles is not.
QRAI_INLINE Doubles addProduct(Doubles sum, Doubles samples, float weight) { return fused(samples, widened(weight), sum); }
QRAI_INLINE Doubles addProduct(Doubles sum, Doubles samples, double weight) { return sum + samples * weight; }

template <class Weight>
template <int channels>
void RowFilter<Weight>::interpolate(const Doubles* columns, Extent chunk, Range positions, Lines lines) const
{
    const RowFilter filter = *this;  // a copy that no store can change
    for (int x = positions.begin; x < positions.end; ++x) {
        const Doubles* const taps = columns + filter.sampling.offset(filter.axis.firstTap(x) - chunk.first);
        const Doubles weight = widened(*filter.axis.weightsOf(x));
        const bool coincide = filter.axis.tapsCoincide(x);
        unrolled<channels>([&](int channel) {
            const Doubles left = taps[filter.sampling.offset(0, channel)], right = taps[filter.sampling.offset(1, channel)];
            const Doubles sum = coincide ? left : left + (right - left) * weight;
            lines.column((x - filter.strip.begin) * channels + channel) = filter.rounds ? roundToFloat(sum) : sum;
        });
    }
}

/// Adds the taps that lie in the chunk to the sums that earlier chunks have left.
template <class Weight>
template <int channels, int depth>
void RowFilter<Weight>::weigh(const Doubles* columns, Extent chunk, Range positions, Lines lines) const
{
    const RowFilter filter = *this;
    constexpr int count = channels * depth;
    for (int x = positions.begin; x < positions.end; ++x) {
        const int64_t first = filter.axis.firstTap(x);
        const int begin = static_cast<int>(std::max<int64_t>(chunk.first - first, 0));
        const int end = static_cast<int>(std::min<int64_t>(chunk.last + 1 - first, filter.axis.taps));
        const auto kept = [&](int i) -> Doubles& {
            return lines.batch(i / channels).column((x - filter.strip.begin) * channels + i % channels);
        };

        Doubles sums[count];
        unrolled<count>([&](int i) { sums[i] = begin > 0 ? kept(i) : -Doubles{}; });
        const Weight* const weights = filter.axis.weightsOf(x);
        const Doubles* tap = columns + filter.sampling.offset(first + begin - chunk.first);
        for (int t = begin, used = std::min(end, filter.axis.tapCountOf(x)); t < used; ++t, tap += filter.sampling.pixelStride) {
            const Weight weight = weights[t];
            unrolled<count>([&](int i) {
                sums[i] = addProduct(sums[i], tap[i / channels * (chunkColumns / depth) + filter.sampling.offset(0, i % channels)], weight);
            });
        }
        if (filter.rounds && end == filter.axis.taps) unrolled<count>([&](int i) { sums[i] = roundToFloat(sums[i]); });
        unrolled<count>([&](int i) { kept(i) = sums[i]; });
    }
}

/// For edges with few taps, which all lie in the chunk.
template <class Weight>
template <int channels>
void RowFilter<Weight>::weighMerged(const Doubles* columns, Extent chunk, Range positions, Lines lines) const
{
    for (int x = positions.begin; x < positions.end; ++x) {
        const Doubles* const taps = columns + sampling.offset(axis.firstTap(x) - chunk.first);
        Doubles sums[channels];
        unrolled<channels>([&](int channel) { sums[channel] = -Doubles{}; });
        axis.forEachMergedTap(x, [&](int t, double weight) {
            unrolled<channels>([&](int channel) { sums[channel] += taps[sampling.offset(t, channel)] * weight; });
        });
        unrolled<channels>([&](int channel) { lines.column((x - strip.begin) * channels + channel) = sums[channel]; });
    }
}

template <class Weight>
[[gnu::flatten, gnu::noinline]] void RowFilter<Weight>::addTaps(const Doubles* columns, Extent chunk, Range positions, Lines lines) const
{
    withChannels(sampling, [&](auto channels) {
        if (axis.isLinear) interpolate<channels>(columns, chunk, positions, lines);
        else if (merges) weighMerged<channels>(columns, chunk, positions, lines);
        else if (batches == 1) weigh<channels, 1>(columns, chunk, positions, lines);
        else weigh<channels, batchesSideBySide(channels)>(columns, chunk, positions, lines);
    });
}

/// Calls use(chunk, positions) for each chunk of source pixels, with the positions that have taps in it.
template <class Weight> template <class Use> void RowFilter<Weight>::cutIntoChunks(Use use) const
{
    const int most = columnsOfBatch() / sampling.pixelStride;
    static_assert(fewTaps <= chunkColumns / Sampling::mostStride / 2);
    if (2 * axis.taps > most && !axis.falls())
        return forEachChunk(
            strip, most, [&](int x) { return axis.tapsOf(x); }, use);

    // With few taps the chunks overlap, so that every position finds all of its own in one.
    for (int begin = strip.begin, end = begin; begin < strip.end; begin = end) {
        while (end < strip.end && axis.tapsOf({begin, end + 1}).size() <= most) ++end;
        use(axis.tapsOf({begin, end}), Range{begin, end});
    }
}

template <class Weight>
template <class T>
void RowFilter<Weight>::operator()(const T* const* rows, const T* const* upcoming, Lines lines) const
{
    Doubles columns[chunkColumns];
    cutIntoChunks([&](Extent chunk, Range positions) {
        for (int batch = 0; batch < batches; ++batch)
            fillChunk(columns + batch * columnsOfBatch(), sampling, chunk, axis.source, [&](Doubles* to, Extent pixels) {
                const ptrdiff_t first = sampling.offset(pixels.first), count = sampling.span(pixels.size());
                const T* parts[doubleLanes];
                for (int r = 0; r < doubleLanes; ++r) parts[r] = rows[batch * doubleLanes + r] + first;
                turnIntoColumns(to, parts, static_cast<int>(count));
                for (ptrdiff_t i = first; i < first + count; i += cacheLine / sizeof(T))
                    unrolled<doubleLanes>([&](int r) { prefetch(upcoming[batch * doubleLanes + r], i * sizeof(T)); });
            });
        addTaps(columns, chunk, positions, lines);
    });
    for (int batch = 0; batch < batches; ++batch) lines.batch(batch).turn(strip.size() * sampling.channels);
}

// ---------------------------------------------------------------------------------------------------------------------
// Down many rows. No ring could hold them, so each line is added to the few sums that it belongs to, and forgotten.
// ---------------------------------------------------------------------------------------------------------------------

/// Whether any of the source rows may be a tap of an edge row.
template <class Weight> bool belongToEdges(const Axis<Weight>& axis, Extent rows)
{
    const auto tapsOf = [&](int y) { return axis.source.nearest(axis.tapsOf(y)); };
    return (axis.leading > 0 && rows.first <= tapsOf(std::min(axis.leading, axis.count) - 1).last)
           || (axis.trailing > 0 && rows.last >= tapsOf(std::max(axis.count - axis.trailing, 0)).first);
}

/// The sums of the rows of a strip that have had their first tap, but not their last.
template <class Weight> class OpenSums {
public:
    static constexpr int mostSamples = 128;

    OpenSums(const Axis<Weight>& axis, int vectors, double start, bool roundsEveryRow)
        : axis(axis), vectors(vectors), start(start), roundsEveryRow(roundsEveryRow)
    {
    }

    /// Adds the lines of some source rows: as they are to edge rows, rounded to the others. Calls finish(y, sums) for each row
    /// of the destination that is complete.
    template <class Finish> void add(Extent rows, Lines lines, Lines rounded, Finish finish)
    {
        for (int y = firstOpen; y < axis.count && axis.source.nearest(axis.firstTap(y)) <= rows.last; ++y) {
            assert(y - firstOpen < mostOverlap);
            if (!addTo(y, rows, axis.isEdge(y) ? lines : rounded)) continue;
            finish(y, sums[y % mostOverlap]);
            ++firstOpen;
        }
    }

private:
    /// Returns whether those were the last taps.
    [[gnu::flatten, gnu::noinline]] bool addTo(int y, Extent rows, Lines lines)
    {
        const int64_t first = axis.firstTap(y);
        const Extent source = axis.source;
        const int begin = source.nearest(first) < rows.first ? static_cast<int>(rows.first - first) : 0;
        const int end = source.nearest(first + axis.taps - 1) > rows.last ? static_cast<int>(rows.last + 1 - first) : axis.taps;

        Doubles* const sum = sums[y % mostOverlap];
        const int count = vectors;
        if (begin == 0) std::fill_n(sum, count, broadcast<Doubles>(start));
        const Weight* const weights = axis.weightsOf(y);
        const auto addTaps = [&](int from, auto... next) {
            const Doubles* const taps[] = {lines.line(static_cast<ptrdiff_t>(source.nearest(first + from + next) - rows.first))...};
            const Doubles wide[] = {widened(weights[from + next])...};
            const auto addToSum = [&](int i, auto round) {
                Doubles total = sum[i];
                ((total = round(total + taps[next][i] * wide[next])), ...);
                sum[i] = total;
            };
            if (roundsEveryRow)
                for (int i = 0; i < count; ++i) addToSum(i, [](Doubles total) { return roundToFloat(total); });
            else
                for (int i = 0; i < count; ++i) addToSum(i, std::identity());
        };
        const int used = std::min(end, axis.tapCountOf(y));
        int t = begin;
        for (; t + 4 <= used; t += 4) addTaps(t, 0, 1, 2, 3);
        for (; t < used; ++t) addTaps(t, 0);
        return end == axis.taps;
    }

    const Axis<Weight>& axis;
    int vectors;
    double start;
    bool roundsEveryRow;
    int firstOpen = 0;
    Doubles sums[mostOverlap][vectorsInLine(mostSamples)];
};

}  // namespace

template <class T> void resampleByColumns(const Resampling<T>& job, Range columns, bool areEdges)
{
    Doubles ring[ringBytes / sizeof(Doubles)];
    const Destination<T> dst(job.sampling, job.dst);
    const bool rounds = hasFloats<T> && !areEdges;
    const int fitting = longestLine<double>(job.rows.taps, doubleLanes) / floatLanes * floatLanes;
    forEachStrip(columns, job.sampling.channels, std::min(fitting, dst.mostSamples), [&](Range strip) {
        const int pitch = vectorsInLine(strip.size() * job.sampling.channels);
        job.rows.forEachPart({0, job.rows.count}, [&](Range rows, bool rowsAreEdges) {
            const RowFilter<RealFor<T>> filter{
                job.columns, job.sampling, strip, 1, rounds && !rowsAreEdges, job.mergesColumns(strip.begin, rows.begin)};
            const auto filterRows = [&](const auto& sources, const auto& upcoming, Doubles* lines) {
                filter(sources.data(), upcoming.data(), {lines, pitch});
            };
            walkRing<doubleLanes>(job.rows, rows, job.src, ring, pitch, filterRows, [&](int y, const Doubles* const* lines) {
                blendLines(job, dst, strip, y, lines);
                return true;
            });
        });
    });
}

template <class T> void resampleManyRows(const Resampling<T>& job, Range columns, bool areEdges)
{
    constexpr int lineVectors = 12 * 1024 / sizeof(Doubles);
    Doubles lines[lineVectors], rounded[lineVectors];
    const Destination<T> dst(job.sampling, job.dst);
    const bool rounds = hasFloats<T> && !areEdges;
    const int batches = job.columns.falls() ? 1 : batchesSideBySide(job.sampling.channels), height = batches * doubleLanes;
    const int fitting = lineVectors / height / 2 * floatLanes;
    const Extent needed = job.rows.readable();

    forEachStrip(columns, job.sampling.channels, std::min(fitting, OpenSums<RealFor<T>>::mostSamples), [&](Range strip) {
        const int pitch = vectorsInLine(strip.size() * job.sampling.channels);
        OpenSums sums(job.rows, pitch, job.start, hasFloats<T> && job.roundsEveryRow);
        for (int64_t top = needed.first; top <= needed.last; top += height) {
            const Extent rows{top, top + height - 1};
            const T* sources[2 * mostBatches * doubleLanes];
            for (int r = 0; r < 2 * height; ++r) sources[r] = job.src.row(static_cast<ptrdiff_t>(needed.nearest(top + r)));

            // Only rows that belong to edge rows and to others are needed in both forms.
            const bool inBothForms = rounds && belongToEdges(job.rows, rows);
            const RowFilter<RealFor<T>> filter{job.columns, job.sampling, strip, batches, rounds && !inBothForms};
            filter(sources, sources + height, {lines, pitch});
            if (inBothForms) std::transform(lines, lines + height * pitch, rounded, roundToFloat<Doubles>);
            sums.add(rows, {lines, pitch}, {inBothForms ? rounded : lines, pitch},
                     [&](int y, const Doubles* line) { storeLine(dst, strip, y, line, job.store); });
        }
    });
}

#define INSTANTIATE(T) \
    template void resampleByColumns(const Resampling<T>&, Range, bool); \
    template void resampleManyRows(const Resampling<T>&, Range, bool);
FOR_ALL_TYPES(INSTANTIATE)

}  // namespace qrai::resize
