/* Cross-correlation: how much each window of an image resembles a template. The best match is the highest result.
   <qrai/proximity/flags.h> tells the shapes Valid, Same and Full, and so the size of the destination. The template must not be
   wider or higher than the image in any shape, and the destination must not overlap either. Each channel is treated by itself.

   All but small templates go through Fourier transforms, tile by tile, in single precision (64f: in double). A tile is a few
   times as large as the template, or some hundreds of pixels for a small one, and its results carry noise of some 1e-7 of what
   its brightest pixels would give. So a template that was cut from the image has a coefficient within 0.001 of 1, also in 16-bit
   data of 60000 +- 20; but contrast much fainter than that, against the brightest pixels of its tile, drowns in the noise. Norm
   and NormLevel results then fade to 0, from about 1e-5 of that brightness down (64f: 1e-14), so that the noise makes no peak.
   They aren't clamped to [-1, 1], and may pass it by about 0.01.

   A few pixels may be far brighter, such as one of 1e6 that marks missing data among values from 0 to 1. They usually take less
   than 0.01 off the Norm and NormLevel results of windows without them, as long as they add up to less than 20,000 times (64f: 1e13
   times) what the template's pixels do (NormLevel: their distances from their mean). Beyond that, all results of their tile fade;
   but a template of up to 256 pixels in at most 64 rows is still found beside them, in up to some five times the time.

   A NaN, an infinity or a value near the largest of its type may spoil all results of its tile: in an image of 1920 x 1080 these
   are 217 x 121 for a template of 8 x 8, and 321 x 257 for one of 64 x 64. Where tiles meet it may spoil up to four of them. It is
   best replaced by a usual value first.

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
   brightness. So does every window whose energy, the sum of its squares about the mean, is below a small factor F times that of
   the template's first channel. The template's energy counts as at least F, and in the Sfs forms it is first multiplied by
   4^scaleFactor in single precision, so that scale factors from -75 down may give 0. F is 2^-46; but 2^-23 for the Sfs forms and
   qraiCrossCorrValid_NormLevel_16u32f_C1R, and 2^-104 for 64f.

   Narrow results have no noise of a transform. They are those of the Valid C1 forms other than 16u32f, with a template of less
   than 32512 pixels, that are at most 27 pixels wide; or at most 64, if the template is at most 10 wide or the image at most 44.
   Here F is 2^-23 (64f: 2^-104), and a window is flat below F times the root of the template's energy. The Sfs form takes F
   itself for that, and rounds halves up. */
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

   One buffer serves all types. F is 2^-46 for all of them, unless the result is narrow; with ProximityAlgorithmFFT none counts as
   narrow, and the other two algorithms don't differ. ProximityShapeSame | ProximityNormScaled gives the very values of
   qraiCrossCorrSame_Norm; elsewhere the noise may differ. GetBufferSize stores 0 for a template that is too large. */
QRAI_API(StatusCode) qraiCrossCorrNormGetBufferSize(RoiSize srcRoiSize, RoiSize tplRoiSize, int flags, int* pBufferSize);
QRAI_API(StatusCode) qraiCrossCorrNorm_8u32f_C1R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep, int flags, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiCrossCorrNorm_16u32f_C1R(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep, int flags, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiCrossCorrNorm_32f_C1R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep, int flags, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiCrossCorrNorm_8u_C1RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, uint8_t* pDst, int dstStep, int scaleFactor, int flags, uint8_t* pBuffer);

QRAI_END_DECLARATIONS

#endif
