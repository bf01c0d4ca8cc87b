/* Rows and columns exchanged. */
#ifndef QRAI_EXCHANGE_TRANSPOSE_H
#define QRAI_EXCHANGE_TRANSPOSE_H

#include <qrai/types.h>

/* Declares the transposition of images with one, three or four interleaved channels, for five
   element types. The pixel at column x of row y goes to column y of row x, so a source 4 wide and
   2 high gives a destination 2 wide and 4 high. Each format comes as a pair: the R function writes
   to a second image, the IR function overwrites its own. */
QRAI_BEGIN_DECLARATIONS

/* Exchanges rows and columns: row x of the destination receives column x of the source. The size is that of the source. In
   place the image must be a square: otherwise the status is StatusBadSize.
   To turn a picture to the right, mirror the result about MirrorAxisVertical; to the left, about MirrorAxisHorizontal. */
QRAI_API(StatusCode) qraiTranspose_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize srcSize);
/* One step serves for both reading and writing, as a square keeps its row length when transposed.
   Pixels on the main diagonal stay where they are, and a second call restores the image. */
QRAI_API(StatusCode) qraiTranspose_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize size);
/* The three channels of a pixel move together and keep their order. The destination's rows are as
   long as the source is high: 640 by 480 pixels become rows of 480, which take 480 * 3 = 1440
   bytes. */
QRAI_API(StatusCode) qraiTranspose_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize srcSize);
QRAI_API(StatusCode) qraiTranspose_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize size);
/* The fourth channel moves with the other three, so alpha stays with its colour. */
QRAI_API(StatusCode) qraiTranspose_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize srcSize);
QRAI_API(StatusCode) qraiTranspose_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize size);
QRAI_API(StatusCode) qraiTranspose_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize srcSize);
QRAI_API(StatusCode) qraiTranspose_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize size);
QRAI_API(StatusCode) qraiTranspose_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize srcSize);
QRAI_API(StatusCode) qraiTranspose_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize size);
/* With two bytes per channel, a source 480 high needs 480 * 4 * 2 = 3840 bytes in each row of the
   destination. */
QRAI_API(StatusCode) qraiTranspose_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize srcSize);
QRAI_API(StatusCode) qraiTranspose_16s_C4IR(int16_t* pSrcDst, int srcDstStep, RoiSize size);
QRAI_API(StatusCode) qraiTranspose_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize srcSize);
QRAI_API(StatusCode) qraiTranspose_16u_C1IR(uint16_t* pSrcDst, int srcDstStep, RoiSize size);
QRAI_API(StatusCode) qraiTranspose_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize srcSize);
QRAI_API(StatusCode) qraiTranspose_16u_C3IR(uint16_t* pSrcDst, int srcDstStep, RoiSize size);
QRAI_API(StatusCode) qraiTranspose_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize srcSize);
QRAI_API(StatusCode) qraiTranspose_16u_C4IR(uint16_t* pSrcDst, int srcDstStep, RoiSize size);
QRAI_API(StatusCode) qraiTranspose_32s_C1R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize srcSize);
QRAI_API(StatusCode) qraiTranspose_32s_C1IR(int32_t* pSrcDst, int srcDstStep, RoiSize size);
QRAI_API(StatusCode) qraiTranspose_32s_C3R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize srcSize);
QRAI_API(StatusCode) qraiTranspose_32s_C3IR(int32_t* pSrcDst, int srcDstStep, RoiSize size);
QRAI_API(StatusCode) qraiTranspose_32s_C4R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize srcSize);
QRAI_API(StatusCode) qraiTranspose_32s_C4IR(int32_t* pSrcDst, int srcDstStep, RoiSize size);
/* srcSize isn't the size of the destination: that has srcSize's height as its width and srcSize's
   width as its height. */
QRAI_API(StatusCode) qraiTranspose_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize srcSize);
QRAI_API(StatusCode) qraiTranspose_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize size);
QRAI_API(StatusCode) qraiTranspose_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize srcSize);
QRAI_API(StatusCode) qraiTranspose_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize size);
QRAI_API(StatusCode) qraiTranspose_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize srcSize);
QRAI_API(StatusCode) qraiTranspose_32f_C4IR(float* pSrcDst, int srcDstStep, RoiSize size);

QRAI_END_DECLARATIONS

#endif
