/*
 * Checks remapping, where two maps give each destination pixel its position in the source. Fixed
 * cases push single positions through one-pixel maps and pin exact results: rounding per type, the
 * slack at the sides, narrow sources and the fade around a region. A random test then fills whole
 * maps, works out the expected picture pixel by pixel with valueAt, and compares it with one
 * library call. The last test fixes which of several wrong arguments is reported first.
 */
#include "warp/reference.hpp"

using namespace qrai::test;

namespace {

using Values = std::vector<double>;

const auto remap = ANY_FORM(form.type == s16 ? IN_ITS_LAYOUT(qraiRemap, 16s) : UP_TO_64F(qraiRemap));

// Positions are held as floats for all pictures but 64f, so a position is rounded before the
// library sees it: 1 - 6e-8 becomes the float just below 1.
Form mapsFor(Form form) { return {form.type == f64 ? f64 : f32, c1}; }

/// The value at one position, in a destination that held 50.
double remapped(const Picture& src, ImageRect roi, Point at, int interpolation)
{
    // The 50 marks a pixel that was left alone: a position outside the region gives 50 back, as
    // nearest does at 1.001 in a row of two.
    const Picture xs(mapsFor(src.form), {1, 1}, Values{at.x}), ys(xs.form, {1, 1}, Values{at.y}), dst(src.form, {1, 1}, Values{50});
    EXPECT_EQ(remap(src.form, src, src.size, src.step, roi, xs, xs.step, ys, ys.step, dst, dst.step, dst.size, interpolation), StatusOk);
    return dst.at(0, 0);
}

/// A picture whose rows are all the same.
Picture stripes(Type type, const Values& row, int height = 8)
{
    // With equal rows, only the interpolation along x shapes the result. At y = 3, eight rows
    // leave room for the six that Lanczos reads, 1 to 6.
    Values all;
    for (int y = 0; y < height; ++y) all.insert(all.end(), row.begin(), row.end());
    return Picture({type, c1}, {int(row.size()), height}, all);
}

/// Mostly within the image; often on a pixel, half way between two, or a hair before one; now and then absurd.
double positionAlong(int size, bool wild, Random& random)
{
    if (!wild) return random.real(2, size - 6);
    // Of 40 draws, one is absurd, five lie on a pixel, three half way, three a hair before, and
    // the rest anywhere from 1.5 before the first pixel. In a float map the hair survives at
    // pixels 1 and 2, but from 3 on it rounds onto the pixel.
    const int kind = random.between(0, 39), pixel = random.between(-1, size);
    if (kind == 0) return random.oneOf({notANumber, infinity, -infinity, 1e30, -3e9});
    return kind < 6 ? pixel : kind < 9 ? pixel + 0.5 : kind < 12 ? pixel - 6e-8 : random.real(-1.5, size + 0.5);
}

}  // namespace

