/// The resize of a region of a packed 4:2:2 picture by two factors. Each kind has a way of its own to lay the destination over the
/// source, and all add up their positions step by step: the roundings of that are part of the result.
#pragma once

#include "core/memory.hpp"
#include "resize/axis.hpp"
#include "resize/video/planes.hpp"

namespace qrai::resize::video {

/// One axis of a plane. Samples count from the region's first, which the source pointer stands at.
struct ScaledAxis {
    int count;   // of positions
    int length;  // of the region
    Extent image;
    double factor;

    /// What lies so little before a sample counts as on it.
    static constexpr double tolerance = 1e-7;

    /// Calls use(position, place, sample) in order, with the sample at or before the place. Only a destination that has been
    /// raised to its least size has places beyond the region; they take its last sample.
    template <class Use> void forEachPlace(double place, double step, Use use) const
    {
        for (int position = 0; position < count; ++position, place += step) {
            if (place + tolerance >= length) place = length - 1;
            use(position, place, static_cast<int>(place + tolerance));
        }
    }

    /// The same where the first position lies on the first sample, and the last on about the last.
    template <class Use> void forEachPlaceBetweenEnds(Use use) const
    {
        forEachPlace(0, length * factor > 1 ? (length - 1) / (length * factor - 1) : 0, use);
    }
};

struct Scaling {
    Planes planes;
    std::array<ScaledAxis, 2> columns;  // of each plane
    ScaledAxis rows;
};

/// They allocate their tables, and write nothing if that fails. For the cubic, the image has four samples or more on each axis.
/// For the means, no factor is above 1.
StatusCode scaleByCubic(const Scaling& job);
StatusCode scaleByMeans(const Scaling& job);

}  // namespace qrai::resize::video
