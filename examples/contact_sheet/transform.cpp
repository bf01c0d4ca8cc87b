/// The tiles of Fourier, cosine and wavelet transforms.
#include "sheet.hpp"

#include <algorithm>
#include <cmath>
#include <memory>

namespace {

using Floats = Image<float, 1>;
using FloatPicture = Image<float, 3>;

// The result has the size of a tile, so grey must have it too. The overload for pictures keeps
// their own size, which deconvolved needs for its frame.
Floats floatsOf(const Grey& grey)
{
    Floats floats;
    CHECK(qraiConvert_8u32f_C1R(grey, grey.step, floats, floats.step, size));
    return floats;
}

FloatPicture floatsOf(const Picture& picture)
{
    FloatPicture floats(picture.size);
    CHECK(qraiConvert_8u32f_C3R(picture, picture.step, floats, floats.step, floats.size));
    return floats;
}

/// A tile from the middle of the image.
Picture bytesOf(const FloatPicture& floats)
{
    Picture picture;
    // Points at the tile's corner but keeps the step of the whole image. A framed image of 512 x
    // 416 is read from (64, 64), one of a tile's size from (0, 0).
    const float* const first = floats.at((floats.size.width - width) / 2, (floats.size.height - height) / 2);
    CHECK(qraiConvert_32f8u_C3R(first, floats.step, picture, picture.step, size, RoundModeEven));
    return picture;
}

/// A plan for the Fourier transforms of a tile. They are given no buffer here, and allocate their own.
auto fourierPlan()
{
    DFT2DPlan_R_32f* plan;
    // Both directions divide by the square root of the number of pixels, so going there and back
    // with one plan restores the scale.
    CHECK(qraiDFTInitAlloc_R_32f(&plan, width, height, FFTNormFlagDivBySqrtN, AlgorithmHintNone));
    // The pointer frees the plan even when a later CHECK throws.
    return std::unique_ptr<DFT2DPlan_R_32f, decltype(&qraiDFTFree_R_32f)>(plan, qraiDFTFree_R_32f);
}

Picture spectrum(const Picture& in)
{
    Floats image = floatsOf(greyOf(in)), magnitudes;
    // The transform treats the image as if it repeated, so opposite edges meet. Fading them out
    // keeps those seams from drawing a bright cross over the spectrum.
    CHECK(qraiWinBartlettSep_32f_C1IR(image, image.step, size));
    // The temporary plan lives until the end of this statement, which is long enough for the call.
    CHECK(qraiDFTFwd_RToPack_32f_C1R(image, image.step, image, image.step, fourierPlan().get(), nullptr));
    CHECK(qraiMagnitudePack_32f_C1R(image, image.step, magnitudes, magnitudes.step, size));
    // Adding 1 keeps the logarithm away from zero and maps a magnitude of 0 to 0. One of about 147
    // gives ln 148, or 5, which is shown as white.
    CHECK(qraiAddC_32f_C1IR(1, magnitudes, magnitudes.step, size));
    CHECK(qraiLn_32f_C1IR(magnitudes, magnitudes.step, size));

    // The spectrum repeats itself, so that the lowest frequencies can be moved from its corners to the middle.
    Floats centred;
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) *centred.at(x, y) = *magnitudes.at((x + width / 2) % width, (y + height / 2) % height);
    return glowing(centred, 0, 5);
}

Picture lowFrequencies(const Picture& in)
{
    constexpr int waves = 12;
    const auto plan = fourierPlan();
    FloatPicture image = floatsOf(in);
    CHECK(qraiDFTFwd_RToPack_32f_C3R(image, image.step, image, image.step, plan.get(), nullptr));
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            // Where the frequencies lie is told in <qrai/transform/packed.h>.
            const int u = (x + 1) / 2, v = x == 0 ? (y + 1) / 2 : std::min(y, height - y);
            // A wave's real and imaginary parts lie in neighbouring cells and must be kept or
            // cleared together: columns 1 and 2 both give u = 1. In the other direction rows 1 and
            // 287 both give v = 1, except in column 0, which is packed downwards in pairs. The
            // last column is packed like that too, but its u of 192 is cut whatever v is.
            if (std::hypot(u, v) > waves) std::fill_n(image.at(x, y), 3, 0.0f);
        }
    CHECK(qraiDFTInv_PackToR_32f_C3R(image, image.step, image, image.step, plan.get(), nullptr));
    return bytesOf(image);
}

