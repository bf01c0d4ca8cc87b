/*
 * Checks the median filters against slow references: the expected image is built pixel by pixel,
 * by gathering the window under the mask and picking its middle, and is then compared with what
 * the filter wrote. compare does this for filters that take an anchor or a mask code,
 * compareWithBorder for those that treat the border themselves, and their callers loop over
 * layouts, masks and random rounds. Where values have an order, any correct sort serves as the
 * reference; with NaNs and zeros of both signs the result can depend on the sequence of
 * comparisons, so the pick has to repeat it. The last tests pin down fixed results, buffer sizes
 * and the precedence of statuses.
 */
#include <qrai/filter.h>

#include "filter/border_call.hpp"
#include "support/buffer.hpp"
#include "support/no_memory.hpp"

#include <climits>
#include <cmath>

using namespace qrai;
using namespace qrai::test;

namespace {

constexpr float notANumber = std::numeric_limits<float>::quiet_NaN();

// ---------------------------------------------------------------------------------------------------------------------
// References
// ---------------------------------------------------------------------------------------------------------------------

/// -0 lies below +0, and NaNs lie beyond the infinity of their sign.
template <class T> bool isBelow(T a, T b)
{
    // Integers and floats that compare as different end here; what goes on is equal or has a NaN
    // in it. That leaves zeros, told apart by their sign bit, and NaNs, which the last line puts
    // outermost. Equal values give false both ways, so this is a strict weak order, which
    // nth_element requires and a plain < over NaNs is not.
    if (a < b || b < a || std::is_integral_v<T>) return a < b;
    if (std::signbit(a) != std::signbit(b)) return std::signbit(a);
    return std::signbit(a) ? a != a && b == b : a == a && b != b;
}

// Reorders the window in place and must not get an empty one. An even count would yield the upper
// of the two middle elements, but the masks used here have odd areas.
template <class T> T middleOf(std::vector<T>& window)
{
    std::nth_element(window.begin(), window.begin() + window.size() / 2, window.end(), [](T a, T b) { return isBelow(a, b); });
    return window[window.size() / 2];
}

// An exchange sort whose exact sequence of comparisons is the point. A comparison with a NaN is
// false, so a NaN is never exchanged and cuts the sorting short: {1, NaN, 2} stays as it is and
// gives NaN, {NaN, 1, 2} gives 1. Replacing it by std::sort would change these results.
float byExchanges(std::vector<float>& window)
{
    for (std::size_t i = 0; i < window.size(); ++i)
        for (std::size_t j = i + 1; j < window.size(); ++j)
            if (window[i] > window[j]) std::swap(window[i], window[j]);
    return window[window.size() / 2];
}

// Sorts downwards, each pass carrying the smallest of the first end elements to place end - 1. The
// last pass has end = size / 2 + 1 and so settles the middle, and the rest may stay unsorted. NaNs
// block exchanges here too, but with other results than in byExchanges: {NaN, 1, 2} becomes {NaN,
// 2, 1} and gives 2.
float byBubbles(std::vector<float>& window)
{
    for (std::size_t end = window.size(); end > window.size() / 2; --end)
        for (std::size_t i = 1; i < end; ++i)
            if (window[i] > window[i - 1]) std::swap(window[i], window[i - 1]);
    return window[window.size() / 2];
}

/// Leaves noise as it is, or narrows it to a small range or a few values. Unordered floats are NaNs and zeros of both signs,
/// many or few.
template <class T> auto anyValues(Random& random, bool withUnordered)
{
    // Half of the calls get spread 0, which keeps the noise; 40 and 2 give many equal values.
    // Rarity makes about one value in 6 or one in 400 unordered.
    const int spread = random.oneOf({0, 0, 40, 2}), rarity = random.between(0, 1) ? 6 : 400;
    // With 2 kinds only the zeros of both signs are drawn, with 5 also the NaNs and infinity.
    const int kinds = random.between(0, 1) ? 2 : 5;
    // The settings are copied, but random is held by reference, so it must outlive the returned
    // function.
    return [=, &random](T noise) {
        const double unordered[] = {0.0, -0.0, notANumber, -notANumber, INFINITY};
        if (withUnordered && random.between(1, rarity) == 1) return T(unordered[random.between(0, kinds - 1)]);
        // Unsigned types are shifted by 128 to keep the small range above zero: a spread of 40
        // gives 88 to 168.
        return spread ? T(random.between(-spread, spread) + (std::is_signed_v<T> ? 0 : 128)) : noise;
    };
}

/// Regions narrower than a vector, wider than a strip and taller than a band, as far as the reference has the time.
RoiSize regionFor(RoiSize mask, Random& random)
{
    const int area = mask.width * mask.height;
    // The upper limit of the width is itself drawn, so that narrow regions are as frequent as wide
    // ones. The larger the mask, the lower the widest choice.
    const int width = random.between(1, random.oneOf({7, 70, area > 1000 ? 20 : area > 25 ? 180 : 450}));
    // The height shrinks as mask area times width grows, aiming at about 30000 window elements. A
    // 5 x 5 mask at width 450 gives 30000 / 25 / 450 = 2 rows at most, at width 7 it gives 171,
    // cut to 20. The lower clamp of 2 also keeps the range valid when the division yields 0.
    return {width, random.between(1, std::clamp(30000 / area / width, 2, 20))};
}

/// Compares filter(src, srcStep, dst, dstStep, roi) with pick(window), which has the elements under the mask row by row.
template <class T, class Filter, class Pick>
void compare(Random& random, Layout layout, RoiSize mask, ImagePoint anchor, Filter filter, Pick pick, bool withUnordered = false)
{
    const RoiSize roi = regionFor(mask, random);
    const int gap = random.between(0, 2) * int(sizeof(T));
    // The mask reaches anchor.x elements to the left and the rest of its width to the right,
    // likewise above and below. The source gets just this much around the region.
    const BorderSize reach{anchor.x, anchor.y, mask.width - 1 - anchor.x, mask.height - 1 - anchor.y};
    BorderedImage<T> src(random, roi, layout.elements, reach, BorderKindInMemory, gap);
    src.change(anyValues<T>(random, withUnordered));
    // Both images start with the same random content. Channels from layout.processed on are not
    // set in want below, so a filter that writes to them is found out.
    auto got = TestImage<T>(roi.width, roi.height, layout.elements, gap).randomise(random), want = got;
    std::vector<T> window;
    for (int y = 0; y < roi.height; ++y)
        for (int x = 0; x < roi.width; ++x)
            for (int c = 0; c < layout.processed; ++c) {
                window.clear();
                // src.image counts from the corner of the border, not of the region. The window of
                // (x, y) therefore begins at (x, y) itself, whatever the anchor is.
                for (int j = 0; j < mask.height; ++j)
                    for (int i = 0; i < mask.width; ++i) window.push_back(src.image.at(x + i, y + j, c));
                want.at(x, y, c) = pick(window);
            }
    // At least StatusOk, not equal to it, because a filter may succeed with a warning, as the
    // weighted one does for even weights. A failed assertion leaves only this function; the loops
    // of the callers go on.
    ASSERT_GE(filter(src.data(), src.step, got.data(), got.step, roi), StatusOk);
    EXPECT_TRUE(identical(got, want)) << sizeof(T) << " bytes, C" << layout.elements << ", mask " << mask.width << " x " << mask.height;
}

using Masks = std::vector<RoiSize>;
// UnorderedWindowsKeepTheirResults uses the index into this list for its tables of checksums, so
// the order is fixed, and the four masks that are not square must stay in front.
const Masks coded{{3, 1}, {5, 1}, {1, 3}, {1, 5}, {3, 3}, {5, 5}};
const Masks others{{1, 1}, {7, 1}, {1, 7}, {3, 5}, {7, 3}, {5, 7}, {7, 7}, {9, 1}, {3, 9}, {9, 9}, {11, 1}};
const Masks large{{15, 15}, {301, 1}, {1, 257}, {35, 37}};

template <class T> using Rectangles = StatusCode (*)(const T*, int, T*, int, RoiSize, RoiSize, ImagePoint);
template <class T> using Shapes = StatusCode (*)(const T*, int, T*, int, RoiSize, int);
template <class Filter> using Forms = std::initializer_list<std::pair<Layout, Filter>>;

// The pick defaults to middleOf, which suits values with an order. Callers that set withUnordered
// for filters sorting by comparisons have to pass the matching reference as well.
template <class T>
void compareRectangles(Forms<Rectangles<T>> forms, const Masks& masks, int rounds, bool withUnordered = false,
                       T (*pick)(std::vector<T>&) = middleOf)
{
    Random random;
    for (const auto& form : forms)
        for (const RoiSize mask : masks)
            for (int round = 0; round < rounds; ++round) {
                // Any place within the mask is a valid anchor, the corners included. The same one
                // goes to compare, which sizes the border by it, and to the filter.
                const ImagePoint anchor{random.between(0, mask.width - 1), random.between(0, mask.height - 1)};
                compare<T>(
                    random, form.first, mask, anchor, [&](auto... images) { return form.second(images..., mask, anchor); }, pick,
                    withUnordered);
            }
}

template <class T> void compareAllRectangles(Forms<Rectangles<T>> forms)
{
    compareRectangles(forms, coded, 4);
    compareRectangles(forms, others, 3);
    compareRectangles(forms, large, 2);
}

/// Of a row or a column, the cross is all there is.
template <class T> void compareShapes(Forms<Shapes<T>> forms, std::initializer_list<int> codes)
{
    Random random;
    for (const auto& form : forms)
        for (const int code : codes) {
            // A mask code holds the width in its tens and the height in its units: 31 is 3 x 1, 55
            // is 5 x 5.
            const RoiSize mask{code / 10, code % 10};
            const ImagePoint centre{mask.width / 2, mask.height / 2};
            const auto ofCross = [&](const std::vector<T>& window) {
                std::vector<T> cross;
                // Keeps the elements in the column or the row of the centre. Of a 3 x 3 window
                // these are 1, 3, 4, 5 and 7; of a 3 x 1 window all have i / 3 == 0 == centre.y,
                // so the whole row stays.
                for (int i = 0; i < mask.width * mask.height; ++i)
                    if (i % mask.width == centre.x || i / mask.width == centre.y) cross.push_back(window[i]);
                return middleOf(cross);
            };
            for (int round = 0; round < 3; ++round)
                compare<T>(
                    random, form.first, mask, centre, [&](auto... images) { return form.second(images..., code); }, ofCross);
        }
}

template <class T> using WithBorder = StatusCode (*)(const T*, int, T*, int, RoiSize, RoiSize, int, T, uint8_t*);

template <class T>
void compareWithBorder(WithBorder<T> filter, int dataType, const Masks& masks, int rounds, bool withUnordered = false,
                       T (*pick)(std::vector<T>&) = middleOf)
{
    Random random;
    for (const RoiSize mask : masks)
        for (int round = 0; round < rounds; ++round) {
            // Odd rounds take tiny regions, down to one pixel, where a mask can reach over both
            // sides at once. Even rounds take the sizes that compare uses. With rounds = 1 there
            // are no tiny regions.
            const RoiSize roi = round % 2 ? RoiSize{random.between(1, 12), random.between(1, 50)} : regionFor(mask, random);
            const RoiSize reach{mask.width / 2, mask.height / 2};
            BorderCall<T> call(random, roi, 1, reach, anyValues<T>(random, withUnordered));
            std::vector<T> window;
            for (int y = 0; y < roi.height; ++y)
                for (int x = 0; x < roi.width; ++x) {
                    window.clear();
                    // Here the window is centred on the pixel, so j and i run to both sides and
                    // lead to coordinates outside the region. This needs masks of odd width and
                    // height.
                    for (int j = -reach.height; j <= reach.height; ++j)
                        for (int i = -reach.width; i <= reach.width; ++i) window.push_back(call.source.at(x + i, y + j));
                    call.wanted(x, y) = pick(window);
                }
            int bytes = 0;
            // The filter gets exactly as many bytes as the query reports, so a size that is too
            // small is not hidden by spare room.
            ASSERT_EQ(qraiFilterMedianBorderGetBufferSize(roi, mask, dataType, 1, &bytes), StatusOk);
            const TestBuffer buffer(random, bytes);
            const int border = call.border | 0x100;  // bits above the flags mean nothing
            ASSERT_EQ(call.run([&](auto... images) { return filter(images..., roi, mask, border, call.source.value[0], buffer); }),
                      StatusOk);
            ASSERT_TRUE(call.isAsWanted()) << ", type " << dataType << ", mask " << mask.width << " x " << mask.height;
        }
}

// The filters that take a buffer, with the arguments of those that don't.

template <auto filter, auto getSize, class T>
StatusCode withBuffer(const T* src, int srcStep, T* dst, int dstStep, RoiSize roi, RoiSize mask, ImagePoint anchor)
{
    Random random(roi.width);
    int bytes = 0;
    EXPECT_EQ(getSize(roi, mask, 1, &bytes), StatusOk);
    return filter(src, srcStep, dst, dstStep, roi, mask, anchor, TestBuffer(random, bytes));
}
const Rectangles<double> median64f = withBuffer<qraiFilterMedian_64f_C1R, qraiFilterMedianGetBufferSize_64f>;
const Rectangles<float> medianC3 = withBuffer<qraiFilterMedian_32f_C3R, qraiFilterMedianGetBufferSize_32f>;
const Rectangles<float> medianC4 = [](auto... arguments) { return qraiFilterMedian_32f_C4R(arguments..., nullptr); };

// Takes all NaNs as one value, whatever their sign or payload, but tells -0 from +0, which == does
// not.
template <class T> bool isSame(T a, T b) { return a != a ? b != b : a == b && std::signbit(a) == std::signbit(b); }

// clang-format off
#define C1_C3_AC4_OF(name) {C1, name##_C1R}, {C3, name##_C3R}, {AC4, name##_AC4R}
// The crosses are tested with the shorter list above, without C4.
#define ALL_OF(name) C1_C3_AC4_OF(name), {C4, name##_C4R}
// clang-format on

}  // namespace

