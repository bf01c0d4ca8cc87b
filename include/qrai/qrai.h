/* qrai: two-dimensional image processing. This header brings everything. The header of each family, such as
   <qrai/stats.h>, lists those of its subjects, such as <qrai/stats/histogram.h>; each can be included by itself.

   How to read a function's name, for example qraiAdd_8u_C3IRSfs:

     Add   the operation; sometimes a variant follows, as in Threshold_GTVal
     8u    the pixel type: unsigned, signed or floating-point elements of so many bits; c for complex numbers.
           Two types, as in 8u16s, are those of the source and of the destination
     C3    the layout: one, three or four interleaved channels (C1, C3, C4), four of which the last is alpha and is left
           alone unless the header says otherwise (AC4), or separate planes (P3, P4). Two layouts, as in C3C1, are those of
           the source and of the destination. RGBA pictures whose alpha is to be treated like the colours are C4
     I     in place: the source is also the destination. Functions without an I may write over a source too, if each pixel
           comes from the same pixel of the sources and has as many bytes
     R     works on a region: every image is a pointer to the region's first pixel and a step, the distance in bytes
           between the starts of two rows, for images of 16 bits or floats too. Where the region is a rectangle, such as
           srcRoi, the pointer is to pixel (0, 0) of the whole image
     M     only the pixels where a mask image isn't zero are written
     Sfs   the integer result is scaled by a scale factor

   Arguments come in this order: sources, destinations, the region's size, and what else the operation needs. A constant
   in place of a second source, as in qraiAddC, stands before the destination.

   Planes, and lists for each channel, are arrays of pointers. Where a function only reads what they point to, C wants a
   cast for an array of pointers without const: (const uint8_t* const*)planes.

   A step that is a positive multiple of the element size, and has room for all that a call reads or writes of a row, suits
   every function. Many refuse other steps, such as the negative one of an image that lies upside down: turn that with qraiCopy,
   which takes it. But most don't notice a step that is shorter than a row, such as one in pixels, and then mix up rows.

   A buffer is memory that a function works in: it serves one call at a time. A context holds what an Init function has
   prepared for many calls, and mustn't be copied or moved unless its header says so; that of a transform is called a plan. The
   caller asks for the sizes of both and allocates them, unless an InitAlloc function does. The header of each subject shows the
   order of the calls, leaving out the checks of statuses.

   The same call gives the same bits on every processor, as long as the calling thread computes as every program does when
   it starts: it rounds to nearest, and doesn't flush subnormal numbers to zero. The library neither sets nor checks these
   modes; linking a program with -ffast-math may change the second. Two things may differ all the same: the sign and the
   payload of a NaN; and the last bit of logarithms, exponentials and powers, with what rests on them: Gaussian noise, the
   weights of Gaussian thresholds, and normalised moments.

   Pixels that are missing from an image of floats may be marked by a NaN, an infinity or a huge value such as 1e20. A mark
   spoils only the results whose windows hold it, be it with a weight of 0. Only what rests on the whole image can't keep to
   that: transforms, sums, moments and norms; the extremes of an image pass over NaNs. The headers tell where values that are
   merely large, such as 1e6 among values below 1, leave traces around them.

   Any number of threads may call functions at once; each needs 64 KiB of stack for that. Only the pixels that a call
   writes are its own for that time; with AC4 images, one-bit images and masks that includes what the call leaves as it
   was, since it may be written back unchanged. */
#ifndef QRAI_H
#define QRAI_H

#include <qrai/arith.h>
#include <qrai/core.h>
#include <qrai/exchange.h>
#include <qrai/features.h>
#include <qrai/filter.h>
#include <qrai/proximity.h>
#include <qrai/resize.h>
#include <qrai/stats.h>
#include <qrai/transform.h>
#include <qrai/types.h>
#include <qrai/warp.h>

#endif
