/*
 * Checks alpha compositing and premultiplication against a slow reference, and against values
 * worked out by hand. The reference is built from times, the rounded product of two values, from
 * which colour and alpha derive a channel for each kind of composition. compare makes random
 * images, calculates what the destination should hold and then makes the call, with the result
 * going to a separate image or over either source. The compare... templates wrap it for each
 * family of functions, and the macros below them instantiate these by type and layout.
 */
#include <qrai/arith.h>

#include "support/images.hpp"

#include <array>
#include <functional>

using namespace qrai;
using namespace qrai::test;

namespace {

// ---------------------------------------------------------------------------------------------------------------------
// The reference
// ---------------------------------------------------------------------------------------------------------------------

template <class T> using Number = std::conditional_t<std::is_floating_point_v<T>, double, int64_t>;
// The value that stands for full opacity: 1 for floats, otherwise the highest value of the type,
// such as 255 or 127.
template <class T> constexpr Number<T> full = std::is_floating_point_v<T> ? 1 : Number<T>(std::numeric_limits<T>::max());

// The product of two values where full<T> counts as one. How integers round depends on the type:
// unsigned ones go down, signed ones of 8 and 16 bits are shifted and so negative ones tend
// downwards, and negative 32-bit ones go towards zero.
template <class T> Number<T> times(Number<T> x, Number<T> y)
{
    if constexpr (std::is_floating_point_v<T>) {
        return x * y;
    } else {
        // Unsigned arithmetic makes the product wrap instead of overflowing. Negative factors come
        // out right once it is converted back to a signed type.
        const uint64_t product = uint64_t(x) * uint64_t(y);
        if (std::is_unsigned_v<T>) return product / full<T>;
        using Wrapped = std::conditional_t<sizeof(T) == 4, int64_t, int32_t>;
        // The width matters for 16 bits, where intermediate values can exceed the type: with B, aB
        // and aA all -32768, x(B, aB) is 32769 and M - aA is 65535, and their product no longer
        // fits an int32_t.
        const Wrapped wrapped = Wrapped(product);
        if (sizeof(T) == 4 && wrapped < 0) return wrapped / full<T>;
        constexpr int bits = std::numeric_limits<T>::digits;
        // Divides by 2^bits - 1 without a division. For 8 bits, 127 * 127 = 16129 gives (16129 +
        // 126 + 1) >> 7 = 127, and -5 * 64 = -320 gives (-320 - 3 + 1) >> 7 = -3.
        return Wrapped(product + (wrapped >> bits) + 1) >> bits;
    }
}

// One colour channel of the result, from the colours A and B and their alphas. The kind is the
// index into the table, so the order of its rows has to match the numbers of the kinds, and a kind
// must lie from 0 to 11.
template <class T> T colour(int kind, Number<T> A, Number<T> aA, Number<T> B, Number<T> aB)
{
    const auto x = times<T>;
    const Number<T> M = full<T>;
    // The last six rows repeat the first six for colours that are already multiplied by their own
    // alphas. Each product is rounded by itself, so regrouping the factors would change the
    // expected values.
    const Number<T> results[] = {x(A, aA) + x(x(B, aB), M - aA),
                                 x(x(A, aA), aB),
                                 x(x(A, aA), M - aB),
                                 x(x(A, aA), aB) + x(x(B, aB), M - aA),
                                 x(x(A, aA), M - aB) + x(x(B, aB), M - aA),
                                 x(A, aA) + x(B, aB),
                                 A + x(B, M - aA),
                                 x(A, aB),
                                 x(A, M - aB),
                                 x(A, aB) + x(B, M - aA),
                                 x(A, M - aB) + x(B, M - aA),
                                 A + B};
    // Integer sums can leave the range of the type and are saturated. Floats stay as they are,
    // even above 1.
    if constexpr (std::is_floating_point_v<T>) return T(results[kind]);
    else return T(std::clamp<int64_t>(results[kind], std::numeric_limits<T>::min(), M));
}

// An alpha is composed like a premultiplied colour that equals its own alpha, hence the shift to
// the last six rows. Atop is the exception, as rounding would lose some of aB there: for bytes
// with aA = 128 and aB = 1, both products, 128 / 255 and 127 / 255, would round down to 0.
template <class T> T alpha(int kind, T aA, T aB) { return kind % 6 == AlphaOpAtop ? aB : colour<T>(kind % 6 + 6, aA, aA, aB, aB); }

// ---------------------------------------------------------------------------------------------------------------------
// Comparisons with it
// ---------------------------------------------------------------------------------------------------------------------

/// Four planes are the quarters of an image, one above the other.
constexpr Layout AP4{1, 0}, AC1 = C1;

/// The arguments for an image in a layout: upside down or not.
template <class T> struct View {
    View(Layout layout, const TestImage<T>& image, bool upsideDown)
        : planar(layout == AP4), roi{image.width, planar ? image.height / 4 : image.height}, step(upsideDown ? -image.step : image.step)
    {
        // Upside down, a plane starts at its last row and the negative step leads back up. With 12
        // rows in four planes, plane 2 starts at row 6, or at row 8 when turned.
        for (int c = 0; c < (planar ? 4 : 1); ++c) planes[c] = image.row(c * roi.height + (upsideDown ? roi.height - 1 : 0));
    }
    T& at(int x, int y, int channel, int elements) const
    {
        return planar ? moveBytes(planes[channel], y * step)[x] : moveBytes(planes[0], y * step)[x * elements + channel];
    }
    // The two conversions let a View be passed straight to functions that take one pointer and to
    // those that take an array of planes; the parameter's type decides which applies.
    operator T*() const { return planes[0]; }
    operator T* const*() const { return planes; }

    bool planar;
    RoiSize roi;
    int step;
    T* planes[4] = {};
};

template <class T> using Pixel = std::array<T, 4>;
template <class T> using Call = std::function<StatusCode(const View<T>& a, const View<T>& b, const View<T>& dst)>;
// Gives the new value of one channel from both whole source pixels and from what the destination
// held before. Channels that the layout lacks are 0 in the pixels.
template <class T> using Expected = std::function<T(int channel, Pixel<T> a, Pixel<T> b, T before)>;

// The image that the result goes to. The values are also indices into the images of compare, where
// the one at Apart is the separate destination.
enum Into { Apart, First, Second };

/// Many pixels of the first image get the key, or most of it, if there is one.
template <class T> void compare(Layout layout, Into into, Random& random, Call<T> call, Expected<T> expected, const T* key = nullptr)
{
    const int channels = layout == AP4 ? 4 : layout.elements, width = random.between(1, 90), rows = layout == AP4 ? 12 : 3;
    const int gap = random.between(0, 1) * random.between(1, 9);
    const auto image = [&](int gap) { return TestImage<T>(width, rows, layout.elements, gap).randomise(random); };
    // Multiples of the gap give the three images different steps, so that a step used for the
    // wrong image shows.
    const TestImage<T> images[] = {image(gap), image(2 * gap), image(3 * gap)};
    // One draw decides for all three, so at most one image is upside down in a comparison, and in
    // some turns none is.
    const auto upsideDown = [turned = random.between(0, 5)](Into which) { return turned == which; };
    const View<T> a(layout, images[First], upsideDown(First)), b(layout, images[Second], upsideDown(Second));
    // The key goes to row 1 alone. Each channel is drawn by itself, so there are also pixels that
    // miss the key by a single channel and must not count as equal to it.
    for (int x = 0; key && x < width; ++x)
        for (int c = 0; c < channels; ++c)
            if (random.between(0, 5)) a.at(x, 1, c, layout.elements) = key[c];

    // Copied after the key has been put in, so that want differs from the destination just where
    // the reference writes.
    const TestImage<T> want = images[into];
    const View<T> wanted(layout, want, upsideDown(into));
    for (int y = 0; y < a.roi.height; ++y)
        for (int x = 0; x < width; ++x) {
            // Sources are read from images while results go to want. So even where the destination
            // is a source, all channels are calculated from the original pixels, including the
            // alpha.
            Pixel<T> first{}, second{};
            for (int c = 0; c < channels; ++c) {
                first[c] = a.at(x, y, c, layout.elements);
                second[c] = b.at(x, y, c, layout.elements);
            }
            for (int c = 0; c < channels; ++c) {
                T& element = wanted.at(x, y, c, layout.elements);
                element = expected(c, first, second, element);
            }
        }
    // This has to come after the reference is finished, since the call may overwrite one of its
    // sources.
    EXPECT_EQ(call(a, b, View<T>(layout, images[into], upsideDown(into))), StatusOk);
    EXPECT_TRUE(identical(images[into], want));
}

// The fourth channel is an alpha in all layouts but C4, where it is treated like the colours.
bool isAlpha(Layout layout, int channel) { return channel == 3 && layout != C4; }

template <class T, class Function> void comparePixelAlphas(const char* name, Layout layout, Function function)
{
    Random random;
    for (int kind = 0; kind < 12; ++kind)
        for (Into into : {Apart, First, Second}) {
            SCOPED_TRACE(testing::Message() << name << ", kind " << kind << ", into " << into);
            compare<T>(
                layout, into, random, [=](auto& a, auto& b, auto& d) { return function(a, a.step, b, b.step, d, d.step, d.roi, kind); },
                [=](int c, Pixel<T> a, Pixel<T> b, T) {
                    // In AC1 the single channel is itself the alpha, so it follows the rule for
                    // alphas and not that for colours.
                    return layout == AC1 || c == 3 ? alpha(kind, a[c], b[c]) : colour<T>(kind, a[c], a[3], b[c], b[3]);
                });
        }
}

template <class T, class Function> void compareConstantAlphas(const char* name, Layout layout, Function function)
{
    Random random;
    for (int kind = 0; kind < 12; ++kind)
        for (Into into : {Apart, First, Second}) {
            const T aA = random.value<T>(), aB = random.value<T>();
            // The plus signs turn 8-bit alphas into ints, which would otherwise be printed as
            // characters.
            SCOPED_TRACE(testing::Message() << name << ", kind " << kind << ", into " << into << ", alphas " << +aA << " and " << +aB);
            compare<T>(
                layout, into, random,
                [=](auto& a, auto& b, auto& d) { return function(a, a.step, aA, b, b.step, aB, d, d.step, d.roi, kind); },
                [=](int c, Pixel<T> a, Pixel<T> b, T before) { return isAlpha(layout, c) ? before : colour<T>(kind, a[c], aA, b[c], aB); });
        }
}

template <class T, class Function, class InPlace>
void comparePremultiplied(const char* name, Layout layout, Function apart, InPlace inPlace)
{
    SCOPED_TRACE(name);
    Random random;
    // The alpha of the source is carried over unchanged, while the colours are multiplied by it.
    const Expected<T> expected = [](int c, Pixel<T> a, Pixel<T>, T) { return c == 3 ? a[3] : T(times<T>(a[c], a[3])); };
    for (int turn = 0; turn < 4; ++turn) {
        compare<T>(
            layout, Apart, random, [=](auto& a, auto&, auto& d) { return apart(a, a.step, d, d.step, d.roi); }, expected);
        compare<T>(
            layout, First, random, [=](auto&, auto&, auto& d) { return inPlace(d, d.step, d.roi); }, expected);
    }
}

template <class T, class Function, class InPlace> void compareScaled(const char* name, Layout layout, Function apart, InPlace inPlace)
{
    SCOPED_TRACE(name);
    Random random;
    // The two ends of the range are tried along with two random alphas.
    for (T aA : {T(0), T(full<T>), T(random.bits()), T(random.bits())}) {
        // Unlike premultiplication by the pixels' alphas, this sets the alpha channel to the
        // constant, whatever the source holds there.
        const Expected<T> expected = [=](int c, Pixel<T> a, Pixel<T>, T) { return isAlpha(layout, c) ? aA : T(times<T>(a[c], aA)); };
        compare<T>(
            layout, Apart, random, [=](auto& a, auto&, auto& d) { return apart(a, a.step, aA, d, d.step, d.roi); }, expected);
        compare<T>(
            layout, First, random, [=](auto&, auto&, auto& d) { return inPlace(aA, d, d.step, d.roi); }, expected);
    }
}

// Composes a single pixel. With one row the steps are never needed, so they can be 0.
template <class T, class Function> T composed(Function function, int kind, T a, T alphaA, T b, T alphaB)
{
    T result = 0;
    EXPECT_EQ(function(&a, 0, alphaA, &b, 0, alphaB, &result, 0, {1, 1}, kind), StatusOk);
    return result;
}

}  // namespace

