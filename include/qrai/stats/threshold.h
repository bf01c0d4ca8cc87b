/* Thresholds, and the choice of one by Otsu's criterion.

   Channels are treated one by one; the alpha of an AC4 destination stays as it was. Each threshold and each value is a
   single number for C1 images; for others there is an array with one for each channel: three for C3 and AC4, four for C4. */
#ifndef QRAI_STATS_THRESHOLD_H
#define QRAI_STATS_THRESHOLD_H

#include <qrai/types.h>

/* The include above has to come first: it's the only one here, so this macro and its partner
   QRAI_END_DECLARATIONS, QRAI_API, StatusCode and RoiSize all reach this header through
   qrai/types.h. New prototypes belong between the two macros. */
QRAI_BEGIN_DECLARATIONS

/* Thresholds replace the elements that lie beyond a level and copy the others, in place (IR) or into another image (R).
   An element equal to its threshold stays. To make an image black and white, use qraiCompareC.

   32f images of one channel have an order for all floats: a NaN lies beyond the infinity of its sign, and -0, such as 0 times
   -1, just below +0. So a lower threshold of -0.0f, not 0.0f, lets both zeros stay. In other images a NaN is always replaced,
   and so is every element whose threshold is a NaN; only C4 images that are changed in place keep both. */

/* What lies above (CompareOpGreater) or below (CompareOpLess) the threshold becomes the threshold.
   Returns StatusModeUnsupported for any other compareOp. */
QRAI_API(StatusCode) qraiThreshold_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, uint8_t threshold, int compareOp);
/* Source and destination are one buffer, so the old levels are lost; use the R form if they are
   needed again. With a threshold of 200, CompareOpGreater turns 250 into 200 and leaves 200 and
   30, while CompareOpLess turns 30 into 200 and leaves 200 and 250. */
QRAI_API(StatusCode) qraiThreshold_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t threshold, int compareOp);
/* pThreshold must hold three entries. With {100, 50, 200} and CompareOpGreater the pixel (120, 40,
   210) becomes (100, 40, 200). An entry of 255 leaves its channel as it is under CompareOpGreater,
   since nothing in 8 bits lies above it; under CompareOpLess an entry of 0 does the same. */
QRAI_API(StatusCode) qraiThreshold_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold, int compareOp);
/* pThreshold has three entries here, not four. The alpha of the source isn't carried over, so a
   newly allocated destination needs its alpha filled by another call, before or after this one. */
QRAI_API(StatusCode) qraiThreshold_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold, int compareOp);
/* In place, the alpha that stays is the image's own, so the result is a complete pixel: (250, 10,
   120, 255) with thresholds {200, 200, 100} and CompareOpGreater becomes (200, 10, 100, 255). */
QRAI_API(StatusCode) qraiThreshold_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold, int compareOp);
/* The threshold is converted to uint16_t at the call, modulo 65536. A computed level of 65536 thus
   arrives as 0, and with CompareOpGreater the whole region would become 0, so limit such a level
   to 65535 beforehand. */
QRAI_API(StatusCode) qraiThreshold_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, uint16_t threshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t threshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold, int compareOp);
/* The comparison is signed and takes no account of magnitude. With a threshold of -100 and
   CompareOpLess, -300 becomes -100, while -100 and 5 stay. */
QRAI_API(StatusCode) qraiThreshold_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int16_t threshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t threshold, int compareOp);
/* One compareOp holds for all three channels. To bound one channel from above and another from
   below, make two calls and give the channels that a call should skip a neutral entry: 32767 for
   CompareOpGreater, -32768 for CompareOpLess. */
QRAI_API(StatusCode) qraiThreshold_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold, int compareOp);
/* A threshold of +infinity with CompareOpGreater leaves every number and +infinity itself alone,
   but turns a NaN of positive sign into +infinity, because that NaN ranks above it. A NaN of
   negative sign ranks below -infinity and stays. */
QRAI_API(StatusCode) qraiThreshold_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, float threshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float threshold, int compareOp);
/* The order that ranks NaNs by their sign doesn't hold here: a NaN element takes its channel's
   threshold whichever compareOp is given. If an entry of pThreshold is itself a NaN, that whole
   channel becomes NaN, since the threshold is also what is written. */
