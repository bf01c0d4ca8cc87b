/* Products of packed spectra, frequency by frequency. <qrai/transform/packed.h> tells how a spectrum is packed.

   The region is the whole spectrum, and the result is packed too. The destination may be one of the sources, or both.
   Steps must be positive. */
#ifndef QRAI_TRANSFORM_SPECTRA_H
#define QRAI_TRANSFORM_SPECTRA_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* The complex product dst = src1 * src2; in place srcDst = src * srcDst. After forward transforms that don't divide, as with
   FFTNormFlagDivInvByN, it is the spectrum of the circular convolution of the two images. Each part is computed in double
   precision and then rounded to a float. */
QRAI_API(StatusCode) qraiMulPack_32f_C1IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulPack_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulPack_32f_C3IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulPack_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulPack_32f_C4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulPack_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulPack_32f_AC4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulPack_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);

/* The same for integers. The exact parts are multiplied by 2 to the power of -scaleFactor, rounded down, and saturated: unlike
   in other Sfs functions, 1.5 becomes 1 and -0.25 becomes -1. */
QRAI_API(StatusCode) qraiMulPack_16s_C1IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulPack_16s_C1RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulPack_16s_C3IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulPack_16s_C3RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulPack_16s_C4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulPack_16s_C4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulPack_16s_AC4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulPack_16s_AC4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulPack_32s_C1IRSfs(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulPack_32s_C1RSfs(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulPack_32s_C3IRSfs(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulPack_32s_C3RSfs(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulPack_32s_C4IRSfs(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulPack_32s_C4RSfs(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulPack_32s_AC4IRSfs(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulPack_32s_AC4RSfs(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);

/* The product with the conjugate of the second factor: dst = src1 * conj src2; in place srcDst = src * conj srcDst. After
   forward transforms that don't divide, it is the spectrum of the circular correlation of the two images. */
QRAI_API(StatusCode) qraiMulPackConj_32f_C1IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulPackConj_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulPackConj_32f_C3IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulPackConj_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulPackConj_32f_C4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulPackConj_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulPackConj_32f_AC4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulPackConj_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);

QRAI_END_DECLARATIONS

#endif
