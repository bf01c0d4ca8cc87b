/*
 * Compares the library's dilation, erosion and rectangular maximum and minimum filters with slow
 * references that visit each window in a fixed order. That order is part of the expected result,
 * because NaNs and the two zeros make it show. picture makes the samples, Case surrounds a region
 * with just what its windows cover and runs filter and reference on it, and the compare templates
 * state the reference as a Fold over one window. The later tests call the functions directly, for
 * lack of memory, for pixels that must stay unread and for the order of the argument checks.
 */
#include <qrai/filter.h>

#include "support/images.hpp"
#include "support/no_memory.hpp"

#include <array>
#include <cfloat>
#include <climits>
#include <cmath>
#include <functional>
#include <optional>

using namespace qrai;
using namespace qrai::test;

namespace {

/// The first value, and then each that is better; or each that isn't worse.
template <class T> struct Fold {
    // True seeks the maximum, false the minimum.
    bool larger;

    // False for equal values, for 0 against -0 and whenever either is a NaN. The two folds differ
    // in just these cases.
    bool isBetter(T a, T b) const { return larger ? a > b : a < b; }
    // Ties keep the earlier value. A NaN in first place stays to the end, as nothing compares
    // better than it, and a later one is passed over: for the maximum NaN, 1, 2 gives NaN, but 1,
    // NaN, 2 gives 2.
    T strictly(int count, const std::function<T(int)>& value) const
    {
        // Read without a look at count, so callers must have at least one value.
        T held = value(0);
        for (int i = 1; i < count; ++i)
            if (const T next = value(i); isBetter(next, held)) held = next;
        return held;
    }
    // Ties take the later value. A NaN is taken when it comes and gives way to whatever follows,
    // so it survives in last place alone. For the maximum 3, NaN, 1 gives 1, although 3 was seen.
    T unlessWorse(int count, const std::function<T(int)>& value) const
    {
        T held = value(0);
        for (int i = 1; i < count; ++i)
            if (const T next = value(i); !isBetter(held, next)) held = next;
        return held;
    }
};

/// Of the positions from first on that a window of this size covers, the one that is i modulo the size.
int inSlot(int i, int first, int size) { return first + (i + size - first % size) % size; }

/// Few values are extreme, if any, so that large windows differ too. Some floats are NaNs, infinities and both zeros: many, or
/// hardly any.
template <class T> TestImage<T> picture(int width, int height, int elements, bool larger, Random& random)
{
    // The gap behind each row is a whole number of elements. The loop below stops before it, so it
    // keeps its random content.
    auto image = TestImage<T>(width, height, elements, random.between(0, 2) * int(sizeof(T))).randomise(random);
    // A rarity of 3 leaves about one element in four at its random value, INT_MAX practically
    // none. An oddity of 0 turns all remaining floats into odd ones; the number of elements gives
    // about one in the image.
    const int rarity = random.oneOf({3, 200, INT_MAX}), oddity = random.between(0, 1) ? 0 : width * height * elements;
    for (int y = 0; y < height; ++y)
        for (T* element = image.row(y); element < image.row(y) + width * elements; ++element) {
            if (random.between(0, rarity) == 0) continue;
            // The fill is the worst value for the extreme that is sought, so the result of a
            // window comes from the few random elements in it, and a filter that misses one of
            // them is found out.
            if constexpr (std::is_integral_v<T>) *element = larger ? std::numeric_limits<T>::min() : std::numeric_limits<T>::max();
            else if (random.between(0, oddity)) *element = larger ? -400 : 400;
            else *element = T(random.oneOf({0.0f, -0.0f, NAN, -NAN, larger ? -INFINITY : INFINITY}));
        }
    return image;
}

// A region, its mask and its source. The source exceeds the region by the mask's size less one in
// each direction, which is exactly what the windows cover.
template <class T> struct Case {
    Layout layout;
    // Declared before src, because the size of src is computed from both.
    RoiSize roi, mask;
    ImagePoint anchor;
    TestImage<T> src;

    // Round 1 is 600 pixels wide, the other odd rounds at most 8 and the even ones at most 80.
    // Rounds divisible by 4 have up to 25 rows, the others up to 4.
    Case(Layout layout, bool larger, RoiSize mask, ImagePoint anchor, int round, Random& random)
        : layout(layout), roi{round == 1 ? 600 : random.between(1, round % 2 ? 8 : 80), random.between(1, round % 4 ? 4 : 25)}, mask(mask),
          anchor(anchor), src(picture<T>(roi.width + mask.width - 1, roi.height + mask.height - 1, layout.elements, larger, random))
    {
    }

    /// filter(from, to, step) has to make pixel(x, y, channel) of each, and to leave all else alone.
    void expect(bool inPlace, const std::function<StatusCode(const T*, T*, int)>& filter,
                const std::function<T(int, int, int)>& pixel) const
    {
        // Both start as the source, so that the comparison also covers the border around the
        // region and the elements that the layout leaves unprocessed. The references read src and
        // not got, which a call in place overwrites.
        TestImage<T> got = src, want = src;
        for (int y = 0; y < roi.height; ++y)
            for (int x = 0; x < roi.width; ++x)
                for (int c = 0; c < layout.processed; ++c) want.at(anchor.x + x, anchor.y + y, c) = pixel(x, y, c);
        // The region begins at the anchor's position in the source, so the window of its first
        // pixel begins at (0, 0). That is why the references read from (x, y) on and don't mention
        // the anchor.
        ASSERT_EQ(filter(&(inPlace ? got : src).at(anchor.x, anchor.y), &got.at(anchor.x, anchor.y), src.step), StatusOk);
        ASSERT_TRUE(identical(got, want)) << layout.elements << " elements, mask " << mask.width << " x " << mask.height;
    }
};

// Every third round allows widths up to 70 and every fourth heights up to 12, so rounds 12 and 24
// can have both.
RoiSize anyMask(int round, Random& random) { return {random.between(1, round % 3 ? 6 : 70), random.between(1, round % 4 ? 4 : 12)}; }
ImagePoint anyAnchor(RoiSize mask, Random& random) { return {random.between(0, mask.width - 1), random.between(0, mask.height - 1)}; }

template <class T>
void compareSquare(Layout layout, bool larger, StatusCode (*apart)(const T*, int, T*, int, RoiSize),
                   StatusCode (*inPlace)(T*, int, RoiSize))
{
    Random random;
    const Fold<T> fold{larger};
    for (int round = 0; round < 12; ++round) {
        const Case<T> c(layout, larger, {3, 3}, {1, 1}, round, random);
        const auto filter = [&](const T* from, T* to, int step) {
            // With equal pointers, odd rounds use the in-place function and even rounds the one
            // for two images, which has to cope with that as well.
            return from == to && round % 2 ? inPlace(to, step, c.roi) : apart(from, step, to, step, c.roi);
        };
        // Rounds 0, 3, 6 and 9 work in place, but none if the in-place function is null, as for
        // doubles.
        c.expect(inPlace && round % 3 == 0, filter, [&](int x, int y, int k) {
            // Doubles are folded along each row first, where ties go to the later sample, and then
            // over the rows, where the earlier one is kept.
            if (sizeof(T) == 8)
                return fold.strictly(3, [&](int j) { return fold.unlessWorse(3, [&](int i) { return c.src.at(x + i, y + j); }); });
            // The other types are folded down each column first. The columns then follow by their
            // position modulo 3, so that for x = 1 the order is 3, 1, 2.
            return fold.unlessWorse(3,
                                    [&](int i) { return fold.unlessWorse(3, [&](int j) { return c.src.at(inSlot(i, x, 3), y + j, k); }); });
        });
    }
}

template <class T>
void compareMask(Layout layout, bool larger, StatusCode (*apart)(const T*, int, T*, int, RoiSize, const uint8_t*, RoiSize, ImagePoint),
                 StatusCode (*inPlace)(T*, int, RoiSize, const uint8_t*, RoiSize, ImagePoint))
{
    Random random(layout.elements + layout.processed);
    // The fold begins with this finite value and not with a sample, so floats that are all
    // -INFINITY dilate to -FLT_MAX.
    const T start = larger ? std::numeric_limits<T>::lowest() : std::numeric_limits<T>::max();
    for (int round = 1; round <= 24; ++round) {
        const RoiSize size = anyMask(round, random);
        const Case<T> c(layout, larger, size, anyAnchor(size, random), round, random);
        std::vector<uint8_t> mask(size.width * size.height);
        std::vector<int> set;
        // Cells are set with a chance of 1/2, 10/11 or 9999/10000. One is set for certain, because
        // a mask of zeros is refused with StatusMaskEmpty.
        const int density = random.oneOf({1, 10, 9999}), certain = random.between(0, int(mask.size()) - 1);
        for (int i = 0; i < int(mask.size()); ++i)
            if (i == certain || random.between(0, density)) {
                // Whatever isn't zero counts as set, so the value itself varies.
                mask[i] = uint8_t(random.between(1, 255));
                set.push_back(i);
            }
        const auto filter = [&](const T* from, T* to, int step) {
            if (from == to && inPlace && round % 2) return inPlace(to, step, c.roi, mask.data(), size, c.anchor);
            return apart(from, step, to, step, c.roi, mask.data(), size, c.anchor);
        };
        c.expect(random.between(0, 1), filter, [&](int x, int y, int k) {
            // Index 0 is the start value, and the set cells follow in row order. In a mask of
            // width 5, cell 7 is column 2 of row 1.
            return Fold<T>{larger}.unlessWorse(int(set.size()) + 1, [&](int i) {
                return i ? c.src.at(x + set[i - 1] % size.width, y + set[i - 1] / size.width, k) : start;
            });
        });
    }
}

template <class T>
void compareRectangle(Layout layout, bool larger, StatusCode (*filter)(const T*, int, T*, int, RoiSize, RoiSize, ImagePoint))
{
    Random random(layout.elements + layout.processed);
    const Fold<T> fold{larger};
    for (int round = 1; round <= 24; ++round) {
        const RoiSize mask = anyMask(round, random);
        const Case<T> c(layout, larger, mask, anyAnchor(mask, random), round, random);
        const auto call = [&](const T* from, T* to, int step) { return filter(from, step, to, step, c.roi, mask, c.anchor); };
        c.expect(false, call, [&](int x, int y, int k) {
            // C4 with several rows is folded down each column first and then over the columns by
            // slot; all else along each row first and then over the rows by slot. Both folds are
            // strict, so a NaN survives only as the very first sample visited, and this choice
            // decides which one that is.
            if (layout == C4 && mask.height > 1)
                return fold.strictly(mask.width, [&](int i) {
                    return fold.strictly(mask.height, [&](int j) { return c.src.at(inSlot(i, x, mask.width), y + j, k); });
                });
            return fold.strictly(mask.height, [&](int j) {
                return fold.strictly(mask.width, [&](int i) { return c.src.at(x + i, inSlot(j, y, mask.height), k); });
            });
        });
    }
}

}  // namespace

