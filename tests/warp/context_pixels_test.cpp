/// The pixels that the warps with a context make.
#include "warp/context.hpp"

using namespace qrai::test;

namespace {

using Values = std::vector<double>;

constexpr int constant = BorderKindConst, replicate = BorderKindReplicate, inMemory = BorderKindInMemory, sides = BorderKindInMemorySides;

// Destination column x reads the source at x plus the shift, so a negative shift moves the picture
// to the right.
Matrix shift(double x, double y = 0) { return {{{1, 0, x}, {0, 1, y}}}; }

Picture noise(Form form, RoiSize size, Random& random) { return {form, size, random, form.elementBytes()}; }

/// The matrix, shifted so that the middles of the images nearly meet.
Matrix centred(Matrix m, const Warp& warp, Random& random)
{
    // Solves for the shift that leads the middle of the destination to the middle of the source,
    // give or take a pixel. With a scale of 2, a source of 100 and a destination of 40 columns it
    // is 50 - 80 / 2 = 10, before the random part. The other coefficients must be set already, and
    // the old shift is lost.
    for (int axis = 0; axis < 2; ++axis) {
        const double middle = (axis ? warp.srcSize.height : warp.srcSize.width) / 2.0 + random.real(-1, 1);
        m[axis][2] = middle - (m[axis][0] * warp.dstSize.width + m[axis][1] * warp.dstSize.height) / 2;
    }
    return m;
}

Warp randomWarp(Form form, int interpolation, int border, RoiSize srcSize, RoiSize dstSize, Random& random)
{
    Warp warp{.form = form, .interpolation = interpolation, .srcSize = srcSize, .dstSize = dstSize, .border = border};
    // Adds a random choice of sides. The product gives combinations of side flags only while these
    // are four adjacent bits with BorderSideTop as the lowest; 15, which would be all four, does
    // not occur.
    if (border == sides) warp.border |= random.between(0, 14) * BorderSideTop;
    // The range goes past both ends of u8, so border values have to saturate there.
    for (double& value : warp.borderValues) value = random.real(-50, 300);
    warp.b = random.real(0, 1);
    warp.c = random.real(0, 1);
    return warp;
}

/// A tile that begins near the corner of the destination, and may be cut at its end.
void expectDefinition(const Warp& warp, Random& random)
{
    const Picture src = noise(warp.form, warp.sizeInMemory(), random);
    // Both start from the same noise, so the comparison also covers pixels that must stay
    // untouched, inside the tile and around it.
    Picture dst = noise(warp.form, warp.dstSize, random), expected = dst;
    const int x = random.between(0, 3), y = random.between(0, 2), beyond = random.between(0, 1);
    // The tile reaches exactly to the far corner, so one more column is too many: with x = 3 and a
    // destination of 150 columns it is 147 wide, and 148 gets cut.
    const ImageRect tile{x, y, warp.dstSize.width - x, warp.dstSize.height - y};

    // sampleTile has to stay on the left of the ||, because it also fills in the expected pixels
    // and would be skipped for a constant border otherwise. That border gives a value to positions
    // outside the source too, so it never misses.
    const bool found = sampleTile(warp, src, expected, tile) || warp.border == constant;
    // A miss takes precedence over a tile that is too wide. The context begins 0 to 7 bytes early,
    // and the result must not depend on that.
    EXPECT_EQ(Prepared(warp, random.between(0, 7)).make(src, dst, {x, y, tile.width + beyond, tile.height}),
              !found   ? StatusNoDestinationOverlap
              : beyond ? StatusSizeAdjusted
                       : StatusOk)
        << warp;
    EXPECT_TRUE(identical(dst, expected)) << warp;
}

// Negative one time in three.
double withEitherSign(double value, Random& random) { return random.between(0, 2) ? value : -value; }

/// What the resampler makes of a linear warp that only scales and shifts.
double resampledLinearly(const Warp& warp, const Picture& src, int x, int y, int channel)
{
    // The way back for a forward matrix, through the reciprocal of the scale, since the last bits
    // count. With scale 4/3 and shift 3.1, column 4 goes to 0.9 * 0.75 = 0.675.
    const auto positionOf = [&](int axis, int i) { return (i - warp.matrix[axis][2]) * (1 / warp.matrix[axis][axis]); };
    // int cuts toward zero, which finds the cell only for positions that are not negative. The
    // next column and row must exist as well.
    const int column = int(positionOf(0, x)), row = int(positionOf(1, y));
    const auto along = [&](int down) {
        const double left = src.at(column, row + down, channel), right = src.at(column + 1, row + down, channel);
        // Blends across first, then down. The fraction and the row's result are rounded to f32 on
        // the way, which matters because the caller compares for identity.
        return keptAs(f32, left + (right - left) * keptAs(f32, positionOf(0, x) - column));
    };
    return storedAs(warp.form.type, along(0) + (along(1) - along(0)) * keptAs(f32, positionOf(1, y) - row));
}

}  // namespace

