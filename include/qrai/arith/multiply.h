/* Products of two images, and of an image and a constant.

   Functions whose names end in Sfs multiply their exact result by 2 to the power of -scaleFactor: 1 halves it, 8 divides
   it by 256, -1 doubles it, 0 leaves it as it is. Unless a function says otherwise the result is then rounded to the
   nearest integer, halves to the even one, and saturated to the range of the type.

   A constant is one value for C1 images; for others it is an array of three (C3, AC4) or four (C4), one for each channel. */
#ifndef QRAI_ARITH_MULTIPLY_H
#define QRAI_ARITH_MULTIPLY_H

#include <qrai/types.h>

/* Multiplies elements at the same place of two images, or an image by a constant, in three ways
   that differ in how the product gets back into its type. Integer forms with Sfs divide by a power
   of two that the caller picks, the Scale forms divide by the highest value of the type, and float
   forms store the product without either. Forms with a C after Mul take the constant instead of a
   second image. In place, the last image is a factor and receives the result. Rounding follows the
   division and saturation comes last, so a product may exceed the type as long as the scaled
   result fits. */
QRAI_BEGIN_DECLARATIONS

/* Multiplies two images: dst = src1 * src2, scaled by scaleFactor; in place srcDst = srcDst * src. Complex pixels are
   multiplied as complex numbers.
   8-bit images whose values stand for 0 to 1 want qraiMulScale, or a scale factor of 8, which is nearly the same. */
QRAI_API(StatusCode) qraiMul_8u_C1RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
/* Unscaled products overflow soon: 20 * 30 is 600 and becomes 255 with a factor of 0. With a
   factor of 8 it is 600 / 256 = 2.34, stored as 2. The factor must fit the largest expected
   product, as a saturated value cannot be recovered. */
QRAI_API(StatusCode) qraiMul_8u_C1IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
/* With a factor of 8, white times white is 65025 / 256, stored as 254, so white darkens slightly
   with each call. qraiMulScale divides by 255 instead and returns 255. */
QRAI_API(StatusCode) qraiMul_8u_C3RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_8u_C3IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
/* The fourth channel is multiplied as well, by the same rule and with the same scale factor. If
   both images hold opacity there, the opacities are multiplied too. */
