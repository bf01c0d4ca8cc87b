/*
 * Holds affine, perspective and bilinear warps, rotations and remaps to stored digests. The plain
 * warps take their matrix or corners directly. Remaps read coordinates from Map objects, which
 * build them when converted to a pointer, and the last test passes each function a context from
 * contextFor. That context lives in one static block, so it must be used before the next is
 * requested.
 */
#include <qrai/warp.h>

#include "digests/digest.hpp"

#include <vector>

using namespace qrai::test;

namespace {

constexpr ImageRect all{0, 0, roi.width, roi.height};
constexpr int linear = InterpolationLinear, lagrange = InterpolationCubicLagrange, catmullRom = InterpolationCubicCatmullRom,
              lanczos = InterpolationLanczos, smooth = InterpolationFlagSmoothEdgeBlend;
// Corners as x and y. Some of those in to are negative, so a warp onto it reaches past the left
// and top edges.
constexpr double from[4][2] = {{3.3, 1.1}, {120.7, 6.2}, {128.1, 64.9}, {9.4, 55.3}};
constexpr double to[4][2] = {{-7.1, 9.3}, {110.2, -2.4}, {135.9, 60.1}, {12.6, 70.7}};

/// Positions all over the image and a little beyond, of the type that the function asks for.
struct Map {
    Input noise;
    int size;
    // Holds roi.height rows of step bytes, counted in doubles so that the storage is aligned for
    // smaller number types too. It is mutable because the const conversion below fills it.
    mutable std::vector<double> memory = std::vector<double>(roi.height * step / sizeof(double));

    // Real is deduced from the parameter that the map is passed to. Each conversion refills the
    // same memory, so a pointer from an earlier one then sees the new contents, and none may
    // outlive the Map.
    template <class Real> operator const Real*() const
    {
        Real* const map = reinterpret_cast<Real*>(memory.data());
        const Real* const values = noise;
        // Neighbours in a row lie seven apart and wrap at size: with size 128, x = 20 and y = 3
        // give 143 % 128 = 15. The noise adds a fraction, so that a value of -100 makes it 14.5.
        for (int y = 0; y < roi.height; ++y)
            for (int i = y * int(step / sizeof(Real)), x = 0; x < roi.width; ++x, ++i)
                map[i] = Real((x * 7 + y) % size + values[i] / 200.0);
        return map;
    }
};

/// A context for the whole region, which stays until the next one is made.
const WarpAffineContext* contextFor(int type, int channels, int interpolation, const double (&matrix)[2][3], int direction, int border)
{
    static uint8_t memory[16384], initBuffer[4096];
    auto* const context = reinterpret_cast<WarpAffineContext*>(memory);
    const double values[4] = {17.3, -2.6, 101.9, 55.5};
    // Only the cubic form takes the two coefficients, 0.2 and 0.7, and the extra buffer. Whatever
    // is neither Catmull-Rom nor linear gets a nearest-neighbour context.
    if (interpolation == catmullRom)
        qraiWarpAffineCubicInit(roi, roi, type, matrix, direction, channels, 0.2, 0.7, border, values, 0, context, initBuffer);
    else if (interpolation == linear) qraiWarpAffineLinearInit(roi, roi, type, matrix, direction, channels, border, values, 0, context);
    else qraiWarpAffineNearestInit(roi, roi, type, matrix, direction, channels, border, values, 0, context);
    return context;
}

}  // namespace

TEST(Digests, Warps)
{
    const double affine[2][3] = {{0.93, -0.21, 11.3}, {0.17, 1.09, -12.1}};
    // The last row gives the divisor: at (100, 0) it is 0.07 + 1 = 1.07, so x becomes (93 + 11.3)
    // / 1.07, about 97.5.
    const double perspective[3][3] = {{0.93, -0.21, 11.3}, {0.17, 1.09, -12.1}, {7e-4, -1.3e-3, 1}};
    const double bilinear[2][4] = {{1.1e-3, 0.93, -0.21, 11.3}, {-7e-4, 0.17, 1.09, -12.1}};
    // 1.2e-16 is about what the sine of pi comes to in doubles, so the turn is not quite exact, as
    // with a computed matrix.
    const double halfTurn[2][4] = {{1e-4, -1, -1.2e-16, 130.3}, {0, 1.2e-16, -1, 66.1}};
    DIGEST(0xfedd3fd8, qraiWarpAffine_64f_C1R(first, roi, step, all, result, step, all, affine, lagrange | smooth));
    DIGEST(0x7382d808, qraiWarpAffineBack_32f_C3R(first, roi, step, all, result, step, all, affine, lagrange));
    // No affine map carries all four corners of from onto to: fitting the first, second and fourth
    // would put the third near (132.3, 64.0) instead of (135.9, 60.1). With from on both sides,
    // the identity fits every corner.
    DIGEST(0x86bf0c46, qraiWarpAffineQuad_16u_C4R(first, roi, step, all, from, result, step, all, from, linear));
    DIGEST(0x3e3b2281, qraiRotateCenter_64f_C3R(first, roi, step, all, result, step, all, 37.3, 60, 30, linear));
    DIGEST(0x442810fa, qraiRotate_8u_C3R(first, roi, step, all, result, step, all, -11, 9, -5, catmullRom));
    DIGEST(0x6e6a1730, qraiWarpPerspective_32f_C1R(first, roi, step, all, result, step, all, perspective, catmullRom));
    DIGEST(0xaf0e0641, qraiWarpPerspectiveQuad_16u_C1R(first, roi, step, all, from, result, step, all, to, linear));
    DIGEST(0x032b547b, qraiWarpBilinear_32f_C1R(first, roi, step, all, result, step, all, bilinear, linear));
    DIGEST(0x433c117d, qraiWarpBilinear_32f_C4R(first, roi, step, all, result, step, all, halfTurn, linear));
    DIGEST(0x7c843f75, qraiWarpBilinearBack_8u_C1R(first, roi, step, all, result, step, all, bilinear, linear));
    DIGEST(0x1395a461, qraiWarpBilinearQuad_32f_C1R(first, roi, step, all, from, result, step, all, to, lagrange | smooth));
}

