/* Copies into a larger image, with a border around them. */
#ifndef QRAI_EXCHANGE_BORDER_H
#define QRAI_EXCHANGE_BORDER_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Copies an image into a larger one and fills what remains around it with a constant. The source of srcSize pixels lands
   `top` rows below and `left` pixels right of the first pixel of the destination, whose whole size is dstSize; what is left
   over makes the right and the bottom border. The value is one element for C1 images; otherwise it points to one for each
   channel, three for AC4, whose alpha stays as it was everywhere. The source may already lie at its place in the larger image.
   These and the following functions return StatusBadSize if top or left is negative, or if the source doesn't fit there. */
QRAI_API(StatusCode) qraiCopyConstBorder_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize srcSize, uint8_t* pDst, int dstStep, RoiSize dstSize, int top, int left, uint8_t value);
QRAI_API(StatusCode) qraiCopyConstBorder_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize srcSize, uint8_t* pDst, int dstStep, RoiSize dstSize, int top, int left, const uint8_t* value);
QRAI_API(StatusCode) qraiCopyConstBorder_8u_C4R(const uint8_t* pSrc, int srcStep, RoiSize srcSize, uint8_t* pDst, int dstStep, RoiSize dstSize, int top, int left, const uint8_t* value);
QRAI_API(StatusCode) qraiCopyConstBorder_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize srcSize, uint8_t* pDst, int dstStep, RoiSize dstSize, int top, int left, const uint8_t* value);
QRAI_API(StatusCode) qraiCopyConstBorder_16s_C1R(const int16_t* pSrc, int srcStep, RoiSize srcSize, int16_t* pDst, int dstStep, RoiSize dstSize, int top, int left, int16_t value);
QRAI_API(StatusCode) qraiCopyConstBorder_16s_C3R(const int16_t* pSrc, int srcStep, RoiSize srcSize, int16_t* pDst, int dstStep, RoiSize dstSize, int top, int left, const int16_t* value);
QRAI_API(StatusCode) qraiCopyConstBorder_16s_C4R(const int16_t* pSrc, int srcStep, RoiSize srcSize, int16_t* pDst, int dstStep, RoiSize dstSize, int top, int left, const int16_t* value);
QRAI_API(StatusCode) qraiCopyConstBorder_16s_AC4R(const int16_t* pSrc, int srcStep, RoiSize srcSize, int16_t* pDst, int dstStep, RoiSize dstSize, int top, int left, const int16_t* value);
QRAI_API(StatusCode) qraiCopyConstBorder_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize srcSize, uint16_t* pDst, int dstStep, RoiSize dstSize, int top, int left, uint16_t value);
QRAI_API(StatusCode) qraiCopyConstBorder_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize srcSize, uint16_t* pDst, int dstStep, RoiSize dstSize, int top, int left, const uint16_t* value);
QRAI_API(StatusCode) qraiCopyConstBorder_16u_C4R(const uint16_t* pSrc, int srcStep, RoiSize srcSize, uint16_t* pDst, int dstStep, RoiSize dstSize, int top, int left, const uint16_t* value);
QRAI_API(StatusCode) qraiCopyConstBorder_16u_AC4R(const uint16_t* pSrc, int srcStep, RoiSize srcSize, uint16_t* pDst, int dstStep, RoiSize dstSize, int top, int left, const uint16_t* value);
QRAI_API(StatusCode) qraiCopyConstBorder_32s_C1R(const int32_t* pSrc, int srcStep, RoiSize srcSize, int32_t* pDst, int dstStep, RoiSize dstSize, int top, int left, int32_t value);
QRAI_API(StatusCode) qraiCopyConstBorder_32s_C3R(const int32_t* pSrc, int srcStep, RoiSize srcSize, int32_t* pDst, int dstStep, RoiSize dstSize, int top, int left, const int32_t* value);
QRAI_API(StatusCode) qraiCopyConstBorder_32s_C4R(const int32_t* pSrc, int srcStep, RoiSize srcSize, int32_t* pDst, int dstStep, RoiSize dstSize, int top, int left, const int32_t* value);
QRAI_API(StatusCode) qraiCopyConstBorder_32s_AC4R(const int32_t* pSrc, int srcStep, RoiSize srcSize, int32_t* pDst, int dstStep, RoiSize dstSize, int top, int left, const int32_t* value);
QRAI_API(StatusCode) qraiCopyConstBorder_32f_C1R(const float* pSrc, int srcStep, RoiSize srcSize, float* pDst, int dstStep, RoiSize dstSize, int top, int left, float value);
QRAI_API(StatusCode) qraiCopyConstBorder_32f_C3R(const float* pSrc, int srcStep, RoiSize srcSize, float* pDst, int dstStep, RoiSize dstSize, int top, int left, const float* value);
QRAI_API(StatusCode) qraiCopyConstBorder_32f_C4R(const float* pSrc, int srcStep, RoiSize srcSize, float* pDst, int dstStep, RoiSize dstSize, int top, int left, const float* value);
QRAI_API(StatusCode) qraiCopyConstBorder_32f_AC4R(const float* pSrc, int srcStep, RoiSize srcSize, float* pDst, int dstStep, RoiSize dstSize, int top, int left, const float* value);

