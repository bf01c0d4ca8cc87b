/* Resizing from one size to another, with tables that are prepared once, in a context. This resizes a whole image:

       const ImagePoint corner = {0, 0};
       int contextSize, initBufferSize, bufferSize;
       qraiResizeGetSize_8u(srcSize, dstSize, InterpolationLanczos, 0, &contextSize, &initBufferSize);
       ResizeContext* context = malloc(contextSize);
       uint8_t* initBuffer = malloc(initBufferSize);
       qraiResizeLanczosInit_8u(srcSize, dstSize, 3, context, initBuffer);
       free(initBuffer);
       qraiResizeGetBufferSize_8u(context, dstSize, 3, &bufferSize);
       uint8_t* buffer = malloc(bufferSize);
       qraiResizeLanczos_8u_C3R(src, srcStep, dst, dstStep, corner, dstSize, BorderKindReplicate, NULL, context, buffer);
       free(buffer);
       free(context);

   With antialiasing, whose inits serve images of every type, three of these lines differ:

       qraiResizeGetSize_8u(srcSize, dstSize, InterpolationLanczos, 1, &contextSize, &initBufferSize);
       qraiResizeAntialiasingLanczosInit(srcSize, dstSize, 3, context, initBuffer);
       qraiResizeAntialiasing_8u_C3R(src, srcStep, dst, dstStep, corner, dstSize, BorderKindReplicate, NULL, context, buffer);

   The corners of both images meet: the centre of destination pixel i lies at (i + 0.5) * source length / destination
   length - 0.5 in the source. All channels are resized alike, the fourth too. Integer results are rounded to nearest,
   halves to even, except with antialiasing, and saturated; a NaN gives the lowest value. Floats keep NaNs and infinities.
   Filters weigh along the rows first, then down them. Their sums are doubles; except for 64f, the weights are floats, and
   the sums along the rows are rounded to floats.

   Tiles. A call makes the tile of the destination that tileOffset and tileSize name, as far as the destination goes.
   pDst points at the tile's first pixel, and pSrc at the source pixel that GetSrcOffset reports for the tile:

       ImagePoint from;
       qraiResizeGetSrcOffset_8u(context, tileOffset, &from);
       qraiResizeLanczos_8u_C3R(src + from.y * srcStep + 3 * from.x, srcStep,
                                dst + tileOffset.y * dstStep + 3 * tileOffset.x, dstStep,
                                tileOffset, tileSize, BorderKindReplicate, NULL, context, buffer);

   However the destination is cut, its pixels are the same. Any number of calls may use a context at a time, each with a
   buffer of its own. Steps may be negative or 0; one that is no multiple of the element size gives StatusBadStep. The images
   must not overlap.

   Borders. borderKind says what lies beyond the whole source, not beyond the tile: BorderKindReplicate, plus a BorderSide
   flag for each side where the image goes on in memory, or BorderKindInMemory where it goes on at all four. pBorderValue is
   never read and may be null. Pixels that reach beyond a replicated side skip that rounding to floats, and so can
   differ in the last place from those of a source that has such a frame in memory.

   Statuses. A width or height of 0 gives StatusNothingDone, and nothing is written. What takes a context returns
   StatusContextMismatch if it was never built, or is a ResizeContext64f in place of a ResizeContext or the other way round;
   StatusValueOutOfRange for a tileOffset outside the destination; and the warning StatusSizeAdjusted if tileSize alone is
   larger than the destination. Tile functions return StatusModeUnsupported for a context from another kind's init and for
   any other BorderKind, and StatusBorderKindBad for a bit that belongs to neither a kind nor a side. */
#ifndef QRAI_RESIZE_CONTEXT_H
#define QRAI_RESIZE_CONTEXT_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Memory that the caller allocates by the size that the library reports, and that only the library reads. A ResizeContext
   serves 8u, 16u, 16s and 32f images alike, whichever of these types its functions were named after. */
typedef struct ResizeContext ResizeContext;
typedef struct ResizeContext64f ResizeContext64f;

/* ---------------------------------------------------------------------------------------------------------------------
   Sizes and places
   ------------------------------------------------------------------------------------------------------------------ */

/* Report how many bytes the context needs, and the buffer of those inits that take one; it is free again after the init.
   interpolation is InterpolationNearest, InterpolationLinear, InterpolationCubicCatmullRom (for every cubic),
   InterpolationLanczos or InterpolationSuper. antialiasing isn't 0 for the antialiasing inits.
   Return StatusInterpolationBad for any other kind but 0; StatusModeUnsupported for 0, for antialiasing with the nearest
   pixel or with super-sampling, and for 64f with any kind but linear; and StatusBadSize for a source below 2 x 2 (linear) or
   4 x 4 (cubic, Lanczos), or below the destination's width or height (super-sampling), and for a size that no int
   holds. The inits refuse a context of such a size too. */
