/// Takes the place of the one allocator that the library calls.
#include "support/no_memory.hpp"

#include <cstdlib>

static bool isRefused = false, wasRefused = false;

qrai::test::NoMemory::NoMemory()
{
    isRefused = true;
    wasRefused = false;
}
qrai::test::NoMemory::~NoMemory() { isRefused = false; }
bool qrai::test::NoMemory::wasAsked() const { return wasRefused; }

#ifndef _WIN32
// A definition in the program is found before the C library's, provided it is exported. It calls
// posix_memalign, which returns 0 on success, since calling aligned_alloc would come back here.
extern "C" [[gnu::visibility("default")]] void* aligned_alloc(std::size_t boundary, std::size_t bytes) noexcept
{
    void* block = nullptr;
    wasRefused = wasRefused || isRefused;
    return isRefused || posix_memalign(&block, boundary, bytes) ? nullptr : block;
}
#endif
