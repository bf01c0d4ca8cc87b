/// Medians of floats that comparisons can't put in order, so that it matters which elements are compared with which.
#include "filter/median/comparisons.hpp"
#include "filter/median/outcome.hpp"

namespace qrai {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// Windows side by side
// ---------------------------------------------------------------------------------------------------------------------

template <int area, class T> QRAI_INLINE Vector<T> compareAll(const AdjacentWindows<T>& windows, Comparisons comparisons)
{
    std::array<Vector<T>, area> elements;
    windows.backwards([&](KeyOf<T> i, Vector<T> element) { elements[i] = element; });
    return comparisons == Comparisons::ofPlainFilter ? plainFilterMedian<area>(elements) : borderFilterMedian<area>(elements);
}

/// From the medians by the order of all floats. Squares that have their columns sorted go another way.
template <class T>
[[gnu::noinline]] Vector<T> settled(const AdjacentWindows<T>& windows, Vector<T> medians, bool mayHaveNaNs, Comparisons comparisons)
{
    const int64_t area = areaOf(windows.mask);
    // So few elements are compared faster than their outcome is found.
    if (area == 3) return compareAll<3>(windows, comparisons);
    if (area == 5) return compareAll<5>(windows, comparisons);
    if (area == 7) return compareAll<7>(windows, comparisons);
    if (area == 9) return compareAll<9>(windows, comparisons);
    if constexpr (std::is_same_v<T, float>) {
        if (comparisons == Comparisons::ofPlainFilter) return outcome<Exchanges<T>>(windows, medians, mayHaveNaNs);
        return outcome<Bubbles<T>>(windows, medians, mayHaveNaNs);
    }
    assert(!"doubles only come with masks that have a code");
    return medians;
}

template <int side, class T> [[gnu::noinline]] Vector<T> settledSquares(const AdjacentWindows<T>& windows, Vector<KeyOf<T>> firstPlaces)
{
    const auto at = [&](int column, int row) { return windows.at(column, row); };
    return medianOf(SortedColumns<Vector<T>, side>(at, firstPlaces));
}

// ---------------------------------------------------------------------------------------------------------------------
// Finding the windows that need it
// ---------------------------------------------------------------------------------------------------------------------

/// What some elements hold that may make a median depend on the comparisons.
template <class T> struct Oddities {
    Oddities(Image<const T> elements, ptrdiff_t length, ptrdiff_t rows)
    {
        // As bits, a negative zero is the lowest integer, and a NaN has a greater magnitude than an infinity.
        using Keys = Vector<KeyOf<T>>;
        const ptrdiff_t count = std::min<ptrdiff_t>(lanesIn<Keys>, length);
        Keys least{}, largestMagnitude{};
        for (ptrdiff_t y = 0; y < rows; ++y)
            for (ptrdiff_t next = 0; next < length; next += count) {
                const auto bits = Keys(loadLanes(elements.row(y) + std::min(next, length - count), count));
                least = lesser(least, bits);
                largestMagnitude = greater(largestMagnitude, bits & highest<KeyOf<T>>);
            }
        negativeZero = bitsOf(least == lowest<KeyOf<T>>);
        nan = bitsOf(largestMagnitude > std::bit_cast<KeyOf<T>>(std::numeric_limits<T>::infinity()));
    }

    explicit operator bool() const { return nan || negativeZero; }
    bool mayChange(Vector<T> medians) const { return nan || (negativeZero && bitsOf(medians == 0)); }

    bool nan, negativeZero;
};

}  // namespace

template <class T> void settleUnordered(Layout layout, RoiSize roi, Image<T> dst, Image<const T> src, RoiSize mask, Comparisons comparisons)
{
    const ptrdiff_t length = layout.rowLength(roi.width), overhang = layout.rowLength(mask.width - 1);
    if (areaOf(mask) == 1 || !Oddities<T>(src, length + overhang, ptrdiff_t{roi.height} + mask.height - 1)) return;

    const ptrdiff_t lanes = std::min<ptrdiff_t>(nativeLanes<T>, length);
    const bool haveSortedColumns = comparisons == Comparisons::ofPlainFilter && hasCode(mask) && mask.width == mask.height;
    const RingPlaces<T> ring(layout, mask.width);
    const auto mediansAt = [&](ptrdiff_t i, ptrdiff_t y, const Oddities<T>& oddities) {
        const Vector<T> medians = loadLanes(dst.row(y) + i, lanes);
        if (!oddities.mayChange(medians)) return medians;
        const AdjacentWindows<T> windows{src.row(y) + i, src.step, layout.elements, lanes, mask};
        if (!haveSortedColumns) return settled(windows, medians, oddities.nan, comparisons);
        return mask.width == 3 ? settledSquares<3>(windows, ring.from(i)) : settledSquares<5>(windows, ring.from(i));
    };

    // Most pieces of most rows need no closer look.
    constexpr ptrdiff_t piece = 64;
    for (ptrdiff_t y = 0; y < roi.height; ++y)
        for (ptrdiff_t first = 0; first < length; first += piece) {
            const ptrdiff_t count = std::min(piece, length - first);
            const Oddities<T> oddities({src.row(y) + first, src.step}, count + overhang, mask.height);
            for (ptrdiff_t next = first; oddities && next < first + count; next += lanes) {
                const ptrdiff_t i = std::min(next, length - lanes);
                storeLanes(dst.row(y) + i, mediansAt(i, y, oddities), lanes);
            }
        }
}

template void settleUnordered(Layout, RoiSize, Image<float>, Image<const float>, RoiSize, Comparisons);
template void settleUnordered(Layout, RoiSize, Image<double>, Image<const double>, RoiSize, Comparisons);

}  // namespace qrai
