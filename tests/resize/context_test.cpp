/*
 * Checks what the resize functions say about a context rather than the pixels they make: its
 * sizes, its borders, the work buffer of a tile and the source pixels a tile needs. Most tests
 * walk a table of cases, and the queries about a context get one from Prepared, which has been
 * through its init. Many calls have several wrong arguments at once, so the expected status also
 * fixes the order in which the arguments are tested. Outputs get known values first, to show that
 * a failed call leaves them alone.
 */
#include "resize/prepared.hpp"

#include <climits>

using namespace qrai::test;

TEST(ResizeContext, Sizes)
{
    // A side of 0 wins over a negative one: {0, -1} gives StatusNothingDone. A negative side wins
    // in turn over a bad kind, as in the row with {1, -1} and kind 3. Any nonzero antialiasing
    // counts as on, hence the 7.
    const struct {
        RoiSize src, dst;
        int kind, antialiasing;
        StatusCode status, status64f;
        // The defaults of -1 equal what the test puts into the variables, so a row without sizes
        // expects them untouched.
        int context = -1, buffer = -1;
    } cases[] = {
        {{300, 200}, {100, 50}, 1, 0, StatusOk, StatusModeUnsupported, 1012, 64},
        {{300, 200}, {100, 50}, 2, 0, StatusOk, StatusOk, 1780, 64},
        {{300, 200}, {100, 50}, 6, 0, StatusOk, StatusModeUnsupported, 4340, 832},
        {{4, 4}, {100, 50}, 16, 0, StatusOk, StatusModeUnsupported, 6004, 832},
        {{300, 200}, {100, 50}, 8, 0, StatusOk, StatusModeUnsupported, 528, 64},
        {{10, 7}, {6, 3}, 8, 0, StatusOk, StatusModeUnsupported, 572, 64},
        {{300, 200}, {100, 50}, 2, 7, StatusOk, StatusOk, 9012, 1600},
        {{250, 20}, {100, 50}, 16, 1, StatusOk, StatusModeUnsupported, 14228, 1600},
        {{0, -1}, {1, 1}, 3, 0, StatusNothingDone, StatusNothingDone},
        {{9, 9}, {1, -1}, 3, 0, StatusBadSize, StatusBadSize},
        {{1, 1}, {1, 1}, 4, 1, StatusInterpolationBad, StatusInterpolationBad},
        {{1, 1}, {1, 1}, 0, 0, StatusModeUnsupported, StatusModeUnsupported},
        {{9, 9}, {1, 1}, 1, 1, StatusModeUnsupported, StatusModeUnsupported},
        {{1, 1}, {9, 9}, 8, 1, StatusModeUnsupported, StatusModeUnsupported},
        {{9, 8}, {9, 9}, 8, 0, StatusBadSize, StatusBadSize},
        {{1, 9}, {9, 9}, 2, 0, StatusBadSize, StatusBadSize},
        {{9, 3}, {9, 9}, 6, 1, StatusBadSize, StatusModeUnsupported},
        {{9, 9}, {INT_MAX - 30, 1}, 2, 0, StatusBadSize, StatusBadSize},
        {{INT_MAX, 9}, {1, 1}, 16, 1, StatusBadSize, StatusModeUnsupported},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(&c - cases);
        for (const auto getSize : {qraiResizeGetSize_8u, qraiResizeGetSize_16u, qraiResizeGetSize_16s, qraiResizeGetSize_32f}) {
            int context = -1, buffer = -1;
            // A null pointer is reported before all else, even in rows whose other arguments are
            // wrong too.
            EXPECT_EQ(getSize(c.src, c.dst, c.kind, c.antialiasing, &context, nullptr), StatusNullPointer);
            EXPECT_EQ(getSize(c.src, c.dst, c.kind, c.antialiasing, &context, &buffer), c.status);
            EXPECT_EQ(std::pair(context, buffer), std::pair(c.context, c.buffer));
        }
        int context = -1, buffer = -1;
        EXPECT_EQ(qraiResizeGetSize_64f(c.src, c.dst, c.kind, c.antialiasing, &context, &buffer), c.status64f);
        // Doubles have one pair of sizes for both rows that succeed: antialiasing of 0 or 7 makes
        // no difference here, while the other types go from 1780 to 9012 bytes.
        EXPECT_EQ(std::pair(context, buffer), c.status64f ? std::pair(-1, -1) : std::pair(2496, 64));
    }
}

