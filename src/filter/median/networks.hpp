/// Medians under small masks, by fixed sequences of minima and maxima. Each lane is an element with a window of its own.
///
/// The formulas sort more than they need: the compiler drops every comparison that doesn't lead to the median.
#pragma once

#include "filter/median/methods.hpp"

#include "core/rows.hpp"

#include <array>

// A network has to become straight code. The sanitizers would take minutes to compile that, and get the calls instead.
#ifdef NDEBUG
#define WRITTEN_OUT QRAI_INLINE
#define WRITTEN_OUT_LAMBDA __attribute__((always_inline))
#define FLATTENED [[gnu::flatten]]
#else
#define WRITTEN_OUT
#define WRITTEN_OUT_LAMBDA
#define FLATTENED
#endif

namespace qrai {

// ---------------------------------------------------------------------------------------------------------------------
// Sorting
// ---------------------------------------------------------------------------------------------------------------------

/// Every other entry of a list, from the first (0) or from the second (1).
template <std::size_t first, class V, std::size_t count> WRITTEN_OUT auto everyOther(const std::array<V, count>& list)
{
    std::array<V, (count + 1 - first) / 2> some;
#pragma GCC unroll 64
    for (std::size_t i = 0; i != some.size(); ++i) some[i] = list[first + 2 * i];
    return some;
}

/// One ascending list of two. When their even entries have been merged, and their odd ones too, only neighbours are left
/// to compare.
template <class V, std::size_t m, std::size_t n>
WRITTEN_OUT std::array<V, m + n> merged(const std::array<V, m>& a, const std::array<V, n>& b)
{
    if constexpr (m == 0) {
        return b;
    } else if constexpr (n == 0) {
        return a;
    } else if constexpr (m + n == 2) {
        return {lesser(a[0], b[0]), greater(a[0], b[0])};
    } else {
        const auto even = merged(everyOther<0>(a), everyOther<0>(b));
        const auto odd = merged(everyOther<1>(a), everyOther<1>(b));
        std::array<V, m + n> all;
        all.front() = even.front();
        all.back() = m % 2 ? even.back() : odd.back();
#pragma GCC unroll 64
        for (std::size_t i = 0; i < (m + n - 1) / 2; ++i) {
            all[2 * i + 1] = lesser(odd[i], even[i + 1]);
            all[2 * i + 2] = greater(odd[i], even[i + 1]);
        }
        return all;
    }
}

/// One ascending list of so many: list(first), list(first + 1), and so on.
template <int count, class List> WRITTEN_OUT auto mergedAll(List list, int first = 0)
{
    if constexpr (count == 1) return list(first);
    else return merged(mergedAll<count / 2>(list, first), mergedAll<count - count / 2>(list, first + count / 2));
}

/// value(0), value(1), and so on, in ascending order.
template <int count, class Value> WRITTEN_OUT auto sorted(Value value)
{
    return mergedAll<count>([&](int i) { return std::array{value(i)}; });
}

// ---------------------------------------------------------------------------------------------------------------------
// A shape finds the medians of two windows, one below the other, whose elements are at(column, row)
// ---------------------------------------------------------------------------------------------------------------------

template <int width, int height> struct Rectangle {
    static constexpr RoiSize mask{width, height};

    /// The windows share all their rows but one.
    template <class At> WRITTEN_OUT static auto medians(At at)
    {
        constexpr int middle = width * height / 2;
        // Shapes of one width would share this as a function, and call it.
        const auto sortedRow = [&](int row) WRITTEN_OUT_LAMBDA { return sorted<width>([&](int column) { return at(column, row); }); };
        if constexpr (height == 1) {
            return std::array{sortedRow(0)[middle], sortedRow(1)[middle]};
        } else {
            const auto shared = mergedAll<height - 1>(sortedRow, 1);
            const auto medianWith = [&](const auto& own) {
                // Of all ways to take the smaller half from the beginnings of both lists, the one that ends lowest.
                auto median = shared[middle];
#pragma GCC unroll 16
                for (int i = 0; i < width; ++i) median = lesser(median, greater(own[i], shared[middle - 1 - i]));
                return median;
            };
            return std::array{medianWith(sortedRow(0)), medianWith(sortedRow(height))};
        }
    }
};

// ---------------------------------------------------------------------------------------------------------------------
// The walk, two rows at a time
// ---------------------------------------------------------------------------------------------------------------------

inline constexpr int longestSide = 9;

/// The rows under both windows.
template <class T> struct WindowRows {
    const T* rows[longestSide + 1];
    ptrdiff_t elements;  // of a pixel
};

/// At least a vector of elements in each of two rows. Where both rows are the same, it gets the upper medians.
template <class Shape, class T> FLATTENED void twoRows(ptrdiff_t count, T* upper, T* lower, const WindowRows<T>& source)
{
    using Lanes = Vector<std::conditional_t<std::is_integral_v<T>, T, KeyOf<T>>>;
    const auto translated = [](Lanes lanes) {
        if constexpr (std::is_integral_v<T>) return lanes;
        else return translateKeys<T>(lanes);
    };
    const WindowRows<T> windows = source;  // a copy that no write can change
    for (ptrdiff_t next = 0; next < count; next += lanesIn<Lanes>) {
        const ptrdiff_t x = std::min(next, count - lanesIn<Lanes>);
        const auto at = [&](int column, int row) {
            // The compiler would load an element once for its minimum and once for its maximum, and wide loads are dear.
            const Lanes lanes = load<Lanes>(windows.rows[row] + x + column * windows.elements);
            return translated(vectorBytes > 16 ? opaque(lanes) : lanes);
        };
        const auto medians = Shape::medians(at);
        store(lower + x, translated(medians[1]));
        store(upper + x, translated(medians[0]));
    }
}

template <class T> struct Network {
    template <class Shape> constexpr Network(Shape) : mask(Shape::mask), run(twoRows<Shape, T>)
    {
        static_assert(Shape::mask.width <= longestSide && Shape::mask.height <= longestSide);
    }

    RoiSize mask;
    void (*run)(ptrdiff_t count, T* upper, T* lower, const WindowRows<T>& source);
};

/// Any number of elements, into rows that have room for a vector of them.
template <class T> void runPadded(const Network<T>& network, ptrdiff_t count, T* upper, T* lower, WindowRows<T> windows)
{
    if (count >= nativeLanes<T>) return network.run(count, upper, lower, windows);
    T copies[longestSide + 1][nativeLanes<T> + (longestSide - 1) * C4.elements] = {};
    for (int row = 0; row <= network.mask.height; ++row) {
        std::memcpy(copies[row], windows.rows[row], (count + (network.mask.width - 1) * windows.elements) * sizeof(T));
        windows.rows[row] = copies[row];
    }
    network.run(nativeLanes<T>, upper, lower, windows);
}

template <class T> [[gnu::noinline]] void walk(Layout layout, RoiSize roi, Image<T> dst, Image<const T> src, Network<T> network)
{
    const ptrdiff_t length = layout.rowLength(roi.width);
    for (ptrdiff_t y = 0; y < roi.height; y += 2) {
        const ptrdiff_t below = std::min<ptrdiff_t>(y + 1, roi.height - 1);
        const auto windowsAt = [&](ptrdiff_t x) {
            WindowRows<T> windows{{}, layout.elements};
            for (int row = 0; row < network.mask.height; ++row) windows.rows[row] = src.row(y + row) + x;
            windows.rows[network.mask.height] = src.row(below + network.mask.height - 1) + x;
            return windows;
        };
        if (length >= nativeLanes<T> && !layout.keepsAlpha()) {
            network.run(length, dst.row(y), dst.row(below), windowsAt(0));
            continue;
        }
        for (ptrdiff_t x = 0; x < length; x += blockLength) {
            const ptrdiff_t count = std::min(blockLength, length - x);
            alignas(64) T upper[blockLength], lower[blockLength];
            runPadded(network, count, upper, lower, windowsAt(x));
            copyPixels(layout, dst.row(below) + x, lower, count / layout.elements);
            copyPixels(layout, dst.row(y) + x, upper, count / layout.elements);
        }
    }
}

// ---------------------------------------------------------------------------------------------------------------------
// The rectangles that have a network
// ---------------------------------------------------------------------------------------------------------------------

template <class T> void mediansByNetwork(Layout layout, RoiSize roi, Image<T> dst, Image<const T> src, RoiSize mask)
{
    static constexpr Network<T> networks[] = {
        // clang-format off
        Rectangle<3, 1>(), Rectangle<5, 1>(), Rectangle<7, 1>(), Rectangle<9, 1>(),
        Rectangle<1, 3>(), Rectangle<3, 3>(), Rectangle<5, 3>(), Rectangle<7, 3>(), Rectangle<9, 3>(),
        Rectangle<1, 5>(), Rectangle<3, 5>(), Rectangle<5, 5>(), Rectangle<7, 5>(), Rectangle<9, 5>(),
        Rectangle<1, 7>(), Rectangle<3, 7>(), Rectangle<5, 7>(), Rectangle<7, 7>(),
        Rectangle<1, 9>(), Rectangle<3, 9>(), Rectangle<5, 9>(), Rectangle<9, 9>(),
        // clang-format on
    };
    for (const Network<T>& network : networks)
        if (network.mask.width == mask.width && network.mask.height == mask.height) return walk(layout, roi, dst, src, network);
    assert(!"a mask has no network, although hasNetwork() says so");
}

}  // namespace qrai
