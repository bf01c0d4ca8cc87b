/* Local binary patterns: for each pixel, which of its neighbours are at least as bright.

   borderKind is BorderKindInMemory where the image goes on at all four sides of the region, or else has a BorderSide flag for
   each side where it does. On the other sides the nearest pixel of the edge stands in, whatever kind is named; borderValue is
   not used. Steps may be negative. The destination must not overlap a source. */
#ifndef QRAI_FEATURES_PATTERNS_H
#define QRAI_FEATURES_PATTERNS_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* LBPMode: the order of the neighbours, from bit 0 upward. */
enum {
    LBPModeCounterClockwise = 0,         /* neighbour 0, the last one, and on down to 1 */
    LBPModeClockwise = 1,                /* 0, 1, and on up to the last */
    LBPModeCounterClockwiseFromLast = 2, /* the last one, and on down to 0 */
    LBPModeClockwiseFromLast = 3         /* the last one, 0, 1, and on */
};

/* Bit k of a pattern is set where neighbour k is at least as large as the pixel in the middle. Of floats, their difference
   has to be at least 0: a NaN gives no bit, nor do two equal infinities. Where the image goes on, one pixel beyond the
   region is read, or two for a 5 x 5 window.

                      5 x 5 to 8u        5 x 5 to 16u
        3 x 3        .  .  1  .  .      .  2  3  4  .
       0  1  2       .  0  .  2  .      0  1  .  5  6
       7  *  3       7  .  *  .  3     15  .  *  .  7
       6  5  4       .  6  .  4  .     14 13  .  9  8
                     .  .  5  .  .      . 12 11 10  . */
QRAI_API(StatusCode) qraiLBPImage3x3_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int borderKind, int borderValue);
QRAI_API(StatusCode) qraiLBPImage3x3_32f8u_C1R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int borderKind, int borderValue);
QRAI_API(StatusCode) qraiLBPImage5x5_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int borderKind, int borderValue);
QRAI_API(StatusCode) qraiLBPImage5x5_32f8u_C1R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int borderKind, int borderValue);
QRAI_API(StatusCode) qraiLBPImage5x5_8u16u_C1R(const uint8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int borderKind, int borderValue);
QRAI_API(StatusCode) qraiLBPImage5x5_32f16u_C1R(const float* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int borderKind, int borderValue);

/* The same with the bits in the order of an LBPMode. Only the lowest two bits of mode count. */
QRAI_API(StatusCode) qraiLBPImageMode3x3_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int mode, int borderKind, int borderValue);
QRAI_API(StatusCode) qraiLBPImageMode3x3_32f8u_C1R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int mode, int borderKind, int borderValue);
QRAI_API(StatusCode) qraiLBPImageMode5x5_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int mode, int borderKind, int borderValue);
QRAI_API(StatusCode) qraiLBPImageMode5x5_32f8u_C1R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int mode, int borderKind, int borderValue);
QRAI_API(StatusCode) qraiLBPImageMode5x5_8u16u_C1R(const uint8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int mode, int borderKind, int borderValue);
QRAI_API(StatusCode) qraiLBPImageMode5x5_32f16u_C1R(const float* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int mode, int borderKind, int borderValue);

/* How much two images of patterns differ around each pixel, where the second is read shift columns further to the right: the
   number of bits that differ, summed over a 5 x 5 window. It is at most 200 for 8u and 400 for 16u. A shift of more than the
   region's width counts as that width. Where the image goes on, two pixels beyond the region are read, and of the second image
   as many more as it is shifted to that side. */
QRAI_API(StatusCode) qraiLBPImageHorizCorr_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int shift, int borderKind, int borderValue);
QRAI_API(StatusCode) qraiLBPImageHorizCorr_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int shift, int borderKind, int borderValue);

QRAI_END_DECLARATIONS

#endif
