/*
 * Checks rotation against simpler means. Quarter turns with whole shifts must copy pixels, so a
 * loop over the source gives the expected picture. Other turns must equal, bit for bit, an affine
 * warp whose matrix is built from the library's own quad and shift queries, whether the shift or
 * the centre is given. The remaining tests pin the results of those queries and the order in which
 * faults are reported.
 */
#include "warp/reference.hpp"

#include <numbers>

using namespace qrai::test;

namespace {

const auto rotate = ANY_FORM(UP_TO_64F(qraiRotate));
const auto rotateCenter = ANY_FORM(UP_TO_64F(qraiRotateCenter));
const auto affine = ANY_FORM(UP_TO_64F(qraiWarpAffine));

}  // namespace

TEST(Rotate, QuarterTurnsCopyThePixels)
{
    Random random;
    for (const Form form : formsUpTo(f64))
        for (const int quarters : {1, 2, 3, -1, 5}) {
            // Five quarters take a tiny source of 1 to 10 pixels a side, used whole. The others
            // take 36 or more, where least / 30 is 1 and the region drops the first column and the
            // last row.
            const int least = quarters == 5 ? 1 : 36;
            const Picture src(form, {random.between(least, least + 9), random.between(least, least + 9)}, random);
            Picture dst(form, {40, 38}, random), expected = dst;
            // The width of 99 runs past the picture and counts only up to its last column.
            const ImageRect srcRoi{least / 30, 0, 99, src.size.height - least / 30}, dstRoi{1, 2, 39, 36};

            // The middle of the source lands about the middle of the destination.
            const int cos = quarters == 2 ? -1 : 0, sin = quarters == 2 ? 0 : (quarters + 4) % 4 == 1 ? 1 : -1;
            // Halving in integers keeps the shifts whole, without which the pixels would be
            // interpolated. For one quarter and a 40 x 36 source they are 2 and 40, so (20, 18)
            // lands on (20, 20).
            const int xShift = 20 - (cos * src.size.width + sin * src.size.height) / 2;
            const int yShift = 20 - (cos * src.size.height - sin * src.size.width) / 2;
            // Interpolation 3 is no valid kind, yet it must pass here: a plain copy doesn't look
            // at it.
            ASSERT_EQ(rotate(form, src, src.size, src.step, srcRoi, dst, dst.step, dstRoi, 90.0 * quarters, xShift, yShift, 3), StatusOk);
            for (int y = 0; y < srcRoi.height; ++y)
                for (int x = srcRoi.x; x < src.size.width; ++x) {
                    const int u = cos * x + sin * y + xShift, v = cos * y - sin * x + yShift;
                    if (!contains(dstRoi, {1.0 * u, 1.0 * v})) continue;
                    for (int channel = 0; channel < form.written(); ++channel) expected.set(u, v, channel, src.at(x, y, channel));
                }
            ASSERT_TRUE(identical(dst, expected)) << quarters << " quarters";
        }
}

TEST(Rotate, OtherTurnsAreAffineWarps)
{
    Random random;
    for (const Form form : formsUpTo(f64)) {
        Scene s(form, random);
        // At 270 degrees the shift about this centre is (20.25, -10.25). Not being whole, it sends
        // even a quarter turn through the interpolation.
        const double angle = form.layout == c1 ? 270 : random.real(-800, 800);
        double unit[4][2], x, y;
        // The rectangle's corners are its outer pixels, 0 and 1, so the second corner, (1, 0),
        // lands on (cos, -sin) and the fourth, (0, 1), on (sin, cos). Taking both from the library
        // gives the affine matrix the very same bits; the standard functions agree only to about
        // 1e-14.
        ASSERT_EQ(qraiGetRotateQuad({0, 0, 2, 2}, unit, angle, 0, 0), StatusOk);
        ASSERT_EQ(qraiGetRotateShift(15.25, 5, angle, &x, &y), StatusOk);
        const double cos = unit[1][0], sin = unit[3][0], c[2][3] = {{cos, sin, x}, {-sin, cos, y}};
        EXPECT_NEAR(cos, std::cos(angle * std::numbers::pi / 180), 1e-14);
        EXPECT_NEAR(sin, std::sin(angle * std::numbers::pi / 180), 1e-14);
        // The centre must map onto itself.
        EXPECT_NEAR(cos * 15.25 + sin * 5 + x, 15.25, 1e-13);
        EXPECT_NEAR(cos * 5 - sin * 15.25 + y, 5, 1e-13);

        const int kind = catmullRom | smooth;
        // Copied before rotate writes to s.dst, so both rotations start from the same pixels.
        Picture aboutCentre = s.dst;
        ASSERT_EQ(affine(form, s.src, s.src.size, s.src.step, s.srcRoi, s.expected, s.dst.step, s.dstRoi, c, kind), StatusOk);
        ASSERT_EQ(rotate(form, s.src, s.src.size, s.src.step, s.srcRoi, s.dst, s.dst.step, s.dstRoi, angle, x, y, kind), StatusOk);
        ASSERT_EQ(rotateCenter(form, s.src, s.src.size, s.src.step, s.srcRoi, aboutCentre, s.dst.step, s.dstRoi, angle, 15.25, 5, kind),
                  StatusOk);
        ASSERT_TRUE(identical(s.dst, s.expected));
        ASSERT_TRUE(identical(aboutCentre, s.expected));
    }
}

