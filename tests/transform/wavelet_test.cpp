/*
 * Holds the wavelet transforms to the exact bits of plain loops over the filter taps, and checks
 * small known results, buffer sizes and error statuses. The random tests draw two filters and a
 * size, give the sources only as much surround as the taps reach, compute the wanted pixels and
 * then run the library with the plan and buffer size of a Level. Subband b belongs to filters[b /
 * 2] across and filters[b % 2] down, in both directions. The references round in a fixed order, so
 * rearranging their loops can change the last bits.
 */
#include <qrai/transform.h>

#include "support/images.hpp"

#include <climits>
#include <cmath>

using namespace qrai;
using namespace qrai::test;

namespace {

struct Filter {
    std::vector<float> taps;
    // Tap k meets the pixel anchor - k away from the current one, so the taps run against the
    // image and a larger anchor reaches further right and down.
    int anchor;

    int length() const { return int(taps.size()); }
};

Filter randomFilter(Random& random)
{
    Filter filter{std::vector<float>(random.between(2, 10)), 0};
    for (float& tap : filter.taps) tap = float(random.real(-1, 1));
    filter.anchor = random.between(0, filter.length() - 1);
    return filter;
}

/// A plan, and a buffer of the size that it reports.
class Level {
public:
    // Any channel count other than 3 selects the one-channel functions. The checks are EXPECT
    // because ASSERT does not compile in a constructor, so a failed init still goes on to the size
    // query.
    Level(bool inverse, int channels, const Filter& low, const Filter& high) : kind(kinds[inverse][channels == 3])
    {
        EXPECT_EQ(kind.init(&plan, low.taps.data(), low.length(), low.anchor, high.taps.data(), high.length(), high.anchor), StatusOk);
        EXPECT_EQ(kind.bufferSize(plan, &bufferBytes), StatusOk);
    }
    // The destructor frees the plan, so a copy would free it twice.
    Level(const Level&) = delete;
    ~Level() { EXPECT_EQ(kind.free(plan), StatusOk); }

    WTPlan_32f* plan = nullptr;
    int bufferBytes = 0;

private:
    struct Kind {
        StatusCode (*init)(WTPlan_32f**, const float*, int, int, const float*, int, int);
        StatusCode (*bufferSize)(const WTPlan_32f*, int*);
        StatusCode (*free)(WTPlan_32f*);
    };
#define KIND(direction, layout) \
    { \
        qraiWT##direction##InitAlloc_32f_##layout, qraiWT##direction##GetBufSize_##layout, qraiWT##direction##Free_32f_##layout \
    }
    static inline const Kind kinds[2][2] = {{KIND(Fwd, C1R), KIND(Fwd, C3R)}, {KIND(Inv, C1R), KIND(Inv, C3R)}};
    Kind kind;
};

/// An image with just the pixels around it that may be read.
struct Surrounded {
    // A side may be negative: whole then ends inside the nominal size and leaves out pixels that
    // no tap reaches.
    Surrounded(RoiSize size, BorderSize around, int channels, Random& random)
        : around(around),
          whole(around.left + size.width + around.right, around.top + size.height + around.bottom, channels, random.between(0, 9))
    {
        whole.randomise(random);
    }
    float& at(int x, int y, int channel = 0) const { return whole.at(x + around.left, y + around.top, channel); }

    BorderSize around;
    TestImage<float> whole;
};

/// Narrow ones, those with a vector and a rest, and those of more than a strip.
RoiSize randomSize(int run, Random& random)
{
    // Multiples of 8 come first, as they would otherwise count among the even runs. The tests use
    // three channels when run is a multiple of 3, so run 0 is wide with three and run 8 wide with
    // one.
    const int width = run % 8 == 0 ? random.between(255, 270) : run % 2 ? random.between(1, 9) : random.between(10, 90);
    return {width, random.between(1, 3)};
}

}  // namespace

