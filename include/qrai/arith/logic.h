/* Bitwise logic: of two images, and of an image and a constant. Elements are patterns of bits, whatever their type.

   A constant is one value for C1 images; for others it is an array of three (C3, AC4) or four (C4), one for each channel.
   The destination may be one of the sources. Steps must be positive. */
#ifndef QRAI_ARITH_LOGIC_H
#define QRAI_ARITH_LOGIC_H

#include <qrai/types.h>

/* Combines bits at the same position of two operands, or inverts them, with no carry from one bit
   to the next. That is why these functions, unlike sums or products, take no scale factor and need
   neither rounding nor saturation. And, Or and Xor come in two kinds: one reads a second image,
   the other, with a C after the operation, applies the same constant to the whole image. In the
   forms in place the last image is both operand and result, while the other operand comes first
   and is only read. Masks are the usual second operand: And keeps the bits under them, Or sets
   them, Xor flips them. */
QRAI_BEGIN_DECLARATIONS

/* The bits that are set in both images: dst = src1 & src2; in place srcDst = srcDst & src. */
QRAI_API(StatusCode) qraiAnd_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize);
/* The result goes to the second image; the first is const and stays as it is. Swapping the two
   gives the same values but overwrites the other image. Example: 0x3C in srcDst and 0xF0 in src
   leave 0x30 in srcDst. */
QRAI_API(StatusCode) qraiAnd_8u_C1IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* An image used as a mask must have three elements for each pixel as well, because both sources
   have the same layout. Elements of 0xFF keep a channel and 0x00 clears it, so a mask from a
   single-channel image has to be repeated in all three channels first. */
QRAI_API(StatusCode) qraiAnd_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAnd_8u_C3IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* For unsigned elements the result is never greater than either operand, but it is not their
   minimum: 12 & 10 is 8, as 1100 and 1010 share only the highest bit. */
QRAI_API(StatusCode) qraiAnd_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAnd_8u_C4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAnd_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAnd_8u_AC4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAnd_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize);
/* A mask of 8 bits does not cover a 16-bit element: 0x1234 & 0x00FF leaves 0x0034. To keep an
   element whole, its mask must be 0xFFFF. */
QRAI_API(StatusCode) qraiAnd_16u_C1IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAnd_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAnd_16u_C3IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAnd_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAnd_16u_C4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAnd_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAnd_16u_AC4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAnd_32s_C1R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, RoiSize roiSize);
/* The sign bit is combined like the others, so a result is negative only if both operands are. It
   may then be lower than both: -6 & -4 is -8, from the final bits 11010 and 11100, which give
   11000. With operands of different sign the result is not negative: -1 & 5 is 5. */