/* Copies an image into a larger one and continues its edges outwards: each pixel of the border takes the value of the nearest
   pixel of the source. The arguments are those of qraiCopyConstBorder; the alpha of AC4 images stays as it was.
   In place (IR) the source already lies in the larger image: pSrcDst points to the source's first pixel, the larger image
   begins `top` rows above and `left` pixels before it, and only the border is written. The other forms do the same when both
   pointers are equal. */
QRAI_API(StatusCode) qraiCopyReplicateBorder_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize srcSize, uint8_t* pDst, int dstStep, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize srcSize, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize srcSize, uint8_t* pDst, int dstStep, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize srcSize, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_8u_C4R(const uint8_t* pSrc, int srcStep, RoiSize srcSize, uint8_t* pDst, int dstStep, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize srcSize, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize srcSize, uint8_t* pDst, int dstStep, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_8u_AC4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize srcSize, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_16s_C1R(const int16_t* pSrc, int srcStep, RoiSize srcSize, int16_t* pDst, int dstStep, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize srcSize, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_16s_C3R(const int16_t* pSrc, int srcStep, RoiSize srcSize, int16_t* pDst, int dstStep, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize srcSize, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_16s_C4R(const int16_t* pSrc, int srcStep, RoiSize srcSize, int16_t* pDst, int dstStep, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_16s_C4IR(int16_t* pSrcDst, int srcDstStep, RoiSize srcSize, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_16s_AC4R(const int16_t* pSrc, int srcStep, RoiSize srcSize, int16_t* pDst, int dstStep, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_16s_AC4IR(int16_t* pSrcDst, int srcDstStep, RoiSize srcSize, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize srcSize, uint16_t* pDst, int dstStep, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize srcSize, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize srcSize, uint16_t* pDst, int dstStep, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize srcSize, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_16u_C4R(const uint16_t* pSrc, int srcStep, RoiSize srcSize, uint16_t* pDst, int dstStep, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize srcSize, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_16u_AC4R(const uint16_t* pSrc, int srcStep, RoiSize srcSize, uint16_t* pDst, int dstStep, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_16u_AC4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize srcSize, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_32s_C1R(const int32_t* pSrc, int srcStep, RoiSize srcSize, int32_t* pDst, int dstStep, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_32s_C1IR(int32_t* pSrcDst, int srcDstStep, RoiSize srcSize, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_32s_C3R(const int32_t* pSrc, int srcStep, RoiSize srcSize, int32_t* pDst, int dstStep, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_32s_C3IR(int32_t* pSrcDst, int srcDstStep, RoiSize srcSize, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_32s_C4R(const int32_t* pSrc, int srcStep, RoiSize srcSize, int32_t* pDst, int dstStep, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_32s_C4IR(int32_t* pSrcDst, int srcDstStep, RoiSize srcSize, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_32s_AC4R(const int32_t* pSrc, int srcStep, RoiSize srcSize, int32_t* pDst, int dstStep, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_32s_AC4IR(int32_t* pSrcDst, int srcDstStep, RoiSize srcSize, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_32f_C1R(const float* pSrc, int srcStep, RoiSize srcSize, float* pDst, int dstStep, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize srcSize, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_32f_C3R(const float* pSrc, int srcStep, RoiSize srcSize, float* pDst, int dstStep, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize srcSize, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_32f_C4R(const float* pSrc, int srcStep, RoiSize srcSize, float* pDst, int dstStep, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_32f_C4IR(float* pSrcDst, int srcDstStep, RoiSize srcSize, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_32f_AC4R(const float* pSrc, int srcStep, RoiSize srcSize, float* pDst, int dstStep, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyReplicateBorder_32f_AC4IR(float* pSrcDst, int srcDstStep, RoiSize srcSize, RoiSize dstSize, int top, int left);

/* The same with a border that repeats the whole source, as if it were tiled: as often as the border is wide and high. */
QRAI_API(StatusCode) qraiCopyWrapBorder_32s_C1R(const int32_t* pSrc, int srcStep, RoiSize srcSize, int32_t* pDst, int dstStep, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyWrapBorder_32s_C1IR(int32_t* pSrcDst, int srcDstStep, RoiSize srcSize, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyWrapBorder_32f_C1R(const float* pSrc, int srcStep, RoiSize srcSize, float* pDst, int dstStep, RoiSize dstSize, int top, int left);
QRAI_API(StatusCode) qraiCopyWrapBorder_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize srcSize, RoiSize dstSize, int top, int left);

QRAI_END_DECLARATIONS

#endif
