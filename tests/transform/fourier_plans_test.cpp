/*
 * Checks the sizes that the Fourier functions report and the statuses with which they refuse
 * plans, pointers and steps. Plans are made in two ways: the caller asks for the sizes, provides
 * memory and initialises the plan in it, or the library allocates the plan. Only the second kind
 * may go to the Free functions. Where several arguments are wrong at once, the expected status
 * fixes the order of the checks.
 */
#include <qrai/transform.h>

#include "transform/fourier_plans.hpp"

#include <climits>

using namespace qrai;
using namespace qrai::test;

TEST(FourierPlans, ReportedSizes)
{
    const struct {
        decltype(&qraiFFTGetSize_R_32f) getSize;
        RoiSize extents;
        Reported expected;
    } cases[] = {
        {qraiFFTGetSize_C_32fc, {0, 0}, {320, 0, 128}},
        {qraiFFTGetSize_C_32fc, {13, 6}, {76416 + 896 + 128, 9408 + 64, 64 * 64 + 64}},
        {qraiFFTGetSize_C_32fc, {13, 0}, {76416 + 192 + 128, 9408 + 64, 1088 + 64}},
        {qraiFFTGetSize_R_32f, {6, 6}, {448 + 896 + 128, 0, 64 * 64 + 64}},
        {qraiFFTGetSize_R_32f, {19, 6}, {2388352 + 448 + 896 + 128, 532928 + 64, (16 << 19) + 8256 + 64}},
        {qraiDFTGetSize_C_32fc, {79, 79}, {5376 + 128, 6144 + 64, 64 * 79 + 4352 + 64}},
        {qraiDFTGetSize_R_32f, {96, 17}, {1600 + 832 + 832 + 128, 832 + 256 + 256 + 64, 16 * 96 + 576 + 64}},
    };
    for (const auto& [getSize, extents, expected] : cases) {
        Reported got;
        EXPECT_EQ(getSize(extents.width, extents.height, FFTNormFlagNoDiv, 0, &got.plan, &got.init, &got.buffer), StatusOk);
        EXPECT_EQ(got, expected) << nameOf(extents);
    }
}

TEST(FourierPlans, BufferSizesOfPlans)
{
    int bytes;
    // The temporary that owns the plan's memory lives until the end of the full expression, so the
    // pointer is valid throughout the call.
    EXPECT_EQ(qraiDFTGetBufSize_C_32fc(complexDft({1, 17}, FFTNormFlagNoDiv).plan, &bytes), StatusOk);
    EXPECT_EQ(bytes, 64 * 17 + 256 + 64);

    DFT2DPlan_C_32fc* allocated;
    ASSERT_EQ(qraiDFTInitAlloc_C_32fc(&allocated, 1, 17, FFTNormFlagNoDiv, 0), StatusOk);
    EXPECT_EQ(qraiDFTGetBufSize_C_32fc(allocated, &bytes), StatusOk);
    // This is 56 bytes less than for the plan of the same size in the caller's memory; the two
    // ways aren't expected to agree.
    EXPECT_EQ(bytes, 64 * 17 + 200 + 64);
    EXPECT_EQ(qraiDFTFree_C_32fc(allocated), StatusOk);

    FFT2DPlan_R_32s* ofIntegers;
    ASSERT_EQ(qraiFFTInitAlloc_R_32s(&ofIntegers, 3, 2, FFTNormFlagNoDiv, 0), StatusOk);
    EXPECT_EQ(qraiFFTGetBufSize_R_32s(ofIntegers, &bytes), StatusOk);
    EXPECT_EQ(bytes, (16 * 4 + 4) * 8 + (64 * 4 + 64) + 64);
    EXPECT_EQ(qraiFFTFree_R_32s(ofIntegers), StatusOk);
}

