/*
 * Compares the 8-bit filter resize with a slow reference, with fixed results and with the statuses
 * of bad calls. On the tested side, contextFor() asks for the context's size, allocates it and
 * initialises it, and resize() then runs with the sizes that the context was made for. The
 * reference, filteredAndTurned(), takes integer taps from quantised() and swaps rows with columns,
 * so two calls filter both axes and turn the image upright again. The results must match exactly,
 * so the roundings of the reference matter as much as its formulas.
 */
#include <qrai/resize.h>

#include "support/images.hpp"

#include <cmath>
#include <numeric>

using namespace qrai::test;

namespace {

/// Rounds the taps, and steps them to a sum of 512.
std::vector<int> quantised(const std::vector<float>& values, bool isCentred)
{
    // An off-centre filter doesn't use tap 0, which the caller has zeroed, so first skips it. Of 7
    // taps that leaves 1 to 6 as three mirrored pairs, while a centred filter has its middle at 3.
    const int count = int(values.size()), half = count / 2, first = !isCentred;
    const float sum = float(std::accumulate(values.begin(), values.end(), 0.0));
    std::vector<int> taps;
    for (const double value : values) taps.push_back(int(std::round(512 * value / sum)));
    const auto residue = [&] { return 512 - std::accumulate(taps.begin(), taps.end(), 0); };
    const bool isSymmetric = std::equal(taps.begin() + first, taps.end(), taps.rbegin());
    // The loop below steps mirrored pairs, which moves the sum by 2 and could never settle an odd
    // residue. Only a centred filter can have one, and its lone middle tap takes the odd unit.
    if (isSymmetric && residue() % 2) taps[half] += residue() > 0 ? 1 : -1;
    while (residue() != 0) {
        const int step = residue() > 0 ? 1 : -1;
        const auto error = [&](int t) { return std::abs(512.0 * values[t] / sum - (taps[t] + step)); };
        int best = first;
        // The tap that the step leaves closest to its exact value wins, and the first among
        // equals. A symmetric filter searches one half, since the mirrored tap gets the same step.
        for (int t = first; t < (isSymmetric ? first + half : count); ++t) best = error(t) < error(best) ? t : best;
        taps[best] += step;
        if (isSymmetric) taps[count - 1 - best + first] += step;
    }
    return taps;
}

/// Filters the columns, and returns them as rows.
TestImage<uint8_t> filteredAndTurned(const TestImage<uint8_t>& src, int length, int type)
{
    // Positions repeat after d outputs and s inputs. From 24 to 16 there are 8 periods with s = 3
    // and d = 2, and half is 9 / 2 = 4.
    const int periods = std::gcd(src.height, length), s = src.height / periods, d = length / periods, half = s > d ? 3 * s / d : 3;
    const float ratio = float(s) / float(d), start = float(s) / float(2 * d) - 0.5f, scale = s > d ? float(d) / float(s) : 1;
    TestImage<uint8_t> dst(length, src.width);
    float centre = start;
    // Hann positions are summed up in float and gather rounding errors, whereas the others are
    // worked out anew from the index.
    for (int i = 0; i < d; ++i, centre = type == ResizeFilterTypeHann ? centre + ratio : float(start + double(i) * ratio)) {
        // Comes from the index in double, so it doesn't drift along with the centre. From 1 to 2,
        // the centres -0.25 and 0.25 have the origins -1 and 0.
        const int origin = int(std::floor(((2.0 * i + 1) * s - d) / (2 * d)));
        std::vector<float> values;
        for (int t = -half; t <= half; ++t) {
            const double x = 3.141592653589793 * ((t - double{centre}) + origin) * scale;
            const double window = type == ResizeFilterTypeHann ? (1 + std::cos(x / 3)) / 2 : std::sin(x / 3) / float(x / 3);
            values.push_back(std::abs(x) < 1e-7 ? 1 : float(std::sin(x) / x * window));
        }
        const bool isCentred = std::abs(double{centre} - origin) <= 1e-7;
        if (!isCentred) values[0] = 0;
        const std::vector<int> taps = quantised(values, isCentred);
        for (int period = 0; period < periods; ++period)
            for (int x = 0; x < src.width; ++x) {
                // Starts at half of 512, so that the shift by 9 rounds to nearest. Where y leaves
                // the image, the clamp repeats the edge row.
                int sum = 256, y = period * s + origin - half;
                for (const int tap : taps) sum += tap * src.at(x, std::clamp(y++, 0, src.height - 1));
                dst.at(period * d + i, x) = uint8_t(std::clamp(sum >> 9, 0, 255));
            }
    }
    return dst;
}

// Init gets no byte count, so the memory must come from a size query with the same sizes and type.
GuardedMemory contextFor(RoiSize from, RoiSize to, int type, int slack = 0)
{
    uint32_t size = 0;
    EXPECT_EQ(qraiResizeFilterGetSize_8u_C1R(from, to, type, &size), StatusOk);
    GuardedMemory context(size + slack);
    EXPECT_EQ(qraiResizeFilterInit_8u_C1R(context, from, to, type), StatusOk);
    return context;
}

void resize(const TestImage<uint8_t>& dst, const TestImage<uint8_t>& src, int type, int slack = 0)
{
    const GuardedMemory context = contextFor(src.size(), dst.size(), type, slack);
    EXPECT_EQ(qraiResizeFilter_8u_C1R(src.data(), src.step, src.size(), dst.data(), dst.step, dst.size(), context), StatusOk);
}

}  // namespace

