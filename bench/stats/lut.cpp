/*
 * Times lookups through curves given by 17 points, with stepped, linear and cubic variants on
 * bytes, words and floats. One loop fills all the curves, and the figures share them as well as
 * the pictures.
 */
#include "bench.hpp"

using namespace bench;

static const Group group([] {
    int32_t levels[17], values[17], wideLevels[17];
    float floatLevels[17], floatValues[17];
    // 17 points enclose 16 intervals: 16 wide up to 256 for bytes, 4096 wide up to 65536 for words
    // and floats. The values are squares, so the last is 256, one more than a byte holds.
    for (int k = 0; k < 17; ++k) {
        levels[k] = k * 16, values[k] = k * k;
        wideLevels[k] = k * 4096, floatLevels[k] = k * 4096.0f, floatValues[k] = float(k * k);
    }
    const int32_t *channelLevels[3] = {levels, levels, levels}, *channelValues[3] = {values, values, values};
    const int levelCounts[3] = {17, 17, 17};

    Picture<uint8_t> a8(1, 1), b8, c8(3, 1), d8(3);
    run("LUT_8u_C1R", byLevel(8.5, 2.6), a8.bytes(), [&] { qraiLUT_8u_C1R(a8, a8.step, b8, b8.step, size, values, levels, 17); });
    run("LUT_8u_C3R", byLevel(7, 3.7), c8.bytes(),
        [&] { qraiLUT_8u_C3R(c8, c8.step, d8, d8.step, size, channelValues, channelLevels, levelCounts); });
    // The lambda above captured this array by reference, so the change must follow its run. The
    // middle channel now has its own levels as values, 0, 16 and so on up to 256, while the outer
    // two keep the squares.
    channelValues[1] = levels;
    run("LUT_8u_C3R, curves differ", 15, c8.bytes(),
        [&] { qraiLUT_8u_C3R(c8, c8.step, d8, d8.step, size, channelValues, channelLevels, levelCounts); });
    run("LUT_Cubic_8u_C1R", byLevel(8.5, 2.8), a8.bytes(),
        [&] { qraiLUT_Cubic_8u_C1R(a8, a8.step, b8, b8.step, size, values, levels, 17); });
    Picture<uint16_t> a16(1, 1), b16;
    run("LUT_Linear_16u_C1R", 0, a16.bytes(), [&] { qraiLUT_Linear_16u_C1R(a16, a16.step, b16, b16.step, size, values, wideLevels, 17); });
    Picture<float> a32(1, 1), b32;
    run("LUT_32f_C1R", 0, a32.bytes(), [&] { qraiLUT_32f_C1R(a32, a32.step, b32, b32.step, size, floatValues, floatLevels, 17); });
    run("LUT_Linear_32f_C1R", 0, a32.bytes(),
        [&] { qraiLUT_Linear_32f_C1R(a32, a32.step, b32, b32.step, size, floatValues, floatLevels, 17); });
    run("LUT_Cubic_32f_C1R", 0, a32.bytes(),
        [&] { qraiLUT_Cubic_32f_C1R(a32, a32.step, b32, b32.step, size, floatValues, floatLevels, 17); });
});
