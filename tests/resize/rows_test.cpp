/*
 * Tests a cubic row resampler whose factor is the fraction up / down: known rows, random rows
 * against a plain reference, reported sizes and returned statuses. Positions are counted on a fine
 * grid where samples lie at multiples of up and outputs at multiples of down. Resampler asks for
 * the sizes, allocates, builds the context and reads its border before run can be called. The
 * reference takes its weights from phaseRows and has to match bit for bit, so its order of sums
 * matters.
 */
#include <qrai/resize.h>

#include "support/images.hpp"

#include <numeric>

using namespace qrai::test;

namespace {

// Division rounded up, for dividends from 0: 7 by 3 gives 3. It finds the first multiple at or
// after a position.
int quotientUp(int dividend, int divisor) { return (dividend + divisor - 1) / divisor; }

std::pair<int, int> sizesOf(int up, int down)
{
    int context = 0, buffer = 0;
    const StatusCode status = qraiResampleRowGetSize_32f(up, down, &context, &buffer);
    // A failure is returned in both places, so that callers can look for the status in first.
    return status ? std::pair(status, status) : std::pair(context, buffer);
}

struct Resampler {
    Resampler(int up, int down, int slack = 0) : context(sizesOf(up, down).first + slack), buffer(sizesOf(up, down).second + slack)
    {
        int left = 0;
        EXPECT_EQ(qraiResampleRowInit_32f(context, ResampleRowFilterCubic, up, down), StatusOk);
        EXPECT_EQ(qraiResampleRowGetBorderWidth_32f(context, &left, &border), StatusOk);
        EXPECT_EQ(left, border);
    }

    // The border isn't added to the source here: src points at the first sample of the range, and
    // with a border there must be samples on both sides of it.
    StatusCode run(bool hasBorder, const float* src, int srcStep, float* dst, int dstStep, int start, int length, int rows) const
    {
        const auto function = hasBorder ? qraiResampleRowReplicateBorder_32f_C1R : qraiResampleRow_32f_C1;
        return function(src, srcStep, dst, dstStep, start, length, rows, context, buffer);
    }

    GuardedMemory context, buffer;
    int border = 0;
};

/// The filter of factors in lowest terms, dealt out into a row of so many taps for each phase.
std::vector<std::vector<float>> phaseRows(int up, int down, int taps)
{
    // The cubic spans two samples, or two outputs when reducing, on either side. Its zeros at
    // distance 2 are left out. For 2 up and 1 down there are 7 taps: -0.0625, 0, 0.5625, 1, and
    // back again.
    const int stretch = std::max(up, down), centre = 2 * stretch - 1;
    std::vector<float> filter(2 * centre + 1);
    double x = 0;
    for (int j = 0; j <= centre; ++j, x += 4.0 / (4 * stretch))
        filter[centre + j] = filter[centre - j] =
            float(x < 1 ? 1.5 * x * x * x - 2.5 * x * x + 1 : -0.5 * x * x * x + 2.5 * x * x - 4 * x + 2);
    std::vector<double> sums(up);
    // Taps that are up apart serve the same phase, and each such group is scaled to a sum of 1.
    for (int t = 0; t <= 2 * centre; ++t) sums[t % up] += filter[t];
    std::vector<std::vector<float>> rows(up, std::vector<float>(taps));
    for (int t = 0, position = 0; t <= 2 * centre; ++t) {
        // The second modulo is for taps behind the centre, where the difference is negative. The
        // position moves on after each tap of row 0. For 2 up and 1 down the rows are {0, 1, 0, 0}
        // and {-0.0625, 0.5625, 0.5625, -0.0625}.
        const int row = ((centre - t) % up + up) % up;
        rows[row][position] = float(filter[t] * (1 / sums[t % up]));
        position += row == 0;
    }
    return rows;
}

}  // namespace

TEST(ResampleRow, KnownAnswers)
{
    const float src[] = {0, 16, 32, 0};
    const auto outputs = [&](int up, int down, int start, int length, int count) {
        std::vector<float> dst(count);
        EXPECT_EQ(Resampler(up, down).run(false, src, 0, dst.data(), 0, start, length, 1), StatusOk);
        return dst;
    };
    EXPECT_EQ(outputs(3, 3, 0, 12, 4), (std::vector<float>{0, 16, 32, 0}));
    EXPECT_EQ(outputs(2, 1, 0, 8, 8), (std::vector<float>{0, 7, 16, 27, 32, 17, 0, -2}));
    // From 3 to 7 lie the samples at 4 and 6 alone, so 0 and 16 are used and then repeated. The
    // output at 5 is 16 * (0.5625 - 0.0625) = 8.
    EXPECT_EQ(outputs(2, 1, 3, 4, 4), (std::vector<float>{-1, 0, 8, 16}));
    EXPECT_EQ(outputs(1, 2, 0, 4, 2), (std::vector<float>{4.5, 20.5}));
}

