/// Running sums along rows, and the faster forms that give the same.
#include "filter/box/row_sums.hpp"

#include "core/rows.hpp"

#include <bit>
#include <cmath>

namespace qrai {
namespace {

constexpr ptrdiff_t sumsInBlock = 384;
static_assert(sumsInBlock % pixelPeriod == 0);

double sumOfWindow(const float* column, ptrdiff_t reach, int elements)
{
    double sum = 0;
    for (ptrdiff_t i = 0; i <= reach; i += elements) sum += column[i];
    return sum;
}

/// The sums of windows made afresh. Where one is needed others soon are, so many are made at once.
template <int elements> class FreshSums {
public:
    FreshSums(const SlidingWindows& windows, const float* columns) : windows(windows), columns(columns) {}

    /// That of element i, which is no less than the one before.
    double operator()(ptrdiff_t i)
    {
        if (i < looseEnd && !std::isfinite(loose[i - looseFirst])) return loose[i - looseFirst];
        const double sum = inOrder(i);
        if (!std::isfinite(sum) && i >= looseEnd) lookAhead(i);
        return sum;
    }

private:
    using V = Vector<double>;
    static constexpr int vectors = 4, atOnce = vectors * lanesIn<V>;

    /// Side by side, many take as long as one.
    double inOrder(ptrdiff_t i)
    {
        const ptrdiff_t length = windows.inRow(), reach = windows.reach();
        if (length < atOnce) return sumOfWindow(columns + i, reach, elements);
        if (i >= first + atOnce) {
            first = std::min(i, length - atOnce);
            std::array<V, vectors> sum{};
            for (ptrdiff_t x = first; x <= first + reach; x += elements)
                unrolled<vectors>([&](int v) { sum[v] += loadAs<V>(columns + x + v * lanesIn<V>); });
            unrolled<vectors>([&](int v) { store(sums + v * lanesIn<V>, sum[v]); });
        }
        return sums[i - first];
    }

    /// A sum that isn't finite is the same in any order, and the fastest one hardly depends on the width of the mask.
    void lookAhead(ptrdiff_t i)
    {
        looseFirst = i;
        looseEnd = std::min(i + sumsInBlock, windows.inRow());
        addAlong(windows, looseEnd - i, loose, [from = columns + i]<class V>(ptrdiff_t x, V) { return loadAs<V>(from + x); });
    }

    const SlidingWindows& windows;
    const float* columns;
    ptrdiff_t first = -atOnce, looseFirst = 0, looseEnd = 0;
    double sums[atOnce], loose[sumsInBlock];
};

/// The running sum of 32f images.
struct InDouble {
    double sum = 0, drift = 0;

    double begin(double fresh)
    {
        drift = magnitudeOf(fresh);
        return sum = fresh;
    }
    template <class Fresh> double step(double change, Fresh fresh)
    {
        sum += change;
        drift = driftWith(drift, sum);
        return isSound(sum, drift) ? sum : begin(fresh());
    }
};

/// The running sum of integer images.
struct InFloat {
    bool byPairs, showsUnrounded;
    float sum = 0;

    double begin(double fresh)
    {
        sum = static_cast<float>(fresh);
        return shown(fresh);
    }
    template <class Fresh> double step(double change, Fresh)
    {
        const double unrounded = sum + change;
        // Most changes are floats themselves. A sum of floats rounds the same, and the next step needn't wait for two conversions.
        if (const float single = static_cast<float>(change); single == change) [[likely]]
            sum += single;
        else sum = static_cast<float>(unrounded);
        return shown(unrounded);
    }
    double shown(double unrounded) { return std::exchange(showsUnrounded, byPairs && !showsUnrounded) ? unrounded : sum; }
};

/// The definition: each channel has a running sum that begins at the left.
template <int elements, class Running>
void runAlong(const SlidingWindows& windows, ptrdiff_t y, const float* columns, Running start, RowSums::Take take)
{
    const ptrdiff_t length = windows.inRow(), reach = windows.reach();
    auto running = spread<elements>([&](auto... k) { return std::array{(void(k), start)...}; });
    FreshSums<elements> freshSums(windows, columns);
    double sums[sumsInBlock];
    for (ptrdiff_t first = 0; first < length; first += sumsInBlock) {
        const ptrdiff_t count = std::min(sumsInBlock, length - first);
        for (ptrdiff_t i = 0; i < count; i += elements)
            unrolled<elements>([&](auto k) {
                const float* const column = columns + first + i + k;
                const auto fresh = [&] { return freshSums(first + i + k); };
                if (first + i == 0) sums[k] = running[k].begin(fresh());
                else sums[i + k] = running[k].step(double{column[reach]} - column[-elements], fresh);
            });
        take(y, first, count, sums);
    }
}

/// The fast form, for rows in which no step rounds: then any order gives the same sums, and so does making them afresh.
template <int elements> void addExactly(const SlidingWindows& windows, ptrdiff_t y, const float* columns, RowSums::Take take)
{
    const auto term = [columns]<class V>(ptrdiff_t i, V) { return loadAs<V>(columns + i); };
    SumsAlong<double, elements, decltype(term)> along(windows.reach(), term);
    alignas(64) double sums[sumsInBlock];
    for (ptrdiff_t first = 0; first < windows.inRow(); first += sumsInBlock) {
        const ptrdiff_t count = std::min(sumsInBlock, windows.inRow() - first);
        along.next(count, [&](ptrdiff_t i, auto sum) { store(sums + i, sum); });
        take(y, first, count, sums);
    }
}

/// The largest magnitude in a row, which is a NaN if there is one, and the smallest other than 0, if there is one.
struct Magnitudes {
    float largest, smallest;

