/*
 * Checks resized tiles of integer and floating-point samples against a reference, and fixes single
 * results and statuses by hand. The random tests draw lengths, paint a source that has a frame on
 * some sides only, make the destination tile by tile through resizeTile, and then work out each
 * sample again from the taps of positionsOf. One Prepared context holds method and sizes and
 * serves all tiles of a picture. One Random is handed down by reference through all rounds of a
 * test, so a draw added or moved changes the pictures of the rounds after it.
 */
#include "resize/reference.hpp"

#include <climits>

using namespace qrai;
using namespace qrai::test;

namespace {

template <class T> constexpr bool isDouble = std::is_same_v<T, double>;

/// Makes a tile, with a buffer of the reported size. The pointers stand at pixel (0, 0) of the whole images.
template <class T> StatusCode resizeTile(const Prepared& context, TileCall<T> call)
{
    ImagePoint from{};
    int bufferSize = 0;
    // Only doubles have queries of their own; bytes, 16-bit samples and floats all go through the
    // 8u ones. The statuses are dropped, so the caller sees only that of makeTile.
    if constexpr (isDouble<T>) {
        qraiResizeGetSrcOffset_64f(context, call.offset, &from);
        qraiResizeGetBufferSize_64f(context, call.size, call.channels, &bufferSize);
    } else {
        qraiResizeGetSrcOffset_8u(context, call.offset, &from);
        qraiResizeGetBufferSize_8u(context, call.size, call.channels, &bufferSize);
    }
    // Must outlive the call below, as call.buffer only points into it.
    const GuardedMemory buffer(bufferSize);
    // The offset counts pixels while the pointer counts samples, hence the factor channels; the
    // rows are stepped by srcStep, which may be zero or negative. The call is a copy, so the
    // caller's pointers stay at pixel (0, 0) and can serve the next tile.
    call.src = Image<const T>{call.src, call.srcStep}.row(from.y) + from.x * call.channels;
    call.dst = Image<T>{call.dst, call.dstStep}.row(call.offset.y) + call.offset.x * call.channels;
    call.buffer = buffer;
    return makeTile(context.method, call, context);
}

/// A picture whose rows are all the same, resized to another width; its first row.
template <class T> std::vector<T> resizedRow(Method method, const std::vector<T>& row, int width)
{
    // Six rows are also the least source length that randomLengths grants to Lanczos.
    const RoiSize size{width, 6};
    const Prepared context(method, {int(row.size()), 6}, size);
    const TestImage<T> dst(width, 6);
    // The source step of 0 lets all six rows read the same memory.
    EXPECT_EQ(resizeTile<T>(context, {1, row.data(), 0, dst.data(), dst.step, {0, 0}, size, BorderKindReplicate, nullptr}), StatusOk);
    // The range ends where row 1 begins, which gives width values only while the rows lie without
    // a gap.
    return {dst.row(0), dst.row(1)};
}

/// Noise, in some rounds with flat patches, and with what floats have besides numbers.
template <class T> void paint(TestImage<T>& image, Random& random)
{
    const int length = image.width * image.elements;
    // Each row reads this one list from a random start, which costs one draw a row instead of one
    // a sample. The term i / 1021 shifts every further pass by one: with start 0, sample 1020
    // takes entry 1020, but sample 1021 takes entry 1, so that a long row doesn't repeat with a
    // fixed period.
    std::vector<T> noise(1021);
    for (T& value : noise) value = random.value<T>();
    for (int y = 0; y < image.height; ++y)
        for (int i = 0, start = random.between(0, 1020); i < length; ++i) image.row(y)[i] = noise[(start + i + i / 1021) % 1021];

    std::vector<T> flats{0, 200, std::numeric_limits<T>::max()};
    if constexpr (std::is_floating_point_v<T>) flats.insert(flats.end(), {T(-0.0), T(INFINITY), T(NAN)});
    // Draws of -2 to 0 give no patch, which leaves some pictures pure noise.
    for (int patches = random.between(-2, 3); patches > 0; --patches) {
        const T value = flats[random.between(0, int(flats.size()) - 1)];
        // Patches may begin above the image and are cut: a top of -8 leaves rows 0 to 3 of the
        // twelve. Negative draws for left become 0, so many patches touch the left end, where the
        // border comes into play.
        const int top = random.between(-8, image.height - 1), left = std::max(random.between(-length / 2, length - 1), 0);
        for (int y = std::max(top, 0); y < std::min(top + 12, image.height); ++y)
            std::fill(image.row(y) + left, image.row(y) + std::min(left + length / 2, length), value);
    }
}

/// Makes the destination in random tiles, from a source that has a frame only where the border word says so.
template <class T> void compareWithReference(Method method, RoiSize from, RoiSize to, int channels, Random& random)
{
    // The side bits are 16 times a number from 0 to 15, and the negative draws make a plain
    // replicated border frequent. A draw of 5 gives 0x50, two sides in memory and two replicated.
    // BorderKindInMemory carries no side bits itself, so the next line sets all four for it.
    const int border = random.between(0, 5) ? BorderKindReplicate | 16 * std::max(random.between(-15, 15), 0) : BorderKindInMemory;
    const int sides = border == BorderKindInMemory ? 0xF0 : border;
    const bool isUpsideDown = random.between(0, 3) == 0;
    SCOPED_TRACE(testing::Message() << "kind " << method.interpolation << (method.antialiases ? " antialiased" : "") << ", " << sizeof(T)
                                    << " bytes, C" << channels << ", " << from.width << " x " << from.height << " to " << to.width << " x "
                                    << to.height << ", border " << border);

    const Prepared context(method, from, to, isDouble<T>, random.between(0, 63));
    BorderSize frame{};
    ASSERT_EQ(isDouble<T> ? qraiResizeGetBorderSize_64f(context, &frame) : qraiResizeGetBorderSize_8u(context, &frame), StatusOk);
    // A side without its bit gets no frame at all, so a tile that read there would leave the image
    // instead of finding pixels that look right.
    const int left = sides & BorderSideLeft ? frame.left : 0, right = sides & BorderSideRight ? frame.right : 0;
    const int top = sides & BorderSideTop ? frame.top : 0, bottom = sides & BorderSideBottom ? frame.bottom : 0;
    TestImage<T> src(left + from.width + right, top + from.height + bottom, channels);
    paint(src, random);
    // Pixel (0, 0) lies inside the frame. Upside down, with 2 rows of frame on top, 10 of source
    // and 3 below, memory row 12 is source row 0 and the step leads down to row 3; rows 13 and 14
    // then are the top frame.
    const Image<const T> view =
        isUpsideDown ? Image<const T>{&src.at(left, src.height - 1 - top), -src.step} : Image<const T>{&src.at(left, top), src.step};

    // The copy makes both images start equal, so whatever neither the tiles nor the reference
    // write can't differ later.
    TestImage<T> got(to.width, to.height, channels, random.between(0, 2) * int(sizeof(T))), want = got;
    // At most four tiles across and three down. A width of 10 may give tiles of 3 at 0, 3, 6 and
    // 9; the last one hangs over by two pixels, is clipped, and still has to return StatusOk.
    const RoiSize tile =
        random.between(0, 1) ? to : RoiSize{random.between(to.width / 4 + 1, to.width), random.between(to.height / 3 + 1, to.height)};
    for (int y = 0; y < to.height; y += tile.height)
        for (int x = 0; x < to.width; x += tile.width)
            ASSERT_EQ(resizeTile<T>(context, {channels, view.data, int(view.step), got.data(), got.step, {x, y}, tile, border, nullptr}),
                      StatusOk);

    const auto columns = positionsOf(method, from.width, to.width, sides & BorderSideLeft, sides & BorderSideRight, isDouble<T>);
    const auto rows = positionsOf(method, from.height, to.height, sides & BorderSideTop, sides & BorderSideBottom, isDouble<T>);
    // Formed in double and rounded to float once, at the end; rounding either ratio earlier could
    // change the last bit.
    const float scale = float((double(to.height) / from.height) * (double(to.width) / from.width));
    for (int y = 0; y < to.height; ++y)
        for (int x = 0; x < to.width; ++x)
            for (int c = 0; c < channels; ++c) {
                // The lambda reads through view with the taps' own coordinates, so negative ones
                // reach the frame, and it works for either direction of the step.
                T& sample = want.at(x, y, c);
                sample = expectedSample<T>(method, columns[x], rows[y], scale, [&](int u, int v) { return view.row(v)[u * channels + c]; });
                // Only a NaN differs from itself. Taking over the sample that was made keeps its
                // bits from failing the comparison below.
                if (sample != sample && got.at(x, y, c) != got.at(x, y, c)) sample = got.at(x, y, c);  // any NaN will do
            }
    ASSERT_TRUE(identical(got, want));
}

/// A source length and a destination length, of which the longer is at most so long. Simple ratios, whose sums often lie just on
/// a step of the store, come more often than by chance.
std::pair<int, int> randomLengths(Method method, int longest, Random& random)
{
    // A source shorter than this is never drawn. Lanczos is held to 6 whatever its number of
    // lobes, so twoLobes is too.
    const int least = method.interpolation == InterpolationLanczos ? 6 : std::max(2 * method.reach(), 1);
    const bool isSimple = random.between(0, 2) == 0;
    const int longer = std::max(random.between(longest / 4, longest), least);
    int source = longer, length = std::max(int(longer / random.real(1, random.between(0, 3) ? 2.5 : 20)), 1);
    // Whole units give the ratios 1, 3/2, 2, 3 and 4. With longer = 100 the unit is 25, and 3
    // units to 2 make 75 into 50.
    if (isSimple) {
        const int unit = std::max(longer / 4, least);
        source = unit * random.between(2, 4);
        length = unit * random.between(1, 2);
    }
    // Up to here the source is at least as long as the destination. Super is never swapped, so it
    // only reduces; antialiased methods enlarge in about one of five draws, the others in half.
    // The swap can leave the source too short, so the least is applied again after it.
    if (method.interpolation != InterpolationSuper && random.between(0, method.antialiases ? 4 : 1) == 0) std::swap(source, length);
    return {std::max(source, least), length};
}

template <class T> void compareWithReference(std::initializer_list<Method> methods, int rounds)
{
    // The argument differs for each type in use: 1 for uint8_t, 2 for uint16_t, 3 for int16_t, 5
    // for float and 9 for double.
    Random random(sizeof(T) + std::is_signed_v<T>);
    // A failed ASSERT in the other overload leaves only that function, so the loop has to ask for
    // failures itself to stop at the first bad picture.
    for (const Method method : methods)
        for (int round = 0; round < rounds && !testing::Test::HasFailure(); ++round) {
            // Wide enough for several strips, high enough for estimates to be taken up again, or small.
            const int channels = std::array{1, 3, 4}[round % 3];
            // Three channel counts and five size classes meet in every combination once in 15
            // rounds, so the numbers of rounds passed in are multiples of 15.
            const RoiSize longest =
                std::array<RoiSize, 5>{{{1800 / channels, 14}, {150 / channels, 160}, {100, 30}, {60, 30}, {9, 9}}}[round % 5];
            const auto [srcWidth, dstWidth] = randomLengths(method, longest.width, random);
            const auto [srcHeight, dstHeight] = randomLengths(method, longest.height, random);
            compareWithReference<T>(method, {srcWidth, srcHeight}, {dstWidth, dstHeight}, channels, random);
        }
}

void compareAllTypes(std::initializer_list<Method> methods)
{
    compareWithReference<uint8_t>(methods, 45);
    compareWithReference<uint16_t>(methods, 15);
    compareWithReference<int16_t>(methods, 15);
    compareWithReference<float>(methods, 30);
}

constexpr Method sharpCubic{.interpolation = InterpolationCubicCatmullRom, .b = 0.1f, .c = 0.9f};
constexpr Method twoLobes{.interpolation = InterpolationLanczos, .lobes = 2};

}  // namespace

