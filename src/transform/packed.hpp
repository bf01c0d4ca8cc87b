/// Where the values of a packed spectrum lie. <qrai/transform/packed.h> has a picture.
#pragma once

#include "core/types.hpp"

#include <algorithm>

namespace qrai {

/// The pairs of columns behind column 0: one for each horizontal frequency from 1 on that lies below half the width.
constexpr int columnPairs(RoiSize roi) { return (roi.width - 1) / 2; }

/// A value of the first column, or of the last one of an even width.
struct EdgeValue {
    ptrdiff_t u, v;          // its horizontal and vertical frequency
    ptrdiff_t column;        // where it is packed
    ptrdiff_t reRow, imRow;  // the same row if it has no imaginary part

    constexpr bool isReal() const { return reRow == imRow; }
};

/// Calls edge(value) for the values of those columns, and pairs(y) for every row, from the top down.
template <class Edge, class Pairs> void walkPacked(RoiSize roi, Edge edge, Pairs pairs)
{
    for (ptrdiff_t v = 0; v <= roi.height / 2; ++v) {
        const ptrdiff_t reRow = std::max<ptrdiff_t>(2 * v - 1, 0), imRow = std::min<ptrdiff_t>(2 * v, roi.height - 1);
        edge(EdgeValue{0, v, 0, reRow, imRow});
        for (ptrdiff_t y = reRow; y <= imRow; ++y) pairs(y);
        if (roi.width % 2 == 0) edge(EdgeValue{roi.width / 2, v, roi.width - 1, reRow, imRow});
    }
}

}  // namespace qrai
