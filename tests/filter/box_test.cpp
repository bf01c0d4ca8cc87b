/*
 * Checks the library's box filters, with and without borders, and its window sums against a
 * reference that imitates their arithmetic. runningSums slides a window along a line, reference
 * applies it down the columns and then along the rows, and an Arithmetic says where sums are
 * rounded to float, when they are added up afresh and how a sum becomes a mean. plainArithmetic
 * and borderArithmetic choose these rules by type, layout and mask; comparePlain and
 * compareWithBorder draw the pictures and compare. The remaining tests cover known means,
 * outliers, drift, missing memory, statuses and sizes.
 */
#include <qrai/filter.h>

#include "support/images.hpp"
#include "support/no_memory.hpp"
#include "support/rounding.hpp"

#include <array>
#include <climits>
#include <cmath>
#include <functional>

using namespace qrai;
using namespace qrai::test;

namespace {

// One layout of a pixel type with its three ways to filter: from one image to another, within one
// image, and with a border and a caller's buffer.
template <class T> struct Form {
    Layout layout;
    StatusCode (*apart)(const T*, int, T*, int, RoiSize, RoiSize, ImagePoint);
    StatusCode (*inPlace)(T*, int, RoiSize, RoiSize, ImagePoint);
    StatusCode (*withBorder)(const T*, int, T*, int, RoiSize, RoiSize, int, const T*, uint8_t*);
};

// The expansion ends with a comma, so that the layouts line up as the elements of an array.
#define FORM(tag, layout) \
    Form<t_##tag>{layout, qraiFilterBox_##tag##_##layout##R, qraiFilterBox_##tag##_##layout##IR, qraiFilterBoxBorder_##tag##_##layout##R},
const Form<uint8_t> forms8u[] = {C1_C3_C4_AC4(FORM, 8u)};
const Form<uint16_t> forms16u[] = {C1_C3_C4_AC4(FORM, 16u)};
const Form<int16_t> forms16s[] = {C1_C3_C4_AC4(FORM, 16s)};
const Form<float> forms32f[] = {C1_C3_C4_AC4(FORM, 32f)};

// The size is asked for bytes whatever the pixel type, and the 16-bit and float tests use such
// buffers too, so the tests rely on a size that doesn't depend on the type.
GuardedMemory bufferFor(RoiSize roi, RoiSize mask, int channels)
{
    int bytes = 0;
    EXPECT_EQ(qraiFilterBoxBorderGetBufferSize(roi, mask, DataType8u, channels, &bytes), StatusOk);
    return GuardedMemory(bytes);
}

// ---------------------------------------------------------------------------------------------------------------------
// The reference: running sums down the columns, and of these along the row
// ---------------------------------------------------------------------------------------------------------------------

struct Arithmetic {
    // Turns a sum, bias included, into a mean. For integers the reference truncates the result, so
    // any half for rounding has to be added here.
    std::function<double(double sum)> mean;
    // The first two round the running sums to float after each step, down the columns and along
    // the rows. byPairs hands some row sums to the mean before that rounding, and mends adds a
    // window up afresh once its running sum can't be relied on.
    bool floatColumns = false, floatRows = false, byPairs = false, mends = false;
    // Added to each sample and taken off the truncated mean. With 32768 signed words become
    // non-negative, so truncation rounds down: -1/9 turns into 32767.89, then 32767, then -1.
    double bias = 0;
};

/// The sums of the windows of a line, as they are before each is rounded.
std::vector<double> runningSums(const std::vector<double>& line, int window, bool inFloat, bool mends)
{
    std::vector<double> sums;
    double sum = 0, drift = 0;
    // A line of n samples has n - window + 1 windows, and one shorter than the window has none.
    for (std::size_t i = 0; i + window <= line.size(); ++i) {
        // The difference of the entering and the leaving sample is formed first and then added.
        // For 1, 2, 3, 4 and a window of 2 the sums are 3, 3 + (3 - 1) = 5 and 5 + (4 - 2) = 7.
        double exact = i ? sum + (line[i + window - 1] - line[i - 1]) : 0;
        sum = inFloat ? single(exact) : exact;
        // An estimate of the error carried along: the largest sum so far, plus 1/64 of the current
        // one for each step. With steady sums it takes some four million steps to reach 65536
        // times the sum, but after a huge outlier has left the window the limit is passed at once.
        drift = std::max(drift, std::abs(sum)) + std::abs(sum) / 64;
        if (inFloat) drift = single(drift);
        if (i == 0 || (mends && (!std::isfinite(sum) || drift >= 0x1p16 * (sum == 0 ? 1 : std::abs(sum))))) {
            // Adds the whole window up again, which also clears infinities and NaNs that have left
            // it. The estimate starts over from the new sum.
            exact = 0;
            for (int k = 0; k < window; ++k) exact += line[i + k];
            sum = inFloat ? single(exact) : exact;
            drift = std::abs(sum);
        }
        // The unrounded value is stored while the rounded one is carried on, so that callers can
        // decide for themselves whether to round.
        sums.push_back(exact);
    }
    return sums;
}

/// sample(x, y, channel) counts from the corner of the first window.
template <class T>
void reference(Layout layout, RoiSize roi, RoiSize mask, const Arithmetic& arithmetic, const std::function<T(int, int, int)>& sample,
               TestImage<T>& dst, ImagePoint at = {0, 0})
{
    for (int c = 0; c < layout.processed; ++c) {
        std::vector<std::vector<double>> rows(roi.height);
        for (int x = 0; x < roi.width + mask.width - 1; ++x) {
            std::vector<double> column;
            for (int y = 0; y < roi.height + mask.height - 1; ++y) column.push_back(sample(x, y, c) + arithmetic.bias);
            // A mask of one row has no sums to run, and its samples go on to the rows as they are.
            if (mask.height > 1) column = runningSums(column, mask.height, arithmetic.floatColumns, arithmetic.mends);
            for (int y = 0; y < roi.height; ++y) rows[y].push_back(arithmetic.floatColumns ? single(column[y]) : column[y]);
        }
        for (int y = 0; y < roi.height; ++y) {
            const std::vector<double> sums = runningSums(rows[y], mask.width, arithmetic.floatRows, arithmetic.mends);
            for (int x = 0; x < roi.width; ++x) {
                // With byPairs the sums at odd x, and the one of a region a single pixel wide,
                // reach the mean unrounded; the others are rounded to float first.
                const bool unrounded = !arithmetic.floatRows || (arithmetic.byPairs && (x % 2 || roi.width == 1));
                double mean = arithmetic.mean(unrounded ? sums[x] : single(sums[x]));
                if constexpr (std::is_integral_v<T>) mean = saturated<T>(std::trunc(mean) - arithmetic.bias);
                // A mask of one pixel copies the sample, which the detour through a mean might
                // change. Elements that the layout doesn't process are not written.
                dst.at(at.x + x, at.y + y, c) = mask.width * mask.height == 1 ? sample(x, y, c) : T(mean);
            }
        }
    }
}

template <class T> Arithmetic plainArithmetic(Layout layout, RoiSize mask, bool inPlace)
{
    // The side of a square mask, or 0 where the mask isn't square or the filter works in place, so
    // that the special cases for 5 x 5 and 7 x 7 apply only between two images.
    const int area = mask.width * mask.height, side = inPlace || mask.width != mask.height ? 0 : mask.width;
    const double r = single(1.0 / area);
    const auto product = [=](double sum) { return sum * r; };
    if (std::is_same_v<T, uint16_t>) return {[=](double sum) { return sum * r + 0.5000001; }};
    // Without a bias, truncation goes towards zero. A 7 x 7 window of -100 in int16_t comes to
    // slightly more than -100 and ends as -99, while in place, with the bias, it ends as -101.
    if (sizeof(T) > 1 && layout == C1 && side == 7) return {product};
    if (std::is_same_v<T, float>) return {.mean = product, .floatColumns = true, .mends = true};
    if (std::is_same_v<T, int16_t>) return {.mean = product, .floatColumns = layout == C4, .floatRows = layout == C4, .bias = 32768};

    // From here on the pixels are bytes. Masks of more than 8100 pixels add a tiny amount in place
    // of a half, so a white window of 42 x 193 gives 254.
    if (area > 8100) return {.mean = [=](double sum) { return sum * r + single(9e-6); }, .floatColumns = true, .floatRows = true};
    // These masks round to nearest: in 5 x 5 a sum of 37 gives 1.48 and so 1, and 38 gives 1.52
    // and so 2. In place both give 1.
    if ((layout == C1 && side == 7) || (layout.elements < 4 && side == 5)) return {[=](double sum) { return sum / area + 0.5; }};
    // The other masks multiply by a whole number over a power of two and truncate. The unit
    // doubles until the scaled reciprocal is at least 2048. For an area of 2 it ends at 8192 with
    // the factor 4096, so a sum of 7 becomes 3.5 and then 3.
    double unit = 1;
    while (std::floor(r * 4294967295.0) / 4294967296.0 * unit < 2048) unit *= 2;
    return {[=](double sum) { return sum * (std::floor(std::floor(r * 4294967295.0) / 4294967296.0 * unit) + 1) / unit; }};
}

template <class T> Arithmetic borderArithmetic(Layout layout, RoiSize mask)
{
    const double reciprocal = 1.0 / (mask.width * mask.height), r = single(reciprocal);
    if (std::is_same_v<T, float>) return {.mean = [=](double sum) { return sum * reciprocal; }, .floatColumns = true, .mends = true};
    // Halves go away from zero, unless a bias makes the sums positive. For -2 and -3 the mean -2.5
    // becomes -3 with three elements; with four, 32765.5 is rounded up to 32766, which stands for
    // -2.
    return {.mean = [=](double sum) { return sum * r + (sum < 0 ? -0.5 : 0.5); },
            .floatColumns = true,
            .floatRows = true,
            .byPairs = std::is_unsigned_v<T> && layout == C1,
            .bias = std::is_signed_v<T> && layout.elements == 4 ? 32768.0 : 0};
}

struct Sizes {
    RoiSize roi, mask;
};

/// Small ones, usual masks, rows of several blocks, and masks on both sides of every limit of a type of sums.
Sizes sizesOf(int round, Layout layout, Random& random)
{
    // For example, 257 bytes of 255 add up to 65535, the most that 16 bits hold, and 258 of them
    // to 65790. Likewise 260 * 256 words of 65535 go beyond 32 bits.
    const RoiSize limits[] = {{16, 16}, {257, 1}, {128, 3}, {129, 2}, {2, 257}, {3, 600}, {90, 90}, {91, 91}, {182, 182}, {260, 256}};
    // The two largest masks are left to C1 and C4, and the other layouts draw an ordinary size in
    // those rounds.
    const bool takesLong = round >= 8 && layout != C1 && layout != C4;
    if (round < int(std::size(limits)) && !takesLong)
        return {{random.between(1, 70), random.between(1, round < 5 ? 40 : 4)}, limits[round]};
    const RoiSize roi{round % 16 ? random.between(1, round % 2 ? 4 : 80) : 700, random.between(1, round % 16 ? 12 : 3)};
    if (round % 3) return {roi, {random.between(1, round % 5 ? 4 : 40), random.between(1, round % 7 ? 3 : 20)}};
    // Every third of the later rounds has a square mask of side 3, 5 or 7, which include those
    // with rules of their own in plainArithmetic.
    const int side = 2 * random.between(1, 3) + 1;
    return {roi, {side, side}};
}

/// Noise; or bright noise, which makes the sums large; or floats with huge and tiny ones among them.
template <class T> TestImage<T> picture(int width, int height, int elements, bool wild, Random& random)
{
    auto image = TestImage<T>(width, height, elements, random.between(0, 2) * int(sizeof(T))).randomise(random);
    // Integers become the type's maximum or 2 less, for bytes 255 or 253, depending on the two
    // lowest bits of the noise. A few floats are scaled by a power of two from 2^-40 to 2^60.
    for (int y = 0; wild && y < height; ++y)
        for (T* element = image.row(y); element < image.row(y) + width * elements; ++element)
            if constexpr (std::is_integral_v<T>) *element = T(std::numeric_limits<T>::max() - (*element & 1) * (*element & 2));
            else if (random.between(0, 30) == 0) *element = std::ldexp(*element, random.between(-40, 60));
    return image;
}

template <class T> void comparePlain(const Form<T> (&forms)[4])
{
    Random random;
    for (const Form<T>& form : forms)
        for (int round = 0; round < 60; ++round) {
            const Sizes sizes = sizesOf(round, form.layout, random);
            const RoiSize roi = sizes.roi, mask = sizes.mask;
            const ImagePoint anchor{random.between(0, mask.width - 1), random.between(0, mask.height - 1)};
            // The 7 x 7 sums of floats run in double without mending, and with outliers among the
            // samples their rounding would depend on the order of addition.
            const bool exactInDouble = std::is_floating_point_v<T> && mask.width == 7, wild = random.between(0, 1) && !exactInDouble;
            const auto src = picture<T>(roi.width + mask.width - 1, roi.height + mask.height - 1, form.layout.elements, wild, random);
            const auto sample = [&](int x, int y, int c) { return src.at(x, y, c); };
            SCOPED_TRACE(testing::Message() << form.layout.elements << " elements, mask " << mask.width << " x " << mask.height);

            // As want starts as a copy of got, elements that the layout doesn't process must keep
            // their noise.
            auto got = picture<T>(roi.width, roi.height, form.layout.elements, false, random), want = got;
            reference<T>(form.layout, roi, mask, plainArithmetic<T>(form.layout, mask, false), sample, want);
            // The source pointer is the pixel under the anchor of the first window, so that window
            // begins at the corner of the picture.
            ASSERT_EQ(form.apart(&src.at(anchor.x, anchor.y), src.step, got.data(), got.step, roi, mask, anchor), StatusOk);
            ASSERT_TRUE(identical(got, want));

            auto image = src, after = src;
            // The samples come from src, which stays as it is, and the means go where the region
            // lies in the larger picture.
            reference<T>(form.layout, roi, mask, plainArithmetic<T>(form.layout, mask, true), sample, after, anchor);
            T* const region = &image.at(anchor.x, anchor.y);
            // Even rounds use the form for two images with one pointer for both. The source step
            // of 1 then has to be ignored, as it would be too short for a row.
            if (round % 2) ASSERT_EQ(form.inPlace(region, image.step, roi, mask, anchor), StatusOk);
            else ASSERT_EQ(form.apart(region, 1, region, image.step, roi, mask, anchor), StatusOk);
            ASSERT_TRUE(identical(image, after));
        }
}

template <class T> void compareWithBorder(const Form<T> (&forms)[4])
{
    Random random;
    for (const Form<T>& form : forms)
        for (int round = 0; round < 80; ++round) {
            const Sizes sizes = sizesOf(round, form.layout, random);
            const RoiSize roi = sizes.roi, mask = sizes.mask;
            // An even mask reaches one pixel further to the right and bottom: width 4 has 1 pixel
            // on the left and 2 on the right.
            const int left = (mask.width - 1) / 2, top = (mask.height - 1) / 2, elements = form.layout.elements;

            // The image has pixels around the region only where the border word says so.
            const int kind = random.oneOf({0, 0, 1, 1, 6}), flags = random.between(0, 1) * 16 * random.between(0, 15);
            // An in-memory border counts as one with all four sides flagged.
            const int sides = kind == BorderKindInMemory ? 0xF0 : flags;
            const int x0 = sides & BorderSideLeft ? left : 0, x1 = sides & BorderSideRight ? mask.width / 2 : 0;
            const int y0 = sides & BorderSideTop ? top : 0, y1 = sides & BorderSideBottom ? mask.height / 2 : 0;
            const auto src = picture<T>(x0 + roi.width + x1, y0 + roi.height + y1, elements, random.between(0, 1), random);
            const auto value = picture<T>(1, 1, form.layout.processed, true, random);
            const auto sample = [&](int x, int y, int c) {
                // Clamping gives the replicated pixel, and a coordinate that it has moved lies
                // outside the picture, where a constant border has its value. With a left reach of
                // 1 and no flag there, x = 0 asks for column -1, which becomes column 0.
                const int column = std::clamp(x0 + x - left, 0, src.width - 1), row = std::clamp(y0 + y - top, 0, src.height - 1);
                return kind == BorderKindConst && (column != x0 + x - left || row != y0 + y - top) ? value.at(0, 0, c)
                                                                                                   : src.at(column, row, c);
            };
            SCOPED_TRACE(testing::Message() << elements << " elements, mask " << mask.width << " x " << mask.height << ", "
                                            << kind + flags);

            auto got = src, want = src;
            reference<T>(form.layout, roi, mask, borderArithmetic<T>(form.layout, mask), sample, want, {x0, y0});
            // Half of the calls work in place, with got as source and destination.
            const T* const from = &(random.between(0, 1) ? src : got).at(x0, y0);
            // The constant is passed only where it is used. Null must do for the other kinds, and
            // for a constant border whose four sides are all in memory.
            const T* const constant = kind == BorderKindConst && sides != 0xF0 ? value.data() : nullptr;
            ASSERT_EQ(form.withBorder(from, src.step, &got.at(x0, y0), got.step, roi, mask, kind | flags, constant,
                                      bufferFor(roi, mask, elements)),
                      StatusOk);
            ASSERT_TRUE(identical(got, want));
        }
}

/// The mean of a single window, whose first sample is the given one and whose others are all the same.
template <class T> struct Known {
    const Form<T>& form;
    RoiSize mask;
    int first, others;
    // The first element expected from each of the three forms, which may round the same sum in
    // different ways.
    int apart, inPlace, withBorder;
};

template <class T> void expectKnown(std::initializer_list<Known<T>> cases)
{
    for (const auto& [form, mask, first, others, apart, inPlace, withBorder] : cases) {
        TestImage<T> window(mask.width, mask.height, form.layout.elements);
        std::fill_n(window.data(), mask.width * mask.height * form.layout.elements, T(others));
        window.at(0, 0) = T(first);
        T plain[4], bordered[4];
        form.apart(window.data(), window.step, plain, 16, {1, 1}, mask, {0, 0});
        form.withBorder(&window.at((mask.width - 1) / 2, (mask.height - 1) / 2), window.step, bordered, 16, {1, 1}, mask,
                        BorderKindInMemory, nullptr, bufferFor({1, 1}, mask, form.layout.elements));
        // This call has to come last, because it overwrites the window that the other two read.
        form.inPlace(window.data(), window.step, {1, 1}, mask, {0, 0});
        EXPECT_EQ((std::array<int, 3>{plain[0], window.at(0, 0), bordered[0]}), (std::array{apart, inPlace, withBorder}))
            << mask.width << " x " << mask.height << " of " << first << " and " << others;
    }
}

}  // namespace

