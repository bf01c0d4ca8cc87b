/*
 * Checks the fixed 3 x 3 and 5 x 5 smoothing and sharpening filters against definitions that hold
 * integer weights, a divisor and a floating-point computation of their own. The first two tests
 * hand these definitions to COMPARE for several pixel types and layouts; the later ones call the
 * filters directly, often through response, and expect fixed answers. The order of additions and
 * the places where sums are rounded to float belong to a definition, since other ways to add the
 * same weights end in different last digits.
 */
#include <qrai/filter/smooth_sharpen.h>

#include "filter/fixed.hpp"

#include <bit>

using namespace qrai;
using namespace qrai::test;

namespace {

// The count has to be odd for a middle: 9 puts it at index 4, 25 at index 12.
std::vector<int> around(int count, int outer, int middle)
{
    std::vector<int> weights(count, outer);
    weights[count / 2] = middle;
    return weights;
}

double row3(const Around& at, int y) { return single(at(-1, y) + at(0, y) + at(1, y)); }
double row5(const Around& at, int y) { return at(-2, y) + at(-1, y) + at(0, y) + at(1, y) + at(2, y); }

/// The 5 x 5 sum that has slid down from the first row of the region, so many rows above.
double slidingBox(const Around& at, int rowsAbove)
{
    // Being a NaN, it fails the isfinite test below in the first row, which is therefore summed
    // afresh.
    float sum = NAN;
    double drift = 0;
    for (int y = -rowsAbove; y <= 0; ++y) {
        // Takes out the row that has left the window, rounded to float, and adds the one that has
        // entered, unrounded. The total is rounded once.
        if (y > -rowsAbove) sum = float(sum - single(row5(at, y - 3)) + row5(at, y + 2));
        // Estimates the error the sum may carry: the largest magnitude since the last fresh sum,
        // plus a 64th of each sum on the way.
        drift = std::max(drift, double{std::abs(sum)}) + std::abs(sum) / 64.0;
        // Once a 1e20 leaves a window of ones, drift is still at least 1e20, far above 65536 times
        // what is left, and the sum is made afresh. An infinity or NaN can't be subtracted away
        // and also forces this.
        if (std::isfinite(sum) && drift < 0x1p16 * (sum == 0 ? 1 : std::abs(sum))) continue;
        // Starting at -0.0 lets a window of nothing but -0.0 keep its sign; 0.0 would lose it.
        double fresh = -0.0;
        for (int j = -2; j <= 2; ++j) fresh += single(row5(at, y + j));
        sum = float(fresh);
        drift = std::abs(sum);
    }
    return sum;
}

FixedDefinition rowByRow(std::vector<int> weights, int divisor)
{
    // The function outlives this call, so it holds copies of weights and divisor.
    return {weights, divisor, [=](const Around& at, int) {
                double sum = -0.0;
                for (int y = 0; y < 5; ++y) {
                    // Weights are rounded to float after the division, and each row before it
                    // joins the sum. Weights of zero are skipped and not multiplied, because zero
                    // times an infinity would be a NaN.
                    double row = -0.0;
                    for (int x = 0; x < 5; ++x)
                        if (weights[5 * y + x]) row += at(x - 2, y - 2) * single(weights[5 * y + x] / double(divisor));
                    sum += single(row);
                }
                return sum;
            }};
}

const FixedDefinition gauss3{{1, 2, 1, 2, 4, 2, 1, 2, 1}, 16, [](const Around& at, int) {
                                 const auto row = [&](int y) { return single(at(-1, y) + at(0, y) + at(0, y) + at(1, y)); };
                                 return (row(-1) + row(1) + row(0) + row(0)) / 16;
                             }};
// The rows add up to 30, 128, 255, 128 and 30, in all 571, so a flat area keeps its value.
const auto gauss5 = rowByRow({2, 7, 12, 7, 2, 7, 31, 52, 31, 7, 12, 52, 127, 52, 12, 7, 31, 52, 31, 7, 2, 7, 12, 7, 2}, 571);
const auto laplace5 = rowByRow({-1, -3, -4, -3, -1, -3, 0, 6, 0, -3, -4, 6, 20, 6, -4, -3, 0, 6, 0, -3, -1, -3, -4, -3, -1}, 1);
// The factor is two float steps below the float nearest to 1/9. Nine ones therefore give
// 0.99999988 and not 1, as KnownAnswers expects.
const FixedDefinition lowpass3{around(9, 1, 1), 9, [](const Around& at, int) {
                                   return (row3(at, -1) + row3(at, 0) + row3(at, 1)) * std::bit_cast<float>(0x3DE38E37);
                               }};
const FixedDefinition lowpass5{around(25, 1, 1), 25, [](const Around& at, int y) { return slidingBox(at, y) * 0.04f; }};
// The rows include the centre, so it is counted 9 times here to end with its weight of 8. The same
// holds for 25 and 17 below.
const FixedDefinition hipass3{around(9, -1, 8), 1,
                              [](const Around& at, int) { return 9 * at(0, 0) - row3(at, -1) - row3(at, 0) - row3(at, 1); }};
const FixedDefinition hipass5{around(25, -1, 24), 1, [](const Around& at, int y) { return 25 * at(0, 0) - slidingBox(at, y); }};
const FixedDefinition sharpen{around(9, -1, 16), 8,
                              [](const Around& at, int) { return (17 * at(0, 0) - row3(at, -1) - row3(at, 0) - row3(at, 1)) / 8; }};

template <class Src, class Dst> using Filter = StatusCode (*)(const Src*, int, Dst*, int, RoiSize, int);

/// What a filter makes of a region in a flat image, of which one pixel, counted from the region's first, differs.
template <class Src, class Dst>
std::vector<Dst> response(Filter<Src, Dst> filter, int mask, RoiSize roi, double flat, double other, ImagePoint at = {0, 0})
{
    // Two pixels on each side are what a 5 x 5 window reaches beyond the region.
    const TestImage<Src> src(roi.width + 4, roi.height + 4);
    std::fill_n(src.data(), src.width * src.height, Src(flat));
    src.at(2 + at.x, 2 + at.y) = Src(other);
    const TestImage<Dst> dst(roi.width, roi.height);
    EXPECT_EQ(filter(&src.at(2, 2), src.step, dst.data(), dst.step, roi, mask), StatusOk);
    return dst.values();
}

}  // namespace

