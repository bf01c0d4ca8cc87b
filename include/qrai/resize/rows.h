/* Resampling of rows of floats: upFactor outputs for every downFactor samples, with a cubic (Catmull-Rom) filter that is stretched
   where there are fewer outputs than samples. This makes rows of 300 outputs from rows of 200 samples:

       int contextSize, bufferSize;
       qraiResampleRowGetSize_32f(3, 2, &contextSize, &bufferSize);
       ResampleRowContext* context = malloc(contextSize);
       uint8_t* buffer = malloc(bufferSize);
       qraiResampleRowInit_32f(context, ResampleRowFilterCubic, 3, 2);
       qraiResampleRow_32f_C1(src, srcStep, dst, dstStep, 0, 3 * 200, rowCount, context, buffer);
       free(buffer);
       free(context);

   Samples and outputs lie on one grid: sample i at i * upFactor, and output n at n * downFactor. A call works on the region of that
   grid which begins at regionStart and has regionLength points. pSrc points at the first sample that lies in the region, and pDst
   receives the outputs that lie in it. Sums have double precision. Steps may be negative or 0; source and destination must not
   overlap. Any number of calls may use a context at a time, each with a buffer of its own. */
#ifndef QRAI_RESIZE_ROWS_H
#define QRAI_RESIZE_ROWS_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Memory that the caller allocates by the size that the library reports, and that only the library reads. */
typedef struct ResampleRowContext ResampleRowContext;

/* ResampleRowFilter: there is only one. */
enum {
    ResampleRowFilterCubic = 0
};

/* Report how many bytes the context and the buffer of the row functions need, and build the context. A factor below 1 gives
   StatusBadSize, and any other filter StatusBadArgument. */
QRAI_API(StatusCode) qraiResampleRowGetSize_32f(int32_t upFactor, int32_t downFactor, int* pContextSize, int* pBufferSize);
QRAI_API(StatusCode) qraiResampleRowInit_32f(ResampleRowContext* pContext, int filter, int32_t upFactor, int32_t downFactor);

/* Reports how many samples the filter reaches beyond each end of a region. Returns StatusContextMismatch if the context was never
   built. */
QRAI_API(StatusCode) qraiResampleRowGetBorderWidth_32f(const ResampleRowContext* pContext, int32_t* pLeftWidth, int32_t* pRightWidth);

/* Resample a region of each of rowCount rows.
   qraiResampleRow repeats the first and the last sample of the region, and reads nothing else. It returns StatusBadSize for a
   region that holds outputs but no sample.
   qraiResampleRowReplicateBorder, in spite of its name, repeats nothing: it reads as many samples before and behind the region as
   GetBorderWidth reports, and the caller has to provide them.
   Return StatusValueOutOfRange for a negative regionStart, and StatusContextMismatch if the context was never built. If the product
   of the factors in lowest terms is 2^29 or more, a region of about that length or longer gives StatusNoMemory. */
QRAI_API(StatusCode) qraiResampleRow_32f_C1(const float* pSrc, int srcStep, float* pDst, int dstStep, int32_t regionStart, int32_t regionLength, int32_t rowCount, const ResampleRowContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiResampleRowReplicateBorder_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, int32_t regionStart, int32_t regionLength, int32_t rowCount, const ResampleRowContext* pContext, uint8_t* pBuffer);

QRAI_END_DECLARATIONS

#endif
