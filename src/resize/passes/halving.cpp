/// Bytes at half their size in both directions. The area average and linear interpolation both make the mean of four samples: all
/// sums are exact, and their quarters need no floats.
#include "resize/passes/passes.hpp"
#include "resize/passes/vectors.hpp"

namespace qrai::resize {
namespace {

/// A tie goes up or, if toEven is 1, to the even one of two.
template <class V> QRAI_INLINE V quarterOf(V sum, int16_t toEven)
{
    const int16_t lift = 2 - toEven;
    return (sum + lift + (sum >> 2 & toEven)) >> 2;
}

template <int channels> QRAI_INLINE uint8_t meanAt(const uint8_t* upper, const uint8_t* lower, int16_t toEven)
{
    return static_cast<uint8_t>(quarterOf<uint16_t>(upper[0] + upper[channels] + lower[0] + lower[channels], toEven));
}

/// Every sixteen bytes of a vector hold whole pairs of pixels. Only pixels of three bytes leave four of them unused.
template <int channels> constexpr int usedOfSixteen = 16 / (2 * channels) * (2 * channels);

/// Sixteen bytes from each place, side by side. The places lie so many bytes apart.
template <int apart, class V> QRAI_INLINE V loadSixteens(const uint8_t* from)
{
    if constexpr (sizeof(V) == 16 || apart == 16) {
        return load<V>(from);
    } else {
        using Half = Vector<uint8_t, sizeof(V) / 2>;
        return join(loadSixteens<apart, Half>(from), loadSixteens<apart, Half>(from + sizeof(Half) / 16 * apart));
    }
}

/// The way back. What sixteen bytes leave unused is overwritten by the next.
template <int apart, class V> QRAI_INLINE void storeSixteens(uint8_t* to, V v)
{
    if constexpr (sizeof(V) == 16 || apart == 16) {
        store(to, v);
    } else {
        storeSixteens<apart>(to, halfOf<0>(v));
        storeSixteens<apart>(to + sizeof(V) / 32 * apart, halfOf<1>(v));
    }
}

/// The means of all pairs in two vectors from each row.
template <int channels, class V> QRAI_INLINE V meansOf(const uint8_t* upper, const uint8_t* lower, int16_t toEven)
{
    static constexpr int used = usedOfSixteen<channels>;
    const auto quarters = [&](int first) {
        const auto sums = [&](const uint8_t* row) {
            // The samples of two pixels are put side by side, to be added by one instruction.
            const auto sideBySide = [](int i) {
                const int inPair = i % 16 % (2 * channels);
                return i % 16 < used ? i - inPair + inPair / 2 + inPair % 2 * channels : -1;
            };
            return multiplyAddPairsOfBytes(shuffle(loadSixteens<used, V>(row + first), sideBySide), broadcast<V>(1));
        };
        return quarterOf(sums(upper) + sums(lower), toEven);
    };
    const auto withoutGaps = [](int i) { return i % 16 < used ? i + i % 16 / (used / 2) * (8 - used / 2) : -1; };
    return shuffle(narrow<uint8_t>(quarters(0), quarters(sizeof(V) / 16 * used)), withoutGaps);
}

/// Makes vectors of the row from byte done on, as long as they lie in it with what they leave unused. Returns the first that is left.
template <int channels, class V>
QRAI_INLINE ptrdiff_t halveInVectors(uint8_t* to, const uint8_t* upper, const uint8_t* lower, ptrdiff_t done, ptrdiff_t count,
                                     int16_t toEven)
{
    constexpr int used = usedOfSixteen<channels>, step = sizeof(V) / 16 * used;
    for (; done + step + (16 - used) <= count; done += step)
        storeSixteens<used>(to + done, meansOf<channels, V>(upper + 2 * done, lower + 2 * done, toEven));
    return done;
}

template <int channels>
[[gnu::flatten, gnu::noinline]] void halveRow(uint8_t* __restrict to, const uint8_t* upper, const uint8_t* lower, ptrdiff_t width,
                                              int16_t toEven)
{
    if constexpr (picksFast || channels == 1) {
        const ptrdiff_t count = width * channels;
        ptrdiff_t done = halveInVectors<channels, Bytes>(to, upper, lower, 0, count, toEven);
        done = halveInVectors<channels, SixteenBytes>(to, upper, lower, done, count, toEven);
        for (; done < count; ++done) {
            const ptrdiff_t from = 2 * done - done % channels;
            to[done] = meanAt<channels>(upper + from, lower + from, toEven);
        }
    } else {
        // It is faster to make a mean at every pixel of the source, and to keep every other one. Pixels of three bytes are moved
        // with a fourth, which the next one overwrites.
        constexpr ptrdiff_t most = 256;
        uint8_t means[2 * most * channels];
        for (; width > 0; width -= most) {
            const ptrdiff_t last = std::min(width, most) - 1;
            for (ptrdiff_t i = 0; i < (2 * last + 1) * channels; ++i) means[i] = meanAt<channels>(upper + i, lower + i, toEven);
#pragma GCC unroll 4
            for (ptrdiff_t x = 0; x < last; ++x) std::memcpy(to + x * channels, means + 2 * x * channels, channels == 3 ? 4 : channels);
            std::memcpy(to + last * channels, means + 2 * last * channels, channels);
            to += (last + 1) * channels;
            upper += 2 * (last + 1) * channels;
            lower += 2 * (last + 1) * channels;
        }
    }
}

/// Makes a job from the pairs of pixels and of rows that begin there.
template <class Job> void halve(const Job& job, int64_t left, int64_t top)
{
    const Image<const uint8_t> src{job.src.row(static_cast<ptrdiff_t>(top)) + job.sampling.offset(left), job.src.step};
    withChannels(job.sampling, [&](auto channels) {
        for (ptrdiff_t y = 0; y < job.rows.count; ++y)
            halveRow<channels>(job.dst.row(y), src.row(2 * y), src.row(2 * y + 1), job.columns.count, job.store.tiesToEven);
    });
}

}  // namespace

bool averageByHalving(const Averaging<uint8_t>& job)
{
    if (!job.columns.halves || !job.rows.halves || !job.sampling.isDense() || job.scale != 0.25 || job.store.lift != 0.5) return false;
    const int64_t left = job.columns.cell(0).pixels.first, top = job.rows.cell(0).pixels.first;
    const auto isInside = [](const CellAxis& axis, int64_t first) {
        return axis.source.holds({first, first + 2 * int64_t{axis.count} - 1});
    };
    if (!isInside(job.columns, left) || !isInside(job.rows, top)) return false;
    halve(job, left, top);
    return true;
}

bool resampleByHalving(const Resampling<uint8_t>& job)
{
    const auto halves = [](const Axis<float>& axis) {
        for (int i = 0; i < axis.count; ++i)
            if (*axis.weightsOf(i) != 0.5f || axis.firstTap(i) != axis.firstTap(0) + 2 * int64_t{i}) return false;
        return axis.source.holds(axis.tapsOf({0, axis.count}));
    };
    if (!job.sampling.isDense() || job.store.lift != 0.5 || !halves(job.columns) || !halves(job.rows)) return false;
    halve(job, job.columns.firstTap(0), job.rows.firstTap(0));
    return true;
}

}  // namespace qrai::resize
