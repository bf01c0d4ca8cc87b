/* Statistics, comparisons, thresholds, histograms and look-up tables.

   Channels are treated one by one; the alpha of AC4 images is neither read nor written. What belongs to a channel, be
   it an argument such as a threshold or a result such as a sum, is a single one for C1 images; for others it is an
   array with one for each channel: three for C3 and AC4, four for C4. Lists, such as the levels of a histogram, then
   become an array of pointers, one to the list of each channel.

   Where there is an algorithmHint, it changes nothing; pass 0. */
#ifndef QRAI_STATS_H
#define QRAI_STATS_H

#include <qrai/types.h>

/* Objects that the caller allocates by the size that the library reports, and that only the library reads. */
typedef struct HistogramContext HistogramContext;
typedef struct MomentContext MomentContext;
typedef struct AdaptiveGaussContext AdaptiveGaussContext;

QRAI_BEGIN_DECLARATIONS

/* ---------------------------------------------------------------------------------------------------------------------
   Sums and extremes
   ------------------------------------------------------------------------------------------------------------------ */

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

/* The smallest element, the largest, or both. Elements of 32f images that aren't numbers (NaN) are passed over, but one
   in the first pixel becomes the result of its channel. */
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
   counted from 0 at the first pixel of the region. Of several equal elements it is the first one, row by row. */
QRAI_API(StatusCode) qraiMinIndx_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMin, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMinIndx_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMin, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMinIndx_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMin, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMinIndx_8u_C4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMin, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMinIndx_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMin, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMinIndx_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMin, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMinIndx_16u_AC4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMin, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMinIndx_16u_C4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMin, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMinIndx_16s_C1R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMin, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMinIndx_16s_C3R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMin, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMinIndx_16s_AC4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMin, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMinIndx_16s_C4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMin, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMinIndx_32f_C1R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMin, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMinIndx_32f_C3R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMin, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMinIndx_32f_AC4R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMin, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMinIndx_32f_C4R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMin, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMaxIndx_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMax, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMaxIndx_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMax, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMaxIndx_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMax, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMaxIndx_8u_C4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pMax, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMaxIndx_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMax, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMaxIndx_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMax, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMaxIndx_16u_AC4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMax, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMaxIndx_16u_C4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, uint16_t* pMax, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMaxIndx_16s_C1R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMax, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMaxIndx_16s_C3R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMax, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMaxIndx_16s_AC4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMax, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMaxIndx_16s_C4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int16_t* pMax, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMaxIndx_32f_C1R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMax, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMaxIndx_32f_C3R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMax, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMaxIndx_32f_AC4R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMax, int32_t* pX, int32_t* pY);
QRAI_API(StatusCode) qraiMaxIndx_32f_C4R(const float* pSrc, int srcStep, RoiSize roiSize, float* pMax, int32_t* pX, int32_t* pY);

/* The smallest and the largest element of each block of an image. The blocks have blockSize pixels, and the first one
   starts at the first pixel; those at the right and at the lower edge are smaller where the image's size is no multiple
   of the block size. pBlockMin and pBlockMax are small images with one pixel for each block; one of them may be null.
   pGlobalMin and pGlobalMax receive the extremes of the whole image, or may be null.
   An element of a 32f image that isn't a number (NaN) makes its block forget the elements before it, row by row. */
QRAI_API(StatusCode) qraiBlockMinMax_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize srcSize, uint8_t* pBlockMin, int blockMinStep, uint8_t* pBlockMax, int blockMaxStep, RoiSize blockSize, uint8_t* pGlobalMin, uint8_t* pGlobalMax);
QRAI_API(StatusCode) qraiBlockMinMax_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize srcSize, uint16_t* pBlockMin, int blockMinStep, uint16_t* pBlockMax, int blockMaxStep, RoiSize blockSize, uint16_t* pGlobalMin, uint16_t* pGlobalMax);
QRAI_API(StatusCode) qraiBlockMinMax_16s_C1R(const int16_t* pSrc, int srcStep, RoiSize srcSize, int16_t* pBlockMin, int blockMinStep, int16_t* pBlockMax, int blockMaxStep, RoiSize blockSize, int16_t* pGlobalMin, int16_t* pGlobalMax);
QRAI_API(StatusCode) qraiBlockMinMax_32f_C1R(const float* pSrc, int srcStep, RoiSize srcSize, float* pBlockMin, int blockMinStep, float* pBlockMax, int blockMaxStep, RoiSize blockSize, float* pGlobalMin, float* pGlobalMax);

/* How many elements lie between the lower and the upper bound, both included. An upper bound below its lower one is
   refused. The step of a 32f image must be a multiple of 4. */
QRAI_API(StatusCode) qraiCountInRange_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int32_t* pCount, uint8_t lowerBound, uint8_t upperBound);
QRAI_API(StatusCode) qraiCountInRange_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int32_t* pCount, const uint8_t* pLowerBound, const uint8_t* pUpperBound);
QRAI_API(StatusCode) qraiCountInRange_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int32_t* pCount, const uint8_t* pLowerBound, const uint8_t* pUpperBound);
QRAI_API(StatusCode) qraiCountInRange_32f_C1R(const float* pSrc, int srcStep, RoiSize roiSize, int32_t* pCount, float lowerBound, float upperBound);
QRAI_API(StatusCode) qraiCountInRange_32f_C3R(const float* pSrc, int srcStep, RoiSize roiSize, int32_t* pCount, const float* pLowerBound, const float* pUpperBound);
QRAI_API(StatusCode) qraiCountInRange_32f_AC4R(const float* pSrc, int srcStep, RoiSize roiSize, int32_t* pCount, const float* pLowerBound, const float* pUpperBound);

