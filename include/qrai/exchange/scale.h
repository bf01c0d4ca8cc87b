/* Conversions that map the range of one pixel type to that of another. */
#ifndef QRAI_EXCHANGE_SCALE_H
#define QRAI_EXCHANGE_SCALE_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Spreads the range of 8u over the whole range of another type: 0 becomes its lowest value and 255 its highest one; in 32f
   they become vMin and vMax.
   Returns StatusScaleRangeEmpty if vMax isn't above vMin. */
QRAI_API(StatusCode) qraiScale_8u16u_C1R(const uint8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiScale_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiScale_8u32s_C1R(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiScale_8u32f_C1R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, float vMin, float vMax);
QRAI_API(StatusCode) qraiScale_8u16u_C3R(const uint8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiScale_8u16s_C3R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiScale_8u32s_C3R(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiScale_8u32f_C3R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, float vMin, float vMax);
QRAI_API(StatusCode) qraiScale_8u16u_C4R(const uint8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiScale_8u16s_C4R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiScale_8u32s_C4R(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiScale_8u32f_C4R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, float vMin, float vMax);
QRAI_API(StatusCode) qraiScale_8u16u_AC4R(const uint8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiScale_8u16s_AC4R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiScale_8u32s_AC4R(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiScale_8u32f_AC4R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, float vMin, float vMax);

/* Compresses the whole range of another type to that of 8u: its lowest value becomes 0 and its highest one 255; in 32f vMin
   and vMax do, and whatever lies beyond them. With the hint AlgorithmHintAccurate the result is the nearest value; any
   other hint is mostly faster, and sometimes gives one more.
   Returns StatusScaleRangeEmpty if vMax isn't above vMin. */
QRAI_API(StatusCode) qraiScale_16u8u_C1R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int hint);
QRAI_API(StatusCode) qraiScale_16s8u_C1R(const int16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int hint);
QRAI_API(StatusCode) qraiScale_32s8u_C1R(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int hint);
QRAI_API(StatusCode) qraiScale_32f8u_C1R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, float vMin, float vMax);
QRAI_API(StatusCode) qraiScale_16u8u_C3R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int hint);
QRAI_API(StatusCode) qraiScale_16s8u_C3R(const int16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int hint);
QRAI_API(StatusCode) qraiScale_32s8u_C3R(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int hint);
QRAI_API(StatusCode) qraiScale_32f8u_C3R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, float vMin, float vMax);
QRAI_API(StatusCode) qraiScale_16u8u_C4R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int hint);
QRAI_API(StatusCode) qraiScale_16s8u_C4R(const int16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int hint);
QRAI_API(StatusCode) qraiScale_32s8u_C4R(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int hint);
QRAI_API(StatusCode) qraiScale_32f8u_C4R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, float vMin, float vMax);
QRAI_API(StatusCode) qraiScale_16u8u_AC4R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int hint);
QRAI_API(StatusCode) qraiScale_16s8u_AC4R(const int16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int hint);
QRAI_API(StatusCode) qraiScale_32s8u_AC4R(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int hint);
QRAI_API(StatusCode) qraiScale_32f8u_AC4R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, float vMin, float vMax);

QRAI_END_DECLARATIONS

#endif
