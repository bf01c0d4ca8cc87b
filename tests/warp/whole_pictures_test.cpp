/// Sines, cosines and floats miss whole coordinates by a little. No picture may lose a pixel by that.
#include "warp/context.hpp"

#include <numbers>
#include <numeric>

using namespace qrai::test;

namespace {

using Values = std::vector<double>;

/// A turn that takes one point to another, as a program works it out.
template <class Real> Matrix turn(double angle, Point from, Point to)
{
    // Sine, cosine and shift are rounded to Real, as in a program that works in floats: there the
    // cosine of a quarter turn is about -4e-8 instead of 0. The sine's sign is opposite to that of
    // qraiRotate, so the same angle turns the other way there.
    const Real c = std::cos(Real(angle)), s = std::sin(Real(angle));
    return {{{c, -s, Real(to.x - c * from.x + s * from.y)}, {s, c, Real(to.y - s * from.x - c * from.y)}}};
}

// The middle between the first and last pixel, not size / 2: for 31 x 20 it is (15, 9.5). Only so
// does a quarter turn take pixels onto pixels.
Point centreOf(RoiSize size) { return {(size.width - 1) / 2.0, (size.height - 1) / 2.0}; }

/// A matrix as each kind of warp takes it. The bilinear ones have a product term that is next to nothing.
struct Coefficients {
    // The bilinear rows hold the factors of xy, x and y and then the constant, so the matrix moves
    // along by one column.
    explicit Coefficients(const Matrix& m)
        : affine{{m[0][0], m[0][1], m[0][2]}, {m[1][0], m[1][1], m[1][2]}},
          perspective{{m[0][0], m[0][1], m[0][2]}, {m[1][0], m[1][1], m[1][2]}, {0, 0, 1}}, bilinear{{1e-17, m[0][0], m[0][1], m[0][2]},
                                                                                                     {0, m[1][0], m[1][1], m[1][2]}}
    {
    }
    double affine[2][3], perspective[3][3], bilinear[2][4];
};

}  // namespace

TEST(WholePictures, SurviveQuarterTurns)
{
    Values pixels(31 * 20);
    // The pixels run from 100 to 719, all different and none near the 0 of the empty destination,
    // so a lost or misplaced pixel shows.
    std::iota(pixels.begin(), pixels.end(), 100);
    const Picture src({f32, c1}, {31, 20}, pixels);
    const Corners from = cornersOf(src.all());

    // Both precisions give functions of one type, as only the arithmetic inside differs.
    for (const auto turnInReals : {turn<double>, turn<float>})
        for (const int quarters : {1, 2, 3}) {
            // An odd number of quarters swaps width and height.
            const RoiSize size = quarters == 2 ? src.size : RoiSize{20, 31};
            const Matrix there = turnInReals(quarters * std::numbers::pi / 2, centreOf(src.size), centreOf(size));
            // Worked out as a turn of its own with the centres swapped, not as the inverse of the
            // other matrix, so it carries its own rounding errors.
            const Matrix back = turnInReals(-quarters * std::numbers::pi / 2, centreOf(size), centreOf(src.size));
            const Coefficients c(there), b(back);
            Corners to;
            // The corners carry the matrix's errors into the warps that take quads, which
            // therefore aim a little beside whole coordinates as well.
            qraiGetAffineQuad(src.all(), to.at, c.affine);

            const Picture empty(src.form, size, Values{0});
            Picture expected = empty;
            // The reference is a plain copy of pixels, which needs whole shifts, hence the
            // rounding. For one quarter they are 19 and 0: column x = 19 - y, row y = x. The angle
            // is negated because turn and qraiRotate count in opposite directions.
            qraiRotate_32f_C1R(src, src.size, src.step, src.all(), expected, expected.step, expected.all(), -90 * quarters,
                               std::round(there[0][2]), std::round(there[1][2]), nearest);

            // Each warp gets a fresh copy of the empty picture, so no result can cover up a pixel
            // that another one lost.
            const auto by = [&](auto warp, const auto& coefficients, int kind) {
                Picture dst = empty;
                warp(src, src.size, src.step, src.all(), dst, dst.step, dst.all(), coefficients, kind | smooth);
                return dst;
            };
            const auto toQuad = [&](auto warp, int kind) {
                Picture dst = empty;
                warp(src, src.size, src.step, src.all(), from.at, dst, dst.step, dst.all(), to.at, kind | smooth);
                return dst;
            };
            // The context takes the same matrices but calls its cubic kind by another constant,
            // and gets no smooth flag. Its direction tells whether the matrix leads from source to
            // destination or back.
            const auto withContext = [&](const Matrix& matrix, int direction, int kind) {
                return warped({.form = src.form,
                               .interpolation = kind == lagrange ? cubic : kind,
                               .srcSize = src.size,
                               .dstSize = size,
                               .matrix = matrix,
                               .direction = direction,
                               .border = BorderKindInMemorySides},
                              src);
            };
            for (const int kind : {nearest, linear, lagrange}) {
                const std::pair<const char*, Picture> made[] = {
                    {"affine", by(qraiWarpAffine_32f_C1R, c.affine, kind)},
                    {"affine, back", by(qraiWarpAffineBack_32f_C1R, b.affine, kind)},
                    {"affine, quads", toQuad(qraiWarpAffineQuad_32f_C1R, kind)},
                    {"perspective", by(qraiWarpPerspective_32f_C1R, c.perspective, kind)},
                    {"perspective, back", by(qraiWarpPerspectiveBack_32f_C1R, b.perspective, kind)},
                    {"perspective, quads", toQuad(qraiWarpPerspectiveQuad_32f_C1R, kind)},
                    {"bilinear", by(qraiWarpBilinear_32f_C1R, c.bilinear, kind)},
                    {"bilinear, back", by(qraiWarpBilinearBack_32f_C1R, b.bilinear, kind)},
                    {"bilinear, quads", toQuad(qraiWarpBilinearQuad_32f_C1R, kind)},
                    {"context", withContext(there, WarpDirectionForward, kind)},
                    {"context, back", withContext(back, WarpDirectionBackward, kind)},
                };
                // The tolerance absorbs what tiny errors of position do to interpolated values; a
                // pixel still at 0 is off by at least 100.
                for (const auto& [name, dst] : made)
                    EXPECT_TRUE(similar(dst, expected, 1e-3)) << name << ", " << quarters << " quarters, kind " << kind;
            }
        }
}

