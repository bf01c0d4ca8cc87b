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

template <class Change, class Sum, class Term> [[gnu::flatten]] void addChanges(const SlidingWindows& windows, Sum* sums, Term term)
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

/// The first sum from element i on that isn't sound, or the end of the row.
ptrdiff_t nextUnsound(const FloatSums& row, ptrdiff_t i)
{
    using V = Vector<float>;
    for (; i + lanesIn<V> <= row.count; i += lanesIn<V>)
        if (const uint64_t unsound = bitsOf(!isSound(load<V>(row.sums + i), load<V>(row.drifts + i)))) return i + std::countr_zero(unsound);
    while (i < row.count && isSound(row.sums[i], row.drifts[i])) ++i;
    return i;
}

/// Adds the elements of each row to the sums, from the first row to the last before the end.
template <class Row> void addRows(double* sums, ptrdiff_t count, ptrdiff_t first, ptrdiff_t end, Row row)
{
    const auto add = [=](const auto*... rows) {
        updateRow(sums, count, [=]<class V>(ptrdiff_t i, V) { return (load<V>(sums + i) + ... + loadAs<V>(rows + i)); });
    };
    constexpr int atOnce = 8;
    for (; first + atOnce <= end; first += atOnce)
        std::apply(add, spread<atOnce>([&](auto... k) { return std::array{row(first + k)...}; }));
    for (; first < end; ++first) add(row(first));
}

/// Where a window holds infinities or NaNs, nothing else matters for its sum. So it is enough to count, for each column, the
/// infinities of either sign; a NaN is one of both.
class Infinities {
public:
    explicit Infinities(const ColumnSums& columns)
        : count(columns.count), positive(columns.infinities), negative(positive + count), sums(columns.sums), drifts(columns.drifts)
    {
    }

    void clear() const { std::fill_n(positive, 2 * count, 0); }

    /// Counts those of a row that enters the windows (1) or leaves them (-1).
    void add(const float* row, int sign) const
    {
        for (ptrdiff_t i = 0; i < count; ++i) {
            positive[i] += row[i] <= highest<float> ? 0 : sign;
            negative[i] += row[i] >= lowest<float> ? 0 : sign;
        }
    }

    /// Writes the sums that they decide. With a drift of 0 these count as sound until the next step.
    void settle() const
    {
        constexpr float infinity = std::numeric_limits<float>::infinity();
        for (ptrdiff_t i = 0; i < count; ++i) {
            const float sum = (positive[i] ? infinity : 0) - (negative[i] ? infinity : 0);
            sums[i] = sum == 0 ? sums[i] : sum;
            drifts[i] = sum == 0 ? drifts[i] : 0;
        }
    }

private:
    ptrdiff_t count;
    int32_t* __restrict positive;
    int32_t* __restrict negative;
    float* __restrict sums;
    float* __restrict drifts;
};

bool areFinite(const FloatSums& row)
{
    int32_t allFinite = -1;
    for (ptrdiff_t i = 0; i < row.count; ++i) allFinite &= std::abs(row.sums[i]) <= highest<float> ? -1 : 0;
    return allFinite;
}

/// Mends the sums of columns, at a cost that hardly depends on what is in them.
void mendColumns(ColumnSums& columns, int maskHeight, ptrdiff_t y, RowSource<float> rows)
{
    const ptrdiff_t end = y + maskHeight;
    if (columns.infinities && !areFinite(columns)) {
        const Infinities counts(columns);
        if (std::exchange(columns.hasCounted, true)) {  // at every step but those at which all sums were finite, so that nothing changed
            counts.add(rows(end - 1), 1);
            counts.add(rows(y - 1), -1);
        } else {
            counts.clear();
            for (ptrdiff_t j = y; j < end; ++j) counts.add(rows(j), 1);
        }
        counts.settle();
        clearAlpha(columns);
    }
    const auto fresh = [&](ptrdiff_t first, ptrdiff_t count, double* to) {
        std::fill_n(to, count, 0.0);
        addRows(to, count, y, end, [&](ptrdiff_t j) { return rows(j) + first; });
    };
    columns.mend(fresh, FloatSums::nearby);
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
    alignas(64) double made[block];
    for (ptrdiff_t first = 0; first < count; first += block) {
        const ptrdiff_t part = std::min(block, count - first);
        fresh(first, part, made);
        std::transform(made, made + part, sums + first, [](double sum) { return static_cast<float>(sum); });
    }
    clearAlpha(*this);
    if (drifts) std::transform(sums, sums + count, drifts, [](float sum) { return std::abs(sum); });
}

bool FloatSums::updateDrifts() const
{
    clearAlpha(*this);
    const auto [layout, count, sums, drifts] = *this;  // copies that no write can change
    int32_t allSound = -1;
    for (ptrdiff_t i = 0; i < count; ++i) {
        const float sum = sums[i], drift = driftWith(drifts[i], sum);
        drifts[i] = drift;
        allSound &= isSound(sum, drift) ? -1 : 0;
    }
    return allSound;
}

void FloatSums::mend(Fresh fresh, ptrdiff_t distance) const
{
    alignas(64) double made[block];
    for (ptrdiff_t first = nextUnsound(*this, 0), next = first; first < count; first = next) {
        ptrdiff_t end = first;
        while (next < count && next - end <= distance) {
            // A few sound ones more cost less than to look at each.
            end = std::min(next + std::max<ptrdiff_t>(distance / 4, 1), count);
            next = nextUnsound(*this, end);
        }
        for (; first < end; first += block) {
            const ptrdiff_t part = std::min(block, end - first);
            fresh(first, part, made);
            float* const __restrict sum = sums + first;
            float* const __restrict drift = drifts + first;
            for (ptrdiff_t i = 0; i < part; ++i) {
                const float better = static_cast<float>(made[i]);
                const bool sound = isSound(sum[i], drift[i]);
                sum[i] = sound ? sum[i] : better;
                drift[i] = sound ? drift[i] : std::abs(better);
            }
        }
    }
}

template <class T> void slideColumns(ColumnSums& columns, int maskHeight, ptrdiff_t y, RowSource<T> rows, int bias)
{
    if (y == 0 || maskHeight == 1) {
        columns.hasCounted = false;
        return columns.makeAfresh([&](ptrdiff_t first, ptrdiff_t count, double* sums) {
            std::fill_n(sums, count, static_cast<double>(bias) * maskHeight);
            addRows(sums, count, y, y + maskHeight, [&](ptrdiff_t j) { return rows(j) + first; });
        });
    }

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
        if (!columns.updateDrifts()) mendColumns(columns, maskHeight, y, rows);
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
#define COLUMNS(T) template void slideColumns<T>(ColumnSums&, int, ptrdiff_t, RowSource<T>, int);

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