TEST(Box, KnownMeans)
{
    // The sum of 3 and 4 is 7: the plain forms truncate 3.5 to 3, and the one with a border rounds
    // it to 4.
    expectKnown<uint8_t>({{forms8u[0], {2, 1}, 3, 4, 3, 3, 4},
                          {forms8u[0], {5, 5}, 37, 0, 1, 1, 1},
                          {forms8u[0], {5, 5}, 38, 0, 2, 1, 2},
                          {forms8u[2], {5, 5}, 187, 188, 188, 188, 188},
                          {forms8u[0], {7, 7}, 74, 0, 2, 1, 2},
                          {forms8u[1], {5, 10}, 25, 0, 0, 0, 0},
                          {forms8u[0], {10, 10}, 150, 0, 1, 1, 1},
                          {forms8u[0], {42, 193}, 255, 255, 254, 254, 255},
                          {forms8u[0], {42, 193}, 247, 247, 247, 247, 247}});
    expectKnown<uint16_t>({{forms16u[0], {5, 5}, 65535, 65535, 65535, 65535, 65535},
                           {forms16u[3], {2, 1}, 1, 2, 2, 2, 2},
                           {forms16u[0], {300, 300}, 65535, 65535, 65535, 65535, 65535}});
    expectKnown<int16_t>({{forms16s[0], {5, 5}, 0, 0, -1, -1, 0},
                          {forms16s[0], {3, 3}, -1, 0, -1, -1, 0},
                          {forms16s[0], {7, 7}, -100, -100, -99, -101, -100},
                          {forms16s[0], {7, 7}, -32768, -32768, -32767, -32768, -32768},
                          {forms16s[1], {2, 1}, -2, -3, -3, -3, -3},
                          {forms16s[2], {2, 1}, -2, -3, -3, -3, -2},
                          {forms16s[0], {256, 256}, 32767, 32767, 32767, 32767, 32767}});
}

