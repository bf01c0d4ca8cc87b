/*
 * Mirrors random images about each axis and compares them with a reference that looks up, for each
 * destination pixel, where it comes from. One table entry holds both the function with two images
 * and the one that works in place, and the first is also called with equal pointers. The other
 * tests cover rows that overlap, the order in which wrong arguments are reported, and the overlap
 * rules of the diagonals. The diagonals exchange width and height, so they take a separate path
 * through much of the code here.
 */
#include <qrai/exchange.h>

#include "exchange/words.hpp"

using namespace qrai;
using namespace qrai::test;

namespace {

// One mirror function pair: apart reads one image and writes another, inPlace has a single pointer
// and step. The last int of both is the axis.
template <class T> struct Form {
    const char* name;
    Layout layout;
    std::function<StatusCode(const T*, int, T*, int, RoiSize, int)> apart;
    std::function<StatusCode(T*, int, RoiSize, int)> inPlace;
};

// The layout argument is used as text, as a Layout value and as a part of two function names:
// FORM(8u, C3) refers to qraiMirror_8u_C3R and qraiMirror_8u_C3IR.
#define FORM(tag, layout) \
    { \
#tag " " #layout, layout, onWords(qraiMirror_##tag##_##layout##R), onWords(qraiMirror_##tag##_##layout##IR) \
    }
#define FORMS(tag) FORM(tag, C1), FORM(tag, C3), FORM(tag, C4), FORM(tag, AC4)

/// Where pixel x, y of the mirrored image comes from.
ImagePoint origin(int x, int y, RoiSize roi, int axis)
{
    // The size is that of the mirrored image, not of the source; this matters for the diagonals,
    // where the two differ.
    switch (axis) {
    case MirrorAxisHorizontal: return {x, roi.height - 1 - y};
    case MirrorAxisVertical: return {roi.width - 1 - x, y};
    case MirrorAxisBoth: return {roi.width - 1 - x, roi.height - 1 - y};
    case MirrorAxisMainDiagonal: return {y, x};
    // The other diagonal. In a mirrored image 3 wide and 5 high, pixel 0, 0 comes from {4, 2}, the
    // last pixel of a source 5 wide and 3 high.
    default: return {roi.height - 1 - y, roi.width - 1 - x};
    }
}

template <class T> void compareWithReference(const std::vector<Form<T>>& forms)
{
    Random random;
    // Axes 3 and 4 are the diagonals and run for C1 alone, since the functions for more channels
    // answer them with StatusMirrorAxisBad.
    for (const Form<T>& form : forms)
        for (int axis = 0; axis <= (form.layout == C1 ? 4 : 2); ++axis)
            for (int round = 0; round < 20; ++round) {
                // Some rows are so long that they are exchanged piece by piece.
                const int width = random.between(2, round ? 90 : 3000), height = random.between(2, 40);
                const bool diagonal = axis > 2;
                // Diagonals run without a gap because they are strict about steps: the status test
                // below expects them to refuse a step of 13 bytes for 16-bit pixels.
                const int gap = diagonal ? 0 : random.between(0, 5);
                // For a diagonal the source has the width and height of the destination exchanged.
                const auto src =
                    TestImage<T>(diagonal ? height : width, diagonal ? width : height, form.layout.elements, gap).randomise(random);
                const auto before = TestImage<T>(width, height, form.layout.elements, gap).randomise(random);
                // wantInPlace starts from src, not from before: in place, a channel that isn't
                // processed must keep the value it has in the source.
                auto got = before, want = before, wantInPlace = src;
                for (int y = 0; y < height; ++y)
                    for (int x = 0; x < width; ++x)
                        for (int c = 0; c < form.layout.processed; ++c) {
                            const auto [fromX, fromY] = origin(x, y, want.size(), axis);
                            want.at(x, y, c) = src.at(fromX, fromY, c);
                            if (!diagonal) wantInPlace.at(x, y, c) = src.at(fromX, fromY, c);
                        }
                // Adds the form and the axis to any failure reported until the end of this round.
                SCOPED_TRACE(testing::Message() << form.name << ", axis " << axis);
                ASSERT_EQ(form.apart(src.data(), src.step, got.data(), got.step, got.size(), axis), StatusOk);
                ASSERT_TRUE(identical(got, want));
                // Working in place can't exchange width and height, so the rest applies to the
                // other axes.
                if (diagonal) continue;
                auto inPlace = src, samePointers = src;
                ASSERT_EQ(form.inPlace(inPlace.data(), inPlace.step, inPlace.size(), axis), StatusOk);
                ASSERT_TRUE(identical(inPlace, wantInPlace));
                // Equal pointers and steps must make the function with two images behave exactly
                // like the one in place.
                ASSERT_EQ(form.apart(samePointers.data(), src.step, samePointers.data(), src.step, src.size(), axis), StatusOk);
                ASSERT_TRUE(identical(samePointers, wantInPlace));
            }
}

}  // namespace

TEST(Mirror, EachPixelComesFromTheOtherSide)
{
    compareWithReference<uint8_t>({FORMS(8u)});
    compareWithReference<uint16_t>({FORMS(16u), FORMS(16s)});
    compareWithReference<uint32_t>({FORMS(32s), FORMS(32f)});
}

