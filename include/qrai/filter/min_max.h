/* Maximum and minimum filters: each pixel becomes the largest or the smallest of a rectangular window, channel by channel. */
#ifndef QRAI_FILTER_MIN_MAX_H
#define QRAI_FILTER_MIN_MAX_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* The window of pixel (x, y) has maskSize pixels and begins at (x - anchor.x, y - anchor.y). What the windows cover around the
   region has to lie in memory, and the images must not overlap. The cost grows little with the window: on large pictures, one of
   301 x 301 takes up to eight times as long as one of 3 x 3.

   Where the window holds a NaN, its place decides whether the result is that NaN, passes it over, or also misses some of the
   other pixels. It also decides which of +0 and -0 wins. Replace NaNs beforehand if that matters.

   Return StatusMaskSizeBad for a mask size below 1, and StatusAnchorBad for an anchor outside the mask. The 32f forms may
   return StatusNoMemory. */
QRAI_API(StatusCode) qraiFilterMax_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMax_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMax_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMax_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMax_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMax_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMax_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMax_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMax_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMax_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMax_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMax_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMax_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMax_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMax_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMax_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMin_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMin_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMin_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMin_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMin_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMin_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMin_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMin_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMin_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMin_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMin_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMin_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMin_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMin_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMin_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMin_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);

QRAI_END_DECLARATIONS

#endif
