/* Convolutions with a kernel of a single row or column. What isn't said here is as with qraiFilter, in
   <qrai/filter/convolve.h>: above all, the neighbours of the region lie in memory, and the images must not overlap. */
#ifndef QRAI_FILTER_ROW_COLUMN_H
#define QRAI_FILTER_ROW_COLUMN_H

#include <qrai/types.h>

/* Declares one-dimensional convolutions in two halves, one along the rows and one down the
   columns, which offer the same pixel types and channel layouts name for name. Each call stands
   alone: it takes a source, a destination, a region, a kernel and the anchor that places the taps.
   Run one after the other through an intermediate image, a row call and a column call give the
   two-dimensional convolution whose kernel is the product of the two, apart from rounding. That
   costs kernelLength multiplications per pass instead of their product. */
QRAI_BEGIN_DECLARATIONS

/* Convolutions along the rows, with a kernel of a single row of kernelLength taps:

       dst(x) = sum over all j of kernel[j] * src(x + anchor - j)

   Only neighbours in the same row are read. Here the kernel has floats, and the images integers. */
QRAI_API(StatusCode) qraiFilterRow32f_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
/* The plus sign before anchor and the minus before j mean that the kernel is applied mirrored.
   With kernelLength 3 and anchor 1, kernel[0] meets src(x + 1), kernel[1] meets src(x) and
   kernel[2] meets src(x - 1). A kernel written down in the order in which the pixels lie has to be
   reversed first, unless it is symmetric. */
QRAI_API(StatusCode) qraiFilterRow32f_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
QRAI_API(StatusCode) qraiFilterRow32f_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
QRAI_API(StatusCode) qraiFilterRow32f_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
/* The 32f straight after Row is the type of the taps, and the part after the underscore is the
   type of the pixels. So this one takes int16_t images with float taps, while
   qraiFilterRow_32f_C1R further down has floats for both. */
QRAI_API(StatusCode) qraiFilterRow32f_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
QRAI_API(StatusCode) qraiFilterRow32f_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
QRAI_API(StatusCode) qraiFilterRow32f_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
QRAI_API(StatusCode) qraiFilterRow32f_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
/* pSrc points to the first pixel of the region, not of its border. For a width of 100,
   kernelLength 5 and anchor 2, the pixels read in each row run from x = -2 to x = 101, which makes
   104. In general they run from anchor - (kernelLength - 1) to width - 1 + anchor. */
QRAI_API(StatusCode) qraiFilterRow32f_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
QRAI_API(StatusCode) qraiFilterRow32f_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
QRAI_API(StatusCode) qraiFilterRow32f_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
QRAI_API(StatusCode) qraiFilterRow32f_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);

/* The same with a kernel of the images' own kind. Integer images have a divisor for the sum, and all of them are divided
   approximately.
   Returns StatusDivisorZero for a divisor of 0. */
QRAI_API(StatusCode) qraiFilterRow_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int kernelLength, int anchor, int divisor);
/* The taps are int32_t whatever the width of the pixels, so they may be negative or larger than a
   pixel even for unsigned images. To keep the brightness, pass the sum of the taps as the divisor:
   with taps 1, 2, 1 and divisor 4, the pixels 10, 20, 30 add up to 80 and give about 20. */
QRAI_API(StatusCode) qraiFilterRow_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int kernelLength, int anchor, int divisor);
QRAI_API(StatusCode) qraiFilterRow_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int kernelLength, int anchor, int divisor);
QRAI_API(StatusCode) qraiFilterRow_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int kernelLength, int anchor, int divisor);
/* Signed pixels can hold the result of a difference. Taps 1, 0, -1 with anchor 1 and divisor 1
   give src(x + 1) - src(x - 1): neighbours of 30 on the left and 10 on the right make -20, which
   an unsigned destination has no value for. */
QRAI_API(StatusCode) qraiFilterRow_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int kernelLength, int anchor, int divisor);
QRAI_API(StatusCode) qraiFilterRow_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int kernelLength, int anchor, int divisor);
QRAI_API(StatusCode) qraiFilterRow_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int kernelLength, int anchor, int divisor);
QRAI_API(StatusCode) qraiFilterRow_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int kernelLength, int anchor, int divisor);
/* kernelLength, anchor and divisor are all plain int and stand side by side, so the compiler
   accepts them in a wrong order without a word. Check their order at each call. */
QRAI_API(StatusCode) qraiFilterRow_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int kernelLength, int anchor, int divisor);
QRAI_API(StatusCode) qraiFilterRow_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int kernelLength, int anchor, int divisor);
QRAI_API(StatusCode) qraiFilterRow_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int kernelLength, int anchor, int divisor);
QRAI_API(StatusCode) qraiFilterRow_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int kernelLength, int anchor, int divisor);
/* There is no divisor from here on, so any scaling has to be in the taps themselves: 0.25, 0.5,
   0.25 does what 1, 2, 1 with a divisor of 4 does for integers. */
