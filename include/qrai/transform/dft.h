/* Fourier transforms of images of any size. <qrai/transform/fft.h> tells what they compute and shows the order of the calls:
   all of it holds here, with a width and a height in place of the two orders. Sides whose prime factors are 2, 3, 5 and 7 are
   the fastest; those with a large prime factor take several times as long, and errors then stay within 1.5e-6.
   <qrai/transform/packed.h> shows the packed spectrum of a real image. */
#ifndef QRAI_TRANSFORM_DFT_H
#define QRAI_TRANSFORM_DFT_H

#include <qrai/transform/fft.h>

QRAI_BEGIN_DECLARATIONS

/* Plans, which only the library reads: for real images, for complex ones, and for images of integers. */
typedef struct DFT2DPlan_R_32f DFT2DPlan_R_32f;
typedef struct DFT2DPlan_C_32fc DFT2DPlan_C_32fc;
typedef struct DFT2DPlan_R_32s DFT2DPlan_R_32s;

/* Report how many bytes a plan needs, how many Init needs while it builds the plan, and how many the buffer of a transform.
   flag is an FFTNormFlag; the hint changes nothing.
   Return StatusNormFlagBad for any other flag, and StatusBadSize also where an int can't report a size; but
   StatusFFTOrderBad for a power of two from 2^28 on, or as the width of a real image from 2^29 on. */
QRAI_API(StatusCode) qraiDFTGetSize_R_32f(int width, int height, int flag, int hint, int* pPlanSize, int* pInitBufferSize, int* pBufferSize);
QRAI_API(StatusCode) qraiDFTGetSize_C_32fc(int width, int height, int flag, int hint, int* pPlanSize, int* pInitBufferSize, int* pBufferSize);

/* Build a plan in pPlan. pInitBuffer is free again afterwards, and may be null if its size is 0.
   Return the statuses of GetSize. */
QRAI_API(StatusCode) qraiDFTInit_R_32f(int width, int height, int flag, int hint, DFT2DPlan_R_32f* pPlan, uint8_t* pInitBuffer);
QRAI_API(StatusCode) qraiDFTInit_C_32fc(int width, int height, int flag, int hint, DFT2DPlan_C_32fc* pPlan, uint8_t* pInitBuffer);

/* Allocate a plan and build it. Return the statuses of GetSize, and StatusNoMemory. */
QRAI_API(StatusCode) qraiDFTInitAlloc_R_32f(DFT2DPlan_R_32f** ppPlan, int width, int height, int flag, int hint);
QRAI_API(StatusCode) qraiDFTInitAlloc_C_32fc(DFT2DPlan_C_32fc** ppPlan, int width, int height, int flag, int hint);
QRAI_API(StatusCode) qraiDFTInitAlloc_R_32s(DFT2DPlan_R_32s** ppPlan, int width, int height, int flag, int hint);

/* Free a plan that InitAlloc has made. Return StatusContextMismatch, and free nothing, for one that Init has built. */
QRAI_API(StatusCode) qraiDFTFree_R_32f(DFT2DPlan_R_32f* pPlan);
QRAI_API(StatusCode) qraiDFTFree_C_32fc(DFT2DPlan_C_32fc* pPlan);
QRAI_API(StatusCode) qraiDFTFree_R_32s(DFT2DPlan_R_32s* pPlan);

/* Report how many bytes the buffer of a transform with this plan needs, in any layout. That may be less than GetSize says. */
QRAI_API(StatusCode) qraiDFTGetBufSize_R_32f(const DFT2DPlan_R_32f* pPlan, int* pSize);
QRAI_API(StatusCode) qraiDFTGetBufSize_C_32fc(const DFT2DPlan_C_32fc* pPlan, int* pSize);
QRAI_API(StatusCode) qraiDFTGetBufSize_R_32s(const DFT2DPlan_R_32s* pPlan, int* pSize);

/* From a real image to its packed spectrum, and back. With a null pBuffer they may return StatusNoMemory. */
QRAI_API(StatusCode) qraiDFTFwd_RToPack_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, const DFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDFTFwd_RToPack_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, const DFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDFTFwd_RToPack_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, const DFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDFTFwd_RToPack_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, const DFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDFTFwd_RToPack_32f_C1IR(float* pSrcDst, int srcDstStep, const DFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDFTFwd_RToPack_32f_C3IR(float* pSrcDst, int srcDstStep, const DFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDFTFwd_RToPack_32f_C4IR(float* pSrcDst, int srcDstStep, const DFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDFTFwd_RToPack_32f_AC4IR(float* pSrcDst, int srcDstStep, const DFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDFTInv_PackToR_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, const DFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDFTInv_PackToR_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, const DFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDFTInv_PackToR_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, const DFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDFTInv_PackToR_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, const DFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDFTInv_PackToR_32f_C1IR(float* pSrcDst, int srcDstStep, const DFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDFTInv_PackToR_32f_C3IR(float* pSrcDst, int srcDstStep, const DFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDFTInv_PackToR_32f_C4IR(float* pSrcDst, int srcDstStep, const DFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDFTInv_PackToR_32f_AC4IR(float* pSrcDst, int srcDstStep, const DFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);

/* The same for complex images. */
QRAI_API(StatusCode) qraiDFTFwd_CToC_32fc_C1R(const Complex32f* pSrc, int srcStep, Complex32f* pDst, int dstStep, const DFT2DPlan_C_32fc* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDFTInv_CToC_32fc_C1R(const Complex32f* pSrc, int srcStep, Complex32f* pDst, int dstStep, const DFT2DPlan_C_32fc* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDFTFwd_CToC_32fc_C1IR(Complex32f* pSrcDst, int srcDstStep, const DFT2DPlan_C_32fc* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDFTInv_CToC_32fc_C1IR(Complex32f* pSrcDst, int srcDstStep, const DFT2DPlan_C_32fc* pPlan, uint8_t* pBuffer);

/* The same for images of bytes and packed spectra of integers; <qrai/transform/fft.h> tells which flag and scaleFactor to take. */
QRAI_API(StatusCode) qraiDFTFwd_RToPack_8u32s_C1RSfs(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, const DFT2DPlan_R_32s* pPlan, int scaleFactor, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDFTFwd_RToPack_8u32s_C3RSfs(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, const DFT2DPlan_R_32s* pPlan, int scaleFactor, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDFTFwd_RToPack_8u32s_C4RSfs(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, const DFT2DPlan_R_32s* pPlan, int scaleFactor, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDFTFwd_RToPack_8u32s_AC4RSfs(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, const DFT2DPlan_R_32s* pPlan, int scaleFactor, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDFTInv_PackToR_32s8u_C1RSfs(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, const DFT2DPlan_R_32s* pPlan, int scaleFactor, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDFTInv_PackToR_32s8u_C3RSfs(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, const DFT2DPlan_R_32s* pPlan, int scaleFactor, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDFTInv_PackToR_32s8u_C4RSfs(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, const DFT2DPlan_R_32s* pPlan, int scaleFactor, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDFTInv_PackToR_32s8u_AC4RSfs(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, const DFT2DPlan_R_32s* pPlan, int scaleFactor, uint8_t* pBuffer);

QRAI_END_DECLARATIONS

#endif