#define SMOOTHING(tag) \
    C1_C3_C4_AC4(COMPARE, Gauss, tag, gauss3) \
    C1_C3_C4_AC4(COMPARE, Gauss, tag, gauss5) \
    C1_C3_AC4(COMPARE, Lowpass, tag, lowpass3) \
    C1_C3_AC4(COMPARE, Lowpass, tag, lowpass5)

#define SHARPENING(tag) \
    C1_C3_C4_AC4(COMPARE, Hipass, tag, hipass3) \
    C1_C3_C4_AC4(COMPARE, Hipass, tag, hipass5) \
    C1_C3_C4_AC4(COMPARE, Laplace, tag, hipass3) \
    C1_C3_C4_AC4(COMPARE, Laplace, tag, laplace5) \
    C1_C3_C4_AC4(COMPARE, Sharpen, tag, sharpen)

TEST(FixedFilters, SmoothAsDefinedAlsoInPlace)
{
    SMOOTHING(8u);
    SMOOTHING(16u);
    SMOOTHING(16s);
    SMOOTHING(32f);
}

TEST(FixedFilters, SharpenAsDefinedAlsoInPlace)
{
    SHARPENING(8u);
    SHARPENING(16s);
    SHARPENING(32f);
    for (const FixedDefinition& laplace : {hipass3, laplace5}) {
        COMPARE(Laplace, 8u16s, laplace, C1);
        COMPARE(Laplace, 8s16s, laplace, C1);
    }
}

TEST(FixedFilters, KnownAnswers)
{
    using Bytes = std::vector<uint8_t>;
    using Words = std::vector<int16_t>;
    // 10 * 4 / 16 = 2.5 becomes 2, and below -6 * 4 / 16 = -1.5 becomes -2: halves go to the even
    // neighbour.
    EXPECT_EQ(response(qraiFilterGauss_8u_C1R, 33, {2, 2}, 0, 10), (Bytes{2, 1, 1, 1}));
    EXPECT_EQ(response(qraiFilterGauss_16s_C1R, 33, {2, 1}, 0, -6), (Words{-2, -1}));
    // 255 * 127 / 571 = 56.7 gives 57 at the pixel itself, and 255 * 52 / 571 = 23.2 gives 23
    // beside it.
    EXPECT_EQ(response(qraiFilterGauss_8u_C1R, 55, {3, 3}, 0, 255), (Bytes{57, 23, 5, 23, 14, 3, 5, 3, 1}));
    EXPECT_EQ(response(qraiFilterGauss_16s_C1R, 55, {3, 2}, 0, -32768), (Words{-7288, -2984, -689, -2984, -1779, -402}));
    EXPECT_EQ(response(qraiFilterLaplace_8u16s_C1R, 55, {3, 2}, 0, 255), (Words{5100, 1530, -1020, 1530, 0, -765}));
    EXPECT_EQ(response(qraiFilterLaplace_8s16s_C1R, 33, {1, 1}, 127, -128), Words{-2040});
    // -12 / 25 = -0.48 rounds to 0, and -13 / 25 = -0.52 to -1.
    EXPECT_EQ(response(qraiFilterLowpass_16s_C1R, 55, {1, 1}, 0, -12), Words{0});
    EXPECT_EQ(response(qraiFilterLowpass_16s_C1R, 55, {1, 1}, 0, -13), Words{-1});
    EXPECT_EQ(response(qraiFilterLowpass_32f_C1R, 33, {1, 1}, 1, 1)[0], 0.99999988f);
    // Not 0, because each row, three times the float 0.1, is rounded up to 0.300000012 while 9 *
    // 0.1 stays unrounded.
    EXPECT_NEAR(response(qraiFilterHipass_32f_C1R, 33, {1, 1}, 0.1, 0.1)[0], -2.2e-8, 1e-9);
    // Here each row is rounded down to 0.5, so the difference is positive.
    EXPECT_NEAR(response(qraiFilterHipass_32f_C1R, 55, {1, 1}, 0.1, 0.1)[0], 3.7e-8, 1e-9);
    for (const float flat : {1, 100, 255}) EXPECT_EQ(response(qraiFilterGauss_32f_C1R, 55, {1, 1}, flat, flat)[0], flat);
}

