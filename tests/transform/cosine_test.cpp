/*
 * Checks the cosine transforms that work from a plan, for many image sizes, both directions and
 * four layouts. compare does most of the work: it asks for the sizes, sets up a plan in its own
 * memory, transforms a random image and measures the error against cosineTransform, then repeats
 * the transform in place with a plan that the library allocated. The other tests cover long lines,
 * reported sizes and the order in which errors are found.
 */
#include <qrai/transform.h>

#include "support/images.hpp"
#include "transform/cosines.hpp"

#include <array>
#include <climits>

using namespace qrai;
using namespace qrai::test;

namespace {

using Transform = StatusCode (*)(const float*, int, float*, int, const DCT2DPlan_32f*, uint8_t*);
using Sizes = std::array<int, 3>;

constexpr Layout layouts[] = {C1, C3, C4, AC4};
// The first index is 1 for the inverse; the second follows the order of layouts.
const Transform transforms[2][4] = {{qraiDCTFwd_32f_C1R, qraiDCTFwd_32f_C3R, qraiDCTFwd_32f_C4R, qraiDCTFwd_32f_AC4R},
                                    {qraiDCTInv_32f_C1R, qraiDCTInv_32f_C3R, qraiDCTInv_32f_C4R, qraiDCTInv_32f_AC4R}};

// Gives the bytes for the plan, its initialisation and the buffer, in this order. Both directions
// have to report the same, so one result serves either.
Sizes sizesOf(RoiSize size)
{
    Sizes forward{}, inverse{};
    EXPECT_EQ(qraiDCTFwdGetSize_32f(size, &forward[0], &forward[1], &forward[2]), StatusOk) << size.width << " x " << size.height;
    qraiDCTInvGetSize_32f(size, &inverse[0], &inverse[1], &inverse[2]);
    EXPECT_EQ(forward, inverse);
    return forward;
}

/// Memory that begins so many bytes behind an aligned address.
struct Misaligned : GuardedMemory {
    // The memory ends at a page boundary, so its size decides where it begins. The spare bytes
    // make size + offset a multiple of 64: for 100 bytes and offset 1 there are 27, and 127 bytes
    // before the boundary is 1 past a multiple of 64.
    Misaligned(int bytes, int offset) : GuardedMemory(bytes + (-(bytes + offset) & 63)), bytes(bytes) {}
    bool keptItsBounds() const
    {
        // The spare bytes start as 0 and have to stay so; a write beyond them hits the closed
        // page.
        return std::all_of(data + bytes, data + size, [](char byte) { return byte == 0; });
    }
    int bytes;
};

std::vector<double> channelOf(const TestImage<float>& image, int channel)
{
    std::vector<double> values;
    for (int y = 0; y < image.height; ++y)
        for (int x = 0; x < image.width; ++x) values.push_back(image.at(x, y, channel));
    return values;
}

double relativeError(const std::vector<double>& got, const std::vector<double>& exact)
{
    // The tiny start value keeps the division defined when the exact values are all 0.
    double errors = 0, squares = 1e-30;
    for (std::size_t i = 0; i < exact.size(); ++i) {
        errors += (got[i] - exact[i]) * (got[i] - exact[i]);
        squares += exact[i] * exact[i];
    }
    return std::sqrt(errors / squares);
}

/// With a plan and a buffer of the reported sizes against the definition; then in place, with an allocated plan and no buffer.
void compare(RoiSize size, bool inverse, int whichLayout, Random& random)
{
    SCOPED_TRACE(testing::Message() << size.width << " x " << size.height << (inverse ? ", inverse" : ", forward") << ", layout "
                                    << whichLayout);
    const Layout layout = layouts[whichLayout];
    const Transform transform = transforms[inverse][whichLayout];
    auto [planBytes, initBytes, bufferBytes] = sizesOf(size);
    const Misaligned plan(planBytes, random.between(0, 2) * 31 + 1), init(initBytes, 1);
    ASSERT_EQ((inverse ? qraiDCTInvInit_32f : qraiDCTFwdInit_32f)(plan, size, initBytes ? static_cast<uint8_t*>(init) : nullptr), StatusOk);
    // Replaces the size from the query by the one the plan itself asks for, which can be smaller,
    // so the transform has to manage with exactly that.
    ASSERT_EQ((inverse ? qraiDCTInvGetBufSize_32f : qraiDCTFwdGetBufSize_32f)(plan, &bufferBytes), StatusOk);
    const Misaligned buffer(bufferBytes, random.between(0, 1));

    const auto src = TestImage<float>(size.width, size.height, layout.elements, random.between(0, 9)).randomise(random);
    // Both images start with the same random bytes, so the gaps and a channel that isn't processed
    // have to come out unchanged in got to match want later.
    auto got = TestImage<float>(size.width, size.height, layout.elements, random.between(0, 9)).randomise(random), want = got;
    ASSERT_EQ(transform(src.data(), src.step, got.data(), got.step, plan, buffer), StatusOk);
    EXPECT_TRUE(plan.keptItsBounds() && buffer.keptItsBounds());
    for (int channel = 0; channel < layout.processed; ++channel)
        EXPECT_LT(relativeError(channelOf(got, channel), cosineTransform(channelOf(src, channel), size, inverse)), 5e-7);

    for (int y = 0; y < size.height; ++y)
        for (int x = 0; x < size.width; ++x) std::copy_n(&src.at(x, y), layout.processed, &want.at(x, y));
    DCT2DPlan_32f* allocated;
    ASSERT_EQ((inverse ? qraiDCTInvInitAlloc_32f : qraiDCTFwdInitAlloc_32f)(&allocated, size, AlgorithmHintFast), StatusOk);
    // want now holds the source in its processed channels and the old contents of got elsewhere.
    // This copy keeps the fourth channel as it was before the transform in place.
    const TestImage<float> before = want;
    EXPECT_EQ(transform(want.data(), want.step, want.data(), want.step, allocated, nullptr), StatusOk);
    EXPECT_EQ((inverse ? qraiDCTInvFree_32f : qraiDCTFwdFree_32f)(allocated), StatusOk);
    // Another plan, other alignment, no buffer and work in place must not change a single bit.
    EXPECT_TRUE(identical(got, want));
    if (layout.keepsAlpha()) {
        EXPECT_EQ(channelOf(got, 3), channelOf(before, 3));
    }
}

}  // namespace

