/*
 * Puts marks for missing pixels into the input of many image functions and expects no result to
 * change that usual values leave alone. KEEPS wraps each call in a lambda that keepsToWindows runs
 * repeatedly, ten times for anyMark when it passes: a first run, three usual values and six marks.
 * The conversions of image and result are part of that lambda, so they follow each change of
 * value. Contexts and plans don't depend on the pixels and are made once, before the KEEPS that
 * uses them. The unmarked image serves as second operand, kernel or template.
 */
#include <qrai/qrai.h>

#include "reach/reach.hpp"
#include "resize/prepared.hpp"

#include <array>

using namespace qrai::test;

namespace {

constexpr ImageRect all{0, 0, roi.width, roi.height};

/// A work buffer that is large enough for all of these calls.
uint8_t* buffer()
{
    // The 2 MiB are allocated on first use and shared by all tests, so a call finds there what the
    // one before it left.
    static std::vector<uint8_t> memory(1 << 21);
    return memory.data();
}

/// Makes the whole destination.
template <class T> StatusCode resize(Method method, int channels, RoiSize to)
{
    // T picks both the type of the context and, through the conversions in the next line, that of
    // the pixels, so the two agree.
    const Prepared context(method, roi, to, std::is_same_v<T, double>);
    return makeTile(method, TileCall<T>{channels, image, step, result, step, {0, 0}, to, BorderKindReplicate, buffer()}, context);
}

}  // namespace

TEST(Reach, Elements)
{
    KEEPS(anyMark, qraiAdd_32f_AC4R(image, step, other, step, result, step, roi));
    // A complex pixel takes two elements of the float noise: the marked element 23 of row 16 is
    // the second part of pixel 11.
    KEEPS(anyMark, qraiMul_32fc_C1R(image, step, other, step, result, step, roi));
    // Noise from 1 to 2 rounds to 1 or 2, never to 0, so the bytes written count as results.
    KEEPS(anyMark, qraiConvert_32f8u_C3R(image, step, result, step, roi, RoundModeEven));
    // The region is cut to a square because 131 columns would become 131 rows, and the output has
    // just 67 + 16 = 83 from the start of its region.
    KEEPS(anyMark, qraiTranspose_32f_C1R(image, step, result, step, {67, 67}));
    // The 80 rows with borders still fit into those 83.
    KEEPS(anyMark, qraiCopyWrapBorder_32f_C1R(image, step, roi, result, step, {150, 80}, 6, 9));
}

TEST(Reach, Extremes)
{
    // One number is all there is to compare. The usual values 1.25 and 1.75 leave the minimum of
    // thousands of noisy pixels alone, so a NaN has to as well. A usual value of 0 would reach it
    // and leave nothing to test.
    KEEPS(notANumber, qraiMin_32f_C1R(image, step, roi, result));
    KEEPS(notANumber, qraiMax_32f_C4R(image, step, roi, result));
    // Just one of the outputs is asked for, the others are null: there is one output memory, and
    // its elements are read as one type.
    KEEPS(notANumber, qraiBlockMinMax_32f_C1R(image, step, roi, result, step, nullptr, 0, {20, 8}, nullptr, nullptr));
}

TEST(Reach, LinearFilters)
{
    // The kernel is noise from 1 to 2, so no weight is 0 and each pixel of a window counts in its
    // result.
    KEEPS(anyMark, qraiFilter_32f_C1R(image, step, result, step, roi, other, {5, 4}, {2, 1}));
    KEEPS(anyMark, qraiFilter_32f_C3R(image, step, result, step, roi, other, {4, 11}, {2, 5}));
    KEEPS(anyMark, qraiFilter_64f_C1R(image, step, result, step, roi, other, {5, 4}, {2, 1}, buffer()));
    KEEPS(anyMark, qraiFilterRow_32f_AC4R(image, step, result, step, roi, other, 7, 3));
    KEEPS(anyMark, qraiFilterColumn_32f_C1R(image, step, result, step, roi, other, 7, 3));
    KEEPS(anyMark, qraiFilterGauss_32f_C1R(image, step, result, step, roi, MaskSize5x5));
    KEEPS(anyMark.within(1e-5), qraiFilterLowpass_32f_C3R(image, step, result, step, roi, MaskSize5x5));
    KEEPS(anyMark, qraiFilterSharpen_32f_AC4R(image, step, result, step, roi));
    KEEPS(anyMark, qraiFilterSobelHorizBorder_32f_C1R(image, step, result, step, roi, MaskSize5x5, BorderKindMirror, 0, buffer()));
}

