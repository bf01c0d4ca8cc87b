/// What the engines offer beyond the resizes with a context: planes with gaps, falling axes, any edges, and other stores.
#include "resize/area.hpp"
#include "resize/nearest.hpp"
#include "resize/passes/passes.hpp"
#include "resize/passes/ring.hpp"
#include "resize/resample.hpp"
#include "resize/tables.hpp"
#include "resize/weights.hpp"

#include "support/random.hpp"

#include <gtest/gtest.h>

using namespace qrai;
using namespace qrai::resize;
using test::Random;

namespace {

// The loops pick from these with round % 7 and from the rules with a remainder of 4, so an added
// entry stays untested until those divisors grow too. The table in StoreRules relies on the order
// of the rules.
constexpr Sampling samplings[] = {{1}, {2}, {3}, {3, 4}, {1, 2}, {2, 4, 2}, {1, 3}};
template <class T> constexpr StoreRule rules[] = {storeTiesToEven, storeTiesAway, storeTruncated<T>, storeNudged};

/// Noise in memory that ends with the last sample, so that the sanitizers see a load that is too wide.
template <class T> struct Plane {
    // Rows lie offset(width) elements apart, but the last one has only span(width) elements,
    // without the gap that follows the others.
    Plane(Sampling sampling, int width, int height, Random& random)
        : length(sampling.offset(width)), elements(length * (height - 1) + sampling.span(width))
    {
        for (T& element : elements) element = random.value<T>();
    }
    // Made on demand from the plane's own elements, so a copied plane gives an image of the copy.
    // The image owns nothing and must not outlive its plane.
    Image<T> image() { return {elements.data(), length * ptrdiff_t{sizeof(T)}}; }

    ptrdiff_t length;
    std::vector<T> elements;
};

/// Has run() make the destination, and compares it, gaps included, with sample(x, y, channel).
template <class T, class Run, class Sample> void expectSamples(Sampling sampling, RoiSize size, Random& random, Run run, Sample sample)
{
    // Both planes begin with the same noise. As only the samples are then written to want, a run
    // that touches a gap between them makes the planes differ.
    Plane<T> got(sampling, size.width, size.height, random), want = got;
    run(got.image());
    for (int y = 0; y < size.height; ++y)
        for (int x = 0; x < size.width; ++x)
            for (int channel = 0; channel < sampling.channels; ++channel)
                want.image().row(y)[sampling.offset(x, channel)] = sample(x, y, channel);
    // The elements are compared with ==, so a NaN would fail the test even if both planes held it
    // at the same place.
    EXPECT_TRUE(got.elements == want.elements);
}

/// An axis with random weights whose taps hang over both ends of its source. Eighths as weights make many ties.
template <class Weight = float> struct RandomAxis {
    // The indices begin at 0 or, on a falling axis, end there, and the first tap lies taps / 2
    // before its index. This is what makes taps hang over the low end.
    RandomAxis(int count, int taps, bool isLinear, Random& random)
    {
        const double ratio = random.real(0.3, 3);
        const bool inEighths = random.between(0, 1), falls = random.between(0, 2) == 0;
        for (int i = 0; i < count; ++i) indices.push_back(int((falls ? count - 1 - i : i) * ratio));
        for (int i = 0; i < count * taps; ++i) {
            const double weight = isLinear ? random.real(0, 1) : random.real(-0.2, 0.2 + 2.0 / taps);
            // About one in 500 of the other weights shrinks to almost nothing, so that sums also
            // meet weights of very different magnitudes.
            weights.push_back(Weight(inEighths ? std::round(8 * weight) / 8 : random.between(0, 500) ? weight : weight * 1e-8));
        }
        // Makes the source about two pixels shorter than the indices reach. Ten positions at a
        // ratio of 1 have indices up to 9, but the length is 8 and the last pixel is 7.
        length = std::max(int(count * ratio) - 2, 1);
        // The axis points into the vectors beside it, so it is set only once they have stopped
        // growing. A copy of the whole struct would still point into the original. The last two
        // values, which ReducingAxis takes from its edge counts, are random here.
        axis = {count,
                taps,
                indices.data(),
                -taps / 2,
                weights.data(),
                isLinear,
                {0, length - 1},
                random.between(0, 14),
                random.between(0, 14)};
    }

    int length;
    std::vector<int32_t> indices;
    std::vector<Weight> weights;
    Axis<Weight> axis;
};

// Runs resample() on the whole image and asks resampled() for the same samples one by one. The job
// is a copy, so its destination can be set here, and both sides see the same axes and rule.
template <class T> void expectResampled(Resampling<T> job, Random& random)
{
    const auto run = [&](Image<T> dst) {
        job.dst = dst;
        resample(job);
    };
    expectSamples<T>(job.sampling, {job.columns.count, job.rows.count}, random, run,
                     [&](int x, int y, int channel) { return resampled(job, x, y, channel); });
}

template <class T> void compareResampler()
{
    Random random;
    // As 84 is 3 * 4 * 7, each sampling meets each store rule once with linear axes and twice with
    // others. Fewer rounds would leave some combinations out.
    for (int round = 0; round < 84; ++round) {
        SCOPED_TRACE(round);
        const Sampling sampling = samplings[round % 7];
        const bool isLinear = round % 3 == 0;
        const RoiSize size{random.between(1, 130), random.between(1, 30)};
        const RandomAxis<RealFor<T>> columns(size.width, isLinear ? 2 : random.between(1, 7), isLinear, random);
        const RandomAxis<RealFor<T>> rows(size.height, isLinear ? 2 : random.between(1, 7), isLinear, random);
        Plane<T> src(sampling, columns.length, rows.length, random);
        Resampling<T> job{sampling, {}, src.image(), columns.axis, rows.axis, rules<T>[round % 4]};
        // The remainders 1 and 2 of 5 switch on one option each, so the two never meet in one job,
        // and three rounds in five have neither.
        job.roundsEveryRow = round % 5 == 1;
        job.mergesTaps = round % 5 == 2;
        expectResampled(job, random);
    }
}

/// The axis of an antialiased reduction.
struct ReducingAxis {
    ReducingAxis(int source, int count, int kind) : lengths(source, count)
    {
        const Kernel kernel = Kernel::ofKind(kind);
        // The kernel is stretched by the ratio, and rounding its reach up keeps the outermost
        // pixels that it touches. Each position owns 2 * half weights in a row, from position * 2
        // * half onwards.
        const int half = int(std::ceil(kernel.reach * lengths.ratio()));
        indices.resize(count);
        weights.resize(count * 2 * half);
        const EdgeCounts edges = resizeAxisSetup(lengths.centres(), half, indices.data(), [&](int position, double fraction) {
            resizeAntialiasingWeights(kernel, half, 1 / lengths.ratio(), fraction, &weights[position * 2 * half]);
        });
        // The offset 1 - half puts the taps around a position between two pixels: with half = 6
        // they run from index - 5 to index + 6.
        axis = {count, 2 * half, indices.data(), 1 - half, weights.data(), false, {0, source - 1}, edges.leading, edges.trailing};
    }

