/* Filters: convolutions with any kernel, to smooth, to sharpen or to find edges, and reductions. */
#ifndef QRAI_FILTER_H
#define QRAI_FILTER_H

#include <qrai/types.h>

/* Objects that the caller allocates by the size that the library reports, and that only the library reads. */
typedef struct FilterBorderContext FilterBorderContext;

QRAI_BEGIN_DECLARATIONS

/* Convolutions of a region whose neighbourhood lies in memory.

   A kernel is a small table of numbers, its taps, kernelSize.height rows of kernelSize.width. Each destination pixel is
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

   The buffer of the 64f function isn't used and may be null. */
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

/* The same convolutions of integer images with a kernel of floats. The sum is rounded to the nearest integer, halves to
   the even one, and saturated. In 8u16s and 8s16s the destination has room for negative and larger results than the
   source. */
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

/* Convolutions along the rows, with a kernel of a single row of kernelLength taps:

       dst(x) = sum over all j of kernel[j] * src(x + anchor - j)

   Everything else is as with qraiFilter; only neighbours in the same row are read. Here the kernel has floats, and the
   images integers. */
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

/* The same with a kernel of the images' own kind. Integer images have a divisor for the sum, and all of them are divided
   approximately. */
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

/* Convolutions down the columns, with a kernel of a single column of kernelLength taps:

       dst(y) = sum over all i of kernel[i] * src(y + anchor - i)

   Everything else is as with qraiFilter; only neighbours in the same column are read. Here the kernel has floats, and
   the images integers. */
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

/* The same with a kernel of the images' own kind. Integer images have a divisor for the sum, and all of them are divided
   approximately. */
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

/* Convolutions as those of qraiFilter, with a choice of how the result becomes an integer: roundMode is a RoundMode.
   The kernel has taps of the type after the word Round. With integer taps the result is the exact quotient of the sum
   and the divisor. The buffer isn't used and may be null. */
QRAI_API(StatusCode) qraiFilter_Round16s_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round16s_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round16s_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round16s_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor, int roundMode, uint8_t* pBuffer);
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
QRAI_API(StatusCode) qraiFilter_Round32s_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32s_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32s_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32s_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32s_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32s_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32s_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor, int roundMode, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilter_Round32s_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, RoiSize kernelSize, ImagePoint anchor, int32_t divisor, int roundMode, uint8_t* pBuffer);

/* The size in bytes of the buffer that some of the filters above take: always 0. The three sizes have to be at least 1,
   and mean nothing else. */
QRAI_API(StatusCode) qraiFilterRoundGetBufSize16s_8u_C1R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize16s_8u_C3R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize16s_8u_C4R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize16s_8u_AC4R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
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
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32s_16u_C1R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32s_16u_C3R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32s_16u_C4R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32s_16u_AC4R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32s_16s_C1R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32s_16s_C3R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32s_16s_C4R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterRoundGetBufSize32s_16s_AC4R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);
QRAI_API(StatusCode) qraiFilterGetBufSize_64f_C1R(int32_t firstSize, int32_t secondSize, int32_t thirdSize, int32_t* pBufferSize);

/* How much of a height or width a reduction keeps: the fraction of the functions below. */
enum {
    DecimateToHalf = 0,         /* 1/2 */
    DecimateToThreeFifths = 1,  /* 3/5 */
    DecimateToTwoThirds = 2,    /* 2/3 */
    DecimateToSevenTenths = 3,  /* 7/10 */
    DecimateToThreeQuarters = 4 /* 3/4 */
};

/* Reduces the height (Column) or the width (Row) of an image, filtered on the way so that no false patterns appear.
   srcRoiSize is the size of the source. The destination has the fraction's share of it: for 3/5, three pixels for each
   five; what remains of the source after its last whole five has none. The functions also read up to 4 rows (columns)
   before and after the region, and the caller makes sure that they can be read. */
QRAI_API(StatusCode) qraiDecimateFilterColumn_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, uint8_t* pDst, int dstStep, int fraction);
QRAI_API(StatusCode) qraiDecimateFilterRow_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, uint8_t* pDst, int dstStep, int fraction);

/* Convolutions that make up the pixels beyond the edge of the region themselves, with a kernel that is prepared once,
   in a context. This one smooths:

       const int16_t kernel[] = {1, 2, 1, 2, 4, 2, 1, 2, 1};
       const RoiSize kernelSize = {3, 3};
       qraiFilterBorderGetSize(kernelSize, roiSize, DataType8u, DataType16s, 1, &contextSize, &bufferSize);
       context = malloc(contextSize);
       buffer = malloc(bufferSize);
       qraiFilterBorderInit_16s(kernel, kernelSize, 16, DataType8u, 1, RoundModeEven, context);
       qraiFilterBorder_8u_C1R(src, srcStep, dst, dstStep, roiSize, BorderKindReplicate, &value, context, buffer);

   GetSize reports how many bytes the context and the buffer of a call need. dataType is the DataTypeCode of the images:
   8u, 16u, 16s or 32f; kernelType that of the taps: 16s or 32f; dstRoiSize the largest region to be filtered. */
QRAI_API(StatusCode) qraiFilterBorderGetSize(RoiSize kernelSize, RoiSize dstRoiSize, int dataType, int kernelType, int32_t channelCount, int32_t* pContextSize, int32_t* pBufferSize);

/* Prepare a context. The kernel is a table of kernelSize.height rows of kernelSize.width taps; 16s taps come with a
   divisor for the sum, and are not for 32f images. Their quotient is exact for 8u images and for 16s images of one or two
   channels, and approximate for the others. roundMode is the RoundMode by which results become integers. dataType and
   channelCount are those of the images that the context is for. Any number of calls may use it at a time. */
QRAI_API(StatusCode) qraiFilterBorderInit_16s(const int16_t* pKernel, RoiSize kernelSize, int32_t divisor, int dataType, int32_t channelCount, int roundMode, FilterBorderContext* pContext);
QRAI_API(StatusCode) qraiFilterBorderInit_32f(const float* pKernel, RoiSize kernelSize, int dataType, int32_t channelCount, int roundMode, FilterBorderContext* pContext);

/* Filter a region with the kernel of a context. As in all convolutions the kernel is turned by half a turn before it is
   laid over the pixels. Its centre meets the pixel itself; with an even width or height, that is the tap just before
   the middle.

   borderKind says what lies beyond the region: BorderKindConst or BorderKindReplicate, plus a BorderSide flag for each
   side where the image goes on, or BorderKindInMemory where it goes on at all four. pBorderValue is the constant, one
   value for each channel; neither it nor the buffer may be null, even where they aren't needed. The images must not
   overlap. */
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
