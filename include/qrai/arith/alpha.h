/* Alpha composition: two images laid over each other, each as opaque as its alpha says.

   Colours and alphas are fractions. 0 is transparent; opaque, written 1 below, is the highest value of an integer type (255
   for 8u, 127 for 8s) and 1.0 for floats. Colours are straight, or premultiplied: multiplied by their alpha already.

   With integers every product is a quotient, such as x * y / 255, and is rounded down before it is used, so that a byte laid
   over an equal one loses a level. Where that matters, compose 16u images, made by qraiScale_8u16u, for RGBA in its C4 form: AC4
   leaves out the alphas. A negative product is rounded toward zero for 32s; for 8s and 16s the quotient of a product p is
   (p + (p >> n) + 1) >> n, with n = 7 or 15. Results are saturated to the range of the type. Negative alphas mean nothing, and
   their products may wrap around.
   Floats are computed in double precision, rounded once, and never saturated.

   AC4 pixels have their alpha in the fourth channel. An AP4 image is an array of four planes with one step, the last one for
   alpha; none may be null, even if the function has no use for it. qraiSwapChannels_8u_C3C4R gives an RGB picture an alpha;
   qraiSet_8u_C4CR makes a video frame opaque whose fourth bytes are unused.
   The destination may be one of the sources, and steps may be negative. */
#ifndef QRAI_ARITH_ALPHA_H
#define QRAI_ARITH_ALPHA_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* AlphaOp: how the colour A with the alpha aA, of the first source, and B with aB, of the second, are composed. The formulas
   are for premultiplied colours. The first six kinds take straight ones, and begin with A = A * aA and B = B * aB.
   The result is premultiplied with all kinds. Its alpha follows the same formula, with aA for A and aB for B; that of atop is
   exactly aB. To compose more than two images, premultiply them all first, with qraiAlphaPremul, and take the Premul kinds: the
   others would darken what is composed already by its alpha again. */
enum {
    AlphaOpOver = 0,       /* A + B * (1 - aA):              the first in front of the second */
    AlphaOpIn = 1,         /* A * aB:                        the first, where the second is */
    AlphaOpOut = 2,        /* A * (1 - aB):                  the first, where the second isn't */
    AlphaOpAtop = 3,       /* A * aB + B * (1 - aA):         the first in front of the second, where that is */
    AlphaOpXor = 4,        /* A * (1 - aB) + B * (1 - aA):   each where the other isn't */
    AlphaOpPlus = 5,       /* A + B */

    AlphaOpOverPremul = 6, /* the same six for premultiplied colours */
    AlphaOpInPremul = 7,
    AlphaOpOutPremul = 8,
    AlphaOpAtopPremul = 9,
    AlphaOpXorPremul = 10,
    AlphaOpPlusPremul = 11
};

/* Composes two images whose pixels have alphas of their own, by the kind alphaOp. Writes colours and alphas. AC1 images
   consist of alphas alone.
   Returns StatusAlphaKindBad for an unknown kind. */
