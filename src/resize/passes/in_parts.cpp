/// Linear resizes of bytes by simple ratios, in integers of 16 bits.
///
/// There all weights of an axis are whole n-ths: n is 4 for 1 to 2 and for 3 to 2, 3 for 1 to 3, 8 for 3 to 4. The definition
/// stores V / D, where V is a whole number and D the product of both n, but for its roundings. They change nothing:
///
///   - If D is odd, V / D is no tie. It lies 1 / 2D or more from one, and all roundings together, even those of the weights to
///     floats, are far smaller. The nearest byte is stored.
///   - If D is a power of two and the weights are exact, so are all sums. The nearest byte is stored, or the even one of two.
///   - Any other D, such as that of 2 to 3, has ties that only the roundings break. It is left to the other passes.
#include "resize/passes/destination.hpp"
#include "resize/passes/passes.hpp"
#include "resize/passes/ring.hpp"
#include "resize/passes/vectors.hpp"

#include <bit>

namespace qrai::resize {
namespace {

constexpr int shortLanes = lanesIn<Shorts>;

// ---------------------------------------------------------------------------------------------------------------------
// Weights
// ---------------------------------------------------------------------------------------------------------------------

bool isPowerOfTwo(int n) { return std::has_single_bit(static_cast<unsigned>(n)); }

constexpr int mostParts = 8;

/// The least n of which all weights are whole parts, or 0.
int partsOf(const Axis<float>& axis)
{
    const auto areWhole = [&](int n) {
        const float tolerance = isPowerOfTwo(n) ? 0 : 0x1p-20f;
        for (int i = 0; i < axis.count; ++i) {
            const float parts = *axis.weightsOf(i) * static_cast<float>(n);
            if (!(std::abs(parts - nearestEven(parts)) <= tolerance)) return false;  // a NaN is no part
        }
        return true;
    };
    for (int n = 1; n <= mostParts; ++n)
        if (areWhole(n)) return n;
    return 0;
}

/// How many n-ths each tap gets.
struct Shares {
    Shares(const Axis<float>& axis, int position, int n)
        : second(static_cast<int>(nearestEven(*axis.weightsOf(position) * static_cast<float>(n)))), first(n - second)
    {
    }

    int second, first;
};

// ---------------------------------------------------------------------------------------------------------------------
// Along the rows
// ---------------------------------------------------------------------------------------------------------------------

constexpr int batch = 4, mostSamples = 1536;
using Rows = std::array<const uint8_t*, batch>;
using Line = int16_t[mostSamples];

/// Sixteen bytes from each place, side by side.
template <class V> QRAI_INLINE V loadSixteens(const uint8_t* row, const ptrdiff_t* places)
{
    if constexpr (sizeof(V) == 16) {
        return load<V>(row + *places);
    } else {
        using Half = Vector<uint8_t, sizeof(V) / 2>;
        return join(loadSixteens<Half>(row, places), loadSixteens<Half>(row, places + sizeof(V) / 32));
    }
}

/// Makes vectors of pieces: eight samples each, which take their taps from sixteen bytes of a row.
class PartsFilter {
public:
    /// Returns whether the taps of every piece lie so close together, and the sixteen bytes among those that may be read.
    bool prepare(const Axis<float>& axis, Sampling sampling, Range strip, int n)
    {
        const Extent readable = axis.readable();
        const ptrdiff_t firstStart = sampling.offset(readable.first), lastStart = firstStart + sampling.span(readable.size()) - 16;
        if (lastStart < firstStart) return false;

        // A vector of bytes is made of two.
        vectorCount = (strip.size() * sampling.channels + vectorBytes - 1) / vectorBytes * 2;
        int x = strip.begin, channel = 0;
        for (int piece = 0; piece < vectorCount * piecesInVector; ++piece) {
            ptrdiff_t taps[16], start = lastStart;
            for (int t = 0; t < 16; t += 2) {
                const Extent pixels = axis.source.nearest(axis.tapsOf(x));
                taps[t] = sampling.offset(pixels.first, channel);
                taps[t + 1] = sampling.offset(pixels.last, channel);
                start = std::min(start, taps[t]);
                const Shares shares(axis, x, n);
                weights[piece][t] = static_cast<uint8_t>(shares.first);
                weights[piece][t + 1] = static_cast<uint8_t>(shares.second);
                if (++channel < sampling.channels) continue;
                channel = 0;
                x = std::min(x + 1, strip.end - 1);
            }
            starts[piece] = start;
            for (int t = 0; t < 16; ++t) {
                if (taps[t] - start >= 16) return false;
                places[piece][t] = static_cast<uint8_t>(taps[t] - start);
            }
        }
        return true;
    }

