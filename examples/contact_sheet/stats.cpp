#include "sheet.hpp"

#include <algorithm>

static const Tile adaptive("qraiThresholdAdaptiveBox_8u_C1R", "lighter than its surroundings, or darker",
                           [](const Picture& in, Picture& out) {
                               const RoiSize mask{21, 21};
                               int bufferSize;
                               qraiThresholdAdaptiveBoxGetBufferSize(in.size, mask, DataType8u, 1, &bufferSize);
                               std::vector<uint8_t> buffer(bufferSize);
                               const Picture grey = greyOf(in);
                               Picture result(1);
                               qraiThresholdAdaptiveBox_8u_C1R(grey.pixels(), grey.step, result.pixels(), result.step, in.size, mask, 3,
                                                               255, 0, BorderKindReplicate, 0, buffer.data());
                               return showGrey(result, out);
                           });

static const Tile twoClasses("qraiComputeThreshold_Otsu_8u_C1R", "black or white, at the level that parts them best",
                             [](const Picture& in, Picture& out) {
                                 Picture grey = greyOf(in);
                                 uint8_t level;
                                 qraiComputeThreshold_Otsu_8u_C1R(grey.pixels(), grey.step, grey.size, &level);
                                 qraiThreshold_LTValGTVal_8u_C1IR(grey.pixels(), grey.step, grey.size, level, 0, level, 255);
                                 return showGrey(grey, out);
                             });

static const Tile posterised("qraiLUT_8u_C3R", "four levels for each channel", [](const Picture& in, Picture& out) {
    const int32_t levels[] = {0, 64, 128, 192, 256}, values[] = {0, 85, 170, 255, 255};
    const int32_t *allLevels[] = {levels, levels, levels}, *allValues[] = {values, values, values};
    const int counts[] = {5, 5, 5};
    return qraiLUT_8u_C3R(in.pixels(), in.step, out.pixels(), out.step, in.size, allValues, allLevels, counts);
});

static const Tile heat("qraiLUTPalette_8u24u_C1R", "brightness as colour, from black over red to white",
                       [](const Picture& in, Picture& out) {
                           uint8_t palette[256 * 3];
                           for (int i = 0; i < 256; ++i)
                               for (int c = 0; c < 3; ++c) palette[i * 3 + c] = uint8_t(std::clamp(3 * i - 255 * c, 0, 255));
                           const Picture grey = greyOf(in);
                           return qraiLUTPalette_8u24u_C1R(grey.pixels(), grey.step, out.pixels(), out.step, in.size, palette, 8);
                       });

static const Tile
    histogram("qraiHistogramEven_8u_C1R", "how often each value stands in red, green and blue", [](const Picture& in, Picture& out) {
        StatusCode status = StatusOk;
        for (int c = 0; c < 3 && status == StatusOk; ++c) {
            constexpr int bins = Picture::width / 4;
            Picture channel(1);
            qraiCopy_8u_C3C1R(in.pixels() + c, in.step, channel.pixels(), channel.step, in.size);
            int32_t counts[bins], levels[bins + 1];
            status = qraiHistogramEven_8u_C1R(channel.pixels(), channel.step, in.size, counts, levels, bins + 1, 0, 256);
            const int32_t most = *std::max_element(counts, counts + bins);
            for (int i = 0; i < bins; ++i)
                if (const int bar = int(int64_t(counts[i]) * in.height / most))
                    qraiSet_8u_C3CR(255, out.pixels() + (in.height - bar) * out.step + i * 12 + c, out.step, {4, bar});
        }
        return status;
    });
