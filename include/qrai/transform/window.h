/* Windows fade an image out toward its edges, so that these don't show in its spectrum. Each pixel is multiplied by a weight, in
   double precision; integers are rounded to nearest, halves up. In one dimension, pixel i of n has the weight

       Bartlett:   1 - |2 i / (n - 1) - 1|                     0 at the ends, 1 in the middle
       Hamming:    0.54 - 0.46 cos(2 pi i / (n - 1))           0.08 at the ends, 1 in the middle

   in single precision. The region has at least 3 x 3 pixels, and steps must be positive. All functions may return StatusNoMemory. */
#ifndef QRAI_TRANSFORM_WINDOW_H
#define QRAI_TRANSFORM_WINDOW_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Separable windows: the weight of a pixel is that of its row times that of its column. */
QRAI_API(StatusCode) qraiWinBartlettSep_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiWinBartlettSep_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiWinBartlettSep_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiWinBartlettSep_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiWinBartlettSep_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiWinBartlettSep_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiWinHammingSep_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiWinHammingSep_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiWinHammingSep_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiWinHammingSep_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiWinHammingSep_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiWinHammingSep_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);

/* Radial windows: the weight depends on the distance r from the centre, which is 1 on the ellipse that is inscribed in the region,
   and is measured to the pixel's outer corner. Inside the ellipse it is 1 - r (Bartlett) or 0.54 + 0.46 cos(pi r) (Hamming). On
   and outside it Bartlett sets pixels to 0, NaNs too, and Hamming has the weight 0.08.

   The middle column of an odd width, and the middle row of an odd height, have the weights of one dimension.
   qraiWinBartlett_32f_C1IR may differ from qraiWinBartlett_32f_C1R in the last bit. */
QRAI_API(StatusCode) qraiWinBartlett_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiWinBartlett_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiWinBartlett_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiWinBartlett_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiWinBartlett_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiWinBartlett_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiWinHamming_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiWinHamming_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiWinHamming_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiWinHamming_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiWinHamming_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiWinHamming_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize);

QRAI_END_DECLARATIONS

#endif
