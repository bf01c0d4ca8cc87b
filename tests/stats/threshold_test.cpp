/*
 * Checks the threshold functions, which replace elements above or below a threshold by the
 * threshold itself or by a given value. Macros build a table that pairs each function and its
 * in-place form with a rule for one element, and compareWithReference applies the rule to random
 * images and compares the outcome. The tests after it pin what random values do not settle: signed
 * zeros, NaNs, and the status reported when several arguments are wrong.
 */
#include <qrai/stats.h>

#include "support/images.hpp"

#include <cmath>

using namespace qrai;
using namespace qrai::test;

namespace {

/// Thresholds and replacements for each channel. One-sided forms use the upper ones.
template <class T> struct Levels {
    // In a channel lower must not exceed upper, as the two-sided functions refuse thresholds in
    // the wrong order.
    T lower[4], lowerValue[4], upper[4], upperValue[4];
};

/// A function with its in-place form, and what it makes of an element of a channel.
template <class T> struct Form {
    // Shown in the trace when a comparison fails.
    const char* name;
    Layout layout;
    // Takes the channel because thresholds and replacements differ between channels.
    T (*rule)(T x, int channel, const Levels<T>&);
    // Both pointers take all the levels; the lambdas behind them pick what their function needs.
    StatusCode (*apart)(const T*, int, T*, int, RoiSize, const Levels<T>&);
    StatusCode (*inPlace)(T*, int, RoiSize, const Levels<T>&);
};

// The rule and the trailing arguments are pasted as text that uses the names x, c and l, so the
// lambda parameters cannot be renamed alone. The trailing arguments follow the region in the call.
// Each row ends with a comma, which lets rows stand one after another in an initialiser list.
#define FORM(operation, tag, layout, rule, ...) \
    {#operation "_" #tag "_" #layout, layout, [](t_##tag x, int c, const Levels<t_##tag>& l) -> t_##tag{return rule; \
    } \
    , \
        [](auto src, int srcStep, auto dst, int dstStep, RoiSize roi, const Levels<t_##tag>& l) { \
            return qrai##operation##_##tag##_##layout##R(src, srcStep, dst, dstStep, roi, __VA_ARGS__); \
        }, \
        [](auto srcDst, int step, RoiSize roi, const Levels<t_##tag>& l) { \
            return qrai##operation##_##tag##_##layout##IR(srcDst, step, roi, __VA_ARGS__); \
        } \
    } \
    ,
// Replacing by the threshold is a minimum or a maximum: with a threshold of 100, CompareOpGreater
// turns 150 into 100 and CompareOpLess turns 50 into 100. The one-channel functions take plain
// values and the others arrays, which each<layout> has to provide.
#define FORMS(tag, layout) \
    FORM(Threshold, tag, layout, std::min(x, l.upper[c]), each<layout>(l.upper), CompareOpGreater) \
    FORM(Threshold, tag, layout, std::max(x, l.upper[c]), each<layout>(l.upper), CompareOpLess) \
    FORM(Threshold_GT, tag, layout, std::min(x, l.upper[c]), each<layout>(l.upper)) \
    FORM(Threshold_LT, tag, layout, std::max(x, l.upper[c]), each<layout>(l.upper)) \
    FORM(Threshold_Val, tag, layout, x > l.upper[c] ? l.upperValue[c] : x, each<layout>(l.upper), each<layout>(l.upperValue), \
         CompareOpGreater) \
    FORM(Threshold_Val, tag, layout, x < l.upper[c] ? l.upperValue[c] : x, each<layout>(l.upper), each<layout>(l.upperValue), \
         CompareOpLess) \
    FORM(Threshold_LTValGTVal, tag, layout, \
         x > l.upper[c]   ? l.upperValue[c] \
         : x < l.lower[c] ? l.lowerValue[c] \
                          : x, \
         each<layout>(l.lower), each<layout>(l.lowerValue), each<layout>(l.upper), each<layout>(l.upperValue))
// Kept apart from FORMS because these two operations are also tested with four processed channels.
#define FORMS_WITH_C4(tag, layout) \
    FORM(Threshold_GTVal, tag, layout, x > l.upper[c] ? l.upperValue[c] : x, each<layout>(l.upper), each<layout>(l.upperValue)) \
    FORM(Threshold_LTVal, tag, layout, x < l.upper[c] ? l.upperValue[c] : x, each<layout>(l.upper), each<layout>(l.upperValue))

