/*
 * Checks edge filters against a slow definition of the same filter, then against results and
 * statuses written out by hand. separable() multiplies two axes into a FixedDefinition: its
 * weights serve integer destinations, and its lambda replays the additions for floats in a set
 * order. The macros paste function names together and hand them with a definition to
 * compareInMemory or to compareWithBorder, which first asks for the size of the work buffer. Both
 * go through random images and stop once the test has failed.
 */
#include <qrai/filter/edges.h>
#include <qrai/filter/edges_border.h>

#include "filter/fixed.hpp"
#include "support/buffer.hpp"

using namespace qrai;
using namespace qrai::test;

namespace {

/// Weights along one axis, and the order in which they are applied to floats; s[0] is the middle.
struct Axis {
    // Either three or five of them; the count also sets the side of the mask in separable().
    std::vector<int> weights;
    // Takes a pointer to the middle value, so s[-1] is the pixel before it; s[-2] and s[2] may be
    // read only when there are five weights.
    double (*sum)(const double* s);
};

// The formula comes first because the weights are the variadic rest. The lambda captures nothing,
// which lets it convert to the plain function pointer in Axis.
#define AXIS(formula, ...) \
    Axis \
    { \
        {__VA_ARGS__}, [](const double* s) { return formula; } \
    }
const auto box = AXIS(s[-1] + s[0] + s[1], 1, 1, 1);
const auto bellAlong = AXIS(s[-1] + s[0] + s[0] + s[1], 1, 2, 1);
// Same weights as bellAlong, but the outer pair is added first. Rounding can make the two orders
// differ in the last bit of a float, and the comparison asks for identical results.
const auto bellDown = AXIS(s[-1] + s[1] + s[0] + s[0], 1, 2, 1);
const auto peak = AXIS(10 * s[0] + 3 * (s[-1] + s[1]), 3, 10, 3);
const auto fall = AXIS(s[-1] - s[1], 1, 0, -1);
const auto rise = AXIS(s[1] - s[-1], -1, 0, 1);
// A second difference: the pixels 1, 4, 9 give 1 + 9 - 4 - 4 = 2.
const auto bend = AXIS(s[-1] + s[1] - s[0] - s[0], 1, -2, 1);
const auto bell5 = AXIS(6 * s[0] + (s[-2] + s[2] + 4 * (s[-1] + s[1])), 1, 4, 6, 4, 1);
// The inner difference is added twice rather than doubled, because a + d + d may round differently
// from a + 2 * d.
const auto fall5 = AXIS(s[-2] - s[2] + (s[-1] - s[1]) + (s[-1] - s[1]), 1, 2, 0, -2, -1);
const auto rise5 = AXIS(s[2] - s[-2] + (s[1] - s[-1]) + (s[1] - s[-1]), -1, -2, 0, 2, 1);
const auto bend5 = AXIS(s[-2] + s[2] - s[0] - s[0], 1, 0, -2, 0, 1);

// Both axes need the same length, as the size is taken from along alone. With box along and rise
// down the weights become -1 -1 -1, 0 0 0, 1 1 1, row by row. When roundsLastRow is false, the sum
// of the bottom row enters the final formula unrounded.
FixedDefinition separable(Axis along, Axis down, bool roundsLastRow = true)
{
    const int size = int(along.weights.size()), radius = size / 2;
    std::vector<int> weights;
    for (const int ofRow : down.weights)
        for (const int ofColumn : along.weights) weights.push_back(ofRow * ofColumn);
    // The axes are captured by value, since the definition is used after the parameters are gone.
    // The divisor of 1 leaves integer sums as they are, apart from saturation.
    return {weights, 1, [=](const Around& at, int) {
                double pixels[5], rows[5];
                for (int y = 0; y < size; ++y) {
                    for (int x = 0; x < size; ++x) pixels[x] = at(x - radius, y - radius);
                    rows[y] = along.sum(pixels + radius);
                    if (roundsLastRow || y < size - 1) rows[y] = single(rows[y]);
                }
                return down.sum(rows + radius);
            }};
}

const FixedDefinition robertsDown{{-1, 0, 0, 0, 1, 0, 0, 0, 0}, 1, [](const Around& at, int) { return at(0, 0) - at(-1, -1); }};
// Index 2 of the nine weights lies one column to the right and one row up, the same pixel as at(1,
// -1).
const FixedDefinition robertsUp{{0, 0, -1, 0, 1, 0, 0, 0, 0}, 1, [](const Around& at, int) { return at(0, 0) - at(1, -1); }};

// Src and Dst are deduced from the filter's pointer. A failed ASSERT leaves just the function or
// lambda it stands in, so the loop itself looks at HasFailure; an earlier failure in the same test
// therefore also skips the later comparisons.
template <class Src, class Dst>
void compareWithBorder(const char* name, StatusCode (*filter)(const Src*, int, Dst*, int, RoiSize, int, int, Src, uint8_t*),
                       StatusCode (*getSize)(RoiSize, int, int, int, int, int*), const FixedDefinition& definition, int rounds)
{
    SCOPED_TRACE(name);
    Random random;
    for (int round = 0; round < rounds && !testing::Test::HasFailure(); ++round) {
        // The first 20 rounds use the shared regions, beginning with the long one. Further rounds
        // stay within 9 x 5 pixels, where much of the result depends on the border.
        const RoiSize roi = round < 20 ? regionOfRound(random, round, 1) : RoiSize{random.between(1, 9), random.between(1, 5)};
        const int border = anyBorder(random, {0, 1, 3, 4, 6});
        int size = 0;
        ASSERT_EQ(getSize(roi, definition.mask(), dataType<Src>, dataType<Dst>, 1, &size), StatusOk);
        const TestBuffer buffer(random, size);
        // The in-place flag has an effect only when Src and Dst are the same type; the 8u16s
        // filters write to a separate image regardless.
        compareWithDefinition<Src, Dst>(random, definition, C1, roi, border, random.between(0, 1), [&](auto& src, Dst* dst, int step) {
            return filter(src.data(), src.step, dst, step, roi, definition.mask(), border, src.value[0], buffer);
        });
    }
}

}  // namespace

