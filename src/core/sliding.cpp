/// The sliding sums that are compiled once for all who use them.
#include "core/sliding.hpp"

namespace qrai {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// Exact sums: the row that enters less the row that leaves, summed along the row, is the change of a window's sum.
// ---------------------------------------------------------------------------------------------------------------------

/// Half of the signed lanes, as they are or already twice as wide: without an instruction for that, doubling each and shifting
/// it back is the fastest way.
template <int half, class V> QRAI_INLINE auto widenedHalf(V v)
{
    if constexpr (!picksFast && hasLanesOf<V, int16_t>) return asLanesOf<int32_t>(interleave<1, half>(v, v)) >> 16;
    else return halfOf<half>(v);
}

/// Adds a number or a vector to sums that may be twice as wide.
template <class Sum, class V> QRAI_INLINE void addTo(Sum* sums, V changes)
{
    if constexpr (std::is_arithmetic_v<V>) {
        *sums += changes;
    } else if constexpr (lanesIn<V> > nativeLanes<Sum>) {
        addTo(sums, widenedHalf<0>(changes));
        addTo(sums + nativeLanes<Sum>, widenedHalf<1>(changes));
    } else {
        store(sums, load<Vector<Sum>>(sums) + convertLanes<Sum>(changes));
    }
}

template <class Change, class Sum, class Term> void addChanges(const SlidingWindows& windows, Sum* sums, Term term)
{
    withElements(windows.layout, [&](auto elements) {
        SumsAlong<Change, elements, Term> changes(windows.reach(), term);
        changes.next(windows.inRow(), [sums](ptrdiff_t i, auto change) { addTo(sums + i, change); });
    });
}

/// Before the first window is complete no row leaves.
template <class Change, int power, class T, class Sum>
void exchangeRows(const SlidingWindows& windows, Sum* sums, const T* enters, const T* leaves)
{
    if (!leaves) return addChanges<Change>(windows, sums, [=]<class V>(ptrdiff_t i, V) { return termAt<V, power>(enters + i); });
    addChanges<Change>(windows, sums,
                       [=]<class V>(ptrdiff_t i, V) { return V(termAt<V, power>(enters + i) - termAt<V, power>(leaves + i)); });
}

/// The changes come from a single row, so lanes of half the size often hold them.
template <int power, class T, class Sum>
void exchangeRowsNarrowly(const SlidingWindows& windows, Sum* sums, const T* enters, const T* leaves)
{
    using Narrow = std::conditional_t<sizeof(Sum) == 8, int32_t, int16_t>;
    constexpr int64_t range = int64_t{highest<T>} - lowest<T>, widest = highest<Narrow> / (power == 2 ? range * range : range);
    // Within a vector, what enters and leaves the windows of all its lanes adds up.
    if constexpr (sizeof(Narrow) < sizeof(Sum) && widest >= 2 * nativeLanes<Narrow>)
        if (windows.mask.width <= widest) return exchangeRows<Narrow, power>(windows, sums, enters, leaves);
    exchangeRows<Sum, power>(windows, sums, enters, leaves);
}

// ---------------------------------------------------------------------------------------------------------------------
// Floating-point sums
// ---------------------------------------------------------------------------------------------------------------------

/// Whatever the caller keeps in alpha mustn't make the sums look spoilt.
void clearAlpha(const FloatSums& row)
{
    if (row.layout.keepsAlpha())
        for (ptrdiff_t i = row.layout.processed; i < row.count; i += row.layout.elements) row.sums[i] = 0;
}

void makePartAfresh(const FloatSums& row, ptrdiff_t first, ptrdiff_t end, FloatSums::Fresh fresh)
{
    alignas(64) double sums[FloatSums::block];
    for (; first < end; first += FloatSums::block) {
        const ptrdiff_t count = std::min(FloatSums::block, end - first);
        fresh(first, count, sums);
        for (ptrdiff_t i = 0; i < count; ++i) row.sums[first + i] = static_cast<float>(sums[i]);
        if (row.peaks) std::transform(row.sums + first, row.sums + first + count, row.peaks + first, [](float x) { return std::abs(x); });
    }
}

/// Brings the peaks up to date, and tells whether all the sums are sound.
bool updatePeaks(const float* sums, float* peaks, ptrdiff_t count)
{
    int32_t allSound = -1;
    for (ptrdiff_t i = 0; i < count; ++i) {
        const float sum = sums[i], peak = peakWith(peaks[i], sum);
        peaks[i] = peak;
        allSound &= isSound(sum, peak) ? -1 : 0;
    }
    return allSound;
}

// ---------------------------------------------------------------------------------------------------------------------
// Without subtraction
// ---------------------------------------------------------------------------------------------------------------------

/// Each term takes in its neighbour, then the neighbouring pair, and so on. A window is one such span for each bit of its width.
void addByDoubling(const SlidingWindows& windows, ptrdiff_t count, double* sums, double* spans)
{
    const ptrdiff_t elements = windows.layout.elements, width = windows.mask.width;
    for (ptrdiff_t span = 1; span <= width; span *= 2) {
        const ptrdiff_t covered = width & (span - 1);
        const double* const next = spans + covered * elements;
        if (width & span)
            updateRow(sums, count,
                      [=]<class V>(ptrdiff_t i, V) { return covered ? load<V>(sums + i) + load<V>(next + i) : load<V>(next + i); });
        if (2 * span <= width)
            updateRow(spans, count + (width - 2 * span) * elements,
                      [=]<class V>(ptrdiff_t i, V) { return load<V>(spans + i) + load<V>(spans + i + span * elements); });
    }
}

}  // namespace

