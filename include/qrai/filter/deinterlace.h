/* Deinterlacing of video frames. */
#ifndef QRAI_FILTER_DEINTERLACE_H
#define QRAI_FILTER_DEINTERLACE_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Turns a frame whose even and odd rows were taken at different times into one of a single time. The even rows are copied.
   Each odd row is rebuilt from the seven rows around it, with the weights 1, -4, 7, 8, 7, -4, 1 over 16, rounded to nearest,
   halves up, and saturated; a row beyond the region is the nearest one of its own field.

   Where the odd field has little detail, that is where |8 row(y) - 4 row(y - 2) - 4 row(y + 2)| is below the threshold, the
   result is held between the pixels above and below it. A threshold of 0 never does that. 2041 always does, which suits what
   moves; less keeps fine detail that stands still, such as a line of a single row.

   Each column is rebuilt by itself. So a frame of packed 4:2:2 pixels goes in as one of twice the width, and for several threads
   a frame is cut into upright strips.

   The height must be even and at least 8. Nothing beyond the region is read. Steps may be negative. The images must not
   overlap. */
QRAI_API(StatusCode) qraiDeinterlaceFilterCAVT_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, uint16_t threshold, RoiSize roiSize);

QRAI_END_DECLARATIONS

#endif
