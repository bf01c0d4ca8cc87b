/// Each primitive against its meaning for a single lane, at every width up to the processor's, and beyond it, where the plain
/// code serves.
#include "core/vector.hpp"

#include "support/images.hpp"

using namespace qrai;
using namespace qrai::test;

namespace {

// The check gets 16, 32 and 64 in turn as types, not as plain numbers, so that it can use them as
// template arguments. One generator serves all rounds, so each round sees new values.
template <class Check> void atEveryWidth(Check check)
{
    Random random;
    // Failures are looked for between rounds only: a round that fails still finishes all its
    // widths, but 100 rounds never repeat the same report.
    for (int round = 0; round < 100 && !testing::Test::HasFailure(); ++round)
        unrolled<3>([&](auto i) { check(std::integral_constant<int, (16 << i)>{}, random); });
}

template <class T, int lanes> Vector<T, lanes> randomLanes(Random& random)
{
    Vector<T, lanes> v{};
    for (int i = 0; i < lanes; ++i) v[i] = random.value<T>();
    return v;
}

// The expected value may come in a wider type and is cast to the lane's type first. That cast
// wraps and doesn't saturate, so a caller whose primitive saturates must do so itself. Every wrong
// lane is reported, and the plus sign makes bytes print as numbers instead of characters.
template <class V, class Expected> void expectLanes(const char* what, V v, Expected expected)
{
    for (int i = 0; i < lanesIn<V>; ++i)
        if (v[i] != static_cast<LaneOf<V>>(expected(i))) ADD_FAILURE() << what << ": lane " << i << " of " << lanesIn<V> << " is " << +v[i];
}

// The target type sets the number of lanes, so the result is what fills the given width. At 16
// bytes, uint8_t to double has 2 lanes and starts from a vector of 2 bytes. The expected value is
// a plain cast of the lane, which cuts a float towards zero on its way to int32_t.
template <int bytes, class From, class... To> void checkConversions(Random& random)
{
    // The parameter has no name because it only lets each To{} in the fold below choose T.
    const auto check = [&]<class T>(T) {
        const auto v = randomLanes<From, bytes / sizeof(T)>(random);
        expectLanes("convertLanes", convertLanes<T>(v), [&](int i) { return v[i]; });
    };
    (check(To{}), ...);
}

// Random lanes of the full range would nearly all saturate. So a keeps its range, while b loses
// half its bits or one more: an int16_t shifted by 8 lies in -128 to 127, and by 9 in -64 to 63.
// That tests the values that fit as well as those that are clamped.
template <int bytes, class From, class To> void checkNarrowing(Random& random)
{
    constexpr int lanes = bytes / sizeof(From);
    const auto a = randomLanes<From, lanes>(random), b = randomLanes<From, lanes>(random) >> 4 * sizeof(From) >> random.between(0, 1);
    expectLanes("narrow", narrow<To>(a, b), [&](int i) { return saturate<To>(i < lanes ? a[i] : b[i - lanes]); });
}

template <int bytes, class T> void checkIntegers(Random& random)
{
    constexpr int lanes = bytes / sizeof(T);
    const auto a = randomLanes<T, lanes>(random), b = randomLanes<T, lanes>(random);
    uint64_t below = 0;
    // Bit i stands for lane i. The widening comes before the shift because i reaches 63 with 64
    // lanes of bytes.
    for (int i = 0; i < lanes; ++i) below |= uint64_t{a[i] < b[i]} << i;
    EXPECT_EQ(bitsOf(a < b), below);
    // For these types the plain sum is computed as int and can't overflow before it is saturated.
    if constexpr (sizeof(T) <= 2) {
        expectLanes("addSaturated", addSaturated(a, b), [&](int i) { return saturate<T>(a[i] + b[i]); });
        expectLanes("subtractSaturated", subtractSaturated(a, b), [&](int i) { return saturate<T>(a[i] - b[i]); });
    }
    // The product needs 64 bits, as 65535 * 65535 doesn't fit into an int. Shifting a negative
    // product rounds down: -1 * 1 gives -1, not 0.
    if constexpr (sizeof(T) == 2) expectLanes("multiplyHigh", multiplyHigh(a, b), [&](int i) { return int64_t{a[i]} * b[i] >> 16; });
    if constexpr (std::is_same_v<T, int16_t>) {
        const auto product = [&](int i) { return int64_t{a[i]} * b[i]; };
        // If all four factors are -32768, the sum is 2^31. It is exact here and wraps to the
        // lowest int32_t when expectLanes casts it.
        expectLanes("multiplyAddPairs", multiplyAddPairs(a, b), [&](int i) { return product(2 * i) + product(2 * i + 1); });
    }
    if constexpr (std::is_same_v<T, uint8_t>) {
        expectLanes("addDifferencesOfEight", addDifferencesOfEight(a, b), [&](int i) {
            int sum = 0;
            for (int k = 8 * i; k < 8 * i + 8; ++k) sum += std::abs(a[k] - b[k]);
            return sum;
        });
        // A quarter of a byte is at most 63, so a pair sums to at most 2 * 255 * 63 = 32130. That
        // fits into 16 signed bits, and no rule for overflow is needed.
        const auto small = b / 4;
        const auto product = [&](int i) { return a[i] * small[i]; };
        expectLanes("multiplyAddPairsOfBytes", multiplyAddPairsOfBytes(a, small),
                    [&](int i) { return product(2 * i) + product(2 * i + 1); });
    }
}

template <int bytes, class T> void checkReals(Random& random)
{
    constexpr int lanes = bytes / sizeof(T);
    auto v = randomLanes<T, lanes>(random);
    // Random reals hardly ever lie halfway between two integers, so one lane is set to a multiple
    // of one half. A lane of 2.5 must round to 2 and one of 3.5 to 4, as nearbyint does by
    // default, and -2.5 must round down to -3.
    v[0] = T(random.between(-9, 9)) / 2;
    expectLanes("roundDown", roundDown(v), [&](int i) { return std::floor(v[i]); });
    expectLanes("magnitudeOf", magnitudeOf(v), [&](int i) { return std::abs(v[i]); });
    expectLanes("roundToInts", roundToInts(v), [&](int i) { return std::nearbyint(v[i]); });
    // Four times v is exact in binary, so 4v + v is rounded once whether or not the processor
    // fuses the two steps, and equals v * 5 to the last bit.
    expectLanes("fused", fused(v, broadcast<decltype(v)>(4), v), [&](int i) { return v[i] * 5; });
}

}  // namespace

