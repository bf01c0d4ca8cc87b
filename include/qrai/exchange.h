/* Copying, filling, converting and rearranging images. */
#ifndef QRAI_EXCHANGE_H
#define QRAI_EXCHANGE_H

#include <qrai/exchange/copy.h>          /* copies of images, of single channels, of planes and of masked pixels */
#include <qrai/exchange/set.h>           /* images, single channels and masked pixels filled with a value */
#include <qrai/exchange/border.h>        /* copies into a larger image, with a border around them */
#include <qrai/exchange/swap_channels.h> /* channels reordered, added and removed */
#include <qrai/exchange/mirror.h>        /* images mirrored about their axes and diagonals */
#include <qrai/exchange/transpose.h>     /* rows and columns exchanged */
#include <qrai/exchange/convert.h>       /* conversions between pixel types that keep the values */
#include <qrai/exchange/scale.h>         /* conversions that map the range of one pixel type to that of another */
#include <qrai/exchange/bits.h>          /* one-bit images, to and from other types */
#include <qrai/exchange/test_images.h>   /* test images: rings and ramps */

#endif
