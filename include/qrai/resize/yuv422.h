/* Resizing of packed 4:2:2 pictures, YUV or YCbCr. A row is made of pairs of pixels in four bytes: the luma of the first, the U or
   Cb of both, the luma of the second, and the V or Cr of both. The chroma is resized as a picture of half the width.

   Sizes and offsets count pixels; widths are at least 2. Only whole pairs are written, so that an odd last column of the
   destination stays as it is. Of an odd last column of the source only the luma is used. Steps may be negative or 0. Source and
   destination must not overlap.

   There are three ways, which differ in how they lay the pictures over each other and in how they round. For a smaller picture
   choose the second, with InterpolationSuper: all other kinds weigh a few samples around each centre and skip the rest, so that
   fine patterns alias.

   In bands, such as one for each thread, the first two ways need cuts where rows of both pictures meet, which from 1080 to 720 is
   after every third row of the source. Other cuts give wrong rows, and linear and cubic bands of the second way never join. */
#ifndef QRAI_RESIZE_YUV422_H
#define QRAI_RESIZE_YUV422_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* ---------------------------------------------------------------------------------------------------------------------
   A region of the source to a whole destination, in one call
   ------------------------------------------------------------------------------------------------------------------ */

/* Report how many bytes the buffer needs, and resize. pSrc points at the first pixel of the whole source. srcRoi is clipped at
   the source's right and bottom edges, but not at the others. Its corners meet those of the destination. Around it the source's
   own samples are read, and beyond the source its edge samples are repeated. Where the region itself lies there, the
   cubics and Lanczos can show stripes.
   interpolation is InterpolationNearest, InterpolationLinear, InterpolationCubicLagrange, InterpolationCubicCatmullRom or
   InterpolationLanczos, with three lobes. All but the first round the region's x and both widths down to even ones, and their
   results to nearest, halves up, saturated.
   Return StatusInterpolationBad for any other kind; StatusNoSourceOverlap, with nothing written, for a region outside the source;
   and the warning StatusOddWidth if the region's x or any width is odd. */
QRAI_API(StatusCode) qraiResizeYCbCr422GetBufSize(ImageRect srcRoi, RoiSize dstSize, int interpolation, int* pBufferSize);
QRAI_API(StatusCode) qraiResizeYCbCr422_8u_C2R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, RoiSize dstSize, int interpolation, uint8_t* pBuffer);

/* ---------------------------------------------------------------------------------------------------------------------
   A region of the source by two factors, in one call. This makes a smaller picture of a whole one:

       const ImageRect srcRoi = {0, 0, srcSize.width, srcSize.height};
       const double xFactor = (double)dstSize.width / srcSize.width, yFactor = (double)dstSize.height / srcSize.height;
       qraiResizeYUV422_8u_C2R(src, srcSize, srcStep, srcRoi, dst, dstStep, dstSize, xFactor, yFactor, InterpolationSuper);
   ------------------------------------------------------------------------------------------------------------------ */

/* pSrc points at the first pixel of the whole source. The source's width, and the x and the width of srcRoi, are even. The
   region is clipped to the source, and its size multiplied by the factors, which may have been floats; so many whole pixels are
   written from pDst on, but no more than dstSize. A width from 1.5 on counts as 2, and a height from 0.5 on as 1. interpolation is
   one of:
     InterpolationNearest        the sample under the centre
     InterpolationLinear         with weights of 14 bits; the centres of the first samples meet, and those of the last if all of
                                 the scaled size is written
     InterpolationCubicLagrange  laid over the source alike; it also reads the source's samples around the region
     InterpolationSuper          the mean of the covered area, for factors up to 1; the region's last pair and row are repeated
   Halves are rounded up. A source below 8 x 4 is resized linearly in place of the cubic, and one below 4 x 2 by the nearest
   sample in place of both.
   Returns StatusNoSourceOverlap, with nothing written, for a region outside the source; StatusResizeFactorBad for a factor that
   isn't positive and finite, or is above 1 with InterpolationSuper; StatusInterpolationBad for any other kind;
   StatusResizeTooSmall if the result would be smaller than 1.5 x 0.5; and StatusNoMemory. */
QRAI_API(StatusCode) qraiResizeYUV422_8u_C2R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, RoiSize dstSize, double xFactor, double yFactor, int interpolation);

