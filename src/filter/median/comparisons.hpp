/// The comparisons that pick the median of a small window of floats. A NaN is neither greater nor less than anything, and zeros
/// of both signs are equal, so that what comes out of a window with such elements depends on which are compared with which.
/// Stored results depend on that. So here every comparison counts, down to the order of the arguments of lesser and greater.
///
/// Each lane is a window of its own. Arrays hold the elements row by row.
#pragma once

#include "filter/median/methods.hpp"

#include <array>
#include <functional>

namespace qrai {

// ---------------------------------------------------------------------------------------------------------------------
// The filters without a border
// ---------------------------------------------------------------------------------------------------------------------

/// The extreme among the first entries of a list, and where it lies.
template <class V> struct Extreme {
    V value;
    decltype(V() < V()) place;
};

template <int count, class V, class Beats> QRAI_INLINE Extreme<V> extremeOf(const V* list, Beats beats)
{
    using Places = decltype(V() < V());
    if constexpr (count == 1) return {list[0], Places{}};
    const auto firstWins = beats(list[0], list[1]);
    Extreme<V> best{firstWins ? list[0] : list[1], firstWins ? Places{} : Places{} + 1};
#pragma GCC unroll 8
    for (int i = 2; i < count; ++i) {
        const auto wins = beats(list[i], best.value);
        best = {wins ? list[i] : best.value, wins ? Places{} + i : best.place};
    }
    return best;
}

/// Moves the extreme to the end of the list, the next one before it, and so on, until some entries are left.
template <int count, int left, class V, class Beats> QRAI_INLINE void moveExtremes(V* list, Beats beats)
{
    if constexpr (count > left) {
        constexpr int last = count - 1;
        const Extreme<V> best = extremeOf<last>(list, beats);
        const V replaced = list[last];
        const auto moves = beats(best.value, replaced);
        const auto from = moves ? best.place : best.place - count;  // which is negative, and so no entry
#pragma GCC unroll 8
        for (int i = 0; i < last; ++i) list[i] = from == i ? replaced : list[i];
        list[last] = moves ? best.value : replaced;
        moveExtremes<last, left>(list, beats);
    }
}

/// The extreme of the entries that are left.
template <int count, int left, class V, class Beats> QRAI_INLINE V nextExtreme(V* list, Beats beats)
{
    moveExtremes<count, left>(list, beats);
    return extremeOf<left>(list, beats).value;
}

inline constexpr std::greater<> largest;
inline constexpr std::less<> smallest;

/// Square windows whose columns have been sorted. They lie in a ring: each has the place of the one that it replaced when the
/// window moved along its row. at(column, row) has an element of each window.
template <class V, int side> struct SortedColumns {
    template <class At, class Places> QRAI_INLINE SortedColumns(At at, Places firstPlaces)
    {
#pragma GCC unroll 8
        for (int i = 0; i < side; ++i) {
            V column[side];
#pragma GCC unroll 8
            for (int j = 0; j < side; ++j) column[j] = at(i, j);
            moveExtremes<side, 1>(column, largest);
#pragma GCC unroll 8
            for (int j = 0; j < side; ++j) rows[j][i] = column[j];
        }
        turn<1>(firstPlaces);
    }

    V rows[side][side];

private:
    /// Moves the columns by as many places, first by one where the number is odd, then by two, and so on.
    template <int step, class Places> QRAI_INLINE void turn(Places places)
    {
        if constexpr (step < side) {
            const auto moves = (places & step) != 0;
#pragma GCC unroll 8
            for (auto& row : rows) {
                V moved[side];
#pragma GCC unroll 8
                for (int i = 0; i < side; ++i) moved[i] = moves ? row[(i + side - step) % side] : row[i];
#pragma GCC unroll 8
                for (int i = 0; i < side; ++i) row[i] = moved[i];
            }
            turn<2 * step>(places);
        }
    }
};

/// The places of the first columns in that ring, for the windows of any elements that follow each other in a row.
template <class T> class RingPlaces {
public:
    RingPlaces(Layout layout, int side) : period(layout.rowLength(side))
    {
        for (int i = 0; i < std::ssize(places); ++i) places[i] = i / layout.elements % side;
    }

    Vector<KeyOf<T>> from(ptrdiff_t element) const
    {
        assert(period <= longestPeriod);
        return load<Vector<KeyOf<T>>>(&places[element % period]);
    }

private:
    static constexpr int longestPeriod = C4.elements * 5;
    int64_t period;
    KeyOf<T> places[longestPeriod + nativeLanes<T>];
};

template <class V> QRAI_INLINE V medianOf(SortedColumns<V, 3> square)
{
    const auto& [lows, middles, highs] = square.rows;
    const V low = greater(lows[2], greater(lows[0], lows[1]));
    const V middle = greater(lesser(middles[1], middles[0]), lesser(middles[2], greater(middles[0], middles[1])));
    const V high = lesser(highs[2], lesser(highs[0], highs[1]));
    return greater(lesser(middle, low), lesser(high, greater(low, middle)));
}

/// With the rows in order too, the median would lie on the diagonal that rises to the right, or next to it.
template <class V> QRAI_INLINE V medianOf(SortedColumns<V, 5> square)
{
    auto& [a, b, c, d, e] = square.rows;
    const V belowA = nextExtreme<5, 4>(a, largest);
    const V belowB = nextExtreme<5, 3>(b, largest);
    const V aboveC = nextExtreme<5, 2>(c, smallest);
    const V aboveD = nextExtreme<5, 3>(d, smallest);
    const V aboveE = nextExtreme<5, 4>(e, smallest);

    V diagonal[] = {a[4], b[3], c[2], d[3], e[4]};
    const V middle = nextExtreme<5, 3>(diagonal, largest);
    const V below = greater(d[4], greater(c[3], greater(belowA, belowB)));
    const V above = lesser(aboveE, lesser(aboveD, lesser(b[4], aboveC)));
    const V low = lesser(middle, below), high = greater(below, middle);
    return high > above ? greater(above, low) : high;
}

/// Of any mask but a square.
template <int area, class V> QRAI_INLINE V plainFilterMedian(std::array<V, area> window)
{
    if constexpr (area == 3) {
        return nextExtreme<3, 2>(window.data(), largest);
    } else if constexpr (area == 5) {
        moveExtremes<5, 1>(window.data(), largest);
    } else {
#pragma GCC unroll 16
        for (int i = 0; i <= area / 2; ++i)
#pragma GCC unroll 16
            for (int j = i + 1; j < area; ++j) {
                const V low = lesser(window[j], window[i]);
                window[j] = greater(window[i], window[j]);
                window[i] = low;
            }
    }
    return window[area / 2];
}

// ---------------------------------------------------------------------------------------------------------------------
// The filter with a border
// ---------------------------------------------------------------------------------------------------------------------

template <class V> QRAI_INLINE std::pair<V, V> lowAndHigh(V a, V b) { return {b >= a ? a : b, b >= a ? b : a}; }

template <int area, class V> QRAI_INLINE V borderFilterMedian(std::array<V, area> window)
{
    if constexpr (area == 3) {
        const auto [low, high] = lowAndHigh(window[0], window[1]);
        return lesser(greater(window[2], low), high);
    } else if constexpr (area == 5) {
        const auto [firstLow, firstHigh] = lowAndHigh(window[0], window[1]);
        const auto [secondLow, secondHigh] = lowAndHigh(window[2], window[3]);
        const V low = greater(secondLow, firstLow), high = lesser(secondHigh, firstHigh);
        return lesser(greater(high, low), greater(window[4], lesser(low, high)));
    } else {
#pragma GCC unroll 16
        for (int last = area - 1; last >= area / 2; --last)
#pragma GCC unroll 16
            for (int i = 0; i < last; ++i) {
                const V high = greater(window[i + 1], window[i]);
                window[i + 1] = lesser(window[i], window[i + 1]);
                window[i] = high;
            }
        return window[area / 2];
    }
}

}  // namespace qrai
