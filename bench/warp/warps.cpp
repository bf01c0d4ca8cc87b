/*
 * Times the warps that are given their geometry with each call and need no context. Three
 * templates make a source and a destination and pass run a single call: rotation gives an angle
 * and a centre, warp a table of coefficients, and lens two maps of source positions. The groups at
 * the end pick the functions, element counts and interpolations. Cases that these templates don't
 * fit, such as quarter turns and separate planes, make their own pictures and call run themselves.
 */
#include "bench.hpp"

using namespace bench;

namespace {

constexpr ImageRect all{0, 0, width, height};
// The middle between the first and last pixel, so that a turn by 180 degrees puts pixel 0 on pixel
// width - 1.
constexpr double xCentre = (width - 1) / 2.0, yCentre = (height - 1) / 2.0;
// Cubic means Lagrange here, but Catmull-Rom in context.cpp, so the cubic figures of the two are
// for different filters.
constexpr int nearest = InterpolationNearest, linear = InterpolationLinear, cubic = InterpolationCubicLagrange;

// A mild shear and a keystone, from the destination to the source.
constexpr double shear[2][3] = {{0.9249, -0.1156, 0.067 * width}, {0.08, 0.9515, -0.0446 * height}};
// The last row is the divisor, which falls toward the bottom right: at (1000, 1000) it is 1 -
// 0.013 - 0.14 = 0.847. It must not reach zero within the image.
constexpr double keystone[3][3] = {{0.78, -0.142, 0.11 * width}, {-0.0318, 0.69, 0.083 * height}, {-1.3e-5, -1.4e-4, 1}};

template <class T> void rotation(const char* name, double target, auto function, int elements, double angle, int kind)
{
    Picture<T> from(elements), to(elements);
    run(name, target, plainCopy, [&] { function(from, size, from.step, all, to, to.step, all, angle, xCentre, yCentre, kind); });
}

// The coefficients arrive as a pointer to their first row, so one template serves tables of 2 x 3,
// 3 x 3 and 2 x 4.
template <class T> void warp(const char* name, double target, auto function, int elements, auto coefficients, int kind)
{
    Picture<T> from(elements), to(elements);
    run(name, target, plainCopy, [&] { function(from, size, from.step, all, to, to.step, all, coefficients, kind); });
}

// The maps hold, for each pixel of the destination, the place in the source to read. They are
// filled before run, so only the remapping is timed.
template <class T> void lens(const char* name, double target, auto function, int elements, int kind)
{
    Picture<float> xs, ys;
    for (int i = 0; i < width * height; ++i) {
        const double x = i % width - width / 2.0, y = i / width - height / 2.0;
        // At the centre r is 0 and the gain 1, so that pixel stays where it is. At r = 1 the gain
        // is 0.83, so the source is read 17 percent nearer to the centre.
        const double r = (x * x + y * y) / (0.53 * width * width), gain = 1 - 0.25 * r + 0.08 * r * r;
        xs.pixels[i] = float(width / 2.0 + x * gain);
        ys.pixels[i] = float(height / 2.0 + y * gain);
    }
    Picture<T> from(elements), to(elements);
    run(name, target, plainCopy, [&] { function(from, size, from.step, all, xs, xs.step, ys, ys.step, to, to.step, size, kind); });
}

}  // namespace

static const Group rotations([] {
    rotation<uint8_t>("Rotate_8u_C1R 10 nearest", byLevel(49, 43), qraiRotateCenter_8u_C1R, 1, 10, nearest);
    rotation<uint8_t>("Rotate_8u_C1R 10 linear", byLevel(78, 60), qraiRotateCenter_8u_C1R, 1, 10, linear);
    rotation<uint8_t>("Rotate_8u_C3R 80 linear", byLevel(90, 60), qraiRotateCenter_8u_C3R, 3, 80, linear);
    rotation<uint8_t>("Rotate_8u_C3R 10 nearest", 0, qraiRotateCenter_8u_C3R, 3, 10, nearest);
    rotation<uint8_t>("Rotate_8u_C3R 180", 0, qraiRotateCenter_8u_C3R, 3, 180, linear);

    // Four elements a pixel also leave room for the three-channel case, which packs its rows more
    // tightly.
    Picture<uint8_t> from(4), to(4);
    // The turned image is height wide and width high, so the destination's step and rectangle swap
    // the two. A quarter turn sends x to -x along the vertical axis, and the shift of width - 1
    // brings that back to 0 and above.
    const auto quarter = [&](auto function, int elements) {
        function(from, size, elements * width, all, to, elements * height, {0, 0, height, width}, 90, 0, width - 1, linear);
    };
    run("Rotate_8u_C3R 90", 11, plainCopy, [&] { quarter(qraiRotate_8u_C3R, 3); });
    run("Rotate_8u_AC4R 90", 0, plainCopy, [&] { quarter(qraiRotate_8u_AC4R, 4); });
});

