/*
 * Times sums, differences and products of two images, or of an image and a constant, mostly for
 * several scale factors. Both templates build their images once and run all scales on them. The
 * results go to an image of their own, so every scale sees the same noise. Figures that fit
 * neither signature are written out at the end.
 */
#include "bench.hpp"

using namespace bench;

template <class T, class Function>
static void images(const std::string& name, Function function, std::initializer_list<int> scales, int elements = 1)
{
    Picture<T> a(elements, 1), b(elements, 2), result(elements);
    // Scale 0 has 2.2 as its target; every other scale, negative ones included, gets 3.5 or 2.2 by
    // the library's level.
    for (int scale : scales)
        run(name + " s=" + std::to_string(scale), scale ? byLevel(3.5, 2.2) : 2.2, a.bytes(),
            [&] { function(a, a.step, b, b.step, result, result.step, size, scale); });
}

template <class T, class Value, class Function>
static void constants(const std::string& name, double unscaledTarget, Function function, Value value, std::initializer_list<int> scales,
                      int elements = 1)
{
    // unscaledTarget holds for scale 0 alone; MulC_8u_C1RSfs at scale 4 is measured against 3.5 or
    // 1.8 instead.
    Picture<T> a(elements, 1), result(elements);
    for (int scale : scales)
        run(name + " s=" + std::to_string(scale), scale ? byLevel(3.5, 1.8) : unscaledTarget, a.bytes(),
            [&] { function(a, a.step, value, result, result.step, size, scale); });
}

static const Group group([] {
    images<uint8_t>("Add_8u_C1RSfs", qraiAdd_8u_C1RSfs, {0, 1, -1});
    images<uint8_t>("Add_8u_AC4RSfs", qraiAdd_8u_AC4RSfs, {0}, 4);
    images<uint8_t>("Sub_8u_C1RSfs", qraiSub_8u_C1RSfs, {0, 1, -1});
    // The scale of 8 matches the growth of the product: 255 * 255 = 65025 takes 16 bits, 8 more
    // than a pixel has.
    images<uint8_t>("Mul_8u_C1RSfs", qraiMul_8u_C1RSfs, {0, 8, -1});
    images<uint16_t>("Add_16u_C1RSfs", qraiAdd_16u_C1RSfs, {0, 1});
    images<uint16_t>("Mul_16u_C1RSfs", qraiMul_16u_C1RSfs, {0, 16});
    images<int16_t>("Add_16s_C1RSfs", qraiAdd_16s_C1RSfs, {0, 1, -1});
    images<int16_t>("Mul_16s_C1RSfs", qraiMul_16s_C1RSfs, {0, 15});

    static const uint8_t bytes[] = {1, 20, 255};
    // A single constant arrives as an int and narrows to the pixel type in the call; bytes arrives
    // as a pointer, with one value per channel.
    constants<uint8_t>("AddC_8u_C1RSfs", 1.3, qraiAddC_8u_C1RSfs, 20, {0, 1});
    constants<uint8_t>("AddC_8u_C3RSfs", 1.3, qraiAddC_8u_C3RSfs, bytes, {0, 1}, 3);
    constants<uint8_t>("MulC_8u_C1RSfs", byLevel(2, 1.3), qraiMulC_8u_C1RSfs, 20, {0, 4});
    constants<uint8_t>("MulC_8u_C3RSfs", byLevel(2, 1.3), qraiMulC_8u_C3RSfs, bytes, {0, 4}, 3);
    constants<uint16_t>("SubC_16u_C1RSfs", 1.3, qraiSubC_16u_C1RSfs, 20, {0, 1});
    constants<int16_t>("MulC_16s_C1RSfs", byLevel(2, 1.3), qraiMulC_16s_C1RSfs, -20, {0, 4});

    Picture<uint8_t> p(1, 1), q(1, 2), r;
    run("MulScale_8u_C1R", byLevel(2.5, 2), p.bytes(), [&] { qraiMulScale_8u_C1R(p, p.step, q, q.step, r, r.step, size); });
    Picture<uint16_t> u(1, 1), v(1, 2), w;
    run("MulScale_16u_C1R", byLevel(3.5, 2), u.bytes(), [&] { qraiMulScale_16u_C1R(u, u.step, v, v.step, w, w.step, size); });
    Picture<float> x(1, 1), y(1, 2), z;
    run("Add_32f_C1R", byLevel(1.8, 2.2), x.bytes(), [&] { qraiAdd_32f_C1R(x, x.step, y, y.step, z, z.step, size); });
    run("MulC_32f_C1R", 1.2, x.bytes(), [&] { qraiMulC_32f_C1R(x, x.step, 0.5f, z, z.step, size); });
});
