/* The smallest and the largest elements of an image or of its blocks.

   Channels are treated one by one; the alpha of AC4 images is neither read nor written. Each result is a single value for C1
   images; for others there is an array with one for each channel: three for C3 and AC4, four for C4.

   Elements of 32f images that aren't numbers (NaN) are passed over. Only where there is nothing else is the result a NaN. */
#ifndef QRAI_STATS_EXTREMA_H
#define QRAI_STATS_EXTREMA_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* The smallest element, the largest, or both. */
QRAI_API(StatusCode) qraiMin_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMin);
QRAI_API(StatusCode) qraiMin_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMin);
QRAI_API(StatusCode) qraiMin_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMin);
QRAI_API(StatusCode) qraiMin_8u_C4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMin);
QRAI_API(StatusCode) qraiMin_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMin);
QRAI_API(StatusCode) qraiMin_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMin);
QRAI_API(StatusCode) qraiMin_16u_AC4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMin);
QRAI_API(StatusCode) qraiMin_16u_C4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMin);
QRAI_API(StatusCode) qraiMin_16s_C1R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMin);
QRAI_API(StatusCode) qraiMin_16s_C3R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMin);
QRAI_API(StatusCode) qraiMin_16s_AC4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMin);
QRAI_API(StatusCode) qraiMin_16s_C4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMin);
QRAI_API(StatusCode) qraiMin_32f_C1R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMin);
QRAI_API(StatusCode) qraiMin_32f_C3R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMin);
QRAI_API(StatusCode) qraiMin_32f_AC4R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMin);
QRAI_API(StatusCode) qraiMin_32f_C4R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMin);
QRAI_API(StatusCode) qraiMax_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMax);
QRAI_API(StatusCode) qraiMax_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMax);
QRAI_API(StatusCode) qraiMax_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMax);
QRAI_API(StatusCode) qraiMax_8u_C4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMax);
QRAI_API(StatusCode) qraiMax_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMax);
QRAI_API(StatusCode) qraiMax_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMax);
QRAI_API(StatusCode) qraiMax_16u_AC4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMax);
QRAI_API(StatusCode) qraiMax_16u_C4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMax);
QRAI_API(StatusCode) qraiMax_16s_C1R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMax);
QRAI_API(StatusCode) qraiMax_16s_C3R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMax);
QRAI_API(StatusCode) qraiMax_16s_AC4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMax);
QRAI_API(StatusCode) qraiMax_16s_C4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMax);
QRAI_API(StatusCode) qraiMax_32f_C1R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMax);
QRAI_API(StatusCode) qraiMax_32f_C3R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMax);
QRAI_API(StatusCode) qraiMax_32f_AC4R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMax);
QRAI_API(StatusCode) qraiMax_32f_C4R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMax);
QRAI_API(StatusCode) qraiMinMax_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMin, uint8_t* pMax);
QRAI_API(StatusCode) qraiMinMax_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMin, uint8_t* pMax);
QRAI_API(StatusCode) qraiMinMax_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMin, uint8_t* pMax);
QRAI_API(StatusCode) qraiMinMax_8u_C4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMin, uint8_t* pMax);
QRAI_API(StatusCode) qraiMinMax_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMin, uint16_t* pMax);
QRAI_API(StatusCode) qraiMinMax_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMin, uint16_t* pMax);
QRAI_API(StatusCode) qraiMinMax_16u_AC4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMin, uint16_t* pMax);
QRAI_API(StatusCode) qraiMinMax_16u_C4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMin, uint16_t* pMax);
QRAI_API(StatusCode) qraiMinMax_16s_C1R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMin, int16_t* pMax);
QRAI_API(StatusCode) qraiMinMax_16s_C3R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMin, int16_t* pMax);
QRAI_API(StatusCode) qraiMinMax_16s_AC4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMin, int16_t* pMax);
QRAI_API(StatusCode) qraiMinMax_16s_C4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMin, int16_t* pMax);
QRAI_API(StatusCode) qraiMinMax_32f_C1R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMin, float* pMax);
QRAI_API(StatusCode) qraiMinMax_32f_C3R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMin, float* pMax);
QRAI_API(StatusCode) qraiMinMax_32f_AC4R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMin, float* pMax);
QRAI_API(StatusCode) qraiMinMax_32f_C4R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMin, float* pMax);

/* The smallest or the largest element, as qraiMin and qraiMax find it, and where it is: the column pX and the row pY,
   counted from 0 at the first pixel of the region. Of several equal elements it is the first one, row by row; of nothing but
   NaNs it is the first pixel. */
