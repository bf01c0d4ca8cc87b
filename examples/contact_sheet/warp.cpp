/// The tiles of warps.
#include "sheet.hpp"

#include <algorithm>
#include <cmath>

namespace {

constexpr double xCentre = (width - 1) / 2.0, yCentre = (height - 1) / 2.0;
constexpr int smoothly = InterpolationLinear | InterpolationFlagSmoothEdgeBlend;

Picture turned(const Picture& in)
{
    Picture out;
    CHECK(qraiRotateCenter_8u_C3R(in, size, in.step, whole, out, out.step, whole, 20, xCentre, yCentre, smoothly));
    return out;
}

/// Each copy is turned further and is smaller than the one before, and lies further along a spiral.
Picture spiral(const Picture& in)
{
    Picture out;
    for (int copy = 0; copy < 20; ++copy) {
        const double scale = 0.42 * std::pow(0.86, copy), angle = 0.9 * copy;
        const double c = scale * std::cos(angle), s = scale * std::sin(angle);
        const double left = -xCentre, top = -1.4 * height;  // of the picture, from the spiral's eye
        const double coefficients[2][3] = {{c, -s, 170 + c * left - s * top}, {s, c, 176 + s * left + c * top}};
        CHECK(qraiWarpAffine_8u_C3R(in, size, in.step, whole, out, out.step, whole, coefficients, smoothly));
    }
    return out;
}

Picture box(const Picture& in)
{
    struct Face {
        double quad[4][2];
        uint8_t light;  // in 128ths
    };
    const Face faces[] = {
        {{{52, 58}, {206, 18}, {336, 48}, {176, 104}}, 160},
        {{{52, 58}, {176, 104}, {180, 274}, {68, 200}}, 80},
        {{{176, 104}, {336, 48}, {320, 186}, {180, 274}}, 128},
    };
    Picture lit, out;
    for (const Face& face : faces) {
        const uint8_t factors[] = {face.light, face.light, face.light};
        CHECK(qraiMulC_8u_C3RSfs(in, in.step, factors, lit, lit.step, size, 7));
        double coefficients[3][3];
        CHECK(qraiGetPerspectiveTransform(whole, face.quad, coefficients));
        CHECK(qraiWarpPerspective_8u_C3R(lit, size, lit.step, whole, out, out.step, whole, coefficients, smoothly));
    }
    return out;
}

/// A place by its distance from the centre, which is 1 at the top and the bottom edge, and by its direction.
struct Polar {
    double radius, angle;
};

/// Each pixel comes from the place that the function gives for its own.
Picture remapped(const Picture& in, Polar (*sourceOf)(Polar))
{
    Image<float, 1> xs, ys;
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            const Polar from = sourceOf({std::hypot(x - xCentre, y - yCentre) / yCentre, std::atan2(y - yCentre, x - xCentre)});
            *xs.at(x, y) = float(xCentre + yCentre * from.radius * std::cos(from.angle));
            *ys.at(x, y) = float(yCentre + yCentre * from.radius * std::sin(from.angle));
        }
    Picture out;
    CHECK(qraiRemap_8u_C3R(in, size, in.step, whole, xs, xs.step, ys, ys.step, out, out.step, size,
                           InterpolationCubicCatmullRom | InterpolationFlagSmoothEdgeBlend));
    return out;
}

Polar barrel(Polar place) { return {place.radius * (0.6 + 0.35 * place.radius * place.radius), place.angle}; }
Polar whirl(Polar place) { return {place.radius, place.angle + 4 * std::pow(std::max(0.0, 1 - place.radius), 2)}; }

Picture throughLens(const Picture& in) { return remapped(in, barrel); }
Picture stirred(const Picture& in) { return remapped(in, whirl); }

}  // namespace

const Row warpRow{
    "Warps",
    {
        {"qraiRotateCenter_8u_C3R", "turned by 20 degrees, with smooth edges", turned},
        {"qraiWarpAffine_8u_C3R", "turned and made smaller, twenty times over", spiral},
        {"qraiWarpPerspective_8u_C3R", "laid on three sides of a box", box},
        {"qraiRemap_8u_C3R", "through a lens that bulges", throughLens},
        {"qraiRemap_8u_C3R", "stirred", stirred},
    },
};
