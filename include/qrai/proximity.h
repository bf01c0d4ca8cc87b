/* Proximity: a template is looked for in an image, or two images are convolved. */
#ifndef QRAI_PROXIMITY_H
#define QRAI_PROXIMITY_H

#include <qrai/proximity/flags.h>       /* the shapes of results, and the flags that choose among them */
#include <qrai/proximity/correlation.h> /* cross-correlation: plain, normalised, and the correlation coefficient */
#include <qrai/proximity/distance.h>    /* squared distances, plain and normalised */
#include <qrai/proximity/differences.h> /* sums of absolute differences */
#include <qrai/proximity/convolution.h> /* the convolution of two images */

#endif