/* ---------------------------------------------------------------------------------------------------------------------
   Histograms
   ------------------------------------------------------------------------------------------------------------------ */

/* Counts the elements between levels: pHist[k] becomes the number of elements from pLevels[k] up to, but not including,
   pLevels[k + 1]. There are at least two levels, and one count less than there are levels. Levels may lie beyond the
   range of the elements and in any order: each count is right by itself. */
QRAI_API(StatusCode) qraiHistogramRange_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int32_t* pHist, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiHistogramRange_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiHistogramRange_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiHistogramRange_8u_C4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiHistogramRange_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, int32_t* pHist, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiHistogramRange_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiHistogramRange_16u_AC4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiHistogramRange_16u_C4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiHistogramRange_16s_C1R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int32_t* pHist, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiHistogramRange_16s_C3R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiHistogramRange_16s_AC4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiHistogramRange_16s_C4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiHistogramRange_32f_C1R(const float* pSrc, int srcStep, RoiSize roiSize, int32_t* pHist, const float* pLevels, int levelCount);
QRAI_API(StatusCode) qraiHistogramRange_32f_C3R(const float* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiHistogramRange_32f_AC4R(const float* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiHistogramRange_32f_C4R(const float* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, const float* const* pLevels, const int* levelCounts);

/* The same with levels that the function writes to pLevels: levelCount integers from lowerLevel to upperLevel, as
   evenly spaced as integers can be. For a count of each value of an 8u image, ask for 257 levels from 0 to 256. */
QRAI_API(StatusCode) qraiHistogramEven_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int32_t* pHist, int32_t* pLevels, int levelCount, int32_t lowerLevel, int32_t upperLevel);
QRAI_API(StatusCode) qraiHistogramEven_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, int32_t* const* pLevels, const int* levelCounts, const int32_t* lowerLevels, const int32_t* upperLevels);
QRAI_API(StatusCode) qraiHistogramEven_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, int32_t* const* pLevels, const int* levelCounts, const int32_t* lowerLevels, const int32_t* upperLevels);
QRAI_API(StatusCode) qraiHistogramEven_8u_C4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, int32_t* const* pLevels, const int* levelCounts, const int32_t* lowerLevels, const int32_t* upperLevels);
QRAI_API(StatusCode) qraiHistogramEven_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, int32_t* pHist, int32_t* pLevels, int levelCount, int32_t lowerLevel, int32_t upperLevel);
QRAI_API(StatusCode) qraiHistogramEven_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, int32_t* const* pLevels, const int* levelCounts, const int32_t* lowerLevels, const int32_t* upperLevels);
QRAI_API(StatusCode) qraiHistogramEven_16u_AC4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, int32_t* const* pLevels, const int* levelCounts, const int32_t* lowerLevels, const int32_t* upperLevels);
QRAI_API(StatusCode) qraiHistogramEven_16u_C4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, int32_t* const* pLevels, const int* levelCounts, const int32_t* lowerLevels, const int32_t* upperLevels);
QRAI_API(StatusCode) qraiHistogramEven_16s_C1R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int32_t* pHist, int32_t* pLevels, int levelCount, int32_t lowerLevel, int32_t upperLevel);
QRAI_API(StatusCode) qraiHistogramEven_16s_C3R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, int32_t* const* pLevels, const int* levelCounts, const int32_t* lowerLevels, const int32_t* upperLevels);
QRAI_API(StatusCode) qraiHistogramEven_16s_AC4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, int32_t* const* pLevels, const int* levelCounts, const int32_t* lowerLevels, const int32_t* upperLevels);
QRAI_API(StatusCode) qraiHistogramEven_16s_C4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, int32_t* const* pLevels, const int* levelCounts, const int32_t* lowerLevels, const int32_t* upperLevels);

/* Histograms of many images with the same levels. A context keeps the levels, and counting allocates no memory:

       qraiHistogramGetBufferSize(DataType16u, roiSize, &levelCount, 1, 0, &contextSize, &bufferSize);
       context = malloc(contextSize);
       buffer = malloc(bufferSize);
       qraiHistogramUniformInit(DataType16u, &lowerBound, &upperBound, &levelCount, 1, context);
       qraiHistogram_16u_C1R(src, srcStep, roiSize, hist, context, buffer);

   GetBufferSize reports how many bytes the context and the buffer need, for a DataTypeCode (8u, 16u, 16s or 32f) and 1,
   3 or 4 channels with so many levels each. The region's size must be valid but makes no difference. The buffer holds
   nothing between calls; 32f histograms need none. */
QRAI_API(StatusCode) qraiHistogramGetBufferSize(int dataType, RoiSize roiSize, const int* levelCounts, int channelCount, int unused, int* pContextSize, int* pBufferSize);

/* Builds a context from the levels of each channel, which must increase. For integer images they are truncated to
   integers, so that two may become equal and leave nothing to count between them. */
QRAI_API(StatusCode) qraiHistogramInit(int dataType, const float* const* pLevels, const int* levelCounts, int channelCount, HistogramContext* pContext);

/* Builds a context with evenly spaced levels from each channel's lower bound to its upper bound. Warns with
   StatusSizeAdjusted if more levels are asked for than there are integers between the bounds: some are then equal. */
