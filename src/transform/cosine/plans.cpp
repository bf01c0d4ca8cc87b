/// The exported cosine transforms of any size, and their plans.
#include <qrai/transform/dct.h>

#include "core/entry.hpp"
#include "transform/channels.hpp"
#include "transform/cosine/float_blocks.hpp"
#include "transform/cosine/images.hpp"
#include "transform/fourier/image_plan.hpp"

#include <bit>

namespace qrai::dct {
namespace {

using fourier::alignable;
using fourier::Data;
using fourier::Sizes;

// ---------------------------------------------------------------------------------------------------------------------
// The reported sizes. Like those of the Fourier transforms they are formulas that callers may rely on, and leave room to spare.
// ---------------------------------------------------------------------------------------------------------------------

/// Of one side, without a header and without room for aligning.
Sizes tableSizes(int length)
{
    // A length that is no power of two goes by a convolution from here on; below it, tables of
    // four floats for each value do. For 12 values that is 192 bytes of plan and 48 of work.
    constexpr int shortestConvolved = 86;
    const Size floats = Size(length) * sizeof(float);
    if (std::has_single_bit(static_cast<unsigned>(length))) {
        // The largest power of two let through is 2^27, while other lengths must stay below 2^25.
        if (length >= 1 << 28) return {.status = StatusBadSize};
        // The transform is asked for by its order, the exponent of the length: 16 values give
        // order 4, and 64 bytes more for both plan and work.
        const Sizes fft = fftSizes(Data::real, std::countr_zero(static_cast<unsigned>(length)));
        return {.plan = fft.plan + floats, .init = fft.init, .work = fft.work + floats};
    }
    if (length < shortestConvolved) return {.plan = floats * 4, .work = floats};
    if (length >= 1 << 25) return {.status = StatusBadSize};

    // As a convolution of complex numbers, of which an even length has half as many.
    const int numbers = length % 2 ? length : length / 2;
    // The smallest power of two that holds 2 * numbers - 1 values, so that a cyclic convolution
    // doesn't wrap into the results. Length 100 has 50 numbers: 98 takes 7 bits, and 128 is enough
    // for 99. Length 130 has 65: 128 takes 8 bits, and the order becomes 8. The limit on the
    // length keeps the order at 26 or less, so the shift below fits an int.
    const int order = std::bit_width(static_cast<unsigned>(2 * numbers - 2));
    const Size convolution = Size(1 << order) * sizeof(Complex32f);
    const Sizes fft = fftSizes(Data::complex, order);
    return {.plan = fft.plan + Size(numbers) * 3 * sizeof(Complex32f) + convolution,
            .init = std::max(fft.init, fft.work),
            .work = fft.work + convolution};
}

Sizes sideSizes(int length)
{
    // These lengths ask for neither an init buffer nor work, whatever the other side needs. An 8
    // here belongs to an image that is no block, such as 8 x 16.
    if (length == 1 || length == 2 || length == 4 || length == 8) return {.plan = 132};
    const Sizes tables = tableSizes(length);
    return {tables.status, tables.plan + 192, alignable(tables.init), alignable(tables.work)};
}

// This size takes its own way in planSizes, describe and transformChannel. They have to agree on
// it: a plan described as a block has no tables for transformPlane.
constexpr bool isBlock(RoiSize size) { return size.width == 8 && size.height == 8; }

/// The work size is the one from an aligned address on. Without an init buffer, it also refuses the plans that ask for one.
Sizes planSizes(RoiSize size, bool hasInitBuffer = true)
{
    // The transform of a block takes no work itself. A plan doesn't know the layout it will be
    // used with, so the work is reported for one channel too.
    if (isBlock(size)) return {.plan = 128, .work = 1024};
    const Sizes row = sideSizes(size.width), column = sideSizes(size.height);

    // Equal sides count once.
    Sizes sizes{.plan = 128, .work = std::max(row.work + Size(size.width) * 16, column.work + Size(size.height) * 32)};
    for (const Sizes& side : {row, size.width == size.height ? Sizes{} : column}) {
        // A side's own failure comes before the missing init buffer.
        if (StatusCode bad = firstOf(side.status, onlyIf(side.init > 0 && !hasInitBuffer, StatusNullPointer))) return {.status = bad};
        sizes.plan = sizes.plan + side.plan.roundedUp(alignment);
        // Plans of the sides add up, but one init buffer serves both, so it takes the larger size.
        sizes.init = std::max(sizes.init, alignable(side.init.roundedUp(alignment)));
    }
    // Callers get the sizes as ints, and describe turns the work size into one. What is tested is
    // the buffer as reported, with its room for aligning, and not just the work.
    return std::max({sizes.plan, sizes.init, fourier::bufferSize(sizes.work)}).fitsInt() ? sizes : Sizes{.status = StatusBadSize};
}

// ---------------------------------------------------------------------------------------------------------------------
// Plans
// ---------------------------------------------------------------------------------------------------------------------

constexpr uint32_t tagOf(Direction direction) { return direction == Direction::forward ? 31 : 32; }

using Plan = fourier::ImagePlan<Axis>;

/// A block needs no tables.
Blueprint<Plan> describe(Direction direction, RoiSize size, const Sizes& sizes)
{
    Blueprint<Plan> blueprint(tagOf(direction), sizes.plan);
    // This replaces the whole record, so it has to come before addTables, whose entries it would
    // wipe out.
    blueprint.record = {size, sizes.work.asInt()};
    if (!isBlock(size)) blueprint.record.addTables(blueprint);
    return blueprint;
}

// The sizes come from the same blueprint that buildPlan and allocatePlan use, so that the report
// matches what is built.
StatusCode reportSizes(Direction direction, RoiSize size, int* planBytes, int* initBytes, int* bufferBytes)
{
    if (StatusCode bad = firstOf(nullPointer(planBytes, initBytes, bufferBytes), badSize(size))) return bad;
    const Sizes sizes = planSizes(size);
    return sizes.status ? sizes.status : reportAll(describe(direction, size, sizes), sizes, planBytes, initBytes, bufferBytes);
}

// Of initBuffer it matters only whether it is null: a size that asks for one is then refused
// before anything is written to memory. The tables are made without it.
StatusCode buildPlan(Direction direction, void* memory, RoiSize size, const void* initBuffer)
{
    if (StatusCode bad = firstOf(nullPointer(memory), badSize(size))) return bad;
    const Sizes sizes = planSizes(size, initBuffer != nullptr);
    return sizes.status ? sizes.status : describe(direction, size, sizes).build(memory, Plan::makeTables);
}

StatusCode allocatePlan(Direction direction, DCT2DPlan_32f** handle, RoiSize size)
{
    // The caller has no init buffer to give here, so planSizes is left to assume one and doesn't
    // refuse sizes that ask for it.
    if (StatusCode bad = firstOf(nullPointer(handle), badSize(size))) return bad;
    const Sizes sizes = planSizes(size);
    return sizes.status ? sizes.status : describe(direction, size, sizes).allocate(handle, Plan::makeTables);
}

// ---------------------------------------------------------------------------------------------------------------------
// Transforms
// ---------------------------------------------------------------------------------------------------------------------

void transformChannel(const Plan& plan, Direction direction, Image<float> dst, Image<const float> src, const WorkBuffer& work)
{
    // Blocks leave the work untouched, which is why transform may pass an empty one for a single
    // channel.
    if (isBlock(plan.size)) return direction == Direction::forward ? forwardBlock(dst, src) : inverseBlock(dst, src);
    transformPlane(plan.axes(), direction, dst, src, work);
}

StatusCode transform(Direction direction, Layout layout, Image<const float> src, Image<float> dst, const void* handle, uint8_t* buffer)
{
    return fourier::withPlan<Plan>(handle, tagOf(direction), src, dst, [&](const Plan& plan) -> StatusCode {
        const auto transformChannels = [&](const WorkBuffer& work) {
            byChannels(layout, plan.size, dst, src, work,
                       [&](Image<float> to, Image<const float> from) { transformChannel(plan, direction, to, from, work); });
        };
        // A block of one channel needs no buffer, and never allocates one.
        if (layout != C1 || !isBlock(plan.size)) return plan.withWork(buffer, transformChannels);
        // The caller's buffer is ignored here, so it may be null.
        transformChannels(WorkBuffer(nullptr, 0));
        return StatusOk;
    });
}

}  // namespace
}  // namespace qrai::dct

