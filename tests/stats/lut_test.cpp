/*
 * Checks the functions that map pixels through a curve given by levels and values, as steps, lines
 * or cubics. exactValue evaluates the curve in long double, isRounded decides whether a result is
 * close enough to it, and compareWithReference applies both to each form, once into a separate
 * image and once in place. The tests after that use short pixel lists with known answers for
 * rounding, saturation, unordered levels, float bits and argument checks.
 */
#include <qrai/stats.h>

#include "support/images.hpp"

#include <cmath>

using namespace qrai;
using namespace qrai::test;

namespace {

template <class T> using Level = std::conditional_t<std::is_floating_point_v<T>, float, int32_t>;
template <class T> using Lists = const Level<T>* const*;

/// What lies between two levels: a constant, or the line or the cubic through so many points.
enum Curve { Steps = 1, Lines = 2, Cubics = 4 };

template <class T> struct Form {
    const char* name;
    Layout layout;
    Curve curve;
    StatusCode (*apart)(const T*, int, T*, int, RoiSize, Lists<T> values, Lists<T> levels, const int* levelCounts);
    StatusCode (*inPlace)(T*, int, RoiSize, Lists<T> values, Lists<T> levels, const int* levelCounts);
};

// The lambdas turn the lists for the channels into what each layout takes. FORMS below calls this
// once per curve, so an entry such as LUT_Linear_8u_C3 carries the curve its results are judged
// by.
#define FORM(operation, curve, tag, layout) \
    {#operation "_" #tag "_" #layout, layout, curve, \
     [](auto src, int srcStep, auto dst, int dstStep, RoiSize roi, Lists<t_##tag> values, Lists<t_##tag> levels, const int* levelCounts) { \
         return qrai##operation##_##tag##_##layout##R(src, srcStep, dst, dstStep, roi, each<layout>(values), each<layout>(levels), \
                                                      each<layout>(levelCounts)); \
     }, \
     [](auto srcDst, int step, RoiSize roi, Lists<t_##tag> values, Lists<t_##tag> levels, const int* levelCounts) { \
         return qrai##operation##_##tag##_##layout##IR(srcDst, step, roi, each<layout>(values), each<layout>(levels), \
                                                       each<layout>(levelCounts)); \
     }},
#define FORMS(tag, layout) FORM(LUT, Steps, tag, layout) FORM(LUT_Linear, Lines, tag, layout) FORM(LUT_Cubic, Cubics, tag, layout)
#define ALL_LAYOUTS(tag) \
    { \
        C1_C3_C4_AC4(FORMS, tag) \
    }

/// The polynomial through the points around the interval that holds x, as exactly as can be computed.
template <class Value> long double exactValue(Curve curve, Value x, const std::vector<Value>& values, const std::vector<Value>& levels)
{
    const int n = int(levels.size());
    // k ends as the number of levels before the first one above x. At 0 or n no interval holds x
    // and the pixel stays, so a pixel equal to the last level stays too.
    int k = 0;
    while (k < n && levels[k] <= x) ++k;
    if (k == 0 || k == n) return x;
    // The enum value is the number of points used. A cubic takes two on each side of x, shifted at
    // the ends: with n = 5 and k = 4, first is clamped from 2 to 1. This needs at least four
    // levels.
    const int first = curve == Cubics ? std::clamp(k - 2, 0, n - 4) : k - 1;
    long double sum = 0;
    // Each value is weighted by a product that is 1 at its own level and 0 at the others, so equal
    // levels would divide by zero. With a single point the product is empty and the value itself
    // remains.
    for (int i = first; i < first + curve; ++i) {
        long double term = values[i];
        for (int j = first; j < first + curve; ++j)
            if (j != i) term *= ((long double)x - levels[j]) / ((long double)levels[i] - levels[j]);
        sum += term;
    }
    return sum;
}

