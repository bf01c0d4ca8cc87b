/*
 * Times image moments with two states, one for the 64f functions and one for the 64s. Both are
 * allocated before the first figure and freed after the last, so a new figure belongs in between.
 */
#include "bench.hpp"

using namespace bench;

static const Group group([] {
    Picture<uint8_t> a(1), c(3);
    Picture<uint16_t> b(1), d(3);
    Picture<float> f(1);
    // Both states have the same type, so the compiler won't notice one passed to the wrong family:
    // allocator, figures and release must agree by name.
    MomentContext *floats, *integers;
    qraiMomentInitAlloc_64f(&floats, 0);
    qraiMomentInitAlloc_64s(&integers, 0);
    run("Moments64f_8u_C1R", 0, a.bytes(), [&] { qraiMoments64f_8u_C1R(a, a.step, size, floats); });
    run("Moments64s_8u_C1R", 0, a.bytes(), [&] { qraiMoments64s_8u_C1R(a, a.step, size, integers); });
    run("Moments64f_8u_C3R", 0, c.bytes(), [&] { qraiMoments64f_8u_C3R(c, c.step, size, floats); });
    run("Moments64f_16u_C1R", 0, b.bytes(), [&] { qraiMoments64f_16u_C1R(b, b.step, size, floats); });
    run("Moments64s_16u_C1R", 0, b.bytes(), [&] { qraiMoments64s_16u_C1R(b, b.step, size, integers); });
    run("Moments64s_16u_C3R", 0, d.bytes(), [&] { qraiMoments64s_16u_C3R(d, d.step, size, integers); });
    run("Moments64f_32f_C1R", 0, f.bytes(), [&] { qraiMoments64f_32f_C1R(f, f.step, size, floats); });
    qraiMomentFree_64f(floats);
    qraiMomentFree_64s(integers);
});
