/* Dot products of two images, and weighted sums of rows. */
#ifndef QRAI_ARITH_DOT_PRODUCT_H
#define QRAI_ARITH_DOT_PRODUCT_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* The dot product of two images: the sum of the products of their elements, one for each channel. pDp receives 1, 3 or 4
   sums; AC4 images have 3. The sums are formed pixel by pixel in double precision, so they are exact as long as they are
   whole numbers below 2^53. The hint of the 32f functions changes nothing; pass AlgorithmHintNone.
   Returns StatusBadSize for a step of 0. */
QRAI_API(StatusCode) qraiDotProd_8u64f_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_8u64f_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_8u64f_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_8u64f_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_8s64f_C1R(const int8_t* pSrc1, int src1Step, const int8_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_8s64f_C3R(const int8_t* pSrc1, int src1Step, const int8_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_8s64f_C4R(const int8_t* pSrc1, int src1Step, const int8_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_8s64f_AC4R(const int8_t* pSrc1, int src1Step, const int8_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_16u64f_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_16u64f_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_16u64f_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_16u64f_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_16s64f_C1R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_16s64f_C3R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_16s64f_C4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_16s64f_AC4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_32u64f_C1R(const uint32_t* pSrc1, int src1Step, const uint32_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_32u64f_C3R(const uint32_t* pSrc1, int src1Step, const uint32_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_32u64f_C4R(const uint32_t* pSrc1, int src1Step, const uint32_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_32u64f_AC4R(const uint32_t* pSrc1, int src1Step, const uint32_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_32s64f_C1R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_32s64f_C3R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_32s64f_C4R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_32s64f_AC4R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_32f64f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pDp, int hint);
QRAI_API(StatusCode) qraiDotProd_32f64f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pDp, int hint);
QRAI_API(StatusCode) qraiDotProd_32f64f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pDp, int hint);
QRAI_API(StatusCode) qraiDotProd_32f64f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pDp, int hint);

/* The weighted sum of numRows rows of len elements: pDst[i] = pWeight[0] * ppSrcRow[0][i] + pWeight[1] * ppSrcRow[1][i] + ...
   With floats the running sum is rounded to a float after every row, and a first weight of 0 gives 0 whatever the row holds. */
QRAI_API(StatusCode) qraiDotProdCol_32f_L2(const float* const* ppSrcRow, const float* pWeight, int numRows, float* pDst, int len);
QRAI_API(StatusCode) qraiDotProdCol_64f_L2(const double* const* ppSrcRow, const double* pWeight, int numRows, double* pDst, int len);

QRAI_END_DECLARATIONS

#endif