QRAI_API(StatusCode) qraiAnd_32s_C1IR(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAnd_32s_C3R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAnd_32s_C3IR(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAnd_32s_C4R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAnd_32s_C4IR(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAnd_32s_AC4R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAnd_32s_AC4IR(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);

/* The bits that are set in the image and in the constant: dst = src & value. */
QRAI_API(StatusCode) qraiAndC_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t value, uint8_t* pDst, int dstStep, RoiSize roiSize);
/* The constant is passed by value and comes before the image. 0xFF changes nothing and 0 clears
   the region. 0xF0 reduces 256 levels to 16 by dropping the low half of each byte: 183, which is
   0xB7, becomes 176, which is 0xB0. Repeating the call has no further effect. */
QRAI_API(StatusCode) qraiAndC_8u_C1IR(uint8_t value, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* The constant is now a pointer, and its three elements belong to the channels in their order in
   memory. With {0xFF, 0, 0} only the first channel remains: the pixel (200, 150, 100) becomes
   (200, 0, 0). */
QRAI_API(StatusCode) qraiAndC_8u_C3R(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAndC_8u_C3IR(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* Four elements are required at pValue. An array of three made for the C3 or AC4 form is too short
   here, and reading its fourth element would go past its end. */
QRAI_API(StatusCode) qraiAndC_8u_C4R(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAndC_8u_C4IR(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* The array has three elements although pixels have four channels; the fourth channel has no mask
   of its own. To mask it too, use the C4 form with four values. */
QRAI_API(StatusCode) qraiAndC_8u_AC4R(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAndC_8u_AC4IR(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAndC_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t value, uint16_t* pDst, int dstStep, RoiSize roiSize);
/* Useful for dropping noise bits in deeper images: 0xFFF0 turns 0x1237 into 0x1230, that is, it
   rounds down to a multiple of 16. */
QRAI_API(StatusCode) qraiAndC_16u_C1IR(uint16_t value, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAndC_16u_C3R(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAndC_16u_C3IR(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAndC_16u_C4R(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAndC_16u_C4IR(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAndC_16u_AC4R(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAndC_16u_AC4IR(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* Clearing low bits rounds negative values down, not toward zero as an integer division would.
   With the constant -4, whose two lowest bits are 0, 5 becomes 4 but -5 becomes -8. */
QRAI_API(StatusCode) qraiAndC_32s_C1R(const int32_t* pSrc, int srcStep, int32_t value, int32_t* pDst, int dstStep, RoiSize roiSize);
/* Clearing the sign bit with 0x7FFFFFFF does not give an absolute value in two's complement: -1
   becomes 2147483647, not 1. */
QRAI_API(StatusCode) qraiAndC_32s_C1IR(int32_t value, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAndC_32s_C3R(const int32_t* pSrc, int srcStep, const int32_t* pValue, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAndC_32s_C3IR(const int32_t* pValue, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAndC_32s_C4R(const int32_t* pSrc, int srcStep, const int32_t* pValue, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAndC_32s_C4IR(const int32_t* pValue, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAndC_32s_AC4R(const int32_t* pSrc, int srcStep, const int32_t* pValue, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAndC_32s_AC4IR(const int32_t* pValue, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);

/* The bits that are set in either image: dst = src1 | src2; in place srcDst = srcDst | src. */
QRAI_API(StatusCode) qraiOr_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize);
/* This merges masks of 0 and 255 into their union. For other values it is no sum: 200 | 100 is
   236, because the bit of 64 is set in both and counts once, whereas 200 + 100 would be 300. */
QRAI_API(StatusCode) qraiOr_8u_C1IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* Channels are combined one with one, the first with the first and so on. A pixel that is 0 in one
   source takes over the pixel of the other unchanged, so pictures that do not overlap on a black
   ground can be put together this way. */
QRAI_API(StatusCode) qraiOr_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOr_8u_C3IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOr_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOr_8u_C4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOr_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOr_8u_AC4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOr_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize);
/* Two halves prepared in separate images can be joined if their bits do not overlap: 0x1200 |
   0x0034 is 0x1234. Where bits overlap, the parts can no longer be told apart afterwards. */
QRAI_API(StatusCode) qraiOr_16u_C1IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOr_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOr_16u_C3IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOr_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOr_16u_C4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOr_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOr_16u_AC4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOr_32s_C1R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, RoiSize roiSize);
/* One negative operand is enough to make the result negative, as its sign bit is carried over: -8
   | 5 is -3, from the final bits 11000 and 00101, which give 11101. */
QRAI_API(StatusCode) qraiOr_32s_C1IR(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOr_32s_C3R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOr_32s_C3IR(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOr_32s_C4R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOr_32s_C4IR(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOr_32s_AC4R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOr_32s_AC4IR(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);

/* The bits that are set in the image or in the constant: dst = src | value. */
QRAI_API(StatusCode) qraiOrC_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t value, uint8_t* pDst, int dstStep, RoiSize roiSize);
/* 0 leaves the image as it is and 0xFF makes it all 255. Setting the lowest bit with 1 turns 6
   into 7 and leaves 7 alone, so a repeated call changes nothing, unlike adding 1 twice. */
QRAI_API(StatusCode) qraiOrC_8u_C1IR(uint8_t value, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* With {0, 0, 255} the third channel becomes full and the others stay: (10, 20, 30) becomes (10,
   20, 255). A zero is the neutral element here, where the And functions need all ones. */
QRAI_API(StatusCode) qraiOrC_8u_C3R(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOrC_8u_C3IR(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* The fourth value reaches the fourth channel. {0, 0, 0, 255} fills that channel alone, for
   instance to make every pixel opaque where it holds opacity: (10, 20, 30, 0) becomes (10, 20, 30,
   255). */
QRAI_API(StatusCode) qraiOrC_8u_C4R(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOrC_8u_C4IR(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* With only three values in the array, there is none to set bits in the fourth channel; filling
   that channel is a task for the C4 form. */
QRAI_API(StatusCode) qraiOrC_8u_AC4R(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOrC_8u_AC4IR(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOrC_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t value, uint16_t* pDst, int dstStep, RoiSize roiSize);
/* The constant has the full width of the element: 0x8000 sets the top bit, turning 5 into 32773,
   while 0x80 would set a bit in the lower half. */
QRAI_API(StatusCode) qraiOrC_16u_C1IR(uint16_t value, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOrC_16u_C3R(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOrC_16u_C3IR(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOrC_16u_C4R(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOrC_16u_C4IR(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOrC_16u_AC4R(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOrC_16u_AC4IR(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOrC_32s_C1R(const int32_t* pSrc, int srcStep, int32_t value, int32_t* pDst, int dstStep, RoiSize roiSize);
/* A constant with only the sign bit set makes positive values negative without negating them: 5
   becomes 0x80000005, which reads as -2147483643 in two's complement. */
QRAI_API(StatusCode) qraiOrC_32s_C1IR(int32_t value, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOrC_32s_C3R(const int32_t* pSrc, int srcStep, const int32_t* pValue, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOrC_32s_C3IR(const int32_t* pValue, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOrC_32s_C4R(const int32_t* pSrc, int srcStep, const int32_t* pValue, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOrC_32s_C4IR(const int32_t* pValue, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOrC_32s_AC4R(const int32_t* pSrc, int srcStep, const int32_t* pValue, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiOrC_32s_AC4IR(const int32_t* pValue, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);

/* The bits in which two images differ: dst = src1 ^ src2; in place srcDst = srcDst ^ src. */
QRAI_API(StatusCode) qraiXor_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize);
/* Applying the same src twice restores srcDst: 0xA5 ^ 0x0F is 0xAA, and 0xAA ^ 0x0F is 0xA5 again.
   If both arguments are the same image, every element is combined with itself and the result is 0. */
QRAI_API(StatusCode) qraiXor_8u_C1IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* A zero means that the two elements are equal, which makes this a test for changes. The size of a
   nonzero result is no measure of the distance: 127 and 128 are neighbours, yet 127 ^ 128 is 255. */
QRAI_API(StatusCode) qraiXor_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXor_8u_C3IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXor_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXor_8u_C4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXor_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXor_8u_AC4IR(const uint8_t* pSrc, int srcStep, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXor_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize);
/* The set bits show where the elements differ: 0x1234 ^ 0x1204 is 0x0030, so only the second
   lowest hexadecimal digit has changed. */
QRAI_API(StatusCode) qraiXor_16u_C1IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXor_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXor_16u_C3IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXor_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXor_16u_C4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXor_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXor_16u_AC4IR(const uint16_t* pSrc, int srcStep, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXor_32s_C1R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, RoiSize roiSize);
/* The result is negative exactly when one operand is negative and the other is not, as equal sign
   bits cancel: -1 ^ 5 is -6, but -1 ^ -6 is 5. */
QRAI_API(StatusCode) qraiXor_32s_C1IR(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXor_32s_C3R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXor_32s_C3IR(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXor_32s_C4R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXor_32s_C4IR(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXor_32s_AC4R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXor_32s_AC4IR(const int32_t* pSrc, int srcStep, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);

/* The bits in which the image differs from the constant: dst = src ^ value. */
QRAI_API(StatusCode) qraiXorC_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t value, uint8_t* pDst, int dstStep, RoiSize roiSize);
/* Flips the bits that are set in the constant, so 0 leaves the image alone and a second call with
   the same constant undoes the first. 0x80 flips just the highest bit, which equals adding 128 and
   dropping the carry: 0 becomes 128, 200 becomes 72. */
QRAI_API(StatusCode) qraiXorC_8u_C1IR(uint8_t value, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* Channels can be inverted one by one: {0xFF, 0, 0} turns (200, 10, 20) into (55, 10, 20). */
QRAI_API(StatusCode) qraiXorC_8u_C3R(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXorC_8u_C3IR(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXorC_8u_C4R(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXorC_8u_C4IR(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXorC_8u_AC4R(const uint8_t* pSrc, int srcStep, const uint8_t* pValue, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXorC_8u_AC4IR(const uint8_t* pValue, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXorC_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t value, uint16_t* pDst, int dstStep, RoiSize roiSize);
/* The constant of all ones is 0xFFFF here and mirrors the range: 1000 becomes 65535 - 1000 =
   64535. With 0xFF only the lower byte would be inverted and the upper one kept. */
QRAI_API(StatusCode) qraiXorC_16u_C1IR(uint16_t value, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXorC_16u_C3R(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXorC_16u_C3IR(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXorC_16u_C4R(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXorC_16u_C4IR(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXorC_16u_AC4R(const uint16_t* pSrc, int srcStep, const uint16_t* pValue, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXorC_16u_AC4IR(const uint16_t* pValue, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXorC_32s_C1R(const int32_t* pSrc, int srcStep, int32_t value, int32_t* pDst, int dstStep, RoiSize roiSize);
/* All ones is -1 for this type, and the result is then -src - 1, not -src: 5 becomes -6 and -6
   becomes 5. No value overflows, not even the lowest one, which becomes the highest. */
QRAI_API(StatusCode) qraiXorC_32s_C1IR(int32_t value, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXorC_32s_C3R(const int32_t* pSrc, int srcStep, const int32_t* pValue, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXorC_32s_C3IR(const int32_t* pValue, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXorC_32s_C4R(const int32_t* pSrc, int srcStep, const int32_t* pValue, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXorC_32s_C4IR(const int32_t* pValue, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXorC_32s_AC4R(const int32_t* pSrc, int srcStep, const int32_t* pValue, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiXorC_32s_AC4IR(const int32_t* pValue, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);

/* Inverts all bits: dst = ~src, which is 255 - src. For other types use qraiXorC with a constant of all ones. */
QRAI_API(StatusCode) qraiNot_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
/* A second call brings the image back, since no information is lost: 200 becomes 55 and then 200
   again. The effect equals that of qraiXorC with 0xFF. */
QRAI_API(StatusCode) qraiNot_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiNot_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiNot_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* The fourth channel is inverted like the others. If it holds opacity, opaque pixels of 255 become
   0, fully transparent, which is seldom wanted when only a negative of the colours is. */
QRAI_API(StatusCode) qraiNot_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiNot_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiNot_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiNot_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);

QRAI_END_DECLARATIONS

#endif
