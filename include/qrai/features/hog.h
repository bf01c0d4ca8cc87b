/* Histograms of oriented gradients: descriptors of what windows of an image look like, for detectors of objects.

   A window is covered with square blocks, which may overlap. A block has 2 x 2 cells, and each cell a histogram of the
   directions of the gradients in and around it.

       const HOGConfig config = {0, 8, 16, 8, 9, 4.0f, 0.2f, 64, 128};
       int contextSize, descriptorSize, bufferSize;
       qraiHOGGetSize(&config, &contextSize);
       HOGContext* context = malloc(contextSize);
       qraiHOGInit(&config, context);
       qraiHOGGetDescriptorSize(context, &descriptorSize);
       qraiHOGGetBufferSize(context, roiSize, &bufferSize);
       float* descriptors = malloc((size_t)locationCount * descriptorSize);
       uint8_t* buffer = malloc(bufferSize);
       qraiHOG_8u32f_C1R(src, srcStep, roiSize, locations, locationCount, descriptors, context, BorderKindReplicate, 0, buffer);
       free(buffer);
       free(context); */
#ifndef QRAI_FEATURES_HOG_H
#define QRAI_FEATURES_HOG_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

typedef struct HOGConfig {
    uint32_t columnOrder; /* 0 lists the blocks of a window row by row, anything else column by column */
    int cellSize;         /* the side of a cell in pixels: 2 to 16 */
    int blockSize;        /* the side of a block: twice that */
    int blockStride;      /* from one block to the next, across and down: a positive multiple of cellSize */
    int binCount;         /* into how many bins half a turn is divided: 2 to 16 */
    float sigma;          /* in pixels, of the bell by which weights fall from the middle of a block; above 0 */
    float clipThreshold;  /* to which the values of a block are cut between their two normalisations; above 0 */
    int windowWidth;      /* blockSize plus a multiple of blockStride */
    int windowHeight;     /* the same */
} HOGConfig;

/* Memory that the caller allocates by the size that the library reports, and that only the library reads. It may begin at any
   address and be copied to any other. Any number of calls may use it at a time. */
typedef struct HOGContext HOGContext;

/* Report how many bytes the context needs, and build it.
   Return StatusBadSize for a window that blocks don't cover exactly, and StatusModeUnsupported for any other value that
   HOGConfig doesn't allow, NaNs included. */
QRAI_API(StatusCode) qraiHOGGetSize(const HOGConfig* pConfig, int* pSize);
QRAI_API(StatusCode) qraiHOGInit(const HOGConfig* pConfig, HOGContext* pContext);

/* Report how many bytes the descriptor of one window has, 4 x binCount floats for each block, and how many the buffer of a
   call needs. The region must be at least as large as a window.
   Return StatusContextMismatch if the context was never built. */
QRAI_API(StatusCode) qraiHOGGetDescriptorSize(const HOGContext* pContext, int* pSize);
QRAI_API(StatusCode) qraiHOGGetBufferSize(const HOGContext* pContext, RoiSize roiSize, int* pSize);

/* Write the descriptors of the windows whose top left pixels are at the locations, one behind the other. With a
   locationCount of 1, a null pLocations stands for (0, 0).

   The region is first cut to blockSize plus a multiple of blockStride, in width and in height. A window that doesn't lie
   wholly inside what is left is skipped, and no status tells so: the next descriptor takes its place. A window is kept if

       x >= 0 && x + windowWidth <= blockSize + (roiSize.width - blockSize) / blockStride * blockStride

   and the same holds for its y and the heights. One that is cut off at the right or lower edge of the image wants a call of its
   own, with a region that begins at the window.

   A pixel's gradient is its right neighbour less its left one, and its lower neighbour less its upper one; of three channels,
   that of the strongest. Its magnitude is shared between the two bins whose middles, (bin + 0.5) pi / binCount, lie next to
   its direction, which is known to 0.005 radians; opposite directions are the same. It counts for each cell by how near it is
   to the cell's middle and to the block's. A gradient that isn't finite counts for nothing. A block lists its cells top left,
   bottom left, top right, bottom right; its values are scaled to a length of 1, cut to clipThreshold, and scaled again. Blocks
   that windows share are computed once.

   borderKind says what lies beyond the cut region: BorderKindConst, BorderKindReplicate or BorderKindMirror, plus a BorderSide
   flag for each side where one more pixel can be read, or BorderKindInMemory where that is so at all four. The constant is
   borderValue, or the three at pBorderValue, which must not be null. The buffer may begin at any address.
   Return StatusContextMismatch if the context was never built, StatusStepNotMultiple for a step that is no multiple of the
   element size, StatusBadArgument for a locationCount below 1, and StatusBorderKindBad for any other border. */
QRAI_API(StatusCode) qraiHOG_8u32f_C1R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, const ImagePoint* pLocations, int locationCount, float* pDst, const HOGContext* pContext, int borderKind, uint8_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHOG_8u32f_C3R(const uint8_t* pSrc, int srcStep, RoiSize roiSize, const ImagePoint* pLocations, int locationCount, float* pDst, const HOGContext* pContext, int borderKind, const uint8_t* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHOG_16u32f_C1R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, const ImagePoint* pLocations, int locationCount, float* pDst, const HOGContext* pContext, int borderKind, uint16_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHOG_16u32f_C3R(const uint16_t* pSrc, int srcStep, RoiSize roiSize, const ImagePoint* pLocations, int locationCount, float* pDst, const HOGContext* pContext, int borderKind, const uint16_t* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHOG_16s32f_C1R(const int16_t* pSrc, int srcStep, RoiSize roiSize, const ImagePoint* pLocations, int locationCount, float* pDst, const HOGContext* pContext, int borderKind, int16_t borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHOG_16s32f_C3R(const int16_t* pSrc, int srcStep, RoiSize roiSize, const ImagePoint* pLocations, int locationCount, float* pDst, const HOGContext* pContext, int borderKind, const int16_t* pBorderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHOG_32f_C1R(const float* pSrc, int srcStep, RoiSize roiSize, const ImagePoint* pLocations, int locationCount, float* pDst, const HOGContext* pContext, int borderKind, float borderValue, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiHOG_32f_C3R(const float* pSrc, int srcStep, RoiSize roiSize, const ImagePoint* pLocations, int locationCount, float* pDst, const HOGContext* pContext, int borderKind, const float* pBorderValue, uint8_t* pBuffer);

QRAI_END_DECLARATIONS

#endif
