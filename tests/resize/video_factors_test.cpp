/*
 * Checks the resizing of packed 4:2:2 pictures by given factors against a reference that computes
 * one sample at a time. For every component the test builds a Side for the columns and one for the
 * rows, and expectedSample combines the two according to the kind. Positions count from the start
 * of the clipped region, and a callback adds that start before it reads the picture. The reference
 * copies roundings as well as formulas, so the order of sums, the casts to float and the slack of
 * 1e-7 are part of the expected result.
 */
#include "resize/video.hpp"

using namespace qrai;
using namespace qrai::test;

namespace {

/// One axis of one component, in its samples.
struct Side {
    int start, length, image, count;
    double factor;

    /// From the image's first sample: the one at or before a position, and how far the position lies behind that.
    std::pair<int, double> place(int position, bool betweenEnds) const
    {
        // Between ends, the first and last samples of both sides coincide: length 6 and factor 2/3
        // give a step of 5/3 and the places 0, 1.67, 3.33 and 5. A destination of one sample or
        // less would divide by zero or less, so its step is 0. Otherwise the places are centres,
        // from 0.5 / factor on.
        const double step = !betweenEnds ? 1 / factor : length * factor > 1 ? (length - 1) / (length * factor - 1) : 0;
        double place = betweenEnds ? 0 : 0.5 / factor;
        // Added up rather than multiplied, since the rounding errors that gather on the way belong
        // to the result.
        for (int i = 0; i < position; ++i) place += step;
        if (place + 1e-7 >= length) place = length - 1;
        return {int(place + 1e-7), place};
    }

    template <class Sample> int linear(int position, int shift, Sample sample) const
    {
        const auto [n, p] = place(position, true);
        // Weights are in units of 1/16384. The place may lie a hair before n because of the slack,
        // and the cut to int then makes that 0. The neighbour may lie outside the region; only at
        // the end of the image is the last sample repeated.
        const int weight = int((p - n) * 16384 + 1e-7), next = start + n + 1 < image ? n + 1 : n;
        return (sample(n) * (16384 - weight) + sample(next) * weight + (1 << (shift - 1))) >> shift;
    }

    template <class Sample> double cubic(int position, bool alongRow, Sample sample) const
    {
        const auto [n, p] = place(position, true);
        // Moves the four taps so that they stay inside the image, which needs at least four
        // samples. On the first sample they are 0 to 3, on the last two the final four. On the
        // very last t is 2, where the polynomial gives exactly p3.
        const int index = start + n == image - 1 ? n - 2 : start + n == 0 ? n + 1 : start + n == image - 2 ? n - 1 : n;
        const double t = start + n == image - 1 ? 2 : float(p - index), a = t + 1, b = 0.5 * (t + 1) * t, c = (t - 1) * b / 3;
        // Newton's form of the cubic through four points. Along a row the terms are added from the
        // highest down and rounded to float, down a column from the lowest up in double; the order
        // decides the last bits.
        const double p0 = sample(index - 1), p1 = sample(index), p2 = sample(index + 1), p3 = sample(index + 2);
        const double d1 = p1 - p0, d2 = (p2 - p1) - d1, d3 = (p1 - 2 * p2 + p3) - d2;
        return alongRow ? float(((c * d3 + b * d2) + a * d1) + p0) : ((p0 + a * d1) + b * d2) + c * d3;
    }

