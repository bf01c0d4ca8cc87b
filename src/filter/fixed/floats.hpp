/// Fixed kernels on floats, where the order of a sum decides its last bit: each filter states its order as a formula.
///
/// All sum along the rows first, in double, round these sums to float, and combine them down the columns in double. So a
/// filter is a recurrence down each column. It is shown one row of the source after the other, keeps a few numbers from
/// each to the next, and returns the result whose window ends with that row:
///
///     struct Filter {
///         static constexpr int size = 3, kept = 2;
///         template <class V> static V take(std::array<V, kept>& memory, std::array<V, size> pixels);
///     };
///
/// V is a double, or a vector of those of neighbouring columns. The memory begins as NaNs, which the first rows push out.
#pragma once

#include "core/vector_rows.hpp"

#include <array>
#include <tuple>

namespace qrai {

/// How a kernel is applied to floats. The files that use a kernel specialise this.
template <const auto& kernel> struct InFloats;

/// Treats count values from the first on as a queue: the newest joins it, and the oldest leaves it and is returned.
template <int count, int first = 0, class V, std::size_t all> QRAI_INLINE V shiftIn(std::array<V, all>& values, V newest)
{
    const V oldest = values[first];
    unrolled<count - 1>([&](auto i) { values[first + i] = values[first + i + 1]; });
    values[first + count - 1] = newest;
    return oldest;
}

// Orders that several filters share, from the left or from the top.
inline constexpr auto sum111 = [](auto a, auto b, auto c) { return a + b + c; };
inline constexpr auto sum121 = [](auto a, auto b, auto c) { return a + b + b + c; };
inline constexpr auto sum121EndsFirst = [](auto a, auto b, auto c) { return a + c + b + b; };

/// Whether the sum of a window's last row is rounded before it is used. Later windows always get it rounded.
enum class LastRow { rounded, unrounded };

/// One formula for the pixels of a row, and one for the sums of the rows.
template <int side, const auto& along, const auto& down, LastRow lastRow = LastRow::rounded> struct Separable {
    static constexpr int size = side, kept = side - 1;

    template <class V> static V take(std::array<V, kept>& rowSums, std::array<V, size> pixels)
    {
        const V exact = std::apply(along, pixels), rounded = roundToFloat(exact);
        const V result = spread<kept>([&](auto... y) { return down(rowSums[y]..., lastRow == LastRow::rounded ? rounded : exact); });
        shiftIn<kept>(rowSums, rounded);
        return result;
    }
};

/// Two rows go by between loading and storing what a column keeps. Each begins with the leftmost pixel that its first result sees.
struct RowPair {
    const float* from[2];
    float* to[2];
};

/// Shows both rows to the column at element i, or to the vector of columns that begins there.
template <class Filter, class V> QRAI_INLINE void takeAt(ptrdiff_t i, const RowPair& rows, ptrdiff_t elements, double* memories)
{
    double* const place = memories + i * Filter::kept;
    std::array<V, Filter::kept> memory;
    unrolled<Filter::kept>([&](auto k) { memory[k] = load<V>(moveBytes(place, k * sizeof(V))); });
    unrolled<2>([&](auto y) {
        const auto pixel = [&](int x) { return loadAs<V>(rows.from[y] + i + x * elements); };
        const auto pixels = spread<Filter::size>([&](auto... x) { return std::array{pixel(x)...}; });
        store(rows.to[y] + i, convertLanes<float>(Filter::take(memory, pixels)));
    });
    unrolled<Filter::kept>([&](auto k) { store(moveBytes(place, k * sizeof(V)), memory[k]); });
}

/// The same for count columns. Lanes are columns, so that a vector computes what its numbers would one by one.
template <class Filter> [[gnu::flatten]] void takeRows(RowPair rows, int elements, ptrdiff_t count, double* memories)
{
    constexpr int lanes = nativeLanes<double>;
    ptrdiff_t i = 0;
    for (; i + lanes <= count; i += lanes) takeAt<Filter, Vector<double>>(i, rows, elements, memories);
    for (; i < count; ++i) takeAt<Filter, double>(i, rows, elements, memories);
}

}  // namespace qrai
