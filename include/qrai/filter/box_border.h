/* Box filters that make up the pixels beyond the edge of the region themselves: each pixel becomes the mean of a rectangular
   window around it. The cost grows little with the window: on large pictures, one of 301 x 301 takes up to eight times as long
   as one of 3 x 3.

       const RoiSize maskSize = {5, 5};
       int bufferSize;
       qraiFilterBoxBorderGetBufferSize(roiSize, maskSize, DataType8u, 1, &bufferSize);
       uint8_t* buffer = malloc(bufferSize);
       qraiFilterBoxBorder_8u_C1R(src, srcStep, dst, dstStep, roiSize, maskSize, BorderKindReplicate, NULL, buffer);
       free(buffer); */
#ifndef QRAI_FILTER_BOX_BORDER_H
#define QRAI_FILTER_BOX_BORDER_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Reports how many bytes the buffer of a call needs. dataType is the DataTypeCode of the images: 8u, 16u, 16s or 32f;
   channelCount is 1, 3 or 4; that of AC4 is 4.
   Returns StatusMaskSizeBad for a mask size below 1, StatusDataTypeBad for any other type, and StatusChannelCountBad for any
   other count. */
QRAI_API(StatusCode) qraiFilterBoxBorderGetBufferSize(RoiSize roiSize, RoiSize maskSize, int dataType, int channelCount, int* pBufferSize);

/* The window is centred on its pixel; with an even width or height it reaches one pixel further to the right or downwards.
   pDst may be pSrc, which gives the same results; otherwise the images must not overlap.

   borderKind says what lies beyond the region: BorderKindConst or BorderKindReplicate, plus a BorderSide flag for each side
   where the image goes on. With BorderKindInMemory, or all four flags and any kind, it goes on at all sides. pBorderValue is
   the constant, one value for each channel but alpha; it may be null where there is no constant border.

   Integer results are the sum times the float nearest to 1 / area, rounded to nearest. Halves go up, but away from zero for
   16s C1 and C3; where that float is too small, as for an area of 50, they go the other way. Sums beyond 2^24 have single
   precision; those of 16s C4 and AC4 count each value from -32768.
   For floats, the sums of the columns run down the image in single precision, so the last bits depend on the rows above. Where
   values rise or fall slowly over thousands of rows, errors add up to some 0.01 % of them, and stay in darker rows below. A
   pixel some 100,000 times as large as those around it can leave a trace of up to 1 % below it, and several such pixels more.

   Return StatusMaskSizeBad for a mask size below 1, and StatusBorderKindBad for any other border. */
QRAI_API(StatusCode) qraiFilterBoxBorder_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, int borderKind, const uint8_t* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBoxBorder_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, int borderKind, const uint8_t* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBoxBorder_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, int borderKind, const uint8_t* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBoxBorder_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, int borderKind, const uint8_t* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBoxBorder_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, int borderKind, const uint16_t* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBoxBorder_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, int borderKind, const uint16_t* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBoxBorder_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, int borderKind, const uint16_t* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBoxBorder_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, int borderKind, const uint16_t* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBoxBorder_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, int borderKind, const int16_t* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBoxBorder_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, int borderKind, const int16_t* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBoxBorder_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, int borderKind, const int16_t* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBoxBorder_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, int borderKind, const int16_t* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBoxBorder_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, int borderKind, const float* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBoxBorder_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, int borderKind, const float* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBoxBorder_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, int borderKind, const float* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBoxBorder_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, int borderKind, const float* pBorderValue, uint8_t* pBuffer);

QRAI_END_DECLARATIONS

#endif
