/// The fast forms of the extremes under a mask, which take its pixels in any order and some of them twice. That gives the same
/// bits as any definition for integers, and for floats that are ordinary: no NaN, no infinity and no -0.
///
/// Better is Larger or Smaller: the value that is held stays unless the next is better.
#pragma once

#include "core/reduce.hpp"
#include "filter/morphology/walk.hpp"

#include <span>

namespace qrai::morphology {

/// Neighbouring elements in a row of a mask that are all set.
struct Run {
    int y, x, length;
};

/// The runs of a mask in the order of reading, cut to the longest length. There are none if they are many and memory is lacking.
class Runs {
public:
    Runs(const uint8_t* mask, RoiSize size, int longest)
    {
        std::size_t count = 0;
        forEach(mask, size, longest, [&](Run) { ++count; });
        if (count > std::size(few)) many = scratch<Run>(count);
        Run* next = count > std::size(few) ? many.get() : few;
        if (!next) return;
        all = {next, count};
        forEach(mask, size, longest, [&](Run run) { *next++ = run; });
    }

    std::span<Run> all;

private:
    template <class Use> static void forEach(const uint8_t* mask, RoiSize size, int longest, Use use)
    {
        for (int y = 0; y < size.height; ++y, mask += size.width)
            for (int x = 0; x < size.width;) {
                const uint8_t* const first = mask + x;
                const int length = static_cast<int>(std::find(first, first + std::min(longest, size.width - x), 0) - first);
                if (length > 0) use(Run{y, x, length});
                x += std::max(length, 1);
            }
    }

    Run few[512];
    Scratch<Run> many;
};

/// Under a mask that is set throughout.
template <class Better, class T> StatusCode foldRectangle(const Task<T>& task);

/// Under the runs, at least one, which it sorts.
template <class Better, class T> StatusCode foldRuns(const Task<T>& task, std::span<Run> runs);

/// Calls use(first, count) for the elements of row j that the runs cover while they move down so many rows, each for a strip of
/// the first window's row. It gives no others, and hardly any twice.
template <class Use>
void forCovered(const SlidingWindows& windows, std::span<const Run> runs, int64_t height, ptrdiff_t j, Strip strip, Use use)
{
    ptrdiff_t seenFirst = 0, seenEnd = 0;
    for (const Run& run : runs) {
        if (j < run.y || j >= run.y + height) continue;
        const ptrdiff_t first = strip.first + windows.layout.rowLength(run.x);
        const ptrdiff_t end = first + windows.layout.rowLength(run.length - 1) + strip.count;
        if (first > seenEnd || end < seenFirst) seenFirst = seenEnd = first;
        if (first < seenFirst) use(first, seenFirst - first);
        if (seenEnd < end) use(seenEnd, end - seenEnd);
        seenFirst = std::min(seenFirst, first);
        seenEnd = std::max(seenEnd, end);
    }
}

}  // namespace qrai::morphology