TEST(Box, BytesAreTheReferences) { comparePlain(forms8u); }
TEST(Box, UnsignedWordsAreTheReferences) { comparePlain(forms16u); }
TEST(Box, SignedWordsAreTheReferences) { comparePlain(forms16s); }
TEST(Box, FloatsAreTheReferences) { comparePlain(forms32f); }
TEST(BoxBorder, BytesAreTheReferences) { compareWithBorder(forms8u); }
TEST(BoxBorder, UnsignedWordsAreTheReferences) { compareWithBorder(forms16u); }
TEST(BoxBorder, SignedWordsAreTheReferences) { compareWithBorder(forms16s); }
TEST(BoxBorder, FloatsAreTheReferences) { compareWithBorder(forms32f); }

template <class T> static void compareWithoutMemory(const Form<T>& form, int side)
{
    Random random;
    const RoiSize roi{2100, 2}, mask{side, side};
    const auto src = picture<T>(roi.width + side - 1, roi.height + side - 1, form.layout.elements, false, random);
    const auto sample = [&](int x, int y, int c) { return src.at(x, y, c); };
    TestImage<T> got(roi.width, roi.height, form.layout.elements), want = got;
    reference<T>(form.layout, roi, mask, plainArithmetic<T>(form.layout, mask, false), sample, want);
    // The reference allocates vectors, so it and the images have to be finished before this object
    // exists.
    const NoMemory none;
    EXPECT_EQ(form.apart(src.data(), src.step, got.data(), got.step, roi, mask, {0, 0}), StatusOk);
    EXPECT_TRUE(identical(got, want)) << side;
}

