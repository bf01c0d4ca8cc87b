/*
 * Pins the exact bits of products, quotients, roots, dot products, random noise and alpha
 * compositing on fixed noise. Each line marks the stack, evaluates its arguments, makes the call
 * and has the shared outputs digested and cleared, so no line depends on the one before.
 */
#include <qrai/arith.h>

#include "digests/digest.hpp"

using namespace qrai::test;

TEST(Digests, Arithmetic)
{
    DIGEST(0xb0ee49d7, qraiMul_32f_C1R(first, step, second, step, result, step, roi));
    DIGEST(0xf549a65f, qraiMul_32fc_C1R(first, step, second, step, result, step, roi));
    DIGEST(0x46cfaa80, qraiMulC_32fc_C1R(first, step, {0.3f, -1.7f}, result, step, roi));
    DIGEST(0x68603672, qraiDiv_8u_C1RSfs(first, step, second, step, result, step, roi, -4));
    DIGEST(0x2958dcf1, qraiDiv_16s_C3RSfs(first, step, second, step, result, step, roi, -9));
    DIGEST(0x19c40195, qraiDiv_32f_C1R(first, step, second, step, result, step, roi));
    DIGEST(0x6b547dcc, qraiDiv_32fc_C1R(first, step, second, step, result, step, roi));
    DIGEST(0x0db3d11a, qraiDiv_16sc_C1RSfs(first, step, second, step, result, step, roi, -9));
    // Here the second input has no step: its first numbers serve as the constants to divide by.
    DIGEST(0x2462d748, qraiDivC_32f_C3R(first, step, second, result, step, roi));
    DIGEST(0x40b876d3, qraiDivC_32fc_C1R(first, step, {0.3f, -1.7f}, result, step, roi));
    DIGEST(0xa1ac40ba, qraiSqrt_16u_C1RSfs(first, step, result, step, roi, -7));
    // Roots of negative numbers would be NaNs, so this line takes the input without negatives.
    DIGEST(0x8c157ec1, qraiSqrt_32f_C1R(positive, step, result, step, roi));
    DIGEST(0x79ff2a9b, qraiDotProd_32s64f_C1R(first, step, second, step, roi, result));
    DIGEST(0x768f49a4, qraiDotProd_32f64f_C1R(first, step, second, step, roi, result, 0));
    // The function works in place, so the output is filled from the input while the arguments are
    // evaluated.
    DIGEST(0xed5d6b67, qraiAddRandUniform_Direct_32f_C1IR(result.holding<float>(first), step, roi, -3.3f, 7.1f, secondResult));
    DIGEST(0xfa9a2418, qraiAlphaComp_32f_AC4R(first, step, second, step, result, step, roi, AlphaOpXor));
    DIGEST(0xf0f8fe44, qraiAlphaCompC_32f_C1R(first, step, 0.3f, second, step, 0.9f, result, step, roi, AlphaOpAtop));
}