    Lengths lengths;
    std::vector<int32_t> indices;
    std::vector<float> weights;
    Axis<float> axis;
};

/// The axis of a linear resize whose positions lie from / to pixels apart.
struct LinearAxis {
    LinearAxis(int count, int from, int to)
    {
        for (int i = 0; i < count; ++i) {
            // Maps the centre of a destination pixel into the source. From 1 to 2 the first
            // positions are -0.25 and 0.25, which give the indices -1 and 0 with the fractions
            // 0.75 and 0.25.
            const double position = (i + 0.5) * from / to - 0.5;
            indices.push_back(int(std::floor(position)));
            weights.push_back(float(position - std::floor(position)));
        }
        // The source ends with the upper neighbour of the last position, so no taps hang over that
        // end. When enlarging, the first index can still be -1. The indices have to be filled
        // before back() is read.
        axis = {.count = count,
                .taps = 2,
                .indices = indices.data(),
                .weights = weights.data(),
                .isLinear = true,
                .source = {0, indices.back() + 1}};
    }

    std::vector<int32_t> indices;
    std::vector<float> weights;
    Axis<float> axis;
};

template <class T> void compareNearest()
{
    Random random;
    for (int round = 0; round < 28; ++round) {
        const Sampling sampling = samplings[round % 7];
        const RoiSize size{random.between(1, 130), random.between(1, 6)};
        const RandomAxis columns(size.width, 1, false, random), rows(size.height, 1, false, random);
        Plane<T> src(sampling, columns.length, rows.length, random);
        const auto run = [&](Image<T> dst) { copyNearest<T>(sampling, dst, src.image(), columns.axis, rows.axis); };
        // The indices are never negative, but they can pass the end of the shortened source, so
        // the expected pixel needs a limit at the upper end only.
        expectSamples<T>(sampling, size, random, run, [&](int x, int y, int channel) {
            return src.image().row(
                std::min(rows.indices[y], rows.length - 1))[sampling.offset(std::min(columns.indices[x], columns.length - 1), channel)];
        });
    }
}

/// Cells of one size, the first of which begins at the start.
struct EvenCells {
    double start, size;
    bool inFloats = false;

