/*
 * Compares the affine warps, the shear and the affine queries with results worked out here by
 * other means. The tests on a random Scene warp into s.dst, build s.expected from positions or a
 * second call, and want the two identical, so the order of the arithmetic counts as well. The
 * remaining tests use small pictures and numbers that can be followed by hand. The query test
 * reuses its quad and bound from call to call and depends on the order of its statements.
 */
#include "warp/reference.hpp"

#include <cfenv>

using namespace qrai::test;

namespace {

using Values = std::vector<double>;
constexpr double identity[2][3] = {{1, 0, 0}, {0, 1, 0}};

const auto forward = ANY_FORM(UP_TO_64F(qraiWarpAffine));
const auto back = ANY_FORM(UP_TO_32F(qraiWarpAffineBack));
const auto byQuads = ANY_FORM(UP_TO_32F(qraiWarpAffineQuad));
const auto shear = ANY_FORM(UP_TO_64F(qraiShear));

template <int rows, int columns> Values flat(const double (&array)[rows][columns])
{
    Values all;
    for (const auto& row : array) all.insert(all.end(), row, row + columns);
    return all;
}

// Paints the expected picture from a matrix that leads from the destination back to the source.
// The positions of all rows form one sequence and i counts through it, so xs and ys must come from
// the same rows that fill gets.
void fillBy(Scene& s, const Corners& quad, const double (&backward)[2][3], int kind)
{
    const auto rows = rowsOf(quad, s.dstRoi);
    const Values xs = runningValues(rows, backward[0]), ys = runningValues(rows, backward[1]);
    fill(
        s.expected, s.src, rows,
        [&](int i) {
            return Point{xs[i], ys[i]};
        },
        kind);
}

/// What a picture of one channel becomes in a destination of zeros.
Values warped(const Picture& src, const double (&coefficients)[2][3], RoiSize size, int interpolation, ImageRect roi = {0, 0, 99, 99})
{
    Picture dst(src.form, size, Values{0});
    // Cuts the region to the picture, so the default means all of it. For a size of 3 by 2, {1, 1,
    // 9, 1} becomes {1, 1, 2, 1}.
    roi = {roi.x, roi.y, std::min(roi.width, size.width - roi.x), std::min(roi.height, size.height - roi.y)};
    EXPECT_EQ(forward(src.form, src, src.size, src.step, src.all(), dst, dst.step, roi, coefficients, interpolation), StatusOk);
    return dst.values(src.form.channels() - 1);
}

}  // namespace

TEST(WarpAffine, ForwardSolvesItsMatrixFromTheMappedCorners)
{
    Random random;
    for (const Form form : formsUpTo(f64))
        for (const int kind : {nearest, linear, lagrange, catmullRom}) {
            Scene s(form, random);
            Corners quad = Scene::quadAbout(s.dstRoi, 0.2, random);
            double c[2][3];
            // Four random corners don't fit an affine map, yet the coefficients are filled in. The
            // next call replaces the quad by the corners these coefficients lead to, which makes
            // it a parallelogram.
            ASSERT_EQ(qraiGetAffineTransform(s.srcRoi, quad.at, c), StatusQuadNotAffine);
            ASSERT_EQ(qraiGetAffineQuad(s.srcRoi, quad.at, c), StatusOk);
            ASSERT_EQ(forward(form, s.src, s.src.size, s.src.step, s.srcRoi, s.dst, s.dst.step, s.dstRoi, c, kind), StatusOk);

            const auto& q = quad.at;
            const Point a{q[1][0] - q[0][0], q[1][1] - q[0][1]}, b{q[2][0] - q[1][0], q[2][1] - q[1][1]};
            const double det = a.x * b.y - b.x * a.y, w = s.srcRoi.width - 1, h = s.srcRoi.height - 1;
            // Cramer's rule for the place between the edges a and b, scaled to the source. With a
            // source of 5 by 3 at 0, 0 and the corners 10, 20 and 18, 20 and 18, 26, det is 8 * 6
            // = 48 and the first factor 4 * 6 / 48 = 0.5.
            double m[2][3] = {{w * b.y / det, -w * b.x / det, 1.0 * s.srcRoi.x}, {-h * a.y / det, h * a.x / det, 1.0 * s.srcRoi.y}};
            // Makes the quad's first corner land on the region's own: in the example 0 - 0.5 * 10
            // = -5, and column 18 leads to 4, the last source column.
            for (auto& row : m) row[2] = row[2] - row[0] * q[0][0] - row[1] * q[0][1];
            fillBy(s, quad, m, kind);
            ASSERT_TRUE(identical(s.dst, s.expected)) << "kind " << kind;
        }
}

