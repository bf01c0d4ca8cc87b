/// What callers ask before they resize by factors and shifts: how large the buffer is, and where the picture comes to lie.
#include "core/entry.hpp"
#include "resize/sizes.hpp"
#include "resize/square/setup.hpp"

namespace qrai::resize::square {
namespace {

// Callers may rely on the sizes of buffers, although the resize needs only a part of them.

Size tableBytes(Size width, Size height, int channels, Method method, int weightBytes)
{
    // One index for each position of the destination. For 100 x 50 pixels that is (112 + 64) * 4 =
    // 704 bytes, and the nearest pixel needs no more.
    const Size indices = (width.roundedUp(16) + height.roundedUp(16)) * sizeof(int32_t);
    if (method.kind == InterpolationNearest) return indices;

    const int taps = 2 * reachOf(method.kind), unit = method.kind == InterpolationLinear ? 64 : 32;
    const Size fractions = width.roundedUp(unit) + height.roundedUp(unit);
    // Linear interpolation counts no weights besides its fractions. With four taps and a width of
    // 100, the columns count 4 * 100 + 3 * 32 = 496 entries, rounded up to 512.
    const Size weights = method.kind == InterpolationLinear ? 0 : linesOf(taps, width) + linesOf(taps, height);
    // The channels multiply the rounded size, not the width. Two taps, a width of 100 and 3
    // channels give 264, rounded up to 320, times 3 = 960 entries.
    const Size lines = linesOf(taps, width, method.kind == InterpolationLanczos ? 32 : 64) * channels;
    return indices + (fractions + weights + lines) * weightBytes;
}

Size tapListBytes(RoiSize source, RoiSize destination, int channels, Method method, int weightBytes)
{
    const auto entries = [&](int from, int to) {
        // Shrinking widens the kernel by the ratio of the sizes, while enlarging leaves it at its
        // reach. From 300 to 100 pixels, a reach of 2 becomes a radius of 6, so each position
        // counts 2 * 6 + 2 = 14 taps.
        const double radius = reachOf(method.kind) * std::max(static_cast<double>(from) / to, 1.0);
        return (Size(2 * static_cast<int64_t>(std::ceil(radius)) + 2) * to).roundedUp(16);
    };
    const Size lists = entries(source.width, destination.width) + entries(source.height, destination.height);
    const Size row = Size(destination.width) * channels;
    // One filtered row and twice the whole filtered source are counted, and for each tap an index
    // and a weight.
    return (row.roundedUp(16) + (row * source.height).roundedUp(16) * 2) * weightBytes + lists * (sizeof(int32_t) + weightBytes);
}

template <class Weight> StatusCode reportBufferSize(ImageRect srcRoi, ImageRect dstRoi, int channels, Method method, int* size)
{
    // A call that is refused here leaves *size as it was.
    if (StatusCode bad = firstOf(nullPointer(size), badRect(srcRoi), badRect(dstRoi), badChannelCount(channels), method.check()))
        return bad;
    *size = 0;
    const Size bytes =
        resizeSqrPixelBufSize({srcRoi.width, srcRoi.height}, {dstRoi.width, dstRoi.height}, channels, method, sizeof(Weight));
    return firstOf(report(bytes, size), method.warning());
}

/// Bounds that are negative, or that no int holds, become 0.
Range mappedPixels(int first, int count, double factor, double shift, Method method)
{
    const Stretch covered = Stretch::mapped(first, count, factor, shift);
    // With smoothed edges, pixels that are covered in part belong to the picture too: 0.7 to 4.2
    // gives the pixels 0 to 4. The resize fills 1 to 3 of them and then smooths 0 and 4.
    const Stretch pixels = method.smoothsEdges() ? covered.outwards() : covered.centres();
    // A picture that lies wholly before 0 becomes empty here, and the caller then reports that
    // nothing is done.
    return {std::max(truncate(pixels.begin), 0), std::max(truncate(pixels.end), 0)};
}

}  // namespace

// The resize calls this as well, so that it counts on the same bytes that callers were told. A
// change here alters both.
Size resizeSqrPixelBufSize(RoiSize source, RoiSize destination, int channels, Method method, int weightBytes)
{
    constexpr int forAlignment = 16;
    if (method.kind == InterpolationSuper) return Size(source.width).roundedUp(16) * 2 * channels * weightBytes + forAlignment;
    if (method.usesTapLists()) return tapListBytes(source, destination, channels, method, weightBytes) + forAlignment;
    return tableBytes(destination.width, destination.height, channels, method, weightBytes) + forAlignment;
}

}  // namespace qrai::resize::square

using namespace qrai;
using namespace qrai::resize;
using namespace qrai::resize::square;

QRAI_ENTRY qraiResizeGetBufSize(ImageRect srcRoi, ImageRect dstRoi, int channelCount, int interpolation, int* pBufferSize)
{
    return reportBufferSize<float>(srcRoi, dstRoi, channelCount, Method(interpolation), pBufferSize);
}

QRAI_ENTRY qraiResizeGetBufSize_64f(ImageRect srcRoi, ImageRect dstRoi, int channelCount, int interpolation, int* pBufferSize)
{
    return reportBufferSize<double>(srcRoi, dstRoi, channelCount, Method(interpolation), pBufferSize);
}

QRAI_ENTRY qraiGetResizeRect(ImageRect srcRoi, ImageRect* pDstRect, double xFactor, double yFactor, double xShift, double yShift,
                             int interpolation)
{
    const Method method(interpolation);
    if (StatusCode bad =
            firstOf(nullPointer(pDstRect), badRect(srcRoi), onlyIf(xFactor <= 0 || yFactor <= 0, StatusResizeFactorBad), method.check()))
        return bad;
    const Range columns = mappedPixels(srcRoi.x, srcRoi.width, xFactor, xShift, method);
    const Range rows = mappedPixels(srcRoi.y, srcRoi.height, yFactor, yShift, method);
    // The rectangle isn't written in this case.
    if (columns.size() < 1 || rows.size() < 1) return StatusNothingDone;
    *pDstRect = {columns.begin, rows.begin, columns.size(), rows.size()};
    return StatusOk;
}