TEST(Resize, NearestIsThePlainCopy) { compareAllTypes({nearest}); }
TEST(Resize, CubicIsThePlainSum) { compareAllTypes({cubic, sharpCubic}); }
TEST(Resize, LanczosIsThePlainSum) { compareAllTypes({lanczos, twoLobes}); }
// Named twice for double the rounds: the random numbers run on between the two, so the second pass
// sees new pictures.
TEST(Resize, SuperIsThePlainMean) { compareAllTypes({super, super}); }
TEST(Resize, AntialiasingIsThePlainSum)
{
    compareAllTypes({antialiased(linear), antialiased(sharpCubic), antialiased(lanczos), antialiased(twoLobes)});
}

TEST(Resize, LinearIsThePlainSum)
{
    compareAllTypes({linear});
    compareWithReference<double>({linear}, 15);
}

TEST(Resize, StrongReductionsAndHalvesAreThePlainSums)
{
    // Fixed sizes that chance would seldom give: exact halves both ways, about 145 to 1 across,
    // and 300 rows into one.
    Random random;
    for (const int channels : {1, 3, 4})
        for (const Method method : {super, antialiased(lanczos), linear, cubic, antialiased(linear)}) {
            compareWithReference<uint8_t>(method, {262, 10}, {131, 5}, channels, random);
            compareWithReference<uint16_t>(method, {1301, 75}, {9, 8}, channels, random);
            compareWithReference<float>(method, {40, 300}, {37, 1}, channels, random);
        }
}

