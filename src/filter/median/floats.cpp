/// Medians of floats that comparisons can't put in order: a NaN is neither greater nor less than anything, and zeros of
/// both signs are equal. What comes out then depends on which elements are compared with which, and stored results depend
/// on that. So here every comparison counts, down to the order of the arguments of lesser and greater.
#include "filter/median/methods.hpp"

#include <functional>

namespace qrai {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// The comparisons of the filters without a border
// ---------------------------------------------------------------------------------------------------------------------

constexpr std::greater<> largest;
constexpr std::less<> smallest;

/// The extreme among the first entries of a list, at least two.
template <class T, class Beats> T& extremeOf(T* list, int count, Beats beats)
{
    int best = beats(list[0], list[1]) ? 0 : 1;
    for (int i = 2; i < count; ++i)
        if (beats(list[i], list[best])) best = i;
    return list[best];
}

/// Moves the extreme to the end of the list, the next one before it, and so on, until some entries are left.
template <class T, class Beats> void moveExtremes(T* list, int count, int left, Beats beats)
{
    for (int last = count - 1; last >= left; --last) {
        T& best = last == 1 ? list[0] : extremeOf(list, last, beats);
        if (beats(best, list[last])) std::swap(best, list[last]);
    }
}

template <class T> void sortAscending(T* list, int count) { moveExtremes(list, count, 1, largest); }

/// The extreme of the entries that are left.
template <class T, class Beats> T nextExtreme(T* list, int count, int left, Beats beats)
{
    moveExtremes(list, count, left, beats);
    return extremeOf(list, left, beats);
}

/// A square window whose columns have been sorted. They lie in a ring: each has the place of the one that it replaced when the
/// window moved along its row to pixel x.
template <class T, int side> struct SortedColumns {
    SortedColumns(const T* window, ptrdiff_t x)
    {
        for (int i = 0; i < side; ++i) {
            T column[side];
            for (int j = 0; j < side; ++j) column[j] = window[j * side + i];
            sortAscending(column, side);
            for (int j = 0; j < side; ++j) rows[j][(x + i) % side] = column[j];
        }
    }

    T rows[side][side];
};

template <class T> T medianOf(SortedColumns<T, 3> square)
{
    const auto& [lows, middles, highs] = square.rows;
    const T low = greater(lows[2], greater(lows[0], lows[1]));
    const T middle = greater(lesser(middles[1], middles[0]), lesser(middles[2], greater(middles[0], middles[1])));
    const T high = lesser(highs[2], lesser(highs[0], highs[1]));
    return greater(lesser(middle, low), lesser(high, greater(low, middle)));
}

/// With the rows in order too, the median would lie on the diagonal that rises to the right, or next to it.
template <class T> T medianOf(SortedColumns<T, 5> square)
{
    auto& [a, b, c, d, e] = square.rows;
    const T belowA = nextExtreme(a, 5, 4, largest);
    const T belowB = nextExtreme(b, 5, 3, largest);
    const T aboveC = nextExtreme(c, 5, 2, smallest);
    const T aboveD = nextExtreme(d, 5, 3, smallest);
    const T aboveE = nextExtreme(e, 5, 4, smallest);

    T diagonal[] = {a[4], b[3], c[2], d[3], e[4]};
    const T middle = nextExtreme(diagonal, 5, 3, largest);
    const T below = greater(d[4], greater(c[3], greater(belowA, belowB)));
    const T above = lesser(aboveE, lesser(aboveD, lesser(b[4], aboveC)));
    const T low = lesser(middle, below), high = greater(below, middle);
    return high > above ? greater(above, low) : high;
}

/// The window holds its elements row by row, and belongs to pixel x of the region.
template <class T> T plainFilterMedian(T* window, RoiSize mask, ptrdiff_t x)
{
    const auto area = static_cast<ptrdiff_t>(areaOf(mask));
    if (area == 3) return nextExtreme(window, 3, 2, largest);
    if (area == 5) {
        sortAscending(window, 5);
        return window[2];
    }
    if (hasCode(mask)) return area == 9 ? medianOf(SortedColumns<T, 3>(window, x)) : medianOf(SortedColumns<T, 5>(window, x));

    for (ptrdiff_t i = 0; i <= area / 2; ++i)
        for (ptrdiff_t j = i + 1; j < area; ++j)
            if (window[i] > window[j]) std::swap(window[i], window[j]);
    return window[area / 2];
}

// ---------------------------------------------------------------------------------------------------------------------
// The comparisons of the filter with a border
// ---------------------------------------------------------------------------------------------------------------------

template <class T> std::pair<T, T> lowAndHigh(T a, T b) { return b >= a ? std::pair(a, b) : std::pair(b, a); }

template <class T> T borderFilterMedian(T* window, ptrdiff_t area)
{
    if (area == 3) {
        const auto [low, high] = lowAndHigh(window[0], window[1]);
        return lesser(greater(window[2], low), high);
    }
    if (area == 5) {
        const auto [firstLow, firstHigh] = lowAndHigh(window[0], window[1]);
        const auto [secondLow, secondHigh] = lowAndHigh(window[2], window[3]);
        const T low = greater(secondLow, firstLow), high = lesser(secondHigh, firstHigh);
        return lesser(greater(high, low), greater(window[4], lesser(low, high)));
    }

    for (ptrdiff_t last = area - 1; last >= area / 2; --last)
        for (ptrdiff_t i = 0; i < last; ++i)
            if (window[i + 1] > window[i]) std::swap(window[i], window[i + 1]);
    return window[area / 2];
}

// ---------------------------------------------------------------------------------------------------------------------
// Finding the windows that need them
// ---------------------------------------------------------------------------------------------------------------------

/// What some elements hold that may make a median depend on the comparisons.
template <class T> class Oddities {
public:
    Oddities(Image<const T> elements, ptrdiff_t length, ptrdiff_t rows)
    {
        // As bits, a negative zero is the lowest integer, and a NaN has a greater magnitude than an infinity.
        Key least = 0, largestMagnitude = 0;
        for (ptrdiff_t y = 0; y < rows; ++y) {
            const T* const row = elements.row(y);
            for (ptrdiff_t i = 0; i < length; ++i) {
                const auto bits = load<Key>(row + i);
                least = lesser(least, bits);
                largestMagnitude = greater(largestMagnitude, bits & highest<Key>);
            }
        }
        negativeZero = least == lowest<Key>;
        nan = largestMagnitude > std::bit_cast<Key>(std::numeric_limits<T>::infinity());
    }

    explicit operator bool() const { return nan || negativeZero; }
    bool mayChange(T median) const { return nan || (negativeZero && median == 0); }

private:
    using Key = KeyOf<T>;
    bool nan, negativeZero;
};

}  // namespace