TEST(Rotate, Queries)
{
    const struct {
        // Quarter turns must be exact, however many full turns are added. For 90 degrees about (3,
        // 4) the shift is 3 - 4 = -1 and 4 + 3 = 7.
        double angle, x, y;
    } shifts[] = {{0, 0, 0}, {-720, 0, 0}, {90, -1, 7}, {180, 6, 8}, {270, 7, 1}, {-90, 7, 1}, {630, 7, 1}, {360e12 + 180, 6, 8}};
    for (const auto [angle, xShift, yShift] : shifts) {
        double x = 100, y = 200;
        EXPECT_EQ(qraiAddRotateShift(3, 4, angle, &x, &y), StatusOk);
        EXPECT_EQ(std::pair(x, y), std::pair(100 + xShift, 200 + yShift)) << angle;
    }
    double x, y, bound[2][2];
    EXPECT_EQ(qraiGetRotateShift(3, 4, infinity, &x, &y), StatusOk);
    EXPECT_TRUE(std::isnan(x) && std::isnan(y));
    EXPECT_EQ(qraiGetRotateShift(3, 4, 5, &x, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiAddRotateShift(3, 4, 5, nullptr, &y), StatusNullPointer);

    // The region covers column 2 and rows 3 to 7. Turned, x is the row + 10, 13 to 17, and y is 20
    // - 2 = 18: bounds name the last pixel, not the one after it.
    EXPECT_EQ(qraiGetRotateBound({2, 3, 1, 5}, bound, 90, 10, 20), StatusOk);
    EXPECT_EQ((std::array{bound[0][0], bound[0][1], bound[1][0], bound[1][1]}), (std::array{13.0, 18.0, 17.0, 18.0}));
    EXPECT_EQ(qraiGetRotateBound({2, 3, 4, 5}, bound, notANumber, 10, 20), StatusOk);
    EXPECT_EQ(qraiGetRotateBound({2, 3, 0, 5}, bound, 90, 10, 20), StatusBadSize);
    EXPECT_EQ(qraiGetRotateQuad({2, 3, 0, 5}, nullptr, 90, 10, 20), StatusNullPointer);
}

TEST(Rotate, Statuses)
{
    // Most cases hold a later fault too, which must not win. A quarter turn with a whole shift
    // that misses the destination reports no source overlap; with a shift of 9.5 the same miss is
    // no destination overlap. Interpolation 3 is refused once the shift is broken, or at 360
    // degrees.
    const struct {
        double angle, xShift;
        int srcX, kind;
        StatusCode status;
    } cases[] = {
        {notANumber, 0, -1, 3, StatusValueOutOfRange},
        {90, 0, -1, 3, StatusBadSize},
        {90, infinity, 4, 3, StatusCoefficientsBad},
        {90, notANumber, 4, linear, StatusCoefficientsBad},
        {10, infinity, 4, linear, StatusCoefficientsBad},
        {90, 0, 4, 3, StatusNoSourceOverlap},
        {90, 9, 0, 3, StatusNoSourceOverlap},
        {90, 1e300, 0, 3, StatusNoSourceOverlap},
        {90, 9.5, 0, linear, StatusNoDestinationOverlap},
        {90, 0.5, 0, 3, StatusInterpolationBad},
        {360, 0, 0, 3, StatusInterpolationBad},
        {90, 0.5, 3, linear, StatusSourceTooSmall},
    };
    const uint8_t src[16] = {};
    uint8_t dst[16];
    for (const auto [angle, xShift, srcX, kind, status] : cases)
        EXPECT_EQ(qraiRotate_8u_C1R(src, {4, 4}, 4, {srcX, 0, 4, 4}, dst, 4, {0, 0, 4, 4}, angle, xShift, 3, kind), status)
            << angle << ", " << xShift;

    // A null plane comes before a region outside the source, a null array before an empty size,
    // and a bad angle before a null source.
    const uint8_t* const sources[] = {src, src, nullptr};
    uint8_t* const planes[] = {dst, dst, dst};
    EXPECT_EQ(qraiRotate_8u_P3R(sources, {4, 4}, 4, {4, 0, 4, 4}, planes, 4, {0, 0, 4, 4}, 180, 3, 3, 0), StatusNullPointer);
    EXPECT_EQ(qraiRotate_8u_P3R(nullptr, {0, 4}, 4, {0, 0, 4, 4}, planes, 4, {0, 0, 4, 4}, 180, 3, 3, 0), StatusNullPointer);
    EXPECT_EQ(qraiRotateCenter_8u_C1R(nullptr, {4, 4}, 4, {0, 0, 4, 4}, dst, 4, {0, 0, 4, 4}, infinity, 3, 3, 0), StatusValueOutOfRange);
}
