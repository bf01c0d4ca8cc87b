/// The cells of a period, and those of any position from them.
#include "resize/cells.hpp"

namespace qrai::resize {

int superTapCount(const Lengths& lengths)
{
    return lengths.srcReduced / lengths.dstReduced + std::min(lengths.srcReduced % lengths.dstReduced, 2);
}

void resizeSuperAxisSetup(const Lengths& lengths, PeriodCell* cells)
{
    const double size = lengths.ratio();
    const int mostWhole = superTapCount(lengths) - 2, lastPixel = lengths.srcReduced - 1;

    // What a cell leaves of its last pixel is the lead of the next: the roundings of that chain are part of the result.
    double lead = 1;
    for (int phase = 0; phase < lengths.dstReduced; ++phase) {
        const int first = truncate(phase * size);
        const int whole = std::max(std::min(truncate(size - lead), mostWhole), 0);
        const double tail = (size - lead) - whole;
        cells[phase] = {first, first + whole + 1, weightOfShare(lead), weightOfShare(tail)};
        if (cells[phase].last > lastPixel) cells[phase] = {first, lastPixel, weightOfShare(lead), 1};
        lead = 1 - tail;
    }
}

Cell PeriodicCells::operator()(int position) const
{
    const PeriodCell& cell = cells[(positions.begin + position) % lengths.dstReduced];
    const int64_t start = int64_t{(positions.begin + position) / lengths.dstReduced} * lengths.srcReduced - origin;
    return {{start + cell.first, start + cell.last}, cell.lead, cell.tail};
}

float superScale(const Lengths& columns, const Lengths& rows)
{
    const auto inverse = [](const Lengths& lengths) { return static_cast<double>(lengths.dstReduced) / lengths.srcReduced; };
    return static_cast<float>(inverse(rows) * inverse(columns));
}

}  // namespace qrai::resize