TEST(Wavelet, ForwardToTheBit)
{
    Random random;
    for (int run = 0; run < 60; ++run) {
        const int channels = run % 3 ? 1 : 3;
        const Filter filters[2] = {randomFilter(random), randomFilter(random)};
        const RoiSize size = randomSize(run, random);
        // At x = 0 the last tap reads column anchor - (length - 1), which lies length - anchor - 1
        // before the image.
        const int before = std::max(filters[0].length() - filters[0].anchor, filters[1].length() - filters[1].anchor) - 1;
        // At the last x the first tap reads column 2 * width - 2 + anchor, anchor - 1 beyond the
        // image. If both anchors are 0 this is -1, and the last row and column are left out.
        const int behind = std::max(filters[0].anchor, filters[1].anchor) - 1;
        const Surrounded src({2 * size.width, 2 * size.height}, {before, before, behind, behind}, channels, random);

        // The column is rounded to float after every tap, while the sum across stays in double
        // until the end. Both start from the last tap.
        const auto expected = [&](const Filter& down, const Filter& along, int x, int y, int channel) {
            double sum = 0;
            for (int j = along.length() - 1; j >= 0; --j) {
                float column = 0;
                for (int i = down.length() - 1; i >= 0; --i)
                    column = float(column + double(down.taps[i]) * src.at(2 * x + along.anchor - j, 2 * y + down.anchor - i, channel));
                sum += double(along.taps[j]) * column;
            }
            return float(sum);
        };
        std::vector<TestImage<float>> got, want;
        for (int band = 0; band < 4; ++band) {
            got.push_back(TestImage<float>(size.width, size.height, channels, random.between(0, 9)).randomise(random));
            want.push_back(got.back());
            for (int y = 0; y < size.height; ++y)
                for (int i = 0; i < size.width * channels; ++i)
                    want[band].row(y)[i] = expected(filters[band % 2], filters[band / 2], i / channels, y, i % channels);
        }

        const Level level(false, channels, filters[0], filters[1]);
        const GuardedMemory buffer(level.bufferBytes);
        ASSERT_EQ((channels == 1 ? qraiWTFwd_32f_C1R : qraiWTFwd_32f_C3R)(&src.at(0, 0), src.whole.step, got[0].data(), got[0].step,
                                                                          got[1].data(), got[1].step, got[2].data(), got[2].step,
                                                                          got[3].data(), got[3].step, size, level.plan, buffer),
                  StatusOk);
        for (int band = 0; band < 4; ++band) ASSERT_TRUE(identical(got[band], want[band])) << "run " << run << ", subband " << band + 1;
    }
}

TEST(Wavelet, InverseToTheBit)
{
    Random random;
    for (int run = 0; run < 60; ++run) {
        const int channels = run % 3 ? 1 : 3;
        const Filter filters[2] = {randomFilter(random), randomFilter(random)};
        const RoiSize size = randomSize(run, random);
        // Only every other tap meets a coefficient, which halves the reach. With length 5 and
        // anchor 2, pixel 0 reads from place (0 + 2 - 4) / 2 = -1, and this gives (5 - 2 - 1) / 2
        // = 1.
        const auto before = [&](int which) { return (filters[which].length() - filters[which].anchor - 1) / 2; };
        // The last pixel has an odd place, hence the + 1: with anchor 1 it reads (2 * width - 1 +
        // 1) / 2 = width, one beyond the subband.
        const auto behind = [&](int which) { return (filters[which].anchor + 1) / 2; };
        std::vector<Surrounded> src;
        for (int band = 0; band < 4; ++band)
            src.emplace_back(size, BorderSize{before(band / 2), before(band % 2), behind(band / 2), behind(band % 2)}, channels, random);

        // Calls use(tap, place in the subband) for what a pixel is made of.
        const auto forTaps = [](const Filter& filter, int place, auto use) {
            for (int k = filter.length() - 1; k >= 0; --k)
                if ((place + filter.anchor - k) % 2 == 0) use(double(filter.taps[k]), (place + filter.anchor - k) / 2);
        };
        const auto sumOf = [&](int along, int x, int y, int channel) {
            double sum = 0;
            forTaps(filters[along], x, [&](double rowTap, int u) {
                // One column runs through both vertical filters, the first filter first, and is
                // rounded after each tap.
                float column = 0;
                for (const int down : {0, 1})
                    forTaps(filters[down], y,
                            [&](double tap, int v) { column = float(column + tap * src[2 * along + down].at(u, v, channel)); });
                sum += rowTap * column;
            });
            return sum;
        };
        auto got = TestImage<float>(2 * size.width, 2 * size.height, channels, random.between(0, 9)).randomise(random), want = got;
        for (int y = 0; y < got.height; ++y)
            for (int i = 0; i < got.width * channels; ++i)
                want.row(y)[i] = float(float(sumOf(0, i / channels, y, i % channels)) + sumOf(1, i / channels, y, i % channels));

        const Level level(true, channels, filters[0], filters[1]);
        const GuardedMemory buffer(level.bufferBytes);
        ASSERT_EQ((channels == 1 ? qraiWTInv_32f_C1R : qraiWTInv_32f_C3R)(
                      &src[0].at(0, 0), src[0].whole.step, &src[1].at(0, 0), src[1].whole.step, &src[2].at(0, 0), src[2].whole.step,
                      &src[3].at(0, 0), src[3].whole.step, size, got.data(), got.step, level.plan, buffer),
                  StatusOk);
        ASSERT_TRUE(identical(got, want)) << "run " << run;
    }
}

