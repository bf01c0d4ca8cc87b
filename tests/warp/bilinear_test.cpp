/*
 * Checks the bilinear warps against positions that are found pixel by pixel. The forward map has
 * no simple inverse, so the tests solve it with Newton's method and compare within a tolerance.
 * Where the positions are plain running sums, the same sums are repeated here and the pictures
 * must be identical. Warps between quads are followed through the unit square: from the
 * destination into it, and from there into the source.
 */
#include "warp/reference.hpp"

using namespace qrai::test;

namespace {

using Values = std::vector<double>;

const auto forward = ANY_FORM(UP_TO_32F(qraiWarpBilinear));
const auto back = ANY_FORM(UP_TO_32F(qraiWarpBilinearBack));
const auto byQuads = ANY_FORM(UP_TO_32F(qraiWarpBilinearQuad));

// Wraps the array so that it can be returned and copied; each row holds the factors of xy, x, y
// and 1.
struct Coefficients {
    double at[2][4];
};

Coefficients fitted(ImageRect rect, const Corners& quad)
{
    Coefficients c;
    // EXPECT rather than ASSERT, as the latter returns without a value and can't be used in a
    // function that has one.
    EXPECT_EQ(qraiGetBilinearTransform(rect, quad.at, c.at), StatusOk);
    return c;
}

Point mapped(const Coefficients& c, Point p)
{
    const auto value = [&](const double* form) { return form[0] * p.x * p.y + form[1] * p.x + form[2] * p.y + form[3]; };
    return {value(c.at[0]), value(c.at[1])};
}

/// The point of the rectangle that lands on the target, by more of Newton's steps than it takes.
Point solved(const Coefficients& c, ImageRect rect, Point target)
{
    // Starts at the middle of the rectangle, so that the search begins inside it whatever the
    // target is.
    Point p{rect.x + (rect.width - 1) / 2.0, rect.y + (rect.height - 1) / 2.0};
    for (int step = 0; step < 12; ++step) {
        const Point now = mapped(c, p), off{target.x - now.x, target.y - now.y};
        // How the mapped point moves with x and with y. Both depend on p because of the product
        // term and are taken anew in each step; the next position follows by Cramer's rule.
        const Point byX{c.at[0][0] * p.y + c.at[0][1], c.at[1][0] * p.y + c.at[1][1]};
        const Point byY{c.at[0][0] * p.x + c.at[0][2], c.at[1][0] * p.x + c.at[1][2]};
        const double det = byX.x * byY.y - byX.y * byY.x;
        p = {p.x + (off.x * byY.y - off.y * byY.x) / det, p.y + (byX.x * off.y - byX.y * off.x) / det};
    }
    return p;
}

void fillWithin(Picture& dst, const Picture& src, const Corners& quad, ImageRect region, const std::function<Point(Point)>& position,
                int kind)
{
    // Hands fill a single row at a time, so i counts from row.first. Each position comes from its
    // pixel alone and not from a running sum, which is why the callers compare with similar.
    for (const Row row : rowsOf(quad, region))
        fill(
            dst, src, {row},
            [&](int i) {
                return position({1.0 * row.first + i, 1.0 * row.y});
            },
            kind);
}

/// Positions that are right to ten digits give floats that are right to the last but one.
constexpr double closely = 1e-4;

}  // namespace

TEST(WarpBilinear, ForwardInvertsEveryShape)
{
    Random random;
    for (const Form form : formsUpTo(f32))
        for (int shape = 0; shape < 4; ++shape) {
            // No parallel edges, the first pair, the second one, or both but for a product term that is next to nothing.
            Scene s(form, random);
            Corners quad = Scene::quadAbout(s.dstRoi, 0.1, random);
            auto& q = quad.at;
            for (int axis = 0; axis < 2; ++axis) {
                if (shape == 1) q[3][axis] = q[2][axis] + 0.7 * (q[0][axis] - q[1][axis]);
                // The left edge becomes parallel to the right one, at 0.7 of its length for shape
                // 2. At full length, for shape 3, the quad is a parallelogram.
                if (shape >= 2) q[3][axis] = q[0][axis] + (shape == 2 ? 0.7 : 1) * (q[2][axis] - q[1][axis]);
            }
            Coefficients c = fitted(s.srcRoi, quad);
            // Too small to move a point, but not 0: without any product term the call would be an
            // affine warp and this path would go untested.
            if (shape == 3) c.at[0][0] = 1e-300;

            const int kind = form.type == f32 && shape % 2 ? lagrange : form.type == u16 ? nearest : linear;
            ASSERT_EQ(forward(form, s.src, s.src.size, s.src.step, s.srcRoi, s.dst, s.dst.step, s.dstRoi, c.at, kind), StatusOk);
            fillWithin(
                s.expected, s.src, quad, s.dstRoi, [&](Point p) { return solved(c, s.srcRoi, p); }, kind);
            ASSERT_TRUE(similar(s.dst, s.expected, closely)) << "shape " << shape;
        }
}

