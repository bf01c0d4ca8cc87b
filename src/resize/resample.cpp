/// What the resampler computes, and which of its passes does the work.
#include "resize/resample.hpp"

#include "resize/passes/passes.hpp"

namespace qrai::resize {
namespace {

/// How the taps of a position are added up.
struct Summing {
    double start;
    bool merges;
    bool rounds = false;
};

template <class Weight, class Sample> QRAI_INLINE double weigh(const Axis<Weight>& axis, int position, Summing summing, Sample sample)
{
    const int64_t first = axis.firstTap(position);
    const bool isInside = axis.source.holds(axis.tapsOf(position));
    const auto tap = [&](int t) -> double { return sample(isInside ? first + t : axis.source.nearest(first + t)); };
    const Weight* const weights = axis.weightsOf(position);

    // An infinity less itself would be a NaN.
    if (axis.isLinear) return axis.tapsCoincide(position) ? tap(0) : tap(0) + (tap(1) - tap(0)) * weights[0];

    double sum = summing.start;
    const auto add = [&](int t, double weight) {
        sum += tap(t) * weight;
        if (summing.rounds) sum = roundToFloat(sum);
    };
    if (summing.merges) axis.forEachMergedTap(position, add);
    else
        for (int t = 0, count = axis.tapCountOf(position); t < count; ++t) add(t, weights[t]);
    return sum;
}

}  // namespace

template <class T> [[gnu::flatten]] T resampled(const Resampling<T>& job, int x, int y, int channel)
{
    const bool rounds = hasFloats<T> && !job.columns.isEdge(x) && !job.rows.isEdge(y);
    const Summing across{job.start, job.mergesColumns(x, y)}, down{job.start, job.mergesRows(y), hasFloats<T> && job.roundsEveryRow};

    // Any number of taps can fall on the first row or on the last. It is filtered once.
    int64_t filtered = lowest<int64_t>;
    double sum = 0;
    const auto alongRow = [&](int64_t row) {
        const T* const samples = job.src.row(static_cast<ptrdiff_t>(row));
        if (std::exchange(filtered, row) != row)
            sum = weigh(job.columns, x, across, [&](int64_t column) { return samples[job.sampling.offset(column, channel)]; });
        return rounds ? roundToFloat(sum) : sum;
    };
    return stored<T>(weigh(job.rows, y, down, alongRow), job.store);
}

namespace {

/// By the passes that go along the rows first.
template <class T> void resampleAlongRows(const Resampling<T>& job, Range all)
{
    job.columns.forEachPart(all, [&](Range columns, bool areEdges) {
        if (job.rows.taps > fewTaps) return resampleManyRows(job, columns, areEdges);
        if constexpr (hasFloats<T>)
            if (!areEdges) {
                // Windows can't repeat the ends of the source.
                const Range inside = job.columns.insideOf(columns);
                resampleByColumns(job, {columns.begin, inside.begin}, areEdges);
                columns.begin = resampleByWindows(job, inside);
            }
        resampleByColumns(job, columns, areEdges);
    });
}

/// With bands wherever they succeed.
void resampleInBands(const Resampling<uint8_t>& job, Margin margin)
{
    for (int y = resampleByBands(job, 0, margin); y < job.rows.count; y = resampleByBands(job, y, margin)) {
        const Range failed{y, y + std::min(job.rows.count - y, rowsWithoutEstimates)};
        Resampling<uint8_t> rest = job;
        rest.dst.data = job.dst.row(failed.begin);
        rest.rows = job.rows.part(failed);
        resampleAlongRows(rest, {0, job.columns.count});
        y = failed.end;
    }
}

}  // namespace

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
    int done = 0;
    if constexpr (std::is_same_v<T, uint8_t>) {
        if (const Margin margin = marginOfBands(job); margin.units) return resampleInBands(job, margin);
        if (job.columns.isLinear) done = resampleByHalving(job) ? job.columns.count : resampleInParts(job);
    }
    resampleAlongRows(job, {done, job.columns.count});
}

#define INSTANTIATE(T) \
    template void resample(Resampling<T>); \
    template T resampled(const Resampling<T>&, int, int, int);
FOR_ALL_TYPES(INSTANTIATE)

}  // namespace qrai::resize
