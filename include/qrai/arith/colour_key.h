/* Composition by a key colour. For a key together with alphas see <qrai/arith/alpha.h>. */
#ifndef QRAI_ARITH_COLOUR_KEY_H
#define QRAI_ARITH_COLOUR_KEY_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Lets the second image show wherever the first has the key colour: dst = (src1 == key ? src2 : src1), pixel by pixel.
   The key is one value for C1 images; for others it is an array of three (C3) or four (C4), and all channels must match.
   A filmed green screen has noise, and hardly ever matches. There, copy the background with qraiCopy_8u_C3MR where green
   exceeds both red and blue by more than some 40: qraiMaxEvery, qraiSub and qraiCompareC make that mask from the planes.
   A packed 4:2:2 picture can go in as C4 of half the width. Then only pairs change whose two pixels both have the key colour;
   where edges lie within pairs, use a mask and qraiCopy_8u_C1MR.
   The destination may be one of the sources. Steps must be positive; those of 16-bit images are rounded down to even. */
QRAI_API(StatusCode) qraiCompColorKey_8u_C1R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, uint8_t key);
QRAI_API(StatusCode) qraiCompColorKey_8u_C3R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pKey);
QRAI_API(StatusCode) qraiCompColorKey_8u_C4R(const uint8_t* pSrc1, int src1Step, const uint8_t* pSrc2, int src2Step, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pKey);
QRAI_API(StatusCode) qraiCompColorKey_16u_C1R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, uint16_t key);
QRAI_API(StatusCode) qraiCompColorKey_16u_C3R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pKey);
QRAI_API(StatusCode) qraiCompColorKey_16u_C4R(const uint16_t* pSrc1, int src1Step, const uint16_t* pSrc2, int src2Step, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pKey);
QRAI_API(StatusCode) qraiCompColorKey_16s_C1R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, int16_t key);
QRAI_API(StatusCode) qraiCompColorKey_16s_C3R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pKey);
QRAI_API(StatusCode) qraiCompColorKey_16s_C4R(const int16_t* pSrc1, int src1Step, const int16_t* pSrc2, int src2Step, int16_t* pDst, int dstStep, RoiSize roiSize, const int16_t* pKey);

QRAI_END_DECLARATIONS

#endif
