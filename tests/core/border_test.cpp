/*
 * Checks the rows that PaddedRows hands to filters, which extend a region by the pixels that a
 * border rule puts around it. Random layouts, border words, reaches and sizes are compared with a
 * slow model that looks up one pixel at a time in an untouched copy of the image. Two further
 * tests cover rows that need no copying and a demand for memory that can't be met.
 */
#include "core/border.hpp"

#include "support/images.hpp"

using namespace qrai;
using namespace qrai::test;

namespace {

/// The pixel that stands for position i of an axis whose positions from first up to end lie in memory, found by reflecting
/// for as long as it takes.
int standIn(int kind, int i, int first, int end)
{
    // One reflection may land beyond the other end: in positions 0 to 2, mirroring takes -5 to 5,
    // then to -1, then to 1.
    while (i < first || i >= end) {
        const int edge = i < first ? first : end - 1;
        // A single pixel can't be mirrored about itself, as -1 and 1 would change places for ever;
        // it falls through to the edge.
        if (kind == BorderKindMirror && end - first > 1) i = 2 * edge - i;
        else if (kind == BorderKindMirrorRepeat) i = 2 * edge - i + (i < first ? -1 : 1);
        else i = edge;
    }
    return i;
}

}  // namespace

TEST(PaddedRows, HoldTheSurroundingsAlsoInPlace)
{
    Random random;
    for (int round = 0; round < 4000; ++round) {
        const Layout layout = random.oneOf({C1, C3, C4, AC4});
        const int kind = random.oneOf({0, 1, 3, 4, 6, 7});
        const int flags = random.between(0, 1) * 16 * random.between(0, 15);
        const int sides = kind == BorderKindInMemory ? 0xF0 : flags;
        const BorderSize reach{random.between(0, 4), random.between(0, 4), random.between(0, 4), random.between(0, 4)};
        const RoiSize roi{random.between(1, 9), random.between(1, 9)};
        const int16_t value[4] = {101, 102, 103, 104};

        // The image has pixels around the region only where the border word says so.
        const int left = sides & BorderSideLeft ? reach.left : 0, right = sides & BorderSideRight ? reach.right : 0;
        const int top = sides & BorderSideTop ? reach.top : 0, bottom = sides & BorderSideBottom ? reach.bottom : 0;
        auto image = TestImage<int16_t>(left + roi.width + right, top + roi.height + bottom, layout.elements, random.between(0, 3))
                         .randomise(random);
        const auto before = image;
        const auto expected = [&](int x, int y, int c) -> int {
            const bool outside = x < -left || x >= roi.width + right || y < -top || y >= roi.height + bottom;
            // Elements that the layout doesn't process are expected to be 0 in a constant border,
            // not value[c].
            if (outside && kind == BorderKindConst) return c < layout.processed ? value[c] : 0;
            return before.at(left + standIn(kind, x, -left, roi.width + right), top + standIn(kind, y, -top, roi.height + bottom), c);
        };

        const bool inPlace = random.between(0, 1);
        const Image<int16_t> region{&image.at(left, top), image.step};
        const bool slides = random.between(0, 1);
        // Exactly enough for the window's rows, with one more when sliding; the final 2 is the
        // size of an int16_t.
        const GuardedMemory buffer((reach.top + 1 + reach.bottom + slides) * (reach.left + roi.width + reach.right) * layout.elements * 2);
        WorkBuffer work(buffer.data, buffer.size);
        PaddedRows<int16_t> rows(layout, roi, region, inPlace ? region.data : nullptr, {reach, kind | flags, value, slides},
                                 round % 2 ? &work : nullptr);
        ASSERT_TRUE(rows);
        const auto check = [&](const int16_t* row, int y) {
            for (int x = -reach.left; x < roi.width + reach.right; ++x)
                for (int c = 0; c < layout.elements; ++c)
                    ASSERT_EQ(row[(reach.left + x) * layout.elements + c], expected(x, y, c))
                        << "pixel " << x << ", " << y << " of " << roi.width << " x " << roi.height << ", border " << (kind | flags);
        };
        for (int y = 0; y < roi.height; ++y) {
            std::vector<const int16_t*> window;
            // The pointers are collected before the first check, so that fetching one row of the
            // window can't go unnoticed if it overwrites another.
            for (int i = -reach.top; i <= reach.bottom; ++i) window.push_back(rows[y + i]);
            for (int i = 0; i <= reach.top + reach.bottom; ++i) check(window[i], y - reach.top + i);
            // A sliding window also needs the row that has just left it, to subtract it.
            if (slides && y) check(rows[y - reach.top - 1], y - reach.top - 1);
            // A failed ASSERT in the lambda leaves just the lambda, so the test has to stop by
            // itself.
            if (HasFatalFailure()) return;
            // Stands for a filter's output. Later windows must still show the original pixels of
            // this row.
            if (inPlace) std::fill_n(region.row(y), roi.width * layout.elements, int16_t(-1));
        }
    }
}

TEST(PaddedRows, CostNothingWhereNothingIsPadded)
{
    TestImage<float> image(6, 5);
    float other = 0;
    const Image<const float> region{&image.at(1, 1), image.step};
    WorkBuffer none(nullptr, 0);
    // The reach of 1 around 4 x 3 pixels lies wholly inside the 6 x 5 image and the destination is
    // another one, so an empty work buffer must do and the rows must point into the image.
    PaddedRows<float> rows(C1, {4, 3}, region, &other, {{1, 1, 1, 1}}, &none);
    ASSERT_TRUE(rows);
    EXPECT_EQ(rows[0], image.row(1));
    EXPECT_EQ(rows.window<3>(2)[2], image.row(4));
}

TEST(PaddedRows, TellWhenThereIsNoMemoryForThem)
{
    const uint8_t pixel = 0;
    // Rows of 2^30 + 1 pixels, as many of them, come to about 2^60 bytes. The object then tests
    // false.
    PaddedRows<uint8_t> rows(C1, {1, 1}, {&pixel, 1}, &pixel, {{1 << 29, 1 << 29, 1 << 29, 1 << 29}, BorderKindInMemory});
    EXPECT_FALSE(rows);
}