QRAI_API(StatusCode) qraiMul_8u_C4RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_8u_C4IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_8u_AC4RSfs(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_8u_AC4IRSfs(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16s_C1RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
/* Values can be read as fractions with 15 bits after the point, using a factor of 15: 16384 stands
   for 0.5, and 16384 * 16384 / 32768 is 8192, or 0.25. Only -32768 times itself then leaves the
   range; it gives 32768 and is cut to 32767. */
QRAI_API(StatusCode) qraiMul_16s_C1IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
/* Halves go to the even neighbour on both sides of zero: with a factor of 1, a product of -3 gives
   -1.5 and is stored as -2, and a product of -5 gives -2.5 and is stored as -2 too. An arithmetic
   shift alone would round both down, to -2 and -3. */
QRAI_API(StatusCode) qraiMul_16s_C3RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16s_C3IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16s_C4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16s_C4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16s_AC4RSfs(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16s_AC4IRSfs(const int16_t* pSrc, int srcStep, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16u_C1RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
/* The product of two 16-bit values can reach 4294836225, which is more than a signed 32-bit
   integer holds, so the exact product needs an unsigned or wider one. 300 * 300 with a factor of 4
   is 90000 / 16 = 5625; with 0 it is cut to 65535. */
QRAI_API(StatusCode) qraiMul_16u_C1IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16u_C3RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16u_C3IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16u_C4RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16u_C4IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16u_AC4RSfs(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16u_AC4IRSfs(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16sc_C1RSfs(const Complex16s* pSrc1, int src1Step, const Complex16s* pSrc2, int src2Step, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
/* Both parts of the result depend on both parts of the old pixel: (1+2i) * (3+4i) is (3-8) +
   (4+6)i = -5+10i. In place, the old real part must still be at hand when the imaginary part is
   computed; with -5 in its stead the latter would come out as -20 + 6 = -14. */
QRAI_API(StatusCode) qraiMul_16sc_C1IRSfs(const Complex16s* pSrc, int srcStep, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
/* Each part is a sum or difference of two products, so it can reach 2 * 32768 * 32768, which is
   2147483648 and one more than a signed 32-bit integer holds. This happens in the imaginary part
   when all four inputs are -32768. */
QRAI_API(StatusCode) qraiMul_16sc_C3RSfs(const Complex16s* pSrc1, int src1Step, const Complex16s* pSrc2, int src2Step, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16sc_C3IRSfs(const Complex16s* pSrc, int srcStep, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16sc_AC4RSfs(const Complex16s* pSrc1, int src1Step, const Complex16s* pSrc2, int src2Step, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_16sc_AC4IRSfs(const Complex16s* pSrc, int srcStep, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_32sc_C1RSfs(const Complex32s* pSrc1, int src1Step, const Complex32s* pSrc2, int src2Step, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
/* Single products reach 2 to the power of 62 here, and the sum of two reaches 2 to the power of
   63, just beyond a signed 64-bit integer. Scaling has to work on the whole sum: scaling and
   rounding each product first can change the last digit. */
QRAI_API(StatusCode) qraiMul_32sc_C1IRSfs(const Complex32s* pSrc, int srcStep, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_32sc_C3RSfs(const Complex32s* pSrc1, int src1Step, const Complex32s* pSrc2, int src2Step, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_32sc_C3IRSfs(const Complex32s* pSrc, int srcStep, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_32sc_AC4RSfs(const Complex32s* pSrc1, int src1Step, const Complex32s* pSrc2, int src2Step, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_32sc_AC4IRSfs(const Complex32s* pSrc, int srcStep, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMul_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
/* No scale factor is needed, since a float keeps fractions: 0.5 * 0.5 is 0.25. Nothing is cut to
   the range 0 to 1 either, so 1.5 * 2 stays 3. */
QRAI_API(StatusCode) qraiMul_32f_C1IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMul_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMul_32f_C3IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMul_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMul_32f_C4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMul_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMul_32f_AC4IR(const float* pSrc, int srcStep, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMul_32fc_C1R(const Complex32f* pSrc1, int src1Step, const Complex32f* pSrc2, int src2Step, Complex32f* pDst, int dstStep, RoiSize roiSize);
/* Lengths are multiplied and angles added. Multiplying by 0+1i turns a pixel by a quarter: 3+4i
   becomes -4+3i, still of length 5. */
QRAI_API(StatusCode) qraiMul_32fc_C1IR(const Complex32f* pSrc, int srcStep, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
/* Neither factor is conjugated. A pixel times itself is therefore its complex square, not its
   squared length: (1+2i) * (1+2i) is -3+4i, not 5. For the squared length, one source must hold
   the conjugates. */
QRAI_API(StatusCode) qraiMul_32fc_C3R(const Complex32f* pSrc1, int src1Step, const Complex32f* pSrc2, int src2Step, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMul_32fc_C3IR(const Complex32f* pSrc, int srcStep, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMul_32fc_AC4R(const Complex32f* pSrc1, int src1Step, const Complex32f* pSrc2, int src2Step, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMul_32fc_AC4IR(const Complex32f* pSrc, int srcStep, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);

/* Multiplies two images whose values stand for 0 to 1, so that the highest value (255 or 65535) leaves the other image as
   it is: dst = src1 * src2 / highest, rounded down; in place srcDst = srcDst * src / highest. */
QRAI_API(StatusCode) qraiMulScale_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize);
/* 255 in either image leaves the other value exact, because x * 255 / 255 is x, and 0 gives 0.
   Between them the fraction is dropped, not rounded: 150 * 200 / 255 is 117.6 and is stored as
   117, where rounding to the nearest would give 118. */
QRAI_API(StatusCode) qraiMulScale_8u_C1IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* Rounding down adds up over repeated calls in place: 1 * 254 / 255 is just below 1 and becomes 0,
   so a factor that is almost white already erases the darkest level. Multiply the factors among
   themselves first where that matters. */
QRAI_API(StatusCode) qraiMulScale_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulScale_8u_C3IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* Both images need the same number of channels. To weight colours by an opacity kept in a single
   channel, that channel must first be repeated in all channels of the second image. */
QRAI_API(StatusCode) qraiMulScale_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulScale_8u_C4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulScale_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulScale_8u_AC4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulScale_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize);
/* The highest value is 65535 here, so 32768 stands for slightly more than one half: 32768 * 32768
   / 65535 is 16384.25, stored as 16384. Dividing by 65536, as a shift by 16 bits does, would turn
   65535 * 65535 into 65534 and break the rule that the highest value is neutral. */
QRAI_API(StatusCode) qraiMulScale_16u_C1IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulScale_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulScale_16u_C3IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulScale_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulScale_16u_C4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulScale_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulScale_16u_AC4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);

/* Multiplies an image by a constant: dst = src * value, scaled by scaleFactor. To multiply an integer image by a fraction,
   give its numerator and the power of two below it: 3 with a scale factor of 2 is 3/4. Complex pixels are multiplied as
   complex numbers.
   32sc images of several channels round halves away from zero, not to the even neighbour. */
QRAI_API(StatusCode) qraiMulC_8u_C1RSfs(const uint8_t* pSrc, int srcStep, uint8_t value, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
/* For 3/4 the call takes 3 and a scale factor of 2: 200 becomes 600 / 4 = 150, and 10 becomes 7.5,
   stored as 8. The division comes after the multiplication; dividing first would turn 10 into 2 or
   3 and give 6 or 9. */
QRAI_API(StatusCode) qraiMulC_8u_C1IRSfs(uint8_t value, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
/* The channels have weights of their own but share one scale factor, so the weights need a common
   denominator. {2, 4, 1} with a factor of 2 means 1/2, 1 and 1/4: (100, 100, 100) becomes (50,
   100, 25). */
QRAI_API(StatusCode) qraiMulC_8u_C3RSfs(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_8u_C3IRSfs(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
/* A channel that is to stay as it is needs the weight 2 to the power of scaleFactor, not 1: with a
   factor of 2 that is 4. A weight of 1 would quarter it. */
QRAI_API(StatusCode) qraiMulC_8u_C4RSfs(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_8u_C4IRSfs(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
/* Three weights are read from pValue, none of them for the fourth channel. To scale that channel
   too, use the C4 form and give a fourth weight. */
QRAI_API(StatusCode) qraiMulC_8u_AC4RSfs(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_8u_AC4IRSfs(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16s_C1RSfs(const int16_t* pSrc, int srcStep, int16_t value, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
/* A negative constant changes the sign: -1 with a factor of 0 turns 100 into -100. The lowest
   value has no positive partner, so -32768 becomes 32767. */
QRAI_API(StatusCode) qraiMulC_16s_C1IRSfs(int16_t value, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
/* Fractions that are no multiple of a power of two can be approached with a large factor: 10923
   with a factor of 15 is nearly 1/3, and 300 * 10923 / 32768 is 100.003, stored as 100. The
   constant must still fit its type, which limits the precision. */
QRAI_API(StatusCode) qraiMulC_16s_C3RSfs(const int16_t* pSrc, int srcStep, const int16_t* pValue, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16s_C3IRSfs(const int16_t* pValue, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16s_C4RSfs(const int16_t* pSrc, int srcStep, const int16_t* pValue, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16s_C4IRSfs(const int16_t* pValue, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16s_AC4RSfs(const int16_t* pSrc, int srcStep, const int16_t* pValue, int16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16s_AC4IRSfs(const int16_t* pValue, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16u_C1RSfs(const uint16_t* pSrc, int srcStep, uint16_t value, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
/* A constant of 257 with a factor of 0 stretches values of 0 to 255 over the full 16 bits: 255
   becomes exactly 65535 and 128 becomes 32896. A constant of 256 would stop at 65280. */
QRAI_API(StatusCode) qraiMulC_16u_C1IRSfs(uint16_t value, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16u_C3RSfs(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16u_C3IRSfs(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16u_C4RSfs(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16u_C4IRSfs(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16u_AC4RSfs(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16u_AC4IRSfs(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16sc_C1RSfs(const Complex16s* pSrc, int srcStep, Complex16s value, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
/* The scale factor divides both parts after the complex product: 3+5i times 1+1i is -2+8i, and
   with a factor of 1 it is stored as -1+4i. A real constant is one whose imaginary part is 0. */
QRAI_API(StatusCode) qraiMulC_16sc_C1IRSfs(Complex16s value, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
/* pValue points to three complex numbers, that is, to six integers, and each channel is multiplied
   by its own number. */
QRAI_API(StatusCode) qraiMulC_16sc_C3RSfs(const Complex16s* pSrc, int srcStep, const Complex16s* pValue, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16sc_C3IRSfs(const Complex16s* pValue, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16sc_AC4RSfs(const Complex16s* pSrc, int srcStep, const Complex16s* pValue, Complex16s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_16sc_AC4IRSfs(const Complex16s* pValue, Complex16s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_32sc_C1RSfs(const Complex32s* pSrc, int srcStep, Complex32s value, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
/* One channel keeps the usual rounding: with the constant 1+0i and a factor of 1, a part of 5
   gives 2.5 and is stored as 2, and a part of -5 is stored as -2. */
QRAI_API(StatusCode) qraiMulC_32sc_C1IRSfs(Complex32s value, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
/* Here the same parts of 5 and -5, halved by a factor of 1, are stored as 3 and -3. Splitting an
   image into channels and calling the C1 form for each can thus give results that differ by one at
   exact halves. */
QRAI_API(StatusCode) qraiMulC_32sc_C3RSfs(const Complex32s* pSrc, int srcStep, const Complex32s* pValue, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_32sc_C3IRSfs(const Complex32s* pValue, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_32sc_AC4RSfs(const Complex32s* pSrc, int srcStep, const Complex32s* pValue, Complex32s* pDst, int dstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_32sc_AC4IRSfs(const Complex32s* pValue, Complex32s* pSrcDst, int srcDstStep, RoiSize roiSize, int scaleFactor);
QRAI_API(StatusCode) qraiMulC_32f_C1R(const float* pSrc, int srcStep, float value, float* pDst, int dstStep, RoiSize roiSize);
/* The fraction is given directly: 0.75 does what 3 with a scale factor of 2 does for integers,
   without rounding to whole numbers. A constant of 0 is no way to clear an image that may hold NaN
   or infinity, as their product with 0 is NaN. */
QRAI_API(StatusCode) qraiMulC_32f_C1IR(float value, float* pSrcDst, int srcDstStep, RoiSize roiSize);
/* Each channel has a weight, and there is no upper limit of 1: {0.5, 1, 2} turns (10, 10, 10) into
   (5, 10, 20). Here 1 is the neutral weight, as no scale factor divides the result. */
QRAI_API(StatusCode) qraiMulC_32f_C3R(const float* pSrc, int srcStep, const float* pValue, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulC_32f_C3IR(const float* pValue, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulC_32f_C4R(const float* pSrc, int srcStep, const float* pValue, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulC_32f_C4IR(const float* pValue, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulC_32f_AC4R(const float* pSrc, int srcStep, const float* pValue, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulC_32f_AC4IR(const float* pValue, float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulC_32fc_C1R(const Complex32f* pSrc, int srcStep, Complex32f value, Complex32f* pDst, int dstStep, RoiSize roiSize);
/* A constant of length 1 turns all pixels by the same angle and keeps their lengths: 5+0i times
   0.6+0.8i is 3+4i, apart from rounding in the last digits. */
QRAI_API(StatusCode) qraiMulC_32fc_C1IR(Complex32f value, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulC_32fc_C3R(const Complex32f* pSrc, int srcStep, const Complex32f* pValue, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulC_32fc_C3IR(const Complex32f* pValue, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulC_32fc_AC4R(const Complex32f* pSrc, int srcStep, const Complex32f* pValue, Complex32f* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulC_32fc_AC4IR(const Complex32f* pValue, Complex32f* pSrcDst, int srcDstStep, RoiSize roiSize);

/* Multiplies an image by a constant that stands for 0 to 1, as the highest value (255 or 65535) stands for 1:
   dst = src * value / highest, rounded down. */
QRAI_API(StatusCode) qraiMulCScale_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t value, uint8_t* pDst, int dstStep, RoiSize roiSize);
/* The constant 255 leaves the image as it is, and 51 stands for 1/5: 200 becomes 200 * 51 / 255 =
   40, and 51 becomes 10.2, stored as 10. Since 255 is the highest constant, this can darken an
   image but never brighten it. */
QRAI_API(StatusCode) qraiMulCScale_8u_C1IR(uint8_t value, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* {255, 128, 0} keeps the first channel, roughly halves the second and clears the third: (100,
   100, 100) becomes (100, 50, 0), as 100 * 128 / 255 is 50.2. */
QRAI_API(StatusCode) qraiMulCScale_8u_C3R(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulCScale_8u_C3IR(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* Give 255 as the fourth value to keep the fourth channel. A 0 there clears it, and any value
   between lowers it along with the colours. */
QRAI_API(StatusCode) qraiMulCScale_8u_C4R(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulCScale_8u_C4IR(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulCScale_8u_AC4R(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulCScale_8u_AC4IR(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulCScale_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t value, uint16_t* pDst, int dstStep, RoiSize roiSize);
/* A constant taken from an 8-bit scale is far too small here: 255 stands for 1/257, so 51400
   becomes 200. Multiply it by 257 first, which takes 255 to 65535 and keeps its meaning. */
QRAI_API(StatusCode) qraiMulCScale_16u_C1IR(uint16_t value, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulCScale_16u_C3R(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulCScale_16u_C3IR(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulCScale_16u_C4R(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulCScale_16u_C4IR(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* The three constants follow the same 16-bit scale, with 65535 as 1; the fourth channel has no
   constant. */
QRAI_API(StatusCode) qraiMulCScale_16u_AC4R(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiMulCScale_16u_AC4IR(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);

QRAI_END_DECLARATIONS

#endif
