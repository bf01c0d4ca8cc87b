/* Cosine transforms of blocks of 8 x 8 pixels, as image and video coders use them; <qrai/transform/dct.h> has those of any size.
   The coefficient of the horizontal frequency u and the vertical frequency v is

       F(u, v) = c(u) c(v) / 4 * the sum over all x and y of f(x, y) cos((2 x + 1) u pi / 16) cos((2 y + 1) v pi / 16),

   where c(0) = 1 / sqrt(2), and c is 1 otherwise. So F(0, 0) is 8 times the mean of the pixels. The inverse transform is the same
   sum over u and v, with c(u) c(v) inside it.

   A block of coefficients is 64 values without gaps, with F(u, v) at place 8 v + u. The pixels of functions whose names end in C1
   or C1I lie likewise; those of C1R functions lie in an image, whose step must be positive. The transforms read their whole
   source before they write, so that it may be the destination.

   The transforms of integers compute in fixed point. Their results are the same on every processor, and near to the exact ones,
   but not always the nearest integers. They are made for bytes, with or without a level shift. Beyond the range that each group
   names, sums wrap around and the result is of no use: a block of 512 gives the coefficients of a block of -512. */
#ifndef QRAI_TRANSFORM_DCT8X8_H
#define QRAI_TRANSFORM_DCT8X8_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* The forward transform of integers, for pixels from -512 to 511 that differ by no more than 255 within the block. Larger
   differences can wrap, since the coefficients outside rows 0 and 4 have room for only -1024 to 1023. FwdLS first adds levelShift to
   each pixel: -128 centres bytes on 0. */
QRAI_API(StatusCode) qraiDCT8x8Fwd_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst);
QRAI_API(StatusCode) qraiDCT8x8Fwd_16s_C1(const int16_t* pSrc, int16_t* pDst);
QRAI_API(StatusCode) qraiDCT8x8Fwd_16s_C1I(int16_t* pSrcDst);
QRAI_API(StatusCode) qraiDCT8x8Fwd_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst);
QRAI_API(StatusCode) qraiDCT8x8FwdLS_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int16_t levelShift);

/* The inverse transform of integers, for the coefficients of pixels from -511 to 511. Bytes are saturated to 0..255. */
QRAI_API(StatusCode) qraiDCT8x8Inv_16s_C1(const int16_t* pSrc, int16_t* pDst);
QRAI_API(StatusCode) qraiDCT8x8Inv_16s_C1I(int16_t* pSrcDst);
QRAI_API(StatusCode) qraiDCT8x8Inv_16s_C1R(const int16_t* pSrc, int16_t* pDst, int dstStep);
QRAI_API(StatusCode) qraiDCT8x8Inv_16s8u_C1R(const int16_t* pSrc, uint8_t* pDst, int dstStep);

/* The same with levelShift added to each pixel. A sum below lowerBound becomes lowerBound; any other sum above upperBound becomes
   upperBound. */
QRAI_API(StatusCode) qraiDCT8x8InvLSClip_16s8u_C1R(const int16_t* pSrc, uint8_t* pDst, int dstStep, int16_t levelShift, uint8_t lowerBound, uint8_t upperBound);

/* The inverse transform for the coefficients of pixels from -1023 to 1023, such as those of 10 bits. It is a little less accurate. */
QRAI_API(StatusCode) qraiDCT8x8Inv_A10_16s_C1(const int16_t* pSrc, int16_t* pDst);
QRAI_API(StatusCode) qraiDCT8x8Inv_A10_16s_C1I(int16_t* pSrcDst);

/* The inverse transform of only the 2 x 2 or the 4 x 4 lowest frequencies: the others count as 0, whatever the block holds. The
   results have to lie within -511 to 511. The rounding differs slightly from that of qraiDCT8x8Inv. */
QRAI_API(StatusCode) qraiDCT8x8Inv_2x2_16s_C1(const int16_t* pSrc, int16_t* pDst);
QRAI_API(StatusCode) qraiDCT8x8Inv_2x2_16s_C1I(int16_t* pSrcDst);
QRAI_API(StatusCode) qraiDCT8x8Inv_4x4_16s_C1(const int16_t* pSrc, int16_t* pDst);
QRAI_API(StatusCode) qraiDCT8x8Inv_4x4_16s_C1I(int16_t* pSrcDst);

/* The inverse transform at a quarter or at half the size: 2 x 2 or 4 x 4 pixels, each the mean of the 16 or 4 that it stands for.
   They are written row by row as 4 or 16 values without gaps, and nothing behind them changes. The range is that of qraiDCT8x8Inv. */
QRAI_API(StatusCode) qraiDCT8x8To2x2Inv_16s_C1(const int16_t* pSrc, int16_t* pDst);
QRAI_API(StatusCode) qraiDCT8x8To2x2Inv_16s_C1I(int16_t* pSrcDst);
QRAI_API(StatusCode) qraiDCT8x8To4x4Inv_16s_C1(const int16_t* pSrc, int16_t* pDst);
QRAI_API(StatusCode) qraiDCT8x8To4x4Inv_16s_C1I(int16_t* pSrcDst);

/* The transforms of floats. They compute in double precision, and round once. */
QRAI_API(StatusCode) qraiDCT8x8Fwd_32f_C1(const float* pSrc, float* pDst);
QRAI_API(StatusCode) qraiDCT8x8Fwd_32f_C1I(float* pSrcDst);
QRAI_API(StatusCode) qraiDCT8x8Inv_32f_C1(const float* pSrc, float* pDst);
QRAI_API(StatusCode) qraiDCT8x8Inv_32f_C1I(float* pSrcDst);

/* Copy a block of coefficients into the zigzag order of ITU-T T.81, which takes them diagonal by diagonal from the places 0, 1, 8,
   16, 9, 2, 3, 10, ... 55, 62, 63; and back. The two blocks must not overlap. */
QRAI_API(StatusCode) qraiZigzagFwd8x8_16s_C1(const int16_t* pSrc, int16_t* pDst);
QRAI_API(StatusCode) qraiZigzagInv8x8_16s_C1(const int16_t* pSrc, int16_t* pDst);

QRAI_END_DECLARATIONS

#endif
