/* Affine warps with a border, whose geometry is worked out once, in a context. This warps a whole image onto black:

       const ImagePoint corner = {0, 0};
       const double black[3] = {0, 0, 0};
       int contextSize, initBufferSize, bufferSize;
       qraiWarpAffineGetSize(srcSize, dstSize, DataType8u, coefficients, InterpolationLinear, WarpDirectionForward,
                             BorderKindConst, &contextSize, &initBufferSize);
       WarpAffineContext* context = malloc(contextSize);
       qraiWarpAffineLinearInit(srcSize, dstSize, DataType8u, coefficients, WarpDirectionForward, 3, BorderKindConst, black, 0,
                                context);
       qraiWarpGetBufferSize(context, dstSize, &bufferSize);
       uint8_t* buffer = malloc(bufferSize);
       qraiWarpAffineLinear_8u_C3R(src, srcStep, dst, dstStep, corner, dstSize, context, buffer);
       free(buffer);
       free(context);

   Pixel (x, y) lies at the point (x, y), and coefficients c take that to

       (c[0][0] x + c[0][1] y + c[0][2],  c[1][0] x + c[1][1] y + c[1][2]).

   Before C23, C wants a cast for coefficients that aren't const: (const double (*)[3])coefficients.

   All channels are warped alike, the fourth too. Integer results are rounded to nearest, halves to even, and saturated.
   No function allocates memory.

   Borders. borderKind says what lies around the source:

     BorderKindConst           the pixel pBorderValue, into which the picture fades. Every pixel of a tile is written
     BorderKindReplicate       the nearest edge pixel, however far. Every pixel of a tile is written
     BorderKindInMemory        as many more pixels as qraiWarpGetBorderSize reports, corners included. Only the pixels are written
                               that come from between the centres of the source's first and last, give or take a thousandth;
                               the others stay as they are
     BorderKindInMemorySides   the same on the sides whose BorderSide flag is added, and the nearest edge pixel on the others.
                               The nearest and linear warps never read beyond the source: to them it is BorderKindInMemory

   Whatever the coefficients, nothing else is read.

   Tiles. A call makes the tile of the destination that tileOffset and tileSize name, as far as the destination goes. pSrc
   points at pixel (0, 0) of the whole source, but pDst at the tile's first pixel. Steps are multiples of the element size, and
   may be negative or 0. The images must not overlap. Any number of calls may use a context at a time, each with a buffer of
   its own.

   Tiles need not equal the whole image to the bit. Positions are summed from a tile's first pixel on, so one that lies on the
   brink between two results can fall either way. And where the coefficients only scale and shift, large tiles are computed
   like a resize, which rounds a little differently: linear ones of 16u, 16s and 32f if neither axis shrinks, and cubic ones of
   all types but 64f if neither shrinks below 2/3.

   The warps return these statuses, and write nothing unless it is the last:

     StatusNothingDone            a warning: the tile has a width or height of 0
     StatusContextMismatch        the context wasn't built for this interpolation, type and number of channels
     StatusValueOutOfRange        tileOffset lies outside the destination
     StatusNoDestinationOverlap   a warning, with borders in memory: no pixel of the tile comes from the source
     StatusSizeAdjusted           a warning: the tile reaches beyond the destination, and was cut */
#ifndef QRAI_WARP_CONTEXT_H
#define QRAI_WARP_CONTEXT_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Memory that the caller allocates by the size that the library reports, and that only the library reads. */
typedef struct WarpAffineContext WarpAffineContext;

/* WarpDirection: which way the coefficients lead. */
enum {
    WarpDirectionForward = 0, /* from the source to the destination */
    WarpDirectionBackward = 1 /* from the destination to the source */
};

/* ---------------------------------------------------------------------------------------------------------------------
   Sizes
   ------------------------------------------------------------------------------------------------------------------ */

/* Reports how many bytes the context needs, and the buffer of the cubic init; that is free again after the init. The sizes
   depend on the coefficients, and hold only for an init with the same arguments. dataType is DataType8u, 16u, 16s, 32f or 64f;
   interpolation is InterpolationNearest, InterpolationLinear or InterpolationCubicCatmullRom (for every cubic).
   Returns StatusDataTypeBad, StatusInterpolationBad, StatusDirectionBad and StatusBorderKindBad for other codes, and
   StatusCoefficientsBad for coefficients that are singular, aren't finite or overflow. That is also the status for a source
   of a single row or column, which only cubics with a constant or a replicated border accept.
   With a border in memory it returns the warning StatusNoDestinationOverlap if the picture lies outside the destination. */
