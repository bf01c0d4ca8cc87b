/* Resizing by any factors and shifts, in one call. This makes an image 1.5 times as wide and high:

       const ImageRect srcRoi = {0, 0, srcSize.width, srcSize.height};
       ImageRect dstRoi;
       int bufferSize;
       qraiGetResizeRect(srcRoi, &dstRoi, 1.5, 1.5, 0, 0, InterpolationLanczos);
       qraiResizeGetBufSize(srcRoi, dstRoi, 3, InterpolationLanczos, &bufferSize);
       uint8_t* buffer = malloc(bufferSize);
       qraiResizeSqrPixel_8u_C3R(src, srcSize, srcStep, srcRoi, dst, dstStep, dstRoi, 1.5, 1.5, 0, 0, InterpolationLanczos, buffer);
       free(buffer);

   Pixels are squares: pixel (i, j) reaches from (i, j) to (i + 1, j + 1). The point (x, y) of the source comes to lie at
   (x * xFactor + xShift, y * yFactor + yShift) in the destination.

   interpolation is an InterpolationKind, with at most one of the flags InterpolationFlagSmoothEdgeBlend,
   InterpolationFlagSmoothEdgeScale and InterpolationFlagTapList.

   Statuses. All functions return StatusBadSize for a region whose x or y is negative, and StatusInterpolationBad for an
   unknown kind or for two flags. */
#ifndef QRAI_RESIZE_SQUARE_PIXELS_H
#define QRAI_RESIZE_SQUARE_PIXELS_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Report the rectangle of the destination whose pixels have their centres in the mapped srcRoi; with an edge flag, that of
   all pixels of which it covers more than 1e-10: there a factor that has been a float can add a column or a row. Bounds that are
   negative, not a number or too large for an int become 0.
   Return StatusResizeFactorBad for a factor of 0 or less, and StatusNothingDone, with nothing stored, for an empty rectangle. */
QRAI_API(StatusCode) qraiGetResizeRect(ImageRect srcRoi, ImageRect* pDstRect, double xFactor, double yFactor, double xShift, double yShift, int interpolation);

/* Report how many bytes the buffer needs for regions of these sizes: the first for 8u, 16u, 16s and 32f images, the second
   for 64f. channelCount is that of the layout, 4 for AC4, or the number of planes. Nothing is kept in a buffer between calls.
   Return StatusChannelCountBad unless channelCount is 1, 3 or 4; StatusBadSize, with a size of 0, if no int holds the size;
   and the warning StatusTapListIgnored where the resize does. */
QRAI_API(StatusCode) qraiResizeGetBufSize(ImageRect srcRoi, ImageRect dstRoi, int channelCount, int interpolation, int* pBufferSize);
QRAI_API(StatusCode) qraiResizeGetBufSize_64f(ImageRect srcRoi, ImageRect dstRoi, int channelCount, int interpolation, int* pBufferSize);

/* Resize. pSrc and pDst point at pixel (0, 0) of the whole images, which must not overlap; planar images are arrays of such
   pointers. The pixels of dstRoi are written whose centres lie in the mapped srcRoi, or on its edge. That is all that srcRoi
   decides: it is clipped to srcSize, any pixel of the source image may be read, and beyond the image its outermost pixels are
   repeated. Steps may be negative or 0; except for super-sampling they are cut to whole elements.

   Kinds.
     InterpolationNearest   The pixel that the centre lies in, bit for bit; on a boundary the one before.
     InterpolationLinear    2 x 2 pixels. For 8u the weights are multiples of 1/16384, and rows are rounded to
                            multiples of 1/64 before they are mixed.
     the four cubics        4 x 4 pixels. Linear instead if the source image is narrower or lower than 4.
                            InterpolationCubicBSpline blurs, even at factor 1, and InterpolationCubicB05C03 half as much.
     InterpolationLanczos   6 x 6 pixels. InterpolationCubicLagrange instead if the image is narrower or lower than 6.
     InterpolationSuper     The mean of the source under the pixel, for factors up to 1. The last bit of a result can depend
                            on where the written area begins and ends.
   Integer results are rounded to nearest, halves away from zero, and saturated. But they are computed with the precision of
   floats, so that with factors such as 3/4 a half can also be rounded the other way. Floats keep NaNs and infinities.

   Edges. With one of the edge flags only the pixels that the mapped srcRoi covers wholly are resized, including those that lack no
   more than the rounding of a factor to float. Those around them that it covers in part, within dstRoi, take that part of their
   neighbour inside: InterpolationFlagSmoothEdgeBlend leaves the rest to what the destination holds,
   InterpolationFlagSmoothEdgeScale to 0. Any covered sliver counts, on every side, even one that qraiGetResizeRect leaves out:
   100 * 1.1 is a little more than 110, so column 110 is scaled to 0 if dstRoi has it.

   Tap lists. InterpolationFlagTapList widens the linear, cubic or Lanczos kernel by 1 / factor along an axis that is reduced,
   so that fine patterns don't alias. It samples half a source pixel further to the right and down than the other ways. To undo
   that for a whole image that isn't enlarged, give the resize shifts of xFactor / 2 and yFactor / 2, but qraiGetResizeRect none.
   Lists that don't fit into the buffer are allocated. Time grows with the taps, even those beyond the image: with a
   million of them, a call can take seconds.

   Return StatusResizeFactorBad unless the factors are positive, and they, the shifts, 1 / factor and shift / factor are
   finite; also for super-sampling with a factor above 1. Return StatusBadSize if the written area needs a buffer whose size
   no int holds, and StatusNoMemory if tap lists can't be allocated, or if one pixel would have more than 2^20 taps along an
   axis. Warnings: StatusNoSourceOverlap if srcRoi lies outside the source image, and StatusNothingDone if there is no pixel to
   resize: nothing has been written then. StatusTapListIgnored if the flag came with the nearest pixel or with super-sampling:
   the resize has been done without it. */
QRAI_API(StatusCode) qraiResizeSqrPixel_8u_C1R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_8u_C3R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_8u_C4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_8u_AC4R(const uint8_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_8u_P3R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* const* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_8u_P4R(const uint8_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint8_t* const* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_16u_C1R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_16u_C3R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_16u_C4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_16u_AC4R(const uint16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_16u_P3R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* const* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_16u_P4R(const uint16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, uint16_t* const* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_16s_C1R(const int16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, int16_t* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_16s_C3R(const int16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, int16_t* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_16s_C4R(const int16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, int16_t* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_16s_AC4R(const int16_t* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, int16_t* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_16s_P3R(const int16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, int16_t* const* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_16s_P4R(const int16_t* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, int16_t* const* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_32f_C1R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_32f_C3R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_32f_C4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_32f_AC4R(const float* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_32f_P3R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* const* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_32f_P4R(const float* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, float* const* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_64f_C1R(const double* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_64f_C3R(const double* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_64f_C4R(const double* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_64f_AC4R(const double* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_64f_P3R(const double* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* const* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResizeSqrPixel_64f_P4R(const double* const* pSrc, RoiSize srcSize, int srcStep, ImageRect srcRoi, double* const* pDst, int dstStep, ImageRect dstRoi, double xFactor, double yFactor, double xShift, double yShift, int interpolation, uint8_t* pBuffer);

QRAI_END_DECLARATIONS

#endif