    // Gives the first and last pixel that the cell touches, and how much of each it covers. With
    // start 0 and size 1.5, cell 1 goes from 1.5 to 3 and has pixels 1 and 2 with the shares 0.5
    // and 1. An end on a whole number doesn't take in the next pixel, because of the ceil(to) - 1.
    Cell operator()(int i) const
    {
        // Multiplies instead of adding up sizes, so that rounding errors don't grow from cell to
        // cell.
        const double from = start + i * size, to = from + size;
        const auto weight = [&](double share) { return inFloats ? roundToFloat(share) : share; };
        return {
            {int64_t(std::floor(from)), int64_t(std::ceil(to)) - 1}, weight(std::floor(from) + 1 - from), weight(to + 1 - std::ceil(to))};
    }
};

// Checks average() as expectResampled() checks resample(): averaged() works out each sample from
// its two cells.
template <class T> void expectAverage(Averaging<T> job, RoiSize size, Random& random)
{
    const auto run = [&](Image<T> dst) {
        job.dst = dst;
        average(job);
    };
    expectSamples<T>(job.sampling, size, random, run,
                     [&](int x, int y, int channel) { return averaged(job, job.columns.cell(x), job.rows.cell(y), channel); });
}

template <class T> void compareAverage()
{
    Random random;
    for (int round = 0; round < 84; ++round) {
        SCOPED_TRACE(round);
        const Sampling sampling = samplings[round % 7];
        const bool halves = round % 3 == 0;
        const auto randomCells = [&] {
            // A third of the rounds has cells of exactly two pixels with whole starts, which the
            // flag in the job's axes announces. The other cells have any start and size, with
            // shares in float in every other round.
            return halves ? EvenCells{random.between(-1, 3) * 1.0, 2} : EvenCells{random.real(-4, 2), random.real(1, 4), round % 2 == 0};
        };
        const EvenCells columns = randomCells(), rows = randomCells();
        const RoiSize size{random.between(1, 130), random.between(1, 11)};
        // The two extra pixels don't cover the largest start. With start 3, the last of w cells
        // has pixels 2w + 1 and 2w + 2, and the second is just past the source; with start -1, the
        // first cell begins before it.
        const int width = int(size.width * columns.size) + 2 * halves, height = int(size.height * rows.size) + 2 * halves;
        Plane<T> src(sampling, width, height, random);
        // The scale is one over the area of a cell, which turns the weighted sum into a mean.
        // Doubles have a fixed precision, whereas the other types try all three values at random.
        Averaging<T> job{sampling,
                         {},
                         src.image(),
                         {size.width, columns, {0, width - 1}, halves},
                         {size.height, rows, {0, height - 1}, halves},
                         1 / (columns.size * rows.size),
                         rules<T>[round % 4],
                         std::is_same_v<T, double> ? Precision::doubles : Precision(random.between(0, 2))};
        expectAverage(job, size, random);
    }
}

}  // namespace

