/// What all elements of an image come to, channel by channel.
///
///     const ByChannel<double> products = sums(C3, roi, [](int, uint8_t x, uint8_t y) { return uint16_t(x * y); }, a, b);
///
/// The elements of a row are dealt out to lanes in turn, like cards. A multiple of 12 lanes suits pixels of one, three and
/// four elements: each lane then gets one channel only, and one loop serves all layouts, compiled once and as vector code.
/// The function of an element gets its lane too, for constants that differ from channel to channel.
#pragma once

#include "core/rounding.hpp"
#include "core/rows.hpp"

#include <array>

namespace qrai {

/// One value for each channel. AC4 images have one for alpha too, which nobody reads.
template <class T> using ByChannel = std::array<T, 4>;
template <class T> ByChannel<double> toDouble(const ByChannel<T>& values)
{
    return {double(values[0]), double(values[1]), double(values[2]), double(values[3])};
}

/// Six vectors of 32 bytes for the lanes, or three for the widest source: fewer would wait for each other, and more don't
/// fit into registers.
template <class Lane, class... Src> inline constexpr int lanesFor = 192 / std::min(sizeof(Lane), 2 * std::max({sizeof(Src)...}));

/// Folds the elements of a row into the lanes.
template <int lanes, class Lane, class Fold, class Element, class... Src>
void foldRow(Lane* lane, ptrdiff_t count, Fold fold, Element element, const Src*... src)
{
    ptrdiff_t i = 0;
    for (; i + lanes <= count; i += lanes) {
        // GCC would make one round of two, and for that keep lanes as short as these in memory instead of registers.
        if constexpr (sizeof(Lane) <= 2) asm volatile("");
        for (int j = 0; j < lanes; ++j) lane[j] = fold(lane[j], element(j, src[i + j]...));
    }
    for (int j = 0; i + j < count; ++j) lane[j] = fold(lane[j], element(j, src[i + j]...));
}

/// Folds all elements into one value for each channel, in any order. A lane that has taken capacity elements is folded
/// into a Total, which has more room.
template <class Total, class Lane, class Fold, class Element, class... Src>
ByChannel<Total> reduce(Layout layout, RoiSize roi, Lane start, int capacity, Fold fold, Element element, Image<const Src>... src)
{
    constexpr int lanes = lanesFor<Lane, Src...>;
    Lane lane[lanes];
    Total total[lanes];
    std::fill_n(lane, lanes, start);
    std::fill_n(total, lanes, start);
    ptrdiff_t room = capacity;
    const auto empty = [&] {
        for (int j = 0; j < lanes; ++j) total[j] = fold(total[j], lane[j]);
        std::fill_n(lane, lanes, start);
        room = capacity;
    };
    const Rows rows = rowsOf(layout, roi, src...);
    for (ptrdiff_t y = 0; y < rows.count; ++y)
        for (ptrdiff_t x = 0; x < rows.length;) {
            const ptrdiff_t count = std::min(rows.length - x, room * lanes);
            foldRow<lanes>(lane, count, fold, element, src.row(y) + x...);
            x += count;
            room -= (count + lanes - 1) / lanes;
            if (!room) empty();
        }
    empty();

    ByChannel<Total> result;
    result.fill(start);
    for (int c = 0; c < layout.elements; ++c)
        for (int j = c; j < lanes; j += layout.elements) result[c] = fold(result[c], total[j]);
    return result;
}

inline constexpr int endless = 1 << 20;  // the capacity of lanes that can't overflow

// ---------------------------------------------------------------------------------------------------------------------
// Extremes. A NaN never replaces another value, nor does an equal one.
// ---------------------------------------------------------------------------------------------------------------------

template <class T> inline constexpr T top = std::is_floating_point_v<T> ? std::numeric_limits<T>::infinity() : highest<T>;
template <class T> inline constexpr T bottom = std::is_floating_point_v<T> ? -std::numeric_limits<T>::infinity() : lowest<T>;

struct Smaller {
    template <class T> static constexpr T first = top<T>;    // replaced by anything
    template <class T> static constexpr T last = bottom<T>;  // replaced by nothing
    template <class T> constexpr T operator()(T best, T x) const { return x < best ? x : best; }
};
struct Larger {
    template <class T> static constexpr T first = bottom<T>;
    template <class T> static constexpr T last = top<T>;
    template <class T> constexpr T operator()(T best, T x) const { return x > best ? x : best; }
};

/// The smallest or the largest of element(lane, x...), or start if nothing replaces it.
template <class Better, class T, class Element, class... Src>
ByChannel<T> extremes(Layout layout, RoiSize roi, T start, Element element, Image<const Src>... src)
{
    return reduce<T>(layout, roi, start, endless, Better{}, element, src...);
}

// ---------------------------------------------------------------------------------------------------------------------
// Sums
// ---------------------------------------------------------------------------------------------------------------------

struct Plus {
    template <class Total, class T> constexpr Total operator()(Total total, T x) const { return static_cast<Total>(total + x); }
};

/// Integers are added exactly, in lanes that are twice as wide.
template <class T, class Element, class... Src>
ByChannel<double> exactSums(Layout layout, RoiSize roi, Element element, Image<const Src>... src)
{
    using Wide = std::conditional_t<sizeof(T) == 1, uint16_t, std::conditional_t<sizeof(T) == 2, uint32_t, uint64_t>>;
    using Lane = std::conditional_t<std::is_signed_v<T>, std::make_signed_t<Wide>, Wide>;
    using Total = std::conditional_t<std::is_signed_v<T>, int64_t, uint64_t>;
    constexpr int capacity = std::min<uint64_t>(highest<Lane> / (Total{highest<T>} + 1), endless);
    return toDouble(reduce<Total>(layout, roi, Lane{0}, capacity, Plus{}, element, src...));
}

/// Floating-point sums depend on their order, which is fixed: each lane is one running total from the first row to the
/// last.
template <int lanes, class Element, class... Src>
ByChannel<double> orderedSums(ptrdiff_t length, int height, Element element, Image<const Src>... src)
{
    ByChannel<double> total{};
    for (ptrdiff_t y = 0; y < height; ++y) foldRow<lanes>(total.data(), length, Plus{}, element, src.row(y)...);
    return total;
}

/// The sum of element(lane, x...). Floating-point elements have one running total for each channel, but C1 images have
/// one for the even and one for the odd columns, unless the caller wants a single one.
template <int columnTotals = 2, class Element, class... Src>
ByChannel<double> sums(Layout layout, RoiSize roi, Element element, Image<const Src>... src)
{
    using T = decltype(element(0, Src{}...));
    const ptrdiff_t length = layout.rowLength(roi.width);
    if constexpr (std::is_integral_v<T>) return exactSums<T>(layout, roi, element, src...);
    else if (layout.elements == 4) return orderedSums<4>(length, roi.height, element, src...);
    else if (layout.elements == 3) return orderedSums<3>(length, roi.height, element, src...);
    else {
        ByChannel<double> total = orderedSums<columnTotals>(length, roi.height, element, src...);
        if (columnTotals == 2) total[0] += total[1];
        return total;
    }
}

}  // namespace qrai
