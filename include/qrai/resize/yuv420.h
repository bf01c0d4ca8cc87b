/* Resizing of YUV 4:2:0 pictures in two planes: one of luma, and one of chroma with a pair of bytes, U and V, for every 2 x 2
   pixels. Each plane has its own pointer and step, which may be negative or 0. Source and destination must not overlap.
   A picture in three planes needs none of this: resize each as a C1 image, U and V at half the size (<qrai/resize/context.h>).

   Sizes and offsets count pixels of the luma. Sizes are at least 2 x 2, and are rounded down to even ones: an odd last column or
   row is neither read nor written, and the call returns a warning. The corners of both pictures meet: the centre of destination
   sample i lies at (i + 0.5) * source length / destination length - 0.5 in the source, in each plane.

   For a smaller picture choose InterpolationSuper, the mean of the covered area. InterpolationLanczos weighs a few samples around
   each centre, and skips the others: from 1920 x 1080 to 640 x 360 it takes just every third one, so that fine patterns alias. */
#ifndef QRAI_RESIZE_YUV420_H
#define QRAI_RESIZE_YUV420_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* ---------------------------------------------------------------------------------------------------------------------
   A whole picture in one call
   ------------------------------------------------------------------------------------------------------------------ */

/* Report how many bytes the buffer needs, and resize. interpolation is InterpolationLanczos, with three lobes and the edge
   samples repeated beyond the source, or InterpolationSuper, the mean of the covered area. Results are rounded to nearest with
   halves up, and saturated. Pictures of equal size are copied.
   Return StatusInterpolationBad for any other kind, StatusBadSize if InterpolationSuper would have to enlarge, and the warning
   StatusOddWidth if any width or height is odd. */
QRAI_API(StatusCode) qraiResizeYUV420GetBufSize(RoiSize srcSize, RoiSize dstSize, int interpolation, int* pBufferSize);
QRAI_API(StatusCode) qraiResizeYUV420_8u_P2R(const uint8_t* pSrcY, int srcYStep, const uint8_t* pSrcUV, int srcUVStep, RoiSize srcSize, uint8_t* pDstY, int dstYStep, uint8_t* pDstUV, int dstUVStep, RoiSize dstSize, int interpolation, uint8_t* pBuffer);

/* ---------------------------------------------------------------------------------------------------------------------
   In tiles, with tables that are prepared once. This makes a smaller picture; for each tile, repeat the lines from GetSrcOffset to
   the resize:

       int contextSize, initBufferSize, bufferSize;
       qraiResizeYUV420GetSize(srcSize, dstSize, InterpolationSuper, 0, &contextSize, &initBufferSize);
       ResizeYUV420Context* context = malloc(contextSize);
       qraiResizeYUV420SuperInit(srcSize, dstSize, context);
       qraiResizeYUV420GetBufferSize(context, tileSize, &bufferSize);
       uint8_t* buffer = malloc(bufferSize);
       ImagePoint from, to = tileOffset;
       qraiResizeYUV420GetSrcOffset(context, to, &from);
       qraiResizeYUV420Super_8u_P2R(srcY + from.y * srcYStep + from.x, srcYStep, srcUV + from.y / 2 * srcUVStep + from.x, srcUVStep,
                                    dstY + to.y * dstYStep + to.x, dstYStep, dstUV + to.y / 2 * dstUVStep + to.x, dstUVStep,
                                    to, tileSize, context, buffer);
       free(buffer);
       free(context);

   For a larger one, these take the place of the lines that name super-sampling:

       qraiResizeYUV420GetSize(srcSize, dstSize, InterpolationLanczos, 0, &contextSize, &initBufferSize);
       uint8_t* initBuffer = malloc(initBufferSize);
       qraiResizeYUV420LanczosInit(srcSize, dstSize, 3, context, initBuffer);
       free(initBuffer);
       qraiResizeYUV420Lanczos_8u_P2R(srcY + from.y * srcYStep + from.x, srcYStep, srcUV + from.y / 2 * srcUVStep + from.x, srcUVStep,
                                      dstY + to.y * dstYStep + to.x, dstYStep, dstUV + to.y / 2 * dstUVStep + to.x, dstUVStep,
                                      to, tileSize, BorderKindReplicate, NULL, context, buffer);

   A call makes the tile of the destination that tileOffset and tileSize name, as far as the destination goes. However the
   destination is cut, its samples are the same. They are rounded to nearest, halves to even, and saturated, so that some differ
   by 1 from those of the single call: an eighth of them where InterpolationSuper halves a picture. Any number of calls may use a
   context at a time, each with a buffer of its own.

   Statuses. A width or height of 0 gives StatusNothingDone, and nothing is written. The warning StatusSizeAdjusted tells that a
   size is odd, or that tileSize alone is larger than the destination. What takes a context returns StatusContextMismatch if it
   was never built, StatusValueOutOfRange for a tileOffset outside the destination, and StatusOffsetOdd for one with an odd x or
   y. Tile functions return StatusModeUnsupported for a context from the other kind's init.
   ------------------------------------------------------------------------------------------------------------------ */

