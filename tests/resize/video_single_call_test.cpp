/*
 * Checks the resizing of two-plane 4:2:0 and packed 4:2:2 pictures to a given size. positionsOver
 * turns an axis into taps and weights from weightsAt, filter applies the columns inside the rows,
 * and expected420 and expected422 do this for one component at a time into a copy of the
 * destination. Means and nearest samples take paths of their own. Each random round first asks for
 * the buffer size and then resizes with about that much memory. Odd lengths give a status of their
 * own, yet the picture is made and compared.
 */
#include "resize/means.hpp"
#include "resize/video.hpp"

using namespace qrai;
using namespace qrai::test;

namespace {

// The weight of a sample at distance t in the cubic through four equally spaced points. Halfway
// between two samples it gives 0.5625 at 0.5 and -0.0625 at 1.5, and the four sum to 1.
double lagrangeAt(double t) { return t < 1 ? 0.5 * t * t * t - t * t - 0.5 * t + 1 : t < 2 ? -t * t * t / 6 + t * t - 11 * t / 6 + 1 : 0; }

std::vector<double> weightsAt(int kind, float fraction)
{
    // Both entries are the way from the first tap to the second, not a weight for each; filter
    // relies on that for its linear form.
    if (kind == InterpolationLinear) return {fraction, fraction};
    std::vector<double> weights;
    if (kind != InterpolationLanczos) {
        for (int t = -1; t <= 2; ++t) {
            const double distance = std::abs(t - double{fraction});
            weights.push_back(float(kind == InterpolationCubicLagrange ? lagrangeAt(distance) : cubicAt(distance, 0, 0.5)));
        }
        return weights;
    }
    float sum = 0;
    // The distance is a float that grows by 1 each time, from -2.25 to 2.75 for a fraction of
    // 0.25. The sum is rounded to float after each addition, and the division by it makes the
    // weights add up to about 1.
    for (float distance = -2 - fraction; weights.size() < 6; distance += 1) {
        const double weight = sampledLanczosAt(std::abs(distance), 3);
        weights.push_back(float(weight));
        sum = float(sum + weight);
    }
    for (double& weight : weights) weight = float(weight / sum);
    return weights;
}

/// So many positions over a stretch of the source. Those with a tap outside it are edges.
std::vector<Position> positionsOver(int kind, int start, int length, int count, int source)
{
    std::vector<Position> positions(count);
    for (int i = 0; i < count; ++i) {
        // Pixel centres lie at whole numbers here, hence the -0.5. For 4 pixels to 8 the first
        // centre is -0.25, so before is -1 and the fraction 0.75.
        const double centre = (i + 0.5) * (double(length) / count) + (start - 0.5), before = std::floor(centre);
        const std::vector<double> weights = weightsAt(kind, float(centre - before));
        // The first of the taps, with half of them up to before and half behind it. A region may
        // start far outside the image; its positions are then held at -1, though they keep their
        // fraction.
        int pixel = std::max(int(before), -1) + 1 - int(weights.size()) / 2;
        for (const double weight : weights) {
            positions[i].taps.push_back({std::clamp(pixel, 0, source - 1), weight});
            // A tap that the clamp has moved marks the position as an edge. The pixel advances in
            // this comparison, so it must run for every tap.
            positions[i].isEdge |= positions[i].taps.back().pixel != pixel++;
        }
    }
    return positions;
}

void filter(int kind, const Picture& dst, RoiSize to, const Picture& src, Component component, const std::vector<Position>& columns,
            const std::vector<Position>& rows)
{
    // Linear is the first sample plus a part of the difference, the rest a plain sum from the
    // first tap on; the two forms round differently.
    const auto weigh = [&](const std::vector<Tap>& taps, auto sample) {
        if (kind == InterpolationLinear) return sample(taps[0].pixel) + (sample(taps[1].pixel) - sample(taps[0].pixel)) * taps[0].weight;
        double sum = 0;
        for (const Tap& tap : taps) sum += sample(tap.pixel) * tap.weight;
        return sum;
    };
    fill(dst, to, component, [&](int x, int y) {
        return nudged(weigh(rows[y].taps, [&](int j) {
            const double sum = weigh(columns[x].taps, [&](int i) { return component.of(src, i, j); });
            // Inside the picture the sum of a row is rounded to float before the column pass, at
            // the edges it stays double. This is the only use of isEdge.
            return columns[x].isEdge || rows[y].isEdge ? sum : float(sum);
        }));
    });
}

void expected420(int kind, const Picture& dst, RoiSize to, const Picture& src, RoiSize from, Component component)
{
    const auto ofPlane = [&](RoiSize size) { return RoiSize{size.width / 2 * 2 / component.across, size.height / 2 * 2 / component.down}; };
    const RoiSize source = ofPlane(from), size = ofPlane(to);
    // fill cuts an odd width but not an odd height of luma, so the last odd row is taken off here
    // and stays untouched.
    to.height = to.height / 2 * 2;
    if (kind == InterpolationLanczos)
        return filter(kind, dst, to, src, component, positionsOver(kind, 0, source.width, size.width, source.width),
                      positionsOver(kind, 0, source.height, size.height, source.height));
    const TestImage<uint8_t> samples(source.width, source.height), means(size.width, size.height);
    for (int y = 0; y < source.height; ++y)
        for (int x = 0; x < source.width; ++x) samples.at(x, y) = component.of(src, x, y);
    // Kinds other than Lanczos end here. The component is first copied into a plain image of its
    // own, so the means needn't know about strides.
    expectedMeans(means, size, samples, source, 1);
    fill(dst, to, component, [&](int x, int y) { return means.at(x, y); });
}

void expected422(int kind, const Picture& dst, RoiSize to, const Picture& src, RoiSize from, ImageRect region, Component component)
{
    const int across = component.across, source = from.width / across;
    if (kind == InterpolationNearest) {
        const auto taken = [](int i, int start, int length, int count, int limit) {
            // The centre of the destination pixel, with ties going to the lower sample. The start
            // is added after the cut to int, so that a negative one doesn't change the rounding.
            return std::clamp(start + int((i + 0.5) * (double(length) / count) - 1e-10), 0, limit - 1);
        };
        // The shift halves the start for chroma only, and rounds down for negative values too: -3
        // becomes -2.
        return fill(dst, to, component, [&](int x, int y) {
            return component.of(src, taken(x, region.x >> (across - 1), region.width, to.width, source),
                                taken(y, region.y, region.height, to.height, from.height));
        });
    }
    const auto columnsOf = [&](int together, int limit) {
        // An odd start or width is first cut to whole pairs, so luma and chroma cover the same
        // stretch. Nearest, above, keeps the odd start for luma.
        return positionsOver(kind, (region.x & ~1) / together, (region.width & ~1) / together, (to.width & ~1) / together, limit);
    };
    const std::vector<Position> pairs = columnsOf(2, from.width / 2), pixels = columnsOf(1, from.width & ~1);
    std::vector<Position> columns = columnsOf(across, source);
    for (std::size_t x = 0; x < columns.size(); ++x) {
        const std::size_t pair = x * across / 2;
        // Both lumas and the chromas of a pair share one flag, whatever their own taps say. With
        // eight destination pixels, pair 1 looks at pairs[1], pixels[1] and pixels[5].
        columns[x].isEdge = pairs[pair].isEdge || pixels[pair].isEdge || pixels[pairs.size() + pair].isEdge;
    }
    filter(kind, dst, to, src, component, columns, positionsOver(kind, region.y, region.height, to.height, from.height));
}

}  // namespace