TEST(WarpAffine, BackTakesItsMatrixAsItIs)
{
    Random random;
    for (const Form form : formsUpTo(f32))
        for (const int kind : {nearest, linear, lagrange}) {
            // Steps of a tenth lead close to the ties of every kind, where the last bit of a running sum shows.
            Scene s(form, random);
            const double m[2][3] = {{0.1, 0.3, 4}, {0, 0.7, 0.1}};
            s.srcRoi = {0, 1, s.src.size.width, s.src.size.height - 1};
            s.dstRoi.width = 120;
            s.dstRoi.height = 6;
            ASSERT_EQ(back(form, s.src, s.src.size, s.src.step, s.srcRoi, s.dst, s.dst.step, s.dstRoi, m, kind | smooth), StatusOk);
            // The region starts at source row 1, which 0.7 y + 0.1 reaches with row 2, at 1.5; row
            // 1 is still at 0.8. The expectation leaves smooth out, as it changes nothing
            // backward.
            fillBy(s, {{{-9, 1.5}, {200, 1.5}, {200, 20}, {-9, 20}}}, m, kind);
            ASSERT_TRUE(identical(s.dst, s.expected)) << "kind " << kind;
        }
}

TEST(WarpAffine, QuadsWarpWhatLiesInBoth)
{
    Random random;
    for (const Form form : formsUpTo(f32))
        for (const double outward : {0.0, 0.3}) {
            Scene s(form, random);
            const Corners from = Scene::quadAbout(s.srcRoi, outward, random);
            Corners to = Scene::quadAbout(s.dstRoi, 0.2, random);
            // The picture compared below is the one this call paints: quads that don't fit
            // together still warp, by the first three corners of each.
            ASSERT_EQ(byQuads(form, s.src, s.src.size, s.src.step, s.srcRoi, from.at, s.dst, s.dst.step, s.dstRoi, to.at, nearest),
                      StatusQuadNotAffine);

            // The way between the quads leads through the unit square.
            double f[2][3], t[2][3];
            // The corners of a 2 by 2 rectangle are at 0 and 1. The statuses go unchecked because
            // random quads are reported as not affine while their first three corners still decide
            // the coefficients.
            qraiGetAffineTransform({0, 0, 2, 2}, from.at, f);
            qraiGetAffineTransform({0, 0, 2, 2}, to.at, t);
            const auto across = [](const double(&out)[2][3], const double(&in)[2][3], Point p) {
                const double det = out[0][0] * out[1][1] - out[0][1] * out[1][0], x = p.x - out[0][2], y = p.y - out[1][2];
                const double u = (x * out[1][1] - y * out[0][1]) / det, v = (y * out[0][0] - x * out[1][0]) / det;
                return Point{in[0][0] * u + in[0][1] * v + in[0][2], in[1][0] * u + in[1][1] * v + in[1][2]};
            };
            // Where the fourth source corner lands by the other three. With it the destination
            // quad fits, and the same call returns StatusOk at the end.
            const Point fourth = across(f, t, {from.at[3][0], from.at[3][1]});
            to.at[3][0] = fourth.x;
            to.at[3][1] = fourth.y;
            for (const Row row : rowsOf(to, s.dstRoi))
                fill(
                    s.expected, s.src, {row},
                    [&](int i) {
                        // The source quad can reach beyond the source's region. A position out
                        // there becomes NaN, for a pixel that keeps its value.
                        const Point p = across(t, f, {1.0 * row.first + i, 1.0 * row.y});
                        return contains(s.srcRoi, p, 0) ? p : Point{notANumber, 0};
                    },
                    nearest);
            ASSERT_TRUE(identical(s.dst, s.expected));
            EXPECT_EQ(byQuads(form, s.src, s.src.size, s.src.step, s.srcRoi, from.at, s.dst, s.dst.step, s.dstRoi, to.at, nearest),
                      StatusOk);
        }
}