TEST(Morphology, TheSquareIsTheReferences)
{
#define SQUARE(tag, layout) \
    compareSquare<t_##tag>(layout, true, qraiDilate3x3_##tag##_##layout##R, qraiDilate3x3_##tag##_##layout##IR); \
    compareSquare<t_##tag>(layout, false, qraiErode3x3_##tag##_##layout##R, qraiErode3x3_##tag##_##layout##IR);
    C1_C3_C4_AC4(SQUARE, 8u)
    C1_C3_C4_AC4(SQUARE, 16u)
    C1_C3_C4_AC4(SQUARE, 32f)
    compareSquare<double>(C1, true, qraiDilate3x3_64f_C1R, nullptr);
    compareSquare<double>(C1, false, qraiErode3x3_64f_C1R, nullptr);
}

TEST(Morphology, AnyMaskIsTheReferences)
{
#define MASK(tag, layout) \
    compareMask<t_##tag>(layout, true, qraiDilate_##tag##_##layout##R, qraiDilate_##tag##_##layout##IR); \
    compareMask<t_##tag>(layout, false, qraiErode_##tag##_##layout##R, qraiErode_##tag##_##layout##IR);
#define ALL_LAYOUTS(tag) \
    C1_C3_AC4(MASK, tag) \
    compareMask<t_##tag>(C4, true, qraiDilate_##tag##_C4R, nullptr); \
    compareMask<t_##tag>(C4, false, qraiErode_##tag##_C4R, nullptr)
    ALL_LAYOUTS(8u);
    ALL_LAYOUTS(16u);
    ALL_LAYOUTS(32f);
}