TEST(VideoInOneCall, TwoPlanesMatchTheReference)
{
    Random random;
    for (int round = 0; round < 80; ++round) {
        SCOPED_TRACE(round);
        const int kind = round % 2 ? InterpolationSuper : InterpolationLanczos, most = round % 5 ? 20 : 200;
        // Super is never asked to enlarge. The first two rounds keep the size, one for each kind.
        const RoiSize from{random.between(2, most), random.between(2, 24)}, largest = round % 2 ? from : RoiSize{most, 24};
        const RoiSize to = round < 2 ? from : RoiSize{random.between(2, largest.width), random.between(2, largest.height)};
        const auto planesOf = [&](RoiSize size) {
            return std::vector<Picture>{{size.width, size.height, random}, {size.width / 2 * 2, size.height / 2, random}};
        };
        const std::vector<Picture> src = planesOf(from), dst = planesOf(to), want = dst;
        // Component 0 lies in the first plane, 1 and 2 share the second.
        for (int c = 0; c < 3; ++c) expected420(kind, want[c > 0], to, src[c > 0], from, planar[c]);

        const StatusCode status = (from.width | from.height | to.width | to.height) & 1 ? StatusOddWidth : StatusOk;
        int size = 0;
        ASSERT_EQ(qraiResizeYUV420GetBufSize(from, to, kind, &size), status);
        ASSERT_EQ(qraiResizeYUV420_8u_P2R(src[0].at(0, 0), src[0].step, src[1].at(0, 0), src[1].step, from, dst[0].at(0, 0), dst[0].step,
                                          dst[1].at(0, 0), dst[1].step, to, kind, GuardedMemory(size + round % 4)),
                  status);
        EXPECT_TRUE(identical(dst[0].image, want[0].image));
        EXPECT_TRUE(identical(dst[1].image, want[1].image));
    }
}

