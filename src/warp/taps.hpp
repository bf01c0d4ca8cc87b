/// The plain form of sampling, for one pixel anywhere. It holds every rule for edges.
#pragma once

#include "resize/axis.hpp"
#include "warp/kernels.hpp"
#include "warp/planes.hpp"

namespace qrai::warp {

using resize::Extent;

/// A position beyond the range of an int counts as the end of that range, and a NaN as its beginning.
template <class R> QRAI_INLINE R withinInts(R position) { return clamped(position, INT_MIN, INT_MAX); }

/// A position outside a source of so many pixels becomes that on its nearest edge, and a NaN the first pixel.
template <class R> QRAI_INLINE R movedInto(int pixels, R position) { return clamped(position, 0, pixels - 1); }

/// Where the taps of a position begin along one axis, and what their weights rest on.
template <class R> struct Cell {
    R first, fraction;
};

/// For a position or a vector of them. The extent has the pixels that lie in memory. For taps to move, it has to hold them all.
template <class Kernel, class R> QRAI_INLINE Cell<R> cellAt(R position, Extent source, AtEdges rule)
{
    position = withinInts(position);
    R first = Kernel::cell(position) - Kernel::before;
    if (rule == AtEdges::takeEdge || rule == AtEdges::moveInward) {
        const R fitting = clamped(first, source.first, source.last - (Kernel::taps - 1));
        if (rule == AtEdges::takeEdge) position = first > fitting ? broadcast<R>(source.last) : position;
        first = fitting;
    }
    return {first, Kernel::fraction(position, first)};
}

/// The index of a tap that a constant stands in for.
inline constexpr int64_t constantTap = lowest<int64_t>;

/// The pixel that is read in place of one that may lie outside.
inline int64_t tapIndex(int64_t pixel, Extent source, AtEdges rule)
{
    const int64_t nearest = source.nearest(pixel);
    return rule == AtEdges::constant && nearest != pixel ? constantTap : nearest;
}

/// The taps of a position along one axis.
template <class Kernel> struct Taps {
    std::array<int64_t, Kernel::taps> index;
    Weights<Kernel> weights;

    bool areNeighbours() const { return index.back() == index.front() + (Kernel::taps - 1); }
};

template <class Kernel> [[gnu::noinline]] Taps<Kernel> tapsAt(const Kernel& kernel, double position, Extent source, AtEdges rule)
{
    const auto [first, fraction] = cellAt<Kernel>(position, source, rule);
    Taps<Kernel> taps;
    for (int i = 0; i < Kernel::taps; ++i) taps.index[i] = tapIndex(static_cast<int64_t>(first) + i, source, rule);
    taps.weights = kernel.weights(fraction);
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