    /// The samples that a position covers, some perhaps beyond the region.
    std::vector<Tap> cell(int position, bool isLumaRow) const
    {
        const double size = 1 / factor;
        const int whole = int(size);
        std::vector<Tap> taps;
        // A cell all but whole counts as whole: a size of 2 + 5e-8 gives two taps of weight 1.
        if (size - whole < 1e-7) {
            for (int k = 0; k < whole; ++k) taps.push_back({position * whole + k, 1});
        } else if (isLumaRow) {
            // The end is a product but the start a running sum, and the weight of the first tap
            // uses the product again. With size 1.5, position 1 covers 1.5 to 3: half of sample 1
            // and all of sample 2.
            const double end = (position + 1) * size;
            double from = 0;
            for (int i = 0; i < position; ++i) from += size;
            for (int k = int(from + 1e-7); k < int(end + 1e-7) + (std::abs(end - int(end + 1e-7)) > 1e-7); ++k)
                taps.push_back({k, taps.empty() ? 1 - (position * size - k) : end - k + 1e-7 < 1 ? end - k : 1});
        } else {
            for (int k = 0; k < whole; ++k) taps.push_back({k, 1});
            taps.push_back({whole, size - whole});
            // Carries on from cell to cell: the first tap is what the previous cell left of its
            // last sample. With size 1.5, cell 0 is {0: 1, 1: 0.5} and cell 1 is {1: 0.5, 2: 1, 3:
            // 0}. The empty tap has to stay until the loop ends, as cell 2 starts from it.
            for (int i = 0; i < position; ++i) {
                int k = taps.back().pixel;
                const double lead = 1 - taps.back().weight, rest = size - lead;
                taps = {{k++, lead}};
                for (int m = 0; m < int(rest + 1e-7); ++m) taps.push_back({k++, 1});
                taps.push_back({k, rest - int(rest + 1e-7)});
            }
            std::erase_if(taps, [](Tap tap) { return tap.weight <= 1e-7; });
        }
        return taps;
    }
};

template <class At> int expectedSample(int kind, const Side& columns, const Side& rows, bool isLuma, int x, int y, At at)
{
    if (kind == InterpolationNearest) return at(columns.place(x, false).first, rows.place(y, false).first);
    // The row pass keeps 6 of the 14 fraction bits, and the column pass removes the other 20,
    // since 8 + 20 = 2 * 14.
    if (kind == InterpolationLinear)
        return rows.linear(y, 20, [&](int j) { return columns.linear(x, 8, [&](int i) { return at(i, j); }); });
    if (kind == InterpolationCubicLagrange)
        return nudged(rows.cubic(y, false, [&](int j) { return columns.cubic(x, true, [&](int i) { return at(i, j); }); }));
    double sum = 0;
    const std::vector<Tap> down = rows.cell(y, false);
    // Taps beyond the region fold back, luma by whole pairs so that an even pixel stays even: with
    // length 6, taps 6 and 7 read 4 and 5.
    for (auto [i, weight] : columns.cell(x, isLuma)) {
        while (i >= columns.length) i -= isLuma ? 2 : 1;
        float column = 0;
        for (const Tap& row : down) column = float(column + row.weight * at(i, std::min(row.pixel, rows.length - 1)));
        sum += column * weight;
    }
    return int(float(sum) * (columns.factor * rows.factor) + 0.5);
}

}  // namespace

