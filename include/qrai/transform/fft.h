/* Fourier transforms of images whose width W and height H are powers of two; <qrai/transform/dft.h> has those of any size.
   The forward transform of an image f is its spectrum

       F(u, v) = s * the sum over all x and y of f(x, y) exp(-2 pi i (u x / W + v y / H)),

   and the inverse transform is the same with a positive exponent. The scale s is set by an FFTNormFlag. All arithmetic is in
   single precision: the error of a spectrum, as the root of its sum of squares, stays within 5e-7 of the spectrum's own.
   Sums may be formed before they are scaled, and must stay below half of the largest float.

   Half of the spectrum of a real image repeats the other half, so that W x H real numbers hold all of it.
   <qrai/transform/packed.h> shows this packed spectrum, which has the size and the channels of the image.

   A transform needs a plan for its size, which any number of threads may share, and a buffer, which they may not. For 512 x 256
   pixels:

       FFT2DPlan_R_32f* plan;
       int bufferSize;
       qraiFFTInitAlloc_R_32f(&plan, 9, 8, FFTNormFlagDivInvByN, AlgorithmHintNone);
       qraiFFTGetBufSize_R_32f(plan, &bufferSize);
       uint8_t* buffer = malloc(bufferSize);
       qraiFFTFwd_RToPack_32f_C1R(image, step, spectrum, step, plan, buffer);
       qraiFFTInv_PackToR_32f_C1R(spectrum, step, image, step, plan, buffer);
       free(buffer);
       qraiFFTFree_R_32f(plan);

   Or, with the plan in memory of the caller's:

       int planSize, initBufferSize, bufferSize;
       qraiFFTGetSize_R_32f(9, 8, FFTNormFlagDivInvByN, AlgorithmHintNone, &planSize, &initBufferSize, &bufferSize);
       FFT2DPlan_R_32f* plan = malloc(planSize);
       uint8_t* initBuffer = malloc(initBufferSize);
       qraiFFTInit_R_32f(9, 8, FFTNormFlagDivInvByN, AlgorithmHintNone, plan, initBuffer);
       free(initBuffer);

   Plans and buffers may lie at any address; a plan stays where it was built. Every function that is given a plan returns
   StatusContextMismatch if that is of another kind, or was never built. */
#ifndef QRAI_TRANSFORM_FFT_H
#define QRAI_TRANSFORM_FFT_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* FFTNormFlag: which direction is divided by the number of pixels, N = W H. With each of the first three, a forward and an
   inverse transform give back the image; with the last, N times the image. */
enum {
    FFTNormFlagDivFwdByN = 1,
    FFTNormFlagDivInvByN = 2,
    FFTNormFlagDivBySqrtN = 4, /* both, by the square root of N */
    FFTNormFlagNoDiv = 8
};

/* Plans, which only the library reads: for real images, for complex ones, and for images of integers. */
typedef struct FFT2DPlan_R_32f FFT2DPlan_R_32f;
typedef struct FFT2DPlan_C_32fc FFT2DPlan_C_32fc;
typedef struct FFT2DPlan_R_32s FFT2DPlan_R_32s;

/* Report how many bytes a plan for 2^orderX x 2^orderY pixels needs, how many Init needs while it builds the plan, and how
   many the buffer of a transform. flag is an FFTNormFlag; the hint changes nothing.
   Return StatusNormFlagBad for any other flag, and StatusFFTOrderBad for an order that is negative, or so large that an int
   can't report a size. */
QRAI_API(StatusCode) qraiFFTGetSize_R_32f(int orderX, int orderY, int flag, int hint, int* pPlanSize, int* pInitBufferSize, int* pBufferSize);
QRAI_API(StatusCode) qraiFFTGetSize_C_32fc(int orderX, int orderY, int flag, int hint, int* pPlanSize, int* pInitBufferSize, int* pBufferSize);

/* Build a plan in pPlan. pInitBuffer is free again afterwards, and may be null if its size is 0.
   Return the statuses of GetSize. */
QRAI_API(StatusCode) qraiFFTInit_R_32f(int orderX, int orderY, int flag, int hint, FFT2DPlan_R_32f* pPlan, uint8_t* pInitBuffer);
QRAI_API(StatusCode) qraiFFTInit_C_32fc(int orderX, int orderY, int flag, int hint, FFT2DPlan_C_32fc* pPlan, uint8_t* pInitBuffer);

/* Allocate a plan and build it. Return the statuses of GetSize, and StatusNoMemory. */
QRAI_API(StatusCode) qraiFFTInitAlloc_R_32f(FFT2DPlan_R_32f** ppPlan, int orderX, int orderY, int flag, int hint);
QRAI_API(StatusCode) qraiFFTInitAlloc_C_32fc(FFT2DPlan_C_32fc** ppPlan, int orderX, int orderY, int flag, int hint);
QRAI_API(StatusCode) qraiFFTInitAlloc_R_32s(FFT2DPlan_R_32s** ppPlan, int orderX, int orderY, int flag, int hint);