// PIXEL_ALPHAS(8u, AC4) calls comparePixelAlphas<t_8u> with the label "8u AC4" and
// qraiAlphaComp_8u_AC4R. The semicolon is part of these macros, so that the lists below can put
// their uses side by side.
#define PIXEL_ALPHAS(tag, layout) comparePixelAlphas<t_##tag>(#tag " " #layout, layout, qraiAlphaComp_##tag##_##layout##R);
#define CONSTANT_ALPHAS(tag, layout) compareConstantAlphas<t_##tag>(#tag " " #layout, layout, qraiAlphaCompC_##tag##_##layout##R);
#define PREMULTIPLIED(tag, layout) \
    comparePremultiplied<t_##tag>(#tag " " #layout, layout, qraiAlphaPremul_##tag##_##layout##R, qraiAlphaPremul_##tag##_##layout##IR);
#define SCALED(tag, layout) \
    compareScaled<t_##tag>(#tag " " #layout, layout, qraiAlphaPremulC_##tag##_##layout##R, qraiAlphaPremulC_##tag##_##layout##IR);

// clang-format off
#define UNSIGNED(form, layout) form(8u, layout) form(16u, layout)
#define ALL_TYPES(form, layout) UNSIGNED(form, layout) form(8s, layout) form(16s, layout) form(32u, layout) form(32s, layout) form(32f, layout)
#define MORE_CHANNELS(form) UNSIGNED(form, C3) UNSIGNED(form, C4) UNSIGNED(form, AC4) UNSIGNED(form, AP4)

