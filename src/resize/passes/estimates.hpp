/// Weighted sums of bytes are estimated in floats. Only the few that land near a step of the store are made again.
#pragma once

#include "core/function_ref.hpp"
#include "resize/passes/destination.hpp"
#include "resize/passes/windows.hpp"
#include "resize/resample.hpp"

#include <bit>

namespace qrai::resize {

inline constexpr int estimateBatch = 4;  // of source rows that are filtered at once

/// So many are made exactly where estimates have failed: they are likely to fail again in the next rows.
inline constexpr int rowsWithoutEstimates = 64;

struct Margin {
    /// How far an estimate can lie from the sum of the definition, in units of 2^-16; or 0 if that is too far to be of use.
    int units = 0;

    /// Whether the sums that there can be lie so far apart that one near a step is on it. Simple ratios put many there.
    bool nearMeansOn = false;
};

/// Whether the rule steps at multiples of 2^-8, or a nudge before them.
inline bool hasCoarseSteps(const StoreRule& rule) { return std::fmod(rule.lift, 0x1p-8) < 1e-6; }

/// Half the last bit of floats from 1 up to that size, in the units of a margin.
inline float roundingBelow(float largest) { return static_cast<float>(std::bit_floor(static_cast<unsigned>(largest))) / 256; }

Margin marginOf(const Resampling<uint8_t>& job, Range columns);

/// Makes a sample by the definition.
using Exactly = FunctionRef<uint8_t(int x, int y, int channel)>;

/// Makes rows of the strip, and returns the first that it hasn't made: one with too many doubts. The lines of the ring are padded
/// to four vectors. Samples in doubt are made by exactly().
int resampleByEstimates(const Resampling<uint8_t>& job, const Destination<uint8_t>& dst, const Windows& windows, Range strip, Range rows,
                        Margin margin, Floats* ring, Exactly exactly);

/// Stores a line of estimates as row y of the strip, unless too many are in doubt. It is padded to four vectors.
bool storeEstimates(const Resampling<uint8_t>& job, const Destination<uint8_t>& dst, Range strip, int y, const Floats* line, Margin margin,
                    Exactly exactly);

}  // namespace qrai::resize
