/*
 * Pins the bits of filters: free kernels, fixed ones, bilateral filters, medians, boxes and Wiener
 * filters. Input noise serves as image, and in places also as kernel or border colour. Filters
 * that need a context or a buffer get it prepared first, and an ASSERT on most of these steps ends
 * the test before a filter could run on unprepared memory.
 */
#include <qrai/filter.h>

#include "digests/digest.hpp"

#include <vector>

using namespace qrai::test;

TEST(Digests, Convolutions)
{
    // The weights add up to 1, so that results stay near the range of the input. Noise as a
    // kernel, with values up to 256, would drive most integer results to their limits. The same
    // nine serve as a 3 by 3 kernel and as a column.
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
    // The sizes asked for here are used exactly, without any reserve. They hold for this kernel,
    // region and type, so all of these must match in the calls that follow.
    ASSERT_EQ(qraiFilterBorderGetSize({5, 3}, roi, DataType32f, DataType32f, 1, &contextSize, &bufferSize), 0);
    const GuardedMemory context(contextSize), buffer(bufferSize);
    ASSERT_EQ(qraiFilterBorderInit_32f(second, {5, 3}, DataType32f, 1, RoundModeEven, context), 0);
    DIGEST(0xa663e8db, qraiFilterBorder_32f_C1R(first, step, result, step, roi, BorderKindReplicate, second, context, buffer));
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

TEST(Digests, BilateralFiltersAndColourMedians)
{
    const GuardedMemory context(4000), buffer(100000);
    // Prepares the one shared context anew and returns it. As an argument of the filter it is
    // evaluated before the filter runs, so each line finds the radius, type and channels it names.
    // It also runs after the stack was marked, so its own use of the stack counts as well.
    const auto disc = [&](int radius, int dataType, int channels) -> const BilateralContext* {
        qraiFilterBilateralBorderInit(BilateralFilterGauss, roi, radius, dataType, channels, BilateralDistanceSum, 5000, 3.3f, context);
        return context;
    };
    const int border = BorderKindReplicate;
    DIGEST(0xe7e46dfd, qraiFilterBilateralBorder_8u_C1R(first, step, result, step, roi, border, nullptr, disc(1, DataType8u, 1), buffer));
    DIGEST(0x82bd089f, qraiFilterBilateralBorder_8u_C3R(first, step, result, step, roi, border, nullptr, disc(4, DataType8u, 3), buffer));
    DIGEST(0x4f9ff705, qraiFilterBilateralBorder_32f_C1R(first, step, result, step, roi, border, nullptr, disc(2, DataType32f, 1), buffer));
    DIGEST(0x2900e678, qraiFilterBilateralBorder_32f_C3R(first, step, result, step, roi, border, nullptr, disc(3, DataType32f, 3), buffer));

    // This writes another kind of context over the same memory, so it has to follow the lines that
    // use disc.
    ASSERT_EQ(qraiFilterBilateralInit_8u_C1R(BilateralFilterGauss, {9, 5}, 2000, 7.7f, 2, context), 0);
    DIGEST(0x2b0b80fd, qraiFilterBilateral_8u_C1R(first, step, result, step, roi, {9, 5}, context));
    DIGEST(0x4ce9372b, qraiFilterMedianColor_32f_C3R(first, step, result, step, roi, MaskSize5x5));
}

TEST(Digests, BoxFilters)
{
    DIGEST(0xaa4690ae, qraiFilterBox_32f_C1R(first, step, result, step, roi, {5, 9}, {2, 4}));
    DIGEST(0x5e791343, qraiFilterBox_32f_C1R(first, step, result, step, roi, {7, 7}, {3, 3}));
    DIGEST(0x3196fd39, qraiFilterBox_64f_C1R(first, step, result, step, roi, {5, 9}, {2, 4}));
    // The anchor is off centre here: the middle of 21 pixels would be 10, not 2.
    DIGEST(0x050d803d, qraiFilterBox_64f_C1R(first, step, result, step, roi, {21, 3}, {2, 1}));
    DIGEST(0xd394071b, qraiFilterBox_16s_C4R(first, step, result, step, roi, {31, 31}, {15, 15}));

    int bufferSize;
    // The size is asked for the larger case, 31 by 31 with three float channels, and the buffer
    // then also serves the smaller mask and the single channel.
    ASSERT_EQ(qraiFilterBoxBorderGetBufferSize(roi, {31, 31}, DataType32f, 3, &bufferSize), 0);
    std::vector<uint8_t> buffer(bufferSize);
    DIGEST(0xdfff9807, qraiFilterBoxBorder_32f_C3R(first, step, result, step, roi, {31, 4}, BorderKindConst, second, buffer.data()));
    DIGEST(0x57b6fc01, qraiFilterBoxBorder_16u_C1R(first, step, result, step, roi, {31, 31}, BorderKindConst, second, buffer.data()));
}

TEST(Digests, Wiener)
{
    int bufferSize;
    // Asked for the largest mask and channel count, so that one buffer does for all four calls,
    // whose masks are at most 15 by 5.
    ASSERT_EQ(qraiFilterWienerGetBufferSize(roi, {15, 15}, 3, &bufferSize), 0);
    std::vector<uint8_t> buffer(bufferSize);
    // The second output holds zeros when each call starts, because the digest before it cleared
    // it. Whatever is written there becomes part of the digest.
    DIGEST(0x64a271ce, qraiFilterWiener_8u_C1R(first, step, result, step, roi, {5, 5}, {2, 2}, secondResult, buffer.data()));
    DIGEST(0x7bc9dfb2, qraiFilterWiener_16s_C3R(first, step, result, step, roi, {5, 3}, {2, 1}, secondResult, buffer.data()));
    DIGEST(0x3361ab42, qraiFilterWiener_32f_C1R(first, step, result, step, roi, {5, 5}, {2, 2}, secondResult, buffer.data()));
    DIGEST(0x9bedd596, qraiFilterWiener_32f_C3R(first, step, result, step, roi, {15, 3}, {7, 1}, secondResult, buffer.data()));
}
