/// Where the positions of an axis lie in the source, and the resampler's tables that follow from that.
#pragma once

#include "core/memory.hpp"
#include "resize/axis.hpp"

namespace qrai::resize {

/// How many positions have taps before the source, and how many behind it.
struct EdgeCounts {
    int leading = 0, trailing = 0;
};

/// The centres of evenly spaced positions, in a source whose pixel i stands at i.
struct Centres {
    int count, srcLength;
    double step, offset;
    int64_t first = 0;  // the pixel of the destination that position 0 is

    double at(int position) const { return (static_cast<double>(first + position) + 0.5) * step + offset; }

    /// How far a position lies behind the pixel at or before it. With a small enough factor it can lie infinitely far.
    double fractionAt(int position) const
    {
        const double centre = at(position);
        return std::isfinite(centre) ? centre - std::floor(centre) : 0;
    }

    /// After how many positions they lie alike in their pixels again, but for roundings; or the count.
    int period() const;

    /// The edges among some positions, for a filter of halfLength taps on each side.
    EdgeCounts edgesAmong(Range positions, int halfLength) const;
};

/// The lengths of an axis whose whole source becomes its whole destination.
struct Lengths {
    Lengths() = default;
    Lengths(int source, int destination);

    int srcLength, dstLength;
    int srcReduced, dstReduced;  // the same ratio in lowest terms: a period, after which the pixels lie alike again

    double ratio() const { return static_cast<double>(srcReduced) / dstReduced; }
    bool halves() const { return srcReduced == 2 && dstReduced == 1; }
    Centres centres() const { return {dstLength, srcLength, ratio(), -0.5}; }

    /// The pixel that the centre of a position lies in; on a boundary the one before.
    int nearest(int position) const { return truncate((position + 0.5) * ratio() - 1e-10); }

    /// The source pixel that callers point at for a tile that begins at the position. It isn't always the whole part of the
    /// exact quotient.
    int origin(int position) const { return truncate(position * ratio()); }
};

/// Writes the pixel at or before the centre of each position, and calls setWeights(position, fraction) with how far the centre
/// lies behind that. The filter has halfLength taps on each side.
///
/// Centres far outside the source keep their fractions, but have the taps of those next to it.
template <class SetWeights> EdgeCounts resizeAxisSetup(Centres centres, int halfLength, int32_t* indices, SetWeights setWeights)
{
    for (int position = 0; position < centres.count; ++position) {
        indices[position] = static_cast<int32_t>(std::clamp(std::floor(centres.at(position)), -1.0, centres.srcLength - 1.0));
        setWeights(position, centres.fractionAt(position));
    }
    return centres.edgesAmong({0, centres.count}, halfLength);
}

/// The axis of a resize without a context, for an InterpolationKind with a kernel. Of the buffer it takes an index and a
/// fraction for each position, and unless the kind is linear a weight for each tap.
template <class Weight> Axis<Weight> interpolationAxis(int kind, const Centres& centres, WorkBuffer& work);

/// The same for resampleInFixedPoint().
Axis<float> fixedPointAxis(const Centres& centres, WorkBuffer& work);

}  // namespace qrai::resize
