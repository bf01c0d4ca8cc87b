/// The sizes of resize contexts, and their inits. No init needs the buffer that it is given.
#include "resize/context/context.hpp"

#include "resize/sizes.hpp"
#include "resize/weights.hpp"

namespace qrai::resize {
namespace {

/// What a context is made for.
struct Purpose {
    RoiSize src, dst;
    int interpolation;
    // Only the size query and initAntialiasing ever set it; a purpose with three initializers
    // leaves it off.
    bool antialiases = false;

    Lengths columns() const { return {src.width, dst.width}; }
    Lengths rows() const { return {src.height, dst.height}; }

    // Zero sides are looked for first, so an image without pixels gives StatusNothingDone and not
    // a complaint about its size.
    StatusCode badSizes() const { return firstOf(nothingToDo(src), nothingToDo(dst), badSize(src), badSize(dst)); }
    StatusCode sourceBelow(int least) const { return smallerThan(src, {least, least}); }
};

// ---------------------------------------------------------------------------------------------------------------------
// Sizes. Callers may rely on them; the tables take less.
// ---------------------------------------------------------------------------------------------------------------------

/// The pixels under a kernel of that reach, once it is stretched for a reduction.
int64_t stretched(int reach, const Lengths& axis) { return static_cast<int64_t>(std::ceil(reach * axis.ratio())); }

// The bytes counted for one axis. They must not fall below what the builders reserve for the same
// purpose, since placeFor hands the total to the blueprint.
Size tableBytes(const Purpose& purpose, const Lengths& axis)
{
    const Size length = axis.dstLength, indices = padded32(length) * 4;
    if (purpose.antialiases) {
        // These taps already count both sides of the kernel, and a reduction doubles them once
        // more. With a reach of 2 and 200 pixels going to 100, this counts 2 * stretched(4) = 16
        // weights a position, while buildFilter stores 2 * stretched(2) = 8.
        const int taps = 2 * reachOf(purpose.interpolation);
        return indices + padded32(length * (axis.ratio() > 1 ? 2 * stretched(taps, axis) : taps) * 4);
    }
    switch (purpose.interpolation) {
    case InterpolationNearest: return indices;
    // Each 4-byte index goes with one 4-byte weight, so the two tables are equally long.
    case InterpolationLinear: return indices * 2;
    case InterpolationCubicCatmullRom: return indices + linesOf(4, length) * 4;
    case InterpolationLanczos: return indices + linesOf(6, length) * 4;  // for two lobes as well
    // Only InterpolationSuper gets here: badKind has refused unknown values, and the inits name
    // their own. An entry counts at least 8 bytes, so two of them cover the 16 of a PeriodCell.
    // From 5 pixels to 3 there are 3 * 3 = 9 entries, at least 72 bytes for 48 bytes of cells.
    default: const Size entries = Size(axis.dstReduced) * superTapCount(axis); return (entries + padded32(entries)) * 4;
    }
}

template <class Weight> Size contextSize(const Purpose& purpose)
{
    // Contexts of doubles are linear only, so the interpolation plays no part: a position takes 4
    // bytes of index and 8 of weight.
    if (std::is_same_v<Weight, double>) return paddedPositions(purpose.dst) * 12 + 192;
    return tableBytes(purpose, purpose.columns()) + tableBytes(purpose, purpose.rows()) + 244;
}

Size initBufferSize(const Purpose& purpose)
{
    // Antialiasing decides before the reach does. The 64 bytes are added in every case, so the
    // reported size is never zero.
    return paddedPositions(purpose.dst) * (purpose.antialiases ? 8 : reachOf(purpose.interpolation) > 1 ? 4 : 0) + 64;
}

template <class Weight> StatusCode badKind(const Purpose& purpose)
{
    // With doubles this is a refusal, which leaves linear as the one interpolation they can have.
    constexpr StatusCode onlyForFloats = onlyIf(std::is_same_v<Weight, double>, StatusModeUnsupported);
    const StatusCode withoutAntialiasing = onlyIf(purpose.antialiases, StatusModeUnsupported);
    switch (purpose.interpolation) {
    // Zero counts as unsupported, while other unknown values give StatusInterpolationBad.
    case 0: return StatusModeUnsupported;
    case InterpolationNearest: return firstOf(withoutAntialiasing, onlyForFloats);
    // Antialiasing with doubles passes here, because sizes drops the flag for them afterwards.
    case InterpolationLinear: return purpose.sourceBelow(2);
    case InterpolationCubicCatmullRom:
    // The query isn't told the number of lobes, so it asks for four source pixels each way.
    // initLanczos checks for 2 * lobes itself.
    case InterpolationLanczos: return firstOf(onlyForFloats, purpose.sourceBelow(4));
    case InterpolationSuper: return firstOf(withoutAntialiasing, enlarges(purpose.src, purpose.dst), onlyForFloats);
    default: return StatusInterpolationBad;
    }
}

// Nothing is written unless both sizes fit an int, so a failure leaves the caller's variables as
// they were.
template <class Weight> StatusCode sizes(Purpose purpose, int* pContextSize, int* pInitBufferSize)
{
    if (StatusCode bad = firstOf(nullPointer(pContextSize, pInitBufferSize), purpose.badSizes(), badKind<Weight>(purpose))) return bad;
    // contextSize ignores the flag for doubles, but initBufferSize would count 8 bytes a position
    // for it.
    purpose.antialiases &= std::is_same_v<Weight, float>;
    const Size context = contextSize<Weight>(purpose), buffer = initBufferSize(purpose);
    if (!context.fitsInt() || !buffer.fitsInt()) return StatusBadSize;
    *pContextSize = context.asInt();
    *pInitBufferSize = buffer.asInt();
    return StatusOk;
}

// ---------------------------------------------------------------------------------------------------------------------
// Tables
// ---------------------------------------------------------------------------------------------------------------------

/// Builds a context. reserve(axis, parts) gives an axis its tables, and fill(axis, context) writes them.
template <class Weight, class Reserve, class Fill>
StatusCode build(const Purpose& purpose, const ContextMemory& place, Reserve reserve, Fill fill)
{
    // The inits don't check this themselves. A size that the query refuses is refused here too,
    // before the memory is touched.
    if (!place.size.fitsInt()) return StatusBadSize;
    Blueprint<Context<Weight>> blueprint(place.tag, place.size);
    // The rest of each axis starts out empty. What reserve leaves alone stays so, which is how the
    // nearest pixel and super-sampling come to have a halfLength of 0.
    blueprint.record = {purpose.interpolation, purpose.antialiases, {purpose.columns()}, {purpose.rows()}};
    // Both axes need their parts before the build, because fill finds the tables through the
    // offsets that reserve stores in the record.
    reserve(blueprint.record.columns, blueprint);
    reserve(blueprint.record.rows, blueprint);
    // The callback works on the context in its final place, and offsets are resolved against that
    // address. So fill must get the axes of this context and not those of the record.
    return blueprint.build(place.memory, [&](Context<Weight>& context) {
        fill(context.columns, &context);
        fill(context.rows, &context);
    });
}

/// Builds a context for the resampler, whose kernel has that reach. weigh(axis, fraction, weights) writes those of a position. One
/// that lies in its pixel exactly as another did a period earlier gets a copy.
template <class Weight, class Weigh> StatusCode buildFilter(const Purpose& purpose, int reach, const ContextMemory& place, Weigh weigh)
{
    // This has to agree with Context::isLinear. An antialiased linear kernel can have more than
    // two taps, so it stores a weight for each tap, as the other kernels do.
    const bool isLinear = purpose.interpolation == InterpolationLinear && !purpose.antialiases;
    const auto weightCount = [&](const AxisRecord<Weight>& axis) { return isLinear ? 1 : 2 * axis.halfLength; };
    const auto reserve = [&](AxisRecord<Weight>& axis, ObjectParts& parts) {
        // It must be set before weightCount is asked below. From 300 pixels to 200, a reach of 2
        // becomes ceil(2 * 1.5) = 3, which makes 6 taps; an enlargement keeps the plain reach.
        axis.halfLength = purpose.antialiases && axis.ratio() > 1 ? static_cast<int>(stretched(reach, axis)) : reach;
        axis.indices = parts.add<int32_t>(axis.dstLength);
        // The product is formed as a Size and not as an int, which a long axis with many taps
        // could exceed.
        axis.weights = parts.add<Weight>(Size(axis.dstLength) * weightCount(axis));
    };
    return build<Weight>(purpose, place, reserve, [&](AxisRecord<Weight>& axis, void* context) {
        const Centres centres = axis.centres();
        // From 6 pixels to 4 the reduced lengths are 3 and 2, so position 2 is compared with
        // position 0, and position 3 with position 1.
        const int period = axis.dstReduced;
        const ptrdiff_t count = weightCount(axis);
        // The setup fills the indices and returns the edge counts, which the buffer query reads
        // later. The copy below takes weights from one period back, so it relies on those having
        // been written already: positions must come in rising order.
        axis.edges = resizeAxisSetup(centres, axis.halfLength, axis.indices.in(context), [&](int position, double fraction) {
            Weight* const weights = axis.weights.in(context) + position * count;
            // The fractions must be exactly equal. Where rounding makes them differ between
            // periods, the weights are computed anew, so copying never changes the table.
            if (position >= period && centres.fractionAt(position - period) == fraction)
                std::copy_n(weights - period * count, count, weights);
            else weigh(axis, fraction, weights);
        });
    });
}

}  // namespace

// One index a position and no weights. Arguments must have been checked before; only a size beyond
// int is still refused.
StatusCode buildNearest(RoiSize src, RoiSize dst, const ContextMemory& place)
{
    const auto reserve = [](AxisRecord<float>& axis, ObjectParts& parts) { axis.indices = parts.add<int32_t>(axis.dstLength); };
    return build<float>({src, dst, InterpolationNearest}, place, reserve, [](AxisRecord<float>& axis, void* context) {
        for (int position = 0; position < axis.dstLength; ++position) axis.indices.in(context)[position] = axis.nearest(position);
    });
}

// Keeps the cells of one period, which PeriodicCells repeats along the axis: from 1920 pixels to
// 1280 that makes 2 cells instead of 1280. Neither side may grow, which initSuper checks
// beforehand.
StatusCode buildSuper(RoiSize src, RoiSize dst, const ContextMemory& place)
{
    const auto reserve = [](AxisRecord<float>& axis, ObjectParts& parts) { axis.cells = parts.add<PeriodCell>(axis.dstReduced); };
    return build<float>({src, dst, InterpolationSuper}, place, reserve,
                        [](AxisRecord<float>& axis, void* context) { resizeSuperAxisSetup(axis, axis.cells.in(context)); });
}

// The lobes serve as the reach, so a position gets 2 * lobes weights. Numbers other than 2 and 3
// must have been refused before.
StatusCode buildLanczos(RoiSize src, RoiSize dst, int lobes, const ContextMemory& place)
{
    return buildFilter<float>({src, dst, InterpolationLanczos}, lobes, place, [lobes](const Lengths&, double fraction, float* weights) {
        contextLanczosWeights(lobes, static_cast<float>(fraction), weights);
    });
}

// The fraction itself is the one weight stored, that of the second tap.
template <class Weight> StatusCode buildLinear(RoiSize src, RoiSize dst, const ContextMemory& place)
{
    return buildFilter<Weight>({src, dst, InterpolationLinear}, 1, place,
                               [](const Lengths&, double fraction, Weight* weight) { *weight = static_cast<Weight>(fraction); });
}
// The header only declares the template, so other sources need this instantiation. The one for
// doubles comes about through initLinear.
template StatusCode buildLinear<float>(RoiSize, RoiSize, const ContextMemory&);

// ---------------------------------------------------------------------------------------------------------------------
// Inits
// ---------------------------------------------------------------------------------------------------------------------

namespace {

// This is the size that the query reports for the same purpose, so memory allocated by its answer
// fits the blueprint.
template <class Weight> ContextMemory placeFor(const Purpose& purpose, void* memory)
{
    return {memory, Context<Weight>::tag, contextSize<Weight>(purpose)};
}

StatusCode initNearest(RoiSize src, RoiSize dst, void* memory)
{
    const Purpose purpose{src, dst, InterpolationNearest};
    // The inits repeat the checks of the query, since a caller may come without having asked it.
    if (StatusCode bad = firstOf(nullPointer(memory), purpose.badSizes())) return bad;
    return buildNearest(src, dst, placeFor<float>(purpose, memory));
}

StatusCode initSuper(RoiSize src, RoiSize dst, void* memory)
{
    const Purpose purpose{src, dst, InterpolationSuper};
    // One growing side is enough for a refusal: 100 x 100 to 50 x 120 gives StatusBadSize.
    if (StatusCode bad = firstOf(nullPointer(memory), purpose.badSizes(), enlarges(src, dst))) return bad;
    return buildSuper(src, dst, placeFor<float>(purpose, memory));
}

template <class Weight> StatusCode initLinear(RoiSize src, RoiSize dst, void* memory)
{
    const Purpose purpose{src, dst, InterpolationLinear};
    if (StatusCode bad = firstOf(nullPointer(memory), purpose.badSizes(), purpose.sourceBelow(2))) return bad;
    return buildLinear<Weight>(src, dst, placeFor<Weight>(purpose, memory));
}

StatusCode initCubic(RoiSize src, RoiSize dst, float b, float c, void* memory, const void* buffer)
{
    const Purpose purpose{src, dst, InterpolationCubicCatmullRom};
    // A null buffer is refused even though the build makes no use of it.
    if (StatusCode bad = firstOf(nullPointer(memory, buffer), purpose.badSizes(), purpose.sourceBelow(4))) return bad;
    const Cubic cubic = Cubic::forInterpolation(b, c);
    return buildFilter<float>(purpose, 2, placeFor<float>(purpose, memory), [&](const Lengths&, double fraction, float* weights) {
        contextCubicWeights(cubic, static_cast<float>(fraction), weights);
    });
}

StatusCode initLanczos(RoiSize src, RoiSize dst, int lobes, void* memory, const void* buffer)
{
    const Purpose purpose{src, dst, InterpolationLanczos};
    if (StatusCode bad = firstOf(nullPointer(memory, buffer), purpose.badSizes(), badLobes(lobes))) return bad;
    // This waits until badLobes has passed, so that 2 * lobes can't overflow. Three lobes need 6
    // source pixels each way.
    if (StatusCode bad = purpose.sourceBelow(2 * lobes)) return bad;
    return buildLanczos(src, dst, lobes, placeFor<float>(purpose, memory));
}

StatusCode initAntialiasing(RoiSize src, RoiSize dst, int interpolation, const Kernel& kernel, void* memory, const void* buffer)
{
    const Purpose purpose{src, dst, interpolation, true};
    // For Lanczos the reach is the caller's number of lobes; for the other kernels it is a
    // constant of the entry point.
    const StatusCode badKernel = interpolation == InterpolationLanczos ? badLobes(kernel.reach) : StatusOk;
    if (StatusCode bad = firstOf(nullPointer(memory, buffer), purpose.badSizes(), badKernel)) return bad;
    return buildFilter<float>(purpose, kernel.reach, placeFor<float>(purpose, memory),
                              [&](const AxisRecord<float>& axis, double fraction, float* weights) {
                                  // From 200 pixels to 100 the scale is 0.5, and halfLength was
                                  // doubled to match. An enlargement gets 1 and the unstretched
                                  // kernel.
                                  const double scale = std::min(static_cast<double>(axis.dstLength) / axis.srcLength, 1.0);
                                  resizeAntialiasingWeights(kernel, axis.halfLength, scale, fraction, weights);
                              });
}

}  // namespace
}  // namespace qrai::resize

