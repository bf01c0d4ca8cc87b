/// The one file of the tests that talks to the operating system, whose headers would take many good names from the others.
#include "support/memory.hpp"

#include <cstring>
#include <new>

#ifdef _WIN32
#include <windows.h>
#else
#include <sys/mman.h>
#include <unistd.h>
#endif

namespace qrai::test {
namespace {

#ifdef _WIN32

std::size_t pageSize() { return 4096; }

char* mapWithGuard(std::size_t bytes)
{
    void* start = VirtualAlloc(nullptr, bytes + pageSize(), MEM_RESERVE, PAGE_NOACCESS);
    // Windows refuses to commit 0 bytes, so an empty block has only its guard page reserved.
    if (!start || (bytes && !VirtualAlloc(start, bytes, MEM_COMMIT, PAGE_READWRITE))) throw std::bad_alloc();
    return static_cast<char*>(start);
}

void unmapWithGuard(char* start, std::size_t) { VirtualFree(start, 0, MEM_RELEASE); }

#else

std::size_t pageSize() { return sysconf(_SC_PAGESIZE); }

char* mapWithGuard(std::size_t bytes)
{
    void* start = mmap(nullptr, bytes + pageSize(), PROT_NONE, MAP_PRIVATE | MAP_ANONYMOUS, -1, 0);
    // The whole range starts out closed, and mprotect opens all of it but the last page.
    if (start == MAP_FAILED || mprotect(start, bytes, PROT_READ | PROT_WRITE)) throw std::bad_alloc();
    return static_cast<char*>(start);
}

void unmapWithGuard(char* start, std::size_t bytes) { munmap(start, bytes + pageSize()); }

#endif

std::size_t inWholePages(std::size_t bytes) { return (bytes + pageSize() - 1) / pageSize() * pageSize(); }

}  // namespace

// The block ends where the whole pages end, so the next byte is the first of the guard page. With
// pages of 4096, 100 bytes begin at offset 3996.
GuardedMemory::GuardedMemory(std::size_t bytes) : data(mapWithGuard(inWholePages(bytes)) + inWholePages(bytes) - bytes), size(bytes) {}

GuardedMemory::GuardedMemory(const GuardedMemory& other) : GuardedMemory(other.size) { std::memcpy(data, other.data, size); }

// Works out the start of the mapping again from data and size, so neither may change while the
// object lives.
GuardedMemory::~GuardedMemory() { unmapWithGuard(data + size - inWholePages(size), inWholePages(size)); }

}  // namespace qrai::test
