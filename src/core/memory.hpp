/// Memory: the library's allocator, scratch memory that frees itself, and objects that live in memory of the caller's.
#pragma once

#include "core/size.hpp"

#include <memory>

namespace qrai {

inline constexpr int alignment = 64;

/// A block that starts at a multiple of 64 bytes, or null. The only place where the library asks the platform for anything.
void* qraMalloc(Size bytes);
void qraFree(void* block);

struct Release {
    void operator()(void* block) const { qraFree(block); }
};

/// Scratch memory for a number of elements, or null. It holds whatever the memory held before.
template <class T> using Scratch = std::unique_ptr<T[], Release>;
template <class T> Scratch<T> scratch(Size count) { return Scratch<T>(static_cast<T*>(qraMalloc(count * sizeof(T)))); }

/// The first address in a caller's memory that is a multiple of 64 bytes. Size functions report 63 bytes more for it.
template <class T> T* aligned(T* memory)
{
    return reinterpret_cast<T*>((reinterpret_cast<uintptr_t>(memory) + alignment - 1) & ~uintptr_t{alignment - 1});
}

/// Where something lies inside an object: used in place of pointers, so that objects have the same size on every platform
/// and can be moved. 0 stands for nothing, since the object itself begins there.
template <class T> struct Offset {
    uint32_t bytes = 0;

    explicit operator bool() const { return bytes != 0; }
    T* in(void* object) const { return reinterpret_cast<T*>(static_cast<char*>(object) + bytes); }
    const T* in(const void* object) const { return reinterpret_cast<const T*>(static_cast<const char*>(object) + bytes); }
};

}  // namespace qrai