TEST(Box, TheUsualMasksNeedNoMemory)
{
    for (const int side : {5, 7}) compareWithoutMemory(forms8u[0], side);
    for (const int side : {3, 5}) compareWithoutMemory(forms8u[1], side);
    compareWithoutMemory(forms16s[0], 7);
    compareWithoutMemory(forms32f[0], 7);
}

/// On a staircase whose steps are as wide as the mask, the sum of window x is x.
TEST(BoxBorder, EverySumOfBytesIsRoundedByTheRule)
{
    std::vector<int> areas{258, 961, 1000, 8098, 8100};
    for (int area = 2; area <= 257; ++area) areas.push_back(area);
    for (const int area : areas) {
        // The stairs have 256 * area pixels, just enough for windows with every sum from 0 to 255
        // * area. For an area of 3 they begin 0, 0, 0, 1, 1, 1 and the first sums are 0, 1, 2, 3.
        const RoiSize roi{255 * area + 1, 1}, mask{area, 1};
        std::vector<uint8_t> stairs(256 * area), means(roi.width);
        for (int level = 0; level < 256; ++level) std::fill_n(&stairs[level * area], area, level);
        qraiFilterBoxBorder_8u_C1R(&stairs[(area - 1) / 2], 1, means.data(), 1, roi, mask, BorderKindInMemory, nullptr,
                                   bufferFor(roi, mask, 1));
        // Counts the sums that follow the rule, so a failure shows the first that doesn't.
        const double r = single(1.0 / area);
        int sum = 0;
        while (sum < roi.width && means[sum] == int(sum * r + 0.5)) ++sum;
        ASSERT_EQ(sum, roi.width) << area;
    }
}

