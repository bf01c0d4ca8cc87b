/*
 * Times the generators of test images, which take no source, against a copy of the image that they
 * fill.
 */
#include "bench.hpp"

using namespace bench;

static const Group group([] {
    Picture<uint8_t> image;
    run("ImageJaehne_8u_C1R", 0, image.bytes(), [&] { qraiImageJaehne_8u_C1R(image, image.step, size); });
    run("ImageRamp_8u_C1R", 0, image.bytes(), [&] { qraiImageRamp_8u_C1R(image, image.step, size, 0, 0.1f, RampAxisHorizontal); });
    Picture<float> colours(3);
    run("ImageRamp_32f_C3R", 0, colours.bytes(), [&] { qraiImageRamp_32f_C3R(colours, colours.step, size, 0, 0.1f, RampAxisHorizontal); });
});
