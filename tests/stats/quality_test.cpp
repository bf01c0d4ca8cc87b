/*
 * Checks the quality index against a slow reference calculation and SSIM against values worked out
 * by hand. The reference takes its means from the library's own mean functions and repeats the
 * sums with the same roundings, so the two can be compared for exact equality. The remaining tests
 * pin the result for constant channels and the status that wins when several arguments are wrong
 * at once.
 */
#include <qrai/stats.h>

#include "support/images.hpp"

#include <cmath>

using namespace qrai;
using namespace qrai::test;

namespace {

/// The index by its definition, with the documented roundings: what lies in a float is rounded to one.
template <class T> float expected(const TestImage<T>& a, const TestImage<T>& b, int channel, double meanA, double meanB)
{
    double squaresA = 0;
    float squaresB = 0, products = 0;
    for (int y = 0; y < a.height; ++y) {
        double rowA = 0, rowB = 0, row = 0;
        for (int x = 0; x < a.width; ++x) {
            // The means become floats before the subtraction, so the deviations are float
            // differences. Their products are formed and summed over the row in double.
            const float da = float(a.at(x, y, channel)) - float(meanA), db = float(b.at(x, y, channel)) - float(meanB);
            rowA += double{da} * da, rowB += double{db} * db, row += double{da} * db;
        }
        // Each row total goes through a rounded root and is squared again, which can change its
        // last bits. Adding rowA directly would break the exact match.
        const float normA = float(std::sqrt(rowA)), normB = float(std::sqrt(rowB));
        squaresA += double{normA} * normA;
        // The first image's total stays a double for one element per pixel and is rounded after
        // each row otherwise. The second image's total is rounded in both cases.
        if (a.elements > 1) squaresA = float(squaresA);
        squaresB = float(squaresB + double{normB} * normB);
        products += float(row);
    }
    // Variances and covariance would share the same divisor, which cancels, so the plain sums are
    // enough.
    return float(4 * double{products} * meanA * meanB / ((squaresA + squaresB) * (meanA * meanA + meanB * meanB)));
}

template <class T, class Mean>
void compareWithReference(Layout layout, StatusCode (*index)(const T*, int, const T*, int, RoiSize, float*), Mean mean)
{
    Random random;
    const auto a = TestImage<T>(37, 20, layout.elements, 3).randomise(random),
               b = TestImage<T>(37, 20, layout.elements, 1).randomise(random);
    // About two thirds of the elements are copied from a, so that the images correlate and the
    // index is not merely close to 0.
    for (int y = 0; y < a.height; ++y)
        for (int i = 0; i < a.width * layout.elements; ++i)
            if (random.between(0, 2)) b.row(y)[i] = a.row(y)[i];
    // The 7 behind the last processed channel must survive the call.
    float result[4] = {7, 7, 7, 7};
    ASSERT_EQ(index(a.data(), a.step, b.data(), b.step, a.size(), result), StatusOk);
    double meansA[3], meansB[3];
    mean(a.data(), a.step, a.size(), meansA);
    mean(b.data(), b.step, b.size(), meansB);
    for (int c = 0; c < layout.processed; ++c) EXPECT_EQ(result[c], expected(a, b, c, meansA[c], meansB[c])) << "channel " << c;
    EXPECT_EQ(result[layout.processed], 7);
}

}  // namespace