TEST(BoxBorder, WhiteDoesNotTurnBlackWhereTheSumsHaveDrifted)
{
    Random random;
    // A full window of white sums to 101 * 101 * 65535, about 669 million, where floats are 64
    // apart in the lower half of that range and no longer hold every sum. A mean that drifts above
    // 65535 has to be clamped and not wrap round to black.
    const RoiSize roi{30000, 1}, mask{101, 101};
    TestImage<uint16_t> src(roi.width, 1), dst(roi.width, 1);
    for (int x = 0; x < roi.width; ++x) src.at(x, 0) = x % 1000 < 700 ? random.between(60000, 65535) : 65535;
    qraiFilterBoxBorder_16u_C1R(src.data(), src.step, dst.data(), dst.step, roi, mask, BorderKindReplicate, nullptr,
                                bufferFor(roi, mask, 1));
    EXPECT_GE(*std::min_element(dst.data(), dst.data() + roi.width), 60000);
}

TEST(Box, AnOutlierSpoilsOnlyItsOwnWindows)
{
    const RoiSize roi{40, 30};
    // The masks have areas of 8, 16 and 256, whose reciprocals are exact, so untouched windows
    // give exactly 3. Near 5e7 floats are 4 apart, so a running sum loses the small samples and
    // has to be added up again once the outlier is gone.
    for (const auto& [outlier, row] : {std::pair(5e7, 0), {1e30, 20}, {double(INFINITY), 20}, {double(NAN), 20}})
        for (const RoiSize mask : {RoiSize{4, 2}, {1, 8}, {16, 1}, {16, 16}}) {
            const auto expectLocal = [&, outlier = outlier, row = row](auto src, auto filter) {
                std::fill_n(src.data(), src.width * src.height, 3);
                src.at(20, row) = outlier;
                auto dst = src;
                ASSERT_EQ(filter(src.data(), src.step, dst.data(), dst.step, roi, mask, {0, 0}), StatusOk);
                for (int y = 0; y < roi.height; ++y)
                    for (int x = 0; x < roi.width; ++x)
                        ASSERT_EQ(dst.at(x, y) != 3, x <= 20 && x + mask.width > 20 && y <= row && y + mask.height > row) << x << ", " << y;
            };
            expectLocal(TestImage<float>(55, 45), qraiFilterBox_32f_C1R);
            expectLocal(TestImage<double>(55, 45), qraiFilterBox_64f_C1R);
        }
}

