/* Images mirrored about their axes and diagonals. */
#ifndef QRAI_EXCHANGE_MIRROR_H
#define QRAI_EXCHANGE_MIRROR_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* MirrorAxis: how an image is mirrored. */
enum {
    MirrorAxisHorizontal = 0,    /* upside down: the rows in reverse order */
    MirrorAxisVertical = 1,      /* left and right exchanged */
    MirrorAxisBoth = 2,          /* both of these: half a turn */
    MirrorAxisMainDiagonal = 3,  /* about the diagonal from the top left corner: rows become columns */
    MirrorAxisOtherDiagonal = 4  /* about the diagonal from the top right corner */
};

/* Mirrors an image about an axis (MirrorAxis). The alpha of AC4 images stays where it is.
   Only the C1R functions know the diagonals. For these, roiSize is the size of the destination, whose width is the
   source's height, and steps must be positive multiples of the element size.
   Returns StatusMirrorAxisBad for an axis that the function doesn't know; StatusBadSize if rows are to be exchanged and
   there is only one, and likewise for columns; and, with a diagonal, StatusModeUnsupported if the images overlap. */
QRAI_API(StatusCode) qraiMirror_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_16s_C4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_32s_C1R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_32s_C3R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_32s_C4R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_32s_AC4R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_32s_C1IR(int32_t* pSrcDst, int srcDstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_32s_C3IR(int32_t* pSrcDst, int srcDstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_32s_C4IR(int32_t* pSrcDst, int srcDstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_32s_AC4IR(int32_t* pSrcDst, int srcDstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_32f_C4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, int axis);
QRAI_API(StatusCode) qraiMirror_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize roiSize, int axis);

QRAI_END_DECLARATIONS

#endif
