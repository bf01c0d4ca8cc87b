/// Folds that keep the order of their pixels, at a cost that hardly grows with the window.
///
/// A Piece is a row that holds for each element what the pixels from there on make together. piece.join(count, first, next...)
/// makes it of shorter ones in their order. They may overlap: what comes twice changes nothing. No piece holds NaNs: in each order
/// it is one pixel of the window that decides whether the result is one.
///
/// RowFolder::widen and foldDown do the same, faster, for folds in any order.
#pragma once

#include "filter/morphology/walk.hpp"

namespace qrai::morphology {

/// Makes a piece of single pixels one of so many to the right.
template <class Piece> void joinAlong(Piece piece, ptrdiff_t pixels, int elements, ptrdiff_t count)
{
    for (ptrdiff_t covered = 1; covered < pixels; covered *= 4) {
        const auto next = [=](ptrdiff_t k) { return piece + std::min(k * covered, pixels - covered) * elements; };
        piece.join(count + (pixels - std::min(4 * covered, pixels)) * elements, piece, next(1), next(2), next(3));
    }
}

/// Writes the values, or the pixels that decide where these are NaNs.
template <class Value> void writeUnlessNaN(float* to, ptrdiff_t count, const float* pixels, Value value)
{
    computeRow(to, count, [=]<class V>(ptrdiff_t i, V like) {
        const V pixel = load<V>(pixels + i);
        return pixel == pixel ? value(i, like) : pixel;
    });
}

/// The rows of the windows, joined while these move down. Rows is memory for pieces, like a RowRing.
///
/// The rows are cut into groups as high as the window, which covers the end of one group and the beginning of the next.
template <class Rows> class JoinedRows {
public:
    /// A small region under a high mask needs few rows: no window begins below it.
    explicit JoinedRows(const Task<float>& task)
        : height(task.windows.mask.height), rows(std::min<ptrdiff_t>(height - 1, task.windows.roi.height) + 1, task.columns()),
          beginnings(1, task.columns())
    {
    }
    explicit operator bool() const { return rows && beginnings; }

    /// Returns the two parts of the windows that begin in row y, for y = 0, 1, 2... Where these cover a whole group, both are
    /// that. make(j, piece) is called once for each row j of the source.
    template <class Make> auto next(ptrdiff_t y, Strip strip, Make make) const
    {
        const auto row = [&](ptrdiff_t j) { return rows[j] + strip.first; };
        const auto beginning = beginnings[0] + strip.first;
        const ptrdiff_t last = y + height - 1;
        if (y > 0) make(last, row(y - 1));  // in place of the row that has left the windows
        if (y % height == 0) {
            for (ptrdiff_t j = last; j >= y; --j) {
                if (y == 0) make(j, row(j));
                if (j < last) row(j).join(strip.count, row(j), row(j + 1));
            }
            beginning.join(strip.count, row(y));
        } else if (y % height == 1) {
            beginning.join(strip.count, row(y - 1));
        } else {
            beginning.join(strip.count, beginning, row(y - 1));
        }
        return std::pair(row(y), beginning);
    }

private:
    ptrdiff_t height;
    Rows rows, beginnings;
};

}  // namespace qrai::morphology