TEST(Wavelet, TheShortestFiltersThereAndBack)
{
    const float s = std::sqrt(0.5f), image[] = {1, 2, 3, 4}, expected[] = {5, 2, 1, 0};
    // The forward filters give s * (x0 + x1) and s * (x1 - x0), so the first subband is 0.5 * (1 +
    // 2 + 3 + 4) = 5. With these anchors no tap leaves the image or the subbands, so the arrays
    // need no surround.
    const Level forward(false, 1, {{s, s}, 1}, {{s, -s}, 1}), inverse(true, 1, {{s, s}, 0}, {{-s, s}, 0});
    // The extra byte lets both transforms run from an odd address, which they must accept.
    std::vector<uint8_t> memory(1 + std::max(forward.bufferBytes, inverse.bufferBytes));
    uint8_t* const oddAddress = &memory[1];
    float bands[4], back[4];
    ASSERT_EQ(qraiWTFwd_32f_C1R(image, 8, bands, 4, bands + 1, 4, bands + 2, 4, bands + 3, 4, {1, 1}, forward.plan, oddAddress), StatusOk);
    ASSERT_EQ(qraiWTInv_32f_C1R(bands, 4, bands + 1, 4, bands + 2, 4, bands + 3, 4, {1, 1}, back, 8, inverse.plan, oddAddress), StatusOk);
    for (int i = 0; i < 4; ++i) {
        EXPECT_NEAR(bands[i], expected[i], 1e-6);
        EXPECT_NEAR(back[i], image[i], 1e-6);
    }
}

TEST(Wavelet, BufferSizes)
{
    // The reported size rests on filters, channels and direction, as neither the plan nor the
    // query is told an image size.
    const Filter low{std::vector<float>(5), 2}, high{std::vector<float>(3), 1};
    EXPECT_EQ(Level(false, 1, low, high).bufferBytes, 4140);
    EXPECT_EQ(Level(false, 3, low, high).bufferBytes, 12388);
    EXPECT_EQ(Level(true, 1, low, high).bufferBytes, 2084);
    EXPECT_EQ(Level(true, 3, low, high).bufferBytes, 6188);
}

