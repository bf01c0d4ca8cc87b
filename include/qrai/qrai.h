/* qrai: two-dimensional image processing. This header brings everything; the ones below can be included by themselves.

   How to read a function's name, for example qraiAdd_8u_C3IRSfs:

     Add   the operation; sometimes a variant follows, as in Threshold_GTVal
     8u    the pixel type: unsigned, signed or floating-point elements of so many bits; c for complex numbers.
           Two types, as in 8u16s, are those of the source and of the destination
     C3    the layout: one, three or four interleaved channels (C1, C3, C4), four of which the last is alpha and is left
           alone (AC4), or separate planes (P3, P4)
     I     in place: the source is also the destination
     R     works on a region: every image is a pointer to the region's first pixel and a step, the distance in bytes
           between the starts of two rows
     M     only the pixels where a mask image isn't zero are written
     Sfs   the integer result is scaled by a scale factor

   Arguments come in this order: sources, destinations, the region's size, and what else the operation needs.

   Planes, and lists for each channel, are arrays of pointers. Where a function only reads what they point to, C wants a
   cast for an array of pointers without const: (const uint8_t* const*)planes.

   The same call gives the same bits on every processor. Only the last bit of logarithms, exponentials and powers may differ,
   and with it what rests on them: Gaussian noise, the weights of Gaussian thresholds, and normalised moments.

   Any number of threads may call functions at once. Only the pixels that a call writes are its own for that time; with AC4
   images, one-bit images and masks that includes what the call leaves as it was, since it may be written back unchanged. */
#ifndef QRAI_H
#define QRAI_H

#include <qrai/arith.h>
#include <qrai/core.h>
#include <qrai/exchange.h>
#include <qrai/filter.h>
#include <qrai/stats.h>
#include <qrai/types.h>

#endif
