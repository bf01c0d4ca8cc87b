/* Test images: rings and ramps. */
#ifndef QRAI_EXCHANGE_TEST_IMAGES_H
#define QRAI_EXCHANGE_TEST_IMAGES_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Draws a test image of rings around the centre that get narrower with the distance: a wave whose frequency grows evenly. One
   height of the image from the centre, every other pixel is dark; beyond that the rings seem to widen again. Filters and resizes
   show on it at a glance which frequencies they change. */
QRAI_API(StatusCode) qraiImageJaehne_8u_C1R(uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiImageJaehne_8u_C3R(uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiImageJaehne_8u_C4R(uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiImageJaehne_8u_AC4R(uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiImageJaehne_8s_C1R(int8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiImageJaehne_8s_C3R(int8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiImageJaehne_8s_C4R(int8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiImageJaehne_8s_AC4R(int8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiImageJaehne_16u_C1R(uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiImageJaehne_16u_C3R(uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiImageJaehne_16u_C4R(uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiImageJaehne_16u_AC4R(uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiImageJaehne_16s_C1R(int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiImageJaehne_16s_C3R(int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiImageJaehne_16s_C4R(int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiImageJaehne_16s_AC4R(int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiImageJaehne_32s_C1R(int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiImageJaehne_32s_C3R(int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiImageJaehne_32s_C4R(int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiImageJaehne_32s_AC4R(int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiImageJaehne_32f_C1R(float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiImageJaehne_32f_C3R(float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiImageJaehne_32f_C4R(float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiImageJaehne_32f_AC4R(float* pDst, int dstStep, RoiSize roiSize);

/* The direction in which the values of a ramp grow. */
enum {
    RampAxisHorizontal = 0, /* from left to right: n = x */
    RampAxisVertical = 1,   /* from top to bottom: n = y */
    RampAxisBoth = 2        /* away from the top left corner: n = x * y */
};

/* Draws a test image whose values grow evenly: offset + n * slope, where n follows from the place of the pixel by the axis.
   Integers are rounded to the nearest one, halves away from zero, and saturated. An axis that isn't one of the known ones
   draws nothing and isn't an error. */
QRAI_API(StatusCode) qraiImageRamp_8u_C1R(uint8_t* pDst, int dstStep, RoiSize roiSize, float offset, float slope, int axis);
QRAI_API(StatusCode) qraiImageRamp_8u_C3R(uint8_t* pDst, int dstStep, RoiSize roiSize, float offset, float slope, int axis);
QRAI_API(StatusCode) qraiImageRamp_8u_C4R(uint8_t* pDst, int dstStep, RoiSize roiSize, float offset, float slope, int axis);
QRAI_API(StatusCode) qraiImageRamp_8u_AC4R(uint8_t* pDst, int dstStep, RoiSize roiSize, float offset, float slope, int axis);
QRAI_API(StatusCode) qraiImageRamp_8s_C1R(int8_t* pDst, int dstStep, RoiSize roiSize, float offset, float slope, int axis);
QRAI_API(StatusCode) qraiImageRamp_8s_C3R(int8_t* pDst, int dstStep, RoiSize roiSize, float offset, float slope, int axis);
QRAI_API(StatusCode) qraiImageRamp_8s_C4R(int8_t* pDst, int dstStep, RoiSize roiSize, float offset, float slope, int axis);
QRAI_API(StatusCode) qraiImageRamp_8s_AC4R(int8_t* pDst, int dstStep, RoiSize roiSize, float offset, float slope, int axis);
QRAI_API(StatusCode) qraiImageRamp_16u_C1R(uint16_t* pDst, int dstStep, RoiSize roiSize, float offset, float slope, int axis);
QRAI_API(StatusCode) qraiImageRamp_16u_C3R(uint16_t* pDst, int dstStep, RoiSize roiSize, float offset, float slope, int axis);
QRAI_API(StatusCode) qraiImageRamp_16u_C4R(uint16_t* pDst, int dstStep, RoiSize roiSize, float offset, float slope, int axis);
QRAI_API(StatusCode) qraiImageRamp_16u_AC4R(uint16_t* pDst, int dstStep, RoiSize roiSize, float offset, float slope, int axis);
QRAI_API(StatusCode) qraiImageRamp_16s_C1R(int16_t* pDst, int dstStep, RoiSize roiSize, float offset, float slope, int axis);
QRAI_API(StatusCode) qraiImageRamp_16s_C3R(int16_t* pDst, int dstStep, RoiSize roiSize, float offset, float slope, int axis);
QRAI_API(StatusCode) qraiImageRamp_16s_C4R(int16_t* pDst, int dstStep, RoiSize roiSize, float offset, float slope, int axis);
QRAI_API(StatusCode) qraiImageRamp_16s_AC4R(int16_t* pDst, int dstStep, RoiSize roiSize, float offset, float slope, int axis);
QRAI_API(StatusCode) qraiImageRamp_32s_C1R(int32_t* pDst, int dstStep, RoiSize roiSize, float offset, float slope, int axis);
QRAI_API(StatusCode) qraiImageRamp_32s_C3R(int32_t* pDst, int dstStep, RoiSize roiSize, float offset, float slope, int axis);
QRAI_API(StatusCode) qraiImageRamp_32s_C4R(int32_t* pDst, int dstStep, RoiSize roiSize, float offset, float slope, int axis);
QRAI_API(StatusCode) qraiImageRamp_32s_AC4R(int32_t* pDst, int dstStep, RoiSize roiSize, float offset, float slope, int axis);
QRAI_API(StatusCode) qraiImageRamp_32f_C1R(float* pDst, int dstStep, RoiSize roiSize, float offset, float slope, int axis);
QRAI_API(StatusCode) qraiImageRamp_32f_C3R(float* pDst, int dstStep, RoiSize roiSize, float offset, float slope, int axis);
QRAI_API(StatusCode) qraiImageRamp_32f_C4R(float* pDst, int dstStep, RoiSize roiSize, float offset, float slope, int axis);
QRAI_API(StatusCode) qraiImageRamp_32f_AC4R(float* pDst, int dstStep, RoiSize roiSize, float offset, float slope, int axis);

QRAI_END_DECLARATIONS

#endif