using namespace qrai;
using namespace qrai::resize;

#define SIZES_AND_LINEAR(tag, Handle, Weight) \
    QRAI_ENTRY qraiResizeGetSize_##tag(RoiSize srcSize, RoiSize dstSize, int interpolation, int antialiasing, int* pContextSize, \
                                       int* pInitBufferSize) \
    { \
        return sizes<Weight>({srcSize, dstSize, interpolation, antialiasing != 0}, pContextSize, pInitBufferSize); \
    } \
    QRAI_ENTRY qraiResizeLinearInit_##tag(RoiSize srcSize, RoiSize dstSize, Handle* pContext) \
    { \
        return initLinear<Weight>(srcSize, dstSize, pContext); \
    }

// The lobes arrive unsigned. A value beyond int turns negative in the cast, and badLobes refuses
// it.
#define OTHER_INITS(tag, Handle) \
    QRAI_ENTRY qraiResizeNearestInit_##tag(RoiSize srcSize, RoiSize dstSize, Handle* pContext) \
    { \
        return initNearest(srcSize, dstSize, pContext); \
    } \
    QRAI_ENTRY qraiResizeSuperInit_##tag(RoiSize srcSize, RoiSize dstSize, Handle* pContext) \
    { \
        return initSuper(srcSize, dstSize, pContext); \
    } \
    QRAI_ENTRY qraiResizeCubicInit_##tag(RoiSize srcSize, RoiSize dstSize, float b, float c, Handle* pContext, uint8_t* pInitBuffer) \
    { \
        return initCubic(srcSize, dstSize, b, c, pContext, pInitBuffer); \
    } \
    QRAI_ENTRY qraiResizeLanczosInit_##tag(RoiSize srcSize, RoiSize dstSize, uint32_t lobes, Handle* pContext, uint8_t* pInitBuffer) \
    { \
        return initLanczos(srcSize, dstSize, static_cast<int>(lobes), pContext, pInitBuffer); \
    }

