/// Reordering, adding and removing of channels.
#include <qrai/exchange/swap_channels.h>

#include "core/entry.hpp"
#include "core/vector.hpp"
#include "exchange/swap_channels.hpp"

#include <algorithm>
#include <bit>
#include <climits>

namespace qrai {
namespace {

/// Moves pixels by a channel order, a vector of them at a time where the processor can.
template <class T> class ChannelOrder {
public:
    ChannelOrder(int srcElements, int dstElements, const int* order, T fill)
        : srcElements(srcElements), dstElements(dstElements), order(order), fill(fill)
    {
        constexpr int size = sizeof(T);
        for (int i = 0; i < vectorPixels * dstElements * size; ++i) {
            const int pixel = i / size / dstElements, channel = order[i / size % dstElements], byte = i % size;
            if (channel < srcElements) places[i] = static_cast<uint8_t>((pixel * srcElements + channel) * size + byte);
            else if (channel == 3) constant[i] = reinterpret_cast<const uint8_t*>(&fill)[byte];
            else kept[i] = 255;
            keeps |= channel > 3;
        }
    }

    /// The images don't overlap.
    void operator()(const T* src, T* dst, ptrdiff_t count) const
    {
        const ptrdiff_t x = picksFast ? moveVectors(*this, src, dst, count) : 0;
        for (int k = 0; k < dstElements; ++k) {
            const int channel = order[k];
            if (channel < srcElements)
                for (ptrdiff_t i = x; i < count; ++i) dst[i * dstElements + k] = src[i * srcElements + channel];
            else if (channel == 3)
                for (ptrdiff_t i = x; i < count; ++i) dst[i * dstElements + k] = fill;
        }
    }

private:
    /// Returns how many pixels it has moved. The order is a copy that no write to dst can change, and so stays in registers.
    static ptrdiff_t moveVectors(ChannelOrder by, const T* src, T* dst, ptrdiff_t count)
    {
        // Vectors of three-channel pixels reach 4 bytes beyond them. The pixels there have to exist, and are written later.
        const ptrdiff_t end = by.srcElements + by.dstElements < 8 ? count - 2 : count;
        ptrdiff_t x = 0;
#pragma GCC unroll 4
        for (; x + vectorPixels <= end; x += vectorPixels) {
            SixteenBytes moved = pick(load<SixteenBytes>(src + x * by.srcElements), by.places) | by.constant;
            if (by.keeps) moved |= load<SixteenBytes>(dst + x * by.dstElements) & by.kept;
            store(dst + x * by.dstElements, moved);
        }
        return x;
    }

    static constexpr int vectorPixels = 4 / sizeof(T);  // which fill a vector if they have four channels

    ptrdiff_t srcElements, dstElements;
    const int* order;
    T fill;

    // The order for a vector of pixels: each byte comes from one of these three.
    SixteenBytes places = SixteenBytes{} + 255, constant{}, kept{};
    bool keeps = false;
};

}  // namespace

template <class T>
void reorderChannels(RoiSize roi, Image<T> dst, int dstElements, Image<const T> src, int srcElements, const int* order, T fill)
{
    const ChannelOrder<T> move(srcElements, dstElements, order, fill);
    // In place, the pixels are first copied out of the way.
    const bool inPlace = src.data == dst.data && srcElements == dstElements;
    T block[8192 / sizeof(T)];
    const ptrdiff_t length = inPlace ? sizeof block / sizeof(T) / srcElements : roi.width;
    for (ptrdiff_t y = 0; y < roi.height; ++y)
        for (ptrdiff_t x = 0; x < roi.width; x += length) {
            const ptrdiff_t count = std::min(length, roi.width - x);
            T* const to = dst.row(y) + x * dstElements;
            if (inPlace) std::copy_n(to, count * dstElements, block);
            move(inPlace ? block : src.row(y), to, count);
        }
}
template void reorderChannels(RoiSize, Image<uint8_t>, int, Image<const uint8_t>, int, const int*, uint8_t);
template void reorderChannels(RoiSize, Image<uint16_t>, int, Image<const uint16_t>, int, const int*, uint16_t);
template void reorderChannels(RoiSize, Image<uint32_t>, int, Image<const uint32_t>, int, const int*, uint32_t);

namespace {

/// What a function checks before the size of the region. They differ for no good reason, but callers know them so.
enum Early { StepsEarly = 1, OrderEarly = 2 };

template <class T>
StatusCode swapChannels(int early, Layout srcLayout, Image<const T> src, Layout layout, Image<T> dst, RoiSize roi, const int* order,
                        std::type_identity_t<T> fill = 0)
{
    const StatusCode noStep = onlyIf(!src.step || !dst.step, StatusBadStep);
    if (StatusCode bad = firstOf(nullPointer(src, dst), onlyIf(early & OrderEarly, nullPointer(order)), onlyIf(early & StepsEarly, noStep),
                                 badSize(roi), noStep, nullPointer(order)))
        return bad;
    const bool widens = srcLayout.elements < layout.elements;
    const unsigned last = widens ? INT_MAX : srcLayout.processed - 1;
    int all[4] = {4, 4, 4, 4};
    for (int k = 0; k < layout.processed; ++k) {
        if (static_cast<unsigned>(order[k]) > last) return StatusChannelOrderBad;
        all[k] = order[k];
    }
    reorderChannels(roi, dst, layout.elements, src, srcLayout.elements, all, fill);
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define SAME_LAYOUT(early, tag, layout) \
    QRAI_ENTRY qraiSwapChannels_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize, \
                                                    const int* order) \
    { \
        return swapChannels(early, layout, wordsOf(pSrc, srcStep), layout, wordsOf(pDst, dstStep), roiSize, order); \
    }
#define IN_PLACE(early, tag, layout) \
    QRAI_ENTRY qraiSwapChannels_##tag##_##layout##IR(t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize, const int* order) \
    { \
        return swapChannels<t_##tag>(early, layout, {pSrcDst, srcDstStep}, layout, {pSrcDst, srcDstStep}, roiSize, order); \
    }
#define OTHER_LAYOUT(tag) \
    QRAI_ENTRY qraiSwapChannels_##tag##_C3C4R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize, \
                                              const int* order, t_##tag fillValue) \
    { \
        return swapChannels(OrderEarly, C3, wordsOf(pSrc, srcStep), C4, wordsOf(pDst, dstStep), roiSize, order, \
                            std::bit_cast<Word<t_##tag>>(fillValue)); \
    } \
    QRAI_ENTRY qraiSwapChannels_##tag##_C4C3R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize, \
                                              const int* order) \
    { \
        return swapChannels(OrderEarly, C4, wordsOf(pSrc, srcStep), C3, wordsOf(pDst, dstStep), roiSize, order); \
    }

SAME_LAYOUT(OrderEarly, 8u, C3)
SAME_LAYOUT(StepsEarly, 8u, C4)
SAME_LAYOUT(StepsEarly, 8u, AC4)
IN_PLACE(StepsEarly, 8u, C3)
IN_PLACE(StepsEarly | OrderEarly, 8u, C4)
#define C3_C4_AC4(tag) SAME_LAYOUT(StepsEarly, tag, C3) SAME_LAYOUT(StepsEarly, tag, C4) SAME_LAYOUT(StepsEarly, tag, AC4)
C3_C4_AC4(16u)
C3_C4_AC4(16s)
C3_C4_AC4(32s)
C3_C4_AC4(32f)
OTHER_LAYOUT(8u)
OTHER_LAYOUT(16u)
OTHER_LAYOUT(16s)
OTHER_LAYOUT(32s)
OTHER_LAYOUT(32f)
