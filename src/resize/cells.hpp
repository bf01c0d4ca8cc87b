/// The cells of a reduction whose whole source becomes its whole destination. They repeat with the period of its Lengths.
#pragma once

#include "resize/area.hpp"
#include "resize/tables.hpp"

namespace qrai::resize {

/// A cell as a table keeps it. Its pixels count from the start of the period.
struct PeriodCell {
    int32_t first, last;
    float lead, tail;
};

/// The weight of a pixel that a cell covers so much of. A sliver has none.
inline float weightOfShare(double share) { return share > 1e-7 ? static_cast<float>(share) : 0; }

/// The most pixels that a cell of a reduction touches.
int superTapCount(const Lengths& lengths);

/// Writes the cells of one period of a reduction: dstReduced of them.
void resizeSuperAxisSetup(const Lengths& lengths, PeriodCell* cells);

/// The cells of some positions, for a source pointer that stands at pixel origin: what a CellAxis refers to.
class PeriodicCells {
public:
    PeriodicCells(const Lengths& lengths, const PeriodCell* cells, Range positions = {}, int origin = 0)
        : lengths(lengths), cells(cells), positions(positions), origin(origin)
    {
    }

    /// The position counts from the first of those.
    Cell operator()(int position) const;

    /// It lasts as long as this object.
    CellAxis axis() const { return {.count = positions.size(), .cell = *this, .halves = lengths.halves()}; }

private:
    Lengths lengths;
    const PeriodCell* cells;
    Range positions;
    int origin;
};

/// What turns the sum of such cells into their mean.
float superScale(const Lengths& columns, const Lengths& rows);

}  // namespace qrai::resize