/* ---------------------------------------------------------------------------------------------------------------------
   From one size to another in tiles, with tables that are prepared once. For each tile, repeat the lines from GetSrcOffset to
   the resize:

       int contextSize, initBufferSize, bufferSize;
       qraiResizeYUV422GetSize(srcSize, dstSize, InterpolationLinear, 0, &contextSize, &initBufferSize);
       ResizeYUV422Context* context = malloc(contextSize);
       qraiResizeYUV422LinearInit(srcSize, dstSize, context);
       qraiResizeYUV422GetBufSize(context, tileSize, &bufferSize);
       uint8_t* buffer = malloc(bufferSize);
       ImagePoint from, to = tileOffset;
       qraiResizeYUV422GetSrcOffset(context, to, &from);
       qraiResizeYUV422Linear_8u_C2R(src + from.y * srcStep + 2 * from.x, srcStep, dst + to.y * dstStep + 2 * to.x, dstStep,
                                     to, tileSize, BorderKindReplicate, NULL, context, buffer);
       free(buffer);
       free(context);

   The corners of both pictures meet. A call makes the tile of the destination that tileOffset and tileSize name, as far as the
   destination goes. However the destination is cut, its samples are the same. Any number of calls may use a context at a time,
   each with a buffer of its own.

   Statuses. A width or height of 0 gives StatusNothingDone, and nothing is written. The warning StatusSizeAdjusted tells that a
   width is odd, or that tileSize alone is larger than the destination. What takes a context returns StatusContextMismatch if it
   was never built, StatusValueOutOfRange for a tileOffset outside the destination, and StatusOffsetOdd for one with an odd x.
   Tile functions return StatusModeUnsupported for a context from the other kind's init.
   ------------------------------------------------------------------------------------------------------------------ */

/* Memory that the caller allocates by the size that the library reports, and that only the library reads. */
typedef struct ResizeYUV422Context ResizeYUV422Context;

/* Reports how many bytes the context needs, and a size for an init buffer, which neither init takes. interpolation is
   InterpolationNearest or InterpolationLinear, and antialiasing is 0.
   Returns StatusModeUnsupported for antialiasing, for a kind of 0, and for the other kinds that qraiResizeGetSize knows;
   StatusInterpolationBad for any other; and StatusBadSize for a source below 4 x 2 (linear). */
QRAI_API(StatusCode) qraiResizeYUV422GetSize(RoiSize srcSize, RoiSize dstSize, int interpolation, int antialiasing, int* pContextSize, int* pInitBufferSize);

/* Reports how many bytes the buffer of a tile of that size needs. */
QRAI_API(StatusCode) qraiResizeYUV422GetBufSize(const ResizeYUV422Context* pContext, RoiSize tileSize, int* pBufferSize);

/* Reports how many pixels BorderKindInMemory may read beyond each side of the source. If the source's width is odd, it may
   read one beyond the right side even where 0 is reported. */
QRAI_API(StatusCode) qraiResizeYUV422GetBorderSize(const ResizeYUV422Context* pContext, BorderSize* pBorderSize);

/* Reports the source pixel that pSrc has to point at for a tile. Its x is even. The linear resize also reads samples before it. */
QRAI_API(StatusCode) qraiResizeYUV422GetSrcOffset(const ResizeYUV422Context* pContext, ImagePoint tileOffset, ImagePoint* pSrcOffset);

/* The nearest sample; of two that are equally near, the first. */
QRAI_API(StatusCode) qraiResizeYUV422NearestInit(RoiSize srcSize, RoiSize dstSize, ResizeYUV422Context* pContext);
QRAI_API(StatusCode) qraiResizeYUV422Nearest_8u_C2R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const ResizeYUV422Context* pContext, uint8_t* pBuffer);

/* Linear, rounded to nearest, halves to even, for a source of at least 4 x 2.
   borderKind says what lies beyond the whole source: BorderKindReplicate or BorderKindInMemory. Any other kind, and any
   BorderSide flag, gives StatusModeUnsupported; a bit that belongs to neither a kind nor a side gives StatusBorderKindBad.
   pBorderValue is never read. */
QRAI_API(StatusCode) qraiResizeYUV422LinearInit(RoiSize srcSize, RoiSize dstSize, ResizeYUV422Context* pContext);
QRAI_API(StatusCode) qraiResizeYUV422Linear_8u_C2R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, int borderKind, const uint8_t* pBorderValue, const ResizeYUV422Context* pContext, uint8_t* pBuffer);

QRAI_END_DECLARATIONS

#endif
