/* Squared distances: how much each window of an image differs from a template. The best match is the lowest result.
   <qrai/proximity/flags.h> tells the shapes Valid, Same and Full, and so the size of the destination. The template must not be
   wider or higher than the image in any shape, and the destination must not overlap either. Each channel is treated by itself.

   The distance D, the sum of the squared differences, is computed in single precision as (-2 C + W) + T: C is the sum of the
   products of template and window, W and T are their sums of squares. For all but small templates C comes from Fourier transforms,
   whose noise <qrai/proximity/correlation.h> describes. So an exact match needn't give exactly 0, and may give slightly less.
   Where values of 16 bits or floats differ by less than a fifth of their brightness, as in thermal images, it needn't even give the
   lowest result: search such data by the correlation coefficient or by absolute differences.

   The Sfs forms store the result times 2^-scaleFactor, to nearest, halves to even, from 0 to 255.

   Templates of many millions of pixels may be too large: the functions with a buffer then return StatusBadSize, the others
   StatusNoMemory, which they also do where an allocation fails. One that is wider than 2^27 or higher than 2^26 gives
   StatusFFTOrderBad. */
#ifndef QRAI_PROXIMITY_DISTANCE_H
#define QRAI_PROXIMITY_DISTANCE_H

#include <qrai/proximity/flags.h>

QRAI_BEGIN_DECLARATIONS

/* D divided by the norms of window and template, the roots of W and T. A template's norm counts as at least 2^-23. Where W is
   below 2^-23, however dark the image is, the result is D times 2^23, without a scale factor.

   Scale factors have to lie in -126..127. Others wrap around: 130 acts as 2. */
