/// Sums down the rows, and their stores. Each lane is another sample, and does what the definition does.
#include "resize/passes/lines.hpp"

namespace qrai::resize {
namespace {

/// What stored() makes of the lanes of two vectors, before they are narrowed to integers of T's size.
template <class T, bool saturates, bool tiesToEven> QRAI_INLINE Ints toInts(Doubles lower, Doubles upper, const StoreRule& rule)
{
    // The lower bound comes first, so a NaN has become the lowest value before the upper bound is
    // applied. Without saturation the caller must know that the sums already fit T.
    const auto held = [](Doubles value) {
        if constexpr (!saturates) return value;
        else return lesser(greater(value, opaque(broadcast<Doubles>(lowest<T>))), opaque(broadcast<Doubles>(highest<T>)));
    };
    // A tie goes to the even integer because the addition itself rounds: 2.5 becomes 2 and 3.5
    // becomes 4. The extra half in 1.5 * 2^52 keeps negative sums in the same binade, so their
    // lower half is a two's complement integer.
    if constexpr (tiesToEven) {
        // A double of this size has no bits for a fraction, and its lower half is the integer.
        const auto rounded = [&](Doubles sum) { return Ints(held(sum) + 0x1.8p52); };
        // Keeps the even 32-bit lanes, which are the lower halves of the doubles, with those of
        // the first vector in front.
        return shuffle(rounded(lower), rounded(upper), [](int i) { return 2 * i; });
    } else {
        // The conversion cuts off the fraction, so the rule has to be applied before it. With a
        // lift and drop of 0.5, 2.5 becomes 3 and -2.5 becomes -3. The bounds come after the lift,
        // as in stored().
        const auto whole = [&](Doubles sum) { return convertLanes<int32_t>(held(lifted<T>(sum, rule))); };
        return join(whole(lower), whole(upper));
    }
}

/// Stores the first samples of two vectors of sums, or all of eight.
template <class T, bool saturates, int vectors>
QRAI_INLINE void storeSums(T* to, const Doubles (&sums)[vectors], int count, const StoreRule& rule)
{
    // Two vectors may be the end of a row, so only count samples are written. Eight are always
    // full, and i then counts whole vectors of T.
    const auto put = [&](int i, auto samples) {
        if constexpr (vectors == 2) store(to, samples, count);
        else store(to + i * nativeLanes<T>, samples);
    };
    constexpr int pairs = vectors / 2;
    if constexpr (std::is_same_v<T, double>) {
        // Each vector gets its share of count: with four lanes, a count of 5 is split into 4 and
        // 1, and a count of 3 into 3 and 0.
        unrolled<vectors>([&](int i) { store(to + i * doubleLanes, sums[i], std::clamp(count - i * doubleLanes, 0, doubleLanes)); });
    } else if constexpr (std::is_same_v<T, float>) {
        unrolled<pairs>([&](int i) { put(i, join(convertLanes<float>(sums[2 * i]), convertLanes<float>(sums[2 * i + 1]))); });
    } else {
        Ints ints[pairs];
        if (rule.tiesToEven) unrolled<pairs>([&](int i) { ints[i] = toInts<T, saturates, true>(sums[2 * i], sums[2 * i + 1], rule); });
        else unrolled<pairs>([&](int i) { ints[i] = toInts<T, saturates, false>(sums[2 * i], sums[2 * i + 1], rule); });

        // Narrowing wants more vectors than a short end has. The single one is repeated to fill
        // them, and the copies lie behind the count samples that are stored.
        const auto pair = [&](int i) { return ints[i % pairs]; };
        if constexpr (sizeof(T) == 1) put(0, narrowToBytes(pair(0), pair(1), pair(2), pair(3)));
        else unrolled<(pairs + 1) / 2>([&](int i) { put(i, narrow<T>(pair(2 * i), pair(2 * i + 1))); });
    }
}

/// Stores a row of the strip. sumsAt(sums, first) fills an array with the vectors of a line from the first on.
template <bool saturates, class T, class SumsAt>
QRAI_INLINE void storeRow(const Destination<T>& dst, Range strip, int y, const StoreRule& rule, SumsAt sumsAt)
{
    dst.write(strip, y, [&, ahead = dst.ahead()](T* samples, int count) {
        int done = 0;
        // Eight vectors of doubles hold vectorBytes samples, which fill whole vectors of any T.
        // With 32-byte vectors, 45 samples are stored as 32, then 8, then 5.
        for (; done + vectorBytes <= count; done += vectorBytes) {
            Doubles sums[vectorBytes / doubleLanes];
            sumsAt(sums, unsigned(done) / doubleLanes);
            unrolled<cacheLinesOf(vectorBytes * sizeof(T))>([&](int i) { prefetch(samples + done, ahead + cacheLine * i); });
            storeSums<T, saturates>(samples + done, sums, vectorBytes, rule);
        }
        // The last step may need fewer samples than it reads from the line, which is why lines are
        // padded to an even number of vectors.
        for (; done < count; done += floatLanes) {
            Doubles sums[2];
            sumsAt(sums, unsigned(done) / doubleLanes);
            prefetch(samples + done, ahead);
            storeSums<T, saturates>(samples + done, sums, std::min(count - done, floatLanes), rule);
        }
    });
}

}  // namespace

template <class T> [[gnu::flatten]] void storeLine(const Destination<T>& dst, Range strip, int y, const Doubles* line, StoreRule rule)
{
    storeRow<true>(dst, strip, y, rule,
                   [=]<int n>(Doubles(&sums)[n], std::size_t first) { unrolled<n>([&](int i) { sums[i] = line[first + i]; }); });
}

namespace {

/// What lies between two samples needs no saturation.
template <class T>
[[gnu::flatten, gnu::noinline]] void storeBetween(const Destination<T>& dst, Range strip, int y, const Doubles* upper, const Doubles* lower,
                                                  double weight, StoreRule rule)
{
    storeRow<false>(dst, strip, y, rule, [=]<int n>(Doubles(&sums)[n], std::size_t first) {
        // Where both lines are equal the difference is 0, and the result is exactly that value
        // whatever the weight.
        unrolled<n>([&](int i) { sums[i] = upper[first + i] + (lower[first + i] - upper[first + i]) * weight; });
    });
}

/// What a weighted sum down the rows is made of.
struct Terms {
    const Doubles* lines[fewTaps];
    double weights[fewTaps];
    int count = 0;
};

template <bool roundsEveryRow, class T>
[[gnu::flatten, gnu::noinline]] void storeWeighted(const Destination<T>& dst, Range strip, int y, const Terms& terms, double start,
                                                   StoreRule rule)
{
    // The count is held by value: stores of bytes may alias terms, so reading it through the
    // reference could mean loading it again for each block.
    storeRow<true>(dst, strip, y, rule, [&terms, start, count = terms.count]<int n>(Doubles(&sums)[n], std::size_t first) {
        unrolled<n>([&](int i) { sums[i] = broadcast<Doubles>(start); });
        for (int t = 0; t < count; ++t) {
            // Terms are added strictly in the order of the list, since another order could round
            // differently and change the bits.
            unrolled<n>([&](int i) { sums[i] += terms.lines[t][first + i] * terms.weights[t]; });
            // Rounding after each term gives the sum the precision of a float accumulator, though
            // the lanes stay doubles.
            if constexpr (roundsEveryRow) unrolled<n>([&](int i) { sums[i] = roundToFloat(sums[i]); });
        }
    });
}

}  // namespace

template <class T> void blendLines(const Resampling<T>& job, const Destination<T>& dst, Range strip, int y, const Doubles* const* lines)
{
    const Axis<RealFor<T>>& rows = job.rows;
    if (rows.isLinear && rows.tapsCoincide(y)) return storeLine(dst, strip, y, lines[0], job.store);
    // A linear axis has a single weight here, which is that of the lower line.
    if (rows.isLinear) return storeBetween(dst, strip, y, lines[0], lines[1], *rows.weightsOf(y), job.store);

    Terms terms;
    const auto add = [&](int t, double weight) {
        // The line and its weight share an index, so count may advance only after both are
        // written. It must stay within fewTaps.
        terms.lines[terms.count] = lines[t];
        terms.weights[terms.count++] = weight;
    };
    if (job.mergesRows(y)) rows.forEachMergedTap(y, add);
    else
        for (int t = 0, count = rows.tapCountOf(y); t < count; ++t) add(t, rows.weightsOf(y)[t]);

    // For types without floats the template argument is false too, so no rounding variant is
    // instantiated for them.
    if (hasFloats<T> && job.roundsEveryRow) storeWeighted<hasFloats<T>>(dst, strip, y, terms, job.start, job.store);
    else storeWeighted<false>(dst, strip, y, terms, job.start, job.store);
}

#define INSTANTIATE(T) \
    template void storeLine(const Destination<T>&, Range, int, const Doubles*, StoreRule); \
    template void blendLines(const Resampling<T>&, const Destination<T>&, Range, int, const Doubles* const*);
FOR_ALL_TYPES(INSTANTIATE)

}  // namespace qrai::resize
