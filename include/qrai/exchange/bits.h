/* One-bit images, to and from other types.

   Eight pixels share a byte. The bit offset, from 0 to 7, is the number of bits in the first byte of each row that lie
   before the first pixel. Of an offset above 7 only the remainder of its division by 8 counts; a negative one is refused
   with StatusBadSize.

   Image files mostly have the first pixel in the highest bit of a byte. qraiLUTPalette_8u_C1R, with a table of all bytes with
   their bits in reverse, turns such rows into those of the first two functions and back. */
#ifndef QRAI_EXCHANGE_BITS_H
#define QRAI_EXCHANGE_BITS_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Gives every pixel value0 or value1, by its bit. Bits are counted from the lowest one of a byte. */
QRAI_API(StatusCode) qraiBinToGray_1u8u_C1R(const uint8_t* pSrc, int srcStep, int srcBitOffset, uint8_t* pDst, int dstStep, RoiSize roiSize, uint8_t value0, uint8_t value1);
QRAI_API(StatusCode) qraiBinToGray_1u16u_C1R(const uint8_t* pSrc, int srcStep, int srcBitOffset, uint16_t* pDst, int dstStep, RoiSize roiSize, uint16_t value0, uint16_t value1);
QRAI_API(StatusCode) qraiBinToGray_1u16s_C1R(const uint8_t* pSrc, int srcStep, int srcBitOffset, int16_t* pDst, int dstStep, RoiSize roiSize, int16_t value0, int16_t value1);
QRAI_API(StatusCode) qraiBinToGray_1u32f_C1R(const uint8_t* pSrc, int srcStep, int srcBitOffset, float* pDst, int dstStep, RoiSize roiSize, float value0, float value1);

/* Sets the bits of the pixels above the threshold and clears those of all others. Bits are counted from the lowest one of a
   byte; those that belong to no pixel of the region keep their values. */
QRAI_API(StatusCode) qraiGrayToBin_8u1u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, int dstBitOffset, RoiSize roiSize, uint8_t threshold);
QRAI_API(StatusCode) qraiGrayToBin_16u1u_C1R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, int dstBitOffset, RoiSize roiSize, uint16_t threshold);
QRAI_API(StatusCode) qraiGrayToBin_16s1u_C1R(const int16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, int dstBitOffset, RoiSize roiSize, int16_t threshold);
QRAI_API(StatusCode) qraiGrayToBin_32f1u_C1R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, int dstBitOffset, RoiSize roiSize, float threshold);

/* Gives every pixel 0 or 255, by its bit. Here bits are counted from the highest one of a byte. */
QRAI_API(StatusCode) qraiConvert_1u8u_C1R(const uint8_t* pSrc, int srcStep, int srcBitOffset, uint8_t* pDst, int dstStep, RoiSize roiSize);

QRAI_END_DECLARATIONS

#endif
