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