// ---------------------------------------------------------------------------------------------------------------------
// Known answers
// ---------------------------------------------------------------------------------------------------------------------

TEST(WarpWithContext, MakesKnownPixelsAtEveryBorder)
{
    // Linear at 1.5 is (13 + 200) / 2 = 106.5 and becomes 106, half to even; at 2.5 the edge 200
    // blends with the border value 7 to 103.5, stored as 104. The cubic at 1.5 weighs its taps
    // with -1, 9, 9 and -1 sixteenths: 10, 13, 200 and the border's 7 make 118.75, stored as 119,
    // while a replicated 200 makes 106.69, stored as 107.
    const struct {
        int interpolation, border;
        Matrix matrix;
        Values expected;  // 99 is what was there before
    } cases[] = {
        {linear, constant, shift(0), {10, 13, 200, 7, 7, 20, 30, 40, 7, 7, 7, 7, 7, 7, 7}},
        {linear, constant, shift(0.5), {12, 106, 104, 7, 7, 25, 35, 24, 7, 7, 7, 7, 7, 7, 7}},
        {linear, constant, shift(-0.5), {8, 12, 106, 104, 7, 14, 25, 35, 24, 7, 7, 7, 7, 7, 7}},
        {linear, replicate, shift(-1.5, -0.5), {10, 10, 12, 106, 200, 15, 15, 18, 71, 120, 20, 20, 25, 35, 40}},
        {linear, inMemory, shift(-0.5), {99, 12, 106, 99, 99, 99, 25, 35, 99, 99, 99, 99, 99, 99, 99}},
        {linear, sides | BorderSideLeft, shift(-0.5), {99, 12, 106, 99, 99, 99, 25, 35, 99, 99, 99, 99, 99, 99, 99}},
        {nearest, constant, shift(-1.5), {7, 10, 13, 200, 200, 7, 20, 30, 40, 40, 7, 7, 7, 7, 7}},
        {nearest, replicate, shift(-1.5000001), {10, 10, 10, 13, 200, 20, 20, 20, 30, 40, 20, 20, 20, 30, 40}},
        {nearest, sides, shift(-0.5, -1), {99, 99, 99, 99, 99, 99, 13, 200, 99, 99, 99, 30, 40, 99, 99}},
        {cubic, constant, shift(-0.5), {8, 0, 119, 115, 0, 13, 25, 38, 24, 5, 7, 7, 7, 7, 7}},
        {cubic, replicate, shift(-0.5), {10, 0, 107, 212, 200, 19, 24, 36, 41, 40, 19, 24, 36, 41, 40}},
        {cubic, sides, shift(-0.5), {99, 0, 107, 99, 99, 99, 24, 36, 99, 99, 99, 99, 99, 99, 99}},
    };
    // Nearest gives a position halfway between two pixels to the later one: 0.5 takes the 13, but
    // 0.4999999 takes the 10.
    const Picture src({u8, c1}, {3, 2}, Values{10, 13, 200, 20, 30, 40});
    for (const auto& [interpolation, border, matrix, expected] : cases) {
        const Warp warp{.interpolation = interpolation, .srcSize = src.size, .dstSize = {5, 3}, .matrix = matrix, .border = border};
        EXPECT_EQ(warped(warp, src).values(), expected) << warp;
    }
}

