/* Filters: each pixel is computed from those around it, to smooth, to sharpen, to find edges or to take away noise. */
#ifndef QRAI_FILTER_H
#define QRAI_FILTER_H

#include <qrai/filter/convolve.h>       /* convolutions of a region whose neighbourhood lies in memory */
#include <qrai/filter/row_column.h>     /* convolutions with a kernel of a single row or column */
#include <qrai/filter/border_filter.h>  /* convolutions that make up the pixels beyond the edge of the region */
#include <qrai/filter/smooth_sharpen.h> /* fixed kernels: Gauss, low-pass, high-pass, Laplace, sharpening */
#include <qrai/filter/edges.h>          /* edge operators: Prewitt, Scharr, Sobel, Roberts */
#include <qrai/filter/edges_border.h>   /* the same with pixels made up beyond the edge of the region */
#include <qrai/filter/deinterlace.h>    /* frames of two fields made into one */
#include <qrai/filter/decimate.h>       /* reductions to a fixed fraction of the height or the width */
#include <qrai/filter/median.h>         /* medians, which take away specks and keep edges */
#include <qrai/filter/bilateral.h>      /* smoothing that stops at edges */
#include <qrai/filter/box.h>            /* means of rectangular windows */
#include <qrai/filter/box_border.h>     /* the same with pixels made up beyond the edge of the region */
#include <qrai/filter/window_sums.h>    /* sums over windows of a single row or column */
#include <qrai/filter/wiener.h>         /* smoothing that adapts to the noise and keeps detail */
#include <qrai/filter/morphology.h>     /* dilation and erosion */
#include <qrai/filter/min_max.h>        /* the largest and the smallest pixel of rectangular windows */

#endif