QRAI_API(StatusCode) qraiResizeGetSize_8u(RoiSize srcSize, RoiSize dstSize, int interpolation, int antialiasing, int* pContextSize, int* pInitBufferSize);
QRAI_API(StatusCode) qraiResizeGetSize_16u(RoiSize srcSize, RoiSize dstSize, int interpolation, int antialiasing, int* pContextSize, int* pInitBufferSize);
QRAI_API(StatusCode) qraiResizeGetSize_16s(RoiSize srcSize, RoiSize dstSize, int interpolation, int antialiasing, int* pContextSize, int* pInitBufferSize);
QRAI_API(StatusCode) qraiResizeGetSize_32f(RoiSize srcSize, RoiSize dstSize, int interpolation, int antialiasing, int* pContextSize, int* pInitBufferSize);
QRAI_API(StatusCode) qraiResizeGetSize_64f(RoiSize srcSize, RoiSize dstSize, int interpolation, int antialiasing, int* pContextSize, int* pInitBufferSize);

/* Report how many bytes the buffer of a tile of that size needs. Return StatusChannelCountBad unless channelCount is 1, 3
   or 4, and StatusBadSize if no int holds the size. For super-sampling it is about a source row of floats for each row of the
   destination, divided by the greatest common divisor of the two heights. */
QRAI_API(StatusCode) qraiResizeGetBufferSize_8u(const ResizeContext* pContext, RoiSize tileSize, int channelCount, int* pBufferSize);
QRAI_API(StatusCode) qraiResizeGetBufferSize_16u(const ResizeContext* pContext, RoiSize tileSize, int channelCount, int* pBufferSize);
QRAI_API(StatusCode) qraiResizeGetBufferSize_16s(const ResizeContext* pContext, RoiSize tileSize, int channelCount, int* pBufferSize);
QRAI_API(StatusCode) qraiResizeGetBufferSize_32f(const ResizeContext* pContext, RoiSize tileSize, int channelCount, int* pBufferSize);
QRAI_API(StatusCode) qraiResizeGetBufferSize_64f(const ResizeContext64f* pContext, RoiSize tileSize, int channelCount, int* pBufferSize);

/* Report how many pixels may be read beyond each side of the source that goes on in memory. */
QRAI_API(StatusCode) qraiResizeGetBorderSize_8u(const ResizeContext* pContext, BorderSize* pBorderSize);
QRAI_API(StatusCode) qraiResizeGetBorderSize_16u(const ResizeContext* pContext, BorderSize* pBorderSize);
QRAI_API(StatusCode) qraiResizeGetBorderSize_16s(const ResizeContext* pContext, BorderSize* pBorderSize);
QRAI_API(StatusCode) qraiResizeGetBorderSize_32f(const ResizeContext* pContext, BorderSize* pBorderSize);
QRAI_API(StatusCode) qraiResizeGetBorderSize_64f(const ResizeContext64f* pContext, BorderSize* pBorderSize);

/* Report the source pixel that pSrc has to point at for a tile. Filters also read pixels before it. */
QRAI_API(StatusCode) qraiResizeGetSrcOffset_8u(const ResizeContext* pContext, ImagePoint tileOffset, ImagePoint* pSrcOffset);
QRAI_API(StatusCode) qraiResizeGetSrcOffset_16u(const ResizeContext* pContext, ImagePoint tileOffset, ImagePoint* pSrcOffset);
QRAI_API(StatusCode) qraiResizeGetSrcOffset_16s(const ResizeContext* pContext, ImagePoint tileOffset, ImagePoint* pSrcOffset);
QRAI_API(StatusCode) qraiResizeGetSrcOffset_32f(const ResizeContext* pContext, ImagePoint tileOffset, ImagePoint* pSrcOffset);
QRAI_API(StatusCode) qraiResizeGetSrcOffset_64f(const ResizeContext64f* pContext, ImagePoint tileOffset, ImagePoint* pSrcOffset);

/* Report the same pixel, and the size of the region from there to the pixel at or before the centre of the tile's last; it
   can be 0. That region leaves out the taps around it: a tile may read as many more pixels on each side as GetBorderSize
   reports. The nearest pixel and super-sampling read just the region. A tileSize of 0 gives StatusBadSize here. */
