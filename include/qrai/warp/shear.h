/* Shears: the point (x, y) of the source goes to (x + xShear y + xShift,  yShear x + y + yShift).
   <qrai/warp.h> explains the regions, quads, kinds of interpolation and statuses. */
#ifndef QRAI_WARP_SHEAR_H
#define QRAI_WARP_SHEAR_H

#include <qrai/types.h>

/* Declares the functions that slant a picture, one for each pairing of element type and layout,
   and two helpers that tell where a region lands. The helpers take the same four coefficients in
   the same order as the shears, so a caller can find the extent first, adjust the shifts and then
   shear with the values that were measured. */
QRAI_BEGIN_DECLARATIONS

/* The same as qraiWarpAffine with these coefficients, but that the steps have to be positive. Nearest, linear, Lagrange or
   Catmull-Rom. Can smooth edges. */
QRAI_API(StatusCode) qraiShear_8u_C1R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, double xShear, double yShear, double xShift, double yShift, int interpolation);
/* The shears are factors and not angles: for a slant by the angle t pass tan t, so 45 degrees is
   1. With xShear = 0.5 and nothing else, the point (2, 4) goes to (4, 4). */
QRAI_API(StatusCode) qraiShear_8u_C3R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, double xShear, double yShear, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiShear_8u_C4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, double xShear, double yShear, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiShear_8u_AC4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, double xShear, double yShear, double xShift, double yShift, int interpolation);
/* Both shears work on the original x and y, so one call with two shears isn't the same as two
   calls. With 0.5 for each, (2, 4) goes to (4, 5) in one call; shearing along x first and then
   along y gives (4, 4) and then (4, 6). */
QRAI_API(StatusCode) qraiShear_8u_P3R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* const* pDst, int dstStep, ImageRect dstRoi, double xShear, double yShear, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiShear_8u_P4R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* const* pDst, int dstStep, ImageRect dstRoi, double xShear, double yShear, double xShift, double yShift, int interpolation);
/* Row 0 stays in place under xShear alone, and the other rows slide in proportion to y. A negative
   factor pushes them to the left: with -0.5, row 4 moves by -2, and xShift = 2 brings it back. To
   keep a row r in place, pass xShift = -xShear r. */
QRAI_API(StatusCode) qraiShear_16u_C1R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, double xShear, double yShear, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiShear_16u_C3R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, double xShear, double yShear, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiShear_16u_C4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, double xShear, double yShear, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiShear_16u_AC4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, double xShear, double yShear, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiShear_16u_P3R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* const* pDst, int dstStep, ImageRect dstRoi, double xShear, double yShear, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiShear_16u_P4R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* const* pDst, int dstStep, ImageRect dstRoi, double xShear, double yShear, double xShift, double yShift, int interpolation);
/* The area is scaled by 1 - xShear yShear, so the two factors must not multiply to 1. With 2 and
   0.5, (x, y) goes to (x + 2y, 0.5x + y), whose second coordinate is half the first: the whole
   picture falls onto one line. */
QRAI_API(StatusCode) qraiShear_32f_C1R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, double xShear, double yShear, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiShear_32f_C3R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, double xShear, double yShear, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiShear_32f_C4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, double xShear, double yShear, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiShear_32f_AC4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, double xShear, double yShear, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiShear_32f_P3R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* const* pDst, int dstStep, ImageRect dstRoi, double xShear, double yShear, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiShear_32f_P4R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* const* pDst, int dstStep, ImageRect dstRoi, double xShear, double yShear, double xShift, double yShift, int interpolation);
/* A picture stored bottom row first and walked with a negative step, which the rotations take,
   can't be passed to the shears. */
QRAI_API(StatusCode) qraiShear_64f_C1R(const double* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* pDst, int dstStep, ImageRect dstRoi, double xShear, double yShear, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiShear_64f_C3R(const double* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* pDst, int dstStep, ImageRect dstRoi, double xShear, double yShear, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiShear_64f_C4R(const double* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* pDst, int dstStep, ImageRect dstRoi, double xShear, double yShear, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiShear_64f_AC4R(const double* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* pDst, int dstStep, ImageRect dstRoi, double xShear, double yShear, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiShear_64f_P3R(const double* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* const* pDst, int dstStep, ImageRect dstRoi, double xShear, double yShear, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiShear_64f_P4R(const double* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* const* pDst, int dstStep, ImageRect dstRoi, double xShear, double yShear, double xShift, double yShift, int interpolation);

/* Where the corners of srcRoi land: as a quad, or as the bound of that quad.
   Returns StatusCoefficientsBad if the quad is bad; it, or its bound, has then been written all the same. */
QRAI_API(StatusCode) qraiGetShearQuad(ImageRect srcRoi, double quad[4][2], double xShear, double yShear, double xShift, double yShift);
/* With xShear = 0.5, the corners (0, 0), (4, 0), (4, 2) and (0, 2) get the x values 0, 4, 5 and 1,
   so the bound runs from 0 to 5 while y stays within 0 to 2. With one shear the extent grows by
   the size of the factor times the extent across it. As the output is filled in even when the
   status is bad, a caller has to look at the status and not at the numbers. */
QRAI_API(StatusCode) qraiGetShearBound(ImageRect srcRoi, double bound[2][2], double xShear, double yShear, double xShift, double yShift);

/* Closes the block opened by QRAI_BEGIN_DECLARATIONS; new prototypes go before it. */
QRAI_END_DECLARATIONS

#endif
