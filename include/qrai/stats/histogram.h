/* Histograms.

   Channels are treated one by one; the alpha of AC4 images is neither read nor written. For C1 images levels and counts are
   plain lists; for others there is an array of pointers, one to the list of each channel, and an array of their lengths:
   three for C3 and AC4, four for C4. */
#ifndef QRAI_STATS_HISTOGRAM_H
#define QRAI_STATS_HISTOGRAM_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Memory that the caller allocates by the size that the library reports, and that only the library reads. */
typedef struct HistogramContext HistogramContext;

/* Counts the elements between levels: pHist[k] becomes the number of elements from pLevels[k] up to, but not including,
   pLevels[k + 1]. There are at least two levels, and one count less than there are levels. Levels may lie beyond the
   range of the elements and in any order: each count is right by itself. */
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

/* The same with levels that the function writes to pLevels: levelCount integers from lowerLevel to upperLevel, as
   evenly spaced as integers can be. For a count of each value of an 8u image, ask for 257 levels from 0 to 256. */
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

/* Histograms of many images with the same levels. A context keeps the levels, and counting allocates no memory:

       qraiHistogramGetBufferSize(DataType16u, roiSize, &levelCount, 1, 0, &contextSize, &bufferSize);
       context = malloc(contextSize);
       buffer = malloc(bufferSize);
       qraiHistogramUniformInit(DataType16u, &lowerBound, &upperBound, &levelCount, 1, context);
       qraiHistogram_16u_C1R(src, srcStep, roiSize, hist, context, buffer);

   GetBufferSize reports how many bytes the context and the buffer need, for a DataTypeCode (8u, 16u, 16s or 32f) and 1,
   3 or 4 channels with so many levels each. The region's size must be valid but makes no difference. The buffer holds
   nothing between calls; 32f histograms need none. */
QRAI_API(StatusCode) qraiHistogramGetBufferSize(int dataType, RoiSize roiSize, const int* levelCounts, int channelCount, int unused, int* pContextSize, int* pBufferSize);

/* Builds a context from the levels of each channel, which must increase. For integer images they are truncated to
   integers, so that two may become equal and leave nothing to count between them. */
QRAI_API(StatusCode) qraiHistogramInit(int dataType, const float* const* pLevels, const int* levelCounts, int channelCount, HistogramContext* pContext);

/* Builds a context with evenly spaced levels from each channel's lower bound to its upper bound. Warns with
   StatusSizeAdjusted if more levels are asked for than there are integers between the bounds: some are then equal. */
QRAI_API(StatusCode) qraiHistogramUniformInit(int dataType, const float* lowerBounds, const float* upperBounds, const int* levelCounts, int channelCount, HistogramContext* pContext);

/* Writes the levels as the context keeps them, for each channel to an array of its own. */
QRAI_API(StatusCode) qraiHistogramGetLevels(const HistogramContext* pContext, float* const* pLevels);

/* Counts the elements between the context's levels, as qraiHistogramRange does. The context must have been built for at
   least as many channels and for the same data type; one for 16u or 16s serves all integer images. Any number of calls
   may use it at the same time, each with a buffer of its own. */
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
