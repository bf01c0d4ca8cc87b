/// The passes of the resampler and of the area average. Each makes a part of the destination with the bits of the definition: some
/// columns from top to bottom, unless it says otherwise.
///
/// They are built of the other headers here. Sums along the rows come from columns.hpp (lanes are rows) or windows.hpp (lanes are
/// samples); ring.hpp keeps them; lines.hpp adds them down the rows, or estimates.hpp does both in floats; destination.hpp stores.
#pragma once

#include "resize/area.hpp"
#include "resize/passes/estimates.hpp"
#include "resize/resample.hpp"

namespace qrai::resize {

/// Serves every job with few taps in its rows' axis, on every processor. The columns are all edges, or none of them is.
template <class T> void resampleByColumns(const Resampling<T>& job, Range columns, bool areEdges);

/// The same for more taps than that.
template <class T> void resampleManyRows(const Resampling<T>& job, Range columns, bool areEdges);

/// Two to four times as fast, for columns that are no edges; but only with few taps, up to moderate reductions, and on
/// processors that permute wide vectors. Returns the first column that it hasn't made.
template <class T> int resampleByWindows(const Resampling<T>& job, Range columns);

/// Three times as fast as the others, for strong reductions of bytes: those that have a margin. Makes all columns of the rows from
/// the first one on, and returns the row that it stopped at because too much was in doubt.
Margin marginOfBands(const Resampling<uint8_t>& job);
int resampleByBands(const Resampling<uint8_t>& job, int firstRow, Margin margin);

/// Linear resizes of bytes by simple ratios, edges included. Returns the first column that it hasn't made.
int resampleInParts(const Resampling<uint8_t>& job);

/// Bytes at half their size each way: the linear resize, and the area average. Return whether the job is of that kind.
bool resampleByHalving(const Resampling<uint8_t>& job);
bool averageByHalving(const Averaging<uint8_t>& job);

/// The area average of bytes whose cells have up to four pixels each way. Returns the first column that it hasn't made.
int averageSmallCells(const Averaging<uint8_t>& job);

}  // namespace qrai::resize
