/* Smoothing and sharpening with fixed kernels, of a region whose neighbourhood lies in memory.

   Each destination pixel is the sum of the source pixels around it, each times the weight that lies over it; channels are
   filtered one by one. mask is MaskSize3x3 or MaskSize5x5. pSrc is the first pixel of the region: the functions read one
   more pixel beyond each of its sides, or two with the larger mask, and the caller makes sure that they can be read.

   Integer results are exact: rounded to the nearest integer, halves to the even one, and saturated, so that what is negative
   becomes 0 in an 8u image. Floats are summed in double precision, but the sum of each row of a window is rounded to float
   on the way. The steps of 16s and 32f sources, and of their destinations, are rounded down to whole elements.

   The destination may be the source itself, with the same step; otherwise the two must not overlap.
   Return StatusMaskSizeBad for any other mask. 32f images, and all that are filtered in place, need memory for a few rows,
   and may return StatusNoMemory. */
#ifndef QRAI_FILTER_SMOOTH_SHARPEN_H
#define QRAI_FILTER_SMOOTH_SHARPEN_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Gauss filter.
                          2   7  12   7   2
       1  2  1            7  31  52  31   7
       2  4  2  / 16     12  52 127  52  12  / 571
       1  2  1            7  31  52  31   7
                          2   7  12   7   2

   For 32f images each weight of the larger mask is divided by 571 beforehand, and rounded to float. */
QRAI_API(StatusCode) qraiFilterGauss_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterGauss_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterGauss_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterGauss_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterGauss_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterGauss_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterGauss_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterGauss_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterGauss_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterGauss_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterGauss_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterGauss_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterGauss_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterGauss_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterGauss_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterGauss_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int mask);

/* Low-pass filter: the mean of the window.

   Floats are multiplied by 0.1111111f, which is a little less than 1/9, or by 0.04f: a 3 x 3 window of ones gives
   0.99999988. Their 5 x 5 sum slides down each column in single precision, so the last bits depend on the rows above. Where
   values rise or fall slowly over thousands of rows, errors add up to some 0.01 % of them, and stay in darker rows below. A
   pixel some million times as large as those around it can leave a trace of about 1 % below it, and several such pixels more. */
QRAI_API(StatusCode) qraiFilterLowpass_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterLowpass_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterLowpass_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterLowpass_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterLowpass_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterLowpass_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterLowpass_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterLowpass_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterLowpass_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterLowpass_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterLowpass_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterLowpass_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int mask);

/* High-pass filter: 8 times the pixel, or 24 times with the larger mask, less all others of the window. The 5 x 5 sum of
   floats is that of the low-pass filter, whose errors count 25 times here. */
QRAI_API(StatusCode) qraiFilterHipass_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterHipass_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterHipass_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterHipass_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterHipass_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterHipass_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterHipass_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterHipass_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterHipass_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterHipass_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterHipass_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterHipass_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask);

/* Laplace filter. The results of 8u16s and 8s16s always fit.

                      -1  -3  -4  -3  -1
       -1  -1  -1     -3   0   6   0  -3
       -1   8  -1     -4   6  20   6  -4
       -1  -1  -1     -3   0   6   0  -3
                      -1  -3  -4  -3  -1 */
QRAI_API(StatusCode) qraiFilterLaplace_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterLaplace_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterLaplace_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterLaplace_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterLaplace_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterLaplace_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterLaplace_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterLaplace_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterLaplace_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterLaplace_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterLaplace_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterLaplace_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterLaplace_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterLaplace_8s16s_C1R(const int8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask);

/* Sharpening: 16 times the pixel less its eight neighbours, divided by 8. */
QRAI_API(StatusCode) qraiFilterSharpen_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSharpen_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSharpen_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSharpen_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSharpen_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSharpen_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSharpen_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSharpen_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSharpen_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSharpen_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSharpen_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSharpen_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);

QRAI_END_DECLARATIONS

#endif