QRAI_API(StatusCode) qraiHistogramUniformInit(int dataType, const float* lowerBounds, const float* upperBounds, const int* levelCounts, int channelCount, HistogramContext* pContext);

/* Writes the levels as the context keeps them, for each channel to an array of its own. */
QRAI_API(StatusCode) qraiHistogramGetLevels(const HistogramContext* pContext, float* const* pLevels);

/* Counts the elements between the context's levels, as qraiHistogramRange does. The context must have been built for at
   least as many channels and for the same data type; one for 16u or 16s serves all integer images. Any number of calls
   may use it at the same time, each with a buffer of its own. */
QRAI_API(StatusCode) qraiHistogram_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int32_t* pHist, const HistogramContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHistogram_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, const HistogramContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHistogram_8u_C4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, const HistogramContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHistogram_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, int32_t* pHist, const HistogramContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHistogram_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, const HistogramContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHistogram_16u_C4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, const HistogramContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHistogram_16s_C1R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int32_t* pHist, const HistogramContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHistogram_16s_C3R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, const HistogramContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHistogram_16s_C4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, const HistogramContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHistogram_32f_C1R(const float* pSrc, int srcStep, RoiSize roiSize, int32_t* pHist, const HistogramContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHistogram_32f_C3R(const float* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, const HistogramContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHistogram_32f_C4R(const float* pSrc, int srcStep, RoiSize roiSize, int32_t* const* pHist, const HistogramContext* pContext, uint8_t* pBuffer);

/* ---------------------------------------------------------------------------------------------------------------------
   Moments
   ------------------------------------------------------------------------------------------------------------------ */

/* The moment of order (i, j) of a channel is the sum of x^i * y^j * p over all its elements p, where x and y are the
   column and row counted from the region's first pixel; i + j is at most 3. A moment function computes all moments of
   an image into a context; the queries below read it as often as needed. A context serves any number of images, one
   after another.

   Contexts come in two kinds: those of the 64f functions hold doubles, those of the 64s functions 64-bit integers, in
   which moments beyond 64 bits wrap around. Neither kind's functions accept the other's contexts. */

/* Reports how many bytes a context needs. Its memory may start at any address, and a context may be copied or moved. */
QRAI_API(StatusCode) qraiMomentGetStateSize_64f(int algorithmHint, int* pSize);
QRAI_API(StatusCode) qraiMomentGetStateSize_64s(int algorithmHint, int* pSize);

/* Prepares memory of that size for use as a context. */
QRAI_API(StatusCode) qraiMomentInit_64f(MomentContext* pContext, int algorithmHint);
QRAI_API(StatusCode) qraiMomentInit_64s(MomentContext* pContext, int algorithmHint);

/* Allocates a context and prepares it. Release it with qraiMomentFree. */
QRAI_API(StatusCode) qraiMomentInitAlloc_64f(MomentContext** ppContext, int algorithmHint);
QRAI_API(StatusCode) qraiMomentInitAlloc_64s(MomentContext** ppContext, int algorithmHint);

/* Releases a context that qraiMomentInitAlloc returned. */
QRAI_API(StatusCode) qraiMomentFree_64f(MomentContext* pContext);
QRAI_API(StatusCode) qraiMomentFree_64s(MomentContext* pContext);

/* Computes the moments of an image, in place of what the context held. */
QRAI_API(StatusCode) qraiMoments64f_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64f_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64f_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64f_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64f_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64f_16u_AC4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64f_32f_C1R(const float* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64f_32f_C3R(const float* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64f_32f_AC4R(const float* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64s_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64s_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64s_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64s_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64s_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64s_16u_AC4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);

/* Reports the moment of order (xOrder, yOrder) of a channel; the first channel is 0. The centroid lies at the moments
   (1, 0) and (0, 1), each divided by the moment (0, 0). The offset is added to all coordinates: when the region is part
   of a larger image, give its position there to get moments about that image's origin.

   In this and the following queries, results of the 64s functions are multiplied by 2^-scaleFactor, then truncated
   toward zero; what doesn't fit becomes the lowest integer. They are computed in double precision, so that only their
   first 53 bits are exact. */
QRAI_API(StatusCode) qraiGetSpatialMoment_64f(const MomentContext* pContext, int xOrder, int yOrder, int channel, ImagePoint offset, double* pMoment);
QRAI_API(StatusCode) qraiGetSpatialMoment_64s(const MomentContext* pContext, int xOrder, int yOrder, int channel, ImagePoint offset, int64_t* pMoment, int scaleFactor);

/* The same, divided by the moment of order (0, 0) to the power of 1 + (xOrder + yOrder) / 2. The 64s function divides
   the truncated moment. When the moment of order (0, 0) is 0 the status is StatusMomentTooSmall, and the 64f function
   leaves the undivided moment in the result. */
QRAI_API(StatusCode) qraiGetNormalizedSpatialMoment_64f(const MomentContext* pContext, int xOrder, int yOrder, int channel, ImagePoint offset, double* pMoment);
QRAI_API(StatusCode) qraiGetNormalizedSpatialMoment_64s(const MomentContext* pContext, int xOrder, int yOrder, int channel, ImagePoint offset, int64_t* pMoment, int scaleFactor);

/* Reports a moment about the centroid, which doesn't change when the image's content moves. The moment of order (0, 0)
   may not be 0. */
QRAI_API(StatusCode) qraiGetCentralMoment_64f(const MomentContext* pContext, int xOrder, int yOrder, int channel, double* pMoment);
QRAI_API(StatusCode) qraiGetCentralMoment_64s(const MomentContext* pContext, int xOrder, int yOrder, int channel, int64_t* pMoment, int scaleFactor);

/* The same, divided by the moment of order (0, 0) to the power of 1 + (xOrder + yOrder) / 2: it doesn't change with the
   size of the image's content either. */
QRAI_API(StatusCode) qraiGetNormalizedCentralMoment_64f(const MomentContext* pContext, int xOrder, int yOrder, int channel, double* pMoment);
QRAI_API(StatusCode) qraiGetNormalizedCentralMoment_64s(const MomentContext* pContext, int xOrder, int yOrder, int channel, int64_t* pMoment, int scaleFactor);

/* Reports the seven moment invariants of Hu, which don't change when the image's content is moved, scaled or rotated.
   Most are far below 1, so that the 64s function needs a negative scaleFactor. */
QRAI_API(StatusCode) qraiGetHuMoments_64f(const MomentContext* pContext, int channel, double* pHuMoments);
QRAI_API(StatusCode) qraiGetHuMoments_64s(const MomentContext* pContext, int channel, int64_t* pHuMoments, int scaleFactor);

/* ---------------------------------------------------------------------------------------------------------------------
   Norms and similarity
   ------------------------------------------------------------------------------------------------------------------ */

/* Norms of an image: how far its elements are from zero.

   Inf: the largest magnitude.
   L1:  the sum of the magnitudes.
   L2:  the square root of the sum of the squares. */
QRAI_API(StatusCode) qraiNorm_Inf_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_Inf_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_Inf_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_Inf_8u_C4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_Inf_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_Inf_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_Inf_16u_AC4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_Inf_16u_C4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_Inf_16s_C1R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_Inf_16s_C3R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_Inf_16s_AC4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_Inf_16s_C4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_Inf_32f_C1R(const float* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_Inf_32f_C3R(const float* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_Inf_32f_AC4R(const float* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_Inf_32f_C4R(const float* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_Inf_32s_C1R(const int32_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L1_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L1_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L1_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L1_8u_C4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L1_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L1_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L1_16u_AC4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L1_16u_C4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L1_16s_C1R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L1_16s_C3R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L1_16s_AC4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L1_16s_C4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L1_32f_C1R(const float* pSrc, int srcStep, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNorm_L1_32f_C3R(const float* pSrc, int srcStep, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNorm_L1_32f_AC4R(const float* pSrc, int srcStep, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNorm_L1_32f_C4R(const float* pSrc, int srcStep, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNorm_L2_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L2_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L2_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L2_8u_C4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L2_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L2_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L2_16u_AC4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L2_16u_C4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L2_16s_C1R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L2_16s_C3R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L2_16s_AC4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L2_16s_C4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L2_32f_C1R(const float* pSrc, int srcStep, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNorm_L2_32f_C3R(const float* pSrc, int srcStep, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNorm_L2_32f_AC4R(const float* pSrc, int srcStep, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNorm_L2_32f_C4R(const float* pSrc, int srcStep, RoiSize roiSize, double* pNorm, int algorithmHint);

/* The same norms of the difference between two images: how far they are from each other. */
QRAI_API(StatusCode) qraiNormDiff_Inf_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_Inf_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_Inf_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_Inf_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_Inf_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_Inf_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_Inf_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_Inf_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_Inf_16s_C1R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_Inf_16s_C3R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_Inf_16s_AC4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_Inf_16s_C4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_Inf_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_Inf_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_Inf_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_Inf_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L1_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L1_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L1_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L1_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L1_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L1_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L1_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L1_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L1_16s_C1R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L1_16s_C3R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L1_16s_AC4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L1_16s_C4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L1_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNormDiff_L1_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNormDiff_L1_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNormDiff_L1_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNormDiff_L2_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L2_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L2_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L2_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L2_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L2_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L2_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L2_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L2_16s_C1R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L2_16s_C3R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L2_16s_AC4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L2_16s_C4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L2_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNormDiff_L2_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNormDiff_L2_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNormDiff_L2_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);

/* The relative error of the first image: the norm of the difference between the images, divided by the norm of the
   second one, which is the reference. If the reference is all zeros in any channel, no channel is divided: the results
   are the norms of the difference, and the status is StatusDivisionByZeroElement. */
QRAI_API(StatusCode) qraiNormRel_Inf_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_Inf_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_Inf_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_Inf_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_Inf_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_Inf_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_Inf_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_Inf_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_Inf_16s_C1R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_Inf_16s_C3R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_Inf_16s_AC4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_Inf_16s_C4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_Inf_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_Inf_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_Inf_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_Inf_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L1_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L1_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L1_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L1_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L1_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L1_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L1_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L1_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L1_16s_C1R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L1_16s_C3R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L1_16s_AC4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L1_16s_C4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L1_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNormRel_L1_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNormRel_L1_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNormRel_L1_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNormRel_L2_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L2_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L2_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L2_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L2_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L2_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L2_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L2_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L2_16s_C1R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L2_16s_C3R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L2_16s_AC4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L2_16s_C4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L2_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNormRel_L2_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNormRel_L2_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNormRel_L2_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);

/* The universal quality index: how much two images resemble each other in contrast, brightness and structure. It lies
   between -1 and 1; images that are equal and not constant have 1. Where both images are constant, or both have a mean
   of 0, or nearly so, it isn't defined: the result is a NaN and the status StatusQualityIndexUndefined, while the other
   channels get their index. */
QRAI_API(StatusCode) qraiQualityIndex_8u32f_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, float* pQualityIndex);
QRAI_API(StatusCode) qraiQualityIndex_8u32f_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, float* pQualityIndex);
QRAI_API(StatusCode) qraiQualityIndex_8u32f_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, float* pQualityIndex);
QRAI_API(StatusCode) qraiQualityIndex_16u32f_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, float* pQualityIndex);
QRAI_API(StatusCode) qraiQualityIndex_16u32f_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, float* pQualityIndex);
QRAI_API(StatusCode) qraiQualityIndex_16u32f_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, float* pQualityIndex);
QRAI_API(StatusCode) qraiQualityIndex_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, float* pQualityIndex);
QRAI_API(StatusCode) qraiQualityIndex_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, float* pQualityIndex);
QRAI_API(StatusCode) qraiQualityIndex_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, float* pQualityIndex);

/* The structural similarity of two images x and y, pixel by pixel, from local means that you have formed before, with a
   Gaussian filter for example: of x and of y, of their squares, and of their product. K1 and K2 keep the quotient
   stable where brightness or contrast is low. They are the squares of small fractions of the range of values, such as
   (0.01 * 255)^2 and (0.03 * 255)^2, and must be larger than 1.2e-7. Equal images give 1. The mode is 0, 1 or 2 and
   changes nothing. */
QRAI_API(StatusCode) qraiSSIM_32f_C1R(const float* pMeanX, int meanXStep, const float* pMeanY, int meanYStep, const float* pMeanXX, int meanXXStep, const float* pMeanYY, int meanYYStep, const float* pMeanXY, int meanXYStep, float* pDst, int dstStep, RoiSize roiSize, float K1, float K2, int mode);

/* ---------------------------------------------------------------------------------------------------------------------
   Comparisons of pixels
   ------------------------------------------------------------------------------------------------------------------ */

/* Each element of pSrcDst becomes the lesser (Min) or the greater (Max) of itself and the element at the same place in
   pSrc. A NaN in pSrc changes nothing, a NaN in pSrcDst stays. */
QRAI_API(StatusCode) qraiMinEvery_8u_C1IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMinEvery_8u_C3IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMinEvery_8u_AC4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMinEvery_8u_C4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMinEvery_16u_C1IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMinEvery_16u_C3IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMinEvery_16u_AC4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMinEvery_16u_C4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMinEvery_16s_C1IR(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMinEvery_16s_C3IR(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMinEvery_16s_AC4IR(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMinEvery_16s_C4IR(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMinEvery_32f_C1IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMinEvery_32f_C3IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMinEvery_32f_AC4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMinEvery_32f_C4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMaxEvery_8u_C1IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMaxEvery_8u_C3IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMaxEvery_8u_AC4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMaxEvery_8u_C4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMaxEvery_16u_C1IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMaxEvery_16u_C3IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMaxEvery_16u_AC4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMaxEvery_16u_C4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMaxEvery_16s_C1IR(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMaxEvery_16s_C3IR(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMaxEvery_16s_AC4IR(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMaxEvery_16s_C4IR(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMaxEvery_32f_C1IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMaxEvery_32f_C3IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMaxEvery_32f_AC4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMaxEvery_32f_C4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);

/* Joins three 8-bit planes into one: each pixel becomes the middle one of the three values at its place. pSrc is an
   array of pointers to the planes, whose rows all lie srcStep bytes apart. Of three exposures of one scene it removes
   what is in only one of them. */
QRAI_API(StatusCode) qraiMedian_8u_P3C1R(const uint8_t* const* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);

/* CompareOp: how an element a is compared with an element or a constant b. */
enum {
    CompareOpLess = 0,      /* a < b */
    CompareOpLessEq = 1,    /* a <= b */
    CompareOpEq = 2,        /* a == b */
    CompareOpGreaterEq = 3, /* a >= b */
    CompareOpGreater = 4    /* a > b */
};

/* Compares each pixel with the pixel at the same place in another image and writes a mask of one channel: 255 where the
   operation, a CompareOp, holds for all channels of the pixel, 0 elsewhere. No operation holds for a NaN. An operation
   that isn't a CompareOp writes nothing and isn't an error. */
QRAI_API(StatusCode) qraiCompare_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompare_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompare_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompare_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompare_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompare_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompare_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompare_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompare_16s_C1R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompare_16s_C3R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompare_16s_AC4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompare_16s_C4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompare_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompare_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompare_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompare_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);

/* The same with a constant in place of the second image. */
QRAI_API(StatusCode) qraiCompareC_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t value, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompareC_8u_C3R(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompareC_8u_AC4R(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompareC_8u_C4R(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompareC_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t value, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompareC_16u_C3R(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompareC_16u_AC4R(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompareC_16u_C4R(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompareC_16s_C1R(const int16_t* pSrc, int srcStep, int16_t value, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompareC_16s_C3R(const int16_t* pSrc, int srcStep, const int16_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompareC_16s_AC4R(const int16_t* pSrc, int srcStep, const int16_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompareC_16s_C4R(const int16_t* pSrc, int srcStep, const int16_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompareC_32f_C1R(const float* pSrc, int srcStep, float value, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompareC_32f_C3R(const float* pSrc, int srcStep, const float* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompareC_32f_AC4R(const float* pSrc, int srcStep, const float* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);
QRAI_API(StatusCode) qraiCompareC_32f_C4R(const float* pSrc, int srcStep, const float* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int compareOp);

/* Writes a mask: 255 where no channel of the two pixels differs by more than the tolerance, which may be 0, and 0
   elsewhere. */
QRAI_API(StatusCode) qraiCompareEqualEps_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, float tolerance);
QRAI_API(StatusCode) qraiCompareEqualEps_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, float tolerance);
QRAI_API(StatusCode) qraiCompareEqualEps_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, float tolerance);
QRAI_API(StatusCode) qraiCompareEqualEps_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, float tolerance);

/* The same with a constant in place of the second image. */
QRAI_API(StatusCode) qraiCompareEqualEpsC_32f_C1R(const float* pSrc, int srcStep, float value, uint8_t* pDst, int dstStep, RoiSize roiSize, float tolerance);
QRAI_API(StatusCode) qraiCompareEqualEpsC_32f_C3R(const float* pSrc, int srcStep, const float* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, float tolerance);
QRAI_API(StatusCode) qraiCompareEqualEpsC_32f_AC4R(const float* pSrc, int srcStep, const float* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, float tolerance);
QRAI_API(StatusCode) qraiCompareEqualEpsC_32f_C4R(const float* pSrc, int srcStep, const float* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, float tolerance);

/* ---------------------------------------------------------------------------------------------------------------------
   Thresholds
   ------------------------------------------------------------------------------------------------------------------ */

/* Thresholds replace the elements that lie beyond a level and copy the others, in place (IR) or into another image (R).
   An element equal to its threshold stays. To make an image black and white, use qraiCompareC.

   32f images of one channel have an order for all floats: -0 lies just below +0, and a NaN beyond the infinity of its
   sign. In the others a NaN is always replaced, and so is every element whose threshold is a NaN; only C4 images that
   are changed in place keep both. */

/* What lies above (CompareOpGreater) or below (CompareOpLess) the threshold becomes the threshold. Other operations are
   refused. */
QRAI_API(StatusCode) qraiThreshold_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, uint8_t threshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t threshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, uint16_t threshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t threshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int16_t threshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t threshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, float threshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float threshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold, int compareOp);

/* What lies above the threshold becomes the threshold. */
QRAI_API(StatusCode) qraiThreshold_GT_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, uint8_t threshold);
QRAI_API(StatusCode) qraiThreshold_GT_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t threshold);
QRAI_API(StatusCode) qraiThreshold_GT_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_GT_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_GT_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_GT_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_GT_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, uint16_t threshold);
QRAI_API(StatusCode) qraiThreshold_GT_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t threshold);
QRAI_API(StatusCode) qraiThreshold_GT_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_GT_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_GT_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_GT_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_GT_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int16_t threshold);
QRAI_API(StatusCode) qraiThreshold_GT_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t threshold);
QRAI_API(StatusCode) qraiThreshold_GT_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_GT_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_GT_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_GT_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_GT_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, float threshold);
QRAI_API(StatusCode) qraiThreshold_GT_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float threshold);
QRAI_API(StatusCode) qraiThreshold_GT_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold);
QRAI_API(StatusCode) qraiThreshold_GT_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold);
QRAI_API(StatusCode) qraiThreshold_GT_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold);
QRAI_API(StatusCode) qraiThreshold_GT_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold);

/* What lies below the threshold becomes the threshold. */
QRAI_API(StatusCode) qraiThreshold_LT_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, uint8_t threshold);
QRAI_API(StatusCode) qraiThreshold_LT_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t threshold);
QRAI_API(StatusCode) qraiThreshold_LT_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_LT_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_LT_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_LT_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_LT_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, uint16_t threshold);
QRAI_API(StatusCode) qraiThreshold_LT_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t threshold);
QRAI_API(StatusCode) qraiThreshold_LT_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_LT_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_LT_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_LT_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_LT_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int16_t threshold);
QRAI_API(StatusCode) qraiThreshold_LT_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t threshold);
QRAI_API(StatusCode) qraiThreshold_LT_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_LT_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_LT_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_LT_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_LT_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, float threshold);
QRAI_API(StatusCode) qraiThreshold_LT_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float threshold);
QRAI_API(StatusCode) qraiThreshold_LT_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold);
QRAI_API(StatusCode) qraiThreshold_LT_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold);
QRAI_API(StatusCode) qraiThreshold_LT_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold);
QRAI_API(StatusCode) qraiThreshold_LT_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold);