QRAI_API(StatusCode) qraiWarpAffineGetSize(RoiSize srcSize, RoiSize dstSize, int dataType, const double coefficients[2][3], int interpolation, int direction, int borderKind, int* pContextSize, int* pInitBufferSize);

/* Reports how many bytes the buffer of a tile of that size needs.
   Returns StatusContextMismatch for memory that is seen to hold no context, the warning StatusNothingDone for a width or
   height of 0, and the warning StatusSizeAdjusted, with the size, for a tile that is larger than the destination. */
QRAI_API(StatusCode) qraiWarpGetBufferSize(const WarpAffineContext* pContext, RoiSize tileSize, int* pBufferSize);

/* Reports how many pixels may be read beyond each side of the source that goes on in memory: for cubics 1 at the left and the
   top and 2 at the right and the bottom, and otherwise none. Returns StatusContextMismatch likewise. */
QRAI_API(StatusCode) qraiWarpGetBorderSize(const WarpAffineContext* pContext, BorderSize* pBorderSize);

/* ---------------------------------------------------------------------------------------------------------------------
   Inits and warps. channelCount is 1, 3 or 4, and flag is 0. pBorderValue holds a value for each channel, which is rounded
   and saturated like a result; only BorderKindConst reads it.
   The inits return the statuses of qraiWarpAffineGetSize; StatusBorderKindBad for BorderSide flags on a border that isn't
   in memory; StatusChannelCountBad; and StatusModeUnsupported for another flag. An error leaves the context as it was.
   ------------------------------------------------------------------------------------------------------------------ */

/* The nearest pixel, copied bit for bit; half way between two, the later one. */
QRAI_API(StatusCode) qraiWarpAffineNearestInit(RoiSize srcSize, RoiSize dstSize, int dataType, const double coefficients[2][3], int direction, int channelCount, int borderKind, const double* pBorderValue, int flag, WarpAffineContext* pContext);
QRAI_API(StatusCode) qraiWarpAffineNearest_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineNearest_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineNearest_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineNearest_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineNearest_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineNearest_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineNearest_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineNearest_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineNearest_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineNearest_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineNearest_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineNearest_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineNearest_64f_C1R(const double* pSrc, int srcStep, double* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineNearest_64f_C3R(const double* pSrc, int srcStep, double* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineNearest_64f_C4R(const double* pSrc, int srcStep, double* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);

/* Linear interpolation between 2 x 2 pixels. */
QRAI_API(StatusCode) qraiWarpAffineLinearInit(RoiSize srcSize, RoiSize dstSize, int dataType, const double coefficients[2][3], int direction, int channelCount, int borderKind, const double* pBorderValue, int flag, WarpAffineContext* pContext);
QRAI_API(StatusCode) qraiWarpAffineLinear_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineLinear_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineLinear_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineLinear_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineLinear_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineLinear_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineLinear_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineLinear_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineLinear_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineLinear_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineLinear_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineLinear_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineLinear_64f_C1R(const double* pSrc, int srcStep, double* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineLinear_64f_C3R(const double* pSrc, int srcStep, double* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineLinear_64f_C4R(const double* pSrc, int srcStep, double* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);

/* The cubic with the parameters B and C over 4 x 4 pixels: (0, 0.5) is Catmull-Rom, (1, 0) the B-spline. With B = 0 it goes
   through the pixels. Its weights have the precision of floats, unless the images are 64f. An infinity makes a NaN even where
   its weight is 0. */
QRAI_API(StatusCode) qraiWarpAffineCubicInit(RoiSize srcSize, RoiSize dstSize, int dataType, const double coefficients[2][3], int direction, int channelCount, double b, double c, int borderKind, const double* pBorderValue, int flag, WarpAffineContext* pContext, uint8_t* pInitBuffer);
QRAI_API(StatusCode) qraiWarpAffineCubic_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineCubic_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineCubic_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineCubic_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineCubic_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineCubic_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineCubic_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineCubic_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineCubic_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineCubic_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineCubic_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineCubic_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineCubic_64f_C1R(const double* pSrc, int srcStep, double* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineCubic_64f_C3R(const double* pSrc, int srcStep, double* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiWarpAffineCubic_64f_C4R(const double* pSrc, int srcStep, double* pDst, int dstStep, ImagePoint tileOffset, RoiSize tileSize, const WarpAffineContext* pContext, uint8_t* pBuffer);

QRAI_END_DECLARATIONS

#endif
