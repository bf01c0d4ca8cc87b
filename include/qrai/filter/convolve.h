/* Convolutions of a region whose neighbourhood lies in memory. */
#ifndef QRAI_FILTER_CONVOLVE_H
#define QRAI_FILTER_CONVOLVE_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* A kernel is a small table of numbers, its taps, kernelSize.height rows of kernelSize.width. Each destination pixel is
   the sum of the source pixels around it, each times a tap:

       dst(x, y) = sum over all rows i and columns j of kernel[i][j] * src(x + anchor.x - j, y + anchor.y - i)

   So the tap at the anchor meets the pixel itself, and the first tap meets the pixel farthest to the lower right. The
   anchor may lie anywhere, also outside the kernel. pSrc is the first pixel of the region, not of its neighbourhood:
   the functions read kernelSize.width - 1 more columns and kernelSize.height - 1 more rows than the region has, to all
   sides of it as the anchor says, and the caller makes sure that they can be read. Channels are filtered one by one,
   with the same taps. The images must not overlap. To have pixels beyond the edge of an image made up, use
   qraiFilterBorder.

   Integer images have integer taps and a divisor for the sum, which may be negative. The result is rounded to the
   nearest integer, halves to the even one, and saturated. 8u images, 16u images, and 16s images of more than one
   channel are divided approximately, so that a result next to a half may be rounded to the wrong side; where that
   matters, use the Round functions below. Sums of 8u images wrap at 32 bits, which takes taps that add up to more than
   8 million.

   The buffer of the 64f function isn't used and may be null. The source's step must have room for the columns that are
   read beside the region.
   Returns StatusDivisorZero for a divisor of 0. The 16-bit functions that divide approximately return StatusNoMemory for a
   kernel of more than INT_MAX taps. */
QRAI_API(StatusCode) qraiFilter_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int divisor);
QRAI_API(StatusCode) qraiFilter_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int divisor);
QRAI_API(StatusCode) qraiFilter_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int divisor);
QRAI_API(StatusCode) qraiFilter_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int divisor);
QRAI_API(StatusCode) qraiFilter_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int divisor);
QRAI_API(StatusCode) qraiFilter_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int divisor);
QRAI_API(StatusCode) qraiFilter_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int divisor);
QRAI_API(StatusCode) qraiFilter_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int divisor);
QRAI_API(StatusCode) qraiFilter_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int divisor);
QRAI_API(StatusCode) qraiFilter_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int divisor);
QRAI_API(StatusCode) qraiFilter_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int divisor);
QRAI_API(StatusCode) qraiFilter_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int divisor);
QRAI_API(StatusCode) qraiFilter_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pKernel, RoiSize kernelSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilter_64f_C1R(const double* pSrc, int srcStep, double* pDst, int dstStep, RoiSize roiSize, const double* pKernel, RoiSize kernelSize, ImagePoint anchor, uint8_t* pBuffer);

/* The same convolutions of integer images with a kernel of floats. The sum is rounded to the nearest integer, halves to
   the even one, and saturated. Except for 32s images it has single precision, so that a result next to a half may be
   rounded to the wrong side; where that matters, use the Round functions below. In 8u16s and 8s16s the destination has
   room for negative and larger results than the source. */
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

/* Convolutions as those of qraiFilter, with a choice of how the result becomes an integer: roundMode is a RoundMode.
   The kernel has taps of the type after the word Round. With integer taps the result is the exact quotient of the sum
   and the divisor. The buffer isn't used and may be null.
   Returns StatusDivisorZero for a divisor of 0, and StatusRoundModeBad for a mode that isn't a RoundMode. */
QRAI_API(StatusCode) qraiFilter_Round16s_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round16s_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round16s_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round16s_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int divisor, int roundMode, uint8_t* pBuffer);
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
QRAI_API(StatusCode) qraiFilter_Round32s_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32s_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32s_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32s_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32s_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32s_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32s_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32s_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int divisor, int roundMode, uint8_t* pBuffer);

/* The size in bytes of the buffer that some of the filters above take: always 0. The three sizes have to be at least 1,
   and mean nothing else. */
QRAI_API(StatusCode) qraiFilterRoundGetBufSize16s_8u_C1R(int firstSize, int secondSize, int thirdSize, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize16s_8u_C3R(int firstSize, int secondSize, int thirdSize, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize16s_8u_C4R(int firstSize, int secondSize, int thirdSize, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize16s_8u_AC4R(int firstSize, int secondSize, int thirdSize, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32f_8u_C1R(int firstSize, int secondSize, int thirdSize, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32f_8u_C3R(int firstSize, int secondSize, int thirdSize, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32f_8u_C4R(int firstSize, int secondSize, int thirdSize, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32f_8u_AC4R(int firstSize, int secondSize, int thirdSize, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32f_16u_C1R(int firstSize, int secondSize, int thirdSize, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32f_16u_C3R(int firstSize, int secondSize, int thirdSize, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32f_16u_C4R(int firstSize, int secondSize, int thirdSize, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32f_16u_AC4R(int firstSize, int secondSize, int thirdSize, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32f_16s_C1R(int firstSize, int secondSize, int thirdSize, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32f_16s_C3R(int firstSize, int secondSize, int thirdSize, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32f_16s_C4R(int firstSize, int secondSize, int thirdSize, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32f_16s_AC4R(int firstSize, int secondSize, int thirdSize, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32s_16u_C1R(int firstSize, int secondSize, int thirdSize, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32s_16u_C3R(int firstSize, int secondSize, int thirdSize, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32s_16u_C4R(int firstSize, int secondSize, int thirdSize, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32s_16u_AC4R(int firstSize, int secondSize, int thirdSize, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32s_16s_C1R(int firstSize, int secondSize, int thirdSize, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32s_16s_C3R(int firstSize, int secondSize, int thirdSize, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32s_16s_C4R(int firstSize, int secondSize, int thirdSize, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32s_16s_AC4R(int firstSize, int secondSize, int thirdSize, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterGetBufSize_64f_C1R(int firstSize, int secondSize, int thirdSize, int* pBufferSize);

QRAI_END_DECLARATIONS

#endif
