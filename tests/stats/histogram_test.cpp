/*
 * Checks the histogram functions in their three ways of getting levels: given by the caller,
 * evenly spaced between two bounds, or prepared in a context. A context goes through a fixed
 * order: ask for the sizes, provide memory, initialise it with levels, then count with it and a
 * buffer. compareWithReference counts each bin in plain loops and holds both the direct and the
 * context functions to that. The other tests pin rounding, saturation, NaN levels, memory sizes
 * and the statuses for bad arguments.
 */
#include <qrai/stats.h>

#include "support/images.hpp"

#include <cmath>

using namespace qrai;
using namespace qrai::test;

namespace {

template <class T> using Level = std::conditional_t<std::is_floating_point_v<T>, float, int32_t>;

/// A context and its buffer, both at odd addresses.
struct ContextMemory {
    ContextMemory(int dataType, const int* levelCounts, int channels)
        : context(1 + sizes(dataType, levelCounts, channels).first), buffer(1 + sizes(dataType, levelCounts, channels).second)
    {
    }

    // The sizes come from the library itself, asked with a 1 x 1 image. The memory later serves
    // images up to 1500 pixels wide, which needs sizes that don't grow with the image.
    static std::pair<int, int> sizes(int dataType, const int* levelCounts, int channels)
    {
        int contextSize = -1, bufferSize = -1;
        EXPECT_EQ(qraiHistogramGetBufferSize(dataType, {1, 1}, levelCounts, channels, 0, &contextSize, &bufferSize), StatusOk);
        return {contextSize, bufferSize};
    }
    // The two conversions let one object be passed twice: it becomes the context where a
    // HistogramContext* is wanted and the buffer where a uint8_t* is.
    operator HistogramContext*() const { return context; }
    operator uint8_t*() const { return buffer; }

