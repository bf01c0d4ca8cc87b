/* Histograms: how many elements lie between the levels of a list.

   Channels are treated one by one; the alpha of AC4 images isn't counted. For C1 images pHist and pLevels are plain lists;
   for others they are arrays of pointers, one to the list of each channel, and levelCounts says how many levels each has.
   C3 and AC4 images have three channels, C4 images four. A count stops at INT_MAX. Steps must be positive. */
#ifndef QRAI_STATS_HISTOGRAM_H
#define QRAI_STATS_HISTOGRAM_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Memory that the caller allocates by the size that the library reports, and that only the library reads. */
typedef struct HistogramContext HistogramContext;

/* Counts the elements between levels: pHist[k] becomes the number of elements from pLevels[k] up to, but not including,
   pLevels[k + 1]. There are at least two levels, and one count less than there are levels. Levels may lie beyond the
   range of the elements and in any order: each count is right by itself.
   Returns StatusHistogramLevelsBad for fewer than two levels. With 16-bit images it may return StatusNoMemory; the counts
   are then 0. */
QRAI_API(StatusCode) qraiHistogramRange_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int* pHist, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiHistogramRange_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiHistogramRange_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiHistogramRange_8u_C4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiHistogramRange_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, int* pHist, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiHistogramRange_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiHistogramRange_16u_AC4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiHistogramRange_16u_C4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiHistogramRange_16s_C1R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int* pHist, const int32_t* pLevels, int levelCount);
QRAI_API(StatusCode) qraiHistogramRange_16s_C3R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiHistogramRange_16s_AC4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiHistogramRange_16s_C4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, const int32_t* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiHistogramRange_32f_C1R(const float* pSrc, int srcStep, RoiSize roiSize, int* pHist, const float* pLevels, int levelCount);
QRAI_API(StatusCode) qraiHistogramRange_32f_C3R(const float* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiHistogramRange_32f_AC4R(const float* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, const float* const* pLevels, const int* levelCounts);
QRAI_API(StatusCode) qraiHistogramRange_32f_C4R(const float* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, const float* const* pLevels, const int* levelCounts);

/* The same, statuses included, with levels that the function writes to pLevels: levelCount integers from lowerLevel to
   upperLevel. Where they can't be evenly spaced, the first gaps are wider by 1; qraiHistogramUniformInit spreads these out.
   Elements equal to upperLevel aren't counted: for a count of each value of an 8u image, ask for 257 levels from 0 to 256. */
QRAI_API(StatusCode) qraiHistogramEven_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int* pHist, int32_t* pLevels, int levelCount, int32_t lowerLevel, int32_t upperLevel);
QRAI_API(StatusCode) qraiHistogramEven_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, int32_t* const* pLevels, const int* levelCounts, const int32_t* lowerLevels, const int32_t* upperLevels);
QRAI_API(StatusCode) qraiHistogramEven_8u_AC4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, int32_t* const* pLevels, const int* levelCounts, const int32_t* lowerLevels, const int32_t* upperLevels);
QRAI_API(StatusCode) qraiHistogramEven_8u_C4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, int32_t* const* pLevels, const int* levelCounts, const int32_t* lowerLevels, const int32_t* upperLevels);
QRAI_API(StatusCode) qraiHistogramEven_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, int* pHist, int32_t* pLevels, int levelCount, int32_t lowerLevel, int32_t upperLevel);
QRAI_API(StatusCode) qraiHistogramEven_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, int32_t* const* pLevels, const int* levelCounts, const int32_t* lowerLevels, const int32_t* upperLevels);
QRAI_API(StatusCode) qraiHistogramEven_16u_AC4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, int32_t* const* pLevels, const int* levelCounts, const int32_t* lowerLevels, const int32_t* upperLevels);
QRAI_API(StatusCode) qraiHistogramEven_16u_C4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, int32_t* const* pLevels, const int* levelCounts, const int32_t* lowerLevels, const int32_t* upperLevels);
QRAI_API(StatusCode) qraiHistogramEven_16s_C1R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int* pHist, int32_t* pLevels, int levelCount, int32_t lowerLevel, int32_t upperLevel);
QRAI_API(StatusCode) qraiHistogramEven_16s_C3R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, int32_t* const* pLevels, const int* levelCounts, const int32_t* lowerLevels, const int32_t* upperLevels);
QRAI_API(StatusCode) qraiHistogramEven_16s_AC4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, int32_t* const* pLevels, const int* levelCounts, const int32_t* lowerLevels, const int32_t* upperLevels);
QRAI_API(StatusCode) qraiHistogramEven_16s_C4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, int32_t* const* pLevels, const int* levelCounts, const int32_t* lowerLevels, const int32_t* upperLevels);

