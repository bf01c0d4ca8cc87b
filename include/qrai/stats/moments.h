/* Spatial and central moments, and their invariants.

   The moment of order (i, j) of a channel is the sum of x^i * y^j * p over all its elements p, where x and y are the
   column and row counted from the region's first pixel; i + j is at most 3. A moment function computes all moments of an
   image into a context; the queries read it as often as needed. A context serves any number of images, one after another.
   This finds the centroid of an image that isn't all black:

       const ImagePoint origin = {0, 0};
       double sum, sumX, sumY;
       int contextSize;
       qraiMomentGetStateSize_64f(AlgorithmHintNone, &contextSize);
       MomentContext* context = malloc(contextSize);
       qraiMomentInit_64f(context, AlgorithmHintNone);
       qraiMoments64f_8u_C1R(src, srcStep, roiSize, context);
       qraiGetSpatialMoment_64f(context, 0, 0, 0, origin, &sum);
       qraiGetSpatialMoment_64f(context, 1, 0, 0, origin, &sumX);
       qraiGetSpatialMoment_64f(context, 0, 1, 0, origin, &sumY);
       const ImagePoint64f centroid = {sumX / sum, sumY / sum};
       free(context);

   The centroid of a small object is more exact from its grey values than from a mask. First take off a level just above all of
   the background (qraiSubC), and set floats that get negative to 0 (qraiThreshold_LT): what is left of the background, be it only
   noise, draws the centroid to the middle of the region.
   A mask of 0 and 255 counts each pixel 255 times, which changes all but the centroid, Hu's invariants too: qraiAndC makes it one
   of 0 and 1.

   Contexts come in two kinds: those of the 64f functions hold doubles, those of the 64s functions 64-bit integers, which wrap
   around. From some 900 x 900 bright pixels of 16 bits, or 2700 x 2700 bytes, that spoils moments of order 3 and Hu's
   invariants, whatever the scaleFactor: take 64f. Every function that reads a context returns StatusContextMismatch for one of
   the other kind, and for memory that was never prepared. */
#ifndef QRAI_STATS_MOMENTS_H
#define QRAI_STATS_MOMENTS_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Memory that the caller allocates by the size that the library reports, and that only the library reads. */
typedef struct MomentContext MomentContext;

/* Reports how many bytes a context needs. Its memory may start at any address, and a context may be copied or moved.
   The algorithmHint changes nothing, here and below; pass AlgorithmHintNone. */
QRAI_API(StatusCode) qraiMomentGetStateSize_64f(int algorithmHint, int* pSize);
QRAI_API(StatusCode) qraiMomentGetStateSize_64s(int algorithmHint, int* pSize);

/* Prepares memory of that size for use as a context. */
QRAI_API(StatusCode) qraiMomentInit_64f(MomentContext* pContext, int algorithmHint);
QRAI_API(StatusCode) qraiMomentInit_64s(MomentContext* pContext, int algorithmHint);

/* Allocates a context and prepares it, in place of the two calls above. Release it with qraiMomentFree of the same kind.
   Returns StatusNoMemory if it can't be allocated. */
QRAI_API(StatusCode) qraiMomentInitAlloc_64f(MomentContext** ppContext, int algorithmHint);
QRAI_API(StatusCode) qraiMomentInitAlloc_64s(MomentContext** ppContext, int algorithmHint);

/* Releases a context that qraiMomentInitAlloc returned. */
QRAI_API(StatusCode) qraiMomentFree_64f(MomentContext* pContext);
QRAI_API(StatusCode) qraiMomentFree_64s(MomentContext* pContext);

/* Computes the moments of an image, in place of what the context held. C3 and AC4 images have three channels.
   Returns StatusStepTooSmall for a positive step that is shorter than a row. */
QRAI_API(StatusCode) qraiMoments64f_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64f_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64f_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64f_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64f_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64f_16u_AC4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64f_32f_C1R(const float* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64f_32f_C3R(const float* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64f_32f_AC4R(const float* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64s_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64s_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64s_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64s_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64s_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);
QRAI_API(StatusCode) qraiMoments64s_16u_AC4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, MomentContext* pContext);

/* Reports the moment of order (xOrder, yOrder) of a channel; the first channel is 0. The offset is added to all
   coordinates: when the region is part of a larger image, give its position there to get moments about that image's
   origin.

   In this and the following queries, results of the 64s functions are multiplied by 2^-scaleFactor, then truncated toward
   zero; what doesn't fit becomes the lowest integer. They are computed in double precision, so that only their first 53
   bits are exact.
   The queries return StatusBadSize if an order is negative or the two add up to more than 3, and StatusChannelBad if the
   image had no such channel, or if there has been no image yet. */
QRAI_API(StatusCode) qraiGetSpatialMoment_64f(const MomentContext* pContext, int xOrder, int yOrder, int channel, ImagePoint offset, double* pMoment);
QRAI_API(StatusCode) qraiGetSpatialMoment_64s(const MomentContext* pContext, int xOrder, int yOrder, int channel, ImagePoint offset, int64_t* pMoment, int scaleFactor);

/* The same, divided by the moment of order (0, 0) to the power of 1 + (xOrder + yOrder) / 2. The 64s function divides the
   truncated moment.
   Returns StatusMomentTooSmall if the moment of order (0, 0) is 0, or within 2.2e-16 of it; the 64f function then leaves
   the undivided moment in the result. */
QRAI_API(StatusCode) qraiGetNormalizedSpatialMoment_64f(const MomentContext* pContext, int xOrder, int yOrder, int channel, ImagePoint offset, double* pMoment);
QRAI_API(StatusCode) qraiGetNormalizedSpatialMoment_64s(const MomentContext* pContext, int xOrder, int yOrder, int channel, ImagePoint offset, int64_t* pMoment, int scaleFactor);

/* Reports a moment about the centroid, which doesn't change when the image's content moves.
   This and the following queries return StatusMomentTooSmall if the moment of order (0, 0) is 0, or within 2.2e-16 of it. */
QRAI_API(StatusCode) qraiGetCentralMoment_64f(const MomentContext* pContext, int xOrder, int yOrder, int channel, double* pMoment);
QRAI_API(StatusCode) qraiGetCentralMoment_64s(const MomentContext* pContext, int xOrder, int yOrder, int channel, int64_t* pMoment, int scaleFactor);

/* The same, divided by the moment of order (0, 0) to the power of 1 + (xOrder + yOrder) / 2: it doesn't change with the
   size of the image's content either. */
QRAI_API(StatusCode) qraiGetNormalizedCentralMoment_64f(const MomentContext* pContext, int xOrder, int yOrder, int channel, double* pMoment);
QRAI_API(StatusCode) qraiGetNormalizedCentralMoment_64s(const MomentContext* pContext, int xOrder, int yOrder, int channel, int64_t* pMoment, int scaleFactor);

/* Reports the seven moment invariants of Hu, which don't change when the image's content is moved, scaled or rotated.
   Most are far below 1, so that the 64s function needs a negative scaleFactor. */
QRAI_API(StatusCode) qraiGetHuMoments_64f(const MomentContext* pContext, int channel, double* pHuMoments);
QRAI_API(StatusCode) qraiGetHuMoments_64s(const MomentContext* pContext, int channel, int64_t* pHuMoments, int scaleFactor);

QRAI_END_DECLARATIONS

#endif
