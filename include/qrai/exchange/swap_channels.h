/* Channels reordered, added and removed. */
#ifndef QRAI_EXCHANGE_SWAP_CHANNELS_H
#define QRAI_EXCHANGE_SWAP_CHANNELS_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Reorders channels: channel k of each destination pixel receives channel order[k] of the source pixel. The order 2, 1, 0
   turns RGB into BGR; 0, 0, 0 spreads the first channel over all. It has an entry for each channel of the destination, but
   three for AC4, from 0 to 2, whose alpha stays as it was.
   C3C4 adds a channel: there the entry 3 stands for fillValue, and higher ones leave the destination's channel as it was.
   Returns StatusChannelOrderBad for an entry that is negative or, except in C3C4, names no channel of the source. */
QRAI_API(StatusCode) qraiSwapChannels_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int* order);
QRAI_API(StatusCode) qraiSwapChannels_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int* order);
QRAI_API(StatusCode) qraiSwapChannels_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int* order);
QRAI_API(StatusCode) qraiSwapChannels_8u_C3C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int* order, uint8_t fillValue);
QRAI_API(StatusCode) qraiSwapChannels_8u_C4C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const int* order);
QRAI_API(StatusCode) qraiSwapChannels_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int* order);
QRAI_API(StatusCode) qraiSwapChannels_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int* order);
QRAI_API(StatusCode) qraiSwapChannels_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int* order);
QRAI_API(StatusCode) qraiSwapChannels_16s_C3C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int* order, int16_t fillValue);
QRAI_API(StatusCode) qraiSwapChannels_16s_C4C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const int* order);
QRAI_API(StatusCode) qraiSwapChannels_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int* order);
QRAI_API(StatusCode) qraiSwapChannels_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int* order);
QRAI_API(StatusCode) qraiSwapChannels_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int* order);
QRAI_API(StatusCode) qraiSwapChannels_16u_C3C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int* order, uint16_t fillValue);
QRAI_API(StatusCode) qraiSwapChannels_16u_C4C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const int* order);
QRAI_API(StatusCode) qraiSwapChannels_32s_C3R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, const int* order);
QRAI_API(StatusCode) qraiSwapChannels_32s_AC4R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, const int* order);
QRAI_API(StatusCode) qraiSwapChannels_32s_C4R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, const int* order);
QRAI_API(StatusCode) qraiSwapChannels_32s_C3C4R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, const int* order, int32_t fillValue);
QRAI_API(StatusCode) qraiSwapChannels_32s_C4C3R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, const int* order);
QRAI_API(StatusCode) qraiSwapChannels_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const int* order);
QRAI_API(StatusCode) qraiSwapChannels_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const int* order);
QRAI_API(StatusCode) qraiSwapChannels_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const int* order);
QRAI_API(StatusCode) qraiSwapChannels_32f_C3C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const int* order, float fillValue);
QRAI_API(StatusCode) qraiSwapChannels_32f_C4C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const int* order);
QRAI_API(StatusCode) qraiSwapChannels_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int* order);
QRAI_API(StatusCode) qraiSwapChannels_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, const int* order);

QRAI_END_DECLARATIONS

#endif
