/* Perspective warps: straight lines stay straight. Coefficients c take the point (x, y) to

     ((c[0][0] x + c[0][1] y + c[0][2]) / w,  (c[1][0] x + c[1][1] y + c[1][2]) / w),   w = c[2][0] x + c[2][1] y + c[2][2].

   <qrai/warp.h> explains the regions, quads, kinds of interpolation and statuses. StatusCoefficientsBad also comes for a
   c[2][2] of 0; and where c[0][0] c[1][1] = c[0][1] c[1][0], for a determinant that is negative or tiny. Then multiply all nine
   by -1 or by a large number, which is the same transform.

   This straightens a page by four marks on it, which come to lie on the corners of a rectangle. What lies around them is
   warped too, which qraiWarpPerspectiveQuad doesn't do:

       const ImageRect marks = {50, 60, 401, 581};  // the last column is 450, the last row 640
       const double seen[4][2] = {{110, 97}, {532, 129}, {558, 709}, {84, 677}};  // top left, then clockwise
       double coefficients[3][3];
       qraiGetPerspectiveTransform(marks, seen, coefficients);
       qraiWarpPerspectiveBack_8u_C1R(photo, photoSize, photoStep, wholePhoto, page, pageStep, wholePage,
                                      (const double (*)[3])coefficients, InterpolationLinear); */
#ifndef QRAI_WARP_PERSPECTIVE_H
#define QRAI_WARP_PERSPECTIVE_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* The coefficients lead from the source to the destination; w must not vanish within srcRoi. Nearest, linear, Lagrange or
   Catmull-Rom. Can smooth edges. */
QRAI_API(StatusCode) qraiWarpPerspective_8u_C1R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspective_8u_C3R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspective_8u_C4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspective_8u_AC4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspective_8u_P3R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspective_8u_P4R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspective_16u_C1R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspective_16u_C3R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspective_16u_C4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspective_16u_AC4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspective_16u_P3R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspective_16u_P4R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspective_32f_C1R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspective_32f_C3R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspective_32f_C4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspective_32f_AC4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspective_32f_P3R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspective_32f_P4R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);

/* The coefficients lead back, from the destination to the source. srcRoi may be a single row or column, and the
   horizon may cross it. Nearest, linear or Lagrange.
   Pixels beyond the line where w = 0 lie behind the camera, and show what is beyond the picture's horizon, such as the sky,
   mirrored: keep them out of dstRoi. */
QRAI_API(StatusCode) qraiWarpPerspectiveBack_8u_C1R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveBack_8u_C3R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveBack_8u_C4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveBack_8u_AC4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveBack_8u_P3R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveBack_8u_P4R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveBack_16u_C1R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveBack_16u_C3R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveBack_16u_C4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveBack_16u_AC4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveBack_16u_P3R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveBack_16u_P4R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveBack_32f_C1R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveBack_32f_C3R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveBack_32f_C4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveBack_32f_AC4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveBack_32f_P3R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveBack_32f_P4R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[3][3], int interpolation);

/* Warps what lies in srcQuad, and in srcRoi, onto dstQuad, corner to corner. Nearest, linear or Lagrange. Can smooth edges
   if all of srcQuad lies in srcRoi. Returns StatusNoDestinationOverlap also for a srcQuad beside srcRoi. */
QRAI_API(StatusCode) qraiWarpPerspectiveQuad_8u_C1R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint8_t* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveQuad_8u_C3R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint8_t* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveQuad_8u_C4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint8_t* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveQuad_8u_AC4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint8_t* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveQuad_8u_P3R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint8_t* const* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveQuad_8u_P4R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint8_t* const* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveQuad_16u_C1R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint16_t* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveQuad_16u_C3R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint16_t* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveQuad_16u_C4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint16_t* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveQuad_16u_AC4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint16_t* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveQuad_16u_P3R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint16_t* const* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveQuad_16u_P4R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint16_t* const* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveQuad_32f_C1R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], float* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveQuad_32f_C3R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], float* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveQuad_32f_C4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], float* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveQuad_32f_AC4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], float* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveQuad_32f_P3R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], float* const* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpPerspectiveQuad_32f_P4R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], float* const* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);

/* Where the corners of srcRoi land: as a quad, or as the bound of that quad.
   Returns StatusCoefficientsBad if the quad is bad; it, or its bound, has then been written all the same. */
QRAI_API(StatusCode) qraiGetPerspectiveQuad(ImageRect srcRoi, double quad[4][2], const double coefficients[3][3]);
QRAI_API(StatusCode) qraiGetPerspectiveBound(ImageRect srcRoi, double bound[2][2], const double coefficients[3][3]);

/* The coefficients that take the corners of srcRoi to those of the quad.
   Returns StatusQuadBad, and StatusSourceTooSmall for a single row or column. */
QRAI_API(StatusCode) qraiGetPerspectiveTransform(ImageRect srcRoi, const double quad[4][2], double coefficients[3][3]);

QRAI_END_DECLARATIONS

#endif