QRAI_API(StatusCode) qraiResizeGetSrcRoi_8u(const ResizeContext* pContext, ImagePoint tileOffset, RoiSize tileSize, ImagePoint* pSrcOffset, RoiSize* pSrcSize);
QRAI_API(StatusCode) qraiResizeGetSrcRoi_16u(const ResizeContext* pContext, ImagePoint tileOffset, RoiSize tileSize, ImagePoint* pSrcOffset, RoiSize* pSrcSize);
QRAI_API(StatusCode) qraiResizeGetSrcRoi_16s(const ResizeContext* pContext, ImagePoint tileOffset, RoiSize tileSize, ImagePoint* pSrcOffset, RoiSize* pSrcSize);
QRAI_API(StatusCode) qraiResizeGetSrcRoi_32f(const ResizeContext* pContext, ImagePoint tileOffset, RoiSize tileSize, ImagePoint* pSrcOffset, RoiSize* pSrcSize);
QRAI_API(StatusCode) qraiResizeGetSrcRoi_64f(const ResizeContext64f* pContext, ImagePoint tileOffset, RoiSize tileSize, ImagePoint* pSrcOffset, RoiSize* pSrcSize);

/* ---------------------------------------------------------------------------------------------------------------------
   Interpolation. It looks at a few pixels around each centre, so that strong reductions skip some: see Reductions.
   ------------------------------------------------------------------------------------------------------------------ */

/* The nearest pixel, copied bit for bit; of two that are equally near, the first. */
QRAI_API(StatusCode) qraiResizeNearestInit_8u(RoiSize srcSize, RoiSize dstSize, ResizeContext* pContext);
QRAI_API(StatusCode) qraiResizeNearestInit_16u(RoiSize srcSize, RoiSize dstSize, ResizeContext* pContext);
QRAI_API(StatusCode) qraiResizeNearestInit_16s(RoiSize srcSize, RoiSize dstSize, ResizeContext* pContext);
QRAI_API(StatusCode) qraiResizeNearestInit_32f(RoiSize srcSize, RoiSize dstSize, ResizeContext* pContext);
QRAI_API(StatusCode) qraiResizeNearest_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeNearest_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeNearest_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeNearest_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeNearest_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeNearest_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeNearest_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeNearest_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeNearest_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeNearest_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeNearest_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeNearest_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const ResizeContext* pContext, uint8_t* pBuffer);

/* Linear, between 2 x 2 pixels. The source has at least that size. */
QRAI_API(StatusCode) qraiResizeLinearInit_8u(RoiSize srcSize, RoiSize dstSize, ResizeContext* pContext);
QRAI_API(StatusCode) qraiResizeLinearInit_16u(RoiSize srcSize, RoiSize dstSize, ResizeContext* pContext);
QRAI_API(StatusCode) qraiResizeLinearInit_16s(RoiSize srcSize, RoiSize dstSize, ResizeContext* pContext);
QRAI_API(StatusCode) qraiResizeLinearInit_32f(RoiSize srcSize, RoiSize dstSize, ResizeContext* pContext);
QRAI_API(StatusCode) qraiResizeLinearInit_64f(RoiSize srcSize, RoiSize dstSize, ResizeContext64f* pContext);
QRAI_API(StatusCode) qraiResizeLinear_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const uint8_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeLinear_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const uint8_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeLinear_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const uint8_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeLinear_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const uint16_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeLinear_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const uint16_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeLinear_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const uint16_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeLinear_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const int16_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeLinear_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const int16_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeLinear_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const int16_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeLinear_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const float* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeLinear_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const float* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeLinear_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const float* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeLinear_64f_C1R(const double* pSrc, int srcStep, double* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const double* pBorderValue, const ResizeContext64f* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeLinear_64f_C3R(const double* pSrc, int srcStep, double* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const double* pBorderValue, const ResizeContext64f* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeLinear_64f_C4R(const double* pSrc, int srcStep, double* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const double* pBorderValue, const ResizeContext64f* pContext, uint8_t* pBuffer);

/* Cubic, over 4 x 4 pixels. The source has at least that size. b and c are the two parameters of the family: b blurs and c
   sharpens. (0, 0.5) is the Catmull-Rom spline, which goes through the pixels, and (1, 0) the smooth B-spline. */
QRAI_API(StatusCode) qraiResizeCubicInit_8u(RoiSize srcSize, RoiSize dstSize, float b, float c, ResizeContext* pContext, uint8_t* pInitBuffer);
QRAI_API(StatusCode) qraiResizeCubicInit_16u(RoiSize srcSize, RoiSize dstSize, float b, float c, ResizeContext* pContext, uint8_t* pInitBuffer);
QRAI_API(StatusCode) qraiResizeCubicInit_16s(RoiSize srcSize, RoiSize dstSize, float b, float c, ResizeContext* pContext, uint8_t* pInitBuffer);
QRAI_API(StatusCode) qraiResizeCubicInit_32f(RoiSize srcSize, RoiSize dstSize, float b, float c, ResizeContext* pContext, uint8_t* pInitBuffer);
QRAI_API(StatusCode) qraiResizeCubic_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const uint8_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeCubic_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const uint8_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeCubic_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const uint8_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeCubic_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const uint16_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeCubic_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const uint16_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeCubic_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const uint16_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeCubic_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const int16_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeCubic_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const int16_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeCubic_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const int16_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeCubic_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const float* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeCubic_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const float* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeCubic_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const float* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);

/* Lanczos, over 4 x 4 pixels with two lobes and 6 x 6 with three. The source has at least that size. The weights come from a
   table, and are off by up to 5e-5: 32f, 16u and 16s show it.
   The init returns StatusModeUnsupported for any other number of lobes. */
QRAI_API(StatusCode) qraiResizeLanczosInit_8u(RoiSize srcSize, RoiSize dstSize, uint32_t lobes, ResizeContext* pContext, uint8_t* pInitBuffer);
QRAI_API(StatusCode) qraiResizeLanczosInit_16u(RoiSize srcSize, RoiSize dstSize, uint32_t lobes, ResizeContext* pContext, uint8_t* pInitBuffer);
QRAI_API(StatusCode) qraiResizeLanczosInit_16s(RoiSize srcSize, RoiSize dstSize, uint32_t lobes, ResizeContext* pContext, uint8_t* pInitBuffer);
QRAI_API(StatusCode) qraiResizeLanczosInit_32f(RoiSize srcSize, RoiSize dstSize, uint32_t lobes, ResizeContext* pContext, uint8_t* pInitBuffer);
QRAI_API(StatusCode) qraiResizeLanczos_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const uint8_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeLanczos_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const uint8_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeLanczos_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const uint8_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeLanczos_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const uint16_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeLanczos_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const uint16_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeLanczos_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const uint16_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeLanczos_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const int16_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeLanczos_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const int16_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeLanczos_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const int16_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeLanczos_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const float* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeLanczos_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const float* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeLanczos_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const float* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);

