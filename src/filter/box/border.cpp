/// Box filters that make the surroundings of their region themselves.
#include <qrai/filter/box_border.h>

#include "core/entry.hpp"
#include "core/type_codes.hpp"
#include "filter/box/means.hpp"
#include "filter/checks.hpp"
#include "filter/mask.hpp"

namespace qrai {
namespace {

/// A window of even size reaches further to the right and downwards.
ImagePoint anchorOf(RoiSize mask) { return {(mask.width - 1) / 2, (mask.height - 1) / 2}; }

/// What callers are told, whatever the type. It has room for all that the windows cover and one more row, as floats; with a
/// mask of two rows for five more, and of several for seven. That is enough for boxMeans, also beside a copy of the image,
/// which spares it the rows of the window.
Size bufferSize(RoiSize roi, RoiSize mask, int channels)
{
    const BorderSize reach = reachOf(mask, anchorOf(mask));
    const Size width = coveredWidth(roi, mask), height = coveredHeight(roi, mask);
    const Size strips = (Size(mask.height - 1) + reach.bottom) * width + (Size(mask.width - 1) + reach.right) * height;
    return (strips * 8 + width * height * 4) * channels + (width + 2) * (channels == 1 ? 4 : 16) + Size(reach.top + 1) * 4;
}

/// Callers rely on each of these to the bit. Halves go up, but away from zero in 16s images of one and three elements.
template <class T> Averaging averagingOf(const SlidingWindows& windows)
{
    if (std::is_floating_point_v<T>) return {.factor = 1 / static_cast<double>(windows.area())};
    return {.factor = reciprocalOfArea(windows),
            .offset = 0.5,
            .bias = std::is_signed_v<T> && windows.layout.elements == 4 ? signedBias : 0,
            .sums = std::is_unsigned_v<T> && windows.layout == C1 ? Averaging::inFloatByPairs : Averaging::inFloat};
}

/// Copies all that the windows cover into the buffer, and returns the region in that copy.
template <class T>
Image<const T> paddedCopy(const SlidingWindows& windows, Image<const T> src, const Surroundings<T>& around, WorkBuffer& work)
{
    const BorderSize reach = around.reach;
    const ptrdiff_t width = windows.roi.width + windows.mask.width - 1, height = windows.roi.height + windows.mask.height - 1;
    const Image<T> copy{work.take<T>(windows.columns() * height), windows.columns() * ptrdiff_t{sizeof(T)}};
    const PaddedImage<T> image(windows.layout, windows.roi, src, around);
    for (ptrdiff_t j = 0; j < height; ++j) image.copy(j - reach.top, -reach.left, width, copy.row(j));
    return {copy.row(reach.top) + windows.layout.rowLength(reach.left), copy.step};
}

template <class T>
StatusCode filterBoxBorder(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi, RoiSize mask, int border, const T* value,
                           uint8_t* buffer)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst, buffer), badStep(src, dst), badSize(roi), badMaskSize(mask))) return bad;
    if ((border & allSides) == allSides) border = BorderKindInMemory;
    const bool needsValue = !badBorderKind(border, BorderKindConst);
    const Size bytes = bufferSize(roi, mask, layout.elements);
    if (StatusCode bad =
            firstOf(onlyIf(needsValue, nullPointer(value)), badUnmirroredBorder(border), onlyIf(!bytes.fitsInt(), StatusBadSize)))
        return bad;

    const SlidingWindows windows{layout, roi, mask};
    WorkBuffer work(buffer, bytes);
    Surroundings<T> around{.reach = reachOf(mask, anchorOf(mask)), .border = border, .value = value};
    if (src.data == dst.data && src.step != dst.step) {
        // Any row of the destination may lie on rows that are still to be read.
        src = paddedCopy(windows, src, around, work);
        around.border = BorderKindInMemory;
    }
    return boxMeans(windows, dst, src, around, averagingOf<T>(windows), &work);
}

}  // namespace
}  // namespace qrai

using namespace qrai;

QRAI_ENTRY qraiFilterBoxBorderGetBufferSize(RoiSize roiSize, RoiSize maskSize, int dataType, int channelCount, int* pBufferSize)
{
    if (StatusCode bad = firstOf(nullPointer(pBufferSize), badSize(roiSize), badMaskSize(maskSize),
                                 badDataType<t_8u, t_16u, t_16s, t_32f>(dataType), badChannelCount(channelCount)))
        return bad;
    return report(bufferSize(roiSize, maskSize, channelCount), pBufferSize);
}

#define BOX_BORDER(tag, layout) \
    QRAI_ENTRY qraiFilterBoxBorder_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize, \
                                                       RoiSize maskSize, int borderKind, const t_##tag* pBorderValue, uint8_t* pBuffer) \
    { \
        return filterBoxBorder<t_##tag>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize, maskSize, borderKind, pBorderValue, pBuffer); \
    }

C1_C3_C4_AC4(BOX_BORDER, 8u)
C1_C3_C4_AC4(BOX_BORDER, 16u)
C1_C3_C4_AC4(BOX_BORDER, 16s)
C1_C3_C4_AC4(BOX_BORDER, 32f)
