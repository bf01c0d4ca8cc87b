/*
 * Compares sums and means of several element types and layouts with plain loops over random
 * images, for exact equality. The loops therefore copy the order in which the library adds and the
 * way it divides. Separate tests cover totals beyond 32 bits, the order of float additions and
 * wrong arguments.
 */
#include <qrai/stats.h>

#include "support/images.hpp"

using namespace qrai;
using namespace qrai::test;

namespace {

// The sum and the mean of one layout, brought to one signature so that a single loop can run
// integer and float forms.
template <class T> struct Form {
    Layout layout;
    StatusCode (*sum)(const T*, int, RoiSize, double*);
    StatusCode (*mean)(const T*, int, RoiSize, double*);
};

#define INTEGER(tag, layout) \
    { \
        layout, qraiSum_##tag##_##layout##R, qraiMean_##tag##_##layout##R \
    }
// The float functions take an additional last argument. The lambdas capture nothing, so they
// convert to the plain function pointers of Form.
#define FLOAT(tag, layout) \
    { \
        layout, [](auto src, int step, RoiSize roi, double* sum) { return qraiSum_##tag##_##layout##R(src, step, roi, sum, 77); }, \
            [](auto src, int step, RoiSize roi, double* mean) { return qraiMean_##tag##_##layout##R(src, step, roi, mean, -1); } \
    }
#define ALL_LAYOUTS(form, tag) \
    { \
        form(tag, C1), form(tag, C3), form(tag, C4), form(tag, AC4) \
    }

template <class T> void compareWithReference(const std::vector<Form<T>>& forms)
{
    Random random;
    for (const Form<T>& form : forms)
        for (int round = 0; round < 20; ++round) {
            // Rows lie either directly behind each other or with a gap, so a function that ignores
            // the step is caught.
            const int width = random.between(1, 300), height = random.between(1, 9), gap = random.between(0, 1) * 7;
            const auto src = TestImage<T>(width, height, form.layout.elements, gap).randomise(random);
            double want[4] = {}, odd = 0;
            for (int y = 0; y < src.height; ++y)
                for (int x = 0; x < src.width; ++x)
                    for (int c = 0; c < form.layout.processed; ++c) (form.layout == C1 && x % 2 ? odd : want[c]) += src.at(x, y, c);
            want[0] += odd;

            SCOPED_TRACE(testing::Message() << form.layout.elements << " elements, " << src.width << " x " << src.height);
            // There is room for four channels and one more element, which must keep its 7.
            double sum[5] = {7, 7, 7, 7, 7}, mean[5] = {7, 7, 7, 7, 7};
            ASSERT_EQ(form.sum(src.data(), src.step, src.size(), sum), StatusOk);
            ASSERT_EQ(form.mean(src.data(), src.step, src.size(), mean), StatusOk);
            const double pixels = src.width * src.height;
            for (int c = 0; c < form.layout.processed; ++c) {
                ASSERT_EQ(sum[c], want[c]);
                // One channel is divided, several are multiplied by the reciprocal. The two can
                // differ in the last bit: 49 / 49 is 1, but 49 * (1 / 49.0) is just below 1.
                ASSERT_EQ(mean[c], form.layout == C1 ? want[c] / pixels : want[c] * (1 / pixels));
            }
            ASSERT_EQ(sum[form.layout.processed], 7);
            ASSERT_EQ(mean[form.layout.processed], 7);
        }
}

}  // namespace

TEST(SumAndMean, EveryFormComputesWhatItsNameSays)
{
    compareWithReference<uint8_t>(ALL_LAYOUTS(INTEGER, 8u));
    compareWithReference<uint16_t>(ALL_LAYOUTS(INTEGER, 16u));
    compareWithReference<int16_t>(ALL_LAYOUTS(INTEGER, 16s));
    compareWithReference<float>(ALL_LAYOUTS(FLOAT, 32f));
}

TEST(SumAndMean, LargestValuesOfLargeImagesStayExact)
{
    // One row that is read again and again.
    const int width = 70000, height = 3000;
    const std::vector<uint8_t> bytes(width, 255);
    const std::vector<uint16_t> words(width, 65535);
    const std::vector<int16_t> lows(width, -32768);
    double sum = 0;
    EXPECT_EQ(qraiSum_8u_C1R(bytes.data(), 0, {width, height}, &sum), StatusOk);
    // The product starts with a double, as the same product in int would overflow.
    EXPECT_EQ(sum, 255.0 * width * height);
    EXPECT_EQ(qraiSum_16u_C1R(words.data(), 0, {width, height}, &sum), StatusOk);
    EXPECT_EQ(sum, 65535.0 * width * height);
    EXPECT_EQ(qraiSum_16s_C1R(lows.data(), 0, {width, height}, &sum), StatusOk);
    EXPECT_EQ(sum, -32768.0 * width * height);
    EXPECT_EQ(qraiMean_8u_C1R(bytes.data(), 0, {width, 40000}, &sum), StatusOk);  // more pixels than an int can count
    EXPECT_EQ(sum, 255);
}

TEST(SumAndMean, FloatsAreAddedInTheirOrder)
{
    // Large numbers swallow small ones until they cancel out. One channel has a total for even and one for odd columns.
    const float pixels[] = {0x1p60f, 1, -0x1p60f, 1};
    const float colours[] = {0x1p60f, 1, 1, 1, 1, 0x1p60f, -0x1p60f, 1, -0x1p60f, 1, 1, 1};
    double sum[3];
    EXPECT_EQ(qraiSum_32f_C1R(pixels, 16, {4, 1}, sum, 0), StatusOk);
    EXPECT_EQ(sum[0], 2);
    // Several channels have one total each. The first runs 0x1p60, 1, -0x1p60, 1 down the rows,
    // loses its first 1 and ends at 1; the second has no large numbers and reaches 4.
    EXPECT_EQ(qraiSum_32f_C3R(colours, 12, {1, 4}, sum, 0), StatusOk);
    EXPECT_EQ(std::vector<double>(sum, sum + 3), (std::vector<double>{1, 4, 1}));
}

TEST(SumAndMean, WrongArguments)
{
    const uint8_t pixel = 1;
    double result = 7;
    // The width of 0 is wrong as well, but the null pointer is reported first.
    EXPECT_EQ(qraiSum_8u_C1R(nullptr, 1, {0, 1}, &result), StatusNullPointer);
    EXPECT_EQ(qraiMean_8u_C1R(&pixel, 1, {0, 1}, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiMean_8u_C1R(&pixel, 1, {1, INT32_MIN}, &result), StatusBadSize);
    EXPECT_EQ(result, 7);
}
