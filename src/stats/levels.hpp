/// Lists of levels, one for each channel: what histograms and look-up tables have in common.
#pragma once

#include "core/checks.hpp"

#include <algorithm>

namespace qrai {

/// The levels for a channel of T, and the values that belong to them.
template <class T> using Level = std::conditional_t<std::is_floating_point_v<T>, float, int32_t>;
template <class T> using LevelList = const Level<T>*;

/// The checks of functions that take a list of levels for each channel, and with it a list of items that belong to them. The
/// number of levels is checked last for C1 images; for others, all that belongs to a channel is checked first.
template <class Item, class Value, class... T>
StatusCode badLevels(StatusCode tooFew, Layout layout, RoiSize roi, Item* const* items, const Value* const* levels, const int* levelCounts,
                     Image<T>... images)
{
    if (StatusCode bad = nullPointer(images..., items, levels, levelCounts)) return bad;
    for (int c = 0; c < layout.processed; ++c)
        if (StatusCode bad = firstOf(nullPointer(items[c], levels[c]), onlyIf(layout != C1 && levelCounts[c] < 2, tooFew))) return bad;
    return firstOf(badSize(roi), badStep(images...), onlyIf(levelCounts[0] < 2, tooFew));
}

/// Whether no level lies below the one before it. A NaN has no place in any order.
template <class Value> bool areInOrder(const Value* levels, int count)
{
    for (int k = 1; k < count; ++k)
        if (!(levels[k - 1] <= levels[k])) return false;
    return true;
}

/// The intervals of so many elements are searched for together: none waits for another, and no branch depends on any.
inline constexpr int together = 64;

/// Finds the interval of each element: k if it lies from levels[k] up to levels[k + 1], or -1 if it lies in none.
template <class T> using FindIntervals = void(int* intervals, const T* elements, const Level<T>* levels, int levelCount);

/// For levels in order, where the number of those that don't lie above an element tells its interval.
template <class T> void findInOrder(int* intervals, const T* elements, const Level<T>* levels, int levelCount)
{
    int passed[together] = {};
    if (levelCount <= 64) {
        // Vectors compare a few levels with all elements faster than any search.
        for (int k = 0; k < levelCount; ++k)
            for (int i = 0; i < together; ++i) passed[i] += levels[k] <= elements[i];
    } else {
        for (int rest = levelCount; rest > 0; rest /= 2) {
            const int half = rest - rest / 2;
            for (int i = 0; i < together; ++i) passed[i] += (levels[passed[i] + half - 1] <= elements[i]) * half;
        }
    }
    for (int i = 0; i < together; ++i) intervals[i] = passed[i] < levelCount ? passed[i] - 1 : -1;
}

/// Calls use(i, interval) for each element of a row. They lie stride elements apart.
template <class T, class Use>
void forEachInterval(FindIntervals<T>* find, ptrdiff_t count, const T* row, int stride, const Level<T>* levels, int levelCount, Use use)
{
    int intervals[together];
    T elements[together] = {};
    for (ptrdiff_t begin = 0; begin < count; begin += together) {
        const int length = static_cast<int>(std::min<ptrdiff_t>(together, count - begin));
        const bool asTheyLie = stride == 1 && length == together;
        if (!asTheyLie)
            for (int i = 0; i < length; ++i) elements[i] = row[(begin + i) * stride];
        find(intervals, asTheyLie ? row + begin : elements, levels, levelCount);
        for (int i = 0; i < length; ++i) use(begin + i, intervals[i]);
    }
}

}  // namespace qrai