TEST(Wavelet, ErrorsOfPlans)
{
    const float taps[2] = {};
    WTPlan_32f* plan = nullptr;
    EXPECT_EQ(qraiWTFwdInitAlloc_32f_C1R(nullptr, taps, 1, 0, taps, 2, 0), StatusNullPointer);
    EXPECT_EQ(qraiWTFwdInitAlloc_32f_C1R(&plan, taps, 1, 0, nullptr, 2, 0), StatusNullPointer);
    EXPECT_EQ(qraiWTFwdInitAlloc_32f_C3R(&plan, taps, 2, 2, taps, 1, 0), StatusBadSize);
    EXPECT_EQ(qraiWTInvInitAlloc_32f_C1R(&plan, taps, 2, 2, taps, 2, 0), StatusAnchorBad);
    EXPECT_EQ(qraiWTInvInitAlloc_32f_C3R(&plan, taps, 2, 0, taps, 2, -1), StatusAnchorBad);
    // The length far exceeds the array, so it must be turned down before the taps are read.
    EXPECT_EQ(qraiWTFwdInitAlloc_32f_C3R(&plan, taps, 100'000'000, 0, taps, 2, 0), StatusBadSize);
    EXPECT_EQ(qraiWTInvInitAlloc_32f_C1R(&plan, taps, INT_MAX, 0, taps, INT_MAX, INT_MAX - 1), StatusBadSize);
    EXPECT_EQ(plan, nullptr);

    const Level level(false, 1, {{1, 1}, 1}, {{1, 1}, 1});
    EXPECT_EQ(qraiWTFwdGetBufSize_C1R(nullptr, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiWTFwdGetBufSize_C1R(level.plan, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiWTFwdGetBufSize_C3R(level.plan, nullptr), StatusContextMismatch);
    // The refusal must leave the plan intact, since level still frees it at the end.
    EXPECT_EQ(qraiWTInvFree_32f_C1R(level.plan), StatusContextMismatch);
    EXPECT_EQ(qraiWTFwdFree_32f_C1R(nullptr), StatusNullPointer);
}

TEST(Wavelet, ErrorsOfTransforms)
{
    const Filter filter{{1, 1}, 1};
    const Level forward(false, 1, filter, filter), inverse(true, 1, filter, filter);
    float p[1];
    uint8_t buffer[1];
    EXPECT_EQ(qraiWTFwd_32f_C1R(p, 4, p, 4, p, 4, p, 4, p, 4, {1, 1}, nullptr, buffer), StatusNullPointer);
    // Here the plan's kind is checked before the null buffer, while the three-channel forward and
    // the one-channel inverse below report the buffer first.
    EXPECT_EQ(qraiWTFwd_32f_C1R(p, 4, p, 4, p, 4, p, 4, p, 4, {1, 1}, inverse.plan, nullptr), StatusContextMismatch);
    EXPECT_EQ(qraiWTFwd_32f_C3R(p, 4, p, 4, p, 4, p, 4, p, 4, {1, 1}, inverse.plan, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiWTFwd_32f_C3R(nullptr, 4, p, 4, p, 4, p, 4, p, 4, {1, 1}, forward.plan, buffer), StatusContextMismatch);
    EXPECT_EQ(qraiWTFwd_32f_C1R(p, 4, p, 4, p, 4, p, 4, p, 4, {0, 1}, forward.plan, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiWTFwd_32f_C1R(p, 4, p, 4, p, 4, p, 4, nullptr, 4, {0, 1}, forward.plan, buffer), StatusNullPointer);
    EXPECT_EQ(qraiWTFwd_32f_C1R(p, 0, p, 4, p, 4, p, 4, p, 4, {1, 0}, forward.plan, buffer), StatusBadSize);
    EXPECT_EQ(qraiWTFwd_32f_C1R(p, 4, p, 4, p, 4, p, 0, p, 4, {1, 1}, forward.plan, buffer), StatusBadStep);
    EXPECT_EQ(qraiWTInv_32f_C1R(p, 4, p, 4, p, 4, p, 4, {1, 1}, p, 4, forward.plan, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiWTInv_32f_C1R(p, 4, p, 4, p, 4, p, 4, {1, 1}, nullptr, 4, forward.plan, buffer), StatusContextMismatch);
    EXPECT_EQ(qraiWTInv_32f_C1R(p, 4, p, 4, p, 4, p, 4, {1, 1}, p, -4, inverse.plan, buffer), StatusBadStep);
}
