/* Dilation and erosion: each pixel becomes the largest or the smallest of the pixels under a mask, channel by channel.

   What the mask covers around the region has to lie in memory. The IR forms work in place, and so does an R form whose
   pointers and steps are the same, except for 64f; otherwise the images must not overlap.

   Floats are compared one after the other, and the next takes the place of the one that is held unless it is smaller (for
   erosion, larger). So a NaN hides all values before it, and is the result if it comes last; of +0 and -0 the later one wins.

   All return StatusStepTooSmall for a step that is shorter than the destination's row, or than the source's with the pixels
   that the mask adds. In place they may return StatusNoMemory. */
#ifndef QRAI_FILTER_MORPHOLOGY_H
#define QRAI_FILTER_MORPHOLOGY_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* The mask is the square of 3 x 3 around the pixel. For 32f, each column is compared from the top, and then the columns: left,
   centre, right at x = 0, 3, 6...; right, left, centre at x = 1, 4, 7...; centre, right, left at the others. For 64f, each
   row is compared from the left, and then the rows from the top, of which a later one wins only if it is larger (for erosion,
   smaller). */
QRAI_API(StatusCode) qraiDilate3x3_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDilate3x3_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDilate3x3_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDilate3x3_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDilate3x3_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDilate3x3_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDilate3x3_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDilate3x3_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDilate3x3_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDilate3x3_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDilate3x3_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDilate3x3_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDilate3x3_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDilate3x3_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDilate3x3_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDilate3x3_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDilate3x3_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDilate3x3_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDilate3x3_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDilate3x3_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDilate3x3_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDilate3x3_32f_C4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDilate3x3_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDilate3x3_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDilate3x3_64f_C1R(const double* pSrc, int srcStep, double* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiErode3x3_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiErode3x3_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiErode3x3_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiErode3x3_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiErode3x3_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiErode3x3_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiErode3x3_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiErode3x3_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiErode3x3_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiErode3x3_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiErode3x3_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiErode3x3_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiErode3x3_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiErode3x3_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiErode3x3_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiErode3x3_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiErode3x3_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiErode3x3_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiErode3x3_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiErode3x3_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiErode3x3_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiErode3x3_32f_C4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiErode3x3_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiErode3x3_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiErode3x3_64f_C1R(const double* pSrc, int srcStep, double* pDst, int dstStep, RoiSize roiSize);

/* Any mask: pMask is a table of maskSize.height rows of maskSize.width bytes, and those that aren't 0 take part. The one at the
   anchor lies over the pixel itself. Pixels under the others aren't read. Floats are compared in the order of the table, after
   -FLT_MAX (for erosion, FLT_MAX), which is therefore the result where all are infinite in that direction.
   Return StatusMaskSizeBad for a mask size below 1, StatusMaskEmpty if all its bytes are 0, and StatusAnchorBad for an anchor
   outside the mask. */
QRAI_API(StatusCode) qraiDilate_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiDilate_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiDilate_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiDilate_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiDilate_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiDilate_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiDilate_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiDilate_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiDilate_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiDilate_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiDilate_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiDilate_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiDilate_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiDilate_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiDilate_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiDilate_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiDilate_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiDilate_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiDilate_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiDilate_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiDilate_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiErode_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiErode_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiErode_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiErode_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiErode_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiErode_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiErode_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiErode_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiErode_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiErode_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiErode_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiErode_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiErode_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiErode_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiErode_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiErode_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiErode_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiErode_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiErode_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiErode_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);
QRAI_API(StatusCode) qraiErode_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor);

QRAI_END_DECLARATIONS

#endif
