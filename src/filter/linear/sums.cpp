/// The sums of windows. Each tap adds a whole row of pixels, times its weight, to a row of sums: lanes are neighbouring
/// elements, and each takes the taps in the order of its window. sumRowByRow does no more than that and serves every window; the
/// other forms load less often, or regroup sums that are exact.
#include "filter/linear/sums.hpp"

#include "core/vector.hpp"
#include "filter/linear/sum_tiles.hpp"
#include "filter/mask.hpp"

#include <array>
#include <cmath>
#include <numeric>
#include <utility>

namespace qrai {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// Sums of weighted rows
// ---------------------------------------------------------------------------------------------------------------------

Pair pairOf(int16_t left, int16_t right) { return static_cast<uint16_t>(left) | right << 16; }

/// What a single tap contributes to a row of sums: the row of pixels that it meets in one window after the other.
template <class Work> struct WeightedRow {
    const Work* elements;
    Work weight;
};

template <class Work> Work weightOf(double value)
{
    if constexpr (std::is_integral_v<Work>) return static_cast<Work>(static_cast<int64_t>(value));
    else return static_cast<Work>(value);
}

/// sum + a * b. A fused multiply-add gives the same bits where the product is exact.
template <bool isExact, class Work> Work addProduct(Work sum, Work a, Work b)
{
    if constexpr (isExact && std::is_floating_point_v<Work>) return fused(a, b, sum);
    else if constexpr (sizeof(Work) < 4) return static_cast<Work>(sum + uint32_t{a} * b);  // two uint16_t would overflow an int
    else return sum + a * b;
}

template <bool isExact, class Work, std::size_t... i>
void addSome(std::index_sequence<i...>, ptrdiff_t length, Work* __restrict sums, const WeightedRow<Work>* rows, bool first)
{
    const Work* const row[] = {rows[i].elements...};
    const Work weight[] = {rows[i].weight...};
    const auto add = [=](auto before) {
        for (ptrdiff_t x = 0; x < length; ++x) {
            Work sum = before(x);
            ((sum = addProduct<isExact>(sum, weight[i], row[i][x])), ...);
            sums[x] = sum;
        }
    };
    if (first) add([](ptrdiff_t) { return Work{0}; });
    else add([=](ptrdiff_t x) { return sums[x]; });
}

/// Pairs go in whole vectors, so the rows and the sums need room for the last one. Its spare lanes hold anything, and may wrap.
template <bool, std::size_t... i>
void addSome(std::index_sequence<i...>, ptrdiff_t length, Pair* sums, const WeightedRow<Pair>* rows, bool first)
{
    using Sums = Vector<uint32_t>;
    using Halves = Vector<int16_t>;
    const Pair* const row[] = {rows[i].elements...};
    const Halves weight[] = {Halves(broadcast<Sums>(rows[i].weight))...};
    for (ptrdiff_t x = 0; x < length; x += lanesIn<Sums>) {
        const Sums products = (Sums(multiplyAddPairs(weight[i], load<Halves>(row[i] + x))) + ...);
        store(sums + x, first ? products : products + load<Sums>(sums + x));
    }
}

constexpr ptrdiff_t rowsAtOnce = 9;  // so many weights fit the registers

/// Adds weighted rows to the sums, one after the other. The first ones find no sums yet.
template <bool isExact, class Work> void addRows(ptrdiff_t length, Work* sums, const WeightedRow<Work>* rows, ptrdiff_t count, bool first)
{
    constexpr bool rare = std::is_same_v<Work, uint64_t>;
    constexpr ptrdiff_t atOnce = rare ? 1 : rowsAtOnce;
    constexpr auto some = []<std::size_t... n>(std::index_sequence<n...>)
    {
        return std::array{+[](ptrdiff_t length, Work* sums, const WeightedRow<Work>* rows, bool first) {
            addSome<isExact>(std::make_index_sequence<n + 1>{}, length, sums, rows, first);
        }...};
    }
    (std::make_index_sequence<atOnce>{});

    if (first && !count) std::fill_n(sums, length, Work{0});
    for (ptrdiff_t i = 0; i < count; i += atOnce) some[std::min(atOnce, count - i) - 1](length, sums, rows + i, first && !i);
}

// ---------------------------------------------------------------------------------------------------------------------
// Sums of windows
// ---------------------------------------------------------------------------------------------------------------------

constexpr ptrdiff_t stripMultiple = 16;  // strips of so many pixels are whole vectors

/// Some rows of a strip, whose sums lie one behind the other.
struct Patch {
    ptrdiff_t y, x, pixels;
    ptrdiff_t height = 1;

