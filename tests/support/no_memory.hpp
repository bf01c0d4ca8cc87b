/// For functions that promise not to fail for want of memory.
#pragma once

namespace qrai::test {

/// While it lives the library gets no memory. On Windows, where a program can't step in between, nothing changes.
struct NoMemory {
    NoMemory();
    ~NoMemory();
};

}  // namespace qrai::test
