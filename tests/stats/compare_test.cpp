/*
 * Checks the masks of comparisons, between two images and between an image and constants, against
 * a definition channel by channel. A Form pairs both functions of a type and layout, macros
 * generate the forms, and compareWithReference runs them over random images with a CompareOp or a
 * tolerance, whose type picks the overload of holds. A mask pixel is 255 if all processed channels
 * hold and 0 otherwise. The other tests cover NaNs, infinities and the order of the argument
 * checks.
 */
#include <qrai/stats.h>

#include "support/images.hpp"

#include <cmath>

using namespace qrai;
using namespace qrai::test;

namespace {

/// What two elements are compared by is a CompareOp or a tolerance.
template <class T> bool holds(int op, T a, T b)
{
    // op is the index, so the order here must be that of the CompareOp values, and op must lie in
    // 0 to 4.
    const bool results[] = {a<b, a <= b, a == b, a >= b, a> b};
    return results[op];
}
// Subtracts in double, as a float difference may round onto the tolerance: 1 and -1e-10 are
// slightly more than 1 apart, but in float the difference would be exactly 1. A NaN in any
// argument makes this false.
bool holds(float tolerance, float a, float b) { return std::abs(double{a} - b) <= tolerance; }

/// A comparison with an image, and with constants.
template <class T, class Criterion> struct Form {
    const char* name;
    Layout layout;
    StatusCode (*images)(const T*, int, const T*, int, uint8_t*, int, RoiSize, Criterion);
    StatusCode (*constants)(const T*, int, const T*, uint8_t*, int, RoiSize, Criterion);
};

// The lambda adapts the function for constants: the C1 form takes the constant by value and C3
// takes a pointer, so each<layout> passes values to suit. It captures nothing and therefore
// converts to the function pointer in Form.
#define FORM(operation, tag, layout) \
    {#operation "_" #tag "_" #layout, layout, qrai##operation##_##tag##_##layout##R, \
     [](auto src, int srcStep, auto values, auto dst, int dstStep, RoiSize roi, auto criterion) { \
         return qrai##operation##C_##tag##_##layout##R(src, srcStep, each<layout>(values), dst, dstStep, roi, criterion); \
     }},
#define RELATION(tag, layout) FORM(Compare, tag, layout)
#define TOLERANCE(tag, layout) FORM(CompareEqualEps, tag, layout)

template <class T, class Criterion>
void compareWithReference(std::initializer_list<Form<T, Criterion>> forms, std::initializer_list<Criterion> criteria)
{
    Random random;
    for (const auto& form : forms)
        for (Criterion criterion : criteria) {
            SCOPED_TRACE(testing::Message() << form.name << ", " << criterion);
            const int width = random.between(1, 900), height = random.between(1, 3), elements = form.layout.elements;
            T values[4];
            for (T& value : values) value = random.value<T>();
            // Many pixels are equal in most channels, or in all.
            const auto a = TestImage<T>(width, height, elements, random.between(0, 5)).randomise(random);
            const auto b = TestImage<T>(width, height, elements, random.between(0, 5)).randomise(random);
            for (int y = 0; y < height; ++y)
                for (int x = 0; x < width; ++x)
                    for (int c = 0; c < elements; ++c) {
                        // b copies from a before a takes the constants, so b keeps the old value
                        // where a changes, and the two comparisons match at different places.
                        if (random.between(0, 5)) b.at(x, y, c) = a.at(x, y, c);
                        if (random.between(0, 1)) a.at(x, y, c) = values[c];
                    }

            auto got = TestImage<uint8_t>(width, height, 1, random.between(0, 5)).randomise(random);
            auto want = got, wantConstants = got;
            for (int y = 0; y < height; ++y)
                for (int x = 0; x < width; ++x) {
                    want.at(x, y) = wantConstants.at(x, y) = 255;
                    // Elements beyond the processed ones, if the layout has such, differ at random
                    // too and must not affect the mask.
                    for (int c = 0; c < form.layout.processed; ++c) {
                        if (!holds(criterion, a.at(x, y, c), b.at(x, y, c))) want.at(x, y) = 0;
                        if (!holds(criterion, a.at(x, y, c), values[c])) wantConstants.at(x, y) = 0;
                    }
                }
            ASSERT_EQ(form.images(a.data(), a.step, b.data(), b.step, got.data(), got.step, got.size(), criterion), StatusOk);
            ASSERT_TRUE(identical(got, want));
            ASSERT_EQ(form.constants(a.data(), a.step, values, got.data(), got.step, got.size(), criterion), StatusOk);
            ASSERT_TRUE(identical(got, wantConstants));
        }
}

}  // namespace