QRAI_API(StatusCode) qraiThreshold_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold, int compareOp);
QRAI_API(StatusCode) qraiThreshold_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold, int compareOp);
/* The rule for NaNs reaches only the three channels that are processed. A NaN in the alpha stays
   where it is. */
QRAI_API(StatusCode) qraiThreshold_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold, int compareOp);

/* What lies above the threshold becomes the threshold. */
QRAI_API(StatusCode) qraiThreshold_GT_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, uint8_t threshold);
/* The result is the smaller of element and threshold, so repeated calls amount to one with the
   lowest threshold: 200 and then 150 gives the same image as 150 alone. It matches
   qraiThreshold_8u_C1IR with CompareOpGreater, but there is no mode that could be refused. */
QRAI_API(StatusCode) qraiThreshold_GT_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t threshold);
/* Each channel has its own ceiling. {255, 128, 255} limits only the second channel and copies the
   other two. */
QRAI_API(StatusCode) qraiThreshold_GT_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_GT_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_GT_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_GT_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold);
/* At the ends of the range, a threshold of 65535 makes this a plain copy and a threshold of 0
   makes every element 0. */
QRAI_API(StatusCode) qraiThreshold_GT_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, uint16_t threshold);
QRAI_API(StatusCode) qraiThreshold_GT_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t threshold);
QRAI_API(StatusCode) qraiThreshold_GT_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_GT_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_GT_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_GT_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold);
/* A negative threshold is a ceiling like any other: with -1, 300 becomes -1 and -5 stays. */
QRAI_API(StatusCode) qraiThreshold_GT_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int16_t threshold);
QRAI_API(StatusCode) qraiThreshold_GT_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t threshold);
/* The neutral entry for a channel is 32767 here. A 65535 brought over from the 16u functions
   doesn't fit an int16_t, and commonly turns into -1, which would pull down every element from 0
   upwards. */
QRAI_API(StatusCode) qraiThreshold_GT_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_GT_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_GT_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_GT_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold);
/* With a threshold of 1.0f, 1.5 becomes 1 and -0.2 stays. A NaN of positive sign becomes 1 as
   well, but one of negative sign passes through, so this call alone doesn't rid an image of NaNs. */
QRAI_API(StatusCode) qraiThreshold_GT_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, float threshold);
QRAI_API(StatusCode) qraiThreshold_GT_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float threshold);
/* Thresholds of +infinity leave the numbers alone and turn each NaN, of either sign, into
   +infinity. To put another number in the place of NaNs, use qraiThreshold_GTVal_32f_C3R. */
QRAI_API(StatusCode) qraiThreshold_GT_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold);
QRAI_API(StatusCode) qraiThreshold_GT_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold);
QRAI_API(StatusCode) qraiThreshold_GT_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold);
QRAI_API(StatusCode) qraiThreshold_GT_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold);

/* What lies below the threshold becomes the threshold. */
QRAI_API(StatusCode) qraiThreshold_LT_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, uint8_t threshold);
/* The result is the larger of element and threshold. Together with the GT function it confines an
   image to a range: LT with 16 and GT with 235 turn 5 into 16 and 250 into 235, in either order.
   If the lower bound exceeds the upper one, the later call wins: LT with 200, then GT with 100,
   leaves 100 everywhere, and the reverse order leaves 200. */
QRAI_API(StatusCode) qraiThreshold_LT_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t threshold);
/* An entry of 0 copies its channel, since no unsigned element lies below it. {0, 0, 40} raises
   only the third channel, and only where it is under 40. */
QRAI_API(StatusCode) qraiThreshold_LT_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_LT_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_LT_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_LT_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold);
/* Beware of a negative level, such as a mean less some margin: -1 is converted to 65535, and every
   element would then be raised to 65535. Limit the level to 0 before the call. */
