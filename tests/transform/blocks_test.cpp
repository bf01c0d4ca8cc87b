/*
 * Checks the 8x8 cosine transforms and the zigzag orders with fixed values, random blocks and bad
 * arguments. For the integer functions, forwardOf and Inverse::of repeat the arithmetic step by
 * step, wraps and roundings included, and the results have to agree to the bit. The float
 * functions and the documented ranges are held against cosineTransform within a tolerance.
 */
#include <qrai/transform.h>

#include "support/images.hpp"
#include "transform/cosines.hpp"

#include <array>

using namespace qrai;
using namespace qrai::test;

namespace {

using Values = std::vector<int16_t>;
using Dense = StatusCode (*)(const int16_t*, int16_t*);
using InPlace = StatusCode (*)(int16_t*);

template <class T> TestImage<T> imageOf(const std::vector<T>& values, int width = 8, int gap = 0)
{
    TestImage<T> image(width, int(values.size()) / width, 1, gap);
    for (std::size_t i = 0; i < values.size(); ++i) image.at(int(i) % width, int(i) / width) = values[i];
    return image;
}

// The result has room for count values and ends at the page that can't be touched, so count has to
// cover all that the function writes. What it leaves alone reads as 0.
Values transformed(Dense function, const Values& block, int count = 64)
{
    const TestImage<int16_t> result(count, 1);
    EXPECT_EQ(function(imageOf(block).data(), result.data()), StatusOk);
    return result.values();
}

Values single(int place, int value)
{
    Values block(64);
    block[place] = int16_t(value);
    return block;
}

Values leading(const Values& block, std::size_t count) { return {block.begin(), block.begin() + count}; }

/// Of a range that wraps nowhere, or here and there, or everywhere.
Values randomBlock(Random& random)
{
    // 5 bits give -32 to 31, and 15 bits already the whole range of int16_t. 16 stands for that
    // range again, but with its ends and the values about 0 more often.
    const int bits = random.between(5, 16);
    Values block(64);
    for (int16_t& value : block) value = bits == 16 ? random.value<int16_t>() : int16_t(random.between(-(1 << bits), (1 << bits) - 1));
    return block;
}

// ---------------------------------------------------------------------------------------------------------------------
// The integer transforms with their weights written out. A pass gives sums with 15 bits behind the point.
// ---------------------------------------------------------------------------------------------------------------------

using Line = std::vector<int64_t>;

// Adds a half and shifts, so halves go up: 6 by 2 bits is 2, and -6 is -1. The sum is cut to 32
// bits before the shift, so that it wraps as a 32-bit sum does.
int64_t rounded(int64_t sum, int bits) { return int32_t(uint32_t(sum + (1 << (bits - 1)))) >> bits; }

Line forwardPass(const Line& x)
{
    const int64_t s07 = x[0] + x[7], s16 = x[1] + x[6], s25 = x[2] + x[5], s34 = x[3] + x[4];
    // 46341 / 2^12 is about 8 times the root of 2, so p and q have the same 3 bits behind the
    // point as r and s with their factor 8. The weights of the odd outputs supply the other 12.
    const int64_t p = rounded(46341 * (x[0] - x[7]), 12), r = 8 * (x[1] - x[6] + x[2] - x[5]);
    const int64_t q = rounded(46341 * (x[3] - x[4]), 12), s = 8 * (x[1] - x[6] - x[2] + x[5]);
    return {
        s07 + s34 + s16 + s25, 4017 * (p + r) + 799 * (q + s),  42814 * (s07 - s34) + 17734 * (s16 - s25), 3406 * (p - r) - 2275 * (q - s),
        s07 + s34 - s16 - s25, 2276 * (p - r) + 3406 * (q - s), 17734 * (s07 - s34) - 42813 * (s16 - s25), 799 * (p + r) - 4017 * (q + s)};
}

// Rows first, then columns. Outputs 0 and 4 of a pass can be plain sums or carry 15 bits more,
// like the others: see i % 4. The first pass leaves 3 bits behind the point; the second takes off
// these and 3 more for the division by 8. A block of 100s gives 8 * 800 = 6400 in each row, then 8
// * 6400 = 51200, and 51200 / 64 = 800.
Values forwardOf(Values block)
{
    for (const int apart : {1, 8})
        for (int line = 0; line < 8; ++line) {
            int16_t* const first = &block[line * 8 / apart];
            Line x(8);
            for (int i = 0; i < 8; ++i) x[i] = first[i * apart];
            const Line y = forwardPass(x);
            for (int i = 0; i < 8; ++i)
                first[i * apart] = int16_t(apart == 1 ? i % 4 ? rounded(y[i], 12) : 8 * y[i] : rounded(y[i], i % 4 ? 21 : 6));
        }
    return block;
}

// Joins the even part (z0, z1, k, w) and the odd part (a to d): outputs i and 7 - i share the even
// term and differ in the sign of the odd one. p and q lose 12 bits before the factor 5793, about
// 1.414 in all. Rounding after the product instead would change last bits.
Line combined(int64_t z0, int64_t z1, int64_t k, int64_t w, int64_t a, int64_t b, int64_t c, int64_t d)
{
    const int64_t p = rounded(a + c, 12) * 5793, q = rounded(b + d, 12) * 5793, o1 = c - a + d - b, o2 = c - a - d + b;
    return {z0 + k + p, z1 + w + o1, z1 - w + o2, z0 - k + q, z0 - k - q, z1 - w - o2, z1 + w - o1, z0 + k - p};
}

Line wholePass(const Line& x)
{
    return combined(32768 * (x[0] + x[4]), 32768 * (x[0] - x[4]), 42814 * x[2] + 17734 * x[6], 17734 * x[2] - 42813 * x[6],
                    18205 * x[5] + 27246 * x[3], 27246 * x[5] - 18205 * x[3], 32139 * x[1] + 6393 * x[7], 6393 * x[1] - 32138 * x[7]);
}

// Not the same as wholePass with zeros, since the weights 42813 and 32138 are one less here. The
// coefficient -124 at place 1 becomes -992 in each row; rounded(c, 12) is then -7783 here and
// -7784 there, and the first pixel -21 in place of -22.
Line passOfFour(const Line& x)
{
    return combined(32768 * x[0], 32768 * x[0], 42813 * x[2], 17734 * x[2], 27246 * x[3], -18205 * x[3], 32138 * x[1], 6393 * x[1]);
}

Line passOfTwo(const Line& x) { return passOfFour({x[0], x[1], 0, 0}); }

// Two outputs with 16 bits behind the point instead of 15, hence the larger shifts in the table of
// inverses. Inputs 2, 4 and 6 have no part in them.
Line quarterPass(const Line& x)
{
    const int64_t odd = 59384 * x[1] - 20853 * x[3] + 13932 * x[5] - 11812 * x[7];
    return {65536 * x[0] + odd, 65536 * x[0] - odd};
}

Line halfPass(const Line& x)
{
    const int64_t u = 41991 * x[1] + 14745 * x[3] - 9852 * x[5] - 8352 * x[7], v = 17393 * x[1] - 35598 * x[3] + 23786 * x[5] - 3460 * x[7];
    const int64_t w = 30274 * x[2] - 12540 * x[6], z = 32768 * x[0];
    return {z + w + u, z - w + v, z - w - v, z + w - u};
}

// Both forms of a library function, with the pass and the shifts that predict its results. The
// shifts take off the fraction bits of both passes and 3 for the division by 8: 12 + 21 = 15 + 15
// + 3.
struct Inverse {
    Dense function;
    InPlace inPlace;
    Line (*pass)(const Line&);
    int columnShift, rowShift;