static const Group affine([] {
    warp<uint8_t>("WarpAffineBack_8u_C3R linear", byLevel(150, 92), qraiWarpAffineBack_8u_C3R, 3, shear, linear);
    warp<float>("WarpAffineBack_32f_C1R linear", byLevel(85, 62), qraiWarpAffineBack_32f_C1R, 1, shear, linear);
    warp<uint8_t>("WarpAffineBack_8u_C1R cubic", byLevel(215, 127), qraiWarpAffineBack_8u_C1R, 1, shear, cubic);
    warp<uint8_t>("WarpAffineBack_8u_C4R linear", 0, qraiWarpAffineBack_8u_C4R, 4, shear, linear);
    warp<uint8_t>("WarpAffineBack_8u_AC4R linear", 0, qraiWarpAffineBack_8u_AC4R, 4, shear, linear);
    warp<uint16_t>("WarpAffineBack_16u_C1R linear", 0, qraiWarpAffineBack_16u_C1R, 1, shear, linear);
    warp<uint16_t>("WarpAffineBack_16u_C3R linear", 0, qraiWarpAffineBack_16u_C3R, 3, shear, linear);
    warp<float>("WarpAffineBack_32f_C3R linear", 0, qraiWarpAffineBack_32f_C3R, 3, shear, linear);
    warp<uint8_t>("WarpAffineBack_8u_C3R cubic", 0, qraiWarpAffineBack_8u_C3R, 3, shear, cubic);
    warp<float>("WarpAffineBack_32f_C3R cubic", 0, qraiWarpAffineBack_32f_C3R, 3, shear, cubic);
    warp<double>("WarpAffine_64f_C1R linear", 0, qraiWarpAffine_64f_C1R, 1, shear, linear);

    Picture<uint8_t> from(3), to(3);
    // Spreads 8 pixels over the whole destination. The last column reads at 7 * (width - 1) /
    // width, just below 7, so a linear filter has both its neighbours within the 8.
    constexpr double eightPixels[2][3] = {{7.0 / width, 0, 0}, {0, 7.0 / height, 0}};
    run("WarpAffineBack_8u_C1R linear, from 8 x 8", 0, plainCopy, [&] {
        qraiWarpAffineBack_8u_C1R(from, {8, 8}, 8, {0, 0, 8, 8}, to, width, all, eightPixels, linear);
    });

    // The memory of a three-channel picture serves as three planes, one after the other, each
    // plainCopy bytes long.
    const uint8_t* const sources[] = {from, from + plainCopy, from + 2 * plainCopy};
    uint8_t* const planes[] = {to, to + plainCopy, to + 2 * plainCopy};
    run("WarpAffineBack_8u_P3R linear", 0, plainCopy,
        [&] { qraiWarpAffineBack_8u_P3R(sources, size, width, all, planes, width, all, shear, linear); });
});

static const Group others([] {
    warp<uint8_t>("WarpPerspectiveBack_8u_C3R linear", byLevel(160, 102), qraiWarpPerspectiveBack_8u_C3R, 3, keystone, linear);

    // The terms are xy, x, y and 1. At (1000, 500) they give x = -20 + 1020 + 15 - 10 = 1005 and y
    // = 15 - 20 + 490 + 5 = 490.
    constexpr double bent[2][4] = {{-4e-5, 1.02, 0.03, -10}, {3e-5, -0.02, 0.98, 5}};
    // Almost x to width - 1 - x and y to height - 1 - y, but with tiny terms beside them, so the
    // coefficients are not exactly those of a half turn.
    constexpr double halfTurn[2][4] = {{1e-6, -1, -1.2e-16, width - 1}, {0, 1.2e-16, -1, height - 1}};
    warp<uint8_t>("WarpBilinear_8u_C3R linear", 0, qraiWarpBilinear_8u_C3R, 3, bent, linear);
    warp<uint8_t>("WarpBilinear_8u_C3R linear, half turn", 0, qraiWarpBilinear_8u_C3R, 3, halfTurn, linear);
    warp<uint8_t>("WarpBilinearBack_8u_C3R linear", 0, qraiWarpBilinearBack_8u_C3R, 3, bent, linear);

    lens<uint8_t>("Remap_8u_C1R linear", byLevel(78, 59), qraiRemap_8u_C1R, 1, linear);
    lens<uint8_t>("Remap_8u_C3R linear", byLevel(148, 94), qraiRemap_8u_C3R, 3, linear);
    // The same maps as above, so only the interpolation differs.
    lens<uint8_t>("Remap_8u_C1R Catmull-Rom", 0, qraiRemap_8u_C1R, 1, InterpolationCubicCatmullRom);
    lens<uint8_t>("Remap_8u_C1R Lanczos", 0, qraiRemap_8u_C1R, 1, InterpolationLanczos);
});