// ---------------------------------------------------------------------------------------------------------------------
// Values that have an order
// ---------------------------------------------------------------------------------------------------------------------

TEST(Median, Rectangles)
{
    compareAllRectangles<uint8_t>({ALL_OF(qraiFilterMedian_8u)});
    compareAllRectangles<int16_t>({ALL_OF(qraiFilterMedian_16s)});
    compareAllRectangles<uint16_t>({ALL_OF(qraiFilterMedian_16u)});
    compareAllRectangles<float>({{C1, qraiFilterMedian_32f_C1R}, {C3, medianC3}, {C4, medianC4}});
    compareAllRectangles<double>({{C1, median64f}});
}

/// The masks on both sides of what counts of 8 and of 16 bits, and the strips of histograms, can hold.
TEST(Median, CountsDontOverflow)
{
    // Heights 255 and 257 lie around the largest 8-bit count. The areas 129 * 253 = 32637 and 129
    // * 255 = 32895 lie around 32767, the largest signed 16-bit count.
    compareRectangles<uint8_t>({{C1, qraiFilterMedian_8u_C1R}}, {{3, 255}, {3, 257}, {153, 33}, {161, 33}, {129, 253}, {129, 255}}, 3);
    // 255 * 257 = 65535 is the largest unsigned 16-bit count, and 257 * 257 = 66049 is beyond it.
    compareWithBorder<int16_t>(qraiFilterMedianBorder_16s_C1R, DataType16s, {{255, 257}, {257, 257}}, 1);
    compareWithBorder<uint16_t>(qraiFilterMedianBorder_16u_C1R, DataType16u, {{257, 301}}, 1);  // its buffer has room for a histogram

    // Random values spread over many counts and may never fill one. With equal values a single
    // count takes the whole window: 32385, 32895 and 771 elements, the last with 257 in each
    // column.
    for (const RoiSize mask : {RoiSize{127, 255}, {129, 255}, {3, 257}}) {
        const std::vector<uint8_t> flat(mask.width * mask.height, 77);
        uint8_t median = 0;
        ASSERT_EQ(qraiFilterMedian_8u_C1R(flat.data(), mask.width, &median, 1, {1, 1}, mask, {0, 0}), StatusOk);
        EXPECT_EQ(median, 77);
    }
}

