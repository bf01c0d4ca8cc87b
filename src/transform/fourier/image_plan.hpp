/// What the plans of the Fourier and of the cosine transforms share, and the calls that are the same for both.
#pragma once

#include "core/checks.hpp"
#include "transform/fourier/sizes.hpp"
#include "transform/fourier/transform.hpp"

namespace qrai::fourier {

/// The record of a plan, or its beginning. Its parts are the tables of two Axes.
template <class Axis> struct ImagePlan {
    static constexpr int boundary = alignment;

    RoiSize size;
    int workBytes;                            // from an aligned address on
    Offset<float> rowTable{}, columnTable{};  // the same for a square

    void addTables(ObjectParts& parts)
    {
        rowTable = parts.add<float>(Axis::tableSize(size.width));
        columnTable = size.height == size.width ? rowTable : parts.add<float>(Axis::tableSize(size.height));
    }

    /// Fills those that were added.
    static void makeTables(ImagePlan& plan)
    {
        if (plan.rowTable) Axis::makeTable(plan.size.width, plan.rowTable.in(&plan));
        if (plan.size.height != plan.size.width) Axis::makeTable(plan.size.height, plan.columnTable.in(&plan));
    }

    Axes<Axis> axes() const { return {{size.width, rowTable.in(this)}, {size.height, columnTable.in(this)}}; }

    /// Calls use(work) with the caller's buffer, or with one of its own if that is null.
    template <class Use> StatusCode withWork(uint8_t* buffer, Use use) const
    {
        const Scratch<uint8_t> own = buffer ? nullptr : scratch<uint8_t>(workBytes);
        if (!buffer && !own) return StatusNoMemory;
        use(WorkBuffer(buffer ? aligned(buffer) : own.get(), workBytes));
        return StatusOk;
    }
};

/// What a size query does with its results.
template <class Plan>
StatusCode reportAll(const Blueprint<Plan>& blueprint, const Sizes& sizes, int* planBytes, int* initBytes, int* bufferBytes)
{
    if (StatusCode bad = blueprint.report(planBytes)) return bad;
    *initBytes = sizes.init.asInt();
    *bufferBytes = bufferSize(sizes.work).asInt();
    return StatusOk;
}

template <class Plan> StatusCode reportBufferSize(const void* handle, uint32_t tag, int* bytes)
{
    if (StatusCode bad = nullPointer(handle, bytes)) return bad;
    const Plan* const plan = findObject<Plan>(handle, tag);
    return plan ? report(plan->workBytes + alignment, bytes) : StatusContextMismatch;
}

/// Makes the checks of all transforms, and returns run(plan).
template <class Plan, class Src, class Dst, class Run>
StatusCode withPlan(const void* handle, uint32_t tag, Image<const Src> src, Image<Dst> dst, Run run)
{
    if (StatusCode bad = nullPointer(handle)) return bad;
    const Plan* const plan = findObject<Plan>(handle, tag);
    if (StatusCode bad = firstOf(onlyIf(!plan, StatusContextMismatch), nullPointer(src, dst), badStep(src, dst))) return bad;
    return run(*plan);
}

}  // namespace qrai::fourier
