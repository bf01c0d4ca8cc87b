/* The edge operators of <qrai/filter/edges.h>, for regions whose neighbourhood needn't lie in memory:

       int bufferSize;
       qraiFilterSobelVertBorderGetBufferSize(roiSize, MaskSize3x3, DataType8u, DataType16s, 1, &bufferSize);
       uint8_t* buffer = malloc(bufferSize);
       qraiFilterSobelVertBorder_8u16s_C1R(src, srcStep, dst, dstStep, roiSize, MaskSize3x3, BorderKindMirror, 0, buffer);
       free(buffer); */
#ifndef QRAI_FILTER_EDGES_BORDER_H
#define QRAI_FILTER_EDGES_BORDER_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Report how many bytes the buffer of a call needs. srcType and dstType are the DataTypeCodes of the images: 8u and 16s, both
   16s, or both 32f. The size is the same for all operators.
   Return StatusMaskSizeBad for a mask that the operator doesn't have, StatusDataTypeBad for any other types, and
   StatusChannelCountBad unless channelCount is 1. */
QRAI_API(StatusCode) qraiFilterSobelVertBorderGetBufferSize(RoiSize roiSize, int mask, int srcType, int dstType, int channelCount, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterSobelHorizBorderGetBufferSize(RoiSize roiSize, int mask, int srcType, int dstType, int channelCount, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterScharrVertMaskBorderGetBufferSize(RoiSize roiSize, int mask, int srcType, int dstType, int channelCount, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterScharrHorizMaskBorderGetBufferSize(RoiSize roiSize, int mask, int srcType, int dstType, int channelCount, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterPrewittVertBorderGetBufferSize(RoiSize roiSize, int mask, int srcType, int dstType, int channelCount, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterPrewittHorizBorderGetBufferSize(RoiSize roiSize, int mask, int srcType, int dstType, int channelCount, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterRobertsDownBorderGetBufferSize(RoiSize roiSize, int mask, int srcType, int dstType, int channelCount, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterRobertsUpBorderGetBufferSize(RoiSize roiSize, int mask, int srcType, int dstType, int channelCount, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterSobelHorizGetBufferSize_32f_C1R(RoiSize roiSize, int mask, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterSobelVertGetBufferSize_32f_C1R(RoiSize roiSize, int mask, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterSobelHorizGetBufferSize_8u16s_C1R(RoiSize roiSize, int mask, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterSobelVertGetBufferSize_8u16s_C1R(RoiSize roiSize, int mask, int* pBufferSize);

/* Apply an operator. mask is MaskSize3x3; for the Sobel operators it may be MaskSize5x5.

   borderKind says what lies beyond the region: BorderKindConst, which is borderValue, BorderKindReplicate, BorderKindMirror or
   BorderKindMirrorRepeat, plus a BorderSide flag for each side where the image goes on; or BorderKindInMemory where it goes
   on at all four. Where it goes on, one pixel beyond the region is read, or two with the larger mask.

   Steps may be negative. The destination may be the source itself, with the same type and step; otherwise the two must not
   overlap. The buffer may begin at any address, and must not be null even where it isn't needed. Floats may differ from
   those of the functions without a border: here the sum of a window's last row is not rounded to float, as the others are. So
   on a flat image a Horiz operator may give the rounding error of that sum in place of 0.
   Return StatusStepNotMultiple for a step that is no multiple of its image's element size, StatusMaskSizeBad for any other
   mask, and StatusBadArgument for any other border. */
QRAI_API(StatusCode) qraiFilterSobelVertBorder_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask, int borderKind, int16_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterSobelVertBorder_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask, int borderKind, float borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterSobelVertBorder_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask, int borderKind, uint8_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterSobelHorizBorder_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask, int borderKind, int16_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterSobelHorizBorder_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask, int borderKind, float borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterSobelHorizBorder_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask, int borderKind, uint8_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterScharrVertMaskBorder_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask, int borderKind, int16_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterScharrVertMaskBorder_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask, int borderKind, float borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterScharrVertMaskBorder_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask, int borderKind, uint8_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterScharrHorizMaskBorder_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask, int borderKind, int16_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterScharrHorizMaskBorder_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask, int borderKind, float borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterScharrHorizMaskBorder_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask, int borderKind, uint8_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterPrewittVertBorder_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask, int borderKind, int16_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterPrewittVertBorder_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask, int borderKind, float borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterPrewittVertBorder_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask, int borderKind, uint8_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterPrewittHorizBorder_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask, int borderKind, int16_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterPrewittHorizBorder_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask, int borderKind, float borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterPrewittHorizBorder_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask, int borderKind, uint8_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterRobertsDownBorder_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask, int borderKind, int16_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterRobertsDownBorder_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask, int borderKind, float borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterRobertsDownBorder_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask, int borderKind, uint8_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterRobertsUpBorder_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask, int borderKind, int16_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterRobertsUpBorder_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask, int borderKind, float borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterRobertsUpBorder_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask, int borderKind, uint8_t borderValue, uint8_t* pBuffer);

QRAI_END_DECLARATIONS

#endif
