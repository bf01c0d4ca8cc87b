/* Quotients of two images, and of an image and a constant.

   Functions whose names end in Sfs multiply their exact result by 2 to the power of -scaleFactor: 1 halves it, 8 divides
   it by 256, -1 doubles it, 0 leaves it as it is. Unless a function says otherwise the result is then rounded to the
   nearest integer, halves to the even one, and saturated to the range of the type.

   A constant is one value for C1 images; for others it is an array of three (C3, AC4) or four (C4), one for each channel. */
#ifndef QRAI_ARITH_DIVIDE_H
#define QRAI_ARITH_DIVIDE_H

#include <qrai/types.h>

/* Declares three families of per-pixel division: image by image with fixed rounding, image by
   image with a rounding mode the caller picks, and image by constant. A pixel goes through one
   path: divide, multiply by the power of two from scaleFactor, round once, saturate; the float
   forms take no scaleFactor. In the image by image families the divisor comes first in the
   argument list. A zero divisor is judged differently: a zero pixel gives a warning beside a
   finished image, a zero constant a status of its own. The declarations show no shared state, and
   no function asks for another to be called first. */
QRAI_BEGIN_DECLARATIONS

/* Divides the SECOND image by the FIRST: dst = src2 / src1, scaled by scaleFactor; in place srcDst = srcDst / src. Complex
   pixels are divided as complex numbers.
   Dividing by 0 gives the highest value, for negative elements the lowest, and for 0 itself 0; in float images an infinity or a
   NaN; in complex images 0 or, for floats, NaNs. The rest of the image is computed all the same, and the function returns the
   warning StatusDivisionByZeroElement. Only 16u AC4 images with a scaleFactor above 16 become all 0 without that warning.
   Quotients in 16-bit images that lie within a few thousandths of a half may be rounded the other way, and so may halves in
   32sc images. For 16 bits, qraiDiv_Round is exact. */
QRAI_API(StatusCode) qraiDiv_8u_C1RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
/* The image that is overwritten is the dividend, pSrc the divisor. With pSrc 4 and scaleFactor 0,
   a pSrcDst of 10 becomes 2 (2.5, half to even) and one of 14 becomes 4 (3.5, half to even). */
QRAI_API(StatusCode) qraiDiv_8u_C1IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
/* Both sources have the same type, so a call with them swapped compiles and computes the inverse
   quotient. With src1 (2, 4, 0) and src2 (100, 10, 7), scaleFactor 0 gives (50, 2, 255), and the 0
   in the third channel brings the warning. */
QRAI_API(StatusCode) qraiDiv_8u_C3RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_8u_C3IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_8u_C4RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
/* The fourth channel is divided like the others, so a 0 there in pSrc is a division by zero too
   and brings the warning, even when the three colour channels hold none. */
QRAI_API(StatusCode) qraiDiv_8u_C4IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_8u_AC4RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_8u_AC4IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
/* The scale is applied before the rounding, so no precision is lost between the two: 65535 / 1
   with scaleFactor 8 is 255.996 and gives 256, not the 255 that dropping the low bits would give. */
QRAI_API(StatusCode) qraiDiv_16u_C1RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
/* A negative scaleFactor keeps a fraction that a plain quotient would lose: 1 / 3 is 0 with
   scaleFactor 0 but 85 with -8, which is 85.33 in units of 1/256. The price is range: with -8,
   quotients of 256 and above saturate at 65535. */
QRAI_API(StatusCode) qraiDiv_16u_C1IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16u_C3RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16u_C3IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
/* An example of a quotient too near a half to rely on: 1001 / 2000 is 0.5005 and may come out as 0
   or 1. Tests that compare bit by bit with a reference should use the qraiDiv_Round form. */
QRAI_API(StatusCode) qraiDiv_16u_C4RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16u_C4IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
/* The limit of 16 follows from the range: with scaleFactor 17 even 65535 / 1 is 0.499992 and
   rounds to 0, while with 16 it is 0.99998 and rounds to 1. Above 16 every nonzero divisor
   therefore gives 0 anyway, and just the pixels divided by 0 differ from the other layouts: 0
   instead of 65535. A caller who relies on the warning to find zero divisors must look for them
   separately here. */
QRAI_API(StatusCode) qraiDiv_16u_AC4RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16u_AC4IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
/* The sign of the dividend picks the limit for a zero divisor: 7 / 0 gives 32767, -7 / 0 gives
   -32768 and 0 / 0 gives 0. One quotient overflows without a zero divisor: -32768 / -1 is 32768
   and saturates to 32767, which is no reason for the warning. */
QRAI_API(StatusCode) qraiDiv_16s_C1RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16s_C1IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16s_C3RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16s_C3IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16s_C4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16s_C4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16s_AC4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16s_AC4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
/* With no scaleFactor there is no rounding to an integer and no saturation. 1 / 0 is stored as an
   infinity and 0 / 0 as a NaN, so a caller who goes on after the warning must expect both in pDst. */
