/* Transforms: from images to their frequencies and back, and what is computed that way. */
#ifndef QRAI_TRANSFORM_H
#define QRAI_TRANSFORM_H

#include <qrai/transform/fft.h>        /* Fourier transforms of sizes that are powers of two */
#include <qrai/transform/dft.h>        /* Fourier transforms of any size */
#include <qrai/transform/packed.h>     /* how a spectrum is packed; the whole spectrum, its magnitudes and its phases */
#include <qrai/transform/spectra.h>    /* products of packed spectra */
#include <qrai/transform/polar.h>      /* complex images to magnitudes and phases, and back */
#include <qrai/transform/deconvolve.h> /* a known blur taken out of an image */
#include <qrai/transform/dct.h>        /* cosine transforms of any size */
#include <qrai/transform/dct8x8.h>     /* cosine transforms of blocks of 8 x 8 pixels, and the zigzag order */
#include <qrai/transform/wavelet.h>    /* one level of a wavelet transform */
#include <qrai/transform/window.h>     /* images faded out toward their edges */

#endif