TEST(Mirror, RowsMayOverlap)
{
    // What the rows share is undefined, but no bytes may be copied onto themselves in a way that the sanitizers refuse.
    float floats[9] = {1, 2, 3, 4, 5, 6, 7, 8, 9};
    // A step of 4 bytes is one float, so row 0 covers floats 0 to 7 and row 1 covers 1 to 8. Float
    // 0 belongs to row 0 alone and must receive the first float of row 1, which is 2.
    EXPECT_EQ(qraiMirror_32f_AC4IR(floats, 4, {2, 2}, MirrorAxisHorizontal), StatusOk);
    EXPECT_EQ(floats[0], 2);
    uint16_t words[11] = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11};
    // Rows of six words start five words apart and share word 5. Pixel 0, 0 comes from pixel 1, 1,
    // which begins at word 5 + 3 = 8 and holds 9.
    EXPECT_EQ(qraiMirror_16u_C3IR(words, 10, {2, 2}, MirrorAxisBoth), StatusOk);
    EXPECT_EQ(words[0], 9);
}

TEST(Mirror, WrongArgumentsDecideTheStatusInOrder)
{
    uint16_t src[64] = {}, dst[64] = {};
    struct {
        // Steps are in bytes: 12 fits two pixels of three 16-bit channels exactly.
        int srcStep, dstStep, width, height, axis;
        // What C1R and C3R return for the same arguments. They differ for the diagonals, which C3R
        // refuses as an axis after it has checked the size.
        StatusCode oneChannel, threeChannels;
    } cases[] = {
        {12, 12, 0, 2, 5, StatusBadSize, StatusBadSize},
        {12, 12, 1, 1, 5, StatusMirrorAxisBad, StatusMirrorAxisBad},
        {12, 12, 2, 2, -1, StatusMirrorAxisBad, StatusMirrorAxisBad},
        {12, 12, 2, 2, MirrorAxisMainDiagonal, StatusOk, StatusMirrorAxisBad},
        {12, 12, 1, 1, MirrorAxisOtherDiagonal, StatusOk, StatusMirrorAxisBad},
        // What would change nothing is refused.
        {12, 12, 2, 1, MirrorAxisHorizontal, StatusBadSize, StatusBadSize},
        {12, 12, 1, 2, MirrorAxisVertical, StatusBadSize, StatusBadSize},
        {12, 12, 2, 1, MirrorAxisBoth, StatusBadSize, StatusBadSize},
        {12, 12, 2, 1, MirrorAxisVertical, StatusOk, StatusOk},
        // Only the diagonals care about steps, and before the size.
        {0, 13, 2, 2, MirrorAxisHorizontal, StatusOk, StatusOk},
        {0, 12, 0, 2, MirrorAxisMainDiagonal, StatusBadStep, StatusBadSize},
        {12, -12, 2, 2, MirrorAxisMainDiagonal, StatusBadStep, StatusMirrorAxisBad},
        {12, 13, 2, 2, MirrorAxisMainDiagonal, StatusBadStep, StatusMirrorAxisBad},
    };
    for (const auto& [srcStep, dstStep, width, height, axis, oneChannel, threeChannels] : cases) {
        SCOPED_TRACE(testing::Message() << width << " x " << height << ", axis " << axis);
        EXPECT_EQ(qraiMirror_16u_C1R(src, srcStep, dst, dstStep, {width, height}, axis), oneChannel);
        EXPECT_EQ(qraiMirror_16u_C3R(src, srcStep, dst, dstStep, {width, height}, axis), threeChannels);
    }
    // Pointer, step and size are all wrong here, and the pointer wins. In place it also wins over
    // size and axis.
    EXPECT_EQ(qraiMirror_16u_C1R(nullptr, 0, dst, 12, {0, 0}, MirrorAxisMainDiagonal), StatusNullPointer);
    EXPECT_EQ(qraiMirror_16u_C1IR(nullptr, 12, {0, 0}, 9), StatusNullPointer);
    // In place, even one channel and a square image don't make a diagonal acceptable.
    EXPECT_EQ(qraiMirror_16u_C1IR(dst, 12, {2, 2}, MirrorAxisMainDiagonal), StatusMirrorAxisBad);
}

TEST(Mirror, DiagonalsRefuseImagesThatOverlap)
{
    // Regions of one image: the source is as wide as the destination is high.
    std::vector<uint8_t> image(20 * 20);
    // Turns two corner points into addresses within the 20 by 20 image, whose row length is the
    // step of both regions. Only the destination size is passed; the source covers it with width
    // and height exchanged.
    const auto mirror = [&](ImagePoint src, ImagePoint dst, RoiSize dstSize) {
        return qraiMirror_8u_C1R(&image[src.y * 20 + src.x], 20, &image[dst.y * 20 + dst.x], 20, dstSize, MirrorAxisMainDiagonal);
    };
    EXPECT_EQ(mirror({0, 0}, {0, 0}, {3, 3}), StatusModeUnsupported);
    // The two regions share a single pixel, 2, 2, and that is enough to be refused.
    EXPECT_EQ(mirror({2, 2}, {0, 0}, {3, 3}), StatusModeUnsupported);
    EXPECT_EQ(mirror({0, 0}, {2, 2}, {3, 3}), StatusModeUnsupported);
    EXPECT_EQ(mirror({0, 8}, {8, 0}, {3, 18}), StatusModeUnsupported);  // a cross: no corner lies in the other image
    // From here on the regions touch or lie in the same rows or columns, but have no pixel in
    // common.
    EXPECT_EQ(mirror({3, 0}, {0, 0}, {3, 3}), StatusOk);
    EXPECT_EQ(mirror({0, 0}, {3, 1}, {3, 3}), StatusOk);
    EXPECT_EQ(mirror({0, 3}, {1, 0}, {5, 3}), StatusOk);
}
