/* Resizing of 8-bit images with a filter of three lobes, in integers. In a reduction the filter is stretched, so that every
   source pixel counts.

       uint32_t contextSize;
       qraiResizeFilterGetSize_8u_C1R(srcSize, dstSize, ResizeFilterTypeLanczos, &contextSize);
       ResizeFilterContext* context = malloc(contextSize);
       qraiResizeFilterInit_8u_C1R(context, srcSize, dstSize, ResizeFilterTypeLanczos);
       qraiResizeFilter_8u_C1R(src, srcStep, srcSize, dst, dstStep, dstSize, context);
       free(context);

   The corners of both images meet, and beyond the source its edge pixels are repeated. The columns are filtered first, then the
   rows. The weights of a pixel are whole 512ths that add up to 1, and each pass rounds to nearest, halves up, and saturates.
   Such weights are coarse for strong reductions: at 100 to 1, no weight is above 6. */
#ifndef QRAI_RESIZE_FILTER_H
#define QRAI_RESIZE_FILTER_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Memory that the caller allocates by the size that the library reports, and that only the library reads and writes. */
typedef struct ResizeFilterContext ResizeFilterContext;

/* ResizeFilterType: the shape of the filter. Hann finds each position by adding to the one before, in single precision. Where
   source and destination have long sides without a common divisor, its positions drift: by up to 0.25 pixels over 4000, 1 pixel
   over 8000, and 4 over 16,000. */
enum {
    ResizeFilterTypeHann = 0,   /* a sinc under a Hann window */
    ResizeFilterTypeLanczos = 1
};

/* Report how many bytes the context needs, and build it. Any other filterType gives StatusModeUnsupported. */
QRAI_API(StatusCode) qraiResizeFilterGetSize_8u_C1R(RoiSize srcSize, RoiSize dstSize, int filterType, uint32_t* pContextSize);
QRAI_API(StatusCode) qraiResizeFilterInit_8u_C1R(ResizeFilterContext* pContext, RoiSize srcSize, RoiSize dstSize, int filterType);

/* Resizes. Steps are positive, and the images must not overlap. The call works in the context, which serves one call at a time.
   Returns StatusContextMismatch if the context was never built, and StatusBadSize for other sizes than those of the init. */
QRAI_API(StatusCode) qraiResizeFilter_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize srcSize, uint8_t* pDst, int dstStep, RoiSize dstSize, ResizeFilterContext* pContext);

QRAI_END_DECLARATIONS

#endif
