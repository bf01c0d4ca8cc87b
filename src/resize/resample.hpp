/// The separable resampler: linear, cubic, Lanczos and antialiasing resizes are all this, with other tables.
///
/// A sample of the destination is a weighted sum down the rows of weighted sums along them. Both are doubles, added tap after
/// tap. The sums along the rows are rounded to floats, unless the pixel lies in an edge row or an edge column, or T is double.
///
///     resample<uint8_t>({samplingOf(C3), dst, src, columns, rows, storeTiesToEven});
///
/// It needs no buffer: it makes the destination in strips, whose tables and filtered rows lie on the stack, in up to 56 KiB.
#pragma once

#include "resize/axis.hpp"
#include "resize/plane.hpp"

namespace qrai::resize {

/// Whether the weights are floats, and sums are rounded to floats on the way.
template <class T> constexpr bool hasFloats = !std::is_same_v<T, double>;

/// For uint8_t, uint16_t, int16_t, float and double. The images don't overlap. Either both axes are linear or neither is.
template <class T> struct Resampling {
    Sampling sampling;
    Image<T> dst;
    Image<const T> src;
    Axis<RealFor<T>> columns, rows;
    StoreRule store;
    double start = -0.0;  // of a weighted sum: -0 leaves the first product as it is, +0 keeps -0 out of the result

    /// Whether the sums down the rows are rounded to floats after every tap, unless T is double. Not for linear axes.
    bool roundsEveryRow = false;

    /// Whether taps that fall on one pixel add their weights before they multiply it, so that an infinity there stays one. That
    /// is done above the source, and beside it in the rows that are no edges. For few taps, on axes that aren't ragged.
    bool mergesTaps = false;

    bool mergesRows(int y) const { return mergesTaps && rows.firstTap(y) < rows.source.first; }
    bool mergesColumns(int x, int y) const { return mergesTaps && columns.isEdge(x) && !rows.isEdge(y); }
};

template <class T> void resample(Resampling<T> job);

/// One sample by the definition. Every faster way gives the same bits.
template <class T> T resampled(const Resampling<T>& job, int x, int y, int channel);

}  // namespace qrai::resize
