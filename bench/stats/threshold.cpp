#include "bench.hpp"

using namespace bench;

static const Group group([] {
    Picture<uint8_t> a8(1, 1), b8(1, 2);
    Picture<int16_t> a16(1, 1), b16(1, 2);
    Picture<float> a32(1, 1), b32(1, 2);
    run("Threshold_Val_8u_C1R", 1.5, a8.bytes(), [&] { qraiThreshold_Val_8u_C1R(a8, a8.step, b8, b8.step, size, 100, 3, 4); });
    run("Threshold_GTVal_8u_C1R", 1.5, a8.bytes(), [&] { qraiThreshold_GTVal_8u_C1R(a8, a8.step, b8, b8.step, size, 100, 3); });
    run("Threshold_Val_16s_C1R", 1.5, a16.bytes(), [&] { qraiThreshold_Val_16s_C1R(a16, a16.step, b16, b16.step, size, 100, 3, 4); });
    run("Threshold_GTVal_16s_C1R", 1.5, a16.bytes(), [&] { qraiThreshold_GTVal_16s_C1R(a16, a16.step, b16, b16.step, size, 100, 3); });
    run("Threshold_Val_32f_C1R", 1.5, a32.bytes(), [&] { qraiThreshold_Val_32f_C1R(a32, a32.step, b32, b32.step, size, 100, 3, 4); });
    run("Threshold_GTVal_32f_C1R", 1.5, a32.bytes(), [&] { qraiThreshold_GTVal_32f_C1R(a32, a32.step, b32, b32.step, size, 100, 3); });
});
