/// One axis of a tile of a context's destination, and the view that each engine takes of its tables.
#pragma once

#include "resize/context/context.hpp"
#include "resize/nearest.hpp"

namespace qrai::resize {

/// What the destination has of a tile that begins in it.
inline Range clipped(const Lengths& axis, int offset, int size) { return {offset, offset + std::min(size, axis.dstLength - offset)}; }

template <class Weight> struct TileAxis {
    const Context<Weight>& context;
    AxisRecord<Weight> record;
    Range positions;
    int origin;  // the pixel that the source pointer stands at

    Extent source() const { return {-origin, record.srcLength - 1 - origin}; }

    Axis<float> nearest() const { return nearestAxis(positions.size(), record.indices.in(&context) + positions.begin, -origin, source()); }

    PeriodicCells cells() const { return {record, record.cells.in(&context), positions, origin}; }

    /// Where the source goes on in memory before its first pixel or behind its last, there are no edges.
    Axis<Weight> filtered(bool goesOnBefore, bool goesOnBehind) const
    {
        Axis<Weight> axis{.count = positions.size(),
                          .taps = 2 * record.halfLength,
                          .indices = record.indices.in(&context) + positions.begin,
                          .shift = int64_t{1} - record.halfLength - origin,
                          .weights = record.weights.in(&context),
                          .isLinear = context.isLinear()};
        axis.weights = axis.weightsOf(positions.begin);
        if (!goesOnBefore) {
            axis.source.first = source().first;
            axis.leading = std::clamp(record.edges.leading - positions.begin, 0, axis.count);
        }
        if (!goesOnBehind) {
            axis.source.last = source().last;
            axis.trailing = std::clamp(record.edges.trailing - (record.dstLength - positions.end), 0, axis.count);
        }
        return axis;
    }
};

}  // namespace qrai::resize
