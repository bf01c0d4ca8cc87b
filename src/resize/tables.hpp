/// The tables of an axis whose whole source becomes its whole destination, and the engines' views of a tile of them.
#pragma once

#include "core/checks.hpp"
#include "resize/area.hpp"

namespace qrai::resize {

/// The lengths of an axis. Pixels are squares whose centres lie at whole numbers.
struct Lengths {
    Lengths() = default;
    Lengths(int source, int destination);

    int srcLength, dstLength;
    int srcReduced, dstReduced;  // the same ratio in lowest terms: a period, after which the pixels lie alike again

    double ratio() const { return static_cast<double>(srcReduced) / dstReduced; }
    bool halves() const { return srcReduced == 2 && dstReduced == 1; }

    /// Where the centre of a position lies in the source.
    double centre(int position) const { return (position + 0.5) * ratio() - 0.5; }

    /// The pixel that the centre lies in; on a boundary the one before.
    int nearest(int position) const { return truncate((position + 0.5) * ratio() - 1e-10); }

    /// The source pixel that callers point at for a tile that begins at the position. It isn't always the whole part of the
    /// exact quotient.
    int origin(int position) const { return truncate(position * ratio()); }
};

/// How many positions have taps before the source, and how many behind it.
struct EdgeCounts {
    int leading = 0, trailing = 0;
};

/// Writes the pixel at or before the centre of each position, and calls setWeights(position, fraction) with how far the centre
/// lies behind that. The filter has halfLength taps on each side.
EdgeCounts resizeAxisSetup(const Lengths& lengths, int halfLength, int32_t* indices, FunctionRef<void(int, double)> setWeights);

/// Tables that resizeAxisSetup has made.
template <class Weight> struct AxisTables {
    Lengths lengths;
    int halfLength;
    EdgeCounts edges;
    const int32_t* indices;
    const Weight* weights;
    bool isLinear;

    /// The axis of a tile, for a source pointer that stands at pixel origin. Where the source goes on in memory before its first
    /// pixel or behind its last, there are no edges.
    Axis<Weight> of(Range tile, int origin, bool goesOnBefore, bool goesOnBehind) const
    {
        Axis<Weight> axis{.count = tile.size(),
                          .taps = 2 * halfLength,
                          .indices = indices + tile.begin,
                          .shift = int64_t{1} - halfLength - origin,
                          .weights = weights,
                          .isLinear = isLinear};
        axis.weights = axis.weightsOf(tile.begin);
        if (!goesOnBefore) {
            axis.source.first = -origin;
            axis.leading = std::clamp(edges.leading - tile.begin, 0, axis.count);
        }
        if (!goesOnBehind) {
            axis.source.last = lengths.srcLength - 1 - origin;
            axis.trailing = std::clamp(edges.trailing - (lengths.dstLength - tile.end), 0, axis.count);
        }
        return axis;
    }
};

/// A cell as a table keeps it. Its pixels count from the start of the period.
struct PeriodCell {
    int32_t first, last;
    float lead, tail;
};

/// Cells only reduce.
constexpr StatusCode enlarges(RoiSize src, RoiSize dst) { return onlyIf(src.width < dst.width || src.height < dst.height, StatusBadSize); }

/// The weight of a pixel that a cell covers so much of. A sliver has none.
inline float weightOfShare(double share) { return share > 1e-7 ? static_cast<float>(share) : 0; }

/// The most pixels that a cell of a reduction touches.
int superTapCount(const Lengths& lengths);

/// Writes the cells of one period of a reduction: dstReduced of them.
void resizeSuperAxisSetup(const Lengths& lengths, PeriodCell* cells);

/// The cells of the positions from some offset on, for a source pointer that stands at pixel origin: what a CellAxis refers to.
class PeriodicCells {
public:
    PeriodicCells(const Lengths& lengths, const PeriodCell* cells, int offset = 0, int origin = 0)
        : lengths(lengths), cells(cells), taps(superTapCount(lengths)), offset(offset), origin(origin)
    {
    }

    Cell operator()(int position) const;

    /// It lasts as long as this object.
    CellAxis axis(int count) const { return {.count = count, .cell = *this, .halves = lengths.halves()}; }

private:
    Lengths lengths;
    const PeriodCell* cells;
    int taps, offset, origin;
};

/// What turns the sum of such cells into their mean.
float superScale(const Lengths& columns, const Lengths& rows);

}  // namespace qrai::resize
