/*
 * Resizes random pictures tile by tile and compares the joined result with a plain reference that
 * works out the whole picture at once. Tiling builds a context for one method and pair of sizes,
 * hides whether pictures are packed YUV422 or planar YUV420, and asks the context for a tile's
 * source origin and buffer size before resizing it. expectedPicture makes the reference from lists
 * of positions along the two axes. The other tests hold fixed tables of context sizes, answers to
 * queries and statuses, including which status wins when several apply.
 */
#include "resize/video.hpp"

using namespace qrai;
using namespace qrai::test;

namespace {

constexpr Method twoLobes{.interpolation = InterpolationLanczos, .lobes = 2};

/// A context of either format: the method tells which.
struct Tiling {
    // The context gets slack bytes more than the library asked for, and the library isn't told of
    // them. The work buffer goes away with the constructor, so later calls have the context alone.
    // A failed initialisation is kept in status for the test to read.
    Tiling(Method method, RoiSize from, RoiSize to, int slack = 0)
        : method(method), isPacked(method.interpolation <= InterpolationLinear), context(sizeOf(from, to) + slack)
    {
        const GuardedMemory buffer(initBufferSize);
        if (method.interpolation == InterpolationNearest) status = qraiResizeYUV422NearestInit(from, to, context);
        else if (method.interpolation == InterpolationLinear) status = qraiResizeYUV422LinearInit(from, to, context);
        else if (method.interpolation == InterpolationSuper) status = qraiResizeYUV420SuperInit(from, to, context);
        else status = qraiResizeYUV420LanczosInit(from, to, method.lobes, context, buffer);
    }

    // Besides returning the context's size this sets initBufferSize, which the constructor needs
    // right after. Statuses from zero up pass, because odd sizes give StatusSizeAdjusted and still
    // get their sizes.
    int sizeOf(RoiSize from, RoiSize to)
    {
        int size = 0;
        EXPECT_GE((isPacked ? qraiResizeYUV422GetSize : qraiResizeYUV420GetSize)(from, to, method.interpolation, 0, &size, &initBufferSize),
                  0);
        return size;
    }

    /// The size and the status.
    std::pair<int, int> bufferSize(RoiSize tile) const
    {
        int size = 0;
        const StatusCode got =
            isPacked ? qraiResizeYUV422GetBufSize(context, tile, &size) : qraiResizeYUV420GetBufferSize(context, tile, &size);
        return {size, got};
    }

    // A status other than zero takes the place of both coordinates, so a test can expect a point
    // or an error through the same pair.
    std::pair<int, int> origin(ImagePoint tile) const
    {
        ImagePoint from{};
        const StatusCode got =
            isPacked ? qraiResizeYUV422GetSrcOffset(context, tile, &from) : qraiResizeYUV420GetSrcOffset(context, tile, &from);
        return got ? std::pair(got, got) : std::pair(from.x, from.y);
    }

    std::vector<int> border() const
    {
        BorderSize size{};
        EXPECT_EQ(isPacked ? qraiResizeYUV422GetBorderSize(context, &size) : qraiResizeYUV420GetBorderSize(context, &size), StatusOk);
        return {size.left, size.top, size.right, size.bottom};
    }

