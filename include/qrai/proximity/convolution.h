/* The convolution of two images, of which one is called the image and the other the kernel. Each channel of the one meets the
   same channel of the other, and the destination must not overlap either.

       Full    dst(x, y) = the sum of kernel(i, j) image(x - i, y - j) wherever both exist. Sources of W x H and w x h pixels
               give (W + w - 1) x (H + h - 1). The image is the wider source, or the first if they are equally wide.
       Valid   the part of that where the kernel lies wholly inside the image: (W - w + 1) x (H - h + 1). The image is the larger
               source, or the first if they have one size; if one is wider and the other higher, the status is StatusBadSize.

   Integer sums are multiplied by the float nearest to 1 / divisor, rounded and saturated. That is no exact division: 25 with a
   divisor of 50 lies just below one half. A divisor of 0 gives StatusDivisorZero.

   The work goes through Fourier transforms if the kernel has at least the first number of pixels, and the result the second:

                8u          16s         32f
       Full     121, 825    121, 705    121, 1705
       Valid    121, 100    225, 49     121, 81

   The sums then have single precision, and noise of some 1e-7 of what the contrast nearby could add up to, however bright it is
   there. Integers are scaled in single precision, halves to even. A pixel of 1e15 leaves some 1e8 around it. One from 2e19 on, an
   infinity or a NaN leaves nothing there, but in the smaller source it may spoil all results. Otherwise the sums are direct:

       Full    8u    exact; halves go up.
               16s   a float takes one product after the other: the image's rows from the top, the kernel's columns from the left.
                     It is scaled in single precision, and halves go to even.
               32f   the same, but with the kernel's rows from the top. qraiConvFull_32f_C1R takes the columns in groups of four,
                     each from the right, and then those that are left.
       Valid         a float takes the sums of the window's rows from the top, each made in double precision from the left.
                     Integers have the last one added and are scaled in double precision; halves go away from zero.

   Valid with a single channel of 16s or 32f rounds elsewhere: with a small kernel it is the filter qraiFilter32f_16s_C1R or
   qraiFilter_32f_C1R. It may return StatusBadStep for a step that is shorter than its row.

   Kernels of millions of pixels may be too large for transforms: the functions with a buffer then return StatusBadSize, the
   others StatusNoMemory. A transform that would be wider than 2^28 or higher than 2^27 gives StatusFFTOrderBad. */
#ifndef QRAI_PROXIMITY_CONVOLUTION_H
#define QRAI_PROXIMITY_CONVOLUTION_H

#include <qrai/proximity/flags.h>

QRAI_BEGIN_DECLARATIONS