template <class T>
void settleUnordered(Layout layout, RoiSize roi, Image<T> dst, Image<const T> src, RoiSize mask, Comparisons comparisons, T* room)
{
    const ptrdiff_t length = layout.rowLength(roi.width), overhang = layout.rowLength(mask.width - 1);
    if (!Oddities<T>(src, length + overhang, ptrdiff_t{roi.height} + mask.height - 1)) return;

    T ofCodedMask[5 * 5];
    const auto area = static_cast<ptrdiff_t>(areaOf(mask));
    T* const window = area <= std::ssize(ofCodedMask) ? ofCodedMask : room;
    const auto settle = [&](ptrdiff_t i, ptrdiff_t y) {
        T* next = window;
        for (ptrdiff_t row = y; row < y + mask.height; ++row)
            for (ptrdiff_t column = 0; column < mask.width; ++column) *next++ = src.row(row)[i + column * layout.elements];
        T& median = dst.row(y)[i];
        if (!Oddities<T>({window, 0}, area, 1).mayChange(median)) return;
        if (comparisons == Comparisons::ofBorderFilter) median = borderFilterMedian(window, area);
        else median = plainFilterMedian(window, mask, i / layout.elements);
    };

    // Most pieces of most rows need no closer look.
    constexpr ptrdiff_t piece = 64;
    for (ptrdiff_t y = 0; y < roi.height; ++y)
        for (ptrdiff_t first = 0; first < length; first += piece) {
            const ptrdiff_t count = std::min(piece, length - first);
            const Oddities<T> oddities({src.row(y) + first, src.step}, count + overhang, mask.height);
            for (ptrdiff_t i = first; oddities && i < first + count; ++i)
                if (oddities.mayChange(dst.row(y)[i])) settle(i, y);
        }
}

template void settleUnordered(Layout, RoiSize, Image<float>, Image<const float>, RoiSize, Comparisons, float*);
template void settleUnordered(Layout, RoiSize, Image<double>, Image<const double>, RoiSize, Comparisons, double*);

}  // namespace qrai
