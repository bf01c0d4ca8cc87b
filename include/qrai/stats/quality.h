/* How much two images resemble each other. */
#ifndef QRAI_STATS_QUALITY_H
#define QRAI_STATS_QUALITY_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* The universal quality index: how much two images x and y resemble each other in contrast, brightness and structure.

       4 cov(x, y) mean(x) mean(y) / ((var(x) + var(y)) (mean(x)^2 + mean(y)^2))

   Rounding aside, it lies between -1 and 1, and images that are equal and not constant have 1. The region is taken as one
   window. Published figures are means over all windows of 8 x 8 pixels, which want a call each.

   Where both images are constant, or both have a mean of 0, or nearly so, the index isn't defined: the result is a NaN and the
   status StatusQualityIndexUndefined, while the other channels get their index. pQualityIndex receives one index for C1 images,
   three for C3 and AC4. */
QRAI_API(StatusCode) qraiQualityIndex_8u32f_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, float* pQualityIndex);
QRAI_API(StatusCode) qraiQualityIndex_8u32f_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, float* pQualityIndex);
QRAI_API(StatusCode) qraiQualityIndex_8u32f_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, float* pQualityIndex);
QRAI_API(StatusCode) qraiQualityIndex_16u32f_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, float* pQualityIndex);
QRAI_API(StatusCode) qraiQualityIndex_16u32f_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, float* pQualityIndex);
QRAI_API(StatusCode) qraiQualityIndex_16u32f_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, float* pQualityIndex);
QRAI_API(StatusCode) qraiQualityIndex_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, float* pQualityIndex);
QRAI_API(StatusCode) qraiQualityIndex_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, float* pQualityIndex);
QRAI_API(StatusCode) qraiQualityIndex_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, float* pQualityIndex);

/* The structural similarity of two images x and y, pixel by pixel, from local means that you have formed before: of x and of
   y, of their squares, and of their product. The usual ones, by a Gaussian window of 11 x 11 pixels with a sigma of 1.5, come
   from qraiFilterColumn, then qraiFilterRow. K1 and K2 keep the quotient stable where brightness or contrast is low. They are
   C1 and C2 of the literature, (0.01 * 255)^2 and (0.03 * 255)^2 for values up to 255, and must be larger than 1.2e-7. Equal
   images give 1. The mode is 0, 1 or 2 and changes nothing.
   Returns StatusBadArgument for a smaller K1 or K2, and for any other mode. */
QRAI_API(StatusCode) qraiSSIM_32f_C1R(const float* pMeanX, int meanXStep, const float* pMeanY, int meanYStep, const float* pMeanXX, int meanXXStep, const float* pMeanYY, int meanYYStep, const float* pMeanXY, int meanXYStep, float* pDst, int dstStep, RoiSize roiSize, float K1, float K2, int mode);

QRAI_END_DECLARATIONS

#endif
