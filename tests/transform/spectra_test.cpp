/*
 * Checks products of spectra held in a packed real form against a plain reference. multiply looks
 * up which elements hold the real and imaginary part of each place, and sumOfProducts forms both
 * parts, scaled and saturated for integers. compare runs the reference and the library on the same
 * random operands, with a separate destination and with one that is also an operand, and demands
 * identical images. Further tests fix hand-computed values and the order of argument errors.
 */
#include <qrai/transform.h>

#include "transform/packed_places.hpp"

#include <array>

using namespace qrai;
using namespace qrai::test;

namespace {

/// a * b + c * d as a pixel.
template <class T> T sumOfProducts(double a, double b, double c, double d, int scale = 0)
{
    if constexpr (std::is_floating_point_v<T>) {
        return T(a * b + c * d);
    } else {
        // The sum is held as its half and its lowest bit, and halved or doubled step by step.
        const int64_t first = int64_t(a) * int64_t(b), second = int64_t(c) * int64_t(d);
        const auto clamped = [](int64_t x) { return std::clamp<int64_t>(x, std::numeric_limits<T>::min(), std::numeric_limits<T>::max()); };
        // Two squares of INT32_MIN add up to 2^63, one more than int64_t holds, so halves are
        // added instead. For 3 and -8 this gives 1 - 4 + 0 = -3, and the odd bit later restores 2
        // * -3 + 1 = -5.
        int64_t value = (first >> 1) + (second >> 1) + (first & second & 1);
        // A half beyond the range of T is still beyond it when clamped and doubled, so the final
        // clamp gives the same result.
        if (scale <= 0) value = 2 * clamped(value) + ((first ^ second) & 1);
        // The first halving is already done, so counting starts at 1. Shifts round down, and 99 of
        // them leave 0 or -1.
        for (int i = 1; i < std::min(scale, 99); ++i) value >>= 1;
        for (int i = 0; i > std::max(scale, -99); --i) value = clamped(2 * value);
        return T(clamped(value));
    }
}

template <class T, class... Scale>
void multiply(Layout layout, bool conjugated, const TestImage<T>& x, const TestImage<T>& y, TestImage<T>& result, Scale... scale)
{
    for (int v = 0; v < x.height; ++v)
        for (int u = 0; u < x.width; ++u)
            for (int channel = 0; channel < layout.processed; ++channel) {
                const PackedPlace place = placeOf(u, v, x.size());
                const auto at = [=](const TestImage<T>& image, ImagePoint point) -> T& { return image.at(point.x, point.y, channel); };
                const double a = at(x, place.re), b = at(x, place.im), c = at(y, place.re), d = (conjugated ? -1.0 : 1.0) * at(y, place.im);
                at(result, place.im) = sumOfProducts<T>(a, d, b, c, scale...);
                // -0.0 times 0 is -0.0, the addend that keeps the sign of a product that is itself
                // -0.0.
                at(result, place.re) = place.real ? sumOfProducts<T>(a, c, -0.0, 0, scale...) : sumOfProducts<T>(a, c, -b, d, scale...);
            }
}

template <class T, class Apart, class InPlace, class... Scale>
void compare(Layout layout, bool conjugated, Apart apart, InPlace inPlace, RoiSize size, Random& random, Scale... scale)
{
    const auto x = randomImage<T>(size, layout.elements, random), y = randomImage<T>(size, layout.elements, random);
    const auto check = [&](const char* form, TestImage<T> got, const TestImage<T>& second, auto call) {
        // Elements that multiply skips, such as channels beyond layout.processed, keep the
        // destination's old content and must survive the call.
        auto want = got;
        multiply(layout, conjugated, x, second, want, scale...);
        EXPECT_EQ(call(got.data(), got.step), StatusOk);
        EXPECT_TRUE(identical(got, want)) << form << ", "
                                          << testing::PrintToString(std::tuple(layout.elements, layout.processed, scale...));
    };
    check("apart", randomImage<T>(size, layout.elements, random), y,
          [&](T* dst, int step) { return apart(x.data(), x.step, y.data(), y.step, dst, step, size, scale...); });
    check("into the first", x, y, [&](T* dst, int step) { return apart(dst, step, y.data(), y.step, dst, step, size, scale...); });
    check("in place", y, y, [&](T* dst, int step) { return inPlace(x.data(), x.step, dst, step, size, scale...); });
    // One image is both operands and the destination, so a pair must be read whole before either
    // half is stored.
    check("squared", x, x, [&](T* dst, int step) { return inPlace(dst, step, dst, step, size, scale...); });
}

/// The product of the values in a pair of columns.
template <class T, class Function> std::array<T, 2> product(Function function, std::array<T, 4> parts, int scale)
{
    // The leading 0 fills the unpaired first column. The step of 1 is shorter than the row but
    // must be accepted.
    const T x[] = {0, parts[0], parts[1]};
    T y[] = {0, parts[2], parts[3]};
    EXPECT_EQ(function(x, 1, y, 1, {3, 1}, scale), StatusOk);
    return {y[1], y[2]};
}

}  // namespace

