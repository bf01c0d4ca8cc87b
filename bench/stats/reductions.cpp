/*
 * Times functions that reduce an image to a few numbers: sums, means, extremes, counts and norms.
 * Most go through figure, which supplies the image, its step and the size and appends the
 * remaining arguments; those with two images call run directly. The pictures are prepared before
 * the first figure, and the result variables are reused from one to the next.
 */
#include "bench.hpp"

using namespace bench;

/// Times function(image, step, size, arguments...).
template <class T, class Function, class... Argument>
static void figure(const char* name, double target, Picture<T>& image, Function function, Argument... arguments)
{
    // Arrays passed as arguments have become pointers by now, so results land in the arrays of the
    // caller; an object such as a Picture is a copy that lives for this figure.
    run(name, target, image.bytes(), [&] { function(image, image.step, size, arguments...); });
}

static const Group group([] {
    Picture<uint8_t> bytes(1, 1), colours(3, 2), blocks;
    Picture<uint16_t> words(1, 3);
    Picture<int16_t> shorts(1, 4);
    Picture<float> floats(1, 5);
    // Here x / 2 + 1 takes 0 to 1 and 255 to 128, so neither end of the range is left.
    for (auto* image : {&bytes, &colours})  // an extreme of the type would end the search for extremes
        for (uint8_t& x : image->pixels) x = x / 2 + 1;
    // The words end up in 1 to 32768.
    for (uint16_t& x : words.pixels) x = x / 2 + 1;

    // Three entries give the C3 functions one for each channel.
    double result[3];
    uint8_t min[3], max[3];
    uint16_t wordMin, wordMax;
    float floatMin, floatMax;
    int32_t x, y, count;
    figure("Sum_8u_C1R", 0.9, bytes, qraiSum_8u_C1R, result);
    figure("Sum_8u_C3R", 0.8, colours, qraiSum_8u_C3R, result);
    figure("Sum_16s_C1R", 0.8, shorts, qraiSum_16s_C1R, result);
    figure("Mean_16u_C1R", 0.8, words, qraiMean_16u_C1R, result);
    figure("Mean_32f_C1R", 0, floats, qraiMean_32f_C1R, result, 0);
    figure("Max_8u_C1R", 0.7, bytes, qraiMax_8u_C1R, max);
    figure("MinMax_8u_C1R", 1.2, bytes, qraiMinMax_8u_C1R, min, max);
    figure("MinMax_8u_C3R", 1.5, colours, qraiMinMax_8u_C3R, min, max);
    figure("MinMax_16u_C1R", 1.1, words, qraiMinMax_16u_C1R, &wordMin, &wordMax);
    figure("MinMax_32f_C1R", 1.1, floats, qraiMinMax_32f_C1R, &floatMin, &floatMax);
    figure("MaxIndx_8u_C1R", 0.7, bytes, qraiMaxIndx_8u_C1R, max, &x, &y);
    // The second output starts at width * height / 2. Blocks 16 rows high give one row of results
    // for 16 rows of the image, so it fits well within the remaining half.
    figure("BlockMinMax_8u_C1R 16 x 16", 1.5, bytes, qraiBlockMinMax_8u_C1R, blocks, width, blocks + width * height / 2, width,
           RoiSize{16, 16}, min, max);
    // After the halving the bytes lie in 1 to 128, so both bounds cut inside their range.
    figure("CountInRange_8u_C1R", byLevel(1.5, 1.1), bytes, qraiCountInRange_8u_C1R, &count, uint8_t{20}, uint8_t{90});
    figure("Norm_Inf_16s_C1R", 0.7, shorts, qraiNorm_Inf_16s_C1R, result);
    figure("Norm_L1_16s_C1R", byLevel(1, 0.8), shorts, qraiNorm_L1_16s_C1R, result);
    figure("Norm_L2_8u_C1R", byLevel(2.5, 1.7), bytes, qraiNorm_L2_8u_C1R, result);
    figure("Norm_L2_16u_C1R", byLevel(2.4, 1.5), words, qraiNorm_L2_16u_C1R, result);

    Picture<uint8_t> other(1, 6);
    // figure passes one image only, hence the lambdas from here on.
    run("NormDiff_L1_8u_C1R", 1.5, bytes.bytes(), [&] { qraiNormDiff_L1_8u_C1R(bytes, bytes.step, other, other.step, size, result); });
    run("NormDiff_L2_8u_C1R", byLevel(3.4, 2.4), bytes.bytes(),
        [&] { qraiNormDiff_L2_8u_C1R(bytes, bytes.step, other, other.step, size, result); });
    run("NormRel_L2_8u_C1R", 0, bytes.bytes(), [&] { qraiNormRel_L2_8u_C1R(bytes, bytes.step, other, other.step, size, result); });
});