    /// The pictures are the luma and the chroma, or a packed one and one that isn't used.
    StatusCode make(const Picture* dst, const Picture* src, ImagePoint tile, RoiSize size, int borderKind) const
    {
        const int x = origin(tile).first, y = origin(tile).second;
        const GuardedMemory buffer(bufferSize(size).first);
        if (method.interpolation == InterpolationNearest)
            return qraiResizeYUV422Nearest_8u_C2R(src->at(2 * x, y), src->step, dst->at(2 * tile.x, tile.y), dst->step, tile, size, context,
                                                  buffer);
        if (method.interpolation == InterpolationLinear)
            return qraiResizeYUV422Linear_8u_C2R(src->at(2 * x, y), src->step, dst->at(2 * tile.x, tile.y), dst->step, tile, size,
                                                 borderKind, nullptr, context, buffer);
        // A row of chroma serves two rows of luma, hence y / 2, but x isn't halved: the two
        // interleaved chroma bytes of a pair take as much room as its two luma bytes. The pixel at
        // (6, 4) has its chroma at byte 6 of row 2.
        const auto call = [&](auto function, auto... rest) {
            return function(src[0].at(x, y), src[0].step, src[1].at(x, y / 2), src[1].step, dst[0].at(tile.x, tile.y), dst[0].step,
                            dst[1].at(tile.x, tile.y / 2), dst[1].step, tile, size, rest..., context, buffer);
        };
        return method.interpolation == InterpolationSuper ? call(qraiResizeYUV420Super_8u_P2R)
                                                          : call(qraiResizeYUV420Lanczos_8u_P2R, borderKind, nullptr);
    }

    Method method;
    bool isPacked;
    // Has to be declared before context: members are initialised in this order, so in a later
    // place it would be set back to 0 after sizeOf had filled it in. isPacked has to come earlier
    // too, since sizeOf reads it.
    int initBufferSize = 0;
    GuardedMemory context;
    StatusCode status;
};

/// The chroma has the luma's first positions, and as many edges as it.
std::vector<Position> positionsOfPlane(Method method, int source, int length, int together, bool inMemory)
{
    const std::vector<Position> luma = positionsOf(method, source, length, inMemory, inMemory, false);
    std::vector<Position> positions(luma.begin(), luma.begin() + length / together);
    for (std::size_t i = 0; i < positions.size() && !inMemory; ++i) {
        for (Tap& tap : positions[i].taps) tap.pixel = std::min(tap.pixel, source / together - 1);
        // Finds the luma position as far from the end as this one: of 8 positions halved to 4, the
        // first is matched with luma[4] and the last with luma[7]. An edge there counts here too,
        // provided its last tap is the last pixel of the source.
        const Position& fromEnd = luma[length - positions.size() + i];
        positions[i].isEdge |= fromEnd.isEdge && fromEnd.taps.back().pixel == source - 1;
    }
    return positions;
}

void expectedPicture(const Tiling& tiling, const Picture* dst, RoiSize to, const Picture* src, RoiSize from, bool inMemory)
{
    // Planar pictures lose an odd last row or column, as it has no chroma of its own: 721 becomes
    // 720. A packed picture keeps it.
    const auto known = [&](int length) { return tiling.isPacked ? length : length / 2 * 2; };
    from = {known(from.width), known(from.height)};
    to = {known(to.width), known(to.height)};
    const float scale = float(double(to.height) / from.height * (double(to.width) / from.width));
    const std::vector<Position> pairs = positionsOfPlane(tiling.method, from.width, to.width, 2, inMemory);
    for (int c = 0; c < 3; ++c) {
        const Component component = (tiling.isPacked ? packed : planar)[c];
        const int plane = c > 0 && !tiling.isPacked;
        const std::vector<Position> rows = positionsOfPlane(tiling.method, from.height, to.height, component.down, inMemory);
        std::vector<Position> columns = positionsOfPlane(tiling.method, from.width, to.width, component.across, inMemory);
        // Both columns of a packed pair take the edge flag of the pair. An odd last column keeps
        // its own: with 5 columns, pairs has 2 entries and columns[4] isn't touched.
        if (tiling.isPacked && c == 0)
            for (std::size_t x = 0; x < 2 * pairs.size(); ++x) columns[x].isEdge = pairs[x / 2].isEdge;
        fill(dst[plane], to, component, [&](int x, int y) {
            return expectedSample<uint8_t>(tiling.method, columns[x], rows[y], scale,
                                           [&](int i, int j) { return component.of(src[plane], i, j); });
        });
    }
}

}  // namespace