// These macros take size and random, and INTEGERS also scale, from the scope that expands them.
#define FLOATS(name, conjugated, layout) \
    compare<float>(layout, conjugated, qrai##name##_32f_##layout##R, qrai##name##_32f_##layout##IR, size, random);
#define INTEGERS(tag, layout) \
    compare<t_##tag>(layout, false, qraiMulPack_##tag##_##layout##RSfs, qraiMulPack_##tag##_##layout##IRSfs, size, random, scale);

TEST(Spectra, ProductsOfEverySize)
{
    Random random;
    for (RoiSize size : spectrumSizes()) {
        C1_C3_C4_AC4(FLOATS, MulPack, false)
        C1_C3_C4_AC4(FLOATS, MulPackConj, true)
        const int scale = random.between(12, 32);
        C1_C3_C4_AC4(INTEGERS, 16s)
        C1_C3_C4_AC4(INTEGERS, 32s)
    }
}

TEST(Spectra, ProductsWithEveryScaleFactor)
{
    Random random;
    const RoiSize size = {80, 4};
    for (int scale : {0, 1, 2, 15, 16, 17, 30, 31, 32, 33, 62, 63, 64, INT32_MAX, -1, -3, -15, -16, -17, -31, -32, -33, INT32_MIN}) {
        INTEGERS(16s, C1)
        INTEGERS(32s, C1)
    }
}

TEST(Spectra, KnownIntegerProducts)
{
    using Shorts = std::array<int16_t, 2>;
    using Ints = std::array<int32_t, 2>;
    // 1 + 2i times 3 + 4i is -5 + 10i. A scale of 1 rounds -2.5 down to -3, and -40 saturates both
    // parts.
    for (auto [scale, re, im] : {std::tuple{0, -5, 10}, {1, -3, 5}, {2, -2, 2}, {64, -1, 0}, {-2, -20, 40}, {-40, INT32_MIN, INT32_MAX}})
        EXPECT_EQ(product<int32_t>(qraiMulPack_32s_C1IRSfs, {1, 2, 3, 4}, scale), (Ints{re, im})) << scale;

    // The imaginary part is one more than twice the width can hold.
    for (auto [scale, im] : {std::pair{-1, 32767}, {16, 32767}, {17, 16384}, {31, 1}, {32, 0}})
        EXPECT_EQ(product<int16_t>(qraiMulPack_16s_C1IRSfs, {INT16_MIN, INT16_MIN, INT16_MIN, INT16_MIN}, scale), (Shorts{0, int16_t(im)}));
    for (auto [scale, im] : {std::pair{0, INT32_MAX}, {32, INT32_MAX}, {33, 1 << 30}, {63, 1}, {64, 0}})
        EXPECT_EQ(product<int32_t>(qraiMulPack_32s_C1IRSfs, {INT32_MIN, INT32_MIN, INT32_MIN, INT32_MIN}, scale), (Ints{0, im}));
}

TEST(Spectra, WrongArgumentsDecideTheStatusInOrder)
{
    float values[1] = {};
    // The first call also has a zero step and width, the second a zero width, which fixes the
    // order pointer, step, size.
    EXPECT_EQ(qraiMulPack_32f_C1R(values, 0, values, 4, nullptr, 4, {0, 1}), StatusNullPointer);
    EXPECT_EQ(qraiMulPackConj_32f_C3IR(values, 4, values, 0, {0, 1}), StatusBadStep);
    EXPECT_EQ(qraiMulPack_32f_AC4IR(values, 4, values, 4, {1, 0}), StatusBadSize);
}