TEST(VideoInOneCall, RegionsOfPackedPicturesMatchTheReference)
{
    constexpr int kinds[] = {InterpolationNearest, InterpolationLinear, InterpolationCubicLagrange, InterpolationCubicCatmullRom,
                             InterpolationLanczos};
    Random random;
    for (int round = 0; round < 200; ++round) {
        SCOPED_TRACE(round);
        const int kind = kinds[round % 5], most = round % 4 ? 16 : 200;
        const RoiSize from{random.between(2, most), random.between(1, 16)}, to{random.between(2, most), random.between(1, 16)};
        const ImagePoint corner =
            round % 3 ? ImagePoint{random.between(-5, from.width - 1), random.between(-5, from.height - 1)} : ImagePoint{};
        // At least 6 pixels from a corner no further out than -5, so one row and column of the
        // picture is always covered.
        const ImageRect asked{corner.x, corner.y, round % 3 ? random.between(6, most) : INT_MAX,
                              round % 3 ? random.between(6, 16) : INT_MAX};
        // Cut at the right and bottom only. What hangs over at the left and top stays part of the
        // region, and is filled from the edge pixels.
        const ImageRect region{asked.x, asked.y, std::min(asked.width, from.width - asked.x),
                               std::min(asked.height, from.height - asked.y)};
        const Picture src(2 * from.width, from.height, random), dst(2 * to.width, to.height, random), want = dst;
        for (const Component component : packed) expected422(kind, want, to, src, from, region, component);

        int size = 0;
        // The buffer query doesn't know the picture, so its status goes by the width asked for,
        // and INT_MAX is odd. The resize below judges the region after the cut, and the picture's
        // width as well.
        ASSERT_EQ(qraiResizeYCbCr422GetBufSize(asked, to, kind, &size), (asked.x | asked.width | to.width) & 1 ? StatusOddWidth : StatusOk);
        ASSERT_EQ(qraiResizeYCbCr422_8u_C2R(src.at(0, 0), from, src.step, asked, dst.at(0, 0), dst.step, to, kind,
                                            GuardedMemory(size + round % 4)),
                  (region.x | region.width | from.width | to.width) & 1 ? StatusOddWidth : StatusOk);
        EXPECT_TRUE(identical(dst.image, want.image));
    }
}

TEST(VideoInOneCall, HalvesGoUpAndAnOddRegionKeepsCbAndCrApart)
{
    const TestImage<uint8_t> src(4, 1, 2, {0, 10, 2, 200, 4, 14, 6, 200}), dst(8, 1, 2), pair(2, 1, 2);
    const GuardedMemory buffer(4096);
    qraiResizeYCbCr422_8u_C2R(src.data(), {4, 1}, 8, {0, 0, 4, 1}, dst.data(), 16, {8, 1}, InterpolationLinear, buffer);
    // Luma 1 lies a quarter of the way from 0 to 2, and its 0.5 becomes 1; luma 3 is 2.5 and
    // becomes 3.
    EXPECT_EQ(dst.values(), (std::vector<uint8_t>{0, 10, 1, 200, 2, 11, 3, 200, 4, 13, 5, 200, 6, 14, 6, 200}));
    qraiResizeYCbCr422_8u_C2R(src.data(), {4, 1}, 8, {1, 0, 2, 1}, pair.data(), 4, {2, 1}, InterpolationNearest, buffer);
    // From x = 1 the lumas are those of pixels 1 and 2, 2 and 4, while the chroma is that of pair
    // 0, with 10 still before 200.
    EXPECT_EQ(pair.values(), (std::vector<uint8_t>{2, 10, 4, 200}));
}