TEST(Cosine, SmallSizesInAllLayouts)
{
    Random random;
    for (int width = 1; width <= 18; ++width)
        for (const int height : {1, 2, 3, width, 8, random.between(4, 40)})
            for (const bool inverse : {false, true}) compare({width, height}, inverse, random.between(0, 3), random);
    for (int layout = 0; layout < 4; ++layout) compare({8, 8}, layout % 2, layout, random);
}

TEST(Cosine, LongSidesAndLargePrimes)
{
    Random random;
    // Each length serves once as the width and once as the height; those from 200 on are paired
    // with a side of only 3.
    for (const int length : {64, 85, 86, 97, 101, 128, 202, 303, 360, 1031})
        for (const bool inverse : {false, true}) {
            compare({length, length < 200 ? 35 : 3}, inverse, 0, random);
            compare({length < 200 ? 37 : 3, length}, inverse, 0, random);
        }
}

TEST(Cosine, LinesThatFitOnlyTheBuffer)
{
    // A single frequency has a cosine for its pixels.
    for (const int length : {8192, 8209, 2 * 4099, 9000})
        for (const RoiSize size : {RoiSize{length, 1}, RoiSize{1, length}}) {
            constexpr int frequency = 1234;
            DCT2DPlan_32f* plan;
            ASSERT_EQ(qraiDCTInvInitAlloc_32f(&plan, size, 0), StatusOk);
            const TestImage<float> image(size.width, size.height);
            // The image starts as zeros and has no gaps, so this index is right for the row and
            // for the column alike.
            image.data()[frequency] = 1;
            EXPECT_EQ(qraiDCTInv_32f_C1R(image.data(), image.step, image.data(), image.step, plan, nullptr), StatusOk);
            qraiDCTInvFree_32f(plan);

            std::vector<double> exact(length);
            for (int i = 0; i < length; ++i)
                exact[i] = std::sqrt(2.0 / length) * std::cos((2 * i + 1) * frequency * std::numbers::pi / (2 * length));
            EXPECT_LT(relativeError(channelOf(image, 0), exact), 5e-7) << size.width << " x " << size.height;
        }
}

TEST(Cosine, SinglePixelsAreCopiedAndBlocksAreThoseOfTheirOwnFunction)
{
    Random random;
    // The transform runs in place, so for side 1 want is simply the untouched input. For side 8
    // the result has to equal that of the 8x8 function to the bit.
    for (const int side : {1, 8}) {
        DCT2DPlan_32f* plan;
        ASSERT_EQ(qraiDCTFwdInitAlloc_32f(&plan, {side, side}, 0), StatusOk);
        const auto got = TestImage<float>(side, side).randomise(random), want = got;
        EXPECT_EQ(qraiDCTFwd_32f_C1R(got.data(), got.step, got.data(), got.step, plan, nullptr), StatusOk);
        if (side == 8) qraiDCT8x8Fwd_32f_C1I(want.data());
        EXPECT_TRUE(identical(got, want));
        qraiDCTFwdFree_32f(plan);
    }
}

TEST(Cosine, ReportedSizes)
{
    const struct {
        RoiSize size;
        Sizes sizes;
        int buffer;
    } cases[] = {
        {{8, 8}, {128, 0, 1088}, 1088}, {{4, 4}, {320, 0, 192}, 192},     {{3, 3}, {384, 0, 256}, 236},
        {{16, 16}, {576, 0, 704}, 704}, {{85, 8}, {1920, 0, 1856}, 1828}, {{86, 1}, {4096, 0, 2560}, 2528},
    };
    // The plan may ask for less than the query reported: for 3 x 3 the query says 256 bytes and
    // the plan 236.
    for (const auto& [size, sizes, buffer] : cases) {
        EXPECT_EQ(sizesOf(size), sizes) << size.width << " x " << size.height;
        DCT2DPlan_32f* plan;
        int bytes = 0;
        ASSERT_EQ(qraiDCTFwdInitAlloc_32f(&plan, size, 0), StatusOk);
        EXPECT_EQ(qraiDCTFwdGetBufSize_32f(plan, &bytes), StatusOk);
        EXPECT_EQ(bytes, buffer);
        qraiDCTFwdFree_32f(plan);
    }
}