/* What lies above (CompareOpGreater) or below (CompareOpLess) the threshold becomes the value. Other operations are
   refused. */
QRAI_API(StatusCode) qraiThreshold_Val_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, uint8_t threshold, uint8_t value, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t threshold, uint8_t value, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, uint16_t threshold, uint16_t value, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t threshold, uint16_t value, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int16_t threshold, int16_t value, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t threshold, int16_t value, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, float threshold, float value, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float threshold, float value, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold, const float* pValue, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold, const float* pValue, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold, const float* pValue, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold, const float* pValue, int compareOp);

/* What lies above the threshold becomes the value. */
QRAI_API(StatusCode) qraiThreshold_GTVal_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, uint8_t threshold, uint8_t value);
QRAI_API(StatusCode) qraiThreshold_GTVal_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t threshold, uint8_t value);
QRAI_API(StatusCode) qraiThreshold_GTVal_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, uint16_t threshold, uint16_t value);
QRAI_API(StatusCode) qraiThreshold_GTVal_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t threshold, uint16_t value);
QRAI_API(StatusCode) qraiThreshold_GTVal_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int16_t threshold, int16_t value);
QRAI_API(StatusCode) qraiThreshold_GTVal_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t threshold, int16_t value);
QRAI_API(StatusCode) qraiThreshold_GTVal_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_16s_C4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, float threshold, float value);
QRAI_API(StatusCode) qraiThreshold_GTVal_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float threshold, float value);
QRAI_API(StatusCode) qraiThreshold_GTVal_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold, const float* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold, const float* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold, const float* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold, const float* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold, const float* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_32f_C4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold, const float* pValue);