TEST(WarpBilinear, ForwardSumsFromTheCorner)
{
    Random random;
    for (const Form form : formsUpTo(f32)) {
        // Whole corners and a scale of 10 make the positions plain running sums, and many results ties.
        const Picture src(form, {16, 4}, random);
        Picture dst(form, {151, 31}, random), expected = dst;
        // The source's spans of 15 and 3 pixels become 150 and 30, hence the destination of 151 by
        // 31. Going back, each pixel is a step of 0.1, and the rows and columns in the middle
        // between two source pixels give the ties.
        const double c[2][4] = {{1e-300, 10, 0, 0}, {0, 0, 10, 0}};
        ASSERT_EQ(forward(form, src, src.size, src.step, src.all(), dst, dst.step, dst.all(), c, linear), StatusOk);
        const auto rows = rowsOf(cornersOf(dst.all()), dst.all());
        const Values xs = runningValues(rows, {0.1, 0, 0}), ys = runningValues(rows, {0, 0.1, 0});
        fill(
            expected, src, rows,
            [&](int i) {
                return Point{xs[i], ys[i]};
            },
            linear, true);
        ASSERT_TRUE(identical(dst, expected));
    }
}

TEST(WarpBilinear, EdgesThatAreParallelButForNoise)
{
    const double noise = 1.2246467991473532e-16;
    const Coefficients turns[] = {
        {{{1e-4, -1, -noise, 70.5}, {0, noise, -1, 50.5}}}, {{{1e-4, -1.5 * noise, -1, 70.5}, {0, 1, -1.5 * noise, 0.5}}},
        {{{1e-17, 0, 1.1, 3.5}, {-2e-17, -1.1, 0, 60.3}}},  {{{1e-3, 1, 0, 3.5}, {1e-13, 1e-9, 1, 0.3}}},
        {{{0, 1, noise, 3.5}, {0, -noise, 1, 0.3}}},        {{{0, -1, 0, 60.3}, {0, noise, -1, 50.5}}},
    };
    const RoiSize size{50, 40};
    for (const Coefficients& c : turns)
        for (const auto axis : {&Point::x, &Point::y}) {
            const Picture src = coordinates(size, axis);
            Picture dst(src.form, {75, 65}, Values{-1}), between = dst, expected = dst;
            Corners quad;
            // The quad must be taken from the coefficients before the corners are turned below,
            // since fillWithin uses it in its first order.
            ASSERT_EQ(qraiGetBilinearQuad(src.all(), quad.at, c.at), StatusOk);
            ASSERT_EQ(qraiWarpBilinear_32f_C1R(src, size, src.step, src.all(), dst, dst.step, dst.all(), c.at, linear), StatusOk);
            fillWithin(
                expected, src, quad, dst.all(), [&](Point p) { return solved(c, src.all(), p); }, linear);
            EXPECT_TRUE(similar(dst, expected, 1e-5)) << &c - turns;

            // The same through the unit square: both quads start at another corner.
            Corners from = cornersOf(src.all());
            // Three swaps move the first corner to the end: 0, 1, 2, 3 becomes 1, 2, 3, 0. Both
            // quads turn alike, so each corner keeps its partner and the map between them stays
            // the same.
            for (int i = 0; i < 3; ++i) {
                std::swap(from.at[i], from.at[i + 1]);
                std::swap(quad.at[i], quad.at[i + 1]);
            }
            ASSERT_EQ(qraiWarpBilinearQuad_32f_C1R(src, size, src.step, src.all(), from.at, between, dst.step, dst.all(), quad.at, linear),
                      StatusOk);
            EXPECT_TRUE(similar(between, expected, 1e-5)) << &c - turns;
        }
}