template <class T> void compareWithReference(std::initializer_list<Form<T>> forms)
{
    Random random;
    for (const Form<T>& form : forms)
        for (int round = 0; round < 8; ++round) {
            Levels<T> levels;
            for (int c = 0; c < 4; ++c) {
                levels.lower[c] = random.value<T>(), levels.upper[c] = random.value<T>();
                // Random thresholds may come out in the wrong order, which the two-sided functions
                // would answer with an error instead of a result.
                if (levels.lower[c] > levels.upper[c]) std::swap(levels.lower[c], levels.upper[c]);
                levels.lowerValue[c] = random.value<T>(), levels.upperValue[c] = random.value<T>();
            }
            const int width = random.between(1, 300), height = random.between(1, 4), elements = form.layout.elements;
            const auto src = TestImage<T>(width, height, elements, random.between(0, 5)).randomise(random);
            auto dst = TestImage<T>(width, height, elements, random.between(0, 5)).randomise(random);
            // The expected images start as copies, so elements that the layout does not process
            // must keep what was there: the noise of dst for separate images and the source for
            // in-place calls. The copies have to be made before the calls.
            auto inPlace = src, want = dst, wantInPlace = src;
            for (int y = 0; y < height; ++y)
                for (int x = 0; x < width; ++x)
                    for (int c = 0; c < form.layout.processed; ++c)
                        want.at(x, y, c) = wantInPlace.at(x, y, c) = form.rule(src.at(x, y, c), c, levels);

            SCOPED_TRACE(form.name);
            // The destination has its own random gap, so the two steps can differ.
            ASSERT_EQ(form.apart(src.data(), src.step, dst.data(), dst.step, src.size(), levels), StatusOk);
            ASSERT_TRUE(identical(dst, want));
            ASSERT_EQ(form.inPlace(inPlace.data(), inPlace.step, src.size(), levels), StatusOk);
            ASSERT_TRUE(identical(inPlace, wantInPlace));
        }
}

}  // namespace

TEST(Threshold, EveryFormReplacesWhatItsNameSays)
{
    compareWithReference<uint8_t>({
        C1_C3_AC4(FORMS, 8u)
        C1_C3_C4_AC4(FORMS_WITH_C4, 8u)
    });
    compareWithReference<uint16_t>({
        C1_C3_AC4(FORMS, 16u)
        C1_C3_C4_AC4(FORMS_WITH_C4, 16u)
    });
    compareWithReference<int16_t>({
        C1_C3_AC4(FORMS, 16s)
        C1_C3_C4_AC4(FORMS_WITH_C4, 16s)
    });
    compareWithReference<float>({
        C1_C3_AC4(FORMS, 32f)
        C1_C3_C4_AC4(FORMS_WITH_C4, 32f)
    });
}

TEST(Threshold, SingleChannelFloatsAreOrderedByTheirBits)
{
    // The expected order is -NaN, -infinity, negative numbers, -0, +0, positive numbers, infinity,
    // NaN. Comparing the bits as signed integers is not enough: -2 is 0xC0000000 and -1 is
    // 0xBF800000, which would put -2 above -1.
    const float nan = NAN, inf = INFINITY;
    struct {
        float x, threshold;
        bool above, below;
    } cases[] = {
        {-0.0f, 0.0f, false, true}, {0.0f, -0.0f, true, false}, {-0.0f, -0.0f, false, false}, {-1, -0.0f, false, true},
        {-2, -1, false, true},      {-1, -2, true, false},      {nan, inf, true, false},      {-nan, -inf, false, true},
        {5, nan, false, true},      {5, -nan, true, false},     {nan, nan, false, false},
    };
    for (auto [x, threshold, above, below] : cases) {
        float result = 0;
        // Compares bytes because == takes -0 for 0 and finds a NaN different from itself. The
        // replacement 77 does not occur among the inputs, so a replaced element shows. The capture
        // x = x makes a copy, since a structured binding cannot be captured directly in C++17.
        const auto replaced = [&, x = x] { return std::memcmp(&result, &x, sizeof x) != 0; };
        EXPECT_EQ(qraiThreshold_GTVal_32f_C1R(&x, 4, &result, 4, {1, 1}, threshold, 77), StatusOk);
        // An element equal to its threshold in all bits, such as NaN against NaN, is replaced by
        // neither function.
        EXPECT_EQ(replaced(), above) << x << " > " << threshold;
        EXPECT_EQ(qraiThreshold_LTVal_32f_C1R(&x, 4, &result, 4, {1, 1}, threshold, 77), StatusOk);
        EXPECT_EQ(replaced(), below) << x << " < " << threshold;
    }
}

