/* One level of a wavelet transform of floats, with filters of the caller's. The forward transform makes four subbands of W x H
   pixels of an image of 2 W x 2 H, and the inverse transform makes an image of them. Each subband has met one of two filters down
   the columns, and then one along the rows:

       subband         1         2         3         4
       columns        low       high      low       high
       rows           low       low       high      high

   A filter has len taps and an anchor, from 0 to len - 1. Of a line x it makes

       forward:   y[i] = the sum over k of taps[k] x[2 i + anchor - k]
       inverse:   y[i] = the sum over k of taps[k] x[(i + anchor - k) / 2], for the k that make i + anchor - k even

   and the inverse transform adds what it makes of the four subbands. Sums down the columns are rounded to single precision after
   each tap, the last tap first; those along the rows are computed in double precision.

   It is for the caller to choose inverse filters that undo the forward ones. Those of an orthogonal wavelet, with one anchor for
   both, are undone by the same taps in reverse order, with the anchor len - 1 - anchor. The 5/3 wavelet has these filters; those of
   the 9/7 wavelet have anchors of 4 in the forward transform and 3 in the inverse one:

                     low                     anchor     high                          anchor
       forward       {-1, 2, 6, 2, -1} / 8     2        {-1, 2, -1} / 2                 2
       inverse       {1, 2, 1} / 2             1        {-1, -2, 6, -2, -1} / 8         1

   They reach beyond the image and its subbands. Let qraiCopyWrapBorder_32f_C1IR fill that border, around the image before the
   forward transform and around each subband before the inverse one: replicated edges would come back damaged. For C3 images,
   give it widths and `left` times 3. The shortest filters need no border. Here they are, there and back:

       const float s = sqrtf(0.5f), low[] = {s, s}, high[] = {s, -s}, highInverse[] = {-s, s};
       WTPlan_32f *forward, *inverse;
       int forwardSize, inverseSize;
       qraiWTFwdInitAlloc_32f_C1R(&forward, low, 2, 1, high, 2, 1);
       qraiWTInvInitAlloc_32f_C1R(&inverse, low, 2, 0, highInverse, 2, 0);
       qraiWTFwdGetBufSize_C1R(forward, &forwardSize);
       qraiWTInvGetBufSize_C1R(inverse, &inverseSize);
       uint8_t* buffer = malloc(forwardSize > inverseSize ? forwardSize : inverseSize);
       qraiWTFwd_32f_C1R(image, step, band1, bandStep, band2, bandStep, band3, bandStep, band4, bandStep, bandSize, forward, buffer);
       qraiWTInv_32f_C1R(band1, bandStep, band2, bandStep, band3, bandStep, band4, bandStep, bandSize, image, step, inverse, buffer);
       free(buffer);
       qraiWTFwdFree_32f_C1R(forward);
       qraiWTInvFree_32f_C1R(inverse);

   Any number of threads may share a plan, but not a buffer. Every function that is given a plan returns StatusContextMismatch if
   that was made for the other direction or for the other layout. */
#ifndef QRAI_TRANSFORM_WAVELET_H
#define QRAI_TRANSFORM_WAVELET_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* A plan, which only the library reads. */
typedef struct WTPlan_32f WTPlan_32f;

/* Allocate a plan with copies of a low-pass and of a high-pass filter. Return StatusBadSize for a length below 2, or so large that an
   int can't report a size; StatusAnchorBad for an anchor outside its filter; and StatusNoMemory, with a null plan. */
QRAI_API(StatusCode) qraiWTFwdInitAlloc_32f_C1R(WTPlan_32f** ppPlan, const float* pTapsLow, int lenLow, int anchorLow, const float* pTapsHigh, int lenHigh, int anchorHigh);
QRAI_API(StatusCode) qraiWTFwdInitAlloc_32f_C3R(WTPlan_32f** ppPlan, const float* pTapsLow, int lenLow, int anchorLow, const float* pTapsHigh, int lenHigh, int anchorHigh);
QRAI_API(StatusCode) qraiWTInvInitAlloc_32f_C1R(WTPlan_32f** ppPlan, const float* pTapsLow, int lenLow, int anchorLow, const float* pTapsHigh, int lenHigh, int anchorHigh);
QRAI_API(StatusCode) qraiWTInvInitAlloc_32f_C3R(WTPlan_32f** ppPlan, const float* pTapsLow, int lenLow, int anchorLow, const float* pTapsHigh, int lenHigh, int anchorHigh);

/* Report how many bytes the buffer of a transform needs, for images of any size. It may lie at any address; a multiple of 64 is
   the fastest. */
QRAI_API(StatusCode) qraiWTFwdGetBufSize_C1R(const WTPlan_32f* pPlan, int* pSize);
QRAI_API(StatusCode) qraiWTFwdGetBufSize_C3R(const WTPlan_32f* pPlan, int* pSize);
QRAI_API(StatusCode) qraiWTInvGetBufSize_C1R(const WTPlan_32f* pPlan, int* pSize);
QRAI_API(StatusCode) qraiWTInvGetBufSize_C3R(const WTPlan_32f* pPlan, int* pSize);

/* Free a plan. */
QRAI_API(StatusCode) qraiWTFwdFree_32f_C1R(WTPlan_32f* pPlan);
QRAI_API(StatusCode) qraiWTFwdFree_32f_C3R(WTPlan_32f* pPlan);
QRAI_API(StatusCode) qraiWTInvFree_32f_C1R(WTPlan_32f* pPlan);
QRAI_API(StatusCode) qraiWTInvFree_32f_C3R(WTPlan_32f* pPlan);

/* From an image to its subbands, whose size dstRoiSize is. The filters reach beyond the image, and those pixels must lie in
   memory: len - anchor - 1 before its first row and column, and anchor - 1 behind its last, of whichever filter reaches farther.
   Steps must be positive, and no two images may overlap. */
QRAI_API(StatusCode) qraiWTFwd_32f_C1R(const float* pSrc, int srcStep, float* pDst1, int dst1Step, float* pDst2, int dst2Step, float* pDst3, int dst3Step, float* pDst4, int dst4Step, RoiSize dstRoiSize, const WTPlan_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWTFwd_32f_C3R(const float* pSrc, int srcStep, float* pDst1, int dst1Step, float* pDst2, int dst2Step, float* pDst3, int dst3Step, float* pDst4, int dst4Step, RoiSize dstRoiSize, const WTPlan_32f* pPlan, uint8_t* pBuffer);

/* From subbands of srcRoiSize to their image. Each subband needs pixels in memory around it: (len - anchor - 1) / 2 before it and
   (anchor + 1) / 2 behind it, rounded down; rows by the filter of its columns, and columns by the filter of its rows. Steps must be
   positive, and the image must not overlap a subband. */
QRAI_API(StatusCode) qraiWTInv_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, const float* pSrc3, int src3Step, const float* pSrc4, int src4Step, RoiSize srcRoiSize, float* pDst, int dstStep, const WTPlan_32f* pPlan, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWTInv_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, const float* pSrc3, int src3Step, const float* pSrc4, int src4Step, RoiSize srcRoiSize, float* pDst, int dstStep, const WTPlan_32f* pPlan, uint8_t* pBuffer);

QRAI_END_DECLARATIONS

#endif
