/* Shifts of the bits of every element.

   The count is one value for C1 images; for others it is an array of three (C3, AC4) or four (C4), one for each channel.
   Every count is allowed: from the number of bits in the type on, all bits have been shifted out. Steps must be positive. */
#ifndef QRAI_ARITH_SHIFT_H
#define QRAI_ARITH_SHIFT_H

#include <qrai/types.h>

/* Shifts the elements of an image by fixed counts, through plain functions that split by
   direction, element type, channel layout and whether the result goes to a second image or back
   into the same one. The caller picks the name that fits its data, since the element type shows up
   only in the name and the pointer types. A call gets all it needs through its parameters and
   reports back through a StatusCode, so the declarations ask for no setup and no order of calls.
   Right shifts come in more element types than left shifts, because signed 8-bit and 16-bit images
   have only right shifts here. */
QRAI_BEGIN_DECLARATIONS

/* Shifts to the left: dst = src << count. Zeros enter, and the bits that leave are lost: nothing saturates. */
QRAI_API(StatusCode) qraiLShiftC_8u_C1R(const uint8_t* pSrc, int srcStep, uint32_t count, uint8_t* pDst, int dstStep, RoiSize roiSize);
/* In place, one pointer and one step describe both source and result, so the old elements are
   lost. The count moves to the front, while the two-image form has it between source and
   destination. Bits pushed out at the top are gone: 193 shifted by 1 would be 386, and the 8 bits
   that stay hold 130. The count is unsigned, so a -1 passed by mistake becomes 4294967295 and
   leaves 0. */
