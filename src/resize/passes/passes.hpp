/// The passes of the resampler. Each makes some columns of the destination, from top to bottom, and all give the same bits.
#pragma once

#include "resize/area.hpp"
#include "resize/passes/destination.hpp"
#include "resize/resample.hpp"

namespace qrai::resize {

/// Serves every job with few taps in its rows' axis, on every processor. The columns are all edges, or none of them is.
template <class T> void resampleByColumns(const Resampling<T>& job, Range columns, bool areEdges);

/// The same for more taps than that.
template <class T> void resampleManyRows(const Resampling<T>& job, Range columns, bool areEdges);

/// Two to four times as fast, for columns that are no edges; but only with few taps, up to moderate reductions, and on
/// processors that permute wide vectors. Returns the first column that it hasn't made.
template <class T> int resampleByWindows(const Resampling<T>& job, Range columns);

/// The area average borrows from that for bytes and cells of up to four pixels each way. Returns the first column that it hasn't
/// made.
int averageSmallCells(const Averaging<uint8_t>& job);

}  // namespace qrai::resize