TEST(Cosine, TheTablesOfEveryLengthFitTheReportedSize)
{
    // The query would refuse a length for which they don't.
    Random random;
    for (int length = 1; length < 4200; ++length) sizesOf({length, length});
    // Tries each power of two, the two lengths below it and a random one above. The last round can
    // reach 2^25, and ErrorsOfPlans expects one more than that to be refused.
    for (int order = 12; order < 25; ++order)
        for (const int length : {1 << order, (1 << order) - 1, (1 << order) - 2, random.between(1 << order, 2 << order)})
            sizesOf({length, length});
}

TEST(Cosine, ErrorsOfPlans)
{
    int bytes = 0;
    DCT2DPlan_32f* plan = nullptr;
    // The size is wrong too in these three calls, so null pointers have to be found first.
    EXPECT_EQ(qraiDCTFwdGetSize_32f({0, 0}, &bytes, nullptr, &bytes), StatusNullPointer);
    EXPECT_EQ(qraiDCTFwdInit_32f(nullptr, {0, 0}, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiDCTFwdInitAlloc_32f(nullptr, {0, 0}, 0), StatusNullPointer);

    const GuardedMemory own(sizesOf({2048, 2048})[0]);
    for (const RoiSize size : {RoiSize{0, 1}, {1, -1}, {(1 << 25) + 1, 1}, {1, 1 << 26}, {1 << 27, 1}, {1 << 28, 1}, {INT_MAX, INT_MAX}}) {
        EXPECT_EQ(qraiDCTFwdGetSize_32f(size, &bytes, &bytes, &bytes), StatusBadSize);
        EXPECT_EQ(qraiDCTFwdInit_32f(own, size, reinterpret_cast<uint8_t*>(&bytes)), StatusBadSize);
        EXPECT_EQ(qraiDCTInvInitAlloc_32f(&plan, size, 0), StatusBadSize);
    }
    // The refused calls must not have written to their outputs.
    EXPECT_EQ(bytes, 0);
    EXPECT_EQ(plan, nullptr);

    // Whether the memory for the initialisation may be null depends on the size: it is refused
    // here, but accepted for 1024 x 511 below.
    for (const RoiSize size : {RoiSize{2048, 2048}, {4, 513}}) EXPECT_EQ(qraiDCTFwdInit_32f(own, size, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiDCTFwdGetBufSize_32f(own, &bytes), StatusContextMismatch);
    ASSERT_EQ(qraiDCTFwdInit_32f(own, {1024, 511}, nullptr), StatusOk);
    // A plan in the caller's memory can't be freed by the library, and the refused call has to
    // leave it usable.
    EXPECT_EQ(qraiDCTFwdFree_32f(own), StatusContextMismatch);
    EXPECT_EQ(qraiDCTFwdGetBufSize_32f(own, &bytes), StatusOk);
}

TEST(Cosine, ErrorsOfTransforms)
{
    DCT2DPlan_32f* plan;
    float pixel = 0;
    int bytes;
    ASSERT_EQ(qraiDCTFwdInitAlloc_32f(&plan, {1, 1}, 0), StatusOk);
    EXPECT_EQ(qraiDCTFwd_32f_C1R(&pixel, 0, &pixel, 0, nullptr, nullptr), StatusNullPointer);
    // The plan is for the other direction, which has to be noticed before the null images; the
    // next call shows that null images come before bad steps.
    EXPECT_EQ(qraiDCTInv_32f_C1R(nullptr, 0, nullptr, 0, plan, nullptr), StatusContextMismatch);
    EXPECT_EQ(qraiDCTFwd_32f_C1R(&pixel, 0, nullptr, 0, plan, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiDCTFwd_32f_C1R(&pixel, 0, &pixel, 4, plan, nullptr), StatusBadStep);
    EXPECT_EQ(qraiDCTFwd_32f_C1R(&pixel, 4, &pixel, -4, plan, nullptr), StatusBadStep);
    EXPECT_EQ(qraiDCTInvGetBufSize_32f(plan, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiDCTInvGetBufSize_32f(plan, &bytes), StatusContextMismatch);
    // The refused call must not release the plan, since the matching function still has to free it
    // at the end.
    EXPECT_EQ(qraiDCTInvFree_32f(plan), StatusContextMismatch);
    EXPECT_EQ(qraiDCTFwdFree_32f(nullptr), StatusNullPointer);
    EXPECT_EQ(qraiDCTFwdFree_32f(plan), StatusOk);
}
