/* Conversions between pixel types that keep the values. */
#ifndef QRAI_EXCHANGE_CONVERT_H
#define QRAI_EXCHANGE_CONVERT_H

#include <qrai/types.h>

/* Declares conversions of whole images from one pixel type to another, in three groups that differ
   in how much the caller decides. The first group takes only the images and a size, because
   integers that change to another integer type or to floats leave no fraction to round by choice.
   The second turns floats into small integers and so adds a rounding mode. The third adds a power
   of two as a scale, and is also where pairs such as 16u to 16s or 32f to 32s are found. In all of
   them a value beyond the new type's range ends at the nearest limit instead of wrapping around. */
QRAI_BEGIN_DECLARATIONS

/* Converts an image to another pixel type; the name says from which to which. Each element keeps its value where the new
   type can hold it, and takes the nearest one that it can hold otherwise: 300 becomes 255 in 8u, and with the forms that end
   in Rs, -1 becomes 0. To fit the whole range of a type to that of 8u, or the other way round, use qraiScale. For pixels
   of 12 bits in 16u, shift them by 4 with qraiRShiftC, and then convert them. */
QRAI_API(StatusCode) qraiConvert_8u32f_C1R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
/* The two steps are separate because the element sizes differ: a row of 100 pixels with three
   channels takes 300 bytes in 8u but 1200 in 32f. Each step must cover its own image's row, so the
   source's step can't simply be reused for the destination. */