TEST(Threshold, NaNsOfInterleavedChannels)
{
    // A NaN element, an element whose threshold is a NaN, and one that stays either way.
    const float nan = NAN, pixel[4] = {nan, 5, 1, 1}, thresholds[4] = {3, nan, 3, 3}, high[4] = {9, nan, 9, 9}, values[4] = {7, 7, 7, 7};
    // Looks at the first three channels, which the tested layouts have in common.
    const auto replaced = [&](const float* result) { return std::vector<bool>{result[0] == 7, result[1] == 7, result[2] == 7}; };
    // Replacing both fits the test "not x <= threshold", which is true when either side is a NaN.
    // Replacing none fits "x > threshold", which is then false. The 1 stays under either one.
    const std::vector<bool> both{true, true, false}, none{false, false, false};
    float result[4], inPlace[4];
    // An in-place call may have overwritten the pixel, so it is restored before the next.
    const auto reset = [&] { std::copy_n(pixel, 4, inPlace); };

    qraiThreshold_GTVal_32f_C3R(pixel, 16, result, 16, {1, 1}, thresholds, values);
    EXPECT_EQ(replaced(result), both);
    qraiThreshold_GTVal_32f_AC4R(pixel, 16, result, 16, {1, 1}, thresholds, values);
    EXPECT_EQ(replaced(result), both);
    qraiThreshold_GTVal_32f_C4R(pixel, 16, result, 16, {1, 1}, thresholds, values);
    EXPECT_EQ(replaced(result), both);
    reset();
    qraiThreshold_GTVal_32f_C3IR(inPlace, 16, {1, 1}, thresholds, values);
    EXPECT_EQ(replaced(inPlace), both);
    reset();
    // With four processed channels the result depends on whether source and destination are the
    // same: separate images replace both, in-place calls none.
    qraiThreshold_GTVal_32f_C4IR(inPlace, 16, {1, 1}, thresholds, values);
    EXPECT_EQ(replaced(inPlace), none);
    // The ordinary function called with one image for both behaves like the in-place form. No
    // reset is needed, as the call before left the pixel as it was.
    qraiThreshold_GTVal_32f_C4R(inPlace, 16, inPlace, 16, {1, 1}, thresholds, values);
    EXPECT_EQ(replaced(inPlace), none);

    // With two thresholds a NaN is above the upper one.
    const float low[4] = {0, 0, nan, 0}, lowValues[4] = {-7, -7, -7, -7};
    // The upper threshold goes first: the NaN element gets 7, not -7, and so does the 5 whose
    // upper threshold is a NaN. The 1 is not above 9, but its lower threshold is a NaN, and it
    // gets -7.
    qraiThreshold_LTValGTVal_32f_C3R(pixel, 16, result, 16, {1, 1}, low, lowValues, high, values);
    EXPECT_EQ(std::vector<float>(result, result + 3), (std::vector<float>{7, 7, -7}));
}

TEST(Threshold, WrongArgumentsDecideTheStatusInOrder)
{
    uint8_t image[16] = {};
    // The middle channel has a lower threshold of 5 above an upper one of 4, which is enough to
    // make the order wrong.
    const uint8_t low[3] = {1, 5, 1}, high[3] = {4, 4, 4}, values[3] = {};
    // An unsupported comparison is reported even before null images, steps of 0 and an empty
    // region.
    for (int op : {-1, 1, 2, 3, 5}) {
        EXPECT_EQ(qraiThreshold_8u_C1R(nullptr, 0, image, 0, {0, 0}, 1, op), StatusModeUnsupported);
        EXPECT_EQ(qraiThreshold_Val_8u_C3IR(nullptr, 0, {0, 0}, low, values, op), StatusModeUnsupported);
    }
    EXPECT_EQ(qraiThreshold_GT_8u_C1R(nullptr, 0, image, 0, {0, 0}, 1), StatusNullPointer);
    // Region and step are checked before the null thresholds are noticed.
    EXPECT_EQ(qraiThreshold_GT_8u_C3R(image, 0, image, 0, {0, 1}, nullptr), StatusBadSize);
    EXPECT_EQ(qraiThreshold_GT_8u_C3R(image, 0, image, 1, {1, 1}, nullptr), StatusBadStep);
    // A step of 1 is accepted for a single row, although the pixel has four bytes, so the null
    // values are what is reported.
    EXPECT_EQ(qraiThreshold_GTVal_8u_C4IR(image, 1, {1, 1}, low, nullptr), StatusNullPointer);
    // The thresholds are in the wrong order in these three calls, but that shows only once step
    // and pointers are right.
    EXPECT_EQ(qraiThreshold_LTValGTVal_8u_C3IR(image, 0, {1, 1}, low, values, high, values), StatusBadStep);
    EXPECT_EQ(qraiThreshold_LTValGTVal_8u_C3IR(image, 1, {1, 1}, low, nullptr, high, values), StatusNullPointer);
    EXPECT_EQ(qraiThreshold_LTValGTVal_8u_C3IR(image, 1, {1, 1}, low, values, high, values), StatusThresholdOrderBad);
    // Equal thresholds are in order.
    EXPECT_EQ(qraiThreshold_LTValGTVal_8u_C1IR(image, 1, {1, 1}, 4, 0, 4, 0), StatusOk);
}
