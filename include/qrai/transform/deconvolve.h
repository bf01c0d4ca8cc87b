/* Deconvolution: takes a known blur out of an image. The blur is a convolution with a square kernel of kernelSize rows of
   kernelSize taps, which should add up to 1; for C3 images a tap has three floats, one for each channel, and each channel is
   treated by itself. The middle tap lies on the pixel. An even kernel has two in each direction, of which qraiDeconvFFT takes
   the second, and qraiDeconvLR the first.

   Both methods read only the region. They give it a frame that makes it wider and higher by kernelSize - 1, in which its edges
   fade out, as if the sharp picture were black beyond them. A photograph goes on, and would come back full of ripples. So widen it
   first, by four kernels on each side for 50 iterations or by eight for 200, and keep only the middle of the result:

       const int border = 4 * kernelSize;
       const RoiSize wide = {roiSize.width + 2 * border, roiSize.height + 2 * border};
       const RoiSize maxRoi = {wide.width + kernelSize - 1, wide.height + kernelSize - 1};
       int wideStep;
       float* widened = qraiMalloc_32f_C1(wide.width, wide.height, &wideStep);
       qraiCopyReplicateBorder_32f_C1R(image, step, roiSize, widened, wideStep, wide, border, border);

       DeconvLRContext* context;
       qraiDeconvLRInitAlloc_32f_C1R(&context, kernel, kernelSize, maxRoi, 1e-4f);
       qraiDeconvLR_32f_C1R(widened, wideStep, widened, wideStep, wide, 50, context);
       qraiDeconvLRFree_32f_C1R(context);

       const float* middle = widened + border * (wideStep / sizeof(float) + 1);  // + 3 for C3
       qraiCopy_32f_C1R(middle, wideStep, image, step, roiSize);
       qraiFree(widened);

   Even so, results are less exact near the edges, up to two kernels deep, or four after 200 iterations: where the image goes on,
   take a larger region than you need. Results that don't exceed the threshold in magnitude become 0.

   A context has all the memory that a call needs, and so serves one call at a time. The source may be the destination; steps
   may be negative.

   The inits return StatusBadArgument for a negative threshold, and StatusNoMemory. The deconvolutions return
   StatusContextMismatch for a context of the other method or of the other number of channels; StatusBadSize also if the
   context has no room for the region with its frame; StatusBadStep for a step from 0 to below the bytes of a row, and
   StatusStepNotMultiple for one that is no multiple of 4. Free returns StatusContextMismatch for a context of the other
   method; both of its names free contexts for any number of channels. */
#ifndef QRAI_TRANSFORM_DECONVOLVE_H
#define QRAI_TRANSFORM_DECONVOLVE_H

#include <qrai/types.h>

QRAI_BEGIN_DECLARATIONS

/* Contexts, which InitAlloc allocates and only the library reads and writes. */
typedef struct DeconvFFTContext DeconvFFTContext;
typedef struct DeconvLRContext DeconvLRContext;

/* By division: the spectrum of the framed region, on a square of 2^FFTorder pixels a side, is divided by that of the kernel.
   That is fast, and nearly exact for an image without noise that is black around its edges. But where the kernel's spectrum is
   small it amplifies noise, even that of rounding: for photographs, take qraiDeconvLR. Real and imaginary parts of the kernel's
   spectrum below the threshold count as 0, and a frequency where neither part exceeds it is left as it is. Taps that don't exceed
   it in magnitude count as 0 too, so keep it well below them: those of a blur over 15 x 15 pixels are 0.004.
   The init returns StatusBadSize for a kernel larger than the square, and StatusFFTOrderBad for an order above 24. */
QRAI_API(StatusCode) qraiDeconvFFTInitAlloc_32f_C1R(DeconvFFTContext** ppContext, const float* pKernel, int kernelSize, int FFTorder, float threshold);
QRAI_API(StatusCode) qraiDeconvFFTInitAlloc_32f_C3R(DeconvFFTContext** ppContext, const float* pKernel, int kernelSize, int FFTorder, float threshold);
QRAI_API(StatusCode) qraiDeconvFFT_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, DeconvFFTContext* pContext);
QRAI_API(StatusCode) qraiDeconvFFT_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, DeconvFFTContext* pContext);
QRAI_API(StatusCode) qraiDeconvFFTFree_32f_C1R(DeconvFFTContext* pContext);
QRAI_API(StatusCode) qraiDeconvFFTFree_32f_C3R(DeconvFFTContext* pContext);

/* By numIter iterations after Lucy and Richardson, for images and kernels without negative values. The estimate begins as the
   framed region. Each iteration blurs it, divides the framed region by the result, correlates that ratio with the kernel, and
   multiplies the estimate by this correction. The ratio is 0 where the blurred value doesn't exceed the threshold in magnitude,
   and the estimate becomes 0 where it or the correction is about 1e-15 or less. So what is 0 stays 0. Where the middle tap
   is 0, that loses lights on a black ground: first add a little more than the threshold to the whole image. Photographs take 20 to
   200 iterations: more for a longer blur, fewer for more noise. maxRoi is the largest region with its frame.
   The init returns StatusBadSize for a kernel larger than maxRoi, the deconvolution StatusBadArgument for a numIter below 1. */
QRAI_API(StatusCode) qraiDeconvLRInitAlloc_32f_C1R(DeconvLRContext** ppContext, const float* pKernel, int kernelSize, RoiSize maxRoi, float threshold);
QRAI_API(StatusCode) qraiDeconvLRInitAlloc_32f_C3R(DeconvLRContext** ppContext, const float* pKernel, int kernelSize, RoiSize maxRoi, float threshold);
QRAI_API(StatusCode) qraiDeconvLR_32f_C1R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int numIter, DeconvLRContext* pContext);
QRAI_API(StatusCode) qraiDeconvLR_32f_C3R(const float* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, int numIter, DeconvLRContext* pContext);
QRAI_API(StatusCode) qraiDeconvLRFree_32f_C1R(DeconvLRContext* pContext);
QRAI_API(StatusCode) qraiDeconvLRFree_32f_C3R(DeconvLRContext* pContext);

QRAI_END_DECLARATIONS

#endif