QRAI_API(StatusCode) qraiThreshold_LT_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, uint16_t threshold);
QRAI_API(StatusCode) qraiThreshold_LT_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t threshold);
QRAI_API(StatusCode) qraiThreshold_LT_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_LT_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_LT_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_LT_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold);
/* A threshold of 0 removes the negative elements: -7 becomes 0, and 0 and 12 stay. */
QRAI_API(StatusCode) qraiThreshold_LT_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int16_t threshold);
QRAI_API(StatusCode) qraiThreshold_LT_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t threshold);
/* An entry of 0 isn't neutral for signed images, as it cuts off everything negative. The entry
   that leaves a channel alone is -32768. */
QRAI_API(StatusCode) qraiThreshold_LT_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_LT_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_LT_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold);
QRAI_API(StatusCode) qraiThreshold_LT_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold);
/* With a threshold of 0.0f, -0 counts as below and becomes +0, which gives all zeros one sign.
   Nothing else about the zeros changes. */
QRAI_API(StatusCode) qraiThreshold_LT_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, float threshold);
/* This is the counterpart of the GT function for NaNs: those of negative sign become the threshold
   and those of positive sign stay. An image of one channel needs both functions, or one call of
   qraiThreshold_LTValGTVal_32f_C1IR, to lose the NaNs of both signs. */
QRAI_API(StatusCode) qraiThreshold_LT_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float threshold);
/* Here one call is enough for NaNs of both signs, which become the threshold of their channel.
   With {0, 0, 0} the pixel (NaN, -2, 3) turns into (0, 0, 3). */
QRAI_API(StatusCode) qraiThreshold_LT_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold);
QRAI_API(StatusCode) qraiThreshold_LT_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold);
QRAI_API(StatusCode) qraiThreshold_LT_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold);
QRAI_API(StatusCode) qraiThreshold_LT_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold);

/* What lies above (CompareOpGreater) or below (CompareOpLess) the threshold becomes the value.
   Returns StatusModeUnsupported for any other compareOp. */
QRAI_API(StatusCode) qraiThreshold_Val_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, uint8_t threshold, uint8_t value, int compareOp);
/* Threshold and value have the same type and stand side by side, so the compiler won't notice if
   they are swapped. With threshold 100, value 0 and CompareOpLess, 60 becomes 0. Swapped, nothing
   lies below 0 and the image doesn't change. */
QRAI_API(StatusCode) qraiThreshold_Val_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t threshold, uint8_t value, int compareOp);
/* Both arrays have three entries, and entry i of pValue belongs to entry i of pThreshold. With
   thresholds {100, 100, 100}, values {0, 1, 2} and CompareOpGreater, the pixel (150, 100, 101)
   becomes (0, 100, 2): each channel is decided by itself, not the pixel as a whole. */
QRAI_API(StatusCode) qraiThreshold_Val_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue, int compareOp);
/* A second call with the same arguments changes nothing more. A value that lies beyond the
   threshold is merely replaced by itself, and one that doesn't stays. */
QRAI_API(StatusCode) qraiThreshold_Val_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue, int compareOp);
/* Both arrays hold three entries, so there is no way to set the alpha through pValue. Where it
   should be thresholded too, qraiThreshold_GTVal_8u_C4R and qraiThreshold_LTVal_8u_C4R take four. */
QRAI_API(StatusCode) qraiThreshold_Val_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue, int compareOp);
/* The value may lie on either side of the threshold, or equal it. With threshold 1000, value 65535
   and CompareOpLess, 999 becomes 65535, brighter than the 1000 that stays. If value and threshold
   are equal, the result is that of qraiThreshold_16u_C1R. */
QRAI_API(StatusCode) qraiThreshold_Val_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, uint16_t threshold, uint16_t value, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t threshold, uint16_t value, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue, int compareOp);
/* With threshold 0, value -1 and CompareOpLess, all negative elements collapse into the one mark
   -1, and 0 and the positive ones keep their levels. */
QRAI_API(StatusCode) qraiThreshold_Val_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int16_t threshold, int16_t value, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t threshold, int16_t value, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue, int compareOp);
/* Threshold +infinity, value 0 and CompareOpGreater replace the NaNs of positive sign by 0 and
   keep +infinity. For those of negative sign, call again with -infinity and CompareOpLess. */