    GuardedMemory context, buffer;
};

/// A function that takes levels, and the one that takes a context, where there is one.
template <class T> struct Form {
    const char* name;
    Layout layout;
    int dataType;
    StatusCode (*range)(const T*, int, RoiSize, int32_t* const*, const Level<T>* const*, const int*);
    StatusCode (*withContext)(const T*, int, RoiSize, int32_t* const*, const ContextMemory&) = nullptr;
};

// Yields the members of a Form without the outer braces, so BOTH can add the context function
// behind them. each<layout> turns the lists for the channels into what the function takes, a
// single pointer for C1.
#define RANGE(tag, layout) \
#tag "_" #layout, layout, DataType##tag, [](const t_##tag* src, int step, RoiSize roi, int32_t* const* counts, const Level<t_##tag>* const* levels, const int* levelCounts) \
    { return qraiHistogramRange_##tag##_##layout##R(src, step, roi, each<layout>(counts), each<layout>(levels), each<layout>(levelCounts)); }
#define BOTH(tag, layout) \
    {RANGE(tag, layout), [](const t_##tag* src, int step, RoiSize roi, int32_t* const* counts, const ContextMemory& memory) { \
         return qraiHistogram_##tag##_##layout##R(src, step, roi, each<layout>(counts), memory, memory); \
     }},
#define ALL_LAYOUTS(tag) \
    { \
        C1_C3_C4(BOTH, tag) \
        { \
            RANGE(tag, AC4) \
        } \
    }

template <class T> void compareWithReference(std::initializer_list<Form<T>> forms)
{
    Random random;
    for (const Form<T>& form : forms)
        for (int round = 0; round < 12; ++round) {
            SCOPED_TRACE(form.name);
            // The rounds take turns: levels in random order, sorted levels, and levels a nearly
            // constant distance apart. Round 4 is a sorted one and gets 1100 levels.
            const bool increasing = round % 3 != 0, nearlyEven = round % 3 == 2;
            const auto src =
                TestImage<T>(random.between(1, round % 2 ? 1500 : 150), random.between(1, 4), form.layout.elements, random.between(0, 5))
                    .randomise(random);

            std::vector<TestImage<Level<T>>> levels;
            std::vector<TestImage<int32_t>> counts;
            std::vector<std::vector<int>> want;
            const Level<T>* channelLevels[4];
            int32_t* channelCounts[4];
            int levelCounts[4];
            for (int c = 0; c < form.layout.processed; ++c) {
                const int n = levelCounts[c] = round == 4 ? 1100 : random.between(2, 70);
                // l is good only until the next emplace_back, which may move the images. For the
                // same reason the pointers are collected in a loop of their own, after the vectors
                // stop growing.
                const auto& l = levels.emplace_back(n, 1);
                for (int k = 0; k < n; ++k)
                    l.at(k, 0) = random.between(0, 2) ? Level<T>(random.value<T>()) : Level<T>(random.between(-70000, 70000));
                if (nearlyEven) {
                    // The shift is at most half the distance, so the levels still rise: with a
                    // distance of 9 it is at most 4, and neighbours lie 5 to 13 apart.
                    const int first = random.between(-100, 10), distance = random.between(3, sizeof(T) == 2 ? 900 : 9);
                    for (int k = 0; k < n; ++k) l.at(k, 0) = Level<T>(first + k * distance + random.between(0, distance / 2));
                    // Puts every third pixel of the first row on a level, or one below it where x
                    // is odd, to hit both sides of a bin's edge. This has to come before the
                    // reference counts.
                    for (int x = 0; x < src.width; x += 3) src.at(x, 0, c) = T(int(l.at(x % n, 0)) - x % 2);
                } else if (increasing) {
                    std::sort(l.data(), l.data() + n);
                    // Equal neighbours are pushed apart, as a context refuses equal levels: 5, 5,
                    // 6 becomes 5, 6, 7.
                    for (int k = 1; k < n; ++k) l.at(k, 0) = std::max(l.at(k, 0), l.at(k - 1, 0) + 1);
                }
                counts.emplace_back(n - 1, 1);
                want.emplace_back(n - 1);
                // A bin holds its lower level but not its upper one. Each bin is counted by
                // itself, so with unordered levels a pixel may count twice: 5 lies in the first
                // and the last bin of 0, 9, 2, 8.
                for (int k = 0; k < n - 1; ++k)
                    for (int y = 0; y < src.height; ++y)
                        for (int x = 0; x < src.width; ++x) want[c][k] += l.at(k, 0) <= src.at(x, y, c) && src.at(x, y, c) < l.at(k + 1, 0);
            }
            for (int c = 0; c < form.layout.processed; ++c) channelLevels[c] = levels[c].data(), channelCounts[c] = counts[c].data();

            ASSERT_EQ(form.range(src.data(), src.step, src.size(), channelCounts, channelLevels, levelCounts), StatusOk);
            for (int c = 0; c < form.layout.processed; ++c) ASSERT_EQ(counts[c].values(), want[c]);
            if (!increasing || !form.withContext) continue;

            std::vector<std::vector<float>> floats;
            // Contexts take their levels as floats even for integer images. The integer levels
            // here stay far below 2^24, so the conversion is exact and the same expected counts
            // hold.
            for (const auto& l : levels) floats.emplace_back(l.data(), l.data() + l.width);
            const float* floatLevels[4];
            // The -1 wipes the counts of the call before, which would otherwise pass even if
            // nothing were written.
            for (int c = 0; c < form.layout.processed; ++c)
                floatLevels[c] = floats[c].data(), std::fill_n(channelCounts[c], levelCounts[c] - 1, -1);
            const ContextMemory memory(form.dataType, levelCounts, form.layout.processed);
            ASSERT_EQ(qraiHistogramInit(form.dataType, floatLevels, levelCounts, form.layout.processed, memory), StatusOk);
            ASSERT_EQ(form.withContext(src.data(), src.step, src.size(), channelCounts, memory), StatusOk);
            for (int c = 0; c < form.layout.processed; ++c) ASSERT_EQ(counts[c].values(), want[c]);
        }
}

}  // namespace

TEST(Histogram, EveryFormCountsWhatLiesBetweenTheLevels)
{
    compareWithReference<uint8_t>(ALL_LAYOUTS(8u));
    compareWithReference<uint16_t>(ALL_LAYOUTS(16u));
    compareWithReference<int16_t>(ALL_LAYOUTS(16s));
    compareWithReference<float>(ALL_LAYOUTS(32f));
}

TEST(Histogram, CountsStopAtTheHighestInt)
{
    // The rows of 2^31 pixels overlap, so that they need little memory.
    const RoiSize roi{65536, 32768};
    const std::vector<uint8_t> zeros(roi.width + roi.height);
    const int32_t levels[] = {0, 1, 2};
    int counts[2];
    // All pixels fall in the first bin, one more than INT32_MAX, so the count has to stop there
    // and not wrap to a negative number.
    EXPECT_EQ(qraiHistogramRange_8u_C1R(zeros.data(), 1, roi, counts, levels, 3), StatusOk);
    EXPECT_EQ(counts[0], INT32_MAX);
    EXPECT_EQ(counts[1], 0);
}

TEST(Histogram, EvenLevelsReachTheBoundsExactly)
{
    // The distance from the lower bound is rounded up: from 0 to 10 the inner levels 3.33 and 6.67
    // become 4 and 7, and from 10 down to 0 they become 6 and 3. The last case spans 2^32 - 1, too
    // much for a 32-bit int.
    const struct {
        int lower, upper;
        std::vector<int> levels;
    } cases[] = {
        {0, 10, {0, 4, 7, 10}},
        {10, 0, {10, 6, 3, 0}},
        {3, 0, {3, 2, 1, 0, 0}},
        {0, 256, {0, 256}},
        {INT32_MIN, INT32_MAX, {INT32_MIN, 0, INT32_MAX}},
    };
    const uint8_t image[] = {0, 3, 4, 6, 7, 9, 10, 255};
    for (const auto& [lower, upper, want] : cases) {
        const int n = int(want.size());
        std::vector<int> levels(n), counts(n - 1), sameCounts(n - 1);
        EXPECT_EQ(qraiHistogramEven_8u_C1R(image, 8, {8, 1}, counts.data(), levels.data(), n, lower, upper), StatusOk);
        EXPECT_EQ(levels, want);
        EXPECT_EQ(qraiHistogramRange_8u_C1R(image, 8, {8, 1}, sameCounts.data(), levels.data(), n), StatusOk);
        EXPECT_EQ(counts, sameCounts);
    }
    // Each channel has its own bounds, and alpha none.
    const int16_t pixels[] = {1, -1, 5, 7, 2, -2, 15, 7};
    int levels[3][3], counts[3][2], *channelLevels[] = {levels[0], levels[1], levels[2]},
                                    *channelCounts[] = {counts[0], counts[1], counts[2]};
    // The levels become 0, 2, 4 and -4, -2, 0 and 0, 10. So 1 and 2 fill one bin each, -1 and -2
    // share the second bin, and of 5 and 15 only 5 counts.
    const int levelCounts[] = {3, 3, 2}, lower[] = {0, -4, 0}, upper[] = {4, 0, 10};
    EXPECT_EQ(qraiHistogramEven_16s_AC4R(pixels, 16, {2, 1}, channelCounts, channelLevels, levelCounts, lower, upper), StatusOk);
    EXPECT_EQ(std::vector<int>(counts[0], counts[0] + 5), (std::vector<int>{1, 1, 0, 2, 1}));
}

TEST(Histogram, NaNLevelsAreSearchedAsTheyAlwaysWere)
{
    const float nan = NAN;
    // Returns the index of the bin that counted x. If none did, find stops at the end and the
    // result is the number of bins.
    const auto binOf = [](float x, const std::vector<float>& levels) {
        std::vector<int> counts(levels.size() - 1);
        EXPECT_EQ(qraiHistogramRange_32f_C1R(&x, 4, {1, 1}, counts.data(), levels.data(), int(levels.size())), StatusOk);
        return int(std::find(counts.begin(), counts.end(), 1) - counts.begin());
    };
    // Few levels are searched one by one: a NaN is passed over.
    EXPECT_EQ(binOf(0.5, {0, 1, nan, 3}), 0);
    EXPECT_EQ(binOf(2, {0, 1, nan, 3}), 2);
    EXPECT_EQ(binOf(1, {nan, 1, 2, 3}), 3);  // in none
    // Many are halved, and a NaN counts as one below the element.
    std::vector<float> many(31);
    for (int k = 0; k < 31; ++k) many[k] = float(k);
    many[15] = nan;
    EXPECT_EQ(binOf(3, many), 15);
    many.pop_back();
    EXPECT_EQ(binOf(3, many), 3);
    // One channel whose levels are out of order has all channels counted bin by bin.
    const float pixel[] = {2, 2, 2}, gap[] = {0, 1, nan, 3}, falling[] = {3, 2, 1}, *levels[] = {gap, falling, falling};
    // Searched alone, gap would put 2 in bin 2, as above. Tested bin by bin, both bins with a NaN
    // edge are empty, and the one from 0 to 1 doesn't reach 2.
    int counts[3], others[2], *channelCounts[] = {counts, others, others};
    const int levelCounts[] = {4, 3, 3};
    EXPECT_EQ(qraiHistogramRange_32f_C3R(pixel, 12, {1, 1}, channelCounts, levels, levelCounts), StatusOk);
    EXPECT_EQ(std::vector<int>(counts, counts + 3), (std::vector<int>{0, 0, 0}));
}

TEST(Histogram, WrongArgumentsDecideTheStatusInOrder)
{
    const uint8_t image[3] = {};
    // one leaves too few levels in the first channel, two in the third, and the second has a null
    // pointer. Whichever channel comes first decides the status.
    const int levels[] = {0, 1}, *channelLevels[] = {levels, nullptr, levels}, one[] = {1, 2, 2}, two[] = {2, 2, 1};
    int counts[1] = {77}, *channelCounts[] = {counts, counts, counts}, written[2] = {77, 77};
    EXPECT_EQ(qraiHistogramRange_8u_C1R(image, 0, {0, 1}, counts, nullptr, 1), StatusNullPointer);
    EXPECT_EQ(qraiHistogramRange_8u_C1R(image, 0, {0, 1}, counts, levels, 1), StatusBadSize);
    EXPECT_EQ(qraiHistogramRange_8u_C1R(image, 0, {1, 1}, counts, levels, 1), StatusBadStep);
    EXPECT_EQ(qraiHistogramRange_8u_C1R(image, 1, {1, 1}, counts, levels, INT32_MIN), StatusHistogramLevelsBad);
    EXPECT_EQ(qraiHistogramEven_8u_C1R(image, 1, {1, 1}, counts, written, 1, 0, 5), StatusHistogramLevelsBad);
    // Each channel by itself, before the size.
    EXPECT_EQ(qraiHistogramRange_8u_C3R(image, 0, {0, 1}, channelCounts, channelLevels, one), StatusHistogramLevelsBad);
    EXPECT_EQ(qraiHistogramRange_8u_C3R(image, 0, {0, 1}, channelCounts, channelLevels, two), StatusNullPointer);
    channelLevels[1] = levels;
    EXPECT_EQ(qraiHistogramRange_8u_C3R(image, 0, {0, 1}, channelCounts, channelLevels, two), StatusHistogramLevelsBad);
    EXPECT_EQ(counts[0], 77);
    EXPECT_EQ(written[0], 77);
}

TEST(HistogramContext, Sizes)
{
    // At 4 bytes each, INT32_MAX / 4 levels take 2147483644 bytes, only 3 short of the highest
    // int, so the size of the whole context doesn't fit.
    const int levelCounts[] = {5, 5, 5}, huge[] = {INT32_MAX / 4, 5, 5};
    int contextSize, bufferSize;
    const auto sizes = [&](int dataType, int channels, const int* counts) {
        return qraiHistogramGetBufferSize(dataType, {1, 1}, counts, channels, 0, &contextSize, &bufferSize);
    };
    const struct {
        int dataType, bytes;
    } cases[] = {{DataType8u, 3072}, {DataType16u, 786432}, {DataType16s, 786432}, {DataType32f, 0}};
    for (auto [dataType, bytes] : cases) {
        EXPECT_EQ(sizes(dataType, 3, levelCounts), StatusOk);
        EXPECT_EQ(contextSize, 108);
        EXPECT_EQ(bufferSize, bytes);
    }
    contextSize = bufferSize = -1;
    EXPECT_EQ(sizes(DataType32s, 3, levelCounts), StatusDataTypeBad);
    EXPECT_EQ(contextSize, 108);
    EXPECT_EQ(bufferSize, 0);
    EXPECT_EQ(sizes(DataType8u, 2, levelCounts), StatusChannelCountBad);
    EXPECT_EQ(sizes(DataType8u, 1, huge), StatusBadSize);
    const float bounds[] = {0, 1};
    // The address of an int is passed as the context, so the size has to be refused before the
    // first write.
    EXPECT_EQ(qraiHistogramUniformInit(DataType8u, bounds, bounds + 1, huge, 1, reinterpret_cast<HistogramContext*>(&contextSize)),
              StatusBadSize);
}

TEST(HistogramContext, LevelsAreKeptAsTheDataNeedsThem)
{
    const auto kept = [](int dataType, std::vector<float> levels, StatusCode want = StatusOk) {
        const int count = int(levels.size());
        const float* list = levels.data();
        const ContextMemory memory(dataType, &count, 1);
        EXPECT_EQ(qraiHistogramInit(dataType, &list, &count, 1, memory), want);
        float* result = levels.data();
        if (want == StatusOk) {
            EXPECT_EQ(qraiHistogramGetLevels(memory, &result), StatusOk);
        }
        return levels;
    };
    using Levels = std::vector<float>;
    // For integer data, fractions are cut toward zero. -0.7 and 0.7 both become 0, yet are
    // accepted, as it is the given levels that must differ.
    EXPECT_EQ(kept(DataType8u, {-0.7f, 0.7f, 1, 256}), (Levels{0, 0, 1, 256}));
    EXPECT_EQ(kept(DataType32f, {-0.7f, 0.7f, 1, 256}), (Levels{-0.7f, 0.7f, 1, 256}));
    // Levels beyond int are clamped. INT32_MAX has no float of its own and reads back as
    // 2147483648.
    EXPECT_EQ(kept(DataType16s, {-1e10f, 128, 1e10f}), (Levels{-2147483648.0f, 128, 2147483648.0f}));
    kept(DataType8u, {1, 1}, StatusRangeBad);
    kept(DataType8u, {1, NAN});

    const auto uniform = [](int dataType, float lower, float upper, int count, StatusCode want = StatusOk) {
        const ContextMemory memory(dataType, &count, 1);
        EXPECT_EQ(qraiHistogramUniformInit(dataType, &lower, &upper, &count, 1, memory), want);
        Levels levels(count);
        float* result = levels.data();
        if (want >= StatusOk) {
            EXPECT_EQ(qraiHistogramGetLevels(memory, &result), StatusOk);
        }
        return levels;
    };
    EXPECT_EQ(uniform(DataType16s, -0.5f, 9.5f, 3), (Levels{0, 4, 9}));
    // The cut comes after the spacing: -15, -9.92, -4.83 and 0.25 become -15, -9, -4 and 0.
    // Cutting 0.25 first would give -15, -10, -5 and 0.
    EXPECT_EQ(uniform(DataType16s, -15, 0.25f, 4), (Levels{-15, -9, -4, 0}));
    EXPECT_EQ(uniform(DataType32f, -0.5f, 9.5f, 3), (Levels{-0.5f, 4.5f, 9.5f}));
    // Steps of 0.5 are too fine for integers, so levels repeat. The status says so, but the
    // context is usable, which is why uniform reads levels from StatusOk upwards.
    EXPECT_EQ(uniform(DataType8u, 0, 2, 5, StatusSizeAdjusted), (Levels{0, 0, 1, 1, 2}));
    uniform(DataType8u, 2, 2, 5, StatusRangeBad);
}

TEST(HistogramContext, ServesOnlyImagesThatItHasLevelsAndRoomFor)
{
    const float lower[4] = {}, upper[4] = {16, 16, 16, 16};
    const int levelCounts[4] = {2, 2, 2, 2};
    const uint16_t pixel[8] = {};
    int bins[1], *counts[4] = {bins, bins, bins, bins};
    const auto statuses = [&](int dataType, int channels) {
        const ContextMemory memory(dataType, levelCounts, channels);
        EXPECT_EQ(qraiHistogramUniformInit(dataType, lower, upper, levelCounts, channels, memory), StatusOk);
        return std::vector<StatusCode>{
            qraiHistogram_8u_C1R((const uint8_t*)pixel, 16, {1, 1}, bins, memory, memory),
            qraiHistogram_16s_C1R((const int16_t*)pixel, 16, {1, 1}, bins, memory, memory),
            qraiHistogram_32f_C1R((const float*)pixel, 16, {1, 1}, bins, memory, nullptr),
            qraiHistogram_8u_C4R((const uint8_t*)pixel, 16, {1, 1}, counts, memory, memory),
        };
    };
    constexpr StatusCode ok = StatusOk, bad = StatusBadArgument;
    EXPECT_EQ(statuses(DataType8u, 1), (std::vector{ok, bad, bad, bad}));
    // A 16-bit context also serves 8-bit images, and one with four channels also serves a single
    // one. An 8-bit context doesn't serve 16-bit images, and integer and float contexts aren't
    // interchangeable.
    EXPECT_EQ(statuses(DataType16u, 1), (std::vector{ok, ok, bad, bad}));
    EXPECT_EQ(statuses(DataType16u, 4), (std::vector{ok, ok, bad, ok}));
    EXPECT_EQ(statuses(DataType32f, 4), (std::vector{bad, bad, ok, bad}));

    const GuardedMemory context(64);
    uint8_t buffer[1024];
    float* levels[1] = {};
    // This context was never initialised. The null buffer, and a step of 3 where two pixels need 4
    // bytes, are reported before that.
    EXPECT_EQ(qraiHistogram_16u_C1R(pixel, 2, {1, 1}, bins, context, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiHistogram_16u_C1R(pixel, 3, {2, 1}, bins, context, buffer), StatusBadStep);
    EXPECT_EQ(qraiHistogram_16u_C1R(pixel, 4, {2, 1}, bins, context, buffer), StatusBadArgument);
    EXPECT_EQ(qraiHistogramGetLevels(context, levels), StatusBadArgument);
}