TEST(Median, RowsColumnsAndCrosses)
{
    compareShapes<uint8_t>({ALL_OF(qraiFilterMedianHoriz_8u)}, {MaskSize3x1, MaskSize5x1});
    compareShapes<int16_t>({ALL_OF(qraiFilterMedianHoriz_16s)}, {MaskSize3x1, MaskSize5x1});
    compareShapes<uint16_t>({ALL_OF(qraiFilterMedianHoriz_16u)}, {MaskSize3x1, MaskSize5x1});
    compareShapes<uint8_t>({ALL_OF(qraiFilterMedianVert_8u)}, {MaskSize1x3, MaskSize1x5});
    compareShapes<int16_t>({ALL_OF(qraiFilterMedianVert_16s)}, {MaskSize1x3, MaskSize1x5});
    compareShapes<uint16_t>({ALL_OF(qraiFilterMedianVert_16u)}, {MaskSize1x3, MaskSize1x5});
    compareShapes<uint8_t>({C1_C3_AC4_OF(qraiFilterMedianCross_8u)}, {MaskSize3x3, MaskSize5x5});
    compareShapes<int16_t>({C1_C3_AC4_OF(qraiFilterMedianCross_16s)}, {MaskSize3x3, MaskSize5x5});
    compareShapes<uint16_t>({C1_C3_AC4_OF(qraiFilterMedianCross_16u)}, {MaskSize3x3, MaskSize5x5});
}