QRAI_API(StatusCode) qraiThreshold_Val_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, float threshold, float value, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float threshold, float value, int compareOp);
/* Either compareOp replaces a NaN by the value of its channel. An entry of pThreshold that is a
   NaN fills its whole channel with the value, so check thresholds that were computed, for instance
   by a division, before they are passed. */
QRAI_API(StatusCode) qraiThreshold_Val_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold, const float* pValue, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold, const float* pValue, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold, const float* pValue, int compareOp);
QRAI_API(StatusCode) qraiThreshold_Val_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold, const float* pValue, int compareOp);

/* What lies above the threshold becomes the value. */
QRAI_API(StatusCode) qraiThreshold_GTVal_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, uint8_t threshold, uint8_t value);
/* With threshold 200 and value 0, 250 becomes 0 while 200 stays, so bright spots are blanked out
   and not merely dimmed. A value equal to the threshold gives what qraiThreshold_GT_8u_C1IR gives. */
QRAI_API(StatusCode) qraiThreshold_GTVal_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t threshold, uint8_t value);
QRAI_API(StatusCode) qraiThreshold_GTVal_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue);
/* Unlike AC4, C4 treats the fourth channel as the other three: it is read, compared and written.
   Both arrays therefore need four entries; arrays made for the AC4 function are one too short. */
QRAI_API(StatusCode) qraiThreshold_GTVal_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue);
/* To leave the fourth channel alone, give it a threshold of 255, which no element exceeds; its
   entry in pValue then has no effect. The GT functions have no C4 form, but passing the same four
   numbers as thresholds and values yields their result. */
QRAI_API(StatusCode) qraiThreshold_GTVal_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, uint16_t threshold, uint16_t value);
QRAI_API(StatusCode) qraiThreshold_GTVal_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t threshold, uint16_t value);
QRAI_API(StatusCode) qraiThreshold_GTVal_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue);
/* The neutral threshold is 65535 at this depth. A 255 carried over from the 8u function would
   replace all of the fourth channel that lies above 255. */
QRAI_API(StatusCode) qraiThreshold_GTVal_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int16_t threshold, int16_t value);
QRAI_API(StatusCode) qraiThreshold_GTVal_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t threshold, int16_t value);
QRAI_API(StatusCode) qraiThreshold_GTVal_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue);
/* For signed images 32767 is the threshold that leaves a channel alone. With {0, 0, 0, 32767} and
   values {0, 0, 0, 0}, the pixel (5, -3, 0, 900) becomes (0, -3, 0, 900). */
QRAI_API(StatusCode) qraiThreshold_GTVal_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_16s_C4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue);
/* A value of NaN can mark the elements above the threshold as missing, but sums and means over the
   region would then become NaN too, by the usual rules of floating point. */
QRAI_API(StatusCode) qraiThreshold_GTVal_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, float threshold, float value);
QRAI_API(StatusCode) qraiThreshold_GTVal_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float threshold, float value);
/* Thresholds of +infinity and values of 0 replace exactly the NaNs by 0: no number lies above
   +infinity, and in images of three channels a NaN is replaced whatever its sign. */
QRAI_API(StatusCode) qraiThreshold_GTVal_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold, const float* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold, const float* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold, const float* pValue);
QRAI_API(StatusCode) qraiThreshold_GTVal_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold, const float* pValue);
/* NaNs are replaced in all four channels, the fourth included. An entry of pThreshold that is a
   NaN fills its channel with the value. */
QRAI_API(StatusCode) qraiThreshold_GTVal_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold, const float* pValue);
/* This form and the R form part ways over NaNs. Here a NaN element stays a NaN, and a channel
   whose threshold is a NaN stays as it was, so changing a caller from one form to the other can
   change its results. To replace NaNs in an image of four channels, use the R form. */
QRAI_API(StatusCode) qraiThreshold_GTVal_32f_C4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold, const float* pValue);

/* What lies below the threshold becomes the value. */
QRAI_API(StatusCode) qraiThreshold_LTVal_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, uint8_t threshold, uint8_t value);
/* With threshold 10 and value 0, faint levels are cleared and the rest keep theirs: 9 becomes 0,
   and 10 and 80 stay. */