TEST(Resize, KnownRows)
{
    using Bytes = std::vector<uint8_t>;
    // Ties go to the even number: linear makes 0.5, 1.5 and 2.5 into 0, 2 and 2. Nearest takes the
    // pixel under the centre, for 3 to 2 at 0.75 and 2.25, pixels 0 and 2. The cubic row weighs
    // with -1/16, 9/16, 9/16, -1/16, so 160 gives 90, and the two other sums, below 0 and near
    // 271, saturate. The antialiased row has weights of 1/8, 3/8, 3/8, 1/8 and sums of 2.625 and
    // 8.375, whose fractions are dropped.
    const struct {
        Method method;
        Bytes row, expected;
    } cases[] = {
        {nearest, {1, 2, 3, 4}, {1, 3}},
        {nearest, {1, 2, 3}, {1, 3}},
        {nearest, {1, 2}, {1, 1, 1, 2, 2, 2}},
        {linear, {0, 1, 1, 2, 2, 3}, {0, 2, 2}},
        {linear, {0, 100}, {0, 25, 75, 100}},
        {cubic, {0, 0, 0, 160, 0, 0, 255, 255}, {0, 90, 0, 255}},
        {lanczos, {9, 200, 3, 77, 0, 255}, {9, 200, 3, 77, 0, 255}},
        {super, {2, 3, 3, 4}, {2, 4}},
        {super, {30, 60, 90, 120, 150}, {42, 90, 138}},
        {antialiased(linear), {0, 7, 0, 15}, {2, 8}},
    };
    for (const auto& [method, row, expected] : cases)
        EXPECT_EQ(resizedRow(method, row, int(expected.size())), expected) << "kind " << method.interpolation;
    // The mean is -0.5 and goes to the even 0, as -2.5 goes to -2 below. The antialiased sums
    // -2.625 and -8.375 are cut towards zero instead.
    EXPECT_EQ(resizedRow<int16_t>(linear, {-32768, 32767}, 1)[0], 0);
    EXPECT_EQ(resizedRow<int16_t>(super, {-3, -2}, 1)[0], -2);
    EXPECT_EQ(resizedRow<int16_t>(antialiased(linear), {0, -7, 0, -15}, 2), (std::vector<int16_t>{-2, -8}));

    // At equal lengths each centre hits a pixel, and the neighbours must count for exactly
    // nothing: even a weight of 1e-20 on 1e30 would swamp the 1 beside it.
    const std::vector<float> steep{1e30f, 1, -1e30f, 1e-30f, 1e30f, 3};
    EXPECT_EQ(resizedRow(lanczos, steep, 6), steep);
}

