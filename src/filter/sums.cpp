/*
 * Computes, for each pixel of a region, the weighted sum of the window that begins there, in
 * strips from left to right and down each strip row by row. The caller's load supplies pixels in
 * the working type, and its store takes each finished row of sums. Where sums are exact, a window
 * that is a column times a row is summed in two passes, the row pass acting as the load of the
 * column pass. Small windows keep their rows in a ring, the others load them again for each row of
 * sums; both add up through addRows.
 */
#include "filter/sums.hpp"

#include <array>
#include <cmath>
#include <numeric>
#include <utility>

namespace qrai {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// Sums of weighted rows
// ---------------------------------------------------------------------------------------------------------------------

template <class Work> struct WeightedRow { const Work* elements; Work weight; };

// Integers go through int64_t because a negative double has no defined conversion to an unsigned
// type. The weight then wraps: -1 becomes 65535 in uint16_t, and 65535 * 5 leaves 65531, which is
// -5 modulo 65536.
template <class Work> Work weightOf(double value)
{
    if constexpr (std::is_integral_v<Work>) return static_cast<Work>(static_cast<int64_t>(value));
    else return static_cast<Work>(value);
}

/// sum + a * b. A fused multiply-add gives the same bits where the product is exact.
template <bool fused, class Work> Work addProduct(Work sum, Work a, Work b)
{
#ifdef __FMA__
    if constexpr (fused && std::is_floating_point_v<Work>) return std::fma(a, b, sum);
#endif
    if constexpr (sizeof(Work) < 4) return static_cast<Work>(sum + uint32_t{a} * b);  // two uint16_t would overflow an int
    else return sum + a * b;
}

// The number of rows is fixed at compile time, so one pass over the elements adds them all, in
// their order. The sums mustn't overlap any row. With first set they are only written, so they may
// be uninitialised.
template <bool fused, class Work, std::size_t... i>
void addSome(std::index_sequence<i...>, ptrdiff_t length, Work* __restrict sums, const WeightedRow<Work>* rows, bool first)
{
    const Work* const row[] = {rows[i].elements...};
    const Work weight[] = {rows[i].weight...};
    const auto add = [=](auto before) {
        for (ptrdiff_t x = 0; x < length; ++x) {
            Work sum = before(x);
            ((sum = addProduct<fused>(sum, weight[i], row[i][x])), ...);
            sums[x] = sum;
        }
    };
    if (first) add([](ptrdiff_t) { return Work{0}; });
    else add([=](ptrdiff_t x) { return sums[x]; });
}

/// Adds weighted rows to the sums, one after the other. The first ones find no sums yet.
template <bool fused, class Work>
void addRows(ptrdiff_t length, Work* sums, const WeightedRow<Work>* rows, ptrdiff_t count, bool first)
{
    constexpr bool rare = std::is_same_v<Work, uint64_t>;
    constexpr ptrdiff_t atOnce = rare ? 1 : 9;  // so many weights fit the registers
    // Entry n of this table adds n + 1 rows.
    constexpr auto some = []<std::size_t... n>(std::index_sequence<n...>) {
        return std::array{+[](ptrdiff_t length, Work* sums, const WeightedRow<Work>* rows, bool first) {
            addSome<fused>(std::make_index_sequence<n + 1>{}, length, sums, rows, first);
        }...};
    }(std::make_index_sequence<atOnce>{});

    // Without rows no pass would write the sums. That happens when all weights of a window are 0
    // and have been left out.
    if (first && !count) std::fill_n(sums, length, Work{0});
    // 20 rows take passes of 9, 9 and 2, or 20 single ones for uint64_t. Only the first pass
    // starts from 0.
    for (ptrdiff_t i = 0; i < count; i += atOnce) some[std::min(atOnce, count - i) - 1](length, sums, rows + i, first && !i);
}

// ---------------------------------------------------------------------------------------------------------------------
// Sums of windows
// ---------------------------------------------------------------------------------------------------------------------

/// A ring holds the rows that a window covers, so that each row is loaded once for a strip of the image.
template <class Work> constexpr ptrdiff_t ringLength = 32768 / sizeof(Work);
// Divisible by 1, 3 and 4 elements, so that strips consist of whole pixels.
constexpr ptrdiff_t shortestStrip = 48;

// Rounded up to a multiple of 16 elements: 48 and an overhang of 6 take 64.
constexpr ptrdiff_t ringRowLength(ptrdiff_t strip, ptrdiff_t overhang) { return (strip + overhang + 15) / 16 * 16; }

// Needs a window that passed the test in sumEachWindow, or the taps or a strip wouldn't fit.
template <class Work, Exact exact>
void sumWithRing(Layout layout, RoiSize roi, RoiSize window, Weights weight, LoadPixels<Work> load, StoreSums<Work> store)
{
    alignas(64) Work ring[ringLength<Work>];
    alignas(64) Work sums[sumsAtOnce];
    const ptrdiff_t elements = layout.elements, overhang = (window.width - 1) * elements;
    // Room and overhang together are a multiple of 16, so rounding up the row length below can't
    // push the last row out of the ring.
    const ptrdiff_t room = ringLength<Work> / window.height / 16 * 16 - overhang;
    const ptrdiff_t stripLength = std::min(sumsAtOnce, room) / shortestStrip * shortestStrip, strip = stripLength / elements;
    const ptrdiff_t rowLength = ringRowLength(stripLength, overhang);

    struct { ptrdiff_t row, offset; Work weight; } taps[tapsAtOnce];
    ptrdiff_t tapCount = 0;
    // Zero weights are left out only where sums are exact. Elsewhere they stay, since 0 times an
    // infinite pixel is NaN. The taps are in the order of reading, which is the order of adding.
    for (ptrdiff_t row = 0; row < window.height; ++row)
        for (ptrdiff_t column = 0; column < window.width; ++column)
            if (const double w = weight(row, column); w != 0 || exact != Exact::Sums)
                taps[tapCount++] = {row, column * elements, weightOf<Work>(w)};

    for (ptrdiff_t x = 0; x < roi.width; x += strip) {
        const ptrdiff_t pixels = std::min(strip, roi.width - x);
        for (ptrdiff_t y = 0; y < roi.height; ++y) {
            // Image row y + row lies in place (y + row) % height. With height 3, the window at y =
            // 4 finds its rows in places 1, 2 and 0. At y = 5 the new row 7 goes to place 1, over
            // row 4, which is no longer covered.
            const auto ringRow = [&, first = y % window.height](ptrdiff_t row) {
                return ring + (first + row < window.height ? first + row : first + row - window.height) * rowLength;
            };
            // A new strip fills the whole ring; after that each step down loads just the lowest
            // row. So y has to grow by one at a time.
            for (ptrdiff_t row = y ? window.height - 1 : 0; row < window.height; ++row)
                load(y + row, x, pixels + window.width - 1, ringRow(row));
            WeightedRow<Work> rows[tapsAtOnce];
            // Shifted by its column, element i of a tap's row is what the tap covers in the window
            // of element i.
            for (ptrdiff_t i = 0; i < tapCount; ++i) rows[i] = {ringRow(taps[i].row) + taps[i].offset, taps[i].weight};
            addRows<exact != Exact::Nothing>(pixels * elements, sums, rows, tapCount, true);
            store(y, x, pixels, sums);
        }
    }
}

/// Without a ring, for windows of any size.
template <class Work, Exact exact>
void sumRowByRow(Layout layout, RoiSize roi, RoiSize window, Weights weight, LoadPixels<Work> load, StoreSums<Work> store)
{
    alignas(64) Work pixelRow[loadedAtOnce], sums[sumsAtOnce];
    WeightedRow<Work> rows[tapsAtOnce];
    const ptrdiff_t strip = sumsAtOnce / layout.elements;
    for (ptrdiff_t x = 0; x < roi.width; x += strip) {
        const ptrdiff_t pixels = std::min(strip, roi.width - x);
        for (ptrdiff_t y = 0; y < roi.height; ++y) {
            for (ptrdiff_t row = 0; row < window.height; ++row)
                for (ptrdiff_t left = 0; left < window.width; left += tapsAtOnce) {
                    // Wide windows are taken in pieces, which bounds both the rows and the pixels
                    // loaded at once. Each piece must be added before the next load overwrites
                    // pixelRow.
                    const ptrdiff_t width = std::min(tapsAtOnce, window.width - left);
                    load(y + row, x + left, pixels + width - 1, pixelRow);
                    for (ptrdiff_t i = 0; i < width; ++i)
                        rows[i] = {pixelRow + i * layout.elements, weightOf<Work>(weight(row, left + i))};
                    addRows<exact != Exact::Nothing>(pixels * layout.elements, sums, rows, width, row == 0 && left == 0);
                }
            store(y, x, pixels, sums);
        }
    }
}

template <class Work, Exact exact>
void sumEachWindow(Layout layout, RoiSize roi, RoiSize window, Weights weight, LoadPixels<Work> load, StoreSums<Work> store)
{
    const ptrdiff_t overhang = (ptrdiff_t{window.width} - 1) * layout.elements;
    // Dividing keeps the product of width and height from overflowing. Even the shortest strip has
    // to fit the ring with all rows of the window.
    const bool fitsRing = window.width <= tapsAtOnce && window.height <= tapsAtOnce / window.width
                          && window.height * ringRowLength(shortestStrip, overhang) <= ringLength<Work>;
    (fitsRing ? sumWithRing<Work, exact> : sumRowByRow<Work, exact>)(layout, roi, window, weight, load, store);
}

/// Splits a window of whole weights into a column times a row, if there are such and that saves work.
bool split(RoiSize window, Weights weight, double* column, double* row)
{
    const auto [width, height] = window;
    // 3 x 3 isn't split, as 3 + 3 + 4 is more than 9, but 4 x 3 may be, with 11 against 12. The
    // first test also keeps column and row within their arrays.
    if (std::max(width, height) > tapsAtOnce || width + height + 4 > width * height) return false;

    ptrdiff_t i = 0;
    while (i < width * height - 1 && weight(i / width, i % width) == 0) ++i;
    const ptrdiff_t anyRow = i / width, anyColumn = i % width;  // where the weight isn't 0, unless all are
    uint64_t divisor = 0;
    // Without the divisor, some columns wouldn't be whole: rows 2 4 2 and 3 6 3 give the row 1 2 1
    // and the column values 2 and 3, rather than 1 and 1.5.
    for (ptrdiff_t x = 0; x < width; ++x) divisor = std::gcd(divisor, static_cast<uint64_t>(std::abs(weight(anyRow, x))));
    if (!divisor) return false;

    for (ptrdiff_t x = 0; x < width; ++x) row[x] = weight(anyRow, x) / static_cast<double>(divisor);
    for (ptrdiff_t y = 0; y < height; ++y) {
        // If the quotient isn't whole, the truncated one fails the comparison below.
        column[y] = std::trunc(weight(y, anyColumn) / row[anyColumn]);
        for (ptrdiff_t x = 0; x < width; ++x)
            if (weight(y, x) != column[y] * row[x]) return false;
    }
    return true;
}

}  // namespace

