/// A fast form that turns down the jobs that it is made for changes no pixel, and so no other test would notice.
#include <qrai/filter/median.h>

#include "filter/bilateral/means.hpp"
#include "filter/box/means.hpp"
#include "filter/box/row_sums.hpp"
#include "filter/linear/sum_tiles.hpp"
#include "filter/linear/summing.hpp"
#include "filter/median/methods.hpp"
#include "filter/morphology/forms.hpp"

#include "support/no_memory.hpp"

#include <gtest/gtest.h>

#include <cmath>
#include <vector>

using namespace qrai;

namespace {

/// Ordinary values, from 1 to 251.
template <class T> struct Picture {
    // Wide and high enough for the regions here with their windows; the largest, 20 pixels under a
    // mask of 101, takes 120 columns.
    static constexpr int side = 128;

    Picture()
    {
        // The values fit a byte and are neither zero nor NaN, so nothing in them calls for a slow
        // path. The square stays below 2^31 for the last i.
        for (int i = 0; i < side * side; ++i) pixels[i] = T(i * i % 251 + 1);
    }
    // The image is a view with its step in bytes, not a copy. The picture has to outlive it, and
    // later changes to pixels show through.
    operator Image<T>() { return {pixels.data(), side * sizeof(T)}; }
    operator Image<const T>() const { return {pixels.data(), side * sizeof(T)}; }

    std::vector<T> pixels = std::vector<T>(side * side);
};

constexpr RoiSize roi{100, 20};

/// The neighbours of a bilateral filter: a square of 3 that counts how often it is gone through.
struct CountingSquare {
    int reach;
    // A pointer, so that copies of the square count in the same place.
    int* visits;

    // The first neighbour visited is the top left one.
    bool startsAtCentre() const { return false; }
    template <class Visit> void forEach(Visit visit) const
    {
        // Counts passes over the square, not neighbours: one call adds 1 and visits nine.
        ++*visits;
        // i = 5 gives column 1, row 0.
        for (int i = 0; i < 9; ++i) visit(i % 3 - 1, i / 3 - 1, 1.0f);
    }
};

}  // namespace

TEST(FastForms, Medians)
{
    for (const RoiSize mask : {RoiSize{3, 3}, {5, 5}, {7, 7}, {9, 9}, {5, 1}, {1, 5}}) {
        EXPECT_EQ(methodFor<uint8_t>(mask), Method::network);
        EXPECT_EQ(methodFor<uint16_t>(mask), Method::network);
        EXPECT_EQ(methodFor<float>(mask), Method::network);
    }
    // Large masks leave the networks, and the type matters as well: bytes use column histograms at
    // 15 x 15, and the 16-bit type is tested with a plain histogram at 63 x 63.
    EXPECT_EQ(methodFor<uint8_t>({15, 15}), Method::columnHistograms);
    EXPECT_EQ(methodFor<uint8_t>({201, 201}), Method::histogram);
    EXPECT_EQ(methodFor<int16_t>({63, 63}), Method::histogram);
}

TEST(FastForms, MediansWithABorderKeepTheirHistogramInTheBuffer)
{
    constexpr RoiSize region{1500, 32}, mask{31, 31};
    constexpr int width = region.width + mask.width, height = region.height + mask.height;
    const std::vector<uint16_t> src(width * height);
    std::vector<uint16_t> dst(areaOf(region));
    int bytes;
    ASSERT_EQ(qraiFilterMedianBorderGetBufferSize(region, mask, DataType16u, 1, &bytes), StatusOk);
    // Filled with ones as a mark. If the histogram were kept elsewhere, all of them would still be
    // there afterwards and the count would equal bytes.
    std::vector<uint8_t> buffer(bytes, 1);
    // Half of the mask, 15 rows and 15 columns, lies before the first pixel, as the border is read
    // from memory.
    qraiFilterMedianBorder_16u_C1R(&src[15 * width + 15], 2 * width, dst.data(), 2 * region.width, region, mask, BorderKindInMemory, 0,
                                   buffer.data());
    EXPECT_LT(std::count(buffer.begin(), buffer.end(), 1), bytes);  // nothing else is kept there
}

