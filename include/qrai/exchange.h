/* Copying, filling, converting and rearranging images. */
#ifndef QRAI_EXCHANGE_H
#define QRAI_EXCHANGE_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Copies an image. The alpha of an AC4 destination stays as it was; AC4C3 leaves out the source's. */
QRAI_API(StatusCode) qraiCopy_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_C1R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_C3R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_C4R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_AC4R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_8u_C3AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_C3AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_C3AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_C3AC4R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_C3AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_8u_AC4C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_AC4C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_AC4C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_AC4C3R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_AC4C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);

/* Copies one channel. C1C3 and C1C4 write a one-channel image into a channel of an interleaved one, C3C1 and C4C1 take one
   out, C3C and C4C copy from channel to channel. The pointer to an interleaved image chooses the channel: it points to that
   channel's element of the region's first pixel.
   The other channels aren't touched: several threads may write the channels of one image at the same time. */
QRAI_API(StatusCode) qraiCopy_8u_C1C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_C1C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_C1C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_C1C3R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_C1C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_8u_C1C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_C1C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_C1C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_C1C4R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_C1C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_8u_C3C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_C3C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_C3C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_C3C1R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_C3C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_8u_C4C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_C4C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_C4C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_C4C1R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_C4C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_8u_C3CR(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_C3CR(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_C3CR(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_C3CR(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_C3CR(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_8u_C4CR(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_C4CR(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_C4CR(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_C4CR(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_C4CR(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);

/* Splits an interleaved image into planes (C3P3, C4P4), or joins planes (P3C3, P4C4). The argument for a planar image is an
   array with a pointer to each plane; all planes have the same step. */
QRAI_API(StatusCode) qraiCopy_8u_C3P3R(const uint8_t* pSrc, int srcStep, uint8_t* const* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_C3P3R(const int16_t* pSrc, int srcStep, int16_t* const* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_C3P3R(const uint16_t* pSrc, int srcStep, uint16_t* const* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_C3P3R(const int32_t* pSrc, int srcStep, int32_t* const* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_C3P3R(const float* pSrc, int srcStep, float* const* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_8u_C4P4R(const uint8_t* pSrc, int srcStep, uint8_t* const* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_C4P4R(const int16_t* pSrc, int srcStep, int16_t* const* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_C4P4R(const uint16_t* pSrc, int srcStep, uint16_t* const* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_C4P4R(const int32_t* pSrc, int srcStep, int32_t* const* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_C4P4R(const float* pSrc, int srcStep, float* const* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_8u_P3C3R(const uint8_t* const* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_P3C3R(const int16_t* const* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_P3C3R(const uint16_t* const* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_P3C3R(const int32_t* const* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_P3C3R(const float* const* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_8u_P4C4R(const uint8_t* const* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_P4C4R(const int16_t* const* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_P4C4R(const uint16_t* const* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_P4C4R(const int32_t* const* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_P4C4R(const float* const* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);

/* Copies the pixels at which the mask isn't zero; the others keep their values. The mask is a one-channel image of the same
   size. */
QRAI_API(StatusCode) qraiCopy_8u_C1MR(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_16s_C1MR(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_16u_C1MR(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_32s_C1MR(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_32f_C1MR(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_8u_C3MR(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_16s_C3MR(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_16u_C3MR(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_32s_C3MR(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_32f_C3MR(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_8u_C4MR(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_16s_C4MR(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_16u_C4MR(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_32s_C4MR(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_32f_C4MR(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_8u_AC4MR(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_16s_AC4MR(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_16u_AC4MR(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_32s_AC4MR(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_32f_AC4MR(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);

/* Does the same as qraiCopy_8u_C1R, whatever the flags. */
QRAI_API(StatusCode) qraiCopyManaged_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int flags);

/* Copies a one-channel image into every channel of the destination, the fourth included. */
QRAI_API(StatusCode) qraiDup_8u_C1C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiDup_8u_C1C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);

/* Fills an image with a value: a single one for C1, otherwise an array with one for each channel. AC4 takes three and leaves
   alpha as it was. */
QRAI_API(StatusCode) qraiSet_8u_C1R(uint8_t value, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_16s_C1R(int16_t value, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_16u_C1R(uint16_t value, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_32s_C1R(int32_t value, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_32f_C1R(float value, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_8u_C3R(const uint8_t* value, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_16s_C3R(const int16_t* value, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_16u_C3R(const uint16_t* value, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_32s_C3R(const int32_t* value, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_32f_C3R(const float* value, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_8u_C4R(const uint8_t* value, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_16s_C4R(const int16_t* value, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_16u_C4R(const uint16_t* value, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_32s_C4R(const int32_t* value, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_32f_C4R(const float* value, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_8u_AC4R(const uint8_t* value, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_16s_AC4R(const int16_t* value, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_16u_AC4R(const uint16_t* value, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_32s_AC4R(const int32_t* value, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_32f_AC4R(const float* value, float* pDst, int dstStep, RoiSize roiSize);

/* Fills one channel of an interleaved image: the one whose element of the region's first pixel pDst points to. */
QRAI_API(StatusCode) qraiSet_8u_C3CR(uint8_t value, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_16s_C3CR(int16_t value, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_16u_C3CR(uint16_t value, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_32s_C3CR(int32_t value, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_32f_C3CR(float value, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_8u_C4CR(uint8_t value, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_16s_C4CR(int16_t value, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_16u_C4CR(uint16_t value, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_32s_C4CR(int32_t value, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_32f_C4CR(float value, float* pDst, int dstStep, RoiSize roiSize);

/* Fills the pixels at which the mask isn't zero; see the copies with a mask. */
QRAI_API(StatusCode) qraiSet_8u_C1MR(uint8_t value, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_16s_C1MR(int16_t value, int16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_16u_C1MR(uint16_t value, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_32s_C1MR(int32_t value, int32_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_32f_C1MR(float value, float* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_8u_C3MR(const uint8_t* value, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_16s_C3MR(const int16_t* value, int16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_16u_C3MR(const uint16_t* value, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_32s_C3MR(const int32_t* value, int32_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_32f_C3MR(const float* value, float* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_8u_C4MR(const uint8_t* value, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_16s_C4MR(const int16_t* value, int16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_16u_C4MR(const uint16_t* value, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_32s_C4MR(const int32_t* value, int32_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_32f_C4MR(const float* value, float* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_8u_AC4MR(const uint8_t* value, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_16s_AC4MR(const int16_t* value, int16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_16u_AC4MR(const uint16_t* value, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_32s_AC4MR(const int32_t* value, int32_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_32f_AC4MR(const float* value, float* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);

/* Reorders channels: channel k of each destination pixel receives channel order[k] of the source pixel. The order 2, 1, 0
   turns RGB into BGR; 0, 0, 0 spreads the first channel over all. It has an entry for each channel of the destination, but
   three for AC4, whose alpha stays as it was.
   C3C4 adds a channel: there the entry 3 stands for fillValue, and higher ones leave the destination's channel as it was. */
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

/* MirrorAxis: how an image is mirrored. */
enum {
    MirrorAxisHorizontal = 0,    /* upside down: the rows in reverse order */
    MirrorAxisVertical = 1,      /* left and right exchanged */
    MirrorAxisBoth = 2,          /* both of these: half a turn */
    MirrorAxisMainDiagonal = 3,  /* about the diagonal from the top left corner: rows become columns */
    MirrorAxisOtherDiagonal = 4  /* about the diagonal from the top right corner */
};

/* Mirrors an image about an axis (MirrorAxis). The alpha of AC4 images stays where it is. There must be two rows to exchange
   them, and two columns likewise: otherwise the status is StatusBadSize.
   Only the C1R functions know the diagonals. For these, roiSize is the size of the destination, whose width is the source's
   height; steps must be positive multiples of the element size; and images that overlap are refused with
   StatusModeUnsupported. */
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

/* Converts an image to another pixel type; the name says from which to which. Each element keeps its value where the new
   type can hold it, and takes the nearest one that it can hold otherwise: 300 becomes 255 in 8u, and with the forms that end
   in Rs, -1 becomes 0. To fit the whole range of a type to that of 8u, or the other way round, use qraiScale. */
QRAI_API(StatusCode) qraiConvert_8u32f_C1R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8u32f_C3R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8u32f_C4R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8u32f_AC4R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8s32f_C1R(const int8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8s32f_C3R(const int8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8s32f_C4R(const int8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8s32f_AC4R(const int8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16u32f_C1R(const uint16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16u32f_C3R(const uint16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16u32f_C4R(const uint16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16u32f_AC4R(const uint16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16s32f_C1R(const int16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16s32f_C3R(const int16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16s32f_C4R(const int16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16s32f_AC4R(const int16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8u16u_C1R(const uint8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8u16u_C3R(const uint8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8u16u_C4R(const uint8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8u16u_AC4R(const uint8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8u16s_C3R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8u16s_C4R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8u16s_AC4R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8u32s_C1R(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8u32s_C3R(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8u32s_C4R(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8u32s_AC4R(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8s32s_C1R(const int8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8s32s_C3R(const int8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8s32s_C4R(const int8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8s32s_AC4R(const int8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16u32s_C1R(const uint16_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16u32s_C3R(const uint16_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16u32s_C4R(const uint16_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16u32s_AC4R(const uint16_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16s32s_C1R(const int16_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16s32s_C3R(const int16_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16s32s_C4R(const int16_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16s32s_AC4R(const int16_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16s8u_C1R(const int16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16s8u_C3R(const int16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16s8u_C4R(const int16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16s8u_AC4R(const int16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16u8u_C1R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16u8u_C3R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16u8u_C4R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16u8u_AC4R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_32s8s_C1R(const int32_t* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_32s8s_C3R(const int32_t* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_32s8s_C4R(const int32_t* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_32s8s_AC4R(const int32_t* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_32s8u_C1R(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_32s8u_C3R(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_32s8u_C4R(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_32s8u_AC4R(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_32s32f_C1R(const int32_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_32u32f_C1R(const uint32_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16u32u_C1R(const uint16_t* pSrc, int srcStep, uint32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8s16s_C1R(const int8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8s8u_C1Rs(const int8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8s16u_C1Rs(const int8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8s32u_C1Rs(const int8_t* pSrc, int srcStep, uint32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16s16u_C1Rs(const int16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16s32u_C1Rs(const int16_t* pSrc, int srcStep, uint32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_32s32u_C1Rs(const int32_t* pSrc, int srcStep, uint32_t* pDst, int dstStep, RoiSize roiSize);

/* Converts floats to integers. A RoundMode says how fractions are rounded; any value that isn't one rounds like RoundModeAway.
   What lies beyond the range of the new type takes its nearest value; a NaN becomes 0. */
QRAI_API(StatusCode) qraiConvert_32f8u_C1R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
QRAI_API(StatusCode) qraiConvert_32f8u_C3R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
QRAI_API(StatusCode) qraiConvert_32f8u_C4R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
QRAI_API(StatusCode) qraiConvert_32f8u_AC4R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
QRAI_API(StatusCode) qraiConvert_32f8s_C1R(const float* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
QRAI_API(StatusCode) qraiConvert_32f8s_C3R(const float* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
QRAI_API(StatusCode) qraiConvert_32f8s_C4R(const float* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
QRAI_API(StatusCode) qraiConvert_32f8s_AC4R(const float* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
QRAI_API(StatusCode) qraiConvert_32f16u_C1R(const float* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
QRAI_API(StatusCode) qraiConvert_32f16u_C3R(const float* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
QRAI_API(StatusCode) qraiConvert_32f16u_C4R(const float* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
QRAI_API(StatusCode) qraiConvert_32f16u_AC4R(const float* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
QRAI_API(StatusCode) qraiConvert_32f16s_C1R(const float* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
QRAI_API(StatusCode) qraiConvert_32f16s_C3R(const float* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
QRAI_API(StatusCode) qraiConvert_32f16s_C4R(const float* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
QRAI_API(StatusCode) qraiConvert_32f16s_AC4R(const float* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int roundMode);

/* Converts after multiplying by 2 to the power of -scaleFactor: 1 halves the values, 8 divides them by 256, -1 doubles them.
   The exact product is then rounded by a RoundMode and takes the nearest value of the new type. A NaN becomes 0, but the
   lowest value in 32s. The in-place form leaves integers where the floats were. */
QRAI_API(StatusCode) qraiConvert_32f8u_C1RSfs(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiConvert_32f8s_C1RSfs(const float* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiConvert_32f16u_C1RSfs(const float* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiConvert_32f16s_C1RSfs(const float* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiConvert_32f32s_C1RSfs(const float* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiConvert_32f32u_C1RSfs(const float* pSrc, int srcStep, uint32_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiConvert_32f32u_C1IRSfs(float* pSrcDst, int srcDstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiConvert_8u8s_C1RSfs(const uint8_t* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiConvert_16u8s_C1RSfs(const uint16_t* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiConvert_16u16s_C1RSfs(const uint16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiConvert_16s8s_C1RSfs(const int16_t* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiConvert_32s16s_C1RSfs(const int32_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiConvert_32s16u_C1RSfs(const int32_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiConvert_32u8s_C1RSfs(const uint32_t* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiConvert_32u8u_C1RSfs(const uint32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiConvert_32u16s_C1RSfs(const uint32_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiConvert_32u16u_C1RSfs(const uint32_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiConvert_32u32s_C1RSfs(const uint32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);

/* One-bit images: eight pixels share a byte. The bit offset, from 0 to 7, is the number of bits in the first byte of each row
   that lie before the first pixel. Of an offset above 7 only the remainder of its division by 8 counts.

   BinToGray gives every pixel value0 or value1, by its bit. Bits are counted from the lowest one of a byte. */
QRAI_API(StatusCode) qraiBinToGray_1u8u_C1R(const uint8_t* pSrc, int srcStep, int srcBitOffset, uint8_t* pDst, int dstStep, RoiSize roiSize, uint8_t value0, uint8_t value1);
QRAI_API(StatusCode) qraiBinToGray_1u16u_C1R(const uint8_t* pSrc, int srcStep, int srcBitOffset, uint16_t* pDst, int dstStep, RoiSize roiSize, uint16_t value0, uint16_t value1);
QRAI_API(StatusCode) qraiBinToGray_1u16s_C1R(const uint8_t* pSrc, int srcStep, int srcBitOffset, int16_t* pDst, int dstStep, RoiSize roiSize, int16_t value0, int16_t value1);
QRAI_API(StatusCode) qraiBinToGray_1u32f_C1R(const uint8_t* pSrc, int srcStep, int srcBitOffset, float* pDst, int dstStep, RoiSize roiSize, float value0, float value1);

/* Sets the bits of the pixels above the threshold and clears those of all others. Bits are counted from the lowest one of a
   byte; those that belong to no pixel of the region keep their values. */
QRAI_API(StatusCode) qraiGrayToBin_8u1u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, int dstBitOffset, RoiSize roiSize, uint8_t threshold);
QRAI_API(StatusCode) qraiGrayToBin_16u1u_C1R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, int dstBitOffset, RoiSize roiSize, uint16_t threshold);
QRAI_API(StatusCode) qraiGrayToBin_16s1u_C1R(const int16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, int dstBitOffset, RoiSize roiSize, int16_t threshold);
QRAI_API(StatusCode) qraiGrayToBin_32f1u_C1R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, int dstBitOffset, RoiSize roiSize, float threshold);

/* Gives every pixel 0 or 255, by its bit. Here bits are counted from the highest one of a byte. */
QRAI_API(StatusCode) qraiConvert_1u8u_C1R(const uint8_t* pSrc, int srcStep, int srcBitOffset, uint8_t* pDst, int dstStep, RoiSize roiSize);

/* Copies an image into a larger one and fills what remains around it with a constant. The source of srcSize pixels lands
   `top` rows below and `left` pixels right of the first pixel of the destination, whose whole size is dstSize; what is left
   over makes the right and the bottom border. The value is one element for C1 images; otherwise it points to one for each
   channel, three for AC4, whose alpha stays as it was everywhere. */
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

/* Exchanges rows and columns: row x of the destination receives column x of the source. The size is that of the source. In
   place the image must be a square. */
QRAI_API(StatusCode) qraiTranspose_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize srcSize);
QRAI_API(StatusCode) qraiTranspose_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize size);
QRAI_API(StatusCode) qraiTranspose_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize srcSize);
QRAI_API(StatusCode) qraiTranspose_8u_C3IR(uint8_t* pSrcDst, int srcDstStep, RoiSize size);
QRAI_API(StatusCode) qraiTranspose_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize srcSize);
QRAI_API(StatusCode) qraiTranspose_8u_C4IR(uint8_t* pSrcDst, int srcDstStep, RoiSize size);
QRAI_API(StatusCode) qraiTranspose_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize srcSize);
QRAI_API(StatusCode) qraiTranspose_16s_C1IR(int16_t* pSrcDst, int srcDstStep, RoiSize size);
QRAI_API(StatusCode) qraiTranspose_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize srcSize);
QRAI_API(StatusCode) qraiTranspose_16s_C3IR(int16_t* pSrcDst, int srcDstStep, RoiSize size);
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
QRAI_API(StatusCode) qraiTranspose_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize srcSize);
QRAI_API(StatusCode) qraiTranspose_32f_C1IR(float* pSrcDst, int srcDstStep, RoiSize size);
QRAI_API(StatusCode) qraiTranspose_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize srcSize);
QRAI_API(StatusCode) qraiTranspose_32f_C3IR(float* pSrcDst, int srcDstStep, RoiSize size);
QRAI_API(StatusCode) qraiTranspose_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize srcSize);
QRAI_API(StatusCode) qraiTranspose_32f_C4IR(float* pSrcDst, int srcDstStep, RoiSize size);

/* Spreads the range of 8u over the whole range of another type: 0 becomes its lowest value and 255 its highest one; in 32f
   they become vMin and vMax. */
QRAI_API(StatusCode) qraiScale_8u16u_C1R(const uint8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiScale_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiScale_8u32s_C1R(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiScale_8u32f_C1R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, float vMin, float vMax);
QRAI_API(StatusCode) qraiScale_8u16u_C3R(const uint8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiScale_8u16s_C3R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiScale_8u32s_C3R(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiScale_8u32f_C3R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, float vMin, float vMax);
QRAI_API(StatusCode) qraiScale_8u16u_C4R(const uint8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiScale_8u16s_C4R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiScale_8u32s_C4R(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiScale_8u32f_C4R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, float vMin, float vMax);
QRAI_API(StatusCode) qraiScale_8u16u_AC4R(const uint8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiScale_8u16s_AC4R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiScale_8u32s_AC4R(const uint8_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiScale_8u32f_AC4R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, float vMin, float vMax);

/* How the functions below compute. */
enum {
    AlgorithmHintAccurate = 2 /* the nearest value; any other hint is faster, and sometimes gives one more */
};

/* Compresses the whole range of another type to that of 8u: its lowest value becomes 0 and its highest one 255; in 32f vMin
   and vMax do, and whatever lies beyond them. */
QRAI_API(StatusCode) qraiScale_16u8u_C1R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int hint);
QRAI_API(StatusCode) qraiScale_16s8u_C1R(const int16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int hint);
QRAI_API(StatusCode) qraiScale_32s8u_C1R(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int hint);
QRAI_API(StatusCode) qraiScale_32f8u_C1R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, float vMin, float vMax);
QRAI_API(StatusCode) qraiScale_16u8u_C3R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int hint);
QRAI_API(StatusCode) qraiScale_16s8u_C3R(const int16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int hint);
QRAI_API(StatusCode) qraiScale_32s8u_C3R(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int hint);
QRAI_API(StatusCode) qraiScale_32f8u_C3R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, float vMin, float vMax);
QRAI_API(StatusCode) qraiScale_16u8u_C4R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int hint);
QRAI_API(StatusCode) qraiScale_16s8u_C4R(const int16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int hint);
QRAI_API(StatusCode) qraiScale_32s8u_C4R(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int hint);
QRAI_API(StatusCode) qraiScale_32f8u_C4R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, float vMin, float vMax);
QRAI_API(StatusCode) qraiScale_16u8u_AC4R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int hint);
QRAI_API(StatusCode) qraiScale_16s8u_AC4R(const int16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int hint);
QRAI_API(StatusCode) qraiScale_32s8u_AC4R(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int hint);
QRAI_API(StatusCode) qraiScale_32f8u_AC4R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, float vMin, float vMax);

/* Draws a test image of rings around the centre that get narrower towards the edges: a wave whose frequency grows evenly with
   the distance. Filters and resizes show on it at a glance which frequencies they change. */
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
   draws nothing. */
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
