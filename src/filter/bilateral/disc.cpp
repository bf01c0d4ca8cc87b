/// The bilateral filter over a disc, which makes the surroundings of its region itself.
#include <qrai/filter/bilateral.h>

#include "core/entry.hpp"
#include "core/type_codes.hpp"
#include "filter/bands.hpp"
#include "filter/bilateral/means.hpp"
#include "filter/checks.hpp"
#include "filter/mask.hpp"

namespace qrai::bilateral {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// The disc
// ---------------------------------------------------------------------------------------------------------------------

constexpr int largestSmallRadius = 2;  // small discs keep a weight for each distance, the others one for each pixel

/// How far a row of a disc reaches to each side.
int halfChord(int radius, int y) { return static_cast<int>(std::sqrt(static_cast<double>(int64_t{radius} * radius - int64_t{y} * y))); }

/// visit(x, y) for the pixels of a disc, row by row.
template <class Visit> void forEachPixel(int radius, Visit visit)
{
    // The order is part of the contract: tabulate() stores the weights of larger discs in it, and
    // Disc::forEach() reads them back in the same one. Radius 2 has half chords 0, 1, 2, 1, 0,
    // which makes 1 + 3 + 5 + 3 + 1 = 13 pixels.
    for (int y = -radius; y <= radius; ++y)
        for (int half = halfChord(radius, y), x = -half; x <= half; ++x) visit(x, y);
}

/// The weights that a context keeps for a disc: small ones for the squared distances 1, 2 and 4, as far as they reach.
Size spatialCount(int radius)
{
    // Radius 1 has only the squared distance 1, so one weight; radius 2 has 1, 2 and 4, so three.
    // The centre needs none. A radius below 1 must have been refused before, as the count would be
    // negative.
    if (radius <= largestSmallRadius) return 2 * radius - 1;
    if (radius > 1 << 14) return highest<int>;  // too many by far, and not worth counting
    int64_t count = 0;
    for (int y = -radius; y <= radius; ++y) count += 2 * halfChord(radius, y) + 1;
    return count;
}

// The Shape that the means go over. It only points to the weights in the context, and their
// arrangement follows from the reach.
struct Disc {
    int reach;
    const float* weights;

    bool startsAtCentre() const { return reach <= largestSmallRadius; }

    template <class Visit> void forEach(Visit visit) const
    {
        // The pointer is copied into the visitor, so each call of forEach() starts again at the
        // first weight. The centre has an entry too, which keeps the pointer in step with the
        // pixels.
        if (!startsAtCentre()) return forEachPixel(reach, [&, next = weights](int x, int y) mutable { visit(x, y, *next++); });
        // The centre comes first here and must then be skipped below, or it would count twice.
        visit(0, 0, 1.f);
        forEachPixel(reach, [&](int x, int y) {
            // Halving maps the squared distances 1, 2 and 4 to the entries 0, 1 and 2. Corners
            // such as (2, 1), with 5, lie outside the disc and never get here.
            if (x != 0 || y != 0) visit(x, y, weights[(x * x + y * y) / 2]);
        });
    }
};

// ---------------------------------------------------------------------------------------------------------------------
// The context
// ---------------------------------------------------------------------------------------------------------------------

/// What a context is made for.
struct Purpose {
    int radius, dataType, channels;

    int pixelBytes() const { return channels * elementBytesOf(dataType); }
    // Distances of colours are summed over the channels, so three channels need up to 3 * 255 =
    // 765. Floats get no table; their weights are computed for each neighbour.
    int colourCount() const { return dataType == DataType8u ? 256 * channels : 0; }
};

/// What a BilateralContext holds.
struct Weights {
    static constexpr uint32_t tag = 0x4B61738D;
    static constexpr int boundary = 4;