TEST(WarpBilinear, BackSumsItsPositions)
{
    Random random;
    for (const Form form : formsUpTo(f32))
        for (const int kind : {nearest, linear, lagrange}) {
            Scene s(form, random);
            const Coefficients c = fitted(s.dstRoi, Scene::quadAbout(s.srcRoi, random.between(0, 1) * 0.2, random));
            // Regions of a single column, 1 by 4, or of a single row, 60 by 1.
            if (form.layout == c3) s.dstRoi = {70, 3, kind == linear ? 1 : 60, kind == linear ? 4 : 1};
            ASSERT_EQ(back(form, s.src, s.src.size, s.src.step, s.srcRoi, s.dst, s.dst.step, s.dstRoi, c.at, kind | smooth), StatusOk);

            const auto [left, top, width, height] = s.dstRoi;
            // Along a row the position is slope * x + start, and both change linearly from row to
            // row. They are summed up rather than multiplied out for each row, as the results must
            // agree to the last bit.
            Point slope{c.at[0][0] * top + c.at[0][1], c.at[1][0] * top + c.at[1][1]};
            Point start{c.at[0][2] * top + c.at[0][3], c.at[1][2] * top + c.at[1][3]};
            for (int y = top; y < top + height; ++y) {
                Point next{slope.x * left + start.x, slope.y * left + start.y};
                // Ignores its index and moves on with each call, so fill has to ask once per
                // pixel, from left to right.
                const auto position = [&](int) {
                    const Point p = std::exchange(next, {next.x + slope.x, next.y + slope.y});
                    return contains(s.srcRoi, p) ? p : Point{notANumber, 0};
                };
                fill(s.expected, s.src, {{y, left, left + width - 1}}, position, kind);
                slope = {slope.x + c.at[0][0], slope.y + c.at[1][0]};
                start = {start.x + c.at[0][2], start.y + c.at[1][2]};
            }
            ASSERT_TRUE(identical(s.dst, s.expected)) << "kind " << kind;
        }
}

TEST(WarpBilinear, QuadsOnEveryPath)
{
    Random random;
    for (const Form form : formsUpTo(f32))
        for (int path = 0; path < 5; ++path) {
            // Any quads; a box in the destination; each within the source's region and beyond it; a box in the source.
            Scene s(form, random);
            const Corners from = path == 4 ? cornersOf(s.srcRoi) : Scene::quadAbout(s.srcRoi, path % 2 * 0.2, random);
            // Paths 2 and 3 have the upright box. Its edges lie between pixels, so the first row
            // painted is 3, the first below 2.2.
            const Corners to =
                path / 2 == 1 ? Corners{{{-3.5, 2.2}, {120.7, 2.2}, {120.7, 30}, {-3.5, 30}}} : Scene::quadAbout(s.dstRoi, 0.1, random);
            const int kind = form.type == u16 ? nearest : linear;
            ASSERT_EQ(byQuads(form, s.src, s.src.size, s.src.step, s.srcRoi, from.at, s.dst, s.dst.step, s.dstRoi, to.at, kind), StatusOk);

            const ImageRect unit{0, 0, 2, 2};
            const Coefficients toSource = fitted(unit, from), toDestination = fitted(unit, to);
            const auto position = [&](Point pixel) {
                // Solves for the pixel's place in the unit square and maps it on into the source.
                // Places beyond the source's region become NaN, for pixels that keep their value.
                const Point p = mapped(toSource, solved(toDestination, unit, pixel));
                return contains(s.srcRoi, p) ? p : Point{notANumber, 0};
            };
            fillWithin(s.expected, s.src, to, s.dstRoi, position, kind);
            ASSERT_TRUE(similar(s.dst, s.expected, closely)) << "path " << path;
        }
}