TEST(Morphology, RectanglesAreTheReferences)
{
#define RECTANGLE(tag, layout) \
    compareRectangle<t_##tag>(layout, true, qraiFilterMax_##tag##_##layout##R); \
    compareRectangle<t_##tag>(layout, false, qraiFilterMin_##tag##_##layout##R);
    C1_C3_C4_AC4(RECTANGLE, 8u)
    C1_C3_C4_AC4(RECTANGLE, 16u)
    C1_C3_C4_AC4(RECTANGLE, 16s)
    C1_C3_C4_AC4(RECTANGLE, 32f)
}

/// Rows of several strips; tall masks and masks of many runs, which like to have memory; masks that are wider than a strip allows.
TEST(Morphology, LargeMasksWithAndWithoutMemory)
{
    // The 41 x 41 mask has a zero in every third cell, so its runs are at most two cells long. The
    // last mask has a single zero at index 1399, which is column 99 of its second row.
    const struct {
        RoiSize size;
        int period;  // of the zeros in the mask
    } masks[] = {{{3, 3}, INT_MAX}, {{2, 20}, INT_MAX}, {{41, 41}, 3}, {{1300, 1}, INT_MAX}, {{1300, 2}, 1400}};
    Random random;
    for (const auto& shape : masks) {
        const RoiSize size = shape.size;
        std::vector<uint8_t> mask(size.width * size.height);
        for (int i = 0; i < int(mask.size()); ++i) mask[i] = (i + 1) % shape.period != 0;
        // The masks of 9 and 40 cells get a region 600 pixels wide. The larger ones get at most 8
        // x 4 pixels, since the reference visits every cell for each pixel.
        Case<uint16_t> c(AC4, true, size, {0, 0}, mask.size() < 100 ? 1 : 3, random);
        for (int y = 0; y < c.src.height; ++y)
            for (int x = 0; x < c.src.width; ++x) {
                // Channel 0 grows towards the lower right and channel 1 towards the upper left.
                // Their maxima lie at opposite ends of the window, so a filter that drops either
                // end gives a wrong value.
                c.src.at(x, y, 0) = uint16_t(x + y);
                c.src.at(x, y, 1) = uint16_t(~(x + y));
            }
        for (const bool hasMemory : {true, false}) {
            const auto filter = [&](const uint16_t* from, uint16_t* to, int step) {
                // Lives just until the call returns, so that the comparison in expect runs under
                // normal conditions.
                std::optional<NoMemory> none;
                if (!hasMemory) none.emplace();
                return qraiDilate_16u_AC4R(from, step, to, step, c.roi, mask.data(), size, c.anchor);
            };
            c.expect(false, filter, [&](int x, int y, int k) {
                // A zero cell contributes 0, below which no uint16_t lies, so it can't change the
                // maximum and needs no special case.
                return Fold<uint16_t>{true}.strictly(
                    int(mask.size()), [&](int i) { return uint16_t(mask[i] * c.src.at(x + i % size.width, y + i / size.width, k)); });
            });
        }
    }
}