TEST(WarpAffine, KnownPictures)
{
    const Picture src({u8, c1}, {3, 2}, Values{10, 11, 30, 50, 60, 70});
    EXPECT_EQ(warped(src, identity, {4, 2}, lagrange | smooth), (Values{10, 11, 30, 0, 50, 60, 70, 0}));
    EXPECT_EQ(warped(src, {{-1, 0, 2}, {0, 1, 0}}, {3, 2}, nearest), (Values{30, 11, 10, 70, 60, 50}));
    EXPECT_EQ(warped(src, {{2, 0, 0}, {0, 1, 0}}, {5, 1}, nearest), (Values{10, 11, 11, 30, 30}));
    // Seven steps of 1 / 14 make 0.5, which must go up to pixel 1 even where the running sum falls
    // a last bit short.
    EXPECT_EQ(warped(src, {{14, 0, 0}, {0, 1, 0}}, {8, 1}, nearest), (Values{10, 10, 10, 10, 10, 10, 10, 11}));
    EXPECT_EQ(warped(src, {{2, 0, 0}, {0, 1, 0}}, {5, 1}, lagrange), (Values{10, 11, 11, 21, 30}));   // as linear
    // The edge pixels are repeated: at 0.5 the sum is (-10 + 9 * 10 + 9 * 11 - 30) / 16 = 9.3,
    // stored as 9.
    EXPECT_EQ(warped(src, {{2, 0, 0}, {0, 1, 0}}, {5, 1}, catmullRom), (Values{10, 9, 11, 21, 30}));  // as itself

    // Regions of one row, one column and one pixel; a picture that only touches the region; some that miss by a little.
    EXPECT_EQ(warped(src, identity, {3, 2}, linear, {1, 1, 9, 1}), (Values{0, 0, 0, 0, 60, 70}));
    EXPECT_EQ(warped(src, identity, {3, 2}, linear, {1, 0, 1, 9}), (Values{0, 11, 0, 0, 60, 0}));
    EXPECT_EQ(warped(src, identity, {3, 2}, linear, {1, 1, 1, 1}), (Values{0, 0, 0, 0, 60, 0}));
    EXPECT_EQ(warped(src, {{1, 0, -2}, {0, 1, 0}}, {2, 2}, linear), (Values{30, 0, 70, 0}));
    // An overhang of 9e-4 still counts as on the source, at either end. One of 1e-3 doesn't, and
    // column 0 stays 0.
    EXPECT_EQ(warped(src, {{1, 0, 9e-4}, {0, 1, 9e-4}}, {3, 2}, linear), (Values{10, 11, 30, 50, 60, 70}));
    EXPECT_EQ(warped(src, {{1, 0, -9e-4}, {0, 1, -9e-4}}, {3, 2}, linear), (Values{10, 11, 30, 50, 60, 70}));
    EXPECT_EQ(warped(src, {{1, 0, 1e-3}, {0, 1, 0}}, {3, 2}, linear), (Values{0, 11, 30, 0, 60, 70}));
    // A slant of 1e-13 counts as none: columns 0 and 3, half a pixel off the picture, aren't
    // blended although smoothing is on.
    EXPECT_EQ(warped(src, {{1, 1e-13, 0.5}, {0, 1, 0}}, {4, 2}, linear | smooth), (Values{0, 11, 21, 0, 0, 55, 65, 0}));
}