QRAI_API(StatusCode) qraiThreshold_LTVal_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t threshold, uint8_t value);
QRAI_API(StatusCode) qraiThreshold_LTVal_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue);
/* pThreshold and pValue hold four entries each. A threshold of 0 copies its channel, as nothing
   unsigned lies below it; {20, 20, 20, 0} clears dark colours and carries the fourth channel over
   to the destination, which the AC4 form wouldn't do. */
QRAI_API(StatusCode) qraiThreshold_LTVal_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pThreshold, const uint8_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, uint16_t threshold, uint16_t value);
/* Together with the GTVal function this can leave just two levels, if the thresholds are
   neighbours: LTVal with 128 and 0, then GTVal with 127 and 65535, turn 127 into 0 and 128 into
   65535. With 128 in both calls, an element of exactly 128 would stay 128. */
QRAI_API(StatusCode) qraiThreshold_LTVal_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t threshold, uint16_t value);
QRAI_API(StatusCode) qraiThreshold_LTVal_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pThreshold, const uint16_t* pValue);
/* The value may lie above the threshold. With threshold -500 and value 0, outliers such as -900
   become 0, while -500 and -20 stay, so the order of levels isn't kept. */
QRAI_API(StatusCode) qraiThreshold_LTVal_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int16_t threshold, int16_t value);
QRAI_API(StatusCode) qraiThreshold_LTVal_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t threshold, int16_t value);
QRAI_API(StatusCode) qraiThreshold_LTVal_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue);
/* The threshold that leaves a channel alone is -32768. An entry of 0 would replace every negative
   element of that channel. */
QRAI_API(StatusCode) qraiThreshold_LTVal_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_16s_C4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pThreshold, const int16_t* pValue);
/* The sign of a zero threshold matters when the value isn't 0: with threshold 0.0f and value 1, an
   element of -0 becomes 1, but with -0.0f it stays. A NaN of negative sign is replaced as well,
   one of positive sign isn't. */
QRAI_API(StatusCode) qraiThreshold_LTVal_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, float threshold, float value);
QRAI_API(StatusCode) qraiThreshold_LTVal_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float threshold, float value);
/* Thresholds of -infinity make this a replacement of NaNs alone, with the same result as the GTVal
   function with +infinity. */
QRAI_API(StatusCode) qraiThreshold_LTVal_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold, const float* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold, const float* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold, const float* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold, const float* pValue);
/* As in the GTVal function, NaNs are replaced here but not in the C4 form that works in place. */
QRAI_API(StatusCode) qraiThreshold_LTVal_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pThreshold, const float* pValue);
QRAI_API(StatusCode) qraiThreshold_LTVal_32f_C4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pThreshold, const float* pValue);