TEST(Median, WeightedCentre)
{
    Random random;
    for (int round = 0; round < 44; ++round) {
        // Each weight from 1 to 11 comes up four times.
        const int weight = 1 + round % 11;
        const auto filter = [&](auto... images) {
            const StatusCode status = qraiFilterMedianWeightedCenter3x3_8u_C1R(images..., weight);
            EXPECT_EQ(status, weight % 2 ? StatusOk : StatusMedianWeightLowered);
            return status;
        };
        compare<uint8_t>(random, C1, {3, 3}, {1, 1}, filter, [&](std::vector<uint8_t>& window) {
            // The window grows by copies of its centre, so that this counts weight times, an even
            // weight being lowered by one. Weights 3 and 4 both add 2 copies and give 11 elements,
            // 3 of them the centre. The total stays odd, so there is a single middle.
            window.resize(9 + (weight - 1) / 2 * 2, uint8_t{window[4]});
            return middleOf(window);
        });
    }
}

TEST(Median, WithBorder)
{
    // The 16-bit filters get half of the rounds.
    for (const auto& [masks, rounds] : {std::pair{coded, 16}, {others, 8}, {{{15, 15}}, 6}}) {
        compareWithBorder<uint8_t>(qraiFilterMedianBorder_8u_C1R, DataType8u, masks, rounds);
        compareWithBorder<int16_t>(qraiFilterMedianBorder_16s_C1R, DataType16s, masks, rounds / 2);
        compareWithBorder<uint16_t>(qraiFilterMedianBorder_16u_C1R, DataType16u, masks, rounds / 2);
        compareWithBorder<float>(qraiFilterMedianBorder_32f_C1R, DataType32f, masks, rounds);
    }
}

// ---------------------------------------------------------------------------------------------------------------------
// NaNs, and zeros of both signs
// ---------------------------------------------------------------------------------------------------------------------