    Purpose purpose;
    float colourCoefficient;
    Offset<float> colour;  // for bytes
    Offset<float> spatial;
};

// Both the reported size and the context itself come from here, so the two agree. The region has
// no part in it.
Blueprint<Weights> describe(Purpose purpose)
{
    const Size spatial = spatialCount(purpose.radius);
    // At least one colour is counted, even for floats, which have no table. Radius 2 with three
    // channels of bytes gives (3 + 768) * 4 + 40 = 3124 bytes.
    Blueprint<Weights> blueprint(Weights::tag, (spatial + std::max(purpose.colourCount(), 1)) * sizeof(float) + 40);
    // The coefficient is a placeholder until init() sets it. Braces evaluate from left to right,
    // so the colours are added before the spatial weights.
    blueprint.record = {purpose, 0, blueprint.add<float>(purpose.colourCount()), blueprint.add<float>(spatial)};
    return blueprint;
}

/// Callers may rely on these sizes. They leave enough room for the padded rows of one disc.
Size bufferSize(RoiSize roi, Purpose purpose)
{
    const auto block = [=](Size width, Size height) { return (width * height * purpose.pixelBytes()).roundedUp(32); };
    const Size radius = purpose.radius, margins = radius * 2;
    // A disc as wide as the shorter side gets room for the whole padded image. Otherwise, one
    // channel of bytes with a region of 100 x 50 and radius 3 gives 960 + (320 + 160) * 2 = 1920
    // bytes, while the 7 padded rows of one window take 7 * 106 = 742.
    if (margins >= std::min(roi.width, roi.height)) return block(margins + roi.width, margins + roi.height);
    return block(margins + std::max(roi.width, roi.height), radius * 3) + (block(roi.width, radius) + block(radius, roi.height)) * 2;
}

// Shared by reportSizes() and init(), so that both refuse the same arguments. It has to pass
// before describe() is called, which relies on a radius of at least 1.
StatusCode check(int filterKind, RoiSize roi, Purpose purpose, int distanceMethod)
{
    return firstOf(badSize(roi), onlyIf(purpose.radius < 1, StatusMaskSizeBad),
                   onlyIf(filterKind != BilateralFilterGauss || distanceMethod != BilateralDistanceSum, StatusModeUnsupported),
                   badDataType<t_8u, t_32f>(purpose.dataType),
                   onlyIf(purpose.channels != 1 && purpose.channels != 3, StatusChannelCountBad));
}

StatusCode reportSizes(int filterKind, RoiSize roi, Purpose purpose, int distanceMethod, int* pContextSize, int* pBufferSize)
{
    if (StatusCode bad = firstOf(nullPointer(pContextSize, pBufferSize), check(filterKind, roi, purpose, distanceMethod))) return bad;
    const Size buffer = bufferSize(roi, purpose);
    // Tested before the context's size is reported, so a buffer that is too large leaves
    // pContextSize alone.
    if (!buffer.fitsInt()) return StatusBadSize;
    if (StatusCode bad = describe(purpose).report(pContextSize)) return bad;
    return report(buffer, pBufferSize);
}

// With a variance of zero the coefficient is infinite, and infinity times a square of 0 would be
// NaN. The finite factor gives exp(0) = 1 there and 0 for all other squares.
float bell(float coefficient, int square) { return static_cast<float>(exponentialOf(finiteFactor(coefficient) * square)); }

/// From the first weight that is too small to count, all are 0.
void cutOff(float* weights, int count)
{
    // For a colour variance of 50 the weight is exp(-0.01 * distance^2), which first falls below
    // 1e-10 at distance 48, so entries 48 to 255 become 0. Estimate takes the first zero of the
    // colours as its cut, and so needs nothing but zeros after it.
    std::fill(std::find_if(weights, weights + count, [](float weight) { return weight < 1e-10f; }), weights + count, 0.f);
}

// Runs on the record inside the context, whose purpose, coefficient and offsets must be set by
// then.
void tabulate(Weights& weights, float spatialCoefficient)
{
    const int radius = weights.purpose.radius, colours = weights.purpose.colourCount();
    float* const colour = weights.colour.in(&weights);
    float* const spatial = weights.spatial.in(&weights);
    forEachPixel(radius, [&, next = spatial](int x, int y) mutable {
        const int square = x * x + y * y;
        // The centre is stored only for larger discs. In a small one its square of 0 would land on
        // entry 0, which belongs to distance 1.
        if (radius > largestSmallRadius) *next++ = bell(spatialCoefficient, square);
        else if (square > 0) spatial[square / 2] = bell(spatialCoefficient, square);
    });
    for (int distance = 0; distance < colours; ++distance) colour[distance] = bell(weights.colourCoefficient, distance * distance);
    cutOff(colour, colours);

    // The four nearest neighbours have one spatial weight, which the table of colours takes in.
    if (radius == 1 && colours > 0) {
        // Entry 0 is scaled as well, since Estimate takes it for the peak of the curve. The centre
        // still weighs 1, as the means don't look it up.
        for (int distance = 0; distance < colours; ++distance) colour[distance] *= spatial[0];
        // The products are smaller than the colours alone, so the cut may now come at a shorter
        // distance.
        cutOff(colour, colours);
        // Only after the loop, which still needs the old value. From here on the factor must be 1,
        // or it would be applied twice.
        spatial[0] = 1;
    }
}

StatusCode init(int filterKind, RoiSize roi, Purpose purpose, int distanceMethod, float colourVariance, float spatialVariance,
                BilateralContext* context)
{
    if (StatusCode bad = firstOf(nullPointer(context), check(filterKind, roi, purpose, distanceMethod),
                                 onlyIf(std::isnan(colourVariance) || std::isnan(spatialVariance), StatusBadArgument)))
        return bad;
    Blueprint<Weights> blueprint = describe(purpose);
    // Set before build(), because tabulate() reads it from the finished record.
    blueprint.record.colourCoefficient = coefficientOf(colourVariance);
    return blueprint.build(context, [=](Weights& weights) { tabulate(weights, coefficientOf(spatialVariance)); });
}

// ---------------------------------------------------------------------------------------------------------------------
// The filter
// ---------------------------------------------------------------------------------------------------------------------

template <int channels, class T> void means(RoiSize roi, Image<T> dst, Image<const T> src, const Weights& weights)
{
    const Disc disc{weights.purpose.radius, weights.spatial.in(&weights)};
    if constexpr (std::is_integral_v<T>)
        meansOfBytes<channels>(roi, dst, src, disc, {weights.colour.in(&weights), weights.colourCoefficient});
    else if (disc.reach <= largestSmallRadius) meansOfFloats<channels, double>(roi, dst, src, disc, weights.colourCoefficient);
    else meansOfFloats<channels, float>(roi, dst, src, disc, weights.colourCoefficient);
}

template <Layout layout, class T>
StatusCode filter(Image<const T> src, Image<T> dst, RoiSize roi, int border, const T* value, const BilateralContext* context, void* buffer)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst, context, buffer), badSize(roi), badUnmirroredBorder(border))) return bad;
    const Weights* const weights = findObject<Weights>(context, Weights::tag);
    // A context made for other elements or another number of channels would have tables of the
    // wrong length, or none at all.
    if (!weights || weights->purpose.dataType != typeCode<T> || weights->purpose.channels != layout.elements) return StatusContextMismatch;
    // The context doesn't remember a region, so the buffer has to be large enough for the one
    // given here, whatever size init() was told.
    const Size bytes = bufferSize(roi, weights->purpose);
    if (!bytes.fitsInt()) return StatusBadSize;

    WorkBuffer work(buffer, bytes);
    const int radius = weights->purpose.radius;
    const Surroundings<T> around{.reach = reachOf(radius), .border = border, .value = value};
    filterInBands(layout, roi, wholeElements(dst), wholeElements(src), around, work, [&](RoiSize band, Image<T> to, Image<const T> from) {
        // A band begins at the top left corner of the first window, but the means want the first
        // centre: radius rows down and radius pixels to the right.
        means<layout.elements, T>(band, to, {from.row(radius) + layout.rowLength(radius), from.step}, *weights);
    });
    return StatusOk;
}

}  // namespace
}  // namespace qrai::bilateral

