/*
 * Compares digests of spectrum arithmetic, Fourier, cosine and wavelet transforms, deconvolutions
 * and windows with stored numbers. The spectrum and window calls need only images and a size. The
 * transforms with a plan or context follow one path: allocate it under ASSERT_EQ, run it inside
 * DIGEST, then release it with the free function that belongs to it.
 */
#include <qrai/transform.h>

#include "digests/digest.hpp"

using namespace qrai::test;

TEST(Digests, Spectra)
{
    DIGEST(0x2d7d1e30, qraiMulPack_32f_C1R(first, step, second, step, result, step, roi));
    DIGEST(0x55bf5e1d, qraiMulPackConj_32f_C3R(first, step, second, step, result, step, roi));
    DIGEST(0x85ddc0c6, qraiMagnitudePack_32f_C1R(first, step, result, step, roi));
    DIGEST(0xeaa3dc43, qraiPhasePack_32f_C3R(first, step, result, step, roi));
    DIGEST(0x56474fba, qraiMagnitude_32sc32s_C1RSfs(first, step, result, step, roi, 1));
    DIGEST(0xe626f58f, qraiPhase_32sc32s_C1RSfs(first, step, result, step, roi, -29));
    DIGEST(0x594218c5, qraiPolarToCart_32fc_C1R(first, second, step, roi, result, step));
    DIGEST(0x0de006f6, qraiPolarToCart_16sc_C1R(first, second, step, 13, roi, result, step));
    DIGEST(0x85c7076c, qraiPolarToCart_32sc_C1R(first, second, step, 12, roi, result, step));
}

TEST(Digests, FourierTransforms)
{
    // Every butterfly, and rests alone and behind another factor.
    const struct {
        // The sizes are chosen by their factors: 128 and 64 are powers of two, 105 is 3 * 5 * 7,
        // 66 is 2 * 3 * 11, 20 is 4 * 5, 202 is 2 * 101, and 131 and 67 are primes. Changing a
        // size changes which factors are covered and calls for four new digests.
        RoiSize size;
        uint32_t forward, inverse, complexForward, complexInverse;
    } cases[] = {
        {{128, 64}, 0xfe00935b, 0x582da184, 0x2adcdfbc, 0xbcdfb214},
        {{105, 66}, 0x12941579, 0xfd622827, 0x8e766e4a, 0xbfb5c9f7},
        {{131, 20}, 0x8edabd93, 0x323daec3, 0x41f63fe3, 0xc9e4db2d},
        {{202, 67}, 0xed9058fa, 0x8080ea91, 0x4e2b0dd1, 0xcf744e4d},
    };
    for (const auto& [size, forward, inverse, complexForward, complexInverse] : cases) {
        DFT2DPlan_R_32f* real;
        DFT2DPlan_C_32fc* complex;
        // The plans carry the size, so the runs below are given no region. The real plan serves a
        // forward run with one channel and an inverse run with three, which is why the plans are
        // freed only after all four digests.
        ASSERT_EQ(qraiDFTInitAlloc_R_32f(&real, size.width, size.height, FFTNormFlagDivBySqrtN, 0), 0);
        ASSERT_EQ(qraiDFTInitAlloc_C_32fc(&complex, size.width, size.height, FFTNormFlagDivInvByN, 0), 0);
        DIGEST(forward, qraiDFTFwd_RToPack_32f_C1R(first, step, result, step, real, nullptr));
        DIGEST(inverse, qraiDFTInv_PackToR_32f_C3R(first, step, result, step, real, nullptr));
        DIGEST(complexForward, qraiDFTFwd_CToC_32fc_C1R(first, step, result, step, complex, nullptr));
        DIGEST(complexInverse, qraiDFTInv_CToC_32fc_C1R(first, step, result, step, complex, nullptr));
        qraiDFTFree_R_32f(real);
        qraiDFTFree_C_32fc(complex);
    }

    FFT2DPlan_R_32s* plan;
    ASSERT_EQ(qraiFFTInitAlloc_R_32s(&plan, 7, 5, FFTNormFlagNoDiv, 0), 0);
    DIGEST(0x6e4a074b, qraiFFTFwd_RToPack_8u32s_C1RSfs(first, step, result, step, plan, -10, nullptr));
    qraiFFTFree_R_32s(plan);
}