/* What lies below the threshold becomes the value. */
QRAI_API(StatusCode) qraiThreshold_LTVal_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, uint8_t threshold, uint8_t value);
QRAI_API(StatusCode) qraiThreshold_LTVal_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t threshold, uint8_t value);
QRAI_API(StatusCode) qraiThreshold_LTVal_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, uint16_t threshold, uint16_t value);
QRAI_API(StatusCode) qraiThreshold_LTVal_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t threshold, uint16_t value);
QRAI_API(StatusCode) qraiThreshold_LTVal_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int16_t threshold, int16_t value);
QRAI_API(StatusCode) qraiThreshold_LTVal_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t threshold, int16_t value);
QRAI_API(StatusCode) qraiThreshold_LTVal_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_16s_C4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, float threshold, float value);
QRAI_API(StatusCode) qraiThreshold_LTVal_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float threshold, float value);
QRAI_API(StatusCode) qraiThreshold_LTVal_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold, const float* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold, const float* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold, const float* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold, const float* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold, const float* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_32f_C4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold, const float* pValue);

/* What lies below the lower threshold becomes the lower value, what lies above the upper threshold the upper value. The
   lower threshold may not lie above the upper one. */
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, uint8_t lowerThreshold, uint8_t lowerValue, uint8_t upperThreshold, uint8_t upperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t lowerThreshold, uint8_t lowerValue, uint8_t upperThreshold, uint8_t upperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pLowerThreshold, const uint8_t* pLowerValue, const uint8_t* pUpperThreshold, const uint8_t* pUpperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pLowerThreshold, const uint8_t* pLowerValue, const uint8_t* pUpperThreshold, const uint8_t* pUpperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pLowerThreshold, const uint8_t* pLowerValue, const uint8_t* pUpperThreshold, const uint8_t* pUpperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pLowerThreshold, const uint8_t* pLowerValue, const uint8_t* pUpperThreshold, const uint8_t* pUpperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, uint16_t lowerThreshold, uint16_t lowerValue, uint16_t upperThreshold, uint16_t upperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t lowerThreshold, uint16_t lowerValue, uint16_t upperThreshold, uint16_t upperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pLowerThreshold, const uint16_t* pLowerValue, const uint16_t* pUpperThreshold, const uint16_t* pUpperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pLowerThreshold, const uint16_t* pLowerValue, const uint16_t* pUpperThreshold, const uint16_t* pUpperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pLowerThreshold, const uint16_t* pLowerValue, const uint16_t* pUpperThreshold, const uint16_t* pUpperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pLowerThreshold, const uint16_t* pLowerValue, const uint16_t* pUpperThreshold, const uint16_t* pUpperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int16_t lowerThreshold, int16_t lowerValue, int16_t upperThreshold, int16_t upperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t lowerThreshold, int16_t lowerValue, int16_t upperThreshold, int16_t upperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pLowerThreshold, const int16_t* pLowerValue, const int16_t* pUpperThreshold, const int16_t* pUpperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pLowerThreshold, const int16_t* pLowerValue, const int16_t* pUpperThreshold, const int16_t* pUpperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pLowerThreshold, const int16_t* pLowerValue, const int16_t* pUpperThreshold, const int16_t* pUpperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pLowerThreshold, const int16_t* pLowerValue, const int16_t* pUpperThreshold, const int16_t* pUpperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, float lowerThreshold, float lowerValue, float upperThreshold, float upperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float lowerThreshold, float lowerValue, float upperThreshold, float upperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pLowerThreshold, const float* pLowerValue, const float* pUpperThreshold, const float* pUpperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pLowerThreshold, const float* pLowerValue, const float* pUpperThreshold, const float* pUpperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pLowerThreshold, const float* pLowerValue, const float* pUpperThreshold, const float* pUpperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pLowerThreshold, const float* pLowerValue, const float* pUpperThreshold, const float* pUpperValue);