TEST(Median, OneChannelRanksTheBitsUnderMasksWithoutACode)
{
    // Without a code the one-channel filters follow the total order of isBelow, so middleOf
    // remains the reference even with NaNs. The coded masks are left out because their results
    // depend on the comparisons.
    for (const Masks& masks : {others, large}) {
        compareRectangles<float>({{C1, qraiFilterMedian_32f_C1R}}, masks, 3, true);
        compareRectangles<double>({{C1, median64f}}, masks, 3, true);
    }
}

TEST(Median, OtherFiltersSortByComparisons)
{
    for (const auto& [masks, rounds] : {std::pair{others, 6}, {{{15, 15}, {35, 37}}, 1}}) {
        compareRectangles<float>({{C3, medianC3}, {C4, medianC4}}, masks, rounds, true, byExchanges);
        compareWithBorder<float>(qraiFilterMedianBorder_32f_C1R, DataType32f, masks, rounds, true, byBubbles);
    }
    // With a border, the coded squares also follow byBubbles, but the coded rows and columns do
    // not: for {NaN, 1, 2} it gives 2, where KnownUnorderedLines expects NaN. Those are held by
    // that test and by the checksums.
    compareWithBorder<float>(qraiFilterMedianBorder_32f_C1R, DataType32f, {{3, 3}, {5, 5}}, 16, true, byBubbles);
}

/// On their way through the x87 unit they would turn quiet.
TEST(Median, SignallingNaNsKeepTheirBits)
{
    // All exponent bits are set and the fraction is 1, with its top bit clear, which makes a
    // signalling NaN. Turning quiet would set that bit.
    constexpr uint32_t bits = 0x7F800001;
    // Room for 11 x 9 pixels of three channels, the largest width and height among the masks
    // below. A wider or taller mask in these lists needs more words and another step than 132 = 11
    // * 12 bytes.
    const std::vector<uint32_t> words(11 * 9 * 3, bits);
    const float* const src = reinterpret_cast<const float*>(words.data());
    for (const Masks& masks : {coded, others})
        for (const RoiSize mask : masks) {
            std::vector<uint32_t> medians(4);
            float* const dst = reinterpret_cast<float*>(medians.data());
            uint8_t buffer[1024];
            qraiFilterMedian_32f_C3R(src, 132, dst, 12, {1, 1}, mask, {0, 0}, buffer);
            // The replicated border makes one source pixel enough. Its median goes behind the
            // three channels of the other filter, so one comparison covers all four, done on
            // integers because a NaN doesn't equal itself.
            qraiFilterMedianBorder_32f_C1R(src, 4, dst + 3, 4, {1, 1}, mask, BorderKindReplicate, 0, buffer);
            EXPECT_EQ(medians, std::vector<uint32_t>(4, bits)) << mask.width << " x " << mask.height;
        }
}

TEST(Median, FloatsNeedNoMemory)
{
    // The vector is filled before the NoMemory object exists, so the test's own allocation is not
    // under its effect.
    const std::vector<float> src(15 * 15 * 3, notANumber);
    float dst[3];
    const NoMemory none;
    EXPECT_EQ(qraiFilterMedian_32f_C3R(src.data(), 15 * 12, dst, 12, {1, 1}, {15, 15}, {0, 0}, nullptr), StatusOk);
}

// In these lines no element compares greater than a later one, so sorting by exchanges moves
// nothing and plain is simply the middle element. The filters with a border compare in another
// sequence and often end with a different one.
TEST(Median, KnownUnorderedLines)
{
    constexpr float n = notANumber;
    const struct {
        std::vector<float> line;
        float plain, withBorder;
    } cases[] = {
        {{n, 1, 2}, 1, n},
        {{1, n, 2}, n, 1},
        {{1, 2, n}, 2, 1},
        {{-0.f, 0, 0}, 0, 0},
        {{0, -0.f, -0.f}, -0.f, -0.f},
        {{0, -0.f, 0}, -0.f, -0.f},
        {{n, 1, 2, 3, 4}, 2, n},
        {{1, n, 2, 3, 4}, 2, 4},
        {{1, 2, n, 3, 4}, n, 3},
        {{1, 2, 3, n, 4}, 3, 2},
        {{1, 2, 3, 4, n}, 3, 2},
    };
    for (const auto& [line, plain, withBorder] : cases) {
        const int count = int(line.size());
        // With a step of 4 bytes, one float, the line lies in memory as a row and as a column
        // alike, so both masks read the same elements.
        for (const RoiSize mask : {RoiSize{count, 1}, {1, count}}) {
            float median;
            uint8_t buffer[32];
            qraiFilterMedian_32f_C1R(line.data(), 4, &median, 4, {1, 1}, mask, {0, 0});
            EXPECT_TRUE(isSame(median, plain)) << testing::PrintToString(line);
            // The mask of this filter is centred on its pixel, so it starts at the middle of the
            // line, while the plain filter starts at the first element with anchor 0.
            qraiFilterMedianBorder_32f_C1R(&line[count / 2], 4, &median, 4, {1, 1}, mask, BorderKindInMemory, 0, buffer);
            EXPECT_TRUE(isSame(median, withBorder)) << testing::PrintToString(line);
        }
    }
}

