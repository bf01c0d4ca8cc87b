/*
 * Checks resizing against stored digests: YUV images in planes or interleaved, super sampling, and
 * polyphase filters for images and rows. Functions that work from a context rely on an Init call
 * made just before them, while the others get all they need with the call. Contexts and buffers
 * are reused within a test, so each Init has to stay with its run.
 */
#include <qrai/resize.h>

#include "digests/digest.hpp"

using namespace qrai::test;

namespace {

// All these sides are even, which halved chroma needs: at 4:2:0 an image of 130 by 66 pixels has
// 65 by 33 chroma samples.
constexpr RoiSize other{150, 52}, smaller{100, 42}, even{130, 66};
// Lies within even, as 2 + 126 = 128 of 130 columns and 1 + 63 = 64 of 66 rows. The left edge is
// an even column, where a 4:2:2 pair begins.
constexpr ImageRect region{2, 1, 126, 63};
constexpr int enough = 1 << 18;  // bytes for any context or buffer here

}  // namespace

TEST(Digests, ResizeOfVideo)
{
    const GuardedMemory context(enough), buffer(enough);
    qraiResizeYUV420LanczosInit(even, other, 2, context, buffer);
    DIGEST(0x54dc3c93, qraiResizeYUV420Lanczos_8u_P2R(first, step, second, step, result, step, secondResult, step, {}, other, 1, nullptr,
                                                      context, buffer));
    qraiResizeYUV422LinearInit(even, other, context);
    DIGEST(0x73d52caa, qraiResizeYUV422Linear_8u_C2R(first, step, result, step, {}, other, 1, nullptr, context, buffer));
    DIGEST(0x075d8a21,
           qraiResizeYUV420_8u_P2R(first, step, second, step, even, result, step, secondResult, step, other, InterpolationLanczos, buffer));
    DIGEST(0x940e12e3, qraiResizeYCbCr422_8u_C2R(first, even, step, region, result, step, other, InterpolationCubicLagrange, buffer));
    DIGEST(0xd1c31002, qraiResizeYUV422_8u_C2R(first, even, step, region, result, step, other, 1.13, 0.71, InterpolationLinear));
    DIGEST(0x2aca9383, qraiResizeYUV422_8u_C2R(first, even, step, region, result, step, other, 1.13, 0.71, InterpolationCubicLagrange));
    DIGEST(0x43acdebc, qraiResizeYUV422_8u_C2R(first, even, step, region, result, step, other, 0.43, 0.71, InterpolationSuper));
}

TEST(Digests, SuperSampling)
{
    const GuardedMemory buffer(enough);
    DIGEST(0x23e3938c, qraiSuperSampling_16s_C3R(first, step, roi, result, step, smaller, buffer));
    DIGEST(0xeea87f6b, qraiSuperSampling_32f_C1R(first, step, roi, result, step, smaller, buffer));
}

TEST(Digests, PolyphaseFilters)
{
    const GuardedMemory context(enough), buffer(enough);
    qraiResizeFilterInit_8u_C1R(context, roi, other, ResizeFilterTypeHann);
    DIGEST(0xc981d481, qraiResizeFilter_8u_C1R(first, step, roi, result, step, other, context));
    // Overwrites the Hann context. If this came after the next digest, that run would still filter
    // with Hann.
    qraiResizeFilterInit_8u_C1R(context, roi, other, ResizeFilterTypeLanczos);
    DIGEST(0x514cc02f, qraiResizeFilter_8u_C1R(first, step, roi, result, step, other, context));
    qraiResampleRowInit_32f(context, ResampleRowFilterCubic, 5, 7);
    DIGEST(0x83b8171b, qraiResampleRow_32f_C1(first, step, result, step, 3, 5 * roi.width, roi.height, context, buffer));
}