/// In slow gradients each step errs by nearly the same.
TEST(Box, BlackStaysBlackBelowBrightRows)
{
    const RoiSize mask{5, 5};
    for (const int bright : {10, 1180}) {
        // The last window starts below the bright rows and covers five black ones, so whatever is
        // left there comes from rounding on the way down.
        const RoiSize roi{1, bright + 1};
        TestImage<float> src(5, bright + 5), means(1, roi.height), bordered(1, roi.height), smoothed(1, roi.height);
        for (int i = 0; i < 5 * bright; ++i) src.data()[i] = 1 + i / 5 * 1e-4f;
        const float* const middle = &src.at(2, 2);
        qraiFilterBox_32f_C1R(middle, src.step, means.data(), means.step, roi, mask, {2, 2});
        qraiFilterBoxBorder_32f_C1R(middle, src.step, bordered.data(), bordered.step, roi, mask, BorderKindInMemory, nullptr,
                                    bufferFor(roi, mask, 1));
        qraiFilterLowpass_32f_C1R(middle, src.step, smoothed.data(), smoothed.step, roi, MaskSize5x5);
        for (const auto* dst : {&means, &bordered, &smoothed}) EXPECT_EQ(dst->at(0, bright), 0) << bright;
    }
}

/// Among whole numbers that any order sums exactly, from a few infinities and NaNs to nothing else.
TEST(Box, WhatIsNotFiniteDecidesItsWindowsAlone)
{
    Random random;
    for (const Form<float>& form : forms32f)
        for (const RoiSize mask : {RoiSize{3, 2}, {5, 9}, {20, 30}, {150, 1}})
            for (const int oneIn : {1, 2, 30, 1000}) {
                const Layout layout = form.layout;
                const RoiSize roi{random.between(1, 200), random.between(1, 50)};
                TestImage<float> src(roi.width + mask.width - 1, roi.height + mask.height - 1, layout.elements);
                // With oneIn at 1 every sample is infinite or NaN, and at 1000 hardly any is. The
                // finite ones add up to at most 600 * 99 = 59400, which a float holds exactly.
                for (int i = 0; i < src.width * src.height * layout.elements; ++i)
                    src.data()[i] =
                        random.between(1, oneIn) > 1 ? random.between(0, 99) : random.oneOf({INFINITY, INFINITY, -INFINITY, NAN});
                TestImage<float> dst(roi.width, roi.height, layout.elements);
                ASSERT_EQ(form.apart(src.data(), src.step, dst.data(), dst.step, roi, mask, {0, 0}), StatusOk);
                for (int i = 0; i < roi.width * roi.height * layout.processed; ++i) {
                    const int c = i % layout.processed, x = i / layout.processed % roi.width, y = i / layout.processed / roi.width;
                    double sum = 0;
                    for (int k = 0; k < mask.width * mask.height; ++k) sum += src.at(x + k % mask.width, y + k / mask.width, c);
                    const float want = sum * single(1.0 / (mask.width * mask.height)), got = dst.at(x, y, c);
                    // NaN isn't equal to itself, and infinities of both signs in one window make
                    // one, so two NaNs count as a match.
                    ASSERT_TRUE(got == want || (std::isnan(got) && std::isnan(want)))
                        << got << " in place of " << want << ", 1 in " << oneIn;
                }
            }
}

TEST(Box, DoublesAreTheMeansOfTheirWindows)
{
    Random random;
    for (int round = 0; round < 60; ++round) {
        const RoiSize roi{round % 20 ? random.between(1, 40) : 1100, random.between(1, 9)},
            mask{random.between(1, 25), random.between(1, 6)};
        TestImage<double> src(roi.width + mask.width - 1, roi.height + mask.height - 1);
        // Multiples of 1/64 of this size add up exactly in double, so the order in which the
        // filter adds them can't matter.
        std::generate_n(src.data(), src.width * src.height, [&] { return random.between(-100000, 100000) / 64.0; });
        auto got = TestImage<double>(roi.width, roi.height, 1, 8).randomise(random), want = got;
        for (int y = 0; y < roi.height; ++y)
            for (int x = 0; x < roi.width; ++x) {
                double sum = 0;
                for (int i = 0; i < mask.width * mask.height; ++i) sum += src.at(x + i % mask.width, y + i / mask.width);
                want.at(x, y) = sum * (1.0 / (mask.width * mask.height));
            }
        // The anchor may lie outside the mask, and steps count in whole elements.
        ASSERT_EQ(qraiFilterBox_64f_C1R(src.data() - 1, src.step + 7, got.data(), got.step + 3, roi, mask, {-1, 0}), StatusOk);
        ASSERT_TRUE(identical(got, want));
    }
}