TEST(ResizeEngines, TheResamplerKeepsItsDefinition)
{
    compareResampler<uint8_t>();
    compareResampler<int16_t>();
    compareResampler<float>();
    compareResampler<double>();
}

/// Plain truncation puts flat areas just on a step, where estimates can't tell what to store.
TEST(ResizeEngines, StrongReductionsOfBytesKeepTheDefinition)
{
    constexpr StoreRule plainTruncation;
    Random random;
    for (int round = 0; round < 21; ++round) {
        SCOPED_TRACE(round);
        const Sampling sampling = samplings[round % 7];
        const int kind = std::array{InterpolationLinear, InterpolationCubicCatmullRom, InterpolationLanczos}[round % 3];
        // Fewer pixels for more channels keep the number of samples in a row, and so the cost of a
        // round, about the same.
        const RoiSize size{random.between(50, 140) / sampling.channels, random.between(20, 90)};
        const ReducingAxis columns(int(size.width * random.real(5, 12)), size.width, kind);
        const ReducingAxis rows(int(size.height * random.real(5, 12)), size.height, kind);
        Plane<uint8_t> src(sampling, columns.lengths.srcLength, rows.lengths.srcLength, random);
        // Odd rounds get a flat stretch of 200. Plain truncation is used in rounds 1, 5, 9 and so
        // on, which are all odd, so it always meets one.
        if (round % 2) std::fill_n(src.elements.begin() + src.elements.size() / 4, src.elements.size() / 3, 200);
        Resampling<uint8_t> job{sampling,     {},        src.image(),
                                columns.axis, rows.axis, round % 4 == 1 ? plainTruncation : rules<uint8_t>[round / 2 % 4]};
        expectResampled(job, random);
    }
}

/// Some ratios have exact ties, some none, and some have ties that the roundings break.
TEST(ResizeEngines, LinearBytesAtSimpleRatiosKeepTheDefinition)
{
    // From 2 to 1 every fraction is 0.5, so a result is a sum of four bytes over 4 and can end in
    // exactly .5. From 1 to 3 the fractions include 1/3 and 2/3, which floats can only
    // approximate.
    constexpr std::pair<int, int> ratios[] = {{2, 1}, {1, 2}, {1, 3}, {3, 2}, {3, 4}, {5, 3}, {7, 5}, {2, 3}, {1, 1}};
    Random random;
    for (const auto& [from, to] : ratios)
        for (int round = 0; round < 28; ++round) {
            SCOPED_TRACE(testing::Message() << from << " to " << to << ", round " << round);
            const Sampling sampling = samplings[round % 7];
            const RoiSize size{random.between(1, 130), random.between(1, 30)};
            const LinearAxis columns(size.width, from, to), rows(size.height, from, to);
            Plane<uint8_t> src(sampling, int(columns.axis.source.size()), int(rows.axis.source.size()), random);
            expectResampled<uint8_t>({sampling, {}, src.image(), columns.axis, rows.axis, rules<uint8_t>[round % 4]}, random);
        }
}

TEST(ResizeEngines, TheAverageKeepsItsDefinition)
{
    compareAverage<uint8_t>();
    compareAverage<int16_t>();
    compareAverage<float>();
    compareAverage<double>();
}