// AC1 equals C1 as a layout, but needs a name of its own because the macro pastes it into the name
// of the function.
TEST(Alpha, EveryKindWithTheAlphasOfThePixels) { ALL_TYPES(PIXEL_ALPHAS, AC4) ALL_TYPES(PIXEL_ALPHAS, AC1) UNSIGNED(PIXEL_ALPHAS, AP4) }
TEST(Alpha, EveryKindWithConstantAlphas) { ALL_TYPES(CONSTANT_ALPHAS, C1) MORE_CHANNELS(CONSTANT_ALPHAS) }
TEST(Alpha, PremultiplicationByTheAlphasOfThePixels) { UNSIGNED(PREMULTIPLIED, AC4) UNSIGNED(PREMULTIPLIED, AP4) }
TEST(Alpha, PremultiplicationByAConstant) { UNSIGNED(SCALED, C1) MORE_CHANNELS(SCALED) }
// clang-format on

TEST(Alpha, PixelsThatEqualTheKeyShowTheSecondImage)
{
    Random random;
    const Pixel<uint8_t> key = {0, 255, 7, 200};
    // Just the first six kinds: this function refuses kind 6, as the test of wrong arguments
    // shows.
    for (int kind = 0; kind < 6; ++kind)
        for (Into into : {Apart, First, Second}) {
            const uint8_t aA = uint8_t(random.bits()), aB = uint8_t(random.bits());
            const auto call = [&](auto& a, auto& b, auto& d) {
                return qraiAlphaCompColorKey_8u_AC4R(a, a.step, aA, b, b.step, aB, d, d.step, d.roi, key.data(), kind);
            };
            const auto expected = [&](int c, Pixel<uint8_t> a, Pixel<uint8_t> b, uint8_t before) {
                // The alpha channel is left alone even where the key matches. A match needs all
                // four channels, alpha included, and then shows the second image's colour without
                // multiplying it by aB.
                return c == 3 ? before : a == key ? b[c] : colour<uint8_t>(kind, a[c], aA, b[c], aB);
            };
            compare<uint8_t>(AC4, into, random, call, expected, key.data());
        }
}