using namespace qrai;
using namespace qrai::bilateral;

QRAI_ENTRY qraiFilterBilateralBorderGetBufferSize(int filterKind, RoiSize dstRoiSize, int radius, int dataType, int channelCount,
                                                  int distanceMethod, int* pContextSize, int* pBufferSize)
{
    // The braces fill a Purpose in the order of its fields. All three are ints, so a swap would
    // compile unnoticed.
    return reportSizes(filterKind, dstRoiSize, {radius, dataType, channelCount}, distanceMethod, pContextSize, pBufferSize);
}

QRAI_ENTRY qraiFilterBilateralBorderInit(int filterKind, RoiSize dstRoiSize, int radius, int dataType, int channelCount, int distanceMethod,
                                         float colourVariance, float spatialVariance, BilateralContext* pContext)
{
    return init(filterKind, dstRoiSize, {radius, dataType, channelCount}, distanceMethod, colourVariance, spatialVariance, pContext);
}

// Type and layout are fixed at compile time here, while the context carries its own at run time;
// filter() compares the two.
#define BILATERAL(tag, layout) \
    QRAI_ENTRY qraiFilterBilateralBorder_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, \
                                                             RoiSize dstRoiSize, int borderKind, const t_##tag* pBorderValue, \
                                                             const BilateralContext* pContext, uint8_t* pBuffer) \
    { \
        return filter<layout, t_##tag>({pSrc, srcStep}, {pDst, dstStep}, dstRoiSize, borderKind, pBorderValue, pContext, pBuffer); \
    }

C1_C3(BILATERAL, 8u)
C1_C3(BILATERAL, 32f)
