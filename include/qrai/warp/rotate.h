/* Rotations. The angle a is in degrees, and turns the picture counter-clockwise as seen on the screen: the point (x, y) of
   the source goes to (x cos a + y sin a + xShift,  -x sin a + y cos a + yShift).
   <qrai/warp.h> explains the regions, quads, kinds of interpolation and statuses. */
#ifndef QRAI_WARP_ROTATE_H
#define QRAI_WARP_ROTATE_H

#include <qrai/types.h>

/* Declares the functions that turn a picture and the helpers that work out shifts and extents for
   them. Each pairing of element type and layout has its own function, and all of them end with the
   angle, two coordinates and the interpolation. A turn about the origin can carry much of the
   picture to negative coordinates, so a caller usually asks the quad or bound helper where srcRoi
   lands, picks a shift that brings it into dstRoi, and then turns. The RotateCenter functions take
   a fixed point in place of the shift, and the shift helpers compute the shift belonging to such a
   point. */
QRAI_BEGIN_DECLARATIONS

/* Turns about pixel (0, 0), and then shifts: the same as qraiWarpAffine with these coefficients. Nearest, linear, Lagrange or
   Catmull-Rom. Can smooth edges. Steps may be zero or negative.

   A turn by 90, 180 or 270 degrees with whole shifts copies the pixels. It doesn't look at interpolation, takes a single row
   or column too, and returns StatusNoSourceOverlap also for a picture outside dstRoi.

   Returns StatusValueOutOfRange for an angle that isn't finite, and StatusCoefficientsBad for such a shift. */
QRAI_API(StatusCode) qraiRotate_8u_C1R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, double angle, double xShift, double yShift, int interpolation);
/* At 90 degrees the cosine is 0 and the sine 1, so (x, y) goes to (y + xShift, -x + yShift). A
   picture 4 pixels wide then lands in rows -3 to 0, and yShift = 3 brings it back to rows 0 to 3.
   At 180 degrees both shifts are needed, width - 1 and height - 1; at 270 degrees it is xShift =
   height - 1. */
QRAI_API(StatusCode) qraiRotate_8u_C3R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, double angle, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiRotate_8u_C4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, double angle, double xShift, double yShift, int interpolation);
/* The C1, C3, C4 and AC4 functions of one element type have the same parameter list. Only the name
   tells the layout, so the compiler accepts a call to the wrong one. */
QRAI_API(StatusCode) qraiRotate_8u_AC4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, double angle, double xShift, double yShift, int interpolation);
/* The planar forms take an array of plane pointers, but one srcStep and one dstStep: the source
   planes must share a step, and so must the destination planes. The second const keeps the
   function from changing the caller's pointer arrays. */
QRAI_API(StatusCode) qraiRotate_8u_P3R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* const* pDst, int dstStep, ImageRect dstRoi, double angle, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiRotate_8u_P4R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* const* pDst, int dstStep, ImageRect dstRoi, double angle, double xShift, double yShift, int interpolation);
/* An angle given in radians isn't an error: pi / 2 is taken as a turn by about 1.57 degrees, which
   gives a slightly tilted picture and no bad status. A negative angle turns clockwise, so -90
   describes the same turn as 270. */
QRAI_API(StatusCode) qraiRotate_16u_C1R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, double angle, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiRotate_16u_C3R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, double angle, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiRotate_16u_C4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, double angle, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiRotate_16u_AC4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, double angle, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiRotate_16u_P3R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* const* pDst, int dstStep, ImageRect dstRoi, double angle, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiRotate_16u_P4R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* const* pDst, int dstStep, ImageRect dstRoi, double angle, double xShift, double yShift, int interpolation);
/* For other angles the points mostly land between pixels, which is why interpolation matters
   there. At 30 degrees with no shift, (10, 0) goes to about (8.66, -5). */
