/// The convolution of two images. Their sizes choose a path, which decides the roundings, the statuses and the size of a buffer.
#include <qrai/proximity/convolution.h>

#include "core/entry.hpp"
#include "core/type_codes.hpp"
#include "filter/linear/convolve.hpp"
#include "proximity/ordered.hpp"
#include "proximity/products.hpp"
#include "proximity/sizes.hpp"

namespace qrai::proximity {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// The path
// ---------------------------------------------------------------------------------------------------------------------

enum class Path { fullDirect, smallKernel, smallResult, transform };

/// The areas from which on a type goes through transforms: both of a shape have to be reached.
struct Thresholds {
    int fullKernel, fullResult, validKernel, validResult;
};
// For a full convolution of bytes, 11 x 11 taps (121) with 33 x 25 results (825) reach both
// limits, while 32 x 25 results (800) stay direct. A type not named here gets the last row.
constexpr Thresholds thresholdsOf(int type)
{
    if (type == DataType8u) return {121, 825, 121, 100};
    if (type == DataType16s) return {121, 705, 225, 49};
    return {121, 1705, 121, 81};
}

struct Plan {
    // The wider source becomes the image. Only a valid shape also looks at the heights: of 5 x 9
    // and 5 x 12 it takes the second as the image, where a full one keeps the first.
    Plan(Flags flags, RoiSize first, RoiSize second, int type)
        : isFull(flags.shape == ProximityShapeFull), secondIsImage(second.width > first.width || (!isFull && second.height > first.height)),
          geometry(flags.shape, secondIsImage ? second : first, secondIsImage ? first : second),
          path(pathFor(flags.algorithm, thresholdsOf(type)))
    {
    }