TEST(ResizeFilter, AnImpulseShowsTheTaps)
{
    // The impulse is 128 above its surroundings, a quarter of 512, so each output is 100 plus a
    // quarter of a tap: 214 stands for a tap of about 456.
    const TestImage<uint8_t> src(8, 1, 1, {100, 100, 100, 228, 100, 100, 100, 100}), dst(16, 1);
    resize(dst, src, ResizeFilterTypeLanczos);
    EXPECT_EQ(dst.values(), (std::vector<uint8_t>{100, 101, 104, 91, 83, 135, 214, 214, 135, 83, 91, 104, 101, 100, 100, 100}));
}

TEST(ResizeFilter, MatchesTheReference)
{
    Random random;
    for (int round = 0; round < 60; ++round) {
        SCOPED_TRACE(round);
        const auto any = [&](int most) { return random.between(1, round % 3 ? 24 : most); };
        const auto other = [&](int length, int most) {
            // Now and then takes a simple fraction of the length, as unrelated sizes seldom share
            // many periods. From 24 to 8 there is one phase, centred on a pixel.
            return random.between(0, 2) ? any(most) : std::max(length / random.between(1, 3), 1);
        };
        const TestImage<uint8_t> src = TestImage<uint8_t>(any(300), any(140), 1, round % 7).randomise(random);
        const TestImage<uint8_t> dst = TestImage<uint8_t>(other(src.width, 300), other(src.height, 140), 1, round % 5).randomise(random);
        // Columns go first and are rounded to bytes before the rows are filtered; the other order
        // could round differently.
        const TestImage<uint8_t> want = dst, plain = filteredAndTurned(filteredAndTurned(src, dst.height, round % 2), dst.width, round % 2);
        for (int y = 0; y < dst.height; ++y) std::copy_n(plain.row(y), dst.width, want.row(y));
        resize(dst, src, round % 2, round % 4);
        EXPECT_TRUE(identical(dst, want));
    }
}

TEST(ResizeFilter, AConstantStaysWhereThePositionsDriftOutOfTheirTaps)
{
    // The lengths have no common factor, so all 16372 positions are added up in one period. As
    // taps sum to 512, a constant 201 must still come out as 201.
    const TestImage<uint8_t> src(16381, 1), dst(16372, 1);  // one phase would get taps of a million
    std::fill_n(src.data(), src.width, uint8_t{201});
    resize(dst, src, ResizeFilterTypeHann);
    EXPECT_EQ(dst.values(), std::vector<uint8_t>(dst.width, 201));
}

TEST(ResizeFilter, SizesAndStatuses)
{
    uint32_t size = 0;
    EXPECT_EQ(qraiResizeFilterGetSize_8u_C1R({100, 100}, {50, 50}, ResizeFilterTypeHann, &size), StatusOk);
    EXPECT_EQ(size, 27800u);
    // This size is beyond the range of a signed 32-bit integer.
    EXPECT_EQ(qraiResizeFilterGetSize_8u_C1R({32768, 32768}, {16384, 16384}, ResizeFilterTypeLanczos, &size), StatusOk);
    EXPECT_EQ(size, 2148271544u);
    // Calls with several faults pin the order of the checks: sizes come before the type, and the
    // type before the null pointer. Init below looks at its null context first.
    EXPECT_EQ(qraiResizeFilterGetSize_8u_C1R({0, 1}, {1, 1}, 2, nullptr), StatusBadSize);
    EXPECT_EQ(qraiResizeFilterGetSize_8u_C1R({1, 1}, {1, 1}, 2, nullptr), StatusModeUnsupported);
    EXPECT_EQ(qraiResizeFilterGetSize_8u_C1R({INT_MAX, INT_MAX}, {1, INT_MAX - 1}, 1, &size), StatusBadSize);
    EXPECT_EQ(qraiResizeFilterInit_8u_C1R(nullptr, {0, 1}, {1, 1}, 2), StatusNullPointer);

    const GuardedMemory context = contextFor({4, 4}, {2, 2}, ResizeFilterTypeHann), unbuilt(64);
    EXPECT_EQ(qraiResizeFilterInit_8u_C1R(unbuilt, {70000, 70000}, {1, 1}, 0), StatusBadSize);
    uint8_t bytes[16] = {};
    // The steps and sizes are checked in the order of the arguments: source step, source size,
    // destination step, destination size.
    EXPECT_EQ(qraiResizeFilter_8u_C1R(bytes, 0, {0, 4}, bytes, 2, {2, 2}, context), StatusBadStep);
    EXPECT_EQ(qraiResizeFilter_8u_C1R(bytes, 4, {0, 4}, bytes, 0, {2, 2}, context), StatusBadSize);
    EXPECT_EQ(qraiResizeFilter_8u_C1R(bytes, 4, {4, 4}, bytes, 0, {0, 2}, context), StatusBadStep);
    EXPECT_EQ(qraiResizeFilter_8u_C1R(bytes, 4, {4, 4}, bytes, 2, {2, 2}, unbuilt), StatusContextMismatch);
    EXPECT_EQ(qraiResizeFilter_8u_C1R(bytes, 4, {4, 4}, bytes, 2, {2, 3}, context), StatusBadSize);
}
