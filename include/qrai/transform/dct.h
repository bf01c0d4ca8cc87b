/* Cosine transforms of images of floats, of any width W and height H; <qrai/transform/dct8x8.h> has those of small blocks of integers.
   The forward transform of an image f has, in column u of row v, the coefficient

       F(u, v) = c(u, W) c(v, H) * the sum over all x and y of f(x, y) cos((2 x + 1) u pi / (2 W)) cos((2 y + 1) v pi / (2 H)),

   where c(0, N) = sqrt(1 / N), and c(k, N) = sqrt(2 / N) otherwise. The inverse transform is the same sum over u and v, with the
   factors c inside it, and gives back the image. The arithmetic is in single precision: the error of a result, as the root of its
   sum of squares, stays within 5e-7 of the result's own. Regions of 8 x 8 pixels give what qraiDCT8x8Fwd_32f_C1 and its inverse give.
   Sides whose prime factors are 2, 3, 5 and 7 are the fastest; those with a large prime factor take several times as long, and errors
   then stay within 1.5e-6.

   A transform needs a plan for its size and its direction, which any number of threads may share, and a buffer, which they may not:

       DCT2DPlan_32f* plan;
       int bufferSize;
       qraiDCTFwdInitAlloc_32f(&plan, roiSize, AlgorithmHintNone);
       qraiDCTFwdGetBufSize_32f(plan, &bufferSize);
       uint8_t* buffer = malloc(bufferSize);
       qraiDCTFwd_32f_C1R(image, step, coefficients, step, plan, buffer);
       free(buffer);
       qraiDCTFwdFree_32f(plan);

   Or, with the plan in memory of the caller's:

       int planSize, initBufferSize, bufferSize;
       qraiDCTFwdGetSize_32f(roiSize, &planSize, &initBufferSize, &bufferSize);
       DCT2DPlan_32f* plan = malloc(planSize);
       uint8_t* initBuffer = malloc(initBufferSize);
       qraiDCTFwdInit_32f(plan, roiSize, initBuffer);
       free(initBuffer);

   Plans and buffers may lie at any address; a plan stays where it was built. Every function that is given a plan returns
   StatusContextMismatch if that is for the other direction, or was never built. */
#ifndef QRAI_TRANSFORM_DCT_H
#define QRAI_TRANSFORM_DCT_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* A plan, which only the library reads. */
typedef struct DCT2DPlan_32f DCT2DPlan_32f;

/* Report how many bytes a plan needs, how many Init needs while it builds the plan, and how many the buffer of a transform.
   Return StatusBadSize also for a side above 2^25 that is no power of two, and where an int can't report a size. */
QRAI_API(StatusCode) qraiDCTFwdGetSize_32f(RoiSize roiSize, int* pPlanSize, int* pInitBufSize, int* pWorkBufSize);
QRAI_API(StatusCode) qraiDCTInvGetSize_32f(RoiSize roiSize, int* pPlanSize, int* pInitBufSize, int* pWorkBufSize);

/* Build a plan in pPlan. pInitBuffer is free again afterwards, and may be null if its size is 0. */
QRAI_API(StatusCode) qraiDCTFwdInit_32f(DCT2DPlan_32f* pPlan, RoiSize roiSize, uint8_t* pInitBuffer);
QRAI_API(StatusCode) qraiDCTInvInit_32f(DCT2DPlan_32f* pPlan, RoiSize roiSize, uint8_t* pInitBuffer);

/* Allocate a plan and build it. The hint changes nothing. May return StatusNoMemory. */
QRAI_API(StatusCode) qraiDCTFwdInitAlloc_32f(DCT2DPlan_32f** ppPlan, RoiSize roiSize, int hint);
QRAI_API(StatusCode) qraiDCTInvInitAlloc_32f(DCT2DPlan_32f** ppPlan, RoiSize roiSize, int hint);

/* Report how many bytes the buffer of a transform with this plan needs, in any layout. That may be less than GetSize says. */
QRAI_API(StatusCode) qraiDCTFwdGetBufSize_32f(const DCT2DPlan_32f* pPlan, int* pSize);
QRAI_API(StatusCode) qraiDCTInvGetBufSize_32f(const DCT2DPlan_32f* pPlan, int* pSize);

/* Free a plan that InitAlloc has made. Return StatusContextMismatch, and free nothing, for one that Init has built. */
QRAI_API(StatusCode) qraiDCTFwdFree_32f(DCT2DPlan_32f* pPlan);
QRAI_API(StatusCode) qraiDCTInvFree_32f(DCT2DPlan_32f* pPlan);

/* Transform each channel by itself. The destination is the source, or doesn't overlap it; steps must be positive. pBuffer may be
   null: then the call allocates a buffer, unless it transforms 8 x 8 pixels of one channel, and may return StatusNoMemory. */
QRAI_API(StatusCode) qraiDCTFwd_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, const DCT2DPlan_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDCTFwd_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, const DCT2DPlan_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDCTFwd_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, const DCT2DPlan_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDCTFwd_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, const DCT2DPlan_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDCTInv_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, const DCT2DPlan_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDCTInv_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, const DCT2DPlan_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDCTInv_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, const DCT2DPlan_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiDCTInv_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, const DCT2DPlan_32f* pPlan, uint8_t* pBuffer);

QRAI_END_DECLARATIONS

#endif
