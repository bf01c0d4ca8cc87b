/// Strong reductions of bytes, by estimates. The sums go down the source first: the lanes are neighbouring samples there, which
/// need no shuffle, and few rows are left. A band of them, one for each lane, is then turned, so that a tap of the sums along the
/// rows is a whole vector, wherever it lies.
#include "resize/passes/columns.hpp"
#include "resize/passes/estimates.hpp"
#include "resize/passes/passes.hpp"

namespace qrai::resize {
namespace {

constexpr int leastReduction = 4, leastTaps = 10;  // below these resampleByWindows is as fast
constexpr int mostTaps = 128;
constexpr int mostRows = 512;                             // of the source, for a band
constexpr int mostSamples = 384;                          // of a strip
constexpr int chunkSamples = 12 * 1024 / sizeof(Floats);  // of its source, that are turned at a time
constexpr int block = 4 * floatLanes;                     // samples that are added up at a time
static_assert(mostSamples % block == 0 && chunkSamples % block == 0);

/// So many taps are added up by themselves. Few roundings are then those of large sums.
constexpr int groupTaps = 8;

// ---------------------------------------------------------------------------------------------------------------------
// The margin
// ---------------------------------------------------------------------------------------------------------------------

/// What sums can be, and by how many units of 2^-16 their estimates can miss them.
struct Bounds {
    float low, high, error = 0;

    float largest() const { return std::max(-low, high); }
};

constexpr Bounds bytes{0, 255};

/// For each tap of an axis, the largest weights that any position gives it.
class Weights {
public:
    explicit Weights(const Axis<float>& axis) : taps(axis.taps)
    {
        // Seen as integers, floats above 0 keep their order, and those below are negative. Of a NaN or its opposite one is the largest.
        int32_t above[mostTaps] = {}, below[mostTaps] = {};
        for (int i = 0; i < axis.count; ++i) {
            const float* const own = axis.weightsOf(i);
            for (int t = 0; t < taps; ++t) {
                above[t] = std::max(above[t], std::bit_cast<int32_t>(own[t]));
                below[t] = std::max(below[t], std::bit_cast<int32_t>(-own[t]));
            }
        }
        for (int t = 0; t < taps; ++t) {
            const float positive = std::bit_cast<float>(above[t]), negative = std::bit_cast<float>(below[t]);
            magnitudes[t] = positive + negative;
            sumAbove += positive;
            sumBelow += negative;
        }
    }

    float gain() const { return sumAbove + sumBelow; }

    Bounds sumsOf(Bounds samples) const
    {
        Bounds sums{samples.low * sumAbove - samples.high * sumBelow, samples.high * sumAbove - samples.low * sumBelow};
        sums.error = samples.error * gain();
        float group = 0;
        for (int t = 0; t < taps; ++t) {
            group += magnitudes[t] - (t < groupTaps ? 0 : magnitudes[t - groupTaps]);
            sums.error += roundingBelow(samples.largest() * group + 1);
        }
        // The taps come in up to four parts, whose last groups needn't be full. The first group is added to nothing.
        static_assert(mostTaps <= 3 * (chunkSamples / Sampling::mostStride));
        sums.error += static_cast<float>(taps / groupTaps + 3) * roundingBelow(sums.largest() + 1);
        return sums;
    }

private:
    int taps;
    float magnitudes[mostTaps], sumAbove = 0, sumBelow = 0;
};

}  // namespace

Margin marginOfBands(const Resampling<uint8_t>& job)
{
    const auto isStrong = [](const Axis<float>& axis) {
        return axis.taps >= leastTaps && axis.taps <= mostTaps && axis.readable().size() >= int64_t{leastReduction} * axis.count;
    };
    if (!Windows::areFast || !fuses || job.roundsEveryRow || job.mergesTaps) return {};
    if (!isStrong(job.columns) || !isStrong(job.rows) || job.columns.falls()) return {};
    if (job.sampling.span(job.columns.readable().size()) < chunkSamples) return {};

    const Weights across(job.columns), down(job.rows);
    if (!(across.gain() < 4 && down.gain() < 4)) return {};
    const Bounds sums = across.sumsOf(down.sumsOf(bytes));
    const float ofDefinition = roundingBelow(across.sumsOf(bytes).largest() + 1) * down.gain();
    const int units = static_cast<int>(std::ceil(sums.error + ofDefinition + roundingBelow(sums.largest() + 1))) + 2;

    // Where storeTruncated leaves flat areas, some 2^-8 behind a step, they mustn't be in doubt.
    return {units < 100 ? units : 0};
}

// ---------------------------------------------------------------------------------------------------------------------
// Down the source
// ---------------------------------------------------------------------------------------------------------------------

namespace {

/// Some neighbouring rows of the destination, at most one for each lane.
class Band {
public:
    Band(const Resampling<uint8_t>& job, int first) : axis(job.rows), rows{first, first + 1}
    {
        while (rows.end < axis.count && rows.size() < floatLanes && canTake(rows.end)) ++rows.end;
        const Extent taps = axis.tapsOf(rows);
        for (int64_t row = taps.first; row <= taps.last; ++row)
            sources[row - taps.first] = job.src.row(static_cast<ptrdiff_t>(axis.source.nearest(row)));
    }

