/* Super-sampling in one call: a whole image is reduced, and each pixel becomes the mean of the source area that it covers. A
   source pixel that is only partly covered counts with that part.

       int bufferSize;
       qraiSuperSamplingGetBufSize(srcSize, dstSize, 3, &bufferSize);
       uint8_t* buffer = malloc(bufferSize);
       qraiSuperSampling_8u_C3R(src, srcStep, srcSize, dst, dstStep, dstSize, buffer);
       free(buffer);

   Weights and sums have single precision. Integer results are rounded to nearest, halves away from zero, and saturated;
   qraiResizeSuper, which works with a context, rounds halves to even. At sizes with no common divisor the errors of single
   precision add up from pixel to pixel, which 16 bits can show: from 4096 to 4093 pixels a constant 65535 ends as 65519 along one
   axis, and as 65503 along both.

   All channels are averaged alike. If one of them is alpha, premultiply the colours first (qraiAlphaPremul), or those of
   transparent pixels shine through. */
#ifndef QRAI_RESIZE_SUPER_SAMPLING_H
#define QRAI_RESIZE_SUPER_SAMPLING_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Reports how many bytes the buffer needs, for any type. channelCount is 1 for C1, 3 for C3 and P3, and 4 for C4, AC4 and P4;
   any other gives StatusChannelCountBad. A destination that is wider or higher than the source gives StatusBadSize. */
QRAI_API(StatusCode) qraiSuperSamplingGetBufSize(RoiSize srcSize, RoiSize dstSize, int channelCount, int* pBufferSize);

/* Reduce the source to the destination, or copy it if their sizes are equal. Steps are positive, and the images must not
   overlap. A destination that is wider or higher than the source gives StatusBadSize. */
QRAI_API(StatusCode) qraiSuperSampling_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize srcSize, uint8_t* pDst, int dstStep, RoiSize dstSize, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSuperSampling_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize srcSize, uint8_t* pDst, int dstStep, RoiSize dstSize, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSuperSampling_8u_C4R(const uint8_t* pSrc, int srcStep, RoiSize srcSize, uint8_t* pDst, int dstStep, RoiSize dstSize, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSuperSampling_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize srcSize, uint8_t* pDst, int dstStep, RoiSize dstSize, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSuperSampling_8u_P3R(const uint8_t* const* pSrc, int srcStep, RoiSize srcSize, uint8_t* const* pDst, int dstStep, RoiSize dstSize, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSuperSampling_8u_P4R(const uint8_t* const* pSrc, int srcStep, RoiSize srcSize, uint8_t* const* pDst, int dstStep, RoiSize dstSize, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSuperSampling_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize srcSize, uint16_t* pDst, int dstStep, RoiSize dstSize, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSuperSampling_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize srcSize, uint16_t* pDst, int dstStep, RoiSize dstSize, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSuperSampling_16u_C4R(const uint16_t* pSrc, int srcStep, RoiSize srcSize, uint16_t* pDst, int dstStep, RoiSize dstSize, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSuperSampling_16u_AC4R(const uint16_t* pSrc, int srcStep, RoiSize srcSize, uint16_t* pDst, int dstStep, RoiSize dstSize, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSuperSampling_16u_P3R(const uint16_t* const* pSrc, int srcStep, RoiSize srcSize, uint16_t* const* pDst, int dstStep, RoiSize dstSize, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSuperSampling_16u_P4R(const uint16_t* const* pSrc, int srcStep, RoiSize srcSize, uint16_t* const* pDst, int dstStep, RoiSize dstSize, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSuperSampling_16s_C1R(const int16_t* pSrc, int srcStep, RoiSize srcSize, int16_t* pDst, int dstStep, RoiSize dstSize, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSuperSampling_16s_C3R(const int16_t* pSrc, int srcStep, RoiSize srcSize, int16_t* pDst, int dstStep, RoiSize dstSize, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSuperSampling_16s_C4R(const int16_t* pSrc, int srcStep, RoiSize srcSize, int16_t* pDst, int dstStep, RoiSize dstSize, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSuperSampling_16s_AC4R(const int16_t* pSrc, int srcStep, RoiSize srcSize, int16_t* pDst, int dstStep, RoiSize dstSize, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSuperSampling_16s_P3R(const int16_t* const* pSrc, int srcStep, RoiSize srcSize, int16_t* const* pDst, int dstStep, RoiSize dstSize, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSuperSampling_16s_P4R(const int16_t* const* pSrc, int srcStep, RoiSize srcSize, int16_t* const* pDst, int dstStep, RoiSize dstSize, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSuperSampling_32f_C1R(const float* pSrc, int srcStep, RoiSize srcSize, float* pDst, int dstStep, RoiSize dstSize, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSuperSampling_32f_C3R(const float* pSrc, int srcStep, RoiSize srcSize, float* pDst, int dstStep, RoiSize dstSize, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSuperSampling_32f_C4R(const float* pSrc, int srcStep, RoiSize srcSize, float* pDst, int dstStep, RoiSize dstSize, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSuperSampling_32f_AC4R(const float* pSrc, int srcStep, RoiSize srcSize, float* pDst, int dstStep, RoiSize dstSize, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSuperSampling_32f_P3R(const float* const* pSrc, int srcStep, RoiSize srcSize, float* const* pDst, int dstStep, RoiSize dstSize, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSuperSampling_32f_P4R(const float* const* pSrc, int srcStep, RoiSize srcSize, float* const* pDst, int dstStep, RoiSize dstSize, uint8_t* pBuffer);

QRAI_END_DECLARATIONS

#endif
