/// The tiles of filters.
#include "sheet.hpp"

#include <algorithm>
#include <random>

// The second picture is taken by value, and its left half is replaced by the first. The white
// line, one pixel wide, covers the first column of the right half.
Picture beforeAndAfter(const Picture& before, Picture after)
{
    const uint8_t white[] = {255, 255, 255};
    CHECK(qraiCopy_8u_C3R(before, before.step, after, after.step, {width / 2, height}));
    CHECK(qraiSet_8u_C3R(white, after.at(width / 2, 0), after.step, {1, height}));
    return after;
}

namespace {

Picture blurred(const Picture& in)
{
    // Size, mask, type and channels must be the same here as in the filter call, since the buffer
    // is made for them.
    const RoiSize mask{15, 15};
    int bufferSize;
    CHECK(qraiFilterBoxBorderGetBufferSize(size, mask, DataType8u, 3, &bufferSize));
    Memory buffer(bufferSize);
    Picture out;
    CHECK(qraiFilterBoxBorder_8u_C3R(in, in.step, out, out.step, size, mask, BorderKindReplicate, nullptr, buffer));
    return out;
}

Picture moved(const Picture& in)
{
    constexpr int length = 25;
    // Each tap is 1, and the sum is divided by their number, 25, so flat areas keep their
    // brightness. Anchored at 12, the filter reads 12 pixels to either side, for which the frame
    // provides.
    const std::vector<int32_t> taps(length, 1);
    const Framed framed(in);
    Picture out;
    CHECK(qraiFilterRow_8u_C3R(framed.region(), framed.step, out, out.step, size, taps.data(), length, length / 2, length));
    return out;
}

Picture embossed(const Picture& in)
{
    // The entries add up to 1, so flat areas keep their value. Opposite corners have opposite
    // signs, so an edge turns lighter or darker by the way it faces.
    const int16_t kernel[] = {2, 1, 0, 1, 1, -1, 0, -1, -2};
    const uint8_t black[3] = {};  // not used, but needed
    int contextSize, bufferSize;
    CHECK(qraiFilterBorderGetSize({3, 3}, size, DataType8u, DataType16s, 3, &contextSize, &bufferSize));
    Memory context(contextSize), buffer(bufferSize);
    // The context must be initialised before the filter uses it, and with the same kernel size and
    // type as its memory was asked for.
    CHECK(qraiFilterBorderInit_16s(kernel, {3, 3}, 1, DataType8u, 3, RoundModeEven, context));
    Picture out;
    CHECK(qraiFilterBorder_8u_C3R(in, in.step, out, out.step, size, BorderKindReplicate, black, context, buffer));
    return out;
}

Picture sharpened(const Picture& in)
{
    const Framed framed(in);
    Picture out;
    CHECK(qraiFilterSharpen_8u_C3R(framed.region(), framed.step, out, out.step, size));
    return out;
}

Picture laplacian(const Picture& in)
{
    // A mask of 5 x 5 reads two pixels beyond the edge, which the plain picture doesn't have.
    const Framed framed(in);
    Picture out;
    CHECK(qraiFilterLaplace_8u_C3R(framed.region(), framed.step, out, out.step, size, MaskSize5x5));
    return out;
}

Picture median(const Picture& in)
{
    Picture specked = in;
    // Without a seed the generator starts from the same state each time, so the specks are the
    // same in every run.
    std::mt19937 random;
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x)
            if (random() % 8 == 0) std::fill_n(specked.at(x, y), 3, random() % 2 ? 255 : 0);
    // The frame is made from the specked copy, so it must come after the loop.
    const Framed framed(specked);
    Picture out;
    CHECK(qraiFilterMedian_8u_C3R(framed.region(), framed.step, out, out.step, size, {3, 3}, {1, 1}));
    return beforeAndAfter(specked, out);
}

Picture bilateral(const Picture& in)
{
    constexpr int radius = 5;
    // Variances are squares of deviations: 60 levels in colour and 3 pixels in distance.
    constexpr float colourVariance = 60 * 60, spatialVariance = 3 * 3;
    int contextSize, bufferSize;
    CHECK(qraiFilterBilateralBorderGetBufferSize(BilateralFilterGauss, size, radius, DataType8u, 3, BilateralDistanceSum, &contextSize,
                                                 &bufferSize));
    Memory context(contextSize), buffer(bufferSize);
    CHECK(qraiFilterBilateralBorderInit(BilateralFilterGauss, size, radius, DataType8u, 3, BilateralDistanceSum, colourVariance,
                                        spatialVariance, context));
    // The noisy picture is kept, both as the filter's source and as the left half of the tile.
    const Picture grainy = withNoise(in, 16);
    Picture out;
    CHECK(qraiFilterBilateralBorder_8u_C3R(grainy, grainy.step, out, out.step, size, BorderKindReplicate, nullptr, context, buffer));
    return beforeAndAfter(grainy, out);
}

Picture painted(const Picture& in)
{
    const Framed framed(in);
    Picture out;
    // The anchor is the middle of the mask, so 7 pixels are read on each side.
    CHECK(qraiFilterMedian_8u_C3R(framed.region(), framed.step, out, out.step, size, {15, 15}, {7, 7}));
    return out;
}

Picture dilated(const Picture& in)
{
    constexpr int radius = 4, side = 2 * radius + 1;
    Grey disc({side, side});
    // Marks the disc with 1 and the rest with 0. The limit of 4 * 5 = 20 takes in (4, 2) and (3,
    // 3), but not (4, 3) with 25. A limit of 16 would leave single pixels sticking out on the four
    // sides.
    for (int y = -radius; y <= radius; ++y)
        for (int x = -radius; x <= radius; ++x) *disc.at(radius + x, radius + y) = x * x + y * y <= radius * (radius + 1);
    const Framed framed(in);
    Picture out;
    CHECK(qraiDilate_8u_C3R(framed.region(), framed.step, out, out.step, size, disc, disc.size, {radius, radius}));
    return out;
}

Picture darkest(const Picture& in)
{
    const Framed framed(in);
    Picture out;
    // With 3 as the anchor, dark areas grow by 3 pixels in every direction.
    CHECK(qraiFilterMin_8u_C3R(framed.region(), framed.step, out, out.step, size, {7, 7}, {3, 3}));
    return out;
}

}  // namespace

const Row linearRow{
    "Linear filters",
    {
        {"qraiFilterBoxBorder_8u_C3R", "the mean of 15 x 15 pixels", blurred},
        {"qraiFilterRow_8u_C3R", "moved by 25 pixels while the shutter was open", moved},
        {"qraiFilterBorder_8u_C3R", "a kernel of your own: edges lit from one side", embossed},
        {"qraiFilterSharpen_8u_C3R", "twice the pixel, less the mean of its neighbours", sharpened},
        {"qraiFilterLaplace_8u_C3R", "what is lighter than its neighbours", laplacian},
    },
};

// The first two tiles are split in the middle, with the spoilt picture on the left and the
// filtered one on the right. The others show the filtered picture alone.
const Row rankRow{
    "Filters that keep edges, and morphology",
    {
        {"qraiFilterMedian_8u_C3R", "specks on every eighth pixel, and the median of 3 x 3", median},
        {"qraiFilterBilateralBorder_8u_C3R", "grain, and a smoothing that stops at edges", bilateral},
        {"qraiFilterMedian_8u_C3R", "the median of 15 x 15 pixels: as if painted", painted},
        {"qraiDilate_8u_C3R", "the lightest under a disc of 9 pixels across", dilated},
        {"qraiFilterMin_8u_C3R", "the darkest of 7 x 7 pixels", darkest},
    },
};