TEST(Median, KnownUnorderedSquares)
{
    // The same three columns in three windows: they have the places 0, 1, 2 of a ring in the first, and keep them.
    constexpr float n = notANumber;
    // The columns (4, NaN, 6), (1, 2, 3) and (7, 8, 9), then the first two again, so that each
    // step of the window replaces a column by an equal one.
    const float rows[3][5] = {{4, 1, 7, 4, 1}, {n, 2, 8, n, 2}, {6, 3, 9, 6, 3}};
    float medians[3];
    qraiFilterMedian_32f_C1R(rows[0], sizeof rows[0], medians, sizeof medians, {3, 1}, {3, 3}, {0, 0});
    for (const float median : medians) EXPECT_EQ(median, 3);
    // The same pixels as in the third window above, but as the first window of a call. Now the
    // column (7, 8, 9) has place 0, the comparisons run differently and the median is a NaN
    // instead of 3.
    qraiFilterMedian_32f_C1R(rows[0] + 2, sizeof rows[0], medians, sizeof medians, {1, 1}, {3, 3}, {0, 0});
    EXPECT_TRUE(std::isnan(medians[0]));

    // 0 to 24 column by column, with one of them a NaN.
    for (const auto& [replaced, expected] : {std::pair{12, 9}, {2, 15}, {24, 15}, {0, 12}}) {
        double square[25], median;
        // Value i goes to row i % 5 and column i / 5: 7 lands in row 2, column 1. Without a NaN
        // the median would be 12.
        for (int i = 0; i < 25; ++i) square[i % 5 * 5 + i / 5] = i == replaced ? n : i;
        median64f(square, 5 * sizeof(double), &median, sizeof median, {1, 1}, {5, 5}, {0, 0});
        EXPECT_EQ(median, expected);
    }
}

/// Stored results depend on every single comparison under the masks with a code.
TEST(Median, UnorderedWindowsKeepTheirResults)
{
    const uint32_t plain[] = {0x4dd12778, 0x348f4510, 0x7d0ab575, 0x2969aaf0, 0x556e4826, 0x139615e1},
                   withBorder[] = {0xad7c2839, 0x474907ea, 0xe635aec2, 0x290f493f};
    // No infinity here: the checksum converts medians to int, which is defined only for values
    // that fit.
    const float values[] = {notANumber, -0.f, 0, -0.f, 0, -3, -2, -1, 1, 2, 3, 4};
    const RoiSize roi{90, 20};
    const auto checksum = [&]<class T>(T, int elements, auto filter) {
        // The mask reaches at most 4 elements to the right and down from anchor 0, hence the extra
        // size. No gap is asked for, so the loops can run through the pixels without regard to
        // rows.
        const TestImage<T> src(roi.width + 4, roi.height + 4, elements), dst(roi.width, roi.height, elements);
        // The generator has its default seed and a sequence fixed by the standard, so the stored
        // sums hold on every platform. Changing the values, their order or the region changes all
        // sums.
        std::minstd_rand random;
        // Only the last channel is filled. It gets the same values for one and for three elements,
        // which is why all the plain filters share one expected sum.
        for (int i = 0; i < src.width * src.height; ++i) src.data()[i * elements + elements - 1] = values[random() % std::size(values)];
        filter(src, dst);
        uint32_t sum = 0;
        for (int i = 0; i < roi.width * roi.height; ++i) {
            const T median = dst.data()[i * elements + elements - 1];
            // Each possible result has a number of its own: NaN 0, -0 1, -3 to -1 2 to 4, +0 5,
            // and 1 to 4 6 to 9. The sum wraps modulo 2^32 by intention of the type.
            sum = 31 * sum + (std::isnan(median) ? 0 : isSame(median, -T{0}) ? 1 : int(median) + 5);
        }
        return sum;
    };
    for (std::size_t i = 0; i < coded.size(); ++i) {
        const RoiSize mask = coded[i];
        const auto by = [&](auto filter) {
            return [=](auto& src, auto& dst) { filter(src.data(), src.step, dst.data(), dst.step, roi, mask, {0, 0}); };
        };
        EXPECT_EQ(checksum(0.f, 1, by(qraiFilterMedian_32f_C1R)), plain[i]);
        EXPECT_EQ(checksum(0.f, 3, by(medianC3)), plain[i]);
        EXPECT_EQ(checksum(0.0, 1, by(median64f)), plain[i]);
        if (mask.width == mask.height) continue;

        std::vector<uint8_t> buffer(10000);
        const auto byBorderFilter = [&](auto& src, auto& dst) {
            // Starting at the centre of the first window, the filter with a border sees the same
            // windows as the plain ones do with anchor 0.
            const float* const centre = &src.at(mask.width / 2, mask.height / 2);
            qraiFilterMedianBorder_32f_C1R(centre, src.step, dst.data(), dst.step, roi, mask, BorderKindInMemory, 0, buffer.data());
        };
        EXPECT_EQ(checksum(0.f, 1, byBorderFilter), withBorder[i]);
    }
}

// ---------------------------------------------------------------------------------------------------------------------
// Colours
// ---------------------------------------------------------------------------------------------------------------------