    ptrdiff_t pitch(Layout layout) const { return (pixels * layout.elements + stripMultiple - 1) / stripMultiple * stripMultiple; }
};

/// Adds the weighted pixels of a single row of the windows, which may have any width.
template <class Work, Exact exact, class Weight>
void addWindowRow(Layout layout, Patch patch, ptrdiff_t width, Weight weight, LoadPixels<Work> load, Work* sums, bool first)
{
    constexpr ptrdiff_t atOnce = 64;
    alignas(64) Work pixelRow[sumsAtOnce + (atOnce - 1) * 4];
    WeightedRow<Work> rows[atOnce];
    assert(patch.height * patch.pitch(layout) <= sumsAtOnce && layout.elements <= 4);
    for (ptrdiff_t left = 0; left < width; left += atOnce) {
        const ptrdiff_t columns = std::min(atOnce, width - left);
        ptrdiff_t count = 0;
        for (ptrdiff_t i = 0; i < columns; ++i)
            if (const double w = weight(left + i); w != 0 || exact != Exact::Sums)
                rows[count++] = {pixelRow + i * layout.elements, weightOf<Work>(w)};
        for (ptrdiff_t j = 0; j < patch.height; ++j) {
            load(patch.y + j, patch.x + left, patch.pixels + columns - 1, pixelRow);
            addRows<exact != Exact::Nothing>(patch.pixels * layout.elements, sums + j * patch.pitch(layout), rows, count, first && !left);
        }
    }
}

/// For any window: every row is loaded for each window that it belongs to. In a narrow strip, several rows share the cost of
/// fetching the weights.
template <class Work, Exact exact>
void sumRowByRow(Layout layout, RoiSize roi, RoiSize window, Weights weight, LoadPixels<Work> load, StoreSums<Work> store)
{
    alignas(64) Work sums[sumsAtOnce];
    const ptrdiff_t strip = sumsAtOnce / layout.elements;
    for (ptrdiff_t x = 0; x < roi.width; x += strip) {
        const ptrdiff_t pixels = std::min(strip, roi.width - x), pitch = Patch{0, x, pixels}.pitch(layout);
        for (ptrdiff_t y = 0; y < roi.height; y += sumsAtOnce / pitch) {
            const ptrdiff_t height = std::min(sumsAtOnce / pitch, roi.height - y);
            for (ptrdiff_t row = 0; row < window.height; ++row) {
                const auto weightInRow = [&](ptrdiff_t column) { return weight(row, column); };
                addWindowRow<Work, exact>(layout, {y + row, x, pixels, height}, window.width, weightInRow, load, sums, row == 0);
            }
            for (ptrdiff_t j = 0; j < height; ++j) store(y + j, x, pixels, sums + j * pitch);
        }
    }
}

/// The same sums for windows whose rows fit a ring, so that each row is loaded once for a strip.
template <class Work, Exact exact>
void sumWithRing(Layout layout, RoiSize roi, RoiSize window, Weights weight, LoadPixels<Work> load, StoreSums<Work> store)
{
    alignas(64) Work ring[ringLength<Work>], sums[sumsAtOnce];
    const ptrdiff_t elements = layout.elements, overhang = (window.width - 1) * elements;
    const ptrdiff_t longest = std::min(sumsAtOnce, ringLength<Work> / window.height - overhang);
    const ptrdiff_t strip = longest / elements / stripMultiple * stripMultiple, rowLength = strip * elements + overhang;
    assert(strip > 0 && window.width * window.height <= mostRingTaps);

    WeightedRow<Work> rows[mostRingTaps];
    ptrdiff_t count = 0;
    for (ptrdiff_t row = 0; row < window.height; ++row)
        for (ptrdiff_t column = 0; column < window.width; ++column)
            if (const double w = weight(row, column); w != 0 || exact != Exact::Sums)
                rows[count++] = {ring + row * rowLength + column * elements, weightOf<Work>(w)};

    // Where the window goes down by a row, so does all that points into the ring.
    const ptrdiff_t toLast = (window.height - 1) * rowLength;
    const auto down = [=, last = ring + toLast](auto* place) { return place < last ? place + rowLength : place - toLast; };
    Work* top = ring;
    for (ptrdiff_t x = 0; x < roi.width; x += strip) {
        const ptrdiff_t pixels = std::min(strip, roi.width - x);
        for (ptrdiff_t y = 0; y < roi.height; ++y) {
            Work* to = top;
            for (ptrdiff_t row = 0; row < window.height; ++row, to = down(to))
                if (y == 0 || row == window.height - 1) load(y + row, x, pixels + window.width - 1, to);
            addRows<exact != Exact::Nothing>(pixels * elements, sums, rows, count, true);
            store(y, x, pixels, sums);
            top = down(top);
            for (ptrdiff_t i = 0; i < count; ++i) rows[i].elements = down(rows[i].elements);
        }
    }
}

/// Not inlined, so that its ring and that of the tiles are never on the stack together.
template <class Work, Exact exact>
[[gnu::noinline]] void sumEachWindow(Layout layout, RoiSize roi, RoiSize window, Weights weight, LoadPixels<Work> load,
                                     StoreSums<Work> store)
{
    // Neighbouring strips both load their overhang, so that short ones with a long overhang don't pay.
    const ptrdiff_t least = (stripMultiple + 4 * (ptrdiff_t{window.width} - 1)) * layout.elements;
    const bool fitsRing =
        window.width <= mostRingTaps && window.height <= mostRingTaps / window.width && window.height * least <= ringLength<Work>;
    (fitsRing ? sumWithRing<Work, exact> : sumRowByRow<Work, exact>)(layout, roi, window, weight, load, store);
}

/// Splits a window of whole weights into a column times a row, if there are such and that saves work.
bool separate(RoiSize window, Weights weight, double* column, double* row)
{
    const auto [width, height] = window;
    if (std::max(width, height) > mostRingTaps || width + height + 4 > width * height) return false;

    ptrdiff_t i = 0;
    while (i < width * height - 1 && weight(i / width, i % width) == 0) ++i;
    const ptrdiff_t anyRow = i / width, anyColumn = i % width;  // where the weight isn't 0, unless all are
    uint64_t divisor = 0;
    for (ptrdiff_t x = 0; x < width; ++x) divisor = std::gcd(divisor, static_cast<uint64_t>(std::abs(weight(anyRow, x))));
    if (!divisor) return false;

    for (ptrdiff_t x = 0; x < width; ++x) row[x] = weight(anyRow, x) / static_cast<double>(divisor);
    for (ptrdiff_t y = 0; y < height; ++y) {
        column[y] = std::trunc(weight(y, anyColumn) / row[anyColumn]);
        for (ptrdiff_t x = 0; x < width; ++x)
            if (weight(y, x) != column[y] * row[x]) return false;
    }
    return true;
}

/// Whether tiles pay: the rows of the taps take more than one pass, and not half of them are zeros that can be skipped.
template <Exact exact> bool hasManyTaps(RoiSize window, Weights weight)
{
    const int64_t taps = areaOf(window);
    int64_t zeros = 0;
    if (exact == Exact::Sums)
        for (int row = 0; row < window.height; ++row)
            for (int column = 0; column < window.width; ++column) zeros += weight(row, column) == 0;
    return taps - zeros > rowsAtOnce && zeros < taps / 2;
}

}  // namespace