TEST(WarpAffine, SmoothsSlantedEdges)
{
    // The edges are at 1 + y / 4 and 3 + y / 4. A pixel outside gets 201 times one less its
    // distance: in row 1, column 1 is 0.25 away and gets 150.75, stored as 151, and column 4 is
    // 0.75 away and gets 50.
    const Values steep = {0, 201, 201, 201, 0,    //
                          0, 151, 201, 201, 50,   //
                          0, 101, 201, 201, 101,  //
                          0, 50,  201, 201, 151};
    Values level(20), mirrored(20);
    for (int i = 0; i < 20; ++i) {
        level[i % 5 * 4 + i / 5] = steep[i];
        mirrored[i / 5 * 5 + 4 - i % 5] = steep[i];
    }
    for (const Form form : {Form{u8, c1}, Form{u16, p4}, Form{u8, c3}}) {
        const Picture high(form, {3, 4}, Values{201}), wide(form, {4, 3}, Values{201});
        EXPECT_EQ(warped(high, {{1, 0.25, 1}, {0, 1, 0}}, {5, 4}, linear | smooth), steep) << form;
        EXPECT_EQ(warped(high, {{-1, -0.25, 3}, {0, 1, 0}}, {5, 4}, linear | smooth), mirrored) << form;
        EXPECT_EQ(warped(wide, {{1, 0, 0}, {0.25, 1, 1}}, {4, 5}, linear | smooth), level) << form;
        EXPECT_EQ(warped(high, {{0, 1, 0}, {1, 0.25, 1}}, {4, 5}, linear | smooth), level) << form;
    }

    // Alpha isn't warped, but it is smoothed.
    const Picture src({f32, ac4}, {3, 2}, Values{9});
    Picture dst(src.form, {5, 2}, Values{0, 0, 0, 0, 0, 0, 0, 0, 8, 0});
    EXPECT_EQ(qraiShear_32f_AC4R(src, src.size, src.step, src.all(), dst, dst.step, dst.all(), 0.25, 0, 1, 0, nearest | smooth), StatusOk);
    EXPECT_EQ(dst.values(0), (Values{0, 9, 9, 9, 0, 0, 6.75, 9, 9, 2.25}));
    // Column 3 of row 1 keeps its 8, as the source's 9 isn't copied. The pixel beyond the edge
    // blends in a quarter of this neighbour, 8 * 0.25 = 2, where the colours get 9 * 0.25 = 2.25.
    EXPECT_EQ(dst.values(3), (Values{0, 0, 0, 0, 0, 0, 0, 0, 8, 2}));
}

TEST(WarpAffine, TakesImagesUpsideDownAndRegionsWithoutEnd)
{
    Random random;
    const Picture src({u8, c1}, {90, 5}, random);
    Picture dst(src.form, src.size, random);
    const uint8_t* const lastRow = static_cast<const uint8_t*>(src) + 4 * src.step;
    // 1 + INT32_MAX is more than an int holds, so the ends can't be summed as int. The call isn't
    // told the destination's size; under the identity it is the source's 90 by 5 pixels that bound
    // the writes.
    const ImageRect endless{1, 0, INT32_MAX, INT32_MAX};
    ASSERT_EQ(qraiWarpAffine_8u_C1R(lastRow, src.size, -src.step, endless, dst, dst.step, endless, identity, linear), StatusOk);
    for (int y = 0; y < 5; ++y)
        for (int x = 1; x < 90; ++x) ASSERT_EQ(dst.at(x, y), src.at(x, 4 - y));
}

#ifdef __SSE2__
TEST(WarpAffine, LeavesNoUnderflowBehind)
{
    // 1e-40 is below the smallest normal float. At 1, 1 both source coordinates are 1 / 3, so the
    // result is 4 / 9 of it, which must not be flushed to 0.
    const Picture src({f32, c1}, {2, 2}, Values{1e-40, 0});
    Picture dst(src.form, {4, 4}, Values{0});
    const double thrice[2][3] = {{3, 0, 0}, {0, 3, 0}};
    std::feclearexcept(FE_UNDERFLOW);
    EXPECT_EQ(qraiWarpAffine_32f_C1R(src, src.size, src.step, src.all(), dst, dst.step, dst.all(), thrice, linear), StatusOk);
    EXPECT_FALSE(std::fetestexcept(FE_UNDERFLOW));
    EXPECT_GT(dst.at(1, 1), 0);
}
#endif