namespace {

// Picks the pixel with the least sum of absolute channel differences to the whole window, reading
// three channels. The result points into the image, and is null for an empty window.
template <class T> const T* nearestToAll(const std::vector<const T*>& window)
{
    const T* nearest = nullptr;
    float least = 0;
    for (const T* const pixel : window) {
        // For 16 bits and a side of 5 the sum is at most 24 * 3 * 65535 = 4718520, below 2^24, up
        // to which a float holds every integer.
        float sum = 0;  // exact for integers
        for (const T* const other : window) {
            const auto along = [&](int channel) { return std::abs(double(pixel[channel]) - other[channel]); };
            sum += float(along(0) + along(1) + along(2));
        }
        // Among equal sums the first pixel in row order wins. Written as a negation, it also
        // passes over NaN sums; a NaN in any of the three channels makes all sums NaN, and then
        // the first pixel stays.
        if (nearest && !(sum < least)) continue;
        nearest = pixel;
        least = sum;
    }
    return nearest;
}

template <class T> void compareColours(Forms<Shapes<T>> forms)
{
    Random random;
    for (const auto& [layout, filter] : forms)
        for (int round = 0; round < 16; ++round) {
            // The side also gives the mask code further down: 11 * 3 = 33 and 11 * 5 = 55.
            const int side = round % 2 ? 3 : 5;
            const RoiSize roi{random.between(1, round % 8 < 2 ? 300 : 40), random.between(1, 3)};
            BorderedImage<T> src(random, roi, layout.elements, {side / 2, side / 2, side / 2, side / 2}, BorderKindInMemory);
            src.change(anyValues<T>(random, sizeof(T) == 4 && round > 7));
            auto got = TestImage<T>(roi.width, roi.height, layout.elements, sizeof(T)).randomise(random), want = got;
            for (int y = 0; y < roi.height; ++y)
                for (int x = 0; x < roi.width; ++x) {
                    std::vector<const T*> window;
                    for (int i = 0; i < side * side; ++i) window.push_back(&src.image.at(x + i % side, y + i / side));
                    // Only three channels are set, so with AC4 the fourth keeps its random content
                    // and the filter must leave it alone.
                    std::copy_n(nearestToAll(window), 3, &want.at(x, y));
                }
            ASSERT_EQ(filter(src.data(), src.step, got.data(), got.step, roi, 11 * side), StatusOk);
            ASSERT_TRUE(identical(got, want)) << sizeof(T) << " bytes, side " << side;
        }
}

}  // namespace

TEST(Median, Colours)
{
    compareColours<uint8_t>({{C3, qraiFilterMedianColor_8u_C3R}, {AC4, qraiFilterMedianColor_8u_AC4R}});
    compareColours<int16_t>({{C3, qraiFilterMedianColor_16s_C3R}, {AC4, qraiFilterMedianColor_16s_AC4R}});
    compareColours<float>({{C3, qraiFilterMedianColor_32f_C3R}, {AC4, qraiFilterMedianColor_32f_AC4R}});
}

// ---------------------------------------------------------------------------------------------------------------------
// Sizes and statuses
// ---------------------------------------------------------------------------------------------------------------------

TEST(Median, BufferSizes)
{
    // Yields the bytes on success and the status otherwise, so a single comparison checks both.
    const auto size = [](auto query, auto... arguments) {
        int bytes = 0;
        const StatusCode status = query(arguments..., &bytes);
        return status ? status : bytes;
    };
    const auto border = [&](RoiSize roi, RoiSize mask, int type, int channels = 1) {
        return size(qraiFilterMedianBorderGetBufferSize, roi, mask, type, channels);
    };
    EXPECT_EQ(border({9, 8}, {3, 3}, DataType8u), 384);
    EXPECT_EQ(border({100, 50}, {7, 3}, DataType16s), 96 + 6 * 224 + 2 * 224 + 2 * 320 + 1056);
    EXPECT_EQ(border({5, 8}, {5, 5}, DataType32f), 448);
    EXPECT_EQ(border({INT_MAX, INT_MAX}, {INT_MAX, INT_MAX}, DataType32f), StatusBadSize);
    // Several arguments are bad in some of these calls to show the precedence: the mask comes
    // before the data type, and the type before the channels.
    EXPECT_EQ(border({9, 8}, {3, 2}, DataType32s), StatusMaskSizeBad);
    EXPECT_EQ(border({9, 8}, {3, 3}, DataType32s, 3), StatusDataTypeBad);
    EXPECT_EQ(border({9, 8}, {3, 3}, DataType16u, 3), StatusChannelCountBad);

    const RoiSize roi{9, 8};
    EXPECT_EQ(size(qraiFilterMedianGetBufferSize_32f, roi, RoiSize{7, 3}, 4), 84);
    EXPECT_EQ(size(qraiFilterMedianGetBufferSize_32f, roi, RoiSize{7, 3}, 2), StatusChannelCountBad);
    EXPECT_EQ(size(qraiFilterMedianGetBufferSize_32f, roi, RoiSize{-1, 3}, 2), StatusMaskSizeBad);
    // 32769 * 32769 = 1073807361 still fits an int, but not at four bytes each. Such sizes must be
    // refused, not wrapped around.
    EXPECT_EQ(size(qraiFilterMedianGetBufferSize_32f, roi, RoiSize{32769, 32769}, 3), StatusBadSize);
    EXPECT_EQ(size(qraiFilterMedianGetBufferSize_64f, roi, RoiSize{3, 3}, 1), 1360);
    EXPECT_EQ(size(qraiFilterMedianGetBufferSize_64f, roi, RoiSize{4001, 4001}, 1), StatusBadSize);
}