    [[gnu::flatten, gnu::noinline]] void operator()(Rows rows, Rows upcoming, Line* lines) const
    {
        for (ptrdiff_t v = 0, count = vectorCount; v < count; ++v) {
            const ptrdiff_t* const from = starts + v * piecesInVector;
            const Bytes place = load<Bytes>(places[v * piecesInVector]), weight = load<Bytes>(weights[v * piecesInVector]);
            unrolled<batch>([&](int r) {
                const Bytes taps = pick(loadSixteens<Bytes>(rows[r], from), place);
                store(lines[r] + v * shortLanes, multiplyAddPairsOfBytes(taps, weight));
                prefetch(upcoming[r], *from);
            });
        }
    }

private:
    static constexpr int piecesInVector = vectorBytes / 16, mostPieces = mostSamples / 8;

    int vectorCount;
    ptrdiff_t starts[mostPieces];  // of the sixteen bytes in their row
    uint8_t places[mostPieces][16], weights[mostPieces][16];
};

// ---------------------------------------------------------------------------------------------------------------------
// Down the rows
// ---------------------------------------------------------------------------------------------------------------------

/// Calls use(nearest) with a function that divides sums, and rounds to the nearest whole number, or to the even one of two.
template <class Use> QRAI_INLINE void withNearest(int divisor, Use use)
{
    if (isPowerOfTwo(divisor)) {
        const int bits = std::countr_zero(static_cast<unsigned>(divisor));
        const int16_t belowHalf = static_cast<int16_t>(divisor / 2 - 1);
        use([=](Shorts sum) { return (sum + belowHalf + (sum >> bits & 1)) >> bits; });
    } else {
        // A product with the inverse, which has 15 bits and is rounded up. The sums are so small that their quotients are exact.
        const int bits = std::bit_width(static_cast<unsigned>(divisor)) - 2;
        const Shorts inverse = broadcast<Shorts>((1 << (16 + bits)) / divisor + 1);
        const int16_t half = static_cast<int16_t>(divisor / 2);
        use([=](Shorts sum) { return multiplyHigh(sum + half, inverse) >> bits; });
    }
}

[[gnu::flatten, gnu::noinline]] void blend(uint8_t* samples, int count, const int16_t* upper, const int16_t* lower, Shares shares,
                                           int divisor, ptrdiff_t ahead)
{
    const Shorts ofUpper = broadcast<Shorts>(shares.first), ofLower = broadcast<Shorts>(shares.second);
    withNearest(divisor, [&](auto nearest) {
        const auto shortsAt = [&](int first) {
            return nearest(load<Shorts>(upper + first) * ofUpper + load<Shorts>(lower + first) * ofLower);
        };
        storeBytes(samples, count, ahead, [&](int first) { return narrow<uint8_t>(shortsAt(first), shortsAt(first + shortLanes)); });
    });
}

}  // namespace

int resampleInParts(const Resampling<uint8_t>& job)
{
    if (!picksFast || !job.store.tiesToEven) return 0;
    const int across = partsOf(job.columns), down = across ? partsOf(job.rows) : 0, divisor = across * down;
    if (divisor < 2 || (divisor % 2 == 0 && !isPowerOfTwo(divisor))) return 0;

    const Destination<uint8_t> dst(job.sampling, job.dst);
    PartsFilter filter;
    alignas(Shorts) Line ring[ringLines(2, batch)];
    return forStripsWhile({0, job.columns.count}, job.sampling.channels, mostSamples, [&](Range strip) {
        if (!filter.prepare(job.columns, job.sampling, strip, across)) return false;
        walkRing<batch>(job.rows, {0, job.rows.count}, job.src, ring, 1, filter, [&](int y, const Line* const* lines) {
            const Shares shares(job.rows, y, down);
            dst.write(strip, y,
                      [&](uint8_t* samples, int count) { blend(samples, count, *lines[0], *lines[1], shares, divisor, dst.ahead()); });
            return true;
        });
        return true;
    });
}

}  // namespace qrai::resize
