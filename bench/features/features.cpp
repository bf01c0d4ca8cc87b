/*
 * Times Sobel gradients, histograms of oriented gradients and local binary patterns, all in copies
 * of one 8u image. The gradient and pattern functions build their pictures and call run
 * themselves. For histograms, a template prepares windows, context and buffers outside the timed
 * code and hands them to a callable that makes the one library call. The group runs the three in
 * turn, so the images of each are freed before the next begins.
 */
#include "bench.hpp"

#include <cmath>

using namespace bench;

namespace {

void gradients()
{
    Picture<uint8_t> grey, colour(3);
    Picture<int16_t> gx, gy, magnitude;
    Picture<float> floats, floatMagnitude, angle;
    Memory buffer(1 << 17);
    const uint8_t black[3] = {};
    run("GradientVectorSobel_8u16s_C1R all four", byLevel(50, 40), plainCopy, [&] {
        qraiGradientVectorSobel_8u16s_C1R(grey, grey.step, gx, gx.step, gy, gy.step, magnitude, magnitude.step, angle, angle.step, size,
                                          MaskSize3x3, NormKindL2, BorderKindReplicate, 0, buffer);
    });
    // Null pointers with a step of 0 stand for outputs that are not wanted: magnitude and angle
    // here, gx and gy in the next figure.
    run("GradientVectorSobel_8u16s_C3C1R gx, gy", 0, plainCopy, [&] {
        qraiGradientVectorSobel_8u16s_C3C1R(colour, colour.step, gx, gx.step, gy, gy.step, nullptr, 0, nullptr, 0, size, MaskSize3x3, 0,
                                            BorderKindReplicate, black, buffer);
    });
    run("GradientVectorSobel_32f_C1R polar", 0, plainCopy, [&] {
        qraiGradientVectorSobel_32f_C1R(floats, floats.step, nullptr, 0, nullptr, 0, floatMagnitude, floatMagnitude.step, angle, angle.step,
                                        size, MaskSize3x3, NormKindL2, BorderKindReplicate, 0, buffer);
    });
    for (const int norm : {NormKindL1, NormKindL2})
        run(norm == NormKindL1 ? "FilterSobel_8u16s_C1R L1" : "FilterSobel_8u16s_C1R L2", 0, plainCopy, [&] {
            qraiFilterSobel_8u16s_C1R(grey, grey.step, magnitude, magnitude.step, size, MaskSize3x3, norm, BorderKindReplicate, 0, buffer);
        });
}

/// Blocks of 16 x 16 pixels, 8 apart, with 9 bins; windows so many pixels apart.
template <class Call> void histograms(const char* name, double target, RoiSize window, int apart, Call call)
{
    const HOGConfig config{0, 8, 16, 8, 9, 4, 0.2f, window.width, window.height};
    std::vector<ImagePoint> locations;
    // Keeps to windows that lie wholly inside the image: 64 x 128 at 16 apart gives 117 columns
    // and 60 rows, 7020 windows, while the full size gives one.
    for (int y = 0; y + window.height <= height; y += apart)
        for (int x = 0; x + window.width <= width; x += apart) locations.push_back({x, y});

    int contextSize, descriptorSize, bufferSize;
    qraiHOGGetSize(&config, &contextSize);
    Memory context(contextSize);
    // The context has to be set up before the two queries below, which take it; the query above
    // needs only the config.
    qraiHOGInit(&config, context);
    qraiHOGGetDescriptorSize(context, &descriptorSize);
    qraiHOGGetBufferSize(context, size, &bufferSize);
    // descriptorSize counts the bytes of one window, hence the division.
    std::vector<float> descriptors(locations.size() * descriptorSize / sizeof(float));
    Memory buffer(bufferSize);
    run(name, target, plainCopy, [&] { call(locations.data(), int(locations.size()), descriptors.data(), context, buffer); });
}

void histograms()
{
    // In waves, unlike in noise, one pixel after the other falls into the same bin.
    Picture<uint8_t> noise, waves, colour(3);
    // The column is i % width and the row i / width. The values stay between 128 - 120 = 8 and 128
    // + 120 = 248, so the cast to a byte loses only the fraction.
    for (std::size_t i = 0; i < waves.pixels.size(); ++i)
        waves.pixels[i] = uint8_t(128 + 120 * std::sin(i % width * 0.05) * std::cos(i / width * 0.03));
    const auto of = [](Picture<uint8_t>& grey) {
        // This lambda outlives the call that returns it, but grey refers to a picture of the
        // enclosing function, which lives until all figures are done.
        return [&](const ImagePoint* locations, int count, float* dst, const HOGContext* context, uint8_t* buffer) {
            qraiHOG_8u32f_C1R(grey, grey.step, size, locations, count, dst, context, BorderKindReplicate, 0, buffer);
        };
    };
    histograms("HOG_8u32f_C1R one window, noise", byLevel(500, 400), size, 8, of(noise));
    histograms("HOG_8u32f_C1R one window, waves", byLevel(500, 400), size, 8, of(waves));
    histograms("HOG_8u32f_C1R 64 x 128, 16 apart", 0, {64, 128}, 16, of(waves));
    histograms("HOG_8u32f_C3R one window", 0, size, 8,
               [&](const ImagePoint* locations, int count, float* dst, const HOGContext* context, uint8_t* buffer) {
                   qraiHOG_8u32f_C3R(colour, colour.step, size, locations, count, dst, context, BorderKindReplicate, colour, buffer);
               });
}

void patterns()
{
    // The last figure compares two sources, so b has a seed of its own; with the same seed it
    // would equal a.
    Picture<uint8_t> a(1, 1), b(1, 2), bytes;
    Picture<uint16_t> words;
    Picture<float> floats;
    run("LBPImage3x3_8u_C1R", 0, plainCopy, [&] { qraiLBPImage3x3_8u_C1R(a, a.step, bytes, bytes.step, size, 0, 0); });
    run("LBPImage5x5_8u16u_C1R", 0, plainCopy, [&] { qraiLBPImage5x5_8u16u_C1R(a, a.step, words, words.step, size, 0, 0); });
    run("LBPImage3x3_32f8u_C1R", 0, plainCopy, [&] { qraiLBPImage3x3_32f8u_C1R(floats, floats.step, bytes, bytes.step, size, 0, 0); });
    run("LBPImageHorizCorr_8u_C1R", 0, plainCopy,
        [&] { qraiLBPImageHorizCorr_8u_C1R(a, a.step, b, b.step, bytes, bytes.step, size, 7, 0, 0); });
}

}  // namespace

static const Group group([] {
    gradients();
    histograms();
    patterns();
});
