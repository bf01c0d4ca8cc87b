/* Edge operators, on a region whose neighbourhood lies in memory. <qrai/filter/edges_border.h> has those that make it up.

   Each destination pixel is the sum of the source pixels around it, each times the weight that lies over it; channels are
   filtered one by one. The weight is the product of one for its column, listed from the left, and one for its row, listed
   from the top:

                          3 x 3: columns      rows        5 x 5: columns           rows
       PrewittHoriz          1   1   1     -1   0   1
       PrewittVert           1   0  -1      1   1   1
       ScharrHoriz           3  10   3     -1   0   1
       ScharrVert           -1   0   1      3  10   3
       SobelHoriz            1   2   1     -1   0   1     1  4  6  4  1     -1 -2  0  2  1
       SobelVert             1   0  -1      1   2   1     1  2  0 -2 -1      1  4  6  4  1
       SobelHorizSecond      1   2   1      1  -2   1     1  4  6  4  1      1  0 -2  0  1
       SobelVertSecond       1  -2   1      1   2   1     1  0 -2  0  1      1  4  6  4  1
       SobelCross            1   0  -1     -1   0   1     1  2  0 -2 -1     -1 -2  0  2  1

   So Horiz finds horizontal edges, as what is below less what is above, and Vert finds vertical ones, as what is left less
   what is right. Mind that ScharrVert has the other sign: right less left.

   pSrc is the first pixel of the region: the functions read one more pixel beyond each of its sides, or two with a 5 x 5
   mask, and the caller makes sure that they can be read. Integer results are exact and saturated: an 8u image shows only the
   edges of one direction, since what is negative becomes 0; those of 8u16s and 8s16s always fit. Floats are summed in double
   precision, but the sum of each row of a window is rounded to float on the way. The steps of 16s and 32f sources, and of
   their destinations, are rounded down to whole elements.

   Except for the Roberts operators the destination may be the source itself, with the same type and step; otherwise the two
   must not overlap. 32f images, and all that are filtered in place, need memory for a few rows, and may return
   StatusNoMemory. */
#ifndef QRAI_FILTER_EDGES_H
#define QRAI_FILTER_EDGES_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* The 3 x 3 Prewitt and Sobel operators. */
QRAI_API(StatusCode) qraiFilterPrewittHoriz_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterPrewittHoriz_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterPrewittHoriz_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterPrewittHoriz_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterPrewittHoriz_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterPrewittHoriz_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterPrewittHoriz_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterPrewittHoriz_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterPrewittHoriz_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterPrewittHoriz_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterPrewittHoriz_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterPrewittHoriz_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterPrewittVert_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterPrewittVert_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterPrewittVert_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterPrewittVert_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterPrewittVert_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterPrewittVert_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterPrewittVert_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterPrewittVert_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterPrewittVert_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterPrewittVert_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterPrewittVert_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterPrewittVert_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSobelHoriz_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSobelHoriz_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSobelHoriz_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSobelHoriz_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSobelHoriz_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSobelHoriz_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSobelHoriz_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSobelHoriz_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSobelHoriz_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSobelHoriz_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSobelHoriz_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSobelHoriz_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSobelVert_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSobelVert_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSobelVert_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSobelVert_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSobelVert_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSobelVert_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSobelVert_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSobelVert_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSobelVert_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSobelVert_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSobelVert_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterSobelVert_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);

/* The Scharr operators. */
QRAI_API(StatusCode) qraiFilterScharrHoriz_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterScharrHoriz_8s16s_C1R(const int8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterScharrHoriz_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterScharrVert_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterScharrVert_8s16s_C1R(const int8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterScharrVert_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);

/* The Sobel operators from bytes to 16 bits. mask is MaskSize3x3 or MaskSize5x5.
   Return StatusMaskSizeBad for any other. */
QRAI_API(StatusCode) qraiFilterSobelHoriz_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterSobelHoriz_8s16s_C1R(const int8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterSobelVert_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterSobelVert_8s16s_C1R(const int8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterSobelHorizSecond_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterSobelHorizSecond_8s16s_C1R(const int8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterSobelVertSecond_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterSobelVertSecond_8s16s_C1R(const int8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterSobelCross_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterSobelCross_8s16s_C1R(const int8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int mask);

/* The same for floats. Every mask other than MaskSize3x3 means 5 x 5. */
QRAI_API(StatusCode) qraiFilterSobelHorizMask_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterSobelVertMask_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterSobelHorizSecond_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterSobelVertSecond_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask);
QRAI_API(StatusCode) qraiFilterSobelCross_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int mask);

/* The Roberts operators: each pixel less its upper left neighbour (Down), or less its upper right one (Up). They read no other
   pixels than these, and need no memory. */
QRAI_API(StatusCode) qraiFilterRobertsDown_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterRobertsDown_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterRobertsDown_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterRobertsDown_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterRobertsDown_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterRobertsDown_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterRobertsDown_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterRobertsDown_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterRobertsDown_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterRobertsUp_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterRobertsUp_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterRobertsUp_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterRobertsUp_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterRobertsUp_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterRobertsUp_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterRobertsUp_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterRobertsUp_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiFilterRobertsUp_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);

QRAI_END_DECLARATIONS

#endif
