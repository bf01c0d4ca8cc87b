/* Norms of an image, and of the difference between two.

   Channels are treated one by one; the alpha of AC4 images is neither read nor written. There is one result for C1 images;
   for others there is an array with one for each channel: three for C3 and AC4, four for C4.

   The algorithmHint of the 32f functions changes nothing; pass AlgorithmHintNone. */
#ifndef QRAI_STATS_NORM_H
#define QRAI_STATS_NORM_H

#include <qrai/types.h>

/* Declares functions that reduce an image, or a pair of images, to a few doubles telling how large
   the values or the differences are. The three families build on one another: the norm of one
   image, the norm of a difference, and that difference relative to the second image. Within a
   family the function's name fixes the norm, the element type and the channel layout, so the
   source pointers and the room behind pNorm must match the name. Results go out through pNorm,
   while the returned StatusCode tells how the call went. The signatures have no handle or context;
   the images, their steps and the size come in as arguments. */
QRAI_BEGIN_DECLARATIONS

/* Norms of an image: how far its elements are from zero.

   Inf: the largest magnitude.
   L1:  the sum of the magnitudes.
   L2:  the square root of the sum of the squares. */
QRAI_API(StatusCode) qraiNorm_Inf_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
/* pNorm must point to three doubles here. Its type is the same as for C1, so the compiler accepts
   the address of a single double, and the other two results would land beyond it. Two pixels (1,
   5, 0) and (4, 2, 0) give 4, 5, 0. */
QRAI_API(StatusCode) qraiNorm_Inf_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
/* A pixel has four elements but there are three results: the single pixel (10, 20, 30, 255) with
   alpha 255 gives 10, 20, 30. */
QRAI_API(StatusCode) qraiNorm_Inf_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
/* The fourth channel counts like the others, so pNorm needs room for four doubles. Changing a call
   from AC4 to C4 means enlarging a result array of three. */
QRAI_API(StatusCode) qraiNorm_Inf_8u_C4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
/* The result is the value of one of the elements, so it lies between 0 and 65535 and a double
   holds it exactly. Unlike the sums of L1 and L2, it doesn't grow with the number of pixels. */
QRAI_API(StatusCode) qraiNorm_Inf_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_Inf_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_Inf_16u_AC4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_Inf_16u_C4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
/* The sign is dropped before comparing: elements -7 and 5 give 7, not 5. An element of -32768
   gives 32768, one more than int16_t can hold, so don't store the result back in the source's
   type. */
QRAI_API(StatusCode) qraiNorm_Inf_16s_C1R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_Inf_16s_C3R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_Inf_16s_AC4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_Inf_16s_C4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
/* The Inf functions for 32f have no algorithmHint, while those for L1 and L2 do. Code that calls
   them through function pointers or macros needs a separate signature for this case. */
