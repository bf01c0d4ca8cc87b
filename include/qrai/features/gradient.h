/* Gradients: how steeply an image changes at each pixel, and in which direction. This finds the strength of edges:

       int bufferSize;
       qraiGradientVectorGetBufferSize(roiSize, MaskSize3x3, DataType8u, 1, &bufferSize);
       uint8_t* buffer = malloc(bufferSize);
       qraiGradientVectorSobel_8u16s_C1R(src, srcStep, NULL, 0, NULL, 0, magnitude, magnitudeStep, NULL, 0,
                                         roiSize, MaskSize3x3, NormKindL2, BorderKindReplicate, 0, buffer);
       free(buffer); */
#ifndef QRAI_FEATURES_GRADIENT_H
#define QRAI_FEATURES_GRADIENT_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* NormKind: the magnitude of a gradient. */
enum {
    NormKindL1 = 2, /* |gx| + |gy| */
    NormKindL2 = 4  /* the square root of gx gx + gy gy; as an integer, the nearest one */
};

/* Reports how many bytes the buffer of a call needs. dataType is the DataTypeCode of the source: 8u, 16u, 16s or 32f.
   Returns StatusMaskSizeBad unless mask is MaskSize3x3 or MaskSize5x5, StatusDataTypeBad for any other type, and
   StatusChannelCountBad unless channelCount is 1 or 3. */
QRAI_API(StatusCode) qraiGradientVectorGetBufferSize(RoiSize roiSize, int mask, int dataType, int channelCount, int* pBufferSize);

/* Compute up to four images; a null pointer stands for one that isn't wanted.

       gx         the Vert operator of <qrai/filter/edges.h>: left less right, but right less left for Scharr
       gy         its Horiz operator: below less above
       magnitude  of these two as they are stored, by normKind
       angle      atan2(gy, gx), in radians from -pi to pi, both included

   Scharr's angle is the direction in which the picture brightens: 0 is to the right, pi / 2 down. Sobel's and Prewitt's are
   mirrored: pi less that direction. Scharr's is also the most exact on soft detail: on waves 4 pixels long it misses by less
   than 1 degree, Sobel's by up to 4. On crisp edges Sobel's is more exact, above all with MaskSize5x5. A histogram of angles has
   to end a little above pi, or upright edges are missing.

   The derivatives of integers are exact; those of floats are summed in double precision and rounded once. C3C1 functions take
   each pixel's gradient from the channel where gx gx + gy gy is largest; of equal ones from the first.

   mask is MaskSize3x3; for Sobel it may be MaskSize5x5. borderKind says what lies beyond the region: BorderKindConst or
   BorderKindReplicate, plus a BorderSide flag for each side where the image goes on, or BorderKindInMemory where it goes on at
   all four. Where it goes on, one pixel beyond the region is read, or two with the larger mask. The constant is borderValue,
   or the three at pBorderValue; neither that nor the buffer may be null, even where they aren't needed. The buffer may begin
   at any address. The images must not overlap.
   Return StatusStepNotMultiple for a step that is no multiple of its image's element size, StatusMaskSizeBad for any other
   mask, and StatusBadArgument for any other border, or for a normKind that isn't one when a magnitude is wanted. */
