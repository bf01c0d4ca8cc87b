/// Folds that keep the order of their pixels, at a cost that hardly grows with the window.
///
/// A Piece is a row that holds for each element what the pixels from there on make together. piece.join(count, first, next...)
/// makes it of shorter ones in their order. They may overlap: what comes twice changes nothing.
#pragma once

#include <algorithm>
#include <cstddef>

namespace qrai::morphology {

/// Makes a piece of single pixels one of so many to the right.
template <class Piece> void joinAlong(Piece piece, ptrdiff_t pixels, int elements, ptrdiff_t count)
{
    for (ptrdiff_t covered = 1; covered < pixels; covered *= 4) {
        const auto next = [=](ptrdiff_t k) { return piece + std::min(k * covered, pixels - covered) * elements; };
        piece.join(count + (pixels - std::min(4 * covered, pixels)) * elements, piece, next(1), next(2), next(3));
    }
}

/// Joins the rows of the windows that begin in row y, for y = 0, 1, 2... row(j) is the piece of row j; it takes the place of row
/// j - height, and make(j) is called once to fill it.
///
/// The rows are cut into groups as high as the window. So this covers the end of one group, which is left in row(y), and the
/// beginning of the next. Where it covers a whole group, both pieces are that.
template <class Rows, class Piece, class Make>
void joinDown(ptrdiff_t y, ptrdiff_t height, ptrdiff_t count, Rows row, Piece beginning, Make make)
{
    const ptrdiff_t newest = y + height - 1;
    for (ptrdiff_t j = y == 0 ? 0 : newest; j <= newest; ++j) make(j);
    if (y % height == 0) {
        for (ptrdiff_t j = newest; j-- > y;) row(j).join(count, row(j), row(j + 1));
        beginning.join(count, row(y));
    } else if (y % height == 1) {
        beginning.join(count, row(newest));
    } else {
        beginning.join(count, beginning, row(newest));
    }
}

}  // namespace qrai::morphology