TEST(FastForms, MediansOfOrdinaryFloatsAreNotComparedAgain)
{
    // In spite of its name, medians holds the plain picture. Any pixel that were computed again
    // would become a true median and give itself away by changing.
    Picture<float> src, medians;
    src.pixels[0] = -0.0f;  // which isn't the median of any window
    const std::vector<float> before = medians.pixels;
    settleUnordered<float>(C1, roi, medians, src, {3, 3}, Comparisons::ofBorderFilter);
    EXPECT_EQ(medians.pixels, before);
}

TEST(FastForms, Morphology)
{
    using namespace morphology;
    constexpr RoiSize size{15, 15};
    std::vector<uint8_t> mask(areaOf(size), 1);
    // A missing corner keeps the mask from being a full rectangle and leaves 224 of the 225
    // elements, the number passed to formFor.
    mask[0] = 0;
    const Runs runs(mask.data(), size, widestSpan<float>);
    Picture<uint8_t> bytes, toBytes;
    Picture<float> floats, toFloats;
    const Task<uint8_t> ofBytes(C1, bytes, toBytes, roi, size, {0, 0});
    const Task<float> ofFloats(C1, floats, toFloats, roi, size, {0, 0});
    EXPECT_EQ(formFor(ofBytes, runs.all, 224), Form::anyOrder);
    EXPECT_EQ(formFor(ofFloats, runs.all, 224), Form::anyOrder);
    EXPECT_EQ(formFor(ofFloats), Form::anyOrder);
    // The tasks look at the picture's own pixels, so this reaches ofFloats although it already
    // exists. Comparisons with NaN are false, which makes the result depend on their order.
    floats.pixels[1] = NAN;
    EXPECT_EQ(formFor(ofFloats, runs.all, 224), Form::inOrder);
    EXPECT_EQ(formFor(ofFloats), Form::inOrder);

#ifndef _WIN32
    // Has to exist before the fold begins, so that wasAsked can tell about it. The fold must
    // succeed nonetheless.
    const test::NoMemory none;
    EXPECT_EQ(foldRectangle<Larger>(ofBytes), StatusOk);
    EXPECT_TRUE(none.wasAsked());  // for rows that make the height of the mask cost nothing
#endif
}

TEST(FastForms, ExactSumsOfBoxesNeedRoomOnlyForThemselves)
{
    const RoiSize region{20, 2}, mask{101, 101};
    const Picture<uint8_t> src;
    Picture<uint8_t> dst;
    // One sum for each of the 20 columns and no byte more; a form that wanted further room
    // couldn't return StatusOk.
    alignas(64) int32_t sums[20];
    WorkBuffer work(sums, sizeof sums);
    // The factor is one over 101 x 101. A sum of 10201 bytes is at most 2601255, below 2^24, and
    // so exact in a float.
    const Averaging averaging{.factor = 1 / 10201.0, .sums = Averaging::inFloat};
    EXPECT_EQ(boxMeans<uint8_t>({C1, region, mask}, dst, src, {.reach = {0, 0, 100, 100}}, averaging, &work), StatusOk);
}

TEST(FastForms, SumsOfBoxesAlongRows)
{
    const SlidingWindows windows{C1, roi, {9, 9}};
    const Picture<float> ordinary;
    EXPECT_TRUE(RowSums(windows, false, false, nullptr).areExact(ordinary.pixels.data()));

    // Rows of integers whose sums are rounded wait until there are many; the others don't.
    const std::vector<float> large(roi.width + 8, 1 << 23);
    int taken = 0;
    const auto take = [&](ptrdiff_t, ptrdiff_t, ptrdiff_t, const double*) { ++taken; };
    RowSums sums(windows, true, false, nullptr);
    // Row 0 is held back and arrives only with finish(), after row 1; take must not count on the
    // order of rows.
    sums.add(0, large.data(), take);
    EXPECT_EQ(taken, 0);
    sums.add(1, ordinary.pixels.data(), take);
    EXPECT_EQ(taken, 1);
    sums.finish(take);
    EXPECT_EQ(taken, 2);
}