QRAI_API(StatusCode) qraiGradientVectorPrewitt_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pGx, int gxStep, int16_t* pGy, int gyStep, int16_t* pMagnitude, int magnitudeStep, float* pAngle, int angleStep, RoiSize roiSize, int mask, int normKind, int borderKind, uint8_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiGradientVectorPrewitt_8u16s_C3C1R(const uint8_t* pSrc, int srcStep, int16_t* pGx, int gxStep, int16_t* pGy, int gyStep, int16_t* pMagnitude, int magnitudeStep, float* pAngle, int angleStep, RoiSize roiSize, int mask, int normKind, int borderKind, const uint8_t* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiGradientVectorPrewitt_16s32f_C1R(const int16_t* pSrc, int srcStep, float* pGx, int gxStep, float* pGy, int gyStep, float* pMagnitude, int magnitudeStep, float* pAngle, int angleStep, RoiSize roiSize, int mask, int normKind, int borderKind, int16_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiGradientVectorPrewitt_16s32f_C3C1R(const int16_t* pSrc, int srcStep, float* pGx, int gxStep, float* pGy, int gyStep, float* pMagnitude, int magnitudeStep, float* pAngle, int angleStep, RoiSize roiSize, int mask, int normKind, int borderKind, const int16_t* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiGradientVectorPrewitt_16u32f_C1R(const uint16_t* pSrc, int srcStep, float* pGx, int gxStep, float* pGy, int gyStep, float* pMagnitude, int magnitudeStep, float* pAngle, int angleStep, RoiSize roiSize, int mask, int normKind, int borderKind, uint16_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiGradientVectorPrewitt_16u32f_C3C1R(const uint16_t* pSrc, int srcStep, float* pGx, int gxStep, float* pGy, int gyStep, float* pMagnitude, int magnitudeStep, float* pAngle, int angleStep, RoiSize roiSize, int mask, int normKind, int borderKind, const uint16_t* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiGradientVectorPrewitt_32f_C1R(const float* pSrc, int srcStep, float* pGx, int gxStep, float* pGy, int gyStep, float* pMagnitude, int magnitudeStep, float* pAngle, int angleStep, RoiSize roiSize, int mask, int normKind, int borderKind, float borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiGradientVectorPrewitt_32f_C3C1R(const float* pSrc, int srcStep, float* pGx, int gxStep, float* pGy, int gyStep, float* pMagnitude, int magnitudeStep, float* pAngle, int angleStep, RoiSize roiSize, int mask, int normKind, int borderKind, const float* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiGradientVectorScharr_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pGx, int gxStep, int16_t* pGy, int gyStep, int16_t* pMagnitude, int magnitudeStep, float* pAngle, int angleStep, RoiSize roiSize, int mask, int normKind, int borderKind, uint8_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiGradientVectorScharr_8u16s_C3C1R(const uint8_t* pSrc, int srcStep, int16_t* pGx, int gxStep, int16_t* pGy, int gyStep, int16_t* pMagnitude, int magnitudeStep, float* pAngle, int angleStep, RoiSize roiSize, int mask, int normKind, int borderKind, const uint8_t* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiGradientVectorScharr_16s32f_C1R(const int16_t* pSrc, int srcStep, float* pGx, int gxStep, float* pGy, int gyStep, float* pMagnitude, int magnitudeStep, float* pAngle, int angleStep, RoiSize roiSize, int mask, int normKind, int borderKind, int16_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiGradientVectorScharr_16s32f_C3C1R(const int16_t* pSrc, int srcStep, float* pGx, int gxStep, float* pGy, int gyStep, float* pMagnitude, int magnitudeStep, float* pAngle, int angleStep, RoiSize roiSize, int mask, int normKind, int borderKind, const int16_t* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiGradientVectorScharr_16u32f_C1R(const uint16_t* pSrc, int srcStep, float* pGx, int gxStep, float* pGy, int gyStep, float* pMagnitude, int magnitudeStep, float* pAngle, int angleStep, RoiSize roiSize, int mask, int normKind, int borderKind, uint16_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiGradientVectorScharr_16u32f_C3C1R(const uint16_t* pSrc, int srcStep, float* pGx, int gxStep, float* pGy, int gyStep, float* pMagnitude, int magnitudeStep, float* pAngle, int angleStep, RoiSize roiSize, int mask, int normKind, int borderKind, const uint16_t* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiGradientVectorScharr_32f_C1R(const float* pSrc, int srcStep, float* pGx, int gxStep, float* pGy, int gyStep, float* pMagnitude, int magnitudeStep, float* pAngle, int angleStep, RoiSize roiSize, int mask, int normKind, int borderKind, float borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiGradientVectorScharr_32f_C3C1R(const float* pSrc, int srcStep, float* pGx, int gxStep, float* pGy, int gyStep, float* pMagnitude, int magnitudeStep, float* pAngle, int angleStep, RoiSize roiSize, int mask, int normKind, int borderKind, const float* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiGradientVectorSobel_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pGx, int gxStep, int16_t* pGy, int gyStep, int16_t* pMagnitude, int magnitudeStep, float* pAngle, int angleStep, RoiSize roiSize, int mask, int normKind, int borderKind, uint8_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiGradientVectorSobel_8u16s_C3C1R(const uint8_t* pSrc, int srcStep, int16_t* pGx, int gxStep, int16_t* pGy, int gyStep, int16_t* pMagnitude, int magnitudeStep, float* pAngle, int angleStep, RoiSize roiSize, int mask, int normKind, int borderKind, const uint8_t* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiGradientVectorSobel_16s32f_C1R(const int16_t* pSrc, int srcStep, float* pGx, int gxStep, float* pGy, int gyStep, float* pMagnitude, int magnitudeStep, float* pAngle, int angleStep, RoiSize roiSize, int mask, int normKind, int borderKind, int16_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiGradientVectorSobel_16s32f_C3C1R(const int16_t* pSrc, int srcStep, float* pGx, int gxStep, float* pGy, int gyStep, float* pMagnitude, int magnitudeStep, float* pAngle, int angleStep, RoiSize roiSize, int mask, int normKind, int borderKind, const int16_t* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiGradientVectorSobel_16u32f_C1R(const uint16_t* pSrc, int srcStep, float* pGx, int gxStep, float* pGy, int gyStep, float* pMagnitude, int magnitudeStep, float* pAngle, int angleStep, RoiSize roiSize, int mask, int normKind, int borderKind, uint16_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiGradientVectorSobel_16u32f_C3C1R(const uint16_t* pSrc, int srcStep, float* pGx, int gxStep, float* pGy, int gyStep, float* pMagnitude, int magnitudeStep, float* pAngle, int angleStep, RoiSize roiSize, int mask, int normKind, int borderKind, const uint16_t* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiGradientVectorSobel_32f_C1R(const float* pSrc, int srcStep, float* pGx, int gxStep, float* pGy, int gyStep, float* pMagnitude, int magnitudeStep, float* pAngle, int angleStep, RoiSize roiSize, int mask, int normKind, int borderKind, float borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiGradientVectorSobel_32f_C3C1R(const float* pSrc, int srcStep, float* pGx, int gxStep, float* pGy, int gyStep, float* pMagnitude, int magnitudeStep, float* pAngle, int angleStep, RoiSize roiSize, int mask, int normKind, int borderKind, const float* pBorderValue, uint8_t* pBuffer);

/* Reports how many bytes the buffer of qraiFilterSobel needs. srcType and dstType are the DataTypeCodes of its images.
   Returns StatusMaskSizeBad and StatusBadArgument as the filter does, StatusDataTypeBad for types that no filter has, and
   StatusChannelCountBad unless channelCount is 1. */
QRAI_API(StatusCode) qraiFilterSobelGetBufferSize(RoiSize roiSize, int mask, int normKind, int srcType, int dstType, int channelCount, int* pBufferSize);

/* The magnitude of the Sobel gradient alone. Arguments and statuses are those of qraiGradientVectorSobel, but pDst must not be
   null. */
QRAI_API(StatusCode) qraiFilterSobel_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask, int normKind, int borderKind, uint8_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterSobel_16s32f_C1R(const int16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask, int normKind, int borderKind, int16_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterSobel_16u32f_C1R(const uint16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask, int normKind, int borderKind, uint16_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterSobel_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask, int normKind, int borderKind, float borderValue, uint8_t* pBuffer);

QRAI_END_DECLARATIONS

#endif
