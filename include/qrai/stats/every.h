/* The least, the greatest or the middle one of several images, pixel by pixel. */
#ifndef QRAI_STATS_EVERY_H
#define QRAI_STATS_EVERY_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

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

QRAI_END_DECLARATIONS

#endif
