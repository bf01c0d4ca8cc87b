/// For functions that promise not to fail for want of memory, and for those that are faster with it.
#pragma once

namespace qrai::test {

/// While it lives the library gets no memory. On Windows, where a program can't step in between, nothing changes.
struct NoMemory {
    NoMemory();
    ~NoMemory();

    /// Whether the library has wanted any.
    bool wasAsked() const;
};

}  // namespace qrai::test