/// Their sizes make no ties, exact ones, a few that the roundings decide, and too many of those.
TEST(ResizeEngines, SmallCellsOfBytesKeepTheDefinition)
{
    constexpr double sizes[] = {1.5, 2, 4, 1.37, 14.0 / 11, 1.2};
    Random random;
    for (int round = 0; round < 18; ++round) {
        SCOPED_TRACE(round);
        const Sampling sampling = samplings[round % 7];
        // The first six rounds go through the sizes with shares in double, and the next twelve
        // repeat them twice with shares in float.
        const EvenCells cells{0, sizes[round % 6], round >= 6};
        const RoiSize size{random.between(300, 400) / sampling.channels, random.between(62, 70)};
        // Rounding down can cut the last cell short. At a size of 1.37, 70 cells end at 95.9 but
        // the source has 95 pixels, so the last cell reaches one pixel beyond it.
        const int width = int(size.width * cells.size), height = int(size.height * cells.size);
        Plane<uint8_t> src(sampling, width, height, random);
        const CellAxis columns{size.width, cells, {0, width - 1}}, rows{size.height, cells, {0, height - 1}};
        // Adding round / 6 shifts the rules at each repeat, so the three rounds of a size use
        // three different rules. With round % 4 alone, the first and third would use the same one.
        expectAverage<uint8_t>(
            {sampling, {}, src.image(), columns, rows, 1 / (cells.size * cells.size), rules<uint8_t>[(round + round / 6) % 4]}, size,
            random);
    }
}

/// Puts each sample in turn on a step of the store, where the least error of an estimate shows unless its margin covers it. Returns
/// how many come out wrong.
template <class Job, class Sum, class Run, class Exactly> int countWrongOnSteps(Job job, Sum sumAt, Run run, Exactly exactly)
{
    int wrong = 0;
    for (int y = 0; y < job.rows.count; ++y)
        for (int x = 0; x < job.columns.count; ++x) {
            const float sum = sumAt(x, y);
            // Lifts this sum to the next whole number. A sum of 41.3 gets a lift of 0.7 and should
            // store 42, while an estimate that is slightly low and trusted too far would store 41.
            job.store.lift = std::ceil(sum) - sum;
            // The whole job runs again for every sample, as a lift suits only the sample that it
            // was worked out for. This is why the caller keeps the image small: 70 by 7 already
            // takes 490 runs.
            run(job);
            wrong += job.dst.row(y)[x] != exactly(job, x, y);
        }
    return wrong;
}

TEST(ResizeEngines, MarginsCoverTheErrorsOfEstimates)
{
    constexpr int width = 70, height = 7;
    Random random;
    for (const double ratio : {1.37, 5.7}) {
        const int srcWidth = int(std::ceil(width * ratio)), srcHeight = int(std::ceil(height * ratio));
        Plane<uint8_t> src({1}, srcWidth, srcHeight, random), dst({1}, width, height, random);
        // Holds the bytes of src as floats, so that the definition can return the sums before they
        // are rounded to bytes. The lifts are derived from those sums.
        Plane<float> same({1}, srcWidth, srcHeight, random);
        std::ranges::copy(src.elements, same.elements.begin());

        const ReducingAxis columns(srcWidth, width, InterpolationLanczos), rows(srcHeight, height, InterpolationLanczos);
        const Resampling<float> sums{{1}, {}, same.image(), columns.axis, rows.axis, {}};
        EXPECT_EQ(countWrongOnSteps(
                      Resampling<uint8_t>{{1}, dst.image(), src.image(), columns.axis, rows.axis, {}},
                      [&](int x, int y) { return resampled(sums, x, y, 0); }, [](const auto& job) { resample(job); },
                      [](const auto& job, int x, int y) { return resampled(job, x, y, 0); }),
                  0)
            << ratio;

        const EvenCells cells{0, ratio, true};
        const CellAxis across{width, cells, {0, srcWidth - 1}}, down{height, cells, {0, srcHeight - 1}};
        const double scale = 1 / (ratio * ratio);
        const Averaging<float> means{{1}, {}, same.image(), across, down, scale, {}};
        EXPECT_EQ(countWrongOnSteps(
                      Averaging<uint8_t>{{1}, dst.image(), src.image(), across, down, scale, {}},
                      [&](int x, int y) { return averaged(means, cells(x), cells(y), 0); }, [](const auto& job) { average(job); },
                      [&](const auto& job, int x, int y) { return averaged(job, cells(x), cells(y), 0); }),
                  0)
            << ratio;
    }
}

