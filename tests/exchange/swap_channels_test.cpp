/*
 * Rearranges channels by an order array and compares the result with a loop that applies the order
 * literally. Random orders may repeat channels, and where three channels become four they may also
 * ask for a fill value or for no change. The in-place variants are compared with the functions
 * that use two images, which the first test has checked against the loop. The last test records
 * that the functions don't agree on which wrong argument they report first.
 */
#include <qrai/exchange.h>

#include "exchange/words.hpp"

using namespace qrai;
using namespace qrai::test;

namespace {

template <class T> struct Form {
    const char* name;
    // Elements of a source pixel; layout describes the destination, and the two differ for C3C4
    // and C4C3.
    int srcElements;
    Layout layout;
    int highest;  // the highest channel that makes sense in an order
    // All forms accept a fill value so that they can share a type, though only C3C4 passes it on.
    std::function<StatusCode(const T*, int, T*, int, RoiSize, const int*, T fill)> swap;
};

// Source and destination have the same layout. The highest valid channel is layout.processed - 1,
// which for AC4 keeps the fourth channel out of the order. The unnamed last parameter swallows the
// fill value.
#define SAME(tag, layout) \
    { \
#tag " " #layout, layout.elements, layout, layout.processed - 1, \
            [](auto src, int srcStep, auto dst, int dstStep, RoiSize roi, auto order, \
               auto) { return onWords(qraiSwapChannels_##tag##_##layout##R)(src, srcStep, dst, dstStep, roi, order); } \
    }
// C3C4 allows orders up to 5: 0 to 2 pick a source channel, 3 asks for the fill value, and 4 or 5
// leave the destination as it is. For C4C3, 3 is the fourth channel of the source.
#define FORMS(tag) \
    SAME(tag, C3), SAME(tag, C4), SAME(tag, AC4), {#tag " C3C4", 3, C4, 5, onWords(qraiSwapChannels_##tag##_C3C4R)}, \
    { \
#tag " C4C3", 4, C3, 3, \
            [](auto src, int srcStep, auto dst, int dstStep, RoiSize roi, auto order, \
               auto) { return onWords(qraiSwapChannels_##tag##_C4C3R)(src, srcStep, dst, dstStep, roi, order); } \
    }

/// Both of these work in place, the second one because both its pointers are the same.
StatusCode inPlaceC3(uint8_t* image, int step, RoiSize roi, const int* order) { return qraiSwapChannels_8u_C3IR(image, step, roi, order); }
StatusCode samePointers(uint8_t* image, int step, RoiSize roi, const int* order)
{
    // The source step of 1 isn't the step of the image. The result must be right all the same, so
    // with equal pointers the destination step has to be the one that counts.
    return qraiSwapChannels_8u_C3R(image, 1, image, step, roi, order);
}

template <class T> void compareWithReference(const std::vector<Form<T>>& forms)
{
    Random random;
    for (const Form<T>& form : forms)
        for (int round = 0; round < 40; ++round) {
            const int width = random.between(1, 90), height = random.between(1, 3);
            const auto src = TestImage<T>(width, height, form.srcElements, random.between(0, 5)).randomise(random);
            const auto before = TestImage<T>(width, height, form.layout.elements, random.between(0, 5)).randomise(random);
            // Four entries are always drawn, but layouts that process three channels are compared
            // by the first three alone.
            int order[4];
            for (int& channel : order) channel = random.between(0, form.highest);
            const T fill = random.value<T>();
            auto got = before, want = before;
            for (int y = 0; y < height; ++y)
                for (int x = 0; x < width; ++x)
                    for (int c = 0; c < form.layout.processed; ++c) {
                        // The first test comes before the one for 3 because 3 is a real channel
                        // when the source has four. An order that matches neither branch keeps the
                        // random value from before.
                        if (order[c] < form.srcElements) want.at(x, y, c) = src.at(x, y, order[c]);
                        else if (order[c] == 3) want.at(x, y, c) = fill;
                    }
            ASSERT_EQ(form.swap(src.data(), src.step, got.data(), got.step, got.size(), order, fill), StatusOk);
            // The trace prints all four entries, even if the layout has no use for the last.
            ASSERT_TRUE(identical(got, want)) << form.name << ", order " << order[0] << order[1] << order[2] << order[3];
        }
}

}  // namespace

TEST(SwapChannels, EachChannelComesFromWhereTheOrderSays)
{
    compareWithReference<uint8_t>({FORMS(8u)});
    compareWithReference<uint16_t>({FORMS(16u), FORMS(16s)});
    compareWithReference<uint32_t>({FORMS(32s), FORMS(32f)});
}

TEST(SwapChannels, InPlace)
{
    Random random;
    // Both orders need the old pixel as a whole. With {3, 0, 0, 2}, channel 0 is overwritten by
    // channel 3 but is still wanted for channels 1 and 2.
    const int order[] = {1, 2, 0}, order4[] = {3, 0, 0, 2};
    // The widths include both neighbours of 512 and one that is several times as long.
    for (int width : {1, 5, 6, 511, 512, 513, 1700}) {
        const auto before = TestImage<uint8_t>(width, 2, 3, 2).randomise(random);
        auto want = before;
        // The version with two images supplies the expected result; before is only read and stays
        // available for both functions below.
        qraiSwapChannels_8u_C3R(before.data(), before.step, want.data(), want.step, want.size(), order);
        for (const auto function : {inPlaceC3, samePointers}) {
            auto got = before;
            EXPECT_EQ(function(got.data(), got.step, got.size(), order), StatusOk);
            EXPECT_TRUE(identical(got, want));
        }
        const auto before4 = TestImage<uint8_t>(width, 2, 4, 2).randomise(random);
        auto want4 = before4, got4 = before4;
        qraiSwapChannels_8u_C4R(before4.data(), before4.step, want4.data(), want4.step, want4.size(), order4);
        EXPECT_EQ(qraiSwapChannels_8u_C4IR(got4.data(), got4.step, got4.size(), order4), StatusOk);
        EXPECT_TRUE(identical(got4, want4));
    }
}

TEST(SwapChannels, WrongArgumentsDecideTheStatusInOrder)
{
    const auto swap8u = onWords(qraiSwapChannels_8u_C3R), swap8uAlpha = onWords(qraiSwapChannels_8u_AC4R),
               narrow = onWords(qraiSwapChannels_8u_C4C3R);
    // Adds the fill value that C3C4 needs, so that it can be called like the others.
    const auto widen = [](auto... arguments) { return qraiSwapChannels_8u_C3C4R(arguments..., 255); };
    // Drops the source pointer and step; what is left, from the destination on, is the argument
    // list in place. Hence src never matters in these rows.
    const auto inPlace3 = [](auto, int, auto... image) { return qraiSwapChannels_8u_C3IR(image...); };
    const auto inPlace4 = [](auto, int, auto... image) { return qraiSwapChannels_8u_C4IR(image...); };
    uint8_t src[16] = {}, dst[16] = {};
    // Each row gives the statuses for three pairs of mistakes, which reveal which check comes
    // first. Two-image C3 reports a null order, then the size, then the step. AC4 and C3 in place
    // look at step and size before the order, while C4 in place checks its pointers first, then
    // the step, then the size.
    struct {
        std::function<StatusCode(const uint8_t*, int, uint8_t*, int, RoiSize, const int*)> swap;
        StatusCode noOrderNorStep, noStepNorSize, noOrderNorSize;
        // bad holds one channel out of range. For C3C4 just a negative entry is bad, as anything
        // above 3 means no change, even INT32_MAX.
        std::vector<int> bad, good;
    } cases[] = {
        {swap8u, StatusNullPointer, StatusBadSize, StatusNullPointer, {0, 1, 3}, {2, 2, 2}},
        {swap8uAlpha, StatusBadStep, StatusBadStep, StatusBadSize, {0, 3, 1}, {0, 1, 2}},
        {narrow, StatusNullPointer, StatusBadSize, StatusNullPointer, {4, 1, 1}, {3, 3, 3}},
        {widen, StatusNullPointer, StatusBadSize, StatusNullPointer, {0, 1, 2, -1}, {0, 3, 7, INT32_MAX}},
        {inPlace3, StatusBadStep, StatusBadStep, StatusBadSize, {0, -1, 1}, {0, 1, 2}},
        {inPlace4, StatusNullPointer, StatusBadStep, StatusNullPointer, {0, 1, 2, 4}, {0, 1, 2, 3}},
    };
    for (const auto& [swap, noOrderNorStep, noStepNorSize, noOrderNorSize, bad, good] : cases) {
        // Everything is wrong here, and a null destination is reported first by each function.
        EXPECT_EQ(swap(src, 0, nullptr, 0, {0, 0}, nullptr), StatusNullPointer);
        EXPECT_EQ(swap(src, 16, dst, 0, {1, 1}, nullptr), noOrderNorStep);
        EXPECT_EQ(swap(src, 16, dst, 0, {1, 0}, good.data()), noStepNorSize);
        EXPECT_EQ(swap(src, 16, dst, 16, {0, 1}, nullptr), noOrderNorSize);
        // The order is now the only mistake, so the functions that check it late have to report it
        // as well.
        EXPECT_EQ(swap(src, 16, dst, 16, {1, 1}, nullptr), StatusNullPointer);
        EXPECT_EQ(swap(src, 16, dst, 16, {1, 1}, bad.data()), StatusChannelOrderBad);
        EXPECT_EQ(swap(src, 16, dst, 16, {1, 1}, good.data()), StatusOk);
    }
}