Picture deconvolved(const Picture& in)
{
    // A deconvolution ripples near the edges of its region. The frame keeps that out of the tile.
    FloatPicture blurred = floatsOf(Framed(in)), restored(blurred.size);
    const RoiSize all = blurred.size;
    constexpr int side = 9, iterations = 30;
    const RoiSize mask{side, side};
    int bufferSize;
    CHECK(qraiFilterBoxBorderGetBufferSize(all, mask, DataType32f, 3, &bufferSize));
    Memory buffer(bufferSize);
    CHECK(qraiFilterBoxBorder_32f_C3R(blurred, blurred.step, blurred, blurred.step, all, mask, BorderKindReplicate, nullptr, buffer));

    // One weight of 1/81 for each of the 81 places and 3 channels. This has to be the same box as
    // the blur above, because it is what the deconvolution undoes.
    const std::vector<float> kernel(3 * side * side, 1.0f / (side * side));
    DeconvLRContext* context;
    // The context is made for 8 pixels more each way, 520 x 424, as a kernel of 9 reaches 4 pixels
    // beyond every side.
    CHECK(qraiDeconvLRInitAlloc_32f_C3R(&context, kernel.data(), side, {all.width + side - 1, all.height + side - 1}, 1e-4f));
    CHECK(qraiDeconvLR_32f_C3R(blurred, blurred.step, restored, restored.step, all, iterations, context));
    CHECK(qraiDeconvLRFree_32f_C3R(context));
    // bytesOf cuts the frame off both images, and the ripples at the edges go with it.
    return beforeAndAfter(bytesOf(blurred), bytesOf(restored));
}

Picture compressed(const Picture& in)
{
    constexpr int quantum = 120;
    Picture out;
    for (int c = 0; c < 3; ++c) {
        Grey channel;
        CHECK(qraiCopy_8u_C3C1R(in.at(0, 0) + c, in.step, channel, channel.step, size));
        // The tile divides into exactly 48 x 36 blocks. If a side weren't a multiple of 8, the
        // last blocks would run over the edge.
        for (int y = 0; y < height; y += 8)
            for (int x = 0; x < width; x += 8) {
                int16_t block[64];
                CHECK(qraiDCT8x8Fwd_8u16s_C1R(channel.at(x, y), channel.step, block));
                // Rounds to the nearest multiple of 120, so 59 becomes 0 and 100 becomes 120. The
                // division is done in double because an integer one would cut off the fraction
                // before it could be rounded.
                for (int16_t& coefficient : block) coefficient = int16_t(std::lround(double(coefficient) / quantum) * quantum);
                CHECK(qraiDCT8x8Inv_16s8u_C1R(block, channel.at(x, y), channel.step));
            }
        CHECK(qraiCopy_8u_C1C3R(channel, channel.step, out.at(0, 0) + c, out.step, size));
    }
    return out;
}

/// Each level puts the means of 2 x 2 pixels into the top left quarter, and their differences, amplified, into the others.
Picture wavelets(const Picture& in)
{
    // Neighbours of 100 and 110 give a mean of 105 and a difference of 30 in size.
    const float low[] = {0.5f, 0.5f}, high[] = {3, -3};
    WTPlan_32f* plan;
    CHECK(qraiWTFwdInitAlloc_32f_C3R(&plan, low, 2, 1, high, 2, 1));
    int bufferSize;
    CHECK(qraiWTFwdGetBufSize_C3R(plan, &bufferSize));
    Memory buffer(bufferSize);
    FloatPicture bands = floatsOf(in);
    for (int level = 1; level <= 2; ++level) {
        // The transform writes its four results over the area that it reads, so it needs a copy as
        // its source. The second level reads only the 192 x 144 means of the first and splits them
        // into quarters of 96 x 72.
        const FloatPicture image = bands;
        const int w = width >> level, h = height >> level, step = bands.step;
        CHECK(qraiWTFwd_32f_C3R(image, step, bands, step, bands.at(0, h), step, bands.at(w, 0), step, bands.at(w, h), step, {w, h}, plan,
                                buffer));
    }
    CHECK(qraiWTFwdFree_32f_C3R(plan));
    // Differences can be negative, which bytes can't hold. Without this, edges in one of the two
    // directions would be lost.
    CHECK(qraiAbs_32f_C3IR(bands, bands.step, size));
    return bytesOf(bands);
}

}  // namespace

const Row transformRow{
    "Fourier, cosine and wavelet transforms",
    {
        {"qraiDFTFwd_RToPack_32f_C1R", "the spectrum: each straight edge is a ray across it", spectrum},
        {"qraiDFTInv_PackToR_32f_C3R", "back from the spectrum, with at most 12 waves a side", lowFrequencies},
        {"qraiDeconvLR_32f_C3R", "a blur of 9 x 9 pixels, and the same taken out again", deconvolved},
        {"qraiDCT8x8Fwd_8u16s_C1R", "blocks of 8 x 8 pixels, compressed far too much", compressed},
        {"qraiWTFwd_32f_C3R", "two levels of wavelets: means, and what they leave out", wavelets},
    },
};
