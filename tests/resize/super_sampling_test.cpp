/*
 * Checks the super sampling functions, which shrink an image to the means of the cells under each
 * new pixel. Small rows with known results come first, then random images in all layouts against
 * expectedMeans(), through reduce() or a direct call for planes. Further tests put a single odd
 * value into a flat image to see which cells read it, and pin down buffer sizes and the order in
 * which bad arguments are reported. Work buffers mostly come from bufferFor(), so the size query
 * is exercised along with the functions.
 */
#include "resize/means.hpp"

#include <functional>

using namespace qrai;
using namespace qrai::test;

namespace {

// Source, step and size, then the same for the result, and last the work buffer. In the planar
// form below, the planes share one step and size.
template <class T> using Reduce = StatusCode (*)(const T*, int, RoiSize, T*, int, RoiSize, uint8_t*);
template <class T> using ReducePlanes = StatusCode (*)(const T* const*, int, RoiSize, T* const*, int, RoiSize, uint8_t*);

// Uses EXPECT because ASSERT cannot leave a function that returns a value.
GuardedMemory bufferFor(RoiSize from, RoiSize to, int channels)
{
    int size = 0;
    EXPECT_EQ(qraiSuperSamplingGetBufSize(from, to, channels, &size), StatusOk);
    return GuardedMemory(size);
}

template <class T> void reduce(Reduce<T> function, const TestImage<T>& dst, const TestImage<T>& src)
{
    // The temporary buffer lives until the end of the full expression, and so outlasts the call.
    EXPECT_EQ(function(src.data(), src.step, src.size(), dst.data(), dst.step, dst.size(), bufferFor(src.size(), dst.size(), src.elements)),
              StatusOk);
}

template <class T> std::vector<T> reducedRow(Reduce<T> function, std::initializer_list<T> row, int width)
{
    const TestImage<T> dst(width, 1);
    reduce(function, dst, TestImage<T>(int(row.size()), 1, 1, row));
    return dst.values();
}

// Takes dst by value: the caller's image stays as it is, and elements beyond the given channels
// keep their old contents in the copy. Equal sizes must come out as a plain copy.
template <class T> TestImage<T> expected(TestImage<T> dst, const TestImage<T>& src, int channels)
{
    if (dst.width != src.width || dst.height != src.height) expectedMeans(dst, dst.size(), src, src.size(), channels);
    else
        for (int y = 0; y < dst.height; ++y)
            for (int x = 0; x < dst.width; ++x) std::copy_n(&src.at(x, y), channels, &dst.at(x, y));
    return dst;
}

// The lists are read by index, so interleaved must follow the order of layouts, and planar must
// hold the three-plane function before the four-plane one.
template <class T> void compare(std::initializer_list<Reduce<T>> interleaved, std::initializer_list<ReducePlanes<T>> planar)
{
    constexpr Layout layouts[] = {C1, C3, C4, AC4};
    Random random;
    // The form repeats after 6 rounds and the kind of scale after 5, so the first 30 rounds
    // already bring every pairing.
    for (int round = 0; round < 48; ++round) {
        SCOPED_TRACE(round);
        const RoiSize to{random.between(1, 70), random.between(1, 12)};
        // Of five rounds, the first keeps the size and the second doubles it; the rest draw a
        // source up to four times as long, for each side on its own.
        const auto larger = [&](int length) { return round % 5 < 2 ? length * (round % 5 + 1) : random.between(length, 4 * length); };
        const RoiSize from{larger(to.width), larger(to.height)};
        // Forms 0 to 3 are one interleaved image, 4 and 5 are three and four planes. The gap is a
        // multiple of the element size.
        const int form = round % 6, planes = form < 4 ? 1 : form - 1, gap = random.between(0, 3) * int(sizeof(T));
        const Layout layout = layouts[form < 4 ? form : 0];

        std::vector<TestImage<T>> src, dst, want;
        for (int p = 0; p < planes; ++p) {
            src.push_back(TestImage<T>(from.width, from.height, layout.elements, gap).randomise(random));
            dst.push_back(TestImage<T>(to.width, to.height, layout.elements, gap).randomise(random));
            // Made before the call from dst's random contents, so a write to an element that
            // should be left alone shows up as a difference.
            want.push_back(expected(dst[p], src[p], layout.processed));
        }
        if (form < 4) {
            reduce(interleaved.begin()[form], dst[0], src[0]);
        } else {
            // With three planes, back() repeats the third, which keeps the fourth entry valid.
            const T* const sources[] = {src[0].data(), src[1].data(), src[2].data(), src.back().data()};
            T* const means[] = {dst[0].data(), dst[1].data(), dst[2].data(), dst.back().data()};
            EXPECT_EQ(planar.begin()[form - 4](sources, src[0].step, from, means, dst[0].step, to, bufferFor(from, to, planes)), StatusOk);
        }
        for (int p = 0; p < planes; ++p) EXPECT_TRUE(identical(dst[p], want[p]));
    }
}

}  // namespace