/* What lies below the lower threshold becomes the lower value, what lies above the upper threshold the upper value.
   Returns StatusThresholdOrderBad if a lower threshold lies above its upper one. */
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, uint8_t lowerThreshold, uint8_t lowerValue, uint8_t upperThreshold, uint8_t upperValue);
/* The arguments alternate between threshold and value, all of one type, so a wrong order compiles.
   With 50, 0, 200, 255, the element 49 becomes 0, 50 and 200 stay, and 201 becomes 255. Passing
   both thresholds first, as 50, 200, 0, 255, would set the upper threshold to 0, which is refused
   because 50 lies above it. */
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint8_t lowerThreshold, uint8_t lowerValue, uint8_t upperThreshold, uint8_t upperValue);
/* The order of thresholds must hold in each channel, not just in one. To leave a channel alone,
   give it 0 as the lower and 255 as the upper threshold. */
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pLowerThreshold, const uint8_t* pLowerValue, const uint8_t* pUpperThreshold, const uint8_t* pUpperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pLowerThreshold, const uint8_t* pLowerValue, const uint8_t* pUpperThreshold, const uint8_t* pUpperValue);
/* All four arrays have three entries. The order of thresholds concerns these three channels only. */
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pLowerThreshold, const uint8_t* pLowerValue, const uint8_t* pUpperThreshold, const uint8_t* pUpperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pLowerThreshold, const uint8_t* pLowerValue, const uint8_t* pUpperThreshold, const uint8_t* pUpperValue);
/* Equal thresholds are allowed: with 1000 for both, only elements of exactly 1000 stay. The result
   therefore can have three levels, not two. */
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, uint16_t lowerThreshold, uint16_t lowerValue, uint16_t upperThreshold, uint16_t upperValue);
/* Give each threshold as its own value to confine the image to a range in one call: 100, 100,
   4000, 4000 turns 30 into 100 and 5000 into 4000, and leaves 2500. */
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, uint16_t lowerThreshold, uint16_t lowerValue, uint16_t upperThreshold, uint16_t upperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pLowerThreshold, const uint16_t* pLowerValue, const uint16_t* pUpperThreshold, const uint16_t* pUpperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pLowerThreshold, const uint16_t* pLowerValue, const uint16_t* pUpperThreshold, const uint16_t* pUpperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pLowerThreshold, const uint16_t* pLowerValue, const uint16_t* pUpperThreshold, const uint16_t* pUpperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const uint16_t* pLowerThreshold, const uint16_t* pLowerValue, const uint16_t* pUpperThreshold, const uint16_t* pUpperValue);
/* Thresholds of -1000 and 1000 with values of 0 remove elements of large magnitude on both sides:
   -1500 and 1001 become 0, and -1000 and 1000 stay. */
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int16_t lowerThreshold, int16_t lowerValue, int16_t upperThreshold, int16_t upperValue);
/* Each element is judged by its old level, so this isn't the same as an LTVal call followed by a
   GTVal call. With 50, 255, 200, 0, the element 10 becomes 255; in two calls it would become 255
   and then 0. For the same reason, a second call with these arguments changes the image again. */
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int16_t lowerThreshold, int16_t lowerValue, int16_t upperThreshold, int16_t upperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pLowerThreshold, const int16_t* pLowerValue, const int16_t* pUpperThreshold, const int16_t* pUpperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pLowerThreshold, const int16_t* pLowerValue, const int16_t* pUpperThreshold, const int16_t* pUpperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pLowerThreshold, const int16_t* pLowerValue, const int16_t* pUpperThreshold, const int16_t* pUpperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int16_t* pLowerThreshold, const int16_t* pLowerValue, const int16_t* pUpperThreshold, const int16_t* pUpperValue);
/* The sign of a NaN decides its value: one of negative sign gets the lower value, one of positive
   sign the upper. With -infinity, 0, +infinity, 0, one call replaces the NaNs of both signs by 0
   and leaves all numbers and infinities. */
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, float lowerThreshold, float lowerValue, float upperThreshold, float upperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, float lowerThreshold, float lowerValue, float upperThreshold, float upperValue);
/* A NaN is neither below nor above in the ordinary sense, yet it is replaced. If its result
   matters, give a channel the same lower and upper value, so that it doesn't depend on which of
   the two is taken. */
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pLowerThreshold, const float* pLowerValue, const float* pUpperThreshold, const float* pUpperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pLowerThreshold, const float* pLowerValue, const float* pUpperThreshold, const float* pUpperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const float* pLowerThreshold, const float* pLowerValue, const float* pUpperThreshold, const float* pUpperValue);
QRAI_API(StatusCode) qraiThreshold_LTValGTVal_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, const float* pLowerThreshold, const float* pLowerValue, const float* pUpperThreshold, const float* pUpperValue);

/* Finds the threshold that parts an image best into dark and bright pixels, by Otsu's criterion: the value up to which
   pixels count as dark. It is 0 if all pixels are equal. qraiCompareC with CompareOpGreater marks the bright pixels. */
QRAI_API(StatusCode) qraiComputeThreshold_Otsu_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, uint8_t* pThreshold);

/* Closes what QRAI_BEGIN_DECLARATIONS opened. The two macros have to stay a pair, inside the
   include guard, so that a second inclusion skips both. */
QRAI_END_DECLARATIONS

#endif