TEST(Morphology, HighMasksOnLowRegions)
{
    // Nine rows hold two windows of eight rows. The first window contains the 5; the second starts
    // one row lower and sees zeros alone.
    float src[9][8] = {{0, 5, -0.0f}}, dst[2] = {};  // the -0 makes the order matter
    std::vector<uint8_t> mask(64, 1);
    for (const uint8_t first : {1, 0}) {
        // With 0 here the mask is no longer a full rectangle, yet it still covers the 5 in column
        // 1.
        mask[0] = first;
        EXPECT_EQ(qraiDilate_32f_C1R(src[0], 32, dst, 4, {1, 2}, mask.data(), {8, 8}, {0, 0}), StatusOk);
        EXPECT_EQ(dst[0], 5);
        EXPECT_EQ(dst[1], 0);
    }
}

TEST(Morphology, WhatNeedsNoMemory)
{
    uint8_t all[49], most[49] = {};
    std::fill_n(all, 49, 1);
    std::fill_n(most + 1, 48, 1);
    // Each NaN comes early in its window and has to give way to later samples. There are two in
    // large, so that the first window still meets one when the first cell of the mask is zero.
    float src[3][12] = {{NAN}}, dst[4], large[7 * 8] = {NAN, NAN};
    const NoMemory none;
    EXPECT_EQ(qraiErode3x3_32f_AC4R(&src[1][4], 48, dst, 16, {1, 1}), StatusOk);
    EXPECT_EQ(qraiErode_32f_C4R(src[0], 48, dst, 16, {1, 1}, all, {3, 3}, {0, 0}), StatusOk);
    EXPECT_EQ(qraiFilterMin_32f_C4R(src[0], 48, dst, 16, {1, 1}, {3, 1}, {0, 0}), StatusOk);
    EXPECT_EQ(qraiFilterMin_32f_C4R(src[0], 48, dst, 16, {1, 1}, {1, 3}, {0, 0}), StatusOk);
    for (const uint8_t* mask : {all, most}) {
        // Both minima are 0, so a 1 left behind shows a result that wasn't written, and a NaN
        // would spoil the sum.
        dst[0] = dst[1] = 1;
        EXPECT_EQ(qraiErode_32f_C1R(large, 32, dst, 8, {2, 1}, mask, {7, 7}, {0, 0}), StatusOk);
        EXPECT_EQ(dst[0] + dst[1], 0);
    }
#ifndef _WIN32
    // The in-place C4 form does depend on memory and has to report the lack of it. This is not
    // checked on Windows.
    EXPECT_EQ(qraiErode3x3_32f_C4IR(&src[1][4], 48, {1, 1}), StatusNoMemory);
#endif
}