QRAI_API(StatusCode) qraiLShiftC_8u_C1IR(uint32_t count, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* The counts apply channel by channel: with counts 1, 2 and 0, a pixel of 100, 100, 100 becomes
   200, 144, 100, as 400 loses its ninth bit. The array is const and is only read. */
QRAI_API(StatusCode) qraiLShiftC_8u_C3R(const uint8_t* pSrc, int srcStep, const uint32_t* pCounts, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiLShiftC_8u_C3IR(const uint32_t* pCounts, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* Here pCounts must hold four counts; the pointer type does not show the length, so the compiler
   accepts an array of three as well. */
QRAI_API(StatusCode) qraiLShiftC_8u_C4R(const uint8_t* pSrc, int srcStep, const uint32_t* pCounts, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiLShiftC_8u_C4IR(const uint32_t* pCounts, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* Pixels have four elements but the array has three counts, so an array made for C3 fits here and
   one made for C4 has a count too many. */
QRAI_API(StatusCode) qraiLShiftC_8u_AC4R(const uint8_t* pSrc, int srcStep, const uint32_t* pCounts, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiLShiftC_8u_AC4IR(const uint32_t* pCounts, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* With 16-bit elements the bits run out later than with 8u: 0x1234 shifted by 4 gives 0x2340, and
   0 is reached for certain only from a count of 16 on. */
QRAI_API(StatusCode) qraiLShiftC_16u_C1R(const uint16_t* pSrc, int srcStep, uint32_t count, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiLShiftC_16u_C1IR(uint32_t count, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiLShiftC_16u_C3R(const uint16_t* pSrc, int srcStep, const uint32_t* pCounts, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiLShiftC_16u_C3IR(const uint32_t* pCounts, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiLShiftC_16u_C4R(const uint16_t* pSrc, int srcStep, const uint32_t* pCounts, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiLShiftC_16u_C4IR(const uint32_t* pCounts, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiLShiftC_16u_AC4R(const uint16_t* pSrc, int srcStep, const uint32_t* pCounts, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiLShiftC_16u_AC4IR(const uint32_t* pCounts, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* The sign bit is treated like the others, so a left shift can change the sign: 1073741824 shifted
   by 1 gives -2147483648. A count of 32 or more gives 0, whereas the plain C operator leaves such
   a count undefined for 32-bit values. */
QRAI_API(StatusCode) qraiLShiftC_32s_C1R(const int32_t* pSrc, int srcStep, uint32_t count, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiLShiftC_32s_C1IR(uint32_t count, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiLShiftC_32s_C3R(const int32_t* pSrc, int srcStep, const uint32_t* pCounts, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiLShiftC_32s_C3IR(const uint32_t* pCounts, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiLShiftC_32s_C4R(const int32_t* pSrc, int srcStep, const uint32_t* pCounts, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiLShiftC_32s_C4IR(const uint32_t* pCounts, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiLShiftC_32s_AC4R(const int32_t* pSrc, int srcStep, const uint32_t* pCounts, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiLShiftC_32s_AC4IR(const uint32_t* pCounts, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);

/* Shifts to the right: dst = src >> count, which is src divided by 2 to the power of count and rounded down. Copies of the
   sign bit enter signed elements, so that negative ones end at -1. */
QRAI_API(StatusCode) qraiRShiftC_8u_C1R(const uint8_t* pSrc, int srcStep, uint32_t count, uint8_t* pDst, int dstStep, RoiSize roiSize);
/* Zeros enter from the top because the elements are unsigned: 200 shifted by 3 gives 25, 7 shifted
   by 1 gives 3, and counts from 8 on give 0. */
QRAI_API(StatusCode) qraiRShiftC_8u_C1IR(uint32_t count, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* With counts 0, 1 and 8, a pixel of 255, 255, 255 becomes 255, 127, 0. */
QRAI_API(StatusCode) qraiRShiftC_8u_C3R(const uint8_t* pSrc, int srcStep, const uint32_t* pCounts, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_8u_C3IR(const uint32_t* pCounts, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_8u_C4R(const uint8_t* pSrc, int srcStep, const uint32_t* pCounts, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_8u_C4IR(const uint32_t* pCounts, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_8u_AC4R(const uint8_t* pSrc, int srcStep, const uint32_t* pCounts, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_8u_AC4IR(const uint32_t* pCounts, uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* Rounding down differs from C division for negative elements: -5 shifted by 1 gives -3, while -5
   / 2 gives -2. From a count of 7 on, negative elements are -1 and the others 0. */
QRAI_API(StatusCode) qraiRShiftC_8s_C1R(const int8_t* pSrc, int srcStep, uint32_t count, int8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_8s_C1IR(uint32_t count, int8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_8s_C3R(const int8_t* pSrc, int srcStep, const uint32_t* pCounts, int8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_8s_C3IR(const uint32_t* pCounts, int8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_8s_C4R(const int8_t* pSrc, int srcStep, const uint32_t* pCounts, int8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_8s_C4IR(const uint32_t* pCounts, int8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_8s_AC4R(const int8_t* pSrc, int srcStep, const uint32_t* pCounts, int8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_8s_AC4IR(const uint32_t* pCounts, int8_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* The top bit is part of the value here, not a sign: 0x8000 shifted by 15 gives 1, and by 16 gives
   0. */
QRAI_API(StatusCode) qraiRShiftC_16u_C1R(const uint16_t* pSrc, int srcStep, uint32_t count, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_16u_C1IR(uint32_t count, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_16u_C3R(const uint16_t* pSrc, int srcStep, const uint32_t* pCounts, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_16u_C3IR(const uint32_t* pCounts, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_16u_C4R(const uint16_t* pSrc, int srcStep, const uint32_t* pCounts, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_16u_C4IR(const uint32_t* pCounts, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_16u_AC4R(const uint16_t* pSrc, int srcStep, const uint32_t* pCounts, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_16u_AC4IR(const uint32_t* pCounts, uint16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* The same bits 0x8000 mean -32768 in this type, so a shift by 4 gives -2048 and one by 15 or more
   gives -1. Picking the 16u form for signed data would therefore change the results of negative
   elements. */
QRAI_API(StatusCode) qraiRShiftC_16s_C1R(const int16_t* pSrc, int srcStep, uint32_t count, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_16s_C1IR(uint32_t count, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_16s_C3R(const int16_t* pSrc, int srcStep, const uint32_t* pCounts, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_16s_C3IR(const uint32_t* pCounts, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_16s_C4R(const int16_t* pSrc, int srcStep, const uint32_t* pCounts, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_16s_C4IR(const uint32_t* pCounts, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_16s_AC4R(const int16_t* pSrc, int srcStep, const uint32_t* pCounts, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_16s_AC4IR(const uint32_t* pCounts, int16_t* pSrcDst, int srcDstStep, RoiSize roiSize);
/* Together with the left shift this can widen a signed low byte: 255 shifted left by 24 and then
   right by 24 gives -1, while 127 comes back as 127. */
QRAI_API(StatusCode) qraiRShiftC_32s_C1R(const int32_t* pSrc, int srcStep, uint32_t count, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_32s_C1IR(uint32_t count, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_32s_C3R(const int32_t* pSrc, int srcStep, const uint32_t* pCounts, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_32s_C3IR(const uint32_t* pCounts, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_32s_C4R(const int32_t* pSrc, int srcStep, const uint32_t* pCounts, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_32s_C4IR(const uint32_t* pCounts, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_32s_AC4R(const int32_t* pSrc, int srcStep, const uint32_t* pCounts, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiRShiftC_32s_AC4IR(const uint32_t* pCounts, int32_t* pSrcDst, int srcDstStep, RoiSize roiSize);

/* Closes what QRAI_BEGIN_DECLARATIONS opened, so new declarations belong above this line. */
QRAI_END_DECLARATIONS

#endif