TEST(SuperSampling, KnownAnswers)
{
    // Ties go away from zero: 2.5 becomes 3 and -2.5 becomes -3. In the last row a cell is 5/3
    // pixels, so the first mean is (0 + 300 * 2/3) / (5/3) = 120 and the second (100 + 50 + 200) /
    // (5/3) = 210.
    EXPECT_EQ(reducedRow<uint8_t>(qraiSuperSampling_8u_C1R, {2, 3, 255, 255}, 2), (std::vector<uint8_t>{3, 255}));
    EXPECT_EQ(reducedRow<int16_t>(qraiSuperSampling_16s_C1R, {2, 3, -2, -3}, 2), (std::vector<int16_t>{3, -3}));
    EXPECT_EQ(reducedRow<uint16_t>(qraiSuperSampling_16u_C1R, {0, 300, 50, 600, 0}, 3), (std::vector<uint16_t>{120, 210, 240}));
}

// The order of the names matters, as compare() picks them by index.
#define COMPARE(tag) \
    compare<t_##tag>( \
        {qraiSuperSampling_##tag##_C1R, qraiSuperSampling_##tag##_C3R, qraiSuperSampling_##tag##_C4R, qraiSuperSampling_##tag##_AC4R}, \
        {qraiSuperSampling_##tag##_P3R, qraiSuperSampling_##tag##_P4R})

TEST(SuperSampling, MatchesTheReference)
{
    COMPARE(8u);
    COMPARE(16u);
    COMPARE(16s);
    COMPARE(32f);
}

TEST(SuperSampling, LongPeriodsKeepTheirWeightsAndConstants)
{
    Random random;
    // None of these pairs has a common divisor, so the weights of the cells do not repeat within
    // the row.
    for (const auto& [from, to] :
         {std::pair{4098, 4097}, {6073, 6071}, {9001, 9000}, {16001, 15999}, {60001, 60000}, {200003, 100001}, {150001, 149990}}) {
        SCOPED_TRACE(from);
        const TestImage<uint8_t> flat(from, 1), means(to, 1);
        // Weights that add up to too much would go unnoticed with 255, which a byte cannot exceed.
        std::fill_n(flat.data(), from, uint8_t{254});
        reduce(qraiSuperSampling_8u_C1R, means, flat);
        EXPECT_EQ(std::count(means.data(), means.data() + to, 254), to);
        // Longer rows are tested with the constant alone.
        if (to > 16384) continue;
        const TestImage<float> src = TestImage<float>(from, 1).randomise(random), dst(to, 1);
        reduce(qraiSuperSampling_32f_C1R, dst, src);
        EXPECT_TRUE(identical(dst, expected(dst, src, 1)));
    }
}

/// In all functions that make means of floats. Eight pixels lie under five cells.
TEST(SuperSampling, AMarkSpoilsOnlyTheMeansWhoseCellsHoldIt)
{
    constexpr RoiSize from{16, 8}, to{10, 5};
    const Prepared context(super, from, to);
    const GuardedMemory buffer(1 << 12);
    const TestImage<float> src(from.width, from.height), dst(to.width, to.height);
    std::fill_n(src.data(), from.width * from.height, 1.0f);
    // Three ways to the same means; 0.625 is 10 / 16 and 5 / 8.
    const std::function<StatusCode()> functions[] = {
        [&] { return qraiSuperSampling_32f_C1R(src.data(), src.step, from, dst.data(), dst.step, to, buffer); },
        [&] { return qraiResizeSuper_32f_C1R(src.data(), src.step, dst.data(), dst.step, {}, to, context, buffer); },
        [&] {
            return qraiResizeSqrPixel_32f_C1R(src.data(), from, src.step, {0, 0, 16, 8}, dst.data(), dst.step, {0, 0, 10, 5}, 0.625, 0.625,
                                              0, 0, InterpolationSuper, buffer);
        },
    };
    // A cell is 8/5 pixels long, and multiplying by 5 keeps the test in integers. Pixel 1 lies
    // under cells 0 and 1. Cell 4 ends at 8 exactly, and the strict comparison keeps pixel 8 out
    // of it.
    const auto holds = [](int cell, int pixel) { return 5 * pixel < 8 * (cell + 1) && 5 * (pixel + 1) > 8 * cell; };
    for (const auto& reduce : functions)
        for (const float mark : {NAN, HUGE_VALF, 1e30f})
            for (int pixel = 0; pixel < from.width * from.height; ++pixel) {
                const int column = pixel % from.width, row = pixel / from.width;
                src.at(column, row) = mark;
                ASSERT_EQ(reduce(), StatusOk);
                // Restored before the checks, so each run has a single mark.
                src.at(column, row) = 1;
                // A NaN fails the comparison with 1e-6 and so counts as spoiled, like the other
                // marks.
                for (int y = 0; y < to.height; ++y)
                    for (int x = 0; x < to.width; ++x)
                        ASSERT_EQ(std::abs(dst.at(x, y) - 1) < 1e-6, !(holds(x, column) && holds(y, row)))
                            << "function " << &reduce - functions << ", " << mark << " at " << column << ", " << row;
            }
}

/// The size of these cells is a float, with which the last one begins just behind pixel 4096.
TEST(SuperSampling, AMarkIsNothingToACellThatMerelyTouchesIt)
{
    const TestImage<float> src(4098, 1), dst(4097, 1);
    std::fill_n(src.data(), src.width, 1.0f);
    src.at(4096, 0) = NAN;
    reduce(qraiSuperSampling_32f_C1R, dst, src);
    // Cell 4095 runs from about 4095.9995 to 4096.9998 and so holds nearly all of the mark.
    EXPECT_TRUE(std::isnan(dst.at(4095, 0)));
    // In exact arithmetic this cell would still hold about 0.00024 of pixel 4096; the tolerance
    // leaves room for that missing part.
    EXPECT_NEAR(dst.at(4096, 0), 1, 1e-3);
}

TEST(SuperSampling, BufferSizes)
{
    // result is the expected size if the call succeeds and the expected status if not. In the case
    // from 4 by 4 to 5 by 2, the channel count is bad as well, but the size is reported.
    constexpr struct {
        RoiSize from, to;
        int channels, result;
    } cases[] = {{{640, 480}, {320, 240}, 1, 2724},       {{5, 5}, {3, 3}, 3, 860},
                 {{640, 480}, {640, 480}, 1, 2708},       {{1920, 1080}, {1280, 720}, 4, 61640},
                 {{1000, 1000}, {999, 999}, 3, 12127932}, {{16384, 16384}, {16383, 16383}, 4, StatusBadSize},
                 {{4, 4}, {5, 2}, 2, StatusBadSize},      {{4, 4}, {2, 2}, 2, StatusChannelCountBad}};
    for (const auto& [from, to, channels, result] : cases) {
        int size = 0;
        const StatusCode status = qraiSuperSamplingGetBufSize(from, to, channels, &size);
        EXPECT_EQ(status ? status : size, result);
    }
    // An empty size is reported before the null pointer, but the null pointer before a result
    // larger than its source.
    EXPECT_EQ(qraiSuperSamplingGetBufSize({0, 4}, {2, 2}, 1, nullptr), StatusBadSize);
    EXPECT_EQ(qraiSuperSamplingGetBufSize({4, 4}, {5, 2}, 1, nullptr), StatusNullPointer);
}

// All but the last call have more than one bad argument, so the status shows which check comes
// first.
TEST(SuperSampling, ChecksPointersThenStepsThenSizes)
{
    uint8_t bytes[16] = {};
    // The null entry must matter to the four-plane function and be ignored by the three-plane one.
    uint8_t* const planes[] = {bytes, bytes, bytes, nullptr};
    EXPECT_EQ(qraiSuperSampling_8u_C1R(bytes, 0, {2, 2}, bytes, 2, {2, 2}, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiSuperSampling_8u_P4R(planes, 0, {2, 2}, planes, 2, {2, 2}, bytes), StatusNullPointer);
    EXPECT_EQ(qraiSuperSampling_8u_P3R(nullptr, 2, {2, 2}, planes, 2, {2, 2}, bytes), StatusNullPointer);
    EXPECT_EQ(qraiSuperSampling_8u_P3R(planes, 2, {0, 2}, planes, -2, {2, 2}, bytes), StatusBadStep);
    EXPECT_EQ(qraiSuperSampling_8u_C1R(bytes, 2, {2, 2}, bytes, 2, {1, 3}, bytes), StatusBadSize);
}
