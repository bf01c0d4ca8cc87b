/*
 * Times functions of one image, such as squares, roots and logarithms, against a copy of that
 * image.
 */
#include "bench.hpp"

using namespace bench;

template <class T, class Function>
static void scaled(const std::string& name, Function function, std::initializer_list<int> scales, double target = 0)
{
    // The target is that of scale 0, and other scales multiply it: Sqr_8u at scale 8 gets 1.8 * 2
    // = 3.6 for v3. A target of 0 stays 0 and prints none.
    Picture<T> src, dst;
    for (int scale : scales)
        run(name + " s=" + std::to_string(scale), scale ? byLevel(2, 1.5) * target : target, src.bytes(),
            [&] { function(src, src.step, dst, dst.step, size, scale); });
}

template <class Function> static void floats(const std::string& name, Function function, double target = 0)
{
    Picture<float> src, dst;
    // Brings the noise from 0 to 65535 down to at most 65.535, where exp gives about 3e28 and
    // still fits a float.
    for (float& x : src.pixels) x /= 1000;
    run(name, target, src.bytes(), [&] { function(src, src.step, dst, dst.step, size); });
}

static const Group group([] {
    Picture<int16_t> src, dst;
    run("Abs_16s_C1R", 1.3, src.bytes(), [&] { qraiAbs_16s_C1R(src, src.step, dst, dst.step, size); });
    floats("Abs_32f_C1R", qraiAbs_32f_C1R, 1.2);
    scaled<uint8_t>("Sqr_8u_C1RSfs", qraiSqr_8u_C1RSfs, {0, 8}, byLevel(1.8, 1.2));
    scaled<int16_t>("Sqr_16s_C1RSfs", qraiSqr_16s_C1RSfs, {0, 15}, byLevel(2.2, 1.2));
    floats("Sqr_32f_C1R", qraiSqr_32f_C1R, 1.2);
    // The scale is not 0, so the 4 is multiplied too: 8 for v3, 6 for v4.
    scaled<uint8_t>("Sqrt_8u_C1RSfs", qraiSqrt_8u_C1RSfs, {-4}, 4);
    scaled<uint16_t>("Sqrt_16u_C1RSfs", qraiSqrt_16u_C1RSfs, {0, -8});
    floats("Sqrt_32f_C1R", qraiSqrt_32f_C1R);
    scaled<uint8_t>("Ln_8u_C1RSfs", qraiLn_8u_C1RSfs, {-5}, 4);
    scaled<uint16_t>("Ln_16u_C1RSfs", qraiLn_16u_C1RSfs, {-12});
    floats("Ln_32f_C1R", qraiLn_32f_C1R);
    scaled<uint16_t>("Exp_16u_C1RSfs", qraiExp_16u_C1RSfs, {0});
    floats("Exp_32f_C1R", qraiExp_32f_C1R);

    Picture<uint8_t> bytes;
    // The seed is set once for all calls, and the image, changed in place, carries over from one
    // call to the next.
    uint32_t seed = 1;
    run("AddRandGauss_Direct_8u_C1IR", byLevel(230, 210), bytes.bytes(),
        [&] { qraiAddRandGauss_Direct_8u_C1IR(bytes, bytes.step, size, 0, 20, &seed); });
});
