/* Bilinear warps: a rectangle is laid onto a quad so that its rows and columns stay straight and evenly divided.
   Coefficients c take the point (x, y) to

     (c[0][0] x y + c[0][1] x + c[0][2] y + c[0][3],  c[1][0] x y + c[1][1] x + c[1][2] y + c[1][3]).

   Where c[0][0] and c[1][0] are both 0, a warp by coefficients is qraiWarpAffine or qraiWarpAffineBack with the other six,
   and has its kinds and statuses; the forward warp still wants positive steps.
   <qrai/warp.h> explains the regions, quads, kinds of interpolation and statuses. */
#ifndef QRAI_WARP_BILINEAR_H
#define QRAI_WARP_BILINEAR_H

#include <qrai/types.h>

/* Declares three sets of bilinear warps and three helpers that work out their geometry. A warp is
   told where pixels go in one of three ways: by coefficients from source to destination, by
   coefficients from destination to source, or by a pair of quads. The helpers link coefficients
   and quads: two of them carry a rectangle forward to its quad or to the bound of that quad, and
   the third finds the coefficients from a rectangle and a quad. A caller can therefore size a
   destination region, or derive coefficients, before it calls a warp. Within a set the functions
   differ only in pixel type and channel layout. */
QRAI_BEGIN_DECLARATIONS

/* The coefficients lead from the source to the destination. Nearest, linear or Lagrange. Can smooth edges. */
QRAI_API(StatusCode) qraiWarpBilinear_8u_C1R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
/* With c = {{0.5, 2, 0, 0}, {0, 0, 1, 0}} the source point (4, 2) lands at x = 0.5 * 4 * 2 + 2 * 4
   = 12 and y = 2. Along row y the x coordinate grows by 0.5 y + 2 for each pixel, so row 0 is
   stretched twofold and row 2 threefold. Within one row the spacing stays even, which is what the
   product term adds to an affine warp. */
QRAI_API(StatusCode) qraiWarpBilinear_8u_C3R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinear_8u_C4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
/* The parameter types are those of the C1R, C3R and C4R functions for the same pixel type. The
   compiler can't notice a call to the wrong one, because the channel layout is told by the name
   alone. */
QRAI_API(StatusCode) qraiWarpBilinear_8u_AC4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
/* Planar images come as an array of plane pointers, and a single step serves all planes of an
   image, so the planes must share one row pitch. C doesn't convert an array of uint8_t* to const
   uint8_t* const* without a cast, though C++ does. An array declared with const uint8_t* elements
   needs no cast in either language. */
QRAI_API(StatusCode) qraiWarpBilinear_8u_P3R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
/* Four plane pointers are expected here in each array. The length of an array isn't part of its
   parameter type, so an array made for the P3R function would compile here and be one pointer
   short. */
QRAI_API(StatusCode) qraiWarpBilinear_8u_P4R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
/* The size of the source is passed but none for the destination. The caller has to see to it that
   dstRoi lies within memory that belongs to the destination image. Both regions are of type
   ImageRect, so swapping them isn't noticed by the compiler either. */
QRAI_API(StatusCode) qraiWarpBilinear_16u_C1R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinear_16u_C3R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinear_16u_C4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
/* The coefficients parameter is really a pointer to rows of four doubles. An affine array with
   rows of three is therefore refused by the compiler, but the number of rows isn't checked. */
QRAI_API(StatusCode) qraiWarpBilinear_16u_AC4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinear_16u_P3R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinear_16u_P4R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
/* Coefficients are doubles for float pixels too. The product x y soon outgrows a float: at (5000,
   5000) it is 25,000,000, beyond 2^24 = 16,777,216, from where a float can no longer hold every
   whole number. */
QRAI_API(StatusCode) qraiWarpBilinear_32f_C1R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinear_32f_C3R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinear_32f_C4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinear_32f_AC4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinear_32f_P3R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinear_32f_P4R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);

/* The coefficients lead back, from the destination to the source. Nearest, linear or Lagrange.
   Returns StatusCoefficientsBad if they make a bad quad of a dstRoi that has more than one row and column, or if
   c[0][1] c[1][2] and c[0][2] c[1][1] agree to ten digits. */
QRAI_API(StatusCode) qraiWarpBilinearBack_8u_C1R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
/* Coefficients for the forward warp can't in general be inverted into coefficients for this one,
   since the inverse of a bilinear map is seldom bilinear. Take x' = x y + x and y' = y: going back
   gives x = x' / (y' + 1), a quotient that no coefficients express. Only the affine case inverts
   simply: doubling an image takes 2 for c[0][1] and c[1][2] in the forward warp and 0.5 here. */
QRAI_API(StatusCode) qraiWarpBilinearBack_8u_C3R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearBack_8u_C4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
/* The two products are compared at ten digits because their difference measures how the map scales
   area at the point (0, 0). With c[0][1] = 1, c[0][2] = 2, c[1][1] = 2 and c[1][2] = 4 both are 4,
   and the coefficients are refused. */
