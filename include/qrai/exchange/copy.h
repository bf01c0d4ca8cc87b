/* Copies of images, of single channels, of planes and of masked pixels. */
#ifndef QRAI_EXCHANGE_COPY_H
#define QRAI_EXCHANGE_COPY_H

#include <qrai/types.h>

/* Declares the functions that move pixel values between images without changing their type: source
   and destination elements match in each one. A name gives the element type first, then the
   layout: C1, C3 and C4 are interleaved channels, AC4 is four with the last one treated as alpha,
   P3 and P4 are separate planes, and M adds a mask. A call takes a pointer and a step for each
   image and one region size that serves them all, and reports its result as a StatusCode. The
   groups build on one another: a whole image can be moved first and a single channel of it then
   replaced through a pointer to that channel. */
QRAI_BEGIN_DECLARATIONS

/* Copies an image. The alpha of an AC4 destination stays as it was; AC4C3 leaves out the source's. */
QRAI_API(StatusCode) qraiCopy_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
/* The element type is the same on both sides, so a value can't be clipped or rounded here. Going
   from one type to another is the work of the qraiScale functions, which map one range to the
   other. */
QRAI_API(StatusCode) qraiCopy_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
/* Steps count bytes while the pointers count elements. A row of 100 pixels in 32s takes 400 bytes,
   so the step of a tightly packed image is 400 and not 100; pSrc + 1, on the other hand, moves on
   by four bytes. */
QRAI_API(StatusCode) qraiCopy_32s_C1R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
/* The region's width counts pixels, not elements. With C3, a width of 10 covers 30 elements of a
   row: 30 bytes in 8u, 60 in 16s and 16u, 120 in 32s and 32f. */
QRAI_API(StatusCode) qraiCopy_8u_C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_C3R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
/* C4 treats the fourth channel like the other three, so alpha is overwritten along with the
   colours. Where the destination's alpha has to survive, the AC4 functions are the ones to call. */
QRAI_API(StatusCode) qraiCopy_8u_C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_C4R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
/* Both images have four elements to a pixel, and three of them are copied. In a newly allocated
   destination the fourth element therefore still holds whatever the memory held; fill it
   separately, for example with qraiSet_8u_C4CR and pDst + 3, before anything reads it. */
QRAI_API(StatusCode) qraiCopy_8u_AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_AC4R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
/* The two sides advance at different rates: pixel x is read from element 3 * x and written from
   element 4 * x on. Pixel 5 thus goes from elements 15 to 17 into elements 20 to 22, and element
   23, its alpha, isn't written. The source has no alpha to offer, so the caller has to provide one
   if it is needed. */
QRAI_API(StatusCode) qraiCopy_8u_C3AC4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_C3AC4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_C3AC4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_C3AC4R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_C3AC4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
/* The reverse of C3AC4: pixel x goes from element 4 * x to element 3 * x. For 640 pixels in 8u a
   source row covers 2560 bytes and a destination row 1920, so the two images normally have
   different steps, and one can't be passed for the other. */
QRAI_API(StatusCode) qraiCopy_8u_AC4C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_AC4C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_AC4C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_AC4C3R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_AC4C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);

/* Copies one channel. C1C3 and C1C4 write a one-channel image into a channel of an interleaved one, C3C1 and C4C1 take one
   out, C3C and C4C copy from channel to channel. The pointer to an interleaved image chooses the channel: it points to that
   channel's element of the region's first pixel.
   The other channels aren't touched: several threads may write the channels of one image at the same time.

   So RGB becomes grey: by its green channel, which is at pSrc + 1; or by weighted means, which are a convolution along the elements:

       const int32_t weights[] = {29, 150, 77}; // of blue, green and red
       const RoiSize elements = {3 * size.width - 2, size.height};
       qraiFilterRow_8u_C1R(rgb, rgbStep, means, rgbStep, elements, weights, 3, 2, 256);
       qraiCopy_8u_C3C1R(means, rgbStep, grey, greyStep, size); */