// A size query refuses a plan whose tables wouldn't fit the size that it reports.
TEST(FourierPlans, EveryPlanFitsItsSize)
{
    Reported sizes;
    const auto fits = [&](auto getSize, int x, int y) {
        return !getSize(x, y, FFTNormFlagNoDiv, 0, &sizes.plan, &sizes.init, &sizes.buffer);
    };
    // Every n is tried up to 9000; from there the step is 98, and at 90000 it's 971, near 1 % of
    // n, which bounds the number of plans.
    for (int n = 1; n < 1 << 23; n += 1 + n / 9000 * 97)
        for (const auto getSize : {qraiDFTGetSize_R_32f, qraiDFTGetSize_C_32fc})
            ASSERT_TRUE(fits(getSize, n, 1) && fits(getSize, 1, n) && fits(getSize, n, n)) << n;
    for (int y = 0; y <= 24; ++y)
        for (int x = 0; x <= 27; ++x) {
            EXPECT_TRUE(fits(qraiFFTGetSize_C_32fc, x, y)) << x << ", " << y;
            EXPECT_EQ(fits(qraiFFTGetSize_R_32f, x, y), x < 27) << x << ", " << y;
        }
}

TEST(FourierPlans, RefusedPlans)
{
    // Flag 8 is accepted; 3, 0 and 16 aren't. An order out of range outranks a bad flag, but order
    // 29 passes that first check: with flag 3 the flag is reported, with flag 8 the order. The
    // width 1 << 29 makes even the DFT functions report an order.
    const struct {
        bool fft;
        RoiSize extents;
        int flag;
        StatusCode status;
    } cases[] = {
        {true, {-1, 3}, 3, StatusFFTOrderBad},
        {true, {31, 3}, 3, StatusFFTOrderBad},
        {true, {29, 3}, 3, StatusNormFlagBad},
        {true, {29, 3}, 8, StatusFFTOrderBad},
        {true, {3, INT_MIN}, 8, StatusFFTOrderBad},
        {true, {3, 25}, 8, StatusFFTOrderBad},  // the buffer would have 2^31 bytes
        {true, {3, 3}, 0, StatusNormFlagBad},
        {false, {0, 3}, 3, StatusBadSize},
        {false, {3, INT_MIN}, 3, StatusBadSize},
        {false, {1, 1}, 16, StatusNormFlagBad},
        {false, {INT_MAX, 1}, 8, StatusBadSize},
        {false, {33554467, 1}, 8, StatusBadSize},  // a prime whose plan would have more than 2^31 bytes
        {false, {1, 1 << 25}, 8, StatusBadSize},
        {false, {1 << 29, 1}, 8, StatusFFTOrderBad},
    };
    for (const auto& [fft, extents, flag, status] : cases) {
        const auto [x, y] = extents;
        SCOPED_TRACE(nameOf(extents));
        Reported sizes;
        EXPECT_EQ((fft ? qraiFFTGetSize_R_32f : qraiDFTGetSize_R_32f)(x, y, flag, 0, &sizes.plan, &sizes.init, &sizes.buffer), status);
        EXPECT_EQ(sizes, Reported{});
        // One byte is enough as long as the functions refuse before they write to the plan.
        uint8_t memory[1];
        FFT2DPlan_C_32fc* fftPlan = reinterpret_cast<FFT2DPlan_C_32fc*>(memory);
        DFT2DPlan_C_32fc* dftPlan = reinterpret_cast<DFT2DPlan_C_32fc*>(memory);
        EXPECT_EQ(fft ? qraiFFTInit_C_32fc(x, y, flag, 0, fftPlan, memory) : qraiDFTInit_C_32fc(x, y, flag, 0, dftPlan, memory), status);
        EXPECT_EQ(fft ? qraiFFTInitAlloc_C_32fc(&fftPlan, x, y, flag, 0) : qraiDFTInitAlloc_C_32fc(&dftPlan, x, y, flag, 0), status);
    }

    // The float copy of so many pixels has 2^31 bytes.
    FFT2DPlan_R_32s* fftPlan;
    // Both calls ask for 2^27 pixels at 16 bytes each, one byte more than the largest int. The FFT
    // reports this as a bad order, the DFT as a bad size.
    DFT2DPlan_R_32s* dftPlan;
    EXPECT_EQ(qraiFFTInitAlloc_R_32s(&fftPlan, 14, 13, FFTNormFlagNoDiv, 0), StatusFFTOrderBad);
    EXPECT_EQ(qraiDFTInitAlloc_R_32s(&dftPlan, 1 << 14, 1 << 13, FFTNormFlagNoDiv, 0), StatusBadSize);
}