QRAI_API(StatusCode) qraiAlphaComp_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaComp_8u_AC1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaComp_8u_AP4R(const uint8_t* const* pSrc1, int src1Step, const uint8_t* const* pSrc2, int src2Step, uint8_t* const* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaComp_8s_AC4R(const int8_t* pSrc1, int src1Step, const int8_t* pSrc2, int src2Step, int8_t* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaComp_8s_AC1R(const int8_t* pSrc1, int src1Step, const int8_t* pSrc2, int src2Step, int8_t* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaComp_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaComp_16u_AC1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaComp_16u_AP4R(const uint16_t* const* pSrc1, int src1Step, const uint16_t* const* pSrc2, int src2Step, uint16_t* const* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaComp_16s_AC4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaComp_16s_AC1R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaComp_32u_AC4R(const uint32_t* pSrc1, int src1Step, const uint32_t* pSrc2, int src2Step, uint32_t* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaComp_32u_AC1R(const uint32_t* pSrc1, int src1Step, const uint32_t* pSrc2, int src2Step, uint32_t* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaComp_32s_AC4R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaComp_32s_AC1R(const int32_t* pSrc1, int src1Step, const int32_t* pSrc2, int src2Step, int32_t* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaComp_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaComp_32f_AC1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, float* pDst, int dstStep, RoiSize roiSize, int alphaOp);

/* Composes two images of which each has one alpha for all its pixels: alpha1 and alpha2. AlphaOpOver with an opaque alpha2
   fades from the second image to the first as alpha1 grows. The fourth channel of C4 pixels is a colour like the others; the
   alphas of AC4 and AP4 images are neither used nor changed. The kinds in and out don't read the second image.
   Returns StatusAlphaKindBad for an unknown kind. */
QRAI_API(StatusCode) qraiAlphaCompC_8u_C1R(const uint8_t* pSrc1, int src1Step, uint8_t alpha1, const uint8_t* pSrc2, int src2Step, uint8_t alpha2, uint8_t* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaCompC_8u_C3R(const uint8_t* pSrc1, int src1Step, uint8_t alpha1, const uint8_t* pSrc2, int src2Step, uint8_t alpha2, uint8_t* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaCompC_8u_C4R(const uint8_t* pSrc1, int src1Step, uint8_t alpha1, const uint8_t* pSrc2, int src2Step, uint8_t alpha2, uint8_t* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaCompC_8u_AC4R(const uint8_t* pSrc1, int src1Step, uint8_t alpha1, const uint8_t* pSrc2, int src2Step, uint8_t alpha2, uint8_t* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaCompC_8u_AP4R(const uint8_t* const* pSrc1, int src1Step, uint8_t alpha1, const uint8_t* const* pSrc2, int src2Step, uint8_t alpha2, uint8_t* const* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaCompC_8s_C1R(const int8_t* pSrc1, int src1Step, int8_t alpha1, const int8_t* pSrc2, int src2Step, int8_t alpha2, int8_t* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaCompC_16u_C1R(const uint16_t* pSrc1, int src1Step, uint16_t alpha1, const uint16_t* pSrc2, int src2Step, uint16_t alpha2, uint16_t* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaCompC_16u_C3R(const uint16_t* pSrc1, int src1Step, uint16_t alpha1, const uint16_t* pSrc2, int src2Step, uint16_t alpha2, uint16_t* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaCompC_16u_C4R(const uint16_t* pSrc1, int src1Step, uint16_t alpha1, const uint16_t* pSrc2, int src2Step, uint16_t alpha2, uint16_t* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaCompC_16u_AC4R(const uint16_t* pSrc1, int src1Step, uint16_t alpha1, const uint16_t* pSrc2, int src2Step, uint16_t alpha2, uint16_t* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaCompC_16u_AP4R(const uint16_t* const* pSrc1, int src1Step, uint16_t alpha1, const uint16_t* const* pSrc2, int src2Step, uint16_t alpha2, uint16_t* const* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaCompC_16s_C1R(const int16_t* pSrc1, int src1Step, int16_t alpha1, const int16_t* pSrc2, int src2Step, int16_t alpha2, int16_t* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaCompC_32u_C1R(const uint32_t* pSrc1, int src1Step, uint32_t alpha1, const uint32_t* pSrc2, int src2Step, uint32_t alpha2, uint32_t* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaCompC_32s_C1R(const int32_t* pSrc1, int src1Step, int32_t alpha1, const int32_t* pSrc2, int src2Step, int32_t alpha2, int32_t* pDst, int dstStep, RoiSize roiSize, int alphaOp);
QRAI_API(StatusCode) qraiAlphaCompC_32f_C1R(const float* pSrc1, int src1Step, float alpha1, const float* pSrc2, int src2Step, float alpha2, float* pDst, int dstStep, RoiSize roiSize, int alphaOp);

/* Like qraiAlphaCompC_8u_AC4R, but where a pixel of the first image equals the four bytes at pColorKey, its alpha included,
   the destination gets the colours of the second image as they are.
   Returns StatusAlphaKindBad for all but the six kinds for straight colours. */
QRAI_API(StatusCode) qraiAlphaCompColorKey_8u_AC4R(const uint8_t* pSrc1, int src1Step, uint8_t alpha1, const uint8_t* pSrc2, int src2Step, uint8_t alpha2, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pColorKey, int alphaOp);

/* Turns straight colours into premultiplied ones: each is multiplied by the alpha of its pixel. The destination gets the
   alphas of the source. */
QRAI_API(StatusCode) qraiAlphaPremul_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAlphaPremul_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAlphaPremul_8u_AP4R(const uint8_t* const* pSrc, int srcStep, uint8_t* const* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAlphaPremul_8u_AP4IR(uint8_t* const* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAlphaPremul_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAlphaPremul_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAlphaPremul_16u_AP4R(const uint16_t* const* pSrc, int srcStep, uint16_t* const* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAlphaPremul_16u_AP4IR(uint16_t* const* pSrcDst, int srcDstStep, RoiSize roiSize);

/* Multiplies all colours by one alpha. The fourth channel of C4 pixels is a colour like the others; the alphas of AC4 and
   AP4 destinations are set to alpha. */
QRAI_API(StatusCode) qraiAlphaPremulC_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t alpha, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAlphaPremulC_8u_C1IR(uint8_t alpha, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAlphaPremulC_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t alpha, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAlphaPremulC_8u_C3IR(uint8_t alpha, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAlphaPremulC_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t alpha, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAlphaPremulC_8u_C4IR(uint8_t alpha, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAlphaPremulC_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t alpha, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAlphaPremulC_8u_AC4IR(uint8_t alpha, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAlphaPremulC_8u_AP4R(const uint8_t* const* pSrc, int srcStep, uint8_t alpha, uint8_t* const* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAlphaPremulC_8u_AP4IR(uint8_t alpha, uint8_t* const* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAlphaPremulC_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t alpha, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAlphaPremulC_16u_C1IR(uint16_t alpha, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAlphaPremulC_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t alpha, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAlphaPremulC_16u_C3IR(uint16_t alpha, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAlphaPremulC_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t alpha, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAlphaPremulC_16u_C4IR(uint16_t alpha, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAlphaPremulC_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t alpha, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAlphaPremulC_16u_AC4IR(uint16_t alpha, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAlphaPremulC_16u_AP4R(const uint16_t* const* pSrc, int srcStep, uint16_t alpha, uint16_t* const* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiAlphaPremulC_16u_AP4IR(uint16_t alpha, uint16_t* const* pSrcDst, int srcDstStep, RoiSize roiSize);

QRAI_END_DECLARATIONS

#endif