using namespace qrai;
using namespace qrai::dct;

// The direction and the layout are each used twice, as part of the function's name and as a value
// passed on. Fwd, Inv and the layouts must therefore be valid expressions as well.
#define TRANSFORM(direction, layout) \
    QRAI_ENTRY qraiDCT##direction##_32f_##layout##R(const float* pSrc, int srcStep, float* pDst, int dstStep, const DCT2DPlan_32f* pPlan, \
                                                    uint8_t* pBuffer) \
    { \
        return transform(direction, layout, {pSrc, srcStep}, {pDst, dstStep}, pPlan, pBuffer); \
    }

// The unnamed int of InitAlloc is ignored. GetBufSize reads the plan instead of computing the size
// again, and it and Free pass the direction's tag along with the plan.
#define DIRECTION(direction) \
    QRAI_ENTRY qraiDCT##direction##GetSize_32f(RoiSize roiSize, int* pPlanSize, int* pInitBufSize, int* pWorkBufSize) \
    { \
        return reportSizes(direction, roiSize, pPlanSize, pInitBufSize, pWorkBufSize); \
    } \
    QRAI_ENTRY qraiDCT##direction##Init_32f(DCT2DPlan_32f* pPlan, RoiSize roiSize, uint8_t* pInitBuffer) \
    { \
        return buildPlan(direction, pPlan, roiSize, pInitBuffer); \
    } \
    QRAI_ENTRY qraiDCT##direction##InitAlloc_32f(DCT2DPlan_32f** ppPlan, RoiSize roiSize, int) \
    { \
        return allocatePlan(direction, ppPlan, roiSize); \
    } \
    QRAI_ENTRY qraiDCT##direction##GetBufSize_32f(const DCT2DPlan_32f* pPlan, int* pSize) \
    { \
        return fourier::reportBufferSize<Plan>(pPlan, tagOf(direction), pSize); \
    } \
    QRAI_ENTRY qraiDCT##direction##Free_32f(DCT2DPlan_32f* pPlan) { return releaseObject<Plan>(pPlan, tagOf(direction)); } \
    C1_C3_C4_AC4(TRANSFORM, direction)

// Each line defines the five functions for plans and then, through TRANSFORM, the transforms of
// its direction for the listed layouts.
DIRECTION(Fwd)
DIRECTION(Inv)