TEST(Morphology, WhereANaNSurvives)
{
    const uint8_t all[9] = {1, 1, 1, 1, 1, 1, 1, 1, 1};
    for (int place = 0; place < 9; ++place) {
        float floats[9] = {}, result;
        double doubles[9] = {}, doubleResult;
        // The cell whose NaN reaches the result reveals the order of the fold. Where ties go to
        // the later value it must be the last, cell 8; in the strict fold of FilterMax the first,
        // cell 0. Doubles mix both: last within its row, but in the first row, which is cell 2.
        doubles[place] = floats[place] = NAN;
        qraiDilate3x3_32f_C1R(floats + 4, 12, &result, 4, {1, 1});
        EXPECT_EQ(std::isnan(result), place == 8);
        qraiDilate_32f_C1R(floats, 12, &result, 4, {1, 1}, all, {3, 3}, {0, 0});
        EXPECT_EQ(std::isnan(result), place == 8);
        qraiFilterMax_32f_C1R(floats, 12, &result, 4, {1, 1}, {3, 3}, {0, 0});
        EXPECT_EQ(std::isnan(result), place == 0);
        qraiDilate3x3_64f_C1R(doubles + 4, 24, &doubleResult, 8, {1, 1});
        EXPECT_EQ(std::isnan(doubleResult), place == 2);
    }
    float infinite = -INFINITY;
    qraiDilate_32f_C1IR(&infinite, 4, {1, 1}, all, {1, 1}, {0, 0});
    EXPECT_EQ(infinite, -FLT_MAX);
}

TEST(Morphology, PixelsUnderZerosOfTheMaskAreNotRead)
{
    // The memory ends with the last pixel that the lower arm of the cross covers.
    const uint8_t cross[] = {0, 1, 0, 1, 1, 1, 0, 1, 0, 0, 0, 0};
    // Three rows of 102 bytes, less one. The region starts at index 103, and for its last pixel, x
    // = 99, the lower arm lies at 2 * 102 + 100 = 304, the last byte. The mask's cell to the right
    // of it and its whole fourth row are zeros beyond the end.
    const GuardedMemory memory(3 * 102 - 1);
    uint8_t* const image = memory;
    image[3 * 102 - 2] = 9;
    EXPECT_EQ(qraiDilate_8u_C1IR(image + 103, 102, {100, 1}, cross, {3, 4}, {1, 1}), StatusOk);
    // The region's last pixel, 103 + 99, can get the 9 through the lower arm alone.
    EXPECT_EQ(image[202], 9);

    // Floats under a large mask are looked at beforehand, and in another way if there is a NaN.
    uint8_t mask[2 * 30] = {};
    // Sets columns 20 to 29 of the first row and 0 to 9 of the second. Ten pixels then need the
    // first row up to column 38 and the second up to column 18, hence 39 + 19 floats.
    std::fill_n(mask + 20, 20, 1);
    const GuardedMemory floats((39 + 19) * sizeof(float));
    for (const float first : {0.0f, NAN}) {
        // The first sample of the second row, under a set cell for the first pixel.
        static_cast<float*>(floats)[39] = first;
        EXPECT_EQ(qraiErode_32f_C1IR(floats, 39 * sizeof(float), {10, 1}, mask, {30, 2}, {0, 0}), StatusOk);
    }
}

