/*
 * Times divisions by an image and by a constant, against a copy of the dividend.
 */
#include "bench.hpp"

using namespace bench;

static const Group group([] {
    Picture<uint8_t> a(1, 1), b(1, 2), c;
    // 8u noise is zero about once in 256 pixels, so some 8100 divisions by zero are part of this
    // time.
    run("Div_8u_C1RSfs s=0", 0, a.bytes(), [&] { qraiDiv_8u_C1RSfs(a, a.step, b, b.step, c, c.step, size, 0); });
    run("DivC_8u_C1RSfs s=0", byLevel(8, 2.4), a.bytes(), [&] { qraiDivC_8u_C1RSfs(a, a.step, 7, c, c.step, size, 0); });
    Picture<uint16_t> p(1, 1), q(1, 2), r;
    run("Div_16u_C1RSfs s=0", 0, p.bytes(), [&] { qraiDiv_16u_C1RSfs(p, p.step, q, q.step, r, r.step, size, 0); });
    run("DivC_16u_C1RSfs s=0", 0, p.bytes(), [&] { qraiDivC_16u_C1RSfs(p, p.step, 7, r, r.step, size, 0); });
    Picture<int16_t> s(1, 1), t;
    run("DivC_16s_C1RSfs s=0", byLevel(13, 6.6), s.bytes(), [&] { qraiDivC_16s_C1RSfs(s, s.step, 7, t, t.step, size, 0); });
    Picture<float> x(1, 1), y(1, 2), z;
    run("Div_32f_C1R", 0, x.bytes(), [&] { qraiDiv_32f_C1R(x, x.step, y, y.step, z, z.step, size); });
    run("DivC_32f_C1R", 1.6, x.bytes(), [&] { qraiDivC_32f_C1R(x, x.step, 7, z, z.step, size); });
    // The one-channel rows of 1920 floats are read as 640 pixels of three, so the bytes are those
    // of the figure above.
    run("DivC_32f_C3R", 1.6, x.bytes(), [&] {
        float v[3] = {1, 2, 3};
        qraiDivC_32f_C3R(x, x.step, v, z, z.step, {640, 1080});
    });
});
