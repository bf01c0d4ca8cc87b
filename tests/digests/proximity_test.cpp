/*
 * Pins the bits of correlations, distances, absolute differences and convolutions of two noise
 * images. Most functions take a small or a large template, since the two are computed in different
 * ways that each need a digest of their own.
 */
#include <qrai/proximity.h>

#include "digests/digest.hpp"

using namespace qrai::test;

static constexpr RoiSize few{5, 4}, many{23, 18};  // summed directly, and through transforms

TEST(Digests, Correlation)
{
    DIGEST(0x422968b9, qraiCrossCorrValid_NormLevel_8u32f_C1R(first, step, roi, second, step, few, result, step));
    DIGEST(0x41b193e9, qraiCrossCorrValid_NormLevel_8u32f_C1R(first, step, roi, second, step, many, result, step));
    DIGEST(0xbe62854e, qraiCrossCorrSame_NormLevel_16u32f_C3R(first, step, roi, second, step, many, result, step));
    DIGEST(0xe4027638, qraiCrossCorrValid_NormLevel_32f_C1R(first, step, roi, second, step, few, result, step));
    // A full result is larger than the region: 131 + 23 - 1 = 153 by 67 + 18 - 1 = 84 pixels. It
    // runs into the margins of the output, so templates can't grow freely.
    DIGEST(0xaebe973f, qraiCrossCorrFull_NormLevel_32f_C1R(first, step, roi, second, step, many, result, step));
    DIGEST(0x371ac40a, qraiCrossCorrValid_NormLevel_64f_C1R(first, step, roi, second, step, many, result, step));
    DIGEST(0xa259246f, qraiCrossCorrSame_Norm_32f_C1R(first, step, roi, second, step, few, result, step));
    DIGEST(0x96749d12, qraiCrossCorrSame_Norm_8u_C1RSfs(first, step, roi, second, step, many, result, step, -8));

    // A tile with an outlier may be summed up again.
    const auto withOutlier = [] {
        // The changed image lies in the second output, as inputs are shared and constant. Each
        // digest clears it, so every line has to build it again, and the digest covers it along
        // with the result.
        float* const image = secondResult.holding<float>(first);
        // Neighbouring floats are 64 apart at this size, while the other pixels lie below 256, so
        // a sum that includes this pixel loses most of their digits.
        image[50] = 1e9f;
        return image;
    };
    DIGEST(0x18c6695b, qraiCrossCorrValid_NormLevel_32f_C1R(withOutlier(), step, roi, second, step, many, result, step));
    DIGEST(0x9d102132, qraiCrossCorrValid_NormLevel_32f_C1R(withOutlier(), step, roi, second, step, {16, 16}, result, step));
}

TEST(Digests, Distance)
{
    DIGEST(0xa4072303, qraiSqrDistanceValid_Norm_8s32f_C1R(first, step, roi, second, step, few, result, step));
    DIGEST(0x84e9583f, qraiSqrDistanceFull_Norm_32f_C1R(first, step, roi, second, step, many, result, step));
}

TEST(Digests, AbsoluteDifferences)
{
    DIGEST(0x6138855f, qraiSAD_32f_C1R(first, step, roi, second, step, few, result, step, ProximityShapeValid, nullptr));
}

TEST(Digests, ConvolutionOfTwoImages)
{
    DIGEST(0x6ba276d0, qraiConvFull_32f_C1R(first, step, roi, second, step, few, result, step));
    DIGEST(0xa2574771, qraiConvFull_32f_C3R(first, step, roi, second, step, many, result, step));
    // Without negatives in the first image, its sums are larger and cancel less than in the lines
    // above.
    DIGEST(0x22d4e899, qraiConvFull_32f_C1R(positive, step, roi, second, step, many, result, step));
    DIGEST(0xfabc0cd2, qraiConvFull_16s_C3R(first, step, roi, second, step, few, result, step, 100000));
    DIGEST(0x689e9ede, qraiConvValid_32f_AC4R(first, step, roi, second, step, few, result, step));
    DIGEST(0x0380742a, qraiConvValid_16s_C1R(first, step, roi, second, step, many, result, step, 300000));
}
