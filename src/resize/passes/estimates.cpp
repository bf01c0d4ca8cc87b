/// Weighted sums of bytes in floats, which are twice as many to a vector as doubles. What is stored is what the definition
/// stores: a sum that lies further from a step of the store than it can be wrong is on the right side of it, and the others
/// are made again by the definition.
#include "resize/passes/estimates.hpp"
#include "resize/passes/ring.hpp"

#include <bit>
#include <span>

namespace qrai::resize {
namespace {

constexpr int fractionBits = 16;  // an estimate ends as an integer with so many bits of fraction

/// By how much the weights of an axis can magnify, but at least 1.
struct Gain {
    float ofOneSign = 1;   // samples that aren't negative: the largest sum of the weights of one sign
    float ofAnySigns = 1;  // any others: that of all magnitudes, or infinity for a NaN

    Gain(const Axis<float>& axis, Range positions)
    {
        for (int i = positions.begin; i < positions.end; ++i) {
            float sum = 0, magnitudes = 0;
            for (int t = 0; t < axis.weightCount(); ++t) {
                sum += axis.weightsOf(i)[t];
                magnitudes += std::abs(axis.weightsOf(i)[t]);
            }
            ofOneSign = std::max(ofOneSign, (magnitudes + std::abs(sum)) / 2);
            ofAnySigns = std::max(ofAnySigns, magnitudes == magnitudes ? magnitudes : HUGE_VALF);
        }
    }
};

/// How many roundings to floats an estimate has along an axis: one for each tap, and one for the first weight of a linear axis.
int roundingsOf(const Axis<float>& axis) { return axis.taps + axis.isLinear; }

/// Weights are coarse if they are multiples of 2^-coarseBits, as those of most kernels are halfway between two pixels.
constexpr int coarseBits = 5;

bool areCoarse(const Axis<float>& axis, Range positions)
{
    for (int i = positions.begin; i < positions.end; ++i)
        for (const float weight : std::span(axis.weightsOf(i), axis.weightCount()))
            if (const float parts = weight * (1 << coarseBits); parts != std::floor(parts)) return false;
    return true;
}

/// Calls use(taps) with a compile-time constant for the usual numbers: their loops are too short to be loops.
template <class Use> QRAI_INLINE void withTaps(int taps, Use use)
{
    if (taps == 2) use(Constant<2>());
    else if (taps == 4) use(Constant<4>());
    else if (taps == 6) use(Constant<6>());
    else use(taps);
}

using Rows = std::array<const uint8_t*, estimateBatch>;

template <bool isLinear, class Count>
[[gnu::flatten, gnu::noinline]] void estimateLines(const Windows& windows, Count taps, const Rows& sources, const Rows& upcoming,
                                                   Floats* lines, ptrdiff_t pitch)
{
    windows.forEachGroup<uint8_t>([&, rows = sources](const auto& group) {
        Floats sums[estimateBatch] = {};
        group.forEachTap(taps, [&](int t, auto tap) {
            const Floats weight = !isLinear ? group.weights[t] : t ? group.weights[0] : 1 - group.weights[0];
            unrolled<estimateBatch>([&](int r) { sums[r] = fused(convertLanes<float>(tap(rows[r])), weight, sums[r]); });
        });
        unrolled<estimateBatch>([&](int r) {
            group.prefetchIn(upcoming[r]);
            lines[r * pitch + group.number] = sums[r];
        });
    });
}

/// The samples of a row whose estimates don't tell what to store.
struct Doubts {
    static constexpr int mostAtOnce = 8;

    explicit Doubts(int most) : most(most) {}

    int most;  // that are worth being made one by one
    int count = 0;
    int samples[mostAtOnce + 1];

    bool areTooMany() const { return count > most; }

    void add(int first, uint64_t lanes)
    {
        for (; lanes && !areTooMany(); lanes &= lanes - 1) samples[count++] = first + std::countr_zero(lanes);
    }
};

/// How estimates become bytes. They are raised by the margin, so that a step is near if their fraction is below twice that.
struct EstimateStore {
    float start;  // of a sum: the lift of the store's rule, and the margin
    Margin margin;
    bool tiesToEven;
    ptrdiff_t ahead;