/* Finds the threshold that parts an image best into dark and bright pixels, by Otsu's criterion: the value up to which
   pixels count as dark. It is 0 if all pixels are equal. qraiCompareC with CompareOpGreater marks the bright pixels. */
QRAI_API(StatusCode) qraiComputeThreshold_Otsu_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pThreshold);

/* Adaptive thresholds compare each pixel with the mean of its surroundings, which tells writing from paper however
   unevenly it is lit: a pixel above that mean less delta becomes greaterValue, every other one becomes otherValue. The
   surroundings are a square window of odd size around the pixel.
   Outside the region the window sees what borderKind says: BorderKindConst (borderValue) or BorderKindReplicate, plus a
   BorderSide flag for each side whose neighbouring pixels lie in memory, or BorderKindInMemory where all four do.
   The functions work in a buffer of the caller's, whose size the functions below report for the region and the mask;
   the data type is DataType8u and the channel count 1. The buffer holds nothing between calls. */

/* The plain mean of the window. It takes the same time for all mask sizes. */
QRAI_API(StatusCode) qraiThresholdAdaptiveBoxGetBufferSize(RoiSize roiSize, RoiSize maskSize, int dataType, int channelCount, int* pBufferSize);
QRAI_API(StatusCode) qraiThresholdAdaptiveBox_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, float delta, uint8_t greaterValue, uint8_t otherValue, int borderKind, uint8_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiThresholdAdaptiveBox_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, RoiSize maskSize, float delta, uint8_t greaterValue, uint8_t otherValue, int borderKind, uint8_t borderValue, uint8_t* pBuffer);

