/*
 * Times affine warps that work from a prepared context. A Geometry holds the source size, the
 * matrix from source to destination and the border, and warp turns it into a context before it
 * times anything but the warp itself. The order is fixed: sizes, memory, initialisation, and then
 * the buffer size, which is read from the context. The kind given must be that of the function,
 * since it decides how the context is set up. One group turns the image, and the other scales or
 * shifts it.
 */
#include "bench.hpp"

#include <array>
#include <cmath>
#include <cstring>
#include <numbers>

using namespace bench;

namespace {

constexpr int nearest = InterpolationNearest, linear = InterpolationLinear, cubic = InterpolationCubicCatmullRom;

struct Geometry {
    RoiSize srcSize;
    double forward[2][3];
    // The geometries that scale or shift leave this out, and so get the constant border.
    int border = BorderKindConst;
};

/// About the centre.
Geometry turned(double degrees, int border = BorderKindConst)
{
    const double c = std::cos(degrees * std::numbers::pi / 180), s = std::sin(degrees * std::numbers::pi / 180);
    // Pixels count from 0, so the centre of 5 pixels is 2 and not 2.5.
    const double x = (width - 1) / 2.0, y = (height - 1) / 2.0;
    // The offsets keep the centre in place. With a centre of (2, 2) and 90 degrees, c is 0 and s
    // is 1, so the offsets are 0 and 4, and (2, 2) goes to (2, -2 + 4), which is itself.
    return {size, {{c, s, x - c * x - s * y}, {-s, c, y + s * x - c * y}}, border};
}

// Half the width and height, doubled, just fill the destination.
constexpr Geometry doubled{{width / 2, height / 2}, {{2, 0, 0}, {0, 2, 0}}};
constexpr Geometry shifted{size, {{1, 0, 0.3}, {0, 1, -0.6}}};
// The image covers only a quarter of the destination, and the rest lies outside the source.
constexpr Geometry halved{size, {{0.5, 0, 0}, {0, 0.5, 0}}};

template <class T> void warp(const char* name, double target, auto function, int channels, int kind, const Geometry& geometry)
{
    // The type is told by size alone, so each size stands for one type: two bytes are unsigned and
    // four are float.
    constexpr int type = sizeof(T) == 1 ? DataType8u : sizeof(T) == 2 ? DataType16u : sizeof(T) == 4 ? DataType32f : DataType64f;
    const auto& [from, forward, border] = geometry;
    const double grey[4] = {128, 128, 128, 128};
    int contextSize, initSize, bufferSize;
    qraiWarpAffineGetSize(from, size, type, forward, kind, WarpDirectionForward, border, &contextSize, &initSize);
    Memory context(contextSize), initBuffer(initSize);
    // One of these three fits the kind. Only the cubic one needs the second block of memory,
    // initBuffer.
    if (kind == nearest) qraiWarpAffineNearestInit(from, size, type, forward, WarpDirectionForward, channels, border, grey, 0, context);
    if (kind == linear) qraiWarpAffineLinearInit(from, size, type, forward, WarpDirectionForward, channels, border, grey, 0, context);
    if (kind == cubic)
        qraiWarpAffineCubicInit(from, size, type, forward, WarpDirectionForward, channels, 0, 0.75, border, grey, 0, context, initBuffer);
    qraiWarpGetBufferSize(context, size, &bufferSize);

    Memory buffer(bufferSize);
    // Both pictures have the full size, even for a geometry with a smaller source, which then
    // reads only the top left part.
    Picture<T> src(channels), dst(channels);
    run(name, target, plainCopy, [&] { function(src, src.step, dst, dst.step, {0, 0}, size, context, buffer); });
}

}  // namespace

// At 45 degrees the corners of the destination fall outside the source, so the replicated cases
// also time the filling from the edge.
static const Group rotations([] {
    const Geometry ten = turned(10), replicated = turned(45, BorderKindReplicate);
    warp<uint8_t>("WarpAffineNearest_8u_C4R 10", byLevel(52, 47), qraiWarpAffineNearest_8u_C4R, 4, nearest, ten);
    warp<uint8_t>("WarpAffineLinear_8u_C4R 10", byLevel(175, 103), qraiWarpAffineLinear_8u_C4R, 4, linear, ten);
    warp<uint8_t>("WarpAffineCubic_8u_C3R 10", byLevel(485, 283), qraiWarpAffineCubic_8u_C3R, 3, cubic, ten);
    warp<uint8_t>("WarpAffineLinear_8u_C1R 10", 0, qraiWarpAffineLinear_8u_C1R, 1, linear, ten);
    warp<uint16_t>("WarpAffineLinear_16u_C3R 10", 0, qraiWarpAffineLinear_16u_C3R, 3, linear, ten);
    warp<float>("WarpAffineCubic_32f_C1R 10", 0, qraiWarpAffineCubic_32f_C1R, 1, cubic, ten);
    warp<double>("WarpAffineLinear_64f_C1R 10", 0, qraiWarpAffineLinear_64f_C1R, 1, linear, ten);
    warp<uint8_t>("WarpAffineNearest_8u_C4R 45, replicated", 0, qraiWarpAffineNearest_8u_C4R, 4, nearest, replicated);
    warp<uint8_t>("WarpAffineLinear_8u_C4R 45, replicated", 0, qraiWarpAffineLinear_8u_C4R, 4, linear, replicated);
    warp<uint8_t>("WarpAffineCubic_8u_C3R 45, replicated", 0, qraiWarpAffineCubic_8u_C3R, 3, cubic, replicated);
});

// For these matrices a row of the destination stays within a row of source positions, unlike in
// the rotations above.
static const Group scales([] {
    warp<uint8_t>("WarpAffineNearest_8u_C4R doubled", byLevel(11, 10), qraiWarpAffineNearest_8u_C4R, 4, nearest, doubled);
    warp<uint8_t>("WarpAffineLinear_8u_C4R doubled", byLevel(87.5, 51.5), qraiWarpAffineLinear_8u_C4R, 4, linear, doubled);
    warp<uint8_t>("WarpAffineCubic_8u_C3R doubled", byLevel(65, 52), qraiWarpAffineCubic_8u_C3R, 3, cubic, doubled);
    warp<uint16_t>("WarpAffineLinear_16u_C3R doubled", 0, qraiWarpAffineLinear_16u_C3R, 3, linear, doubled);
    warp<uint8_t>("WarpAffineLinear_8u_C1R shifted", 0, qraiWarpAffineLinear_8u_C1R, 1, linear, shifted);
    warp<uint8_t>("WarpAffineLinear_8u_C4R shifted", 0, qraiWarpAffineLinear_8u_C4R, 4, linear, shifted);
    warp<uint8_t>("WarpAffineCubic_8u_C3R halved", 0, qraiWarpAffineCubic_8u_C3R, 3, cubic, halved);
});