TEST(Reach, BoxFilters)
{
    // A mean of noise lies between 1 and 2, so 1e-5 allows it to move by at most 2e-5.
    KEEPS(anyMark.within(1e-5), qraiFilterBox_32f_C1R(image, step, result, step, roi, {5, 5}, {2, 2}));
    KEEPS(anyMark.within(1e-5), qraiFilterBox_32f_C4R(image, step, result, step, roi, {5, 25}, {2, 12}));
    KEEPS(anyMark.within(1e-5), qraiFilterBox_64f_C1R(image, step, result, step, roi, {21, 3}, {10, 1}));
    KEEPS(anyMark.within(1e-5),
          qraiFilterBoxBorder_32f_C3R(image, step, result, step, roi, {25, 5}, BorderKindReplicate, nullptr, buffer()));
}

TEST(Reach, Wiener)
{
    std::array<float, 4> noise;
    // The level is evaluated within the repeated call, so each run starts with the same four
    // values whatever the last one left in the array. The pointer stays valid because the array
    // outlives the lambda.
    const auto level = [&](float value) {
        noise.fill(value);
        return noise.data();
    };
    KEEPS(anyMarkInRange.within(1e-5), qraiFilterWiener_32f_C1R(image, step, result, step, roi, {5, 5}, {2, 2}, level(0.05f), buffer()));
    KEEPS(anyMarkInRange.within(1e-5), qraiFilterWiener_32f_AC4R(image, step, result, step, roi, {5, 5}, {2, 2}, level(0.05f), buffer()));
    // The tolerance is 500 times that of the calls above, as more of the pixels beyond a window
    // shows in these results.
    KEEPS(anyMarkInRange.within(0.005), qraiFilterWiener_32f_C3R(image, step, result, step, roi, {5, 5}, {2, 2}, level(0), buffer()));
}

TEST(Reach, MediansAndMorphology)
{
    std::vector<uint8_t> mask(15 * 15, 1);
    // With one corner cleared the mask is no full rectangle: 224 of its 225 elements count.
    mask[0] = 0;
    KEEPS(anyMark, qraiFilterMedian_32f_C1R(image, step, result, step, roi, {3, 3}, {1, 1}));
    KEEPS(anyMark, qraiFilterMedian_32f_C3R(image, step, result, step, roi, {5, 5}, {2, 2}, buffer()));
    KEEPS(anyMark, qraiFilterMedian_64f_C1R(image, step, result, step, roi, {7, 9}, {3, 4}, buffer()));
    KEEPS(anyMark, qraiFilterMedianBorder_32f_C1R(image, step, result, step, roi, {15, 15}, BorderKindReplicate, 0, buffer()));
    KEEPS(anyMark, qraiDilate3x3_32f_C3R(image, step, result, step, roi));
    KEEPS(anyMark, qraiErode_32f_C1R(image, step, result, step, roi, mask.data(), {15, 15}, {7, 7}));
    KEEPS(anyMark, qraiFilterMax_32f_AC4R(image, step, result, step, roi, {15, 15}, {7, 7}));
    KEEPS(anyMark, qraiFilterMin_32f_C1R(image, step, result, step, roi, {15, 4}, {7, 2}));
}

TEST(Reach, BilateralFilter)
{
    const GuardedMemory context(4000);
    const int sum = BilateralDistanceSum, border = BorderKindReplicate;
    ASSERT_EQ(qraiFilterBilateralBorderInit(BilateralFilterGauss, roi, 2, DataType32f, 1, sum, 100, 3.3f, context), 0);
    KEEPS(anyMark, qraiFilterBilateralBorder_32f_C1R(image, step, result, step, roi, border, nullptr, context, buffer()));
    // This overwrites the context of the call above, now for three channels and a radius of 1, so
    // each init has to stand right before the call that uses it.
    ASSERT_EQ(qraiFilterBilateralBorderInit(BilateralFilterGauss, roi, 1, DataType32f, 3, sum, 100, 3.3f, context), 0);
    KEEPS(anyMark, qraiFilterBilateralBorder_32f_C3R(image, step, result, step, roi, border, nullptr, context, buffer()));
}