QRAI_API(StatusCode) qraiCopy_8u_C1C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
/* The channel is chosen by adding elements, not bytes, to the pointer. With int16_t, pDst + 2 is
   the third channel and lies four bytes on. Pixel x is then written to element 3 * x + 2, and
   elements 3 * x and 3 * x + 1 keep their values. */
QRAI_API(StatusCode) qraiCopy_16s_C1C3R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_C1C3R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_C1C3R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_C1C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
/* With pDst + 3 the one-channel image becomes the alpha of a four-channel one. This completes an
   image made by C3AC4, which leaves that channel unwritten; the two calls may come in either
   order, because they write different elements. */
QRAI_API(StatusCode) qraiCopy_8u_C1C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_C1C4R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_C1C4R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_C1C4R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_C1C4R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_8u_C3C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
/* In the example above, the weights add up to 29 + 150 + 77 = 256, the divisor, so a grey pixel
   keeps its value. The filter puts a mean at each element, but just those that start at a red
   element mix the three channels of one pixel; this copy picks them out. For a width of 4 the
   filter covers 3 * 4 - 2 = 10 elements, 0 to 9, and the copy takes 0, 3, 6 and 9. The width ends
   there because a further mean would need elements beyond the row. */
QRAI_API(StatusCode) qraiCopy_16s_C3C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_C3C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_C3C1R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_C3C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
/* Takes element 4 * x plus the offset that the caller added to pSrc: with pSrc + 3 the result is
   the alpha as an image of its own. The region stays the same for both images, since it counts
   pixels. */
