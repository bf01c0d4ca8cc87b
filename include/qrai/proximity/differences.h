/* Sums of absolute differences: for each place where a template lies wholly inside an image, the sum of |window - template| over
   its pixels. The best match is the lowest result: qraiMinIndx_32f_C1R finds it, in integers after qraiConvert_32s32f_C1R. For an
   image of W x H pixels and a template of w x h, the destination has (W - w + 1) x (H - h + 1); if the template is wider or higher
   than the image, nothing is written, and that is no error.

   The flags have to be exactly ProximityShapeValid. No buffer is needed: it may be null.

   All return StatusModeUnsupported for other flags. All but GetBufferSize also return it if a corner of the destination lies in
   a row of the image or of the template, or a corner of the template in a row of the destination; other overlaps aren't allowed
   either, but go unnoticed. They return StatusBadStep also for a step that is no multiple of its element size. */
#ifndef QRAI_PROXIMITY_DIFFERENCES_H
#define QRAI_PROXIMITY_DIFFERENCES_H

#include <qrai/proximity/flags.h>

QRAI_BEGIN_DECLARATIONS

/* Reports how many bytes the buffer needs: 0.
   Returns StatusDataTypeBad unless the type is 8u, 16u, 16s or 32f, and StatusModeUnsupported unless channelCount is 1. */
QRAI_API(StatusCode) qraiSADGetBufferSize(RoiSize srcRoiSize, RoiSize tplRoiSize, int dataType, int channelCount, int flags, int* pBufferSize);

/* The exact sum times 2^-scaleFactor, to nearest, halves to even, and at most 2^31 - 1. The scale factor counts modulo 32; a
   negative one gives StatusBadArgument. */
QRAI_API(StatusCode) qraiSAD_8u32s_C1RSfs(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint8_t* pTpl, int tplStep, RoiSize tplRoiSize, int32_t* pDst, int dstStep, int flags, int scaleFactor, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSAD_16u32s_C1RSfs(const uint16_t* pSrc, int srcStep, RoiSize srcRoiSize, const uint16_t* pTpl, int tplStep, RoiSize tplRoiSize, int32_t* pDst, int dstStep, int flags, int scaleFactor, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiSAD_16s32s_C1RSfs(const int16_t* pSrc, int srcStep, RoiSize srcRoiSize, const int16_t* pTpl, int tplStep, RoiSize tplRoiSize, int32_t* pDst, int dstStep, int flags, int scaleFactor, uint8_t* pBuffer);

/* The differences are formed and added in double precision, row by row from the left. */
QRAI_API(StatusCode) qraiSAD_32f_C1R(const float* pSrc, int srcStep, RoiSize srcRoiSize, const float* pTpl, int tplStep, RoiSize tplRoiSize, float* pDst, int dstStep, int flags, uint8_t* pBuffer);

QRAI_END_DECLARATIONS

#endif