    Magnitudes(const float* row, ptrdiff_t count)
    {
        // Magnitudes have the order of their bits; one less than those of 0 is the largest number of all.
        uint32_t most = 0, least = highest<uint32_t>;
        for (ptrdiff_t i = 0; i < count; ++i) {
            const uint32_t bits = std::bit_cast<uint32_t>(row[i]) & highest<int32_t>;
            most = std::max(most, bits);
            least = std::min(least, bits - 1);
        }
        largest = std::bit_cast<float>(most);
        smallest = std::bit_cast<float>(least + 1);
    }
};

}  // namespace

/// Rows of integers can wait if the sums of their columns are exact, and so the differences of these.
Size RowSums::roomToWait(const WorkBuffer* work) const
{
    constexpr int tallestMask = exactInFloat / (highest<uint16_t> + 1);
    const bool canWait = ofIntegers && windows.mask.height <= tallestMask && windows.roi.height >= together && windows.roi.width > 1;
    const Size room = Size(step()) * together;
    return canWait && (!work || room <= work->room<float>(alignment)) ? room : 0;
}

bool RowSums::areExact(const float* columns) const
{
    const Magnitudes magnitudes(columns, windows.columns());
    const double largestSum = double{magnitudes.largest} * windows.mask.width;
    // All floats of the row are multiples of a power of two above 2^-24 times the smallest, and doubles hold 2^53 of these:
    // enough for the difference of two sums.
    return ofIntegers ? largestSum <= exactInFloat : largestSum / magnitudes.smallest <= 0x1p28 || largestSum == 0;
}

void RowSums::add(ptrdiff_t y, const float* columns, Take take)
{
    withElements(windows.layout, [&](auto elements) {
        if (areExact(columns)) addExactly<elements>(windows, y, columns, take);
        else if (!ofIntegers) runAlong<elements>(windows, y, columns, InDouble{}, take);
        else if (!memory.data) runAlong<elements>(windows, y, columns, InFloat{byPairs, byPairs && windows.roi.width == 1}, take);
        else letWait<elements>(y, columns);
    });
    if (waiting == together) finish(take);
}

void RowSums::finish(Take take)
{
    if (waiting) withElements(windows.layout, [&](auto elements) { sumWaiting<elements>(take); });
    waiting = 0;
}

/// The first sums count as changes, too.
template <int elements> void RowSums::letWait(ptrdiff_t y, const float* columns)
{
    const ptrdiff_t length = windows.inRow(), reach = windows.reach();
    float* const __restrict changes = changesOf(waiting);
    const float* const enters = columns + reach;
    for (ptrdiff_t i = 0; i < elements; ++i) changes[i] = static_cast<float>(sumOfWindow(columns + i, reach, elements));
    for (ptrdiff_t i = elements; i < length; ++i) changes[i] = enters[i] - columns[i - elements];
    std::fill(changes + length, changesOf(waiting + 1), 0.0f);
    rows[waiting++] = y;
}

/// The steps of a running sum have to wait for each other, but each lane can carry that of another row.
template <int elements> [[gnu::flatten]] void RowSums::sumWaiting(Take take)
{
    using V = Vector<float>;
    constexpr ptrdiff_t block = 192;
    static_assert(block % pixelPeriod == 0 && block % together == 0);
    alignas(64) float sums[together][together + block];  // each row behind the last sum of the block before
    alignas(64) double shown[block];
    std::array<V, elements> before{};
    for (ptrdiff_t first = 0; first < windows.inRow(); first += block) {
        const ptrdiff_t count = std::min(block, windows.inRow() - first);
        for (ptrdiff_t i = 0; i < count; i += together) {
            V square[together];
            unrolled<together>([&](int row) { square[row] = row < waiting ? load<V>(changesOf(row) + first + i) : V{}; });
            transposeLanes(square);
            unrolled<together>([&](int x) {
                square[x] += before[0];
                unrolled<elements - 1>([&](int k) { before[k] = before[k + 1]; });
                before[elements - 1] = square[x];
            });
            transposeLanes(square);
            unrolled<together>([&](int row) { store(sums[row] + together + i, square[row]); });
        }
        for (int row = 0; row < waiting; ++row) {
            const float *const sum = sums[row] + together, *const change = changesOf(row) + first;
            for (ptrdiff_t i = 0; i < count; ++i) {
                const double rounded = sum[i], unrounded = double{sum[i - 1]} + change[i];
                shown[i] = byPairs && i % 2 ? unrounded : rounded;
            }
            take(rows[row], first, count, shown);
            sums[row][together - 1] = sum[count - 1];
        }
    }
}

}  // namespace qrai
