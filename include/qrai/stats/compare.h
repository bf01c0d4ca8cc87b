/* Comparisons of pixels, which write a mask.

   A constant is one value for C1 images; for others it is an array with one for each channel: three for C3 and AC4, four for
   C4. The alpha of AC4 images isn't compared. */
#ifndef QRAI_STATS_COMPARE_H
#define QRAI_STATS_COMPARE_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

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
   elsewhere, also for two equal infinities.
   Returns StatusEpsilonNegative for a tolerance below 0. */
QRAI_API(StatusCode) qraiCompareEqualEps_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, float tolerance);
QRAI_API(StatusCode) qraiCompareEqualEps_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, float tolerance);
QRAI_API(StatusCode) qraiCompareEqualEps_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, float tolerance);
QRAI_API(StatusCode) qraiCompareEqualEps_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, float tolerance);

/* The same with a constant in place of the second image, and the same statuses. */
QRAI_API(StatusCode) qraiCompareEqualEpsC_32f_C1R(const float* pSrc, int srcStep, float value, uint8_t* pDst, int dstStep, RoiSize roiSize, float tolerance);
QRAI_API(StatusCode) qraiCompareEqualEpsC_32f_C3R(const float* pSrc, int srcStep, const float* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, float tolerance);
QRAI_API(StatusCode) qraiCompareEqualEpsC_32f_AC4R(const float* pSrc, int srcStep, const float* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, float tolerance);
QRAI_API(StatusCode) qraiCompareEqualEpsC_32f_C4R(const float* pSrc, int srcStep, const float* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, float tolerance);

QRAI_END_DECLARATIONS

#endif
