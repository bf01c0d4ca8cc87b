/// The resize by factors and shifts: its checks, the area that it writes, and the choice of what writes it.
#include "core/entry.hpp"
#include "resize/resample.hpp"
#include "resize/square/setup.hpp"

namespace qrai::resize::square {
namespace {

/// The arguments, but for the images.
struct Request {
    // Of the whole source image. Taps may read beyond srcRoi, but within this. The order of the
    // members matters: the entry points fill them by position, and the check unpacks them so.
    RoiSize srcSize;
    ImageRect srcRoi, dstRoi;
    double xFactor, yFactor, xShift, yShift;
    Method method;
    void* buffer;
};

/// A factor and a shift have to map both ways.
StatusCode badFactor(double factor, double shift)
{
    // The conditions are negated as a whole, so that a NaN fails them too. A factor of 1e-310 is
    // refused because its inverse overflows to infinity.
    return onlyIf(!(factor > 0 && std::isfinite(factor) && std::isfinite(1 / factor) && std::isfinite(shift / factor)),
                  StatusResizeFactorBad);
}

StatusCode resizeSqrPixelCheck(const Request& request)
{
    const auto& [srcSize, srcRoi, dstRoi, xFactor, yFactor, xShift, yShift, method, buffer] = request;
    // The order decides which status a call with several bad arguments gets. Super-sampling only
    // shrinks or keeps the size, so a factor above 1 is refused. A source region may reach beyond
    // the image as long as it begins before its end, as mappingOf cuts it.
    return firstOf(nullPointer(buffer), badSize(srcSize), badRect(srcRoi), badRect(dstRoi), badFactor(xFactor, xShift),
                   badFactor(yFactor, yShift), method.check(),
                   onlyIf(method.kind == InterpolationSuper && (xFactor > 1 || yFactor > 1), StatusResizeFactorBad),
                   onlyIf(srcRoi.x >= srcSize.width || srcRoi.y >= srcSize.height, StatusNoSourceOverlap));
}

/// The kind that was asked for, or the next simpler one whose taps fit into the source image.
Method fittingMethod(Method method, RoiSize srcSize)
{
    // The whole image counts, not the region, because taps may leave the region. The order of the
    // two tests matters: with a side of 5, Lanczos becomes cubic, and with a side of 3 it goes on
    // to linear.
    const int side = std::min(srcSize.width, srcSize.height);
    if (method.kind == InterpolationLanczos && side < 6) method.kind = InterpolationCubicLagrange;
    if (isCubic(method.kind) && side < 4) method.kind = InterpolationLinear;
    return method;
}

/// What a region has of one axis.
struct Pixels {
    int first, count;
};

/// Its count is 0 if no pixel is to be written.
Mapping mappingOf(int sourceLength, Pixels from, Pixels to, double factor, double shift, Method method)
{
    // Subtracting avoids the sum of first and count, which could overflow. Of 20 pixels from 90
    // on, an image of 100 has 10.
    const int present = std::min(from.count, sourceLength - from.first);
    // The cut to the destination region comes before the rounding. Where the picture goes beyond
    // the region, it then ends on a whole pixel, its cover is 0, and smoothEdges writes nothing
    // outside.
    const Stretch covered = Stretch::mapped(from.first, present, factor, shift).within(to.first, to.count);
    const Stretch written = method.smoothsEdges() ? covered.inwards() : covered.centres();
    if (written.isEmpty()) return {};
    // If 0.7 to 4.2 is covered and edges are smoothed, the pixels 1 to 3 are written: first is 1,
    // count is 3, coverBefore is 0.3 and coverBehind is 0.2. The covers are read only by
    // smoothEdges.
    return {.sourceLength = sourceLength,
            .factor = factor,
            .shift = shift,
            .first = static_cast<int64_t>(written.begin),
            .count = static_cast<int>(written.end - written.begin),
            .coverBefore = std::max(written.begin - covered.begin, 0.0),
            .coverBehind = std::max(covered.end - written.end, 0.0)};
}

template <class T> StatusCode fillArea(const ResizeSqrPixelSetup<T>& setup, const Request& request)
{
    // Planes count as channels here. The kind is the one that was asked for, not the fitted one,
    // because the query for the size isn't told how large the source image is.
    const auto bytesFor = [&](RoiSize destination) {
        const int channels = setup.sampling.channels * static_cast<int>(setup.planes.size());
        return resizeSqrPixelBufSize({request.srcRoi.width, request.srcRoi.height}, destination, channels, request.method,
                                     sizeof(RealFor<T>));
    };
    // Super-sampling leaves the buffer alone, although the check demands one.
    if (setup.method.kind == InterpolationSuper) {
        fillByCells(setup);
        return StatusOk;
    }
    if (setup.method.usesTapLists()) {
        // Tap lists are sized for the whole destination region, unlike the tables below, which
        // need only the area that is written. A size that no int holds is passed on as 0 bytes,
        // and fillByTapLists returns the status.
        const Size bytes = bytesFor({request.dstRoi.width, request.dstRoi.height});
        return fillByTapLists(setup, WorkBuffer(request.buffer, bytes.fitsInt() ? bytes : 0));
    }

    const Size bytes = bytesFor({setup.columns.count, setup.rows.count});
    if (!bytes.fitsInt()) return StatusBadSize;  // nobody can have been told of such a buffer
    if (setup.method.hasKernel()) fillByKernel(setup, WorkBuffer(request.buffer, bytes));
    else fillByNearest(setup, WorkBuffer(request.buffer, bytes));
    return StatusOk;
}

template <class T>
StatusCode resizeSqrPixel(Layout layout, int planeCount, const T* const* sources, int srcStep, T* const* destinations, int dstStep,
                          const Request& request)
{
    // The arrays have to be checked in a statement of their own, before the next one reads the
    // pointers in them.
    if (StatusCode bad = nullPointer(sources, destinations)) return bad;
    if (StatusCode bad = firstOf(nullPointerAmong(sources, planeCount), nullPointerAmong(destinations, planeCount))) return bad;
    if (StatusCode bad = resizeSqrPixelCheck(request)) return bad;

    const Method method = fittingMethod(request.method, request.srcSize);
    const ImageRect from = request.srcRoi, to = request.dstRoi;
    const Mapping columns =
        mappingOf(request.srcSize.width, {from.x, from.width}, {to.x, to.width}, request.xFactor, request.xShift, method);
    const Mapping rows =
        mappingOf(request.srcSize.height, {from.y, from.height}, {to.y, to.height}, request.yFactor, request.yShift, method);
    // This returns before any pixel or the buffer is touched.
    if (!columns.count || !rows.count) return StatusNothingDone;

    const Sampling sampling = samplingOf(layout);
    const auto stepped = [&](auto image) { return method.kind == InterpolationSuper ? image : wholeElements(image); };
    // The entry points pass 1, 3 or 4 planes. More would overrun this array.
    Plane<T> planes[4];
    for (int i = 0; i < planeCount; ++i) {
        const Image<T> dst = stepped(Image<T>{destinations[i], dstStep});
        // The destination is moved to the first written pixel, so the fills count from 0 and
        // smoothEdges finds its pixels at -1 and at count. The source stays at the origin of the
        // image, since the mapping holds the offset.
        planes[i].dst = {dst.row(static_cast<ptrdiff_t>(rows.first)) + sampling.offset(columns.first), dst.step};
        planes[i].src = stepped(Image<const T>{sources[i], srcStep});
    }

    const ResizeSqrPixelSetup<T> setup{method, columns, rows, sampling, {planes, planes + planeCount}};
    if (StatusCode bad = fillArea(setup, request)) return bad;
    // This has to follow the fill, because each edge pixel is made from its finished neighbour
    // within.
    if (method.smoothsEdges()) smoothEdges(setup);
    return method.warning();
}

}  // namespace
}  // namespace qrai::resize::square