TEST(VideoTiles, JoinToThePictureOfTheReference)
{
    constexpr Method methods[] = {nearest, linear, linear, super, twoLobes, lanczos};
    Random random;
    for (int round = 0; round < 180; ++round) {
        SCOPED_TRACE(round);
        const Method method = methods[round % 6];
        // The source must not be too small for the reach; Statuses has one 10 wide that lanczos
        // refuses. As 6 and 5 have no common factor, each method meets both limits, 40 and 200,
        // within 30 rounds.
        const int least = std::max(4 * method.reach(), 2), most = round % 5 ? 40 : 200;
        const RoiSize from{random.between(least, most), random.between(least, 24)};
        const RoiSize largest = method.interpolation == InterpolationSuper ? from : RoiSize{most, 24};
        const RoiSize to{random.between(2, largest.width), random.between(2, largest.height)};
        const Tiling tiling(method, from, to, round % 64);
        const int down = tiling.isPacked ? 1 : 2, bytes = tiling.isPacked ? 2 : 1;
        const bool isOdd = from.width % 2 || to.width % 2 || from.height % down || to.height % down;
        ASSERT_EQ(tiling.status, isOdd ? StatusSizeAdjusted : StatusOk);

        const bool inMemory = method.reach() > 0 && random.between(0, 2) == 0;
        const std::vector<int> border = inMemory ? tiling.border() : std::vector<int>(4);
        // A packed source of odd width ends in half a pair, so one more column has to be in memory
        // even if the method asks for no border.
        const int right = std::max(border[2], inMemory && tiling.isPacked ? from.width % 2 : 0);
        // Borders come in pixels, but pictures are measured in bytes across. A left border of 2 is
        // 2 bytes for planar luma and 4 for packed pixels or interleaved chroma.
        const auto frame = [&](int sampleBytes) { return BorderSize{border[0] * sampleBytes, border[1], right * sampleBytes, border[3]}; };
        const Picture src[] = {{from.width * bytes, from.height, random, frame(bytes)},
                               {from.width / 2 * 2, from.height / 2, random, frame(2)}};
        // want starts with the same random bytes as dst, so what the resize must leave alone, such
        // as the odd last column of a planar picture, is compared as well.
        const Picture dst[] = {{to.width * bytes, to.height, random}, {to.width / 2 * 2, to.height / 2, random}}, want[] = {dst[0], dst[1]};
        expectedPicture(tiling, want, to, src, from, inMemory);

        const RoiSize tile{2 * random.between(1, to.width / 2), down * random.between(1, to.height / down)};
        // Tiles may stick out at the right and bottom and must still give StatusOk, since none is
        // larger than the whole picture. A planar picture 9 wide gets no tile at column 8, which
        // has no chroma; a packed one does if the steps lead there.
        for (int y = 0; y < to.height / down * down; y += tile.height)
            for (int x = 0; x < (tiling.isPacked ? to.width : to.width - 1); x += tile.width)
                ASSERT_EQ(tiling.make(dst, src, {x, y}, tile, inMemory ? BorderKindInMemory : BorderKindReplicate), StatusOk);
        EXPECT_TRUE(identical(dst[0].image, want[0].image));
        EXPECT_TRUE(identical(dst[1].image, want[1].image));
    }
}