TEST(WarpWithContext, RoundsAndSaturatesBorderValues)
{
    // Integers round half to even and stop at the ends of their range: 2.5 becomes 2, 3.5 becomes
    // 4, and 300 becomes 255. Floats do not stop there: 1e40 is beyond f32 and becomes infinity.
    const struct {
        Type type;
        std::array<double, 4> given, stored;
    } cases[] = {{u8, {300, -0.5, 2.5, 3.5}, {255, 0, 2, 4}},
                 {u16, {1e10, -3, 65534.5, 0.6}, {65535, 0, 65534, 1}},
                 {s16, {1e10, -1e10, -2.5, -3.5}, {32767, -32768, -2, -4}},
                 {f32, {0.1, 1e40, -2.5, 0}, {0.1f, infinity, -2.5, 0}}};
    for (const auto& [type, given, stored] : cases) {
        // Shifted by 50, a source of two columns is out of reach, so all 300 pixels are border.
        const Warp warp{.form = {type, c4}, .srcSize = {2, 2}, .dstSize = {300, 1}, .matrix = shift(50), .borderValues = given};
        const Picture dst = warped(warp, {warp.form, warp.srcSize, Values{0}});
        for (int channel = 0; channel < 4; ++channel) EXPECT_EQ(dst.values(channel), Values(300, stored[channel])) << warp;
    }
}

TEST(WarpWithContext, ChoosesTheCellOfWholePositions)
{
    // The last pixel lies in the cell before it, and a position that just misses a pixel in that pixel's.
    Warp warp{.form = {f64, c1}, .srcSize = {2, 2}, .dstSize = {2, 2}};
    // The last pixel is the end of a blend and not a copy: 200.1 + (40.1 - 200.1) in doubles gives
    // 40.099999999999994, where a copy would give 40.1.
    EXPECT_EQ(warped(warp, {warp.form, warp.srcSize, Values{13.1, 200.1, 30.1, 40.1}}).at(1, 1), 40.099999999999994);
    warp.matrix = shift(-5e-8);
    // The border value gets its tiny share here: 10 * (1 - 5e-8) + 7 * 5e-8 = 9.99999985.
    EXPECT_NEAR(warped(warp, {warp.form, warp.srcSize, Values{10}}).at(0, 0), 9.99999985, 1e-12);
    const Warp floats{.form = {f32, c1}, .srcSize = {2, 2}, .dstSize = {2, 2}, .matrix = shift(-5e-8)};
    // In f32 the position belongs to the cell of pixels 0 and 1 with a fraction of -5e-8, so the
    // line through them is extended: 0 + 1e8 * -5e-8 = -5. A blend with the 7 outside would be
    // close to 0.
    EXPECT_FLOAT_EQ(warped(floats, {floats.form, floats.srcSize, Values{0, 1e8}}).at(0, 0), -5);

    // The cubics of 3 and of 2 have the same taps, 1 to 4, and those of 5 and of 4 too. A weight of 0 hides no infinity.
    const Warp row{.form = {f32, c1}, .interpolation = cubic, .srcSize = {9, 1}, .dstSize = {9, 1}, .border = replicate};
    const Picture dst = warped(row, {row.form, row.srcSize, Values{0, 1, 2, 3, 4, infinity, 6, 7, 8}});
    // Pixels 4 to 7 have the infinite pixel 5 among their taps, and 0 times infinity is NaN. Pixel
    // 3 stays exact because its taps end at 4.
    for (int x = 0; x < 9; ++x) EXPECT_TRUE(x < 4 || x > 7 ? dst.at(x, 0) == x : !std::isfinite(dst.at(x, 0))) << x;
}

