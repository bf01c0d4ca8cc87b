/*
 * Times histograms with given bounds, with even bounds and over small tiles, and a threshold found
 * by Otsu's method. The bins and levels are arrays shared by the figures, so each run leaves its
 * counts where the next one writes.
 */
#include "bench.hpp"

#include <algorithm>

using namespace bench;

static const Group group([] {
    // 256 bins have 257 bounds. With levels[k] = k each byte value has a bin of its own, the last
    // from 255 to 256.
    int32_t levels[257], bins[3][256], *channelBins[3] = {bins[0], bins[1], bins[2]};
    for (int k = 0; k < 257; ++k) levels[k] = k;
    const int32_t* channelLevels[3] = {levels, levels, levels};
    const int levelCounts[3] = {257, 257, 257};

    Picture<uint8_t> noise(1, 1), flat, colours(3, 1);
    // With one value everywhere, all increments go to the same counter, which noise avoids.
    std::fill(flat.pixels.begin(), flat.pixels.end(), uint8_t{7});
    run("HistogramRange_8u_C1R", 16, noise.bytes(), [&] { qraiHistogramRange_8u_C1R(noise, noise.step, size, bins[0], levels, 257); });
    run("HistogramRange_8u_C1R all equal", 16, flat.bytes(),
        [&] { qraiHistogramRange_8u_C1R(flat, flat.step, size, bins[0], levels, 257); });
    run("HistogramRange_8u_C3R", 16, colours.bytes(),
        [&] { qraiHistogramRange_8u_C3R(colours, colours.step, size, channelBins, channelLevels, levelCounts); });
    uint8_t threshold;
    run("ComputeThreshold_Otsu_8u_C1R", 16, noise.bytes(), [&] { qraiComputeThreshold_Otsu_8u_C1R(noise, noise.step, size, &threshold); });

    Picture<uint16_t> words(1, 1);
    run("HistogramEven_16u_C1R", 0, words.bytes(),
        [&] { qraiHistogramEven_16u_C1R(words, words.step, size, bins[0], levels, 257, 0, 65536); });
    run("HistogramEven_16u_C1R in tiles of 16", 0, words.bytes(), [&] {
        // Only full rows of tiles are counted: a height of 1080 gives 67 and leaves 8 rows out.
        // The loop across has no such test, so width must be a multiple of 16.
        for (int y = 0; y + 16 <= height; y += 16)
            for (int x = 0; x < width; x += 16)
                qraiHistogramEven_16u_C1R(&words.pixels[y * width + x], words.step, {16, 16}, bins[0], levels, 17, 0, 65536);
    });
    Picture<float> floats(1, 1);
    for (int count : {16, 256}) {
        float bounds[256];
        // The bounds enclose count - 1 bins: 16 of them lie 65536 / 15, about 4369, apart, and the
        // last is 65536 itself. 256 is the largest count the array holds.
        for (int k = 0; k < count; ++k) bounds[k] = k * 65536.0f / (count - 1);
        run("HistogramRange_32f_C1R " + std::to_string(count), 0, floats.bytes(),
            [&] { qraiHistogramRange_32f_C1R(floats, floats.step, size, bins[0], bounds, count); });
    }
});
