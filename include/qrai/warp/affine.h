/* Affine warps: parallel lines stay parallel. Coefficients c take the point (x, y) to

     (c[0][0] x + c[0][1] y + c[0][2],  c[1][0] x + c[1][1] y + c[1][2]).

   They are singular if c[0][0] c[1][1] and c[0][1] c[1][0] agree to ten digits. Steps may be zero or negative.
   <qrai/warp.h> explains the regions, quads, kinds of interpolation and statuses. */
#ifndef QRAI_WARP_AFFINE_H
#define QRAI_WARP_AFFINE_H

#include <qrai/types.h>

/* In C++ this opens an extern "C" block, so the names below are linked unmangled and C and C++
   callers reach the same functions; in C it expands to nothing. Headers are included above it,
   outside the block, and declarations must stay between it and QRAI_END_DECLARATIONS. */
QRAI_BEGIN_DECLARATIONS

/* The coefficients lead from the source to the destination. Nearest, linear, Lagrange or Catmull-Rom, which here also serves
   images of fewer than 4 rows or columns. Can smooth edges. */
QRAI_API(StatusCode) qraiWarpAffine_8u_C1R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
/* The first row of the coefficients makes x and the second makes y. {{2, 0, 10}, {0, 2, 20}} takes
   source pixel (3, 4) to (2 * 3 + 10, 2 * 4 + 20) = (16, 28). A srcRoi of {0, 0, 4, 4} reaches
   from 0 to 3, so its picture covers columns 10 to 16 and rows 20 to 26: 7 x 7 pixels, not 8 x 8. */
QRAI_API(StatusCode) qraiWarpAffine_8u_C3R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
/* dstRoi only limits what is written; it doesn't move the origin. With {100, 50, 64, 64} columns
   100 to 163 and rows 50 to 113 may change, and pDst still points to pixel (0, 0) of the whole
   image. Tiles of one warp therefore share the same pointers and coefficients, and differ in
   dstRoi alone. */
QRAI_API(StatusCode) qraiWarpAffine_8u_C4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
/* With InterpolationFlagSmoothEdgeBlend, alpha takes part in the mixture along slanted edges. A
   caller that relies on a constant alpha in the destination must set it again after such a warp. */
QRAI_API(StatusCode) qraiWarpAffine_8u_AC4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
/* Both arguments are arrays of plane pointers, and the function can't change the pointers in them.
   C++ converts an array of uint8_t* to the type of pSrc by itself, but C wants a cast. As one step
   serves all planes, planes with different steps must be warped one by one with the C1R function. */
QRAI_API(StatusCode) qraiWarpAffine_8u_P3R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffine_8u_P4R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
/* Linear results are cut off here, where the 8u functions round them. Half way between pixels of
   10 and 11 the value is 10.5, which gives 10 in 16u but 11 in 8u. Tests that compare the two
   depths must allow for that. */
QRAI_API(StatusCode) qraiWarpAffine_16u_C1R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffine_16u_C3R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffine_16u_C4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
/* Coefficients such as {{1, 2, 0}, {2, 4, 0}} are singular, since 1 * 4 equals 2 * 2: they would
   squeeze the picture onto a line. The call then returns StatusCoefficientsBad and writes nothing. */
QRAI_API(StatusCode) qraiWarpAffine_16u_AC4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffine_16u_P3R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffine_16u_P4R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
/* The cubic kinds can overshoot, because their outer weights are negative. Half way along a row of
   0, 1, 1, 0 Lagrange has the weights -1/16, 9/16, 9/16, -1/16 and makes 1.125. Integer functions
   saturate such results to their type; floats keep them, so clamp them afterwards if the range
   matters. */
QRAI_API(StatusCode) qraiWarpAffine_32f_C1R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffine_32f_C3R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
/* A negative step reads or writes an image from the bottom up, with the pointer still at pixel (0,
   0). To see 480 rows that are 4096 bytes apart upside down, point to the row at 479 * 4096 bytes
   and pass -4096. */
