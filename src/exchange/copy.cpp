/// Copies within and between all layouts.
#include <qrai/exchange/copy.h>

#include "core/entry.hpp"
#include "core/rows.hpp"
#include "exchange/masked.hpp"
#include "exchange/swap_channels.hpp"

namespace qrai {
namespace {

// Copies pixels whole, through a mask, or by single channels between interleaved images and
// planes. The macros at the end wrap raw pointers and steps into an Image, or into Every or Planes
// where channels are picked apart, and call one of the templates. Each template first checks for
// null pointers and bad sizes, then goes through the rows itself or leaves that to writeSelected
// or reorderChannels. Steps are used as they are given, without a check.
template <class T> StatusCode copy(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst), badSize(roi))) return bad;
    for (ptrdiff_t y = 0; y < roi.height; ++y) copyPixels(layout, dst.row(y), src.row(y), roi.width);
    return StatusOk;
}

template <class T> StatusCode copyMasked(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi, Image<const uint8_t> mask)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst, mask), badSize(roi))) return bad;
    // writeSelected asks for the address of pixel x in row y once for each block and reads on from
    // there. Any mask byte but 0 selects. Pixels that aren't selected are written too, with the
    // value they had, so no other thread may change them meanwhile.
    writeSelected(layout, roi, dst, mask, [=](ptrdiff_t x, ptrdiff_t y) { return src.row(y) + x * layout.elements; });
    return StatusOk;
}

/// Copies three of the four channels on either side.
template <class T> StatusCode copyColours(int srcElements, Image<const T> src, int dstElements, Image<T> dst, RoiSize roi)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst), badSize(roi))) return bad;
    // Channels 0, 1 and 2 keep their places. The 4 lies beyond even a four-channel pixel, whose
    // indices end at 3.
    constexpr int colours[] = {0, 1, 2, 4};
    reorderChannels(roi, dst, dstElements, src, srcElements, colours);
    return StatusOk;
}

// Each source byte fills a whole pixel: 7 becomes 7, 7, 7 in C3. The layout is a template argument
// because spreadBytes needs it at compile time.
template <Layout layout> StatusCode copyToAllChannels(Image<const uint8_t> src, Image<uint8_t> dst, RoiSize roi)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst), badSize(roi))) return bad;
    for (ptrdiff_t y = 0; y < roi.height; ++y) spreadBytes<layout>(roi.width, dst.row(y), src.row(y));
    return StatusOk;
}

// ---------------------------------------------------------------------------------------------------------------------
// Copies between the channels of interleaved images and planes. In both, row(y)(x, channel) is an element.
// ---------------------------------------------------------------------------------------------------------------------

/// Every so many elements of an image.
template <int distance, class T> struct Every {
    Image<T> image;

    // Gives an accessor that holds the address of the row, so that the pixel loop doesn't compute
    // it anew. With a distance of 3, (2, 1) is first[7].
    auto row(ptrdiff_t y) const
    {
        return [first = image.row(y)](ptrdiff_t x, int channel) -> T& { return first[x * distance + channel]; };
    }
    friend bool isNull(Every pixels) { return !pixels.image.data; }
};

// Takes the element type from wordsOf, constness included, so that callers name only the distance.
template <int distance, class T> auto every(T* data, ptrdiff_t step)
{
    const auto image = wordsOf(data, step);
    return Every<distance, std::remove_pointer_t<decltype(image.data)>>{image};
}

/// A plane for each channel.
template <int channels, class T> struct Planes {
    // The caller's own array of pointers, not a copy: it has to last as long as this object.
    T* const* planes;
    // In bytes, and the same for each of the planes.
    ptrdiff_t step;

    // Collects the row's address in each plane once, and returns them by value: the accessor stays
    // valid without this object. With three channels, row(2)(5, 1) is element 5 in row 2 of the
    // second plane.
    auto row(ptrdiff_t y) const
    {
        struct {
            T* rows[channels];
            T& operator()(ptrdiff_t x, int channel) const { return rows[channel][x]; }
        } row;
        for (int i = 0; i < channels; ++i) row.rows[i] = moveBytes(planes[i], y * step);
        return row;
    }
    // The array itself is tested first, since its entries can't be read when it is null.
    friend bool isNull(Planes image) { return !image.planes || nullPointerAmong(image.planes, channels); }
};

