/// Memory for contexts and buffers.
#pragma once

#include "support/memory.hpp"

namespace qrai::test {

/// Memory of a reported size, whose end lies some bytes before an unreadable page: they move its start.
struct Reported : GuardedMemory {
    explicit Reported(std::size_t bytes, int slack = 0) : GuardedMemory(bytes + slack) {}

    template <class T> operator T*() const { return reinterpret_cast<T*>(data); }
};

}  // namespace qrai::test