/* These may return StatusNoMemory. */
QRAI_API(StatusCode) qraiConvValid_8u_C1R(const uint8_t* pSrc1, int src1Step, RoiSize src1Size, const uint8_t* pSrc2, int src2Step, RoiSize src2Size, uint8_t* pDst, int dstStep, int divisor);
QRAI_API(StatusCode) qraiConvValid_8u_C3R(const uint8_t* pSrc1, int src1Step, RoiSize src1Size, const uint8_t* pSrc2, int src2Step, RoiSize src2Size, uint8_t* pDst, int dstStep, int divisor);
QRAI_API(StatusCode) qraiConvValid_8u_AC4R(const uint8_t* pSrc1, int src1Step, RoiSize src1Size, const uint8_t* pSrc2, int src2Step, RoiSize src2Size, uint8_t* pDst, int dstStep, int divisor);
QRAI_API(StatusCode) qraiConvValid_16s_C1R(const int16_t* pSrc1, int src1Step, RoiSize src1Size, const int16_t* pSrc2, int src2Step, RoiSize src2Size, int16_t* pDst, int dstStep, int divisor);
QRAI_API(StatusCode) qraiConvValid_16s_C3R(const int16_t* pSrc1, int src1Step, RoiSize src1Size, const int16_t* pSrc2, int src2Step, RoiSize src2Size, int16_t* pDst, int dstStep, int divisor);
QRAI_API(StatusCode) qraiConvValid_16s_AC4R(const int16_t* pSrc1, int src1Step, RoiSize src1Size, const int16_t* pSrc2, int src2Step, RoiSize src2Size, int16_t* pDst, int dstStep, int divisor);
QRAI_API(StatusCode) qraiConvValid_32f_C1R(const float* pSrc1, int src1Step, RoiSize src1Size, const float* pSrc2, int src2Step, RoiSize src2Size, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiConvValid_32f_C3R(const float* pSrc1, int src1Step, RoiSize src1Size, const float* pSrc2, int src2Step, RoiSize src2Size, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiConvValid_32f_AC4R(const float* pSrc1, int src1Step, RoiSize src1Size, const float* pSrc2, int src2Step, RoiSize src2Size, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiConvFull_8u_C1R(const uint8_t* pSrc1, int src1Step, RoiSize src1Size, const uint8_t* pSrc2, int src2Step, RoiSize src2Size, uint8_t* pDst, int dstStep, int divisor);
QRAI_API(StatusCode) qraiConvFull_8u_C3R(const uint8_t* pSrc1, int src1Step, RoiSize src1Size, const uint8_t* pSrc2, int src2Step, RoiSize src2Size, uint8_t* pDst, int dstStep, int divisor);
QRAI_API(StatusCode) qraiConvFull_8u_AC4R(const uint8_t* pSrc1, int src1Step, RoiSize src1Size, const uint8_t* pSrc2, int src2Step, RoiSize src2Size, uint8_t* pDst, int dstStep, int divisor);
QRAI_API(StatusCode) qraiConvFull_16s_C1R(const int16_t* pSrc1, int src1Step, RoiSize src1Size, const int16_t* pSrc2, int src2Step, RoiSize src2Size, int16_t* pDst, int dstStep, int divisor);
QRAI_API(StatusCode) qraiConvFull_16s_C3R(const int16_t* pSrc1, int src1Step, RoiSize src1Size, const int16_t* pSrc2, int src2Step, RoiSize src2Size, int16_t* pDst, int dstStep, int divisor);
QRAI_API(StatusCode) qraiConvFull_16s_AC4R(const int16_t* pSrc1, int src1Step, RoiSize src1Size, const int16_t* pSrc2, int src2Step, RoiSize src2Size, int16_t* pDst, int dstStep, int divisor);
QRAI_API(StatusCode) qraiConvFull_32f_C1R(const float* pSrc1, int src1Step, RoiSize src1Size, const float* pSrc2, int src2Step, RoiSize src2Size, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiConvFull_32f_C3R(const float* pSrc1, int src1Step, RoiSize src1Size, const float* pSrc2, int src2Step, RoiSize src2Size, float* pDst, int dstStep);
QRAI_API(StatusCode) qraiConvFull_32f_AC4R(const float* pSrc1, int src1Step, RoiSize src1Size, const float* pSrc2, int src2Step, RoiSize src2Size, float* pDst, int dstStep);

/* With a buffer, and with flags for the shape, ProximityShapeFull or ProximityShapeValid, and for the algorithm, which can take
   the table's place. The norm is ignored.

       const int flags = ProximityShapeValid | ProximityAlgorithmAuto;
       int bufferSize;
       qraiConvGetBufferSize(src1Size, src2Size, DataType8u, 3, flags, &bufferSize);
       uint8_t* buffer = malloc(bufferSize);
       qraiConv_8u_C3R(src1, src1Step, src1Size, src2, src2Step, src2Size, dst, dstStep, divisor, flags, buffer);
       free(buffer);

   GetBufferSize returns StatusChannelCountBad unless channelCount is 1, 3 or 4, and StatusDataTypeBad unless the type is 8u, 16s
   or 32f. It stores 0 for a bad type or shape, and for sizes that don't go together or are too large. */
QRAI_API(StatusCode) qraiConvGetBufferSize(RoiSize src1Size, RoiSize src2Size, int dataType, int channelCount, int flags, int* pBufferSize);
QRAI_API(StatusCode) qraiConv_8u_C1R(const uint8_t* pSrc1, int src1Step, RoiSize src1Size, const uint8_t* pSrc2, int src2Step, RoiSize src2Size, uint8_t* pDst, int dstStep, int divisor, int flags, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiConv_8u_C3R(const uint8_t* pSrc1, int src1Step, RoiSize src1Size, const uint8_t* pSrc2, int src2Step, RoiSize src2Size, uint8_t* pDst, int dstStep, int divisor, int flags, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiConv_8u_C4R(const uint8_t* pSrc1, int src1Step, RoiSize src1Size, const uint8_t* pSrc2, int src2Step, RoiSize src2Size, uint8_t* pDst, int dstStep, int divisor, int flags, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiConv_16s_C1R(const int16_t* pSrc1, int src1Step, RoiSize src1Size, const int16_t* pSrc2, int src2Step, RoiSize src2Size, int16_t* pDst, int dstStep, int divisor, int flags, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiConv_16s_C3R(const int16_t* pSrc1, int src1Step, RoiSize src1Size, const int16_t* pSrc2, int src2Step, RoiSize src2Size, int16_t* pDst, int dstStep, int divisor, int flags, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiConv_16s_C4R(const int16_t* pSrc1, int src1Step, RoiSize src1Size, const int16_t* pSrc2, int src2Step, RoiSize src2Size, int16_t* pDst, int dstStep, int divisor, int flags, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiConv_32f_C1R(const float* pSrc1, int src1Step, RoiSize src1Size, const float* pSrc2, int src2Step, RoiSize src2Size, float* pDst, int dstStep, int flags, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiConv_32f_C3R(const float* pSrc1, int src1Step, RoiSize src1Size, const float* pSrc2, int src2Step, RoiSize src2Size, float* pDst, int dstStep, int flags, uint8_t* pBuffer);
QRAI_API(StatusCode) qraiConv_32f_C4R(const float* pSrc1, int src1Step, RoiSize src1Size, const float* pSrc2, int src2Step, RoiSize src2Size, float* pDst, int dstStep, int flags, uint8_t* pBuffer);

QRAI_END_DECLARATIONS

#endif
