/*
 * Compares filters that take their kernel from the caller with a plain double loop over each
 * window, then checks chosen values and the order of argument checks. A Form joins one function
 * with its layout, kernel shape and rounding rule, and the macros build lists of them.
 * compareWithReference draws a kernel, region, anchor and divisor for each round, adds up the
 * window both as integers and as doubles, and lets pixel() turn one of the sums into the expected
 * value. The function's output must then be identical.
 */
#include <qrai/filter.h>

#include "support/images.hpp"
#include "support/rounding.hpp"

using namespace qrai;
using namespace qrai::test;

namespace {

/// How a family makes pixels of sums, written down step by step.
enum class Rule {
    // A positive power of two takes the exact path because its reciprocal would lose nothing
    // either; a negative divisor never does.
    Reciprocal,  // times the reciprocal of the divisor in single precision; powers of two divide exactly
    Quotient,    // the exact quotient, rounded by the mode
    // The mode that was drawn for the round is ignored here, as these functions take none.
    QuotientToEven,
    Divided,  // each tap is divided first
    Single,   // the sum in single precision, to the nearest integer
    Exact,    // the sum, rounded by the mode
    ExactToEven,
};

// Takes both sums of a window and uses the one that the rule calls for: wholeSum for the quotients
// and the reciprocal, sum for the rest. Results for integer types are saturated last, after
// rounding.
template <class Dst> Dst pixel(Rule rule, int64_t wholeSum, double sum, int divisor, int mode)
{
    // Floating-point destinations return before the rule is looked at, so the rule in their forms
    // has no effect here.
    if constexpr (std::is_floating_point_v<Dst>) return Dst(sum);
    else {
        if (rule == Rule::Quotient) return saturated<Dst>(quotient(wholeSum, divisor, mode));
        if (rule == Rule::QuotientToEven) return saturated<Dst>(quotient(wholeSum, divisor, RoundModeEven));
        if (rule == Rule::Reciprocal) {
            // The bit test finds powers of two: 4 & 3 is 0, while 14 & 13 is 12. Asking for a
            // positive divisor first also keeps INT32_MIN - 1 from overflowing.
            if (divisor > 0 && !(divisor & (divisor - 1))) return saturated<Dst>(quotient(wholeSum, divisor, RoundModeEven));
            // The casts are part of the rule: the reciprocal is rounded to float, multiplied in
            // double, and the product is rounded to float again before it becomes an integer.
            return saturated<Dst>(std::nearbyint(float(double(wholeSum) * float(1.0 / divisor))));
        }
        if (rule == Rule::Exact) return saturated<Dst>(rounded(sum, mode));
        if (rule == Rule::ExactToEven) return saturated<Dst>(rounded(sum, RoundModeEven));
        // Divided and Single end here. For Divided, the division has already gone into the taps.
        return saturated<Dst>(std::nearbyint(float(sum)));
    }
}

// Row fixes the height of the kernel at 1 and Column its width.
enum class Shape { Full, Row, Column };

template <class Src, class Dst, class Tap> struct Form {
    const char* name;
    Layout layout;
    Shape shape;
    Rule rule;
    // One signature for all forms. Functions that need fewer arguments, or a buffer as well, are
    // wrapped by CALL in a lambda that converts to this pointer.
    StatusCode (*call)(const Src*, int, Dst*, int, RoiSize, const Tap*, RoiSize, ImagePoint, int divisor, int mode);
};

/// Kernels as people write them, and others: small whole numbers, columns times rows, fractions, and values that no type can add up.
template <class Tap> std::vector<Tap> randomKernel(Random& random, RoiSize size)
{
    std::vector<Tap> taps(std::size_t(size.width) * size.height);
    // Kind 0 takes any value of the type, 1 and 2 are a column times a row, and the others are
    // independent small numbers. For floating-point taps, kind 3 is divided by 8, which is exact
    // in binary, while 2, 4 and 5 are divided by 9, which mostly isn't.
    const int kind = random.between(0, 5);
    std::vector<int> row(size.width);
    for (int& tap : row) tap = random.between(-3, 4);
    for (int y = 0; y < size.height; ++y) {
        const int column = random.between(-2, 3);
        for (int x = 0; x < size.width; ++x) {
            Tap& tap = taps[y * size.width + x];
            if (kind == 0) tap = random.value<Tap>();
            else if (kind <= 2) tap = Tap(column * row[x]);
            else tap = Tap(random.between(-9, 20));
            if (std::is_floating_point_v<Tap> && kind != 0 && kind != 1) tap /= kind == 3 ? 8 : 9;
        }
    }
    return taps;
}

template <class Src, class Dst, class Tap> void compareWithReference(std::initializer_list<Form<Src, Dst, Tap>> forms)
{
    // One generator serves all the forms in turn, so adding or moving a form changes the cases
    // that the later ones get.
    Random random;
    for (const auto& form : forms)
        for (int round = 0; round < 60; ++round) {
            // The last kernels are too large to be handled at once.
            const RoiSize most = round < 57 ? RoiSize{8, 8} : std::array{RoiSize{70, 70}, RoiSize{700, 3}, RoiSize{3, 300}}[round - 57];
            const RoiSize size{form.shape == Shape::Column ? 1 : random.between(1, most.width),
                               form.shape == Shape::Row ? 1 : random.between(1, most.height)};
            // The anchor stays inside the kernel; region below relies on that for its offset into
            // the source.
            const ImagePoint anchor{random.between(0, size.width - 1), random.between(0, size.height - 1)};
            // Rounds 1, 21 and 41 get long rows.
            const RoiSize roi{round % 20 == 1 ? 1100 : random.between(1, 50), random.between(1, 9)};
            const int divisor = random.oneOf({1, 4, 9, 14, -3, 25741, 1 << 30, INT32_MIN, -1}), mode = random.between(0, 2);
            std::vector<Tap> taps = randomKernel<Tap>(random, size);
            // With a NaN among the taps the sum is NaN too, and the function has to turn it into
            // the same integer as saturated() does.
            if (std::is_floating_point_v<Tap> && std::is_integral_v<Dst> && round % 20 == 3)
                taps[0] = std::numeric_limits<Tap>::quiet_NaN();
            const int elements = form.layout.elements;
            // Rows lie whole elements apart, whatever the step says. Floats have such steps only:
            // shifted by a byte they would be NaNs, of which there are too many kinds to compare.
            const int gap = random.between(0, 5) * (std::is_floating_point_v<Src> ? int(sizeof(Src)) : 1);
            // Large enough for each window: a region of 4 pixels under a kernel of 3 needs 4 + 3 -
            // 1 = 6 columns.
            const auto src = TestImage<Src>(roi.width + size.width - 1, roi.height + size.height - 1, elements, gap).randomise(random);
            auto got = TestImage<Dst>(roi.width, roi.height, elements, random.between(0, 5)).randomise(random);
            // The integer division cuts the step down to whole elements: 13 bytes become 12 for
            // 16-bit pixels. The reference walks with these steps, while the function is given the
            // raw ones.
            const int srcStep = src.step / int(sizeof(Src)) * int(sizeof(Src)), dstStep = got.step / int(sizeof(Dst)) * int(sizeof(Dst));
            // Copied after the random fill, so a channel that the layout doesn't process must keep
            // its old value in got.
            auto want = got;

            // Large kernels are divided a little less precisely.
            const double reciprocal = taps.size() > 256 ? float(1.0 / divisor) : 1.0 / divisor;
            for (int y = 0; y < roi.height; ++y)
                for (int x = 0; x < roi.width; ++x)
                    for (int c = 0; c < form.layout.processed; ++c) {
                        int64_t wholeSum = 0;
                        double sum = 0;
                        for (int v = 0; v < size.height; ++v)
                            for (int u = 0; u < size.width; ++u) {
                                // The kernel is turned by 180 degrees: the top left pixel of a 3 x
                                // 2 window meets taps[5], the last one.
                                const Tap tap = taps[(size.height - 1 - v) * size.width + size.width - 1 - u];
                                const Src value = moveBytes(src.data(), ptrdiff_t(y + v) * srcStep)[(x + u) * elements + c];
                                // 64 bits are enough: 4900 taps of 2^31 times pixels of 2^16 stay
                                // below 2^60.
                                if constexpr (std::is_integral_v<Tap>) wholeSum += int64_t{tap} * value;
                                // The conditional has type double, so only the divided tap is
                                // rounded to float; the product and the sum are not.
                                sum += (form.rule == Rule::Divided ? float(tap * reciprocal) : double(tap)) * value;
                            }
                        // Sums over 8-bit pixels wrap at 32 bits, and the wrapped value is what
                        // gets divided.
                        if (sizeof(Src) == 1) wholeSum = int32_t(wholeSum);
                        moveBytes(want.data(), ptrdiff_t(y) * dstStep)[x * elements + c] =
                            pixel<Dst>(form.rule, wholeSum, sum, divisor, mode);
                    }

            SCOPED_TRACE(testing::Message() << form.name << ", round " << round << ", kernel " << size.width << " x " << size.height
                                            << ", divisor " << divisor << ", mode " << mode);
            // The function wants the source pixel under the anchor, not the corner of the window.
            // With a width of 5 and anchor.x of 1 that is column 3, which leaves three columns to
            // the left and one to the right.
            const Src* const region =
                moveBytes(src.data(), ptrdiff_t(size.height - 1 - anchor.y) * srcStep) + (size.width - 1 - anchor.x) * elements;
            // A failure returns from the whole function, so the remaining rounds and forms aren't
            // run.
            ASSERT_EQ(form.call(region, src.step, got.data(), got.step, roi, taps.data(), size, anchor, divisor, mode), StatusOk);
            ASSERT_TRUE(identical(got, want));
        }
}

// The arguments in the lists below, such as size.width or divisor, name the parameters of this
// lambda. Each form uses some of them, hence maybe_unused.
#define CALL(...) \
    [](auto src, int srcStep, auto dst, int dstStep, RoiSize roi, auto taps, [[maybe_unused]] RoiSize size, \
       [[maybe_unused]] ImagePoint anchor, [[maybe_unused]] int divisor, [[maybe_unused]] int mode) { return __VA_ARGS__; }
#define IMAGES src, srcStep, dst, dstStep, roi, taps
// The layout is used twice: as text in the function's name and as the Layout value of the form.
#define ONE(name, layout, shape, rule, ...) \
    { \
#name "_" #layout, layout, Shape::shape, Rule::rule, CALL(qrai##name##_##layout##R(IMAGES, __VA_ARGS__)) \
    }
#define THREE(name, shape, rule, ...) \
    ONE(name, C1, shape, rule, __VA_ARGS__), ONE(name, C3, shape, rule, __VA_ARGS__), ONE(name, C4, shape, rule, __VA_ARGS__)
#define FOUR(name, shape, rule, ...) THREE(name, shape, rule, __VA_ARGS__), ONE(name, AC4, shape, rule, __VA_ARGS__)
// The type brings its own underscore, because both FilterRow_8u and FilterRow32f_8u have to come
// out. __VA_OPT__ drops the comma when there is no divisor.
#define LINES(type, rule, ...) \
    FOUR(FilterRow##type, Row, rule, size.width, anchor.x __VA_OPT__(, ) __VA_ARGS__), \
        FOUR(FilterColumn##type, Column, rule, size.height, anchor.y __VA_OPT__(, ) __VA_ARGS__)

}  // namespace

TEST(Filter, EveryFormAddsUpItsWindow)
{
    // The types are spelled out because they can't be deduced from nested braces.
    compareWithReference<uint8_t, uint8_t, int32_t>(
        {FOUR(Filter_8u, Full, Reciprocal, size, anchor, divisor), LINES(_8u, Reciprocal, divisor)});
    compareWithReference<uint16_t, uint16_t, int32_t>({FOUR(Filter_16u, Full, Divided, size, anchor, divisor),
                                                       LINES(_16u, Divided, divisor),
                                                       FOUR(Filter_Round32s_16u, Full, Quotient, size, anchor, divisor, mode, nullptr)});
    // C1 divides the whole sum, but the other layouts divide each tap first, so FOUR can't be used
    // for this function.
    compareWithReference<int16_t, int16_t, int32_t>(
        {ONE(Filter_16s, C1, Full, QuotientToEven, size, anchor, divisor), ONE(Filter_16s, C3, Full, Divided, size, anchor, divisor),
         ONE(Filter_16s, C4, Full, Divided, size, anchor, divisor), ONE(Filter_16s, AC4, Full, Divided, size, anchor, divisor),
         LINES(_16s, Divided, divisor), FOUR(Filter_Round32s_16s, Full, Quotient, size, anchor, divisor, mode, nullptr)});
    compareWithReference<uint8_t, uint8_t, int16_t>({FOUR(Filter_Round16s_8u, Full, Quotient, size, anchor, divisor, mode, nullptr)});

    compareWithReference<uint8_t, uint8_t, float>({FOUR(Filter32f_8u, Full, Single, size, anchor), LINES(32f_8u, Single),
                                                   FOUR(Filter_Round32f_8u, Full, Exact, size, anchor, mode, nullptr)});
    compareWithReference<uint16_t, uint16_t, float>({FOUR(Filter32f_16u, Full, Single, size, anchor), LINES(32f_16u, Single),
                                                     FOUR(Filter_Round32f_16u, Full, Exact, size, anchor, mode, nullptr)});
    compareWithReference<int16_t, int16_t, float>({FOUR(Filter32f_16s, Full, Single, size, anchor), LINES(32f_16s, Single),
                                                   FOUR(Filter_Round32f_16s, Full, Exact, size, anchor, mode, nullptr)});
    compareWithReference<int8_t, int8_t, float>({THREE(Filter32f_8s, Full, Single, size, anchor)});
    compareWithReference<uint8_t, int16_t, float>({THREE(Filter32f_8u16s, Full, Single, size, anchor)});
    compareWithReference<int8_t, int16_t, float>({THREE(Filter32f_8s16s, Full, Single, size, anchor)});
    compareWithReference<int32_t, int32_t, float>({THREE(Filter32f_32s, Full, ExactToEven, size, anchor)});

    compareWithReference<float, float, float>({FOUR(Filter_32f, Full, Exact, size, anchor), LINES(_32f, Exact)});
    compareWithReference<double, double, double>({ONE(Filter_64f, C1, Full, Exact, size, anchor, nullptr),
                                                  ONE(FilterRow_64f, C1, Row, Exact, size.width, anchor.x),
                                                  ONE(FilterColumn_64f, C1, Column, Exact, size.height, anchor.y)});
}

TEST(Filter, KnownValues)
{
    // One tap of 1: the sum is the pixel. The kernel and the divisor decide the rest.
    const auto quotient = [](int sum, int divisor, int mode) {
        const int32_t tap = sum;
        const int16_t one = 1;
        int16_t result = 77;
        EXPECT_EQ(qraiFilter_Round32s_16s_C1R(&one, 2, &result, 2, {1, 1}, &tap, {1, 1}, {0, 0}, divisor, mode, nullptr), StatusOk);
        return int(result);
    };
    struct {
        // The last three columns are the results for the three modes. 15 / 6 is 2.5 and gives 2,
        // 2, 3; 21 / 6 is 3.5 and gives 3, 4, 4. INT32_MIN / -1 is 2^31, which no longer fits 32
        // bits and must end at 32767.
        int sum, divisor, toZero, toEven, away;
    } cases[] = {
        {3, 2, 1, 2, 2},
        {5, 2, 2, 2, 3},
        {-3, 2, -1, -2, -2},
        {-1, 2, 0, 0, -1},
        {15, 6, 2, 2, 3},
        {21, 6, 3, 4, 4},
        {-21, 6, -3, -4, -4},
        {16, 6, 2, 3, 3},
        {3, -2, -1, -2, -2},
        {1, -2, 0, 0, -1},
        {40000, 1, 32767, 32767, 32767},
        {-40000, 1, -32768, -32768, -32768},
        {INT32_MIN, INT32_MIN, 1, 1, 1},
        {INT32_MIN, -1, 32767, 32767, 32767},
        {INT32_MAX, INT32_MAX - 1, 1, 1, 1},
    };
    for (const auto& c : cases) {
        EXPECT_EQ(quotient(c.sum, c.divisor, RoundModeZero), c.toZero) << c.sum << " / " << c.divisor;
        EXPECT_EQ(quotient(c.sum, c.divisor, RoundModeEven), c.toEven) << c.sum << " / " << c.divisor;
        EXPECT_EQ(quotient(c.sum, c.divisor, RoundModeAway), c.away) << c.sum << " / " << c.divisor;
    }

    const uint8_t ones[] = {1, 1};
    uint8_t result = 77;
    // Single precision comes before the integer: what is left of the sum is exactly 1/2.
    const float barelyMore[] = {0.5f, 1e-9f};
    // With a kernel 2 wide and the anchor at 1 the window begins at the pixel that is passed, so
    // both ones are read.
    EXPECT_EQ(qraiFilter32f_8u_C1R(ones, 2, &result, 1, {1, 1}, barelyMore, {2, 1}, {1, 0}), StatusOk);
    EXPECT_EQ(result, 0);
    EXPECT_EQ(qraiFilter_Round32f_8u_C1R(ones, 2, &result, 1, {1, 1}, barelyMore, {2, 1}, {1, 0}, RoundModeEven, nullptr), StatusOk);
    // Without the step to single precision the sum stays just above 1/2 and rounds up.
    EXPECT_EQ(result, 1);
    // 91 / 14 is 6.5, but not by the single-precision reciprocal.
    const int32_t tap = 91;
    EXPECT_EQ(qraiFilter_8u_C1R(ones, 1, &result, 1, {1, 1}, &tap, {1, 1}, {0, 0}, 14), StatusOk);
    // The float nearest to 1 / 14 is slightly too large, and 91 times it rounds to the next float
    // above 6.5. The exact quotient would have gone to the even 6.
    EXPECT_EQ(result, 7);
    // 8-bit images have sums of 32 bits: this one is 258 x 255 x -32768, and wraps to a positive value.
    const std::vector<int16_t> taps(258, -32768);
    const std::vector<uint8_t> white(258, 255);
    EXPECT_EQ(qraiFilter_Round16s_8u_C1R(white.data(), 258, &result, 1, {1, 1}, taps.data(), {258, 1}, {257, 0}, 1, 0, nullptr), StatusOk);
    // The sum is -2155806720; adding 2^32 gives 2139160576, which saturates to 255 instead of 0.
    EXPECT_EQ(result, 255);
    // This sum is below 2^31, but not once it is rounded to single precision.
    const float huge[] = {8421504, 0.375f};
    EXPECT_EQ(qraiFilter32f_8u_C1R(white.data(), 2, &result, 1, {1, 1}, huge, {2, 1}, {1, 0}), StatusOk);
    // 8421504 x 255 + 0.375 x 255 is 2147483615.625. Floats are 128 apart there, so it becomes
    // 2^31, which has to saturate upwards all the same.
    EXPECT_EQ(result, 255);
}

TEST(Filter, WrongArgumentsDecideTheStatusInOrder)
{
    uint8_t bytes[64] = {};
    int16_t words[64] = {};
    const int32_t taps[9] = {};
    const float floats[9] = {};
    const RoiSize roi{4, 2}, kernel{3, 3};

    // A step has room for the row and the kernel's overhang.
    EXPECT_EQ(qraiFilter_8u_C3R(bytes + 24, 18, bytes, 12, {1, 1}, taps, {1, 1}, {0, 0}, 1), StatusOk);
    // Source rows need (4 + 3 - 1) x 3 = 18 bytes and destination rows 4 x 3 = 12; one byte less
    // is refused.
    EXPECT_EQ(qraiFilter_8u_C3R(bytes, 17, bytes, 12, roi, taps, kernel, {1, 1}, 1), StatusBadStep);
    EXPECT_EQ(qraiFilter_8u_C3R(bytes, 18, bytes, 11, roi, taps, kernel, {1, 1}, 1), StatusBadStep);
    // From here each call adds an error that wins over the earlier ones: divisor before step, size
    // before divisor, pointer before size.
    EXPECT_EQ(qraiFilter_8u_C3R(bytes, 17, bytes, 12, roi, taps, kernel, {1, 1}, 0), StatusDivisorZero);
    EXPECT_EQ(qraiFilter_8u_C3R(bytes, 17, bytes, 12, roi, taps, {3, 0}, {1, 1}, 0), StatusBadSize);
    EXPECT_EQ(qraiFilter_8u_C3R(nullptr, 17, bytes, 12, roi, taps, {3, 0}, {1, 1}, 0), StatusNullPointer);
    // Neither do sizes wrap that 32 bits can't hold.
    EXPECT_EQ(qraiFilter_32f_C4R(floats, 64, const_cast<float*>(floats), 64, {INT32_MAX, 1}, floats, {INT32_MAX, 1}, {0, 0}),
              StatusBadStep);
    // Three bytes for each of these pixels make 2^32 + 2, which would pass for 2 in 32 bits and
    // fit the step of 6.
    EXPECT_EQ(qraiFilterColumn_8u_C3R(bytes, 6, bytes, 6, {1431655766, 1}, taps, 1, 0, 1), StatusBadStep);

    // Rounding modes come last; 16-bit images with integer kernels have the kernel checked first.
    EXPECT_EQ(qraiFilter_Round32s_16s_C1R(words, 11, words, 8, roi, taps, kernel, {1, 1}, 1, 3, nullptr), StatusBadStep);
    EXPECT_EQ(qraiFilter_Round32s_16s_C1R(words, 12, words, 8, roi, taps, kernel, {1, 1}, 1, 3, nullptr), StatusRoundModeBad);
    EXPECT_EQ(qraiFilter_16s_C3R(nullptr, 0, words, 8, roi, taps, kernel, {1, 1}, 0), StatusDivisorZero);
    EXPECT_EQ(qraiFilter_16s_C3R(nullptr, 0, words, 8, roi, taps, kernel, {1, 1}, 1), StatusNullPointer);
    // The kernel has 2^32 taps, a number that turns into 0 in 32 bits.
    EXPECT_EQ(qraiFilter_16s_C3R(words, 64, words, 64, roi, taps, {65536, 65536}, {1, 1}, 1), StatusNoMemory);

    // Columns don't need room for an overhang; C3 and C4 look at the width first.
    EXPECT_EQ(qraiFilterRow_8u_C1R(bytes, 5, bytes, 4, roi, taps, 3, 1, 1), StatusBadStep);
    // The same width as for the row above, but 4 bytes are enough. The source starts two rows in
    // because the window reaches one row up.
    EXPECT_EQ(qraiFilterColumn_8u_C1R(bytes + 8, 4, bytes, 4, roi, taps, 3, 1, 1), StatusOk);
    EXPECT_EQ(qraiFilterColumn_16s_C3R(nullptr, 0, words, 8, {0, 1}, taps, 3, 1, 0), StatusBadSize);
    EXPECT_EQ(qraiFilterColumn_16s_AC4R(nullptr, 0, words, 8, {0, 1}, taps, 3, 1, 0), StatusDivisorZero);

    // Keeps its value through the failed calls; the successful one sets it to 0, in line with the
    // null buffers passed to the Round functions here.
    int size = 77;
    EXPECT_EQ(qraiFilterRoundGetBufSize32s_16u_C3R(0, 0, 0, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiFilterRoundGetBufSize32s_16u_C3R(1, 1, 0, &size), StatusBadSize);
    EXPECT_EQ(size, 77);
    EXPECT_EQ(qraiFilterRoundGetBufSize32s_16u_C3R(100000, 3, 5, &size), StatusOk);
    EXPECT_EQ(size, 0);
}
