/* Transforms: from images to their frequencies and back, and what is computed that way. */
#ifndef QRAI_TRANSFORM_H
#define QRAI_TRANSFORM_H

#include <qrai/transform/fft.h>        /* Fourier transforms of sizes that are powers of two */
#include <qrai/transform/dft.h>        /* Fourier transforms of any size */
#include <qrai/transform/packed.h>     /* how a spectrum is packed; the whole spectrum, its magnitudes and its phases */
#include <qrai/transform/spectra.h>    /* products of packed spectra */
#include <qrai/transform/polar.h>      /* complex images to magnitudes and phases, and back */
#include <qrai/transform/deconvolve.h> /* a known blur taken out of an image */

#endif
