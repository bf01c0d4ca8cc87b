/// Tables with an entry for each value that an integer element can have, the lowest value first.
#pragma once

#include "core/image.hpp"
#include "core/memory.hpp"
#include "core/rounding.hpp"

namespace qrai {

template <class T> inline constexpr int valueCount = 1 << 8 * sizeof(T);

/// The memory of such a table. That for 8-bit elements needs no allocation, so that it always exists.
template <class T, class Entry> class ValueTable {
public:
    Entry* entries() { return isSmall ? own : allocated.get(); }

private:
    static constexpr bool isSmall = sizeof(T) == 1;
    Entry own[isSmall ? valueCount<T> : 1];
    Scratch<Entry> allocated = isSmall ? nullptr : scratch<Entry>(valueCount<T>);
};

/// Counts how often each value occurs in one channel, whose elements lie stride elements apart.
template <class T, class Counter> void countValues(RoiSize roi, Image<const T> channel, int stride, Counter* counters)
{
    std::fill_n(counters, valueCount<T>, Counter{0});
    if constexpr (sizeof(T) == 1) {
        // Equal neighbours wait for each other's counter, unless several tables take turns.
        constexpr int turns = 4;
        Counter tables[turns][valueCount<T>] = {};
        for (ptrdiff_t y = 0; y < roi.height; ++y) {
            const T* const row = channel.row(y);
            ptrdiff_t x = 0;
            for (; x + turns <= roi.width; x += turns)
                for (int i = 0; i < turns; ++i) ++tables[i][row[(x + i) * stride]];
            for (; x < roi.width; ++x) ++counters[row[x * stride]];
        }
        for (const auto& table : tables)
            for (int v = 0; v < valueCount<T>; ++v) counters[v] += table[v];
    } else {
        Counter* const zero = counters - lowest<T>;
        for (ptrdiff_t y = 0; y < roi.height; ++y)
            for (ptrdiff_t x = 0; x < roi.width; ++x) ++zero[channel.row(y)[x * stride]];
    }
}

}  // namespace qrai
