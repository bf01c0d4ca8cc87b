/// Memory: the library's allocator, scratch memory that frees itself, and work buffers and objects in memory of the caller's.
#pragma once

#include "core/size.hpp"

#include <algorithm>
#include <cstring>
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

// ---------------------------------------------------------------------------------------------------------------------
// Memory of the caller's. It has the size that a query has reported, and may begin at any address.
// ---------------------------------------------------------------------------------------------------------------------

/// The first address from there on that is a multiple of the boundary, a power of two.
template <class T> T* aligned(T* memory, int boundary = alignment)
{
    return reinterpret_cast<T*>((reinterpret_cast<uintptr_t>(memory) + boundary - 1) & ~static_cast<uintptr_t>(boundary - 1));
}

/// What a size query does with its result.
template <class Count> StatusCode report(Size bytes, Count* reported)
{
    if (!bytes.fits<Count>()) return StatusBadSize;
    *reported = static_cast<Count>(bytes.inMemory());
    return StatusOk;
}

/// A work buffer, from which a call takes the arrays that it needs, one behind the other.
///
///     WorkBuffer work(pBuffer, bufferSize(roi));
///     float* const sums = work.take<float>(roi.width);
class WorkBuffer {
public:
    WorkBuffer(void* memory, Size bytes) : next(static_cast<char*>(memory)), left(bytes.fitsMemory() ? bytes.inMemory() : 0) {}

    /// How many elements there is still room for.
    template <class T> ptrdiff_t room(int boundary = alignof(T)) const
    {
        return std::max<ptrdiff_t>(left - (aligned(next, boundary) - next), 0) / sizeof(T);
    }

    /// To take more than there is room for is a fault of the library's, which then meets a null pointer rather than foreign memory.
    template <class T> T* take(Size count, int boundary = alignof(T))
    {
        const bool fits = count <= room<T>(boundary);
        assert(fits);
        if (!fits) return nullptr;
        char* const first = aligned(next, boundary);
        char* const end = first + count.inMemory() * sizeof(T);
        left -= end - next;
        next = end;
        return reinterpret_cast<T*>(first);
    }

private:
    char* next;
    ptrdiff_t left;
};

/// Where something lies inside an object: used in place of pointers, so that objects have the same size on every platform
/// and can be moved. 0 stands for nothing, since the object itself begins there.
template <class T> struct Offset {
    uint32_t bytes = 0;

    explicit operator bool() const { return bytes != 0; }
    T* in(void* object) const { return reinterpret_cast<T*>(static_cast<char*>(object) + bytes); }
    const T* in(const void* object) const { return reinterpret_cast<const T*>(static_cast<const char*>(object) + bytes); }
};

// An object, such as a plan or a context, is a record followed by its parts: tables whose sizes depend on the arguments. A
// Blueprint describes both once, for the size query and for the init:
//
//     struct Gauss {
//         static constexpr int boundary = 4;  // of the start, and the most that a part can ask for: what the reported size allows
//         int mask;
//         Offset<float> weights;
//     };
//
//     Blueprint<Gauss> describe(int mask)
//     {
//         Blueprint<Gauss> blueprint(gaussTag, Size(mask) * 4 + 32);
//         blueprint.record = {mask, blueprint.add<float>(mask)};
//         return blueprint;
//     }
//
//     describe(mask).report(pContextSize);                                                       // the size query
//     describe(mask).build(pContext, [](Gauss& gauss) { fill(gauss.weights.in(&gauss)); });      // the init
//     const Gauss* gauss = findObject<Gauss>(pContext, gaussTag);                                // every use

/// What stands before the record.
struct ObjectLabel {
    uint32_t tag;          // names the object's kind
    uint32_t isAllocated;  // by the library
};

/// The parts of an object. An engine that keeps tables in the objects of others adds them here.
class ObjectParts {
public:
    /// Room for an array. The offset counts from the record.
    template <class T> Offset<T> add(Size count, int boundary = alignof(T))
    {
        assert(boundary <= objectBoundary);
        const Size first = end.roundedUp(boundary);
        end = first + count * sizeof(T);
        return {static_cast<uint32_t>(first.inMemory() - sizeof(ObjectLabel))};
    }

    /// The bytes that the object needs wherever its memory begins.
    Size bytesNeeded() const { return end + (objectBoundary - 1); }

protected:
    ObjectParts(std::size_t recordBytes, int boundary) : end(sizeof(ObjectLabel) + recordBytes), objectBoundary(boundary) {}

private:
    Size end;
    int objectBoundary;
};

template <class Record> ObjectLabel& labelOf(const void* memory)
{
    return *static_cast<ObjectLabel*>(const_cast<void*>(aligned(memory, Record::boundary)));
}

/// Count is the type in which callers are told the size.
template <class Record, class Count = int> class Blueprint : public ObjectParts {
    static_assert(std::is_trivially_copyable_v<Record> && alignof(Record) <= sizeof(ObjectLabel));

public:
    /// The size is the one that callers are told.
    Blueprint(uint32_t tag, Size size) : ObjectParts(sizeof(Record), Record::boundary), tag(tag), size(size) {}

    Record record{};

    /// Whether the object can exist: its size can be reported, and its parts fit. That they do is the library's affair.
    StatusCode check() const
    {
        assert(!size.fits<Count>() || bytesNeeded() <= size);
        return size.fits<Count>() && bytesNeeded() <= size ? StatusOk : StatusBadSize;
    }

    StatusCode report(Count* reported) const { return check() ? check() : qrai::report(size, reported); }

    /// Writes the record, has fill(record) write the parts, and only then gives the object its tag. An error writes nothing.
    template <class Fill> StatusCode build(void* memory, Fill fill) const
    {
        if (StatusCode bad = check()) return bad;
        ObjectLabel& label = labelOf<Record>(memory);
        label = {};
        fill(*static_cast<Record*>(std::memcpy(&label + 1, &record, sizeof record)));
        label.tag = tag;
        return StatusOk;
    }

    /// The same in memory of the library's, for releaseObject to free.
    template <class Handle, class Fill> StatusCode allocate(Handle** handle, Fill fill) const
    {
        if (StatusCode bad = check()) return bad;
        void* const memory = qraMalloc(size);
        if (!memory) return StatusNoMemory;
        build(memory, fill);
        labelOf<Record>(memory).isAllocated = true;
        *handle = static_cast<Handle*>(memory);
        return StatusOk;
    }

private:
    uint32_t tag;
    Size size;
};

/// The record of the object that was built in this memory, or null if it has another tag.
template <class Record, class Handle> auto* findObject(Handle* memory, uint32_t tag)
{
    ObjectLabel& label = labelOf<Record>(memory);
    return label.tag == tag ? reinterpret_cast<std::conditional_t<std::is_const_v<Handle>, const Record, Record>*>(&label + 1) : nullptr;
}

/// Frees an object that Blueprint::allocate has made, and refuses all others.
template <class Record> StatusCode releaseObject(void* memory, uint32_t tag)
{
    if (!memory) return StatusNullPointer;
    ObjectLabel& label = labelOf<Record>(memory);
    if (label.tag != tag || !label.isAllocated) return StatusContextMismatch;
    qraFree(memory);
    return StatusOk;
}

}  // namespace qrai
