/* How much two images resemble each other. */
#ifndef QRAI_STATS_QUALITY_H
#define QRAI_STATS_QUALITY_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* The universal quality index: how much two images resemble each other in contrast, brightness and structure. It lies
   between -1 and 1; images that are equal and not constant have 1. Where both images are constant, or both have a mean
   of 0, or nearly so, it isn't defined: the result is a NaN and the status StatusQualityIndexUndefined, while the other
   channels get their index. pQualityIndex receives one index for C1 images, three for C3 and AC4. */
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
   changes nothing.
   Returns StatusBadArgument for a smaller K1 or K2, and for any other mode. */
QRAI_API(StatusCode) qraiSSIM_32f_C1R(const float* pMeanX, int meanXStep, const float* pMeanY, int meanYStep, const float* pMeanXX, int meanXXStep, const float* pMeanYY, int meanYYStep, const float* pMeanXY, int meanXYStep, float* pDst, int dstStep, RoiSize roiSize, float K1, float K2, int mode);

QRAI_END_DECLARATIONS

#endif
