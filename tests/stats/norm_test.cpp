/*
 * Compares norms of an image, of a difference and of a difference relative to its second image
 * with a plain reference. Macros paste function names into tables of forms, and
 * compareWithReference runs each form on random images and demands exactly equal doubles. The
 * reference therefore has to copy the way totals are split and when the root is taken, not just
 * the formula. Separate tests fix extreme values, wide images, NaNs, zero references and the order
 * of argument checks.
 */
#include <qrai/stats.h>

#include "support/images.hpp"

#include <cmath>

using namespace qrai;
using namespace qrai::test;

namespace {

enum Norm { Inf, L1, L2 };

// One row of the test table: three functions of the same norm, pixel type and layout. The pointers
// have no hint parameter, so functions with a hint need a wrapper.
template <class T> struct Form {
    Norm norm;
    Layout layout;
    StatusCode (*ofImage)(const T*, int, RoiSize, double*);
    StatusCode (*ofDifference)(const T*, int, const T*, int, RoiSize, double*);
    StatusCode (*relative)(const T*, int, const T*, int, RoiSize, double*);
};

// The argument norm serves both as enumerator and as part of the names: PLAIN(L1, 8u, C3) yields
// qraiNorm_L1_8u_C3R and its Diff and Rel counterparts.
#define PLAIN(norm, tag, layout) \
    { \
        norm, layout, qraiNorm_##norm##_##tag##_##layout##R, qraiNormDiff_##norm##_##tag##_##layout##R, \
            qraiNormRel_##norm##_##tag##_##layout##R \
    }
// These functions take a hint as last argument. Lambdas without captures convert to the pointers
// in Form and pass 1, 2 and -3, values that must not alter the result.
#define HINTED(norm, tag, layout) \
    { \
        norm, layout, \
            [](auto a, int as, RoiSize roi, double* result) { return qraiNorm_##norm##_##tag##_##layout##R(a, as, roi, result, 1); }, \
            [](auto a, int as, auto b, int bs, RoiSize roi, double* result) { \
                return qraiNormDiff_##norm##_##tag##_##layout##R(a, as, b, bs, roi, result, 2); \
            }, \
            [](auto a, int as, auto b, int bs, RoiSize roi, double* result) { \
                return qraiNormRel_##norm##_##tag##_##layout##R(a, as, b, bs, roi, result, -3); \
            } \
    }
#define LAYOUTS(form, norm, tag) form(norm, tag, C1), form(norm, tag, C3), form(norm, tag, C4), form(norm, tag, AC4)
// Inf goes through PLAIN even when form is HINTED, because its functions take no hint for floats
// either. Three norms in four layouts make 12 forms.
#define NORMS(form, tag) \
    { \
        LAYOUTS(PLAIN, Inf, tag), LAYOUTS(form, L1, tag), LAYOUTS(form, L2, tag) \
    }

/// What a norm of channel c is the root of. Sums of floats depend on their order: some norms of C1 images have a total for
/// the even and one for the odd columns.
template <class T> double total(Norm norm, const TestImage<T>& a, const TestImage<T>* b, int c, bool evenAndOdd)
{
    double total[2] = {};
    for (int y = 0; y < a.height; ++y)
        for (int x = 0; x < a.width; ++x) {
            // Both pixels become double before the subtraction, so a uint8_t 3 - 5 gives distance
            // 2 and int16_t extremes do not overflow. Without b the distance is measured from 0.
            const double distance = std::abs(double(a.at(x, y, c)) - (b ? double(b->at(x, y, c)) : 0));
            // With evenAndOdd, columns 0, 2, 4 go to the first total and 1, 3, 5 to the second;
            // otherwise the second stays 0 and does not affect the outcome.
            double& t = total[evenAndOdd ? x % 2 : 0];
            if (norm == Inf) t = std::max(t, distance);
            else t += norm == L1 ? distance : distance * distance;
        }
    return norm == Inf ? std::max(total[0], total[1]) : total[0] + total[1];
}

double root(Norm norm, double total) { return norm == L2 ? std::sqrt(total) : total; }

template <class T> void compareWithReference(const std::vector<Form<T>>& forms)
{
    Random random;
    for (const Form<T>& form : forms)
        for (int round = 0; round < 10; ++round) {
            const int width = random.between(1, 300), height = random.between(1, 5), elements = form.layout.elements;
            const auto a = TestImage<T>(width, height, elements, random.between(0, 1) * 5).randomise(random);
            const auto b = TestImage<T>(width, height, elements, random.between(0, 1) * 3).randomise(random);
            double norm[5], difference[5], relative[5];
            // A marker 7 sits just behind the last result of each array. The sum 21 at the end of
            // the round shows that no function wrote beyond its channels.
            norm[form.layout.processed] = difference[form.layout.processed] = relative[form.layout.processed] = 7;
            ASSERT_EQ(form.ofImage(b.data(), b.step, b.size(), norm), StatusOk);
            ASSERT_EQ(form.ofDifference(a.data(), a.step, b.data(), b.step, a.size(), difference), StatusOk);
            // A single channel with norm 0 changes the status and leaves all channels undivided.
            const bool zero = std::any_of(norm, norm + form.layout.processed, [](double n) { return n == 0; });
            ASSERT_EQ(form.relative(a.data(), a.step, b.data(), b.step, a.size(), relative), zero ? StatusDivisionByZeroElement : StatusOk);

            SCOPED_TRACE(testing::Message() << "norm " << form.norm << ", " << elements << " elements, " << width << " x " << height);
            for (int c = 0; c < form.layout.processed; ++c) {
                const bool one = form.layout == C1;
                ASSERT_EQ(norm[c], root(form.norm, total<T>(form.norm, b, nullptr, c, one)));
                // C1 differences use two totals for L1 but a single one for L2, whereas the norm
                // of one C1 image is split for L2 as well.
                ASSERT_EQ(difference[c], root(form.norm, total<T>(form.norm, a, &b, c, one && form.norm != L2)));
                // Several channels divide the finished norms. C1 instead divides the totals, each
                // summed in one run, and takes the root last: sqrt(a / b) can differ from sqrt(a)
                // / sqrt(b) in the last bit.
                if (zero) ASSERT_EQ(relative[c], difference[c]);
                else if (!one) ASSERT_EQ(relative[c], difference[c] / norm[c]);
                else
                    ASSERT_EQ(relative[c],
                              root(form.norm, total<T>(form.norm, a, &b, c, false) / total<T>(form.norm, b, nullptr, c, false)));
            }
            ASSERT_EQ(norm[form.layout.processed] + difference[form.layout.processed] + relative[form.layout.processed], 21);
        }
}

}  // namespace

TEST(Norm, EveryFormComputesWhatItsNameSays)
{
    compareWithReference<uint8_t>(NORMS(PLAIN, 8u));
    compareWithReference<uint16_t>(NORMS(PLAIN, 16u));
    compareWithReference<int16_t>(NORMS(PLAIN, 16s));
    compareWithReference<float>(NORMS(HINTED, 32f));
}

TEST(Norm, EndsOfTheRange)
{
    // The magnitude of the lowest value does not fit its own type. The widest 16s difference,
    // 32767 + 32768 = 65535, has the square 4294836225, too large for a signed 32-bit integer.
    const int16_t low = -32768, high = 32767;
    const int32_t lowest = INT32_MIN;
    double result;
    EXPECT_EQ(qraiNorm_Inf_16s_C1R(&low, 2, {1, 1}, &result), StatusOk);
    EXPECT_EQ(result, 32768);
    EXPECT_EQ(qraiNorm_Inf_32s_C1R(&lowest, 4, {1, 1}, &result), StatusOk);
    EXPECT_EQ(result, 2147483648);
    EXPECT_EQ(qraiNormDiff_L2_16s_C1R(&high, 2, &low, 2, {1, 1}, &result), StatusOk);
    EXPECT_EQ(result, 65535);
    EXPECT_EQ(qraiNormRel_Inf_16s_C1R(&high, 2, &low, 2, {1, 1}, &result), StatusOk);
    EXPECT_EQ(result, 65535. / 32768);
}

TEST(Norm, AWide8uImageIsMeasuredInStripes)
{
    const std::vector<uint8_t> ones(40000, 1);
    // The row splits into 32768 and 7232 columns. Each stripe gets its own root, and the squares
    // of these are added again, so rounding shows: the plain sum 40000 would give exactly 200.
    const double first = std::sqrt(32768), second = std::sqrt(40000 - 32768);
    double result;
    EXPECT_EQ(qraiNorm_L2_8u_C1R(ones.data(), 40000, {40000, 1}, &result), StatusOk);
    EXPECT_EQ(result, std::sqrt(first * first + second * second));
    EXPECT_NE(result, 200) << "the last bits tell the stripes";
}

TEST(Norm, SumsOfFloatsHaveOneTotalOrTwo)
{
    // Split by columns, the totals are 2^53 and 1 + 1 = 2, together 2^53 + 2. In a single total
    // each 1 is lost to rounding, so the relative form ends at 2^53, undivided because its
    // reference is 0.
    const float pixels[] = {0x1p53f, 1, 0, 1}, zeros[4] = {};  // a total that holds 2^53 has no room for 1, but for 2
    double result;
    EXPECT_EQ(qraiNorm_L1_32f_C1R(pixels, 16, {4, 1}, &result, 0), StatusOk);
    EXPECT_EQ(result, 0x1p53 + 2);
    EXPECT_EQ(qraiNormDiff_L1_32f_C1R(pixels, 16, zeros, 16, {4, 1}, &result, 0), StatusOk);
    EXPECT_EQ(result, 0x1p53 + 2);
    EXPECT_EQ(qraiNormRel_L1_32f_C1R(pixels, 16, zeros, 16, {4, 1}, &result, 0), StatusDivisionByZeroElement);
    EXPECT_EQ(result, 0x1p53);
}

TEST(Norm, NaNsAndInfinities)
{
    const float nan = NAN, inf = INFINITY;
    const float nans[] = {nan, nan, nan}, some[] = {1, nan, -inf}, infinities[] = {inf, inf, inf};
    double result;
    // The Inf norm passes over NaNs, so an image of nothing else measures 0. Sums do not: inf -
    // inf is NaN and spoils the whole L1 total.
    EXPECT_EQ(qraiNorm_Inf_32f_C1R(nans, 12, {3, 1}, &result), StatusOk);
    EXPECT_EQ(result, 0);
    EXPECT_EQ(qraiNorm_Inf_32f_C1R(some, 12, {3, 1}, &result), StatusOk);
    EXPECT_EQ(result, inf);
    EXPECT_EQ(qraiNormDiff_Inf_32f_C1R(infinities, 12, some, 12, {2, 1}, &result), StatusOk);
    EXPECT_EQ(result, inf);
    EXPECT_EQ(qraiNormDiff_L1_32f_C1R(infinities, 12, infinities, 12, {3, 1}, &result, 0), StatusOk);
    EXPECT_TRUE(std::isnan(result));
    // The NaN reference has Inf norm 0 and so counts as a division by zero. The L1 norm of the
    // same reference is NaN, which is not 0, so that call reports StatusOk.
    EXPECT_EQ(qraiNormRel_Inf_32f_C1R(some, 12, nans, 12, {3, 1}, &result), StatusDivisionByZeroElement);
    EXPECT_EQ(result, 0);
    EXPECT_EQ(qraiNormRel_L1_32f_C1R(some, 12, nans, 12, {3, 1}, &result, 0), StatusOk);
    EXPECT_TRUE(std::isnan(result));
}

TEST(Norm, OneZeroReferenceLeavesAllChannelsUndivided)
{
    // The differences are 2, 2 and 5. The middle channel proves the rule, since dividing by its
    // norm 2 would give 1.
    const uint8_t a[] = {3, 4, 5}, b[] = {1, 2, 0};
    double result[3];
    EXPECT_EQ(qraiNormRel_L1_8u_C3R(a, 3, b, 3, {1, 1}, result), StatusDivisionByZeroElement);
    EXPECT_EQ(std::vector<double>(result, result + 3), (std::vector<double>{2, 2, 5}));
}

TEST(Norm, WrongArgumentsDecideTheStatusInOrder)
{
    const uint8_t byte = 1;
    const uint16_t word = 1;
    double result = 7;
    // For 8u images pointers are judged first, then sizes, then steps.
    EXPECT_EQ(qraiNorm_Inf_8u_C1R(nullptr, 0, {0, 1}, &result), StatusNullPointer);
    EXPECT_EQ(qraiNorm_Inf_8u_C1R(&byte, 0, {0, 1}, &result), StatusBadSize);
    EXPECT_EQ(qraiNorm_Inf_8u_C1R(&byte, 0, {1, 1}, &result), StatusBadStep);
    EXPECT_EQ(qraiNormDiff_L1_8u_C1R(&byte, 1, &byte, -1, {1, 1}, &result), StatusBadStep);
    // 16u images: steps before sizes; the L1 norm of one image has its step checked before the pointers.
    EXPECT_EQ(qraiNorm_Inf_16u_C1R(&word, 0, {0, 1}, &result), StatusBadStep);
    EXPECT_EQ(qraiNorm_L2_16u_C1R(nullptr, 0, {0, 1}, &result), StatusNullPointer);
    EXPECT_EQ(qraiNorm_L1_16u_C1R(nullptr, 0, {0, 1}, &result), StatusBadStep);
    // The early step check of the L1 norm does not extend to differences: here the null pointer
    // wins over the second step of 0.
    EXPECT_EQ(qraiNormDiff_L1_16u_C1R(nullptr, 2, &word, 0, {0, 1}, &result), StatusNullPointer);
    EXPECT_EQ(qraiNormRel_L1_16u_C1R(&word, 2, &word, 0, {0, 1}, &result), StatusBadStep);
    EXPECT_EQ(qraiNormRel_L1_16u_C1R(&word, 2, &word, 2, {1, 0}, &result), StatusBadSize);
    // None of the refused calls has touched the result.
    EXPECT_EQ(result, 7);
}
