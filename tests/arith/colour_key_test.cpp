/*
 * Checks the colour-key functions against a slow per-pixel rule: a front pixel whose channels all
 * equal the key gives way to the back pixel at the same place, and other front pixels are kept.
 * The comparison uses random images and writes first to a separate destination, then over one of
 * the sources. A second test pins which of several wrong arguments decides the status.
 */
#include <qrai/arith.h>

#include "support/images.hpp"

using namespace qrai;
using namespace qrai::test;

namespace {

template <Layout layout, class T, class Function> void compareWithReference(Function function)
{
    Random random;
    for (int width : {1, 2, 37, 700}) {
        // Most elements match the key, and so do many runs of them that begin within a pixel.
        const T same = random.value<T>(), key[] = {same, width == 37 ? T(~same) : same, same, T(same + 1)};
        const int height = 3, gap = 2 * random.between(0, 3);
        auto front = TestImage<T>(width, height, layout.elements, gap).randomise(random);
        auto back = TestImage<T>(width, height, layout.elements, 2 * gap).randomise(random);
        auto got = TestImage<T>(width, height, layout.elements, gap).randomise(random);
        auto want = got;
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x) {
                T* const pixel = &front.at(x, y);
                for (int c = 0; c < layout.elements; ++c) pixel[c] = random.between(0, 3) ? key[c] : pixel[c];
                std::copy_n(std::equal(pixel, pixel + layout.elements, key) ? &back.at(x, y) : pixel, layout.elements, &want.at(x, y));
            }

        // The odd byte of a step doesn't count for 16-bit elements.
        const int odd = sizeof(T) - 1;
        const auto into = [&](const TestImage<T>& dst) {
            return function(front.data(), front.step + odd, back.data(), back.step + odd, dst.data(), dst.step + odd, dst.size(),
                            each<layout>(key));
        };
        EXPECT_EQ(into(got), StatusOk);
        EXPECT_TRUE(identical(got, want));
        // Widths 1 and 37 write over back, 2 and 700 over front. The source has its own random
        // bytes between rows, so only pixel values can be compared with want.
        const auto& source = width % 2 ? back : front;
        EXPECT_EQ(into(source), StatusOk);
        EXPECT_EQ(source.values(), want.values());
    }
}

}  // namespace

// The layout is a template argument because each<layout> picks the form of the key at compile
// time.
#define COMPARE(tag, layout) compareWithReference<layout, t_##tag>(qraiCompColorKey_##tag##_##layout##R);

TEST(ColourKey, OnlyPixelsThatMatchInAllChannelsAreReplaced)
{
    C1_C3_C4(COMPARE, 8u)
    C1_C3_C4(COMPARE, 16u)
    C1_C3_C4(COMPARE, 16s)
}

TEST(ColourKey, WrongArgumentsDecideTheStatusInOrder)
{
    uint8_t bytes[8] = {};
    // A null key outranks the zero width, which in the next call outranks the zero step.
    EXPECT_EQ(qraiCompColorKey_8u_C3R(bytes, 0, bytes, 8, bytes, 8, {0, 1}, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiCompColorKey_8u_C1R(bytes, 0, bytes, 8, bytes, 8, {0, 1}, 0), StatusBadSize);
    EXPECT_EQ(qraiCompColorKey_8u_C4R(bytes, 8, bytes, 0, bytes, 8, {1, 1}, bytes), StatusBadStep);
}