QRAI_API(StatusCode) qraiConvert_8u32f_C3R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8u32f_C4R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8u32f_AC4R(const uint8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
/* Signed bytes keep their sign, so -128 becomes -128.0. Reading the same bytes through the 8u
   functions would give 128.0 instead. */
QRAI_API(StatusCode) qraiConvert_8s32f_C1R(const int8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8s32f_C3R(const int8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8s32f_C4R(const int8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8s32f_AC4R(const int8_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
/* A float holds every integer of 16 bits exactly, so nothing is rounded here, and converting the
   result back to 16u gives the same pixels. */
QRAI_API(StatusCode) qraiConvert_16u32f_C1R(const uint16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16u32f_C3R(const uint16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16u32f_C4R(const uint16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16u32f_AC4R(const uint16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16s32f_C1R(const int16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16s32f_C3R(const int16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16s32f_C4R(const int16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16s32f_AC4R(const int16_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
/* Every 8u value fits the wider type, so the limits never come into play. The values aren't
   stretched either: 255 stays 255 and doesn't become 65535. */
QRAI_API(StatusCode) qraiConvert_8u16u_C1R(const uint8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8u16u_C3R(const uint8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8u16u_C4R(const uint8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8u16u_AC4R(const uint8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
/* The sign bit of 16s costs nothing here, since 255 is far below the upper limit of 32767. */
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
/* All 16u values up to 65535 stay positive in 32s, whereas 16s could hold only those up to 32767. */
QRAI_API(StatusCode) qraiConvert_16u32s_C1R(const uint16_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16u32s_C3R(const uint16_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16u32s_C4R(const uint16_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16u32s_AC4R(const uint16_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16s32s_C1R(const int16_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16s32s_C3R(const int16_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16s32s_C4R(const int16_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16s32s_AC4R(const int16_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
/* Both limits matter here, although the name has no s at its end: -5 becomes 0, 300 becomes 255,
   and 0 to 255 pass unchanged. */
QRAI_API(StatusCode) qraiConvert_16s8u_C1R(const int16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16s8u_C3R(const int16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16s8u_C4R(const int16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16s8u_AC4R(const int16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
/* Only the upper limit can be reached, as the source has no negative values. An image of 12 bits
   would turn almost wholly white without the shift by 4 beforehand: 4095 and 256 would both become
   255, while after the shift they are 255 and 16. */
QRAI_API(StatusCode) qraiConvert_16u8u_C1R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16u8u_C3R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16u8u_C4R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16u8u_AC4R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
/* The result lies between -128 and 127: 200 becomes 127 and -300 becomes -128. */
QRAI_API(StatusCode) qraiConvert_32s8s_C1R(const int32_t* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_32s8s_C3R(const int32_t* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_32s8s_C4R(const int32_t* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_32s8s_AC4R(const int32_t* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_32s8u_C1R(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_32s8u_C3R(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_32s8u_C4R(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_32s8u_AC4R(const int32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
/* A float has 24 significant bits, so above 16777216 not every integer can be kept: 16777217 has
   no float of its own and becomes a neighbour. A way through 32f and back can therefore change
   large values. */
QRAI_API(StatusCode) qraiConvert_32s32f_C1R(const int32_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
/* The same loss above 16777216 applies here. The largest value, 4294967295, has no exact float;
   the nearest one is 4294967296. */
QRAI_API(StatusCode) qraiConvert_32u32f_C1R(const uint32_t* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16u32u_C1R(const uint16_t* pSrc, int srcStep, uint32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8s16s_C1R(const int8_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
/* In this and the following Rs forms the new type is unsigned and at least as wide as the old one.
   Only the lower limit can therefore be reached: -128 to -1 become 0, and 0 to 127 keep their
   values. */
QRAI_API(StatusCode) qraiConvert_8s8u_C1Rs(const int8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8s16u_C1Rs(const int8_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_8s32u_C1Rs(const int8_t* pSrc, int srcStep, uint32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16s16u_C1Rs(const int16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiConvert_16s32u_C1Rs(const int16_t* pSrc, int srcStep, uint32_t* pDst, int dstStep, RoiSize roiSize);
/* Both types have 32 bits, but the bits aren't simply copied: -1 becomes 0, not 4294967295. */
QRAI_API(StatusCode) qraiConvert_32s32u_C1Rs(const int32_t* pSrc, int srcStep, uint32_t* pDst, int dstStep, RoiSize roiSize);

/* Converts floats to integers. A RoundMode says how fractions are rounded; any value that isn't one rounds like RoundModeAway.
   What lies beyond the range of the new type takes its nearest value; a NaN becomes 0. */
QRAI_API(StatusCode) qraiConvert_32f8u_C1R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
/* The limits hold for any rounding mode: 300.7 becomes 255 and -3.2 becomes 0. Images with values
   from 0 to 1 must be multiplied first, or they end up as nothing but 0 and 1. */
QRAI_API(StatusCode) qraiConvert_32f8u_C3R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
QRAI_API(StatusCode) qraiConvert_32f8u_C4R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
QRAI_API(StatusCode) qraiConvert_32f8u_AC4R(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
/* A NaN can't be told from a true zero afterwards, since 0 lies within the range of 8s. Positive
   infinity becomes 127 and negative infinity -128. */
QRAI_API(StatusCode) qraiConvert_32f8s_C1R(const float* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
QRAI_API(StatusCode) qraiConvert_32f8s_C3R(const float* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
QRAI_API(StatusCode) qraiConvert_32f8s_C4R(const float* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
QRAI_API(StatusCode) qraiConvert_32f8s_AC4R(const float* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
/* 70000.0 becomes 65535, and negative values that don't round to 0 are raised to it. */
QRAI_API(StatusCode) qraiConvert_32f16u_C1R(const float* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
QRAI_API(StatusCode) qraiConvert_32f16u_C3R(const float* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
QRAI_API(StatusCode) qraiConvert_32f16u_C4R(const float* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
QRAI_API(StatusCode) qraiConvert_32f16u_AC4R(const float* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
/* 40000.0 becomes 32767 and -40000.0 becomes -32768. */
QRAI_API(StatusCode) qraiConvert_32f16s_C1R(const float* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
QRAI_API(StatusCode) qraiConvert_32f16s_C3R(const float* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
QRAI_API(StatusCode) qraiConvert_32f16s_C4R(const float* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int roundMode);
QRAI_API(StatusCode) qraiConvert_32f16s_AC4R(const float* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int roundMode);

/* Converts after multiplying by 2 to the power of -scaleFactor: 1 halves the values, 8 divides them by 256, -1 doubles them.
   The exact product is then rounded by a RoundMode and takes the nearest value of the new type. A NaN becomes 0, but the
   lowest value in 32s. The in-place form leaves integers where the floats were. A value that isn't a RoundMode rounds
   like RoundModeAway. From 32s to 16s with RoundModeEven, a scaleFactor above 31 counts as 31. */
QRAI_API(StatusCode) qraiConvert_32f8u_C1RSfs(const float* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
/* The limits apply after the scaling, so a value too large for the new type may still fit: 400.0
   with a scaleFactor of 2 gives 100, but with 0 it gives 127. */
QRAI_API(StatusCode) qraiConvert_32f8s_C1RSfs(const float* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiConvert_32f16u_C1RSfs(const float* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiConvert_32f16s_C1RSfs(const float* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
/* A NaN becomes -2147483648 here, the same result as for values far below the range, so the two
   can't be told apart. */
QRAI_API(StatusCode) qraiConvert_32f32s_C1RSfs(const float* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiConvert_32f32u_C1RSfs(const float* pSrc, int srcStep, uint32_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
/* Works in place because a float and a 32u element both take 4 bytes, so one step serves for both.
   The pointer is still a float* after the call, yet the pixels must then be read as uint32_t; read
   as floats, their bits give unrelated numbers. */
QRAI_API(StatusCode) qraiConvert_32f32u_C1IRSfs(float* pSrcDst, int srcDstStep, RoiSize roiSize, int roundMode, int scaleFactor);
/* With a scaleFactor of 0 only the limit applies, and all values above 127 become 127. With 1 the
   whole range fits: 200 becomes 100, and 255 gives 127.5, which ends at 127 whether it is rounded
   down or up. For integer sources, roundMode matters only when scaleFactor is positive, as other
   products have no fraction. */
QRAI_API(StatusCode) qraiConvert_8u8s_C1RSfs(const uint8_t* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
/* A scaleFactor of 9 brings the whole range into 8s: 65535 / 512 is just below 128 and ends at
   127. */
QRAI_API(StatusCode) qraiConvert_16u8s_C1RSfs(const uint16_t* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiConvert_16u16s_C1RSfs(const uint16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
/* A scaleFactor of 8 maps the range of 16s to that of 8s: -32768 / 256 is exactly -128. */
QRAI_API(StatusCode) qraiConvert_16s8s_C1RSfs(const int16_t* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
/* A scaleFactor of 16 fits the whole range, as -2147483648 / 65536 is -32768. The cap at 31 shows
   in the lowest value: with RoundModeEven and a scaleFactor of 40 it still gives -1, the result
   for 31, though the true quotient is almost 0. */
QRAI_API(StatusCode) qraiConvert_32s16s_C1RSfs(const int32_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
/* Negative values become 0 whatever the scale, so a scaleFactor of 15 is enough for the positive
   half: 2147483647 / 32768 is just below 65536. */
QRAI_API(StatusCode) qraiConvert_32s16u_C1RSfs(const int32_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiConvert_32u8s_C1RSfs(const uint32_t* pSrc, int srcStep, int8_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
/* A scaleFactor of 24 keeps the highest 8 of the 32 bits, apart from rounding; a smaller one sends
   the brightest values to 255. */
QRAI_API(StatusCode) qraiConvert_32u8u_C1RSfs(const uint32_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiConvert_32u16s_C1RSfs(const uint32_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
QRAI_API(StatusCode) qraiConvert_32u16u_C1RSfs(const uint32_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);
/* With a scaleFactor of 0, 3000000000 is cut to 2147483647; with 1 it becomes 1500000000, and no
   value is far enough out of range to lose more than its rounding. */
QRAI_API(StatusCode) qraiConvert_32u32s_C1RSfs(const uint32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, int roundMode, int scaleFactor);

QRAI_END_DECLARATIONS

#endif
