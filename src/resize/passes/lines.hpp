/// Lines of sums along the rows, and how they become rows of the destination.
#pragma once

#include "resize/passes/destination.hpp"
#include "resize/passes/vectors.hpp"
#include "resize/resample.hpp"

namespace qrai::resize {

/// A line holds a double for each sample of a strip's row, and is padded to an even number of vectors.
constexpr int vectorsInLine(int samples) { return (samples + floatLanes - 1) / floatLanes * 2; }

/// Stores a line as row y of the strip.
template <class T> void storeLine(const Destination<T>& dst, Range strip, int y, const Doubles* line, StoreRule rule);

/// Stores the weighted sum of the lines that belong to the taps of row y.
template <class T> void blendLines(const Resampling<T>& job, const Destination<T>& dst, Range strip, int y, const Doubles* const* lines);

}  // namespace qrai::resize