TEST(FixedFilters, WildFloatsSpoilOnlyTheirOwnWindows)
{
    for (const float wild : {1e20f, INFINITY, NAN}) {
        const auto means = response(qraiFilterLowpass_32f_C1R, 55, {11, 11}, 1, wild, {3, 3});
        const auto details = response(qraiFilterHipass_32f_C1R, 55, {11, 11}, 1, wild, {3, 3});
        for (int i = 0; i < 11 * 11; ++i) {
            // True for the pixels whose window holds the wild one at (3, 3). In the rows from 6 on
            // the results must be exact again, although the sum has slid across it.
            const bool sees = std::abs(i % 11 - 3) <= 2 && std::abs(i / 11 - 3) <= 2;
            EXPECT_EQ(means[i] != 1, sees) << wild << " at " << i;
            EXPECT_EQ(details[i] != 0, sees) << wild << " at " << i;
        }
    }
}

TEST(FixedFilters, OddStepsAreRoundedDownButNotThoseOf16u)
{
    Random random;
    // Runs the filter once with the given gap and excess and once on packed copies, and expects
    // equal pixels. The excess is added to the step alone; the rows stay where they are.
    const auto run = [&]<class T>(Filter<T, T> filter, int gap, int excess) {
        const auto src = TestImage<T>(7, 5, 1, gap).randomise(random);
        const TestImage<T> packed(7, 5), got(5, 3, 1, gap), want(5, 3);
        std::ranges::copy(src.values(), packed.data());
        EXPECT_EQ(filter(&src.at(1, 1), src.step + excess, got.data(), got.step + excess, {5, 3}, 33), StatusOk);
        EXPECT_EQ(filter(&packed.at(1, 1), packed.step, want.data(), want.step, {5, 3}, 33), StatusOk);
        EXPECT_EQ(got.values(), want.values());
    };
    // The rows are 14 bytes apart but the step says 15, which has to act as 14. For the floats
    // below, 31 acts as 28.
    run(qraiFilterGauss_16s_C1R, 0, 1);
    run(qraiFilterGauss_32f_C1R, 0, 3);
    // Here the rows really are 15 bytes apart, so rounding the step down would read the wrong
    // samples.
    run(qraiFilterGauss_16u_C1R, 1, 0);
}

TEST(FixedFilters, WrongArgumentsDecideTheStatusInOrder)
{
    uint8_t pixel = 7;
    // The first fault in the order of pointer, region, step and mask size decides, whatever else
    // is wrong.
    EXPECT_EQ(qraiFilterGauss_8u_C1R(nullptr, 0, &pixel, 1, {0, 1}, 7), StatusNullPointer);
    EXPECT_EQ(qraiFilterGauss_8u_C3R(&pixel, 0, nullptr, 1, {0, 1}, 7), StatusNullPointer);
    EXPECT_EQ(qraiFilterGauss_8u_C1R(&pixel, 0, &pixel, 1, {1, 0}, 7), StatusBadSize);
    EXPECT_EQ(qraiFilterGauss_8u_C1R(&pixel, 0, &pixel, 1, {1, 1}, 7), StatusBadStep);
    EXPECT_EQ(qraiFilterSharpen_8u_C1R(&pixel, 1, &pixel, -1, {1, 1}), StatusBadStep);
    for (const int mask : {0, 13, 15, 31, 51}) EXPECT_EQ(qraiFilterHipass_8u_C1R(&pixel, 1, &pixel, 1, {1, 1}, mask), StatusMaskSizeBad);
    EXPECT_EQ(pixel, 7);
}