TEST(Reach, Features)
{
    const int mask = MaskSize5x5, border = BorderKindReplicate;
    // Of the possible outputs just one is given memory, since two would be written over each other
    // in the same place.
    KEEPS(anyMark, qraiGradientVectorSobel_32f_C1R(image, step, nullptr, 0, nullptr, 0, result, step, nullptr, 0, roi, mask, NormKindL2,
                                                   border, 0, buffer()));
    KEEPS(anyMark, qraiLBPImage5x5_32f8u_C1R(image, step, result, step, roi, border, 0));

    const HOGConfig config{0, 8, 16, 8, 9, 4.0f, 0.2f, 16, 16};
    const GuardedMemory context(10000);
    ASSERT_EQ(qraiHOGInit(&config, context), 0);
    std::vector<ImagePoint> windows;
    // The windows start 8 pixels apart, 16 to a row: number 37 is at (40, 16), the last at (120,
    // 32). Many are needed, since more than half of the nonzero results must be free of marked
    // pixels.
    for (int i = 0; i < 80; ++i) windows.push_back({i % 16 * 8, i / 16 * 8});
    KEEPS(anyMark, qraiHOG_32f_C1R(image, step, roi, windows.data(), int(windows.size()), result, context, border, 0, buffer()));
}

TEST(Reach, Wavelets)
{
    const float low[] = {0.5f, 0.25f, 0.125f}, high[] = {0.5f, -0.25f};
    WTPlan_32f* plan;
    ASSERT_EQ(qraiWTInvInitAlloc_32f_C1R(&plan, low, 3, 1, high, 2, 0), 0);
    // The marked image takes the place of one of the four bands, and the others are plain noise.
    // Bands of 60 x 35 make an image of 120 x 70, which fits the 83 rows of the output.
    KEEPS(anyMark, qraiWTInv_32f_C1R(other, step, image, step, other, step, other, step, {60, 35}, result, step, plan, buffer()));
    // A failed KEEPS doesn't leave the test, so the plan is freed in that case too.
    qraiWTInvFree_32f_C1R(plan);
}

TEST(Reach, Resizes)
{
    // The sizes and factors avoid weights of 0: only a NaN or an infinity shows that such pixels belong to the window.
    constexpr RoiSize larger{150, 70}, smaller{68, 34}, tiny{22, 17};
    constexpr Method thirds{.interpolation = InterpolationCubicCatmullRom, .b = 1.0f / 3, .c = 1.0f / 3};
    KEEPS(anyMark, resize<float>(linear, 1, larger));
    KEEPS(anyMark, resize<float>(linear, 4, smaller));
    KEEPS(anyMark, resize<double>(linear, 1, larger));
    KEEPS(anyMark, resize<float>(thirds, 3, larger));
    KEEPS(anyMark, resize<float>(lanczos, 1, smaller));
    KEEPS(anyMark, resize<float>(super, 3, smaller));
    KEEPS(anyMark, resize<float>(super, 1, tiny));
    KEEPS(anyMark, resize<float>(antialiased(linear), 3, smaller));
    KEEPS(anyMark, resize<float>(antialiased(lanczos), 1, tiny));
    KEEPS(anyMark, qraiSuperSampling_32f_C1R(image, step, roi, result, step, smaller, buffer()));
    // A ratio just above 1 gives the second pixel a tiny share: the first result covers 0 to 131 /
    // 130, so just 0.0077 of pixel 1.
    KEEPS(anyMark, qraiSuperSampling_32f_AC4R(image, step, roi, result, step, {130, 66}, buffer()));
    // The lambda names image and result itself, so each run converts them again. At a factor of
    // 0.753 the scaled image covers about 99 x 51 pixels of the destination.
    const auto byFactors = [](int kind) {
        return qraiResizeSqrPixel_32f_C3R(image, roi, step, all, result, step, all, 0.753, 0.753, 0.2, 0.3, kind, buffer());
    };
    KEEPS(anyMark, byFactors(InterpolationCubicB05C03));
    KEEPS(anyMark, byFactors(InterpolationSuper));
    KEEPS(anyMark, byFactors(InterpolationLanczos | InterpolationFlagTapList));

    const GuardedMemory context(10000);
    ASSERT_EQ(qraiResampleRowInit_32f(context, ResampleRowFilterCubic, 2, 3), 0);
    KEEPS(anyMark, qraiResampleRow_32f_C1(image, step, result, step, 0, 2 * roi.width, roi.height, context, buffer()));
}