TEST(Compare, EveryFormComparesAllChannels)
{
    compareWithReference<uint8_t, int>({ C1_C3_C4_AC4(RELATION, 8u) }, {0, 1, 2, 3, 4});
    compareWithReference<uint16_t, int>({ C1_C3_C4_AC4(RELATION, 16u) }, {0, 1, 2, 3, 4});
    compareWithReference<int16_t, int>({ C1_C3_C4_AC4(RELATION, 16s) }, {0, 1, 2, 3, 4});
    compareWithReference<float, int>({ C1_C3_C4_AC4(RELATION, 32f) }, {0, 1, 2, 3, 4});
    compareWithReference<float, float>({ C1_C3_C4_AC4(TOLERANCE, 32f) }, {0.0f, -0.0f, 1.0f, 100.0f});
}

TEST(Compare, NothingHoldsForNaNs)
{
    const float nan = NAN, inf = INFINITY;
    struct {
        float a, b;
    } cases[] = {{nan, 1}, {1, nan}, {nan, nan}};
    uint8_t mask = 0;
    for (auto [a, b] : cases) {
        for (int op = CompareOpLess; op <= CompareOpGreater; ++op) {
            // The mask is set to 7 within the argument, so the 0 expected afterwards must have
            // been written by this call.
            EXPECT_EQ(qraiCompare_32f_C1R(&a, 4, &b, 4, &(mask = 7), 1, {1, 1}, op), StatusOk);
            EXPECT_EQ(mask, 0) << a << ", " << b << ", operation " << op;
        }
        qraiCompareEqualEps_32f_C1R(&a, 4, &b, 4, &(mask = 7), 1, {1, 1}, inf);
        EXPECT_EQ(mask, 0);
    }
    // The difference of equal infinities isn't a number either.
    qraiCompareEqualEpsC_32f_C1R(&inf, 4, inf, &(mask = 7), 1, {1, 1}, 1);
    EXPECT_EQ(mask, 0);
    const float one = 1;
    // A NaN tolerance isn't an error, unlike a negative one; it holds for nothing, not even for
    // equal values.
    EXPECT_EQ(qraiCompareEqualEpsC_32f_C1R(&one, 4, one, &(mask = 7), 1, {1, 1}, nan), StatusOk);
    EXPECT_EQ(mask, 0);
    const float zero = 0;
    qraiCompareC_32f_C1R(&zero, 4, -0.0f, &(mask = 7), 1, {1, 1}, CompareOpEq);
    EXPECT_EQ(mask, 255);
}

TEST(Compare, WrongArgumentsDecideTheStatusInOrder)
{
    const uint8_t image[16] = {};
    const float floats[4] = {};
    uint8_t mask = 7;
    // The step, the size and the operation are wrong here too, but the null pointer comes first.
    // The calls below go on down the order: step before size, and size before a negative
    // tolerance.
    EXPECT_EQ(qraiCompare_8u_C1R(image, 0, nullptr, 1, &mask, 1, {0, 1}, 9), StatusNullPointer);
    EXPECT_EQ(qraiCompareC_8u_C3R(image, 0, nullptr, &mask, 1, {0, 1}, 9), StatusNullPointer);
    EXPECT_EQ(qraiCompare_8u_C1R(image, 1, image, 0, &mask, 1, {0, 1}, 9), StatusBadStep);
    EXPECT_EQ(qraiCompareEqualEpsC_32f_C1R(floats, 4, 0, &mask, 1, {0, 1}, -1), StatusBadSize);
    EXPECT_EQ(qraiCompareEqualEpsC_32f_C1R(floats, 4, 0, &mask, 1, {1, 1}, -1e-30f), StatusEpsilonNegative);
    // An unknown operation isn't an error; it writes nothing.
    for (int op : {-1, 5, INT32_MIN, INT32_MAX}) EXPECT_EQ(qraiCompareC_8u_C1R(image, 1, 0, &mask, 1, {1, 1}, op), StatusOk);
    // The calls that failed above must have left the mask alone as well, since it still has its
    // first value.
    EXPECT_EQ(mask, 7);
}