TEST(Resize, WildWeightsSaturate)
{
    std::vector<int16_t> row(200, 0);
    std::vector<uint8_t> bytes(200, 0);
    for (int x = 1; x < 200; x += 4) row[x] = bytes[x] = 100;
    const auto with = [](float c) { return Method{.interpolation = InterpolationCubicCatmullRom, .c = c}; };
    // Halving puts pixel x between source pixels 2x and 2x + 1. For x = 10 the 100 at pixel 21 has
    // an inner weight near c / 8, for x = 9 the one at 17 has an outer weight near -c / 8. The
    // sums of about 1.25e10 either way exceed 32 bits too, so a plain conversion to int wouldn't
    // saturate them. NaN has to become the least value of the type.
    for (const int x : {10, 50, 98}) {
        EXPECT_EQ(resizedRow(with(1e9f), row, 100)[x], 32767);
        EXPECT_EQ(resizedRow(with(1e9f), row, 100)[x - 1], -32768);
        EXPECT_EQ(resizedRow(with(NAN), row, 100)[x], -32768);
        EXPECT_EQ(resizedRow(with(1e9f), bytes, 100)[x], 255);
        EXPECT_EQ(resizedRow(with(NAN), bytes, 100)[x], 0);
    }
}

template <class T> void expectFlatAreasToStayFlat()
{
    Random random;
    for (int round = 0; round < 160; ++round) {
        const Method method = antialiased(std::array{linear, cubic, twoLobes, lanczos}[round % 4]);
        const double strongest = round % 3 ? 3 : 40;
        const RoiSize to{random.between(6, 300), random.between(6, 50)};
        const RoiSize from{int(to.width * random.real(1, strongest)), int(to.height * random.real(1, strongest))};
        // The shift spreads the levels over all magnitudes, as plain random values are seldom
        // small; every fifth round takes the maximum.
        const T level = round % 5 ? T(random.value<T>() >> random.between(0, 7 * int(sizeof(T)))) : std::numeric_limits<T>::max();
        const std::vector<T> row(from.width, level);
        const TestImage<T> whole(to.width, to.height), tiles(to.width, to.height);
        const Prepared context(method, from, to);
        const auto make = [&](const TestImage<T>& dst, ImagePoint offset) {
            resizeTile<T>(context, {1, row.data(), 0, dst.data(), dst.step, offset, to, BorderKindReplicate, nullptr});
        };
        make(whole, {0, 0});
        // Each of the four calls asks for the full size and is clipped at the far ends. Later
        // tiles overwrite parts of the first, so a tile whose weights depended on its offset would
        // show.
        for (const int x : {0, to.width / 3})
            for (const int y : {0, to.height / 2}) make(tiles, {x, y});
        const std::vector<T> flat(to.width * to.height, level);
        ASSERT_TRUE(whole.values() == flat && tiles.values() == flat)
            << +level << " from " << from.width << " x " << from.height << " to " << to.width << " x " << to.height;
    }
}