/// Whether a result is the exact value, rounded to the nearest element. Next to a half, both neighbours are.
template <class T> bool isRounded(T result, long double exact)
{
    if constexpr (std::is_floating_point_v<T>) return std::abs(result - exact) <= 1e-4L * (1 + std::abs(exact));
    // Halves go up, and the clamp comes before the conversion, as a value outside the range of T
    // can't be converted. An exact 2.5 is tried as 2.499999 and 2.500001, so 2 and 3 both pass.
    const auto rounded = [&](long double value) {
        return T(std::clamp<long double>(std::floor(value + 0.5L), std::numeric_limits<T>::min(), std::numeric_limits<T>::max()));
    };
    return result == rounded(exact - 1e-6L) || result == rounded(exact + 1e-6L);
}

template <class T> void compareWithReference(std::initializer_list<Form<T>> forms)
{
    Random random;
    for (const Form<T>& form : forms)
        for (int round = 0; round < 6; ++round) {
            SCOPED_TRACE(form.name);
            // Every other image is too large for a search among 16-bit values.
            const int width = round % 2 ? random.between(3300, 3400) : random.between(1, 60), elements = form.layout.elements;
            const auto src = TestImage<T>(width, 2, elements, random.between(0, 5)).randomise(random);
            auto dst = TestImage<T>(width, 2, elements, random.between(0, 5)).randomise(random);
            auto inPlace = src;
            const auto before = dst;

            std::vector<Level<T>> values[4], levels[4];
            const Level<T>*valueLists[4], *levelLists[4];
            int levelCounts[4];
            for (int c = 0; c < form.layout.processed; ++c) {
                // A curve needs as many levels as it takes points, and steps need two to have an
                // interval.
                levelCounts[c] = random.between(std::max<int>(form.curve, 2), 20);
                levels[c] = {Level<T>(random.between(-100, 100))};
                while (int(levels[c].size()) < levelCounts[c])
                    levels[c].push_back(levels[c].back() + random.between(1, sizeof(T) == 2 ? 9000 : 40));
                for (int k = 0; k < levelCounts[c]; ++k) values[c].push_back(random.value<T>());
                if (round >= 4 || (round >= 2 && c < form.layout.processed - 1)) {
                    // One curve for all channels, or for all but the last.
                    levels[c] = levels[0];
                    values[c] = values[0];
                    levelCounts[c] = levelCounts[0];
                }
                valueLists[c] = values[c].data(), levelLists[c] = levels[c].data();
            }
            ASSERT_EQ(form.apart(src.data(), src.step, dst.data(), dst.step, src.size(), valueLists, levelLists, levelCounts), StatusOk);
            ASSERT_EQ(form.inPlace(inPlace.data(), inPlace.step, src.size(), valueLists, levelLists, levelCounts), StatusOk);
            auto want = before, wantInPlace = src;
            for (int y = 0; y < 2; ++y)
                for (int x = 0; x < width; ++x)
                    for (int c = 0; c < form.layout.processed; ++c) {
                        // The result goes into both expected images and is then judged by itself.
                        // The comparisons of whole images below thus show that the in-place form
                        // agrees and that unprocessed channels are unchanged.
                        const T result = want.at(x, y, c) = wantInPlace.at(x, y, c) = dst.at(x, y, c);
                        const long double exact = exactValue<Level<T>>(form.curve, src.at(x, y, c), values[c], levels[c]);
                        ASSERT_TRUE(isRounded(result, exact)) << +src.at(x, y, c) << " becomes " << +result << ", not " << exact;
                    }
            ASSERT_TRUE(identical(dst, want));
            ASSERT_TRUE(identical(inPlace, wantInPlace));
        }
}

// Makes a function that maps one row in place and returns it. It takes the levels before the
// values, while the library takes the values first.
#define SINGLE(operation, tag) \
    [](std::vector<Level<t_##tag>> levels, std::vector<Level<t_##tag>> values, std::vector<t_##tag> pixels) { \
        EXPECT_EQ( \
            qrai##operation##_##tag##_C1IR(pixels.data(), 1, {int(pixels.size()), 1}, values.data(), levels.data(), int(levels.size())), \
            StatusOk); \
        return pixels; \
    }
template <class... T> std::vector<uint8_t> bytes(T... value) { return {uint8_t(value)...}; }
template <class... T> std::vector<int16_t> words(T... value) { return {int16_t(value)...}; }

}  // namespace

