/*
 * Fills random images with a value and compares them with loops that set the same channels one by
 * one. Each round does so twice, for the whole image and for the pixels that a mask selects, both
 * starting from the same content. Setting a single channel is tested apart, because there the
 * pointer rather than an argument picks the channel. The last test shows that null pointers are
 * reported before a wrong size.
 */
#include <qrai/exchange.h>

#include "exchange/words.hpp"

using namespace qrai;
using namespace qrai::test;

namespace {

template <class T> struct Form {
    const char* name;
    Layout layout;
    // Takes the value by pointer for all layouts, so that one table type fits functions that
    // expect one value as well as those that expect an array.
    std::function<StatusCode(const T*, T*, int, RoiSize)> set;
    std::function<StatusCode(const T*, T*, int, RoiSize, const uint8_t*, int)> setMasked;
};

// v is an expression evaluated inside the lambdas and refers to their parameter by name, so that
// parameter has to be called value. FORMS passes *value for C1, whose functions take the value
// itself, and the pointer for the others.
#define FORM(tag, layout, v) \
    { \
#tag " " #layout, layout, \
     [](auto value, auto... image) { return onWords(qraiSet_##tag##_##layout##R)(v, image...); }, \
     [](auto value, auto... image) { return onWords(qraiSet_##tag##_##layout##MR)(v, image...); } \
    }
#define FORMS(tag) FORM(tag, C1, *value), FORM(tag, C3, value), FORM(tag, C4, value), FORM(tag, AC4, value)

template <class T> void compareWithReference(const std::vector<Form<T>>& forms)
{
    Random random;
    for (const auto& [name, layout, set, setMasked] : forms)
        for (int round = 0; round < 12; ++round) {
            const int width = random.between(1, 900), height = random.between(1, 3);
            const auto before = TestImage<T>(width, height, layout.elements, random.between(0, 5)).randomise(random);
            const auto mask = randomMask(width, height, random);
            // Four values are drawn for each layout; the reference uses the first layout.processed
            // of them.
            const T value[] = {random.value<T>(), random.value<T>(), random.value<T>(), random.value<T>()};
            // Two pairs, without and with a mask, start from the same image. Whatever a function
            // should leave alone is random content that got and want have in common.
            auto got = before, want = before, gotMasked = before, wantMasked = before;
            for (int y = 0; y < height; ++y)
                for (int x = 0; x < width; ++x)
                    for (int c = 0; c < layout.processed; ++c) {
                        want.at(x, y, c) = value[c];
                        if (mask.at(x, y)) wantMasked.at(x, y, c) = value[c];
                    }
            ASSERT_EQ(set(value, got.data(), got.step, got.size()), StatusOk);
            ASSERT_TRUE(identical(got, want)) << name;
            // gotMasked is a copy of the same image as got, so got.step is its step too.
            ASSERT_EQ(setMasked(value, gotMasked.data(), got.step, got.size(), mask.data(), mask.step), StatusOk);
            ASSERT_TRUE(identical(gotMasked, wantMasked)) << name << " with a mask";
        }
}

/// The pointer chooses the channel.
template <class T> void setChannels(int elements, auto set)
{
    // Each channel gets its own turn: the pointer moves by channel elements, and the function is
    // to write one element of each pixel from there. With three elements and channel 2 those are
    // elements 2, 5, 8 and so on of a row.
    Random random;
    for (int channel = 0; channel < elements; ++channel) {
        const auto before = TestImage<T>(37, 2, elements, 3).randomise(random);
        const T value = random.value<T>();
        auto got = before, want = before;
        for (int y = 0; y < want.height; ++y)
            for (int x = 0; x < want.width; ++x) want.at(x, y, channel) = value;
        ASSERT_EQ(set(value, got.data() + channel, got.step, got.size()), StatusOk);
        ASSERT_TRUE(identical(got, want));
    }
}
// The functions take their value directly, so unlike FORM this needs no lambda around them.
#define SET_CHANNELS(T, tag) \
    setChannels<T>(3, onWords(qraiSet_##tag##_C3CR)); \
    setChannels<T>(4, onWords(qraiSet_##tag##_C4CR))

}  // namespace

TEST(Set, FillsThePixelsAndChannelsOfItsLayout)
{
    compareWithReference<uint8_t>({FORMS(8u)});
    // The two 16-bit tags share a list of uint16_t forms, and the value is drawn as an unsigned
    // word for both.
    compareWithReference<uint16_t>({FORMS(16u), FORMS(16s)});
    compareWithReference<uint32_t>({FORMS(32s), FORMS(32f)});
}

TEST(Set, FillsOneChannel)
{
    SET_CHANNELS(uint8_t, 8u);
    SET_CHANNELS(uint16_t, 16u);
    SET_CHANNELS(uint16_t, 16s);
    SET_CHANNELS(uint32_t, 32s);
    SET_CHANNELS(uint32_t, 32f);
}

TEST(Set, PointersAreCheckedBeforeTheSize)
{
    uint8_t pixels[16] = {};
    // A width of 0 is wrong too, so the pointer status proves the order of the checks. The
    // pointers tested are the image, the array of values and the mask.
    EXPECT_EQ(qraiSet_8u_C1R(1, nullptr, 4, {0, 1}), StatusNullPointer);
    EXPECT_EQ(qraiSet_8u_C3R(nullptr, pixels, 4, {0, 1}), StatusNullPointer);
    EXPECT_EQ(qraiSet_8u_C1MR(1, pixels, 4, {0, 1}, nullptr, 4), StatusNullPointer);
    EXPECT_EQ(qraiSet_8u_C3CR(1, nullptr, 4, {0, 1}), StatusNullPointer);
    // With valid pointers the size is what remains: a height of 0 and a negative width are both
    // refused.
    EXPECT_EQ(qraiSet_8u_C4CR(1, pixels, 4, {1, 0}), StatusBadSize);
    EXPECT_EQ(qraiSet_8u_C1R(1, pixels, 4, {-1, 1}), StatusBadSize);
}