TEST(ResampleRow, MatchesTheReference)
{
    Random random;
    for (int round = 0; round < 240; ++round) {
        SCOPED_TRACE(round);
        const int most = round % 3 ? 4 : 24, up = random.between(1, most), down = random.between(1, most), common = std::gcd(up, down);
        const int start = random.between(0, 100), length = random.between(up, up * (round % 7 ? 40 : 1500));
        const int a = up / common, b = down / common, begin = quotientUp(start, common), end = quotientUp(start + length, common);
        const int firstSample = quotientUp(start, up), samples = quotientUp(start + length, up) - firstSample;
        const int firstOutput = quotientUp(start, down), outputs = quotientUp(start + length, down) - firstOutput;
        const Resampler resampler(up, down, round % 8);
        const int reach = resampler.border, border = round % 2 ? reach : 0;
        ASSERT_EQ(reach, std::max(quotientUp(2 * b, a), 2));

        const TestImage<float> src = TestImage<float>(samples + 2 * border, 2, 1, 4).randomise(random);
        const TestImage<float> dst = TestImage<float>(std::max(outputs, 1), 2, 1, 8).randomise(random), want = dst;
        const auto rows = phaseRows(a, b, 2 * reach);
        for (int y = 0; y < 2; ++y)
            for (int n = 0; n < outputs; ++n) {
                const int point = (firstOutput + n) * b;
                // In a long range without a border, the weights that fall on a repeated end sample
                // are added up first and multiplied once. That rounds differently from adding
                // products, so the reference does the same.
                const bool pools = !border && end - begin > 2 * reach * a;
                const int pooled = pools && point < begin + reach * a ? 0 : pools && point >= end - reach * a ? samples - 1 : -1;
                double sum = 0, pool = 0;
                int next = point / a + 1 - reach - firstSample;
                for (const double tap : rows[point % a]) {
                    const int x = border ? border + next++ : std::clamp(next++, 0, samples - 1);
                    if (x == pooled) pool += tap;
                    else sum += tap * src.at(x, y);
                }
                want.at(n, y) = float(pooled < 0 ? sum : sum + pool * src.at(pooled, y));
            }
        // Both images are walked from row 1 upwards, which tests negative steps without changing
        // which row belongs to which.
        ASSERT_EQ(resampler.run(border, src.row(1) + border, -src.step, dst.row(1), -dst.step, start, length, 2), StatusOk);
        EXPECT_TRUE(identical(dst, want));
    }
}

TEST(ResampleRow, Sizes)
{
    EXPECT_EQ(sizesOf(1, 1), std::pair(132, 16624));
    EXPECT_EQ(sizesOf(2, 3), std::pair(200, 17032));
    EXPECT_EQ(sizesOf(1000, 999), std::pair(36096, 272160));
    EXPECT_EQ(sizesOf(1, 0).first, StatusBadSize);
    EXPECT_EQ(sizesOf(INT_MAX, INT_MAX).first, StatusBadSize);
    EXPECT_EQ(sizesOf(1, 1 << 24).first, StatusBadSize);
}

TEST(ResampleRow, Statuses)
{
    const GuardedMemory unbuilt(64);
    float row[4] = {};
    int width = 0;
    EXPECT_EQ(qraiResampleRowInit_32f(unbuilt, 1, 1, 0), StatusBadSize);
    EXPECT_EQ(qraiResampleRowInit_32f(unbuilt, 1, 1, 1), StatusBadArgument);
    EXPECT_EQ(qraiResampleRowInit_32f(unbuilt, 0, INT_MAX, 1), StatusBadSize);
    EXPECT_EQ(qraiResampleRowGetBorderWidth_32f(unbuilt, &width, &width), StatusContextMismatch);
    // The order of the checks: this call also has a length of 0 and an unbuilt context, yet the
    // null pointer wins. Next come the sizes, then the range of start, and the context is last.
    EXPECT_EQ(qraiResampleRow_32f_C1(row, 0, row, 0, 0, 0, 1, unbuilt, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiResampleRow_32f_C1(row, 0, row, 0, -1, 1, 0, unbuilt, unbuilt), StatusBadSize);
    EXPECT_EQ(qraiResampleRow_32f_C1(row, 0, row, 0, -1, 1, 1, unbuilt, unbuilt), StatusValueOutOfRange);
    EXPECT_EQ(qraiResampleRow_32f_C1(row, 0, row, 0, 0, 1, 1, unbuilt, unbuilt), StatusContextMismatch);
    // No multiple of 4 lies in 1 to 2, so there is no sample, but there are outputs to make. With
    // 4 down as well there are no outputs either, and that is fine.
    EXPECT_EQ(Resampler(4, 1).run(false, row, 0, row, 0, 1, 2, 1), StatusBadSize);
    EXPECT_EQ(Resampler(4, 4).run(false, row, 0, row, 0, 1, 2, 1), StatusOk);

    const Resampler coprime(32768, 32767);
    EXPECT_EQ(coprime.run(true, row, 0, row, 0, INT_MAX, INT_MAX, 1), StatusNoMemory);
    // The range passes INT_MAX, but holds just one sample, at 2^31, and one output, at 2^31 +
    // 32765.
    EXPECT_EQ(coprime.run(false, row, 0, row + 2, 0, INT_MAX, 65536 - 32767, 1), StatusOk);
}
