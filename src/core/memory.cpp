/*
 * Allocates aligned blocks and frees them with the matching call, since std::free can't take what
 * _aligned_malloc returns.
 */
#include "core/memory.hpp"

#include <cstdlib>

namespace qrai {

void* qraMalloc(Size bytes)
{
    // std::aligned_alloc wants a multiple of the alignment, so 100 bytes become 128.
    const Size padded = bytes.roundedUp(alignment);
    if (!padded.fitsMemory() || !padded.inMemory()) return nullptr;
#ifdef _WIN32
    return _aligned_malloc(padded.inMemory(), alignment);
#else
    return std::aligned_alloc(alignment, padded.inMemory());
#endif
}

void qraFree(void* block)
{
#ifdef _WIN32
    _aligned_free(block);
#else
    std::free(block);
#endif
}

}  // namespace qrai
