/// Medians under any mask, by bisection: guess a value, count the elements above it, and guess again. Nothing moves and
/// nothing branches, so that each lane can be an element with a window of its own.
#include "filter/median/methods.hpp"

#include "core/rows.hpp"

#include <functional>

namespace qrai {
namespace {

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

/// A lane of the Key's size has to be able to count the elements of a window.
template <class Key, class T>
[[gnu::flatten, gnu::noinline]] void walk(Layout layout, RoiSize roi, Image<T> dst, Image<const T> src, RoiSize mask)
{
    assert(std::cmp_less_equal(areaOf(mask), highest<std::make_unsigned_t<Key>>));
    constexpr ptrdiff_t lanes = nativeLanes<Key>;
    using Bits = Vector<KeyOf<T>, lanes>;
    const ptrdiff_t length = layout.rowLength(roi.width), count = std::min(lanes, length);
    for (ptrdiff_t y = 0; y < roi.height; ++y)
        for (ptrdiff_t next = 0; next < length; next += count) {
            const ptrdiff_t x = std::min(next, length - count);
            const auto keysAt = [&](ptrdiff_t column, ptrdiff_t row) {
                const T* const from = src.row(y + row) + x + column * layout.elements;
                return convertLanes<Key>(translateKeys<T>(count == lanes ? load<Bits>(from) : load<Bits>(from, count)));
            };
            const Bits medians = translateKeys<T>(convertLanes<KeyOf<T>>(medianKeys<Vector<Key>>(mask, keysAt)));
            if (layout.keepsAlpha()) writeColours<sizeof(T)>(dst.row(y) + x, &medians, count / AC4.elements);
            else store(dst.row(y) + x, medians, count);
        }
}

}  // namespace

template <class T> void mediansByBisection(Layout layout, RoiSize roi, Image<T> dst, Image<const T> src, RoiSize mask)
{
    if constexpr (sizeof(T) == 2)
        if (areaOf(mask) > highest<uint16_t>) return walk<int32_t>(layout, roi, dst, src, mask);
    walk<KeyOf<T>>(layout, roi, dst, src, mask);
}

template void mediansByBisection(Layout, RoiSize, Image<uint8_t>, Image<const uint8_t>, RoiSize);
template void mediansByBisection(Layout, RoiSize, Image<int16_t>, Image<const int16_t>, RoiSize);
template void mediansByBisection(Layout, RoiSize, Image<uint16_t>, Image<const uint16_t>, RoiSize);
template void mediansByBisection(Layout, RoiSize, Image<float>, Image<const float>, RoiSize);
template void mediansByBisection(Layout, RoiSize, Image<double>, Image<const double>, RoiSize);

}  // namespace qrai
