/// Sums of windows along the rows of an image, made of the sums of its columns in float.
#pragma once

#include "core/sliding.hpp"
#include "filter/work_array.hpp"

namespace qrai {

inline constexpr int64_t exactInFloat = 1 << 24;  // up to here floats hold every integer

/// A running sum along each row: a float for images of integers, and a double for those of floats. Rows are added from the top
/// down. Some wait for others before their sums are handed over.
class RowSums {
public:
    /// Takes the sums of some whole pixels of row y.
    using Take = FunctionRef<void(ptrdiff_t y, ptrdiff_t first, ptrdiff_t count, const double* sums)>;

    /// By pairs, every second pixel of a row of integers, and a lone one, sees its sum before that is rounded to float. What memory
    /// there is, in the work buffer or else to be allocated, makes it faster.
    RowSums(const SlidingWindows& windows, bool ofIntegers, bool byPairs, WorkBuffer* work)
        : windows(windows), ofIntegers(ofIntegers), byPairs(byPairs), memory(roomToWait(work), work, alignment)
    {
    }

    /// Whether no step along a row rounds. Then any order gives the same sums, and the fastest is taken.
    bool areExact(const float* columns) const;

    void add(ptrdiff_t y, const float* columns, Take take);

    /// Hands over the rows that have waited for others.
    void finish(Take take);

private:
    static constexpr int together = nativeLanes<float>;  // so many rows are summed at once

    Size roomToWait(const WorkBuffer* work) const;
    template <int elements> void letWait(ptrdiff_t y, const float* columns);
    template <int elements> void sumWaiting(Take take);

    /// By how much each sum of a waiting row exceeds the one before. They fill whole vectors.
    float* changesOf(int row) const { return memory.data + row * step(); }
    ptrdiff_t step() const { return (windows.inRow() + together - 1) / together * together; }

    const SlidingWindows& windows;
    const bool ofIntegers, byPairs;
    const WorkArray<float> memory;
    std::array<ptrdiff_t, together> rows;
    int waiting = 0;
};

}  // namespace qrai
