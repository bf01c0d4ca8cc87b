/// Medians of integers under large masks, from histograms that follow the window. Values are taken apart into digits of
/// four bits: the median's first digit is found among sixteen counts, then its second, and so on.
#include "filter/median/methods.hpp"

#include <array>
#include <bit>

namespace qrai {
namespace {

constexpr int digitBits = 4, digitValues = 1 << digitBits;

// ---------------------------------------------------------------------------------------------------------------------
// One histogram, of the window
// ---------------------------------------------------------------------------------------------------------------------

/// How many values begin with each digit, how many with each pair of digits, and so on: a tree with sixteen children
/// to a node, laid out level by level.
template <class T, class Count> class Histogram {
public:
    static constexpr int bits = CHAR_BIT * sizeof(T);
    static constexpr int nodes = ((digitValues << bits) - 1) / (digitValues - 1);

    explicit Histogram(Count* memory) : counts(memory) { std::fill_n(counts, nodes, 0); }

    void add(T value, int change)
    {
        const unsigned key = value - lowest<T>;
        int firstOfLevel = 0;
        for (int shift = bits - digitBits; shift >= 0; shift -= digitBits) {
            firstOfLevel = firstChild(firstOfLevel);
            counts[firstOfLevel + (key >> shift)] += change;
        }
    }

    /// The value that has so many before it.
    T valueAt(Count place) const
    {
        int node = 0;
        for (int known = 0; known < bits; known += digitBits)
            for (node = firstChild(node); place >= counts[node]; ++node) place -= counts[node];
        return static_cast<T>(highest<T> - (nodes - 1 - node));  // the last node counts the highest value
    }

private:
    static constexpr int firstChild(int node) { return node * digitValues + 1; }

    Count* counts;
};

template <class T, class Count>
void slide(Layout layout, RoiSize roi, Image<T> dst, Image<const T> src, RoiSize mask, Histogram<T, Count> histogram)
{
    const auto half = static_cast<Count>(areaOf(mask) / 2);
    for (ptrdiff_t y = 0; y < roi.height; ++y)
        for (int channel = 0; channel < layout.processed; ++channel) {
            const auto addColumn = [&](ptrdiff_t x, int change) {
                for (ptrdiff_t row = y; row < y + mask.height; ++row) histogram.add(src.row(row)[x * layout.elements + channel], change);
            };
            for (ptrdiff_t x = 0; x < mask.width - 1; ++x) addColumn(x, 1);
            for (ptrdiff_t x = 0; x < roi.width; ++x) {
                addColumn(x + mask.width - 1, 1);
                dst.row(y)[x * layout.elements + channel] = histogram.valueAt(half);
                addColumn(x, -1);
            }
            for (ptrdiff_t x = 0; x < mask.width - 1; ++x) addColumn(roi.width + x, -1);
        }
}

// ---------------------------------------------------------------------------------------------------------------------
// A histogram of each column, for bytes. From one row to the next a column changes by two values, and from one pixel to
// the next the window by two columns. All these histograms are cumulative: count i is that of the digits up to i.
// ---------------------------------------------------------------------------------------------------------------------

using ColumnCounts = Vector<uint8_t, digitValues>;

/// What a single digit adds to them.
ColumnCounts countsOf(unsigned digit)
{
    static constexpr auto step = [] {
        std::array<uint8_t, 2 * digitValues> zerosThenOnes{};
        std::fill(zerosThenOnes.begin() + digitValues, zerosThenOnes.end(), 1);
        return zerosThenOnes;
    }();
    return load<ColumnCounts>(&step[digitValues - digit]);
}

/// The sums of some columns' counts, in as many registers as they need.
class WindowCounts {
public:
    QRAI_INLINE void add(const ColumnCounts& column)
    {
        for (int i = 0; i < parts; ++i) sums[i] += widened(column, i);
    }
    QRAI_INLINE void replace(const ColumnCounts& leaving, const ColumnCounts& entering)
    {
        for (int i = 0; i < parts; ++i) sums[i] += widened(entering, i) - widened(leaving, i);
    }

    /// The digit that has so many before it.
    QRAI_INLINE int digitAt(int place) const
    {
        uint64_t areBeyond = 0;  // two bits for each count
        for (int i = 0; i < parts; ++i)
            areBeyond |= bitsOf(asLanesOf<uint8_t>(sums[i] > static_cast<int16_t>(place))) << (i * sizeof(Part));
        return std::countr_zero(areBeyond) / 2;
    }

    /// How many digits are less than this one.
    QRAI_INLINE int countBelow(int digit) const
    {
        int16_t counts[1 + digitValues];
        counts[0] = 0;
        for (int i = 0; i < parts; ++i) store(counts + 1 + i * lanes, sums[i]);
        return counts[digit];
    }

private:
    static constexpr int lanes = std::min(digitValues, nativeLanes<int16_t>), parts = digitValues / lanes;
    using Part = Vector<int16_t, lanes>;

    QRAI_INLINE static Part widened(const ColumnCounts& column, int part)
    {
        return convertLanes<int16_t>(load<Vector<uint8_t, lanes>>(reinterpret_cast<const uint8_t*>(&column) + part * lanes));
    }

