/// The tiles of statistics, thresholds and look-up tables.
#include "sheet.hpp"

#include <algorithm>

// Turns grey values into glowing colours and makes the tiles of statistics. Most tiles work on a
// single channel, from greyOf or copied out of the picture, and return to three through pictureOf,
// the palette or by writing one channel at a time. The float version of glowing scales its values
// to bytes and hands them to the byte version, so both share one palette.
Picture glowing(const Grey& values)
{
    uint8_t palette[256 * 3];
    // Red rises first, then green, then blue, each over a third of the range: 100 gives 300, so
    // red is 255, green 300 - 255 = 45 and blue 0.
    for (int i = 0; i < 256; ++i)
        for (int c = 0; c < 3; ++c) palette[i * 3 + c] = uint8_t(std::clamp(3 * i - 255 * c, 0, 255));
    Picture out(values.size);
    CHECK(qraiLUTPalette_8u24u_C1R(values, values.step, out, out.step, out.size, palette, 8));
    return out;
}

Picture glowing(const Image<float, 1>& values, float lowest, float highest)
{
    Grey grey(values.size);
    CHECK(qraiScale_32f8u_C1R(values, values.step, grey, grey.step, grey.size, lowest, highest));
    return glowing(grey);
}

static Picture histogram(const Picture& in)
{
    constexpr int barWidth = 4, bins = width / barWidth;
    Picture out;
    for (int c = 0; c < 3; ++c) {
        Grey channel;
        CHECK(qraiCopy_8u_C3C1R(in.at(0, 0) + c, in.step, channel, channel.step, size));
        // Bins need one more level than there are bins: 97 levels part the range into 96. The
        // upper end of 256 is exclusive, so that 255 is counted too.
        int32_t counts[bins], levels[bins + 1];
        CHECK(qraiHistogramEven_8u_C1R(channel, channel.step, size, counts, levels, bins + 1, 0, 256));
        const int32_t most = std::ranges::max(counts);
        // The fullest bin of a channel reaches the full height, and most can't be 0 because every
        // pixel is counted. Empty bars are skipped, as they would start at row 288, below the
        // picture. Adding c to the pointer makes the call set just that channel.
        for (int i = 0; i < bins; ++i)
            if (const int bar = counts[i] * height / most)
                CHECK(qraiSet_8u_C3CR(255, out.at(i * barWidth, height - bar) + c, out.step, {barWidth, bar}));
    }
    return out;
}

static Picture twoClasses(const Picture& in)
{
    Grey grey = greyOf(in);
    uint8_t level;
    CHECK(qraiComputeThreshold_Otsu_8u_C1R(grey, grey.step, size, &level));
    // Works in place, and a pixel equal to the level becomes black, as only greater ones pass.
    CHECK(qraiCompareC_8u_C1R(grey, grey.step, level, grey, grey.step, size, CompareOpGreater));
    return pictureOf(grey);
}

static Picture adaptive(const Picture& in)
{
    const RoiSize mask{21, 21};
    int bufferSize;
    CHECK(qraiThresholdAdaptiveBoxGetBufferSize(size, mask, DataType8u, 1, &bufferSize));
    Memory buffer(bufferSize);
    const Grey grey = greyOf(in);
    Grey out;
    CHECK(qraiThresholdAdaptiveBox_8u_C1R(grey, grey.step, out, out.step, size, mask, 3, 255, 0, BorderKindReplicate, 0, buffer));
    return pictureOf(out);
}

static Picture posterised(const Picture& in)
{
    // A value holds from its level up to the next, so 64 to 127 become 85. The last level is 256
    // so that 255 still falls into the fourth step.
    const int32_t levels[] = {0, 64, 128, 192, 256}, values[] = {0, 85, 170, 255, 255};
    const int32_t *allLevels[] = {levels, levels, levels}, *allValues[] = {values, values, values};
    const int counts[] = {5, 5, 5};
    Picture out;
    CHECK(qraiLUT_8u_C3R(in, in.step, out, out.step, size, allValues, allLevels, counts));
    return out;
}

static Picture heat(const Picture& in) { return glowing(greyOf(in)); }

const Row statsRow{
    "Statistics, thresholds and look-up tables",
    {
        {"qraiHistogramEven_8u_C1R", "how often each value stands in red, green and blue", histogram},
        {"qraiComputeThreshold_Otsu_8u_C1R", "black or white, at the level that parts them best", twoClasses},
        {"qraiThresholdAdaptiveBox_8u_C1R", "lighter than its surroundings, or darker", adaptive},
        {"qraiLUT_8u_C3R", "four levels for each channel", posterised},
        {"qraiLUTPalette_8u24u_C1R", "brightness as colour, from black over red to white", heat},
    },
};
