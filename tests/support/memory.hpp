/// Memory that ends at a page that can't be touched, so that a function that reads or writes one byte too far is caught.
#pragma once

#include <cstddef>

namespace qrai::test {

/// Some bytes, which are 0 at first. For a context or a buffer that begins at an odd address, ask for some more than it needs.
class GuardedMemory {
public:
    explicit GuardedMemory(std::size_t bytes);
    GuardedMemory(const GuardedMemory& other);
    GuardedMemory& operator=(const GuardedMemory&) = delete;
    ~GuardedMemory();

    template <class T> operator T*() const { return reinterpret_cast<T*>(data); }

    char* data;
    std::size_t size;
};

}  // namespace qrai::test