TEST(WholePictures, HoldThePixelsOnTheirSlantedSidesInTilesToo)
{
    // Turned by an angle of the triangle with the sides 3, 4 and 5, so that the sides pass through every fifth pixel.
    const Picture src = coordinates({41, 31}, &Point::x);
    // The cosine is 4/5 and the sine 3/5, so the way back from a destination pixel is a fraction
    // with denominator 5.
    const double angle = std::atan2(3, 4);
    const Coefficients there(turn<double>(angle, centreOf(src.size), {25, 20})), back(turn<double>(-angle, {25, 20}, centreOf(src.size)));
    // The source holds its columns, 0 to 40, so -1 can only mean that nothing was written.
    Picture expected(src.form, {50, 40}, Values{-1});
    for (int y = 0; y < 40; ++y)
        for (int x = 0; x < 50; ++x) {
            // These are five times the distances from the source's centre along its x and y. In
            // integers the comparison with 5 * 20 and 5 * 15 is exact, also on the sides: (41, 32)
            // gives across = 64 + 36 = 100, so it belongs to the picture and holds 40.
            const int across = 4 * (x - 25) + 3 * (y - 20), down = 4 * (y - 20) - 3 * (x - 25);
            if (std::abs(across) <= 5 * 20 && std::abs(down) <= 5 * 15) expected.set(x, y, 0, across / 5.0 + 20);
        }

    // Each tile size divides 50 x 40 evenly. The whole picture, single rows, single columns and
    // single pixels must all agree on which pixels lie within the sides, wherever a tile begins.
    for (const RoiSize tile : {RoiSize{50, 40}, RoiSize{50, 1}, RoiSize{1, 40}, RoiSize{1, 1}}) {
        Picture forward(src.form, expected.size, Values{-1}), backward = forward;
        for (int y = 0; y < 40; y += tile.height)
            for (int x = 0; x < 50; x += tile.width) {
                const ImageRect part{x, y, tile.width, tile.height};
                // The tile is passed as the destination region while the matrix stays the same, so
                // coordinates still count from the whole picture's origin. Without smooth, pixels
                // beyond the sides keep their -1 instead of fading.
                qraiWarpAffine_32f_C1R(src, src.size, src.step, src.all(), forward, forward.step, part, there.affine, linear);
                qraiWarpBilinearBack_32f_C1R(src, src.size, src.step, src.all(), backward, backward.step, part, back.bilinear, linear);
            }
        EXPECT_TRUE(similar(forward, expected, 1e-5)) << tile.width << " x " << tile.height;
        EXPECT_TRUE(similar(backward, expected, 1e-5)) << tile.width << " x " << tile.height;
    }
}

TEST(WholePictures, KeepTheirEdgesHoweverFarTheyAreReduced)
{
    // The first or the last pixel of the destination lies 0.9 pixels outside the source.
    Picture src({f32, c1}, {2001, 8}, Values{200});
    for (int y = 0; y < 8; ++y) {
        // The edge columns differ from the 200 between them, so the result also shows whether a
        // neighbour was mixed in.
        src.set(0, y, 0, 10);
        src.set(2000, y, 0, 20);
    }
    for (const bool isFirst : {true, false})
        for (const double shear : {0.0, 1e-9}) {  // a shear parts the rows, which otherwise share their columns
            // Going back, pixel 0 comes from -9e-4 / 1e-3 = -0.9, and pixel 2 from 2.0009 / 1e-3 =
            // 2000.9. In the destination the miss is only 9e-4, less than the slack of 2^-10,
            // about 9.8e-4. The slack must therefore be measured there, not in the source.
            const Matrix reduced{{{1e-3, shear, isFirst ? 9e-4 : -9e-4}, {0, 1, 0}}};
            const auto edgeOf = [&](const Picture& dst) { return dst.at(isFirst ? 0 : 2, 3); };
            for (const int kind : {nearest, linear, lagrange, catmullRom}) {
                const Picture dst(src.form, {3, 8}, Values{0});
                qraiWarpAffine_32f_C1R(src, src.size, src.step, src.all(), dst, dst.step, dst.all(), Coefficients(reduced).affine, kind);
                // The value must be exactly that of the edge column for every kind: the position
                // is drawn back onto the edge, not extrapolated. A lost pixel would read 0.
                EXPECT_EQ(edgeOf(dst), isFirst ? 10 : 20) << "kind " << kind;
            }
            // The context must keep the same edge pixels under the same matrix.
            for (const int interpolation : {nearest, linear, cubic}) {
                const Warp warp{.form = src.form,
                                .interpolation = interpolation,
                                .srcSize = src.size,
                                .dstSize = {3, 8},
                                .matrix = reduced,
                                .direction = WarpDirectionForward,
                                .border = BorderKindInMemorySides};
                EXPECT_EQ(edgeOf(warped(warp, src)), isFirst ? 10 : 20) << warp;
            }
        }
}
