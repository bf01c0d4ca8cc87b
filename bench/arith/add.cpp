/*
 * Times sums and differences of two noise images against a copy of one of them, in a lambda that
 * main calls later, so the images live only while this group runs.
 */
#include "bench.hpp"

using namespace bench;

template <class T, class Function> static void scaled(const std::string& name, Function function)
{
    Picture<T> a(1, 1), b(1, 2), result;
    const auto figure = [&](const char* what, double target, Picture<T>& dst, int scale) {
        run(name + what, target, a.bytes(), [&] { function(a, a.step, b, b.step, dst, dst.step, size, scale); });
    };
    figure(" s=0", 2.5, result, 0);
    figure(" s=1", 5, result, 1);
    figure(" s=-1", 5, result, -1);
    // Here b is source and destination at once and loses its noise with the first call, so the
    // figure comes after those that read b.
    figure(" in place", 2.5, b, 0);
}

static const Group group([] {
    scaled<uint8_t>("Add_8u_C1RSfs", qraiAdd_8u_C1RSfs);
    scaled<uint8_t>("Sub_8u_C1RSfs", qraiSub_8u_C1RSfs);
    scaled<uint16_t>("Add_16u_C1RSfs", qraiAdd_16u_C1RSfs);
    scaled<int16_t>("Add_16s_C1RSfs", qraiAdd_16s_C1RSfs);

    Picture<uint8_t> a(4, 1), b(4, 2), c(4);
    run("Add_8u_AC4RSfs s=0", 2.5, a.bytes(), [&] { qraiAdd_8u_AC4RSfs(a, a.step, b, b.step, c, c.step, size, 0); });
    Picture<float> x(1, 1), y(1, 2), z;
    run("Add_32f_C1R", 2.5, x.bytes(), [&] { qraiAdd_32f_C1R(x, x.step, y, y.step, z, z.step, size); });
});