TEST(Alpha, EveryProductOfBytesIsRoundedDown)
{
    TestImage<uint8_t> pixels(256, 1, 4), got(256, 1, 4), want(256, 1, 4);
    for (int alpha = 0; alpha < 256; ++alpha) {
        for (int x = 0; x < 256; ++x)
            for (int c = 0; c < 4; ++c) {
                // x + c wraps at 256, so each colour channel still meets all 256 values for each
                // alpha.
                pixels.at(x, 0, c) = uint8_t(c == 3 ? alpha : x + c);
                want.at(x, 0, c) = uint8_t(c == 3 ? alpha : pixels.at(x, 0, c) * alpha / 255);
            }
        EXPECT_EQ(qraiAlphaPremul_8u_AC4R(pixels.data(), 0, got.data(), 0, got.size()), StatusOk);
        ASSERT_TRUE(identical(got, want)) << alpha;
        // The constant form is run on the same input in place. It writes the alpha that the pixels
        // already have, so the same expected image serves for both.
        EXPECT_EQ(qraiAlphaPremulC_8u_AC4IR(uint8_t(alpha), pixels.data(), 0, pixels.size()), StatusOk);
        ASSERT_TRUE(identical(pixels, want)) << alpha;
    }
}

TEST(Alpha, KnownPixels)
{
    const Pixel<uint8_t> front = {200, 100, 50, 128};
    // In the first case red is 200 * 128 / 255 = 100 plus 10 * 127 / 255 = 4. In the second, 10 *
    // 64 / 255 = 2 and 2 * 127 / 255 = 0 leave 100, and the alpha is 128 + 64 * 127 / 255 = 159.
    const struct {
        int kind;
        Pixel<uint8_t> back, result;
    } cases[] = {{AlphaOpOver, {10, 20, 30, 255}, {104, 59, 39, 255}},
                 {AlphaOpOver, {10, 20, 30, 64}, {100, 52, 28, 159}},
                 {AlphaOpOverPremul, {10, 20, 30, 255}, {204, 109, 64, 255}},
                 {AlphaOpPlusPremul, {100, 100, 100, 255}, {255, 200, 150, 255}}};
    for (auto [kind, back, result] : cases) {
        // The second source is also the destination, so back holds the result afterwards.
        EXPECT_EQ(qraiAlphaComp_8u_AC4R(front.data(), 4, back.data(), 4, back.data(), 4, {1, 1}, kind), StatusOk);
        EXPECT_EQ(back, result) << kind;
    }
}

