/*
 * Tests copying an image into a larger one whose border is filled with a constant, the nearest
 * edge pixel or a repetition of the image. Macros build tables of Form entries that give all
 * functions one signature, and compareWithReference runs each against a pixel-by-pixel model, both
 * between two images and in place. A second test fixes the order in which wrong arguments are
 * reported.
 */
#include <qrai/exchange.h>

#include "support/images.hpp"

using namespace qrai;
using namespace qrai::test;

namespace {

// Replicate and Wrap are pasted into function names by REPEATED, so they must be spelled as the
// library spells them.
enum Kind { Const, Replicate, Wrap };

/// One row of the table of functions. Constant borders have no in-place form.
template <class T> struct Form {
    const char* name;
    Kind kind;
    // Images are laid out by its elements, but only its processed channels are written; the others
    // must keep their old contents.
    Layout layout;
    // The last parameter points to the border's value. Forms that repeat pixels have it too,
    // unused, so that one pointer type fits all.
    StatusCode (*apart)(const T*, int, RoiSize, T*, int, RoiSize, int, int, const T*);
    // Null for constant borders, so kind has to be checked before this is called.
    StatusCode (*inPlace)(T*, int, RoiSize, RoiSize, int, int);
};

// value is an expression in the lambda's own parameter v: *v where the function takes a single
// number, v where it takes an array with one number per channel. The lambda captures nothing and
// so converts to the function pointer in Form.
#define CONST(tag, layout, value) \
    { \
        "Const " #tag " " #layout, Const, layout, \
            [](auto s, int ss, RoiSize sr, auto d, int ds, RoiSize dr, int top, int left, auto v) { \
                return qraiCopyConstBorder_##tag##_##layout##R(s, ss, sr, d, ds, dr, top, left, value); \
            }, \
            nullptr \
    }
// The unnamed last parameter swallows the border's value. The in-place function already has the
// right signature and is stored directly.
#define REPEATED(kind, tag, layout) \
    { \
#kind " " #tag " " #layout, kind, layout, \
            [](auto s, int ss, RoiSize sr, auto d, int ds, RoiSize dr, int top, int left, \
               auto) { return qraiCopy##kind##Border_##tag##_##layout##R(s, ss, sr, d, ds, dr, top, left); }, \
                                                                                                           qraiCopy##kind##Border_##tag##_##layout##IR \
    }
#define ALL(tag) \
    CONST(tag, C1, *v), CONST(tag, C3, v), CONST(tag, C4, v), CONST(tag, AC4, v), REPEATED(Replicate, tag, C1), \
        REPEATED(Replicate, tag, C3), REPEATED(Replicate, tag, C4), REPEATED(Replicate, tag, AC4)

// Gives the source coordinate that supplies position i. For Wrap, % keeps the sign, so size is
// added before a second %: with size 3, -1 becomes -1, then 2. Otherwise -1 gives 0 and 5 gives 2.
// Const uses the clamped result only to see whether i was outside.
int standIn(Kind kind, int i, int size) { return kind == Wrap ? ((i % size) + size) % size : std::clamp(i, 0, size - 1); }

template <class T> void compareWithReference(const std::vector<Form<T>>& forms)
{
    Random random;
    for (const Form<T>& form : forms)
        for (int round = 0; round < 60; ++round) {
            // The margins may be 0 and may exceed the image, which is at most 12 by 6, so that
            // wrapping has to repeat it several times.
            const int elements = form.layout.elements, top = random.between(0, 7), left = random.between(0, 40);
            const RoiSize inside{random.between(1, 12), random.between(1, 6)};
            const auto src = TestImage<T>(inside.width, inside.height, elements, random.between(0, 5)).randomise(random);
            const auto before = TestImage<T>(left + inside.width + random.between(0, 40), top + inside.height + random.between(0, 7),
                                             elements, random.between(0, 5))
                                    .randomise(random);
            const auto value = TestImage<T>(4, 1).randomise(random);

            auto want = before, wantInPlace = before;
            for (int y = 0; y < before.height; ++y)
                for (int x = 0; x < before.width; ++x)
                    for (int c = 0; c < form.layout.processed; ++c) {
                        const int sx = standIn(form.kind, x - left, inside.width), sy = standIn(form.kind, y - top, inside.height);
                        // A pixel belongs to the border if either coordinate had to be moved,
                        // which includes the corners.
                        const bool border = sx != x - left || sy != y - top;
                        want.at(x, y, c) = form.kind == Const && border ? value.at(c, 0) : src.at(sx, sy, c);
                        // Reads before, not the image being built, at the place where the inner
                        // image lies within the larger one.
                        wantInPlace.at(x, y, c) = before.at(left + sx, top + sy, c);
                    }

            SCOPED_TRACE(form.name);
            auto got = before;
            ASSERT_EQ(form.apart(src.data(), src.step, inside, got.data(), got.step, got.size(), top, left, value.data()), StatusOk);
            ASSERT_TRUE(identical(got, want));
            if (form.kind == Const) continue;
            auto image = before;
            // The pointer is to the first inner pixel, not to the corner of the whole image. The
            // function reaches back from it by top rows and left pixels.
            ASSERT_EQ(form.inPlace(&image.at(left, top), image.step, inside, image.size(), top, left), StatusOk);
            ASSERT_TRUE(identical(image, wantInPlace));
            // Equal pointers mean the same; what is given as the source's step plays no part.
            auto same = before;
            T* const pixel = &same.at(left, top);
            // The null value does no harm, since only repeating forms get this far and their
            // lambdas ignore it.
            ASSERT_EQ(form.apart(pixel, 1, inside, pixel, same.step, same.size(), top, left, nullptr), StatusOk);
            ASSERT_TRUE(identical(same, wantInPlace));
        }
}

}  // namespace

TEST(CopyBorder, EveryFormWritesWhatItsNameSays)
{
    compareWithReference<uint8_t>({ALL(8u)});
    compareWithReference<int16_t>({ALL(16s)});
    compareWithReference<uint16_t>({ALL(16u)});
    // Wrapping is tested for one channel of 32 bits only, so it is added by hand and not part of
    // ALL.
    compareWithReference<int32_t>({ALL(32s), REPEATED(Wrap, 32s, C1)});
    compareWithReference<float>({ALL(32f), REPEATED(Wrap, 32f, C1)});
}

TEST(CopyBorder, WrongArgumentsDecideTheStatusInOrder)
{
    int32_t pixels[64] = {}, other[64] = {};
    // Each case goes to all three functions. Where several arguments are wrong, a null pointer is
    // reported before a step, and a step before a size. The inner image must also fit once
    // shifted: with left 3 and width 2 it would end at column 5 of 4.
    struct {
        int32_t* src;
        int srcStep;
        RoiSize inside;
        int dstStep;
        RoiSize whole;
        int top, left;
        StatusCode constant, replicate, wrap;
    } cases[] = {
        {other, 16, {2, 2}, 16, {4, 4}, 1, 2, StatusOk, StatusOk, StatusOk},
        {nullptr, 0, {0, 0}, 16, {4, 4}, 1, 1, StatusNullPointer, StatusNullPointer, StatusNullPointer},
        {other, 0, {0, 0}, 16, {4, 4}, 1, 1, StatusBadStep, StatusBadStep, StatusBadStep},
        {other, 16, {0, 0}, -16, {4, 4}, 1, 1, StatusBadStep, StatusBadStep, StatusBadStep},
        {other, 16, {2, 2}, 16, {4, 4}, 1, 3, StatusBadSize, StatusBadSize, StatusBadSize},
        {other, 16, {2, 2}, 16, {4, 4}, 3, 1, StatusBadSize, StatusBadSize, StatusBadSize},
        {other, 16, {2, 2}, 16, {4, 4}, -1, 1, StatusBadSize, StatusBadSize, StatusBadSize},
        // Sums that 32 bits can't hold.
        {other, 16, {2, 2}, 16, {4, 4}, 1, INT32_MAX, StatusBadSize, StatusBadSize, StatusBadSize},
        {other, 16, {2, INT32_MAX}, 16, {4, 4}, INT32_MAX, 1, StatusBadSize, StatusBadSize, StatusBadSize},
        // In place only the replicated border does without the source's step.
        {pixels, 0, {2, 2}, 16, {2, 2}, 0, 0, StatusBadStep, StatusOk, StatusBadStep},
    };
    for (const auto& c : cases) {
        // The difference of the pointers is the index of the case, which names it in a failure.
        SCOPED_TRACE(&c - cases);
        EXPECT_EQ(qraiCopyConstBorder_32s_C1R(c.src, c.srcStep, c.inside, pixels, c.dstStep, c.whole, c.top, c.left, 7), c.constant);
        EXPECT_EQ(qraiCopyReplicateBorder_32s_C1R(c.src, c.srcStep, c.inside, pixels, c.dstStep, c.whole, c.top, c.left), c.replicate);
        EXPECT_EQ(qraiCopyWrapBorder_32s_C1R(c.src, c.srcStep, c.inside, pixels, c.dstStep, c.whole, c.top, c.left), c.wrap);
    }
    // Unlike a missing image, a missing value is noticed only after the sizes: an empty image is
    // still a bad size, and the null pointer is reported once there is a pixel.
    EXPECT_EQ(qraiCopyConstBorder_32s_C3R(other, 4, {0, 1}, pixels, 4, {1, 1}, 0, 0, nullptr), StatusBadSize);
    EXPECT_EQ(qraiCopyConstBorder_32s_C3R(other, 4, {1, 1}, pixels, 4, {1, 1}, 0, 0, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiCopyWrapBorder_32s_C1IR(nullptr, 0, {0, 0}, {0, 0}, 0, 0), StatusNullPointer);
    EXPECT_EQ(qraiCopyWrapBorder_32s_C1IR(pixels, 0, {0, 0}, {0, 0}, 0, 0), StatusBadStep);
}