TEST(VideoByFactors, MatchesTheReference)
{
    constexpr int kinds[] = {InterpolationNearest, InterpolationLinear, InterpolationCubicLagrange, InterpolationSuper};
    Random random;
    for (int round = 0; round < 280; ++round) {
        SCOPED_TRACE(round);
        const int asked = kinds[round % 4];
        const RoiSize image{2 * random.between(1, round % 5 ? 10 : 80), random.between(1, 14)};
        // The region may begin outside the picture. Its x and width must be even, hence INT_MAX -
        // 1 for the widest.
        const ImageRect roi = round % 3 ? ImageRect{2 * random.between(-1, image.width / 2 - 1), random.between(-1, image.height - 1),
                                                    2 * random.between(2, 80), random.between(2, 14)}
                                        : ImageRect{0, 0, INT_MAX - 1, INT_MAX};
        const int left = std::max(roi.x, 0), width = std::min(roi.x + roi.width, image.width) - left;
        const int top = std::max(roi.y, 0), height = std::min(roi.y + roi.height, image.height) - top;

        // Some lengths have to be raised to the least, some are all but whole ratios.
        const auto factorFor = [&](int length, int least) {
            // At this factor the length comes out up to half a sample short of the least, and the
            // function has to raise it. Super gets no factor above 1.
            const double raised = random.real(least - 0.5, least) / length, any = random.real(raised, asked == InterpolationSuper ? 1 : 3);
            const double factors[] = {raised, any, any, any, 1, 0.5, 2.0 / 3, 1.0f / 3, 0.7f, 1 / (2 + 5e-8)};
            return std::max(factors[random.between(0, 9)], raised);
        };
        const double xFactor = factorFor(width, 2), yFactor = factorFor(height, 1);
        const RoiSize room{random.between(2, 250), random.between(1, 40)};
        const auto whole = [](double length) { return int(length * (1 + 1e-7)); };
        const RoiSize to{std::clamp(whole(width * xFactor), 2, room.width), std::clamp(whole(height * yFactor), 1, room.height)};

        // Chroma has half the samples: cubic needs four each way, so 8 pixels by 4 rows, and
        // linear two. The order lets a tiny picture fall from cubic through linear to nearest.
        int kind = asked;
        if (kind == InterpolationCubicLagrange && (image.width < 8 || image.height < 4)) kind = InterpolationLinear;
        if (kind == InterpolationLinear && (image.width < 4 || image.height < 2)) kind = InterpolationNearest;
        // The expected picture starts as a copy of the destination, so bytes outside the result
        // must stay as they were.
        const Picture src(2 * image.width, image.height, random), dst(2 * room.width, room.height, random), want = dst;
        for (const Component component : packed) {
            const int across = component.across;
            const Side columns{left / across, width / across, image.width / across, to.width / across, xFactor};
            const Side rows{top, height, image.height, to.height, yFactor};
            const auto at = [&](int i, int j) { return component.of(src, columns.start + i, top + j); };
            fill(want, to, component, [&](int x, int y) { return expectedSample(kind, columns, rows, across == 1, x, y, at); });
        }
        ASSERT_EQ(qraiResizeYUV422_8u_C2R(src.at(0, 0), image, src.step, roi, dst.at(0, 0), dst.step, room, xFactor, yFactor, asked),
                  StatusOk);
        EXPECT_TRUE(identical(dst.image, want.image));
    }
}

TEST(VideoByFactors, KnownAnswers)
{
    const TestImage<uint8_t> src(6, 2, 2,
                                 {0, 30, 60, 128, 120, 90, 180, 128, 240, 0, 20, 128, 0, 30, 60, 128, 120, 90, 180, 128, 240, 0, 20, 128});
    const auto row = [&](double factor, int kind) {
        const TestImage<uint8_t> dst(4, 1, 2);
        EXPECT_EQ(qraiResizeYUV422_8u_C2R(src.data(), src.size(), src.step, {0, 0, 6, 2}, dst.data(), 8, {4, 1}, factor, 0.25, kind),
                  StatusOk);
        return dst.values();
    };
    using Bytes = std::vector<uint8_t>;
    EXPECT_EQ(row(0.5, InterpolationNearest), (Bytes{60, 90, 180, 128, 0, 0, 0, 0}));
    EXPECT_EQ(row(2.0 / 3, InterpolationLinear), (Bytes{0, 30, 100, 128, 200, 0, 20, 128}));
    EXPECT_EQ(row(2.0 / 3, InterpolationSuper), (Bytes{20, 50, 100, 128, 200, 30, 93, 128}));
    // 6 * 0.25 is raised to two pixels. The second covers samples 4 to 7, which fold to 240, 20,
    // 240 and 20, with a mean of 130.
    EXPECT_EQ(row(0.25, InterpolationSuper), (Bytes{90, 30, 130, 128, 0, 0, 0, 0}));
    EXPECT_EQ(row(1e308, InterpolationLinear), (Bytes{0, 30, 0, 128, 0, 30, 0, 128}));
}

