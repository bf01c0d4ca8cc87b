/*
 * Pins image reductions, moments and lookup tables to stored digests: each DIGEST line pairs an
 * expected number with one library call on the shared inputs. The calls of the first and last test
 * stand alone, while the moments are read from a context that is allocated, filled, queried and
 * freed in that order.
 */
#include <qrai/stats.h>

#include "digests/digest.hpp"

using namespace qrai::test;

TEST(Digests, Reductions)
{
    DIGEST(0xf92cae3e, qraiSum_32f_C1R(first, step, roi, result, 0));
    DIGEST(0xc67d78e1, qraiMean_32f_C3R(first, step, roi, result, 0));
    DIGEST(0x4c1f7028, qraiNorm_L1_32f_C1R(first, step, roi, result, 0));
    DIGEST(0x2aa722fa, qraiNorm_L2_32f_C4R(first, step, roi, result, 0));
    DIGEST(0x4bc8a233, qraiNormDiff_L2_32f_C1R(first, step, second, step, roi, result, 0));
    DIGEST(0x37851f7e, qraiNormRel_L2_8u_C1R(first, step, second, step, roi, result));
    DIGEST(0xc57c6d5d, qraiQualityIndex_8u32f_C1R(first, step, second, step, roi, result));
    DIGEST(0xd8c50010, qraiQualityIndex_32f_C1R(first, step, second, step, roi, result));
    DIGEST(0xabb1ddd8,
           qraiSSIM_32f_C1R(first, step, second, step, positive, step, positive, step, first, step, result, step, roi, 0.01f, 0.03f, 0));
}

TEST(Digests, Moments)
{
    MomentContext* context;
    ASSERT_EQ(qraiMomentInitAlloc_64f(&context, 0), 0);
    // Both queries below read what this call leaves in the context. ASSERT_EQ returns from the
    // test on a mismatch, so they never run on an unfilled one.
    ASSERT_EQ(qraiMoments64f_32f_C1R(positive, step, roi, context), 0);
    DIGEST(0x88dd628b, qraiGetSpatialMoment_64f(context, 2, 1, 0, {3, -5}, result));
    DIGEST(0x7da07981, qraiGetCentralMoment_64f(context, 1, 2, 0, result));
    qraiMomentFree_64f(context);
}

TEST(Digests, Levels)
{
    const float levels[] = {-250.1f, -90.7f, -0.3f, 11.9f, 130.3f, 251.7f};
    DIGEST(0x8ce11e54, qraiLUT_Linear_32f_C1R(first, step, result, step, roi, second, levels, std::size(levels)));
    DIGEST(0x77c6897e, qraiLUT_Cubic_32f_C1R(first, step, result, step, roi, second, levels, std::size(levels)));

    // One count, taken from wholeLevels, goes with both arrays, so a level added here needs a
    // value beside it.
    const int32_t wholeLevels[] = {0, 37, 90, 171, 256}, values[] = {11, 200, 93, 140, 7};
    DIGEST(0xb2de1e01, qraiLUT_Cubic_8u_C1R(first, step, result, step, roi, values, wholeLevels, std::size(wholeLevels)));
    DIGEST(0x1d8bbbe1, qraiComputeThreshold_Otsu_8u_C1R(first, step, roi, result));
}