TEST(LUT, EveryFormFollowsItsCurve)
{
    compareWithReference<uint8_t>(ALL_LAYOUTS(8u));
    compareWithReference<uint16_t>(ALL_LAYOUTS(16u));
    compareWithReference<int16_t>(ALL_LAYOUTS(16s));
    compareWithReference<float>(ALL_LAYOUTS(32f));
}

TEST(LUT, Steps)
{
    const auto map = SINGLE(LUT, 8u);
    // 10 to 19 take 99, while 20 ends the interval and stays, so the last value, 1, is not used.
    EXPECT_EQ(map({10, 20}, {99, 1}, bytes(9, 10, 19, 20)), bytes(9, 99, 99, 20));
    // The interval from 5 to 5 is empty, so 5 and 8 take -3, which is clamped to 0 as 300 is to
    // 255.
    EXPECT_EQ(map({0, 5, 5, 9}, {300, 2, -3, 4}, bytes(4, 5, 8, 9)), bytes(255, 0, 0, 9));
    EXPECT_EQ(map({-10, 300}, {7, 0}, bytes(0, 255)), bytes(7, 7));
    EXPECT_EQ(map({1000, 2000}, {7, 0}, bytes(0, 255)), bytes(0, 255));
}

TEST(LUT, LinesAreRoundedHalfUp)
{
    const auto map = SINGLE(LUT_Linear, 8u);
    EXPECT_EQ(map({10, 20}, {100, 200}, bytes(5, 10, 15, 19, 20, 255)), bytes(5, 100, 150, 190, 20, 255));
    // 128 * 255 / 256 is 127.5 and goes up to 128; 255 * 255 / 256 is about 254.004 and becomes
    // 254.
    EXPECT_EQ(map({0, 256}, {0, 255}, bytes(128, 255)), bytes(128, 254));
    EXPECT_EQ(map({-100, 100, 300}, {0, 100, 255}, bytes(0, 99, 100, 255)), bytes(50, 100, 100, 220));
    EXPECT_EQ(map({0, 255, 300, 400}, {0, 255, 100, 50}, bytes(255)), bytes(255));
    const auto map16 = SINGLE(LUT_Linear, 16s);
    // Half up also holds below zero: -1.5 becomes -1 and -4.5 becomes -4. The 4 is the last level
    // and stays.
    EXPECT_EQ(map16({0, 4}, {0, -6}, words(1, 2, 3, 4)), words(-1, -3, -4, 4));
    EXPECT_EQ(map16({INT32_MIN, INT32_MAX}, {INT32_MIN, INT32_MAX}, words(-32768, -1, 0, 32767)), words(-32768, -1, 0, 32767));
}

TEST(LUT, CubicsGoThroughTheirPointsAndNeedFour)
{
    const auto map = SINGLE(LUT_Cubic, 16s);
    EXPECT_EQ(map({0, 10, 20, 30}, {0, 10, 20, 30}, words(-1, 0, 7, 13, 29, 30)), words(-1, 0, 7, 13, 29, 30));
    // At 30 the cubic swings far over its points to about 190800, which is clamped to 32767.
    EXPECT_EQ(map({0, 3, 10, 50}, {9, -5, 32000, 32000}, words(0, 3, 10, 30)), words(9, -5, 32000, 32767));
    EXPECT_EQ(map({40000, 50000, 60000, 70000}, {1, 2, 3, 4}, words(-5, 32767)), words(-5, 32767));
    // With fewer in one channel, all are mapped by lines.
    uint8_t pixel[] = {5, 5, 5}, same[] = {5, 5, 5};
    const int levels[] = {0, 10, 20, 30}, values[] = {0, 100, 0, 100}, *levelLists[] = {levels, levels, levels},
              *valueLists[] = {values, values, values};
    // The third channel has three levels, so 5 is mapped halfway along the line from 0 to 100 in
    // all channels. With four everywhere, the cubic gives 0.9375 * 100 + 0.0625 * 100 = 100.
    const int levelCounts[] = {4, 4, 3};
    EXPECT_EQ(qraiLUT_Cubic_8u_C3IR(pixel, 3, {1, 1}, valueLists, levelLists, levelCounts), StatusOk);
    EXPECT_EQ(bytes(pixel[0], pixel[1], pixel[2]), bytes(50, 50, 50));
    const int enough[] = {4, 4, 4};
    EXPECT_EQ(qraiLUT_Cubic_8u_C3IR(same, 3, {1, 1}, valueLists, levelLists, enough), StatusOk);
    EXPECT_EQ(same[0], 100);
}