TEST(VideoTiles, SizesOfContexts)
{
    constexpr auto of420 = qraiResizeYUV420GetSize, of422 = qraiResizeYUV422GetSize;
    // Some cases have two faults to show which status wins: a height of 0 beats a width of -8. A
    // destination of 1281 by 721 needs as much as 1280 by 720, because the odd row and column are
    // dropped.
    const struct {
        decltype(of420) query;
        RoiSize from, to;
        // A case without sizes expects -1, which the loop puts in before the call: an error must
        // leave both outputs as they were.
        int interpolation, antialiasing, status, context = -1, initBuffer = -1;
    } cases[] = {{of420, {1920, 1080}, {1280, 720}, 16, 0, StatusOk, 57664, 8128},
                 {of420, {1920, 1080}, {1281, 721}, 16, 0, StatusSizeAdjusted, 57664, 8128},
                 {of420, {1920, 1080}, {1280, 720}, 8, 0, StatusOk, 8416, 64},
                 {of420, {640, 480}, {320, 240}, 8, 0, StatusOk, 2640, 64},
                 {of420, {640, 480}, {641, 480}, 8, 0, StatusBadSize},
                 {of420, {7, 100}, {8, 8}, 16, 0, StatusBadSize},
                 {of420, {8, 8}, {8, 1}, 3, 0, StatusBadSize},
                 {of420, {8, 8}, {INT_MAX, 8}, 16, 0, StatusBadSize},
                 {of420, {-8, 8}, {8, 0}, 16, 0, StatusNothingDone},
                 {of420, {8, 8}, {8, 8}, 3, 1, StatusInterpolationBad},
                 {of420, {8, 8}, {8, 8}, 2, 0, StatusModeUnsupported},
                 {of420, {2, 2}, {8, 8}, 16, 1, StatusModeUnsupported},
                 {of422, {8, 8}, {64, 64}, 1, 0, StatusOk, 872, 64},
                 {of422, {8, 7}, {64, 64}, 2, 0, StatusOk, 1512, 64},
                 {of422, {3, 1}, {33, 1}, 1, 0, StatusSizeAdjusted, 744, 64},
                 {of422, {3, 8}, {8, 8}, 2, 0, StatusBadSize},
                 {of422, {8, 8}, {8, INT_MAX}, 1, 0, StatusBadSize},
                 {of422, {8, 8}, {8, 8}, 0, 0, StatusModeUnsupported}};
    for (const auto& [query, from, to, interpolation, antialiasing, status, context, initBuffer] : cases) {
        int sizes[] = {-1, -1};
        const StatusCode got = query(from, to, interpolation, antialiasing, sizes, sizes + 1);
        EXPECT_EQ((std::vector{got, sizes[0], sizes[1]}), (std::vector{status, context, initBuffer}));
    }
}

TEST(VideoTiles, WhatAContextTells)
{
    constexpr RoiSize large{1920, 1080}, smaller{1280, 720};
    using Pair = std::pair<int, int>;
    EXPECT_EQ(Tiling(twoLobes, large, smaller).bufferSize(smaller), Pair(28992, StatusOk));
    EXPECT_EQ(Tiling(lanczos, large, smaller).bufferSize(large), Pair(39488, StatusSizeAdjusted));
    EXPECT_EQ(Tiling(super, large, smaller).bufferSize(smaller), Pair(30808, StatusOk));
    EXPECT_EQ(Tiling(super, large, smaller).bufferSize({2, 1}), Pair(0, StatusBadSize));
    EXPECT_EQ(Tiling(nearest, large, smaller).bufferSize({64, 16}), Pair(576, StatusOk));
    EXPECT_EQ(Tiling(linear, large, smaller).bufferSize({64, 16}), Pair(1984, StatusOk));
    EXPECT_EQ(Tiling(linear, large, smaller).bufferSize({5, 1}), Pair(1216, StatusSizeAdjusted));
    EXPECT_EQ(Tiling(linear, large, smaller).bufferSize({INT_MAX, 1}), Pair(0, StatusBadSize));

    // At 1.5 source pixels to one, column 640 comes from 960 and row 2 from 3, which is brought
    // down to 2 so that luma and chroma start together.
    EXPECT_EQ(Tiling(lanczos, large, smaller).origin({640, 2}), Pair(960, 2));
    EXPECT_EQ(Tiling(lanczos, large, smaller).origin({2, 1}), Pair(StatusOffsetOdd, StatusOffsetOdd));
    // The width of 1281 counts as 1280, so column 1280 is outside, and that is reported ahead of
    // the odd row.
    EXPECT_EQ(Tiling(super, large, {1281, 720}).origin({1280, 1}), Pair(StatusValueOutOfRange, StatusValueOutOfRange));
    EXPECT_EQ(Tiling(linear, {6, 6}, {4, 4}).origin({2, 1}), Pair(2, 1));
    EXPECT_EQ(Tiling(nearest, {4, 4}, {196, 4}).origin({98, 0}), Pair(0, 0));  // 98 times a double of 1/49 is below 2

    EXPECT_EQ(Tiling(twoLobes, {8, 8}, {100, 100}).border(), (std::vector{2, 2, 2, 2}));
    EXPECT_EQ(Tiling(lanczos, {1000, 20}, {10, 10}).border(), (std::vector{0, 3, 0, 3}));
    EXPECT_EQ(Tiling(super, {8, 8}, {8, 8}).border(), (std::vector{0, 0, 0, 0}));
    EXPECT_EQ(Tiling(linear, {8, 8}, {8, 8}).border(), (std::vector{0, 0, 2, 1}));
}

