/// Sums along rows in vectors whose lanes are rows. A tap is then a whole vector wherever it lies, and each lane adds up what
/// the definition does, in its order.
///
/// Some rows are turned into columns, a chunk of pixels at a time; the sums are formed; and they are turned back into lines.
#pragma once

#include "resize/passes/lines.hpp"

namespace qrai::resize {

inline constexpr int chunkColumns = 16 * 1024 / sizeof(Doubles);

/// Lane r of column i becomes element i of row r.
template <class T> void turnIntoColumns(Doubles* columns, const T* const* rows, int count);

/// Cuts the source of some positions into chunks of at most so many pixels, and calls use(chunk, open) for each, with the
/// positions that have pixels in it. pixelsOf(position) is an Extent that rises with the position.
template <class PixelsOf, class Use> void forEachChunk(Range positions, int most, PixelsOf pixelsOf, Use use)
{
    const int64_t last = pixelsOf(positions.end - 1).last;
    Range open{positions.begin, positions.begin};
    for (int64_t first = pixelsOf(positions.begin).first; first <= last; first += most) {
        const Extent chunk{first, std::min(first + most - 1, last)};
        while (pixelsOf(open.begin).last < chunk.first) ++open.begin;
        while (open.end < positions.end && pixelsOf(open.end).first <= chunk.last) ++open.end;
        use(chunk, open);
    }
}

/// Fills the columns of a chunk of pixels, one for each element, gaps included. fetch(columns, pixels) does so for those that
/// the source has; the others repeat the nearest.
template <class V, class Fetch> void fillChunk(V* columns, Sampling sampling, Extent chunk, Extent source, Fetch fetch)
{
    const Extent present = source.nearest(chunk);
    const int64_t first = chunk.nearest(present.first) - chunk.first, last = first + present.size() - 1;
    fetch(columns + sampling.offset(first), present);

    const auto repeat = [&](int64_t pixel, int64_t from, int64_t end) {
        for (int channel = 0; channel < sampling.channels; ++channel) {
            const V column = columns[sampling.offset(pixel, channel)];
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
