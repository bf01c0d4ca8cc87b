/* The packed spectrum, and the whole spectrum that it stands for.

   The spectrum F(u, v) of a real image of W x H pixels has a complex value for each horizontal frequency u below W and each
   vertical one v below H. Half of them are conjugates of the others: F(W - u, H - v) = conj F(u, v), counted modulo W and H.
   So the Fourier transforms of real images pack it into W x H real numbers. For 6 x 4 pixels they are

       Re F(0,0)    Re F(1,0)  Im F(1,0)    Re F(2,0)  Im F(2,0)    Re F(3,0)
       Re F(0,1)    Re F(1,1)  Im F(1,1)    Re F(2,1)  Im F(2,1)    Re F(3,1)
       Im F(0,1)    Re F(1,2)  Im F(1,2)    Re F(2,2)  Im F(2,2)    Im F(3,1)
       Re F(0,2)    Re F(1,3)  Im F(1,3)    Re F(2,3)  Im F(2,3)    Re F(3,2)

   - For 0 < u < W/2, columns 2u - 1 and 2u of row v hold the parts of F(u, v).
   - Column 0 holds u = 0 from the top down: F(0, 0), which is real; the parts of F(0, v) in rows 2v - 1 and 2v, for
     0 < v < H/2; and if H is even, F(0, H/2), which is real, in the last row.
   - If W is even, the last column holds u = W/2 in the same way.

   With several channels each is a spectrum of its own, interleaved like those of any image. The region of a function that
   takes a packed spectrum is always all of it, since its size tells where the values lie.

   A whole spectrum is an image of W x H pixels that has F(u, v) in column u of row v. The functions below need positive
   steps, and a destination that doesn't overlap the source. */
#ifndef QRAI_TRANSFORM_PACKED_H
#define QRAI_TRANSFORM_PACKED_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Unpacks a spectrum into a complex image. Values are only moved and conjugated; the conjugate of an imaginary part of
   INT32_MIN stays INT32_MIN. Note that the size comes before the source's step. */
QRAI_API(StatusCode) qraiPackToCplxExtend_32f32fc_C1R(const float* pSrc, RoiSize srcSize, int srcStep, Complex32f* pDst, int dstStep);
QRAI_API(StatusCode) qraiPackToCplxExtend_32s32sc_C1R(const int32_t* pSrc, RoiSize srcSize, int srcStep, Complex32s* pDst, int dstStep);

/* Packs a whole spectrum. Only the parts that the packed layout has a place for are read, whatever the others hold.
   To filter images by a factor g(u, v) for each frequency, pack a complex image of (g, g) once, and multiply their packed
   spectra by the result with qraiMul_32f. Beyond W/2 and H/2 the waves get coarser again, and (W - u, H - v) is the same wave
   as (u, v): give both the same factor. */
QRAI_API(StatusCode) qraiCplxExtendToPack_32fc32f_C1R(const Complex32f* pSrc, int srcStep, RoiSize srcSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCplxExtendToPack_32fc32f_C3R(const Complex32f* pSrc, int srcStep, RoiSize srcSize, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiCplxExtendToPack_32sc32s_C1R(const Complex32s* pSrc, int srcStep, RoiSize srcSize, int32_t* pDst, int dstStep);
QRAI_API(StatusCode) qraiCplxExtendToPack_32sc32s_C3R(const Complex32s* pSrc, int srcStep, RoiSize srcSize, int32_t* pDst, int dstStep);
QRAI_API(StatusCode) qraiCplxExtendToPack_16sc16s_C1R(const Complex16s* pSrc, int srcStep, RoiSize srcSize, int16_t* pDst, int dstStep);
QRAI_API(StatusCode) qraiCplxExtendToPack_16sc16s_C3R(const Complex16s* pSrc, int srcStep, RoiSize srcSize, int16_t* pDst, int dstStep);

/* The magnitudes of the whole spectrum, from the packed one. They are rounded as those of qraiMagnitude are, in
   <qrai/transform/polar.h>.
   They are laid out like the whole spectrum too, so don't divide a packed one by them. To give that other magnitudes, call
   qraiPhasePack, then qraiPolarToCart, then qraiCplxExtendToPack.
   To see a spectrum with the low frequencies in the middle, let qraiCopyWrapBorder copy the logarithms of its magnitudes into an
   image of (W + W/2) x (H + H/2) pixels, with top = H/2 and left = W/2. F(0, 0) is then in column W/2 of row H/2, the middle of
   the first W x H pixels. */
QRAI_API(StatusCode) qraiMagnitudePack_16s_C1RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMagnitudePack_16s_C3RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMagnitudePack_32s_C1RSfs(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMagnitudePack_32s_C3RSfs(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMagnitudePack_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMagnitudePack_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);

/* The phases of the whole spectrum in radians, from the packed one, laid out like the magnitudes. They are rounded as those of
   qraiPhase are, in <qrai/transform/polar.h>: integer phases are all 0 for scale factors above 1. */
QRAI_API(StatusCode) qraiPhasePack_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiPhasePack_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiPhasePack_16s_C1RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiPhasePack_16s_C3RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiPhasePack_32s_C1RSfs(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiPhasePack_32s_C3RSfs(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);

QRAI_END_DECLARATIONS

#endif
