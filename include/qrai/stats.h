/* Statistics, comparisons, thresholds, histograms and look-up tables. */
#ifndef QRAI_STATS_H
#define QRAI_STATS_H

#include <qrai/stats/sum.h>                /* sums and means */
#include <qrai/stats/extrema.h>            /* the smallest and the largest elements of an image or of its blocks */
#include <qrai/stats/count.h>              /* how many elements lie in a range */
#include <qrai/stats/histogram.h>          /* histograms */
#include <qrai/stats/moments.h>            /* spatial and central moments, and their invariants */
#include <qrai/stats/norm.h>               /* norms of an image, and of the difference between two */
#include <qrai/stats/quality.h>            /* how much two images resemble each other */
#include <qrai/stats/every.h>              /* the least, the greatest or the middle one of several images, pixel by pixel */
#include <qrai/stats/compare.h>            /* comparisons of pixels, which write a mask */
#include <qrai/stats/threshold.h>          /* thresholds, and the choice of one by Otsu's criterion */
#include <qrai/stats/threshold_adaptive.h> /* thresholds that follow the local mean */
#include <qrai/stats/lut.h>                /* look-up tables of levels, with steps, lines or curves between them */
#include <qrai/stats/palette.h>            /* palettes: look-up tables with an entry for each value */

#endif
