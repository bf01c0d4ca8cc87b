/* Images, single channels and masked pixels filled with a value. */
#ifndef QRAI_EXCHANGE_SET_H
#define QRAI_EXCHANGE_SET_H

#include <qrai/types.h>

/* Declares the functions that write a constant into pixels without reading a source image. The
   layouts in the names are those of the copy functions, and they decide how the constant is
   passed: by value if one channel is written, through a pointer if several are. A region can be
   filled whole, in a single channel, or where a mask allows it. The fills go well with copies that
   leave a channel out, such as setting the alpha after a copy from three channels to four. */
QRAI_BEGIN_DECLARATIONS

/* Fills an image with a value: a single one for C1, otherwise an array with one for each channel. AC4 takes three and leaves
   alpha as it was. */
QRAI_API(StatusCode) qraiSet_8u_C1R(uint8_t value, uint8_t* pDst, int dstStep, RoiSize roiSize);
/* The value has the type of the elements, so one that doesn't fit is converted by the language
   before the function sees it and can't be reported: 300 passed for a uint8_t arrives as 44, and
   -1 passed for a uint16_t as 65535. */
QRAI_API(StatusCode) qraiSet_16s_C1R(int16_t value, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_16u_C1R(uint16_t value, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_32s_C1R(int32_t value, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_32f_C1R(float value, float* pDst, int dstStep, RoiSize roiSize);
/* The three values follow the order of the channels in memory; the function knows no colour names.
   {255, 0, 0} fills an RGB image with red and a BGR image with blue. */
QRAI_API(StatusCode) qraiSet_8u_C3R(const uint8_t* value, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_16s_C3R(const int16_t* value, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_16u_C3R(const uint16_t* value, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_32s_C3R(const int32_t* value, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_32f_C3R(const float* value, float* pDst, int dstStep, RoiSize roiSize);
/* The array must hold four values, the last one for the fourth channel. The parameter is a plain
   pointer, so an array that is too short compiles without an error. */
QRAI_API(StatusCode) qraiSet_8u_C4R(const uint8_t* value, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_16s_C4R(const int16_t* value, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_16u_C4R(const uint16_t* value, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_32s_C4R(const int32_t* value, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_32f_C4R(const float* value, float* pDst, int dstStep, RoiSize roiSize);
/* A pixel still takes four elements although three values are given: {10, 20, 30} turns 1, 2, 3,
   200 into 10, 20, 30, 200. */
QRAI_API(StatusCode) qraiSet_8u_AC4R(const uint8_t* value, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_16s_AC4R(const int16_t* value, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_16u_AC4R(const uint16_t* value, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_32s_AC4R(const int32_t* value, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_32f_AC4R(const float* value, float* pDst, int dstStep, RoiSize roiSize);

/* Fills one channel of an interleaved image: the one whose element of the region's first pixel pDst points to. */
QRAI_API(StatusCode) qraiSet_8u_C3CR(uint8_t value, uint8_t* pDst, int dstStep, RoiSize roiSize);
/* One channel is filled, so the value is passed directly and not through a pointer as for C3. With
   pDst + 1 the elements 1, 4, 7 and so on are written. */
QRAI_API(StatusCode) qraiSet_16s_C3CR(int16_t value, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_16u_C3CR(uint16_t value, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_32s_C3CR(int32_t value, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_32f_C3CR(float value, float* pDst, int dstStep, RoiSize roiSize);
/* With pDst + 3 and 255 this makes a four-channel image opaque and leaves the colours alone, the
   opposite of AC4. */
QRAI_API(StatusCode) qraiSet_8u_C4CR(uint8_t value, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_16s_C4CR(int16_t value, int16_t* pDst, int dstStep, RoiSize roiSize);
/* The value belongs to the range of the element type. If an image was spread from 8u to 16u by
   qraiScale_8u16u_C4R, 255 has become 65535, and that is the value to fill with for the same
   effect. */
QRAI_API(StatusCode) qraiSet_16u_C4CR(uint16_t value, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_32s_C4CR(int32_t value, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiSet_32f_C4CR(float value, float* pDst, int dstStep, RoiSize roiSize);

/* Fills the pixels at which the mask isn't zero; the others keep their values. The mask is a one-channel image of the same
   size. */
QRAI_API(StatusCode) qraiSet_8u_C1MR(uint8_t value, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
/* The mask has 8u elements here too, and its step is separate from the image's: one mask byte
   stands beside one two-byte element. */
QRAI_API(StatusCode) qraiSet_16s_C1MR(int16_t value, int16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_16u_C1MR(uint16_t value, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_32s_C1MR(int32_t value, int32_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_32f_C1MR(float value, float* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
/* A mask element that isn't zero lets all three values through for its pixel; a single channel
   can't be masked alone in this way. */
QRAI_API(StatusCode) qraiSet_8u_C3MR(const uint8_t* value, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_16s_C3MR(const int16_t* value, int16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_16u_C3MR(const uint16_t* value, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_32s_C3MR(const int32_t* value, int32_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_32f_C3MR(const float* value, float* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
/* The fourth value is written under the mask as well, so the array needs four entries. */
QRAI_API(StatusCode) qraiSet_8u_C4MR(const uint8_t* value, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_16s_C4MR(const int16_t* value, int16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_16u_C4MR(const uint16_t* value, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_32s_C4MR(const int32_t* value, int32_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_32f_C4MR(const float* value, float* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
/* The array has three entries as in the unmasked AC4 functions, and alpha stays even where the
   mask isn't zero. Changing the alpha under a mask takes C4M, which writes the colours with it. */
QRAI_API(StatusCode) qraiSet_8u_AC4MR(const uint8_t* value, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_16s_AC4MR(const int16_t* value, int16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_16u_AC4MR(const uint16_t* value, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_32s_AC4MR(const int32_t* value, int32_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiSet_32f_AC4MR(const float* value, float* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);

QRAI_END_DECLARATIONS

#endif
