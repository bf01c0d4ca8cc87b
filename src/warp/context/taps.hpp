/// The plain form of interpolating with a border, which holds every rule for edges.
#pragma once

#include "core/border.hpp"
#include "warp/context/context.hpp"
#include "warp/context/kernels.hpp"

namespace qrai::warp {

/// A position beyond the range of an int counts as the end of that range, and a NaN as its beginning.
inline double withinInts(double position) { return lesser<double>(greater<double>(position, INT_MIN), INT_MAX); }

/// The taps of a position along one axis.
template <class Kernel> struct TapRun {
    ptrdiff_t first;
    decltype(std::declval<Kernel>().weights(0.0, 0.0)) weights;
};

/// What a warp sees of the source.
template <class Kernel> struct Bordered {
    Bordered(const Job& job, const Kernel& kernel)
        : job(job), kernel(kernel), reach(reachBeyond(job.context.interpolation)),
          columns(job.context.border, job.context.srcSize.width, BorderSideLeft, reach.left, BorderSideRight, reach.right),
          rows(job.context.border, job.context.srcSize.height, BorderSideTop, reach.top, BorderSideBottom, reach.bottom)
    {
    }

    /// In a smaller source no pixel is an inner one, whatever the regions say.
    bool holdsAllTaps() const { return std::min(columns.end - columns.first, rows.end - rows.first) >= Kernel::taps; }

    /// The first tap as an index. Once all taps lie on one side of the axis, it doesn't matter how far.
    static ptrdiff_t indexOf(double first, const BorderAxis& axis)
    {
        return static_cast<ptrdiff_t>(std::clamp(first, static_cast<double>(axis.first - Kernel::taps), static_cast<double>(axis.end)));
    }

    /// Where rounding has put an inner position too near the edge, its taps move inward, and the curve through them is evaluated
    /// off its middle.
    TapRun<Kernel> tapsAt(double given, const BorderAxis& axis, bool isInner) const
    {
        const double position = withinInts(given);
        double first = Kernel::cell(position) - Kernel::before;
        if (isInner && position == given)
            first = std::clamp(first, static_cast<double>(axis.first), static_cast<double>(axis.end - Kernel::taps));
        return {indexOf(first, axis), kernel.weights(position, first)};
    }

    const Job& job;
    const Kernel kernel;
    const BorderSize reach;
    const BorderAxis columns, rows;
};

/// One pixel anywhere.
template <class T, class Sum, class Kernel> void interpolateOne(const Bordered<Kernel>& source, Point position, bool isInner, char* pixel)
{
    constexpr int taps = Kernel::taps;
    const Job& job = source.job;
    const auto across = source.tapsAt(position.x, source.columns, isInner), down = source.tapsAt(position.y, source.rows, isInner);

    const char* window[taps][taps];
    for (int row = 0; row < taps; ++row)
        for (int column = 0; column < taps; ++column) {
            const ptrdiff_t x = across.first + column, y = down.first + row;
            const bool isConstant = source.columns.isConstant(x) || source.rows.isConstant(y);
            window[row][column] = isConstant ? job.context.borderPixel : job.src.pixel(0, source.columns.source(x), source.rows.source(y));
        }

    for (int channel = 0; channel < job.context.channels; ++channel) {
        const auto tap = [&](int row, int column) -> double { return load<T>(window[row][column] + channel * sizeof(T)); };
        store(pixel + channel * sizeof(T), elementOf<T, RoundModeEven>(Sum::template of<T>(tap, across.weights, down.weights)));
    }
}

}  // namespace qrai::warp
