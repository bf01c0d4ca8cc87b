/* Convolutions that make up the pixels beyond the edge of the region themselves, with a kernel that is prepared once, in a
   context. This one smooths:

       const int16_t kernel[] = {1, 2, 1, 2, 4, 2, 1, 2, 1};
       const RoiSize kernelSize = {3, 3};
       const uint8_t borderValue = 0;
       int contextSize, bufferSize;
       qraiFilterBorderGetSize(kernelSize, roiSize, DataType8u, DataType16s, 1, &contextSize, &bufferSize);
       FilterBorderContext* context = malloc(contextSize);
       uint8_t* buffer = malloc(bufferSize);
       qraiFilterBorderInit_16s(kernel, kernelSize, 16, DataType8u, 1, RoundModeEven, context);
       qraiFilterBorder_8u_C1R(src, srcStep, dst, dstStep, roiSize, BorderKindReplicate, &borderValue, context, buffer);
       free(buffer);
       free(context); */
#ifndef QRAI_FILTER_BORDER_FILTER_H
#define QRAI_FILTER_BORDER_FILTER_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Memory that the caller allocates by the size that the library reports, and that only the library reads. */
typedef struct FilterBorderContext FilterBorderContext;

/* Reports how many bytes the context and the buffer of a call need. dataType is the DataTypeCode of the images: 8u, 16u,
   16s or 32f; kernelType that of the taps: 16s or 32f; dstRoiSize the largest region to be filtered; channelCount is 1, 3 or 4.
   Returns StatusDataTypeBad for any other type, and StatusChannelBad for a count below 1 or above 4. */
QRAI_API(StatusCode) qraiFilterBorderGetSize(RoiSize kernelSize, RoiSize dstRoiSize, int dataType, int kernelType, int channelCount, int* pContextSize, int* pBufferSize);

/* Prepare a context. The kernel is a table of kernelSize.height rows of kernelSize.width taps; 16s taps come with a
   divisor for the sum, and are not for 32f images. Their quotient is exact for 8u images and for 16s images of one channel,
   and approximate for the others: there RoundModeZero can give one less, so that 5 x 5 equal taps make 65534 of a flat 65535.
   roundMode is the RoundMode by which results become integers. dataType and channelCount are those of the images that the
   context is for. Any number of calls may use it at a time.
   Return StatusDataTypeBad and StatusChannelBad as GetSize does, the former also for 16s taps with 32f images;
   StatusRoundModeBad for a mode that isn't a RoundMode; and StatusDivisorZero for a divisor of 0. */
QRAI_API(StatusCode) qraiFilterBorderInit_16s(const int16_t* pKernel, RoiSize kernelSize, int divisor, int dataType, int channelCount, int roundMode, FilterBorderContext* pContext);
QRAI_API(StatusCode) qraiFilterBorderInit_32f(const float* pKernel, RoiSize kernelSize, int dataType, int channelCount, int roundMode, FilterBorderContext* pContext);

/* Filter a region with the kernel of a context. As in all convolutions the kernel is turned by half a turn before it is
   laid over the pixels. Its centre meets the pixel itself; with an even width or height, that is the tap just before
   the middle.

   borderKind says what lies beyond the region: BorderKindConst or BorderKindReplicate, plus a BorderSide flag for each
   side where the image goes on, or BorderKindInMemory where it goes on at all four. pBorderValue is the constant, one
   value for each channel; neither it nor the buffer may be null, even where they aren't needed. The images must not
   overlap.
   Return StatusBorderKindBad for any other border, and StatusContextMismatch if the context was never built, or if it
   keeps exact 16s taps and the images are 16u or 32f. */
QRAI_API(StatusCode) qraiFilterBorder_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int borderKind, const uint8_t* pBorderValue, const FilterBorderContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBorder_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int borderKind, const uint8_t* pBorderValue, const FilterBorderContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBorder_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int borderKind, const uint8_t* pBorderValue, const FilterBorderContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBorder_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int borderKind, const int16_t* pBorderValue, const FilterBorderContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBorder_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int borderKind, const int16_t* pBorderValue, const FilterBorderContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBorder_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, int borderKind, const int16_t* pBorderValue, const FilterBorderContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBorder_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int borderKind, const uint16_t* pBorderValue, const FilterBorderContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBorder_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int borderKind, const uint16_t* pBorderValue, const FilterBorderContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBorder_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, int borderKind, const uint16_t* pBorderValue, const FilterBorderContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBorder_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int borderKind, const float* pBorderValue, const FilterBorderContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBorder_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int borderKind, const float* pBorderValue, const FilterBorderContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBorder_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int borderKind, const float* pBorderValue, const FilterBorderContext* pContext, uint8_t* pBuffer);

QRAI_END_DECLARATIONS

#endif