TEST(FourierPlans, NullPointersInTheirOrder)
{
    int bytes;
    EXPECT_EQ(qraiFFTGetSize_R_32f(-1, 0, 8, 0, &bytes, nullptr, &bytes), StatusNullPointer);
    EXPECT_EQ(qraiFFTInitAlloc_R_32f(nullptr, -1, 0, 8, 0), StatusNullPointer);
    // Initialising in place, the FFT checks the order's range first and then the pointers, ahead
    // of the flag and the size limit, as order 29 with flag 3 shows. The DFT puts the pointers
    // ahead of its sizes.
    EXPECT_EQ(qraiFFTInit_R_32f(-1, 0, 8, 0, nullptr, nullptr), StatusFFTOrderBad);
    EXPECT_EQ(qraiFFTInit_R_32f(29, 0, 3, 0, nullptr, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiDFTInit_R_32f(0, 0, 8, 0, nullptr, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiFFTFree_R_32f(nullptr), StatusNullPointer);
    EXPECT_EQ(qraiFFTGetBufSize_R_32f(nullptr, &bytes), StatusNullPointer);

    // The init buffer may only be null if its size is 0.
    std::vector<uint8_t> memory(1 << 16);
    // The pairs stand on both sides of the limit: orders of 10 and a length of 15 need no init
    // buffer, order 11 and length 17 do.
    EXPECT_EQ(qraiFFTInit_R_32f(10, 10, 8, 0, reinterpret_cast<FFT2DPlan_R_32f*>(memory.data()), nullptr), StatusOk);
    EXPECT_EQ(qraiFFTInit_R_32f(0, 11, 8, 0, reinterpret_cast<FFT2DPlan_R_32f*>(memory.data()), nullptr), StatusNullPointer);
    EXPECT_EQ(qraiDFTInit_R_32f(15, 64, 8, 0, reinterpret_cast<DFT2DPlan_R_32f*>(memory.data()), nullptr), StatusOk);
    EXPECT_EQ(qraiDFTInit_R_32f(17, 64, 8, 0, reinterpret_cast<DFT2DPlan_R_32f*>(memory.data()), nullptr), StatusNullPointer);
}

TEST(FourierPlans, APlanServesOnlyItsKind)
{
    const auto real = realFft({1, 1}, FFTNormFlagNoDiv);
    float image[4] = {};
    int bytes;
    EXPECT_EQ(qraiFFTFwd_RToPack_32f_C1R(image, 0, image, 8, nullptr, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiFFTFwd_RToPack_32f_C1R(image, 0, nullptr, 8, real.plan, nullptr), StatusNullPointer);
    // A row of 2 floats takes 8 bytes; the steps 0 and -8 are refused alike.
    EXPECT_EQ(qraiFFTFwd_RToPack_32f_C1R(image, 0, image, 8, real.plan, nullptr), StatusBadStep);
    EXPECT_EQ(qraiFFTInv_PackToR_32f_C1R(image, 8, image, -8, real.plan, nullptr), StatusBadStep);
    // The kind of the plan is checked even before the image pointer, which is null here.
    EXPECT_EQ(qraiFFTFwd_CToC_32fc_C1IR(nullptr, 0, reinterpret_cast<FFT2DPlan_C_32fc*>(real.plan), nullptr), StatusContextMismatch);
    EXPECT_EQ(qraiDFTFwd_RToPack_32f_C1IR(image, 8, reinterpret_cast<DFT2DPlan_R_32f*>(real.plan), nullptr), StatusContextMismatch);
    EXPECT_EQ(qraiFFTGetBufSize_R_32s(reinterpret_cast<FFT2DPlan_R_32s*>(real.plan), &bytes), StatusContextMismatch);

    // The caller's memory isn't the library's to free.
    EXPECT_EQ(qraiFFTFree_R_32f(real.plan), StatusContextMismatch);
    // The refused release has to leave the plan usable, and the transform also accepts null in
    // place of its buffer.
    EXPECT_EQ(qraiFFTFwd_RToPack_32f_C1IR(image, 8, real.plan, nullptr), StatusOk);
}
