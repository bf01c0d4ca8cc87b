/// The sizes that the warps with a context report, and their checks.
#include "warp/context.hpp"

#include <climits>

using namespace qrai::test;

namespace {

using Values = std::vector<double>;

constexpr int replicate = BorderKindReplicate, inMemory = BorderKindInMemory, sides = BorderKindInMemorySides;
// By default a matrix leads from the destination back to the source, so column x reads source
// column x + 500. The sources used with it are at most 100 wide, which leaves the whole
// destination outside.
constexpr Matrix farAway{{{1, 0, 500}, {0, 1, 0}}};

Matrix scaled(double factor) { return {{{factor, 0, 0}, {0, factor, 0}}}; }

// The count starts at -1, so a returned -1 shows that the query left its output alone. The
// temporary Prepared lives until the end of the full expression, which keeps the context valid
// during the call.
std::pair<StatusCode, int> bufferSize(const Warp& warp, RoiSize tile)
{
    int bytes = -1;
    const StatusCode status = qraiWarpGetBufferSize(Prepared(warp).context(), tile, &bytes);
    return {status, bytes};
}

}  // namespace

TEST(WarpContext, ReportsItsSizes)
{
    constexpr int forward = WarpDirectionForward, misses = StatusNoDestinationOverlap;
    // A warp that misses the source still has sizes to report. The u16 warp needs 1728 bytes of
    // buffer at scale 1, but 64 with a forward 0.99, which reads the source in steps of 1 / 0.99,
    // about 1.0101. The last shift puts column 0 at 98.5, within the source's 0 to 99, and column
    // 1 at 99.5, outside: one column is enough for StatusOk.
    const struct {
        Warp warp;
        int status, context, initBuffer, buffer;
    } cases[] = {
        {{.border = replicate}, StatusOk, 1016, 64, 64},
        {{.interpolation = nearest}, StatusOk, 1832, 64, 64},
        {{.form = {u16, c1}, .border = replicate}, StatusOk, 3304, 64, 1728},
        {{.form = {u16, c1}, .matrix = scaled(0.99), .direction = forward, .border = replicate}, StatusOk, 1008, 64, 64},
        {{.form = {u8, c3}, .interpolation = cubic}, StatusOk, 7160, 1088, 5760},
        {{.form = {f64, c3}, .interpolation = cubic}, StatusOk, 1800, 64, 64},
        {{.form = {s16, c1}, .interpolation = cubic, .border = sides | allSides}, StatusOk, 6376, 1088, 2560},
        {{.interpolation = cubic, .srcSize = {3, 100}, .border = inMemory}, StatusOk, 4456, 704, 2560},
        {{.interpolation = cubic, .srcSize = {3, 100}, .matrix = farAway, .border = replicate}, StatusOk, 224, 64, 64},
        {{.form = {f32, c1}, .matrix = farAway}, StatusOk, 248, 64, 64},
        {{.matrix = farAway, .border = inMemory}, misses, 224, 64, 64},
        {{.interpolation = cubic, .matrix = farAway, .border = sides}, misses, 248, 64, 64},
        {{.interpolation = cubic, .matrix = {{{1, 0, 98.5}, {0, 1, 0}}}, .border = sides}, StatusOk, 1040, 64, 64},
    };
    for (const auto& [warp, status, context, initBuffer, buffer] : cases) {
        const Warp::Sizes sizes = warp.sizes();
        EXPECT_EQ(std::tuple(sizes.status, sizes.context, sizes.initBuffer), std::tuple(status, context, initBuffer)) << warp;
        EXPECT_EQ(Prepared(warp).status, status) << warp;
        EXPECT_EQ(bufferSize(warp, {100, 100}), std::pair(StatusCode{StatusOk}, buffer)) << warp;
    }
}

