/* Reductions to a fixed fraction of the height or the width. */
#ifndef QRAI_FILTER_DECIMATE_H
#define QRAI_FILTER_DECIMATE_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* How much of a height or width a reduction keeps: the fraction of the functions below. */
enum {
    DecimateToHalf = 0,         /* 1/2 */
    DecimateToThreeFifths = 1,  /* 3/5 */
    DecimateToTwoThirds = 2,    /* 2/3 */
    DecimateToSevenTenths = 3,  /* 7/10 */
    DecimateToThreeQuarters = 4 /* 3/4 */
};

/* Reduces the height (Column) or the width (Row) of an image, filtered on the way to weaken false patterns.
   srcRoiSize is the size of the source. The destination has the fraction's share of it: for 3/5, three pixels for each
   five; what remains of the source after its last whole five has none. The functions also read up to 4 rows (columns)
   before and after the region, and the caller makes sure that they can be read.
   Returns StatusDecimationBad for a fraction that isn't one of those above. */
QRAI_API(StatusCode) qraiDecimateFilterColumn_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, uint8_t* pDst, int dstStep, int fraction);
QRAI_API(StatusCode) qraiDecimateFilterRow_8u_C1R(const uint8_t* pSrc, int srcStep, RoiSize srcRoiSize, uint8_t* pDst, int dstStep, int fraction);

QRAI_END_DECLARATIONS

#endif