TEST(Remap, KnownValues)
{
    // Half way between pixels the cubic weights are -1/16, 9/16, 9/16, -1/16. So lagrange on step
    // gives 126.5 at 3.5, stored as 127, and 268.8 at 4.5, which u8 caps at 255 and u16 keeps as
    // 269. Linear differs by type at 10.5: u8 rounds up to 11, u16 cuts to 10.
    const Values step = {0, 0, 0, 0, 253, 253, 253, 253, 253, 253, 253, 253}, pair = {10, 11}, dip = {0, 0, 0, -5, -5, 0, 0, 0};
    // Near a side, lagrange moves its four pixels inward: at 0.5 it runs the cubic through pixels
    // 0 to 3, whose last two weights sum to -1/4, hence -63.75. Catmull-Rom stays centred, and
    // pixel 2 alone gives -255/16. Lanczos repeats the edge pixel, so 368 counts three times, as 9
    // - 50 + 225. Five pixels are too few for Lanczos, which then answers as lagrange does; three
    // leave only linear.
    const struct {
        Type type;
        Values row;
        int kind;
        double x, expected;
    } cases[] = {
        {u8, pair, nearest, 0.5, 11},
        {u8, pair, nearest, 0.4999, 10},
        {u8, pair, nearest, 1.001, 50},
        {u8, pair, linear, 1.0009, 11},
        {f32, step, catmullRom, 11.0009, 253},
        {u8, pair, linear, 0.5, 11},
        {u16, pair, linear, 0.5, 10},
        {f32, pair, linear, 0.5, 10.5},
        {s16, {-10, -11}, linear, 0.5, -10},
        {u16, {0, 65535}, linear, 1, 65535},
        {u16, {0, 100, 200}, linear, 1 - 6e-8, 99},
        {u8, step, lagrange, 3.5, 127},
        {u8, step, lagrange, 4.5, 255},
        {u16, step, lagrange, 4.5, 269},
        {s16, step, lagrange, 2.5, -16},
        {u8, step, lagrange, 2.5, 0},
        {s16, {0, 0, -5, -5}, lagrange, 1.5, -3},
        {f32, {0, 0, 255, 255}, lagrange, 0.5, -63.75},
        {f32, {0, 0, 255, 255}, catmullRom, 0.5, -15.9375},
        {f32, Values(12, 0x1p-130), lagrange, 3, 0x1p-130},
        {f32, Values(12, -0x1p-130), catmullRom, 3, 0},
        {f32, Values(12, 0x1p-130), lanczos, 3, 0},
        {f32, Values(12, 0x1p-126), catmullRom, 3, 0x1p-126},
        {s16, dip, lanczos, 3, -5},
        {u16, {0, 0, 0, 368, 0, 0, 0, 0}, lanczos, 3.5, 225},
        {s16, {0, 0, 0, 368, 0, 0, 0, 0}, lanczos, 4.5, -50},
        {u16, {368, 0, 0, 0, 0, 0}, lanczos, 0.5, 9 - 50 + 225},

        // The last bits of Lanczos' weights decide ties, and none but the sixth is quite 0 on a pixel.
        {u8, {0, 0, 0, 0, 101, 101, 101, 101, 101, 101, 101, 101}, lanczos, 3.5, 50},
        {u8, {101, 101, 101, 101, 0, 0, 0, 0, 0, 0, 0, 0}, lanczos, 3.5, 51},
        {u8, {0, 0, 0, 0, 101, 101, 101}, lanczos, 3.5, 50},
        {f32, step, lanczos, 3, 0x1.25daeap-48},

        // Too narrow for their kinds.
        {f32, {0, 0, 255, 255, 255}, lanczos, 0.5, -63.75},
        {f32, {0, 4, 100}, lanczos, 0.5, 2},
        {f32, {0, 4, 100}, catmullRom, 0.5, 2},
        {f32, {7}, lagrange, 0, 7},
    };
    for (const auto& each : cases) {
        const Picture src = stripes(each.type, each.row);
        EXPECT_EQ(remapped(src, src.all(), {each.x, 3}, each.kind), each.expected) << "case " << &each - cases;
    }
    // The NaN is one pixel past the position, where its weight is next to nothing or 0. It must
    // still spoil the result, since 0 times NaN is NaN: no kind may skip a neighbour because the
    // position is whole.
    for (const int kind : {linear, lagrange, catmullRom, lanczos})
        EXPECT_TRUE(std::isnan(remapped(stripes(f32, {0, 0, 0, 0, notANumber, 0, 0, 0}), {0, 0, 8, 8}, {3, 3}, kind))) << kind;
}

TEST(Remap, FadesOutAroundTheRegion)
{
    const Picture src({u8, c1}, {4, 3}, Values{1, 1, 1, 1, 1, 101, 150, 1, 1, 250, 210, 1});
    // The region reaches below the picture, so only its rows 1 and 2 count.
    const ImageRect roi{1, 1, 2, 9};
    // Outside, the nearest pixel is blended with the 50 by closeness: at (0.5, 1) that is 101 / 2
    // + 50 / 2 = 75.5, stored as 76. At (1.7, 0.75) the column is cut to 1, not interpolated: 101
    // * 0.75 + 50 * 0.25 = 88.25. A whole pixel away nothing is written.
    const std::pair<Point, double> cases[] = {{{0.5, 1}, 76}, {{1.7, 0.75}, 88}, {{2.5, 2.5}, 90},
                                              {{0, 1}, 50},   {{3.001, 1}, 50},  {{1.5, 1}, 126}};
    for (const auto& [at, expected] : cases) EXPECT_EQ(remapped(src, roi, at, linear | smooth), expected) << at.x << ", " << at.y;
    EXPECT_EQ(remapped(stripes(s16, {-101}), {0, 0, 1, 8}, {-0.5, 1}, linear | smooth), -26);
    // A weight of 0 must mean no write at all, as infinity times 0 would leave a NaN.
    EXPECT_EQ(remapped(stripes(f32, {infinity}), {0, 0, 1, 8}, {-1, 1}, linear | smooth), 50);
}

