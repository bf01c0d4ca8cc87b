/* Median filters: every pixel becomes the middle one, by value, of the pixels under a mask around it. That takes away
   specks and keeps edges. Each channel is filtered by itself, except by the colour median.

   All but the filters with a border read what the mask covers from memory, also beyond the region, so that the source has
   to go on that far; and their source and destination must not overlap.

   A maskSize has an odd width and an odd height. A mask that is given as a number is a MaskSizeCode. All functions return
   StatusMaskSizeBad for a mask that they don't take.

   A median of floats is one of them, bit for bit. Which one it is, where a mask covers a NaN or zeros of both signs, is
   the same on every processor, but differs from function to function. Such pixels may take several times as long. A NaN may
   stay: to mend missing pixels, make them 0 first (qraiThreshold_LTValGTVal). */
#ifndef QRAI_FILTER_MEDIAN_H
#define QRAI_FILTER_MEDIAN_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* The median under a rectangle. The anchor is the place in the mask, counted from its top left corner, that lies on the
   pixel itself: {1, 1} centres a mask of 3 x 3.
   Return StatusAnchorBad if the anchor lies outside the mask. 16-bit images return StatusNoMemory if the memory for a large
   mask can't be allocated, and for any mask of 2^29 pixels or more. */
QRAI_API(StatusCode) qraiFilterMedian_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize dstRoiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMedian_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize dstRoiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMedian_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize dstRoiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMedian_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize dstRoiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMedian_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize dstRoiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMedian_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize dstRoiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMedian_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize dstRoiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMedian_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize dstRoiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMedian_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize dstRoiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMedian_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize dstRoiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMedian_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize dstRoiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMedian_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize dstRoiSize, RoiSize maskSize, ImagePoint anchor);

/* The same for floats. Under masks other than those of the MaskSizeCodes, images of one channel rank -0 below +0, and a NaN
   beyond the infinity of its sign.

   Images of three and four channels take a buffer of the size that GetBufferSize reports, or null. Their srcStep has to have
   room for the region's width and the mask's, less one. Doubles have to be given a buffer. All steps are cut to whole
   elements.

       const RoiSize maskSize = {7, 7};
       const ImagePoint anchor = {3, 3};
       int bufferSize;
       qraiFilterMedianGetBufferSize_32f(dstRoiSize, maskSize, 3, &bufferSize);
       uint8_t* buffer = malloc(bufferSize);
       qraiFilterMedian_32f_C3R(src, srcStep, dst, dstStep, dstRoiSize, maskSize, anchor, buffer);
       free(buffer);

   Return StatusAnchorBad as above; StatusChannelCountBad unless channelCount is 1, 3 or 4; and for 32f images
   StatusNoMemory for any mask of 2^29 pixels or more. */
QRAI_API(StatusCode) qraiFilterMedianGetBufferSize_32f(RoiSize roiSize, RoiSize maskSize, int channelCount, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterMedianGetBufferSize_64f(RoiSize roiSize, RoiSize maskSize, int channelCount, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterMedian_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize dstRoiSize, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiFilterMedian_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize dstRoiSize, RoiSize maskSize, ImagePoint anchor, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterMedian_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize dstRoiSize, RoiSize maskSize, ImagePoint anchor, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterMedian_64f_C1R(const double* pSrc, int srcStep, double* pDst, int dstStep, RoiSize dstRoiSize, RoiSize maskSize, ImagePoint anchor, uint8_t* pBuffer);

/* The median under a rectangle that is centred on the pixel, with the pixels beyond the edge of the region made up. The
   destination may be the source itself, with the same step.

   borderKind says what lies beyond the region: BorderKindConst (borderValue) or BorderKindReplicate, plus a BorderSide flag
   for each side where the image goes on, or BorderKindInMemory where it goes on at all four. The buffer has the size that
   GetBufferSize reports for this region and mask, and holds nothing between calls.

       const RoiSize maskSize = {5, 5};
       int bufferSize;
       qraiFilterMedianBorderGetBufferSize(roiSize, maskSize, DataType8u, 1, &bufferSize);
       uint8_t* buffer = malloc(bufferSize);
       qraiFilterMedianBorder_8u_C1R(src, srcStep, dst, dstStep, roiSize, maskSize, BorderKindReplicate, 0, buffer);
       free(buffer);

   Return StatusDataTypeBad unless dataType is the DataTypeCode of 8u, 16s, 16u or 32f; StatusChannelCountBad unless
   channelCount is 1; StatusStepNotMultiple for a step that is no multiple of the element size; and StatusBadArgument for any
   other border. */
QRAI_API(StatusCode) qraiFilterMedianBorderGetBufferSize(RoiSize roiSize, RoiSize maskSize, int dataType, int channelCount, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterMedianBorder_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, int borderKind, uint8_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterMedianBorder_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, int borderKind, int16_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterMedianBorder_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, int borderKind, uint16_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterMedianBorder_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, int borderKind, float borderValue, uint8_t* pBuffer);

/* The median of the pixel and its neighbours to the left and to the right. mask is MaskSize3x1 or MaskSize5x1. */
QRAI_API(StatusCode) qraiFilterMedianHoriz_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianHoriz_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianHoriz_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianHoriz_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianHoriz_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianHoriz_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianHoriz_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianHoriz_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianHoriz_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianHoriz_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianHoriz_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianHoriz_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);

/* The median of the pixel and its neighbours above and below. mask is MaskSize1x3 or MaskSize1x5. */
QRAI_API(StatusCode) qraiFilterMedianVert_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianVert_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianVert_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianVert_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianVert_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianVert_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianVert_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianVert_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianVert_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianVert_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianVert_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianVert_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);

/* The median of the pixel and its neighbours in all four directions: five pixels with MaskSize3x3, nine with MaskSize5x5. */
QRAI_API(StatusCode) qraiFilterMedianCross_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianCross_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianCross_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianCross_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianCross_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianCross_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianCross_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianCross_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianCross_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);

/* The median of 3 x 3 pixels of which the centre counts weight times, which keeps more fine detail: 1 gives the plain
   median, 9 or more a copy. In black and white text the plain median breaks thin strokes. A weight of 5 keeps them, but for the
   last pixel at each end, and takes away specks of one or two pixels; 7 takes away only single pixels. Larger specks differ from
   text in that they stand alone: where the mean of 21 x 21 pixels (qraiFilterBoxBorder) is above 245 (qraiCompareC), paint white
   (qraiSet_8u_C1MR). That takes away specks of up to 16 pixels, but also some full stops and hyphens of small text. 250 spares
   those, and takes away specks of up to 7.
   Returns StatusMedianWeightBad for a weight below 1. An even weight is lowered by one, with the warning
   StatusMedianWeightLowered. */
QRAI_API(StatusCode) qraiFilterMedianWeightedCenter3x3_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize dstRoiSize, int weight);

/* The median of whole colours, which never makes up a new one: the pixel under the mask whose distances from all the others
   have the least sum. A distance is the sum of the absolute differences of three channels. Of several such it is the first,
   row by row; where the mask covers a NaN, the top left one. mask is MaskSize3x3 or MaskSize5x5, centred on the pixel. */
QRAI_API(StatusCode) qraiFilterMedianColor_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianColor_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianColor_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianColor_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianColor_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize dstRoiSize, int mask);
QRAI_API(StatusCode) qraiFilterMedianColor_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize dstRoiSize, int mask);

QRAI_END_DECLARATIONS

#endif