template <class Work, Exact exact>
void sumWindows(Layout layout, RoiSize roi, RoiSize window, Weights weight, LoadPixels<Work> load, StoreSums<Work> store)
{
    if constexpr (exact == Exact::Sums) {
        double column[mostRingTaps], row[mostRingTaps];
        if (separate(window, weight, column, row)) {
            const auto loadSums = [&](ptrdiff_t y, ptrdiff_t x, ptrdiff_t pixels, Work* to) {
                addWindowRow<Work, exact>(
                    layout, {y, x, pixels}, window.width, [&](ptrdiff_t i) { return row[i]; }, load, to, true);
            };
            const auto weightOfRow = [&](ptrdiff_t y, ptrdiff_t) { return column[y]; };
            return sumEachWindow<Work, exact>(layout, roi, {1, window.height}, weightOfRow, loadSums, store);
        }
    }
    if constexpr (std::is_same_v<Work, double> && exact != Exact::Nothing)
        if (hasManyTaps<exact>(window, weight) && sumTiles(layout, roi, window, weight, load, store)) return;
    sumEachWindow<Work, exact>(layout, roi, window, weight, load, store);
}

void sumWindowsInPairs(RoiSize roi, RoiSize window, Weights weight, LoadPixels<int16_t> load, StoreSums<int32_t> store)
{
    // Every pixel is paired with its right neighbour, and the even columns of the window take on the weights of the odd ones.
    const auto weightOfPair = [&](ptrdiff_t row, ptrdiff_t column) -> double {
        if (column % 2) return 0;
        return pairOf(weightOf<int16_t>(weight(row, column)), column + 1 < window.width ? weightOf<int16_t>(weight(row, column + 1)) : 0);
    };
    const ptrdiff_t columns = ptrdiff_t{roi.width} + window.width - 1;
    const auto loadPairs = [&](ptrdiff_t y, ptrdiff_t x, ptrdiff_t count, Pair* pairs) {
        alignas(64) int16_t pixels[sumsAtOnce + mostRingTaps];
        assert(count < sumsAtOnce + mostRingTaps);
        pixels[count] = 0;
        load(y, x, std::min(count + 1, columns - x), pixels);
        for (ptrdiff_t i = 0; i < count; ++i) pairs[i] = pairOf(pixels[i], pixels[i + 1]);
    };
    if (sumTiles<Pair>(C1, roi, window, weightOfPair, loadPairs, store)) return;
    sumEachWindow<Pair, Exact::Sums>(C1, roi, window, weightOfPair, loadPairs, store);
}

#define INSTANTIATE(Work, exact) \
    template void sumWindows<Work, exact>(Layout, RoiSize, RoiSize, Weights, LoadPixels<Work>, StoreSums<Work>);
INSTANTIATE(uint16_t, Exact::Sums)
INSTANTIATE(float, Exact::Sums)
INSTANTIATE(uint32_t, Exact::Sums)
INSTANTIATE(double, Exact::Sums)
INSTANTIATE(double, Exact::Products)
INSTANTIATE(double, Exact::Nothing)
INSTANTIATE(uint64_t, Exact::Sums)

}  // namespace qrai