TEST(WarpContext, RefusesBadArgumentsAndWritesNothing)
{
    constexpr int forward = WarpDirectionForward, badMatrix = StatusCoefficientsBad;
    // ofInit copies ofQuery unless a case names its own, so it must stay declared after it. They
    // differ, for instance, where only init gets the argument: the size query takes no channel
    // count, so two channels pass it and fail in init.
    const struct {
        Warp warp;
        int ofQuery, ofInit = ofQuery;
    } cases[] = {
        // Each has the next fault too.
        {{.srcSize = {0, 5}, .type = 2}, StatusBadSize},
        {{.dstSize = {5, INT_MIN}, .type = 2}, StatusBadSize},
        {{.direction = 2, .type = DataType32s}, StatusDataTypeBad},
        {{.matrix = scaled(0), .direction = -1}, StatusDirectionBad},
        {{.matrix = {{{1, 2, 0}, {2, 4 + 1e-10, 0}}}, .border = 2}, badMatrix},
        {{.border = BorderKindMirror, .channels = 2}, StatusBorderKindBad},
        {{.border = 0x100, .channels = 2}, StatusBorderKindBad},
        {{.border = replicate | BorderSideTop, .channels = 2}, StatusOk, StatusBorderKindBad},
        {{.matrix = farAway, .border = replicate | BorderSideTop}, StatusNoDestinationOverlap, StatusBorderKindBad},
        {{.channels = 2, .flag = 1}, StatusOk, StatusChannelCountBad},
        {{.srcSize = {1, 9}, .border = inMemory, .flag = 1}, badMatrix, StatusModeUnsupported},

        {{.matrix = {{{1, 0, notANumber}, {0, 1, 0}}}}, badMatrix},
        {{.matrix = scaled(infinity)}, badMatrix},
        {{.matrix = scaled(1e307), .direction = forward}, badMatrix},
        {{.matrix = {{{1e-310, 0, 0}, {0, 1e300, 0}}}, .direction = forward}, badMatrix},
        {{.dstSize = {100, INT_MAX}, .matrix = scaled(1e-8)}, StatusBadSize},
    };
    for (auto each : cases)
        for (const int interpolation : {nearest, linear, cubic}) {
            each.warp.interpolation = interpolation;
            const Warp::Sizes sizes = each.warp.sizes();
            EXPECT_EQ(sizes.status, each.ofQuery) << each.warp;
            // Both sizes keep their -1 exactly when the status is negative, that is, an error. A
            // miss is no error and comes with sizes.
            EXPECT_EQ(sizes.context == -1 && sizes.initBuffer == -1, each.ofQuery < 0) << each.warp;

            // All the inits here must fail, so 300 bytes will do for both pointers, and a single
            // changed 1 reveals a write.
            std::vector<char> memory(300, 1);
            EXPECT_EQ(each.warp.init(memory.data(), memory.data()), each.ofInit) << each.warp;
            EXPECT_EQ(memory, std::vector<char>(300, 1));
        }

    EXPECT_EQ((Warp{.interpolation = lagrange, .direction = 2}.sizes().status), StatusInterpolationBad);
    // These two pin the limit from both sides: 2^28 = 268435456 rows are refused, one fewer is
    // accepted.
    EXPECT_EQ((Warp{.form = {f32, c1}, .srcSize = {9, 1 << 28}}.sizes().status), StatusBadSize);
    EXPECT_EQ((Warp{.form = {f32, c1}, .srcSize = {9, (1 << 28) - 1}}.sizes().status), StatusOk);
}

TEST(WarpContext, RefusesNullPointers)
{
    const Warp warp{.interpolation = cubic};
    const RoiSize size = warp.srcSize;
    Prepared prepared(warp);
    WarpAffineContext* const context = prepared.memory;
    int bytes;
    BorderSize border;
    // Several calls have another fault beside the null, such as an empty source, two channels or a
    // tile of width -1, and must still report the null.
    for (const StatusCode status :
         {qraiWarpAffineGetSize(size, size, DataType8u, nullptr, linear, 0, replicate, &bytes, &bytes),
          qraiWarpAffineGetSize({}, size, DataType8u, warp.coefficients(), linear, 0, replicate, nullptr, &bytes),
          qraiWarpAffineGetSize({}, size, DataType8u, warp.coefficients(), linear, 0, replicate, &bytes, nullptr),
          qraiWarpAffineNearestInit(size, size, DataType8u, nullptr, 0, 1, replicate, nullptr, 0, context),
          qraiWarpAffineLinearInit(size, size, DataType8u, warp.coefficients(), 0, 2, BorderKindConst, nullptr, 0, context),
          warp.init(nullptr, &bytes), warp.init(context, nullptr), qraiWarpGetBufferSize(nullptr, {-1, 1}, &bytes),
          qraiWarpGetBufferSize(context, size, nullptr), qraiWarpGetBorderSize(nullptr, &border), qraiWarpGetBorderSize(context, nullptr)})
        EXPECT_EQ(status, StatusNullPointer);
    // With a replicated border the null border values are accepted, while the same null fails
    // above with a constant one.
    EXPECT_EQ(qraiWarpAffineLinearInit(size, size, DataType8u, warp.coefficients(), 0, 1, replicate, nullptr, 0, context), StatusOk);
}