/// A fast pass that turns down its own jobs changes no sample, and so no other test would notice.
TEST(ResizeEngines, FastPassesTakeTheJobsThatTheyAreMadeFor)
{
    // The counts below are only expected where windows are fast and multiplications fuse with
    // additions; elsewhere the test ends here without checking anything.
    if (!Windows::areFast || !fuses) return;
    Random random;
    static constexpr RoiSize size{400, 210};
    Plane<uint8_t> dst({1}, size.width, size.height, random);

    // Each pass returns how many columns or rows it has made.
    const auto made = [&](const auto& columns, const auto& rows, auto pass) {
        // The source gets just the size that the axes ask for, and its contents don't matter, as
        // only the pass's return value is looked at.
        Plane<uint8_t> src({1}, int(columns.axis.source.size()), int(rows.axis.source.size()), random);
        return pass(Resampling<uint8_t>{{1}, dst.image(), src.image(), columns.axis, rows.axis, storeTiesToEven});
    };
    const auto linear = [&](int from, int to, auto pass) {
        return made(LinearAxis(size.width, from, to), LinearAxis(size.height, from, to), pass);
    };
    const auto antialiased = [&](int ratio, auto pass) {
        return made(ReducingAxis(size.width * ratio, size.width, InterpolationLinear),
                    ReducingAxis(size.height * ratio, size.height, InterpolationLinear), pass);
    };

    for (const auto& [from, to] : {std::pair{1, 2}, {3, 2}, {1, 3}, {3, 4}})
        EXPECT_EQ(linear(from, to, resampleInParts), size.width) << from << " to " << to;
    LinearAxis spoilt(size.width, 1, 2);
    // One weight that is not a number has to make the pass refuse the whole job, so it reports 0
    // columns instead of leaving out the first.
    spoilt.weights[0] = NAN;
    EXPECT_EQ(made(spoilt, LinearAxis(size.height, 1, 2), resampleInParts), 0);
    EXPECT_TRUE(linear(2, 1, resampleByHalving));
    const auto byWindows = [](const auto& job) { return resampleByWindows(job, job.columns.insideOf({0, job.columns.count})); };
    // One column may be left over, since this pass is only offered the columns that insideOf()
    // returns.
    EXPECT_GE(linear(7, 5, byWindows), size.width - 1);
    const auto byEstimates = [](const auto& job) {
        const Range columns = job.columns.insideOf({0, job.columns.count});
        const Margin margin = marginOf(job, columns);
        Windows windows;
        // A margin of no units or windows that can't be prepared mean that the pass can't take the
        // job. The 0 then fails the comparison with the full height below.
        if (!margin.units || !windows.prepare<uint8_t>(job.columns, job.sampling, columns)) return 0;
        Floats ring[ringBytes / sizeof(Floats)];
        // Gives the pass a way to work out a single sample by the definition.
        const auto exactly = [&](int x, int y, int channel) { return resampled(job, x, y, channel); };
        return resampleByEstimates(job, {job.sampling, job.dst}, windows, columns, {0, job.rows.count}, margin, ring, exactly);
    };
    EXPECT_EQ(antialiased(2, byEstimates), size.height);
    const auto byBands = [](const auto& job) {
        const Margin margin = marginOfBands(job);
        return margin.units ? resampleByBands(job, 0, margin) : 0;
    };
    EXPECT_EQ(antialiased(6, byBands), size.height);

    // Builds the source for cells of one size and, only for a size of 2, sets the flag that marks
    // whole pairs of pixels.
    const auto averaged = [&](double cell, auto pass) {
        const EvenCells cells{0, cell};
        const int width = int(size.width * cell), height = int(size.height * cell);
        Plane<uint8_t> src({1}, width, height, random);
        return pass(Averaging<uint8_t>{{1},
                                       dst.image(),
                                       src.image(),
                                       {size.width, cells, {0, width - 1}, cell == 2},
                                       {size.height, cells, {0, height - 1}, cell == 2},
                                       1 / (cell * cell),
                                       storeTiesToEven});
    };
    EXPECT_TRUE(averaged(2, averageByHalving));
    EXPECT_EQ(averaged(1.37, averageSmallCells), size.width);
}

