/*
 * Holds the perspective warps to pictures filled by slow reference code, bit for bit. The random
 * tests make a scene and a matrix, let the library write to the scene's destination, and have
 * fillBy write the expected picture from the matrix that leads back to the source. As both
 * pictures start from the same noise, the comparison also shows pixels that were written but had
 * to stay. The other tests use small matrices whose results can be worked out by hand.
 */
#include "warp/reference.hpp"

using namespace qrai::test;

namespace {

using Values = std::vector<double>;

const auto forward = ANY_FORM(UP_TO_32F(qraiWarpPerspective));
const auto back = ANY_FORM(UP_TO_32F(qraiWarpPerspectiveBack));
const auto byQuads = ANY_FORM(UP_TO_32F(qraiWarpPerspectiveQuad));

struct Matrix {
    double at[3][3];
};

Matrix fitted(ImageRect rect, const Corners& quad)
{
    Matrix m;
    EXPECT_EQ(qraiGetPerspectiveTransform(rect, quad.at, m.at), StatusOk);
    return m;
}

// This is the inverse times the determinant. The common factor drops out when fillBy divides by w:
// doubling x has the adjugate diag(1, 2, 2), which takes column 4 to 4 / 2 = 2.
Matrix adjugateOf(const Matrix& m)
{
    const auto& c = m.at;
    return {{{c[1][1] * c[2][2] - c[2][1] * c[1][2], c[2][1] * c[0][2] - c[0][1] * c[2][2], c[0][1] * c[1][2] - c[1][1] * c[0][2]},
             {c[1][2] * c[2][0] - c[1][0] * c[2][2], c[2][2] * c[0][0] - c[0][2] * c[2][0], c[0][2] * c[1][0] - c[1][2] * c[0][0]},
             {c[1][0] * c[2][1] - c[1][1] * c[2][0], c[2][0] * c[0][1] - c[2][1] * c[0][0], c[0][0] * c[1][1] - c[0][1] * c[1][0]}}};
}

/// Positions outside the source's region leave their pixels alone.
void fillBy(Scene& s, const Corners& quad, const Matrix& backward, int kind)
{
    const auto rows = rowsOf(quad, s.dstRoi);
    const Values xs = runningValues(rows, backward.at[0]), ys = runningValues(rows, backward.at[1]),
                 ws = runningValues(rows, backward.at[2]);
    // The index counts pixels through the rows in the order in which runningValues stored them.
    // Multiplying by the reciprocal is not the same as dividing: 49 * (1 / 49.0) is a little less
    // than 1, and such a bit can show in the result. Where w is 0 the position is infinite or NaN,
    // so contains turns it down.
    const auto position = [&](int i) {
        const Point p{xs[i] * (1 / ws[i]), ys[i] * (1 / ws[i])};
        return contains(s.srcRoi, p) ? p : Point{notANumber, 0};
    };
    fill(s.expected, s.src, rows, position, kind, true);
}

}  // namespace

TEST(WarpPerspective, ForwardAndBack)
{
    Random random;
    for (const Form form : formsUpTo(f32))
        for (const int kind : {nearest, linear, lagrange, catmullRom}) {
            Scene s(form, random);
            const Corners quad = Scene::quadAbout(s.dstRoi, 0.2, random);
            const Matrix m = fitted(s.srcRoi, quad), backward = adjugateOf(m);
            // Copied before the first call writes to the scene, so that the backward warp starts
            // from the same noise and can share its expected picture.
            Picture again = s.dst;
            ASSERT_EQ(forward(form, s.src, s.src.size, s.src.step, s.srcRoi, s.dst, s.dst.step, s.dstRoi, m.at, kind), StatusOk);
            fillBy(s, quad, backward, kind);
            ASSERT_TRUE(identical(s.dst, s.expected)) << "kind " << kind;

            if (kind == catmullRom) continue;
            // The expected picture was filled without regard to the smooth flag, so the flag must
            // change nothing here.
            ASSERT_EQ(back(form, s.src, s.src.size, s.src.step, s.srcRoi, again, s.dst.step, s.dstRoi, backward.at, kind | smooth),
                      StatusOk);
            ASSERT_TRUE(identical(again, s.expected)) << "kind " << kind;
        }
}

