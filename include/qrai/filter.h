/* Filters. */
#ifndef QRAI_FILTER_H
#define QRAI_FILTER_H

#include <qrai/types.h>

/* Objects that the caller allocates by the size that the library reports, and that only the library reads. */
typedef struct FilterBorderContext FilterBorderContext;

QRAI_BEGIN_DECLARATIONS

/* TODO qraiFilter */
QRAI_API(StatusCode) qraiFilter_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilter_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilter_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilter_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilter_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilter_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilter_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilter_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilter_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilter_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilter_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilter_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilter_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter_64f_C1R(const double* pSrc, int srcStep, double* pDst, int dstStep, RoiSize roiSize, const double* pKernel, RoiSize kernelSize, ImagePoint anchor, uint8_t* pBuffer);

/* TODO qraiFilter32f */
QRAI_API(StatusCode) qraiFilter32f_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter32f_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter32f_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter32f_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter32f_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter32f_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter32f_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter32f_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter32f_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter32f_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter32f_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter32f_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter32f_8s_C1R(const int8_t* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter32f_8s_C3R(const int8_t* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter32f_8s_C4R(const int8_t* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter32f_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter32f_8u16s_C3R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter32f_8u16s_C4R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter32f_8s16s_C1R(const int8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter32f_8s16s_C3R(const int8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter32f_8s16s_C4R(const int8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter32f_32s_C1R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter32f_32s_C3R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter32f_32s_C4R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);

/* TODO qraiFilterRow32f */
QRAI_API(StatusCode) qraiFilterRow32f_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterRow32f_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterRow32f_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterRow32f_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterRow32f_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterRow32f_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterRow32f_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterRow32f_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterRow32f_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterRow32f_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterRow32f_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterRow32f_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);

/* TODO qraiFilterRow */
QRAI_API(StatusCode) qraiFilterRow_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int32_t kernelLength, int32_t anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilterRow_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int32_t kernelLength, int32_t anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilterRow_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int32_t kernelLength, int32_t anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilterRow_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int32_t kernelLength, int32_t anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilterRow_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int32_t kernelLength, int32_t anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilterRow_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int32_t kernelLength, int32_t anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilterRow_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int32_t kernelLength, int32_t anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilterRow_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int32_t kernelLength, int32_t anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilterRow_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int32_t kernelLength, int32_t anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilterRow_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int32_t kernelLength, int32_t anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilterRow_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int32_t kernelLength, int32_t anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilterRow_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int32_t kernelLength, int32_t anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilterRow_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterRow_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterRow_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterRow_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterRow_64f_C1R(const double* pSrc, int srcStep, double* pDst, int dstStep, RoiSize roiSize, const double* pKernel, int32_t kernelLength, int32_t anchor);

/* TODO qraiFilterColumn32f */
QRAI_API(StatusCode) qraiFilterColumn32f_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterColumn32f_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterColumn32f_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterColumn32f_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterColumn32f_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterColumn32f_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterColumn32f_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterColumn32f_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterColumn32f_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterColumn32f_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterColumn32f_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterColumn32f_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);

/* TODO qraiFilterColumn */
QRAI_API(StatusCode) qraiFilterColumn_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int32_t kernelLength, int32_t anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilterColumn_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int32_t kernelLength, int32_t anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilterColumn_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int32_t kernelLength, int32_t anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilterColumn_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int32_t kernelLength, int32_t anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilterColumn_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int32_t kernelLength, int32_t anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilterColumn_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int32_t kernelLength, int32_t anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilterColumn_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int32_t kernelLength, int32_t anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilterColumn_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int32_t kernelLength, int32_t anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilterColumn_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int32_t kernelLength, int32_t anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilterColumn_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int32_t kernelLength, int32_t anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilterColumn_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int32_t kernelLength, int32_t anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilterColumn_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int32_t kernelLength, int32_t anchor, int32_t divisor);
QRAI_API(StatusCode) qraiFilterColumn_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterColumn_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterColumn_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterColumn_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int32_t kernelLength, int32_t anchor);
QRAI_API(StatusCode) qraiFilterColumn_64f_C1R(const double* pSrc, int srcStep, double* pDst, int dstStep, RoiSize roiSize, const double* pKernel, int32_t kernelLength, int32_t anchor);

/* TODO qraiFilterRoundGetBufSize16s */
QRAI_API(StatusCode) qraiFilterRoundGetBufSize16s_8u_C1R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize16s_8u_C3R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize16s_8u_C4R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize16s_8u_AC4R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);