    // Members are initialised in this order, and each needs the ones before it: secondIsImage
    // reads isFull, geometry reads secondIsImage, and pathFor reads isFull and geometry.
    // Reordering them would read values that aren't set yet.
    bool isFull, secondIsImage;
    Geometry geometry;
    Path path;

private:
    Path pathFor(int algorithm, Thresholds least) const
    {
        if (algorithm == ProximityAlgorithmFFT) return Path::transform;
        const bool forced = algorithm == ProximityAlgorithmDirect;
        const Size results = Size(geometry.x.results) * geometry.y.results;
        if (isFull) return forced || geometry.taps() < least.fullKernel || results < least.fullResult ? Path::fullDirect : Path::transform;
        // A forced valid convolution ends here whatever its size, so only the thresholds lead to
        // smallResult. For words, 15 x 15 taps (225) in an image of 20 x 20 leave 36 results,
        // below 49; an image of 21 x 21 leaves 49 and goes through transforms.
        if (forced || geometry.taps() < least.validKernel) return Path::smallKernel;
        return results < least.validResult ? Path::smallResult : Path::transform;
    }
};

/// Images of about the same size nominally share a single tile.
NominalTile tileFor(const Plan& plan)
{
    constexpr int orderLimit = 8, mostRatio = 7;
    const Axis &x = plan.geometry.x, &y = plan.geometry.y;
    // Against an image of 100 x 100, a kernel of 40 x 40 counts as 1600 * 7 = 11200 and gets one
    // tile for all 139 x 139 results; one of 37 x 37 counts as 9583 and doesn't. A kernel that is
    // narrower than the image but larger in area passes too.
    if (plan.isFull && Size(x.image) * y.image <= Size(plan.geometry.taps()) * mostRatio)
        return {NominalSide::covering(x.results), NominalSide::covering(y.results)};
    return {NominalSide::around(x, orderLimit), NominalSide::around(y, orderLimit)};
}

constexpr Size padded(Size bytes) { return bytes.roundedUp(alignment); }

/// The direct paths report room for a row of results, for the kernel as floats, or for all results; they use none of it.
Size directBytes(const Plan& plan, int type, int channels)
{
    const Size row = padded(Size(plan.geometry.x.results) * channels * sizeof(float));
    const bool isValidC1 = !plan.isFull && channels == 1;
    if (type != DataType8u && isValidC1 && plan.path == Path::smallKernel) return padded(Size(plan.geometry.taps()) * sizeof(float));
    if (type != DataType32f) return row;
    // Only floats get this far, and small kernels of one channel have already left, so the product
    // is for smallResult. Other floats report nothing beyond the alignment that bufferFor adds.
    return isValidC1 ? row * plan.geometry.y.results : 0;
}

// The size query comes here with a null buffer and the convolution with the caller's, so both work
// out the same number of bytes for the same arguments.
Memory bufferFor(const Plan& plan, int type, int channels, void* buffer)
{
    // There are no valid results if one source is wider and the other higher.
    const StatusCode empty = onlyIf(plan.geometry.x.results < 1 || plan.geometry.y.results < 1, StatusBadSize);
    // An empty result leaves here even if its path is the transform, before a tile is made for
    // sides without results.
    if (empty || plan.path != Path::transform) return Memory::reported(buffer, directBytes(plan, type, channels) + alignment, empty);
    const NominalTile tile = tileFor(plan);
    const PlanBytes transform(tile);
    const Size planes = padded(tile.pixels() * channels * 2 * sizeof(float));
    return Memory::reported(buffer, padded(transform.plan) + padded(transform.init) + padded(transform.work) + planes + alignment,
                            transform.status);
}

Memory allocatedFor(const Plan& plan, Layout layout)
{
    // The direct paths work without memory, but convolveImages still checks this status.
    if (plan.path != Path::transform) return {StatusOk};
    const NominalTile tile = tileFor(plan);
    return Memory::allocated(tile, tile.pixels() * layout.elements * 2);
}

// ---------------------------------------------------------------------------------------------------------------------
// The work
// ---------------------------------------------------------------------------------------------------------------------

/// Where the order of the sums is free, the smaller image is the cheaper kernel.
template <class T> Convolution<T> withSmallerKernel(Convolution<T> convolution)
{
    // Valid convolutions come here too. Their kernel fits into the image in both directions, so
    // they return unchanged and never get the full geometry below.
    if (areaOf(convolution.kernel.size) <= areaOf(convolution.image.size)) return convolution;
    std::swap(convolution.image, convolution.kernel);
    // The geometry has to follow the swap. Sources of 20 x 2 and 10 x 9 start with the narrower
    // one as the kernel, 90 taps against 40 pixels; swapped, there are 40 taps and still 29 x 10
    // results.
    convolution.geometry = Geometry(ProximityShapeFull, convolution.image.size, convolution.kernel.size);
    return convolution;
}

/// Calls sum(products, take) for each channel, with what writes its sums to the destination.
template <class T, class Sum> void byChannels(const Convolution<T>& convolution, int mode, Sum sum)
{
    const Layout layout = convolution.layout;
    for (int channel = 0; channel < layout.processed; ++channel) {
        const Channel<T> dst = channelOf(layout, convolution.dst, convolution.geometry.result(), channel);
        const Channel<const T> image = channelOf(layout, convolution.image, channel);
        const Channel<const T> kernel = channelOf(layout, convolution.kernel, channel);
        const Conversion conversion{convolution.factor, mode};
        // Turning the kernel makes sums over windows a convolution. The function passed as take
        // refers to locals of this turn of the loop, so sum must not keep it.
        sum(Products<T>{convolution.geometry, image, kernel.turned()},
            [&](ptrdiff_t y, ptrdiff_t x, ptrdiff_t count, const auto* sums) { writeRow(dst, y, x, count, sums, conversion); });
    }
}

template <class T> StatusCode convolveByCost(const Convolution<T>& convolution, const Memory& memory)
{
    const Method method = cheapestMethod(convolution.geometry, sizeof(T), {.bytes = memory.budget(), .levelsTiles = true});
    return memory.lend(method.bytes, [&](WorkBuffer work) {
        // Transforms round halves to even for every type, unlike the direct paths of bytes: a sum
        // of 5 with a divisor of 2 gives 2 here and 3 there.
        byChannels(convolution, RoundModeEven,
                   [&](const Products<T>& products, TakeSums<float> take) { sumProducts(products, method, work, take); });
    });
}

/// Sums of integers are exact, and so the same in any order. Those of words have to stay below 2^31.
template <class Sum, class T> void convolveExactly(const Convolution<T>& convolution, int mode)
{
    Method method = directMethod(convolution.geometry, sizeof(T));
    // Words get here only after isFasterExactly has agreed. The limit is near: two products of
    // -32768 with itself already make 2^31.
    if constexpr (sizeof(T) == 2) method.kind = Method::inIntegers;
    byChannels(convolution, mode, [&](const Products<T>& products, TakeSums<Sum> take) { sumDirectly<Sum>(products, method, take); });
}

/// In place of a form that rounds its totals to floats on their way, where that is faster and can't show.
template <class Sum, class T> bool convolveIfExact(const Convolution<T>& convolution, int mode)
{
    // False means that nothing has been written and the caller still has to convolve. For floats
    // it is the only answer.
    if constexpr (std::is_integral_v<T>)
        if (isFasterExactly(convolution)) {
            convolveExactly<Sum>(withSmallerKernel(convolution), mode);
            return true;
        }
    return false;
}

/// The linear filter with float taps.
template <class T> void convolveAsFilter(const Convolution<T>& convolution)
{
    const Kernel kernel(convolution.kernel.image, convolution.kernel.size);
    // A valid result reads only to the right and downwards. With 10 pixels and 3 taps to a row
    // there are 8 results, and the last one, at 7, reaches pixel 9.
    const Surroundings<T> around{.reach = {0, 0, kernel.size.width - 1, kernel.size.height - 1}};
    // Integers have the divisor's factor multiplied into the taps. Floats can leave it out, since
    // their entries pass a divisor of 1.
    convolve(C1, convolution.geometry.result(), convolution.dst, convolution.image.image, around,
             std::is_integral_v<T> ? kernel.times(convolution.factor) : kernel, Rounding::single());
}

template <class T> StatusCode convolveDirectly(const Convolution<T>& convolution, Path path, bool inFours)
{
    // The type and the path fix how halves are rounded: bytes go away from zero on both exact
    // routes, full words to even.
    if constexpr (std::is_same_v<T, uint8_t>) {
        if (path == Path::fullDirect) convolveExactly<double>(withSmallerKernel(convolution), RoundModeAway);
        else if (!convolveIfExact<double>(convolution, RoundModeAway)) convolveRowByRow(convolution);
    } else if (path == Path::fullDirect) {
        if (!convolveIfExact<float>(convolution, RoundModeEven)) convolveTapByTap(convolution, inFours);
    } else {
        // These forms have the checks of the linear filters: of both images, or for single rows of floats those of the source.
        const bool isFilter = convolution.layout == C1 && path == Path::smallKernel;
        const bool checksSource = isFilter || (convolution.layout == C1 && std::is_same_v<T, float>);
        // Both checks come before the first write, so a refused call leaves the destination as it
        // was.
        if (checksSource && rowsOverlap(C1, convolution.image.image, convolution.image.size.width)) return StatusBadStep;
        if (isFilter && rowsOverlap(C1, convolution.dst, convolution.geometry.x.results)) return StatusBadStep;
        if (isFilter) convolveAsFilter(convolution);
        else if (convolution.layout == C1 || !convolveIfExact<double>(convolution, RoundModeAway)) convolveRowByRow(convolution);
    }
    return StatusOk;
}

// ---------------------------------------------------------------------------------------------------------------------
// The calls
// ---------------------------------------------------------------------------------------------------------------------

/// With a buffer, or else with memory of its own.
template <class T>
[[gnu::noinline]] StatusCode convolveImages(Layout layout, Operand<T> first, Operand<T> second, Image<T> dst, int divisor, Flags flags,
                                            std::optional<void*> buffer = {})
{
    // An empty optional marks the entries that allocate; a null pointer inside it is the caller's
    // mistake. The divisor has to be checked before its reciprocal is taken below.
    if (StatusCode bad =
            firstOf(nullPointer(first.image, second.image, dst), badSize(first.size), badSize(second.size),
                    badStep(first.image, second.image, dst), onlyIf(buffer && !*buffer, StatusNullPointer), zeroDivisor(divisor),
                    badField(flags.algorithm, ProximityAlgorithmFFT), badField(flags.shape, ProximityShapeValid)))
        return bad;
    const Plan plan(flags, first.size, second.size, typeCode<T>);
    const Memory memory = buffer ? bufferFor(plan, typeCode<T>, layout.elements, *buffer) : allocatedFor(plan, layout);
    if (StatusCode bad = firstOf(memory.status, plan.geometry.badResult())) return bad;

    // The plan's geometry already counts the image first, so the operands have to be put in the
    // same order before they are joined with it.
    if (plan.secondIsImage) std::swap(first, second);
    const Convolution<T> convolution{layout, plan.geometry, first, second, dst, static_cast<float>(1.0 / divisor)};
    if (plan.path == Path::transform) return convolveByCost(withSmallerKernel(convolution), memory);
    // Only full convolutions of floats in one channel make use of this, and only those that
    // allocate. The same call with a buffer gets false.
    const bool inFours = !buffer && layout == C1 && std::is_same_v<T, float>;
    return convolveDirectly(convolution, plan.path, inFours);
}

StatusCode bufferSize(RoiSize first, RoiSize second, int type, int channels, Flags flags, int* size)
{
    if (StatusCode bad = firstOf(nullPointer(size), badSize(first), badSize(second), badField(flags.algorithm, ProximityAlgorithmFFT),
                                 badChannelCount(channels)))
        return bad;
    *size = 0;
    // These two checks follow the reset, so a bad shape or type leaves a size of 0, while the
    // errors above leave the caller's value untouched.
    if (StatusCode bad = firstOf(badField(flags.shape, ProximityShapeValid), badDataType<t_8u, t_16s, t_32f>(type))) return bad;
    return bufferFor(Plan(flags, first, second, type), type, channels, nullptr).report(size);
}

}  // namespace
}  // namespace qrai::proximity

