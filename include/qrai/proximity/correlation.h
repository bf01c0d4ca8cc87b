/* Cross-correlation: how much each window of an image resembles a template. The best match is the highest result of NormLevel.
   Norm can miss it where values of 16 bits or floats differ by less than a fifth of their brightness, as in thermal images, and the
   plain sums are highest where the image is bright.

   <qrai/proximity/flags.h> tells the shapes Valid, Same and Full, and so the size of the destination. The template must not be
   wider or higher than the image in any shape, and the destination must not overlap either. Each channel is treated by itself.

   All but small templates go through Fourier transforms, tile by tile, in single precision (64f: in double), which leaves noise of
   some 1e-7 of what the brightest pixels nearby would give. A template that was cut from the image still has a coefficient within
   0.001 of 1, whatever lies beside it. Norm and NormLevel results aren't clamped to [-1, 1], and may pass it by about 0.01. Where a
   window is far fainter than the template and than what lies around it, they fade to 0, so that the noise makes no peak: from about
   3e-5 of the brightest pixels nearby down (64f: 6e-14).

   An image with marks for missing data, such as NaNs or 1e20, takes up to three times as long. A mark in the template spoils all
   results. Around a mark below 2e19, such as 1e15, the plain sums, which have no norm, carry noise of some 1e-7 of it.

   The Sfs forms store the result times 2^-scaleFactor, to nearest, halves to even, from 0 to 255: with -7 a perfect match is
   128. The scale factor is clamped to -126..127.

   Templates of many millions of pixels may be too large: the functions with a buffer then return StatusBadSize, the others
   StatusNoMemory, which they also do where an allocation fails. One that is wider than 2^27 or higher than 2^26 gives
   StatusFFTOrderBad; for 64f the limits are half of these. */
#ifndef QRAI_PROXIMITY_CORRELATION_H
#define QRAI_PROXIMITY_CORRELATION_H

#include <qrai/proximity/flags.h>

QRAI_BEGIN_DECLARATIONS

/* The sum of the products of template and window. */
QRAI_API(StatusCode) qraiCrossCorrValid_8u32f_C1R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_8s32f_C1R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_16u32f_C1R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_32f_C1R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);

/* Norm: that sum divided by the norms of both, the roots of their sums of squares. A window that is the template times a
   positive gain gives 1. The result is 0 for a template of zeros, and where the window's sum of squares is below 2^-23, however
   dark the image is; a template's norm counts as at least 2^-23. */
QRAI_API(StatusCode) qraiCrossCorrValid_Norm_8u32f_C1R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_Norm_8u32f_C3R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_Norm_8u32f_C4R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_Norm_8u32f_AC4R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_Norm_8s32f_C1R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_Norm_8s32f_C3R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_Norm_8s32f_C4R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_Norm_8s32f_AC4R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_Norm_16u32f_C1R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_Norm_16u32f_C3R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_Norm_16u32f_C4R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_Norm_16u32f_AC4R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_Norm_32f_C1R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_Norm_32f_C3R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_Norm_32f_C4R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_Norm_32f_AC4R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_Norm_8u_C1RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiCrossCorrValid_Norm_8u_C3RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiCrossCorrValid_Norm_8u_C4RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiCrossCorrValid_Norm_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiCrossCorrSame_Norm_8u32f_C1R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_Norm_8u32f_C3R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_Norm_8u32f_C4R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_Norm_8u32f_AC4R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_Norm_8s32f_C1R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_Norm_8s32f_C3R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_Norm_8s32f_C4R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_Norm_8s32f_AC4R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_Norm_16u32f_C1R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_Norm_16u32f_C3R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_Norm_16u32f_C4R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_Norm_16u32f_AC4R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_Norm_32f_C1R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_Norm_32f_C3R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_Norm_32f_C4R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_Norm_32f_AC4R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_Norm_8u_C1RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiCrossCorrSame_Norm_8u_C3RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiCrossCorrSame_Norm_8u_C4RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiCrossCorrSame_Norm_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiCrossCorrFull_Norm_8u32f_C1R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_Norm_8u32f_C3R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_Norm_8u32f_C4R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_Norm_8u32f_AC4R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_Norm_8s32f_C1R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_Norm_8s32f_C3R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_Norm_8s32f_C4R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_Norm_8s32f_AC4R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_Norm_16u32f_C1R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_Norm_16u32f_C3R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_Norm_16u32f_C4R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_Norm_16u32f_AC4R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_Norm_32f_C1R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_Norm_32f_C3R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_Norm_32f_C4R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_Norm_32f_AC4R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_Norm_8u_C1RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiCrossCorrFull_Norm_8u_C3RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiCrossCorrFull_Norm_8u_C4RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiCrossCorrFull_Norm_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);