TEST(WarpBilinear, WithoutAProductTermItIsAffine)
{
    Random random;
    Scene s({f32, c3}, random);
    // Minus zero counts as no product term too, so the same coefficients without the first column
    // must give the same picture.
    const double c[2][4] = {{-0.0, 1.3, 0.2, 4}, {0, -0.1, 0.9, 1}}, m[2][3] = {{1.3, 0.2, 4}, {-0.1, 0.9, 1}};
    EXPECT_EQ(qraiWarpBilinear_32f_C3R(s.src, s.src.size, s.src.step, s.srcRoi, s.dst, s.dst.step, s.dstRoi, c, catmullRom), StatusOk);
    EXPECT_EQ(qraiWarpAffine_32f_C3R(s.src, s.src.size, s.src.step, s.srcRoi, s.expected, s.dst.step, s.dstRoi, m, catmullRom), StatusOk);
    EXPECT_TRUE(identical(s.dst, s.expected));
    // A source step of 0 is accepted by both functions, and they must still agree.
    EXPECT_EQ(qraiWarpBilinearBack_32f_C3R(s.src, s.src.size, 0, s.srcRoi, s.dst, s.dst.step, s.dstRoi, c, linear), StatusOk);
    EXPECT_EQ(qraiWarpAffineBack_32f_C3R(s.src, s.src.size, 0, s.srcRoi, s.expected, s.dst.step, s.dstRoi, m, linear), StatusOk);
    EXPECT_TRUE(identical(s.dst, s.expected));
    EXPECT_EQ(qraiWarpBilinear_32f_C3R(nullptr, s.src.size, 0, s.srcRoi, s.dst, s.dst.step, s.dstRoi, c, linear), StatusBadStep);
}

TEST(WarpBilinear, RefusesFolds)
{
    // Maps the corners to 0, 0 and 1, 0 and 0, 1 and 1, 1: the last two have changed places, so
    // two sides cross in the middle. The query still fills in this quad along with its status.
    const double crossing[2][4] = {{-2, 1, 1, 0}, {0, 0, 1, 0}};
    const uint8_t src[4] = {};
    uint8_t dst[4];
    const ImageRect all{0, 0, 2, 2};
    EXPECT_EQ(qraiWarpBilinear_8u_C1R(src, {2, 2}, 2, all, dst, 2, all, crossing, linear), StatusCoefficientsBad);
    EXPECT_EQ(qraiWarpBilinearBack_8u_C1R(src, {2, 2}, 2, all, dst, 2, all, crossing, linear), StatusCoefficientsBad);

    double quad[4][2];
    EXPECT_EQ(qraiGetBilinearQuad(all, quad, crossing), StatusCoefficientsBad);
    EXPECT_EQ((Values{quad[2][0], quad[2][1], quad[3][0], quad[3][1]}), (Values{0, 1, 1, 1}));
}

TEST(WarpBilinear, Queries)
{
    const Corners quad{{{1, 2}, {9, 0}, {17, 20}, {-3, 10}}};
    const Coefficients c = fitted({2, 3, 5, 9}, quad);
    // The spans are 4 and 8, and the corners' x make 17 - 9 - (-3) + 1 = 12, so the product term
    // is 12 / 32 = 0.375. The factor of x is (9 - 1) / 4 - 0.375 * 3 = 0.875.
    EXPECT_EQ((Values{c.at[0][0], c.at[0][1], c.at[0][2], c.at[0][3]}), (Values{0.375, 0.875, -1.25, 0.75}));
    double bound[2][2];
    EXPECT_EQ(qraiGetBilinearBound({2, 3, 5, 9}, bound, c.at), StatusOk);
    EXPECT_EQ((Values{bound[0][0], bound[0][1], bound[1][0], bound[1][1]}), (Values{-3, 0, 17, 20}));

    Coefficients other;
    // From column 1 the last one is INT32_MAX itself. From column 2 it would be one more, beyond
    // an int, and the status changes.
    EXPECT_EQ(qraiGetBilinearTransform({1, 0, INT32_MAX, 2}, quad.at, other.at), StatusOk);
    EXPECT_EQ(qraiGetBilinearTransform({2, 0, INT32_MAX, 2}, quad.at, other.at), StatusSourceTooSmall);
    EXPECT_EQ(qraiGetBilinearTransform({0, 0, 0, 2}, quad.at, nullptr), StatusNullPointer);
}
