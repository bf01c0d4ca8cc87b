/*
 * Compares the HOG functions with a slow model that must agree to the last bit. sharesAt turns a
 * pixel into two bin shares, weightsOf gives its weight for a cell, blockAt sums and normalises
 * four cells, and descriptorsOf strings the blocks of each window together. Because the results
 * must be identical, the casts to float and the order of additions in these functions are part of
 * what is tested. A Context has to be built from a configuration before any description; the later
 * tests cover sizes, refused configurations and the order of checks.
 */
#include <qrai/features/hog.h>

#include "support/bordered.hpp"
#include "support/buffer.hpp"

#include <cmath>
#include <numbers>

using namespace qrai;
using namespace qrai::test;

namespace {

constexpr double pi = std::numbers::pi;

/// A context of exactly the reported size. It is built at one address and used at another, which may be odd.
class Context {
public:
    // Spare bytes make the memory larger than the context, which changes where it begins. The
    // finished context is copied as plain bytes, so it must not hold pointers into itself.
    explicit Context(const HOGConfig& config, int spare = 0) : memory(sizeOf(config) + spare)
    {
        const GuardedMemory first(sizeOf(config));
        EXPECT_EQ(qraiHOGInit(&config, first), StatusOk);
        std::memcpy(memory.data, first.data, first.size);
    }
    operator const HOGContext*() const { return memory; }