// Doubles get the size query and the linear init alone, the same limit that badKind sets.
TYPES_WITH_CONTEXT(SIZES_AND_LINEAR, ResizeContext, float)
SIZES_AND_LINEAR(64f, ResizeContext64f, double)
TYPES_WITH_CONTEXT(OTHER_INITS, ResizeContext)

QRAI_ENTRY qraiResizeAntialiasingLinearInit(RoiSize srcSize, RoiSize dstSize, ResizeContext* pContext, uint8_t* pInitBuffer)
{
    return initAntialiasing(srcSize, dstSize, InterpolationLinear, {Kernel::Tent, 1}, pContext, pInitBuffer);
}

QRAI_ENTRY qraiResizeAntialiasingCubicInit(RoiSize srcSize, RoiSize dstSize, float b, float c, ResizeContext* pContext,
                                           uint8_t* pInitBuffer)
{
    // The numbers b and c show up in the weights only: the context records the same interpolation
    // whatever they are.
    const Kernel kernel{Kernel::PiecewiseCubic, 2, Cubic::forAntialiasing(b, c)};
    return initAntialiasing(srcSize, dstSize, InterpolationCubicCatmullRom, kernel, pContext, pInitBuffer);
}

QRAI_ENTRY qraiResizeAntialiasingLanczosInit(RoiSize srcSize, RoiSize dstSize, int lobes, ResizeContext* pContext, uint8_t* pInitBuffer)
{
    // The lobes go into the reach unchecked; initAntialiasing refuses all but 2 and 3 before it
    // builds.
    return initAntialiasing(srcSize, dstSize, InterpolationLanczos, {Kernel::Lanczos, lobes}, pContext, pInitBuffer);
}
