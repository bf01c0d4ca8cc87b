/// Memory for engines that serve functions with a work buffer and functions without one.
#pragma once

#include "core/memory.hpp"

namespace qrai {

/// An array in the work buffer, or else an allocated one. Its data is null if there was no memory, or if it is empty.
template <class T> struct WorkArray {
    Scratch<T> own;
    T* data;

    WorkArray(Size count, WorkBuffer* work, int boundary)
        : own(work ? nullptr : scratch<T>(count)), data(work && count > 0 ? work->take<T>(count, boundary) : own.get())
    {
    }
};

}  // namespace qrai