QRAI_API(StatusCode) qraiWarpBilinearBack_8u_AC4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearBack_8u_P3R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearBack_8u_P4R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
/* The comparison of products doesn't depend on dstRoi. The map x' = x y, y' = y has both products
   0 and is refused, even for a dstRoi far from y = 0 whose corners would make a proper quad. */
QRAI_API(StatusCode) qraiWarpBilinearBack_16u_C1R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearBack_16u_C3R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearBack_16u_C4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearBack_16u_AC4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearBack_16u_P3R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearBack_16u_P4R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
/* A dstRoi of a single row or column always maps to a quad without area, so the check of the quad
   is left out for it. The comparison of the products still applies. */
QRAI_API(StatusCode) qraiWarpBilinearBack_32f_C1R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearBack_32f_C3R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearBack_32f_C4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearBack_32f_AC4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearBack_32f_P3R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearBack_32f_P4R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* const* pDst, int dstStep, ImageRect dstRoi, const double coefficients[2][4], int interpolation);

/* Warps what lies in srcQuad, and in srcRoi, onto dstQuad, corner to corner. Nearest, linear or Lagrange. Can smooth edges
   if all of srcQuad lies in srcRoi. Returns StatusNoDestinationOverlap also for a srcQuad beside srcRoi. */
QRAI_API(StatusCode) qraiWarpBilinearQuad_8u_C1R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint8_t* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
/* Corners are paired by index: srcQuad[i] goes to dstQuad[i]. If both quads list their corners in
   the same order, the quad (0, 0), (9, 0), (9, 9), (0, 9) laid onto (0, 0), (18, 0), (18, 18), (0,
   18) takes (3, 4) to (6, 8). Starting one list a corner later turns the picture. */
QRAI_API(StatusCode) qraiWarpBilinearQuad_8u_C3R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint8_t* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearQuad_8u_C4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint8_t* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearQuad_8u_AC4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint8_t* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearQuad_8u_P3R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint8_t* const* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearQuad_8u_P4R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint8_t* const* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
/* Both quads have the same type, so exchanging them compiles and asks for the opposite warp. */
QRAI_API(StatusCode) qraiWarpBilinearQuad_16u_C1R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint16_t* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearQuad_16u_C3R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint16_t* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearQuad_16u_C4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint16_t* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearQuad_16u_AC4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint16_t* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearQuad_16u_P3R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint16_t* const* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearQuad_16u_P4R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], uint16_t* const* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearQuad_32f_C1R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], float* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearQuad_32f_C3R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], float* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearQuad_32f_C4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], float* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearQuad_32f_AC4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], float* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearQuad_32f_P3R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], float* const* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);
QRAI_API(StatusCode) qraiWarpBilinearQuad_32f_P4R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double srcQuad[4][2], float* const* pDst, int dstStep, ImageRect dstRoi, const double dstQuad[4][2], int interpolation);

/* Where the corners of srcRoi land: as a quad, or as the bound of that quad.
   Returns StatusCoefficientsBad if the quad is bad; it, or its bound, has then been written all the same. */
QRAI_API(StatusCode) qraiGetBilinearQuad(ImageRect srcRoi, double quad[4][2], const double coefficients[2][4]);
/* The bound of the four corners holds the whole warped rectangle, because a bilinear value inside
   a rectangle is a weighted mean of its corner values. Corners at (0, 0), (10, 2), (12, 9) and (1,
   8) span x from 0 to 12 and y from 0 to 9. A bound and a quad are both passed as pointers to
   pairs of doubles, so a bound array given to qraiGetBilinearQuad compiles, but has room for only
   four of its eight values. */
QRAI_API(StatusCode) qraiGetBilinearBound(ImageRect srcRoi, double bound[2][2], const double coefficients[2][4]);

/* The coefficients that take the corners of srcRoi to those of the quad.
   Returns StatusQuadBad, and StatusSourceTooSmall for a single row or column, or for a rectangle that ends past 2^31 - 1. */
QRAI_API(StatusCode) qraiGetBilinearTransform(ImageRect srcRoi, const double quad[4][2], double coefficients[2][4]);

/* Four corners give four equations for each row of coefficients. Taking (0, 0), (4, 0), (4, 2),
   (0, 2) to (0, 0), (8, 0), (12, 2), (0, 2) yields c[0][3] = 0, c[0][1] = 8 / 4 = 2, c[0][2] = 0
   and c[0][0] = (12 - 8) / 8 = 0.5. A single row or column leaves the equations without a unique
   answer. Computed from a source rectangle, the result suits qraiWarpBilinear; computed from a
   destination rectangle and a quad in the source, it suits qraiWarpBilinearBack. */
QRAI_END_DECLARATIONS

#endif
