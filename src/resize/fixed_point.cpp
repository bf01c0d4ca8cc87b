/// Linear interpolation of bytes in fixed point. The source rows of a strip become lines of 16-bit integers in a ring.
#include "resize/fixed_point.hpp"

#include "resize/passes/destination.hpp"
#include "resize/passes/ring.hpp"
#include "resize/passes/windows.hpp"

namespace qrai::resize {
namespace {

constexpr int weightBits = 14, lineBits = 6;  // of the fractions
static_assert(fixedPointOne == 1 << weightBits);

/// What a sum along a row is raised by before it is cut off: half the last bit of a line, unless the row is an edge. Half the
/// last bit of a byte is added here already, where it costs nothing.
constexpr int liftOf(bool isEdge) { return (isEdge ? 0 : 1 << (weightBits - lineBits - 1)) + fixedPointOne / 2; }

/// The whole number that a weight stands for, or those of a vector.
template <class V> QRAI_INLINE auto inFixedPoint(V weight) { return convertLanes<int32_t>(weight * fixedPointOne); }

// ---------------------------------------------------------------------------------------------------------------------
// Along the rows
// ---------------------------------------------------------------------------------------------------------------------

constexpr int batch = 4;
using Rows = std::array<const uint8_t*, batch>;

constexpr int mostSamples = Windows::mostSamples;  // of a strip
using Line = int16_t[mostSamples];

/// The definition, which serves any strip.
class PlainFilter {
public:
    PlainFilter(const Resampling<uint8_t>& job, Range strip) : sampling(job.sampling), width(strip.size())
    {
        const Axis<float>& axis = job.columns;
        for (int x = 0; x < width; ++x) {
            const Extent pixels = axis.source.nearest(axis.tapsOf(strip.begin + x));
            taps[x] = {sampling.offset(pixels.first), sampling.offset(pixels.last), inFixedPoint(*axis.weightsOf(strip.begin + x))};
        }
    }

    [[gnu::flatten, gnu::noinline]] void operator()(Rows rows, Rows, Line* lines, int lift) const
    {
        withChannels(sampling, [&](auto channels) {
            for (int x = 0; x < width; ++x) {
                const Taps tap = taps[x];
                unrolled<batch * channels>([&](int i) {
                    const uint8_t* const samples = rows[i / channels] + sampling.offset(0, i % channels);
                    const int sum = samples[tap.left] * (fixedPointOne - tap.weight) + samples[tap.right] * tap.weight;
                    lines[i / channels][x * channels + i % channels] = static_cast<int16_t>((sum + lift) >> (weightBits - lineBits));
                });
            }
        });
    }

private:
    struct Taps {
        ptrdiff_t left, right;
        int weight;
    };

    Sampling sampling;
    int width;
    Taps taps[mostSamples];
};

/// The same sums in vectors, for the strips that windows serve: both taps of a sample share a lane, as do their weights.
class WindowFilter {
public:
    bool prepare(const Resampling<uint8_t>& job, Range strip)
    {
        if (!Windows::areFast || !windows.prepare<uint8_t>(job.columns, job.sampling, strip)) return false;
        windows.forEachGroup<uint8_t>([&](const auto& group) {
            const Ints right = inFixedPoint(group.weights[0]);
            weights[group.number] = Shorts((fixedPointOne - right) | right << 16);
        });
        return true;
    }

    [[gnu::flatten, gnu::noinline]] void operator()(Rows rows, Rows upcoming, Line* lines, int lift) const
    {
        windows.forEachGroup<uint8_t>([&](const auto& group) {
            const Shorts pairs = weights[group.number];
            const auto sums = [&](int r) {
                return (multiplyAddPairs(Shorts(group.both(rows[r])), pairs) + lift) >> (weightBits - lineBits);
            };
            unrolled<batch / 2>([&](int i) {
                const Shorts twoRows = narrow<int16_t>(sums(2 * i), sums(2 * i + 1));
                unrolled<2>([&](auto half) { store(lines[2 * i + half] + group.number * floatLanes, halfOf<half>(twoRows)); });
            });
            for (const uint8_t* row : upcoming) group.prefetchIn(row);
        });
    }

private:
    Windows windows;
    Shorts weights[mostSamples / floatLanes];
};

// ---------------------------------------------------------------------------------------------------------------------
// Down the rows
// ---------------------------------------------------------------------------------------------------------------------

/// Stores the whole part of upper + (lower - upper) weight. What lies below the last bit of the lines can't change that, so the
/// upper half of a product is enough. Twice the weight fits a lane only with a minus.
[[gnu::noinline]] void blend(uint8_t* samples, int count, const int16_t* upper, const int16_t* lower, int weight, ptrdiff_t ahead)
{
    const Shorts factor = broadcast<Shorts>(-2 * weight);
    const auto wholeParts = [&](int first) {
        const Shorts above = load<Shorts>(upper + first), below = load<Shorts>(lower + first);
        return (above + multiplyHigh((above - below) * 2, factor)) >> lineBits;
    };
    storeBytes(samples, count, ahead, [&](int first) { return narrow<uint8_t>(wholeParts(first), wholeParts(first + lanesIn<Shorts>)); });
}

template <class Filter> void makeStrip(const Resampling<uint8_t>& job, Range strip, const Filter& filter)
{
    alignas(Shorts) Line ring[ringLines(2, batch)] = {};  // whole vectors of a line are read
    const Destination<uint8_t> dst(job.sampling, job.dst);
    job.rows.forEachPart({0, job.rows.count}, [&](Range rows, bool areEdges) {
        const auto filterRows = [&](const Rows& sources, const Rows& upcoming, Line* lines) {
            filter(sources, upcoming, lines, liftOf(areEdges));
        };
        walkRing<batch>(job.rows, rows, job.src, ring, 1, filterRows, [&](int y, const Line* const* lines) {
            const int weight = inFixedPoint(*job.rows.weightsOf(y));
            dst.write(strip, y, [&](uint8_t* samples, int count) { blend(samples, count, *lines[0], *lines[1], weight, dst.ahead()); });
            return true;
        });
    });
}

/// Returns whether windows serve the strip.
[[gnu::noinline]] bool makeStripByWindows(const Resampling<uint8_t>& job, Range strip)
{
    WindowFilter filter;
    if (!filter.prepare(job, strip)) return false;
    makeStrip(job, strip, filter);
    return true;
}

[[gnu::noinline]] void makeStripPlainly(const Resampling<uint8_t>& job, Range strip) { makeStrip(job, strip, PlainFilter(job, strip)); }

}  // namespace

void resampleInFixedPoint(const Resampling<uint8_t>& job)
{
    assert(job.columns.isLinear && job.rows.isLinear && !job.rows.falls());
    job.columns.forEachPart({0, job.columns.count}, [&](Range columns, bool) {
        forEachStrip(columns, job.sampling.channels, mostSamples, [&](Range strip) {
            if (!makeStripByWindows(job, strip)) makeStripPlainly(job, strip);
        });
    });
}

}  // namespace qrai::resize
