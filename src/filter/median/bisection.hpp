/// The median of windows that lie side by side, by bisection: guess a value, count the elements above it, and guess again.
/// Nothing moves and nothing branches, so that each lane can be an element with a window of its own.
#pragma once

#include "filter/median/methods.hpp"

#include <functional>

namespace qrai {

/// The median of 2 * half + 1 keys. fold(start, term, combine) combines the start with term(key) of all of them.
template <class Keys, class Fold> QRAI_INLINE Keys bisect(int64_t half, Fold fold)
{
    using Key = LaneOf<Keys>;
    using Counts = Vector<std::make_unsigned_t<Key>>;
    const auto itself = [](Keys key) { return key; };
    const auto least = [](Keys a, Keys b) { return lesser(a, b); };
    const auto greatest = [](Keys a, Keys b) { return greater(a, b); };
    const Keys bottom = broadcast<Keys>(lowest<Key>), top = broadcast<Keys>(highest<Key>);
    const Counts halves = broadcast<Counts>(half);

    // The search is for a bound: a value of which the median is the greatest key that isn't above it. The median is one
    // itself, and so is any value with half of the keys above it, which ends most searches long before the last bit.
    Keys low = fold(top, itself, least), high = fold(bottom, itself, greatest);
    while (bitsOf(low < high)) {
        const Keys guess = (low & high) + ((low ^ high) >> 1);
        const auto isAbove = [=](Keys key) { return Counts(key > guess); };  // a comparison that holds is -1
        const Counts above = -fold(Counts{}, isAbove, std::plus());
        const Keys isTooLow = above > halves;
        low = above >= halves ? guess - isTooLow : low;
        high = isTooLow ? high : guess;
    }
    const auto upToBound = [=](Keys key) { return key > high ? bottom : key; };
    return fold(bottom, upToBound, greatest);
}

/// Combines a result with term(0) to term(count - 1), four at a time, so that few steps wait for each other.
template <class V, class Term, class Combine> QRAI_INLINE V foldAll(V result, ptrdiff_t count, Term term, Combine combine)
{
    ptrdiff_t i = 0;
    for (; i + 4 <= count; i += 4) result = combine(result, combine(combine(term(i), term(i + 1)), combine(term(i + 2), term(i + 3))));
    for (; i < count; ++i) result = combine(result, term(i));
    return result;
}

/// The medians of windows that lie side by side. keysAt(column, row) has an element of each.
template <class Keys, class KeysAt> QRAI_INLINE Keys medianKeys(RoiSize mask, KeysAt keysAt)
{
    const int64_t area = areaOf(mask);
    Keys kept[32768 / sizeof(Keys)];  // what the nearest cache holds is read and translated only once
    if (area > std::ssize(kept))
        return bisect<Keys>(area / 2, [&](auto result, auto term, auto combine) {
            for (ptrdiff_t row = 0; row < mask.height; ++row) {
                const auto termAt = [&](ptrdiff_t column) { return term(keysAt(column, row)); };
                result = foldAll(result, mask.width, termAt, combine);
            }
            return result;
        });

    Keys* end = kept;
    for (ptrdiff_t row = 0; row < mask.height; ++row)
        for (ptrdiff_t column = 0; column < mask.width; ++column) *end++ = keysAt(column, row);
    return bisect<Keys>(area / 2, [&](auto start, auto term, auto combine) {
        const auto termAt = [&](ptrdiff_t i) { return term(kept[i]); };
        return foldAll(start, end - kept, termAt, combine);
    });
}

}  // namespace qrai