TEST(ResizeEngines, TheNearestPixelsAreCopied)
{
    compareNearest<uint8_t>();
    compareNearest<uint32_t>();
}

TEST(ResizeEngines, StoreRules)
{
    // Each row lists the results in the order of the rules. As a float, 3.49999995 would become
    // 3.5 and round to 4, so the 3s need the sum to stay in double. Truncation takes 999.997 to
    // 1000 but -999.996 to -999, so it lifts magnitudes by at least 0.003 and less than 0.004.
    // Large sums stop at 32767, and NaN becomes -32768.
    const struct {
        double sum;
        int16_t byRule[4];
    } cases[] = {
        {2.5, {2, 3, 2, 3}},
        {-2.5, {-2, -3, -2, -3}},
        {3.49999995, {3, 3, 3, 4}},
        {-3.49999995, {-3, -3, -3, -4}},
        {999.997, {1000, 1000, 1000, 1000}},
        {-999.997, {-1000, -1000, -1000, -1000}},
        {-999.996, {-1000, -1000, -999, -1000}},
        {1e300, {32767, 32767, 32767, 32767}},
        {NAN, {-32768, -32768, -32768, -32768}},
    };
    for (const auto& [sum, byRule] : cases)
        for (int rule = 0; rule < 4; ++rule)
            EXPECT_EQ(stored<int16_t>(sum, rules<int16_t>[rule]), byRule[rule]) << sum << ", rule " << rule;
}

TEST(ResizeWeights, WellKnownCubicsHaveTheirOwnFormulas)
{
    // The first b is a negative zero, which must find the same formula as 0. Its weights are whole
    // multiples of 1/128 or finer binary fractions and add up to exactly 1.
    const struct {
        float b, c, fraction;
        std::array<float, 4> weights;
    } cases[] = {
        {-0.0f, 0.5f, 0.25f, {-0.0703125f, 0.8671875f, 0.2265625f, -0.0234375f}},     {1, 0, 0, {0.16666667f, 0.6666667f, 0.16666667f, 0}},
        {1, 0, 0.5f, {0.020833334f, 0.47916666f, 0.47916666f, 0.020833334f}},         {0.5f, 0.3f, 0, {1.0f / 12, 5.0f / 6, 1.0f / 12, 0}},
        {0.5f, 0.3f, 0.5f, {-0.027083334f, 0.52708334f, 0.52708334f, -0.027083334f}},
    };
    for (const auto& [b, c, fraction, expected] : cases) {
        std::array<float, 4> weights;
        contextCubicWeights(Cubic::forInterpolation(b, c), fraction, weights.data());
        // Compares without a tolerance, so even a reordered formula that changes the last bit of a
        // weight fails.
        EXPECT_EQ(weights, expected) << b << ", " << c << " at " << fraction;
    }
}

TEST(ResizeWeights, Lanczos)
{
    // A fraction of 1 puts the whole weight on the upper neighbour, the fourth of six taps. The
    // number of weights in a case decides the half width that is asked for: four give 2, six give
    // 3.
    const std::pair<float, std::vector<float>> cases[] = {
        {1, {0, 0, 0, 1, 0, 0}},
        {0.25f, {-0.0838801f, 0.8686066f, 0.2330002f, -0.0177267f}},
        {0.5f, {0.0244565f, -0.1358696f, 0.6114131f, 0.6114131f, -0.1358696f, 0.0244565f}},
    };
    for (const auto& [fraction, expected] : cases) {
        float weights[6];
        contextLanczosWeights(int(expected.size()) / 2, fraction, weights);
        // Zeros have to be exact, as a sine taken near a multiple of pi would leave a tiny
        // remainder. The other weights may differ by 2e-7.
        for (std::size_t t = 0; t < expected.size(); ++t) EXPECT_NEAR(weights[t], expected[t], expected[t] ? 2e-7 : 0);
    }
}
