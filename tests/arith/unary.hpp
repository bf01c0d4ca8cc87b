/// Compares the functions of one image with the rule that they follow, for every value that an element can have.
#pragma once

#include "support/images.hpp"

#include <bit>

namespace qrai::test {

/// Any bits: mostly values of extreme size, and often a zero, an infinity or a NaN, which may be a signalling one.
inline float anyFloat(Random& random)
{
    constexpr uint32_t special[] = {0, 0x80000000, 0x7F800000, 0xFF800000, 0x7FC00000, 0xFFC00000, 0x7F800001, 0xFF800001};
    return std::bit_cast<float>(random.between(0, 4) ? random.value<uint32_t>() : special[random.between(0, 7)]);
}

/// The two forms of a function, of one type and layout.
template <class T> struct Function {
    const char* name;
    Layout layout;
    StatusCode (*apart)(const T*, int, T*, int, RoiSize, int);
    StatusCode (*inPlace)(T*, int, RoiSize, int);
};

#define SCALED(name, tag, layout) \
    Function<t_##tag> { #name "_" #tag "_" #layout, layout, qrai##name##_##tag##_##layout##RSfs, qrai##name##_##tag##_##layout##IRSfs }
#define UNSCALED(name, tag, layout) \
    Function<t_##tag> \
    { \
#name "_" #tag "_" #layout, layout, \
        [](auto src, int srcStep, auto dst, int dstStep, RoiSize roi, int) { return qrai##name##_##tag##_##layout##R(src, srcStep, dst, dstStep, roi); }, \
        [](auto image, int step, RoiSize roi, int) { return qrai##name##_##tag##_##layout##IR(image, step, roi); } \
    }

/// rule(x, scale) is what an element becomes; warning(x) is what the function returns because of it. Integer images hold
/// every value that there is, float images any.
template <class T, class Rule, class Warning>
void compareWithRule(std::initializer_list<Function<T>> functions, std::initializer_list<int> scales, Rule rule, Warning warning)
{
    constexpr bool integer = std::is_integral_v<T>;
    static_assert(!integer || sizeof(T) < 4, "there are too many values for one image");
    constexpr int values = integer ? 1 << 8 * (sizeof(T) % 4) : 10000;
    Random random;
    for (int scale : scales) {
        std::vector<T> results;
        if (integer)
            for (int x = 0; x < values; ++x) results.push_back(rule(static_cast<T>(x), scale));
        const auto result = [&](T x) {
            if constexpr (integer) return results[static_cast<std::make_unsigned_t<T>>(x)];
            else return rule(x, scale);
        };
        int next = random.between(0, values - 1);
        const auto nextValue = [&] {
            return integer ? static_cast<T>(next++) : random.between(0, 1) ? random.value<T>() : anyFloat(random);
        };

        for (const Function<T>& function : functions) {
            SCOPED_TRACE(testing::Message() << function.name << ", scale factor " << scale);
            const int elements = function.layout.elements, width = random.between(1, 40) * (values / 256) + 3;
            const int height = (values - 1) / (width * elements) + 1;
            const TestImage<T> src(width, height, elements, random.between(0, 3) * int(sizeof(T)));
            auto got = TestImage<T>(width, height, elements).randomise(random);
            auto want = got;
            auto inPlace = src, wantInPlace = src;
            StatusCode status = StatusOk;
            for (int y = 0; y < height; ++y)
                for (int i = 0; i < width * elements; ++i) {
                    const T x = src.row(y)[i] = inPlace.row(y)[i] = wantInPlace.row(y)[i] = nextValue();
                    if (i % elements >= function.layout.processed) continue;
                    want.row(y)[i] = wantInPlace.row(y)[i] = result(x);
                    if (!status) status = warning(x);
                }
            ASSERT_EQ(function.apart(src.data(), src.step, got.data(), got.step, got.size(), scale), status);
            ASSERT_TRUE(identical(got, want));
            ASSERT_EQ(function.inPlace(inPlace.data(), inPlace.step, inPlace.size(), scale), status);
            ASSERT_TRUE(identical(inPlace, wantInPlace));
        }
    }
}

}  // namespace qrai::test