TEST(VideoInOneCall, BufferSizes)
{
    int size = 0;
    // Puts status and size into one value, so a comparison with a size also proves that the call
    // didn't fail.
    const auto sizeOr = [&](StatusCode status) { return status < 0 ? status : size; };
    EXPECT_EQ(sizeOr(qraiResizeYUV420GetBufSize({1920, 1080}, {1280, 720}, InterpolationSuper, &size)), 30920);
    EXPECT_EQ(sizeOr(qraiResizeYUV420GetBufSize({1920, 1080}, {1280, 720}, InterpolationLanczos, &size)), 96768);
    // 641 is cut to 640, which is no enlargement, so only the odd width is reported; 642 would
    // enlarge, which Super refuses. INT_MAX rows are refused as well, and a bad kind is reported
    // before the missing pointer.
    EXPECT_EQ(qraiResizeYUV420GetBufSize({640, 480}, {641, 480}, InterpolationSuper, &size), StatusOddWidth);
    EXPECT_EQ(qraiResizeYUV420GetBufSize({640, 480}, {642, 480}, InterpolationSuper, &size), StatusBadSize);
    EXPECT_EQ(qraiResizeYUV420GetBufSize({2, 2}, {2, INT_MAX}, InterpolationLanczos, &size), StatusBadSize);
    EXPECT_EQ(qraiResizeYUV420GetBufSize({2, 2}, {2, 2}, InterpolationLinear, nullptr), StatusInterpolationBad);
    for (const auto& [kind, result] : {std::pair{1, 640}, {2, 2368}, {4, 7104}, {6, 7104}, {16, 10432}, {5, int{StatusInterpolationBad}}})
        EXPECT_EQ(sizeOr(qraiResizeYCbCr422GetBufSize({0, 0, 2, 1}, {64, 48}, kind, &size)), result);
    EXPECT_EQ(sizeOr(qraiResizeYCbCr422GetBufSize({0, 0, 2, 1}, {9, 3}, InterpolationNearest, &size)), 256);
    EXPECT_EQ(qraiResizeYCbCr422GetBufSize({0, 0, 2, 1}, {INT_MAX, 1}, InterpolationNearest, &size), StatusBadSize);
    // The width of 1 holds no pair and is reported before the missing pointer.
    EXPECT_EQ(qraiResizeYCbCr422GetBufSize({0, 0, 1, 1}, {2, 1}, InterpolationNearest, nullptr), StatusBadSize);
}

TEST(VideoInOneCall, Statuses)
{
    uint8_t bytes[64] = {};
    const auto planes = [&](uint8_t* chroma, RoiSize to, int kind, uint8_t* buffer) {
        return qraiResizeYUV420_8u_P2R(bytes, 4, bytes, 4, {4, 4}, bytes, 4, chroma, 4, to, kind, buffer);
    };
    // Most calls carry two faults to fix the order: picture pointers, sizes, kind, and the buffer
    // last.
    EXPECT_EQ(planes(nullptr, {1, 4}, InterpolationSuper, bytes), StatusNullPointer);
    EXPECT_EQ(planes(bytes, {4, 1}, 0, bytes), StatusBadSize);
    EXPECT_EQ(planes(bytes, {4, 4}, 0, nullptr), StatusInterpolationBad);
    EXPECT_EQ(planes(bytes, {5, 4}, InterpolationSuper, nullptr), StatusBadSize);
    EXPECT_EQ(planes(bytes, {4, 4}, InterpolationSuper, nullptr), StatusNullPointer);

    const auto pairs = [&](ImageRect region, int kind, uint8_t* buffer) {
        return qraiResizeYCbCr422_8u_C2R(bytes, {4, 4}, 8, region, bytes, 8, {4, 4}, kind, buffer);
    };
    // Here the buffer is checked first, with the other pointers, then sizes, kind and overlap.
    EXPECT_EQ(pairs({0, 0, 1, 4}, InterpolationLinear, nullptr), StatusNullPointer);
    EXPECT_EQ(pairs({0, 0, 1, 4}, InterpolationSuper, bytes), StatusBadSize);
    EXPECT_EQ(pairs({4, 0, 2, 4}, InterpolationSuper, bytes), StatusInterpolationBad);
    EXPECT_EQ(pairs({4, 0, 2, 4}, InterpolationLinear, bytes), StatusNoSourceOverlap);
    // INT_MIN + INT_MAX is -1, so the region ends above the picture, and the sum just fits into an
    // int.
    EXPECT_EQ(pairs({0, INT_MIN, 2, INT_MAX}, InterpolationLinear, bytes), StatusNoSourceOverlap);
}