TEST(VideoByFactors, AFactorThatWasAFloatReachesTheLastPixels)
{
    // Such a factor can be low by a few parts in 10^8, and the length would then be cut to one
    // pixel less. The last pixel is written only if the slack makes up for that.
    for (const auto& [from, to] : {std::pair{1920, 800}, {1080, 450}, {60000, 43000}}) {
        const TestImage<uint8_t> src(from, 2, 2), dst(to, 1, 2);
        std::fill_n(src.data(), 4 * from, uint8_t{9});
        EXPECT_EQ(qraiResizeYUV422_8u_C2R(src.data(), src.size(), src.step, {0, 0, from, 2}, dst.data(), dst.step, dst.size(),
                                          float(to) / float(from), 0.5, InterpolationSuper),
                  StatusOk);
        EXPECT_EQ(dst.at(to - 1, 0, 1), 9) << to;
    }
}

TEST(VideoByFactors, WholeCellsHaveExactSums)
{
    // The mean of each luma lies 2^-18 below a tie, where a sum of floats would come to stand.
    const TestImage<uint8_t> src(1024, 512, 2), dst(2, 1, 2);
    for (int y = 0; y < 512; ++y) std::fill_n(src.row(y), 2048, uint8_t(200 + y % 2));
    // Takes one from the left cell of 2^18 lumas, whose mean of 200.5 thereby drops just below the
    // tie and gives 200. The right luma and both chromas stay on the tie and go up to 201.
    src.at(0, 0) = 199;
    EXPECT_EQ(qraiResizeYUV422_8u_C2R(src.data(), src.size(), src.step, {0, 0, 1024, 512}, dst.data(), 4, {2, 1}, 0x1p-9, 0x1p-9,
                                      InterpolationSuper),
              StatusOk);
    EXPECT_EQ(dst.values(), (std::vector<uint8_t>{200, 201, 201, 201}));
}

TEST(VideoByFactors, Statuses)
{
    // Most cases have a second fault, which shows the order: region, overlap, factor, kind, then
    // size. Two pixels at 0.7 are 1.4 and too small, at 0.75 they are 1.5 and pass, so that the
    // factor of 2 is refused for kind 8.
    const struct {
        ImageRect roi;
        double xFactor, yFactor;
        int kind, status;
    } cases[] = {{{1, 0, 2, 1}, 0, 1, 1, StatusBadSize},
                 {{0, 0, 3, 1}, 1, 1, 1, StatusBadSize},
                 {{-10, 0, 10, 1}, 0, 1, 1, StatusNoSourceOverlap},
                 {{0, 0, 2, 1}, 0, 1, 0, StatusResizeFactorBad},
                 {{0, 0, 2, 1}, 1, std::nan(""), 1, StatusResizeFactorBad},
                 {{0, 0, 2, 1}, HUGE_VAL, 1, 1, StatusResizeFactorBad},
                 {{0, 0, 2, 1}, 0.7, 1, 16, StatusInterpolationBad},
                 {{0, 0, 2, 1}, 0.7, 2, 8, StatusResizeTooSmall},
                 {{0, 0, 2, 1}, 1, 0.49, 1, StatusResizeTooSmall},
                 {{0, 0, 2, 1}, 0.75, 2, 8, StatusResizeFactorBad}};
    uint8_t bytes[32] = {};
    for (const auto& [roi, xFactor, yFactor, kind, status] : cases)
        EXPECT_EQ(qraiResizeYUV422_8u_C2R(bytes, {4, 4}, 8, roi, bytes, 8, {4, 4}, xFactor, yFactor, kind), status);
    EXPECT_EQ(qraiResizeYUV422_8u_C2R(bytes, {3, 4}, 8, {0, 0, 2, 1}, bytes, 8, {4, 4}, 1, 1, 1), StatusBadSize);
    EXPECT_EQ(qraiResizeYUV422_8u_C2R(bytes, {3, 4}, 8, {0, 0, 2, 1}, nullptr, 8, {4, 4}, 1, 1, 1), StatusNullPointer);
}
