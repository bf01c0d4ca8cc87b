/// One-bit images, eight pixels to a byte, to and from other types.
#include <qrai/exchange/bits.h>

#include "core/entry.hpp"
#include "core/rows.hpp"

namespace qrai {
namespace {

/// Eight pixels on their way: a byte of 0 or 1 for each, the first one lowest.
using Flags = uint64_t;
constexpr Flags each = 0x0101010101010101;

/// The flags of eight bits: each gets a copy of all of them and keeps its own.
constexpr Flags lowestFirst = 0x8040201008040201, highestFirst = 0x0102040810204080;
constexpr Flags unpack(uint8_t bits, Flags order) { return (((bits * each) & order) + 0x7F * each) >> 7 & each; }

/// The bits of eight flags, lowest first: the product gathers them in its highest byte.
constexpr uint8_t pack(Flags flags) { return static_cast<uint8_t>(flags * 0x0102040810204080 >> 56); }

/// A piece of a row: some pixels from x on, and the bytes that hold their bits. It may begin and end within a byte.
struct Block {
    ptrdiff_t y, x, count, firstByte, bytes;
    Flags* flags;         // room for those of all bytes
    uint8_t* pixelFlags;  // where those of the pixels begin
};

template <class Use> void forBlocks(RoiSize roi, int bitOffset, Use use)
{
    const ptrdiff_t offset = bitOffset & 7, end = offset + roi.width;
    Flags flags[blockLength / 8];
    for (ptrdiff_t y = 0; y < roi.height; ++y)
        for (ptrdiff_t from = offset, to; from < end; from = to) {
            to = std::min(end, (from / blockLength + 1) * blockLength);
            const ptrdiff_t firstByte = from / 8, bytes = (to + 7) / 8 - firstByte;
            use(Block{y, from - offset, to - from, firstByte, bytes, flags, reinterpret_cast<uint8_t*>(flags) + from % 8});
        }
}

template <class Src, class Dst> StatusCode check(Image<const Src> src, Image<Dst> dst, RoiSize roi, int bitOffset)
{
    return firstOf(nullPointer(src, dst), badSize(roi), badStep(src, dst), onlyIf(bitOffset < 0, StatusBadSize));
}

template <class T> StatusCode binToGray(Image<const uint8_t> src, int bitOffset, Image<T> dst, RoiSize roi, Flags order, T value0, T value1)
{
    if (StatusCode bad = check(src, dst, roi, bitOffset)) return bad;
    forBlocks(roi, bitOffset, [=](Block block) {
        const uint8_t* const packed = src.row(block.y) + block.firstByte;
        T* const pixels = dst.row(block.y) + block.x;
        for (ptrdiff_t i = 0; i < block.bytes; ++i) block.flags[i] = unpack(packed[i], order);
        for (ptrdiff_t i = 0; i < block.count; ++i) pixels[i] = block.pixelFlags[i] ? value1 : value0;
    });
    return StatusOk;
}

template <class T> StatusCode grayToBin(Image<const T> src, Image<uint8_t> dst, int bitOffset, RoiSize roi, T threshold)
{
    if (StatusCode bad = check(src, dst, roi, bitOffset)) return bad;
    forBlocks(roi, bitOffset, [=](Block block) {
        const T* const pixels = src.row(block.y) + block.x;
        uint8_t* const packed = dst.row(block.y) + block.firstByte;
        // The first and the last byte may hold bits of other pixels, which are to stay.
        for (ptrdiff_t i : {ptrdiff_t{0}, block.bytes - 1}) block.flags[i] = unpack(packed[i], lowestFirst);
        for (ptrdiff_t i = 0; i < block.count; ++i) block.pixelFlags[i] = pixels[i] > threshold;
        for (ptrdiff_t i = 0; i < block.bytes; ++i) packed[i] = pack(block.flags[i]);
    });
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define BIN_TO_GRAY(tag) \
    QRAI_ENTRY qraiBinToGray_1u##tag##_C1R(const uint8_t* pSrc, int srcStep, int srcBitOffset, t_##tag* pDst, int dstStep, \
                                           RoiSize roiSize, t_##tag value0, t_##tag value1) \
    { \
        return binToGray<t_##tag>({pSrc, srcStep}, srcBitOffset, {pDst, dstStep}, roiSize, lowestFirst, value0, value1); \
    }
#define GRAY_TO_BIN(tag) \
    QRAI_ENTRY qraiGrayToBin_##tag##1u_C1R(const t_##tag* pSrc, int srcStep, uint8_t* pDst, int dstStep, int dstBitOffset, \
                                           RoiSize roiSize, t_##tag threshold) \
    { \
        return grayToBin<t_##tag>({pSrc, srcStep}, {pDst, dstStep}, dstBitOffset, roiSize, threshold); \
    }

BIN_TO_GRAY(8u)
BIN_TO_GRAY(16u)
BIN_TO_GRAY(16s)
BIN_TO_GRAY(32f)
GRAY_TO_BIN(8u)
GRAY_TO_BIN(16u)
GRAY_TO_BIN(16s)
GRAY_TO_BIN(32f)

QRAI_ENTRY qraiConvert_1u8u_C1R(const uint8_t* pSrc, int srcStep, int srcBitOffset, uint8_t* pDst, int dstStep, RoiSize roiSize)
{
    return binToGray<uint8_t>({pSrc, srcStep}, srcBitOffset, {pDst, dstStep}, roiSize, highestFirst, 0, 255);
}
