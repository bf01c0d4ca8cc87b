/*
 * Tests lookups that replace each pixel by an entry of a palette, one palette per channel.
 * compareWithReference fills random images and palettes, builds the wanted image entry by entry
 * and compares it with what the function wrote. Macros adapt functions whose parameters differ
 * from the common call, such as those with one palette or a constant alpha. The last tests cover
 * alpha values beyond a byte and the order of argument checks.
 */
#include <qrai/stats.h>

#include "support/images.hpp"

using namespace qrai;
using namespace qrai::test;

namespace {

// An entry of three bytes without padding, so a table of them is laid out as the consecutive bytes
// that the 24u functions read.
struct t_24u {
    uint8_t bytes[3];
};

// Fits in 8 bits, so the same value serves the 8u and the 16u forms.
constexpr int alpha = 201;

/// Runs a function with every bit size. Channel c of the source, through palette c, goes to channel to[c] of the destination,
/// and the alpha into the one that is left.
template <class Index, class Entry, class Call>
void compareWithReference(const char* name, int srcElements, int dstElements, std::vector<int> to, int alphaChannel, Call call)
{
    Random random;
    for (int bitSize = 1; bitSize <= int(8 * sizeof(Index)); ++bitSize) {
        const int width = random.between(1, 40), height = random.between(1, 3), entries = 1 << bitSize;
        const auto src = TestImage<Index>(width, height, srcElements, random.between(0, 5)).randomise(random);
        auto dst = TestImage<Entry>(width, height, dstElements, random.between(0, 5));
        std::vector<TestImage<Entry>> tables;
        // Unused places stay null. The AC4 forms are run with three palettes and must succeed
        // without a fourth.
        const Entry* palettes[4] = {};
        for (std::size_t c = 0; c < to.size(); ++c) {
            tables.emplace_back(entries, 1);
            for (int i = 0; i < entries; ++i) {
                // Entries take as many bytes of the random number as they are wide, which works
                // for t_24u as well as for integers.
                const int value = random.between(0, INT32_MAX);
                std::memcpy(&tables[c].at(i, 0), &value, sizeof(Entry));
            }
        }
        // Pointers are collected only when all tables exist, because a growing vector moves its
        // elements.
        for (std::size_t c = 0; c < to.size(); ++c) palettes[c] = tables[c].data();
        // Copied before the call, so whatever the function should leave alone, such as the fourth
        // channel of AC4, has to keep its old value.
        auto want = dst;
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x) {
                // Only the low bitSize bits of a pixel select the entry: with 3 bits, pixel 13
                // reads entry 13 % 8 = 5.
                for (std::size_t c = 0; c < to.size(); ++c) want.at(x, y, to[c]) = palettes[c][src.at(x, y, int(c)) % entries];
                // The assignment of alpha would not compile for t_24u, and the forms with alpha
                // have equal index and entry types.
                if constexpr (std::is_same_v<Index, Entry>)
                    if (alphaChannel >= 0) want.at(x, y, alphaChannel) = alpha;
            }
        SCOPED_TRACE(testing::Message() << name << ", " << bitSize << " bits");
        ASSERT_EQ(call(src.data(), src.step, dst.data(), dst.step, src.size(), palettes, bitSize), StatusOk);
        ASSERT_TRUE(identical(dst, want));
    }
}

}  // namespace

TEST(Palette, EveryFormPutsTheEntriesWhereTheyBelong)
{
// Entry is the type of the table, Pixel the one in the function's signature. They differ for 24u,
// where three-byte entries are passed as uint8_t pointers.
#define SINGLE(name, Index, Entry, Pixel) \
    compareWithReference<Index, Entry>( \
        #name, 1, 1, {0}, -1, [](auto src, int srcStep, auto dst, int dstStep, RoiSize roi, auto palettes, int bitSize) { \
            return qraiLUTPalette_##name##_C1R(src, srcStep, (Pixel*)dst, dstStep, roi, (const Pixel*)palettes[0], bitSize); \
        })
    SINGLE(8u, uint8_t, uint8_t, uint8_t);
    SINGLE(8u24u, uint8_t, t_24u, uint8_t);
    SINGLE(8u32u, uint8_t, uint32_t, uint32_t);
    SINGLE(16u, uint16_t, uint16_t, uint16_t);
    SINGLE(16u8u, uint16_t, uint8_t, uint8_t);
    SINGLE(16u24u, uint16_t, t_24u, uint8_t);
    SINGLE(16u32u, uint16_t, uint32_t, uint32_t);

    compareWithReference<uint8_t, uint8_t>("8u_C3", 3, 3, {0, 1, 2}, -1, qraiLUTPalette_8u_C3R);
    compareWithReference<uint8_t, uint8_t>("8u_C4", 4, 4, {0, 1, 2, 3}, -1, qraiLUTPalette_8u_C4R);
    compareWithReference<uint8_t, uint8_t>("8u_AC4", 4, 4, {0, 1, 2}, -1, qraiLUTPalette_8u_AC4R);
    compareWithReference<uint16_t, uint16_t>("16u_C3", 3, 3, {0, 1, 2}, -1, qraiLUTPalette_16u_C3R);
    compareWithReference<uint16_t, uint16_t>("16u_C4", 4, 4, {0, 1, 2, 3}, -1, qraiLUTPalette_16u_C4R);
    compareWithReference<uint16_t, uint16_t>("16u_AC4", 4, 4, {0, 1, 2}, -1, qraiLUTPalette_16u_AC4R);