QRAI_API(StatusCode) qraiRotate_32f_C1R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, double angle, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiRotate_32f_C3R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, double angle, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiRotate_32f_C4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, double angle, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiRotate_32f_AC4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, double angle, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiRotate_32f_P3R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* const* pDst, int dstStep, ImageRect dstRoi, double angle, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiRotate_32f_P4R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* const* pDst, int dstStep, ImageRect dstRoi, double angle, double xShift, double yShift, int interpolation);
/* The shift is applied after the turn, so it runs along the axes of the destination and not along
   the turned picture. With 90 degrees and the shift (2, 3), the point (3, 0) first goes to (0, -3)
   and then to (2, 0). */
QRAI_API(StatusCode) qraiRotate_64f_C1R(const double* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* pDst, int dstStep, ImageRect dstRoi, double angle, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiRotate_64f_C3R(const double* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* pDst, int dstStep, ImageRect dstRoi, double angle, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiRotate_64f_C4R(const double* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* pDst, int dstStep, ImageRect dstRoi, double angle, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiRotate_64f_AC4R(const double* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* pDst, int dstStep, ImageRect dstRoi, double angle, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiRotate_64f_P3R(const double* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* const* pDst, int dstStep, ImageRect dstRoi, double angle, double xShift, double yShift, int interpolation);
QRAI_API(StatusCode) qraiRotate_64f_P4R(const double* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* const* pDst, int dstStep, ImageRect dstRoi, double angle, double xShift, double yShift, int interpolation);

/* The same with the shift that keeps the point (xCenter, yCenter) in its place. */
QRAI_API(StatusCode) qraiRotateCenter_8u_C1R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, double angle, double xCenter, double yCenter, int interpolation);
/* Setting the image of the centre equal to the centre gives xShift = xCenter - xCenter cos a -
   yCenter sin a and yShift = yCenter + xCenter sin a - yCenter cos a. For 90 degrees about (2, 1)
   that is (1, 3): the centre turns to (1, -2), and the shift takes it back to (2, 1). */
QRAI_API(StatusCode) qraiRotateCenter_8u_C3R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, double angle, double xCenter, double yCenter, int interpolation);
QRAI_API(StatusCode) qraiRotateCenter_8u_C4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, double angle, double xCenter, double yCenter, int interpolation);
/* xCenter and yCenter stand where qraiRotate has xShift and yShift, and have the same type.
   Changing a call from one family to the other therefore compiles even if the values are left as
   they were, and moves the picture. */
QRAI_API(StatusCode) qraiRotateCenter_8u_AC4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, double angle, double xCenter, double yCenter, int interpolation);
QRAI_API(StatusCode) qraiRotateCenter_8u_P3R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* const* pDst, int dstStep, ImageRect dstRoi, double angle, double xCenter, double yCenter, int interpolation);
QRAI_API(StatusCode) qraiRotateCenter_8u_P4R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* const* pDst, int dstStep, ImageRect dstRoi, double angle, double xCenter, double yCenter, int interpolation);
QRAI_API(StatusCode) qraiRotateCenter_16u_C1R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, double angle, double xCenter, double yCenter, int interpolation);
QRAI_API(StatusCode) qraiRotateCenter_16u_C3R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, double angle, double xCenter, double yCenter, int interpolation);
QRAI_API(StatusCode) qraiRotateCenter_16u_C4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, double angle, double xCenter, double yCenter, int interpolation);
QRAI_API(StatusCode) qraiRotateCenter_16u_AC4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, double angle, double xCenter, double yCenter, int interpolation);
QRAI_API(StatusCode) qraiRotateCenter_16u_P3R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* const* pDst, int dstStep, ImageRect dstRoi, double angle, double xCenter, double yCenter, int interpolation);
QRAI_API(StatusCode) qraiRotateCenter_16u_P4R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* const* pDst, int dstStep, ImageRect dstRoi, double angle, double xCenter, double yCenter, int interpolation);
/* Whether a quarter turn has whole shifts, and so copies pixels, depends on the centre. About
   (1.5, 1.5) a turn by 90 degrees has the shift (0, 3), which is whole; about (1.5, 1) it has
   (0.5, 2.5), which isn't. */