// Looks at the array's pointers as pointers to the type that wordsOf yields. The *data stands
// within decltype and is never evaluated, so a null array gets as far as the check in
// copyChannels.
template <int channels, class T> auto planes(T* const* data, ptrdiff_t step)
{
    using Element = std::remove_pointer_t<decltype(wordsOf(*data, step).data)>;
    return Planes<channels, Element>{reinterpret_cast<Element* const*>(data), step};
}

// Either side may be Every or Planes, as both answer row(y)(x, channel). The number of channels
// copied is apart from the distance between pixels: one channel can be taken from pixels of three.
template <int channels, class Src, class Dst> [[gnu::noinline]] StatusCode copyChannels(Src src, Dst dst, RoiSize roi)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst), badSize(roi))) return bad;
    for (ptrdiff_t y = 0; y < roi.height; ++y) {
        const auto from = src.row(y);
        const auto to = dst.row(y);
        for (ptrdiff_t x = 0; x < roi.width; ++x)
            for (int channel = 0; channel < channels; ++channel) to(x, channel) = from(x, channel);
    }
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define COPY(tag, layout) \
    QRAI_ENTRY qraiCopy_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize) \
    { \
        return copy(layout, wordsOf(pSrc, srcStep), wordsOf(pDst, dstStep), roiSize); \
    } \
    QRAI_ENTRY qraiCopy_##tag##_##layout##MR(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize, \
                                             const uint8_t* pMask, int maskStep) \
    { \
        return copyMasked(layout, wordsOf(pSrc, srcStep), wordsOf(pDst, dstStep), roiSize, {pMask, maskStep}); \
    }

#define COLOURS(tag, name, srcElements, dstElements) \
    QRAI_ENTRY qraiCopy_##tag##_##name##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize) \
    { \
        return copyColours(srcElements, wordsOf(pSrc, srcStep), dstElements, wordsOf(pDst, dstStep), roiSize); \
    }

// Only channel 0 is copied, counted from the pointer, so the caller chooses another by moving the
// pointer: pSrc + 2 with three elements reads 2, 5, 8. The destination's other channels aren't
// touched.
#define ONE_CHANNEL(tag, name, srcElements, dstElements) \
    QRAI_ENTRY qraiCopy_##tag##_##name##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize) \
    { \
        return copyChannels<1>(every<srcElements>(pSrc, srcStep), every<dstElements>(pDst, dstStep), roiSize); \
    }

// Splitting and joining are the same copy with the sides exchanged.
#define PLANES(tag, channels) \
    QRAI_ENTRY qraiCopy_##tag##_C##channels##P##channels##R(const t_##tag* pSrc, int srcStep, t_##tag* const* pDst, int dstStep, \
                                                            RoiSize roiSize) \
    { \
        return copyChannels<channels>(every<channels>(pSrc, srcStep), planes<channels>(pDst, dstStep), roiSize); \
    } \
    QRAI_ENTRY qraiCopy_##tag##_P##channels##C##channels##R(const t_##tag* const* pSrc, int srcStep, t_##tag* pDst, int dstStep, \
                                                            RoiSize roiSize) \
    { \
        return copyChannels<channels>(planes<channels>(pSrc, srcStep), every<channels>(pDst, dstStep), roiSize); \
    }

#define ALL_FORMS(tag) \
    C1_C3_C4_AC4(COPY, tag) \
    COLOURS(tag, C3AC4, 3, 4) \
    COLOURS(tag, AC4C3, 4, 3) \
    ONE_CHANNEL(tag, C1C3, 1, 3) \
    ONE_CHANNEL(tag, C1C4, 1, 4) \
    ONE_CHANNEL(tag, C3C1, 3, 1) \
    ONE_CHANNEL(tag, C4C1, 4, 1) \
    ONE_CHANNEL(tag, C3C, 3, 3) \
    ONE_CHANNEL(tag, C4C, 4, 4) \
    PLANES(tag, 3) \
    PLANES(tag, 4)

ALL_FORMS(8u)
ALL_FORMS(16u)
ALL_FORMS(16s)
ALL_FORMS(32s)
ALL_FORMS(32f)

QRAI_ENTRY qraiCopyManaged_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int)
{
    // The last parameter has no name and no effect: this copies just as qraiCopy_8u_C1R does.
    return copy(C1, wordsOf(pSrc, srcStep), wordsOf(pDst, dstStep), roiSize);
}

#define DUP(layout) \
    QRAI_ENTRY qraiDup_8u_C1##layout##R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize) \
    { \
        return copyToAllChannels<layout>({pSrc, srcStep}, {pDst, dstStep}, roiSize); \
    }
DUP(C3)
DUP(C4)
