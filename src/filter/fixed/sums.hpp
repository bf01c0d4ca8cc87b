/// Fixed kernels whose sums may be formed in any order: those of integers, which are exact, and the gradients of floats.
///
/// weighWindow is the definition, and weighRow the fast form. For that the compiler takes the table apart: the pixels are first
/// summed down the columns, once for each shape of column that the kernel has, and these sums along the row. Lanes are
/// neighbouring elements, so that the width of a vector can't show in a result.
#pragma once

#include "core/vector_rows.hpp"
#include "filter/fixed/kernels.hpp"

#include <bit>
#include <numeric>

namespace qrai {

/// The result for a window of integers, of which pixel(x, y) counts from the top left corner.
template <const auto& kernel, class Dst, class Pixel> Dst weighWindow(Pixel pixel)
{
    int sum = 0;
    for (int y = 0; y < kernel.size; ++y)
        for (int x = 0; x < kernel.size; ++x) sum += kernel.rows[y][x] * pixel(x, y);
    if constexpr (kernel.divisor != 1) sum = toWhole<RoundModeEven>(sum / double{kernel.divisor});
    return saturate<Dst>(sum);
}

inline constexpr int largestFixedSize = 5;
inline constexpr int mostBeside = (largestFixedSize - 1) * C4.elements;  // how many more elements a row is read than written

/// The elements in a block of a row: many, since each block costs time to begin, but few enough for its sums to stay in the
/// nearest cache.
template <class Src> inline constexpr ptrdiff_t fixedBlock = 2048 / sizeof(Src);

/// The latest rows of the source, of which a kernel sees as many as it has. Each begins with the leftmost pixel that the first
/// result of a row sees.
template <class Src> struct FixedWindow {
    const Src* rows[largestFixedSize] = {};

    void push(const Src* row)
    {
        for (int y = 1; y < largestFixedSize; ++y) rows[y - 1] = rows[y];
        rows[largestFixedSize - 1] = row;
    }
    const Src* row(int y, int size) const { return rows[largestFixedSize - size + y]; }
};

/// Computes up to fixedBlock results of a row, from element x on. A pixel has so many elements.
template <class Src, class Dst>
using WindowFunction = void (*)(const FixedWindow<Src>& window, ptrdiff_t x, int elements, ptrdiff_t count, Dst* to);

// ---------------------------------------------------------------------------------------------------------------------
// Kernels taken apart
// ---------------------------------------------------------------------------------------------------------------------

/// Column x of a kernel is factors[x] times shapes[shapeOf[x]]. A separable kernel has a single shape.
template <int size> struct ColumnShapes {
    int count = 0;
    FixedWeights<size> shapes[size]{};
    FixedWeights<size> shapeOf{}, factors{};

    constexpr explicit ColumnShapes(const FixedKernel<size>& kernel)
    {
        for (int x = 0; x < size; ++x) {
            // A shape has no common factor, and its last weight is positive.
            for (const FixedWeights<size>& row : kernel.rows)
                if (row[x]) factors[x] = std::gcd(factors[x], row[x]) * (row[x] < 0 ? -1 : 1);
            if (!factors[x]) continue;
            for (int y = 0; y < size; ++y) shapes[count][y] = kernel.rows[y][x] / factors[x];
            while (shapes[shapeOf[x]] != shapes[count]) ++shapeOf[x];
            if (shapeOf[x] == count) ++count;
        }
    }
};
template <const auto& kernel> inline constexpr ColumnShapes<kernel.size> columnShapes{kernel};

/// The compiler would make up to five shifts and additions of a factor that it knows.
template <int factor, class V> QRAI_INLINE V times(V v)
{
    if constexpr (factor < 0) return -times<-factor>(v);
    else if constexpr (std::has_single_bit(unsigned{factor})) return v * factor;
    else return v * opaque(broadcast<V>(factor));
}

/// The sum of weights[i] * value(i). Weights mirror each other, with or without their sign, so each pair takes one product.
template <auto weights, class Value> QRAI_INLINE auto weightedSum(Value value)
{
    constexpr int middle = weights.size() / 2;
    auto sum = -decltype(value(0)){};  // which changes nothing that it is added to, not even the sign of a zero
    unrolled<middle>([&](auto i) {
        constexpr int mirror = 2 * middle - i, weight = weights[i];
        static_assert(weights[mirror] == weight || weights[mirror] == -weight);
        if constexpr (weight == 0) return;
        else if constexpr (weights[mirror] == weight) sum += times<weight>(value(i) + value(mirror));
        else if constexpr (weight > 0) sum += times<weight>(value(i) - value(mirror));
        else sum += times<-weight>(value(mirror) - value(i));
    });
    if constexpr (weights[middle] != 0) sum += times<weights[middle]>(value(middle));
    return sum;
}

// ---------------------------------------------------------------------------------------------------------------------
// From sums to results
// ---------------------------------------------------------------------------------------------------------------------

/// Sums have twice the bits of a pixel. Those of integers may wrap on the way, and get their sign in the end.
template <class Src>
using SumOf = std::conditional_t<std::is_floating_point_v<Src>, double, std::conditional_t<sizeof(Src) == 1, uint16_t, uint32_t>>;

template <class V> QRAI_INLINE auto withSign(V sum)
{
    if constexpr (hasLanesOf<V, double>) return sum;
    else return asLanesOf<std::make_signed_t<LaneOf<V>>>(sum);
}

/// To nearest, ties to even.
template <int divisor, class Src, class V> QRAI_INLINE auto roundedQuotient(V sum)
{
    if constexpr (divisor == 1) {
        return withSign(sum);
    } else if constexpr (std::has_single_bit(unsigned{divisor})) {
        constexpr int shift = std::countr_zero(unsigned{divisor});
        return withSign(sum + (divisor / 2 - 1) + (sum >> shift & 1)) >> shift;
    } else {
        // Means have no ties, and lie within the pixels' range: counted from its lower end, they are never negative.
        constexpr int below = -int{lowest<Src>};
        static_assert(divisor % 2 && int64_t{highest<Src> + below + 1} * divisor <= highest<LaneOf<V>>);
        return withSign((sum + (below * divisor + divisor / 2)) / divisor - below);
    }
}

/// The large Gauss sum of bytes has 18 bits, but 16 do. Its two large parts, each of which fits, give a quotient that is a
/// little too small. What that leaves of the sum is below 2^15, and so comes out right modulo 2^16.
template <class Column> QRAI_INLINE auto gauss5OfBytes(Column column)
{
    using V = decltype(column(0));
    constexpr int divisor = gauss5.divisor;
    const V roughReciprocal = broadcast<V>((1 << 16) / divisor);
    const V fineReciprocal = broadcast<V>((1 << 24) / divisor + 1);  // gives exact quotients up to 35,000
    const V inner = column(1) + column(3), middle = column(2);
    const V rough = multiplyHigh(inner, roughReciprocal) + multiplyHigh(middle, roughReciprocal);
    const V rest = inner + middle + column(0) + column(4) + divisor / 2 - times<divisor>(rough);
    return withSign(rough + (multiplyHigh(rest, fineReciprocal) >> 8));
}

/// The results, not yet saturated, from the sums column(x) of the shape that lies over each column of the window.
template <const auto& kernel, class Src, class Column> QRAI_INLINE auto resultsOf(Column column)
{
    if constexpr (kernel.divisor == gauss5.divisor && sizeof(Src) == 1) return gauss5OfBytes(column);
    else return roundedQuotient<kernel.divisor, Src>(weightedSum<columnShapes<kernel>.factors>(column));
}

// ---------------------------------------------------------------------------------------------------------------------
// Rows
// ---------------------------------------------------------------------------------------------------------------------

/// Calls step(i) for the first of each so many elements. The last step ends with them, and goes over some a second time.
template <class Step> QRAI_INLINE void forEachStep(ptrdiff_t count, ptrdiff_t stride, Step step)
{
    assert(count >= stride);
    const ptrdiff_t last = count - stride;
#pragma GCC unroll 2  // which saves the large kernels up to a fifth of their time
    for (ptrdiff_t i = 0; i < last; i += stride) step(i);
    step(last);
}

/// Up to so many results aren't worth a vector.
inline constexpr ptrdiff_t fewElements = 4;

template <const auto& kernel, class Rows, class Dst> void weighFew(Rows rows, int elements, ptrdiff_t count, Dst* to)
{
    for (ptrdiff_t i = 0; i < count; ++i) to[i] = weighWindow<kernel, Dst>([&](int x, int y) { return rows[y][i + x * elements]; });
}

/// Other rows that are shorter than a vector are computed on copies that are as long as one.
template <class Src, class Dst>
[[gnu::noinline]] void weighShortRow(WindowFunction<Src, Dst> weigh, int size, const FixedWindow<Src>& window, ptrdiff_t x, int elements,
                                     ptrdiff_t count, Dst* to)
{
    Src copies[largestFixedSize][nativeLanes<Dst> + mostBeside] = {};
    FixedWindow<Src> longer;
    for (int y = 0; y < size; ++y) {
        std::memcpy(copies[y], window.row(y, size) + x, (count + (size - 1) * elements) * sizeof(Src));
        longer.push(copies[y]);
    }
    Dst results[nativeLanes<Dst>];
    weigh(longer, 0, elements, nativeLanes<Dst>, results);
    std::memcpy(to, results, count * sizeof(Dst));
}

/// The WindowFunction of a kernel.
template <const auto& kernel, class Src, class Dst>
[[gnu::flatten, gnu::noinline]] void weighRow(const FixedWindow<Src>& window, ptrdiff_t x, int elements, ptrdiff_t count, Dst* to)
{
    assert(count <= fixedBlock<Src> && (kernel.size - 1) * elements <= mostBeside);
    const auto rows = spread<kernel.size>([&](auto... y) { return std::array{window.row(y, kernel.size) + x...}; });
    if constexpr (std::is_integral_v<Src> && std::is_integral_v<Dst>)
        if (count <= fewElements) return weighFew<kernel>(rows, elements, count, to);
    if (count < nativeLanes<Dst>) return weighShortRow(weighRow<kernel, Src, Dst>, kernel.size, window, x, elements, count, to);

    using Sum = SumOf<Src>;
    constexpr int lanes = nativeLanes<Sum>, shapes = columnShapes<kernel>.count;
    struct alignas(64) {
        Sum sums[fixedBlock<Src> + mostBeside];
    } ofShape[shapes];

    forEachStep(count + (kernel.size - 1) * elements, lanes, [&](ptrdiff_t i) {
        const auto pixels = [&](int y) { return loadAs<Vector<Sum>>(rows[y] + i); };
        const auto sums = spread<shapes>([&](auto... k) { return std::array{weightedSum<columnShapes<kernel>.shapes[k]>(pixels)...}; });
        unrolled<shapes>([&](auto k) { store(ofShape[k].sums + i, sums[k]); });
    });

    const auto results = [&](ptrdiff_t i) {
        const auto column = [&](ptrdiff_t k) {
            return load<Vector<Sum>>(ofShape[columnShapes<kernel>.shapeOf[k]].sums + i + k * elements);
        };
        return resultsOf<kernel, Src>(column);
    };
    if constexpr (std::is_integral_v<Dst> && sizeof(Dst) < sizeof(Sum))
        forEachStep(count, 2 * lanes, [&](ptrdiff_t i) { store(to + i, narrow<Dst>(results(i), results(i + lanes))); });
    else forEachStep(count, lanes, [&](ptrdiff_t i) { store(to + i, convertLanes<Dst>(results(i))); });
}

}  // namespace qrai
