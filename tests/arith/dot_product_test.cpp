/*
 * Runs the dot products over random images and compares them, without tolerance, with a plain loop
 * that adds double products row by row. Fixed cases then cover sums too large to stay exact, zero
 * and negative steps, and weighted sums of rows, where the float and double forms treat a zero
 * weight differently.
 */
#include <qrai/arith.h>

#include "support/images.hpp"

#include <cmath>

using namespace qrai;
using namespace qrai::test;

namespace {

template <class T> using DotProduct = StatusCode (*)(const T*, int, const T*, int, RoiSize, double*);

template <class T> void compareWithReference(DotProduct<T> c1, DotProduct<T> c3, DotProduct<T> c4, DotProduct<T> ac4)
{
    Random random;
    const struct {
        DotProduct<T> function;
        Layout layout;
    } forms[] = {{c1, C1}, {c3, C3}, {c4, C4}, {ac4, AC4}};
    for (auto [function, layout] : forms)
        for (int round = 0; round < 8; ++round) {
            const int width = random.between(1, 200), height = random.between(1, 5);
            const auto a = TestImage<T>(width, height, layout.elements, random.between(0, 5)).randomise(random);
            const auto b = TestImage<T>(width, height, layout.elements).randomise(random);
            // Channels from layout.processed on keep -1 in both arrays, so comparing all four also
            // shows that no unprocessed sum is written.
            double expected[4] = {-1, -1, -1, -1}, got[4] = {-1, -1, -1, -1};
            for (int c = 0; c < layout.processed; ++c) {
                expected[c] = 0;
                // The order of the additions is part of the result. Products of 32-bit values can
                // need 64 bits, more than a double holds, so another order could round
                // differently.
                for (int y = 0; y < height; ++y)
                    for (int x = 0; x < width; ++x) expected[c] += double(a.at(x, y, c)) * double(b.at(x, y, c));
            }
            ASSERT_EQ(function(a.data(), a.step, b.data(), b.step, a.size(), got), StatusOk);
            for (int c = 0; c < 4; ++c) ASSERT_EQ(got[c], expected[c]) << "channel " << c << " of " << layout.elements;
        }
}

#define FORMS(tag) qraiDotProd_##tag##64f_C1R, qraiDotProd_##tag##64f_C3R, qraiDotProd_##tag##64f_C4R, qraiDotProd_##tag##64f_AC4R
// The 32f functions take one more argument than DotProduct<T> has. A lambda without captures
// supplies it and still converts to the plain pointer.
#define WITH_HINT(layout) \
    [](const float* a, int as, const float* b, int bs, RoiSize roi, double* sums) { \
        return qraiDotProd_32f64f_##layout##R(a, as, b, bs, roi, sums, 7); \
    }

}  // namespace

TEST(DotProduct, AddsProductsInOrder)
{
    compareWithReference<uint8_t>(FORMS(8u));
    compareWithReference<int8_t>(FORMS(8s));
    compareWithReference<uint16_t>(FORMS(16u));
    compareWithReference<int16_t>(FORMS(16s));
    compareWithReference<uint32_t>(FORMS(32u));
    compareWithReference<int32_t>(FORMS(32s));
    compareWithReference<float>(WITH_HINT(C1), WITH_HINT(C3), WITH_HINT(C4), WITH_HINT(AC4));
}

TEST(DotProduct, RoundsLikeDoublesWhereIntegersWouldBeExact)
{
    // The sum passes 2^53 on its way, and every addition beyond is rounded.
    const TestImage<uint16_t> image(20001, 120);
    std::fill(image.data(), image.data() + 20001 * 120, 65535);
    double expected = 0, got = 0;
    for (int i = 0; i < 20001 * 120; ++i) expected += 65535.0 * 65535;
    // 65535 * 65535 is 4294836225, so the running sum passes 2^53 after about 2.1 of the 2.4
    // million elements. If the rounded sum equalled the product, the test could not tell doubles
    // from exact integers.
    ASSERT_NE(expected, 65535.0 * 65535 * 20001 * 120);
    ASSERT_EQ(qraiDotProd_16u64f_C1R(image.data(), image.step, image.data(), image.step, image.size(), &got), StatusOk);
    EXPECT_EQ(got, expected);
}

TEST(DotProduct, ZeroStepsCountAsSizes)
{
    const uint8_t pixels[4] = {1, 2, 3, 4};
    double sum = -1;
    EXPECT_EQ(qraiDotProd_8u64f_C1R(pixels, 0, pixels, 2, {2, 2}, &sum), StatusBadSize);
    EXPECT_EQ(qraiDotProd_8u64f_C1R(pixels, 2, nullptr, 0, {0, 2}, &sum), StatusNullPointer);
    EXPECT_EQ(sum, -1);
    // From pixels + 2, a step of -2 walks backwards: the second image's rows are {3, 4} and {1,
    // 2}.
    EXPECT_EQ(qraiDotProd_8u64f_C1R(pixels, 2, pixels + 2, -2, {2, 2}, &sum), StatusOk);
    EXPECT_EQ(sum, 1 * 3 + 2 * 4 + 3 * 1 + 4 * 2);
}

TEST(WeightedSum, FloatsAreRoundedAfterEveryRow)
{
    const float large[] = {0x1p24f, NAN}, one[] = {1, 1}, ones[] = {1, 1, 1}, none[] = {0, 1};
    const float* rows[] = {large, one, one, nullptr};
    float sum[2] = {};
    // 2^24 + 1 is a tie that rounds back to 2^24 in a float, and the third row meets the same tie.
    // Rounding only at the end would give 2^24 + 2.
    EXPECT_EQ(qraiDotProdCol_32f_L2(rows, ones, 3, sum, 1), StatusOk);
    EXPECT_EQ(sum[0], 0x1p24f);
    // A row with weight 0 is left out of the float sum, otherwise 0 * NAN would make sum[1] a NaN.
    // The double form below does multiply it.
    EXPECT_EQ(qraiDotProdCol_32f_L2(rows, none, 2, sum, 2), StatusOk);
    EXPECT_EQ(sum[1], 1);
    EXPECT_EQ(qraiDotProdCol_32f_L2(rows, ones, 4, sum, 1), StatusNullPointer);
    EXPECT_EQ(qraiDotProdCol_32f_L2(rows, ones, 0, sum, 1), StatusBadSize);

    const double largeD[] = {0x1p24, NAN}, oneD[] = {1, 1}, weights[] = {1, 1}, noneD[] = {0, 1};
    const double* rowsD[] = {largeD, oneD};
    double sumD[2] = {};
    EXPECT_EQ(qraiDotProdCol_64f_L2(rowsD, weights, 2, sumD, 1), StatusOk);
    EXPECT_EQ(sumD[0], 0x1p24 + 1);
    EXPECT_EQ(qraiDotProdCol_64f_L2(rowsD, noneD, 2, sumD, 2), StatusOk);
    EXPECT_TRUE(std::isnan(sumD[1]));
}
