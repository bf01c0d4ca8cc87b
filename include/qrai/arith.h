/* Arithmetic on images: with other images, with constants, and pixel by pixel.

   Scale factors. The functions whose names end in Sfs multiply their exact result by 2 to the power of -scaleFactor before
   they store it: 1 halves it, 8 divides by 256, -1 doubles it, 0 leaves it as it is. Unless a function says otherwise the
   result is rounded to the nearest integer, halves to the even one, and saturated to the range of the type. */
#ifndef QRAI_ARITH_H
#define QRAI_ARITH_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Adds two images: dst = src1 + src2, scaled by scaleFactor; in place srcDst = srcDst + src.
   The average of two images is their sum with a scale factor of 1. */
QRAI_API(StatusCode) qraiAdd_8u_C1RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_8u_C1IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_8u_C3RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_8u_C3IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_8u_C4RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_8u_C4IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_8u_AC4RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_8u_AC4IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_16s_C1RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_16s_C1IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_16s_C3RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_16s_C3IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_16s_C4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_16s_C4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_16s_AC4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_16s_AC4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_16u_C1RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_16u_C1IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_16u_C3RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_16u_C3IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_16u_C4RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_16u_C4IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_16u_AC4RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_16u_AC4IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_16sc_C1RSfs(const Complex16s* pSrc1, int src1Step, const Complex16s* pSrc2, int src2Step, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_16sc_C1IRSfs(const Complex16s* pSrc, int srcStep, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_16sc_C3RSfs(const Complex16s* pSrc1, int src1Step, const Complex16s* pSrc2, int src2Step, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_16sc_C3IRSfs(const Complex16s* pSrc, int srcStep, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_16sc_AC4RSfs(const Complex16s* pSrc1, int src1Step, const Complex16s* pSrc2, int src2Step, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_16sc_AC4IRSfs(const Complex16s* pSrc, int srcStep, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_32sc_C1RSfs(const Complex32s* pSrc1, int src1Step, const Complex32s* pSrc2, int src2Step, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_32sc_C1IRSfs(const Complex32s* pSrc, int srcStep, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_32sc_C3RSfs(const Complex32s* pSrc1, int src1Step, const Complex32s* pSrc2, int src2Step, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_32sc_C3IRSfs(const Complex32s* pSrc, int srcStep, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_32sc_AC4RSfs(const Complex32s* pSrc1, int src1Step, const Complex32s* pSrc2, int src2Step, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_32sc_AC4IRSfs(const Complex32s* pSrc, int srcStep, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAdd_32fc_C1R(const Complex32f* pSrc1, int src1Step, const Complex32f* pSrc2, int src2Step, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAdd_32fc_C1IR(const Complex32f* pSrc, int srcStep, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAdd_32fc_C3R(const Complex32f* pSrc1, int src1Step, const Complex32f* pSrc2, int src2Step, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAdd_32fc_C3IR(const Complex32f* pSrc, int srcStep, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAdd_32fc_AC4R(const Complex32f* pSrc1, int src1Step, const Complex32f* pSrc2, int src2Step, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAdd_32fc_AC4IR(const Complex32f* pSrc, int srcStep, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAdd_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAdd_32f_C1IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAdd_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAdd_32f_C3IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAdd_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAdd_32f_C4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAdd_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAdd_32f_AC4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);

/* Subtracts the FIRST image from the SECOND: dst = src2 - src1, scaled by scaleFactor; in place srcDst = srcDst - src.
   Unsigned results below 0 become 0. For the absolute difference of unsigned images, subtract them both ways and join the
   results by qraiMaxEvery. */
QRAI_API(StatusCode) qraiSub_8u_C1RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_8u_C1IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_8u_C3RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_8u_C3IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_8u_C4RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_8u_C4IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_8u_AC4RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_8u_AC4IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_16s_C1RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_16s_C1IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_16s_C3RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_16s_C3IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_16s_C4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_16s_C4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_16s_AC4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_16s_AC4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_16u_C1RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_16u_C1IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_16u_C3RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_16u_C3IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_16u_C4RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_16u_C4IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_16u_AC4RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_16u_AC4IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_16sc_C1RSfs(const Complex16s* pSrc1, int src1Step, const Complex16s* pSrc2, int src2Step, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_16sc_C1IRSfs(const Complex16s* pSrc, int srcStep, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_16sc_C3RSfs(const Complex16s* pSrc1, int src1Step, const Complex16s* pSrc2, int src2Step, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_16sc_C3IRSfs(const Complex16s* pSrc, int srcStep, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_16sc_AC4RSfs(const Complex16s* pSrc1, int src1Step, const Complex16s* pSrc2, int src2Step, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_16sc_AC4IRSfs(const Complex16s* pSrc, int srcStep, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_32sc_C1RSfs(const Complex32s* pSrc1, int src1Step, const Complex32s* pSrc2, int src2Step, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_32sc_C1IRSfs(const Complex32s* pSrc, int srcStep, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_32sc_C3RSfs(const Complex32s* pSrc1, int src1Step, const Complex32s* pSrc2, int src2Step, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_32sc_C3IRSfs(const Complex32s* pSrc, int srcStep, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_32sc_AC4RSfs(const Complex32s* pSrc1, int src1Step, const Complex32s* pSrc2, int src2Step, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_32sc_AC4IRSfs(const Complex32s* pSrc, int srcStep, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSub_32fc_C1R(const Complex32f* pSrc1, int src1Step, const Complex32f* pSrc2, int src2Step, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSub_32fc_C1IR(const Complex32f* pSrc, int srcStep, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSub_32fc_C3R(const Complex32f* pSrc1, int src1Step, const Complex32f* pSrc2, int src2Step, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSub_32fc_C3IR(const Complex32f* pSrc, int srcStep, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSub_32fc_AC4R(const Complex32f* pSrc1, int src1Step, const Complex32f* pSrc2, int src2Step, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSub_32fc_AC4IR(const Complex32f* pSrc, int srcStep, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSub_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSub_32f_C1IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSub_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSub_32f_C3IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSub_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSub_32f_C4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSub_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSub_32f_AC4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);

/* Multiplies two images: dst = src1 * src2, scaled by scaleFactor; in place srcDst = srcDst * src. Complex pixels are
   multiplied as complex numbers.
   8-bit images whose values stand for 0 to 1 want qraiMulScale, or a scale factor of 8, which is nearly the same. */
QRAI_API(StatusCode) qraiMul_8u_C1RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_8u_C1IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_8u_C3RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_8u_C3IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_8u_C4RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_8u_C4IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_8u_AC4RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_8u_AC4IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16s_C1RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16s_C1IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16s_C3RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16s_C3IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16s_C4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16s_C4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16s_AC4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16s_AC4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16u_C1RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16u_C1IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16u_C3RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16u_C3IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16u_C4RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16u_C4IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16u_AC4RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16u_AC4IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16sc_C1RSfs(const Complex16s* pSrc1, int src1Step, const Complex16s* pSrc2, int src2Step, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16sc_C1IRSfs(const Complex16s* pSrc, int srcStep, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16sc_C3RSfs(const Complex16s* pSrc1, int src1Step, const Complex16s* pSrc2, int src2Step, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16sc_C3IRSfs(const Complex16s* pSrc, int srcStep, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16sc_AC4RSfs(const Complex16s* pSrc1, int src1Step, const Complex16s* pSrc2, int src2Step, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16sc_AC4IRSfs(const Complex16s* pSrc, int srcStep, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_32sc_C1RSfs(const Complex32s* pSrc1, int src1Step, const Complex32s* pSrc2, int src2Step, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_32sc_C1IRSfs(const Complex32s* pSrc, int srcStep, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_32sc_C3RSfs(const Complex32s* pSrc1, int src1Step, const Complex32s* pSrc2, int src2Step, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_32sc_C3IRSfs(const Complex32s* pSrc, int srcStep, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_32sc_AC4RSfs(const Complex32s* pSrc1, int src1Step, const Complex32s* pSrc2, int src2Step, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_32sc_AC4IRSfs(const Complex32s* pSrc, int srcStep, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMul_32f_C1IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMul_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMul_32f_C3IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMul_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMul_32f_C4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMul_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMul_32f_AC4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMul_32fc_C1R(const Complex32f* pSrc1, int src1Step, const Complex32f* pSrc2, int src2Step, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMul_32fc_C1IR(const Complex32f* pSrc, int srcStep, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMul_32fc_C3R(const Complex32f* pSrc1, int src1Step, const Complex32f* pSrc2, int src2Step, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMul_32fc_C3IR(const Complex32f* pSrc, int srcStep, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMul_32fc_AC4R(const Complex32f* pSrc1, int src1Step, const Complex32f* pSrc2, int src2Step, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMul_32fc_AC4IR(const Complex32f* pSrc, int srcStep, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);

/* Multiplies two images whose values stand for 0 to 1, so that the highest value (255 or 65535) leaves the other image as
   it is: dst = src1 * src2 / highest, rounded down; in place srcDst = srcDst * src / highest. */
QRAI_API(StatusCode) qraiMulScale_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulScale_8u_C1IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulScale_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulScale_8u_C3IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulScale_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulScale_8u_C4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulScale_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulScale_8u_AC4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulScale_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulScale_16u_C1IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulScale_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulScale_16u_C3IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulScale_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulScale_16u_C4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulScale_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulScale_16u_AC4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);

/* The absolute value of every element. -32768 has none among 16s values and becomes 32767. */
QRAI_API(StatusCode) qraiAbs_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAbs_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAbs_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAbs_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAbs_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAbs_16s_C4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAbs_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAbs_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAbs_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAbs_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAbs_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAbs_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAbs_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAbs_32f_C4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAbs_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAbs_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);

/* The square of every element, scaled by scaleFactor. */
QRAI_API(StatusCode) qraiSqr_8u_C1RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_8u_C1IRSfs(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_8u_C3RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_8u_C3IRSfs(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_8u_C4RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_8u_C4IRSfs(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_8u_AC4IRSfs(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16u_C1RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16u_C1IRSfs(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16u_C3RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16u_C3IRSfs(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16u_C4RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16u_C4IRSfs(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16u_AC4RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16u_AC4IRSfs(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16s_C1RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16s_C1IRSfs(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16s_C3RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16s_C3IRSfs(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16s_C4RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16s_C4IRSfs(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16s_AC4RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16s_AC4IRSfs(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSqr_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSqr_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSqr_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSqr_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSqr_32f_C4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSqr_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSqr_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);

/* Turns negative values from two's complement into a sign bit and a magnitude, in place. A second call turns them back. */
QRAI_API(StatusCode) qraiComplement_32s_C1IR(int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);

/* The square root of every element, scaled by scaleFactor: with -4, an integer image holds sixteenths, and an 8-bit picture
   becomes brighter while its black and white stay.
   A negative element gives 0, in float images a NaN. The rest of the image is computed all the same, and the function
   returns the warning StatusSqrtNegative. */
QRAI_API(StatusCode) qraiSqrt_8u_C1RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_8u_C1IRSfs(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_8u_C3RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_8u_C3IRSfs(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_8u_AC4IRSfs(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_16u_C1RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_16u_C1IRSfs(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_16u_C3RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_16u_C3IRSfs(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_16u_AC4RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_16u_AC4IRSfs(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_16s_C1RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_16s_C1IRSfs(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_16s_C3RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_16s_C3IRSfs(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_16s_AC4RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_16s_AC4IRSfs(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSqrt_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSqrt_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSqrt_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSqrt_32f_C4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSqrt_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSqrt_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);

/* Divides the SECOND image by the FIRST: dst = src2 / src1, scaled by scaleFactor; in place srcDst = srcDst / src. Complex
   pixels are divided as complex numbers.
   Dividing by 0 gives the highest value, for negative elements the lowest, and for 0 itself 0; in float images an infinity or a
   NaN; in complex images 0 or, for floats, NaNs. The rest of the image is computed all the same, and the function returns the
   warning StatusDivisionByZeroElement.
   Quotients in 16-bit images that lie within a few thousandths of a half may be rounded the other way: qraiDiv_Round is exact. */
QRAI_API(StatusCode) qraiDiv_8u_C1RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_8u_C1IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_8u_C3RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_8u_C3IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_8u_C4RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_8u_C4IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_8u_AC4RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_8u_AC4IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16u_C1RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16u_C1IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16u_C3RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16u_C3IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16u_C4RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16u_C4IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16u_AC4RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16u_AC4IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16s_C1RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16s_C1IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16s_C3RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16s_C3IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16s_C4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16s_C4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16s_AC4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16s_AC4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDiv_32f_C1IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDiv_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDiv_32f_C3IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDiv_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDiv_32f_C4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDiv_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDiv_32f_AC4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDiv_16sc_C1RSfs(const Complex16s* pSrc1, int src1Step, const Complex16s* pSrc2, int src2Step, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16sc_C1IRSfs(const Complex16s* pSrc, int srcStep, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16sc_C3RSfs(const Complex16s* pSrc1, int src1Step, const Complex16s* pSrc2, int src2Step, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16sc_C3IRSfs(const Complex16s* pSrc, int srcStep, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16sc_AC4RSfs(const Complex16s* pSrc1, int src1Step, const Complex16s* pSrc2, int src2Step, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16sc_AC4IRSfs(const Complex16s* pSrc, int srcStep, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_32sc_C1RSfs(const Complex32s* pSrc1, int src1Step, const Complex32s* pSrc2, int src2Step, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_32sc_C1IRSfs(const Complex32s* pSrc, int srcStep, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_32sc_C3RSfs(const Complex32s* pSrc1, int src1Step, const Complex32s* pSrc2, int src2Step, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_32sc_C3IRSfs(const Complex32s* pSrc, int srcStep, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_32sc_AC4RSfs(const Complex32s* pSrc1, int src1Step, const Complex32s* pSrc2, int src2Step, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_32sc_AC4IRSfs(const Complex32s* pSrc, int srcStep, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_32fc_C1R(const Complex32f* pSrc1, int src1Step, const Complex32f* pSrc2, int src2Step, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDiv_32fc_C1IR(const Complex32f* pSrc, int srcStep, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDiv_32fc_C3R(const Complex32f* pSrc1, int src1Step, const Complex32f* pSrc2, int src2Step, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDiv_32fc_C3IR(const Complex32f* pSrc, int srcStep, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDiv_32fc_AC4R(const Complex32f* pSrc1, int src1Step, const Complex32f* pSrc2, int src2Step, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDiv_32fc_AC4IR(const Complex32f* pSrc, int srcStep, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);

/* Divides like qraiDiv, and rounds the exact quotient by roundMode, one of the RoundMode codes: toward zero, or to the
   nearest integer with halves to the even one or away from zero. */
QRAI_API(StatusCode) qraiDiv_Round_8u_C1RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_8u_C1IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_8u_C3RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_8u_C3IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_8u_C4RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_8u_C4IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_8u_AC4RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_8u_AC4IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16u_C1RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16u_C1IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16u_C3RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16u_C3IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16u_C4RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16u_C4IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16u_AC4RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16u_AC4IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16s_C1RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16s_C1IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16s_C3RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16s_C3IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16s_C4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16s_C4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16s_AC4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16s_AC4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int roundMode, int scaleFactor);

/* The natural logarithm of every element, scaled by scaleFactor: with -5, an integer image holds thirty-seconds.
   An element that isn't positive gives the lowest value of its type, in float images minus infinity for 0 and a NaN for
   negative elements. The rest of the image is computed all the same, and the function returns the warning StatusLnZero or
   StatusLnNegative, by the first such element.
   16s images with a scaleFactor of -1 are computed roughly: the results may be off by one. */
QRAI_API(StatusCode) qraiLn_8u_C1RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiLn_8u_C1IRSfs(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiLn_8u_C3RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiLn_8u_C3IRSfs(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiLn_16u_C1RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiLn_16u_C1IRSfs(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiLn_16u_C3RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiLn_16u_C3IRSfs(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiLn_16s_C1RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiLn_16s_C1IRSfs(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiLn_16s_C3RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiLn_16s_C3IRSfs(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiLn_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiLn_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiLn_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiLn_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);

/* e to the power of every element, scaled by scaleFactor; a half is rounded up. */
QRAI_API(StatusCode) qraiExp_8u_C1RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiExp_8u_C1IRSfs(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiExp_8u_C3RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiExp_8u_C3IRSfs(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiExp_16u_C1RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiExp_16u_C1IRSfs(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiExp_16u_C3RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiExp_16u_C3IRSfs(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiExp_16s_C1RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiExp_16s_C1IRSfs(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiExp_16s_C3RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiExp_16s_C3IRSfs(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiExp_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiExp_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiExp_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiExp_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);

/* Add noise to an image, in place. The numbers depend only on the seed, the region's size and the layout, so that noise
   can be repeated. pSeed points to any number; on return it holds the seed for a next call.

   Uniform: numbers between low and high, each as likely as any other.
   Gauss: normally distributed numbers of the given mean and standard deviation.
   For integer images a number loses its fraction before it is added, and the sum is saturated. */
QRAI_API(StatusCode) qraiAddRandUniform_Direct_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t low, uint8_t high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t low, uint8_t high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t low, uint8_t high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t low, uint8_t high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t low, int16_t high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t low, int16_t high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_16s_C4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t low, int16_t high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t low, int16_t high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t low, uint16_t high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t low, uint16_t high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t low, uint16_t high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t low, uint16_t high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float low, float high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float low, float high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_32f_C4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float low, float high, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandUniform_Direct_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float low, float high, uint32_t* pSeed);

QRAI_API(StatusCode) qraiAddRandGauss_Direct_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t mean, uint8_t stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t mean, uint8_t stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t mean, uint8_t stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t mean, uint8_t stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t mean, int16_t stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t mean, int16_t stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_16s_C4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t mean, int16_t stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t mean, int16_t stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t mean, uint16_t stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t mean, uint16_t stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t mean, uint16_t stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t mean, uint16_t stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float mean, float stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float mean, float stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_32f_C4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float mean, float stdDev, uint32_t* pSeed);
QRAI_API(StatusCode) qraiAddRandGauss_Direct_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float mean, float stdDev, uint32_t* pSeed);

/* The dot product of two images: the sum of the products of their elements, one for each channel. pDp receives 1, 3 or 4
   sums; AC4 images have 3. The sums are formed pixel by pixel in double precision, so they are exact as long as they are
   whole numbers below 2^53. A step of 0 counts as a bad size. hint is not used. */
QRAI_API(StatusCode) qraiDotProd_8u64f_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_8u64f_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_8u64f_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_8u64f_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_8s64f_C1R(const int8_t* pSrc1, int src1Step, const int8_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_8s64f_C3R(const int8_t* pSrc1, int src1Step, const int8_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_8s64f_C4R(const int8_t* pSrc1, int src1Step, const int8_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_8s64f_AC4R(const int8_t* pSrc1, int src1Step, const int8_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_16u64f_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_16u64f_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_16u64f_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_16u64f_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_16s64f_C1R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_16s64f_C3R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_16s64f_C4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_16s64f_AC4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_32u64f_C1R(const uint32_t* pSrc1, int src1Step, const uint32_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_32u64f_C3R(const uint32_t* pSrc1, int src1Step, const uint32_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_32u64f_C4R(const uint32_t* pSrc1, int src1Step, const uint32_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_32u64f_AC4R(const uint32_t* pSrc1, int src1Step, const uint32_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_32s64f_C1R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_32s64f_C3R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_32s64f_C4R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_32s64f_AC4R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, RoiSize roiSize, double* pDp);
QRAI_API(StatusCode) qraiDotProd_32f64f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pDp, int hint);
QRAI_API(StatusCode) qraiDotProd_32f64f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pDp, int hint);
QRAI_API(StatusCode) qraiDotProd_32f64f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pDp, int hint);
QRAI_API(StatusCode) qraiDotProd_32f64f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pDp, int hint);

/* The weighted sum of numRows rows of len elements: pDst[i] = pWeight[0] * ppSrcRow[0][i] + pWeight[1] * ppSrcRow[1][i] + ...
   With floats the running sum is rounded to a float after every row, and a first weight of 0 gives 0 whatever the row holds. */
QRAI_API(StatusCode) qraiDotProdCol_32f_L2(const float* const* ppSrcRow, const float* pWeight, int numRows, float* pDst, int len);
QRAI_API(StatusCode) qraiDotProdCol_64f_L2(const double* const* ppSrcRow, const double* pWeight, int numRows, double* pDst, int len);

/* Adds a constant to an image: dst = src + value, scaled by scaleFactor. The constant is one value for C1 images; for others
   it is an array with one value for each channel: three for C3 and AC4, four for C4.
   32sc images of several channels round halves away from zero, not to the even neighbour. */
QRAI_API(StatusCode) qraiAddC_8u_C1RSfs(const uint8_t* pSrc, int srcStep, uint8_t value, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_8u_C1IRSfs(uint8_t value, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_8u_C3RSfs(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_8u_C3IRSfs(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_8u_C4RSfs(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_8u_C4IRSfs(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_8u_AC4IRSfs(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_16s_C1RSfs(const int16_t* pSrc, int srcStep, int16_t value, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_16s_C1IRSfs(int16_t value, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_16s_C3RSfs(const int16_t* pSrc, int srcStep, const int16_t* pValue, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_16s_C3IRSfs(const int16_t* pValue, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_16s_C4RSfs(const int16_t* pSrc, int srcStep, const int16_t* pValue, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_16s_C4IRSfs(const int16_t* pValue, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_16s_AC4RSfs(const int16_t* pSrc, int srcStep, const int16_t* pValue, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_16s_AC4IRSfs(const int16_t* pValue, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_16u_C1RSfs(const uint16_t* pSrc, int srcStep, uint16_t value, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_16u_C1IRSfs(uint16_t value, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_16u_C3RSfs(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_16u_C3IRSfs(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_16u_C4RSfs(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_16u_C4IRSfs(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_16u_AC4RSfs(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_16u_AC4IRSfs(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_32f_C1R(const float* pSrc, int srcStep, float value, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAddC_32f_C1IR(float value, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAddC_32f_C3R(const float* pSrc, int srcStep, const float* pValue, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAddC_32f_C3IR(const float* pValue, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAddC_32f_C4R(const float* pSrc, int srcStep, const float* pValue, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAddC_32f_C4IR(const float* pValue, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAddC_32f_AC4R(const float* pSrc, int srcStep, const float* pValue, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAddC_32f_AC4IR(const float* pValue, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAddC_32fc_C1R(const Complex32f* pSrc, int srcStep, Complex32f value, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAddC_32fc_C1IR(Complex32f value, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAddC_32fc_C3R(const Complex32f* pSrc, int srcStep, const Complex32f* pValue, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAddC_32fc_C3IR(const Complex32f* pValue, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAddC_32fc_AC4R(const Complex32f* pSrc, int srcStep, const Complex32f* pValue, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAddC_32fc_AC4IR(const Complex32f* pValue, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAddC_16sc_C1RSfs(const Complex16s* pSrc, int srcStep, Complex16s value, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_16sc_C1IRSfs(Complex16s value, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_16sc_C3RSfs(const Complex16s* pSrc, int srcStep, const Complex16s* pValue, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_16sc_C3IRSfs(const Complex16s* pValue, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_16sc_AC4RSfs(const Complex16s* pSrc, int srcStep, const Complex16s* pValue, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_16sc_AC4IRSfs(const Complex16s* pValue, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_32sc_C1RSfs(const Complex32s* pSrc, int srcStep, Complex32s value, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_32sc_C1IRSfs(Complex32s value, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_32sc_C3RSfs(const Complex32s* pSrc, int srcStep, const Complex32s* pValue, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_32sc_C3IRSfs(const Complex32s* pValue, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_32sc_AC4RSfs(const Complex32s* pSrc, int srcStep, const Complex32s* pValue, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiAddC_32sc_AC4IRSfs(const Complex32s* pValue, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);

/* Subtracts a constant from an image: dst = src - value, scaled by scaleFactor. Unsigned results below 0 become 0.
   Constants and halves are as for qraiAddC. */
QRAI_API(StatusCode) qraiSubC_8u_C1RSfs(const uint8_t* pSrc, int srcStep, uint8_t value, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_8u_C1IRSfs(uint8_t value, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_8u_C3RSfs(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_8u_C3IRSfs(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_8u_C4RSfs(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_8u_C4IRSfs(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_8u_AC4IRSfs(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_16s_C1RSfs(const int16_t* pSrc, int srcStep, int16_t value, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_16s_C1IRSfs(int16_t value, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_16s_C3RSfs(const int16_t* pSrc, int srcStep, const int16_t* pValue, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_16s_C3IRSfs(const int16_t* pValue, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_16s_C4RSfs(const int16_t* pSrc, int srcStep, const int16_t* pValue, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_16s_C4IRSfs(const int16_t* pValue, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_16s_AC4RSfs(const int16_t* pSrc, int srcStep, const int16_t* pValue, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_16s_AC4IRSfs(const int16_t* pValue, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_16u_C1RSfs(const uint16_t* pSrc, int srcStep, uint16_t value, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_16u_C1IRSfs(uint16_t value, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_16u_C3RSfs(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_16u_C3IRSfs(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_16u_C4RSfs(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_16u_C4IRSfs(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_16u_AC4RSfs(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_16u_AC4IRSfs(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_32f_C1R(const float* pSrc, int srcStep, float value, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSubC_32f_C1IR(float value, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSubC_32f_C3R(const float* pSrc, int srcStep, const float* pValue, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSubC_32f_C3IR(const float* pValue, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSubC_32f_C4R(const float* pSrc, int srcStep, const float* pValue, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSubC_32f_C4IR(const float* pValue, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSubC_32f_AC4R(const float* pSrc, int srcStep, const float* pValue, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSubC_32f_AC4IR(const float* pValue, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSubC_32fc_C1R(const Complex32f* pSrc, int srcStep, Complex32f value, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSubC_32fc_C1IR(Complex32f value, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSubC_32fc_C3R(const Complex32f* pSrc, int srcStep, const Complex32f* pValue, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSubC_32fc_C3IR(const Complex32f* pValue, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSubC_32fc_AC4R(const Complex32f* pSrc, int srcStep, const Complex32f* pValue, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSubC_32fc_AC4IR(const Complex32f* pValue, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSubC_16sc_C1RSfs(const Complex16s* pSrc, int srcStep, Complex16s value, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_16sc_C1IRSfs(Complex16s value, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_16sc_C3RSfs(const Complex16s* pSrc, int srcStep, const Complex16s* pValue, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_16sc_C3IRSfs(const Complex16s* pValue, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_16sc_AC4RSfs(const Complex16s* pSrc, int srcStep, const Complex16s* pValue, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_16sc_AC4IRSfs(const Complex16s* pValue, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_32sc_C1RSfs(const Complex32s* pSrc, int srcStep, Complex32s value, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_32sc_C1IRSfs(Complex32s value, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_32sc_C3RSfs(const Complex32s* pSrc, int srcStep, const Complex32s* pValue, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_32sc_C3IRSfs(const Complex32s* pValue, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_32sc_AC4RSfs(const Complex32s* pSrc, int srcStep, const Complex32s* pValue, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSubC_32sc_AC4IRSfs(const Complex32s* pValue, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);

/* Multiplies an image by a constant: dst = src * value, scaled by scaleFactor. To multiply an integer image by a fraction,
   give its numerator and the power of two below it: 3 with a scale factor of 2 is 3/4.
   Constants and halves are as for qraiAddC; complex pixels are multiplied as complex numbers. */
QRAI_API(StatusCode) qraiMulC_8u_C1RSfs(const uint8_t* pSrc, int srcStep, uint8_t value, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_8u_C1IRSfs(uint8_t value, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_8u_C3RSfs(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_8u_C3IRSfs(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_8u_C4RSfs(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_8u_C4IRSfs(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_8u_AC4IRSfs(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16s_C1RSfs(const int16_t* pSrc, int srcStep, int16_t value, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16s_C1IRSfs(int16_t value, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16s_C3RSfs(const int16_t* pSrc, int srcStep, const int16_t* pValue, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16s_C3IRSfs(const int16_t* pValue, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16s_C4RSfs(const int16_t* pSrc, int srcStep, const int16_t* pValue, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16s_C4IRSfs(const int16_t* pValue, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16s_AC4RSfs(const int16_t* pSrc, int srcStep, const int16_t* pValue, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16s_AC4IRSfs(const int16_t* pValue, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16u_C1RSfs(const uint16_t* pSrc, int srcStep, uint16_t value, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16u_C1IRSfs(uint16_t value, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16u_C3RSfs(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16u_C3IRSfs(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16u_C4RSfs(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16u_C4IRSfs(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16u_AC4RSfs(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16u_AC4IRSfs(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16sc_C1RSfs(const Complex16s* pSrc, int srcStep, Complex16s value, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16sc_C1IRSfs(Complex16s value, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16sc_C3RSfs(const Complex16s* pSrc, int srcStep, const Complex16s* pValue, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16sc_C3IRSfs(const Complex16s* pValue, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16sc_AC4RSfs(const Complex16s* pSrc, int srcStep, const Complex16s* pValue, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16sc_AC4IRSfs(const Complex16s* pValue, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_32sc_C1RSfs(const Complex32s* pSrc, int srcStep, Complex32s value, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_32sc_C1IRSfs(Complex32s value, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_32sc_C3RSfs(const Complex32s* pSrc, int srcStep, const Complex32s* pValue, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_32sc_C3IRSfs(const Complex32s* pValue, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_32sc_AC4RSfs(const Complex32s* pSrc, int srcStep, const Complex32s* pValue, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_32sc_AC4IRSfs(const Complex32s* pValue, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_32f_C1R(const float* pSrc, int srcStep, float value, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulC_32f_C1IR(float value, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulC_32f_C3R(const float* pSrc, int srcStep, const float* pValue, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulC_32f_C3IR(const float* pValue, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulC_32f_C4R(const float* pSrc, int srcStep, const float* pValue, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulC_32f_C4IR(const float* pValue, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulC_32f_AC4R(const float* pSrc, int srcStep, const float* pValue, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulC_32f_AC4IR(const float* pValue, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulC_32fc_C1R(const Complex32f* pSrc, int srcStep, Complex32f value, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulC_32fc_C1IR(Complex32f value, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulC_32fc_C3R(const Complex32f* pSrc, int srcStep, const Complex32f* pValue, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulC_32fc_C3IR(const Complex32f* pValue, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulC_32fc_AC4R(const Complex32f* pSrc, int srcStep, const Complex32f* pValue, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulC_32fc_AC4IR(const Complex32f* pValue, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);

/* Divides an image by a constant: dst = src / value, scaled by scaleFactor. Constants are as for qraiAddC; complex pixels are
   divided as complex numbers. The function refuses a constant of 0 with StatusDivisionByZero.
   Float images are multiplied by the reciprocal of the constant, rounded to a float: the last bit may differ from that of the
   quotient. 16-bit images treat halves as qraiDiv does. */
QRAI_API(StatusCode) qraiDivC_8u_C1RSfs(const uint8_t* pSrc, int srcStep, uint8_t value, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_8u_C1IRSfs(uint8_t value, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_8u_C3RSfs(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_8u_C3IRSfs(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_8u_C4RSfs(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_8u_C4IRSfs(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_8u_AC4IRSfs(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_16s_C1RSfs(const int16_t* pSrc, int srcStep, int16_t value, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_16s_C1IRSfs(int16_t value, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_16s_C3RSfs(const int16_t* pSrc, int srcStep, const int16_t* pValue, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_16s_C3IRSfs(const int16_t* pValue, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_16s_C4RSfs(const int16_t* pSrc, int srcStep, const int16_t* pValue, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_16s_C4IRSfs(const int16_t* pValue, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_16s_AC4RSfs(const int16_t* pSrc, int srcStep, const int16_t* pValue, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_16s_AC4IRSfs(const int16_t* pValue, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_16u_C1RSfs(const uint16_t* pSrc, int srcStep, uint16_t value, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_16u_C1IRSfs(uint16_t value, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_16u_C3RSfs(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_16u_C3IRSfs(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_16u_C4RSfs(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_16u_C4IRSfs(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_16u_AC4RSfs(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_16u_AC4IRSfs(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_16sc_C1RSfs(const Complex16s* pSrc, int srcStep, Complex16s value, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_16sc_C1IRSfs(Complex16s value, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_16sc_C3RSfs(const Complex16s* pSrc, int srcStep, const Complex16s* pValue, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_16sc_C3IRSfs(const Complex16s* pValue, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_16sc_AC4RSfs(const Complex16s* pSrc, int srcStep, const Complex16s* pValue, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_16sc_AC4IRSfs(const Complex16s* pValue, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_32sc_C1RSfs(const Complex32s* pSrc, int srcStep, Complex32s value, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_32sc_C1IRSfs(Complex32s value, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_32sc_C3RSfs(const Complex32s* pSrc, int srcStep, const Complex32s* pValue, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_32sc_C3IRSfs(const Complex32s* pValue, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_32sc_AC4RSfs(const Complex32s* pSrc, int srcStep, const Complex32s* pValue, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_32sc_AC4IRSfs(const Complex32s* pValue, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_32f_C1R(const float* pSrc, int srcStep, float value, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDivC_32f_C1IR(float value, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDivC_32f_C3R(const float* pSrc, int srcStep, const float* pValue, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDivC_32f_C3IR(const float* pValue, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDivC_32f_C4R(const float* pSrc, int srcStep, const float* pValue, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDivC_32f_C4IR(const float* pValue, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDivC_32f_AC4R(const float* pSrc, int srcStep, const float* pValue, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDivC_32f_AC4IR(const float* pValue, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDivC_32fc_C1R(const Complex32f* pSrc, int srcStep, Complex32f value, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDivC_32fc_C1IR(Complex32f value, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDivC_32fc_C3R(const Complex32f* pSrc, int srcStep, const Complex32f* pValue, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDivC_32fc_C3IR(const Complex32f* pValue, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDivC_32fc_AC4R(const Complex32f* pSrc, int srcStep, const Complex32f* pValue, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDivC_32fc_AC4IR(const Complex32f* pValue, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);

/* Multiplies an image by a constant that stands for 0 to 1, as the highest value (255 or 65535) stands for 1:
   dst = src * value / highest, rounded down. Constants are as for qraiAddC. */
QRAI_API(StatusCode) qraiMulCScale_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t value, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulCScale_8u_C1IR(uint8_t value, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulCScale_8u_C3R(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulCScale_8u_C3IR(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulCScale_8u_C4R(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulCScale_8u_C4IR(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulCScale_8u_AC4R(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulCScale_8u_AC4IR(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulCScale_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t value, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulCScale_16u_C1IR(uint16_t value, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulCScale_16u_C3R(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulCScale_16u_C3IR(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulCScale_16u_C4R(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulCScale_16u_C4IR(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulCScale_16u_AC4R(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulCScale_16u_AC4IR(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);

QRAI_END_DECLARATIONS

#endif