TEST(Digests, Remapping)
{
    const Map xs{second, roi.width}, ys{first, roi.height};
    DIGEST(0x45deafb2, qraiRemap_32f_C1R(first, roi, step, all, xs, step, ys, step, result, step, roi, lanczos | smooth));
    DIGEST(0xe38165be, qraiRemap_16s_C3R(first, roi, step, all, xs, step, ys, step, result, step, roi, lanczos));
    DIGEST(0x4f973304, qraiRemap_64f_C1R(first, roi, step, all, xs, step, ys, step, result, step, roi, lanczos));
    DIGEST(0x891e828e, qraiRemap_64f_C1R(first, roi, step, all, xs, step, ys, step, result, step, roi, catmullRom | smooth));
}

TEST(Digests, WarpsWithContext)
{
    const double turn[2][3] = {{0.93, -0.21, 11.3}, {0.17, 1.09, -12.1}};
    // Zeros beside the diagonal keep rows as rows, unlike turn. The negative factor also flips the
    // image: row 0 goes to 71.9 and row 50 to 11.4.
    const double enlarge[2][3] = {{1.13, 0, 3.7}, {0, -1.21, 71.9}}, reduce[2][3] = {{0.61, 0, 3.7}, {0, 0.57, 9.1}};
    constexpr int forward = WarpDirectionForward, backward = WarpDirectionBackward, nearest = InterpolationNearest;
    constexpr int constant = BorderKindConst, replicate = BorderKindReplicate, topInMemory = BorderKindInMemorySides | BorderSideTop;
    // The context argument is evaluated before the body runs, so each function sees the one just
    // made for it.
    const auto warp = [](auto function, const WarpAffineContext* context) {
        static uint8_t buffer[16384];
        return function(first, step, result, step, {0, 0}, roi, context, buffer);
    };
    // The type, channels and interpolation given to contextFor must agree with the function's
    // name: 8u and C4 go with DataType8u and 4.
    DIGEST(0xe08ffc72, warp(qraiWarpAffineNearest_8u_C4R, contextFor(DataType8u, 4, nearest, turn, forward, constant)));
    DIGEST(0x6ac81bed, warp(qraiWarpAffineLinear_8u_C3R, contextFor(DataType8u, 3, linear, reduce, forward, constant)));
    DIGEST(0x956bae3e, warp(qraiWarpAffineLinear_16s_C1R, contextFor(DataType16s, 1, linear, enlarge, forward, replicate)));
    DIGEST(0x7c54b58c, warp(qraiWarpAffineLinear_32f_C4R, contextFor(DataType32f, 4, linear, turn, backward, replicate)));
    DIGEST(0xeb8f9b39, warp(qraiWarpAffineLinear_64f_C3R, contextFor(DataType64f, 3, linear, turn, forward, constant)));
    DIGEST(0x3cbf18f8, warp(qraiWarpAffineCubic_8u_C3R, contextFor(DataType8u, 3, catmullRom, enlarge, forward, constant)));
    DIGEST(0x1a91b24a, warp(qraiWarpAffineCubic_16u_C4R, contextFor(DataType16u, 4, catmullRom, reduce, forward, replicate)));
    DIGEST(0xda2ec8cc, warp(qraiWarpAffineCubic_32f_C1R, contextFor(DataType32f, 1, catmullRom, turn, forward, topInMemory)));
    DIGEST(0x2ea0f491, warp(qraiWarpAffineCubic_32f_C3R, contextFor(DataType32f, 3, catmullRom, enlarge, forward, BorderKindInMemory)));
    DIGEST(0x2eaae5a2, warp(qraiWarpAffineCubic_64f_C1R, contextFor(DataType64f, 1, catmullRom, turn, backward, constant)));
}
