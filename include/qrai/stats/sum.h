/* Sums and means.

   Channels are treated one by one; the alpha of AC4 images is neither read nor written. There is one result for C1 images;
   for others there is an array with one for each channel: three for C3 and AC4, four for C4.

   The algorithmHint of the 32f functions changes nothing; pass AlgorithmHintNone.

   The sum of each row by itself comes from <qrai/filter/window_sums.h>, with a window as long as the row and a region one pixel
   wide; that of each column likewise. For 32f images, qraiFilterBox gives their means in the same way. */
#ifndef QRAI_STATS_SUM_H
#define QRAI_STATS_SUM_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* The sum of all elements. Sums of integer images are exact. */
QRAI_API(StatusCode) qraiSum_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pSum);
QRAI_API(StatusCode) qraiSum_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pSum);
QRAI_API(StatusCode) qraiSum_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pSum);
QRAI_API(StatusCode) qraiSum_8u_C4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pSum);
QRAI_API(StatusCode) qraiSum_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pSum);
QRAI_API(StatusCode) qraiSum_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pSum);
QRAI_API(StatusCode) qraiSum_16u_AC4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pSum);
QRAI_API(StatusCode) qraiSum_16u_C4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pSum);
QRAI_API(StatusCode) qraiSum_16s_C1R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pSum);
QRAI_API(StatusCode) qraiSum_16s_C3R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pSum);
QRAI_API(StatusCode) qraiSum_16s_AC4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pSum);
QRAI_API(StatusCode) qraiSum_16s_C4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pSum);
QRAI_API(StatusCode) qraiSum_32f_C1R(const float* pSrc, int srcStep, RoiSize roiSize, double* pSum, int algorithmHint);
QRAI_API(StatusCode) qraiSum_32f_C3R(const float* pSrc, int srcStep, RoiSize roiSize, double* pSum, int algorithmHint);
QRAI_API(StatusCode) qraiSum_32f_AC4R(const float* pSrc, int srcStep, RoiSize roiSize, double* pSum, int algorithmHint);
QRAI_API(StatusCode) qraiSum_32f_C4R(const float* pSrc, int srcStep, RoiSize roiSize, double* pSum, int algorithmHint);

/* The mean of all elements. */
QRAI_API(StatusCode) qraiMean_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pMean);
QRAI_API(StatusCode) qraiMean_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pMean);
QRAI_API(StatusCode) qraiMean_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pMean);
QRAI_API(StatusCode) qraiMean_8u_C4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pMean);
QRAI_API(StatusCode) qraiMean_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pMean);
QRAI_API(StatusCode) qraiMean_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pMean);
QRAI_API(StatusCode) qraiMean_16u_AC4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pMean);
QRAI_API(StatusCode) qraiMean_16u_C4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pMean);
QRAI_API(StatusCode) qraiMean_16s_C1R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pMean);
QRAI_API(StatusCode) qraiMean_16s_C3R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pMean);
QRAI_API(StatusCode) qraiMean_16s_AC4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pMean);
QRAI_API(StatusCode) qraiMean_16s_C4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pMean);
QRAI_API(StatusCode) qraiMean_32f_C1R(const float* pSrc, int srcStep, RoiSize roiSize, double* pMean, int algorithmHint);
QRAI_API(StatusCode) qraiMean_32f_C3R(const float* pSrc, int srcStep, RoiSize roiSize, double* pMean, int algorithmHint);
QRAI_API(StatusCode) qraiMean_32f_AC4R(const float* pSrc, int srcStep, RoiSize roiSize, double* pMean, int algorithmHint);
QRAI_API(StatusCode) qraiMean_32f_C4R(const float* pSrc, int srcStep, RoiSize roiSize, double* pMean, int algorithmHint);

QRAI_END_DECLARATIONS

#endif