using namespace qrai;
using namespace qrai::resize::square;

// The variable arguments are the layout, the plane count, and the pointers and steps of both
// images.
#define RESIZE(name, Source, Destination, ...) \
    QRAI_ENTRY name(Source pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, Destination pDst, int dstStep, ImageRect dstRoi, \
                    double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer) \
    { \
        return resizeSqrPixel(__VA_ARGS__, {srcSize, srcRoi, dstRoi, xFactor, yFactor, xShift, yShift, Method(interpolation), pBuffer}); \
    }

// An interleaved image is passed as an array of one plane, hence the addresses of the parameters.
#define INTERLEAVED(tag, layout) \
    RESIZE(qraiResizeSqrPixel_##tag##_##layout##R, const t_##tag*, t_##tag*, layout, 1, &pSrc, srcStep, &pDst, dstStep)

#define PLANAR(tag, planes) \
    RESIZE(qraiResizeSqrPixel_##tag##_P##planes##R, const t_##tag* const*, t_##tag* const*, C1, planes, pSrc, srcStep, pDst, dstStep)

#define ALL_LAYOUTS(tag) \
    C1_C3_C4_AC4(INTERLEAVED, tag) \
    PLANAR(tag, 3) PLANAR(tag, 4)

ALL_LAYOUTS(8u)
ALL_LAYOUTS(16u)
ALL_LAYOUTS(16s)
ALL_LAYOUTS(32f)
ALL_LAYOUTS(64f)