TEST(Shear, IsAnAffineWarp)
{
    Random random;
    for (const Form form : formsUpTo(f64)) {
        Scene s(form, random);
        // The shears multiply to at most 0.4 in size, so the determinant, one less their product,
        // stays at 0.6 or more.
        const double c[2][3] = {{1, random.real(-2, 2), 30.3}, {random.real(-0.2, 0.2), 1, -1.7}};
        ASSERT_EQ(forward(form, s.src, s.src.size, s.src.step, s.srcRoi, s.expected, s.dst.step, s.dstRoi, c, linear | smooth), StatusOk);
        ASSERT_EQ(shear(form, s.src, s.src.size, s.src.step, s.srcRoi, s.dst, s.dst.step, s.dstRoi, c[0][1], c[1][0], c[0][2], c[1][2],
                        linear | smooth),
                  StatusOk);
        ASSERT_TRUE(identical(s.dst, s.expected));
    }
}

TEST(WarpAffine, Queries)
{
    double quad[4][2], bound[2][2], c[2][3];
    const double turned[2][3] = {{0, -2, 20}, {1, 0, 0.5}};
    EXPECT_EQ(qraiGetAffineQuad({2, 3, 4, 5}, quad, turned), StatusOk);
    EXPECT_EQ(flat(quad), (Values{14, 2.5, 14, 5.5, 6, 5.5, 6, 2.5}));
    EXPECT_EQ(qraiGetAffineBound({2, 3, 4, 5}, bound, turned), StatusOk);
    EXPECT_EQ(flat(bound), (Values{6, 2.5, 14, 5.5}));
    quad[3][0] += 9e-4;
    EXPECT_EQ(qraiGetAffineTransform({2, 3, 4, 5}, quad, c), StatusOk);
    EXPECT_EQ(flat(c), flat(turned));
    quad[3][0] = 5;
    EXPECT_EQ(qraiGetAffineTransform({2, 3, 4, 5}, quad, c), StatusQuadNotAffine);
    EXPECT_EQ(flat(c), flat(turned));
    // From here each call adds a fault and shows which one is reported: a null pointer before a
    // bad size, that before a bad quad, then a source too small, and last a quad that isn't
    // affine.
    EXPECT_EQ(qraiGetAffineTransform({2, 3, 1, 5}, quad, c), StatusSourceTooSmall);
    std::swap(quad[1], quad[2]);
    EXPECT_EQ(qraiGetAffineTransform({2, 3, 1, 5}, quad, c), StatusQuadBad);
    EXPECT_EQ(qraiGetAffineTransform({2, -1, 1, 5}, quad, c), StatusBadSize);
    EXPECT_EQ(qraiGetAffineTransform({2, -1, 1, 5}, quad, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiGetAffineQuad({2, -1, 1, 5}, quad, nullptr), StatusNullPointer);

    EXPECT_EQ(qraiGetAffineBound({10, 0, INT32_MAX, 2}, bound, identity), StatusOk);
    EXPECT_EQ(bound[1][0], 0x1p31 + 8);

    EXPECT_EQ(qraiGetShearQuad({0, 0, 4, 3}, quad, 1, 0, 0, 7), StatusOk);
    EXPECT_EQ(flat(quad), (Values{0, 7, 3, 7, 5, 9, 2, 9}));
    // The determinant is 1 - 2 * 0.5 = 0, but the bound is still filled in: x goes up to 3 + 2 * 2
    // + 1 = 8.
    EXPECT_EQ(qraiGetShearBound({0, 0, 4, 3}, bound, 2, 0.5, 1, 0), StatusCoefficientsBad);
    EXPECT_EQ(flat(bound), (Values{1, 0, 8, 3.5}));
    EXPECT_EQ(qraiGetShearQuad({0, 0, 4, 3}, quad, 0, 0, notANumber, 1), StatusCoefficientsBad);
    EXPECT_EQ(quad[2][1], 3);
}
