/// Periods and edges of axes, and the tables of the resizes without a context.
#include "resize/tables.hpp"

#include "resize/fixed_point.hpp"
#include "resize/weights.hpp"

#include <numeric>

namespace qrai::resize {

// Tries 1, 2, 3 and so on until that many steps come within 1e-10 of a whole number of pixels.
// With a step of 1.5, one gives 1.5 and two give 3, so the period is 2. If none does, the result
// is count, but never less than 1.
int Centres::period() const
{
    const auto isWhole = [](double pixels) { return std::abs(pixels - std::floor(pixels + 0.5)) <= 1e-10; };
    int positions = 1;
    while (positions < count && !isWhole(positions * step)) ++positions;
    return positions;
}

// Counts inwards from each end up to the first position that isn't an edge there, so the centres
// must grow with the position. With halfLength 2 and 10 source pixels, centres below 1 are leading
// and those from 8 on trailing. In a very short source a position can be both.
EdgeCounts Centres::edgesAmong(Range positions, int halfLength) const
{
    EdgeCounts edges;
    while (edges.leading < positions.size() && at(positions.begin + edges.leading) < halfLength - 1) ++edges.leading;
    while (edges.trailing < positions.size() && at(positions.end - 1 - edges.trailing) >= srcLength - halfLength) ++edges.trailing;
    return edges;
}

// For 6 to 4 the divisor is 2, which leaves 3 to 2. The lengths must not both be 0, since the
// divisor would be 0 too.
Lengths::Lengths(int source, int destination)
    : srcLength(source), dstLength(destination), srcReduced(source / std::gcd(source, destination)),
      dstReduced(destination / std::gcd(source, destination))
{
}

namespace {

/// A position that has the fraction of the one a period earlier gets a copy of its weights.
template <class Weight> const Weight* weightsFor(int kind, const Centres& centres, const Weight* fractions, WorkBuffer& work)
{
    if (kind == InterpolationLinear) return fractions;
    const Kernel kernel = Kernel::ofKind(kind);
    const ptrdiff_t taps = 2 * kernel.reach, period = centres.period();
    Weight* const weights = work.take<Weight>(Size(centres.count) * taps);
    for (ptrdiff_t i = 0; i < centres.count; ++i) {
        Weight* const own = weights + i * taps;
        // Periods are found with a tolerance, so the fractions are compared as well: only equal
        // ones share weights.
        if (i >= period && fractions[i] == fractions[i - period]) std::copy_n(own - period * taps, taps, own);
        else if (isCubic(kind)) singleCallCubicWeights(kernel.cubic, fractions[i], own);
        else singleCallLanczosWeights(fractions[i], own);
    }
    return weights;
}

/// round(fraction) is the Weight that stands for a fraction.
template <class Weight, class Round> Axis<Weight> axisFor(int kind, const Centres& centres, WorkBuffer& work, Round round)
{
    const int halfLength = reachOf(kind);
    int32_t* const indices = work.take<int32_t>(centres.count);
    Weight* const fractions = work.take<Weight>(centres.count);
    const EdgeCounts edges =
        resizeAxisSetup(centres, halfLength, indices, [&](int position, double fraction) { fractions[position] = round(fraction); });
    // The first tap lies halfLength - 1 pixels before the index: with 4 taps, index 5 stands for
    // pixels 4 to 7.
    return {.count = centres.count,
            .taps = 2 * halfLength,
            .indices = indices,
            .shift = 1 - halfLength,
            .weights = weightsFor(kind, centres, fractions, work),
            .isLinear = kind == InterpolationLinear,
            .source = {0, centres.srcLength - 1},
            .leading = edges.leading,
            .trailing = edges.trailing};
}

}  // namespace

template <class Weight> Axis<Weight> interpolationAxis(int kind, const Centres& centres, WorkBuffer& work)
{
    return axisFor<Weight>(kind, centres, work, [](double fraction) { return static_cast<Weight>(fraction); });
}

template Axis<float> interpolationAxis(int, const Centres&, WorkBuffer&);
template Axis<double> interpolationAxis(int, const Centres&, WorkBuffer&);

// For the linear kind the fractions themselves become the weights, so rounding them here is
// enough.
Axis<float> fixedPointAxis(const Centres& centres, WorkBuffer& work)
{
    return axisFor<float>(InterpolationLinear, centres, work, [](double fraction) { return fixedPointWeight(fraction); });
}

}  // namespace qrai::resize
