#include "sheet.hpp"

/// Filters the picture with a kernel of whole numbers, whose sum is divided by the divisor.
static StatusCode filter(const Picture& in, Picture& out, const std::vector<int16_t>& kernel, RoiSize kernelSize, int divisor)
{
    const uint8_t black[3] = {};  // not used, but needed
    int contextSize, bufferSize;
    qraiFilterBorderGetSize(kernelSize, out.size, DataType8u, DataType16s, 3, &contextSize, &bufferSize);
    std::vector<uint8_t> context(contextSize), buffer(bufferSize);
    auto* const prepared = reinterpret_cast<FilterBorderContext*>(context.data());
    qraiFilterBorderInit_16s(kernel.data(), kernelSize, divisor, DataType8u, 3, RoundModeEven, prepared);
    return qraiFilterBorder_8u_C3R(in.pixels(), in.step, out.pixels(), out.step, out.size, BorderKindReplicate, black, prepared,
                                   buffer.data());
}

static const Tile blurred("qraiFilterBorder_8u_C3R", "the average of 15 x 15 pixels", [](const Picture& in, Picture& out) {
    return filter(in, out, std::vector<int16_t>(15 * 15, 1), {15, 15}, 15 * 15);
});

static const Tile sharpened("qraiFilterBorder_8u_C3R", "sharpened: 9 times the pixel, less its neighbours",
                            [](const Picture& in, Picture& out) {
                                return filter(in, out, {-1, -1, -1, -1, 9, -1, -1, -1, -1}, {3, 3}, 1);
                            });

static const Tile embossed("qraiFilterBorder_8u_C3R", "edges lit from one side", [](const Picture& in, Picture& out) {
    return filter(in, out, {2, 1, 0, 1, 1, -1, 0, -1, -2}, {3, 3}, 1);
});

static const Tile moved("qraiFilterRow_8u_C3R", "moved by 25 pixels while the shutter was open", [](const Picture& in, Picture& out) {
    const std::vector<int32_t> taps(25, 1);
    return qraiFilterRow_8u_C3R(in.pixels() + 12 * 3, in.step, out.pixels() + 12 * 3, out.step, {in.width - 24, in.height}, taps.data(), 25,
                                12, 25);
});