TEST(QualityIndex, FollowsFromItsDefinition)
{
#define INTEGER(tag, layout) compareWithReference<t_##tag>(layout, qraiQualityIndex_##tag##32f_##layout##R, qraiMean_##tag##_##layout##R);
// The float mean takes one more argument than the integer ones, so a lambda brings it to the
// common signature.
#define FLOAT(tag, layout) \
    compareWithReference<float>(layout, qraiQualityIndex_32f_##layout##R, \
                                [](auto src, int step, RoiSize roi, double* mean) { qraiMean_32f_##layout##R(src, step, roi, mean, 0); });
    C1_C3_AC4(INTEGER, 8u)
    C1_C3_AC4(INTEGER, 16u)
    C1_C3_AC4(FLOAT, 32f)
}

TEST(QualityIndex, IsUndefinedForChannelsThatAreConstantInBothImages)
{
    // Read as two pixels of three channels, the middle channel is 5 and 5. Its index is 0 / 0, a
    // NaN, while the other channels still get their 1.
    const uint8_t varied[6] = {1, 5, 9, 2, 5, 7}, constant[6] = {1, 5, 9, 1, 5, 9};
    float result[3];
    EXPECT_EQ(qraiQualityIndex_8u32f_C3R(varied, 6, varied, 6, {2, 1}, result), StatusQualityIndexUndefined);
    EXPECT_FLOAT_EQ(result[0], 1);
    EXPECT_TRUE(std::isnan(result[1]));
    EXPECT_FLOAT_EQ(result[2], 1);
    // A single pixel has no variation, so the index is undefined even though the values 1 and 5
    // differ.
    EXPECT_EQ(qraiQualityIndex_8u32f_C1R(varied, 6, constant + 1, 6, {1, 1}, result), StatusQualityIndexUndefined);

    float untouched = 7;
    EXPECT_EQ(qraiQualityIndex_8u32f_C1R(varied, 0, varied, 6, {0, 1}, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiQualityIndex_8u32f_C1R(varied, 0, varied, 6, {0, 1}, &untouched), StatusBadSize);
    EXPECT_EQ(qraiQualityIndex_8u32f_C1R(varied, 0, varied, 6, {1, 1}, &untouched), StatusBadStep);
    EXPECT_EQ(untouched, 7);
}

TEST(SSIM, ComparesLocalStatistics)
{
    // Two pixels: equal statistics, and different ones.
    const float x[2] = {3, 3}, y[2] = {3, 4}, xx[2] = {10, 10}, yy[2] = {10, 18}, xy[2] = {10, 11};
    // With means 3 and 4 the covariance is 11 - 12 = -1 and the variances are 1 and 2, so this is
    // 24.5 * -1.75 / (25.5 * 3.25), about -0.517.
    const double second = (2 * 3 * 4 + 0.5) * (2 * (11 - 12) + 0.25) / ((9 + 16 + 0.5) * ((10 - 9) + (18 - 16) + 0.25));
    for (int mode : {0, 1, 2}) {
        float result[2];
        ASSERT_EQ(qraiSSIM_32f_C1R(x, 8, y, 8, xx, 8, yy, 8, xy, 8, result, 8, {2, 1}, 0.5f, 0.25f, mode), StatusOk);
        EXPECT_EQ(result[0], 1);
        EXPECT_FLOAT_EQ(result[1], float(second));
    }
}

TEST(SSIM, WrongArgumentsDecideTheStatusInOrder)
{
    const float image[2] = {}, epsilon = std::numeric_limits<float>::epsilon(), more = 2 * epsilon;
    float result[2];
    // The parameter called mean is passed as the fifth input, where the test above passes xy.
    const auto ssim = [&](const float* mean, int step, int width, float k1, float k2, int mode) {
        return qraiSSIM_32f_C1R(image, 8, image, 8, image, 8, image, 8, mean, step, result, 8, {width, 1}, k1, k2, mode);
    };
    EXPECT_EQ(ssim(nullptr, 0, 0, 0, 0, 3), StatusNullPointer);
    EXPECT_EQ(ssim(image, 0, 0, 0, 0, 3), StatusBadSize);
    EXPECT_EQ(ssim(image, 0, 1, 0, 0, 3), StatusBadStep);
    // Epsilon itself is refused for either constant, and twice epsilon is accepted.
    EXPECT_EQ(ssim(image, 8, 1, epsilon, more, 0), StatusBadArgument);
    EXPECT_EQ(ssim(image, 8, 1, more, epsilon, 0), StatusBadArgument);
    EXPECT_EQ(ssim(image, 8, 1, more, more, 3), StatusBadArgument);
    EXPECT_EQ(ssim(image, 8, 1, more, more, 2), StatusOk);
}