TEST(LUT, LevelsOutOfOrder)
{
    // For integers the last interval decides, and what isn't below the last level stays; for floats the first interval does.
    EXPECT_EQ(SINGLE(LUT_Linear, 8u)({0, 200, 100}, {0, 100, 0}, bytes(50, 99, 100, 150)), bytes(25, 50, 100, 150));
    EXPECT_EQ(SINGLE(LUT_Linear, 16s)({0, 200, 100}, {0, 100, 0}, words(50, 99, 100, 150)), words(25, 50, 100, 150));
    // 150 lies in the first interval, from 0 to 200, and becomes 75. As an integer it stays 150
    // above, since the last level is 100.
    EXPECT_EQ(SINGLE(LUT_Linear, 32f)({0, 200, 100}, {0, 100, 0}, {50, 150, 250}), (std::vector<float>{25, 75, 250}));
    // Repeated levels leave the cubic undefined, but nothing else.
    EXPECT_EQ(SINGLE(LUT_Cubic, 16s)({0, 5, 5, 9}, {1, 2, 3, 4}, words(-1, 2, 9)).back(), 9);
}

TEST(LUT, FloatsThatStayKeepTheirBits)
{
    // The patterns are held as integers, since == on floats would reject an unchanged NaN and
    // accept 0 for -0. None of the four lies between the levels 1 and 4.
    const uint32_t pixels[] = {0x7FA12345, 0xFFC00001, 0x7F800000, 0x80000000};  // two NaNs, infinity, -0
    const float levels[] = {1, 2, 3, 4}, values[] = {5, 6, 7, 8};
    const auto source = reinterpret_cast<const float*>(pixels);
    uint32_t result[4];
    const auto target = reinterpret_cast<float*>(result);
    for (auto map : {qraiLUT_32f_C1R, qraiLUT_Linear_32f_C1R, qraiLUT_Cubic_32f_C1R}) {
        EXPECT_EQ(map(source, 16, target, 16, {4, 1}, values, levels, 4), StatusOk);
        EXPECT_TRUE(std::equal(pixels, pixels + 4, result));
    }
    // No interval ends at a NaN.
    EXPECT_EQ(SINGLE(LUT, 32f)({0, 1, NAN, 3}, {7, 8, 9, 10}, {0.5, 1.5, 2.5}), (std::vector<float>{7, 1.5, 2.5}));
}

TEST(LUT, WrongArgumentsDecideTheStatusInOrder)
{
    uint8_t image[4] = {};
    // few has one level in the second channel, which is reported before the null list of the
    // third; both come before the size and the step.
    const int list[] = {0, 1}, *lists[] = {list, list, nullptr, list}, few[] = {2, 1, 2, 2}, good[] = {2, 2, 2, 2};
    EXPECT_EQ(qraiLUT_8u_C1R(image, 0, image, 0, {0, 1}, nullptr, list, 1), StatusNullPointer);
    EXPECT_EQ(qraiLUT_Linear_8u_C1R(image, 0, image, 0, {0, 1}, list, list, 1), StatusBadSize);
    EXPECT_EQ(qraiLUT_Cubic_8u_C1R(image, 1, image, 0, {1, 1}, list, list, 1), StatusBadStep);
    EXPECT_EQ(qraiLUT_8u_C1R(image, 1, image, 1, {1, 1}, list, list, INT32_MIN), StatusLutLevelsBad);
    EXPECT_EQ(qraiLUT_Cubic_8u_C4IR(image, 0, {0, 1}, lists, lists, few), StatusLutLevelsBad);
    EXPECT_EQ(qraiLUT_8u_C4IR(image, 0, {0, 1}, lists, lists, good), StatusNullPointer);
    lists[2] = list;
    EXPECT_EQ(qraiLUT_8u_C4IR(image, 0, {0, 1}, lists, lists, good), StatusBadSize);
    EXPECT_EQ(qraiLUT_8u_C4IR(image, 0, {1, 1}, lists, lists, good), StatusBadStep);
}