TEST(WarpWithContext, DropsThePowersOfTinyFractions)
{
    // Catmull-Rom weighs the tap behind the position with t/2 + 2 t^2 - 3/2 t^3, and the next one with (t^3 - t^2)/2.
    const struct {
        // In these cases a power of t counts down to 2^-53 and is dropped below that. For t =
        // 2^-18 the square, 2^-36, stays and the cube, 2^-54, goes, which leaves -2^-37. The last
        // two use cell 0, since 2 + 2^-53 would round to 2 in a double.
        double cell, t;
        int tap;
        double weight;
    } cases[] = {{2, 0x1p-17, 2, 0x1p-52 - 0x1p-35}, {2, 0x1p-18, 2, -0x1p-37}, {2, 0x1p-26, 2, -0x1p-53}, {2, 0x1p-27, 2, 0},
                 {0, 0x1p-53, 1, 0x1p-54},           {0, 1e-16, 1, 0}};
    for (const auto& [cell, t, tap, weight] : cases) {
        const Warp warp{.form = {f32, c1},
                        .interpolation = cubic,
                        .srcSize = {8, 8},
                        .dstSize = {1, 1},
                        .matrix = shift(cell + t, 2),
                        .border = replicate};
        Picture src(warp.form, warp.srcSize, Values{0});
        // A single 1 among zeros makes the result the weight of that tap.
        src.set(int(cell) + tap, 2, 0, 1);
        EXPECT_EQ(warped(warp, src).at(0, 0), weight) << t;
    }
}