// The false keeps the comparison to a separate destination. These functions take no mask, so the
// Mask pack of compareInMemory is deduced as empty.
#define ROBERTS(name, tag, definition, layout) \
    compareInMemory(#name "_" #tag "_" #layout, qraiFilter##name##_##tag##_##layout##R, layout, definition, false);

#define SAME_TYPE(tag) \
    C1_C3_C4_AC4(COMPARE, PrewittHoriz, tag, separable(box, rise)) \
    C1_C3_C4_AC4(COMPARE, PrewittVert, tag, separable(fall, box)) \
    C1_C3_C4_AC4(COMPARE, SobelHoriz, tag, separable(bellAlong, rise)) \
    C1_C3_C4_AC4(COMPARE, SobelVert, tag, separable(fall, bellDown)) \
    C1_C3_AC4(ROBERTS, RobertsDown, tag, robertsDown) \
    C1_C3_AC4(ROBERTS, RobertsUp, tag, robertsUp)

TEST(EdgeOperators, KeepTheirTypeInEveryLayout)
{
    SAME_TYPE(8u);
    SAME_TYPE(16s);
    SAME_TYPE(32f);
}

// The suffix completes names such as SobelHorizMask_32f and is left empty for the other types. The
// definition's own size picks the mask that is passed, so one function is run with both 3 x 3 and
// 5 x 5 weights.
#define DERIVATIVES(tag, suffix) \
    COMPARE(ScharrHoriz, tag, separable(peak, rise), C1); \
    COMPARE(ScharrVert, tag, separable(rise, peak), C1); \
    for (const auto& sobel : {separable(bellAlong, rise), separable(bell5, rise5)}) COMPARE(SobelHoriz##suffix, tag, sobel, C1); \
    for (const auto& sobel : {separable(fall, bellDown), separable(fall5, bell5)}) COMPARE(SobelVert##suffix, tag, sobel, C1); \
    for (const auto& sobel : {separable(bellAlong, bend), separable(bell5, bend5)}) COMPARE(SobelHorizSecond, tag, sobel, C1); \
    for (const auto& sobel : {separable(bend, bellDown), separable(bend5, bell5)}) COMPARE(SobelVertSecond, tag, sobel, C1); \
    for (const auto& sobel : {separable(fall, rise), separable(fall5, rise5)}) COMPARE(SobelCross, tag, sobel, C1)

TEST(EdgeOperators, DerivativesOfBothSizes)
{
    DERIVATIVES(8u16s, );
    DERIVATIVES(8s16s, );
    DERIVATIVES(32f, Mask);
}

#define WITH_BORDER(name, definition, rounds) \
    compareWithBorder(#name " 8u16s", qraiFilter##name##Border_8u16s_C1R, qraiFilter##name##BorderGetBufferSize, definition, rounds); \
    compareWithBorder(#name " 16s", qraiFilter##name##Border_16s_C1R, qraiFilter##name##BorderGetBufferSize, definition, rounds); \
    compareWithBorder(#name " 32f", qraiFilter##name##Border_32f_C1R, qraiFilter##name##BorderGetBufferSize, definition, rounds)

TEST(EdgeOperators, SeeEveryBorderAlsoInPlace)
{
    // The bordered filters are held to orders of their own: here the outer pair is summed before
    // it joins the middle, while SobelVert below adds its two pixels one after the other.
    WITH_BORDER(SobelHoriz, separable(AXIS(2 * s[0] + (s[-1] + s[1]), 1, 2, 1), rise, false), 20);
    WITH_BORDER(SobelVert, separable(fall, AXIS(2 * s[0] + s[-1] + s[1], 1, 2, 1), false), 400);
    WITH_BORDER(SobelHoriz, separable(bell5, rise5, false), 400);
    WITH_BORDER(SobelVert, separable(fall5, bell5, false), 20);
    WITH_BORDER(ScharrHorizMask, separable(peak, rise, false), 20);
    WITH_BORDER(ScharrVertMask, separable(rise, peak, false), 20);
    WITH_BORDER(PrewittHoriz, separable(box, rise, false), 20);
    WITH_BORDER(PrewittVert, separable(fall, AXIS(s[-1] + s[1] + s[0], 1, 1, 1), false), 20);
    WITH_BORDER(RobertsDown, robertsDown, 200);
    WITH_BORDER(RobertsUp, robertsUp, 20);
}

TEST(EdgeOperators, RobertsReadsOnlyItsTwoPixels)
{
    const TestImage<int16_t> image(2, 2, 1, {200, 30, 20, 10});
    int16_t result = 0;
    // The source step is one byte more than whole 16-bit pixels, yet the pixel up and to the left
    // must still be found: 10 - 200 = -190.
    ASSERT_EQ(qraiFilterRobertsDown_16s_C1R(&image.at(1, 1), image.step + 1, &result, 2, {1, 1}), StatusOk);
    EXPECT_EQ(result, -190);
}

TEST(EdgeOperators, BordersOfAnImageThatLiesUpsideDown)
{
    const uint8_t image[] = {10, 10, 10, 1, 1, 1};
    int16_t result[6];
    uint8_t buffer[64];
    // The region starts at the row of ones and the step leads back to the tens. Its first pixel
    // has 2 + 10 + 10 below and three border values of 2 above: 22 - 6 = 16. In the second row
    // that becomes 6 - (2 + 1 + 1) = 2.
    ASSERT_EQ(qraiFilterPrewittHorizBorder_8u16s_C1R(image + 3, -3, result, 6, {3, 2}, 33, BorderKindConst, 2, buffer), StatusOk);
    EXPECT_EQ(std::vector(result, result + 6), (std::vector<int16_t>{16, 24, 16, 2, 3, 2}));
}

TEST(EdgeOperators, ReportTheSizesThatCallersKnow)
{
    int size = 0;
    // Yields the status of a failed call and otherwise the size, so one comparison covers both.
    const auto reported = [&](StatusCode status) { return status ? status : size; };
    EXPECT_EQ(reported(qraiFilterRobertsUpBorderGetBufferSize({100, 50}, 33, DataType16s, DataType16s, 1, &size)), 2112);
    EXPECT_EQ(reported(qraiFilterSobelVertBorderGetBufferSize({100, 50}, 33, DataType8u, DataType16s, 1, &size)), 352);
    EXPECT_EQ(reported(qraiFilterSobelHorizGetBufferSize_8u16s_C1R({50, 100}, 55, &size)), 768);
    EXPECT_EQ(reported(qraiFilterSobelVertGetBufferSize_8u16s_C1R({100, 50}, 33, &size)), 352);
    EXPECT_EQ(reported(qraiFilterSobelHorizGetBufferSize_32f_C1R({64, 64}, 55, &size)), 5024);
    EXPECT_EQ(reported(qraiFilterSobelVertGetBufferSize_32f_C1R({1, 1}, 55, &size)), 352);
    EXPECT_EQ(reported(qraiFilterSobelVertGetBufferSize_32f_C1R({40000000, 1}, 55, &size)), StatusBadSize);

    // Several arguments are wrong at once, which shows what is checked first. Prewitt reports the
    // mask before the null pointer; Sobel goes through pointer, region, mask, types and channels.
    EXPECT_EQ(qraiFilterPrewittHorizBorderGetBufferSize({0, 1}, 55, 0, 0, 0, nullptr), StatusMaskSizeBad);
    EXPECT_EQ(qraiFilterSobelHorizBorderGetBufferSize({0, 1}, 44, 0, 0, 0, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiFilterSobelHorizBorderGetBufferSize({0, 1}, 44, 0, 0, 0, &size), StatusBadSize);
    EXPECT_EQ(qraiFilterSobelHorizBorderGetBufferSize({1, 1}, 44, 0, 0, 0, &size), StatusMaskSizeBad);
    EXPECT_EQ(qraiFilterSobelHorizBorderGetBufferSize({1, 1}, 33, DataType8u, DataType8u, 3, &size), StatusDataTypeBad);
    EXPECT_EQ(qraiFilterSobelHorizBorderGetBufferSize({1, 1}, 33, DataType32f, DataType16s, 3, &size), StatusDataTypeBad);
    EXPECT_EQ(qraiFilterSobelHorizBorderGetBufferSize({1, 1}, 33, DataType8u, DataType16s, 3, &size), StatusChannelCountBad);
    // Still the answer of the last call that succeeded: failed calls leave the size alone.
    EXPECT_EQ(size, 352);
}

TEST(EdgeOperators, WrongArgumentsDecideTheStatusInOrder)
{
    int16_t word = 0;
    uint8_t buffer[256] = {};
    // From call to call one more argument is put right, so the statuses appear in the order of the
    // checks: pointers, region, source step, destination step, mask.
    EXPECT_EQ(qraiFilterScharrVertMaskBorder_16s_C1R(&word, 1, &word, 2, {0, 1}, 55, 2, 0, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiFilterScharrVertMaskBorder_16s_C1R(&word, 1, &word, 2, {0, 1}, 55, 2, 0, buffer), StatusBadSize);
    EXPECT_EQ(qraiFilterScharrVertMaskBorder_16s_C1R(&word, 1, &word, 2, {1, 1}, 55, 2, 0, buffer), StatusStepNotMultiple);
    EXPECT_EQ(qraiFilterScharrVertMaskBorder_16s_C1R(&word, 2, &word, -1, {1, 1}, 55, 2, 0, buffer), StatusStepNotMultiple);
    EXPECT_EQ(qraiFilterScharrVertMaskBorder_16s_C1R(&word, 2, &word, 2, {1, 1}, 55, 2, 0, buffer), StatusMaskSizeBad);
    // The low byte of 0x101 and of -255 is 1, a valid kind, so the whole int has to be compared.
    for (const int border : {2, 5, 7, 0x101, -255})
        EXPECT_EQ(qraiFilterSobelVertBorder_16s_C1R(&word, 2, &word, 2, {1, 1}, 55, border, 0, buffer), StatusBadArgument);
    EXPECT_EQ(qraiFilterRobertsUp_16s_C1R(&word, 0, &word, 2, {1, 1}), StatusBadStep);

    // Floats take every mask but the small one for the large one.
    float image[25] = {1}, result = 0;
    EXPECT_EQ(qraiFilterSobelCross_8u16s_C1R(buffer + 12, 5, &word, 2, {1, 1}, 15), StatusMaskSizeBad);
    EXPECT_EQ(qraiFilterSobelCross_32f_C1R(image + 12, 20, &result, 4, {1, 1}, 15), StatusOk);
    // The only pixel that isn't zero is the top left one of the 5 x 5 window, where fall5 has 1
    // and rise5 has -1.
    EXPECT_EQ(result, -1);
}