TEST(Resize, AntialiasingKeepsFlatAreasFlat)
{
    expectFlatAreasToStayFlat<uint8_t>();
    expectFlatAreasToStayFlat<uint16_t>();
    expectFlatAreasToStayFlat<int16_t>();
    // The weighted mean lies between 254 and 255, and its fraction is dropped. A result of 255
    // would mean that flat areas stay flat only because sums are rounded up.
    EXPECT_EQ(resizedRow<uint8_t>(antialiased(linear), std::vector<uint8_t>{254, 255, 255, 255, 255, 255, 255, 255}, 1)[0], 254);
}

TEST(Resize, SumsThatFloatsPutOnTheWrongSideOfATie)
{
    // Each block makes one pixel. They were searched for the largest errors: of 3 to 13 times 2^-16.
    const struct {
        float b, c;
        uint8_t block[16], expected;
    } cases[] = {
        {0.1f, 0.9f, {136, 235, 242, 65, 41, 254, 181, 29, 115, 239, 219, 93, 26, 252, 243, 184}, 253},    // 253.4999991
        {0.1f, 0.9f, {34, 235, 242, 220, 163, 248, 207, 153, 36, 205, 248, 110, 118, 249, 241, 78}, 248},  // 247.5000006
        {0.3f, 4.9f, {15, 235, 241, 7, 13, 250, 253, 60, 51, 166, 188, 155, 21, 244, 247, 26}, 238},       // 238.4999969
        {0.3f, 4.9f, {1, 247, 223, 4, 15, 243, 125, 223, 21, 229, 251, 51, 9, 246, 242, 19}, 200},         // 199.5000053
    };
    for (const auto& [b, c, block, expected] : cases) {
        // At 4 to 1 the first centre lies between pixels 1 and 2 both ways, so its four by four
        // taps are just the block, and no pixel outside the image is needed.
        TestImage<uint8_t> src(256, 4), dst(64, 1);
        for (int y = 0; y < 4; ++y) std::copy_n(block + 4 * y, 4, src.row(y));
        const Prepared context({.interpolation = InterpolationCubicCatmullRom, .b = b, .c = c}, src.size(), dst.size());
        resizeTile<uint8_t>(context, {1, src.data(), src.step, dst.data(), dst.step, {}, dst.size(), BorderKindInMemory, nullptr});
        EXPECT_EQ(dst.at(0, 0), expected);
    }
}