QRAI_API(StatusCode) qraiWarpAffine_32f_C4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffine_32f_AC4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffine_32f_P3R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffine_32f_P4R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffine_64f_C1R(const double* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffine_64f_C3R(const double* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffine_64f_C4R(const double* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffine_64f_AC4R(const double* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffine_64f_P3R(const double* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffine_64f_P4R(const double* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);

/* The coefficients lead back, from the destination to the source. Nearest, linear or Lagrange. A srcRoi of a single row or
   column gives StatusCoefficientsBad. */
QRAI_API(StatusCode) qraiWarpAffineBack_8u_C1R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
/* These coefficients are the inverse of those that qraiWarpAffine takes. Where that has {{2, 0,
   10}, {0, 2, 20}}, this needs {{0.5, 0, -5}, {0, 0.5, -10}}, which leads destination pixel (16,
   28) back to source pixel (3, 4). Passing the forward ones by mistake isn't an error: it shrinks
   where it should enlarge. */
QRAI_API(StatusCode) qraiWarpAffineBack_8u_C3R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
/* InterpolationCubicCatmullRom is a StatusInterpolationBad here, although the forward warp takes
   it. The smoothing flag is ignored rather than refused, so edges stay hard without any sign of it
   in the status. */
QRAI_API(StatusCode) qraiWarpAffineBack_8u_C4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffineBack_8u_AC4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffineBack_8u_P3R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffineBack_8u_P4R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
/* A quarter turn of an image 100 rows high shows how the offsets move. Forward, {{0, -1, 99}, {1,
   0, 0}} takes (x, y) to (99 - y, x); back, {{0, 1, 0}, {-1, 0, 99}} takes (x, y) to (y, 99 - x).
   The offset is 99, the last row, and not 100. */
QRAI_API(StatusCode) qraiWarpAffineBack_16u_C1R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffineBack_16u_C3R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffineBack_16u_C4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffineBack_16u_AC4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffineBack_16u_P3R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffineBack_16u_P4R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
/* A srcRoi such as {0, 5, 100, 1} has all four corners at y = 5, so its quad is flat and counts as
   bad. The forward warp reports the same region as StatusSourceTooSmall, so code that switches
   between the two must handle both statuses. */
QRAI_API(StatusCode) qraiWarpAffineBack_32f_C1R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffineBack_32f_C3R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffineBack_32f_C4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffineBack_32f_AC4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffineBack_32f_P3R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);
QRAI_API(StatusCode) qraiWarpAffineBack_32f_P4R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][3], int interpolation);

/* Warps what lies in srcQuad, and in srcRoi, by the transform that takes its first three corners to those of dstQuad.
   Nearest, linear or Lagrange. Can smooth edges if all of srcQuad lies in srcRoi. Returns StatusNoDestinationOverlap also
   for a srcQuad beside srcRoi.
   Returns the warning StatusQuadNotAffine, after the work, if the fourth corner lands a thousandth of a pixel or more from
   that of dstQuad. */
QRAI_API(StatusCode) qraiWarpAffineQuad_8u_C1R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint8_t* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
/* The quads alone fix the transform; srcRoi only limits which pixels are taken. From {{0, 0}, {9,
   0}, {9, 9}, {0, 9}} to {{10, 10}, {28, 10}, {28, 28}, {10, 28}} it is {{2, 0, 10}, {0, 2, 10}}.
   If the last corner were {12, 28}, it would land at {10, 28} all the same, 2 pixels off, and the
   call would return StatusQuadNotAffine. */
QRAI_API(StatusCode) qraiWarpAffineQuad_8u_C3R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint8_t* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpAffineQuad_8u_C4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint8_t* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
/* The sign of the status doesn't tell whether pixels were written. StatusQuadNotAffine and
   StatusNoDestinationOverlap are both positive, but the first comes after a finished warp and the
   second after none. */
QRAI_API(StatusCode) qraiWarpAffineQuad_8u_AC4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint8_t* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpAffineQuad_8u_P3R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint8_t* const* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpAffineQuad_8u_P4R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint8_t* const* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
/* Corners are matched by their index, so their order can mirror or turn the picture. From {{0, 0},
   {9, 0}, {9, 9}, {0, 9}} to {{9, 0}, {0, 0}, {0, 9}, {9, 9}} each x becomes 9 - x. */
QRAI_API(StatusCode) qraiWarpAffineQuad_16u_C1R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint16_t* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpAffineQuad_16u_C3R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint16_t* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpAffineQuad_16u_C4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint16_t* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpAffineQuad_16u_AC4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint16_t* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpAffineQuad_16u_P3R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint16_t* const* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpAffineQuad_16u_P4R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint16_t* const* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
/* Corners are pixel centres. A srcRoi of {0, 0, 100, 100} ends at 99, so a srcQuad with a corner
   at 100 sticks out of it, and its edges can't be smoothed. Use 0 and 99 for the whole image. */
QRAI_API(StatusCode) qraiWarpAffineQuad_32f_C1R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], float* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpAffineQuad_32f_C3R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], float* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpAffineQuad_32f_C4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], float* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpAffineQuad_32f_AC4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], float* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpAffineQuad_32f_P3R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], float* const* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpAffineQuad_32f_P4R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], float* const* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);

/* Where the corners of srcRoi land: as a quad, or as the bound of that quad.
   Returns StatusCoefficientsBad if the quad is bad; it, or its bound, has then been written all the same. */
QRAI_API(StatusCode) qraiGetAffineQuad(ImageRect srcRoi, double quad[4][2], const double coefficients[2][3]);
/* Use it to choose a dstRoi. For a srcRoi of {0, 0, 4, 3} and {{0, -1, 0}, {1, 0, 0}} the bound is
   {{-2, 0}, {0, 3}}, which is 0 - -2 + 1 = 3 columns and 4 rows. A dstRoi can't start at -2, so
   add 2 to coefficients[0][2] first, or the columns left of 0 are lost. */
QRAI_API(StatusCode) qraiGetAffineBound(ImageRect srcRoi, double bound[2][2], const double coefficients[2][3]);

/* The coefficients that take the first three corners of srcRoi to those of the quad.
   Returns StatusQuadBad, StatusSourceTooSmall for a single row or column, and the warning StatusQuadNotAffine if the quad is
   no parallelogram, give or take a thousandth. */
QRAI_API(StatusCode) qraiGetAffineTransform(ImageRect srcRoi, const double quad[4][2], double coefficients[2][3]);

/* Closes the block that QRAI_BEGIN_DECLARATIONS opened; without it, everything after this header
   would fall into extern "C" in C++. */
QRAI_END_DECLARATIONS

#endif
