/// Remapping: the positions stand in two maps.
#include <qrai/warp/remap.h>

#include "warp/call.hpp"
#include "warp/cells.hpp"

namespace qrai::warp {
namespace {

// Reads the positions from the maps, in place of computing them. Nothing is summed up, so a row
// doesn't depend on the ones before it, but startRow has to precede fill, which moves both
// pointers on.
template <class Real> class MapPositions {
public:
    MapPositions(Image<const Real> xMap, Image<const Real> yMap) : xMap(xMap), yMap(yMap) {}

    void startRow(int64_t x, int64_t y)
    {
        xs = xMap.row(static_cast<ptrdiff_t>(y)) + x;
        ys = yMap.row(static_cast<ptrdiff_t>(y)) + x;
    }

    void fill(Positions& block, int count)
    {
        std::copy_n(xs, count, block.x);
        std::copy_n(ys, count, block.y);
        xs += count;
        ys += count;
    }

private:
    Image<const Real> xMap, yMap;
    const Real *xs = nullptr, *ys = nullptr;
};

template <class Real> [[gnu::noinline]] StatusCode remap(const Call& call, Image<const Real> xMap, Image<const Real> yMap)
{
    if (StatusCode bad = firstOf(nullPointer(call, xMap, yMap), badSizes(call), badKind(call, InterpolationLanczos), badSteps(call),
                                 badStep(xMap, yMap), noSource(call), nullPlane(call)))
        return bad;

    // The band reaches one pixel beyond the region: with a right edge at 99, positions up to 100
    // belong to it.
    const Box region = call.srcRegion(), withBand = grown(region, 1);
    const Sampler sample(call.src, call.srcSize, call.dst, fittingKind(call), call.srcGate(), LinearOrder::byRows);
    walk(Spans(call.dstRegion()), MapPositions(xMap, yMap), [&](const Positions& block, int count, int64_t x, int64_t y) {
        // The sampler leaves the pixels of this set unwritten. When smoothing, those in the band
        // go to fadeOut; the others keep what the destination held.
        const PixelSet outside = sample(block, count, x, y);
        if (outside && call.smooths())
            forEach(outside & within(withBand, block, count), [&](int i) { fadeOut(call.src, region, block[i], call.dst, x + i, y); });
    });
    return StatusOk;
}

}  // namespace
}  // namespace qrai::warp

using namespace qrai;
using namespace qrai::warp;

// The destination's region starts at (0, 0), so element (x, y) of each map belongs to pixel (x, y)
// of pDst.
#define REMAP(mapTag, tag, layout) \
    QRAI_ENTRY qraiRemap_##tag##_##layout##R(SOURCE(tag, layout), const t_##mapTag* pxMap, int xMapStep, const t_##mapTag* pyMap, \
                                             int yMapStep, Pixels<layout, t_##tag> pDst, int dstStep, RoiSize dstRoiSize, \
                                             int interpolation) \
    { \
        const ImageRect dstRoi{0, 0, dstRoiSize.width, dstRoiSize.height}; \
        return remap<t_##mapTag>(CALL(layout), {pxMap, xMapStep}, {pyMap, yMapStep}); \
    }

ALL_LAYOUTS_8U_16U_32F(REMAP, 32f)
ALL_LAYOUTS(REMAP, 32f, 16s)
ALL_LAYOUTS(REMAP, 64f, 64f)