TEST(Alpha, NegativeColoursRoundByTheirTypeAndSaturate)
{
    // The exact quotients here are close to -2.5. The 8-bit and 16-bit types go down to -3, the
    // 32-bit one towards zero to -2.
    EXPECT_EQ(composed<int8_t>(qraiAlphaCompC_8s_C1R, AlphaOpInPremul, -5, 0, 0, 64), -3);
    EXPECT_EQ(composed<int16_t>(qraiAlphaCompC_16s_C1R, AlphaOpInPremul, -5, 0, 0, 16384), -3);
    EXPECT_EQ(composed<int32_t>(qraiAlphaCompC_32s_C1R, AlphaOpInPremul, -5, 0, 0, 1 << 30), -2);
    // The sums are one below the lowest value.
    EXPECT_EQ(composed<int8_t>(qraiAlphaCompC_8s_C1R, AlphaOpOver, -128, 100, -128, 127), -128);
    EXPECT_EQ(composed<int16_t>(qraiAlphaCompC_16s_C1R, AlphaOpOver, -32768, 7, -32768, 32767), -32768);
    // This sum is -2^32, twice the lowest value, so it has to saturate instead of wrapping to 0.
    EXPECT_EQ(composed<int32_t>(qraiAlphaCompC_32s_C1R, AlphaOpPlusPremul, INT32_MIN, 0, INT32_MIN, 0), INT32_MIN);
    EXPECT_EQ(composed<float>(qraiAlphaCompC_32f_C1R, AlphaOpPlus, 0.75f, 1, 0.75f, 1), 1.5f);
}

