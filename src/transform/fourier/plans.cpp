/// The exported Fourier transforms and their plans.
#include <qrai/transform/dft.h>
#include <qrai/transform/fft.h>

#include "core/entry.hpp"
#include "exchange/convert.hpp"
#include "transform/channels.hpp"
#include "transform/fourier/image_plan.hpp"
#include "transform/fourier/images.hpp"

namespace qrai::fourier {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// Plans
// ---------------------------------------------------------------------------------------------------------------------

/// What a plan is for.
struct Kind {
    // Handles are looked up with this tag, and a plan that doesn't carry it is answered with
    // StatusContextMismatch. So the tags must stay distinct, or a plan would pass for one of
    // another kind.
    uint32_t tag;
    Family family;
    Data data;
    // Read when a plan is allocated, where it adds room for the float copy that transformIntegers
    // works in.
    bool ofIntegers = false;
};

// By the names of the handles.
constexpr Kind FFT_C_32fc{25, Family::fft, Data::complex};
constexpr Kind FFT_R_32f{26, Family::fft, Data::real};
constexpr Kind DFT_C_32fc{27, Family::dft, Data::complex};
constexpr Kind DFT_R_32f{28, Family::dft, Data::real};
// It differs from FFT_R_32f in tag and work size alone: the tables and the transform are those of
// real floats.
constexpr Kind FFT_R_32s{29, Family::fft, Data::real, true};
constexpr Kind DFT_R_32s{30, Family::dft, Data::real, true};

// Both scales are settled when the plan is made, so a transform needs its direction but not the
// flag. The tables of the base are found by offsets from the address of this record.
struct Plan : ImagePlan<Transform> {
    float forwardScale, inverseScale;

