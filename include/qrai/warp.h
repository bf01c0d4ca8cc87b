/* Warps: images that are turned, sheared, seen in perspective, or bent in any way. What is said here holds for the
   headers below, except <qrai/warp/context.h>, which has rules of its own.

   Coordinates. Pixel (x, y) lies at the point (x, y); x grows to the right and y downward. Unlike elsewhere, pSrc and pDst
   point to pixel (0, 0) of the whole images, and the regions srcRoi and dstRoi are rectangles within those; a negative x
   or y is a StatusBadSize. P3 and P4 images are arrays of such pointers, with one step for all planes. The images don't
   overlap.

   Regions. srcRoi is clipped to srcSize, the size of the source image, and reaches from the centre of its first pixel to that
   of its last, give or take a thousandth of a pixel: a picture keeps its edges although sines, cosines and floats are rounded.
   Coefficients that were computed as floats can still lose an edge of a large or much enlarged picture: compute them as
   doubles. The pixels of dstRoi that come from srcRoi are written; all others stay as they are, so fill the destination first if
   you want a background. The caller makes sure that dstRoi lies in the destination. Whatever the coefficients, quads or maps,
   nothing outside the source image is read, and nothing outside dstRoi is written.

   A quad is four corners (x, y), which stand for the top left, top right, bottom right and bottom left corners of a
   rectangle. They may run either way round. A quad is bad unless it is finite and convex, with no three corners on a line.
   A bound is {{least x, least y}, {greatest x, greatest y}}. Rounding can make these -0.00000000000006 or 479.00000000000006:
   add a thousandth before you round the least down to the first column or row, and take one off before you round the
   greatest up to the last.

   interpolation says how a pixel is computed from those around its position in the source, which may lie outside srcRoi:

     InterpolationNearest           a copy of the nearest pixel; half way between two, of the later one
     InterpolationLinear            from 2 x 2 pixels. 8u results are rounded, halves up; 16u and 16s results are truncated,
                                    so that a position a hair beside a pixel can give one less than that pixel
     InterpolationCubicLagrange     the cubic through 4 x 4 pixels, which move inward at the edges of the image
     InterpolationCubicCatmullRom   from 4 x 4 pixels; the edges of the image are repeated
     InterpolationLanczos           from 6 x 6 pixels, with three lobes; the edges of the image are repeated

   The last three round integers to nearest, halves away from zero, and saturate them; the last two make 0 of 32f results
   below the smallest normal float. Each function names the kinds that it knows. A source image with fewer columns or rows
   than a kind needs gets the first of Lagrange, linear and nearest that fits. No kind averages: a picture that shrinks
   to less than about half is best reduced first, with qraiSuperSampling.

   Where a function can smooth edges, add InterpolationFlagSmoothEdgeBlend to the kind: the pixels of dstRoi just outside the
   slanted edges of the picture then become a mixture of what they held and of their neighbours inside. That includes the
   alpha of AC4 pixels. The other functions ignore the flag.

   Positions are doubles that are summed from pixel to pixel, so a destination that is warped in tiles can differ from one
   that is warped at once where a position lies on the brink between two results. Smoothed edges show the seams of tiles. No
   function allocates memory.

   The warps return these statuses, with nothing written:

     StatusInterpolationBad       the function doesn't know the kind
     StatusCoefficientsBad        the transform isn't finite, is singular, or makes a bad quad of the region
     StatusQuadBad                a quad that was given is bad
     StatusSourceTooSmall         srcRoi has a single row or column; from the warps whose coefficients lead forward
     StatusNoSourceOverlap        a warning: srcRoi lies outside the source image
     StatusNoDestinationOverlap   a warning: the picture lies outside dstRoi

   Before C23, C wants a cast for coefficients and quads that aren't const: (const double (*)[3])coefficients. */
#ifndef QRAI_WARP_H
#define QRAI_WARP_H

#include <qrai/warp/affine.h>      /* warps that keep parallel lines parallel */
#include <qrai/warp/rotate.h>      /* rotations by any angle */
#include <qrai/warp/shear.h>       /* shears */
#include <qrai/warp/perspective.h> /* warps that keep straight lines straight */
#include <qrai/warp/bilinear.h>    /* warps that lay a rectangle evenly onto any quad */
#include <qrai/warp/remap.h>       /* a position in the source for each pixel, from two maps */
#include <qrai/warp/context.h>     /* affine warps with a border, prepared once and made in tiles */

#endif
