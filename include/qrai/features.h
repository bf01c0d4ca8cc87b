/* Features: gradients, and the descriptors that detectors and matchers work with. */
#ifndef QRAI_FEATURES_H
#define QRAI_FEATURES_H

#include <qrai/features/gradient.h> /* derivatives, magnitudes and angles */
#include <qrai/features/hog.h>      /* histograms of oriented gradients */
#include <qrai/features/patterns.h> /* local binary patterns and their correlation */

#endif