TEST(Median, TheFirstFailingCheckDecides)
{
    uint8_t b[64] = {};
    int16_t s[1];
    float f[32] = {}, g[3];
    double d[1];
    const RoiSize one{1, 1};
    // Each of the next calls mends what the previous one failed on and leaves later faults in,
    // which fixes the order: pointers, region, steps, mask, anchor.
    EXPECT_EQ(qraiFilterMedian_8u_C1R(nullptr, 0, b, 0, {0, 0}, {4, 3}, {9, 9}), StatusNullPointer);
    EXPECT_EQ(qraiFilterMedian_8u_C1R(b, 0, b, 0, {0, 1}, {4, 3}, {9, 9}), StatusBadSize);
    EXPECT_EQ(qraiFilterMedian_8u_C1R(b, 1, b, 0, one, {4, 3}, {9, 9}), StatusBadStep);
    EXPECT_EQ(qraiFilterMedian_8u_C1R(b, 1, b, 1, one, {4, 3}, {9, 9}), StatusMaskSizeBad);
    // The anchor counts from 0, so 3 is just outside a mask of height 3.
    EXPECT_EQ(qraiFilterMedian_8u_C1R(b, 1, b, 1, one, {5, 3}, {0, 3}), StatusAnchorBad);
    EXPECT_EQ(qraiFilterMedian_16s_C1R(s, 2, s, 2, one, {INT_MAX, INT_MAX}, {0, 0}), StatusNoMemory);
    // This filter looks at the anchor before the steps, the other way round than the 8-bit one.
    // The source step has to span the mask: 3 pixels of 12 bytes are 36, so 35 fails and 36
    // passes.
    EXPECT_EQ(qraiFilterMedian_32f_C3R(f, 35, g, 1, one, {3, 1}, {-1, 0}, nullptr), StatusAnchorBad);
    EXPECT_EQ(qraiFilterMedian_32f_C3R(f, 35, g, 1, one, {3, 1}, {0, 0}, nullptr), StatusBadStep);
    EXPECT_EQ(qraiFilterMedian_32f_C3R(f, 36, g, 1, one, {3, 1}, {0, 0}, nullptr), StatusOk);
    // The missing buffer counts as a null pointer and is reported ahead of the empty region.
    EXPECT_EQ(qraiFilterMedian_64f_C1R(d, 0, d, 0, {0, 0}, one, {0, 0}, nullptr), StatusNullPointer);

    EXPECT_EQ(qraiFilterMedianHoriz_8u_C1R(b, 1, b, 1, one, MaskSize1x3), StatusMaskSizeBad);
    EXPECT_EQ(qraiFilterMedianVert_8u_C1R(b, 1, b, 1, one, MaskSize5x5), StatusMaskSizeBad);
    EXPECT_EQ(qraiFilterMedianCross_8u_C1R(b, 1, b, 1, one, MaskSize5x1), StatusMaskSizeBad);
    EXPECT_EQ(qraiFilterMedianColor_8u_C3R(b, 1, b, 1, one, MaskSize3x1), StatusMaskSizeBad);
    EXPECT_EQ(qraiFilterMedianColor_8u_C3R(b, 0, b, 1, one, MaskSize3x1), StatusBadStep);
    EXPECT_EQ(qraiFilterMedianWeightedCenter3x3_8u_C1R(b, 1, b, 1, one, 0), StatusMedianWeightBad);

    EXPECT_EQ(qraiFilterMedianBorder_16s_C1R(s, 3, s, 2, one, {2, 2}, 7, 0, nullptr), StatusNullPointer);
    // The step of 3 bytes is no multiple of the 2-byte element and is reported before the even
    // mask; -2 and 0 are multiples, so in the next call the mask decides.
    EXPECT_EQ(qraiFilterMedianBorder_16s_C1R(s, 3, s, 2, one, {2, 2}, 7, 0, b), StatusStepNotMultiple);
    EXPECT_EQ(qraiFilterMedianBorder_16s_C1R(s, -2, s, 0, one, {2, 2}, 7, 0, b), StatusMaskSizeBad);
    // The bit 0x100 is ignored, as in compareWithBorder, so it is the 7 that gets refused, and
    // only after the mask has passed.
    EXPECT_EQ(qraiFilterMedianBorder_16s_C1R(s, 2, s, 2, one, one, 0x107, 0, b), StatusBadArgument);
}
