/// Fills of images, masked pixels and single channels.
#include <qrai/exchange/set.h>

#include "core/entry.hpp"
#include "core/rows.hpp"
#include "exchange/masked.hpp"

#include <bit>

namespace qrai {
namespace {

// Writes constant channel values into a region: to all its pixels, to those that a mask selects,
// or to one channel only. The entry points pass constants and pixels as words as wide as the
// element, so that values are moved as bits and a float is never converted. set and setMasked lay
// the constants out in a Channels object and copy from it, while setChannel writes its single
// value directly.
template <class T> StatusCode set(Layout layout, const T* value, Image<T> dst, RoiSize roi)
{
    if (StatusCode bad = firstOf(nullPointer(dst, value), badSize(roi))) return bad;
    const Channels<T> values(layout, value);
    // Each block is copied from the start of values, which is right only if it begins with the
    // first channel of a pixel.
    mapBlocks(layout, roi, dst, [&](ptrdiff_t count, T* to) { std::copy_n(values.begin(), count, to); });
    return StatusOk;
}

template <class T> StatusCode setMasked(Layout layout, const T* value, Image<T> dst, RoiSize roi, Image<const uint8_t> mask)
{
    if (StatusCode bad = firstOf(nullPointer(dst, mask, value), badSize(roi))) return bad;
    const Channels<T> values(layout, value);
    // The source is the same wherever a block lies, so both arguments are ignored. The pointer
    // refers to the local values, which live until the walk is over.
    writeSelected(layout, roi, dst, mask, [&](ptrdiff_t, ptrdiff_t) { return values.begin(); });
    return StatusOk;
}

/// Sets one channel of interleaved pixels, the one that dst points to.
template <class T> StatusCode setChannel(int elements, T value, Image<T> dst, RoiSize roi)
{
    if (StatusCode bad = firstOf(nullPointer(dst), badSize(roi))) return bad;
    // Steps by whole pixels from wherever dst points, which leaves the other channels alone: with
    // 4 elements and dst on the third of them, x = 2 writes element 10 of the row.
    for (ptrdiff_t y = 0; y < roi.height; ++y)
        for (ptrdiff_t x = 0; x < roi.width; ++x) dst.row(y)[x * elements] = value;
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define SET(tag, layout) \
    QRAI_ENTRY qraiSet_##tag##_##layout##R(PerChannel<layout, t_##tag> value, t_##tag* pDst, int dstStep, RoiSize roiSize) \
    { \
        return set(layout, wordsOf(constants<t_##tag>(value)), wordsOf(pDst, dstStep), roiSize); \
    } \
    QRAI_ENTRY qraiSet_##tag##_##layout##MR(PerChannel<layout, t_##tag> value, t_##tag* pDst, int dstStep, RoiSize roiSize, \
                                            const uint8_t* pMask, int maskStep) \
    { \
        return setMasked(layout, wordsOf(constants<t_##tag>(value)), wordsOf(pDst, dstStep), roiSize, {pMask, maskStep}); \
    }

#define SET_CHANNEL(tag, elements) \
    QRAI_ENTRY qraiSet_##tag##_C##elements##CR(t_##tag value, t_##tag* pDst, int dstStep, RoiSize roiSize) \
    { \
        return setChannel(elements, std::bit_cast<Word<t_##tag>>(value), wordsOf(pDst, dstStep), roiSize); \
    }

#define ALL_FORMS(tag) \
    C1_C3_C4_AC4(SET, tag) \
    SET_CHANNEL(tag, 3) SET_CHANNEL(tag, 4)

ALL_FORMS(8u)
ALL_FORMS(16u)
ALL_FORMS(16s)
ALL_FORMS(32s)
ALL_FORMS(32f)