TEST(Alpha, InAndOutWithConstantAlphasDontReadTheSecondImage)
{
    // The second source points just past the only pixel of its image, so reading it would go out
    // of bounds. These kinds can do without it, as B doesn't occur in their formulas.
    TestImage<uint8_t> image(100, 1), nothing(1, 1);
    for (int kind : {AlphaOpIn, AlphaOpOut, AlphaOpInPremul, AlphaOpOutPremul})
        EXPECT_EQ(qraiAlphaCompC_8u_C1R(image.data(), 0, 1, nothing.data() + 1, 0, 2, image.data(), 0, image.size(), kind), StatusOk);
}

TEST(Alpha, WrongArgumentsDecideTheStatusInOrder)
{
    uint8_t bytes[4] = {1, 2, 3, 4};
    uint8_t *const planes[] = {bytes, bytes, bytes, bytes}, *const noAlphas[] = {bytes, bytes, bytes, nullptr};
    // The kind is wrong in each of these calls, so a null pointer and an empty size have to be
    // found before it.
    for (int kind : {-1, 12, INT32_MIN}) {
        EXPECT_EQ(qraiAlphaComp_8u_AC4R(bytes, 4, nullptr, 4, bytes, 4, {0, 1}, kind), StatusNullPointer);
        EXPECT_EQ(qraiAlphaComp_8u_AC1R(bytes, 4, bytes, 4, bytes, 4, {0, 1}, kind), StatusBadSize);
        EXPECT_EQ(qraiAlphaComp_8u_AC4R(bytes, 4, bytes, 4, bytes, 4, {1, 1}, kind), StatusAlphaKindBad);
        EXPECT_EQ(qraiAlphaComp_8u_AC1R(bytes, 4, bytes, 4, bytes, 4, {1, 1}, kind), StatusAlphaKindBad);
        EXPECT_EQ(qraiAlphaComp_8u_AP4R(planes, 4, planes, 4, planes, 4, {1, 1}, kind), StatusAlphaKindBad);
        EXPECT_EQ(qraiAlphaCompC_8u_AP4R(planes, 4, 1, planes, 4, 1, planes, 4, {1, 0}, kind), StatusBadSize);
        EXPECT_EQ(qraiAlphaCompC_8u_AP4R(planes, 4, 1, planes, 4, 1, planes, 4, {1, 1}, kind), StatusAlphaKindBad);
    }
    // A single missing plane counts as a null pointer, even if it is the last one.
    EXPECT_EQ(qraiAlphaComp_8u_AP4R(planes, 4, planes, 4, noAlphas, 4, {1, 1}, 0), StatusNullPointer);
    EXPECT_EQ(qraiAlphaComp_8u_AP4R(nullptr, 4, planes, 4, planes, 4, {1, 1}, 0), StatusNullPointer);
    EXPECT_EQ(qraiAlphaCompC_8u_AP4R(planes, 4, 1, noAlphas, 4, 1, planes, 4, {0, 1}, 0), StatusNullPointer);
    EXPECT_EQ(qraiAlphaPremulC_8u_AP4R(noAlphas, 4, 1, planes, 4, {0, 1}), StatusNullPointer);
    EXPECT_EQ(qraiAlphaPremul_8u_AP4IR(planes, 4, {0, 1}), StatusBadSize);
    EXPECT_EQ(qraiAlphaPremul_8u_AC4IR(nullptr, 4, {0, 1}), StatusNullPointer);
    // A missing key is reported ahead of the empty width and the bad kind.
    EXPECT_EQ(qraiAlphaCompColorKey_8u_AC4R(bytes, 4, 1, bytes, 4, 1, bytes, 4, {0, 1}, nullptr, 6), StatusNullPointer);
    EXPECT_EQ(qraiAlphaCompColorKey_8u_AC4R(bytes, 4, 1, bytes, 4, 1, bytes, 4, {1, 1}, bytes, 6), StatusAlphaKindBad);
    // All these calls failed, and none may have written to the bytes that serve as their
    // destination.
    EXPECT_EQ(std::vector<int>(bytes, bytes + 4), (std::vector<int>{1, 2, 3, 4}));
}