QRAI_API(StatusCode) qraiNorm_Inf_32f_C1R(const float* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_Inf_32f_C3R(const float* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_Inf_32f_AC4R(const float* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_Inf_32f_C4R(const float* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
/* The magnitude of the lowest int32_t, -2147483648, is 2147483648, which doesn't fit in int32_t
   but is exact in a double. */
QRAI_API(StatusCode) qraiNorm_Inf_32s_C1R(const int32_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
/* The sum grows with the region: four elements of 3 give 12, sixteen give 48. To compare regions
   of different sizes, divide by the number of pixels, which gives the mean magnitude, 3 in both
   cases. */
QRAI_API(StatusCode) qraiNorm_L1_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L1_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L1_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L1_8u_C4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
/* Sums soon pass 32 bits: 65538 elements of 65535 add up to 4295032830, more than the 4294967295 a
   uint32_t can hold. Keep the result in a double or a 64-bit integer. */
QRAI_API(StatusCode) qraiNorm_L1_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L1_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L1_16u_AC4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L1_16u_C4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
/* Positive and negative elements don't cancel: -5 and 5 give 10, where a plain sum would give 0.
   This norm therefore can't stand in for a sum or a mean of signed data. */
QRAI_API(StatusCode) qraiNorm_L1_16s_C1R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L1_16s_C3R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L1_16s_AC4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L1_16s_C4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
/* algorithmHint comes last, after pNorm. The integer versions of the same norm don't take it, so
   switching the element type of a call also changes its argument list. */
QRAI_API(StatusCode) qraiNorm_L1_32f_C1R(const float* pSrc, int srcStep, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNorm_L1_32f_C3R(const float* pSrc, int srcStep, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNorm_L1_32f_AC4R(const float* pSrc, int srcStep, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNorm_L1_32f_C4R(const float* pSrc, int srcStep, RoiSize roiSize, double* pNorm, int algorithmHint);
/* Elements 3 and 4 give the square root of 9 + 16, which is 5; for the same elements L1 gives 7
   and Inf gives 4. For one channel, L2 lies between Inf and L1, apart from rounding. */
QRAI_API(StatusCode) qraiNorm_L2_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L2_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L2_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L2_8u_C4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
/* The square of 65535 is 4294836225, which just fits in 32 unsigned bits; the sum of two such
   squares doesn't. An accumulator for these sums must be wider than that. */
QRAI_API(StatusCode) qraiNorm_L2_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L2_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L2_16u_AC4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L2_16u_C4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
/* Norms of separate tiles can be merged without reading the pixels again, but not in the same way
   for each norm: take the maximum for Inf, the sum for L1, and the root of the summed squares for
   L2. Tiles with L2 norms of 3 and 4 give 5 together, not 7. */
QRAI_API(StatusCode) qraiNorm_L2_16s_C1R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L2_16s_C3R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L2_16s_AC4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNorm_L2_16s_C4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, double* pNorm);
/* Squares can leave the range of a float although the elements are within it: 1e20 squared is
   1e40, and a float ends near 3.4e38. A double holds such a square. */
QRAI_API(StatusCode) qraiNorm_L2_32f_C1R(const float* pSrc, int srcStep, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNorm_L2_32f_C3R(const float* pSrc, int srcStep, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNorm_L2_32f_AC4R(const float* pSrc, int srcStep, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNorm_L2_32f_C4R(const float* pSrc, int srcStep, RoiSize roiSize, double* pNorm, int algorithmHint);

/* The same norms of the difference between two images: how far they are from each other. */
QRAI_API(StatusCode) qraiNormDiff_Inf_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
/* Each image has a step of its own, so their rows may be spaced differently, but the one roiSize
   applies to both. Both images must cover it. Channels are paired by position: the first of one
   image with the first of the other. */
QRAI_API(StatusCode) qraiNormDiff_Inf_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
/* Two images that differ in alpha alone give three zeros here. Use the C4 version if a change of
   alpha has to be noticed. */
QRAI_API(StatusCode) qraiNormDiff_Inf_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_Inf_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
/* The distance counts, not the wrapped unsigned difference: 10 against 250 gives 240 in either
   order. Swapping the two images therefore doesn't change the result. */
QRAI_API(StatusCode) qraiNormDiff_Inf_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_Inf_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_Inf_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_Inf_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
/* Differences reach twice as far as the elements: 32767 against -32768 gives 65535, so neither the
   difference nor the result fits in int16_t. */
QRAI_API(StatusCode) qraiNormDiff_Inf_16s_C1R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_Inf_16s_C3R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_Inf_16s_AC4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_Inf_16s_C4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
/* As with the norm of a single image, the 32f functions for Inf take no algorithmHint. */
QRAI_API(StatusCode) qraiNormDiff_Inf_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_Inf_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_Inf_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_Inf_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
/* This is the sum of the absolute differences; divided by the number of pixels it is the mean
   absolute error. Differences up and down add up: 100, 200 against 103, 197 gives 6, not 0. */
QRAI_API(StatusCode) qraiNormDiff_L1_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L1_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L1_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L1_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L1_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L1_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L1_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L1_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
/* With differences of up to 65535 for each pair, a 32-bit sum can overflow after a few tens of
   thousands of pixels, as it can for 16u. */
QRAI_API(StatusCode) qraiNormDiff_L1_16s_C1R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L1_16s_C3R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L1_16s_AC4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L1_16s_C4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
/* The pointers and steps of both images come before roiSize, and algorithmHint follows pNorm. */
QRAI_API(StatusCode) qraiNormDiff_L1_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNormDiff_L1_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNormDiff_L1_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNormDiff_L1_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
/* Squaring the result and dividing by the number of pixels gives the mean squared error:
   differences of 3 and 4 give 5, and 25 / 2 is 12.5. */
QRAI_API(StatusCode) qraiNormDiff_L2_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L2_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L2_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L2_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
/* One large difference weighs more here than several small ones: differences 1, 1, 1, 1 give 2,
   while 0, 0, 0, 4 give 4. L1 gives 4 for both. */
QRAI_API(StatusCode) qraiNormDiff_L2_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L2_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L2_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L2_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
/* The largest difference, 65535, has the square 4294836225, which is beyond int32_t. A single pair
   of pixels can thus overflow signed 32-bit arithmetic. */
QRAI_API(StatusCode) qraiNormDiff_L2_16s_C1R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L2_16s_C3R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L2_16s_AC4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L2_16s_C4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormDiff_L2_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNormDiff_L2_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNormDiff_L2_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNormDiff_L2_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);

/* The relative error of the first image: the norm of the difference between the images, divided by the norm of the
   second one, which is the reference. If the reference is all zeros in any channel, no channel is divided: the results
   are the norms of the difference, and the function returns the warning StatusDivisionByZeroElement. */
QRAI_API(StatusCode) qraiNormRel_Inf_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
/* Norms of the difference 2, 4, 6 over reference norms 10, 20, 60 give 0.2, 0.2, 0.1. If the
   second reference norm were 0, the results would be 2, 4, 6, including the channels that could
   have been divided. Check the status before reading the results as ratios. */
QRAI_API(StatusCode) qraiNormRel_Inf_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
/* As alpha isn't read, a reference whose alpha is all zeros doesn't cause the warning; the three
   colours decide. */
QRAI_API(StatusCode) qraiNormRel_Inf_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
/* Here the fourth channel takes part in the zero test. A reference with an all-zero fourth channel
   leaves all four results undivided, though the AC4 version would divide the colours of the same
   images. */
QRAI_API(StatusCode) qraiNormRel_Inf_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
/* The order of the images matters, unlike for the plain difference: 12 against the reference 10
   gives 2 / 10 = 0.2, while 10 against 12 gives 2 / 12, about 0.17. */
QRAI_API(StatusCode) qraiNormRel_Inf_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_Inf_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_Inf_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_Inf_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
/* The largest difference and the largest reference magnitude may come from different pixels. For
   15, 100 against the reference 10, 100 the result is 5 / 100 = 0.05, although the first element
   is off by half of its reference. This is not the largest relative error of an element. */
QRAI_API(StatusCode) qraiNormRel_Inf_16s_C1R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_Inf_16s_C3R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_Inf_16s_AC4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_Inf_16s_C4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
/* The ratio isn't limited to 1: an element of 30 against a reference of 10 gives 20 / 10 = 2. */
QRAI_API(StatusCode) qraiNormRel_Inf_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_Inf_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_Inf_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_Inf_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
/* For 13, 4 against the reference 10, 0 the differences are 3 and 4, so the result is 7 / 10 =
   0.7. Inf gives 4 / 10 = 0.4 for the same images. A single zero in the reference does no harm as
   long as its channel isn't all zeros. */
QRAI_API(StatusCode) qraiNormRel_L1_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L1_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L1_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L1_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
/* Both sums run over the same pixels, so the size of the region cancels out: repeating the same
   content twice doubles both and leaves the ratio as it was. No division by the number of pixels
   is needed. */
QRAI_API(StatusCode) qraiNormRel_L1_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L1_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L1_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L1_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
/* The divisor is a sum of magnitudes, so a reference of -10 and 10 counts as 20 and can be divided
   by, even though its mean is 0. */
QRAI_API(StatusCode) qraiNormRel_L1_16s_C1R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L1_16s_C3R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L1_16s_AC4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L1_16s_C4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L1_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNormRel_L1_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNormRel_L1_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNormRel_L1_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
/* For 13, 4 against the reference 10, 0 this gives 5 / 10 = 0.5, between the 0.4 of Inf and the
   0.7 of L1. */
QRAI_API(StatusCode) qraiNormRel_L2_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L2_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L2_8u_AC4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L2_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
/* Ratios of separate tiles can't be merged, as the reference norms are no longer known. For a
   result over tiles, merge the norms of the differences and those of the reference separately,
   then divide once. */
QRAI_API(StatusCode) qraiNormRel_L2_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L2_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L2_16u_AC4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L2_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
/* An image that is the negative of its reference, such as -10 against 10, gives 2, since the
   difference is twice the reference. */
QRAI_API(StatusCode) qraiNormRel_L2_16s_C1R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L2_16s_C3R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L2_16s_AC4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
QRAI_API(StatusCode) qraiNormRel_L2_16s_C4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, RoiSize roiSize, double* pNorm);
/* The zero test is for a reference of all zeros, not for a small one. A difference of 1 against a
   reference of 0.001 is divided and gives about 1000, so nearly black references can yield very
   large ratios. */
QRAI_API(StatusCode) qraiNormRel_L2_32f_C1R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNormRel_L2_32f_C3R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNormRel_L2_32f_AC4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);
QRAI_API(StatusCode) qraiNormRel_L2_32f_C4R(const float* pSrc1, int src1Step, const float* pSrc2, int src2Step, RoiSize roiSize, double* pNorm, int algorithmHint);

/* Closes what QRAI_BEGIN_DECLARATIONS opened; new declarations belong between the two. */
QRAI_END_DECLARATIONS

#endif