TEST(ResizeContext, InitsThatFailWriteNothing)
{
    const auto withLobes = [](int lobes, bool antialiases) { return Method{InterpolationLanczos, antialiases, lobes}; };
    // The sources refused for being small have a side below twice the border that the method
    // needs: 1 of 2 pixels for linear, 3 of 4 for cubic, 5 of 6 for lanczos and 3 of 4 for two
    // lobes. For super it's the growth from 4 to 5 that is refused.
    const struct {
        Method method;
        RoiSize src, dst;
        StatusCode status;
    } cases[] = {
        {nearest, {-1, 1}, {1, 0}, StatusNothingDone},
        {nearest, {1, 1}, {-1, 1}, StatusBadSize},
        {linear, {1, 9}, {9, 9}, StatusBadSize},
        {cubic, {10, 3}, {9, 9}, StatusBadSize},
        {super, {4, 9}, {5, 9}, StatusBadSize},
        {lanczos, {5, 8}, {9, 9}, StatusBadSize},
        {withLobes(2, false), {4, 3}, {9, 9}, StatusBadSize},
        {withLobes(4, false), {1, 1}, {9, 9}, StatusModeUnsupported},
        {withLobes(1, true), {9, 9}, {9, 9}, StatusModeUnsupported},
        {withLobes(1, true), {9, 9}, {9, -9}, StatusBadSize},
        {withLobes(1, true), {9, 9}, {0, 9}, StatusNothingDone},
        {antialiased(cubic), {INT_MAX, 9}, {1, 1}, StatusBadSize},
    };
    for (const auto& [method, src, dst, status] : cases) {
        // The 1000 bytes of 7 are a pattern to compare with afterwards. Each init here fails, so
        // neither this memory nor the single byte of buffer has to be large enough for a real one.
        std::vector<uint8_t> memory(1000, 7);
        uint8_t buffer[1];
        auto* const context = reinterpret_cast<ResizeContext*>(memory.data());
        EXPECT_EQ(init(method, src, dst, context, buffer), status);
        EXPECT_EQ(init(method, src, dst, nullptr, buffer), StatusNullPointer);
        // A null buffer is an error just for methods that antialias or reach beyond one pixel. For
        // the others it's ignored, and the status is the one of the sizes.
        EXPECT_EQ(init(method, src, dst, context, nullptr), method.antialiases || method.reach() > 1 ? StatusNullPointer : status);
        EXPECT_EQ(memory, std::vector<uint8_t>(1000, 7));
    }
}