    Range positions() const { return rows; }

    /// Makes columns of whole blocks of samples. A lane is the sum down the taps of its row.
    void sum(ptrdiff_t from, int count, Floats* columns) const
    {
        int lane = 0;
        for (; lane < rows.size(); lane += 2) addPair(lane, from, count, columns);
        for (int i = 0; i < count; i += floatLanes) {
            if (lane < floatLanes) std::fill(columns + i + lane, columns + i + floatLanes, Floats{});
            transposeLanes(columns + i);
        }
    }

private:
    bool canTake(int next) const
    {
        return axis.firstTap(next) - axis.firstTap(next - 1) <= axis.taps && axis.tapsOf({rows.begin, next + 1}).size() <= mostRows;
    }

    /// Two neighbouring rows share most of their taps, and so each byte becomes a float once for both. The last row may be its own
    /// partner. A square still holds rows: the sums of as many samples as a vector has lanes.
    [[gnu::flatten, gnu::noinline]] void addPair(int lane, ptrdiff_t from, int count, Floats* squares) const
    {
        const int taps = axis.taps, upper = rows.begin + lane, lower = std::min(upper + 1, rows.end - 1);
        const int apart = static_cast<int>(axis.firstTap(lower) - axis.firstTap(upper));
        const uint8_t* const* const samples = sources + (axis.firstTap(upper) - axis.firstTap(rows.begin));
        const float *const ofUpper = axis.weightsOf(upper), *const ofLower = axis.weightsOf(lower);
        for (int i = 0; i < count; i += block) {
            // Some taps belong to the upper row, most to both, and as many again to the lower one.
            Floats sums[2][4] = {};
            const auto add = [&](int t, int end, auto toUpper, auto toLower) {
                while (t < end) {
                    Floats group[2][4] = {};
                    for (const int next = std::min(t + groupTaps, end); t < next; ++t)
                        unrolled<4>([&](int v) {
                            const Floats tap = convertLanes<float>(load<SomeBytes>(samples[t] + from + i + v * floatLanes));
                            if (toUpper) group[0][v] = fused(tap, broadcast<Floats>(ofUpper[t]), group[0][v]);
                            if (toLower) group[1][v] = fused(tap, broadcast<Floats>(ofLower[t - apart]), group[1][v]);
                        });
                    unrolled<4>([&](int v) {
                        if (toUpper) sums[0][v] += group[0][v];
                        if (toLower) sums[1][v] += group[1][v];
                    });
                }
            };
            constexpr Constant<true> yes;
            constexpr Constant<false> no;
            add(0, apart, yes, no);
            add(apart, taps, yes, yes);
            add(taps, taps + apart, no, yes);
            unrolled<4>([&](int v) { unrolled<2>([&](int r) { squares[i + v * floatLanes + lane + r] = sums[r][v]; }); });
        }
    }

    using SomeBytes = Vector<uint8_t, floatLanes>;

