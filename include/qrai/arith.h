/* Arithmetic on images: with other images, with constants, and pixel by pixel. */
#ifndef QRAI_ARITH_H
#define QRAI_ARITH_H

#include <qrai/arith/add.h>         /* sums of two images, and of an image and a constant */
#include <qrai/arith/subtract.h>    /* differences of two images, and of an image and a constant */
#include <qrai/arith/multiply.h>    /* products of two images, and of an image and a constant */
#include <qrai/arith/divide.h>      /* quotients of two images, and of an image and a constant */
#include <qrai/arith/functions.h>   /* absolute values, squares, square roots and complements */
#include <qrai/arith/exponential.h> /* natural logarithms and exponentials */
#include <qrai/arith/noise.h>       /* uniform and Gaussian noise that can be repeated */
#include <qrai/arith/dot_product.h> /* dot products of two images, and weighted sums of rows */
#include <qrai/arith/logic.h>       /* and, or, exclusive or and not, bit by bit */
#include <qrai/arith/shift.h>       /* shifts of bits to the left and to the right */
#include <qrai/arith/alpha.h>       /* alpha composition and premultiplication */
#include <qrai/arith/colour_key.h>  /* pixels of a key colour replaced by those of another image */

#endif
