/// The walk that replaces elements by entries of a table.
#pragma once

#include "core/image.hpp"

namespace qrai {

/// Sets each byte of dst to the table's entry for the same byte of src, which may be the same row. The table has 256 entries.
void lookUp(ptrdiff_t count, uint8_t* dst, const uint8_t* src, const uint8_t* table);

/// Sets one channel of a row of pixels to the table's entries for a channel of another: the entry at element & mask. The
/// channels' elements lie dstElements and srcElements apart.
template <class Index, class Entry>
void lookUp(ptrdiff_t count, Entry* dst, int dstElements, const Index* src, int srcElements, const Entry* table, Index mask)
{
    if constexpr (sizeof(Index) == 1 && std::is_same_v<Index, Entry>)
        if (dstElements == 1 && srcElements == 1 && mask == 255) return lookUp(count, dst, src, table);
#pragma GCC unroll 8
    for (ptrdiff_t i = 0; i < count; ++i) dst[i * dstElements] = table[src[i * srcElements] & mask];
}

}  // namespace qrai
