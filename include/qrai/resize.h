/* Resizing: images made larger or smaller. */
#ifndef QRAI_RESIZE_H
#define QRAI_RESIZE_H

#include <qrai/resize/context.h>        /* from one size to another, whole or in tiles, with tables that are prepared once */
#include <qrai/resize/square_pixels.h>  /* by any factors and shifts, in one call */
#include <qrai/resize/super_sampling.h> /* a whole image reduced to means, in one call */
#include <qrai/resize/filter.h>         /* 8-bit images, with a filter of three lobes in integers */
#include <qrai/resize/rows.h>           /* rows of floats to another rate */
#include <qrai/resize/yuv420.h>         /* video pictures in two planes */
#include <qrai/resize/yuv422.h>         /* packed video pictures */

#endif