QRAI_API(StatusCode) qraiSqrDistanceValid_Norm_8u32f_C1R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceValid_Norm_8u32f_C3R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceValid_Norm_8u32f_C4R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceValid_Norm_8u32f_AC4R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceValid_Norm_8s32f_C1R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceValid_Norm_8s32f_C3R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceValid_Norm_8s32f_C4R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceValid_Norm_8s32f_AC4R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceValid_Norm_16u32f_C1R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceValid_Norm_16u32f_C3R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceValid_Norm_16u32f_C4R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceValid_Norm_16u32f_AC4R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceValid_Norm_32f_C1R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceValid_Norm_32f_C3R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceValid_Norm_32f_C4R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceValid_Norm_32f_AC4R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceValid_Norm_8u_C1RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiSqrDistanceValid_Norm_8u_C3RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiSqrDistanceValid_Norm_8u_C4RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiSqrDistanceValid_Norm_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiSqrDistanceSame_Norm_8u32f_C1R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceSame_Norm_8u32f_C3R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceSame_Norm_8u32f_C4R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceSame_Norm_8u32f_AC4R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceSame_Norm_8s32f_C1R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceSame_Norm_8s32f_C3R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceSame_Norm_8s32f_C4R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceSame_Norm_8s32f_AC4R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceSame_Norm_16u32f_C1R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceSame_Norm_16u32f_C3R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceSame_Norm_16u32f_C4R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceSame_Norm_16u32f_AC4R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceSame_Norm_32f_C1R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceSame_Norm_32f_C3R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceSame_Norm_32f_C4R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceSame_Norm_32f_AC4R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceSame_Norm_8u_C1RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiSqrDistanceSame_Norm_8u_C3RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiSqrDistanceSame_Norm_8u_C4RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiSqrDistanceSame_Norm_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiSqrDistanceFull_Norm_8u32f_C1R(const uint8_t* pSrc1, int src1Step, RoiSize src1Size, const uint8_t* pSrc2, int src2Step, RoiSize src2Size, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceFull_Norm_8u32f_C3R(const uint8_t* pSrc1, int src1Step, RoiSize src1Size, const uint8_t* pSrc2, int src2Step, RoiSize src2Size, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceFull_Norm_8u32f_C4R(const uint8_t* pSrc1, int src1Step, RoiSize src1Size, const uint8_t* pSrc2, int src2Step, RoiSize src2Size, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceFull_Norm_8u32f_AC4R(const uint8_t* pSrc1, int src1Step, RoiSize src1Size, const uint8_t* pSrc2, int src2Step, RoiSize src2Size, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceFull_Norm_8s32f_C1R(const int8_t* pSrc1, int src1Step, RoiSize src1Size, const int8_t* pSrc2, int src2Step, RoiSize src2Size, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceFull_Norm_8s32f_C3R(const int8_t* pSrc1, int src1Step, RoiSize src1Size, const int8_t* pSrc2, int src2Step, RoiSize src2Size, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceFull_Norm_8s32f_C4R(const int8_t* pSrc1, int src1Step, RoiSize src1Size, const int8_t* pSrc2, int src2Step, RoiSize src2Size, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceFull_Norm_8s32f_AC4R(const int8_t* pSrc1, int src1Step, RoiSize src1Size, const int8_t* pSrc2, int src2Step, RoiSize src2Size, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceFull_Norm_16u32f_C1R(const uint16_t* pSrc1, int src1Step, RoiSize src1Size, const uint16_t* pSrc2, int src2Step, RoiSize src2Size, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceFull_Norm_16u32f_C3R(const uint16_t* pSrc1, int src1Step, RoiSize src1Size, const uint16_t* pSrc2, int src2Step, RoiSize src2Size, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceFull_Norm_16u32f_C4R(const uint16_t* pSrc1, int src1Step, RoiSize src1Size, const uint16_t* pSrc2, int src2Step, RoiSize src2Size, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceFull_Norm_16u32f_AC4R(const uint16_t* pSrc1, int src1Step, RoiSize src1Size, const uint16_t* pSrc2, int src2Step, RoiSize src2Size, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceFull_Norm_32f_C1R(const float* pSrc1, int src1Step, RoiSize src1Size, const float* pSrc2, int src2Step, RoiSize src2Size, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceFull_Norm_32f_C3R(const float* pSrc1, int src1Step, RoiSize src1Size, const float* pSrc2, int src2Step, RoiSize src2Size, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceFull_Norm_32f_C4R(const float* pSrc1, int src1Step, RoiSize src1Size, const float* pSrc2, int src2Step, RoiSize src2Size, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceFull_Norm_32f_AC4R(const float* pSrc1, int src1Step, RoiSize src1Size, const float* pSrc2, int src2Step, RoiSize src2Size, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiSqrDistanceFull_Norm_8u_C1RSfs(const uint8_t* pSrc1, int src1Step, RoiSize src1Size, const uint8_t* pSrc2, int src2Step, RoiSize src2Size, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiSqrDistanceFull_Norm_8u_C3RSfs(const uint8_t* pSrc1, int src1Step, RoiSize src1Size, const uint8_t* pSrc2, int src2Step, RoiSize src2Size, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiSqrDistanceFull_Norm_8u_C4RSfs(const uint8_t* pSrc1, int src1Step, RoiSize src1Size, const uint8_t* pSrc2, int src2Step, RoiSize src2Size, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiSqrDistanceFull_Norm_8u_AC4RSfs(const uint8_t* pSrc1, int src1Step, RoiSize src1Size, const uint8_t* pSrc2, int src2Step, RoiSize src2Size, uint8_t* pDst, int dstStep, int scaleFactor);

/* With flags and a buffer, in any shape: D itself with ProximityNormNone, which takes any scale factor, or the
   quotient above with ProximityNormScaled. The three algorithms don't differ.

       const int flags = ProximityShapeValid | ProximityNormNone;
       int bufferSize;
       qraiSqrDistanceNormGetBufferSize(srcRoiSize, tplRoiSize, flags, &bufferSize);
       uint8_t* buffer = malloc(bufferSize);
       qraiSqrDistanceNorm_8u32f_C1R(src, srcStep, srcRoiSize, tpl, tplStep, tplRoiSize, dst, dstStep, flags, buffer);
       free(buffer);

   One buffer serves all types and both norms. GetBufferSize stores 0 for a template that is too large. */
QRAI_API(StatusCode) qraiSqrDistanceNormGetBufferSize(RoiSize srcRoiSize, RoiSize tplRoiSize, int flags, int* pBufferSize);
QRAI_API(StatusCode) qraiSqrDistanceNorm_8u32f_C1R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep, int flags, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSqrDistanceNorm_16u32f_C1R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep, int flags, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSqrDistanceNorm_32f_C1R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep, int flags, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSqrDistanceNorm_8u_C1RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor, int flags, uint8_t* pBuffer);

QRAI_END_DECLARATIONS

#endif
