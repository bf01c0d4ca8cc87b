/* Natural logarithms and exponentials.

   Functions whose names end in Sfs multiply their exact result by 2 to the power of -scaleFactor: 1 halves it, 8 divides
   it by 256, -1 doubles it, 0 leaves it as it is. Unless a function says otherwise the result is then rounded to the
   nearest integer, halves to the even one, and saturated to the range of the type. */
#ifndef QRAI_ARITH_EXPONENTIAL_H
#define QRAI_ARITH_EXPONENTIAL_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* The natural logarithm of every element, scaled by scaleFactor: with -5, an integer image holds thirty-seconds.
   An element that isn't positive gives the lowest value of its type, in float images minus infinity for 0 and a NaN for
   negative elements. The rest of the image is computed all the same, and the function returns the warning StatusLnZero or
   StatusLnNegative, by the first such element. A float counts as negative whenever its sign bit is set: -0 does too.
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

/* e to the power of every element, scaled by scaleFactor; a half is rounded up. In float images a result below the
   smallest normal float becomes 0, and one above the largest an infinity. */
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

QRAI_END_DECLARATIONS

#endif