/* Free a plan that InitAlloc has made. Return StatusContextMismatch, and free nothing, for one that Init has built. */
QRAI_API(StatusCode) qraiFFTFree_R_32f(FFT2DPlan_R_32f* pPlan);
QRAI_API(StatusCode) qraiFFTFree_C_32fc(FFT2DPlan_C_32fc* pPlan);
QRAI_API(StatusCode) qraiFFTFree_R_32s(FFT2DPlan_R_32s* pPlan);

/* Report how many bytes the buffer of a transform needs, in any layout. */
QRAI_API(StatusCode) qraiFFTGetBufSize_R_32f(const FFT2DPlan_R_32f* pPlan, int* pSize);
QRAI_API(StatusCode) qraiFFTGetBufSize_C_32fc(const FFT2DPlan_C_32fc* pPlan, int* pSize);
QRAI_API(StatusCode) qraiFFTGetBufSize_R_32s(const FFT2DPlan_R_32s* pPlan, int* pSize);

/* From a real image to its packed spectrum, and back. The images have the plan's size and positive steps, and are the same
   or don't overlap; the result has the same bits in both cases. The rows of the destination mustn't overlap either: with a step
   that is too short, what it holds depends on the processor. A call that is given a buffer allocates nothing. With a null
   pBuffer it allocates one for itself, and may return StatusNoMemory. */
QRAI_API(StatusCode) qraiFFTFwd_RToPack_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, const FFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFFTFwd_RToPack_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, const FFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFFTFwd_RToPack_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, const FFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFFTFwd_RToPack_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, const FFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFFTFwd_RToPack_32f_C1IR(float* pSrcDst, int srcDstStep, const FFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFFTFwd_RToPack_32f_C3IR(float* pSrcDst, int srcDstStep, const FFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFFTFwd_RToPack_32f_C4IR(float* pSrcDst, int srcDstStep, const FFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFFTFwd_RToPack_32f_AC4IR(float* pSrcDst, int srcDstStep, const FFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFFTInv_PackToR_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, const FFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFFTInv_PackToR_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, const FFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFFTInv_PackToR_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, const FFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFFTInv_PackToR_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, const FFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFFTInv_PackToR_32f_C1IR(float* pSrcDst, int srcDstStep, const FFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFFTInv_PackToR_32f_C3IR(float* pSrcDst, int srcDstStep, const FFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFFTInv_PackToR_32f_C4IR(float* pSrcDst, int srcDstStep, const FFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFFTInv_PackToR_32f_AC4IR(float* pSrcDst, int srcDstStep, const FFT2DPlan_R_32f* pPlan, uint8_t* pBuffer);

/* The same for complex images. Pixel (u, v) of the spectrum is F(u, v). */
QRAI_API(StatusCode) qraiFFTFwd_CToC_32fc_C1R(const Complex32f* pSrc, int srcStep, Complex32f* pDst, int dstStep, const FFT2DPlan_C_32fc* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFFTInv_CToC_32fc_C1R(const Complex32f* pSrc, int srcStep, Complex32f* pDst, int dstStep, const FFT2DPlan_C_32fc* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFFTFwd_CToC_32fc_C1IR(Complex32f* pSrcDst, int srcDstStep, const FFT2DPlan_C_32fc* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFFTInv_CToC_32fc_C1IR(Complex32f* pSrcDst, int srcDstStep, const FFT2DPlan_C_32fc* pPlan, uint8_t* pBuffer);

/* The same for images of bytes and packed spectra of integers. The transform is computed in single precision and scaled as
   the plan says; then each result is multiplied by 2^-scaleFactor, rounded to nearest, halves to even, and saturated.
   For images of any size, take a plan with FFTNormFlagDivBySqrtN, and a scaleFactor of -8 there and 8 back. Other choices can
   lose the detail to rounding, or bring large images back too dark, since F(0, 0), the sum of all pixels, saturates. */
QRAI_API(StatusCode) qraiFFTFwd_RToPack_8u32s_C1RSfs(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, const FFT2DPlan_R_32s* pPlan, int scaleFactor, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFFTFwd_RToPack_8u32s_C3RSfs(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, const FFT2DPlan_R_32s* pPlan, int scaleFactor, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFFTFwd_RToPack_8u32s_C4RSfs(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, const FFT2DPlan_R_32s* pPlan, int scaleFactor, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFFTFwd_RToPack_8u32s_AC4RSfs(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, const FFT2DPlan_R_32s* pPlan, int scaleFactor, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFFTInv_PackToR_32s8u_C1RSfs(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, const FFT2DPlan_R_32s* pPlan, int scaleFactor, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFFTInv_PackToR_32s8u_C3RSfs(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, const FFT2DPlan_R_32s* pPlan, int scaleFactor, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFFTInv_PackToR_32s8u_C4RSfs(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, const FFT2DPlan_R_32s* pPlan, int scaleFactor, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFFTInv_PackToR_32s8u_AC4RSfs(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, const FFT2DPlan_R_32s* pPlan, int scaleFactor, uint8_t* pBuffer);

QRAI_END_DECLARATIONS

#endif
