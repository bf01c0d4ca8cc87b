/* Bilateral filters, which smooth an image but not across its edges. Every pixel becomes a weighted mean of itself and its
   neighbours. A neighbour at the distance s whose colour differs by d weighs

       exp(-d^2 / (2 colourVariance)) * exp(-s^2 / (2 spatialVariance))

   so that each variance is the square of the difference, or of the distance, at which the weight has fallen to 0.6.
   8u results are rounded to the nearest integer, halves up. The exponentials are the library's own, and have the same
   bits on every processor.

   A context holds the weights. Any number of calls may use it at a time. */
#ifndef QRAI_FILTER_BILATERAL_H
#define QRAI_FILTER_BILATERAL_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Memory that the caller allocates by the size that the library reports, and that only the library reads. */
typedef struct BilateralContext BilateralContext;
typedef struct BilateralMaskContext BilateralMaskContext;

/* BilateralFilterKind: the curve of the weights. */
enum {
    BilateralFilterGauss = 100,    /* the one above */
    BilateralFilterGaussFast = 101 /* the same; only the filter with a rectangular mask takes it */
};

/* BilateralDistanceMethod: how the colours of two pixels differ. */
enum {
    BilateralDistanceSum = 2 /* by the sum of the absolute differences of their channels */
};

/* The filter over a disc: the neighbours are the pixels no further away than radius.

       int contextSize, bufferSize;
       qraiFilterBilateralBorderGetBufferSize(BilateralFilterGauss, dstRoiSize, 3, DataType8u, 1, BilateralDistanceSum,
                                              &contextSize, &bufferSize);
       BilateralContext* context = malloc(contextSize);
       uint8_t* buffer = malloc(bufferSize);
       qraiFilterBilateralBorderInit(BilateralFilterGauss, dstRoiSize, 3, DataType8u, 1, BilateralDistanceSum, 625, 4, context);
       qraiFilterBilateralBorder_8u_C1R(src, srcStep, dst, dstStep, dstRoiSize, BorderKindReplicate, NULL, context, buffer);
       free(buffer);
       free(context);

   The context serves regions of any size; a buffer serves the size that it was reported for, and one call at a time. With a
   variance of 0 only equal colours count, or only the pixel itself. Negative variances are taken as they are, and make the
   weights grow.
   Return StatusMaskSizeBad for a radius below 1; StatusModeUnsupported for any filterKind and distanceMethod but those shown;
   StatusDataTypeBad unless dataType is DataType8u or DataType32f; StatusChannelCountBad unless channelCount is 1 or 3; and
   StatusBadArgument for a variance that is a NaN. */
QRAI_API(StatusCode) qraiFilterBilateralBorderGetBufferSize(int filterKind, RoiSize dstRoiSize, int radius, int dataType, int channelCount, int distanceMethod, int* pContextSize, int* pBufferSize);
QRAI_API(StatusCode) qraiFilterBilateralBorderInit(int filterKind, RoiSize dstRoiSize, int radius, int dataType, int channelCount, int distanceMethod, float colourVariance, float spatialVariance, BilateralContext* pContext);

/* borderKind says what lies beyond the region: BorderKindConst or BorderKindReplicate, plus a BorderSide flag for each side
   where the image goes on, or BorderKindInMemory where it goes on at all four. pBorderValue is the constant, one value for
   each channel; null stands for zeros. The destination may be the source itself, with the same step. Steps are cut to whole
   elements.
   From a radius of 3 on, floats are summed in single precision: even an area of one value may change in its last bits.
   Return StatusBorderKindBad for any other border, and StatusContextMismatch if the context was never built, or built for
   another type or number of channels. */
QRAI_API(StatusCode) qraiFilterBilateralBorder_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize dstRoiSize, int borderKind, const uint8_t* pBorderValue, const BilateralContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBilateralBorder_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize dstRoiSize, int borderKind, const uint8_t* pBorderValue, const BilateralContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBilateralBorder_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize dstRoiSize, int borderKind, const float* pBorderValue, const BilateralContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiFilterBilateralBorder_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize dstRoiSize, int borderKind, const float* pBorderValue, const BilateralContext* pContext, uint8_t* pBuffer);

/* The filter over a rectangle of odd width and height that is centred on the pixel. Its neighbours are every sampleStep-th
   pixel of every sampleStep-th row, counted from the centre. They are read from memory, also beyond the region, and the images
   must not overlap. Their distance s is the longer of those across and down. They weigh nothing where either d^2 or s^2 is
   above 1.42 (ln(the mask's area) + 6.3) colourVariance.

       const RoiSize maskSize = {7, 7};
       int contextSize;
       qraiFilterBilateralGetBufSize_8u_C1R(BilateralFilterGauss, dstRoiSize, maskSize, &contextSize);
       BilateralMaskContext* context = malloc(contextSize);
       qraiFilterBilateralInit_8u_C1R(BilateralFilterGauss, maskSize, 625, 4, 1, context);
       qraiFilterBilateral_8u_C1R(src, srcStep, dst, dstStep, dstRoiSize, maskSize, context);
       free(context);

   The filter may be given a smaller mask than its context was built for.
   Return StatusModeUnsupported unless filterKind is a BilateralFilterKind; StatusBadArgument unless both variances and
   sampleStep are positive; StatusContextMismatch if the context was never built; and StatusMaskSizeBad for a mask without
   pixels, one whose neighbours lie more than 255 pixels away, or one that reaches further than the context's. An even side
   reaches a pixel further in the filter than in the init. */
QRAI_API(StatusCode) qraiFilterBilateralGetBufSize_8u_C1R(int filterKind, RoiSize dstRoiSize, RoiSize maskSize, int* pContextSize);
QRAI_API(StatusCode) qraiFilterBilateralInit_8u_C1R(int filterKind, RoiSize maskSize, float colourVariance, float spatialVariance, int sampleStep, BilateralMaskContext* pContext);
QRAI_API(StatusCode) qraiFilterBilateral_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize dstRoiSize, RoiSize maskSize, BilateralMaskContext* pContext);

QRAI_END_DECLARATIONS

#endif
