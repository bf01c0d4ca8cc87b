/*
 * Times two measures of likeness: one writes a single index, the other takes five float pictures
 * and fills a map.
 */
#include "bench.hpp"

using namespace bench;

static const Group group([] {
    Picture<uint8_t> a(1, 1), b(1, 2);
    Picture<float> x(1, 1), y(1, 2), xx(1, 3), yy(1, 4), xy(1, 5), map;
    float index;
    run("QualityIndex_8u32f_C1R", 0, a.bytes(), [&] { qraiQualityIndex_8u32f_C1R(a, a.step, b, b.step, size, &index); });
    run("SSIM_32f_C1R", 0, x.bytes(),
        [&] { qraiSSIM_32f_C1R(x, x.step, y, y.step, xx, xx.step, yy, yy.step, xy, xy.step, map, map.step, size, 1, 2, 0); });
});
