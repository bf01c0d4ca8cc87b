/// The pass of the resampler for enlargements and moderate reductions: its sums along the rows are those of windows.hpp.
#include "resize/passes/estimates.hpp"
#include "resize/passes/lines.hpp"
#include "resize/passes/passes.hpp"
#include "resize/passes/ring.hpp"

namespace qrai::resize {
namespace {

constexpr int batch = 2;
template <class T> using Rows = std::array<const T*, batch>;

/// Fills a batch of lines with the sums of the definition.
template <class T, bool isLinear, bool isRagged = false>
[[gnu::flatten, gnu::noinline]] void filterExactly(const Windows& windows, Rows<T> rows, Rows<T> upcoming, Doubles* lines, bool rounds)
{
    const ptrdiff_t pitch = 2 * windows.groups();
    windows.forEachGroup<T>([&, taps = windows.taps()](const auto& group) {
        constexpr int count = 2 * batch;  // both halves of each row
        Doubles sums[count];
        if constexpr (isLinear) {
            unrolled<count>([&](auto i) {
                const Doubles left = doublesOf<i % 2>(group.left(rows[i / 2])), right = doublesOf<i % 2>(group.right(rows[i / 2]));
                sums[i] = left + (right - left) * doublesOf<i % 2>(group.weights[0]);
            });
        } else {
            // The products are exact, and so may be fused.
            unrolled<count>([&](int i) { sums[i] = -Doubles{}; });
            group.forEachTap(taps, [&](int t, auto tap) {
                const auto samples = [&](const T* row) {
                    if constexpr (isRagged) return Ints(group.weights[t]) == Ints(broadcast<Floats>(noTap)) ? 0 : tap(row);
                    else return tap(row);
                };
                unrolled<count>(
                    [&](auto i) { sums[i] = fused(doublesOf<i % 2>(samples(rows[i / 2])), doublesOf<i % 2>(group.weights[t]), sums[i]); });
            });
        }
        for (const T* row : upcoming) group.prefetchIn(row);
        if (rounds) unrolled<count>([&](int i) { sums[i] = roundToFloat(sums[i]); });
        unrolled<count>([&](int i) { lines[i / 2 * pitch + 2 * group.number + i % 2] = sums[i]; });
    });
}

/// Whether a double holds a + (b - a) weight exactly, for all bytes and the weights of the strip. A fused operation on floats
/// then rounds it as the definition does.
bool interpolatesInFloats(const Axis<float>& axis, Range strip)
{
    // From here on the last bit of a weight is 2^-45 or more, and sums below 2^8 have 53 bits at most.
    constexpr float least = 0x1p-22;
    for (int x = strip.begin; x < strip.end; ++x)
        if (const float weight = *axis.weightsOf(x); weight != 0 && weight < least) return false;
    return true;
}

[[gnu::flatten, gnu::noinline]] void interpolateInFloats(const Windows& windows, Rows<uint8_t> rows, Rows<uint8_t> upcoming, Doubles* lines)
{
    const ptrdiff_t pitch = 2 * windows.groups();
    windows.forEachGroup<uint8_t>([&](const auto& group) {
        const Floats weight = group.weights[0];
        unrolled<batch>([&](int r) {
            const Floats left = convertLanes<float>(group.left(rows[r])), right = convertLanes<float>(group.right(rows[r]));
            const Floats sum = fused(right - left, weight, left);
            group.prefetchIn(upcoming[r]);
            lines[r * pitch + 2 * group.number] = doublesOf<0>(sum);
            lines[r * pitch + 2 * group.number + 1] = doublesOf<1>(sum);
        });
    });
}

template <class T>
void resampleExactly(const Resampling<T>& job, const Destination<T>& dst, const Windows& windows, Range strip, Range all, Doubles* ring)
{
    job.rows.forEachPart(all, [&](Range rows, bool areEdges) {
        const bool inFloats = sizeof(T) == 1 && job.columns.isLinear && !areEdges && interpolatesInFloats(job.columns, strip);
        const auto filter = [&](const Rows<T>& sources, const Rows<T>& upcoming, Doubles* lines) {
            if constexpr (sizeof(T) == 1)
                if (inFloats) return interpolateInFloats(windows, sources, upcoming, lines);
            if constexpr (std::is_floating_point_v<T>)  // an integer times noTap adds nothing
                if (job.columns.isRagged) return filterExactly<T, false, true>(windows, sources, upcoming, lines, !areEdges);
            if (job.columns.isLinear) filterExactly<T, true>(windows, sources, upcoming, lines, !areEdges);
            else filterExactly<T, false>(windows, sources, upcoming, lines, !areEdges);
        };
        walkRing<batch>(job.rows, rows, job.src, ring, 2 * windows.groups(), filter, [&](int y, const Doubles* const* lines) {
            blendLines(job, dst, strip, y, lines);
            return true;
        });
    });
}

/// With estimates wherever they succeed.
void resampleBytes(const Resampling<uint8_t>& job, const Destination<uint8_t>& dst, const Windows& windows, Range strip, Margin margin,
                   Doubles* ring)
{
    const auto exactly = [&](int x, int y, int channel) { return resampled(job, x, y, channel); };
    for (Range rest{0, job.rows.count}; rest.size() > 0;) {
        const int next = resampleByEstimates(job, dst, windows, strip, rest, margin, reinterpret_cast<Floats*>(ring), exactly);

        // If linear estimates fail soon, the ratio has ties in all rows.
        const bool hasTies = job.rows.isLinear && next - rest.begin < rowsWithoutEstimates;
        const Range failed{next, hasTies ? rest.end : next + std::min(rest.end - next, rowsWithoutEstimates)};
        resampleExactly(job, dst, windows, strip, failed, ring);
        rest.begin = failed.end;
    }
}

/// The samples of the widest strip whose tables and lines fit.
int widestStrip(const Axis<float>& columns, const Axis<float>& rows, bool estimates)
{
    int samples = std::min(Windows::mostSamples, Windows::mostWeights / columns.weightCount());
    samples = std::min(samples, longestLine<double>(rows.taps, batch));
    if (!estimates) return samples / floatLanes * floatLanes;
    return std::min(samples, longestLine<float>(rows.taps, estimateBatch)) / vectorBytes * vectorBytes;
}

}  // namespace

template <class T> int resampleByWindows(const Resampling<T>& job, Range columns)
{
    if (!Windows::areFast || !fuses || job.columns.taps > fewTaps) return columns.begin;
    Margin margin;
    if constexpr (sizeof(T) == 1) margin = marginOf(job, columns);

    Windows windows;
    Doubles ring[ringBytes / sizeof(Doubles)];
    const Destination<T> dst(job.sampling, job.dst);
    return forStripsWhile(columns, job.sampling.channels, widestStrip(job.columns, job.rows, margin.units), [&](Range strip) {
        if (!windows.prepare<T>(job.columns, job.sampling, strip)) return false;
        if (!margin.units) resampleExactly(job, dst, windows, strip, {0, job.rows.count}, ring);
        else if constexpr (sizeof(T) == 1) resampleBytes(job, dst, windows, strip, margin, ring);
        return true;
    });
}

#define INSTANTIATE(T) template int resampleByWindows(const Resampling<T>&, Range);
FOR_NARROW_TYPES(INSTANTIATE)

}  // namespace qrai::resize