TEST(WarpContext, AnswersQueries)
{
    const Warp warp{.interpolation = cubic};
    // A negative side outweighs an empty one, and an empty one outweighs a tile that is too large;
    // neither writes a size. The last two queries do write one, even the one that ends in
    // StatusBadSize.
    EXPECT_EQ(bufferSize(warp, {0, -1}), std::pair(StatusCode{StatusBadSize}, -1));
    EXPECT_EQ(bufferSize(warp, {0, 500}), std::pair(StatusCode{StatusNothingDone}, -1));
    EXPECT_EQ(bufferSize(warp, {1, 101}), std::pair(StatusCode{StatusSizeAdjusted}, 640));
    EXPECT_EQ(bufferSize(warp, {INT_MAX, 1}), std::pair(StatusCode{StatusBadSize}, 64));

    for (const int interpolation : {nearest, linear, cubic}) {
        BorderSize border{9, 9, 9, 9};
        EXPECT_EQ(qraiWarpGetBorderSize(Prepared({.interpolation = interpolation}).context(), &border), StatusOk);
        // A cubic between pixels 1 and 2 reads 0 to 3, which is one before the cell's first pixel
        // and two after it. The others need no margin, and the 9s show that their zeros were
        // really written.
        const int unit = interpolation == cubic;
        EXPECT_EQ(std::tuple(border.left, border.top, border.right, border.bottom), std::tuple(unit, unit, 2 * unit, 2 * unit));
    }

    const std::vector<char> other(300, 1);
    const auto* const context = reinterpret_cast<const WarpAffineContext*>(other.data());
    int bytes;
    BorderSize border;
    EXPECT_EQ(qraiWarpGetBufferSize(context, {0, 0}, &bytes), StatusContextMismatch);
    EXPECT_EQ(qraiWarpGetBorderSize(context, &border), StatusContextMismatch);
}

TEST(WarpContext, ChecksTilesInItsOrder)
{
    // The source lands on the columns 0 to 9.
    constexpr Form form{u16, c3};
    const Warp warp{.form = form, .srcSize = {10, 4}, .dstSize = {20, 4}, .border = inMemory};
    // The early rows also have the fault of a later one. An empty tile wins even over a height of
    // -1, unlike in the buffer query, where {0, -1} is a bad size. The tile at {9, 3} leaves only
    // that one pixel to write, and 9 + INT_MAX does not fit an int, so clipping must not depend on
    // that sum.
    const struct {
        int status;
        ImageRect tile;
        // 1 makes the source step odd and 2 the destination step, through % 2 and / 2 below. An
        // odd step is no multiple of the two bytes of a u16.
        int oddness = 0;
        Form form{u16, c3};
        int interpolation = linear;
    } cases[] = {{StatusNothingDone, {0, 0, 0, -1}, 0, {u8, c3}},
                 {StatusContextMismatch, {0, 0, -1, 4}, 0, {s16, c3}},
                 {StatusContextMismatch, {0, 0, -1, 4}, 0, {u16, c4}},
                 {StatusContextMismatch, {0, 0, -1, 4}, 0, form, cubic},
                 {StatusBadSize, {0, 0, 4, INT_MIN}, 1},
                 {StatusBadStep, {-1, 0, 4, 4}, 1},
                 {StatusBadStep, {-1, 0, 4, 4}, 2},
                 {StatusValueOutOfRange, {-1, 0, 4, 4}},
                 {StatusValueOutOfRange, {20, 0, 4, 4}},
                 {StatusValueOutOfRange, {0, 4, 4, 4}},
                 {StatusNoDestinationOverlap, {10, 0, 50, 4}},
                 {StatusSizeAdjusted, {9, 3, INT_MAX, INT_MAX}},
                 {StatusOk, {9, 0, 1, 4}}};
    const Prepared prepared(warp);
    const Picture src(form, warp.srcSize, Values{5});
    uint8_t buffer[1024];
    for (const auto& each : cases) {
        Picture dst(form, warp.dstSize, Values{0});
        EXPECT_EQ(callWarp(each.form, each.interpolation, src, src.step + each.oddness % 2, dst, dst.step + each.oddness / 2, each.tile,
                           prepared.context(), buffer),
                  each.status);
        // The source is 5 throughout and the destination 0, so a written pixel shows. Only the two
        // statuses that mean success may come with one.
        EXPECT_EQ(dst.values() != Values(80, 0), each.status == StatusOk || each.status == StatusSizeAdjusted) << each.status;
    }

    // Steps of 0 and an empty tile come along, and the null must still be what is reported.
    for (int missing = 0; missing < 4; ++missing) {
        void* pointers[] = {buffer, buffer, prepared.memory.data, buffer};
        pointers[missing] = nullptr;
        EXPECT_EQ(callWarp(form, linear, pointers[0], 0, pointers[1], 0, {}, pointers[2], pointers[3]), StatusNullPointer);
    }

    Warp missing = warp;
    missing.matrix = farAway;
    Picture dst(form, warp.dstSize, Values{0});
    // A context whose init reported a miss can still be used: the call reports the miss again,
    // ahead of the tile being larger than the destination.
    EXPECT_EQ(Prepared(missing).make(src, dst, {0, 0, 50, 50}), StatusNoDestinationOverlap);
    EXPECT_EQ(dst.values(), Values(80, 0));
}
