/// The walk down a strip that has each source row filtered once, into a ring of lines.
#pragma once

#include "core/image.hpp"
#include "resize/axis.hpp"

#include <array>

namespace qrai::resize {

/// With the tables of a strip, a ring of this size stays in the nearest cache.
inline constexpr int ringBytes = 24 * 1024;

/// How many lines a ring needs if they come a batch at a time.
constexpr int ringLines(int taps, int batch) { return (taps + 2 * (batch - 1)) / batch * batch; }

/// The most samples that those lines have room for.
template <class Sum> constexpr int longestLine(int taps, int batch) { return ringBytes / int{sizeof(Sum)} / ringLines(taps, batch); }

/// The source rows that some rows of the destination need, each once, in order. After the last it repeats that one.
template <class Weight> class NeededRows {
public:
    NeededRows(const Axis<Weight>& axis, Range rows) : axis(axis), rows(rows), row(axis.firstTap(rows.begin)), end(row + axis.taps) {}

    ptrdiff_t next()
    {
        while (row == end && rows.size() > 1) {
            const int64_t first = axis.firstTap(++rows.begin);
            row = std::max(row, first);
            end = first + axis.taps;
        }
        return static_cast<ptrdiff_t>(axis.source.nearest(row < end ? row++ : end - 1));
    }

private:
    const Axis<Weight>& axis;
    Range rows;        // of the destination, from the one whose taps are being handed out
    int64_t row, end;  // those of its taps that are still to come
};

/// Goes down some rows of a rising axis. The lines of the ring lie pitch vectors apart.
///
/// filter(sources, upcoming, lines) fills a batch of lines from as many source rows, and is told those of the next batch.
/// blend(y, lines) makes row y from the lines of its taps, or returns false. That ends the walk, which returns the first row
/// that hasn't been made.
template <int batch, class Weight, class T, class V, class Filter, class Blend>
int walkRing(const Axis<Weight>& axis, Range rows, Image<const T> src, V* ring, int pitch, Filter filter, Blend blend)
{
    const int taps = axis.taps, size = ringLines(taps, batch);
    assert(taps <= fewTaps && size * pitch * sizeof(V) <= ringBytes);
    const V* lines[ringLines(fewTaps, batch) + fewTaps];  // round the ring and further, so that any taps lie side by side
    for (int i = 0; i < size + taps; ++i) lines[i] = ring + (i < size ? i : i - size) * pitch;

    NeededRows needed(axis, rows);
    std::array<const T*, batch> upcoming;
    for (const T*& row : upcoming) row = src.row(needed.next());

    int top = 0, free = 0, ready = 0;  // the line of the first tap, the next to be filled, and how many lie between
    for (int y = rows.begin; y < rows.end; ++y) {
        if (y > rows.begin) {
            const int left = static_cast<int>(std::min<int64_t>(axis.firstTap(y) - axis.firstTap(y - 1), taps));
            top += top + left < size ? left : left - size;
            ready -= left;
        }
        for (; ready < taps; ready += batch) {
            const std::array<const T*, batch> sources = upcoming;
            for (const T*& row : upcoming) row = src.row(needed.next());
            filter(sources, upcoming, ring + free * pitch);
            free = free + batch < size ? free + batch : 0;
        }
        if (!blend(y, lines + top)) return y;
    }
    return rows.end;
}

}  // namespace qrai::resize
