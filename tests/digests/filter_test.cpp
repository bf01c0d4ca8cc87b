#include <qrai/filter.h>

#include "digests/digest.hpp"

#include <vector>

using namespace qrai::test;

TEST(Digests, Convolutions)
{
    const float weights[] = {0.07f, 0.11f, -0.05f, 0.13f, 0.41f, 0.17f, -0.03f, 0.1f, 0.09f};
    DIGEST(0xcb9c6ffb, qraiFilter_32f_C1R(first, step, result, step, roi, second, {5, 4}, {2, 1}));
    DIGEST(0x04b7d4d9, qraiFilter32f_8u_C3R(first, step, result, step, roi, weights, {3, 3}, {1, 1}));
    DIGEST(0x404e9258, qraiFilter32f_16s_C1R(first, step, result, step, roi, weights, {3, 3}, {1, 1}));
    DIGEST(0xb19f4cac, qraiFilterRow_32f_C3R(first, step, result, step, roi, second, 7, 3));
    DIGEST(0x80ea0f17, qraiFilterRow_64f_C1R(first, step, result, step, roi, second, 7, 3));
    DIGEST(0x77e88983, qraiFilterColumn_32f_C1R(first, step, result, step, roi, second, 7, 3));
    DIGEST(0x1fc12009, qraiFilterColumn32f_8u_C1R(first, step, result, step, roi, weights, 9, 4));
}

TEST(Digests, ConvolutionWithBorder)
{
    int contextSize, bufferSize;
    ASSERT_EQ(qraiFilterBorderGetSize({5, 3}, roi, DataType32f, DataType32f, 1, &contextSize, &bufferSize), 0);
    std::vector<uint8_t> memory(contextSize), buffer(bufferSize);
    const auto context = reinterpret_cast<FilterBorderContext*>(memory.data());
    ASSERT_EQ(qraiFilterBorderInit_32f(second, {5, 3}, DataType32f, 1, RoundModeEven, context), 0);
    DIGEST(0xa663e8db, qraiFilterBorder_32f_C1R(first, step, result, step, roi, BorderKindReplicate, second, context, buffer.data()));
}

TEST(Digests, FixedKernels)
{
    std::vector<uint8_t> buffer(1 << 13);
    DIGEST(0xc6a67726, qraiFilterGauss_32f_C1R(first, step, result, step, roi, MaskSize3x3));
    DIGEST(0x5dbb3140, qraiFilterGauss_32f_C3R(first, step, result, step, roi, MaskSize5x5));
    DIGEST(0xceb4d9ed, qraiFilterLaplace_32f_C1R(first, step, result, step, roi, MaskSize5x5));
    DIGEST(0x00717c6c, qraiFilterLowpass_32f_C1R(first, step, result, step, roi, MaskSize5x5));
    DIGEST(0x527bffd3, qraiFilterSharpen_32f_AC4R(first, step, result, step, roi));
    DIGEST(0xff43af7f, qraiFilterSobelCross_32f_C1R(first, step, result, step, roi, MaskSize5x5));
    DIGEST(0x1c2a237e,
           qraiFilterScharrVertMaskBorder_32f_C1R(first, step, result, step, roi, MaskSize3x3, BorderKindMirror, 0, buffer.data()));
}
