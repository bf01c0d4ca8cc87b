/* The polar form of complex images: their magnitudes and phases. <qrai/transform/packed.h> has those of packed spectra.

   Phases are in radians. Functions whose names end in Sfs multiply their result by 2 to the power of -scaleFactor, round it to
   the nearest integer, and saturate it. Steps must be positive. */
#ifndef QRAI_TRANSFORM_POLAR_H
#define QRAI_TRANSFORM_POLAR_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* The magnitude of each pixel: sqrt(re * re + im * im), computed in double precision. Halves go to even; those of 32s go up
   if scaleFactor is 0 or less. 16u magnitudes are all 0 for scale factors above 16. */
QRAI_API(StatusCode) qraiMagnitude_32fc32f_C1R(const Complex32f* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMagnitude_32fc32f_C3R(const Complex32f* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMagnitude_16sc16s_C1RSfs(const Complex16s* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMagnitude_16sc16s_C3RSfs(const Complex16s* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMagnitude_32sc32s_C1RSfs(const Complex32s* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMagnitude_32sc32s_C3RSfs(const Complex32s* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMagnitude_16uc16u_C1RSfs(const Complex16u* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMagnitude_16uc16u_C3RSfs(const Complex16u* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);

/* The phase of each pixel: atan2(im, re), from -pi to pi. That of the pixel 0 is 0, but pi or -pi if its real part is -0.0.
   Integers want a negative scale factor: -13 fills the range of 16s, -29 that of 32s. They are all 0 for scale factors above 1.
   16u phases with a scale factor of 0 are estimated, as pi/2 * im / (re + im). */
QRAI_API(StatusCode) qraiPhase_32fc32f_C1R(const Complex32f* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiPhase_32fc32f_C3R(const Complex32f* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiPhase_16sc16s_C1RSfs(const Complex16s* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiPhase_16sc16s_C3RSfs(const Complex16s* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiPhase_32sc32s_C1RSfs(const Complex32s* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiPhase_32sc32s_C3RSfs(const Complex32s* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiPhase_16uc16u_C1RSfs(const Complex16u* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiPhase_16uc16u_C3RSfs(const Complex16u* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);

/* Complex pixels from an image of magnitudes and one of phases, which have the same step:
   dst = (magnitude * cos(phase), magnitude * sin(phase)). Sines and cosines have the precision of floats. The last element of
   a row with an odd number of them has more, and so may differ a little from another with the same polar form.
   The P2C1R form differs from the C1R form only in the order of its arguments. */
QRAI_API(StatusCode) qraiPolarToCart_32fc_C1R(const float* pSrcMagn, const float* pSrcPhase, int srcStep, RoiSize roiSize, Complex32f* pDst, int dstStep);
QRAI_API(StatusCode) qraiPolarToCart_32fc_C3R(const float* pSrcMagn, const float* pSrcPhase, int srcStep, RoiSize roiSize, Complex32f* pDst, int dstStep);
QRAI_API(StatusCode) qraiPolarToCart_32f32fc_P2C1R(const float* pSrcMagn, const float* pSrcPhase, int srcStep, Complex32f* pDst, int dstStep, RoiSize roiSize);

/* The same for integers. A phase stands for phase * 2^-phaseScaleFactor radians; 32s has sines and cosines in double
   precision. The parts are rounded toward zero and saturated.
   Returns StatusBadSize for a phaseScaleFactor below 0, or above 15 (16sc) or 31 (32sc). */
QRAI_API(StatusCode) qraiPolarToCart_16sc_C1R(const int16_t* pSrcMagn, const int16_t* pSrcPhase, int srcStep, int phaseScaleFactor, RoiSize roiSize, Complex16s* pDst, int dstStep);
QRAI_API(StatusCode) qraiPolarToCart_16sc_C3R(const int16_t* pSrcMagn, const int16_t* pSrcPhase, int srcStep, int phaseScaleFactor, RoiSize roiSize, Complex16s* pDst, int dstStep);
QRAI_API(StatusCode) qraiPolarToCart_32sc_C1R(const int32_t* pSrcMagn, const int32_t* pSrcPhase, int srcStep, int phaseScaleFactor, RoiSize roiSize, Complex32s* pDst, int dstStep);
QRAI_API(StatusCode) qraiPolarToCart_32sc_C3R(const int32_t* pSrcMagn, const int32_t* pSrcPhase, int srcStep, int phaseScaleFactor, RoiSize roiSize, Complex32s* pDst, int dstStep);

QRAI_END_DECLARATIONS

#endif
