/* Palettes: look-up tables with an entry for each value. */
#ifndef QRAI_STATS_PALETTE_H
#define QRAI_STATS_PALETTE_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Replaces each element by the palette's entry at the element's low bitSize bits. bitSize runs from 1 to the number of
   bits of a source element, and a palette holds 2^bitSize entries. Entries of 24u palettes, and the pixels made of
   them, have three bytes. Images of several channels have an array of pointers, one to the palette of each channel; the
   alpha of AC4 images has none and stays as it was.

   C3A0C4 functions write four channels: alphaValue, then the three colours. An alphaValue that the type can't hold,
   such as -1, leaves the destination's alpha as it is.

   Steps must be positive. These and the following functions return StatusValueOutOfRange for a bitSize outside its range. */
QRAI_API(StatusCode) qraiLUTPalette_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pPalette, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_8u24u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pPalette, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_8u32u_C1R(const uint8_t* pSrc, int srcStep, uint32_t* pDst, int dstStep, RoiSize roiSize, const uint32_t* pPalette, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* pPalette, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_16u8u_C1R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pPalette, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_16u24u_C1R(const uint16_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pPalette, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_16u32u_C1R(const uint16_t* pSrc, int srcStep, uint32_t* pDst, int dstStep, RoiSize roiSize, const uint32_t* pPalette, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* const* pPalettes, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* const* pPalettes, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* const* pPalettes, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_8u_C3A0C4R(const uint8_t* pSrc, int srcStep, int alphaValue, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* const* pPalettes, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* const* pPalettes, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* const* pPalettes, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* const* pPalettes, int bitSize);
QRAI_API(StatusCode) qraiLUTPalette_16u_C3A0C4R(const uint16_t* pSrc, int srcStep, int alphaValue, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* const* pPalettes, int bitSize);

/* The same with the colours in reverse order, then the alpha. Each palette still belongs to its channel of the
   source. */
QRAI_API(StatusCode) qraiLUTPaletteSwap_8u_C3A0C4R(const uint8_t* pSrc, int srcStep, int alphaValue, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* const* pPalettes, int bitSize);
QRAI_API(StatusCode) qraiLUTPaletteSwap_16u_C3A0C4R(const uint16_t* pSrc, int srcStep, int alphaValue, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint16_t* const* pPalettes, int bitSize);

QRAI_END_DECLARATIONS

#endif