QRAI_API(StatusCode) qraiFilterRow_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
QRAI_API(StatusCode) qraiFilterRow_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
QRAI_API(StatusCode) qraiFilterRow_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
QRAI_API(StatusCode) qraiFilterRow_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
/* Double images come with a single channel only, and their taps are doubles as well, so a float
   kernel has to be converted before the call. */
QRAI_API(StatusCode) qraiFilterRow_64f_C1R(const double* pSrc, int srcStep, double* pDst, int dstStep, RoiSize roiSize, const double* pKernel, int kernelLength, int anchor);

/* Convolutions down the columns, with a kernel of a single column of kernelLength taps:

       dst(y) = sum over all i of kernel[i] * src(y + anchor - i)

   Only neighbours in the same column are read. Here the kernel has floats, and the images integers. */
QRAI_API(StatusCode) qraiFilterColumn32f_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
/* The kernel is mirrored here too, from bottom to top if y grows downwards: with kernelLength 3
   and anchor 1, kernel[0] meets the row y + 1 and kernel[2] the row y - 1. An anchor of 0 reads
   only the row itself and those before it, and one of kernelLength - 1 only the row itself and
   those after it. */
QRAI_API(StatusCode) qraiFilterColumn32f_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
QRAI_API(StatusCode) qraiFilterColumn32f_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
QRAI_API(StatusCode) qraiFilterColumn32f_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
/* Taps 0.5, 0, -0.5 with anchor 1 give half of src(y + 1) - src(y - 1). With 10 in the row before
   and 30 in the row after, that is 10; with the two exchanged it is -10, which still fits a signed
   pixel. */
QRAI_API(StatusCode) qraiFilterColumn32f_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
QRAI_API(StatusCode) qraiFilterColumn32f_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
QRAI_API(StatusCode) qraiFilterColumn32f_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
QRAI_API(StatusCode) qraiFilterColumn32f_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
/* When this follows a row pass, that pass has to fill the extra rows that are read here as well.
   For a height of 100, kernelLength 5 and anchor 2, these are the rows -2 to 101, so the row pass
   needs a region of 104 rows that begins 2 rows higher, and pSrc here points to the third row of
   its result. */
QRAI_API(StatusCode) qraiFilterColumn32f_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
QRAI_API(StatusCode) qraiFilterColumn32f_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
QRAI_API(StatusCode) qraiFilterColumn32f_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
QRAI_API(StatusCode) qraiFilterColumn32f_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);

/* The same with a kernel of the images' own kind. Integer images have a divisor for the sum, and all of them are divided
   approximately.
   Returns StatusDivisorZero for a divisor of 0. */
QRAI_API(StatusCode) qraiFilterColumn_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int kernelLength, int anchor, int divisor);
/* In two passes with integer images, each pass has its own divisor and stores whole pixels, so the
   fraction is lost once in between and once at the end. Use the 32f forms throughout where that
   matters. */
QRAI_API(StatusCode) qraiFilterColumn_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int kernelLength, int anchor, int divisor);
QRAI_API(StatusCode) qraiFilterColumn_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int kernelLength, int anchor, int divisor);
QRAI_API(StatusCode) qraiFilterColumn_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int kernelLength, int anchor, int divisor);
/* The destination has the type of the source, so the divisor also has to bring the sum back into
   the range of a pixel. Taps 1, 1, 1 over three pixels of 20000 add up to 60000, beyond the 32767
   of int16_t, and a divisor of 3 brings that back to about 20000. */
QRAI_API(StatusCode) qraiFilterColumn_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int kernelLength, int anchor, int divisor);
QRAI_API(StatusCode) qraiFilterColumn_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int kernelLength, int anchor, int divisor);
QRAI_API(StatusCode) qraiFilterColumn_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int kernelLength, int anchor, int divisor);
QRAI_API(StatusCode) qraiFilterColumn_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int kernelLength, int anchor, int divisor);
QRAI_API(StatusCode) qraiFilterColumn_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int kernelLength, int anchor, int divisor);
QRAI_API(StatusCode) qraiFilterColumn_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int kernelLength, int anchor, int divisor);
QRAI_API(StatusCode) qraiFilterColumn_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int kernelLength, int anchor, int divisor);
QRAI_API(StatusCode) qraiFilterColumn_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int32_t* pKernel, int kernelLength, int anchor, int divisor);
/* As along the rows, the float forms have neither a divisor nor its check, and the sum isn't
   scaled apart from the taps. */
QRAI_API(StatusCode) qraiFilterColumn_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
QRAI_API(StatusCode) qraiFilterColumn_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
QRAI_API(StatusCode) qraiFilterColumn_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
QRAI_API(StatusCode) qraiFilterColumn_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pKernel, int kernelLength, int anchor);
QRAI_API(StatusCode) qraiFilterColumn_64f_C1R(const double* pSrc, int srcStep, double* pDst, int dstStep, RoiSize roiSize, const double* pKernel, int kernelLength, int anchor);

/* A prototype added to one half should get its counterpart in the other, above this line, or the
   two halves no longer match type for type. */
QRAI_END_DECLARATIONS

#endif
