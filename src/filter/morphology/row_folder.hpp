/// Minima and maxima of whole rows, element by element: what morphology is made of.
#pragma once

#include "core/vector_rows.hpp"

#include <array>

namespace qrai::morphology {

/// Long rows are folded in strips of so many elements: whole pixels, which fit on the stack and in the nearest cache.
template <class T> inline constexpr ptrdiff_t stripLength = 4608 / sizeof(T);

/// The most pixels that a strip can be widened over. They add less than another strip to it.
template <class T> inline constexpr int widestSpan = stripLength<T> / C4.elements;

/// Folds strips of rows in the order in which they are added: pick(pick(first, second), third) and so on. Pick takes numbers
/// and vectors.
///
/// Rows wait until there are so many that one pass over them keeps the processor busy, and its result takes their place. So
/// they have to stay as they are until the end. Each call says how many elements are still wanted, never more than before.
///
/// It takes 18 KiB of the stack. Functions that have one mustn't be inlined, or their callers may carry several at a time.
template <class T, class Pick> class RowFolder {
public:
    void add(const T* row, ptrdiff_t count)
    {
        if (waiting == most) folded(count);
        rows[waiting++] = row;
    }

    /// Makes each of count elements take in those of the next span - 1 pixels, four times as many with each pass. Some come
    /// twice, and in no particular order.
    void widen(ptrdiff_t span, int elements, ptrdiff_t count)
    {
        for (ptrdiff_t covered = 1; covered < span; covered *= 4) {
            const T* const row = folded(count + (span - covered) * elements);
            for (ptrdiff_t x = covered; x < std::min(4 * covered, span); x += covered)
                rows[waiting++] = row + std::min(x, span - covered) * elements;
        }
    }

    /// Writes the result, which mustn't lie on any of the rows, and begins anew.
    void finish(T* to, ptrdiff_t count)
    {
        static constexpr std::array passes{pass<1>, pass<2>, pass<3>, pass<4>, pass<5>, pass<6>, pass<7>, pass<most>};
        passes[std::exchange(waiting, 0) - 1](rows.data(), to, count);
    }

private:
    static constexpr int most = 8;
    static constexpr ptrdiff_t longest = 2 * stripLength<T>;

    template <int number> static void pass(const T* const* rows, T* to, ptrdiff_t count)
    {
        const auto from = spread<number>([=](auto... k) { return std::array{rows[k]...}; });
        computeRow(to, count, [from]<class V>(ptrdiff_t i, V) {
            V result = load<V>(from[0] + i);
            unrolled<number - 1>([&](int k) { result = Pick()(result, load<V>(from[k + 1] + i)); });
            return result;
        });
    }

    /// Leaves a single row waiting, and returns it.
    const T* folded(ptrdiff_t count)
    {
        assert(count <= longest);
        if (waiting > 1) {
            T* const result = results[rows[0] == results[0]];
            finish(result, count);
            rows[waiting++] = result;
        }
        return rows[0];
    }

    alignas(64) T results[2][longest];  // of the passes, by turns
    std::array<const T*, most> rows;
    int waiting = 0;
};

}  // namespace qrai::morphology