TEST(Remap, AgreesWithThePlainLoop)
{
    Random random;
    for (const Form form : formsUpTo(s16))
        for (const int kind : {nearest, linear, lagrange, catmullRom, lanczos}) {
            const Picture src(form, {random.between(14, 24), random.between(9, 14)}, random);
            const ImageRect roi = random.between(0, 1) ? src.all() : ImageRect{1, 2, src.size.width - 3, src.size.height - 3};
            Picture dst(form, {random.between(64, 140), 3}, random), expected = dst;
            Picture xs(mapsFor(form), dst.size, random), ys(xs.form, dst.size, random);
            const int flag = random.between(0, 1) ? smooth : 0;

            for (int y = 0; y < dst.size.height; ++y)
                for (int x = 0; x < dst.size.width; ++x) {
                    // The first row stays inside whichever region was drawn, with all the pixels
                    // Lanczos needs in the picture. The other rows go astray.
                    xs.set(x, y, 0, positionAlong(src.size.width - 2 * (y == 0), y > 0, random));
                    ys.set(x, y, 0, positionAlong(src.size.height, y > 0, random));
                    // Read back from the maps, so that the reference works with the rounded
                    // position the library gets.
                    const Point p{xs.at(x, y), ys.at(x, y)};
                    // A NaN passes through the clamp and then fails dx < 1, so such a pixel keeps
                    // its old value.
                    const Point edge{std::clamp<double>(p.x, roi.x, roi.x + roi.width - 1),
                                     std::clamp<double>(p.y, roi.y, roi.y + roi.height - 1)};
                    const double dx = std::abs(p.x - edge.x), dy = std::abs(p.y - edge.y);
                    for (int channel = 0; channel < form.written(); ++channel) {
                        if (contains(roi, p)) {
                            expected.set(x, y, channel, valueAt(src, p, channel, kind));
                        } else if (flag && dx < 1 && dy < 1) {
                            const double weight = keptAs(form.type, (1 - dx) * (1 - dy));
                            // Beside a side the old value's weight is the distance itself; only
                            // off a corner is it 1 - weight. The two can differ in the last bit,
                            // and the comparison is exact.
                            const double rest = keptAs(form.type, dx == 0 ? dy : dy == 0 ? dx : 1 - weight);
                            const double value = src.at(int(edge.x), int(edge.y), channel) * weight + dst.at(x, y, channel) * rest;
                            expected.set(x, y, channel, form.type == f32 || form.type == f64 ? value : std::round(value));
                        }
                    }
                }
            ASSERT_EQ(remap(form, src, src.size, src.step, roi, xs, xs.step, ys, ys.step, dst, dst.step, dst.size, kind | flag), StatusOk);

            // The library's sines and the standard ones may differ in their last bits.
            if (kind == lanczos) ASSERT_TRUE(similar(dst, expected, form.type == f64 ? 1e-12 : form.type == f32 ? 4e-5 : 0));
            else ASSERT_TRUE(identical(dst, expected)) << "kind " << kind;
        }
}

TEST(Remap, WrongArgumentsDecideTheStatusInOrder)
{
    // Each group of calls mends the fault reported before it and leaves later ones in place. The
    // order is thus: null arguments, sizes, interpolation, steps, overlap with the source, and
    // last the null pointer among the destination planes.
    const float map = 0;
    uint8_t pixel = 0;
    const uint8_t* const src[] = {&pixel, &pixel, &pixel};
    uint8_t* const dst[] = {&pixel, nullptr, &pixel};
    EXPECT_EQ(qraiRemap_8u_P3R(src, {1, 1}, 1, {1, 0, 1, 1}, &map, 4, nullptr, 0, dst, 1, {0, 1}, 3), StatusNullPointer);
    EXPECT_EQ(qraiRemap_8u_P3R(src, {1, 1}, 1, {1, 0, 1, 1}, &map, 4, &map, 0, dst, 1, {0, 1}, 3), StatusBadSize);
    for (const int kind : {0, 3, 5, 8, 32, linear | 1 << 30})
        EXPECT_EQ(qraiRemap_8u_P3R(src, {1, 1}, 1, {1, 0, 1, 1}, &map, 4, &map, 0, dst, 1, {1, 1}, kind), StatusInterpolationBad);
    EXPECT_EQ(qraiRemap_8u_P3R(src, {1, 1}, 1, {1, 0, 1, 1}, &map, 4, &map, 0, dst, 1, {1, 1}, lanczos), StatusBadStep);
    EXPECT_EQ(qraiRemap_8u_P3R(src, {1, 1}, 0, {1, 0, 1, 1}, &map, 4, &map, 4, dst, 1, {1, 1}, lanczos), StatusBadStep);
    EXPECT_EQ(qraiRemap_8u_P3R(src, {1, 1}, 1, {1, 0, 1, 1}, &map, 4, &map, 4, dst, 1, {1, 1}, lanczos), StatusNoSourceOverlap);
    EXPECT_EQ(qraiRemap_8u_P3R(src, {1, 1}, 1, {0, 0, 1, 1}, &map, 4, &map, 4, dst, 1, {1, 1}, lanczos), StatusNullPointer);
}