    float scale(Direction direction) const { return direction == Direction::forward ? forwardScale : inverseScale; }
};

/// The scale of the direction that divides by the number of pixels under this flag.
float scaleOf(int flag, int dividingFlag, RoiSize size)
{
    // The cast comes before the product, which could overflow an int: 65536 x 65536 pixels are
    // 2^32. For 8 x 4 pixels, dividing the forward way by N gives 1/32 forward and 1 inverse;
    // dividing by the square root gives about 0.177 for both.
    const double pixels = static_cast<double>(size.width) * size.height;
    return static_cast<float>(flag == dividingFlag ? 1 / pixels : flag == FFTNormFlagDivBySqrtN ? 1 / std::sqrt(pixels) : 1);
}

// Reporting, building and allocating all get their layout here, so a table added here is known to
// all three. The callers first let imageSizes accept the extents, because nothing is checked at
// this point.
Blueprint<Plan> describe(Kind kind, RoiSize extents, int flag, Size planBytes, Size workBytes)
{
    const RoiSize size = pixelsOf(kind.family, extents);
    Blueprint<Plan> blueprint(kind.tag, planBytes);
    // The inner braces fill the base. Its size has to be set before addTables, which reads it to
    // measure the tables.
    blueprint.record = {{size, workBytes.asInt()}, scaleOf(flag, FFTNormFlagDivFwdByN, size), scaleOf(flag, FFTNormFlagDivInvByN, size)};
    blueprint.record.addTables(blueprint);
    return blueprint;
}

constexpr StatusCode badFlag(int flag)
{
    // A flag has to equal one of the four values, so a combination of several is refused.
    const bool known = isOneOf(flag, FFTNormFlagDivFwdByN, FFTNormFlagDivInvByN, FFTNormFlagDivBySqrtN, FFTNormFlagNoDiv);
    return onlyIf(!known, StatusNormFlagBad);
}

/// Orders whose lengths no int can hold. Those that are merely too large are only refused after the flag.
constexpr StatusCode badOrder(int order) { return onlyIf(order < 0 || order > 30, StatusFFTOrderBad); }

// With two bad orders, the status is that of the width.
constexpr StatusCode badExtents(Kind kind, RoiSize extents)
{
    return kind.family == Family::fft ? firstOf(badOrder(extents.width), badOrder(extents.height)) : badSize(extents);
}

StatusCode reportSizes(Kind kind, RoiSize extents, int flag, int* planBytes, int* initBytes, int* bufferBytes)
{
    // For an FFT, the order of the width alone is judged ahead of the flag, whereas buildPlan and
    // allocatePlan judge both orders first. A bad flag together with a bad second order is
    // therefore reported as a bad flag here, and as a bad order there.
    const StatusCode early = kind.family == Family::fft ? badOrder(extents.width) : badSize(extents);
    if (StatusCode bad = firstOf(nullPointer(planBytes, initBytes, bufferBytes), early, badFlag(flag))) return bad;
    const Sizes sizes = imageSizes(kind.family, kind.data, extents);
    if (sizes.status) return sizes.status;
    return reportAll(describe(kind, extents, flag, sizes.plan, sizes.work), sizes, planBytes, initBytes, bufferBytes);
}

StatusCode buildPlan(Kind kind, RoiSize extents, int flag, void* memory, const void* initBuffer)
{
    const StatusCode extentsStatus = badExtents(kind, extents);
    // The order of the checks decides which status a call with several errors gets. An FFT with
    // order -1 and null memory reports the order, a DFT with bad extents and null memory reports
    // the pointer. For an FFT the second look at the extents finds nothing new.
    if (StatusCode bad = firstOf(onlyIf(kind.family == Family::fft, extentsStatus), nullPointer(memory), extentsStatus, badFlag(flag)))
        return bad;
    // Of the init buffer, nothing but its presence matters: it is compared with null and not
    // written to.
    const Sizes sizes = imageSizes(kind.family, kind.data, extents, initBuffer != nullptr);
    if (sizes.status) return sizes.status;
    return describe(kind, extents, flag, sizes.plan, sizes.work).build(memory, Plan::makeTables);
}

template <class Handle> StatusCode allocatePlan(Kind kind, Handle** handle, RoiSize extents, int flag)
{
    if (StatusCode bad = firstOf(nullPointer(handle), badExtents(kind, extents), badFlag(flag))) return bad;
    const Sizes sizes = imageSizes(kind.family, kind.data, extents);
    if (sizes.status) return sizes.status;

    // The extents may be orders, but the room for a copy is counted in pixels.
    const RoiSize size = pixelsOf(kind.family, extents);
    // This size is stored in the plan, and reportBufferSize answers from there. For integers of
    // 640 x 480 pixels, the copy accounts for (480 * 16 + 4) * 640 = 4917760 further bytes.
    Size workBytes = sizes.workOfAllocated;
    // Integers are transformed in a copy of up to four floats a pixel.
    if (kind.ofIntegers) workBytes = (Size(size.height) * 16 + 4) * size.width + workBytes + alignment;
    // The alignment is included in the test because reportBufferSize later adds it to workBytes as
    // plain ints.
    if (!(workBytes + alignment).fitsInt()) return tooLarge(kind.family);
    return describe(kind, extents, flag, sizes.plan, workBytes).allocate(handle, Plan::makeTables);
}

// ---------------------------------------------------------------------------------------------------------------------
// Transforms
// ---------------------------------------------------------------------------------------------------------------------

void transformChannels(const Plan& plan, Direction direction, Layout layout, Image<float> dst, Image<const float> src, WorkBuffer work)
{
    const Axes<> axes = plan.axes();
    // transformReal receives the work buffer by value, so what one call takes from it is there
    // again for the next.
    byChannels(layout, plan.size, dst, src, work,
               [&](Image<float> to, Image<const float> from) { transformReal(axes, direction, plan.scale(direction), to, from, work); });
}

// An image may be passed as both source and destination, as the in-place entries do. The layout
// matters for real data and is ignored for complex data.
StatusCode transform(Kind kind, Direction direction, Layout layout, Image<const float> src, Image<float> dst, const void* handle,
                     uint8_t* buffer)
{
    return withPlan<Plan>(handle, kind.tag, src, dst, [&](const Plan& plan) {
        // With a null buffer, withWork allocates workBytes for the length of this call, and can
        // then fail with StatusNoMemory before the destination is touched.
        return plan.withWork(buffer, [&](WorkBuffer work) {
            if (kind.data == Data::real) transformChannels(plan, direction, layout, dst, src, work);
            else transformComplex(plan.axes(), direction, plan.scale(direction), dst, src, work);
        });
    });
}

// Integers go through floats: convert to a copy, transform that in place, convert back.
template <class Src, class Dst>
StatusCode transformIntegers(Kind kind, Direction direction, Layout layout, Image<const Src> src, Image<Dst> dst, const void* handle,
                             int scaleFactor, uint8_t* buffer)
{
    return withPlan<Plan>(handle, kind.tag, src, dst, [&](const Plan& plan) {
        return plan.withWork(buffer, [&](WorkBuffer work) {
            const ptrdiff_t length = layout.rowLength(plan.size.width);
            // The copy is taken from the front of the work buffer, and what remains serves the
            // transform. Its rows follow each other without gaps: 15 floats make a step of 60
            // bytes.
            const Image<float> copy{work.take<float>(Size(length) * plan.size.height), length * ptrdiff_t{sizeof(float)}};
            convert<float>({layout.elements, layout.elements}, plan.size, copy, src);
            transformChannels(plan, direction, layout, copy, copy, work);
            // The destination is first written here, after the source has been read completely.
            // The scale of the plan is already in the floats, so the scale factor and the rounding
            // to even come in once, at the end.
            convert<Dst, float>(layout, plan.size, dst, copy, RoundModeEven, scaleFactor);
        });
    });
}

}  // namespace
}  // namespace qrai::fourier

