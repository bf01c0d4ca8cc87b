/*
 * Tests conversions between number types for exact values, rounding, scaling and saturation. The
 * function expected computes each result in doubles, and check compares it with the library on
 * random images sprinkled with awkward floats. Macros turn a pair of types into the calls for its
 * layouts. Two further tests fix single results that are worth spelling out and the order in which
 * wrong arguments are reported.
 */
#include <qrai/exchange.h>

#include "support/images.hpp"
#include "support/rounding.hpp"

#include <cmath>

using namespace qrai;
using namespace qrai::test;

namespace {

/// The exact value times 2^-scale, rounded by the mode and saturated. Doubles hold all of it.
template <class To> To expected(double value, int roundMode = RoundModeZero, int scale = 0)
{
    // Mode and scale play no part when the target is a float.
    if constexpr (std::is_floating_point_v<To>) return static_cast<To>(value);
    else {
        // NaN has to be dealt with before rounding: it becomes INT32_MIN for int32_t and 0 for
        // every other integer type. All else is scaled first, then rounded once, then saturated:
        // 10 with scale 2 is 2.5, which RoundModeAway makes 3.
        if (std::isnan(value)) return std::is_same_v<To, int32_t> ? INT32_MIN : 0;
        return saturated<To>(rounded(scaledDown(value, scale), roundMode));
    }
}

const float unusualFloats[] = {
    NAN,          INFINITY, -INFINITY, -0.0f,      0.5f,     -0.5f,      1.5f,       -1.5f,       2.5f,       -2.5f,      0.49999997f,
    -0.49999997f, 1e-45f,   -1e-45f,   126.5f,     127.5f,   -127.5f,    -128.5f,    254.5f,      255.5f,     32766.5f,   32767.5f,
    -32767.5f,    65534.5f, 65535.5f,  8388607.5f, 16777215, 2147483520, 2147483648, -2147483648, 4294967040, 4294967296, 3e38f,
};

/// Calls a function for images of random sizes, steps and values, and compares every byte of the result.
template <class From, class To, class... Rounding>
void check(const char* name, Layout layout, StatusCode (*function)(const From*, int, To*, int, RoiSize, Rounding...), Rounding... rounding)
{
    // Static, so that repeated calls for the same types go on with new images.
    static Random random;
    for (int gap : {0, 3}) {
        const int width = random.between(1, 90), height = random.between(1, 4);
        auto src = TestImage<From>(width, height, layout.elements, gap).randomise(random);
        // Places are drawn at random, so in a small image later values may replace earlier ones.
        // One call needn't hold them all.
        if constexpr (std::is_same_v<From, float>)
            for (float value : unusualFloats) src.at(random.between(0, width - 1), random.between(0, height - 1)) = value;
        // want copies the random contents of got, so whatever the function must leave alone is
        // compared as well.
        auto got = TestImage<To>(width, height, layout.elements, gap).randomise(random), want = got;
        // i counts elements, not pixels, and its remainder is the channel. With 4 elements of
        // which 3 are processed, i = 7 is channel 3 and keeps its old value.
        for (int y = 0; y < height; ++y)
            for (int i = 0; i < width * layout.elements; ++i)
                if (i % layout.elements < layout.processed) want.row(y)[i] = expected<To>(src.row(y)[i], rounding...);
        SCOPED_TRACE(testing::Message() << name << ", elements " << layout.elements << testing::PrintToString(std::tuple(rounding...)));
        ASSERT_EQ(function(src.data(), src.step, got.data(), got.step, got.size(), rounding...), StatusOk);
        ASSERT_TRUE(identical(got, want));
    }
}

// __VA_OPT__ adds the comma only if there are rounding arguments, so the same macro serves
// functions with and without them.
#define ALL_LAYOUTS(types, ...) \
    check(#types, C1, qraiConvert_##types##_C1R __VA_OPT__(, ) __VA_ARGS__); \
    check(#types, C3, qraiConvert_##types##_C3R __VA_OPT__(, ) __VA_ARGS__); \
    check(#types, C4, qraiConvert_##types##_C4R __VA_OPT__(, ) __VA_ARGS__); \
    check(#types, AC4, qraiConvert_##types##_AC4R __VA_OPT__(, ) __VA_ARGS__)
#define ONE_CHANNEL(types, suffix, ...) check(#types, C1, qraiConvert_##types##_C1##suffix __VA_OPT__(, ) __VA_ARGS__)

}  // namespace

TEST(Convert, KeepsTheValueOrTakesTheNearest)
{
    ALL_LAYOUTS(8u32f);
    ALL_LAYOUTS(8s32f);
    ALL_LAYOUTS(16u32f);
    ALL_LAYOUTS(16s32f);
    ALL_LAYOUTS(8u16u);
    ALL_LAYOUTS(8u16s);
    ALL_LAYOUTS(8u32s);
    ALL_LAYOUTS(8s32s);
    ALL_LAYOUTS(16u32s);
    ALL_LAYOUTS(16s32s);
    ALL_LAYOUTS(16s8u);
    ALL_LAYOUTS(16u8u);
    ALL_LAYOUTS(32s8s);
    ALL_LAYOUTS(32s8u);
    ONE_CHANNEL(8s16s, R);
    ONE_CHANNEL(16u32u, R);
    ONE_CHANNEL(32s32f, R);
    ONE_CHANNEL(32u32f, R);
    // Here negative numbers meet unsigned targets, and the reference saturates them: -5 becomes 0.
    ONE_CHANNEL(8s8u, Rs);
    ONE_CHANNEL(8s16u, Rs);
    ONE_CHANNEL(8s32u, Rs);
    ONE_CHANNEL(16s16u, Rs);
    ONE_CHANNEL(16s32u, Rs);
    ONE_CHANNEL(32s32u, Rs);
}

TEST(Convert, RoundsByModeAndScaleFactor)
{
    // The plus turns the enumerators into int. The list needs one type for them, 7 and -1, and
    // check must deduce the same Rounding types from the function and from the arguments.
    for (int mode : {+RoundModeZero, +RoundModeEven, +RoundModeAway, 7, -1}) {
        ALL_LAYOUTS(32f8u, mode);
        ALL_LAYOUTS(32f8s, mode);
        ALL_LAYOUTS(32f16u, mode);
        ALL_LAYOUTS(32f16s, mode);
        // The scales crowd around 8, 16 and 32, the widths of the types, and around 149, as the
        // smallest float is 2^-149. Negative ones multiply: 5 with scale -3 is 40.
        for (int scale :
             {0, 1, 2, 3, 7, 8, 9, 15, 16, 17, 30, 31, 32, 33, 64, 149, 150, INT32_MAX, -1, -3, -7, -8, -16, -31, -32, -64, -127}) {
            ONE_CHANNEL(32f8u, RSfs, mode, scale);
            ONE_CHANNEL(32f8s, RSfs, mode, scale);
            ONE_CHANNEL(32f16u, RSfs, mode, scale);
            ONE_CHANNEL(32f16s, RSfs, mode, scale);
            ONE_CHANNEL(32f32s, RSfs, mode, scale);
            ONE_CHANNEL(32f32u, RSfs, mode, scale);
            ONE_CHANNEL(8u8s, RSfs, mode, scale);
            ONE_CHANNEL(16u8s, RSfs, mode, scale);
            ONE_CHANNEL(16u16s, RSfs, mode, scale);
            ONE_CHANNEL(16s8s, RSfs, mode, scale);
            ONE_CHANNEL(32s16u, RSfs, mode, scale);
            ONE_CHANNEL(32u8s, RSfs, mode, scale);
            ONE_CHANNEL(32u8u, RSfs, mode, scale);
            ONE_CHANNEL(32u16s, RSfs, mode, scale);
            ONE_CHANNEL(32u16u, RSfs, mode, scale);
            ONE_CHANNEL(32u32s, RSfs, mode, scale);
            // With larger scales and RoundModeEven this conversion departs from the exact value,
            // so expected can't judge it. KnownValues holds its results for scale 40.
            if (scale <= 31 || mode != RoundModeEven) ONE_CHANNEL(32s16s, RSfs, mode, scale);
        }
    }
}

TEST(Convert, KnownValues)
{
    struct {
        float value;
        // A traced case: 1e-45f is stored as 2^-149, so scale -150 makes it exactly 2. The 32-bit
        // targets give 2, while the narrower ones are expected to saturate.
        int scale, mode, to8u, to16s, to32s;
        // Unsigned, because 3000000000 and UINT32_MAX don't fit an int.
        unsigned to32u;
    } cases[] = {
        {2.5, 0, RoundModeZero, 2, 2, 2, 2},
        {2.5, 0, RoundModeEven, 2, 2, 2, 2},
        {2.5, 0, RoundModeAway, 3, 3, 3, 3},
        {-2.5, 0, RoundModeAway, 0, -3, -3, 0},
        {NAN, 0, RoundModeEven, 0, 0, INT32_MIN, 0},
        {3e9, 0, RoundModeEven, 255, 32767, INT32_MAX, 3000000000},
        {10, 2, RoundModeAway, 3, 3, 3, 3},
        {1.25, -1, RoundModeEven, 2, 2, 2, 2},
        // Scale factors that a float can't hold: zeros stay zeros and infinities saturate.
        {0, -128, RoundModeAway, 0, 0, 0, 0},
        {0, INT32_MIN, RoundModeZero, 0, 0, 0, 0},
        {-INFINITY, 150, RoundModeZero, 0, -32768, INT32_MIN, 0},
        {INFINITY, INT32_MAX, RoundModeEven, 255, 32767, INT32_MAX, UINT32_MAX},
        // They saturate all else, the smallest float too, except where 32 bits are exact.
        {1e-45f, -127, RoundModeZero, 0, 0, 0, 0},
        {1e-45f, -128, RoundModeZero, 255, 32767, INT32_MAX, 0},
        {1e-45f, -128, RoundModeEven, 255, 32767, 0, 0},
        {1e-45f, -150, RoundModeEven, 255, 32767, 2, 2},
        {1e-45f, INT32_MIN, RoundModeEven, 255, 32767, INT32_MAX, UINT32_MAX},
    };
    for (auto [value, scale, mode, to8u, to16s, to32s, to32u] : cases) {
        SCOPED_TRACE(testing::Message() << value << ", scale factor " << scale << ", mode " << mode);
        // No case expects 77, so a function that writes nothing is caught.
        uint8_t u8 = 77;
        int16_t s16 = 77;
        int32_t s32 = 77;
        uint32_t u32 = 77;
        // With a single row no step is ever taken, and these forms accept 0 for both.
        qraiConvert_32f8u_C1RSfs(&value, 0, &u8, 0, {1, 1}, mode, scale);
        qraiConvert_32f16s_C1RSfs(&value, 0, &s16, 0, {1, 1}, mode, scale);
        qraiConvert_32f32s_C1RSfs(&value, 0, &s32, 0, {1, 1}, mode, scale);
        qraiConvert_32f32u_C1RSfs(&value, 0, &u32, 0, {1, 1}, mode, scale);
        EXPECT_EQ(u8, to8u);
        EXPECT_EQ(s16, to16s);
        EXPECT_EQ(s32, to32s);
        EXPECT_EQ(u32, to32u);

        float inPlace = value;
        EXPECT_EQ(qraiConvert_32f32u_C1IRSfs(&inPlace, 0, {1, 1}, mode, scale), StatusOk);
        // The function has written an unsigned integer over the float's four bytes, so they are
        // read back as bits and not converted.
        EXPECT_EQ(std::bit_cast<uint32_t>(inPlace), to32u);
    }

    // The results are those of scale 31, not 40: 2^30 + 1 is then just above a half and gives 1,
    // 2^30 is exactly a half and goes to the even 0, and INT32_MIN gives -1. Scaled by 40, all
    // three would round to 0.
    const int32_t large[] = {(1 << 30) + 1, 1 << 30, INT32_MIN};
    int16_t small[3];
    EXPECT_EQ(qraiConvert_32s16s_C1RSfs(large, 12, small, 6, {3, 1}, RoundModeEven, 40), StatusOk);
    EXPECT_EQ(std::vector<int>(small, small + 3), (std::vector<int>{1, 0, -1}));
}

TEST(Convert, WrongArgumentsDecideTheStatusInOrder)
{
    uint8_t bytes[8] = {1, 2, 3};
    int16_t words[8] = {};
    int32_t longs[8] = {};
    float floats[8] = {};
    EXPECT_EQ(qraiConvert_8u32f_C1R(nullptr, 0, floats, 0, {0, 1}), StatusNullPointer);
    // The size is judged before the steps here, since both steps are 0 as well.
    EXPECT_EQ(qraiConvert_8u32f_C1R(bytes, 0, floats, 0, {1, 0}), StatusBadSize);
    EXPECT_EQ(qraiConvert_8u32f_C1R(bytes, 1, floats, 0, {1, 1}), StatusBadStep);
    EXPECT_EQ(qraiConvert_32f8u_AC4R(floats, -1, bytes, 4, {1, 1}, RoundModeEven), StatusBadStep);
    EXPECT_EQ(qraiConvert_32f8u_C1RSfs(floats, 4, nullptr, 0, {0, 1}, RoundModeEven, 0), StatusNullPointer);
    EXPECT_EQ(qraiConvert_32f32u_C1IRSfs(nullptr, 0, {0, 1}, RoundModeEven, 0), StatusNullPointer);
    // These use steps as they come: the second row lies before the first, and both are written to the same place.
    words[0] = 5, words[1] = 6;
    EXPECT_EQ(qraiConvert_16s32s_C1R(words + 1, -2, longs, 0, {1, 2}), StatusOk);
    // The first row writes 6, then the second, two bytes lower in memory, writes 5 over it. So the
    // result also shows that rows are handled from first to last.
    EXPECT_EQ(longs[0], 5);
}
