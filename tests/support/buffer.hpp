/// Memory for a work buffer or a context, of exactly the reported size and full of garbage.
#pragma once

#include "support/memory.hpp"
#include "support/random.hpp"

#include <gtest/gtest.h>

#include <algorithm>
#include <cstring>

namespace qrai::test {

/// It ends at the unreadable page, or some bytes before it, which then have to be left alone.
class TestBuffer {
public:
    TestBuffer(Random& random, int size) : spare(random.between(0, 1) * random.between(0, 63)), memory(size + spare)
    {
        std::memset(memory.data, garbage, memory.size);
    }
    ~TestBuffer() { EXPECT_EQ(std::count(memory.data + memory.size - spare, memory.data + memory.size, garbage), spare); }

    template <class T> operator T*() const { return memory; }

private:
    static constexpr char garbage = 0x7B;
    int spare;
    GuardedMemory memory;
};

}  // namespace qrai::test
