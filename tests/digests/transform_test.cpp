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
