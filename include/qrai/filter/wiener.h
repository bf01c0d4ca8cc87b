/* The adaptive Wiener filter: it smooths where an image varies no more than its noise does, and keeps edges and detail.

       const RoiSize maskSize = {5, 5};
       const ImagePoint anchor = {2, 2};
       float noise = 0;
       int bufferSize;
       qraiFilterWienerGetBufferSize(roiSize, maskSize, 1, &bufferSize);
       uint8_t* buffer = malloc(bufferSize);
       qraiFilterWiener_8u_C1R(src, srcStep, dst, dstStep, roiSize, maskSize, anchor, &noise, buffer);
       free(buffer); */
#ifndef QRAI_FILTER_WIENER_H
#define QRAI_FILTER_WIENER_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Reports how many bytes the buffer of a call needs. channelCount is 1, 3 or 4; that of AC4 is 4.
   Returns StatusChannelCountBad for any other count, and StatusMaskSizeBad for a mask size below 2. */
QRAI_API(StatusCode) qraiFilterWienerGetBufferSize(RoiSize roiSize, RoiSize maskSize, int channelCount, int* pBufferSize);

/* A pixel x becomes m + (1 - n / max(v, n)) (x - m), where m and v are the mean and the variance of its window and n is the
   variance of the noise; where v and n are both 0 it stays. Integer results are rounded toward zero, so a flat area can lose
   one level. In 32f images, values some 1000 times as large as the noise spoil v: subtract a large offset first.

   The window has maskSize pixels. Unlike that of other filters, the anchor says how many of them lie to the right of the pixel
   and below it. What the windows cover around the region has to lie in memory, and the images must not overlap.

   pNoise has a level for each channel but alpha: n divided by the square of the range, which is 255 for 8u, 65535 for 16s,
   and for 32f the largest less the smallest value that the windows cover, in all channels. If any level is below 2^-23 (for 16s:
   2^-39), n is estimated for all channels, as the mean of v over the region, and the levels are written back: 0 if the range is 0.

   A missing sample of a 32f image may be marked by a NaN, an infinity or a huge value. The results whose windows hold it are NaNs;
   the range leaves out such samples, and the estimate such windows. A value of either sign is huge from 1.3e19 on, divided by the
   square root of the mask's area: from 2.6e18 on for 5 x 5 pixels. Smaller marks, such as -9999, count like all other values.

   Return StatusMaskSizeBad for a mask size below 2, StatusAnchorBad for an anchor outside the mask, and StatusNoiseLevelBad
   for a level below 0, or of 1 or more. */
QRAI_API(StatusCode) qraiFilterWiener_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor, float* pNoise, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterWiener_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor, float* pNoise, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterWiener_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor, float* pNoise, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterWiener_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor, float* pNoise, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterWiener_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor, float* pNoise, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterWiener_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor, float* pNoise, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterWiener_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor, float* pNoise, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterWiener_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor, float* pNoise, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterWiener_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor, float* pNoise, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterWiener_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor, float* pNoise, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterWiener_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor, float* pNoise, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterWiener_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor, float* pNoise, uint8_t* pBuffer);

QRAI_END_DECLARATIONS

#endif