using namespace qrai;
using namespace qrai::proximity;

#define IMAGES(tag) \
    const t_##tag *pSrc1, int src1Step, RoiSize src1Size, const t_##tag *pSrc2, int src2Step, RoiSize src2Size, t_##tag *pDst, int dstStep
#define GIVEN(by) {{pSrc1, src1Step}, src1Size}, {{pSrc2, src2Step}, src2Size}, {pDst, dstStep}, by

// Only integers have a divisor.
#define DIVISOR() , int divisor
#define NO_DIVISOR()

#define ALLOCATING(shape, tag, parameter, by, layout) \
    QRAI_ENTRY qraiConv##shape##_##tag##_##layout##R(IMAGES(tag) parameter()) \
    { \
        return convolveImages<t_##tag>(layout, GIVEN(by), Flags(ProximityShape##shape)); \
    }
#define IN_BUFFER(tag, parameter, by, layout) \
    QRAI_ENTRY qraiConv_##tag##_##layout##R(IMAGES(tag) parameter(), int flags, uint8_t* pBuffer) \
    { \
        return convolveImages<t_##tag>(layout, GIVEN(by), Flags(flags), pBuffer); \
    }
// The forms that allocate have the shape in their name, as in qraiConvFull_8u_C1R, and leave the
// alpha channel out with AC4. Those with a buffer take the shape from their flags and have C4
// instead.
#define ALL_FORMS(...) \
    C1_C3_AC4(ALLOCATING, Full, __VA_ARGS__) \
    C1_C3_AC4(ALLOCATING, Valid, __VA_ARGS__) \
    C1_C3_C4(IN_BUFFER, __VA_ARGS__)

ALL_FORMS(8u, DIVISOR, divisor)
ALL_FORMS(16s, DIVISOR, divisor)
ALL_FORMS(32f, NO_DIVISOR, 1)

QRAI_ENTRY qraiConvGetBufferSize(RoiSize src1Size, RoiSize src2Size, int dataType, int channelCount, int flags, int* pBufferSize)
{
    return bufferSize(src1Size, src2Size, dataType, channelCount, Flags(flags), pBufferSize);
}
