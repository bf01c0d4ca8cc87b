/* How many elements lie in a range.

   Channels are treated one by one; the alpha of AC4 images is neither read nor written. There is one count and one bound of
   each kind for C1 images; for others there is an array with one for each channel: three for C3 and AC4. */
#ifndef QRAI_STATS_COUNT_H
#define QRAI_STATS_COUNT_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* How many elements lie between the lower and the upper bound, both included. A count stops at INT_MAX. The step of a 32f
   image must be a multiple of 4.
   Returns StatusRangeBad if an upper bound lies below its lower one. */
QRAI_API(StatusCode) qraiCountInRange_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int* pCount, uint8_t lowerBound, uint8_t upperBound);
QRAI_API(StatusCode) qraiCountInRange_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int* pCount, const uint8_t* pLowerBound, const uint8_t* pUpperBound);
QRAI_API(StatusCode) qraiCountInRange_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int* pCount, const uint8_t* pLowerBound, const uint8_t* pUpperBound);
QRAI_API(StatusCode) qraiCountInRange_32f_C1R(const float* pSrc, int srcStep, RoiSize roiSize, int* pCount, float lowerBound, float upperBound);
QRAI_API(StatusCode) qraiCountInRange_32f_C3R(const float* pSrc, int srcStep, RoiSize roiSize, int* pCount, const float* pLowerBound, const float* pUpperBound);
QRAI_API(StatusCode) qraiCountInRange_32f_AC4R(const float* pSrc, int srcStep, RoiSize roiSize, int* pCount, const float* pLowerBound, const float* pUpperBound);

QRAI_END_DECLARATIONS

#endif