    /// Stores the first samples of four vectors of sums. Returns a bit for each that is doubtful. One that is on a step is not: it
    /// has been raised to the upper side, from where a tie may have to go back to the even one.
    QRAI_INLINE uint64_t operator()(uint8_t* samples, const Floats (&sums)[4], int count) const
    {
        Ints estimates[4];
        unrolled<4>([&](int i) { estimates[i] = convertLanes<int32_t>(sums[i]); });
        const auto isNear = [&](auto v) { return ((Ints(v) & 0xFFFF) - 2 * margin.units) >> 31; };
        if (margin.nearMeansOn && tiesToEven) unrolled<4>([&](int i) { estimates[i] &= ~(isNear(estimates[i]) & 1 << fractionBits); });

        const auto whole = [&](int i) { return estimates[i] >> fractionBits; };
        const Bytes bytes = narrowToBytes(whole(0), whole(1), whole(2), whole(3));
        prefetch(samples, ahead);
        if (count == vectorBytes) store(samples, bytes);
        else store(samples, bytes, count);
        if (margin.nearMeansOn) return 0;

        const auto halves = [&](int i) { return asLanesOf<uint16_t>(estimates[i]); };
        const auto doubtful = [&](auto v) { return bitsOf(isNear(v)); };
        if (!doubtful(lesser(lesser(halves(0), halves(1)), lesser(halves(2), halves(3))))) [[likely]]
            return 0;
        uint64_t lanes = 0;
        unrolled<4>([&](int i) { lanes |= doubtful(estimates[i]) << i * floatLanes; });
        return lanes & lowestBits(count);
    }
};

/// Stores the estimates of a row.
template <class Count>
[[gnu::flatten, gnu::noinline]] void blendEstimates(uint8_t* samples, int count, const Floats* const* ring, const float* given, Count taps,
                                                    EstimateStore store, Doubts& doubts)
{
    // Copies that no store can change.
    const Floats* lines[fewTaps];
    float weights[fewTaps];
    for (int t = 0; t < taps; ++t) {
        lines[t] = ring[t];
        weights[t] = given[t] * (1 << fractionBits);
    }
    const auto blend = [&](std::size_t first, int length) {
        Floats sums[4];
        unrolled<4>([&](int i) { sums[i] = broadcast<Floats>(store.start); });
        for (int t = 0; t < taps; ++t)
            unrolled<4>([&](int i) { sums[i] = fused(lines[t][first / floatLanes + i], broadcast<Floats>(weights[t]), sums[i]); });
        doubts.add(static_cast<int>(first), store(samples + first, sums, length));
    };
    int done = 0;
    for (; done + vectorBytes <= count; done += vectorBytes) blend(done, vectorBytes);
    if (done < count) blend(done, count - done);
}

EstimateStore storeFor(const Resampling<uint8_t>& job, const Destination<uint8_t>& dst, Margin margin)
{
    return {static_cast<float>(job.store.lift * (1 << fractionBits) + margin.units), margin, job.store.tiesToEven, dst.ahead()};
}

struct WeightedLines {
    const Floats* const* lines;
    const float* weights;
    int count;
};

/// Makes row y of the strip from the sum of the lines, unless too much of it is in doubt.
void makeRow(const Destination<uint8_t>& dst, Range strip, int y, const WeightedLines& sum, const EstimateStore& store, int channels,
             Doubts& doubts, Exactly exactly)
{
    dst.write(strip, y, [&](uint8_t* samples, int count) {
        withTaps(sum.count, [&](auto taps) { blendEstimates(samples, count, sum.lines, sum.weights, taps, store, doubts); });
        if (doubts.areTooMany()) return;
        for (const int sample : std::span(doubts.samples, doubts.count))
            samples[sample] = exactly(strip.begin + sample / channels, y, sample % channels);
    });
}

}  // namespace

/// There is a rounding to float for each tap of both axes, and there are the definition's own. Each costs at most half the last
/// bit of the largest sum that there can be; those along the rows are magnified on the way down. One more unit covers all that is
/// far smaller: the roundings of doubles, and a lift that no float holds.
Margin marginOf(const Resampling<uint8_t>& job, Range columns)
{
    const Gain across(job.columns, columns), down(job.rows, {0, job.rows.count});
    if (across.ofAnySigns * down.ofAnySigns > 16) return {};
    const float inLine = 255.5f * across.ofOneSign, inSum = inLine * down.ofAnySigns + 1;
    const float alongRows = static_cast<float>(roundingsOf(job.columns) + 1) * roundingBelow(inLine) * down.ofAnySigns;
    const float downRows = static_cast<float>(roundingsOf(job.rows) * (job.roundsEveryRow ? 2 : 1)) * roundingBelow(inSum);
    const int units = static_cast<int>(std::ceil(alongRows + downRows)) + 1;

    // With coarse weights the definition rounds nothing: its sums are multiples of this, as are the steps of the store. A nudge
    // takes no sum past one.
    constexpr int grain = 1 << (fractionBits - 2 * coarseBits);
    const bool nearMeansOn =
        2 * units <= grain && hasCoarseSteps(job.store) && areCoarse(job.columns, columns) && areCoarse(job.rows, {0, job.rows.count});

    // Linear weights that aren't coarse may leave many ties in doubt. In a low image it isn't worth finding out.
    constexpr int fewRows = 200;
    if (job.rows.isLinear && !nearMeansOn && job.rows.count < fewRows) return {};
    return {units, nearMeansOn};
}

int resampleByEstimates(const Resampling<uint8_t>& job, const Destination<uint8_t>& dst, const Windows& windows, Range strip, Range rows,
                        Margin margin, Floats* ring, Exactly exactly)
{
    const int pitch = (windows.groups() + 3) / 4 * 4, channels = job.sampling.channels;
    for (int line = 0; line < ringLines(job.rows.taps, estimateBatch); ++line)
        std::fill(ring + line * pitch + windows.groups(), ring + (line + 1) * pitch, Floats{});
    const EstimateStore store = storeFor(job, dst, margin);

    // In the long run, estimates of linear sums save no more than one doubt a row costs. Ratios with many ties have more.
    const int mostPerRow = job.rows.isLinear ? 1 : Doubts::mostAtOnce;
    int mostDoubts = Doubts::mostAtOnce;
    const auto filter = [&](const Rows& sources, const Rows& upcoming, Floats* lines) {
        if (job.columns.isLinear) estimateLines<true>(windows, Constant<2>(), sources, upcoming, lines, pitch);
        else withTaps(windows.taps(), [&](auto taps) { estimateLines<false>(windows, taps, sources, upcoming, lines, pitch); });
    };
    return walkRing<estimateBatch>(job.rows, rows, job.src, ring, pitch, filter, [&](int y, const Floats* const* lines) {
        const float* const given = job.rows.weightsOf(y);
        const float ofLinear[] = {1 - *given, *given};
        Doubts doubts(mostDoubts);
        makeRow(dst, strip, y, {lines, job.rows.isLinear ? ofLinear : given, job.rows.taps}, store, channels, doubts, exactly);
        mostDoubts = std::min(mostDoubts - doubts.count + mostPerRow, Doubts::mostAtOnce);
        return !doubts.areTooMany();
    });
}

bool storeEstimates(const Resampling<uint8_t>& job, const Destination<uint8_t>& dst, Range strip, int y, const Floats* line, Margin margin,
                    Exactly exactly)
{
    const float one = 1;
    Doubts doubts(Doubts::mostAtOnce);
    makeRow(dst, strip, y, {&line, &one, 1}, storeFor(job, dst, margin), job.sampling.channels, doubts, exactly);
    return !doubts.areTooMany();
}

}  // namespace qrai::resize