TEST(ResizeContext, BordersAndBuffers)
{
    // The borders grow with the ratio when antialiasing: cubic needs 2 pixels at a ratio of 1, so
    // 10 to 4 takes 2 * 2.5 = 5 across, and 4 to 4 takes 2 down.
    const struct {
        Method method;
        RoiSize src, dst;
        int channels, across, down, buffer;
    } cases[] = {
        {nearest, {9, 9}, {100, 50}, 3, 0, 0, 704}, {linear, {9, 9}, {100, 50}, 3, 1, 1, 3136},
        {cubic, {9, 9}, {100, 50}, 3, 2, 2, 5568},  {lanczos, {9, 9}, {100, 50}, 3, 3, 3, 8000},
        {super, {10, 10}, {6, 6}, 1, 0, 0, 528},    {antialiased(cubic), {10, 4}, {4, 4}, 4, 5, 2, 736},
    };
    for (const auto& c : cases) {
        const Prepared context(c.method, c.src, c.dst);
        BorderSize border{};
        EXPECT_EQ(qraiResizeGetBorderSize_16s(context, &border), StatusOk);
        EXPECT_EQ((std::array{border.left, border.top, border.right, border.bottom}), (std::array{c.across, c.down, c.across, c.down}));
        int size = 0, clipped = 0;
        EXPECT_EQ(qraiResizeGetBufferSize_16u(context, c.dst, c.channels, &size), StatusOk);
        // A tile wider than the destination is clipped to it, so INT_MAX needs no more buffer than
        // the full width but gets a warning.
        EXPECT_EQ(qraiResizeGetBufferSize_32f(context, {INT_MAX, c.dst.height}, c.channels, &clipped), StatusSizeAdjusted);
        EXPECT_EQ(std::pair(size, clipped), std::pair(c.buffer, c.buffer));
    }

    const Prepared doubles(linear, {9, 9}, {100, 50}, true), huge(super, {16001, 16001}, {16000, 16000});
    int size = 0;
    EXPECT_EQ(qraiResizeGetBufferSize_64f(doubles, {100, 50}, 3, &size), StatusOk);
    EXPECT_EQ(qraiResizeGetBufferSize_8u(huge, {16000, 1}, 3, &size), StatusBadSize);
    // From here each call mends the fault reported before it and meets the next: null pointer,
    // side of 0, type of the context, number of channels, negative side.
    EXPECT_EQ(qraiResizeGetBufferSize_8u(doubles, {0, -1}, 2, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiResizeGetBufferSize_8u(doubles, {0, -1}, 2, &size), StatusNothingDone);
    EXPECT_EQ(qraiResizeGetBufferSize_8u(doubles, {1, -1}, 2, &size), StatusContextMismatch);
    EXPECT_EQ(qraiResizeGetBufferSize_8u(huge, {1, -1}, 2, &size), StatusChannelCountBad);
    EXPECT_EQ(qraiResizeGetBufferSize_8u(huge, {1, -1}, 1, &size), StatusBadSize);
    // This is still the size from the successful call for doubles; none of the failures after it
    // wrote to the variable.
    EXPECT_EQ(size, 6976);
    BorderSize border;
    EXPECT_EQ(qraiResizeGetBorderSize_64f(huge, &border), StatusContextMismatch);
}

TEST(ResizeContext, SourcesOfTiles)
{
    // For super a tile needs the pixels that its span touches. From 10 to 6 the ratio is 1.67, so
    // result 1 spans 1.67 to 3.33 and needs pixels 1 to 3, while result 3 spans 5 to 6.67 and
    // needs just 5 and 6.
    const struct {
        Method method;
        int source, length, offset, size, first, count;
    } cases[] = {
        {linear, 2, 8, 0, 8, 0, 2}, {linear, 2, 8, 0, 1, 0, 0}, {nearest, 2, 98, 49, 1, 0, 2}, {cubic, 30, 10, 2, 10, 6, 23},
        {super, 10, 6, 1, 1, 1, 3}, {super, 10, 6, 0, 3, 0, 5}, {super, 10, 6, 5, 1, 8, 2},    {super, 10, 6, 3, 1, 5, 2},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(&c - cases);
        // The same case runs along x in one context and along y in the other, with 4 pixels kept
        // at 4 in the other direction, so both axes have to agree.
        const Prepared wide(c.method, {c.source, 4}, {c.length, 4}), high(c.method, {4, c.source}, {4, c.length});
        ImagePoint across{}, down{}, alone{};
        RoiSize width{}, height{};
        EXPECT_EQ(qraiResizeGetSrcRoi_8u(wide, {c.offset, 0}, {c.size, 4}, &across, &width), StatusOk);
        // A width of 5 is one more than the destination has. That changes the status but not the
        // rows found.
        EXPECT_EQ(qraiResizeGetSrcRoi_32f(high, {0, c.offset}, {5, c.size}, &down, &height), StatusSizeAdjusted);
        EXPECT_EQ(qraiResizeGetSrcOffset_16u(wide, {c.offset, 0}, &alone), StatusOk);
        EXPECT_EQ((std::array{across.x, down.y, alone.x, width.width, height.height}),
                  (std::array{c.first, c.first, c.first, c.count, c.count}));
    }

    const Prepared context(linear, {8, 8}, {4, 4}, true);
    ImagePoint point{-1, -1};
    RoiSize size{};
    EXPECT_EQ(qraiResizeGetSrcRoi_8u(context, {4, 0}, {0, 1}, &point, nullptr), StatusNullPointer);
    // A width of 0 is an error here, while qraiResizeGetBufferSize_8u reports it as nothing to do.
    EXPECT_EQ(qraiResizeGetSrcRoi_8u(context, {4, 0}, {0, 1}, &point, &size), StatusBadSize);
    EXPECT_EQ(qraiResizeGetSrcRoi_8u(context, {4, 0}, {1, 1}, &point, &size), StatusContextMismatch);
    // The destination is 4 wide, so offsets end at 3. The wrong type in the call above is reported
    // before this offset.
    EXPECT_EQ(qraiResizeGetSrcRoi_64f(context, {4, 0}, {1, 1}, &point, &size), StatusValueOutOfRange);
    EXPECT_EQ(point.x, -1);
    // The tile is clipped to the 3 columns left after offset 1, although 1 + INT_MAX doesn't fit
    // an int. Result 1 samples at 1.5 * 2 - 0.5 = 2.5 and row 2 at 4.5, hence the start at (2, 4).
    EXPECT_EQ(qraiResizeGetSrcRoi_64f(context, {1, 2}, {INT_MAX, 1}, &point, &size), StatusSizeAdjusted);
    EXPECT_EQ((std::array{point.x, point.y, size.width, size.height}), (std::array{2, 4, 5, 1}));
}
