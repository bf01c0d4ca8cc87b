/* Remapping: any warp, such as the correction of a lens, by a position in the source for each pixel.
   <qrai/warp.h> explains the source's region and the kinds of interpolation. */
#ifndef QRAI_WARP_REMAP_H
#define QRAI_WARP_REMAP_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Pixel (i, j) of the destination comes from the point (x, y) of the source image, where x is element (i, j) of pxMap and y
   that of pyMap. pDst points to the first pixel of the destination's region, which has dstRoiSize like both maps. A pixel whose
   point lies outside srcRoi, or is a NaN, stays as it is. Nearest, linear, Lagrange, Catmull-Rom or Lanczos.
   Maps of floats place a point to within about 1e-4 of a pixel.
   Lanczos doesn't quite copy the pixel that a point lies on: in 32f and 64f about 1e-16 of its neighbours can show.

   With InterpolationFlagSmoothEdgeBlend, a point that lies dx and dy outside srcRoi, both less than 1, mixes a pixel of the
   region's edge into what the destination holds, with the weight (1 - dx)(1 - dy). The alpha of AC4 pixels always stays.

   Returns StatusInterpolationBad, and the warning StatusNoSourceOverlap if srcRoi lies outside the source image. */
QRAI_API(StatusCode) qraiRemap_8u_C1R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, uint8_t* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_8u_C3R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, uint8_t* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_8u_C4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, uint8_t* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_8u_AC4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, uint8_t* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_8u_P3R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, uint8_t* const* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_8u_P4R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, uint8_t* const* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_16u_C1R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, uint16_t* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_16u_C3R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, uint16_t* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_16u_C4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, uint16_t* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_16u_AC4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, uint16_t* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_16u_P3R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, uint16_t* const* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_16u_P4R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, uint16_t* const* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_16s_C1R(const int16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, int16_t* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_16s_C3R(const int16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, int16_t* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_16s_C4R(const int16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, int16_t* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_16s_AC4R(const int16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, int16_t* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_16s_P3R(const int16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, int16_t* const* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_16s_P4R(const int16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, int16_t* const* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_32f_C1R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, float* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_32f_C3R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, float* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_32f_C4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, float* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_32f_AC4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, float* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_32f_P3R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, float* const* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_32f_P4R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const float* pxMap, int xMapStep, const float* pyMap, int yMapStep, float* const* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_64f_C1R(const double* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double* pxMap, int xMapStep, const double* pyMap, int yMapStep, double* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_64f_C3R(const double* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double* pxMap, int xMapStep, const double* pyMap, int yMapStep, double* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_64f_C4R(const double* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double* pxMap, int xMapStep, const double* pyMap, int yMapStep, double* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_64f_AC4R(const double* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double* pxMap, int xMapStep, const double* pyMap, int yMapStep, double* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_64f_P3R(const double* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double* pxMap, int xMapStep, const double* pyMap, int yMapStep, double* const* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);
QRAI_API(StatusCode) qraiRemap_64f_P4R(const double* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, const double* pxMap, int xMapStep, const double* pyMap, int yMapStep, double* const* pDst, int dstStep, RoiSize dstRoiSize, int interpolation);

QRAI_END_DECLARATIONS

#endif