// The trailing arguments become the list of target channels. Without Swap alpha goes to channel 0
// and the colours to 1, 2, 3; with it the colours go to 2, 1, 0 and alpha to 3.
#define WITH_ALPHA(name, T, alphaChannel, ...) \
    compareWithReference<T, T>(#name, 3, 4, {__VA_ARGS__}, alphaChannel, \
                               [](auto src, int srcStep, auto dst, int dstStep, RoiSize roi, auto palettes, int bitSize) { \
                                   return qraiLUTPalette##name##_C3A0C4R(src, srcStep, alpha, dst, dstStep, roi, palettes, bitSize); \
                               })
    WITH_ALPHA(_8u, uint8_t, 0, 1, 2, 3);
    WITH_ALPHA(_16u, uint16_t, 0, 1, 2, 3);
    WITH_ALPHA(Swap_8u, uint8_t, 3, 2, 1, 0);
    WITH_ALPHA(Swap_16u, uint16_t, 3, 2, 1, 0);
}

TEST(Palette, AnAlphaThatDoesNotFitIsNotWritten)
{
    // Pixel 0 selects entry 9 in each palette, so the colours change while the alpha byte keeps
    // its 1.
    const uint8_t pixel[3] = {0, 0, 0}, palette[2] = {9, 0}, *palettes[3] = {palette, palette, palette};
    for (int value : {-1, 256, INT32_MIN, INT32_MAX}) {
        uint8_t result[4] = {1, 2, 3, 4};
        EXPECT_EQ(qraiLUTPalette_8u_C3A0C4R(pixel, 3, value, result, 4, {1, 1}, palettes, 1), StatusOk);
        EXPECT_EQ(std::vector<int>(result, result + 4), (std::vector<int>{1, 9, 9, 9}));
    }
}

TEST(Palette, WrongArgumentsDecideTheStatusInOrder)
{
    uint8_t image[16] = {};
    const uint8_t *palettes[3] = {image, image, nullptr}, *complete[3] = {image, image, image};
    const uint16_t word = 0;
    EXPECT_EQ(qraiLUTPalette_8u_C1R(image, 0, image, 0, {0, 1}, nullptr, 0), StatusNullPointer);
    // The list is not null, but its last palette is. Such a gap is found only after the size
    // check, and before steps and bit size.
    EXPECT_EQ(qraiLUTPalette_8u_C3R(image, 0, image, 0, {0, 1}, palettes, 0), StatusBadSize);
    EXPECT_EQ(qraiLUTPalette_8u_C3R(image, 0, image, 0, {1, 1}, palettes, 0), StatusNullPointer);
    // An 8u index allows 1 to 8 bits, a 16u index up to 16. The steps of 0 show that the bit size
    // is judged first.
    for (int bitSize : {0, 9, INT32_MIN, INT32_MAX})
        EXPECT_EQ(qraiLUTPalette_8u_C3R(image, 0, image, 0, {1, 1}, complete, bitSize), StatusValueOutOfRange);
    EXPECT_EQ(qraiLUTPalette_16u8u_C1R(&word, 2, image, 1, {1, 1}, image, 17), StatusValueOutOfRange);
    // A step must hold a row.
    EXPECT_EQ(qraiLUTPalette_8u_C3R(image, 5, image, 6, {2, 1}, complete, 8), StatusBadStep);
    // Two destination pixels of four channels need 8 bytes, so 7 is refused although the source
    // step of 6 suffices.
    EXPECT_EQ(qraiLUTPalette_8u_C3A0C4R(image, 6, 0, image, 7, {2, 1}, complete, 8), StatusBadStep);
    EXPECT_EQ(qraiLUTPalette_8u_C1R(image, 6, image, 7, {INT32_MAX, 1}, image, 8), StatusBadStep);
}