    // Returns the size, or the status if the configuration is refused, as StatusOk is 0 and size
    // then stays 0.
    static int sizeOf(const HOGConfig& config)
    {
        int size = 0;
        const StatusCode status = qraiHOGGetSize(&config, &size);
        return status + size;
    }

private:
    GuardedMemory memory;
};

// What one pixel gives to two neighbouring bins; the upper one is lowerBin + 1, wrapping to 0
// after the last.
struct Shares {
    int lowerBin;
    float lower, upper;
};

// Takes the channel with the largest gradient and splits its magnitude between the two nearest bin
// centres. Bins cover half a turn, so opposite directions share a bin. With 9 bins, gx 5 and gy 0
// give angle 0 and position -0.5; the floor of -1 wraps to bin 8, and bins 8 and 0 get 2.5 each.
template <class T> Shares sharesAt(const BorderedImage<T>& src, int x, int y, int bins)
{
    double gx = 0, gy = 0;
    for (int c = 0; c < src.image.elements; ++c) {
        const double dx = float(double(src.at(x + 1, y, c)) - src.at(x - 1, y, c));
        const double dy = float(double(src.at(x, y + 1, c)) - src.at(x, y - 1, c));
        // The first channel is taken unconditionally. If its gradient is NaN, no later channel
        // compares as larger and the pixel ends up without shares; a NaN in a later channel is
        // only passed over.
        if (c == 0 || dx * dx + dy * dy > gx * gx + gy * gy) std::tie(gx, gy) = std::pair(dx, dy);
    }
    const float magnitude = float(std::sqrt(gx * gx + gy * gy));
    // An infinite or NaN magnitude would spoil the whole block, so such a pixel contributes
    // nothing.
    if (!std::isfinite(magnitude)) return {};
    const double c = 0.28f, e = 0x1p-52;
    // The arc tangent is approximated by z / (1 + 0.28 z * z), always on the smaller side of the
    // diagonal so that z stays within 1. The base is the nearest axis, from 0 to 2 pi, and e keeps
    // the division defined when both gradients are 0.
    const double angle = gy * gy <= gx * gx ? (gx < 0 ? pi : 2 * pi * (gy < 0)) + gx * gy / (gx * gx + c * gy * gy + e)
                                            : (gy < 0 ? 3 * pi / 2 : pi / 2) - gx * gy / (gy * gy + c * gx * gx + e);
    const double position = float(angle * float(bins / pi)) - 0.5f, fraction = position - std::floor(position);
    return {(int(std::floor(position)) + bins) % bins, float((1 - fraction) * magnitude), float(fraction * magnitude)};
}

// Weights of the block's pixels for its upper left cell: a linear falloff from the centre of the
// cell times a Gaussian around the centre of the block. With cells of 2 the linear part along one
// side is 0.75, 0.75, 0.25 and 0.
std::vector<float> weightsOf(const HOGConfig& config)
{
    const int cell = config.cellSize, size = config.blockSize;
    const float steepness = float(1 / (2.0 * config.sigma * config.sigma));
    std::vector<float> weights(size * size);
    // Farther pixels are a full cell or more from the centre of this cell, where the linear factor
    // would turn negative, so they keep weight 0.
    for (int r = 0; r < size - cell / 2; ++r)
        for (int c = 0; c < size - cell / 2; ++c) {
            const double dy = r - cell + 0.5, dx = c - cell + 0.5;
            const float linear = float((1 - std::abs((r + 0.5) / cell - 0.5)) * (1 - std::abs((c + 0.5) / cell - 0.5)));
            weights[r * size + c] = float(linear * std::exp(-(dx * dx + dy * dy) * steepness));
        }
    return weights;
}

// Returns four histograms of binCount values, with x and y as the upper left pixel of the block.
template <class T>
std::vector<float> blockAt(const BorderedImage<T>& src, int x, int y, const HOGConfig& config, const std::vector<float>& weights)
{
    const int size = config.blockSize, bins = config.binCount;
    std::vector<float> values(4 * bins);
    for (int r = 0; r < size; ++r)
        for (int c = 0; c < size; ++c) {
            const Shares shares = sharesAt(src, x + c, y + r, bins);
            const int up = size - 1 - r, back = size - 1 - c;
            float* cell = values.data();
            // One table serves four cells by mirroring: upper left, lower left, upper right, lower
            // right. This is also the order of the cells in the result, down the columns first.
            for (const double weight :
                 {weights[r * size + c], weights[up * size + c], weights[r * size + back], weights[up * size + back]}) {
                cell[shares.lowerBin] += shares.lower * weight;
                cell[(shares.lowerBin + 1) % bins] += shares.upper * weight;
                cell += bins;
            }
        }
    // Normalises, clips, and normalises again without a limit. With a threshold of 0.7, the values
    // 3 and 4 become 0.6 and 0.7, then about 0.651 and 0.759. The small constant under the root
    // keeps an empty block at 0.
    for (const float limit : {config.clipThreshold, INFINITY}) {
        double squares = 0;
        for (const double value : values) squares += value * value;
        for (float& value : values) value = std::min(float(value * (1 / std::sqrt(squares + 0x1p-23))), limit);
    }
    return values;
}

/// The region is that which blocks cover.
template <class T>
std::vector<float> descriptorsOf(const BorderedImage<T>& src, RoiSize roi, const std::vector<ImagePoint>& locations,
                                 const HOGConfig& config)
{
    const std::vector<float> weights = weightsOf(config);
    const int stride = config.blockStride;
    const int across = (config.windowWidth - config.blockSize) / stride + 1, down = (config.windowHeight - config.blockSize) / stride + 1;
    std::vector<float> all;
    for (const ImagePoint at : locations) {
        // Windows that do not fit wholly are skipped and take no room in the result. The window is
        // subtracted from the region because adding it to a location of INT32_MAX would overflow.
        if (at.x < 0 || at.y < 0 || at.x > roi.width - config.windowWidth || at.y > roi.height - config.windowHeight) continue;
        for (int i = 0; i < across * down; ++i) {
            const int column = config.columnOrder ? i / down : i % across, row = config.columnOrder ? i % down : i / across;
            const std::vector<float> block = blockAt(src, at.x + column * stride, at.y + row * stride, config, weights);
            all.insert(all.end(), block.begin(), block.end());
        }
    }
    return all;
}

// The stride is a multiple of the cell, and a window exceeds the block by whole strides; otherwise
// the configuration would be refused. Column order is 0 or 7, so that a nonzero value other than 1
// has to count as set.
HOGConfig anyConfig(Random& random, int cell)
{
    const int stride = cell * random.between(1, random.between(1, 3));
    const auto window = [&] { return 2 * cell + stride * random.between(0, cell > 8 ? 1 : 2); };
    return {uint32_t(random.between(0, 1) * 7), cell,     2 * cell, stride, random.between(2, 16), float(random.real(0.5, 9)),
            float(random.real(0.05, 1)),        window(), window()};
}

// Runs 30 random configurations, the first 15 of which go through the cell sizes 2 to 16. The
// result is compared with descriptorsOf for a list of locations that includes repeats and windows
// outside.
template <Layout layout, class T, class Value>
void compare(StatusCode (*describe)(const T*, int, RoiSize, const ImagePoint*, int, float*, const HOGContext*, int, Value, uint8_t*))
{
    Random random(sizeof(T) + layout.elements);
    for (int round = 0; round < 30; ++round) {
        // The first region is wider than a strip, and has a window across the seam.
        const HOGConfig config = anyConfig(random, round < 15 ? 2 + round : 2);
        const int stride = config.blockStride, border = anyBorder(random, {0, 1, 3, 6}), seam = 2048 / layout.elements - 4;
        const ImagePoint spare{stride * (round ? random.between(0, 2) : seam / stride + 2), stride * random.between(0, 2)};
        const RoiSize covered{config.windowWidth + spare.x, config.windowHeight + spare.y};
        // In odd rounds the region gets up to stride - 1 more columns and rows than whole strides
        // can cover. The image and the expected values know only the covered part, so the function
        // has to treat what lies beyond it as border.
        const int cutOff = round % 2 * random.between(0, stride - 1);
        const RoiSize roi{covered.width + cutOff, covered.height + cutOff};
        BorderedImage<T> src(random, covered, layout.elements, {1, 1, 1, 1}, border, random.between(0, 3) * sizeof(T));
        if (round % 3 == 1) src.harshen(random);
        if constexpr (std::is_floating_point_v<T>)
            src.change([&](float value) { return random.between(0, 30) ? value : round % 2 ? NAN : INFINITY; });

        // Windows that share blocks, that lie anywhere, and that lie outside.
        std::vector<ImagePoint> locations{{round ? 0 : seam, 0},  {spare.x + 1, 0}, spare, {0, -1},
                                          {INT32_MAX, INT32_MIN}, {stride, 0},      spare};
        locations.push_back({random.between(0, spare.x), random.between(0, spare.y + 1)});
        const std::vector<float> expected = descriptorsOf(src, covered, locations, config);
        // Five random floats follow the expected descriptors and must survive, which shows a write
        // past the last window that fits.
        const auto got = TestImage<float>(int(expected.size()) + 5, 1).randomise(random), want = got;
        std::ranges::copy(expected, want.data());

        const Context context(config, random.between(0, 3));
        int size = 0;
        ASSERT_EQ(qraiHOGGetBufferSize(context, roi, &size), StatusOk);
        ASSERT_EQ(describe(src.data(), src.step, roi, locations.data(), int(locations.size()), got.data(), context, border,
                           each<layout>(src.value), TestBuffer(random, size)),
                  StatusOk);
        ASSERT_TRUE(identical(got, want)) << "round " << round << ", " << sizeof(T) << " bytes, C" << layout.elements;
    }
}

// tiny has a window of a single block, so its descriptor is 4 cells * 3 bins = 12 floats.
constexpr HOGConfig usual{0, 6, 12, 6, 8, 3, 0.2f, 48, 96}, tiny{0, 2, 4, 2, 3, 3, 1, 4, 4};

}  // namespace

