/// Indices and cells of whole axes.
#include "resize/tables.hpp"

#include <numeric>

namespace qrai::resize {

Lengths::Lengths(int source, int destination)
    : srcLength(source), dstLength(destination), srcReduced(source / std::gcd(source, destination)),
      dstReduced(destination / std::gcd(source, destination))
{
}

EdgeCounts resizeAxisSetup(const Lengths& lengths, int halfLength, int32_t* indices, FunctionRef<void(int, double)> setWeights)
{
    EdgeCounts edges;
    for (int position = 0; position < lengths.dstLength; ++position) {
        const double centre = lengths.centre(position), before = std::floor(centre);
        indices[position] = truncate(before);
        setWeights(position, centre - before);
        edges.leading += centre < halfLength - 1;
        edges.trailing += centre >= lengths.srcLength - halfLength;
    }
    return edges;
}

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
    const PeriodCell& cell = cells[(offset + position) % lengths.dstReduced];
    const int64_t start = int64_t{(offset + position) / lengths.dstReduced} * lengths.srcReduced - origin;
    return {{start + cell.first, start + cell.last}, cell.lead, cell.tail, cell.last - cell.first + 1 < taps};
}

float superScale(const Lengths& columns, const Lengths& rows)
{
    const auto inverse = [](const Lengths& lengths) { return static_cast<double>(lengths.dstReduced) / lengths.srcReduced; };
    return static_cast<float>(inverse(rows) * inverse(columns));
}

}  // namespace qrai::resize