/* TODO qraiFilterRoundGetBufSize32f */
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32f_8u_C1R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32f_8u_C3R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32f_8u_C4R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32f_8u_AC4R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32f_16u_C1R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32f_16u_C3R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32f_16u_C4R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32f_16u_AC4R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32f_16s_C1R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32f_16s_C3R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32f_16s_C4R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32f_16s_AC4R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);

/* TODO qraiFilterRoundGetBufSize32s */
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32s_16u_C1R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32s_16u_C3R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32s_16u_C4R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32s_16u_AC4R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32s_16s_C1R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32s_16s_C3R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32s_16s_C4R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32s_16s_AC4R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);

/* TODO qraiFilterGetBufSize */
QRAI_API(StatusCode) qraiFilterGetBufSize_64f_C1R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);

/* TODO qraiFilter_Round16s */
QRAI_API(StatusCode) qraiFilter_Round16s_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round16s_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round16s_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round16s_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor, int roundMode, uint8_t* pBuffer);

/* TODO qraiFilter_Round32f */
QRAI_API(StatusCode) qraiFilter_Round32f_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32f_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32f_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32f_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32f_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32f_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32f_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32f_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32f_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32f_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32f_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32f_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor, int roundMode, uint8_t* pBuffer);

/* TODO qraiFilter_Round32s */
QRAI_API(StatusCode) qraiFilter_Round32s_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32s_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32s_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32s_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32s_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32s_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32s_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32s_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor, int roundMode, uint8_t* pBuffer);

/* TODO qraiDecimateFilterColumn */
QRAI_API(StatusCode) qraiDecimateFilterColumn_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, uint8_t* pDst, int dstStep, int fraction);

/* TODO qraiDecimateFilterRow */
QRAI_API(StatusCode) qraiDecimateFilterRow_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, uint8_t* pDst, int dstStep, int fraction);

/* TODO qraiFilterBorderGetSize */
QRAI_API(StatusCode) qraiFilterBorderGetSize(RoiSize kernelSize, RoiSize dstRoiSize, int dataType, int kernelType, int32_t channelCount, int32_t* pContextSize, int32_t* pBufferSize);

/* TODO qraiFilterBorderInit */
QRAI_API(StatusCode) qraiFilterBorderInit_16s(const int16_t* pKernel, RoiSize kernelSize, int32_t divisor, int dataType, int32_t channelCount, int roundMode, FilterBorderContext* pContext);
QRAI_API(StatusCode) qraiFilterBorderInit_32f(const float* pKernel, RoiSize kernelSize, int dataType, int32_t channelCount, int roundMode, FilterBorderContext* pContext);

/* TODO qraiFilterBorder */
QRAI_API(StatusCode) qraiFilterBorder_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int borderKind, const uint8_t* pBorderValue, const FilterBorderContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBorder_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int borderKind, const uint8_t* pBorderValue, const FilterBorderContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBorder_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int borderKind, const uint8_t* pBorderValue, const FilterBorderContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBorder_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int borderKind, const int16_t* pBorderValue, const FilterBorderContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBorder_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int borderKind, const int16_t* pBorderValue, const FilterBorderContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBorder_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int borderKind, const int16_t* pBorderValue, const FilterBorderContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBorder_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int borderKind, const uint16_t* pBorderValue, const FilterBorderContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBorder_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int borderKind, const uint16_t* pBorderValue, const FilterBorderContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBorder_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int borderKind, const uint16_t* pBorderValue, const FilterBorderContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBorder_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int borderKind, const float* pBorderValue, const FilterBorderContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBorder_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int borderKind, const float* pBorderValue, const FilterBorderContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBorder_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int borderKind, const float* pBorderValue, const FilterBorderContext* pContext, uint8_t* pBuffer);

QRAI_END_DECLARATIONS

#endif
