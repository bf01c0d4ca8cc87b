/// What the resampler computes, and which of its passes does the work.
#include "resize/resample.hpp"

#include "resize/passes/columns.hpp"
#include "resize/passes/passes.hpp"
#include "resize/passes/ring.hpp"

namespace qrai::resize {
namespace {

/// How the taps of a position are added up.
struct Summing {
    double start;
    bool merges;
    bool rounds = false;
};

/// sample(pixel) is a double, or a vector of them.
template <class Weight, class Sample> QRAI_INLINE auto weigh(const Axis<Weight>& axis, int position, Summing summing, Sample sample)
{
    const int64_t first = axis.firstTap(position);
    const bool isInside = axis.source.holds(axis.tapsOf(position));
    const auto tap = [&](int t) { return sample(isInside ? first + t : axis.source.nearest(first + t)); };
    const Weight* const weights = axis.weightsOf(position);

    // An infinity less itself would be a NaN.
    if (axis.isLinear) return axis.tapsCoincide(position) ? tap(0) : tap(0) + (tap(1) - tap(0)) * weights[0];

    auto sum = broadcast<decltype(tap(0))>(summing.start);
    const auto add = [&](int t, double weight) {
        sum += tap(t) * weight;
        if (summing.rounds) sum = roundToFloat(sum);
    };
    if (summing.merges) axis.forEachMergedTap(position, add);
    else
        for (int t = 0, count = axis.tapCountOf(position); t < count; ++t) add(t, weights[t]);
    return sum;
}

template <class T> QRAI_INLINE T definition(const Resampling<T>& job, int x, int y, int channel)
{
    constexpr bool hasFloats = !std::is_same_v<T, double>;
    const bool rounds = hasFloats && !job.columns.isEdge(x) && !job.rows.isEdge(y);
    const Summing across{job.start, job.mergesColumns(x, y)}, down{job.start, job.mergesRows(y), hasFloats && job.roundsEveryRow};

    // Any number of taps can fall on the first row or on the last. It is filtered once.
    int64_t filtered = lowest<int64_t>;
    double sum = 0;
    const auto alongRow = [&](int64_t row) {
        const T* const samples = job.src.row(static_cast<ptrdiff_t>(row));
        if (std::exchange(filtered, row) != row)
            sum = weigh(job.columns, x, across, [&](int64_t column) -> double { return samples[job.sampling.offset(column, channel)]; });
        return rounds ? roundToFloat(sum) : sum;
    };
    return stored<T>(weigh(job.rows, y, down, alongRow), job.store);
}

template <class T> [[gnu::flatten]] void resamplePlainly(const Resampling<T>& job)
{
    for (int y = 0; y < job.rows.count; ++y)
        for (int x = 0; x < job.columns.count; ++x)
            for (int channel = 0; channel < job.sampling.channels; ++channel)
                job.dst.row(y)[job.sampling.offset(x, channel)] = definition(job, x, y, channel);
}

/// The passes rest on exact products, which doubles don't have. These are the definition's own sums: their lanes are rows of the
/// source first, and then samples of the destination.
[[gnu::flatten]] void resampleDoubles(const Resampling<double>& job, Range strip, Range rows)
{
    const int channels = job.sampling.channels, samples = strip.size() * channels, pitch = vectorsInLine(samples);
    const Summing across{job.start, job.mergesColumns(strip.begin, rows.begin)};
    const auto filter = [&](const auto& sources, const auto& /* upcoming */, Doubles* first) {
        const Lines lines{first, pitch};
        for (int x = strip.begin; x < strip.end; ++x)
            for (int channel = 0; channel < channels; ++channel)
                lines.column((x - strip.begin) * channels + channel) = weigh(job.columns, x, across, [&](int64_t column) {
                    return spread<doubleLanes>([&](auto... r) { return Doubles{sources[r][job.sampling.offset(column, channel)]...}; });
                });
        lines.turn(samples);
    };

    const Destination<double> dst(job.sampling, job.dst);
    Doubles ring[ringBytes / sizeof(Doubles)];
    walkRing<doubleLanes>(job.rows, rows, job.src, ring, pitch, filter, [&](int y, const Doubles* const* lines) {
        const Extent taps = job.rows.tapsOf(y);
        const Summing down{job.start, job.mergesRows(y)};
        Doubles sums[vectorsInLine(Destination<double>::mostSamples)];
        for (int i = 0; i < pitch; ++i)
            sums[i] = weigh(job.rows, y, down, [&](int64_t row) { return lines[taps.nearest(row) - taps.first][i]; });
        storeLine(dst, strip, y, sums, job.store);
        return true;
    });
}

void resampleInStrips(const Resampling<double>& job)
{
    if (job.rows.taps > fewTaps) return resamplePlainly(job);
    const int fitting = longestLine<double>(job.rows.taps, doubleLanes) / floatLanes * floatLanes;
    job.columns.forEachPart({0, job.columns.count}, [&](Range columns, bool) {
        forEachStrip(columns, job.sampling.channels, std::min(fitting, Destination<double>::mostSamples), [&](Range strip) {
            job.rows.forEachPart({0, job.rows.count}, [&](Range rows, bool) { resampleDoubles(job, strip, rows); });
            return true;
        });
    });
}

template <class T> void resampleInStrips(const Resampling<T>& job)
{
    job.columns.forEachPart({0, job.columns.count}, [&](Range columns, bool areEdges) {
        if (job.rows.taps > fewTaps) return resampleManyRows(job, columns, areEdges);
        if (!areEdges) {
            // Windows can't repeat the ends of the source.
            const Range inside = job.columns.insideOf(columns);
            resampleByColumns(job, {columns.begin, inside.begin}, areEdges);
            columns.begin = resampleByWindows(job, inside);
        }
        resampleByColumns(job, columns, areEdges);
    });
}

}  // namespace

template <class T> [[gnu::flatten]] T resampled(const Resampling<T>& job, int x, int y, int channel)
{
    return definition(job, x, y, channel);
}

template <class T> void resample(Resampling<T> job)
{
    assert(job.columns.isLinear == job.rows.isLinear && job.sampling.pixelStride <= Sampling::mostStride);
    assert(!job.mergesTaps || std::max(job.columns.taps, job.rows.taps) <= fewTaps);
    if (job.columns.count < 1 || job.rows.count < 1) return;

    // The passes go down the source.
    if (job.rows.falls()) {
        job.rows = job.rows.reversed();
        job.dst = {job.dst.row(job.rows.count - 1), -job.dst.step};
    }
    resampleInStrips(job);
}

#define INSTANTIATE(T) \
    template void resample(Resampling<T>); \
    template T resampled(const Resampling<T>&, int, int, int);
FOR_VECTOR_TYPES(INSTANTIATE)
INSTANTIATE(double)

}  // namespace qrai::resize