TEST(Reach, Warps)
{
    // All three maps keep the middle about in place, so much of the destination gets pixels of the
    // source: the affine one takes (65, 33) to about (64.8, 34.9), and the divisor of the
    // perspective one is 1.0026 there.
    const double affine[2][3] = {{0.93, -0.21, 11.3}, {0.17, 1.09, -12.1}};
    const double perspective[3][3] = {{0.93, -0.21, 11.3}, {0.17, 1.09, -12.1}, {7e-4, -1.3e-3, 1}};
    const double bilinear[2][4] = {{1.1e-3, 0.93, -0.21, 11.3}, {-7e-4, 0.17, 1.09, -12.1}};
    // In this test linear is a number for the library and hides the Method of that name used for
    // resizes.
    const int linear = InterpolationLinear, lagrange = InterpolationCubicLagrange, smooth = InterpolationFlagSmoothEdgeBlend;
    KEEPS(anyMark, qraiWarpAffine_32f_C1R(image, roi, step, all, result, step, all, affine, linear));
    KEEPS(anyMark, qraiWarpAffine_64f_C1R(image, roi, step, all, result, step, all, affine, lagrange | smooth));
    KEEPS(anyMark, qraiWarpPerspective_32f_C3R(image, roi, step, all, result, step, all, perspective, lagrange));
    KEEPS(anyMark, qraiWarpBilinear_32f_AC4R(image, roi, step, all, result, step, all, bilinear, linear | smooth));

    std::vector<float> xs(roi.height * step / sizeof(float)), ys(xs.size());
    for (int i = 0; i < int(xs.size()); ++i) {
        // Neighbours in the destination come from places 7 columns and 5 rows apart, so a mark
        // reaches scattered results: i = 100 reads (45.3, 31.6). The fractions keep the samples
        // off whole positions, where the outer weights of Lanczos are 0.
        xs[i] = float(i * 7 % roi.width) + 0.3f;
        ys[i] = float(i * 5 % roi.height) + 0.6f;
    }
    KEEPS(anyMark, qraiRemap_32f_C1R(image, roi, step, all, xs.data(), step, ys.data(), step, result, step, roi, InterpolationLanczos));

    const GuardedMemory context(20000), initBuffer(5000);
    const int forward = WarpDirectionForward, border = BorderKindReplicate;
    ASSERT_EQ(qraiWarpAffineLinearInit(roi, roi, DataType32f, affine, forward, 3, border, nullptr, 0, context), 0);
    KEEPS(anyMark, qraiWarpAffineLinear_32f_C3R(image, step, result, step, {0, 0}, roi, context, buffer()));
    // The context of the linear warp is overwritten here, for doubles and one channel. The second
    // memory serves this init alone.
    ASSERT_EQ(qraiWarpAffineCubicInit(roi, roi, DataType64f, affine, forward, 1, 0, 0.5, border, nullptr, 0, context, initBuffer), 0);
    KEEPS(anyMark, qraiWarpAffineCubic_64f_C1R(image, step, result, step, {0, 0}, roi, context, buffer()));
}

TEST(Reach, Matching)
{
    constexpr RoiSize few{5, 4}, many{16, 12};  // summed directly, and through transforms
    const Marks marks = anyMark.within(1e-4);
    for (const RoiSize size : {few, many}) {
        SCOPED_TRACE(size.width);
        KEEPS(marks, qraiCrossCorrValid_NormLevel_32f_C1R(image, step, roi, other, step, size, result, step));
        KEEPS(marks, qraiCrossCorrSame_Norm_32f_C3R(image, step, roi, other, step, size, result, step));
        // A full result is larger than the image: with the 16 x 12 template it has 146 x 78
        // elements, which still fit the 83 rows.
        KEEPS(marks, qraiCrossCorrFull_NormLevel_64f_C1R(image, step, roi, other, step, size, result, step));
        KEEPS(marks, qraiSqrDistanceSame_Norm_32f_AC4R(image, step, roi, other, step, size, result, step));
        KEEPS(marks, qraiSAD_32f_C1R(image, step, roi, other, step, size, result, step, ProximityShapeValid, nullptr));
        KEEPS(marks, qraiCrossCorrValid_32f_C1R(image, step, roi, other, step, size, result, step));
        KEEPS(marks, qraiConvFull_32f_C1R(image, step, roi, other, step, size, result, step));
        KEEPS(marks, qraiConvValid_32f_C3R(image, step, roi, other, step, size, result, step));
    }
}
