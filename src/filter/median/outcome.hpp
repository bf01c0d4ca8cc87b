/// What the comparisons make of windows that are too large to go through them one by one.
///
/// They sort, and what a sort leaves in the middle can be found in any way. Only two things tell it from other sorts:
///
/// - NaNs never move, since they are neither greater nor less than anything. The others are sorted around them, or between them.
/// - Zeros of both signs are equal, so that any of them may be in the middle. Which one it is follows from this: the outcome is the
///   same as if the elements were put one after another into the order of those before them. So they can be taken out again, the
///   last one first, until the zero in question is the last one.
#pragma once

#include "filter/median/bisection.hpp"

#include <array>

namespace qrai {

/// The first lanes, which are nearly always all: that is faster if it is known.
template <class T> QRAI_INLINE Vector<T> loadLanes(const T* from, ptrdiff_t count)
{
    return count == nativeLanes<T> ? load<Vector<T>>(from) : load<Vector<T>>(from, count);
}
template <class T> QRAI_INLINE void storeLanes(T* to, Vector<T> lanes, ptrdiff_t count)
{
    if (count == nativeLanes<T>) store(to, lanes);
    else store(to, lanes, count);
}

/// Windows that lie side by side: a vector has an element of each.
template <class T> struct AdjacentWindows {
    using Elements = Vector<T>;
    using Integers = Vector<KeyOf<T>>;

    QRAI_INLINE Elements at(ptrdiff_t column, ptrdiff_t row) const
    {
        return loadLanes(moveBytes(first, row * step) + column * distance, count);
    }

    /// Calls use(i, elements) for all, which are numbered row by row, from the last to the first.
    template <class Use> QRAI_INLINE void backwards(Use use) const
    {
        auto i = static_cast<KeyOf<T>>(areaOf(mask));
        for (ptrdiff_t row = mask.height - 1; row >= 0; --row)
            for (ptrdiff_t column = mask.width - 1; column >= 0; --column) use(--i, at(column, row));
    }

    const T* first;
    ptrdiff_t step;      // in bytes
    ptrdiff_t distance;  // from a column to the next
    ptrdiff_t count;
    RoiSize mask;
};

/// The filters without a border compare every element with all behind it, and bring the lesser one forward. So the last element
/// is compared only with places that already have what they would have without it. It takes the place of the first greater
/// one, that one the place of the next greater one, and so on.
template <class T> struct Exchanges {
    using Elements = Vector<T>;
    static constexpr bool ascends = true;

    explicit Exchanges(const AdjacentWindows<T>& windows) : centre(static_cast<KeyOf<T>>(areaOf(windows.mask) / 2)) {}

    /// The others are sorted around a NaN, as if it were the least before the centre, and the greatest behind it.
    QRAI_INLINE Elements ranked(KeyOf<T> i, Elements element) const
    {
        const Elements most = broadcast<Elements>(std::numeric_limits<T>::infinity());
        return i < centre ? greater(element, -most) : lesser(element, most);
    }

    /// Whether the last element moves the first zero behind all others. A negative one does: it drives that zero from its place,
    /// and the next greater element is beyond the other zeros.
    QRAI_INLINE static auto turnsZeros(Elements element) { return element < 0; }

    KeyOf<T> centre;
};

/// The filter with a border compares neighbours only, and brings the greater one forward. Equal elements never pass each other.
template <class T> struct Bubbles {
    using Elements = Vector<T>;
    using Integers = Vector<KeyOf<T>>;
    static constexpr bool ascends = false;

    explicit Bubbles(const AdjacentWindows<T>& windows)
    {
        const auto area = static_cast<KeyOf<T>>(areaOf(windows.mask));
        Integers start{}, next = broadcast<Integers>(area);  // behind the last NaN before the centre, and the first one after it
        windows.backwards([&](KeyOf<T> i, Elements element) {
            const Integers isNaN = element != element;
            if (i > area / 2) next = isNaN ? broadcast<Integers>(i) : next;
            else start = greater(start, isNaN & (i + 1));
        });
        first = start;
        end = next;
    }

    /// Nothing passes a NaN. So only those are sorted that lie between the same two as the centre.
    QRAI_INLINE Elements ranked(KeyOf<T> i, Elements element) const
    {
        const Elements most = broadcast<Elements>(std::numeric_limits<T>::infinity());
        return i < first ? most : i >= end ? -most : element;
    }

    /// No element moves a zero behind another.
    QRAI_INLINE static Integers turnsZeros(Elements) { return Integers{}; }

    Integers first, end;
};

/// Apart from its caller, since it needs half of the promised stack.
template <class T, class Order> [[gnu::noinline]] Vector<T> bisectRanked(const AdjacentWindows<T>& windows, const Order& order)
{
    using Keys = Vector<KeyOf<T>>;
    const auto keysAt = [&](ptrdiff_t column, ptrdiff_t row) {
        const auto i = static_cast<KeyOf<T>>(row * windows.mask.width + column);
        return translateKeys<T>(Keys(order.ranked(i, windows.at(column, row))));
    };
    return Vector<T>(translateKeys<T>(medianKeys<Keys>(windows.mask, keysAt)));
}

/// What any sort has in the middle.
template <class T, class Order> QRAI_INLINE Vector<T> middleOf(const AdjacentWindows<T>& windows, const Order& order)
{
    const RoiSize mask = windows.mask;
    if (!hasNetwork(mask)) return bisectRanked(windows, order);

    // An image with a single pixel, which has an element for each window.
    Vector<T> ranked[9 * 9], median;
    assert(areaOf(mask) <= std::ssize(ranked));
    windows.backwards([&](KeyOf<T> i, Vector<T> element) { ranked[i] = order.ranked(i, element); });
    const Image<const T> image{reinterpret_cast<const T*>(ranked), mask.width * ptrdiff_t{vectorBytes}};
    const Image<T> result{reinterpret_cast<T*>(&median), 0};
    mediansByNetwork<T>({nativeLanes<T>, nativeLanes<T>}, {1, 1}, result, image, mask);
    return median;
}

/// The zero in the middle, where there is one.
template <class T, class Order> QRAI_INLINE Vector<T> middleZero(const AdjacentWindows<T>& windows, const Order& order)
{
    // How many zeros there are, and how many of them are behind the middle one in the end.
    using Integers = Vector<KeyOf<T>>;
    Integers zeros{}, behind = broadcast<Integers>(areaOf(windows.mask) / 2);
    windows.backwards([&](KeyOf<T> i, Vector<T> element) {
        const Vector<T> ranked = order.ranked(i, element);
        zeros -= ranked == 0;
        behind += Order::ascends ? ranked > 0 : ranked < 0;
    });

    // The same before the last element came, before the last two came, and so on. A zero comes behind all others.
    Vector<T> zero{};
    windows.backwards([&](KeyOf<T> i, Vector<T> element) {
        const Integers isZero = order.ranked(i, element) == 0, turns = order.turnsZeros(element), isLast = behind == 0;
        zero = isZero & isLast ? element : zero;
        behind = turns & isLast ? zeros - 1 : behind + (isZero | turns);
        zeros += isZero;
    });
    return zero;
}

/// The medians that the comparisons pick, from those by the order of all floats. They differ in value only if there are NaNs.
template <class Order, class T> [[gnu::noinline]] Vector<T> outcome(const AdjacentWindows<T>& windows, Vector<T> medians, bool mayHaveNaNs)
{
    const Order order(windows);
    if (mayHaveNaNs) medians = middleOf(windows, order);
    if (bitsOf(medians == 0)) medians = medians == 0 ? middleZero(windows, order) : medians;
    const Vector<T> centre = windows.at(windows.mask.width / 2, windows.mask.height / 2);
    return centre == centre ? medians : centre;
}

}  // namespace qrai
