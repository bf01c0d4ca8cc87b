/// Histograms of oriented gradients: the context, the gradients of a region, and the descriptors of its windows.
#include <qrai/features/hog.h>

#include "core/border.hpp"
#include "core/entry.hpp"
#include "core/exponential.hpp"
#include "core/rows.hpp"
#include "core/trigonometry.hpp"
#include "features/hog_blocks.hpp"
#include "features/strips.hpp"
#include "features/strongest.hpp"

#include <numbers>
#include <span>

namespace qrai {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// The context
// ---------------------------------------------------------------------------------------------------------------------

struct Hog {
    static constexpr uint32_t tag = 0x4B61738F;
    static constexpr int boundary = 1;  // so that it can be copied to any address

    HOGConfig config;
    Offset<float> weights;

    /// How many blocks fit into a length, and how much of it they cover.
    int blocksIn(int length) const { return (length - config.blockSize) / config.blockStride + 1; }
    int covered(int length) const { return config.blockSize + (blocksIn(length) - 1) * config.blockStride; }

    int blockLength() const { return cellsInBlock * config.binCount; }
    Size blocksInWindow() const { return Size(blocksIn(config.windowWidth)) * blocksIn(config.windowHeight); }
};

StatusCode badConfig(const HOGConfig* config)
{
    if (!config) return StatusNullPointer;
    const auto [columnOrder, cell, block, stride, bins, sigma, clip, width, height] = *config;
    const bool knownBlocks = cell >= 2 && cell <= largestCell && block == 2 * cell && stride > 0 && stride % cell == 0;
    if (!knownBlocks || bins < 2 || bins > mostBins || !(sigma > 0) || !(clip > 0)) return StatusModeUnsupported;
    return onlyIf(width < block || height < block || (width - block) % stride || (height - block) % stride, StatusBadSize);
}

Blueprint<Hog> describe(const HOGConfig& config)
{
    const int pixels = config.blockSize * config.blockSize;
    Blueprint<Hog> blueprint(Hog::tag, 72 + pixels * sizeof(float));
    blueprint.record = {config, blueprint.add<float>(pixels, Hog::boundary)};
    return blueprint;
}

/// A pixel's weight in the top left cell falls linearly from that cell's middle to the next one's, and like a bell from the
/// middle of the block.
void fillWeights(Hog& hog)
{
    const int cell = hog.config.cellSize, size = hog.config.blockSize;
    const double sigma = hog.config.sigma, steepness = static_cast<float>(1 / (2 * sigma * sigma));
    const auto nearness = [&](int i) { return std::max(1 - std::abs((i + 0.5) / cell - 0.5), 0.0); };
    float* const weights = hog.weights.in(&hog);
    for (int y = 0; y < size; ++y)
        for (int x = 0; x < size; ++x) {
            const double right = x - cell + 0.5, below = y - cell + 0.5;
            const double bell = exponentialOf(-(right * right + below * below) * steepness);
            weights[y * size + x] = static_cast<float>(roundToFloat(nearness(y) * nearness(x)) * bell);
        }
}

// ---------------------------------------------------------------------------------------------------------------------
// The gradients of the region
// ---------------------------------------------------------------------------------------------------------------------

/// The direction of a gradient from 0 to 2 pi, roughly: z / (1 + 0.28 z^2) stands for the arctangent of the smaller
/// derivative over the larger.
double roughDirection(double x, double y)
{
    constexpr double pi = std::numbers::pi, bend = 0.28f, neverZero = 0x1p-52;
    const bool flat = y * y <= x * x;
    const double larger = flat ? x : y, smaller = flat ? y : x;
    const double turn = x * y / (larger * larger + bend * smaller * smaller + neverZero);
    const double ofFlat = x < 0 ? pi : y < 0 ? 2 * pi : 0, ofSteep = y < 0 ? 3 * pi / 2 : pi / 2;
    return flat ? ofFlat + turn : ofSteep - turn;
}

/// Turns derivatives into positions among the bins and magnitudes. A gradient that isn't finite counts as none.
void toPolar(ptrdiff_t count, float* __restrict gxToPosition, float* __restrict gyToMagnitude, int binCount)
{
    const double binsPerRadian = static_cast<float>(binCount / std::numbers::pi);
    for (ptrdiff_t i = 0; i < count; ++i) {
        const float x = gxToPosition[i], y = gyToMagnitude[i];
        const float position = static_cast<float>(roughDirection(x, y) * binsPerRadian) - 0.5f, length = magnitude(x, y);
        const bool isFinite = length <= highest<float>;
        gxToPosition[i] = isFinite ? position : 0;
        gyToMagnitude[i] = isFinite ? length : 0;
    }
}

/// Copies pixels of a row to floats, also beyond the region. They hold pixels of every type, and the differences of integers.
using ReadRow = FunctionRef<void(ptrdiff_t y, ptrdiff_t x, ptrdiff_t pixels, float* to)>;

[[gnu::noinline]] void findGradients(Layout layout, RoiSize roi, PolarPlanes planes, ReadRow read, int binCount)
{
    alignas(64) float ofChannels[2][stripLength<3, float>];
    forEachWindowOfStrips<3, float>(layout, roi, read, [&](ptrdiff_t y, ptrdiff_t x, ptrdiff_t pixels, auto window) {
        float* const gx = planes.positions + y * planes.width + x;
        float* const gy = planes.magnitudes + y * planes.width + x;
        float* const xs = layout == C1 ? gx : ofChannels[0];
        float* const ys = layout == C1 ? gy : ofChannels[1];
        const ptrdiff_t elements = layout.elements;
        for (ptrdiff_t i = 0; i < pixels * elements; ++i) xs[i] = window[1][i + 2 * elements] - window[1][i];
        for (ptrdiff_t i = 0; i < pixels * elements; ++i) ys[i] = window[2][i + elements] - window[0][i + elements];
        if (layout == C3) keepStrongest(pixels, gx, gy, xs, ys);
        toPolar(pixels, gx, gy, binCount);
    });
}

// ---------------------------------------------------------------------------------------------------------------------
// The descriptors of the windows
// ---------------------------------------------------------------------------------------------------------------------

/// Calls visit(x, y, number) for each block of each window that lies inside the region, in the order of the output, and
/// returns how many there are.
template <class Visit> uint32_t forEachBlockOfWindows(const Hog& hog, RoiSize roi, std::span<const ImagePoint> windows, Visit visit)
{
    const HOGConfig config = hog.config;
    const int across = hog.blocksIn(config.windowWidth), down = hog.blocksIn(config.windowHeight);
    uint32_t number = 0;
    for (const auto [x, y] : windows) {
        if (x < 0 || y < 0 || x > roi.width - config.windowWidth || y > roi.height - config.windowHeight) continue;
        for (int outer = 0; outer < (config.columnOrder ? across : down); ++outer)
            for (int inner = 0; inner < (config.columnOrder ? down : across); ++inner) {
                const int column = config.columnOrder ? outer : inner, row = config.columnOrder ? inner : outer;
                visit(x + column * config.blockStride, y + row * config.blockStride, number++);
            }
    }
    return number;
}

/// A block depends only on its place. For each place a table holds the number of a block of the output that lies there: that
/// one is computed, and the others are copied. Returns the end of what it has written.
[[gnu::noinline]] float* describeWindows(const Hog& hog, RoiSize roi, float* dst, PolarPlanes planes, std::span<const ImagePoint> windows,
                                         uint32_t* table)
{
    const std::size_t length = hog.blockLength();
    const auto known = [&](int x, int y) -> uint32_t& { return table[ptrdiff_t{y} * (roi.width - hog.config.blockSize + 1) + x]; };
    const uint32_t blocks = forEachBlockOfWindows(hog, roi, windows, [&](int x, int y, uint32_t number) { known(x, y) = number; });

    BlockDescriber describer(hog.config, hog.weights.in(&hog), planes);
    forEachBlockOfWindows(hog, roi, windows, [&](int x, int y, uint32_t number) {
        if (known(x, y) == number) describer.describe(x, y, dst + number * length);
    });
    describer.finish();

    // The latest copy is the one that is still in the cache.
    forEachBlockOfWindows(hog, roi, windows, [&](int x, int y, uint32_t number) {
        const uint32_t latest = std::exchange(known(x, y), number);
        if (latest != number) std::memcpy(dst + number * length, dst + latest * length, length * sizeof(float));
    });
    return dst + blocks * length;
}

/// Two planes and the table, which is so much smaller than a third that there is room for their padding and their boundary.
Size bufferSize(RoiSize roi) { return Size(roi.width) * roi.height * 3 * sizeof(float); }

/// The region is that which blocks cover.
void describeRegion(const Hog& hog, Layout layout, RoiSize roi, float* dst, ReadRow read, std::span<const ImagePoint> windows, void* buffer)
{
    WorkBuffer work(buffer, bufferSize(roi));
    const ptrdiff_t pixels = ptrdiff_t{roi.width} * roi.height;
    float* const both = work.take<float>(2 * pixels + PolarPlanes::padding);
    std::fill_n(both + 2 * pixels, PolarPlanes::padding, 0.f);
    const PolarPlanes planes{both, both + pixels, roi.width};
    uint32_t* const table = work.take<uint32_t>(Size(roi.width - hog.config.blockSize + 1) * (roi.height - hog.config.blockSize + 1));
    findGradients(layout, roi, planes, read, hog.config.binCount);

    // As many windows at a time as the table can number the blocks of.
    const std::size_t atATime = highest<uint32_t> / hog.blocksInWindow().inMemory();
    for (std::size_t count; !windows.empty(); windows = windows.subspan(count)) {
        count = std::min(atATime, windows.size());
        dst = describeWindows(hog, roi, dst, planes, windows.first(count), table);
    }
}

StatusCode badRegion(const Hog& hog, RoiSize roi)
{
    return onlyIf(roi.width < hog.config.windowWidth || roi.height < hog.config.windowHeight || !bufferSize(roi).fitsInt(), StatusBadSize);
}

template <class T>
StatusCode descriptors(Layout layout, Image<const T> src, RoiSize roi, const ImagePoint* locations, int count, float* dst,
                       const HOGContext* context, int border, const T* value, void* buffer)
{
    if (StatusCode bad = nullPointer(context, src, dst, buffer, value)) return bad;
    const Hog* const hog = findObject<Hog>(context, Hog::tag);
    if (!hog) return StatusContextMismatch;
    if (StatusCode bad = firstOf(badStep(src), stepNotMultiple(src), badRegion(*hog, roi), onlyIf(count < 1, StatusBadArgument),
                                 onlyIf(count > 1, nullPointer(locations)),
                                 badBorderKind(border, BorderKindConst, BorderKindReplicate, BorderKindMirror, BorderKindInMemory)))
        return bad;

    const RoiSize covered{hog->covered(roi.width), hog->covered(roi.height)};
    const PaddedImage<T> image(layout, covered, src, {.reach = {1, 1, 1, 1}, .border = border, .value = value});
    const auto read = [&](ptrdiff_t y, ptrdiff_t x, ptrdiff_t pixels, float* to) { image.copy(y, x, pixels, to); };
    const ImagePoint origin{0, 0};
    describeRegion(*hog, layout, covered, dst, read, {locations ? locations : &origin, static_cast<std::size_t>(count)}, buffer);
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

QRAI_ENTRY qraiHOGGetSize(const HOGConfig* pConfig, int* pSize)
{
    if (StatusCode bad = firstOf(nullPointer(pSize), badConfig(pConfig))) return bad;
    return describe(*pConfig).report(pSize);
}

QRAI_ENTRY qraiHOGInit(const HOGConfig* pConfig, HOGContext* pContext)
{
    if (StatusCode bad = firstOf(nullPointer(pContext), badConfig(pConfig))) return bad;
    return describe(*pConfig).build(pContext, fillWeights);
}

QRAI_ENTRY qraiHOGGetDescriptorSize(const HOGContext* pContext, int* pSize)
{
    if (StatusCode bad = nullPointer(pContext, pSize)) return bad;
    const Hog* const hog = findObject<Hog>(pContext, Hog::tag);
    return hog ? report(hog->blocksInWindow() * hog->blockLength() * sizeof(float), pSize) : StatusContextMismatch;
}

QRAI_ENTRY qraiHOGGetBufferSize(const HOGContext* pContext, RoiSize roiSize, int* pSize)
{
    if (StatusCode bad = nullPointer(pContext, pSize)) return bad;
    const Hog* const hog = findObject<Hog>(pContext, Hog::tag);
    if (StatusCode bad = hog ? badRegion(*hog, roiSize) : StatusContextMismatch) return bad;
    return report(bufferSize(roiSize), pSize);
}

#define DESCRIPTORS(tag, T, layout) \
    QRAI_ENTRY qraiHOG_##tag##_##layout##R(const T* pSrc, int srcStep, RoiSize roiSize, const ImagePoint* pLocations, int locationCount, \
                                           float* pDst, const HOGContext* pContext, int borderKind, PerChannel<layout, T> value, \
                                           uint8_t* pBuffer) \
    { \
        return descriptors<T>(layout, {pSrc, srcStep}, roiSize, pLocations, locationCount, pDst, pContext, borderKind, constants(value), \
                              pBuffer); \
    }

C1_C3(DESCRIPTORS, 8u32f, t_8u)
C1_C3(DESCRIPTORS, 16u32f, t_16u)
C1_C3(DESCRIPTORS, 16s32f, t_16s)
C1_C3(DESCRIPTORS, 32f, t_32f)