    const Axis<float> axis;
    Range rows;
    const uint8_t* sources[mostRows];  // from the first tap of the first row on
};

// ---------------------------------------------------------------------------------------------------------------------
// Along the rows
// ---------------------------------------------------------------------------------------------------------------------

/// Adds the taps that lie in a chunk of the source to the sums of a strip.
template <int channels>
[[gnu::flatten, gnu::noinline]] void addTaps(const Resampling<uint8_t>& job, Range strip, const Floats* columns, Extent chunk, Range open,
                                             Floats* sums)
{
    const Axis<float> axis = job.columns;
    const Sampling sampling = job.sampling;
    for (int x = open.begin; x < open.end; ++x) {
        const int64_t first = axis.firstTap(x);
        const int begin = static_cast<int>(std::max<int64_t>(chunk.first - first, 0));
        const int end = static_cast<int>(std::min<int64_t>(chunk.last + 1 - first, axis.taps));
        const float* const weights = axis.weightsOf(x);
        const Floats* tap = columns + sampling.offset(first + begin - chunk.first);
        Floats* const own = sums + (x - strip.begin) * channels;
        for (int t = begin; t < end;) {
            Floats group[channels] = {};
            for (const int next = std::min(t + groupTaps, end); t < next; ++t, tap += sampling.pixelStride)
                unrolled<channels>([&](int c) { group[c] = fused(tap[sampling.offset(0, c)], broadcast<Floats>(weights[t]), group[c]); });
            unrolled<channels>([&](int c) { own[c] += group[c]; });
        }
    }
}

/// Returns false where too many samples are in doubt.
bool resampleStrip(const Resampling<uint8_t>& job, const Destination<uint8_t>& dst, const Band& band, Range strip, Margin margin,
                   Exactly exactly)
{
    const Extent readable = job.columns.readable();
    const ptrdiff_t end = job.sampling.offset(readable.first) + job.sampling.span(readable.size());
    Floats turned[block + chunkSamples + block];
    Floats* const columns = turned + block;
    const auto fill = [&](Floats* to, Extent pixels) {
        // Whole blocks, which begin earlier where they would reach beyond the last pixel.
        const ptrdiff_t first = job.sampling.offset(pixels.first), count = job.sampling.span(pixels.size());
        const ptrdiff_t whole = (count + block - 1) / block * block, from = std::min(first, end - whole);
        band.sum(from, static_cast<int>(whole), to - (first - from));
    };

    Floats sums[mostSamples];
    const int vectors = (strip.size() * job.sampling.channels + block - 1) / block * 4;
    std::fill_n(sums, vectors * floatLanes, Floats{});
    const auto tapsOf = [&](int x) { return job.columns.tapsOf(x); };
    forEachChunk(strip, chunkSamples / job.sampling.pixelStride, tapsOf, [&](Extent chunk, Range open) {
        fillChunk(columns, job.sampling, chunk, job.columns.source, fill);
        withChannels(job.sampling, [&](auto channels) { addTaps<channels>(job, strip, columns, chunk, open, sums); });
    });

    for (int i = 0; i < vectors; ++i) transposeLanes(sums + i * floatLanes);
    const Range rows = band.positions();
    for (int y = rows.begin; y < rows.end; ++y) {
        Floats line[mostSamples / floatLanes];
        for (int i = 0; i < vectors; ++i) line[i] = sums[i * floatLanes + (y - rows.begin)];
        if (!storeEstimates(job, dst, strip, y, line, margin, exactly)) return false;
    }
    return true;
}

/// What resampled() makes, in a fraction of the time: a sum along a row waits for each of its additions, and so those of several
/// rows go on side by side.
uint8_t sampleAgain(const Resampling<uint8_t>& job, int x, int y, int channel)
{
    const Axis<float>&columns = job.columns, &rows = job.rows;
    if (!columns.source.holds(columns.tapsOf(x))) return resampled(job, x, y, channel);

    constexpr int together = 8;
    const bool rounds = !columns.isEdge(x) && !rows.isEdge(y);
    const float *const across = columns.weightsOf(x), *const down = rows.weightsOf(y);
    double sum = 0;
    for (int top = 0; top < rows.taps; top += together) {
        const uint8_t* samples[together];
        for (int r = 0; r < together; ++r) {
            const int64_t row = rows.source.nearest(rows.firstTap(y) + std::min(top + r, rows.taps - 1));
            samples[r] = job.src.row(static_cast<ptrdiff_t>(row)) + job.sampling.offset(columns.firstTap(x), channel);
        }
        double lines[together] = {};
        for (int t = 0; t < columns.taps; ++t)  // the products are exact, and so may be fused
            unrolled<together>([&](int r) { lines[r] = fused<double>(samples[r][job.sampling.offset(t)], across[t], lines[r]); });
        for (int r = 0; r < std::min(together, rows.taps - top); ++r) sum += (rounds ? roundToFloat(lines[r]) : lines[r]) * down[top + r];
    }
    return stored<uint8_t>(sum, job.store);
}

}  // namespace

int resampleByBands(const Resampling<uint8_t>& job, int firstRow, Margin margin)
{
    const Destination<uint8_t> dst(job.sampling, job.dst);
    const auto exactly = [&](int x, int y, int channel) { return sampleAgain(job, x, y, channel); };
    int y = firstRow;
    while (y < job.rows.count) {
        const Band band(job, y);
        const Range columns{0, job.columns.count};
        const int made = forStripsWhile(columns, job.sampling.channels, mostSamples,
                                        [&](Range strip) { return resampleStrip(job, dst, band, strip, margin, exactly); });
        if (made < columns.end) break;
        y = band.positions().end;
    }
    return y;
}

}  // namespace qrai::resize