// The semicolon belongs to the macro, as the lines that use it have none.
#define COMPARE(tag, layout) compare<layout>(qraiHOG_##tag##_##layout##R);

TEST(HOG, DescribesTheWindowsThatLieInside)
{
    C1_C3(COMPARE, 8u32f)
    C1_C3(COMPARE, 16u32f)
    C1_C3(COMPARE, 16s32f)
    C1_C3(COMPARE, 32f)
}

// Only gy differs from 0, so the angle is pi / 2 and, with 3 bins, the position is 1.5 - 0.5 = 1:
// bin 1 gets the whole magnitude. The ramp is symmetric, so the four cells are equal and normalise
// to 1 / sqrt(4) = 0.5. The null list with a count of 1 stands for one window at the origin.
TEST(HOG, ARampDownwardFillsTheMiddleBin)
{
    const uint8_t ramp[16] = {0, 0, 0, 0, 9, 9, 9, 9, 18, 18, 18, 18, 27, 27, 27, 27};
    float values[12];
    uint8_t buffer[192];
    ASSERT_EQ(qraiHOG_8u32f_C1R(ramp, 4, {4, 4}, nullptr, 1, values, Context(tiny), BorderKindReplicate, 0, buffer), StatusOk);
    for (int i = 0; i < 12; ++i) EXPECT_NEAR(values[i], i % 3 == 1 ? 0.5 : 0, 1e-6) << i;
}

TEST(HOG, ReportsTheSizesThatCallersKnow)
{
    const Context context(usual);
    int size = 0;
    // The argument, and with it the call that fills size, is evaluated before this body reads
    // size.
    const auto reported = [&](StatusCode status) { return status ? status : size; };
    EXPECT_EQ(Context::sizeOf(usual), 648);
    // The size is in bytes: 7 * 15 blocks of 4 * 8 floats are 3360 floats, or 13440 bytes.
    EXPECT_EQ(reported(qraiHOGGetDescriptorSize(context, &size)), 13440);
    // The whole region counts, including the 49th column that no block reaches.
    EXPECT_EQ(reported(qraiHOGGetBufferSize(context, {49, 96}, &size)), 12 * 49 * 96);
    EXPECT_EQ(reported(qraiHOGGetBufferSize(context, {47, 96}, &size)), StatusBadSize);
    // 12 * 20000 * 20000 does not fit an int. The next line does the same to the descriptor size,
    // with a context that can still be built.
    EXPECT_EQ(reported(qraiHOGGetBufferSize(context, {20000, 20000}, &size)), StatusBadSize);
    EXPECT_EQ(reported(qraiHOGGetDescriptorSize(Context({0, 2, 4, 2, 16, 1, 1, INT32_MAX - 1, INT32_MAX - 1}), &size)), StatusBadSize);
}