/* ---------------------------------------------------------------------------------------------------------------------
   Reductions, to which every source pixel contributes
   ------------------------------------------------------------------------------------------------------------------ */

/* Super-sampling: each pixel is the mean of the source area that it covers, with pixels on its rim counted in part. The
   destination is neither wider nor higher than the source. Nothing beyond the source is read. Columns are summed in floats:
   where 500 rows or more become one, a flat 16u image can come out slightly off its level. */
QRAI_API(StatusCode) qraiResizeSuperInit_8u(RoiSize srcSize, RoiSize dstSize, ResizeContext* pContext);
QRAI_API(StatusCode) qraiResizeSuperInit_16u(RoiSize srcSize, RoiSize dstSize, ResizeContext* pContext);
QRAI_API(StatusCode) qraiResizeSuperInit_16s(RoiSize srcSize, RoiSize dstSize, ResizeContext* pContext);
QRAI_API(StatusCode) qraiResizeSuperInit_32f(RoiSize srcSize, RoiSize dstSize, ResizeContext* pContext);
QRAI_API(StatusCode) qraiResizeSuper_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSuper_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSuper_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSuper_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSuper_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSuper_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSuper_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSuper_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSuper_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSuper_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSuper_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSuper_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const ResizeContext* pContext, uint8_t* pBuffer);

/* Antialiasing: the linear, cubic or Lanczos filter, stretched along an axis by the factor by which that shrinks. The tile
   functions take the context of any of the three inits. Integer results are truncated toward zero, not rounded: 254.9 gives
   254. That darkens a photograph by half a level each time: for a pyramid, resize 32f. Since the weights add up to 1 only as
   nearly as floats can, 8u adds 1/256 first, and 16u and 16s add 2^-18 of the value. That keeps flat areas at their level in
   reductions down to a 64th of the size each way, with 8 bits down to a 500th; beyond that a 255 can become 254.
   The Lanczos init returns StatusModeUnsupported unless lobes is 2 or 3. */
QRAI_API(StatusCode) qraiResizeAntialiasingLinearInit(RoiSize srcSize, RoiSize dstSize, ResizeContext* pContext, uint8_t* pInitBuffer);
QRAI_API(StatusCode) qraiResizeAntialiasingCubicInit(RoiSize srcSize, RoiSize dstSize, float b, float c, ResizeContext* pContext, uint8_t* pInitBuffer);
QRAI_API(StatusCode) qraiResizeAntialiasingLanczosInit(RoiSize srcSize, RoiSize dstSize, int lobes, ResizeContext* pContext, uint8_t* pInitBuffer);
QRAI_API(StatusCode) qraiResizeAntialiasing_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const uint8_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeAntialiasing_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const uint8_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeAntialiasing_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const uint8_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeAntialiasing_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const uint16_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeAntialiasing_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const uint16_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeAntialiasing_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const uint16_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeAntialiasing_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const int16_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeAntialiasing_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const int16_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeAntialiasing_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const int16_t* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeAntialiasing_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const float* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeAntialiasing_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const float* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeAntialiasing_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const float* pBorderValue, const ResizeContext* pContext, uint8_t* pBuffer);

QRAI_END_DECLARATIONS

#endif