TEST(VideoTiles, Statuses)
{
    // The size query isn't told the number of lobes, so sizeOf passes here and it is the
    // initialisation that refuses the source.
    EXPECT_EQ(Tiling(lanczos, {10, 20}, {8, 8}).status, StatusBadSize);
    EXPECT_EQ(Tiling({.interpolation = InterpolationLanczos, .lobes = 4}, {8, 8}, {8, 8}).status, StatusModeUnsupported);

    const Tiling planes(twoLobes, {8, 8}, {8, 8}), means(super, {8, 8}, {8, 8}), pairs(linear, {8, 8}, {8, 8});
    uint8_t src[128] = {}, dst[128];
    // These contexts all go to the Lanczos function, and a case may hold a later fault as well:
    // {8, 0} with a linear context gives the mismatch before the offset outside 8 columns counts.
    // A context of the other format is a mismatch, while one of the same format but another method
    // gives StatusModeUnsupported.
    const struct {
        ImagePoint offset;
        RoiSize size;
        int border;
        const Tiling& tiling;
        StatusCode status;
    } cases[] = {{{0, 0}, {0, -1}, 1, pairs, StatusNothingDone},        {{0, 0}, {2, 1}, 1, pairs, StatusBadSize},
                 {{8, 0}, {2, 2}, 1, pairs, StatusContextMismatch},     {{8, 1}, {2, 2}, 1, planes, StatusValueOutOfRange},
                 {{0, 1}, {2, 2}, 8, planes, StatusOffsetOdd},          {{0, 0}, {2, 2}, 8, planes, StatusBorderKindBad},
                 {{0, 0}, {2, 2}, 0x11, planes, StatusModeUnsupported}, {{0, 0}, {2, 2}, 1, means, StatusModeUnsupported},
                 {{0, 0}, {2, 3}, 1, planes, StatusSizeAdjusted},       {{6, 6}, {INT_MAX - 1, 2}, 1, planes, StatusSizeAdjusted}};
    for (const auto& [offset, size, border, tiling, status] : cases)
        EXPECT_EQ(qraiResizeYUV420Lanczos_8u_P2R(src + 64, 8, src + 64, 8, dst, 8, dst + 64, 8, offset, size, border, nullptr,
                                                 tiling.context, dst),
                  status);
    EXPECT_EQ(qraiResizeYUV420Super_8u_P2R(src, 8, nullptr, 8, dst, 8, dst, 8, {0, 0}, {2, 2}, means.context, dst), StatusNullPointer);
    EXPECT_EQ(qraiResizeYUV422Nearest_8u_C2R(nullptr, 8, dst, 8, {0, 0}, {2, 1}, pairs.context, dst), StatusNullPointer);
    EXPECT_EQ(qraiResizeYUV422Nearest_8u_C2R(src, 8, dst, 8, {0, 1}, {2, 1}, pairs.context, dst), StatusModeUnsupported);
}