/* NormLevel: the correlation coefficient, which is the same after template and window have each had their mean taken off. A
   window that is the template times a positive gain, plus any offset, gives 1. Zeros outside the image count as pixels.

   A flat window or template gives exactly 0. A floating-point window counts as flat if it varies by less than about 3e-7 of its
   brightness, and any window if its contrast is below 1e-7 of the template's (qraiCrossCorrValid_NormLevel_16u32f_C1R: 4e-4; 64f:
   2e-16). With several channels, the contrast of the template's first one counts for all. Images whose values differ by less than
   0.001 are best scaled up first: what is that faint may count as flat altogether.

   Valid results of a single channel that are only a few dozen pixels wide are summed directly, without the noise of transforms
   (but not 16u32f); their Sfs form rounds halves up. */
QRAI_API(StatusCode) qraiCrossCorrValid_NormLevel_8u32f_C1R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_NormLevel_8u32f_C3R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_NormLevel_8u32f_C4R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_NormLevel_8u32f_AC4R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_NormLevel_8s32f_C1R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_NormLevel_8s32f_C3R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_NormLevel_8s32f_C4R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_NormLevel_8s32f_AC4R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_NormLevel_16u32f_C1R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_NormLevel_16u32f_C3R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_NormLevel_16u32f_C4R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_NormLevel_16u32f_AC4R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_NormLevel_32f_C1R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_NormLevel_32f_C3R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_NormLevel_32f_C4R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_NormLevel_32f_AC4R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_NormLevel_64f_C1R(const double* pSrc, int srcStep, RoiSize srcRoiSize, const double* pTpl, int tplStep, RoiSize tplRoiSize, double* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrValid_NormLevel_8u_C1RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiCrossCorrValid_NormLevel_8u_C3RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiCrossCorrValid_NormLevel_8u_C4RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiCrossCorrValid_NormLevel_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiCrossCorrSame_NormLevel_8u32f_C1R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_NormLevel_8u32f_C3R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_NormLevel_8u32f_C4R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_NormLevel_8u32f_AC4R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_NormLevel_8s32f_C1R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_NormLevel_8s32f_C3R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_NormLevel_8s32f_C4R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_NormLevel_8s32f_AC4R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_NormLevel_16u32f_C1R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_NormLevel_16u32f_C3R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_NormLevel_16u32f_C4R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_NormLevel_16u32f_AC4R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_NormLevel_32f_C1R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_NormLevel_32f_C3R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_NormLevel_32f_C4R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_NormLevel_32f_AC4R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrSame_NormLevel_8u_C1RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiCrossCorrSame_NormLevel_8u_C3RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiCrossCorrSame_NormLevel_8u_C4RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiCrossCorrSame_NormLevel_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiCrossCorrFull_NormLevel_8u32f_C1R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_NormLevel_8u32f_C3R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_NormLevel_8u32f_C4R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_NormLevel_8u32f_AC4R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_NormLevel_8s32f_C1R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_NormLevel_8s32f_C3R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_NormLevel_8s32f_C4R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_NormLevel_8s32f_AC4R(const int8_t* pSrc, int srcStep, RoiSize srcRoiSize, const int8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_NormLevel_16u32f_C1R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_NormLevel_16u32f_C3R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_NormLevel_16u32f_C4R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_NormLevel_16u32f_AC4R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_NormLevel_32f_C1R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_NormLevel_32f_C3R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_NormLevel_32f_C4R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_NormLevel_32f_AC4R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_NormLevel_64f_C1R(const double* pSrc, int srcStep, RoiSize srcRoiSize, const double* pTpl, int tplStep, RoiSize tplRoiSize, double* pDst, int dstStep);
QRAI_API(StatusCode) qraiCrossCorrFull_NormLevel_8u_C1RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiCrossCorrFull_NormLevel_8u_C3RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiCrossCorrFull_NormLevel_8u_C4RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);
QRAI_API(StatusCode) qraiCrossCorrFull_NormLevel_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor);

/* The same three with flags and a buffer, in any shape:

       const int flags = ProximityShapeValid | ProximityNormLevel;
       int bufferSize;
       qraiCrossCorrNormGetBufferSize(srcRoiSize, tplRoiSize, flags, &bufferSize);
       uint8_t* buffer = malloc(bufferSize);
       qraiCrossCorrNorm_8u32f_C1R(src, srcStep, srcRoiSize, tpl, tplStep, tplRoiSize, dst, dstStep, flags, buffer);
       free(buffer);

   One buffer serves all types. With ProximityAlgorithmFFT, narrow results may have the noise of transforms too; the other two
   algorithms don't differ. ProximityShapeSame | ProximityNormScaled gives the very values of qraiCrossCorrSame_Norm; elsewhere the
   noise may differ. GetBufferSize stores 0 for a template that is too large. */
QRAI_API(StatusCode) qraiCrossCorrNormGetBufferSize(RoiSize srcRoiSize, RoiSize tplRoiSize, int flags, int* pBufferSize);
QRAI_API(StatusCode) qraiCrossCorrNorm_8u32f_C1R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep, int flags, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiCrossCorrNorm_16u32f_C1R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep, int flags, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiCrossCorrNorm_32f_C1R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep, int flags, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiCrossCorrNorm_8u_C1RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor, int flags, uint8_t* pBuffer);

QRAI_END_DECLARATIONS

#endif
