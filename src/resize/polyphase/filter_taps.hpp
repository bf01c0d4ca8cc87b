/// The taps of the filter resize: whole 512ths, for each position of a period.
#pragma once

#include "core/memory.hpp"
#include "resize/tables.hpp"

namespace qrai::resize {

inline constexpr int filterBits = 9;  // the taps of a position add up to 2^filterBits

/// The filter has three lobes on each side, which are stretched in a reduction.
struct FilterAxis : Lengths {
    static constexpr int lobes = 3;

    bool shrinks() const { return srcLength > dstLength; }
    bool isPlain() const { return srcLength == dstLength; }

    /// The taps on each side of the pixel at or before a position's centre.
    int64_t halfWidth() const { return shrinks() ? int64_t{lobes} * srcReduced / dstReduced : lobes; }
    int64_t tapCount() const { return 2 * halfWidth() + 1; }

    /// A phase has its taps and a 0 behind them, so that they can be taken in pairs.
    int64_t pitch() const { return tapCount() + 1; }

    Offset<int32_t> origins = {};  // that pixel, for each phase, counted from the start of the period
    Offset<int16_t> taps = {};     // the magnitudes of a phase's add up to less than 2^15
};

/// Fills the tables of an axis for a ResizeFilterType. It needs room for tapCount() floats on the way.
void makeFilterTaps(const FilterAxis& axis, int type, int32_t* origins, int16_t* taps, float* room);

}  // namespace qrai::resize