template <class Work, Exact exact>
void sumWindows(Layout layout, RoiSize roi, RoiSize window, Weights weight, LoadPixels<Work> load, StoreSums<Work> store)
{
    // Two passes add in another order, which gives the same result only if nothing is rounded.
    if constexpr (exact == Exact::Sums) {
        double column[tapsAtOnce], row[tapsAtOnce];
        if (split(window, weight, column, row)) {
            alignas(64) Work pixelRow[loadedAtOnce];
            WeightedRow<Work> weighted[tapsAtOnce];
            for (ptrdiff_t x = 0; x < window.width; ++x)
                weighted[x] = {pixelRow + x * layout.elements, weightOf<Work>(row[x])};
            // Stands in for load in the column pass: it fetches the width - 1 further pixels
            // itself and delivers sums along the row. The weighted rows point into pixelRow, so
            // they are set up once and see each newly loaded row.
            const auto loadSums = [&](ptrdiff_t y, ptrdiff_t x, ptrdiff_t pixels, Work* to) {
                load(y, x, pixels + window.width - 1, pixelRow);
                addRows<true>(pixels * layout.elements, to, weighted, window.width, true);
            };
            const auto weightOfRow = [&](ptrdiff_t y, ptrdiff_t) { return column[y]; };
            return sumEachWindow<Work, exact>(layout, roi, {1, window.height}, weightOfRow, loadSums, store);
        }
    }
    sumEachWindow<Work, exact>(layout, roi, window, weight, load, store);
}

// The template is defined here and not in the header, so each pair of type and exactness that
// callers use needs its line below.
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