QRAI_API(StatusCode) qraiRotateCenter_32f_C1R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, double angle, double xCenter, double yCenter, int interpolation);
QRAI_API(StatusCode) qraiRotateCenter_32f_C3R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, double angle, double xCenter, double yCenter, int interpolation);
QRAI_API(StatusCode) qraiRotateCenter_32f_C4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, double angle, double xCenter, double yCenter, int interpolation);
QRAI_API(StatusCode) qraiRotateCenter_32f_AC4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, double angle, double xCenter, double yCenter, int interpolation);
QRAI_API(StatusCode) qraiRotateCenter_32f_P3R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* const* pDst, int dstStep, ImageRect dstRoi, double angle, double xCenter, double yCenter, int interpolation);
QRAI_API(StatusCode) qraiRotateCenter_32f_P4R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* const* pDst, int dstStep, ImageRect dstRoi, double angle, double xCenter, double yCenter, int interpolation);
/* Pixels lie at whole coordinates, so the middle of a picture is ((width - 1) / 2, (height - 1) /
   2). For width 4 and 180 degrees, xCenter = 1.5 sends column x to 3 - x, which stays within 0 to
   3. With xCenter = 2 it goes to 4 - x, one column too far to the right. */
QRAI_API(StatusCode) qraiRotateCenter_64f_C1R(const double* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* pDst, int dstStep, ImageRect dstRoi, double angle, double xCenter, double yCenter, int interpolation);
QRAI_API(StatusCode) qraiRotateCenter_64f_C3R(const double* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* pDst, int dstStep, ImageRect dstRoi, double angle, double xCenter, double yCenter, int interpolation);
QRAI_API(StatusCode) qraiRotateCenter_64f_C4R(const double* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* pDst, int dstStep, ImageRect dstRoi, double angle, double xCenter, double yCenter, int interpolation);
QRAI_API(StatusCode) qraiRotateCenter_64f_AC4R(const double* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* pDst, int dstStep, ImageRect dstRoi, double angle, double xCenter, double yCenter, int interpolation);
QRAI_API(StatusCode) qraiRotateCenter_64f_P3R(const double* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* const* pDst, int dstStep, ImageRect dstRoi, double angle, double xCenter, double yCenter, int interpolation);
QRAI_API(StatusCode) qraiRotateCenter_64f_P4R(const double* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* const* pDst, int dstStep, ImageRect dstRoi, double angle, double xCenter, double yCenter, int interpolation);

/* That shift: Get stores it in *xShift and *yShift, Add adds it to them. */
QRAI_API(StatusCode) qraiGetRotateShift(double xCenter, double yCenter, double angle, double* xShift, double* yShift);
/* Add reads *xShift and *yShift, so they must hold values before the call, while Get may be given
   fresh variables. Starting from (10, 0), a turn by 90 degrees about (2, 1) leaves (11, 3). The
   centre comes before the angle here, but after it in qraiRotateCenter; as all three are doubles,
   a mixed-up order still compiles. */
QRAI_API(StatusCode) qraiAddRotateShift(double xCenter, double yCenter, double angle, double* xShift, double* yShift);

/* Where the corners of srcRoi land: as a quad, or as the bound of that quad. These two find no fault with any angle, shift
   or quad. */
QRAI_API(StatusCode) qraiGetRotateQuad(ImageRect srcRoi, double quad[4][2], double angle, double xShift, double yShift);
/* The bound helps to choose a shift: ask for it with zero shifts, then pass the least x and y,
   negated, to qraiRotate. Corners (0, 0) and (3, 1) turned by 90 degrees span x from 0 to 1 and y
   from -3 to 0, so the shift is (0, 3). At a slanted angle the bound is larger than the picture: a
   square of side 2 turned by 45 degrees needs about 2.83 each way. */
QRAI_API(StatusCode) qraiGetRotateBound(ImageRect srcRoi, double bound[2][2], double angle, double xShift, double yShift);

/* Pairs with QRAI_BEGIN_DECLARATIONS above; a new prototype belongs between the two, like the
   others. */
QRAI_END_DECLARATIONS

#endif
