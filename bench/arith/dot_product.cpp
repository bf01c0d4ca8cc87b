/*
 * Times dot products of two noise images against a copy of one of them; the sums only give the
 * functions a place to write.
 */
#include "bench.hpp"

using namespace bench;

static const Group group([] {
    double sums[4];
    Picture<uint8_t> a(1, 1), b(1, 2);
    run("DotProd_8u64f_C1R", 0, a.bytes(), [&] { qraiDotProd_8u64f_C1R(a, a.step, b, b.step, size, sums); });
    Picture<uint16_t> c(1, 1), d(1, 2);
    run("DotProd_16u64f_C1R", 0, c.bytes(), [&] { qraiDotProd_16u64f_C1R(c, c.step, d, d.step, size, sums); });
    Picture<float> e(1, 1), f(1, 2);
    run("DotProd_32f64f_C1R", 0, e.bytes(), [&] { qraiDotProd_32f64f_C1R(e, e.step, f, f.step, size, sums, 0); });
});
