/*
 * Pins the bits of the public functions that resize by a factor and a shift. One helper supplies
 * the same noise, region and buffer to every function, so a line names only what varies.
 */
#include "digests/digest.hpp"

#include <qrai/resize/square_pixels.h>

using namespace qrai::test;

namespace {

// The function's own parameter types decide which element type the input and the output turn into,
// so one template serves all of them. The vertical shift is twice the horizontal one, so that
// mixing up the axes changes the digest.
template <class Function> StatusCode resize(Function function, double factor, int interpolation, double shift = 0.3)
{
    constexpr ImageRect region{0, 0, roi.width, roi.height};
    std::vector<uint8_t> buffer(1 << 20);
    return function(first, roi, step, region, result, step, region, factor, factor, shift, 2 * shift, interpolation, buffer.data());
}

}  // namespace

TEST(Digests, ResizeByFactors)
{
    DIGEST(0x054d3ca8, resize(qraiResizeSqrPixel_8u_C3R, 0.83, InterpolationLinear));
    DIGEST(0xcc85d380, resize(qraiResizeSqrPixel_16s_C1R, 0.83, InterpolationLinear | InterpolationFlagSmoothEdgeBlend));
    DIGEST(0xe262d3d5, resize(qraiResizeSqrPixel_8u_C1R, 1.17, InterpolationCubicB05C03));
    DIGEST(0xdfc81c6b, resize(qraiResizeSqrPixel_32f_AC4R, 0.83, InterpolationCubicLagrange));
    DIGEST(0xee1c4b83, resize(qraiResizeSqrPixel_32f_C1R, 1.17, InterpolationLanczos));
    DIGEST(0xb4051cdb, resize(qraiResizeSqrPixel_64f_C1R, 0.83, InterpolationLanczos | InterpolationFlagSmoothEdgeScale));

    DIGEST(0xc9785555, resize(qraiResizeSqrPixel_16u_C3R, 0.37, InterpolationSuper));
    // With a factor of 1/4 and no shift, each result pixel covers whole source pixels, 4 by 4,
    // which the usual shift of 0.3 would prevent.
    DIGEST(0x699f1df7, resize(qraiResizeSqrPixel_32f_C1R, 0.25, InterpolationSuper | InterpolationFlagSmoothEdgeBlend, 0));
    DIGEST(0x16517bbb, resize(qraiResizeSqrPixel_64f_C4R, 0.37, InterpolationSuper));

    DIGEST(0xc156b496, resize(qraiResizeSqrPixel_8u_C1R, 0.83, InterpolationCubicCatmullRom | InterpolationFlagTapList));
    DIGEST(0xa8338954, resize(qraiResizeSqrPixel_32f_C1R, 0.83, InterpolationCubicBSpline | InterpolationFlagTapList));
    DIGEST(0x9fa91ccd, resize(qraiResizeSqrPixel_32f_C3R, 0.11, InterpolationLanczos | InterpolationFlagTapList));
    DIGEST(0x2d6f8669, resize(qraiResizeSqrPixel_64f_C1R, 0.37, InterpolationLanczos | InterpolationFlagTapList));
}
