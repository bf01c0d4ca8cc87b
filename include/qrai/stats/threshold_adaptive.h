/* Thresholds that follow the local mean.

   They compare each pixel with the mean of its surroundings, which tells writing from paper however unevenly it is lit: a
   pixel above that mean less delta becomes greaterValue, every other one becomes otherValue. The surroundings are the
   mask: a square window of odd size around the pixel. It has to be larger than the objects, or only their outlines remain.

   Outside the region the window sees what borderKind says: BorderKindConst (borderValue) or BorderKindReplicate, plus a
   BorderSide flag for each side whose neighbouring pixels lie in memory, or BorderKindInMemory where all four do.

   The functions work in a buffer of the caller's, whose size GetBufferSize reports for the region and the mask. The buffer
   holds nothing between calls.

   They return StatusMaskSizeBad for a mask that isn't a square of odd size, StatusBorderKindBad for any other border,
   StatusDataTypeBad unless dataType is DataType8u, and StatusChannelCountBad unless channelCount is 1. */
#ifndef QRAI_STATS_THRESHOLD_ADAPTIVE_H
#define QRAI_STATS_THRESHOLD_ADAPTIVE_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Memory that the caller allocates by the size that the library reports, and that only the library reads. */
typedef struct AdaptiveGaussContext AdaptiveGaussContext;

/* The plain mean of the window. It takes the same time for all mask sizes.

       const RoiSize maskSize = {15, 15};
       int bufferSize;
       qraiThresholdAdaptiveBoxGetBufferSize(roiSize, maskSize, DataType8u, 1, &bufferSize);
       uint8_t* buffer = malloc(bufferSize);
       qraiThresholdAdaptiveBox_8u_C1R(src, srcStep, dst, dstStep, roiSize, maskSize, 10, 255, 0, BorderKindReplicate, 0,
                                       buffer);
       free(buffer); */
QRAI_API(StatusCode) qraiThresholdAdaptiveBoxGetBufferSize(RoiSize roiSize, RoiSize maskSize, int dataType, int channelCount, int* pBufferSize);
QRAI_API(StatusCode) qraiThresholdAdaptiveBox_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize, float delta, uint8_t greaterValue, uint8_t otherValue, int borderKind, uint8_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiThresholdAdaptiveBox_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, RoiSize maskSize, float delta, uint8_t greaterValue, uint8_t otherValue, int borderKind, uint8_t borderValue, uint8_t* pBuffer);

/* A mean in which near pixels count more, by a Gaussian curve of the given sigma; 0 or less chooses one that suits the
   size of the mask. A context holds the mask's weights. Any number of calls may use it at the same time, each with a
   buffer of its own.

       const RoiSize maskSize = {15, 15};
       int contextSize, bufferSize;
       qraiThresholdAdaptiveGaussGetBufferSize(roiSize, maskSize, DataType8u, 1, &contextSize, &bufferSize);
       AdaptiveGaussContext* context = malloc(contextSize);
       uint8_t* buffer = malloc(bufferSize);
       qraiThresholdAdaptiveGaussInit(roiSize, maskSize, DataType8u, 1, 0, context);
       qraiThresholdAdaptiveGauss_8u_C1R(src, srcStep, dst, dstStep, roiSize, 10, 255, 0, BorderKindReplicate, 0, context,
                                         buffer);
       free(buffer);
       free(context);

   In an area of one grey level pixels and mean differ by no more than a rounding: with a delta of 0 it may become either
   value.
   Returns StatusContextMismatch if the context was never built. */
QRAI_API(StatusCode) qraiThresholdAdaptiveGaussGetBufferSize(RoiSize roiSize, RoiSize maskSize, int dataType, int channelCount, int* pContextSize, int* pBufferSize);
QRAI_API(StatusCode) qraiThresholdAdaptiveGaussInit(RoiSize roiSize, RoiSize maskSize, int dataType, int channelCount, float sigma, AdaptiveGaussContext* pContext);
QRAI_API(StatusCode) qraiThresholdAdaptiveGauss_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, float delta, uint8_t greaterValue, uint8_t otherValue, int borderKind, uint8_t borderValue, const AdaptiveGaussContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiThresholdAdaptiveGauss_8u_C1IR(uint8_t* pSrcDst, int srcDstStep, RoiSize roiSize, float delta, uint8_t greaterValue, uint8_t otherValue, int borderKind, uint8_t borderValue, const AdaptiveGaussContext* pContext, uint8_t* pBuffer);

QRAI_END_DECLARATIONS

#endif