TEST(Morphology, Statuses)
{
    uint16_t a[9] = {}, b;
    const uint8_t mask[] = {0, 1};
    // Calls with several faults show which check comes first: null pointers, then steps of zero,
    // then the region, and last steps too short for a row.
    EXPECT_EQ(qraiErode3x3_16u_C1R(a + 4, 0, nullptr, 2, {1, 1}), StatusNullPointer);
    EXPECT_EQ(qraiErode3x3_16u_C1R(a + 4, 0, &b, 2, {0, 1}), StatusBadStep);
    EXPECT_EQ(qraiErode3x3_16u_C1R(a + 4, 1, &b, 2, {1, 0}), StatusBadSize);
    // The windows of a single pixel span three samples of two bytes, so 5 bytes are too few.
    EXPECT_EQ(qraiErode3x3_16u_C1R(a + 4, 5, &b, 2, {1, 1}), StatusStepTooSmall);
    EXPECT_EQ(qraiErode3x3_16u_C1R(a + 4, 6, &b, 1, {1, 1}), StatusStepTooSmall);
    // The bytes of this row exceed an int by far, and the comparison with the step has to hold all
    // the same.
    EXPECT_EQ(qraiErode3x3_16u_C4IR(a, INT_MAX, {INT_MAX, 1}), StatusStepTooSmall);

    // With a mask, its size, its being empty and the anchor are checked in this order between the
    // region and the length of the rows.
    EXPECT_EQ(qraiErode_16u_C1IR(a, 0, {1, 1}, nullptr, {2, 1}, {0, 0}), StatusNullPointer);
    EXPECT_EQ(qraiErode_16u_C1IR(a, 0, {0, 1}, mask, {2, 1}, {0, 0}), StatusBadStep);
    EXPECT_EQ(qraiErode_16u_C1IR(a, 4, {0, 1}, mask, {0, 1}, {0, 0}), StatusBadSize);
    EXPECT_EQ(qraiErode_16u_C1IR(a, 4, {1, 1}, mask, {0, 1}, {0, 0}), StatusMaskSizeBad);
    EXPECT_EQ(qraiErode_16u_C1IR(a, 4, {1, 1}, mask, {1, 1}, {1, 0}), StatusMaskEmpty);
    EXPECT_EQ(qraiErode_16u_C1IR(a, 3, {1, 1}, mask, {2, 1}, {2, 0}), StatusAnchorBad);
    EXPECT_EQ(qraiErode_16u_C1IR(a, 3, {1, 1}, mask, {2, 1}, {0, 0}), StatusStepTooSmall);

    // Here the region is checked before the steps, the other way round from the functions above.
    EXPECT_EQ(qraiFilterMin_16u_C1R(nullptr, 2, &b, 2, {0, 1}, {1, 1}, {0, 0}), StatusNullPointer);
    EXPECT_EQ(qraiFilterMin_16u_C1R(a, 0, &b, 2, {0, 1}, {1, 1}, {0, 0}), StatusBadSize);
    EXPECT_EQ(qraiFilterMin_16u_C1R(a, 0, &b, 2, {1, 1}, {0, 1}, {0, 0}), StatusBadStep);
    EXPECT_EQ(qraiFilterMin_16u_C1R(a, 2, &b, 2, {1, 1}, {0, 1}, {0, 0}), StatusMaskSizeBad);
    EXPECT_EQ(qraiFilterMin_16u_C1R(a, 2, &b, 2, {1, 1}, {1, 1}, {0, -1}), StatusAnchorBad);
}