QRAI_API(StatusCode) qraiDiv_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
/* An infinity or NaN from a zero divisor replaces the dividend itself, so the old value can't be
   recovered after the warning. Keep a copy, or use the form with a separate pDst, if it is needed. */
QRAI_API(StatusCode) qraiDiv_32f_C1IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDiv_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDiv_32f_C3IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDiv_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDiv_32f_C4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDiv_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDiv_32f_AC4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
/* The quotient of a+bi by c+di is ((ac+bd) + (bc-ad)i) / (c*c+d*d). With src1 1+2i and src2 10+5i
   that is (20 - 15i) / 5 = 4-3i, where dividing part by part would give 10+2.5i. A divisor counts
   as 0 when both its parts are 0; 0+2i is a valid one. */
QRAI_API(StatusCode) qraiDiv_16sc_C1RSfs(const Complex16s* pSrc1, int src1Step, const Complex16s* pSrc2, int src2Step, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
/* A zero divisor leaves 0 in pSrcDst, not the limit of the type as in real images, so the result
   looks like that of a zero dividend. The returned warning is what tells the two apart. */
QRAI_API(StatusCode) qraiDiv_16sc_C1IRSfs(const Complex16s* pSrc, int srcStep, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16sc_C3RSfs(const Complex16s* pSrc1, int src1Step, const Complex16s* pSrc2, int src2Step, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16sc_C3IRSfs(const Complex16s* pSrc, int srcStep, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16sc_AC4RSfs(const Complex16s* pSrc1, int src1Step, const Complex16s* pSrc2, int src2Step, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_16sc_AC4IRSfs(const Complex16s* pSrc, int srcStep, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
/* The scale applies to both parts: 4-3i with scaleFactor -1 becomes 8-6i. A half such as 1+1i
   divided by 2+0i may come out as 0 or 1 in each part, and qraiDiv_Round has no complex form to
   turn to when that matters. */
QRAI_API(StatusCode) qraiDiv_32sc_C1RSfs(const Complex32s* pSrc1, int src1Step, const Complex32s* pSrc2, int src2Step, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_32sc_C1IRSfs(const Complex32s* pSrc, int srcStep, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_32sc_C3RSfs(const Complex32s* pSrc1, int src1Step, const Complex32s* pSrc2, int src2Step, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_32sc_C3IRSfs(const Complex32s* pSrc, int srcStep, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_32sc_AC4RSfs(const Complex32s* pSrc1, int src1Step, const Complex32s* pSrc2, int src2Step, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_32sc_AC4IRSfs(const Complex32s* pSrc, int srcStep, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
/* A zero divisor gives NaNs here even for a dividend that isn't 0, where the real float images
   give an infinity. A check for infinities alone misses these pixels. */
QRAI_API(StatusCode) qraiDiv_32fc_C1R(const Complex32f* pSrc1, int src1Step, const Complex32f* pSrc2, int src2Step, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDiv_32fc_C1IR(const Complex32f* pSrc, int srcStep, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDiv_32fc_C3R(const Complex32f* pSrc1, int src1Step, const Complex32f* pSrc2, int src2Step, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDiv_32fc_C3IR(const Complex32f* pSrc, int srcStep, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDiv_32fc_AC4R(const Complex32f* pSrc1, int src1Step, const Complex32f* pSrc2, int src2Step, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDiv_32fc_AC4IR(const Complex32f* pSrc, int srcStep, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);

/* Divides like qraiDiv, and rounds the exact quotient by roundMode, one of the RoundMode codes: toward zero, or to the
   nearest integer with halves to the even one or away from zero.
   Returns StatusRoundModeBad for any other mode, and the warning StatusDivisionByZeroElement as qraiDiv does. */
QRAI_API(StatusCode) qraiDiv_Round_8u_C1RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
/* roundMode comes before scaleFactor and both are ints, so swapping them compiles. The mode acts
   once, on the scaled quotient: 5 / 2 with scaleFactor 1 is 1.25 and gives 1 even with halves away
   from zero, whereas rounding 2.5 to 3 first and then halving would give 2. */
QRAI_API(StatusCode) qraiDiv_Round_8u_C1IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int roundMode, int scaleFactor);
/* The modes part on fractions: 5 / 2 is 2.5 and gives 2 toward zero, 2 with halves to even and 3
   with halves away from zero; 7 / 2 is 3.5 and gives 3, 4 and 4. */
QRAI_API(StatusCode) qraiDiv_Round_8u_C3RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_8u_C3IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_8u_C4RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_8u_C4IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_8u_AC4RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_8u_AC4IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16u_C1RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
/* Here 1001 / 2000, or 0.5005, reliably gives 1 in both nearest modes and 0 toward zero, which
   qraiDiv doesn't promise for 16 bits. */
QRAI_API(StatusCode) qraiDiv_Round_16u_C1IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16u_C3RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16u_C3IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16u_C4RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16u_C4IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16u_AC4RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16u_AC4IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16s_C1RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
/* For negative quotients toward zero means upward: -7 / 2 is -3.5 and gives -3, against -4 in both
   nearest modes. -5 / 2 is -2.5 and gives -2, -2 with halves to even and -3 with halves away from
   zero. */
QRAI_API(StatusCode) qraiDiv_Round_16s_C1IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16s_C3RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16s_C3IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16s_C4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16s_C4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16s_AC4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiDiv_Round_16s_AC4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int roundMode, int scaleFactor);

/* Divides an image by a constant: dst = src / value, scaled by scaleFactor. Complex pixels are divided as complex numbers.
   Float images are multiplied by the reciprocal of the constant, rounded to a float: the last bit may differ from that of
   the quotient. 16-bit and 32sc images treat halves as qraiDiv does.
   Returns StatusDivisionByZero if the constant of any channel is 0. */
QRAI_API(StatusCode) qraiDivC_8u_C1RSfs(const uint8_t* pSrc, int srcStep, uint8_t value, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
/* The constant is a uint8_t, so an argument of 256 or 0.5 is converted to 0 and ends in
   StatusDivisionByZero. Put powers of two into scaleFactor instead: value 3 with scaleFactor 2
   divides by 12, and 200 becomes 17 (16.67). A negative scaleFactor makes a multiplication: value
   200 with -8 multiplies by 1.28, and 100 becomes 128. */
QRAI_API(StatusCode) qraiDivC_8u_C1IRSfs(uint8_t value, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
/* Each channel has its own divisor: pValue {1, 2, 4} turns the pixel (10, 10, 10) into (10, 5, 2),
   the last from 2.5. One 0 among them is enough for StatusDivisionByZero, a different code from
   the warning of qraiDiv, so a caller must test for both if it uses both. */
QRAI_API(StatusCode) qraiDivC_8u_C3RSfs(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_8u_C3IRSfs(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_8u_C4RSfs(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
/* pValue must hold four constants, the fourth not 0. An array of three made for the C3 or AC4 form
   is too short. */
QRAI_API(StatusCode) qraiDivC_8u_C4IRSfs(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_8u_AC4IRSfs(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiDivC_16s_C1RSfs(const int16_t* pSrc, int srcStep, int16_t value, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
/* A value of -1 negates the image, except that -32768 becomes 32767, as 32768 doesn't fit. */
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
/* The constant is one complex number, passed by value, and isn't 0 as long as one part isn't.
   Dividing by 0+1i turns a pixel by a quarter: 3+4i becomes 4-3i. */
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
/* The reciprocal is exact for powers of two, so dividing by 4 gives the true quotient. For others
   it may not be: 1/41 rounded to a float and multiplied by 41 gives 0.99999994, while qraiDiv_32f
   gives 1 for 41 / 41. Don't compare results with == or truncate them to integers as if they were
   exact. */
QRAI_API(StatusCode) qraiDivC_32f_C1R(const float* pSrc, int srcStep, float value, float* pDst, int dstStep, RoiSize roiSize);
/* Unlike a 0 in a divisor image, a constant of 0 is reported with StatusDivisionByZero, not as a
   warning beside infinities and NaNs. */
QRAI_API(StatusCode) qraiDivC_32f_C1IR(float value, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDivC_32f_C3R(const float* pSrc, int srcStep, const float* pValue, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDivC_32f_C3IR(const float* pValue, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDivC_32f_C4R(const float* pSrc, int srcStep, const float* pValue, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDivC_32f_C4IR(const float* pValue, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDivC_32f_AC4R(const float* pSrc, int srcStep, const float* pValue, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDivC_32f_AC4IR(const float* pValue, float* pSrcDst, int srcDstStep, RoiSize roiSize);
/* The reciprocal of a complex constant is its conjugate divided by its squared magnitude: for 1+1i
   it is 0.5-0.5i, and 3+1i times that is 2-1i. */
QRAI_API(StatusCode) qraiDivC_32fc_C1R(const Complex32f* pSrc, int srcStep, Complex32f value, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDivC_32fc_C1IR(Complex32f value, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDivC_32fc_C3R(const Complex32f* pSrc, int srcStep, const Complex32f* pValue, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDivC_32fc_C3IR(const Complex32f* pValue, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDivC_32fc_AC4R(const Complex32f* pSrc, int srcStep, const Complex32f* pValue, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDivC_32fc_AC4IR(const Complex32f* pValue, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);

/* Pairs with QRAI_BEGIN_DECLARATIONS above; a new function belongs between the two, like the rest. */
QRAI_END_DECLARATIONS

#endif
