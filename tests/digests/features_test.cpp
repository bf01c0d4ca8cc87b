/*
 * Pins the bits of gradients and of histograms of oriented gradients, which need working memory
 * from the caller.
 */
#include <qrai/features.h>

#include "digests/digest.hpp"

#include <vector>

using namespace qrai::test;

TEST(Digests, Gradients)
{
    const GuardedMemory buffer(1 << 14);
    // Two of the images are declined with a null pointer and a step of 0. The other two go to
    // separate outputs, and one digest covers both.
    DIGEST(0x04d46392, qraiGradientVectorSobel_8u16s_C1R(first, step, nullptr, 0, nullptr, 0, result, step, secondResult, step, roi,
                                                         MaskSize5x5, NormKindL2, BorderKindReplicate, 0, buffer));
    DIGEST(0xbe807b45, qraiGradientVectorScharr_32f_C3C1R(first, step, nullptr, 0, nullptr, 0, result, step, secondResult, step, roi,
                                                          MaskSize3x3, NormKindL2, BorderKindConst, second, buffer));
    DIGEST(0xb904bcf1, qraiFilterSobel_32f_C1R(first, step, result, step, roi, MaskSize5x5, NormKindL1, BorderKindInMemory, 0, buffer));
}

TEST(Digests, HistogramsOfOrientedGradients)
{
    const HOGConfig config{0, 5, 10, 5, 9, 2.5f, 0.2f, 30, 20};
    const ImagePoint locations[] = {{0, 0}, {5, 5}, {97, 43}};
    const GuardedMemory context(1 << 9), buffer(1 << 17);
    // Both calls below read this context, so the test stops here if it can't be prepared.
    ASSERT_EQ(qraiHOGInit(&config, context), 0);
    DIGEST(0x2caf4e86, qraiHOG_8u32f_C1R(first, step, roi, locations, 3, result, context, BorderKindMirror, 0, buffer));
    DIGEST(0x0e7357b2, qraiHOG_32f_C3R(first, step, roi, locations, 3, result, context, BorderKindConst, second, buffer));
}
