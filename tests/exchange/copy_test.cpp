/*
 * Runs the channel copy functions on random images and compares each result with one that plain
 * loops compute pixel by pixel. Forms describe a copy as data, a source channel for each
 * destination channel, so that one comparison serves many layouts. Splitting into planes and
 * copying under a mask have reference loops of their own. Macros paste type tags and layouts into
 * function names, and the signed and float variants run on unsigned words of the same size. The
 * last two tests pin down unusual steps and which status wins when several arguments are wrong.
 */
#include <qrai/exchange.h>

#include "exchange/words.hpp"

using namespace qrai;
using namespace qrai::test;

namespace {

// Marks a destination channel that must keep its former value; being negative, it can't be
// mistaken for a channel number.
constexpr int stays = -1;

/// A copy between interleaved images: the source channel that each destination channel receives.
template <class T> struct Form {
    std::string name;
    int srcElements;
    // Entry c is the source channel for destination channel c, or stays. The length doubles as the
    // number of destination elements: {0, 1, 2} with srcElements 4 drops the fourth channel.
    std::vector<int> order;
    MoveFunction<T> copy;
};

/// A function that copies one channel, for each channel that its two pointers can choose.
template <class T>
void addChannels(std::vector<Form<T>>& forms, const std::string& name, int srcElements, int dstElements,
                 std::type_identity_t<MoveFunction<T>> copy)
{
    // T is deduced from forms alone, because type_identity_t keeps copy out of the deduction; a
    // lambda or any other callable can therefore be passed and converted.
    for (int from = 0; from < srcElements; ++from)
        for (int to = 0; to < dstElements; ++to) {
            // Everything but one destination channel stays. For C1C3 with to = 1 the order is
            // {stays, 0, stays}; C4C gives 4 * 4 = 16 such forms.
            std::vector<int> order(dstElements, stays);
            order[to] = from;
            // The offsets and the function are captured by value, since the form outlives this
            // loop. Moving the pointers by from and to elements is what selects the channels; the
            // steps remain those of the whole images.
            forms.push_back({name, srcElements, order, [=](auto src, int srcStep, auto dst, int dstStep, RoiSize roi) {
                                 return copy(src + from, srcStep, dst + to, dstStep, roi);
                             }});
        }
}

// COPY(8u, C3) becomes onWords(qraiCopy_8u_C3R). What onWords returns is used with unsigned words,
// so that 32f is tested on uint32_t and compared as such.
#define COPY(tag, form) onWords(qraiCopy_##tag##_##form##R)
// Appends 45 forms for one tag: six with a fixed order and 39 from addChannels. The expansion ends
// with its own semicolon, so it is used without one.
#define FORMS(forms, tag) \
    forms.push_back({#tag " C1", 1, {0}, COPY(tag, C1)}); \
    forms.push_back({#tag " C3", 3, {0, 1, 2}, COPY(tag, C3)}); \
    forms.push_back({#tag " C4", 4, {0, 1, 2, 3}, COPY(tag, C4)}); \
    forms.push_back({#tag " AC4", 4, {0, 1, 2, stays}, COPY(tag, AC4)}); \
    forms.push_back({#tag " C3AC4", 3, {0, 1, 2, stays}, COPY(tag, C3AC4)}); \
    forms.push_back({#tag " AC4C3", 4, {0, 1, 2}, COPY(tag, AC4C3)}); \
    addChannels(forms, #tag " C1C3", 1, 3, COPY(tag, C1C3)); \
    addChannels(forms, #tag " C1C4", 1, 4, COPY(tag, C1C4)); \
    addChannels(forms, #tag " C3C1", 3, 1, COPY(tag, C3C1)); \
    addChannels(forms, #tag " C4C1", 4, 1, COPY(tag, C4C1)); \
    addChannels(forms, #tag " C3C", 3, 3, COPY(tag, C3C)); \
    addChannels(forms, #tag " C4C", 4, 4, COPY(tag, C4C));

// A failed ASSERT leaves this helper at once, which skips the remaining rounds and forms, but the
// calling test goes on with its next statement.
template <class T> void compareWithReference(const std::vector<Form<T>>& forms)
{
    Random random;
    for (const Form<T>& form : forms)
        for (int round = 0; round < 12; ++round) {
            const int width = random.between(1, 90), height = random.between(1, 4), elements = int(form.order.size());
            const auto src = TestImage<T>(width, height, form.srcElements, random.between(0, 5)).randomise(random);
            const auto before = TestImage<T>(width, height, elements, random.between(0, 5)).randomise(random);
            // Both begin as the same random image. A function that writes to a channel marked
            // stays therefore makes got differ from want.
            auto got = before, want = before;
            for (int y = 0; y < height; ++y)
                for (int x = 0; x < width; ++x)
                    for (int c = 0; c < elements; ++c)
                        if (form.order[c] != stays) want.at(x, y, c) = src.at(x, y, form.order[c]);
            ASSERT_EQ(form.copy(src.data(), src.step, got.data(), got.step, got.size()), StatusOk);
            ASSERT_TRUE(identical(got, want)) << form.name;
        }
}

// Checks split against the reference first, so that join then starts from planes known to be right
// and has to reproduce the original pixels.
template <class T, int channels> void splitAndJoin(auto split, auto join)
{
    Random random;
    for (int round = 0; round < 12; ++round) {
        const int width = random.between(1, 90), height = random.between(1, 4);
        const auto pixels = TestImage<T>(width, height, channels).randomise(random);
        // The planes are copies of one image and so share a step, which is why planes[0].step can
        // stand for them all below. They hold random values before the split, and want starts from
        // the same ones.
        std::vector<TestImage<T>> planes(channels, TestImage<T>(width, height, 1, 3).randomise(random)), want = planes;
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x)
                for (int c = 0; c < channels; ++c) want[c].at(x, y) = pixels.at(x, y, c);

        // The functions take an array with one pointer for each plane. The pointers lead into
        // planes, which must not be resized while they are in use.
        T* data[channels];
        std::transform(planes.begin(), planes.end(), data, [](auto& plane) { return plane.data(); });
        ASSERT_EQ(split(pixels.data(), pixels.step, data, planes[0].step, pixels.size()), StatusOk);
        for (int c = 0; c < channels; ++c) ASSERT_TRUE(identical(planes[c], want[c]));

        auto joined = TestImage<T>(width, height, channels);
        ASSERT_EQ(join(data, planes[0].step, joined.data(), joined.step, joined.size()), StatusOk);
        ASSERT_TRUE(identical(joined, pixels));
    }
}
// Leaves out the last semicolon, unlike FORMS, so that a use reads like a statement.
#define SPLIT_AND_JOIN(T, tag) \
    splitAndJoin<T, 3>(COPY(tag, C3P3), COPY(tag, P3C3)); \
    splitAndJoin<T, 4>(COPY(tag, C4P4), COPY(tag, P4C4))

template <class T> void copyWithMask(Layout layout, auto copy)
{
    Random random;
    for (int round = 0; round < 12; ++round) {
        const int width = random.between(1, 900), height = random.between(1, 3);
        const auto src = TestImage<T>(width, height, layout.elements, random.between(0, 5)).randomise(random);
        const auto before = TestImage<T>(width, height, layout.elements, random.between(0, 5)).randomise(random);
        const auto mask = randomMask(width, height, random);
        auto got = before, want = before;
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x)
                for (int c = 0; c < layout.processed; ++c)
                    if (mask.at(x, y)) want.at(x, y, c) = src.at(x, y, c);
        ASSERT_EQ(copy(src.data(), src.step, got.data(), got.step, got.size(), mask.data(), mask.step), StatusOk);
        ASSERT_TRUE(identical(got, want));
    }
}
// The layout is given twice: as a value that shapes the images and, with M added, as a part of the
// function name, such as qraiCopy_8u_C1MR.
#define COPY_WITH_MASK(T, tag) \
    copyWithMask<T>(C1, COPY(tag, C1M)); \
    copyWithMask<T>(C3, COPY(tag, C3M)); \
    copyWithMask<T>(C4, COPY(tag, C4M)); \
    copyWithMask<T>(AC4, COPY(tag, AC4M))

}  // namespace

TEST(Copy, EachChannelArrivesWhereTheNameSays)
{
    std::vector<Form<uint8_t>> bytes;
    FORMS(bytes, 8u)
    bytes.push_back({"Dup C3", 1, {0, 0, 0}, qraiDup_8u_C1C3R});
    // Repeating source channel 0 in the order describes a duplication, so the same comparison
    // covers it. These functions already take bytes and need no onWords.
    bytes.push_back({"Dup C4", 1, {0, 0, 0, 0}, qraiDup_8u_C1C4R});
    // The lambda passes its five arguments on and adds the final -1, which gives this function the
    // signature that a form expects.
    bytes.push_back({"Managed", 1, {0}, [](auto... image) { return qraiCopyManaged_8u_C1R(image..., -1); }});
    compareWithReference(bytes);
    std::vector<Form<uint16_t>> words;
    // Both 16-bit tags go into one vector, since their forms work on uint16_t alike; the names
    // still tell them apart in a failure.
    FORMS(words, 16u)
    FORMS(words, 16s)
    compareWithReference(words);
    std::vector<Form<uint32_t>> longs;
    FORMS(longs, 32s)
    FORMS(longs, 32f)
    compareWithReference(longs);
}

TEST(Copy, PlanesAreSplitAndJoined)
{
    SPLIT_AND_JOIN(uint8_t, 8u);
    SPLIT_AND_JOIN(uint16_t, 16u);
    SPLIT_AND_JOIN(uint16_t, 16s);
    SPLIT_AND_JOIN(uint32_t, 32s);
    SPLIT_AND_JOIN(uint32_t, 32f);
}

TEST(Copy, MasksSelectPixels)
{
    COPY_WITH_MASK(uint8_t, 8u);
    COPY_WITH_MASK(uint16_t, 16u);
    COPY_WITH_MASK(uint16_t, 16s);
    COPY_WITH_MASK(uint32_t, 32s);
    COPY_WITH_MASK(uint32_t, 32f);
}

TEST(Copy, StepsAreUsedAsGiven)
{
    const uint8_t rows[] = {1, 2, 3};
    uint8_t upwards[3] = {}, same[3] = {};
    // The destination starts at its last byte and walks back: rows 1, 2, 3 land at indices 2, 1,
    // 0, which reads as {3, 2, 1}.
    EXPECT_EQ(qraiCopy_8u_C1R(rows, 1, upwards + 2, -1, {1, 3}), StatusOk);
    EXPECT_EQ(std::vector<int>(upwards, upwards + 3), (std::vector<int>{3, 2, 1}));
    // A source step of 0 reads the first row again for each of the three destination rows, hence
    // {1, 1, 1}.
    EXPECT_EQ(qraiCopy_8u_C1R(rows, 0, same, 1, {1, 3}), StatusOk);
    EXPECT_EQ(std::vector<int>(same, same + 3), (std::vector<int>{1, 1, 1}));
}

TEST(Copy, PointersAreCheckedBeforeTheSize)
{
    uint8_t pixels[16] = {}, other[16] = {};
    // The null fourth plane is an error for P4C4, while P3C3 looks at three entries and gets as
    // far as the size check.
    uint8_t* planes[] = {pixels, pixels + 4, pixels + 8, nullptr};
    // This size is wrong as well, with a width of 0. Getting the pointer status shows that
    // pointers come first; the same goes for the next four calls.
    EXPECT_EQ(qraiCopy_8u_C1R(pixels, 4, nullptr, 4, {0, 1}), StatusNullPointer);
    EXPECT_EQ(qraiCopy_8u_C3AC4R(nullptr, 4, pixels, 4, {0, 1}), StatusNullPointer);
    EXPECT_EQ(qraiCopy_8u_C1MR(pixels, 4, other, 4, {0, 1}, nullptr, 4), StatusNullPointer);
    EXPECT_EQ(qraiCopy_8u_P4C4R(planes, 4, other, 4, {0, 1}), StatusNullPointer);
    EXPECT_EQ(qraiCopy_8u_C3P3R(other, 4, nullptr, 4, {0, 1}), StatusNullPointer);
    EXPECT_EQ(qraiCopy_8u_P3C3R(planes, 4, other, 4, {1, 0}), StatusBadSize);
    EXPECT_EQ(qraiCopy_8u_C1R(pixels, 4, other, 4, {-1, 1}), StatusBadSize);
    EXPECT_EQ(qraiDup_8u_C1C3R(nullptr, 4, other, 4, {1, 1}), StatusNullPointer);
}
