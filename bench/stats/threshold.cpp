/*
 * Times thresholds that compare each element with one level or two and replace what lies beyond
 * them. Sources and destinations are separate pictures, so every repetition starts from the same
 * input.
 */
#include "bench.hpp"

using namespace bench;

static const Group group([] {
    Picture<uint8_t> a8(1, 1), b8, a24(3, 1), b24(3);
    Picture<int16_t> a16(1, 1), b16;
    Picture<float> a32(1, 1), b32;
    // Level and value go together by channel: above 100 becomes 1 in the first, above 50 becomes 2
    // in the second.
    const uint8_t levels[3] = {100, 50, 200}, values[3] = {1, 2, 3};
    run("Threshold_8u_C1R", 1.5, a8.bytes(), [&] { qraiThreshold_8u_C1R(a8, a8.step, b8, b8.step, size, 100, CompareOpLess); });
    run("Threshold_LTValGTVal_8u_C1R", 1.5, a8.bytes(),
        [&] { qraiThreshold_LTValGTVal_8u_C1R(a8, a8.step, b8, b8.step, size, 100, 0, 200, 255); });
    run("Threshold_GTVal_8u_C3R", 1.5, a24.bytes(),
        [&] { qraiThreshold_GTVal_8u_C3R(a24, a24.step, b24, b24.step, size, levels, values); });
    run("Threshold_GTVal_16s_C1R", 1.5, a16.bytes(), [&] { qraiThreshold_GTVal_16s_C1R(a16, a16.step, b16, b16.step, size, 100, 3); });
    run("Threshold_GTVal_32f_C1R", 1.5, a32.bytes(), [&] { qraiThreshold_GTVal_32f_C1R(a32, a32.step, b32, b32.step, size, 100, 3); });
});
