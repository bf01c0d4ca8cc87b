/// The plain form of sampling, for one pixel anywhere. It holds every rule for edges.
#pragma once

#include "resize/axis.hpp"
#include "warp/kernels.hpp"
#include "warp/planes.hpp"

namespace qrai::warp {

using resize::Extent;

/// A position beyond the range of an int counts as the end of that range, and a NaN as its beginning.
inline double withinInts(double position) { return lesser<double>(greater<double>(position, INT_MIN), INT_MAX); }

/// The index of a tap that a constant stands in for.
inline constexpr int64_t constantTap = lowest<int64_t>;

/// The taps of a position along one axis.
template <class Kernel> struct Taps {
    std::array<int64_t, Kernel::taps> index;
    Weights<Kernel> weights;

    bool areNeighbours() const { return index.back() == index.front() + (Kernel::taps - 1); }
};

/// The extent has the pixels that lie in memory. For taps to move, it has to hold them all.
template <class Kernel> [[gnu::noinline]] Taps<Kernel> tapsAt(const Kernel& kernel, double position, Extent source, AtEdges rule)
{
    position = withinInts(position);
    auto first = static_cast<int64_t>(Kernel::cell(position)) - Kernel::before;
    if (rule == AtEdges::takeEdge || rule == AtEdges::moveInward) {
        const int64_t fitting = std::clamp(first, source.first, source.last - (Kernel::taps - 1));
        if (rule == AtEdges::takeEdge && first != fitting) position = static_cast<double>(first < fitting ? source.first : source.last);
        first = fitting;
    }

    Taps<Kernel> taps;
    for (int i = 0; i < Kernel::taps; ++i) {
        const int64_t nearest = source.nearest(first + i);
        taps.index[i] = rule == AtEdges::constant && nearest != first + i ? constantTap : nearest;
    }
    taps.weights = kernel.weights(Kernel::fraction(position, static_cast<double>(first)));
    return taps;
}

/// Writes pixel (x, y). The constant is a pixel too, or null where no tap asks for it.
template <class T, class Sum, int roundMode, class Kernel>
void sumTaps(const SourcePlanes& src, const char* constant, const Taps<Kernel>& across, const Taps<Kernel>& down,
             const DestinationPlanes& dst, int64_t x, int64_t y)
{
    for (int plane = 0; plane < src.format.planes; ++plane) {
        const char* window[Kernel::taps][Kernel::taps];
        for (int row = 0; row < Kernel::taps; ++row)
            for (int column = 0; column < Kernel::taps; ++column) {
                const bool isConstant = constant && (across.index[column] == constantTap || down.index[row] == constantTap);
                window[row][column] = isConstant ? constant : src.pixel(plane, across.index[column], down.index[row]);
            }

        char* const pixel = dst.pixel(plane, x, y);
        for (int channel = 0; channel < src.format.layout.processed; ++channel) {
            const auto tap = [&](int row, int column) -> double { return load<T>(window[row][column] + channel * sizeof(T)); };
            store(pixel + channel * sizeof(T), elementOf<T, roundMode>(Sum::template of<T>(tap, across.weights, down.weights)));
        }
    }
}

}  // namespace qrai::warp