TEST(FastForms, TypesOfSums)
{
    // The taps are 1, 2, 3 or 5. The first 25 add up to 74 and all 225 to 673, which decides the
    // types below.
    std::vector<int32_t> taps(225);
    for (int i = 0; i < 225; ++i) taps[i] = i * i % 7 + 1;
    std::vector<float> fractions(taps.begin(), taps.end());
    for (float& tap : fractions) tap /= 101;
    // 74 x 255 = 18870 fits 16 bits, while 673 x 255 = 171615 needs a float.
    EXPECT_EQ(summingOf<uint8_t>({taps.data(), {5, 5}}).type, Summing::Int16);
    EXPECT_EQ(summingOf<uint8_t>({taps.data(), {15, 15}}).type, Summing::Float);
    EXPECT_EQ(summingOf<uint16_t>({taps.data(), {5, 5}}).type, Summing::Float);
    // 673 x 65535 is about 44 million, past the 2^24 up to which floats hold every integer but
    // well within 32 bits.
    EXPECT_EQ(summingOf<uint16_t>({taps.data(), {15, 15}}).type, Summing::Int32);
    EXPECT_EQ(summingOf<uint8_t>({fractions.data(), {15, 15}}).type, Summing::Double);
    const std::vector<float> box(225, 1 / 225.0f);
    // Counted in taps, the largest sum is 225 x 255 = 57375, which takes no more than 16 bits.
    EXPECT_EQ(summingOf<uint8_t>({box.data(), {15, 15}}).type, Summing::Int16);  // they are multiples of a tap
}

TEST(FastForms, SumsOfWindows)
{
    // Not a column times a row, unlike separable, so such a window can't be taken apart into two
    // passes.
    const auto any = [](ptrdiff_t row, ptrdiff_t column) -> double { return row * column + 1; };
    const auto separable = [](ptrdiff_t row, ptrdiff_t column) -> double { return (row + 1) * (column + 2); };
    int loads = 0, loadsBeforeSums = 0;
    const auto load = [&](ptrdiff_t, ptrdiff_t, ptrdiff_t pixels, auto* to) {
        std::fill_n(to, pixels, 1);
        ++loads;
    };
    // Remembers how many rows had been loaded when the first row of results came out.
    const auto store = [&](ptrdiff_t y, ptrdiff_t, ptrdiff_t, const auto*) {
        if (y == 0) loadsBeforeSums = loads;
    };

    // Each row is loaded once. Larger windows have to be taken apart for that.
    sumWindows<uint16_t, Exact::Sums>(C1, roi, {5, 5}, any, load, store);
    EXPECT_EQ(loads, roi.height + 4);
    loads = 0;
    sumWindows<uint16_t, Exact::Sums>(C1, roi, {17, 17}, separable, load, store);
    // 20 rows of results need 20 + 17 - 1 = 36 rows of pixels. Loading them anew for each window
    // would take 20 x 17.
    EXPECT_EQ(loads, roi.height + 16);

    // Tiles begin with the windows of several rows.
    loads = 0;
    sumWindowsInPairs(roi, {5, 5}, any, load, store);
    // A single row of results needs 5 loads; more than that shows that several rows were begun
    // together.
    EXPECT_GT(loadsBeforeSums, 5);
    if (fuses) {
        loads = 0;
        sumWindows<double, Exact::Products>(C1, roi, {5, 5}, any, load, store);
        EXPECT_GT(loadsBeforeSums, 5);

        const Picture<float> src;
        Picture<float> dst;
        // The return value tells whether the job was taken; a refusal alone would leave the pixels
        // to another form.
        EXPECT_TRUE(sumTilesOfFloats(C1, roi, {3, 3}, any, src, dst));
    }
}

TEST(FastForms, BilateralFiltersOfBytes)
{
    std::vector<float> weights(256);
    // The same factor as the -0.001f passed along with the table below; the two have to agree.
    for (int i = 0; i < 256; ++i) weights[i] = std::exp(-0.001f * i * i);
    const Picture<uint8_t> src;
    Picture<uint8_t> dst;
    int visits = 0;
    // Starts one row and one column in, so that the neighbours at a reach of 1 lie inside the
    // picture.
    bilateral::meansOfBytes<1>(roi, dst, {src.pixels.data() + Picture<uint8_t>::side + 1, Picture<uint8_t>::side},
                               CountingSquare{1, &visits}, {weights.data(), -0.001f});
    // The limit is 2000 / 20 = 100 passes, where going through the square for each pixel would
    // make 2000.
    EXPECT_LT(visits, areaOf(roi) / 20);  // the pixels in doubt are few
}