TEST(Vector, PartialLoadsAndStoresTouchOnlyTheirLanes)
{
    atEveryWidth([](auto bytes, Random& random) {
        using V = Vector<uint16_t, bytes / 2>;
        // Both images are just count pixels wide, from a single pixel up to a full vector. Lanes
        // past the count must load as 0.
        const int count = random.between(1, lanesIn<V>);
        const auto from = TestImage<uint16_t>(count, 1).randomise(random);
        TestImage<uint16_t> to(count, 1);
        const V v = load<V>(from.data(), count);
        expectLanes("load", v, [&](int i) { return i < count ? from.at(i, 0) : 0; });
        store(to.data(), v, count);
        EXPECT_TRUE(identical(to, from));
    });
}

TEST(Vector, LanesChangePlaces)
{
    atEveryWidth([](auto bytes, Random& random) {
        constexpr int lanes = bytes / 4;
        Vector<int32_t, lanes> rows[lanes], before[lanes];
        for (int y = 0; y < lanes; ++y) before[y] = rows[y] = randomLanes<int32_t, lanes>(random);
        transposeLanes(rows);
        for (int y = 0; y < lanes; ++y) expectLanes("transposeLanes", rows[y], [&](int x) { return before[x][y]; });
        // The first transposition worked in place, so the second needs the original rows back.
        std::copy_n(before, lanes, rows);
        transposeLanes<2>(rows);
        // Pairs of lanes now move as one, and only the first half of the rows is defined by this
        // check. With 4 lanes, row 1 holds lanes 2 and 3 of the old row 0, then lanes 2 and 3 of
        // the old row 1.
        for (int y = 0; y < lanes / 2; ++y) expectLanes("transposeLanes<2>", rows[y], [&](int x) { return before[x / 2][2 * y + x % 2]; });

        const auto a = before[0], b = before[1], places = before[2];
        expectLanes("join", join(halfOf<1>(a), halfOf<0>(a)), [&](int i) { return a[(i + lanes / 2) % lanes]; });
        // The upper halves are mixed across the whole width, not within blocks of 16 bytes: 4
        // lanes give a2, b2, a3, b3.
        expectLanes("interleave", interleave<1, 1>(a, b), [&](int i) { return before[i % 2][(lanes + i) / 2]; });
        expectLanes("permute", permute(a, places), [&](int i) { return a[places[i] & (lanes - 1)]; });
        // The places are random, so bits that mean nothing must be ignored. With 4 lanes, place 6
        // has bit 4 set, which chooses b, and its low two bits choose lane 2.
        expectLanes("permute two", permute(a, b, places),
                    [&](int i) { return before[places[i] & lanes ? 1 : 0][places[i] & (lanes - 1)]; });

        const auto from = asLanesOf<uint8_t>(a), at = asLanesOf<uint8_t>(places);
        // Bytes come only from their own block of 16, and a place of 128 or more gives 0. Place 35
        // in lane 20 takes byte 16 + (35 & 15) = 19.
        expectLanes("pick", pick(from, at), [&](int i) { return at[i] < 128 ? from[(i & ~15) + (at[i] & 15)] : 0; });
    });
}

