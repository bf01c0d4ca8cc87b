/*
 * Times comparisons of an image with a second image, with constants and within a tolerance. All
 * the pictures are allocated once, and each figure overwrites the same mask. The bytes passed to
 * run are those of the first source, so a 16s or 32f figure is set against its own amount of data
 * and not against that of an 8u image.
 */
#include "bench.hpp"

using namespace bench;

static const Group group([] {
    Picture<uint8_t> a8(1, 1), b8(1, 2), mask;
    Picture<int16_t> a16(1, 1), b16(1, 2);
    Picture<float> a32(1, 1), b32(1, 2);
    run("Compare_8u_C1R", 1.5, a8.bytes(), [&] { qraiCompare_8u_C1R(a8, a8.step, b8, b8.step, mask, mask.step, size, CompareOpLess); });
    run("CompareC_8u_C1R", 1.5, a8.bytes(), [&] { qraiCompareC_8u_C1R(a8, a8.step, 99, mask, mask.step, size, CompareOpLess); });
    run("CompareC_16s_C1R", 1.1, a16.bytes(), [&] { qraiCompareC_16s_C1R(a16, a16.step, 99, mask, mask.step, size, CompareOpLess); });
    run("CompareC_32f_C1R", byLevel(1, 1.4), a32.bytes(),
        [&] { qraiCompareC_32f_C1R(a32, a32.step, 99, mask, mask.step, size, CompareOpLess); });
    run("Compare_16s_C1R", 1.5, a16.bytes(),
        [&] { qraiCompare_16s_C1R(a16, a16.step, b16, b16.step, mask, mask.step, size, CompareOpLess); });
    run("Compare_32f_C1R", 1.5, a32.bytes(),
        [&] { qraiCompare_32f_C1R(a32, a32.step, b32, b32.step, mask, mask.step, size, CompareOpLess); });
    // The last argument is the tolerance and takes the place of the comparison operator in the
    // other calls.
    run("CompareEqualEps_32f_C1R", byLevel(3, 2.1), a32.bytes(),
        [&] { qraiCompareEqualEps_32f_C1R(a32, a32.step, b32, b32.step, mask, mask.step, size, 3); });
    Picture<uint8_t> a3(3, 1), a4(4, 1);
    // Four entries, so that one array serves the calls with three channels and with four.
    const uint8_t values[4] = {4, 3, 2, 1};
    run("CompareC_8u_C3R", byLevel(2.6, 1.5), a3.bytes(),
        [&] { qraiCompareC_8u_C3R(a3, a3.step, values, mask, mask.step, size, CompareOpLess); });
    run("CompareC_8u_C4R", byLevel(2.5, 1.5), a4.bytes(),
        [&] { qraiCompareC_8u_C4R(a4, a4.step, values, mask, mask.step, size, CompareOpLess); });
});