/* A mean in which near pixels count more, by a Gaussian curve of the given sigma; 0 or less chooses one that suits the
   size of the mask. The context holds the mask's weights: the caller allocates it by the size that GetBufferSize
   reports, and Init fills it. Any number of calls may use it at the same time, each with a buffer of its own.
   In an area of one grey level pixels and mean differ by no more than a rounding: with a delta of 0 it may become either
   value. */
QRAI_API(StatusCode) qraiThresholdAdaptiveGaussGetBufferSize(RoiSize roiSize, RoiSize maskSize, int dataType, int channelCount, int* pContextSize, int* pBufferSize);
QRAI_API(StatusCode) qraiThresholdAdaptiveGaussInit(RoiSize roiSize, RoiSize maskSize, int dataType, int channelCount, float sigma, AdaptiveGaussContext* pContext);
QRAI_API(StatusCode) qraiThresholdAdaptiveGauss_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, float delta, uint8_t greaterValue, uint8_t otherValue, int borderKind, uint8_t borderValue, const AdaptiveGaussContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiThresholdAdaptiveGauss_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, float delta, uint8_t greaterValue, uint8_t otherValue, int borderKind, uint8_t borderValue, const AdaptiveGaussContext* pContext, uint8_t* pBuffer);

/* ---------------------------------------------------------------------------------------------------------------------
   Look-up tables
   ------------------------------------------------------------------------------------------------------------------ */