/* Memory that the caller allocates by the size that the library reports, and that only the library reads. */
typedef struct ResizeYUV420Context ResizeYUV420Context;

/* Reports how many bytes the context needs, and the buffer of the Lanczos init; that is free again after the init.
   interpolation is InterpolationLanczos or InterpolationSuper, and antialiasing is 0.
   Returns StatusModeUnsupported for antialiasing, for a kind of 0, and for the other kinds that qraiResizeGetSize knows;
   StatusInterpolationBad for any other; and StatusBadSize for a source below 8 x 8 (Lanczos), or below the destination's width or
   height (super-sampling). */
QRAI_API(StatusCode) qraiResizeYUV420GetSize(RoiSize srcSize, RoiSize dstSize, int interpolation, int antialiasing, int* pContextSize, int* pInitBufferSize);

/* Reports how many bytes the buffer of a tile of that size needs. */
QRAI_API(StatusCode) qraiResizeYUV420GetBufferSize(const ResizeYUV420Context* pContext, RoiSize tileSize, int* pBufferSize);

/* Reports how far BorderKindInMemory may read beyond each side of the source: so many rows and samples of the luma, and as
   many rows and pairs of the chroma. */
QRAI_API(StatusCode) qraiResizeYUV420GetBorderSize(const ResizeYUV420Context* pContext, BorderSize* pBorderSize);

/* Reports the source pixel that the source pointers have to stand at for a tile. Its x and y are even. Lanczos also reads
   samples before it. */
QRAI_API(StatusCode) qraiResizeYUV420GetSrcOffset(const ResizeYUV420Context* pContext, ImagePoint tileOffset, ImagePoint* pSrcOffset);

/* Lanczos with 2 or 3 lobes, for a source of at least 8 x 8 or 12 x 12; other lobes give StatusModeUnsupported.
   borderKind says what lies beyond the whole source: BorderKindReplicate or BorderKindInMemory. Any other kind, and any
   BorderSide flag, gives StatusModeUnsupported; a bit that belongs to neither a kind nor a side gives StatusBorderKindBad.
   pBorderValue is never read. */
QRAI_API(StatusCode) qraiResizeYUV420LanczosInit(RoiSize srcSize, RoiSize dstSize, uint32_t lobes, ResizeYUV420Context* pContext, uint8_t* pInitBuffer);
QRAI_API(StatusCode) qraiResizeYUV420Lanczos_8u_P2R(const uint8_t* pSrcY, int srcYStep, const uint8_t* pSrcUV, int srcUVStep, uint8_t* pDstY, int dstYStep, uint8_t* pDstUV, int dstUVStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const uint8_t* pBorderValue, const ResizeYUV420Context* pContext, uint8_t* pBuffer);

/* Super-sampling: the mean of the covered area. The destination is neither wider nor higher than the source. */
QRAI_API(StatusCode) qraiResizeYUV420SuperInit(RoiSize srcSize, RoiSize dstSize, ResizeYUV420Context* pContext);
QRAI_API(StatusCode) qraiResizeYUV420Super_8u_P2R(const uint8_t* pSrcY, int srcYStep, const uint8_t* pSrcUV, int srcUVStep, uint8_t* pDstY, int dstYStep, uint8_t* pDstUV, int dstUVStep, ImagePoint tileOffset, RoiSize tileSize, const ResizeYUV420Context* pContext, uint8_t* pBuffer);

QRAI_END_DECLARATIONS

#endif
