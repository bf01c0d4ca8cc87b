/// The walk that replaces elements by entries of a table.
#pragma once

#include "core/image.hpp"

namespace qrai {

/// Sets one channel of a row of pixels to the table's entries for a channel of another: the entry at element & mask. The
/// channels' elements lie dstElements and srcElements apart.
template <class Index, class Entry>
void lookUp(ptrdiff_t count, Entry* dst, int dstElements, const Index* src, int srcElements, const Entry* table, Index mask)
{
#pragma GCC unroll 8
    for (ptrdiff_t i = 0; i < count; ++i) dst[i * dstElements] = table[src[i * srcElements] & mask];
}

}  // namespace qrai