/* Look-up by levels: an element from pLevels[k] up to, but not including, pLevels[k + 1] becomes pValues[k], saturated
   to the pixel type. Elements below the first level, and from the last one on, stay as they are: only a last level of
   256 includes the 255 of 8u images. There are at least two levels, none below the one before it, and as many values,
   the last of which isn't used. Both may lie beyond the range of the elements. Among the arguments the values come
   first. A table with an entry for each value of an element is a palette: see qraiLUTPalette. */
QRAI_API(StatusCode) qraiLUT_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_16s_C4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pValues, const float* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pValues, const float* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_32f_C4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);

/* The same with straight lines from each point (pLevels[k], pValues[k]) to the next one, for tone curves and the like.
   Integer results are rounded to the nearest integer, halves up. */
QRAI_API(StatusCode) qraiLUT_Linear_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_Linear_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_Linear_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_Linear_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_Linear_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_Linear_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_Linear_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_16s_C4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pValues, const float* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_Linear_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pValues, const float* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_Linear_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Linear_32f_C4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);

/* The same with curves: between two points runs the cubic through them and the next one on either side. The levels must
   increase. Where a channel has fewer than four, all channels get straight lines. */
QRAI_API(StatusCode) qraiLUT_Cubic_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_Cubic_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_Cubic_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_Cubic_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_Cubic_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_Cubic_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* pValues, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_Cubic_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_16s_C4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int32_t* const* pValues, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pValues, const float* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_Cubic_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pValues, const float* pLevels, int levelCount);
QRAI_API(StatusCode) qraiLUT_Cubic_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiLUT_Cubic_32f_C4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* const* pValues, const float* const* pLevels, const int* levelCounts);

/* Replaces each element by the palette's entry at the element's low bitSize bits. bitSize runs from 1 to the number of
   bits of a source element, and a palette holds 2^bitSize entries. Entries of 24u palettes, and the pixels made of
   them, have three bytes.

   C3A0C4 functions write four channels: alphaValue, then the three colours. An alphaValue that the type can't hold,
   such as -1, leaves the destination's alpha as it is. */
QRAI_API(StatusCode) qraiLUTPalette_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pPalette, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_8u24u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pPalette, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_8u32u_C1R(const uint8_t* pSrc, int srcStep, uint32_t* pDst, int dstStep, RoiSize roiSize, const uint32_t* pPalette, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pPalette, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_16u8u_C1R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pPalette, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_16u24u_C1R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pPalette, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_16u32u_C1R(const uint16_t* pSrc, int srcStep, uint32_t* pDst, int dstStep, RoiSize roiSize, const uint32_t* pPalette, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* const* pPalettes, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* const* pPalettes, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* const* pPalettes, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_8u_C3A0C4R(const uint8_t* pSrc, int srcStep, int alphaValue, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* const* pPalettes, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* const* pPalettes, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* const* pPalettes, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* const* pPalettes, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_16u_C3A0C4R(const uint16_t* pSrc, int srcStep, int alphaValue, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* const* pPalettes, int bitSize);

/* The same with the colours in reverse order, then the alpha. Each palette still belongs to its channel of the
   source. */
QRAI_API(StatusCode) qraiLUTPaletteSwap_8u_C3A0C4R(const uint8_t* pSrc, int srcStep, int alphaValue, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* const* pPalettes, int bitSize);
QRAI_API(StatusCode) qraiLUTPaletteSwap_16u_C3A0C4R(const uint16_t* pSrc, int srcStep, int alphaValue, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* const* pPalettes, int bitSize);

QRAI_END_DECLARATIONS

#endif
