/* Sums over a window of a single row or column, as floats, at a cost that doesn't depend on the window's length.

   The window has maskSize pixels, of which anchor lie before its own pixel. What the windows cover around the region has to
   lie in memory, and the images must not overlap. Steps aren't checked. All return StatusMaskSizeBad for a mask size below 1,
   and StatusAnchorBad for an anchor outside the mask. With an empty region they write nothing, but only some report that. */
#ifndef QRAI_FILTER_WINDOW_SUMS_H
#define QRAI_FILTER_WINDOW_SUMS_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Along the rows: the exact sum, rounded once. */
QRAI_API(StatusCode) qraiSumWindowRow_8u32f_C1R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int maskSize, int anchor);
QRAI_API(StatusCode) qraiSumWindowRow_8u32f_C3R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int maskSize, int anchor);
QRAI_API(StatusCode) qraiSumWindowRow_8u32f_C4R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int maskSize, int anchor);
QRAI_API(StatusCode) qraiSumWindowRow_16u32f_C1R(const uint16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int maskSize, int anchor);
QRAI_API(StatusCode) qraiSumWindowRow_16u32f_C3R(const uint16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int maskSize, int anchor);
QRAI_API(StatusCode) qraiSumWindowRow_16u32f_C4R(const uint16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int maskSize, int anchor);
QRAI_API(StatusCode) qraiSumWindowRow_16s32f_C1R(const int16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int maskSize, int anchor);
QRAI_API(StatusCode) qraiSumWindowRow_16s32f_C3R(const int16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int maskSize, int anchor);
QRAI_API(StatusCode) qraiSumWindowRow_16s32f_C4R(const int16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int maskSize, int anchor);

/* Down the columns. The sums are exact up to 2^24; beyond that they are rounded in each row, and errors add up and stay
   in darker rows below. May return StatusNoMemory. */
QRAI_API(StatusCode) qraiSumWindowColumn_8u32f_C1R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int maskSize, int anchor);
QRAI_API(StatusCode) qraiSumWindowColumn_8u32f_C3R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int maskSize, int anchor);
QRAI_API(StatusCode) qraiSumWindowColumn_8u32f_C4R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int maskSize, int anchor);
QRAI_API(StatusCode) qraiSumWindowColumn_16u32f_C1R(const uint16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int maskSize, int anchor);
QRAI_API(StatusCode) qraiSumWindowColumn_16u32f_C3R(const uint16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int maskSize, int anchor);
QRAI_API(StatusCode) qraiSumWindowColumn_16u32f_C4R(const uint16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int maskSize, int anchor);
QRAI_API(StatusCode) qraiSumWindowColumn_16s32f_C1R(const int16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int maskSize, int anchor);
QRAI_API(StatusCode) qraiSumWindowColumn_16s32f_C3R(const int16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int maskSize, int anchor);
QRAI_API(StatusCode) qraiSumWindowColumn_16s32f_C4R(const int16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int maskSize, int anchor);

QRAI_END_DECLARATIONS

#endif