TEST(BoxBorder, OnePointerWithTwoStepsIsReadWithTheSources)
{
    Random random;
    for (const RoiSize mask : {RoiSize{1, 1}, {2, 1}, {1, 2}, {3, 3}}) {
        // Source rows are 9 floats apart and destination rows 18, so the second result row lies on
        // the third source row. It must not be overwritten before it has been read.
        const RoiSize roi{9, 7};
        const auto src = TestImage<float>(18, 7).randomise(random);
        auto got = src, want = src;
        const GuardedMemory buffer = bufferFor(roi, mask, 1);
        qraiFilterBoxBorder_32f_C1R(src.data(), 36, want.data(), 72, roi, mask, BorderKindReplicate, nullptr, buffer);
        qraiFilterBoxBorder_32f_C1R(got.data(), 36, got.data(), 72, roi, mask, BorderKindReplicate, nullptr, buffer);
        EXPECT_TRUE(identical(got, want));
    }
}

TEST(Box, Statuses)
{
    uint8_t a[9] = {}, b[9];
    EXPECT_EQ(qraiFilterBox_8u_C1R(nullptr, 0, b, 3, {1, 1}, {1, 1}, {0, 0}), StatusNullPointer);
    // Steps are checked before sizes here, and pointers before both, as the call above shows.
    EXPECT_EQ(qraiFilterBox_8u_C1R(a, 0, b, 3, {0, 1}, {1, 1}, {0, 0}), StatusBadStep);
    EXPECT_EQ(qraiFilterBox_8u_C1R(a, 3, b, 3, {0, 1}, {0, 1}, {0, 0}), StatusBadSize);
    EXPECT_EQ(qraiFilterBox_8u_C1IR(a, 3, {1, 1}, {1, 0}, {-1, 0}), StatusMaskSizeBad);
    EXPECT_EQ(qraiFilterBox_8u_C1IR(a, 3, {1, 1}, {2, 2}, {0, 2}), StatusAnchorBad);
    EXPECT_EQ(qraiFilterBox_8u_C4IR(a, 3, {INT_MAX, INT_MAX}, {INT_MAX, INT_MAX}, {0, 0}), StatusNoMemory);

    double c[2] = {}, d;
    // The form for doubles checks sizes first and reports an empty mask as a bad size. A source
    // row here needs 2 doubles, or 16 bytes, so a step of 15 is too short.
    EXPECT_EQ(qraiFilterBox_64f_C1R(c, 0, &d, 8, {1, 1}, {0, 1}, {0, 0}), StatusBadSize);
    EXPECT_EQ(qraiFilterBox_64f_C1R(c, 15, &d, 8, {1, 1}, {2, 1}, {0, 0}), StatusBadStep);
    EXPECT_EQ(qraiFilterBox_64f_C1R(c, 16, &d, 7, {1, 1}, {2, 1}, {0, 0}), StatusBadStep);
}

