/*
 * Checks the functions that find the lowest and highest elements, alone, in pairs or with their
 * positions, against a plain search. For each form and round, compareWithReference fills a random
 * image, runs all five functions and requires the bits and positions that best finds in each
 * processed channel. Small images with known answers then cover NaNs beside infinities, and bad
 * arguments.
 */
#include <qrai/stats.h>

#include "support/images.hpp"

#include <cmath>

using namespace qrai;
using namespace qrai::test;

namespace {

template <class T> struct Form {
    Layout layout;
    StatusCode (*min)(const T*, int, RoiSize, T*);
    StatusCode (*max)(const T*, int, RoiSize, T*);
    StatusCode (*minMax)(const T*, int, RoiSize, T*, T*);
    StatusCode (*minIndx)(const T*, int, RoiSize, T*, int32_t*, int32_t*);
    StatusCode (*maxIndx)(const T*, int, RoiSize, T*, int32_t*, int32_t*);
};

// The entries must follow the order of the members of Form. min and max have the same type, so
// swapped ones would still compile.
#define FORM(tag, layout) \
    { \
        layout, qraiMin_##tag##_##layout##R, qraiMax_##tag##_##layout##R, qraiMinMax_##tag##_##layout##R, qraiMinIndx_##tag##_##layout##R, \
            qraiMaxIndx_##tag##_##layout##R \
    }
#define ALL_LAYOUTS(tag) \
    { \
        FORM(tag, C1), FORM(tag, C3), FORM(tag, C4), FORM(tag, AC4) \
    }

/// The first of the best pixels. A NaN only stays where there is nothing else.
template <class T, class Better> ImagePoint best(const TestImage<T>& image, int c, Better better)
{
    ImagePoint at{0, 0};
    for (int y = 0; y < image.height; ++y)
        for (int x = 0; x < image.width; ++x) {
            const T now = image.at(at.x, at.y, c), next = image.at(x, y, c);
            // A strict comparison keeps the first of equal pixels, and the second condition lets
            // the first number replace a NaN. In {NAN, 5, 3, NAN} with std::less, 5 replaces the
            // NaN, 3 beats 5 and the last NaN changes nothing, so index 2 wins.
            if (better(next, now) || (now != now && next == next)) at = {x, y};
        }
    return at;
}

/// The same bits: zeros have a sign, and a NaN equals itself.
template <class T> bool same(const T& a, const T& b) { return !std::memcmp(&a, &b, sizeof(T)); }

template <class T> void compareWithReference(const std::vector<Form<T>>& forms)
{
    Random random;
    for (const Form<T>& form : forms)
        for (int round = 0; round < 60; ++round) {
            // Some images have several bands of rows, some have many equal elements, some floats are no numbers.
            const bool large = round % 10 == 0;
            // The large rounds 0, 10 and so on up to 50 are even, so they keep their random
            // contents; only odd rounds are rewritten below.
            const int width = random.between(1, large ? 900 : 40), height = random.between(1, large ? 90 : 9);
            const auto image = TestImage<T>(width, height, form.layout.elements, random.between(0, 5)).randomise(random);
            if (round % 2)
                for (int y = 0; y < image.height; ++y)
                    for (int i = 0; i < image.width * image.elements; ++i) {
                        // Rounds 3, 7 and so on draw from 50 up to 60 for many ties. Rounds 1, 5
                        // and so on start at 0, which for floats brings in -0, 0 and, for 2 to 19,
                        // NaN.
                        const int value = random.between(round % 4 == 1 ? 0 : 50, 60);
                        T& element = image.row(y)[i] = T(value);
                        if constexpr (std::is_floating_point_v<T>)
                            element = value == 0 ? -0.f : value == 1 ? 0.f : value < 20 ? NAN : T(value);
                    }

            SCOPED_TRACE(testing::Message() << form.layout.elements << " elements, " << width << " x " << height << ", round " << round);
            T min[4], max[4], both[2][4], first[2][4];
            int32_t x[2][4], y[2][4];
            ASSERT_EQ(form.min(image.data(), image.step, image.size(), min), StatusOk);
            ASSERT_EQ(form.max(image.data(), image.step, image.size(), max), StatusOk);
            ASSERT_EQ(form.minMax(image.data(), image.step, image.size(), both[0], both[1]), StatusOk);
            ASSERT_EQ(form.minIndx(image.data(), image.step, image.size(), first[0], x[0], y[0]), StatusOk);
            ASSERT_EQ(form.maxIndx(image.data(), image.step, image.size(), first[1], x[1], y[1]), StatusOk);
            for (int c = 0; c < form.layout.processed; ++c) {
                const ImagePoint low = best(image, c, std::less<T>{}), high = best(image, c, std::greater<T>{});
                // Reading the value at the found position ties the two together: where -0 and 0
                // are equally low, the sign of the first must come back.
                const T lowest = image.at(low.x, low.y, c), highest = image.at(high.x, high.y, c);
                ASSERT_TRUE(same(min[c], lowest) && same(both[0][c], lowest) && same(first[0][c], lowest));
                ASSERT_TRUE(same(max[c], highest) && same(both[1][c], highest) && same(first[1][c], highest));
                ASSERT_TRUE(x[0][c] == low.x && y[0][c] == low.y && x[1][c] == high.x && y[1][c] == high.y);
            }
        }
}

}  // namespace

