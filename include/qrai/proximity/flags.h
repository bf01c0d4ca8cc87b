/* A template of w x h pixels is laid over an image of W x H pixels, once for each pixel of a result. The pixels under it are
   its window; those outside the image count as 0. The shape says which places there are:

       shape   size of the result            for pixel (x, y), the template's first pixel lies on
       Valid   (W - w + 1) x (H - h + 1)     (x, y)
       Same    W x H                         (x - w / 2, y - h / 2), the halves rounded down
       Full    (W + w - 1) x (H + h - 1)     (x - w + 1, y - h + 1)

   Functions that have the shape in their name allocate the memory that they need. The others take flags, one of each kind
   below joined with |, and a buffer; they allocate nothing. A buffer may begin at any address, and serves one call at a time.
   Unless a function says otherwise, it ignores the highest byte of the flags, and returns StatusProximityFlagsBad for a value
   that it doesn't know. */
#ifndef QRAI_PROXIMITY_FLAGS_H
#define QRAI_PROXIMITY_FLAGS_H

#include <qrai/types.h>

/* ProximityFlags: an algorithm, a norm and a shape. */
enum {
    ProximityAlgorithmAuto = 0,   /* the sizes decide */
    ProximityAlgorithmDirect = 1, /* qraiConv adds products one by one; for the others it is the same as Auto */
    ProximityAlgorithmFFT = 2,    /* through Fourier transforms, or directly where that is faster */

    ProximityNormNone = 0x000,   /* the sum as it is */
    ProximityNormScaled = 0x100, /* divided by the norms of template and window */
    ProximityNormLevel = 0x200,  /* the same after each has had its mean taken off */

    ProximityShapeFull = 0x00000,
    ProximityShapeValid = 0x10000,
    ProximityShapeSame = 0x20000
};

#endif