TEST(Vector, LanesChangeTheirType)
{
    atEveryWidth([](auto bytes, Random& random) {
        checkConversions<bytes, uint8_t, uint16_t, int32_t, float, double>(random);
        checkConversions<bytes, int8_t, int16_t, int32_t, float>(random);
        checkConversions<bytes, uint16_t, int32_t, float, double>(random);
        checkConversions<bytes, int16_t, int32_t, float, double>(random);
        checkConversions<bytes, int32_t, float, double>(random);
        checkConversions<bytes, float, int32_t, double>(random);
        checkNarrowing<bytes, int16_t, uint8_t>(random);
        checkNarrowing<bytes, int16_t, int8_t>(random);
        checkNarrowing<bytes, int32_t, uint16_t>(random);
        checkNarrowing<bytes, int32_t, int16_t>(random);

        constexpr int lanes = bytes / 4;
        Vector<int32_t, lanes> v[4];
        // Each vector draws its own shift: by 24 the lanes lie in -128 to 127, by 10 most are far
        // outside a byte. Both ends of the clamping and the values between them are met.
        for (auto& ints : v) ints = randomLanes<int32_t, lanes>(random) >> random.between(10, 24);
        expectLanes("narrowToBytes", narrowToBytes(v[0], v[1], v[2], v[3]),
                    [&](int i) { return saturate<uint8_t>(v[i / lanes][i % lanes]); });
    });
}

TEST(Vector, Arithmetic)
{
    atEveryWidth([](auto bytes, Random& random) {
        checkIntegers<bytes, uint8_t>(random);
        checkIntegers<bytes, uint16_t>(random);
        checkIntegers<bytes, int16_t>(random);
        checkIntegers<bytes, int32_t>(random);
        checkIntegers<bytes, int64_t>(random);
        checkReals<bytes, float>(random);
        checkReals<bytes, double>(random);
    });
}

TEST(Vector, RoundingToFloatIsNotOptimisedAway)
{
    // As a double this is the float nearest to 0.1, which differs from the double 0.1. If the
    // rounding were dropped, the comparisons below would fail.
    constexpr double tenth = 0.1f;
    EXPECT_EQ(roundToFloat(0.1), tenth);
    EXPECT_EQ(roundToFloat(opaque(broadcast<Vector<double>>(0.1)))[1], tenth);
    // -0.0f equals 0.0f, so only the sign bit can show that the sign was lost.
    EXPECT_TRUE(std::signbit(broadcast<Vector<float>>(-0.0f)[1]));
}

#ifdef __SSE2__
TEST(Vector, QuietUnderflowLeavesNoTrace)
{
    const unsigned usual = _mm_getcsr();
    // With its mask bit cleared, an underflow raises a signal instead of passing silently, and the
    // cleared flag would show one that was recorded.
    _mm_setcsr(usual & ~(_MM_MASK_UNDERFLOW | _MM_EXCEPT_UNDERFLOW));
    // Being volatile, the product is computed at run time. It would be 1e-60, far below the
    // smallest float.
    volatile float tiny = 1e-30f;
    {
        const QuietUnderflow quiet;
        tiny = tiny * tiny;
    }
    // The register is read after the guard's scope has ended and restored before the expectation,
    // so the mask must have been put back and the test framework runs with the usual settings.
    const unsigned after = _mm_getcsr();
    _mm_setcsr(usual);
    EXPECT_EQ(after & (_MM_MASK_UNDERFLOW | _MM_EXCEPT_UNDERFLOW), 0u);
}
#endif