TEST(WarpPerspective, QuadsWarpWhatLiesInBoth)
{
    Random random;
    for (const Form form : formsUpTo(f32))
        for (const double outward : {0.0, 0.2}) {
            Scene s(form, random);
            const Corners from = Scene::quadAbout(s.srcRoi, outward, random), to = Scene::quadAbout(s.dstRoi, 0.2, random);
            ASSERT_EQ(byQuads(form, s.src, s.src.size, s.src.step, s.srcRoi, from.at, s.dst, s.dst.step, s.dstRoi, to.at, linear),
                      StatusOk);

            // Both quads are fitted to the same small rectangle. The way back from the destination
            // leads through it: b goes from the second quad to the rectangle, and a from there to
            // the first quad.
            const Matrix a = fitted({0, 0, 2, 2}, from), b = adjugateOf(fitted({0, 0, 2, 2}, to));
            Matrix backward{};
            // One loop for the three of a matrix product: i / 9 is the row, i / 3 % 3 the column
            // and i % 3 the term. At i = 14 it adds a[1][2] * b[2][1] to backward[1][1]. The sums
            // need the zeros that backward starts with.
            for (int i = 0; i < 27; ++i) backward.at[i / 9][i / 3 % 3] += a.at[i / 9][i % 3] * b.at[i % 3][i / 3 % 3];
            fillBy(s, to, backward, linear);
            ASSERT_TRUE(identical(s.dst, s.expected));
        }
}

TEST(WarpPerspective, BackTakesTheHorizon)
{
    Random random;
    // Destination row y comes from source row (2y + 7) / (0.25y + 1): row 0 from 7, row 4 from
    // 7.5, nearing 8 but not reaching it. Regions of 8, 9 and 10 rows thus end before, on and
    // behind the horizon.
    const Matrix ground{{{0.25, 0, 1}, {0, 2, 7}, {0, 0.25, 1}}};  // its horizon is row 8 of the source
    const std::pair<Matrix, int> matricesAndRows[] = {
        {{{{0.1, 2, 3}, {0, 1, 3}, {0, 0.3, 1}}}, 9},           // the horizon crosses the source
        {{{{-0.2, 0.1, 10}, {-0.1, 1, 1}, {-0.02, 0, 1}}}, 9},  // all four corners of the destination come from it, but not its middle
        {{{{0.1, -1, -7}, {0, -0.5, 0}, {-0.02, 0, 1}}}, 9},    // its middle does, and all four corners come from the left of it
        {ground, 8},
        {ground, 9},
        {ground, 10},
    };
    for (const auto& [m, rows] : matricesAndRows) {
        Scene s({u8, c3}, random);
        s.srcRoi = {0, 0, 20, rows};
        s.dstRoi = {0, 0, 135, 7};
        ASSERT_EQ(qraiWarpPerspectiveBack_8u_C3R(s.src, s.src.size, s.src.step, s.srcRoi, s.dst, s.dst.step, s.dstRoi, m.at, linear),
                  StatusOk);
        // The expected picture is still the noise here, so this proves that the warp wrote
        // something; otherwise a case that fills no pixel would pass unnoticed.
        EXPECT_FALSE(identical(s.dst, s.expected));
        fillBy(s, cornersOf(s.dstRoi), m, linear);
        EXPECT_TRUE(identical(s.dst, s.expected)) << m.at[0][0] << ", " << rows << " rows";
    }
}

// The second matrix has finite entries, but its adjugate needs 1e200 * 1e200, which is beyond the
// largest double, about 1.8e308.
TEST(WarpPerspective, BackRefusesWhatSendsACornerNowhere)
{
    const Matrix matrices[] = {
        {{{1, 0, 1}, {0, 1, 0}, {1, 0, 1}}},          // singular: everything comes from column 1
        {{{1, 0, 1e200}, {1e200, 1, 0}, {0, 0, 1}}},  // its inverse overflows
    };
    const uint8_t src[25] = {};
    uint8_t dst[25];
    for (const Matrix& m : matrices)
        EXPECT_EQ(qraiWarpPerspectiveBack_8u_C1R(src, {5, 5}, 5, {1, 0, 4, 5}, dst, 5, {0, 0, 5, 5}, m.at, linear), StatusCoefficientsBad)
            << &m - matrices;
}

TEST(WarpPerspective, SumsLinearTermsFromTheCorner)
{
    // The affine warps, which sum by rows, get 35 here.
    const Picture src({u16, c1}, {2, 2}, Values{0, 90, 0, 10}), dst(src.form, {1, 1}, Values{0});
    // The pixel comes from column 0.7, row 0.5. The corner's way adds -80 * 0.7 * 0.5 = -28 and 90
    // * 0.7, which in doubles is just below 63. The sum stays just below 35, and 16-bit results of
    // linear interpolation are cut, not rounded.
    const double shift[3][3] = {{1, 0, 0.7}, {0, 1, 0.5}, {0, 0, 1}};
    EXPECT_EQ(qraiWarpPerspectiveBack_16u_C1R(src, src.size, src.step, src.all(), dst, dst.step, dst.all(), shift, linear), StatusOk);
    EXPECT_EQ(dst.at(0, 0), 34);
}

