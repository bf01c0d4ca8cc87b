/* Dilation and erosion: each pixel becomes the largest or the smallest of the pixels under a mask, channel by channel.
   Where the mask is a full rectangle, <qrai/filter/min_max.h> needs no table.

   An erosion followed by a dilation is an opening, which takes away bright specks. The other way round it is a closing, which
   takes away dark ones. Each of the two passes needs its own border, of a value that never wins: call qraiCopyConstBorder
   before each, with 255 for the erosion of bytes and 0 for their dilation. A mask that isn't symmetric about its anchor has to be
   turned by half a turn for the second pass, and its anchor with it: one with an even side shifts the picture otherwise.

   What the mask covers around the region has to lie in memory. The IR forms work in place, and so does an R form whose
   pointers and steps are the same, except for 64f; otherwise the images must not overlap.

   Where the mask covers a NaN, its place decides whether the result is that NaN, passes it over, or also misses some of the
   other pixels. It also decides which of +0 and -0 wins. Replace NaNs beforehand if that matters.

   All return StatusStepTooSmall for a step that is shorter than the destination's row, or than the source's with the pixels
   that the mask adds. In place they may return StatusNoMemory. */
#ifndef QRAI_FILTER_MORPHOLOGY_H
#define QRAI_FILTER_MORPHOLOGY_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* The mask is the square of 3 x 3 around the pixel. */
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
   anchor lies over the pixel itself. Pixels under the others aren't read. Where all pixels are minus infinity, the dilation of
   floats gives -FLT_MAX; where all are infinity, their erosion gives FLT_MAX.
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