TEST(Digests, Deconvolutions)
{
    DeconvFFTContext* division;
    ASSERT_EQ(qraiDeconvFFTInitAlloc_32f_C1R(&division, second, 5, 8, 1e-3f), 0);
    DIGEST(0x20a01c2c, qraiDeconvFFT_32f_C1R(first, step, result, step, roi, division));
    qraiDeconvFFTFree_32f_C1R(division);

    DeconvLRContext* iteration;
    ASSERT_EQ(qraiDeconvLRInitAlloc_32f_C1R(&iteration, positive, 4, {256, 128}, 1e-6f), 0);
    DIGEST(0xd9807f67, qraiDeconvLR_32f_C1R(positive, step, result, step, roi, 3, iteration));
    qraiDeconvLRFree_32f_C1R(iteration);
}

TEST(Digests, CosineTransforms)
{
    DIGEST(0x66604b99, qraiDCT8x8Fwd_32f_C1(first, result));
    DIGEST(0xf56f1003, qraiDCT8x8Inv_32f_C1(first, result));

    // Both plans have the same type, so the compiler wouldn't notice if they were swapped. Each
    // has to go to the run and the free function of its own direction.
    DCT2DPlan_32f *forward, *inverse;
    ASSERT_EQ(qraiDCTFwdInitAlloc_32f(&forward, {131, 60}, 0), 0);
    ASSERT_EQ(qraiDCTInvInitAlloc_32f(&inverse, {96, 67}, 0), 0);
    DIGEST(0x2946ee12, qraiDCTFwd_32f_C1R(first, step, result, step, forward, nullptr));
    DIGEST(0x44640a1f, qraiDCTInv_32f_C3R(first, step, result, step, inverse, nullptr));
    qraiDCTFwdFree_32f(forward);
    qraiDCTInvFree_32f(inverse);
}

TEST(Digests, Wavelets)
{
    WTPlan_32f *forward, *inverse;
    ASSERT_EQ(qraiWTFwdInitAlloc_32f_C1R(&forward, second, 9, 4, positive, 7, 2), 0);
    ASSERT_EQ(qraiWTInvInitAlloc_32f_C3R(&inverse, second, 7, 3, positive, 4, 0), 0);
    uint8_t buffer[8192];
    const RoiSize half{roi.width / 2, roi.height / 2};
    // As a float pointer, bands + 100 moves by 100 floats, or 400 bytes. The four bands share one
    // step and so lie side by side in the same rows, where they stay apart as long as half.width
    // is at most 100.
    float* const bands = result;
    DIGEST(0x49cd3ce1,
           qraiWTFwd_32f_C1R(first, step, bands, step, bands + 100, step, bands + 200, step, bands + 300, step, half, forward, buffer));
    DIGEST(0xd55f896e, qraiWTInv_32f_C3R(first, step, second, step, positive, step, first, step, half, result, step, inverse, buffer));
    qraiWTFwdFree_32f_C1R(forward);
    qraiWTInvFree_32f_C3R(inverse);
}

TEST(Digests, Windows)
{
    DIGEST(0xc9d88f9f, qraiWinBartlettSep_8u_C1R(first, step, result, step, roi));
    DIGEST(0x5b1879f2, qraiWinHammingSep_32f_C1R(first, step, result, step, roi));
    DIGEST(0x4e024fc7, qraiWinHamming_16u_C1R(first, step, result, step, roi));
    DIGEST(0x1573ad85, qraiWinHamming_32f_C1R(first, step, result, step, {64, 64}));
    DIGEST(0x16a1ca70, qraiWinBartlett_32f_C1R(first, step, result, step, roi));
    // The in-place form has no separate source, so its input must be in result before the call;
    // holding is evaluated first, as an argument.
    DIGEST(0x967caeb7, qraiWinBartlett_32f_C1IR(result.holding<float>(first), step, roi));
}