TEST(WarpPerspective, SmallSourcesGetSimplerKinds)
{
    const Picture src({u8, c1}, {3, 2}, Values{10, 11, 30}), column(src.form, {1, 2}, Values{5, 9});
    Picture dst(src.form, {5, 1}, Values{0}), high(src.form, {2, 3}, Values{0});
    // Three columns are too few for four taps, so the first call gets linear values: column 1
    // comes from 0.5, and 10.5 rounds to 11. One column is too few even for that, so the second
    // call takes the nearest pixel: row 1 comes from 0.5 and gets 9. Its right column lies outside
    // the source and stays 0.
    const double twice[3][3] = {{2, 0, 0}, {0, 1, 0}, {0, 0, 1}}, half[3][3] = {{1, 0, 0}, {0, 0.5, 0}, {0, 0, 1}};
    EXPECT_EQ(qraiWarpPerspective_8u_C1R(src, src.size, 3, src.all(), dst, 5, dst.all(), twice, catmullRom), StatusOk);
    EXPECT_EQ(dst.values(), (Values{10, 11, 11, 21, 30}));
    EXPECT_EQ(qraiWarpPerspectiveBack_8u_C1R(column, column.size, 1, column.all(), high, 2, high.all(), half, lagrange), StatusOk);
    EXPECT_EQ(high.values(), (Values{5, 0, 9, 0, 9, 0}));
}

TEST(WarpPerspective, RefusesSomeMatrices)
{
    // The first matrix passes with determinant 2, although its upper left part is singular: 1 * 4
    // - 2 * 2 = 0. Negated, it maps points alike but has determinant -2. The next two have 0 and
    // -1. The last has 1, but w = 1 - 0.25 * 4 is 0 in column 4, the region's last.
    const std::pair<Matrix, StatusCode> cases[] = {
        {{{{1, 2, 0}, {2, 4, 1}, {1, 0, 1}}}, StatusOk},
        {{{{-1, -2, 0}, {-2, -4, -1}, {-1, 0, -1}}}, StatusCoefficientsBad},
        {{{{1, 2, 0}, {2, 4, 0}, {0, 0, 1}}}, StatusCoefficientsBad},
        {{{{1, 0, 1}, {0, 1, 0}, {1, 0, 0}}}, StatusCoefficientsBad},
        {{{{1, 0, 0}, {0, 1, 0}, {-0.25, 0, 1}}}, StatusCoefficientsBad},  // two corners on the vanishing line
    };
    const uint8_t src[25] = {};
    uint8_t dst[25];
    for (const auto& each : cases)
        EXPECT_EQ(qraiWarpPerspective_8u_C1R(src, {5, 5}, 5, {1, 0, 4, 5}, dst, 5, {0, 0, 5, 5}, each.first.at, linear), each.second)
            << &each - cases;
}

TEST(WarpPerspective, Queries)
{
    Random random;
    const ImageRect rect{2, 3, 40, 50};
    const Corners quad = Scene::quadAbout({100, 200, 300, 70}, 0.2, random);
    const Matrix m = fitted(rect, quad);
    Corners found;
    EXPECT_EQ(qraiGetPerspectiveQuad(rect, found.at, m.at), StatusOk);
    for (int i = 0; i < 8; ++i) EXPECT_NEAR(found.at[i / 2][i % 2], quad.at[i / 2][i % 2], 1e-10);

    const double far[3][3] = {{1, 0, 0}, {0, 1, 0}, {0.25, 0, 1}}, vanishing[3][3] = {{1, 0, 0}, {0, 1, 0}, {-0.25, 0, 1}};
    double bound[2][2];
    // Columns 0 to 4 and rows 2 to 6 are divided by w, which grows from 1 to 2: x ends at 4 / 2 =
    // 2, and y spans 2 / 2 = 1 to 6 / 1 = 6.
    EXPECT_EQ(qraiGetPerspectiveBound({0, 2, 5, 5}, bound, far), StatusOk);
    EXPECT_EQ((Values{bound[0][0], bound[0][1], bound[1][0], bound[1][1]}), (Values{0, 1, 2, 6}));
    EXPECT_EQ(qraiGetPerspectiveBound({0, 2, 5, 5}, bound, vanishing), StatusCoefficientsBad);
    // The bound is written even though the call reports bad coefficients: in column 4 w is 0, and
    // 4 / 0 gives infinity.
    EXPECT_EQ(bound[1][0], infinity);
}
