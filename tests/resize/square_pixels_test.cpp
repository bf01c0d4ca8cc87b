/*
 * Tests resizing by free factors and shifts for all sample types and layouts. Two Along values,
 * one per axis, carry lengths, factors, shifts and regions, and the resize helper turns them into
 * rectangles, asks for the buffer size and picks the function. Random cases go through
 * compareWithReference, which predicts the status and every sample. The other tests use resized
 * and resizedRow on small pictures with answers worked out by hand, or call the library directly
 * for statuses, buffer sizes and rectangles. Destinations are filled beforehand, so that writes
 * outside the region show.
 */
#include "resize/square_reference.hpp"

#include <climits>

using namespace qrai;
using namespace qrai::test;
using namespace qrai::test::square;

namespace {

constexpr int kinds[] = {InterpolationNearest,         InterpolationLinear,      InterpolationCubicLagrange, InterpolationCubicBSpline,
                         InterpolationCubicCatmullRom, InterpolationCubicB05C03, InterpolationSuper,         InterpolationLanczos};

// An index into the shapes below also selects the function: 0 to 3 are interleaved, 4 and 5
// planar. A new shape has to be put in at the same place in Functions.
struct Shape {
    Layout layout;
    int planes = 1;
};
constexpr Shape shapes[] = {{C1}, {C3}, {C4}, {AC4}, {C1, 3}, {C1, 4}};

// Interleaved functions take a pointer to samples and planar ones a pointer to planes; the rest of
// the signature is the same.
template <class Source, class Destination>
using Resize = StatusCode (*)(Source, RoiSize, int, ImageRect, Destination, int, ImageRect, double, double, double, double, int, uint8_t*);

/// In the order of the shapes.
template <class T> struct Functions {
    Resize<const T*, T*> interleaved[4];
    Resize<const T* const*, T* const*> planar[2];
};

// The argument of functionsFor serves to pick the overload, its value isn't used.
#define FUNCTIONS(tag) \
    Functions<t_##tag> functionsFor(t_##tag) \
    { \
        return {{qraiResizeSqrPixel_##tag##_C1R, qraiResizeSqrPixel_##tag##_C3R, qraiResizeSqrPixel_##tag##_C4R, \
                 qraiResizeSqrPixel_##tag##_AC4R}, \
                {qraiResizeSqrPixel_##tag##_P3R, qraiResizeSqrPixel_##tag##_P4R}}; \
    }
FUNCTIONS(8u)
FUNCTIONS(16u)
FUNCTIONS(16s)
FUNCTIONS(32f)
FUNCTIONS(64f)

/// With a buffer of the reported size.
template <class T>
StatusCode resize(int shape, const T* const* src, int srcStep, T* const* dst, int dstStep, Along x, Along y, int interpolation)
{
    const ImageRect srcRoi{x.srcFirst, y.srcFirst, x.srcCount, y.srcCount}, dstRoi{x.dstFirst, y.dstFirst, x.dstCount, y.dstCount};
    const int channels = shapes[shape].layout.elements * shapes[shape].planes;
    int bytes = 0;
    // Greater or equal, because warnings lie above StatusOk: a tap list asked for with nearest
    // gives StatusTapListIgnored and still a usable size.
    EXPECT_GE((sizeof(T) == 8 ? qraiResizeGetBufSize_64f : qraiResizeGetBufSize)(srcRoi, dstRoi, channels, interpolation, &bytes),
              StatusOk);
    const GuardedMemory buffer(bytes);
    const auto call = [&](auto function, auto from, auto to) {
        return function(from, {x.length, y.length}, srcStep, srcRoi, to, dstStep, dstRoi, x.factor, y.factor, x.shift, y.shift,
                        interpolation, buffer);
    };
    const Functions<T> functions = functionsFor(T());
    // Interleaved calls get the first pointer, planar ones the whole array, whose index starts
    // again at 0 with shape 4.
    return shape < 4 ? call(functions.interleaved[shape], *src, *dst) : call(functions.planar[shape - 4], src, dst);
}

/// The pixels of a destination with one channel, which were all 100 before. A step of 0 repeats the source's row.
template <class T> std::vector<T> resized(const std::vector<T>& pixels, int srcWidth, Along x, Along y, int interpolation)
{
    // The destination ends where its region ends, but starts at 0, so pixels before the region are
    // returned too and should still be 100.
    const TestImage<T> src(int(pixels.size()), 1), dst(x.dstFirst + x.dstCount, y.dstFirst + y.dstCount);
    std::copy(pixels.begin(), pixels.end(), src.data());
    std::fill_n(dst.data(), dst.width * dst.height, T(100));
    const T* const from = src.data();
    T* const to = dst.data();
    EXPECT_EQ(resize<T>(0, &from, srcWidth * int(sizeof(T)), &to, dst.step, x, y, interpolation), StatusOk);
    return dst.values();
}

/// A picture whose rows are all the same, resized along them.
template <class T> std::vector<T> resizedRow(const std::vector<T>& row, double factor, double shift, int width, int interpolation)
{
    // Down the picture the factor is 1 and the shift 0, so the one row of the result shows the
    // work along x alone.
    return resized(row, 0, {int(row.size()), factor, shift, 0, width}, {6, 1, 0, 0, 1}, interpolation);
}

// ---------------------------------------------------------------------------------------------------------------------
// Against the reference
// ---------------------------------------------------------------------------------------------------------------------

/// Whole ratios and shifts, and those that just miss them, come more often than by chance.
Along randomAxis(int longest, bool onlyReduces, bool isSimple, Random& random)
{
    // Factors are drawn as reductions, 1/2 or 1/3 for instance, and may be turned into
    // enlargements afterwards. Super-sampling passes onlyReduces, as it refuses factors above 1.
    double factor = 1
                    / (isSimple ? random.oneOf<double>({1, 2, 2, 3, 4, 8})
                                : random.oneOf<double>({random.real(1, 3), random.real(1, 14), 1.5, 2.99999994}));
    if (!onlyReduces && random.between(0, 1)) factor = 1 / factor;
    const double shift = isSimple ? random.oneOf<double>({0, 0, 0, 1, 0.5})
                                  : random.oneOf<double>({0, 0.25, 1e-8, -3e-11, random.real(-2, 3), random.real(-2, 3)});
    // Enlarging shrinks the source, so that the destination stays near the longest length: for 90
    // and a factor of 3 the source has at most 30 pixels.
    const int length = std::max(int(random.between(longest / 3, longest) / std::max(factor, 1.0)), 1);
    // Four pixels more than the picture needs, so that some of the region usually lies beyond it.
    Along axis{length, factor, shift, 0, int(length * factor) + 4};
    if (random.between(0, 3) == 0) axis.srcFirst = random.between(0, length / 2);
    // First and count are drawn apart, so the source's region may reach past the image and has to
    // be clipped.
    if (random.between(0, 3) == 0) axis.srcCount = random.between(1, length);
    if (random.between(0, 3) == 0) axis.dstFirst = random.between(0, axis.dstCount / 2);
    if (random.between(0, 3) == 0) axis.dstCount = random.between(1, axis.dstCount);
    return axis;
}

template <class T> TestImage<T> noise(int width, int height, int elements, Random& random)
{
    TestImage<T> image(width, height, elements, random.between(0, 2) * int(sizeof(T)));
    image.randomise(random);
    // About half of the floating-point images stay free of spots. In the others, the clamped
    // column puts many spots into column 0, which repeated edge pixels read again and again.
    if constexpr (std::is_floating_point_v<T>)
        for (int spots = random.between(-8, 8); spots > 0; --spots)
            image.at(std::max(random.between(-width / 2, width - 1), 0), random.between(0, height - 1)) = spots % 3 ? INFINITY : NAN;
    return image;
}

template <class T> void compareWithReference(int interpolation, int shape, Along x, Along y, Random& random)
{
    SCOPED_TRACE(testing::Message() << sizeof(T) << " bytes, shape " << shape << ", interpolation " << std::hex << interpolation << std::dec
                                    << ", " << x.length << " x " << y.length << " by " << x.factor << " x " << y.factor);
    const Layout layout = shapes[shape].layout;
    // One row and one column beyond the region catch writes that go too far.
    const int planes = shapes[shape].planes, height = y.dstFirst + y.dstCount + 1;
    // Planes lie below each other in one image, so that a single comparison covers them all.
    const TestImage<T> src = noise<T>(x.length, planes * y.length, layout.elements, random);
    const TestImage<T> got = noise<T>(x.dstFirst + x.dstCount + 1, planes * height, layout.elements, random), want = got;
    // One source in four is read upside down: the pointer starts at its last row and the step is
    // negative.
    const int direction = random.between(0, 3) ? 1 : -1;
    const T* sources[4];
    T* destinations[4];
    for (int plane = 0; plane < planes; ++plane) {
        sources[plane] = src.row(plane * y.length + (direction < 0 ? y.length - 1 : 0));
        destinations[plane] = got.row(plane * height);
    }
    const Reference<T> reference(x, y, interpolation, layout.processed);
    // The status needn't be StatusOk, since regions may miss each other. The reference foretells
    // it, and the samples are compared in any case.
    ASSERT_EQ(resize<T>(shape, sources, direction * src.step, destinations, got.step, x, y, interpolation), reference.status());

    // The last bits of the reference's sine show in doubles.
    const double tolerance = std::is_same_v<T, double> && interpolation & InterpolationLanczos ? 1e-11 : 0;
    for (int row = 0; row < want.height; ++row)
        for (int column = 0; column < want.width; ++column)
            for (int c = 0; c < layout.processed; ++c) {
                const Image<const T> plane{sources[row / height], direction * src.step};
                const T found = got.at(column, row, c);
                // want starts with the noise of got. The reference is given that old sample, which
                // it needs for blending and for pixels that stay untouched.
                T& sample = want.at(column, row, c);
                sample =
                    reference.sample(column, row % height, sample, [&](int u, int v) { return plane.row(v)[u * layout.elements + c]; });
                // Any NaN matches any other, and zeros match whatever their signs. Equal
                // infinities fail this test, as their difference is NaN, but then the sample keeps
                // its infinity and is compared below.
                if ((sample != sample && found != found) || std::abs(double(sample) - found) <= tolerance) sample = found;
            }
    ASSERT_TRUE(identical(got, want));
}

template <class T> void compareWithReference(std::initializer_list<int> someKinds, std::initializer_list<int> flags, int rounds)
{
    // The seeds differ by type: 1, 2, 3, 5 and 9 for 8u, 16u, 16s, 32f and 64f.
    Random random(sizeof(T) + std::is_signed_v<T>);
    for (int round = 0; round < rounds && !testing::Test::HasFailure(); ++round) {
        const int kind = random.oneOf(someKinds);
        // Shapes go round in sixes and sizes in fives, so 30 rounds meet all pairs of the two.
        const int flag = random.oneOf(flags), shape = round % 6;

        // Wide enough for several strips, high enough for long lists and cells, or small enough for simpler kinds.
        const int wide = 1500 / shapes[shape].layout.elements / shapes[shape].planes;
        const RoiSize longest = std::array<RoiSize, 5>{{{wide, 14}, {40, 90}, {90, 24}, {40, 40}, {9, 9}}}[round % 5];
        const bool isSimple = random.between(0, 2) == 0;
        const Along x = randomAxis(longest.width, kind == InterpolationSuper, isSimple, random);
        const Along y = randomAxis(longest.height, kind == InterpolationSuper, isSimple, random);
        compareWithReference<T>(kind | flag, shape, x, y, random);
    }
}

void compareAllTypes(std::initializer_list<int> someKinds, std::initializer_list<int> flags, int rounds)
{
    compareWithReference<uint8_t>(someKinds, flags, 2 * rounds);
    compareWithReference<uint16_t>(someKinds, flags, rounds);
    compareWithReference<int16_t>(someKinds, flags, rounds);
    compareWithReference<float>(someKinds, flags, 2 * rounds);
    compareWithReference<double>(someKinds, flags, rounds);
}

}  // namespace

TEST(SquarePixels, NearestIsThePlainCopy) { compareAllTypes({InterpolationNearest}, {0, listed, blend, fade}, 30); }
// A value that is listed twice is drawn twice as often.
TEST(SquarePixels, LinearIsThePlainMix) { compareAllTypes({InterpolationLinear}, {0, 0, blend, fade}, 30); }
TEST(SquarePixels, CubicsAreThePlainSums) { compareAllTypes({4, 5, 6, 7}, {0, 0, blend}, 30); }
TEST(SquarePixels, LanczosIsThePlainSum) { compareAllTypes({InterpolationLanczos}, {0, 0, fade}, 30); }
TEST(SquarePixels, SuperIsThePlainMean) { compareAllTypes({InterpolationSuper}, {0, 0, listed, blend}, 60); }
TEST(SquarePixels, TapListsAreThePlainSums) { compareAllTypes({2, 2, 4, 5, 6, 7, 16}, {listed}, 60); }

// ---------------------------------------------------------------------------------------------------------------------
// Known answers
// ---------------------------------------------------------------------------------------------------------------------

TEST(SquarePixels, KnownRows)
{
    // An expected 100 is a pixel that the call must leave alone. Halves go away from zero: linear
    // by 2 gives -2.5 and 2.5, hence -3 and 3. Super by 0.4 has cells of 2.5 pixels: (10 + 20 + 40
    // / 2) / 2.5 = 20. With a shift of 0.75 the first pixel is covered by a quarter: blend gives
    // 20 * 0.25 + 100 * 0.75 = 80, fade gives 5. The last is covered by three quarters, and its 55
    // and 30 come from 40, not from 200.
    const struct {
        int interpolation;
        double factor, shift;
        std::vector<int16_t> from, to;
    } cases[] = {
        {InterpolationNearest, 0.5, 0, {1, 2, 3, 4}, {1, 3}},
        {InterpolationNearest, 2, 0.5, {1, 2}, {1, 1, 1, 2, 2, 100}},                           // centres on the edges count
        {InterpolationNearest, 0.001, 0.49 - 5e-11, {0, 1, 2, 3, 4, 5, 6, 7, 8, 9}, {9, 100}},  // the centre lies behind the image
        {InterpolationLinear, 2, 0, {-10, 0, 10}, {-10, -8, -3, 3, 8, 10}},
        {InterpolationLanczos, 2, 0, {-10, 0, 10}, {-10, -8, -3, 3, 8, 10}},  // too narrow for more taps
        {InterpolationCubicCatmullRom, 1, 0.5, {0, 0, 1600, 1600}, {0, -100, 800, 1700, 1600}},
        {InterpolationCubicBSpline, 1, 0, {0, 600, 0, 0}, {100, 400, 100, 0}},
        {InterpolationSuper, 0.4, 0, {10, 20, 40, 80, 160}, {20, 104}},
        {InterpolationSuper, 0.5, 0.5, {2, 3, 2, -2, -3, -7}, {2, 3, -3, -7}},
        {InterpolationSuper, 0.5, 1e-8, {10, 20, 30, 40}, {15, 35}},  // all but whole cells
        {InterpolationLinear | listed, 1, 0, {0, 10, 30}, {5, 20, 30}},
        {InterpolationLinear | listed, 0.5, 0, {0, 40, 80, 0}, {40, 20}},
        {InterpolationNearest | blend, 1, 0.75, {20, 40, 200}, {80, 20, 40, 55, 100}},
        {InterpolationNearest | fade, 1, 0.75, {20, 40, 200}, {5, 20, 40, 30, 100}},
        {InterpolationNearest | fade, 1, 1e-12, {20, 40}, {20, 40, 0}},  // slivers
        {InterpolationNearest | fade, 1, 1 - 1e-12, {20, 40}, {0, 20, 40, 100}},
        {InterpolationNearest | fade, 0.7f, 0, {0, 1, 2, 3, 4, 5, 6, 7, 8, 9}, {0, 2, 3, 5, 6, 7, 9}},  // the factor was a float
    };
    // The length of the expected row sets the width of the destination.
    for (const auto& [interpolation, factor, shift, from, to] : cases)
        EXPECT_EQ(resizedRow(from, factor, shift, int(to.size()), interpolation), to) << interpolation << " by " << factor;
}

TEST(SquarePixels, CornersTakeTheProductOfTheirCovers)
{
    // Across, the picture covers 0.25 to 5.75, so both end columns are covered by 0.75. Down, it
    // covers 0.5 to 3: row 0 by half, and row 3 not at all, which stays 100. A faded corner is 200
    // * 0.75 * 0.5 = 75.
    const Along x{11, 0.5, 0.25, 0, 6}, y{5, 0.5, 0.5, 0, 4};
    const std::vector<uint8_t> row(11, 200);
    const std::vector<uint8_t> faded{75,  100, 100, 100, 100, 75,  150, 200, 200, 200, 200, 150,
                                     150, 200, 200, 200, 200, 150, 100, 100, 100, 100, 100, 100};
    EXPECT_EQ(resized(row, 0, x, y, InterpolationLinear | fade), faded);
    // The cover is 0.375, so the corner is 200 * 0.375 + 100 * 0.625 = 137.5, rounded to 138.
    EXPECT_EQ(resized(row, 0, x, y, InterpolationLinear | blend)[0], 138);
}

TEST(SquarePixels, EdgesStayWithinTheRegion)
{
    // The fraction of this shift is above the tolerance, but the shift less the tolerance is rounded to 1.
    const std::vector<uint8_t> pixels = resized<uint8_t>({7, 7}, 0, {2, 1, 1 + 1e-10, 1, 2}, {1, 1, 0, 0, 1}, InterpolationNearest | fade);
    // Pixel 0 lies before the region, which starts at 1, and keeps its 100.
    EXPECT_EQ(pixels, (std::vector<uint8_t>{100, 7, 7}));
}

TEST(SquarePixels, OnlySmallBlocksOfFloatsRoundTheirColumnsOnce)
{
    // Floats from 2^27 on lie 16 apart, so a 1 added to such a sum in float is lost. The first
    // call has to add up a column, 2^27 + 15, before it rounds, and the mean becomes 2^23 + 1. The
    // second rounds at each addition, loses all fifteen ones and returns 2^23.
    std::vector<float> pixels(2 * 16, 1);
    pixels[0] = pixels[1] = 0x1p27;
    EXPECT_EQ(resized(pixels, 2, {2, 0.5, 0, 0, 1}, {16, 1.0 / 16, 0, 0, 1}, InterpolationSuper)[0], 0x1p23 + 1);
    EXPECT_EQ(resized(pixels, 2, {2, 1, 0, 0, 1}, {16, 1.0 / 16, 0, 0, 1}, InterpolationSuper)[0], 0x1p23);
}

TEST(SquarePixels, LargeCellsKeepTheirMeans)
{
    // The sum of 300 x 300 such samples is 5,897,970,000, more than 32 bits hold. The mean must
    // still be exact, also for cells with a broken width and for very high ones.
    const std::vector<uint16_t> bright(300, 65533);
    EXPECT_EQ(resized(bright, 0, {300, 1.0 / 300, 0, 0, 1}, {300, 1.0 / 300, 0, 0, 1}, InterpolationSuper)[0], 65533);
    EXPECT_EQ(resized(bright, 0, {300, 0.7, 0, 0, 1}, {10000, 1e-4, 0, 0, 1}, InterpolationSuper)[0], 65533);
    EXPECT_EQ(resized<uint8_t>({253, 253}, 0, {2, 0.7, 0, 0, 1}, {400000, 2.5e-6, 0, 0, 1}, InterpolationSuper)[0], 253);

    // The first and the last pixel stand for half of the cell each.
    for (const double factor : {1e-10, 1e-300})
        EXPECT_EQ(
            resized<uint8_t>({10, 0, 30, 0, 0, 0, 50, 0, 70}, 3, {3, factor, 0.5, 0, 1}, {3, factor, 0.5, 0, 1}, InterpolationSuper)[0],
            40);

    // 100,000 pixels lie before the image, and 50,000 behind it.
    std::vector<double> row(100000, 0);
    // The cell is 1 / 4e-6 = 250,000 pixels long. The first pixel counts 100,001 times, which
    // gives 250000 * 100001 / 250000 = 100001; the last counts 50,001 times and adds 250 * 50001 /
    // 250000 = 50.001.
    row.front() = 250000;
    row.back() = 250;
    EXPECT_NEAR(resizedRow(row, 4e-6, 0.4, 1, InterpolationSuper)[0], 100001 + 50.001, 1e-4);
}

TEST(SquarePixels, TheLastCellReadsTheLastRow)
{
    // The cell ends a hair below the image.
    EXPECT_EQ(resized<uint8_t>({0, 0, 90}, 1, {1, 1, 0, 0, 1}, {3, 0.33333333, 0, 0, 1}, InterpolationSuper)[0], 30);
}

TEST(SquarePixels, CellsThatMissTheToleranceByARoundingKeepTheirPixels)
{
    // Adding 1 and taking it off again rounds 1e-10 to a slightly larger number. Pixel 1 is looked
    // at with regions that start at 0 and at 1, and must be 20 either way.
    const double shift = (1 + 1e-10) - 1;
    for (const int first : {0, 1}) {
        const std::vector<double> pixels = resized<double>({10, 20, 30}, 0, {3, 1, shift, first, 2}, {1, 1, 0, 0, 1}, InterpolationSuper);
        EXPECT_NEAR(pixels[1], 20, 1e-8) << first;
    }
}

TEST(SquarePixels, ANanSpoilsOnlyItsOwnTapLists)
{
    std::vector<float> row(200, 1);
    row[0] = NAN;
    // Pixel 0 of the result is the mean of source pixels 0 and 1. The other 99 have no tap on the
    // NaN and must be exactly 1.
    const std::vector<float> pixels = resizedRow(row, 0.5, 0, 100, InterpolationLinear | listed);
    EXPECT_TRUE(std::isnan(pixels[0]));
    EXPECT_EQ(std::count(pixels.begin(), pixels.end(), 1), 99);
}

TEST(SquarePixels, StepsAreCutToWholeElements)
{
    const TestImage<uint16_t> src(2, 2, 1, {1, 2, 3, 4}), dst(2, 2);
    const uint16_t* const from = src.data();
    uint16_t* const to = dst.data();
    // Steps of 5 bytes count as 4, two whole samples, which is just the width of these images. So
    // factor 1 has to copy all four pixels.
    EXPECT_EQ(resize<uint16_t>(0, &from, 5, &to, 5, {2, 1, 0, 0, 2}, {2, 1, 0, 0, 2}, InterpolationLinear), StatusOk);
    EXPECT_TRUE(identical(dst, src));
}

// ---------------------------------------------------------------------------------------------------------------------
// Any argument
// ---------------------------------------------------------------------------------------------------------------------

namespace {

/// A flat picture stays flat, and the regions of the source are one pixel wide.
template <class T> void tryExtremes(int interpolation)
{
    const TestImage<T> src(7, 7);
    std::fill_n(src.data(), 49, T(77));
    // The axis that isn't under test: factor 1, no shift, three destination pixels, and a source
    // region of pixel 0 alone.
    const Along plain{7, 1, 0, 0, 3, 0, 1};
    for (const double factor : {1e-308, 1e-300, 1e-10, 1e-3, 0.06, 1.0, 1e10, 1e300})
        for (const double shift : {-1e300, -3.5 * factor, 0.5 - 3.5 * factor, 0.5 + 9e-11, 1.5, 3e9}) {
            const Along extreme{7, factor, shift, 0, 3, 3, 1};
            for (const auto& [x, y] : {std::pair(extreme, plain), std::pair(plain, extreme), std::pair(extreme, extreme)}) {
                const TestImage<T> dst(3, 3);
                const T* const from = src.data();
                T* const to = dst.data();
                const StatusCode status = resize<T>(0, &from, src.step, &to, dst.step, x, y, interpolation);
                const std::vector<T> pixels = dst.values();
                const auto written = std::count_if(pixels.begin(), pixels.end(), [](T pixel) { return std::abs(pixel - 77) < 0.01; });
                const bool succeeds = status == StatusOk || status == StatusTapListIgnored;
                // Each of the nine pixels must be 77 or still 0, so nothing from outside the
                // source is mixed in. Some pixel is written exactly when the call reports success,
                // where an ignored tap list counts as success.
                ASSERT_TRUE((written > 0) == succeeds && written + std::count(pixels.begin(), pixels.end(), 0) == 9)
                    << interpolation << " by " << factor << " and " << shift << " gives " << status;
            }
        }
}

}  // namespace

TEST(SquarePixels, AnyFactorAndShiftIsSafe)
{
    for (const int kind : kinds)
        for (const int flag : {0, listed}) {
            // Tap lists are tried with one linear and one cubic kind; the others run without the
            // flag.
            if (flag && kind != InterpolationLinear && kind != InterpolationCubicCatmullRom) continue;
            tryExtremes<uint8_t>(kind | flag);
            tryExtremes<float>(kind | flag);
            tryExtremes<double>(kind | flag);
        }
}

TEST(SquarePixels, Statuses)
{
    constexpr ImageRect whole{0, 0, 4, 4};
    // Many cases have a second fault, to fix the order of the checks: sizes first, then factors
    // and shifts, then the interpolation, then the overlap with the source, and last whether any
    // pixel is hit. An interpolation of 3 is invalid by itself, so another status there shows that
    // an earlier check has won. Fields left out describe a plain 4 x 4 copy.
    const struct {
        StatusCode status;
        int interpolation;
        double factor = 1, shift = 0;
        ImageRect srcRoi = {0, 0, 4, 4}, dstRoi = {0, 0, 4, 4};
        RoiSize srcSize = {4, 4};
    } cases[] = {
        {StatusBadSize, 3, 0, 0, whole, whole, {4, 0}},
        {StatusBadSize, 3, 0, 0, {-1, 0, 4, 4}},
        {StatusBadSize, 3, 0, 0, whole, {0, 0, 0, 4}},
        {StatusBadSize, InterpolationLinear, 1e9, 0, whole, {0, 0, INT_MAX, 4}},  // no buffer can have been reported
        {StatusResizeFactorBad, 3, 0},
        {StatusResizeFactorBad, 3, NAN},
        {StatusResizeFactorBad, 3, INFINITY},
        {StatusResizeFactorBad, 3, 1e-310},
        {StatusResizeFactorBad, 3, 1, NAN},
        {StatusResizeFactorBad, 3, 1e-10, 1e300},
        {StatusInterpolationBad, 3, 1, 0, {4, 0, 1, 1}},
        {StatusInterpolationBad, InterpolationSuper | blend | fade, 2},
        {StatusInterpolationBad, InterpolationLinear | fade | listed},
        {StatusResizeFactorBad, InterpolationSuper, 1.0000001, 0, {4, 0, 1, 1}},
        {StatusNoSourceOverlap, InterpolationNearest | listed, 1, 9, {0, 4, 1, 1}},
        {StatusNothingDone, InterpolationNearest | listed, 1, 0x1p32},
        {StatusNothingDone, InterpolationLinear, 1, 0, {0, 0, INT_MAX, INT_MAX}, {INT_MAX, INT_MAX, INT_MAX, INT_MAX}},
        {StatusNothingDone, InterpolationLinear | blend, 0.3, 0.1},
        {StatusNoMemory, InterpolationLinear | listed, 0x1p-19, 0.5},
    };
    uint8_t src[16] = {1}, dst[16] = {}, buffer[4096];
    for (const auto& [status, interpolation, factor, shift, srcRoi, dstRoi, srcSize] : cases) {
        const auto resize = qraiResizeSqrPixel_8u_C1R;
        EXPECT_EQ(resize(src, srcSize, 4, srcRoi, dst, 4, dstRoi, factor, 1, shift, 0, interpolation, buffer), status) << factor;
        // A missing pointer wins over all other faults, whatever the case.
        EXPECT_EQ(resize(src, srcSize, 4, srcRoi, dst, 4, dstRoi, factor, 1, shift, 0, interpolation, nullptr), StatusNullPointer);
        EXPECT_EQ(resize(nullptr, srcSize, 4, srcRoi, dst, 4, dstRoi, factor, 1, shift, 0, interpolation, buffer), StatusNullPointer);
    }
    EXPECT_EQ(qraiResizeSqrPixel_8u_C1R(src, {4, 4}, 4, whole, dst, 4, whole, 1, -1, 0, 0, 1, buffer), StatusResizeFactorBad);
    // None of the calls above may have written a pixel, not even those that got as far as
    // StatusNothingDone or StatusNoMemory.
    EXPECT_EQ(std::count(dst, dst + 16, 0), 16);

    // Three planes are present and the fourth is null. Starting at plane 0 the three-plane call
    // gets past the pointers and stops at the empty size; starting at plane 1 it meets the null
    // one.
    uint8_t* const planes[] = {dst, dst, dst, nullptr};
    EXPECT_EQ(qraiResizeSqrPixel_8u_P3R(planes, {}, 4, {}, planes, 4, {}, 1, 1, 0, 0, 1, buffer), StatusBadSize);
    EXPECT_EQ(qraiResizeSqrPixel_8u_P3R(planes, {}, 4, {}, planes + 1, 4, {}, 1, 1, 0, 0, 1, buffer), StatusNullPointer);
    EXPECT_EQ(qraiResizeSqrPixel_8u_P4R(nullptr, {}, 4, {}, planes, 4, {}, 1, 1, 0, 0, 1, buffer), StatusNullPointer);
}

TEST(SquarePixels, BufferSizes)
{
    // Bytes of -1 mean that the output must stay untouched. Sizes too large for an int report 0
    // together with StatusBadSize. The invalid interpolation 3 shows the order again: the size is
    // checked before the channels, and the channels before the interpolation.
    const struct {
        int interpolation, channels, width;
        StatusCode status;
        int bytes, bytesFor64f;
    } cases[] = {
        {InterpolationNearest, 1, 100, StatusOk, 912, 912},
        {InterpolationNearest | listed, 1, 100, StatusTapListIgnored, 912, 912},
        {InterpolationLinear, 1, 100, StatusOk, 3216, 5520},
        {InterpolationCubicBSpline | fade, 3, 100, StatusOk, 13712, 26512},
        {InterpolationLanczos, 4, 100, StatusOk, 20368, 39824},
        {InterpolationSuper, 3, 100, StatusOk, 6160, 12304},
        {InterpolationLanczos | listed, 3, 100, StatusOk, 630224, 1245968},
        {InterpolationCubicLagrange, 1, 1 << 26, StatusBadSize, 0, 0},
        {InterpolationLinear | listed, 4, INT_MAX, StatusBadSize, 0, 0},
        {3, 2, 0, StatusBadSize, -1, -1},
        {3, 2, 100, StatusChannelCountBad, -1, -1},
        {InterpolationLinear | blend | listed, 1, 100, StatusInterpolationBad, -1, -1},
    };
    for (const auto& [interpolation, channels, width, status, bytes, bytesFor64f] : cases) {
        const ImageRect srcRoi{1, 2, 250, 250}, dstRoi{3, 4, width, 100};
        int reported = -1, reportedFor64f = -1;
        EXPECT_EQ(qraiResizeGetBufSize(srcRoi, dstRoi, channels, interpolation, &reported), status);
        EXPECT_EQ(qraiResizeGetBufSize_64f(srcRoi, dstRoi, channels, interpolation, &reportedFor64f), status);
        EXPECT_EQ(std::pair(reported, reportedFor64f), std::pair(bytes, bytesFor64f)) << interpolation;
        // The missing output is reported first, also for cases with other faults.
        EXPECT_EQ(qraiResizeGetBufSize(srcRoi, dstRoi, channels, interpolation, nullptr), StatusNullPointer);
    }
}

TEST(SquarePixels, Rectangles)
{
    // The first and the count along the tested axis. Linear by 2 with a shift of 3.5 covers 3.5 to
    // 23.5, widened to 3 up to 24, hence 21 pixels. A shift of -5 leaves 0 to 15, as the rectangle
    // is cut at 0. The defaults of -1 stand for a rectangle that is left as it was.
    const struct {
        int interpolation;
        double factor, shift;
        StatusCode status;
        int first = -1, count = -1;
    } cases[] = {
        {InterpolationSuper, 2, 0.3, StatusOk, 0, 20},
        {InterpolationLinear, 2, 3.5, StatusOk, 3, 21},
        {InterpolationLinear | blend, 2, 0.3, StatusOk, 0, 21},
        {InterpolationLinear | fade, 2, 1 + 1e-12, StatusOk, 1, 20},
        {InterpolationLinear, 2, -5, StatusOk, 0, 15},
        {InterpolationLinear, 2, -20, StatusNothingDone},
        {InterpolationLinear, 1e9, 0, StatusNothingDone},
        {InterpolationLinear, NAN, 0, StatusNothingDone},
        {3, 0, 0, StatusResizeFactorBad},
        {3, 1, 0, StatusInterpolationBad},
    };
    for (const auto& [interpolation, factor, shift, status, first, count] : cases) {
        // The same numbers are tried along x and along y, and must give the same span on both
        // axes.
        ImageRect across{-1, -1, -1, -1}, down = across;
        EXPECT_EQ(qraiGetResizeRect({0, 2, 10, 3}, &across, factor, 1, shift, 0, interpolation), status);
        EXPECT_EQ(qraiGetResizeRect({2, 0, 3, 10}, &down, 1, factor, 0, shift, interpolation), status);
        EXPECT_EQ((std::array{across.x, across.width, down.y, down.height}), (std::array{first, count, first, count})) << shift;
    }
    ImageRect rect;
    // All arguments are wrong at once: the size is reported before the factors and the
    // interpolation, and a null rectangle before everything.
    EXPECT_EQ(qraiGetResizeRect({0, -1, 1, 1}, &rect, 0, 0, 0, 0, 3), StatusBadSize);
    EXPECT_EQ(qraiGetResizeRect({0, -1, 1, 1}, nullptr, 0, 0, 0, 0, 3), StatusNullPointer);
}
