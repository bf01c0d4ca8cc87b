/// Sums along rows in vectors whose lanes are rows. A tap is then a whole vector wherever it lies, and each lane adds up what
/// the definition does, in its order.
///
/// Some rows are turned into columns, a chunk of pixels at a time; the sums are formed; and they are turned back into lines.
#pragma once

#include "resize/passes/destination.hpp"

namespace qrai::resize {

inline constexpr int chunkColumns = 16 * 1024 / sizeof(Doubles);

/// Lane r of column i becomes element i of row r.
template <class T> void turnIntoColumns(Doubles* columns, const T* const* rows, int count);

/// Fills the columns of a chunk of pixels, one for each element, gaps included. fetch(columns, pixels) does so for those that
/// the source has; the others repeat the nearest.
template <class Fetch> void fillChunk(Doubles* columns, Sampling sampling, Extent chunk, Extent source, Fetch fetch)
{
    const Extent present = source.nearest(chunk);
    const int64_t first = chunk.nearest(present.first) - chunk.first, last = first + present.size() - 1;
    fetch(columns + sampling.offset(first), present);

    const auto repeat = [&](int64_t pixel, int64_t from, int64_t end) {
        for (int channel = 0; channel < sampling.channels; ++channel) {
            const Doubles column = columns[sampling.offset(pixel, channel)];
            for (int64_t copy = from; copy < end; ++copy) columns[sampling.offset(copy, channel)] = column;
        }
    };
    if (first > 0) repeat(first, 0, first);
    if (last + 1 < chunk.size()) repeat(last, last + 1, chunk.size());
}

/// Lines that lie pitch vectors apart. Each batch of doubleLanes of them holds a column for each sample at first.
struct Lines {
    Doubles* first;
    ptrdiff_t pitch;

    Doubles* line(ptrdiff_t i) const { return first + i * pitch; }
    Lines batch(int i) const { return {line(i * doubleLanes), pitch}; }

    /// It lies in the square that it is going to be turned in.
    Doubles& column(unsigned sample) const { return line(sample % doubleLanes)[sample / doubleLanes]; }

    /// Turns the columns of the first batch into its lines.
    void turn(int samples) const;
};

}  // namespace qrai::resize