TEST(Resize, RowsMayLieMoreBytesAwayThanAnIntCounts)
{
    if (sizeof(void*) < 8) GTEST_SKIP();

    // Of a source of 16 GiB only the rows in the middle exist, which make the one row of the destination.
    const RoiSize from{1024, 1 << 24}, to{700, 1};
    const TestImage<uint8_t> middle(from.width, 4);
    for (int y = 0; y < 4; ++y) std::fill_n(middle.row(y), from.width, uint8_t(10 * y));
    // Source row 8388606 is row 0 of middle, so the origin lies almost 8 GiB before it. The sum is
    // done on integers, since a pointer may not be moved that far out of its array, and in 64
    // bits, since an int would overflow.
    const auto start = uintptr_t(reinterpret_cast<uintptr_t>(middle.data()) - uint64_t(from.height / 2 - 2) * middle.step);
    for (const Method method : {nearest, linear, cubic}) {
        const TestImage<uint8_t> dst(to.width, 1);
        const TileCall<uint8_t> call{
            1, reinterpret_cast<uint8_t*>(start), middle.step, dst.data(), dst.step, {}, to, BorderKindReplicate, nullptr};
        EXPECT_EQ(resizeTile(Prepared(method, from, to), call), StatusOk);
        // The centre falls between the rows of 10 and 20. Linear gives 15, and so does cubic: (-0
        // + 90 + 180 - 30) / 16. Nearest, the one without reach, takes the row of 20.
        EXPECT_EQ(dst.values(), std::vector<uint8_t>(to.width, method.reach() ? 15 : 20));
    }
}

TEST(Resize, AntialiasingTakesASourceOfOnePixel)
{
    std::vector<uint8_t> memory(4096), buffer(4096);
    auto* const context = reinterpret_cast<ResizeContext*>(memory.data());
    const TestImage<float> src(1, 1, 1, {8}), dst(4, 2);
    // Context and work memory are fixed at 4096 bytes here, without asking for the sizes. All taps
    // fall on the one pixel, so the result is 8 only if their weights sum to 1.
    ASSERT_EQ(qraiResizeAntialiasingCubicInit({1, 1}, dst.size(), 0, 0.5f, context, buffer.data()), StatusOk);
    EXPECT_EQ(qraiResizeAntialiasing_32f_C1R(src.data(), 4, dst.data(), dst.step, {}, dst.size(), BorderKindReplicate, nullptr, context,
                                             buffer.data()),
              StatusOk);
    EXPECT_EQ(dst.values(), std::vector<float>(8, 8));
}