using namespace qrai;
using namespace qrai::fourier;

// The extents of an FFT are its orders.
#define ALLOCATED_PLAN(family, data) \
    QRAI_ENTRY qrai##family##InitAlloc_##data(family##2DPlan_##data** ppPlan, int extentX, int extentY, int flag, int) \
    { \
        return allocatePlan(family##_##data, ppPlan, {extentX, extentY}, flag); \
    } \
    QRAI_ENTRY qrai##family##Free_##data(family##2DPlan_##data* pPlan) { return releaseObject<Plan>(pPlan, family##_##data.tag); } \
    QRAI_ENTRY qrai##family##GetBufSize_##data(const family##2DPlan_##data* pPlan, int* pSize) \
    { \
        return reportBufferSize<Plan>(pPlan, family##_##data.tag, pSize); \
    }

// Adds the size query and the initialisation in the caller's memory to what ALLOCATED_PLAN
// defines. The unnamed int is accepted and ignored.
#define PLAN(family, data) \
    ALLOCATED_PLAN(family, data) \
    QRAI_ENTRY qrai##family##GetSize_##data(int extentX, int extentY, int flag, int, int* pPlanSize, int* pInitBufferSize, \
                                            int* pBufferSize) \
    { \
        return reportSizes(family##_##data, {extentX, extentY}, flag, pPlanSize, pInitBufferSize, pBufferSize); \
    } \
    QRAI_ENTRY qrai##family##Init_##data(int extentX, int extentY, int flag, int, family##2DPlan_##data* pPlan, uint8_t* pInitBuffer) \
    { \
        return buildPlan(family##_##data, {extentX, extentY}, flag, pPlan, pInitBuffer); \
    }

// Defines a function with two images and one in place. The arguments are pasted into names: FFT, R
// and 32f select both the constant FFT_R_32f and the handle FFT2DPlan_R_32f. The direction is part
// of the function's name and also the value passed on.
#define FLOATS(family, direction, way, data, tag, layout) \
    QRAI_ENTRY qrai##family##direction##_##way##_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, \
                                                                     const family##2DPlan_##data##_##tag* pPlan, uint8_t* pBuffer) \
    { \
        return transform(family##_##data##_##tag, direction, layout, partsOf(Image<const t_##tag>{pSrc, srcStep}), \
                         partsOf(Image<t_##tag>{pDst, dstStep}), pPlan, pBuffer); \
    } \
    QRAI_ENTRY qrai##family##direction##_##way##_##tag##_##layout##IR(t_##tag* pSrcDst, int srcDstStep, \
                                                                      const family##2DPlan_##data##_##tag* pPlan, uint8_t* pBuffer) \
    { \
        const Image<float> image = partsOf(Image<t_##tag>{pSrcDst, srcDstStep}); \
        return transform(family##_##data##_##tag, direction, layout, image, image, pPlan, pBuffer); \
    }

// Both directions take the plan of R_32s, whatever the source type, and there is no form in place.
#define INTEGERS(family, direction, way, from, to, layout) \
    QRAI_ENTRY qrai##family##direction##_##way##_##from##to##_##layout##RSfs(const t_##from* pSrc, int srcStep, t_##to* pDst, int dstStep, \
                                                                             const family##2DPlan_R_32s * pPlan, int scaleFactor, \
                                                                             uint8_t* pBuffer) \
    { \
        return transformIntegers<t_##from, t_##to>(family##_R_32s, direction, layout, {pSrc, srcStep}, {pDst, dstStep}, pPlan, \
                                                   scaleFactor, pBuffer); \
    }

// Plans for integers get ALLOCATED_PLAN alone, so they have neither a size query nor an
// initialisation in the caller's memory.
#define FAMILY(family) \
    PLAN(family, R_32f) \
    PLAN(family, C_32fc) \
    ALLOCATED_PLAN(family, R_32s) \
    C1_C3_C4_AC4(FLOATS, family, Fwd, RToPack, R, 32f) \
    C1_C3_C4_AC4(FLOATS, family, Inv, PackToR, R, 32f) \
    FLOATS(family, Fwd, CToC, C, 32fc, C1) \
    FLOATS(family, Inv, CToC, C, 32fc, C1) \
    C1_C3_C4_AC4(INTEGERS, family, Fwd, RToPack, 8u, 32s) \
    C1_C3_C4_AC4(INTEGERS, family, Inv, PackToR, 32s, 8u)

// The argument has to be spelled like the prefix of the Kind constants and of the handle types, as
// it is pasted into both.
FAMILY(FFT)
FAMILY(DFT)