    // Columns first, unlike forwardOf; the rounding to int16_t between the passes makes the order
    // matter. The length of the pass's result sets the size, so 64, 16 or 4 pixels come out.
    Values of(const Values& block) const
    {
        std::vector<Line> rows;
        for (int u = 0; u < 8; ++u) {
            Line column(8);
            for (int v = 0; v < 8; ++v) column[v] = block[8 * v + u];
            column = pass(column);
            rows.resize(column.size());
            for (std::size_t y = 0; y < column.size(); ++y) rows[y].push_back(int16_t(rounded(column[y], columnShift)));
        }
        Values pixels;
        for (const Line& row : rows)
            for (const int64_t sum : pass(row)) pixels.push_back(int16_t(rounded(sum, rowShift)));
        return pixels;
    }
};

#define INVERSE(name, ...) \
    Inverse { qraiDCT8x8##name##_16s_C1, qraiDCT8x8##name##_16s_C1I, __VA_ARGS__ }

// InverseIntoImages relies on the plain inverse being first. The A10 form keeps 2 bits between the
// passes instead of 3: the coefficient 8184 becomes 32736 and fits, where 8 * 8184 would wrap.
const Inverse inverses[] = {INVERSE(Inv, wholePass, 12, 21),        INVERSE(Inv_A10, wholePass, 13, 20),
                            INVERSE(Inv_2x2, passOfTwo, 12, 21),    INVERSE(Inv_4x4, passOfFour, 12, 21),
                            INVERSE(To2x2Inv, quarterPass, 13, 22), INVERSE(To4x4Inv, halfPass, 12, 21)};

}  // namespace

TEST(CosineBlocks, KnownCoefficients)
{
    const auto forward = [](const Values& block) { return transformed(qraiDCT8x8Fwd_16s_C1, block); };
    EXPECT_EQ(forward(Values(64, 100)), single(0, 800));
    EXPECT_EQ(forward(Values(64, 511)), single(0, 4088));
    // The row sum 4096 times 8 is 32768, which wraps to -32768 in 16 bits, and the columns make
    // -4096 of it. With 511 it is 32704, which still fits.
    EXPECT_EQ(forward(Values(64, 512)), single(0, -4096));
    EXPECT_EQ(leading(forward(single(0, 100)), 16), (Values{13, 17, 16, 15, 13, 10, 7, 3, 17, 24, 23, 20, 17, 14, 9, 5}));

    Values ramp(64), checkers(64);
    for (int i = 0; i < 64; ++i) {
        ramp[i] = int16_t(i % 8);
        checkers[i] = (i + i / 8) % 2 ? -100 : 100;
    }
    EXPECT_EQ(leading(forward(ramp), 9), (Values{28, -18, 0, -2, 0, 0, 0, 0, 0}));
    EXPECT_EQ(forward(checkers)[63], 657);
}

TEST(CosineBlocks, KnownPixels)
{
    const struct {
        Dense function;
        int place, coefficient;
        Values firstPixels;
    } cases[] = {
        {qraiDCT8x8Inv_16s_C1, 0, 4, Values(64, 1)},
        {qraiDCT8x8Inv_16s_C1, 0, -12, Values(64, -1)},
        {qraiDCT8x8Inv_16s_C1, 0, 4088, Values(64, 511)},
        {qraiDCT8x8Inv_16s_C1, 0, 4096, Values(64, -512)},
        {qraiDCT8x8Inv_A10_16s_C1, 0, 8184, Values(64, 1023)},
        {qraiDCT8x8Inv_A10_16s_C1, 0, 8192, Values(64, -1024)},
        {qraiDCT8x8Inv_16s_C1, 9, 100, {24, 20, 14, 5, -5, -14, -20, -24, 20, 17, 12, 4, -4, -12, -17, -20}},
        {qraiDCT8x8Inv_16s_C1, 1, -124, {-22}},
        {qraiDCT8x8Inv_2x2_16s_C1, 1, -124, {-21}},
        {qraiDCT8x8To2x2Inv_16s_C1, 1, 100, {11, -11, 11, -11}},
        {qraiDCT8x8To2x2Inv_16s_C1, 8, 100, {11, 11, -11, -11}},
        {qraiDCT8x8To4x4Inv_16s_C1, 1, 100, {16, 7, -7, -16, 16}},
        {qraiDCT8x8To4x4Inv_16s_C1, 2, 100, {12, -12, -12, 12, 12}},
    };
    // Compares only as many pixels as a case lists. The fifth one of the To4x4Inv cases begins the
    // second row, so the small results have to lie without gaps.
    for (const auto& [function, place, coefficient, pixels] : cases)
        EXPECT_EQ(leading(transformed(function, single(place, coefficient)), pixels.size()), pixels) << coefficient << " at " << place;
    EXPECT_EQ(transformed(qraiDCT8x8Inv_16s_C1, single(9, -268))[16], -37);
    EXPECT_EQ(transformed(qraiDCT8x8Inv_4x4_16s_C1, single(9, -268))[16], -36);
}

TEST(CosineBlocks, ForwardIntegersToTheBit)
{
    Random random;
    for (int run = 0; run < 200; ++run) {
        const Values block = randomBlock(random), expected = forwardOf(block);
        ASSERT_EQ(transformed(qraiDCT8x8Fwd_16s_C1, block), expected);

        const TestImage<int16_t> result = imageOf(block), spaced = imageOf(block, 8, random.between(1, 9));
        EXPECT_EQ(qraiDCT8x8Fwd_16s_C1I(result.data()), StatusOk);
        ASSERT_EQ(result.values(), expected);
        EXPECT_EQ(qraiDCT8x8Fwd_16s_C1R(spaced.data(), spaced.step, result.data()), StatusOk);
        ASSERT_EQ(result.values(), expected);

        const auto bytes = TestImage<uint8_t>(8, 8, 1, random.between(0, 9)).randomise(random);
        // The sum with the shift wraps in 16 bits: pixel 1 and shift 32767 are expected to give
        // -32768.
        const int16_t shift = run % 2 ? -128 : random.value<int16_t>();
        Values plain, shifted;
        for (const uint8_t pixel : bytes.values()) {
            plain.push_back(pixel);
            shifted.push_back(int16_t(pixel + shift));
        }
        EXPECT_EQ(qraiDCT8x8Fwd_8u16s_C1R(bytes.data(), bytes.step, result.data()), StatusOk);
        ASSERT_EQ(result.values(), forwardOf(plain));
        EXPECT_EQ(qraiDCT8x8FwdLS_8u16s_C1R(bytes.data(), bytes.step, result.data(), shift), StatusOk);
        ASSERT_EQ(result.values(), forwardOf(shifted));
    }
}

TEST(CosineBlocks, InverseIntegersToTheBit)
{
    Random random;
    for (const Inverse& inverse : inverses)
        for (int run = 0; run < 100; ++run) {
            Values block = randomBlock(random);
            const Values expected = inverse.of(block);
            ASSERT_EQ(transformed(inverse.function, block, int(expected.size())), expected) << "inverse " << &inverse - inverses;

            const TestImage<int16_t> inPlace = imageOf(block);
            EXPECT_EQ(inverse.inPlace(inPlace.data()), StatusOk);
            // The reduced inverses write 4 or 16 values to the start of the block and have to
            // leave the others as they were.
            std::copy(expected.begin(), expected.end(), block.begin());
            ASSERT_EQ(inPlace.values(), block) << "inverse " << &inverse - inverses;
        }
}

TEST(CosineBlocks, NothingWrapsWithinTheDocumentedRanges)
{
    // The signs of a frequency's cosines make its coefficient as large as it can be.
    for (int frequency = 0; frequency < 64; ++frequency) {
        std::vector<double> unit(64);
        unit[frequency] = 1;
        const auto extremes = [&](double low, double high) {
            std::vector<double> pixels = cosineTransform(unit, {8, 8}, true);
            for (double& pixel : pixels) pixel = pixel < 0 ? low : high;
            return pixels;
        };
        // What goes in is rounded to integers first, so for the inverses the allowed error has to
        // cover that too.
        const auto expectNear = [&](Dense function, const std::vector<double>& from, const std::vector<double>& exact, double error) {
            Values block;
            for (const double value : from) block.push_back(int16_t(std::lround(value)));
            block = transformed(function, block);
            for (int i = 0; i < 64; ++i) ASSERT_NEAR(block[i], exact[i], error) << "frequency " << frequency;
        };
        for (const auto& pixels : {extremes(256, 511), extremes(-257, -512)})
            expectNear(qraiDCT8x8Fwd_16s_C1, pixels, cosineTransform(pixels, {8, 8}, false), 1);
        expectNear(qraiDCT8x8Inv_16s_C1, cosineTransform(extremes(-511, 511), {8, 8}, false), extremes(-511, 511), 2);
        expectNear(qraiDCT8x8Inv_A10_16s_C1, cosineTransform(extremes(-1023, 1023), {8, 8}, false), extremes(-1023, 1023), 2);
    }

    // A step of 400 between the upper and the lower half would have the coefficient 1450.
    Values step(64, 0);
    std::fill_n(step.begin(), 32, 400);
    // The column sum for this coefficient is about 3.04 * 10^9, past 2^31. It loses 2^32, which
    // the shift by 21 turns into 2048.
    EXPECT_EQ(transformed(qraiDCT8x8Fwd_16s_C1, step)[8], 1450 - 2048);
}

TEST(CosineBlocks, InverseIntoImages)
{
    Random random;
    for (int run = 0; run < 200; ++run) {
        const Values block = randomBlock(random), pixels = inverses[0].of(block);
        // T is deduced from the reference function, which gets 0 for options that aren't given.
        // want starts as a copy of got, random gaps included, so a byte changed between the rows
        // shows up.
        const auto compare = [&]<class T>(T (*expected)(int, int, int, int), auto function, auto... options) {
            auto got = TestImage<T>(8, 8, 1, random.between(0, 9)).randomise(random), want = got;
            const std::array<int, 3> numbers{options...};
            for (int i = 0; i < 64; ++i) want.at(i % 8, i / 8) = expected(pixels[i], numbers[0], numbers[1], numbers[2]);
            EXPECT_EQ(function(block.data(), got.data(), got.step, options...), StatusOk);
            EXPECT_TRUE(identical(got, want));
        };
        // low is tested first, so bounds in the wrong order still have one answer: with low 200
        // and high 100, 150 becomes 200 and 250 becomes 100. std::clamp is undefined for such
        // bounds.
        const auto clipped = [](int pixel, int shift, int low, int high) {
            return uint8_t(pixel + shift < low ? low : std::min(pixel + shift, high));
        };
        const int16_t shift = run % 2 ? 128 : random.value<int16_t>();
        const uint8_t low = random.value<uint8_t>(), high = random.value<uint8_t>();
        // The plus makes a function pointer of the lambda; T couldn't be deduced from the lambda
        // itself.
        compare(
            +[](int pixel, int, int, int) { return int16_t(pixel); }, qraiDCT8x8Inv_16s_C1R);
        compare(
            +[](int pixel, int, int, int) { return uint8_t(std::clamp(pixel, 0, 255)); }, qraiDCT8x8Inv_16s8u_C1R);
        compare(+clipped, qraiDCT8x8InvLSClip_16s8u_C1R, shift, low, high);
    }
}

TEST(CosineBlocks, FloatsAreRoundedOnce)
{
    Random random;
    for (int run = 0; run < 100; ++run) {
        const bool inverse = run % 2;
        const auto block = TestImage<float>(8, 8).randomise(random), result = block, inPlace = block;
        EXPECT_EQ((inverse ? qraiDCT8x8Inv_32f_C1 : qraiDCT8x8Fwd_32f_C1)(block.data(), result.data()), StatusOk);
        EXPECT_EQ((inverse ? qraiDCT8x8Inv_32f_C1I : qraiDCT8x8Fwd_32f_C1I)(inPlace.data()), StatusOk);
        EXPECT_TRUE(identical(inPlace, result));

        const std::vector<double> exact = cosineTransform({block.data(), block.data() + 64}, {8, 8}, inverse);
        // One rounding to float is off by at most 2^-24 of a normal value, about 6e-5 for 1000.
        // The 1e-11 leaves room for errors of the work in double.
        for (int i = 0; i < 64; ++i) ASSERT_NEAR(result.data()[i], exact[i], std::abs(exact[i]) * 0x1p-24 + 1e-11);
    }
}

TEST(CosineBlocks, Zigzag)
{
    const Values zigzag{0,  1,  8,  16, 9,  2,  3,  10, 17, 24, 32, 25, 18, 11, 4,  5,  12, 19, 26, 33, 40, 48,
                        41, 34, 27, 20, 13, 6,  7,  14, 21, 28, 35, 42, 49, 56, 57, 50, 43, 36, 29, 22, 15, 23,
                        30, 37, 44, 51, 58, 59, 52, 45, 38, 31, 39, 46, 53, 60, 61, 54, 47, 55, 62, 63};
    Random random;
    Values natural(64), ordered;
    for (int16_t& value : natural) value = int16_t(random.bits());
    // ordered[2] comes from place 8, the start of the second row, and the inverse order has to
    // send it back there.
    for (const int place : zigzag) ordered.push_back(natural[place]);
    EXPECT_EQ(transformed(qraiZigzagFwd8x8_16s_C1, natural), ordered);
    EXPECT_EQ(transformed(qraiZigzagInv8x8_16s_C1, ordered), natural);
}

TEST(CosineBlocks, Errors)
{
    int16_t block[64] = {};
    uint8_t bytes[64] = {};
    float floats[64] = {};
    for (const Dense function :
         std::initializer_list<Dense>{qraiDCT8x8Fwd_16s_C1, qraiDCT8x8Inv_16s_C1, qraiDCT8x8To2x2Inv_16s_C1, qraiZigzagFwd8x8_16s_C1}) {
        EXPECT_EQ(function(nullptr, block), StatusNullPointer);
        EXPECT_EQ(function(block, nullptr), StatusNullPointer);
    }
    EXPECT_EQ(qraiDCT8x8Fwd_32f_C1(floats, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiDCT8x8Inv_32f_C1I(nullptr), StatusNullPointer);
    // The step of 0 is wrong as well, so the null pointer has to be reported first.
    EXPECT_EQ(qraiDCT8x8Fwd_8u16s_C1R(nullptr, 0, block), StatusNullPointer);
    EXPECT_EQ(qraiDCT8x8Inv_16s8u_C1R(block, nullptr, 0), StatusNullPointer);
    // A step of 1 is accepted although the rows then overlap.
    for (const int step : {-8, 0, 1}) {
        const StatusCode status = step < 1 ? StatusBadStep : StatusOk;
        EXPECT_EQ(qraiDCT8x8Fwd_8u16s_C1R(bytes, step, block), status);
        EXPECT_EQ(qraiDCT8x8Inv_16s_C1R(block, block, step), status);
        EXPECT_EQ(qraiDCT8x8InvLSClip_16s8u_C1R(block, bytes, step, 0, 0, 255), status);
    }
}