    Part sums[parts] = {};
};

/// The histograms of as many columns as the stack has room for.
class ColumnHistograms {
public:
    static constexpr int columns = 160;
    static int windowsOf(RoiSize mask) { return columns + 1 - mask.width; }

    void add(ptrdiff_t x, unsigned value)
    {
        coarse[x] += countsOf(value / digitValues);
        fine[value / digitValues][x] += countsOf(value % digitValues);
    }
    void replace(ptrdiff_t x, unsigned leaving, unsigned entering)
    {
        coarse[x] += countsOf(entering / digitValues) - countsOf(leaving / digitValues);
        fine[entering / digitValues][x] += countsOf(entering % digitValues);
        fine[leaving / digitValues][x] -= countsOf(leaving % digitValues);
    }

    /// Of the second digits only those are summed that follow the median's first one, which seldom changes.
    void findMedians(ptrdiff_t count, uint8_t* dst, ptrdiff_t elements, RoiSize mask) const
    {
        const int half = mask.width * mask.height / 2;
        WindowCounts firstDigits = sumOf(coarse, mask.width), secondDigits;
        for (ptrdiff_t x = 0, summedFor = -1; x < count; ++x) {
            const ptrdiff_t leaving = x - 1, entering = leaving + mask.width;
            if (x > 0) firstDigits.replace(coarse[leaving], coarse[entering]);
            const int first = firstDigits.digitAt(half);
            if (first == summedFor) secondDigits.replace(fine[first][leaving], fine[first][entering]);
            else secondDigits = sumOf(fine[first] + x, mask.width);
            summedFor = first;
            dst[x * elements] = static_cast<uint8_t>(first * digitValues + secondDigits.digitAt(half - firstDigits.countBelow(first)));
        }
    }

private:
    static WindowCounts sumOf(const ColumnCounts* first, int count)
    {
        WindowCounts sum;
        for (int i = 0; i < count; ++i) sum.add(first[i]);
        return sum;
    }

    ColumnCounts coarse[columns];             // of the first digits
    ColumnCounts fine[digitValues][columns];  // of the second digits that follow each first one
};

static_assert(sizeof(ColumnHistograms) < 48 * 1024, "it lies on the stack");

/// One channel of pixels that have so many elements.
void walkDown(RoiSize roi, Image<uint8_t> dst, Image<const uint8_t> src, ptrdiff_t elements, RoiSize mask)
{
    const int columns = roi.width + mask.width - 1;
    assert(columns <= ColumnHistograms::columns);
    ColumnHistograms histograms{};
    for (ptrdiff_t y = 0; y < mask.height; ++y)
        for (ptrdiff_t x = 0; x < columns; ++x) histograms.add(x, src.row(y)[x * elements]);
    histograms.findMedians(roi.width, dst.data, elements, mask);

    for (ptrdiff_t y = 1; y < roi.height; ++y) {
        const uint8_t* const leaving = src.row(y - 1);
        const uint8_t* const entering = src.row(y - 1 + mask.height);
        for (ptrdiff_t x = 0; x < columns; ++x) histograms.replace(x, leaving[x * elements], entering[x * elements]);
        histograms.findMedians(roi.width, dst.row(y), elements, mask);
    }
}

}  // namespace

template <class T> void mediansByHistogram(Layout layout, RoiSize roi, Image<T> dst, Image<const T> src, RoiSize mask, uint32_t* counts)
{
    if constexpr (sizeof(T) == 1) {
        uint64_t ownCounts[Histogram<T, uint64_t>::nodes];
        slide(layout, roi, dst, src, mask, Histogram<T, uint64_t>(ownCounts));
    } else {
        static_assert(Histogram<T, uint32_t>::nodes == countsOf16Bits);
        slide(layout, roi, dst, src, mask, Histogram<T, uint32_t>(counts));
    }
}

template void mediansByHistogram(Layout, RoiSize, Image<uint8_t>, Image<const uint8_t>, RoiSize, uint32_t*);
template void mediansByHistogram(Layout, RoiSize, Image<int16_t>, Image<const int16_t>, RoiSize, uint32_t*);
template void mediansByHistogram(Layout, RoiSize, Image<uint16_t>, Image<const uint16_t>, RoiSize, uint32_t*);

bool favoursColumnHistograms(RoiSize mask)
{
    if (mask.width > ColumnHistograms::columns || mask.height > highest<uint8_t> || areaOf(mask) > highest<int16_t>) return false;
    // The wider the mask, the fewer windows share the work on a strip. The figure is measured.
    return ColumnHistograms::windowsOf(mask) * (mask.height + 2) > 256;
}

void mediansByColumnHistograms(Layout layout, RoiSize roi, Image<uint8_t> dst, Image<const uint8_t> src, RoiSize mask)
{
    assert(favoursColumnHistograms(mask));
    const ptrdiff_t widest = ColumnHistograms::windowsOf(mask);
    for (ptrdiff_t x = 0; x < roi.width; x += widest)
        for (int channel = 0; channel < layout.processed; ++channel) {
            const RoiSize strip{static_cast<int>(std::min(widest, roi.width - x)), roi.height};
            const ptrdiff_t first = x * layout.elements + channel;
            walkDown(strip, {dst.data + first, dst.step}, {src.data + first, src.step}, layout.elements, mask);
        }
}

}  // namespace qrai