TEST(Extrema, EveryFormFindsTheFirstOfTheBest)
{
    compareWithReference<uint8_t>(ALL_LAYOUTS(8u));
    compareWithReference<uint16_t>(ALL_LAYOUTS(16u));
    compareWithReference<int16_t>(ALL_LAYOUTS(16s));
    compareWithReference<float>(ALL_LAYOUTS(32f));
}

TEST(Extrema, NaNsArePassedOverBesideInfinitiesToo)
{
    // minAt and maxAt count row by row, so index 2 is x 0, y 1. In the second image the minimum is
    // infinity at index 1, which a search that starts from infinity and wants something less would
    // never find.
    const struct {
        float pixels[4], min, max;
        int32_t minAt, maxAt;
    } images[] = {
        {{NAN, 5, 3, NAN}, 3, 5, 2, 1},
        {{NAN, INFINITY, NAN, INFINITY}, INFINITY, INFINITY, 1, 1},
        {{NAN, NAN, -INFINITY, INFINITY}, -INFINITY, INFINITY, 2, 3},
        {{NAN, NAN, NAN, NAN}, NAN, NAN, 0, 0},
    };
    for (const auto& image : images) {
        float min, max, both[2];
        int32_t x[2], y[2];
        EXPECT_EQ(qraiMinMax_32f_C1R(image.pixels, 8, {2, 2}, &both[0], &both[1]), StatusOk);
        EXPECT_EQ(qraiMinIndx_32f_C1R(image.pixels, 8, {2, 2}, &min, &x[0], &y[0]), StatusOk);
        EXPECT_EQ(qraiMaxIndx_32f_C1R(image.pixels, 8, {2, 2}, &max, &x[1], &y[1]), StatusOk);
        EXPECT_TRUE(same(min, image.min) && same(both[0], image.min)) << min;
        EXPECT_TRUE(same(max, image.max) && same(both[1], image.max)) << max;
        EXPECT_TRUE(x[0] + 2 * y[0] == image.minAt && x[1] + 2 * y[1] == image.maxAt);
    }
}

TEST(Extrema, WrongArguments)
{
    const uint8_t pixel = 1;
    uint8_t min = 7, max = 7;
    int32_t x = 7;
    EXPECT_EQ(qraiMinMax_8u_C1R(&pixel, 1, {1, 1}, &min, nullptr), StatusNullPointer);
    // The missing output is reported before the width of 0, and the failed calls leave the outputs
    // they did get alone.
    EXPECT_EQ(qraiMinIndx_8u_C1R(&pixel, 1, {0, 1}, &min, &x, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiMax_8u_C1R(&pixel, 1, {1, 0}, &max), StatusBadSize);
    EXPECT_TRUE(min == 7 && max == 7 && x == 7);
}