QRAI_API(StatusCode) qraiCopy_8u_C4C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_C4C1R(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_C4C1R(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_C4C1R(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_C4C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
/* Each pointer chooses its channel on its own, so a channel can move to another place. RGB becomes
   BGR in a second image with three calls: from pSrc + 2 to pDst, from pSrc + 1 to pDst + 1 and
   from pSrc to pDst + 2. Within one image, exchanging two channels this way needs a spare copy of
   one, because the first call overwrites a channel that the second still has to read. */
QRAI_API(StatusCode) qraiCopy_8u_C3CR(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_C3CR(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_C3CR(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_C3CR(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_C3CR(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
/* Both images have four elements to a pixel here. With pSrc + 3 and pDst + 3 the alpha of one
   image is carried over to another whose colours stay, the counterpart of AC4, which carries the
   colours and leaves alpha. */
QRAI_API(StatusCode) qraiCopy_8u_C4CR(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_C4CR(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_C4CR(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_C4CR(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_C4CR(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);

/* Splits an interleaved image into planes (C3P3, C4P4), or joins planes (P3C3, P4C4). The argument for a planar image is an
   array with a pointer to each plane; all planes have the same step. */
QRAI_API(StatusCode) qraiCopy_8u_C3P3R(const uint8_t* pSrc, int srcStep, uint8_t* const* pDst, int dstStep, RoiSize roiSize);
/* pDst points to an array of three plane pointers, in the order of the channels in the pixel. The
   planes must already exist: the array is const, so the function can write into the planes but
   can't put new pointers into the array. As there is one dstStep, planes with different row
   lengths in memory can't be filled by one call; C3C1 can be called for each of them instead. */
QRAI_API(StatusCode) qraiCopy_16s_C3P3R(const int16_t* pSrc, int srcStep, int16_t* const* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_C3P3R(const uint16_t* pSrc, int srcStep, uint16_t* const* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_C3P3R(const int32_t* pSrc, int srcStep, int32_t* const* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_C3P3R(const float* pSrc, int srcStep, float* const* pDst, int dstStep, RoiSize roiSize);
/* The array needs four pointers here, and the fourth plane receives the last channel. The type
   doesn't tell the length, so the compiler accepts an array of three as well, and reading its
   fourth entry would go beyond its end. */
QRAI_API(StatusCode) qraiCopy_8u_C4P4R(const uint8_t* pSrc, int srcStep, uint8_t* const* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_C4P4R(const int16_t* pSrc, int srcStep, int16_t* const* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_C4P4R(const uint16_t* pSrc, int srcStep, uint16_t* const* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_C4P4R(const int32_t* pSrc, int srcStep, int32_t* const* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_C4P4R(const float* pSrc, int srcStep, float* const* pDst, int dstStep, RoiSize roiSize);
/* Pixel x is put together from element x of each plane, and the order of the pointers sets the
   order of the channels: listing the planes as blue, green, red gives BGR. In C, an array of plain
   uint8_t* needs a cast to be passed as const uint8_t* const*; C++ converts it by itself. */
QRAI_API(StatusCode) qraiCopy_8u_P3C3R(const uint8_t* const* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_P3C3R(const int16_t* const* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_P3C3R(const uint16_t* const* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_P3C3R(const int32_t* const* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_P3C3R(const float* const* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);
/* Joins four planes, alpha included. If there are just three colour planes, copy each with C1C4 to
   its own channel and fill the fourth separately, rather than passing an array with too few
   pointers. */
QRAI_API(StatusCode) qraiCopy_8u_P4C4R(const uint8_t* const* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16s_P4C4R(const int16_t* const* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_16u_P4C4R(const uint16_t* const* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32s_P4C4R(const int32_t* const* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize);
QRAI_API(StatusCode) qraiCopy_32f_P4C4R(const float* const* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize);

/* Copies the pixels at which the mask isn't zero; the others keep their values. The mask is a one-channel image of the same
   size. */
QRAI_API(StatusCode) qraiCopy_8u_C1MR(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
/* The mask is 8u whatever the type of the image, and has a step of its own. For 16s and a width of
   100, an image row covers 200 bytes and a mask row 100, so the image's step doesn't fit a tightly
   packed mask. */
QRAI_API(StatusCode) qraiCopy_16s_C1MR(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_16u_C1MR(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_32s_C1MR(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_32f_C1MR(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
/* One mask element decides about a whole pixel, not about one channel. If the mask's row is 0, 1,
   255, elements 3 to 8 are copied and 0 to 2 stay as they were; 1 counts as much as 255, as the
   mask doesn't blend. */
QRAI_API(StatusCode) qraiCopy_8u_C3MR(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_16s_C3MR(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_16u_C3MR(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_32s_C3MR(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_32f_C3MR(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
/* Where the mask lets a pixel through, its fourth channel is copied too. Use AC4M if the
   destination has an alpha of its own to keep. */
QRAI_API(StatusCode) qraiCopy_8u_C4MR(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_16s_C4MR(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_16u_C4MR(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_32s_C4MR(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_32f_C4MR(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
/* Two rules meet here: a pixel is written where its mask element isn't zero, and even then its
   alpha stays. The alpha of the source isn't used as the mask; to do so, take it out with
   qraiCopy_8u_C4C1R and pSrc + 3 first, then pass the result as pMask. */
QRAI_API(StatusCode) qraiCopy_8u_AC4MR(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_16s_AC4MR(const int16_t* pSrc, int srcStep, int16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_16u_AC4MR(const uint16_t* pSrc, int srcStep, uint16_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_32s_AC4MR(const int32_t* pSrc, int srcStep, int32_t* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);
QRAI_API(StatusCode) qraiCopy_32f_AC4MR(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, const uint8_t* pMask, int maskStep);

/* Does the same as qraiCopy_8u_C1R, whatever the flags. */
QRAI_API(StatusCode) qraiCopyManaged_8u_C1R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize, int flags);

/* Copies a one-channel image into every channel of the destination, the fourth included. */
QRAI_API(StatusCode) qraiDup_8u_C1C3R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);
/* Grey 90 becomes 90, 90, 90, 90, so the alpha follows the brightness. For an opaque image, set
   the fourth channel to 255 with qraiSet_8u_C4CR and pDst + 3, and do it after this call, which
   would overwrite it otherwise. */
QRAI_API(StatusCode) qraiDup_8u_C1C4R(const uint8_t* pSrc, int srcStep, uint8_t* pDst, int dstStep, RoiSize roiSize);

QRAI_END_DECLARATIONS

#endif