TEST(BoxBorder, SizesAndStatuses)
{
    EXPECT_EQ(bufferFor({8, 6}, {3, 3}, 1).size, 808u);
    EXPECT_EQ(bufferFor({8, 6}, {3, 3}, 3).size, 2456u);
    EXPECT_EQ(bufferFor({8, 6}, {3, 3}, 4).size, 3208u);
    EXPECT_EQ(bufferFor({10, 10}, {4, 2}, 1).size, 1284u);
    EXPECT_EQ(bufferFor({1, 1}, {1, 1}, 1).size, 20u);
    // Has to survive all the refused calls below, which are ordered by the check that stops them:
    // pointer, region, mask, data type, channels, overflow.
    int bytes = 7;
    EXPECT_EQ(qraiFilterBoxBorderGetBufferSize({0, 1}, {1, 1}, DataType8u, 1, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiFilterBoxBorderGetBufferSize({0, 1}, {0, 1}, DataType8u, 1, &bytes), StatusBadSize);
    EXPECT_EQ(qraiFilterBoxBorderGetBufferSize({1, 1}, {0, 1}, DataType32s, 1, &bytes), StatusMaskSizeBad);
    EXPECT_EQ(qraiFilterBoxBorderGetBufferSize({1, 1}, {1, 1}, DataType32s, 2, &bytes), StatusDataTypeBad);
    EXPECT_EQ(qraiFilterBoxBorderGetBufferSize({1, 1}, {1, 1}, DataType32f, 2, &bytes), StatusChannelCountBad);
    EXPECT_EQ(qraiFilterBoxBorderGetBufferSize({16384, 16384}, {3, 3}, DataType8u, 4, &bytes), StatusBadSize);
    EXPECT_EQ(bytes, 7);

    const float pixel = 5;
    float result = 0;
    const GuardedMemory buffer = bufferFor({1, 1}, {1, 1}, 1);
    const auto call = [&](int step, RoiSize roi, RoiSize mask, int border) {
        return qraiFilterBoxBorder_32f_C1R(&pixel, step, &result, 4, roi, mask, border, nullptr, buffer);
    };
    EXPECT_EQ(qraiFilterBoxBorder_32f_C1R(&pixel, 0, &result, 4, {1, 1}, {1, 1}, 1, &pixel, nullptr), StatusNullPointer);
    EXPECT_EQ(call(-4, {0, 1}, {1, 1}, 1), StatusBadStep);
    EXPECT_EQ(call(4, {0, 1}, {0, 1}, 1), StatusBadSize);
    EXPECT_EQ(call(4, {1, 1}, {0, 1}, 0), StatusMaskSizeBad);
    EXPECT_EQ(call(4, {1, 1}, {1, 1}, 0), StatusNullPointer);
    // Three sides are in memory, but the fourth still needs the constant, so null is refused.
    EXPECT_EQ(call(4, {1, 1}, {1, 1}, 0x70), StatusNullPointer);
    EXPECT_EQ(call(4, {1, 1}, {1, 1}, 0x13), StatusBorderKindBad);
    EXPECT_EQ(call(4, {1, 1}, {INT_MAX, INT_MAX}, 1), StatusBadSize);
    EXPECT_EQ(result, 0);
    // With all four sides in memory the kind no longer matters, so even the unknown kind 3 passes,
    // though 0x13 was refused.
    for (const int border : {0xF0, 0xF3, 0x16}) EXPECT_EQ(call(4, {1, 1}, {1, 1}, border), StatusOk);
    EXPECT_EQ(result, 5);
}

// ---------------------------------------------------------------------------------------------------------------------
// Window sums
// ---------------------------------------------------------------------------------------------------------------------

template <class T> using SumWindow = StatusCode (*)(const T*, int, float*, int, RoiSize, int, int);

template <class T> static void compareSums(Layout layout, bool down, SumWindow<T> sumWindow)
{
    Random random;
    // A row of 40000 bright words sums to about 2.6 billion, more than a signed 32-bit number
    // holds.
    for (const int length : {1, 2, 3, 17, 600, down ? 40 : 40000}) {
        const RoiSize roi{random.between(1, 60), length > 600 ? 1 : 9};
        const int anchor = random.between(0, length - 1);
        const auto src =
            picture<T>(roi.width + (down ? 0 : length - 1), roi.height + (down ? length - 1 : 0), layout.elements, length > 99, random);
        auto got = picture<float>(roi.width, roi.height, layout.elements, false, random), want = got;
        for (int c = 0; c < layout.elements; ++c)
            for (int across = 0; across < (down ? roi.width : roi.height); ++across) {
                std::vector<double> line(down ? src.height : src.width);
                for (int i = 0; i < int(line.size()); ++i) line[i] = down ? src.at(across, i, c) : src.at(i, across, c);
                int i = 0;
                // Columns are rounded to float at each step; rows are summed exactly and rounded
                // once at the end. Neither is ever added up afresh.
                for (const double sum : runningSums(line, length, down, false))
                    (down ? want.at(across, i++, c) : want.at(i++, across, c)) = float(sum);
            }
        ASSERT_EQ(sumWindow(down ? &src.at(0, anchor) : &src.at(anchor, 0), src.step, got.data(), got.step, roi, length, anchor), StatusOk);
        ASSERT_TRUE(identical(got, want)) << length << (down ? " down" : " along");
    }
}

TEST(SumWindow, RowsAreExactAndColumnsRunInFloat)
{
#define COMPARE(tag, layout) \
    compareSums<t_##tag>(layout, false, qraiSumWindowRow_##tag##32f_##layout##R); \
    compareSums<t_##tag>(layout, true, qraiSumWindowColumn_##tag##32f_##layout##R);
    C1_C3_C4(COMPARE, 8u)
    C1_C3_C4(COMPARE, 16u)
    C1_C3_C4(COMPARE, 16s)
}

TEST(SumWindow, Statuses)
{
    const uint8_t a[4] = {};
    const uint16_t b[4] = {};
    float sum = 7;
    EXPECT_EQ(qraiSumWindowRow_8u32f_C1R(a, 1, nullptr, 4, {1, 1}, 0, 0), StatusNullPointer);
    EXPECT_EQ(qraiSumWindowRow_8u32f_C1R(a, 1, &sum, 4, {0, 1}, 0, -1), StatusMaskSizeBad);
    EXPECT_EQ(qraiSumWindowRow_8u32f_C1R(a, 1, &sum, 4, {0, 1}, 2, 2), StatusAnchorBad);
    // An empty region is no error for this form once length and anchor are valid, whereas the 16u
    // row form below answers a length of 0 with a bad size.
    EXPECT_EQ(qraiSumWindowRow_8u32f_C1R(a, 1, &sum, 4, {0, 4}, 1, 0), StatusOk);
    EXPECT_EQ(qraiSumWindowRow_16u32f_C1R(b, 2, &sum, 4, {0, 4}, 0, 0), StatusBadSize);
    EXPECT_EQ(qraiSumWindowColumn_8u32f_C1R(a, 1, &sum, 4, {0, 1}, 1, 0), StatusNoMemory);
    EXPECT_EQ(qraiSumWindowColumn_8u32f_C3R(a, 1, &sum, 4, {1, 0}, 1, 0), StatusOk);
    EXPECT_EQ(qraiSumWindowColumn_16u32f_C1R(b, 2, &sum, 4, {0, 1}, 1, 1), StatusAnchorBad);
    // The 16u form looks at the region before the pointers, so the null destination goes
    // unreported.
    EXPECT_EQ(qraiSumWindowColumn_16u32f_C3R(b, 2, nullptr, 4, {1, 0}, 1, 0), StatusBadSize);
    EXPECT_EQ(sum, 7);
}