TEST(Resize, TilesAreCheckedInOrderAndClipped)
{
    const RoiSize from{20, 20}, to{10, 8};
    const TestImage<uint16_t> src(20, 20);
    Random random;
    // The destination starts as noise, so that a write by a refused call would show.
    const auto untouched = TestImage<uint16_t>(10, 8).randomise(random);
    // One byte is enough, as none of the calls made with it gets as far as the work.
    uint8_t buffer[1];
    const std::vector<char> nothing(1000);
    const Prepared doubles(linear, from, to, true);

    for (const Method method : {nearest, linear, cubic, lanczos, super, antialiased(linear), antialiased(lanczos)}) {
        SCOPED_TRACE(method.interpolation);
        const Prepared good(method, from, to), other(method.antialiases ? linear : antialiased(cubic), from, to);
        const auto dst = untouched;

        // Everything is wrong at first, and is mended in the order of the checks.
        TileCall<uint16_t> call{1, src.data(), 41, dst.data(), 21, {10, 0}, {-1, 0}, 8, nullptr};
        const ResizeContext* context = reinterpret_cast<const ResizeContext*>(nothing.data());
        const auto gives = [&](StatusCode status) { return makeTile(method, call, context) == status; };
        EXPECT_TRUE(gives(StatusNullPointer));
        call.buffer = buffer;
        EXPECT_TRUE(gives(StatusNothingDone));
        call.size.height = 1;
        EXPECT_TRUE(gives(StatusContextMismatch));
        context = doubles;
        EXPECT_TRUE(gives(StatusContextMismatch));
        context = other;
        EXPECT_TRUE(gives(StatusBadSize));
        call.size.width = 1;
        call.srcStep = src.step;
        EXPECT_TRUE(gives(StatusBadStep));
        call.dstStep = dst.step;
        for (const ImagePoint offset : {ImagePoint{10, 0}, {0, 8}, {-1, 0}, {0, INT_MIN}}) {
            call.offset = offset;
            EXPECT_TRUE(gives(StatusValueOutOfRange));
        }
        call.offset = {0, 0};
        EXPECT_TRUE(gives(StatusModeUnsupported));
        context = good;
        // Methods without reach don't have their border word tested here. Words from 0 to 0x10
        // without the bit 8 are known but unsupported, the others are bad.
        if (method.reach())
            for (const int border : {0, 2, 3, 4, 5, 7, 0x10, 8, 9, 0x101, -1}) {
                call.border = border;
                EXPECT_TRUE(gives(border >= 0 && border <= 0x10 && !(border & 8) ? StatusModeUnsupported : StatusBorderKindBad)) << border;
            }
        EXPECT_TRUE(identical(dst, untouched));

        auto want = untouched;
        for (int y = 5; y < 8; ++y) std::fill_n(&want.at(7, y), 3, 0);
        // From offset (7, 5) only 3 x 3 pixels remain, whatever is asked. Hanging over the end is
        // no reason for a warning, as {10, 8} shows; only a size larger than the whole destination
        // gives StatusSizeAdjusted.
        for (const RoiSize size : {RoiSize{10, 8}, {11, 3}, {3, 9}, {INT_MAX, INT_MAX}}) {
            const auto got = untouched;
            EXPECT_EQ(
                resizeTile<uint16_t>(good, {1, src.data(), src.step, got.data(), got.step, {7, 5}, size, BorderKindReplicate, nullptr}),
                size.width == 10 ? StatusOk : StatusSizeAdjusted);
            EXPECT_TRUE(identical(got, want));
        }
    }
}