/* Histograms of many images with the same levels. A context keeps the levels, and counting allocates no memory. This
   counts each value of an 8u image:

       const int levelCount = 257;
       const float lowerBound = 0, upperBound = 256;  // not 255, which would leave out white
       int contextSize, bufferSize, hist[256];
       qraiHistogramGetBufferSize(DataType8u, roiSize, &levelCount, 1, 0, &contextSize, &bufferSize);
       HistogramContext* context = malloc(contextSize);
       uint8_t* buffer = malloc(bufferSize);
       qraiHistogramUniformInit(DataType8u, &lowerBound, &upperBound, &levelCount, 1, context);
       qraiHistogram_8u_C1R(src, srcStep, roiSize, hist, context, buffer);  // for any number of images
       free(buffer);
       free(context);

   GetBufferSize reports how many bytes the context and the buffer need, for a DataTypeCode (8u, 16u, 16s or 32f) and 1, 3
   or 4 channels with so many levels each. The region's size must be valid but makes no difference. The argument `unused`
   isn't read; pass 0. The buffer holds nothing between calls; for 32f its size is 0.
   It and both inits return StatusDataTypeBad for any other type, StatusChannelCountBad for any other number of channels,
   and StatusHistogramLevelsBad for fewer than two levels. */
QRAI_API(StatusCode) qraiHistogramGetBufferSize(int dataType, RoiSize roiSize, const int* levelCounts, int channelCount, int unused, int* pContextSize, int* pBufferSize);

/* Builds a context from the levels of each channel; pLevels is an array of pointers even for one channel. For integer
   images the levels are truncated to integers, so that two may become equal and leave nothing to count between them.
   Returns StatusRangeBad if the levels don't increase. */
QRAI_API(StatusCode) qraiHistogramInit(int dataType, const float* const* pLevels, const int* levelCounts, int channelCount, HistogramContext* pContext);

/* Builds a context with evenly spaced levels from each channel's lower bound to its upper bound. The upper bound is the
   last level, so that elements equal to it aren't counted: the whole range of 8u is 0 to 256, that of 16u 0 to 65536.
   Returns StatusRangeBad if an upper bound isn't above its lower one. For integer images it returns the warning
   StatusSizeAdjusted if the levels lie less than 1 apart: some are then equal. */
QRAI_API(StatusCode) qraiHistogramUniformInit(int dataType, const float* lowerBounds, const float* upperBounds, const int* levelCounts, int channelCount, HistogramContext* pContext);

/* Writes the levels as the context keeps them, for each channel to an array of its own.
   Returns StatusBadArgument if the context was never built. */
QRAI_API(StatusCode) qraiHistogramGetLevels(const HistogramContext* pContext, float* const* pLevels);

/* Counts the elements between the context's levels, as qraiHistogramRange does. The 32f functions use no buffer: pBuffer
   may be null. Any number of calls may use a context at the same time, each with a buffer of its own.
   Returns StatusBadArgument unless the context was built for at least as many channels and for the same data type; one for
   16u or 16s serves all integer images. */
QRAI_API(StatusCode) qraiHistogram_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int* pHist, const HistogramContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHistogram_8u_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, const HistogramContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHistogram_8u_C4R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, const HistogramContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHistogram_16u_C1R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, int* pHist, const HistogramContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHistogram_16u_C3R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, const HistogramContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHistogram_16u_C4R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, const HistogramContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHistogram_16s_C1R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int* pHist, const HistogramContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHistogram_16s_C3R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, const HistogramContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHistogram_16s_C4R(const int16_t* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, const HistogramContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHistogram_32f_C1R(const float* pSrc, int srcStep, RoiSize roiSize, int* pHist, const HistogramContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHistogram_32f_C3R(const float* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, const HistogramContext* pContext, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHistogram_32f_C4R(const float* pSrc, int srcStep, RoiSize roiSize, int* const* pHist, const HistogramContext* pContext, uint8_t* pBuffer);

QRAI_END_DECLARATIONS

#endif