QRAI_API(StatusCode) qraiMinIndx_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMin, int* pX, int* pY);
QRAI_API(StatusCode) qraiMinIndx_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMin, int* pX, int* pY);
QRAI_API(StatusCode) qraiMinIndx_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMin, int* pX, int* pY);
QRAI_API(StatusCode) qraiMinIndx_8u_C4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMin, int* pX, int* pY);
QRAI_API(StatusCode) qraiMinIndx_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMin, int* pX, int* pY);
QRAI_API(StatusCode) qraiMinIndx_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMin, int* pX, int* pY);
QRAI_API(StatusCode) qraiMinIndx_16u_AC4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMin, int* pX, int* pY);
QRAI_API(StatusCode) qraiMinIndx_16u_C4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMin, int* pX, int* pY);
QRAI_API(StatusCode) qraiMinIndx_16s_C1R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMin, int* pX, int* pY);
QRAI_API(StatusCode) qraiMinIndx_16s_C3R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMin, int* pX, int* pY);
QRAI_API(StatusCode) qraiMinIndx_16s_AC4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMin, int* pX, int* pY);
QRAI_API(StatusCode) qraiMinIndx_16s_C4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMin, int* pX, int* pY);
QRAI_API(StatusCode) qraiMinIndx_32f_C1R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMin, int* pX, int* pY);
QRAI_API(StatusCode) qraiMinIndx_32f_C3R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMin, int* pX, int* pY);
QRAI_API(StatusCode) qraiMinIndx_32f_AC4R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMin, int* pX, int* pY);
QRAI_API(StatusCode) qraiMinIndx_32f_C4R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMin, int* pX, int* pY);
QRAI_API(StatusCode) qraiMaxIndx_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMax, int* pX, int* pY);
QRAI_API(StatusCode) qraiMaxIndx_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMax, int* pX, int* pY);
QRAI_API(StatusCode) qraiMaxIndx_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMax, int* pX, int* pY);
QRAI_API(StatusCode) qraiMaxIndx_8u_C4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMax, int* pX, int* pY);
QRAI_API(StatusCode) qraiMaxIndx_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMax, int* pX, int* pY);
QRAI_API(StatusCode) qraiMaxIndx_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMax, int* pX, int* pY);
QRAI_API(StatusCode) qraiMaxIndx_16u_AC4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMax, int* pX, int* pY);
QRAI_API(StatusCode) qraiMaxIndx_16u_C4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMax, int* pX, int* pY);
QRAI_API(StatusCode) qraiMaxIndx_16s_C1R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMax, int* pX, int* pY);
QRAI_API(StatusCode) qraiMaxIndx_16s_C3R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMax, int* pX, int* pY);
QRAI_API(StatusCode) qraiMaxIndx_16s_AC4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMax, int* pX, int* pY);
QRAI_API(StatusCode) qraiMaxIndx_16s_C4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMax, int* pX, int* pY);
QRAI_API(StatusCode) qraiMaxIndx_32f_C1R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMax, int* pX, int* pY);
QRAI_API(StatusCode) qraiMaxIndx_32f_C3R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMax, int* pX, int* pY);
QRAI_API(StatusCode) qraiMaxIndx_32f_AC4R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMax, int* pX, int* pY);
QRAI_API(StatusCode) qraiMaxIndx_32f_C4R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMax, int* pX, int* pY);

/* The smallest and the largest element of each block of an image. The blocks have blockSize pixels, and the first one
   starts at the first pixel; those at the right and at the lower edge are smaller where the image's size is no multiple
   of the block size. pBlockMin and pBlockMax are small images with one pixel for each block; one of them may be null.
   pGlobalMin and pGlobalMax receive the extremes of the whole image, or may be null. */
QRAI_API(StatusCode) qraiBlockMinMax_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize srcSize, uint8_t* pBlockMin, int blockMinStep, uint8_t* pBlockMax, int blockMaxStep, RoiSize blockSize, uint8_t* pGlobalMin, uint8_t* pGlobalMax);
QRAI_API(StatusCode) qraiBlockMinMax_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize srcSize, uint16_t* pBlockMin, int blockMinStep, uint16_t* pBlockMax, int blockMaxStep, RoiSize blockSize, uint16_t* pGlobalMin, uint16_t* pGlobalMax);
QRAI_API(StatusCode) qraiBlockMinMax_16s_C1R(const int16_t* pSrc, int srcStep, RoiSize srcSize, int16_t* pBlockMin, int blockMinStep, int16_t* pBlockMax, int blockMaxStep, RoiSize blockSize, int16_t* pGlobalMin, int16_t* pGlobalMax);
QRAI_API(StatusCode) qraiBlockMinMax_32f_C1R(const float* pSrc, int srcStep, RoiSize srcSize, float* pBlockMin, int blockMinStep, float* pBlockMax, int blockMaxStep, RoiSize blockSize, float* pGlobalMin, float* pGlobalMax);

QRAI_END_DECLARATIONS

#endif
