/* Maximum and minimum filters: each pixel becomes the largest or the smallest of a rectangular window, channel by channel. */
#ifndef QRAI_FILTER_MIN_MAX_H
#define QRAI_FILTER_MIN_MAX_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* The window of pixel (x, y) has maskSize pixels and begins at (x - anchor.x, y - anchor.y). What the windows cover around the
   region has to lie in memory, and the images must not overlap. The cost hardly grows with the window.

   Floats are compared one after the other, and the next takes the place of the one that is held only if it is larger (for the
   minimum, smaller). So a NaN is the result if it comes first and is ignored otherwise; of +0 and -0 the earlier one wins. Each
   row of the window is compared from the left; then the rows are, beginning with the one that lies a multiple of
   maskSize.height below the top of the first window, and going round. For C4 with a mask of several rows, rows and columns
   exchange these parts.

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
