/// What a ResizeContext holds, and how it is built. The contexts of video pictures are the same but for their tags.
#pragma once

#include <qrai/resize/context.h>

#include "core/entry.hpp"
#include "core/memory.hpp"
#include "resize/cells.hpp"
#include "resize/checks.hpp"

namespace qrai::resize {

template <class Weight> struct AxisRecord : Lengths {
    int halfLength = 0;  // taps on each side; none for the nearest pixel and for cells
    EdgeCounts edges = {};
    Offset<int32_t> indices = {};
    Offset<Weight> weights = {};
    Offset<PeriodCell> cells = {};
};

/// The weights are floats; those of a ResizeContext64f are doubles.
template <class Weight> struct Context {
    static constexpr uint32_t tag = std::is_same_v<Weight, float> ? 0x4B617389 : 0x4B61738C;
    static constexpr int boundary = alignment;

    int interpolation;
    bool antialiases;
    AxisRecord<Weight> columns, rows;

    bool isLinear() const { return interpolation == InterpolationLinear && !antialiases; }

    /// The source pixels of a position, for super-sampling.
    Extent cellOf(const AxisRecord<Weight>& axis, int position) const { return PeriodicCells(axis, axis.cells.in(this))(position).pixels; }

    /// The source pixel that callers point at for a tile that begins at the position.
    int origin(const AxisRecord<Weight>& axis, int position) const
    {
        return interpolation == InterpolationSuper ? static_cast<int>(cellOf(axis, position).first) : axis.origin(position);
    }

    StatusCode badOffset(ImagePoint offset) const
    {
        const bool isInside = offset.x >= 0 && offset.x < columns.dstLength && offset.y >= 0 && offset.y < rows.dstLength;
        return onlyIf(!isInside, StatusValueOutOfRange);
    }

    /// A tile that only its offset pushes over the edge is clipped without a warning.
    StatusCode warningFor(RoiSize tile) const
    {
        return onlyIf(tile.width > columns.dstLength || tile.height > rows.dstLength, StatusSizeAdjusted);
    }
};

inline const Context<float>* findContext(const ResizeContext* memory) { return findObject<Context<float>>(memory, Context<float>::tag); }
inline const Context<double>* findContext(const ResizeContext64f* memory)
{
    return findObject<Context<double>>(memory, Context<double>::tag);
}

/// Memory for a context: so many bytes as its family reports, and the family's tag.
struct ContextMemory {
    void* memory;
    uint32_t tag;
    Size size;
};

/// What the inits do once their arguments have passed. They refuse a size that no int can report.
StatusCode buildNearest(RoiSize src, RoiSize dst, const ContextMemory& place);
StatusCode buildSuper(RoiSize src, RoiSize dst, const ContextMemory& place);
StatusCode buildLanczos(RoiSize src, RoiSize dst, int lobes, const ContextMemory& place);
template <class Weight> StatusCode buildLinear(RoiSize src, RoiSize dst, const ContextMemory& place);

}  // namespace qrai::resize

// What doesn't look at pixels is one function under the names of four types.
#define TYPES_WITH_CONTEXT(form, ...) form(8u, __VA_ARGS__) form(16u, __VA_ARGS__) form(16s, __VA_ARGS__) form(32f, __VA_ARGS__)
