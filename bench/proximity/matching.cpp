/*
 * Times correlation, distances between a template and an image, and convolution. Most rows go
 * through figure, which takes a library function and a side length, uses a corner of the image as
 * the template and appends any further arguments. Functions that need work memory share one large
 * buffer. Three cases are written out instead, because their regions or kernels do not fit figure:
 * a small search, the matching of blocks, and a kernel of small taps.
 */
#include "bench.hpp"

using namespace bench;

namespace {

/// The template, or the kernel, is the image's corner.
template <class T, class Dst, class... Parameter, class... Argument>
void figure(const std::string& name, int side, double target, int elements,
            StatusCode (*function)(const T*, int, RoiSize, const T*, int, RoiSize, Dst*, int, Parameter...), Argument... more)
{
    // Static, so that calls with the same template arguments reuse one pair of pictures. Four
    // elements make room for the widest pixels used below.
    static Picture<T> image(4);
    static Picture<Dst> result(4);  // has room for the full shape of a single channel
    // Treats the pictures as if they had just elements channels, a quarter of the step for each. A
    // full convolution is side - 1 wider than the image, 30 for the largest side of 31, and the 32
    // extra values in each row of a single channel hold that. A larger side in full shape would
    // need more.
    const int step = image.step / 4 * elements, resultStep = result.step / 4 * elements + (elements == 1 ? 32 * int(sizeof(Dst)) : 0);
    run(name + " " + std::to_string(side), target, plainCopy, [&] {
        function(image, step, size, image, step, {side, side}, result, resultStep, more...);
    });
}

std::vector<uint8_t> buffer(8 << 20);  // each call uses what its query reports

const Group correlation([] {
    const int flags = ProximityShapeValid | ProximityNormLevel;
    for (const int side : {3, 8, 12, 16, 32, 64, 128, 256}) {
        const double target = side == 8 ? byLevel(105, 67) : side == 32 ? byLevel(160, 100) : side == 128 ? byLevel(282, 166) : 0;
        figure("CrossCorrValid_NormLevel_8u32f_C1R", side, target, 1, qraiCrossCorrValid_NormLevel_8u32f_C1R);
        // With these flags the function computes the same as the one above it, hence the same
        // target.
        figure("CrossCorrNorm_8u32f_C1R", side, target, 1, qraiCrossCorrNorm_8u32f_C1R, flags, buffer.data());
    }
    for (const int side : {5, 8, 32}) {
        figure("CrossCorrValid_8u32f_C1R", side, 0, 1, qraiCrossCorrValid_8u32f_C1R);
        figure("CrossCorrValid_32f_C1R", side, 0, 1, qraiCrossCorrValid_32f_C1R);
        figure("CrossCorrSame_Norm_8u32f_C1R", side, 0, 1, qraiCrossCorrSame_Norm_8u32f_C1R);
        figure("CrossCorrValid_NormLevel_8u32f_C3R", side, 0, 3, qraiCrossCorrValid_NormLevel_8u32f_C3R);
        figure("CrossCorrValid_NormLevel_16u32f_C1R", side, 0, 1, qraiCrossCorrValid_NormLevel_16u32f_C1R);
        figure("CrossCorrValid_NormLevel_32f_C1R", side, 0, 1, qraiCrossCorrValid_NormLevel_32f_C1R);
        figure("CrossCorrNorm_32f_C1R", side, 0, 1, qraiCrossCorrNorm_32f_C1R, flags, buffer.data());
        // A scale factor of -7 multiplies by 128. Normalised results are at most 1, and without it
        // a byte could hold only 0 or 1.
        figure("CrossCorrNorm_8u_C1RSfs", side, 0, 1, qraiCrossCorrNorm_8u_C1RSfs, -7, flags, buffer.data());
    }

    // A search around the place where the template last was.
    Picture<uint8_t> image;
    Picture<float> result;
    run("CrossCorrValid_NormLevel_8u32f 100 in 120", 0, plainCopy, [&] {
        // A template of 100 in a region of 120 fits in 21 x 21 places.
        qraiCrossCorrValid_NormLevel_8u32f_C1R(image, image.step, {120, 120}, image, image.step, {100, 100}, result, result.step);
    });
});

const Group distances([] {
    const int flags = ProximityShapeValid;
    figure("SqrDistanceValid_Norm_8u32f_C1R", 32, byLevel(155, 95), 1, qraiSqrDistanceValid_Norm_8u32f_C1R);
    figure("SqrDistanceNorm_8u32f_C1R", 32, byLevel(155, 95), 1, qraiSqrDistanceNorm_8u32f_C1R, flags, buffer.data());
    for (const int side : {3, 7, 16, 21})
        figure("SAD_8u32s_C1RSfs", side, side == 16 ? byLevel(115, 75) : 0, 1, qraiSAD_8u32s_C1RSfs, flags, 0, nullptr);
    figure("SAD_16u32s_C1RSfs", 16, 0, 1, qraiSAD_16u32s_C1RSfs, flags, 0, nullptr);
    figure("SAD_32f_C1R", 16, 0, 1, qraiSAD_32f_C1R, flags, nullptr);

    // Each block of an image is looked for around its place in another one.
    Picture<uint8_t> image(1, 1), blocks(1, 2);
    Picture<int32_t> result;
    for (const auto& [side, reach] : {std::pair{4, 7}, {8, 7}, {16, 7}, {16, 16}}) {
        // The block can move by reach in every direction. Side 16 with reach 7 gives a region of
        // 30 and 15 x 15 places.
        const RoiSize block{side, side}, searched{side + 2 * reach, side + 2 * reach};
        const std::string name = "SAD_8u32s_C1RSfs " + std::to_string(side) + " in " + std::to_string(searched.width);
        run(name, side == 16 && reach == 7 ? 300 : 0, plainCopy, [&, reach = reach] {
            // One timed call covers the whole image. Searched regions overlap, as they advance by
            // the block and not by their own size, and the conditions keep each of them inside.
            // The block is taken from the middle: for x = 0 and reach 7 it starts at column 7. All
            // of them write to the same result.
            for (int y = 0; y + searched.height <= height; y += block.height)
                for (int x = 0; x + searched.width <= width; x += block.width)
                    qraiSAD_8u32s_C1RSfs(image + y * width + x, width, searched, blocks + (y + reach) * width + x + reach, width, block,
                                         result, result.step, flags, 0, nullptr);
        });
    }
});

const Group convolution([] {
    figure("Conv_32f_C1R", 31, byLevel(140, 85), 1, qraiConv_32f_C1R, ProximityShapeValid, buffer.data());
    for (const int side : {3, 10, 31}) {
        figure("ConvValid_32f_C1R", side, side == 31 ? byLevel(140, 85) : 0, 1, qraiConvValid_32f_C1R);
        figure("ConvValid_32f_C3R", side, 0, 3, qraiConvValid_32f_C3R);
        // The integer forms end in a divisor for the sum of products, which the float forms lack.
        figure("ConvValid_16s_C1R", side, 0, 1, qraiConvValid_16s_C1R, 1 << 20);
        figure("ConvValid_16s_AC4R", side, 0, 4, qraiConvValid_16s_AC4R, 1 << 20);
        figure("ConvValid_8u_C1R", side, 0, 1, qraiConvValid_8u_C1R, 1 << 12);
        figure("ConvValid_8u_C3R", side, 0, 3, qraiConvValid_8u_C3R, 1 << 12);
        // Of the shapes timed here, only the full one makes use of the longer rows that figure
        // gives a single channel.
        figure("ConvFull_32f_C1R", side, 0, 1, qraiConvFull_32f_C1R);
        figure("ConvFull_16s_C1R", side, 0, 1, qraiConvFull_16s_C1R, 1 << 20);
    }

    // With small taps, as most kernels of integers have them.
    constexpr int side = 14;
    const std::vector<int16_t> taps(side * side * 3, 1);
    Picture<int16_t> image(3), result(3);
    run("ConvValid_16s_C3R 14 small", 0, plainCopy, [&] {
        // The step of the taps is in bytes: 14 pixels of 3 channels with 2 bytes each make 84. The
        // 196 taps of each channel are 1, so the divisor 200 keeps the result just below the mean
        // of the window and within 16 bits.
        qraiConvValid_16s_C3R(image, image.step, size, taps.data(), side * 6, {side, side}, result, result.step, 200);
    });
});

}  // namespace