TEST(HOG, RefusesWrongConfigurations)
{
    // In order: cell size, block that is not two cells, stride, bin count, sigma and clip
    // threshold, then windows smaller than a block or not a whole number of strides larger. The
    // case with 1 bin also has a bad window, and the unsupported mode wins.
    const std::pair<HOGConfig, StatusCode> cases[] = {
        {{0, 1, 2, 1, 9, 1, 1, 2, 2}, StatusModeUnsupported}, {{0, 17, 34, 17, 9, 1, 1, 34, 34}, StatusModeUnsupported},
        {{0, 2, 6, 2, 9, 1, 1, 6, 6}, StatusModeUnsupported}, {{0, 2, 4, 3, 9, 1, 1, 4, 4}, StatusModeUnsupported},
        {{0, 2, 4, 0, 9, 1, 1, 4, 4}, StatusModeUnsupported}, {{0, 2, 4, -2, 9, 1, 1, 4, 4}, StatusModeUnsupported},
        {{0, 2, 4, 2, 1, 1, 1, 3, 4}, StatusModeUnsupported}, {{0, 2, 4, 2, 17, 1, 1, 4, 4}, StatusModeUnsupported},
        {{0, 2, 4, 2, 9, 0, 1, 4, 4}, StatusModeUnsupported}, {{0, 2, 4, 2, 9, NAN, 1, 4, 4}, StatusModeUnsupported},
        {{0, 2, 4, 2, 9, 1, 0, 4, 4}, StatusModeUnsupported}, {{0, 2, 4, 2, 9, 1, NAN, 4, 4}, StatusModeUnsupported},
        {{0, 2, 4, 2, 9, 1, 1, 2, 4}, StatusBadSize},         {{0, 2, 4, 2, 9, 1, 1, 4, INT32_MIN}, StatusBadSize},
        {{0, 2, 4, 2, 9, 1, 1, 5, 4}, StatusBadSize},         {{0, 2, 4, 4, 9, 1, 1, 4, 6}, StatusBadSize},
    };
    char untouched = 0;
    for (const auto& [config, status] : cases) {
        EXPECT_EQ(Context::sizeOf(config), status);
        // A single byte stands in for the context, so a refused configuration must be noticed
        // before anything is written.
        EXPECT_EQ(qraiHOGInit(&config, reinterpret_cast<HOGContext*>(&untouched)), status);
    }
    EXPECT_EQ(qraiHOGGetSize(&cases[0].first, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiHOGInit(nullptr, reinterpret_cast<HOGContext*>(&untouched)), StatusNullPointer);
    EXPECT_EQ(untouched, 0);
}

// Each image call mends what the call before was refused for: border value pointer, context, step,
// region, number of locations, their pointer and finally the border kind.
TEST(HOG, WrongArgumentsDecideTheStatusInOrder)
{
    const Context context(tiny);
    const int16_t image[48] = {};
    // Zeroed pixels in place of a context, which the functions must recognise as not built by
    // qraiHOGInit.
    const auto* const neverBuilt = reinterpret_cast<const HOGContext*>(image);
    float values[24];
    uint8_t buffer[192];
    int size;
    EXPECT_EQ(qraiHOGGetDescriptorSize(neverBuilt, &size), StatusContextMismatch);
    EXPECT_EQ(qraiHOGGetBufferSize(neverBuilt, {0, 0}, &size), StatusContextMismatch);
    EXPECT_EQ(qraiHOG_16s32f_C3R(image, -1, {3, 4}, nullptr, 0, values, neverBuilt, 4, nullptr, buffer), StatusNullPointer);
    EXPECT_EQ(qraiHOG_16s32f_C3R(image, -1, {3, 4}, nullptr, 0, values, neverBuilt, 4, image, buffer), StatusContextMismatch);
    EXPECT_EQ(qraiHOG_16s32f_C3R(image, -1, {3, 4}, nullptr, 0, values, context, 4, image, buffer), StatusBadStep);
    EXPECT_EQ(qraiHOG_16s32f_C3R(image, 25, {3, 4}, nullptr, 0, values, context, 4, image, buffer), StatusStepNotMultiple);
    EXPECT_EQ(qraiHOG_16s32f_C3R(image, 24, {3, 4}, nullptr, 0, values, context, 4, image, buffer), StatusBadSize);
    EXPECT_EQ(qraiHOG_16s32f_C3R(image, 24, {4, 4}, nullptr, 0, values, context, 4, image, buffer), StatusBadArgument);
    // A null list is refused for two locations but accepted for one, so the next call gets as far
    // as the border kind.
    EXPECT_EQ(qraiHOG_16s32f_C3R(image, 24, {4, 4}, nullptr, 2, values, context, 4, image, buffer), StatusNullPointer);
    EXPECT_EQ(qraiHOG_16s32f_C3R(image, 24, {4, 4}, nullptr, 1, values, context, 4, image, buffer), StatusBorderKindBad);
}
