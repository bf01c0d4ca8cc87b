/// From positions in the source to pixels of the destination.
#pragma once

#include "warp/planes.hpp"
#include "warp/positions.hpp"

namespace qrai::warp {

/// The gate that only NaNs fail: for positions that lie in the source but for rounding, where a test would leave holes.
inline constexpr Box everywhere{-HUGE_VAL, -HUGE_VAL, HUGE_VAL, HUGE_VAL};

/// The order of the terms of a linear interpolation.
enum class LinearOrder { byRows, fromCorner };

struct Cells;

class Sampler {
public:
    /// The source has as many columns and rows as the InterpolationKind has taps, unless that repeats the edges. A position
    /// outside the gate leaves its pixel alone, and one outside the source counts as that on its nearest edge.
    Sampler(const SourcePlanes& src, RoiSize srcSize, const DestinationPlanes& dst, int kind, Box gate, LinearOrder order);

    /// Writes count pixels from (x, y) on. Returns those that failed the gate.
    PixelSet operator()(const Positions& positions, int count, int64_t x, int64_t y) const;

    /// The code for one type, layout and kind. Lanczos has no stage, and for doubles only the plain form.
    struct Method {
        void (*plain)(const SourcePlanes& src, RoiSize srcSize, Point position, const DestinationPlanes& dst, int64_t x, int64_t y);
        PixelSet (*locate)(const SourcePlanes& src, Box inner, const Positions& positions, int count, Cells& cells) = nullptr;
        void (*blend)(Image<const char> plane, const Cells& cells, int count, char* pixels) = nullptr;
        int before = 0;
        RoiSize read = {1, 1};
        PixelSet (*staged)(const SourcePlanes& src, RoiSize srcSize, const Positions& positions, PixelSet chosen, Cells& cells,
                           const DestinationPlanes& dst, int64_t x, int64_t y) = nullptr;
    };

private:
    SourcePlanes src;
    RoiSize srcSize;
    DestinationPlanes dst;
    Method method;
    Box gate, inner;
};

}  // namespace qrai::warp