template <class T, int power, class Sum>
void slideSums(const SlidingWindows& windows, ptrdiff_t y, RowSource<T> rows, Sum* sums, std::type_identity_t<Sum> start)
{
    if (y == 0) {
        std::fill_n(sums, windows.inRow(), start);
        for (ptrdiff_t j = 0; j < windows.mask.height; ++j) exchangeRowsNarrowly<power, T>(windows, sums, rows(j), nullptr);
    } else {
        const T* const enters = rows(y + windows.mask.height - 1);
        exchangeRowsNarrowly<power>(windows, sums, enters, rows(y - 1));
    }
}

void FloatSums::makeAfresh(Fresh fresh) const
{
    makePartAfresh(*this, 0, count, fresh);
    clearAlpha(*this);
    if (peaks) clearAlpha({layout, count, peaks, nullptr});
}

void FloatSums::mend(Fresh fresh) const
{
    clearAlpha(*this);
    if (updatePeaks(sums, peaks, count)) return;
    for (ptrdiff_t i = 0; i < count; ++i) {
        const ptrdiff_t first = i;
        while (i < count && !isSound(sums[i], peaks[i])) ++i;
        if (i > first) makePartAfresh(*this, first, i, fresh);
    }
}

template <class T> void slideColumns(const FloatSums& columns, int maskHeight, ptrdiff_t y, RowSource<T> rows, int bias)
{
    const auto fresh = [&](ptrdiff_t first, ptrdiff_t count, double* sums) {
        std::fill_n(sums, count, static_cast<double>(bias) * maskHeight);
        for (ptrdiff_t j = y; j < y + maskHeight; ++j) {
            const T* const row = rows(j) + first;
            for (ptrdiff_t i = 0; i < count; ++i) sums[i] += row[i];
        }
    };
    if (y == 0 || maskHeight == 1) return columns.makeAfresh(fresh);

    const T* const enters = rows(y + maskHeight - 1);
    const T* const leaves = rows(y - 1);
    const ptrdiff_t count = columns.count;
    float* const sums = columns.sums;
    if constexpr (std::is_integral_v<T>) {
        for (ptrdiff_t i = 0; i < count; ++i) sums[i] += static_cast<float>(enters[i] - leaves[i]);
    } else {
        updateRow<float, nativeLanes<double>>(sums, count, [=](ptrdiff_t i, auto like) {
            using Doubles = decltype(convertLanes<double>(like));
            return convertLanes<float>(loadAs<Doubles>(sums + i) + (loadAs<Doubles>(enters + i) - loadAs<Doubles>(leaves + i)));
        });
        columns.mend(fresh);
    }
}

void addTerms(const SlidingWindows& windows, ptrdiff_t count, double* sums, double* terms)
{
    if (windows.mask.width > narrowMask) return addByDoubling(windows, count, sums, terms);
    withConstant<narrowMask>(windows.mask.width - 1, [&](auto others) {
        computeRow(sums, count, [=, elements = windows.layout.elements]<class V>(ptrdiff_t i, V sum) {
            unrolled<others + 1>([&](ptrdiff_t x) { sum += load<V>(terms + i + x * elements); });
            return sum;
        });
    });
}

#define EXACT(T, power, Sum) template void slideSums<T, power>(const SlidingWindows&, ptrdiff_t, RowSource<T>, Sum*, Sum);
#define COLUMNS(T) template void slideColumns<T>(const FloatSums&, int, ptrdiff_t, RowSource<T>, int);

// clang-format off
EXACT(uint8_t, 1, uint16_t) EXACT(uint8_t, 1, int32_t) EXACT(uint8_t, 1, int64_t)
EXACT(uint8_t, 2, int32_t) EXACT(uint8_t, 2, int64_t)
EXACT(int8_t, 1, int32_t) EXACT(int8_t, 1, int64_t)
EXACT(int8_t, 2, int32_t) EXACT(int8_t, 2, int64_t)
EXACT(uint16_t, 1, int32_t) EXACT(uint16_t, 1, double) EXACT(uint16_t, 1, int64_t)
EXACT(uint16_t, 2, double) EXACT(uint16_t, 2, int64_t)
EXACT(int16_t, 1, int32_t) EXACT(int16_t, 1, double) EXACT(int16_t, 1, int64_t)
EXACT(int16_t, 2, double) EXACT(int16_t, 2, int64_t)

COLUMNS(uint8_t) COLUMNS(uint16_t) COLUMNS(int16_t) COLUMNS(float)
// clang-format on

}  // namespace qrai
