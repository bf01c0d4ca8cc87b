/* Absolute values, squares, square roots and complements.

   Functions whose names end in Sfs multiply their exact result by 2 to the power of -scaleFactor: 1 halves it, 8 divides
   it by 256, -1 doubles it, 0 leaves it as it is. The result is then rounded to the nearest integer, halves to the even
   one, and saturated to the range of the type. */
#ifndef QRAI_ARITH_FUNCTIONS_H
#define QRAI_ARITH_FUNCTIONS_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* The absolute value of every element. -32768 has none among 16s values and becomes 32767. */
QRAI_API(StatusCode) qraiAbs_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
/* The signs are gone after a call in place. A second call changes nothing, since its input lies
   between 0 and 32767 by then: -5 gives 5 and stays 5, -32768 gives 32767 and stays 32767. */
QRAI_API(StatusCode) qraiAbs_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAbs_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAbs_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAbs_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAbs_16s_C4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAbs_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAbs_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* Float values need no saturation here: the type has a positive partner for each negative number,
   so even the lowest finite value keeps its exact magnitude. Only the sign changes, as in -2.5 to
   2.5. */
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
/* With a scale factor of 0 the results are full from 16 on: 15 gives 225, but 16 gives 256 and so
   255. A factor of 8 spreads them over the range: 255 gives 65025 / 256 = 254.004, stored as 254,
   and values up to 11 give 0, because 121 / 256 is below one half. */
QRAI_API(StatusCode) qraiSqr_8u_C1IRSfs(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
/* One scale factor serves all three channels. Rounding to even shows with a factor of 1: 3 gives 9
   / 2 = 4.5, stored as 4, not 5. */
QRAI_API(StatusCode) qraiSqr_8u_C3RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_8u_C3IRSfs(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_8u_C4RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_8u_C4IRSfs(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_8u_AC4IRSfs(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
/* Without scaling, 255 is the last value whose square fits: 65025, while 256 gives 65536 and is
   cut to 65535. A factor of 16 fits the whole range, with 65535 becoming 65534. */
QRAI_API(StatusCode) qraiSqr_16u_C1RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16u_C1IRSfs(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16u_C3RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16u_C3IRSfs(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16u_C4RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16u_C4IRSfs(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16u_AC4RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16u_AC4IRSfs(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
/* A square is never negative, so saturation happens only at 32767: 181 gives 32761, 182 gives
   33124 and is cut. With a factor of 15 the single input -32768 still reaches 32768 and is cut; a
   factor of 16 makes it 16384. */
QRAI_API(StatusCode) qraiSqr_16s_C1RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16s_C1IRSfs(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16s_C3RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16s_C3IRSfs(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16s_C4RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16s_C4IRSfs(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16s_AC4RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqr_16s_AC4IRSfs(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
/* Fractions survive in a float, so there is no scale factor: 0.5 gives 0.25. Inputs beyond about
   1.8e19 have squares above the largest finite float. */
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

/* The square root of every element, scaled by scaleFactor: with -4, an integer image holds sixteenths, and an 8-bit
   picture becomes brighter while its black and white stay.
   A negative element gives 0; in float images it gives a NaN, as a NaN does. The rest of the image is computed all the
   same, and the function returns the warning StatusSqrtNegative. */
QRAI_API(StatusCode) qraiSqrt_8u_C1RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
/* Multiplying by 16 with a factor of -4 maps 0 to 0, 64 to 8 * 16 = 128, and 255 to 15.97 * 16 =
   255.5, just below the half, hence 255. With a factor of 0 an 8-bit picture keeps only the values
   0 to 16. */
QRAI_API(StatusCode) qraiSqrt_8u_C1IRSfs(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
/* Exact halves can arise only with positive factors, as the root of an integer is an integer or
   irrational: with a factor of 1, 9 gives 1.5 and is stored as 2, 25 gives 2.5 and is stored as 2
   too. */
QRAI_API(StatusCode) qraiSqrt_8u_C3RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_8u_C3IRSfs(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_8u_AC4IRSfs(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
/* For 16 bits the factor that keeps black and white is -8: 65535 gives 255.998 * 256, which is
   just under 65535.5 and is stored as 65535. */
QRAI_API(StatusCode) qraiSqrt_16u_C1RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_16u_C1IRSfs(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_16u_C3RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_16u_C3IRSfs(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_16u_AC4RSfs(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_16u_AC4IRSfs(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
/* The most negative factor that does not saturate is -7: 32767 gives 181.02 * 128, about 23170.
   With -8 the same input would give about 46340 and be cut to 32767. */
QRAI_API(StatusCode) qraiSqrt_16s_C1RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
/* In place, a negative input is overwritten by its 0, so the image no longer shows which zeros
   came from negative values; the returned warning is the only trace. A caller that treats the
   warning as a failure discards a finished image. */
QRAI_API(StatusCode) qraiSqrt_16s_C1IRSfs(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_16s_C3RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_16s_C3IRSfs(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_16s_AC4RSfs(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiSqrt_16s_AC4IRSfs(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
/* A negative element stays recognizable in float images, as NaN differs from any true root: 0.25
   gives 0.5, 0 gives 0, -4 gives NaN. Later arithmetic carries the NaN on. */
QRAI_API(StatusCode) qraiSqrt_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSqrt_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSqrt_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSqrt_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);
/* Among the square roots, this is the one form with four full channels. To keep the source, copy
   the image first and take the roots in the copy. */
QRAI_API(StatusCode) qraiSqrt_32f_C4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSqrt_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSqrt_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);

QRAI_END_DECLARATIONS

#endif
