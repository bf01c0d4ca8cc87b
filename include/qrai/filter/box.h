/* Box filters: each pixel becomes the mean of a rectangular window. The cost grows little with it: on large pictures, a window
   of 301 x 301 takes up to eight times as long as one of 3 x 3.

   The window of pixel (x, y) has maskSize pixels and begins at (x - anchor.x, y - anchor.y). What the windows cover around
   the region has to lie in memory; <qrai/filter/box_border.h> has filters that make it up. The IR forms work in place, and
   so does an R form whose two pointers are the same, with the destination's step; otherwise the images must not overlap.
   Steps should be multiples of the element size.

   Below, S is the sum of a window, N its area, and r the float nearest to 1 / N. All but the 64f form return
   StatusMaskSizeBad for a mask size below 1, StatusAnchorBad for an anchor outside the mask, and StatusNoMemory. Where the
   filter doesn't work in place, these masks need no memory: 7 x 7 on C1 but for 16u, 5 x 5 on 8u C1 and C3, 3 x 3 on 8u C3. */
#ifndef QRAI_FILTER_BOX_H
#define QRAI_FILTER_BOX_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Bytes. The result is the mean rounded down, or one more if little is missing to that. Flat areas keep their value, but under
   a mask of more than 8100 pixels a bright one can lose one level. Where the filter doesn't work in place, masks of 5 x 5
   (C1, C3) and 7 x 7 (C1) round to nearest, so that the R and the IR form can differ by one. */
QRAI_API(StatusCode) qraiFilterBox_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);

/* Unsigned 16 bits: S r + 0.5000001 rounded down, which is the mean rounded to nearest but for the error of r. */
QRAI_API(StatusCode) qraiFilterBox_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);

/* Signed 16 bits: (S + 32768 N) r rounded down, less 32768. Where r lies below 1 / N, as for 5 x 5, a flat area loses one:
   0 becomes -1. The C4 forms keep these sums in single precision, which shows for N above 256. Where the filter doesn't work
   in place, a mask of 7 x 7 on C1 gives S r rounded toward zero. */
QRAI_API(StatusCode) qraiFilterBox_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_16s_C4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);

/* Floats: S r. The sums of the columns run down the image in single precision, so the last bits depend on the rows above. Where
   values rise or fall slowly over thousands of rows, errors add up to some 0.01 % of them, and stay in darker rows below. A
   pixel some 100,000 times as large as those around it can leave a trace of up to 1 % below it, and several such pixels more.
   Where the filter doesn't work in place, a mask of 7 x 7 on C1 has none of these effects. */
QRAI_API(StatusCode) qraiFilterBox_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_32f_C4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterBox_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);

/* Doubles: S times 1 / N, and no pixel outside a window has any effect on it. The anchor may lie anywhere, and the images
   must not overlap. Returns StatusBadSize also for a mask size below 1, and StatusBadStep for a step that is shorter than
   the destination's row, or the source's with maskSize.width - 1 more pixels. */
QRAI_API(StatusCode) qraiFilterBox_64f_C1R(const double* pSrc, int srcStep, double* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor);

QRAI_END_DECLARATIONS

#endif