TEST(WarpWithContext, LeadsForwardMatricesBackThroughTheCornersOfTheSource)
{
    // With 50 rows the way back is a hair less than 1/2.
    for (const int height : {49, 50}) {
        const Warp warp{.form = {f64, c1},
                        .srcSize = {100, height},
                        .dstSize = {199, 3},
                        .matrix = {{{2, 0, 0}, {0, 2, 0}}},
                        .direction = WarpDirectionForward};
        // Column 3 goes back to 1.5, between the values 1 and 2, so the pixel equals its own
        // position and shows an error in the last bit.
        EXPECT_EQ(warped(warp, {warp.form, warp.srcSize, Values{0, 1, 2}}).at(3, 0), height == 50 ? 1.5 - 0x1p-52 : 1.5);
    }

    // The inner rectangle of a cubic has no width in a source of three columns.
    for (const int interpolation : {linear, cubic})
        for (const int width : {3, 20}) {
            // This matrix and the forward one below are inverse to each other, up to rounding. The
            // corner of the source lies near destination column 187500: 0.8 * 187500 - 150000.3 =
            // -0.3 and 0.6 * 187500 - 112500.1 = -0.1.
            Warp warp{.form = {f32, c1},
                      .interpolation = interpolation,
                      .srcSize = {width, 9},
                      .dstSize = {200'000, 9},
                      .matrix = {{{0.8, -0.6, -150'000.3}, {0.6, 0.8, -112'500.1}}},
                      .border = replicate};
            const Picture src = coordinates(warp.srcSize, &Point::x);
            // Takes warp by reference, so the second call uses the forward matrix set in between.
            // The destination pointer stands for the tile's first pixel, so 20 columns of memory
            // are enough.
            const auto tileOf = [&] {
                Picture dst(warp.form, {20, 9}, Values{0});
                uint8_t buffer[64];
                callWarp(warp.form, interpolation, src, src.step, dst, dst.step, {187'495, 0, 20, 9}, Prepared(warp).context(), buffer);
                return dst;
            };
            const Picture backward = tileOf();
            warp.matrix = {{{0.8, 0.6, 187'500.3}, {-0.6, 0.8, -0.1}}};
            warp.direction = WarpDirectionForward;
            EXPECT_TRUE(similar(tileOf(), backward, 1e-4)) << warp;
            // Two flat pictures would agree as well, so the tile has to reach into the source. Its
            // column 19 is destination column 187514 and reads 0.8 * 187514 - 150000.3 = 10.9,
            // which a source of three columns holds at 2.
            EXPECT_GT(backward.at(19, 0), 1);
        }
}

// ---------------------------------------------------------------------------------------------------------------------
// The definition
// ---------------------------------------------------------------------------------------------------------------------

TEST(WarpWithContext, TurnsAndShearsByTheDefinition)
{
    Random random;
    for (const Form form : formsWithContext())
        for (const int interpolation : {nearest, linear, cubic})
            for (const int border : {constant, replicate, inMemory, sides}) {
                Warp warp = randomWarp(form, interpolation, border, {random.between(30, 50), random.between(5, 9)}, {150, 8}, random);
                // 150 steps of up to 0.05 lead a row through as many as 7.5 source rows, and the
                // second coefficient shifts the rows against each other.
                const Matrix turn{{{withEitherSign(random.real(0.3, 0.5), random), random.real(-1, 1), 0},
                                   {random.real(-0.05, 0.05), withEitherSign(random.real(0.8, 1.4), random), 0}}};
                warp.matrix = centred(turn, warp, random);
                expectDefinition(warp, random);
            }
}

TEST(WarpWithContext, ScalesByTheDefinitionWhereTheResamplerDoesNot)
{
    // Rows share their columns here, in strips and bands that these sizes exceed. All are too thin for the resampler.
    Random random;
    int turn = 0;
    for (const Form form : formsWithContext())
        for (const int interpolation : {nearest, linear, cubic}) {
            const RoiSize wide{interpolation == nearest ? 1300 : 330, interpolation == nearest ? 26 : 9};
            for (const RoiSize size : {wide, RoiSize{14, 330}}) {
                const RoiSize srcSize{size.width * random.between(30, 120) / 100 + 5, size.height * random.between(30, 120) / 100 + 5};
                // A form takes six turns, so the turns alone would start it on one of only two
                // borders; adding the type varies that.
                const int border = std::array{constant, replicate, inMemory, sides}[(turn++ + form.type) % 4];
                Warp warp = randomWarp(form, interpolation, border, srcSize, size, random);
                // The destination spans 1 to 10 percent more than the source. For 104 source and
                // 330 destination columns, 1.05 * 104 / 330 is a step of about 0.331.
                const auto scale = [&](int from, int to) { return withEitherSign(random.real(1.01, 1.1) * from / to, random); };
                warp.matrix =
                    centred({{{scale(srcSize.width, size.width), 0, 0}, {0, scale(srcSize.height, size.height), 0}}}, warp, random);
                expectDefinition(warp, random);
            }
        }
}

TEST(WarpWithContext, KeepsWithinTinySources)
{
    Random random;
    for (const int border : {constant, replicate, inMemory, sides, sides, sides})
        for (const int interpolation : {nearest, linear, cubic})
            for (int i = 0; i < 16; ++i) {
                // i runs through the 16 sizes from 1 x 1 to 4 x 4.
                const RoiSize size{i % 4 + 1, i / 4 + 1};
                Warp warp =
                    randomWarp({i % 3 ? u8 : f32, Arrangement(random.between(c1, c4))}, interpolation, border, size, {40, 7}, random);
                warp.matrix =
                    centred({{{random.real(0.1, 0.2), random.between(0, 1) * 0.1, 0}, {0, random.real(0.5, 0.9), 0}}}, warp, random);
                // A source with a side of one pixel is refused, except for cubics with a constant
                // or replicated border. The comparison relies on those two kinds having lower
                // numbers than the in-memory ones.
                if (std::min(size.width, size.height) > 1 || (interpolation == cubic && border <= replicate))
                    expectDefinition(warp, random);
                else EXPECT_EQ(Prepared(warp).status, StatusCoefficientsBad) << warp;
            }
}

// ---------------------------------------------------------------------------------------------------------------------
// The resampler
// ---------------------------------------------------------------------------------------------------------------------

TEST(WarpWithContext, LeavesOnlyLargeTilesOfSomeScalesToTheResampler)
{
    // Both sides of a tile must exceed 64 pixels for linear and 32 for cubic, and the step may be
    // at most 1 or 1.5. At 1.01 and 1.51, and for f64 and linear u8, a tile of sufficient size is
    // sampled all the same.
    const struct {
        int interpolation;
        Type type;
        double shrinking;
        RoiSize tile;
        bool isResampled;
    } cases[] = {{linear, f32, 0.83, {65, 65}, true},  {linear, f32, 0.83, {64, 65}, false}, {linear, f32, 0.83, {65, 64}, false},
                 {linear, f32, 1, {65, 65}, true},     {linear, f32, 1.01, {65, 65}, false}, {linear, u16, 0.83, {65, 65}, true},
                 {linear, f64, 0.83, {65, 65}, false}, {linear, u8, 0.83, {65, 65}, false},  {cubic, f32, 1.5, {33, 33}, true},
                 {cubic, f32, 1.5, {32, 33}, false},   {cubic, f32, 1.51, {33, 33}, false},  {cubic, f64, 0.83, {33, 33}, false}};
    Random random;
    for (const auto& [interpolation, type, shrinking, size, isResampled] : cases) {
        const Warp warp{.form = {type, c4},  // of integers, few show how they were made
                        .interpolation = interpolation,
                        .srcSize = {80, 80},
                        .dstSize = {70, 70},
                        .matrix = {{{shrinking, 0, 2.3141}, {0, shrinking, 1.7183}}}};
        // The tiles stay within the source, so no border plays a part: the farthest reach is 1.01
        // * 67 + 2.3141, about 70 of 80 columns.
        const ImageRect tile{3, 2, size.width, size.height};
        const Picture src = noise(warp.form, warp.srcSize, random);
        Picture dst = noise(warp.form, warp.dstSize, random), sampled = dst;
        sampleTile(warp, src, sampled, tile);
        EXPECT_EQ(Prepared(warp).make(src, dst, tile), StatusOk);
        // The resampler differs from the definition in rounding, so a picture that is not
        // identical reveals it; the next check bounds how large the difference may be.
        EXPECT_EQ(bool(identical(dst, sampled)), !isResampled) << warp << ", tile of " << size.width << " x " << size.height;
        EXPECT_TRUE(similar(dst, sampled, type == u16 ? 1 : 1e-3)) << warp;
    }
}

TEST(WarpWithContext, ResamplesTheMiddleAndSamplesTheRest)
{
    Random random;
    int turn = 0;
    for (const Form form : formsWithContext())
        for (const int interpolation : {linear, cubic}) {
            if (form.type == f64 || (form.type == u8 && interpolation == linear)) continue;
            const int border = std::array{constant, replicate, inMemory, sides}[turn++ % 4];
            // This leaves room for a resampled middle and a rim. 80 steps of 0.7071 span 56.6
            // columns, more than the source's 50, which cover about 70 destination columns, above
            // the 64 that linear needs. For cubic, 30 source columns cover about 42, above 32.
            const int side = interpolation == linear ? 50 : 30;
            Warp warp = randomWarp(form, interpolation, border, {side, side}, {side * 8 / 5, side * 8 / 5}, random);
            warp.matrix = centred({{{withEitherSign(0.7071, random), 0, 0}, {0, withEitherSign(0.6931, random), 0}}}, warp, random);

            const Picture src = noise(form, warp.sizeInMemory(), random);
            Picture dst = noise(form, warp.dstSize, random), sampled = dst;
            sampleTile(warp, src, sampled, warp.whole());
            EXPECT_EQ(Prepared(warp, random.between(0, 7)).make(src, dst, warp.whole()), StatusOk);
            EXPECT_TRUE(similar(dst, sampled, form.type == f32 ? 1e-3 : 1)) << warp;
        }
}

TEST(WarpWithContext, SamplesTheFirstAndTheLastResampledColumnOnceMore)
{
    // Source pixels 0 to 58 land on the columns 4 to 80, and on the rows 0 to 76.
    Random random;
    const double scale = 4 / 3.0;
    const Warp warp{.form = {f32, c3},
                    .srcSize = {60, 60},
                    .dstSize = {90, 77},
                    .matrix = {{{scale, 0, 3.1}, {0, scale, -0.4}}},
                    .direction = WarpDirectionForward,
                    .border = replicate};
    const Picture src = noise(warp.form, warp.srcSize, random), dst = warped(warp, src);

    Picture expected = dst;
    for (int y = 0; y < 77; ++y)
        for (int x = 4; x <= 80; ++x)
            for (int channel = 0; channel < 3; ++channel) expected.set(x, y, channel, resampledLinearly(warp, src, x, y, channel));
    // The formula has also filled columns 4 and 80, where the warp holds sampled values, so the
    // pictures must still differ.
    EXPECT_FALSE(identical(dst, expected));
    // Tiles of 5 and 10 columns are too narrow for the resampler, so these calls put the sampled
    // values of columns 4 and 80 into the expected picture.
    for (const ImageRect piece : {ImageRect{0, 0, 5, 77}, ImageRect{80, 0, 10, 77}}) Prepared(warp).make(src, expected, piece);
    EXPECT_TRUE(identical(dst, expected));
}

// ---------------------------------------------------------------------------------------------------------------------
// Absurd numbers
// ---------------------------------------------------------------------------------------------------------------------

TEST(WarpWithContext, TakesTheEdgeOnItsOwnSideHoweverFar)
{
    for (const int interpolation : {nearest, linear, cubic})
        for (const Type type : {u8, f32, f64})
            for (const double distance : {1e3, 3e9, 1e12}) {
                // Column 9 lies at -distance and column 10 at +distance, row 0 at +distance and
                // row 1 at -distance. So row 0 shows the corners 5 and 8 of the last source row,
                // and row 1 the corners 1 and 4 of the first. 3e9 does not fit a 32-bit int, so
                // positions must be limited before they are converted.
                const Warp warp{.form = {type, c1},
                                .interpolation = interpolation,
                                .srcSize = {4, 2},
                                .dstSize = {20, 2},
                                .matrix = {{{2 * distance, 0, -19 * distance}, {0, -2 * distance, distance}}},
                                .border = replicate};
                Values expected;
                for (const double corner : {5, 8, 1, 4}) expected.insert(expected.end(), 10, corner);
                EXPECT_EQ(warped(warp, {warp.form, warp.srcSize, Values{1, 2, 3, 4, 5, 6, 7, 8}}).values(), expected) << warp;
            }
}

TEST(WarpWithContext, ReadsOnlyWhatTheBorderAllowsWhateverTheMatrix)
{
    // What may be read lies behind NaNs, and at the end of its memory with its first row or with its last.
    const double absurd[] = {0, 1, 1e-14, 1e14, 3e9, 1e-160, 1e160, 1e-308, 1e308, 5 + 1e-14, 4 - 1e-14};
    Random random;
    int made = 0;
    for (int i = 0; i < 1500; ++i) {
        // The remainders by 4 and by 3 pair the borders with the interpolations in all 12 ways.
        const int border = std::array{constant, replicate, inMemory, sides}[i % 4],
                  interpolation = std::array{nearest, linear, cubic}[i % 3];
        Warp warp = randomWarp({f32, c1}, interpolation, border, {random.between(1, 9), random.between(1, 9)}, {20, 6}, random);
        warp.direction = random.between(0, 1);
        for (int changes = random.between(1, 4); changes > 0; --changes)
            warp.matrix[random.between(0, 1)][random.between(0, 2)] =
                withEitherSign(absurd[random.between(0, std::size(absurd) - 1)], random);
        const Prepared prepared(warp);
        // Init and the size query must agree on whether the warp is an error. Warps that merely
        // miss the source are left out on the next line.
        ASSERT_EQ(prepared.status < 0, warp.sizes().status < 0) << warp;
        if (prepared.status != StatusOk) continue;

        const RoiSize allowed = warp.sizeInMemory();
        Picture src(warp.form, {allowed.width + 3, allowed.height + 3}, Values{notANumber}), dst(warp.form, warp.dstSize, Values{0});
        for (int k = 0; k < allowed.width * allowed.height; ++k) src.set(3 + k % allowed.width, 3 + k / allowed.width, 0, 0);
        const bool isUpsideDown = random.between(0, 1);
        // With a negative step the source's first row is the one lowest in the picture. For 5 rows
        // without margins the picture has 8, and the source runs from row 7 up to row 3.
        const int top = isUpsideDown ? src.size.height - 1 - warp.margins().top : 3 + warp.margins().top;
        uint8_t buffer[1024];
        made += callWarp(warp.form, interpolation, src.address(3 + warp.margins().left, top), isUpsideDown ? -src.step : src.step, dst,
                         dst.step, warp.whole(), prepared.context(), buffer)
                == StatusOk;
        // A NaN survives a multiplication by 0, so a forbidden read shows even where its weight is
        // 0.
        for (const double value : dst.values()) ASSERT_FALSE(std::isnan(value)) << warp;
    }
    // Refused warps and misses check no pixels, so the count keeps the test from passing on hardly
    // any.
    EXPECT_GT(made, 250);
}
