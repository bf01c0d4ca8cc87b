/*
 * Checks adaptive thresholding, which compares a pixel with the mean of the window around it minus
 * a delta, for box and Gaussian means. The main test runs random images through the separate and
 * in-place forms and recomputes the mean of the window in double. Other tests use flat or tiny
 * images, where rounding or the delta alone decides, and pin buffer sizes and the order of
 * argument checks. Gaussian calls need a context that was initialised for their mask and sigma
 * before; Context does this in its constructor.
 */
#include <qrai/stats.h>

#include "core/memory.hpp"
#include "support/bordered.hpp"

#include <cmath>

using namespace qrai;
using namespace qrai::test;

namespace {

constexpr uint8_t greater = 200, other = 3, borderValue = 90;

/// A Gaussian context in memory that has just the size that the library asks for.
struct Context {
    // The region of 1 x 1 is no limit for later calls: the tests use the context with larger
    // regions too. Mask and sigma are what it is made for.
    explicit Context(int mask, float sigma) : memory(4 * mask + 32)
    {
        EXPECT_EQ(qraiThresholdAdaptiveGaussInit({1, 1}, {mask, mask}, DataType8u, 1, sigma, *this), StatusOk);
    }
    // Lets a Context be passed where the library wants its pointer, also in the constructor, where
    // memory already exists. The pointer is good only as long as this object lives.
    operator AdaptiveGaussContext*() { return memory; }

    GuardedMemory memory;
};

/// The weight of a row or a column at a distance from the middle.
std::vector<double> gaussWeights(int mask, double sigma)
{
    // A sigma of 0 or less is derived from the mask: 3 gives 0.8 and 11 gives 2.
    if (sigma <= 0) sigma = 0.3 * ((mask - 1) * 0.5 - 1) + 0.8;
    std::vector<double> weights(mask);
    double sum = 0;
    for (int i = 0; i < mask; ++i) sum += weights[i] = std::exp(-std::pow(i - mask / 2, 2) / (2 * sigma * sigma));
    // After this the weights add up to 1, and so do the products of row and column weights over
    // the window.
    for (double& weight : weights) weight /= sum;
    return weights;
}

}  // namespace

TEST(ThresholdAdaptive, ComparesWithTheMeanOfTheWindow)
{
    Random random;
    for (int round = 0; round < 1500; ++round) {
        // The two choices select one of the four functions called below.
        const bool gauss = random.between(0, 1), inPlace = random.between(0, 1);
        const int mask = 1 + 2 * random.between(0, 6), r = mask / 2;
        const int border = anyBorder(random, {BorderKindConst, BorderKindReplicate, BorderKindInMemory});
        const RoiSize roi{random.between(1, 40), random.between(1, 12)};
        // Half of the deltas are fractional, up to 33.3 either way. The others are small integers
        // including 0, which bring pixels close to their threshold.
        const float delta = random.between(0, 1) ? random.between(-90, 90) * 0.37f : random.between(-3, 3);
        // A sigma of 0 exercises the derived one.
        const float sigma = random.between(0, 1) * 1.7f;

        // The window reaches r pixels beyond the region, so this much real memory is put on the
        // sides that the border word names. The other sides are left to the border kind.
        BorderedImage<uint8_t> image(random, roi, 1, {r, r, r, r}, border, random.between(0, 3));
        image.value[0] = borderValue;
        // An in-place call overwrites its source, so the reference reads a copy. It is taken after
        // the border value is set, because at() returns that value outside.
        const auto before = image;
        auto result = TestImage<uint8_t>(roi.width, roi.height, 1, random.between(0, 3));
        uint8_t* const src = image.data();
        uint8_t* const dst = inPlace ? src : result.data();
        const int dstStep = inPlace ? image.step : result.step;

        int contextSize, bufferSize;
        // The Gaussian query also sizes the work memory of the box calls.
        // SizesAreAsTheyHaveAlwaysBeen checks that both queries give the same number.
        ASSERT_EQ(qraiThresholdAdaptiveGaussGetBufferSize(roi, {mask, mask}, DataType8u, 1, &contextSize, &bufferSize), StatusOk);
        const GuardedMemory work(bufferSize);
        Context context(mask, sigma);
        const StatusCode status =
            gauss && inPlace
                ? qraiThresholdAdaptiveGauss_8u_C1IR(src, image.step, roi, delta, greater, other, border, borderValue, context, work)
            : gauss ? qraiThresholdAdaptiveGauss_8u_C1R(src, image.step, dst, dstStep, roi, delta, greater, other, border, borderValue,
                                                        context, work)
            : inPlace
                ? qraiThresholdAdaptiveBox_8u_C1IR(src, image.step, roi, {mask, mask}, delta, greater, other, border, borderValue, work)
                : qraiThresholdAdaptiveBox_8u_C1R(src, image.step, dst, dstStep, roi, {mask, mask}, delta, greater, other, border,
                                                  borderValue, work);
        ASSERT_EQ(status, StatusOk);

        // Box weights are 1 / mask in either direction, which makes 1 / (mask * mask) for a pixel
        // of the window.
        const auto weights = gauss ? gaussWeights(mask, sigma) : std::vector<double>(mask, 1.0 / mask);
        for (int y = 0; y < roi.height; ++y)
            for (int x = 0; x < roi.width; ++x) {
                double mean = 0;
                for (int j = 0; j < mask; ++j)
                    for (int i = 0; i < mask; ++i) mean += before.at(x + i - r, y + j - r) * weights[i] * weights[j];
                // Positive means that the pixel lies above its threshold; equality counts as
                // other.
                const double above = before.at(x, y) - (mean - delta);
                // With a mask of 1 the mean is the pixel itself, so nothing needs to be skipped,
                // not even a delta of 0.
                if (std::abs(above) < 1e-4 && mask > 1) continue;  // decided by the last bit of the mean
                ASSERT_EQ(dst[y * dstStep + x], above > 0 ? greater : other)
                    << (gauss ? "Gauss " : "box ") << mask << ", pixel " << x << ", " << y << " of " << roi.width << " x " << roi.height
                    << ", border " << border << ", delta " << delta << (inPlace ? ", in place" : "");
            }
    }
}

TEST(ThresholdAdaptive, BoxIsExactOnFlatImagesOfAnySize)
{
    // The sums of the widest mask need more than 32 bits.
    std::vector<uint8_t> pixels(16, 255), buffer(20'000'000), result(16);
    // The window of 3001 x 3001 over pixels of 255 sums to 2296530255, which is above the largest
    // signed 32-bit integer. The image is only 4 x 4, so nearly the whole window is replicated
    // border.
    for (int mask : {1, 3, 11, 2047, 2049, 3001})
        for (float delta : {-0.001f, 0.0f, 0.001f, 255.0f}) {
            ASSERT_EQ(qraiThresholdAdaptiveBox_8u_C1R(pixels.data(), 4, result.data(), 4, {4, 4}, {mask, mask}, delta, greater, other,
                                                      BorderKindReplicate, 0, buffer.data()),
                      StatusOk);
            // The mean of a flat image is the pixel itself, so the sign of the delta decides.
            EXPECT_EQ(result, std::vector<uint8_t>(16, delta > 0 ? greater : other)) << mask << ", " << delta;
        }
}

TEST(ThresholdAdaptive, GaussRoundsTheMeansOfFlatImagesAsItAlwaysHas)
{
    // Without a delta the last bit of the mean decides: so many grey levels lie above their own mean.
    struct {
        int mask, levelsAbove;
    } cases[] = {{5, 255}, {9, 0}, {11, 4}, {21, 18}};
    for (const auto& c : cases) {
        // A sigma of 0 derives it from the mask, and one context serves the 256 calls.
        Context context(c.mask, 0);
        std::vector<uint8_t> buffer(10'000);
        int levelsAbove = 0;
        // The counter is an int because a uint8_t could never exceed 255 and the loop would not
        // end.
        for (int level = 0; level <= 255; ++level) {
            uint8_t pixel = uint8_t(level);
            ASSERT_EQ(
                qraiThresholdAdaptiveGauss_8u_C1IR(&pixel, 1, {1, 1}, 0, greater, other, BorderKindReplicate, 0, context, buffer.data()),
                StatusOk);
            // The pixel was overwritten in place. It counts if the rounded weights made the mean
            // slightly smaller than the level. Level 0 has a mean of 0 and cannot count, so 255 is
            // the most a mask can reach.
            levelsAbove += pixel == greater;
        }
        EXPECT_EQ(levelsAbove, c.levelsAbove) << "mask " << c.mask;
    }
}

TEST(ThresholdAdaptive, SomeDeltasDecideAlone)
{
    const uint8_t src[2] = {0, 255};
    uint8_t buffer[10'000], result[2];
    const float notANumber = std::numeric_limits<float>::quiet_NaN();
    struct {
        int mask;
        float delta;
        uint8_t first, second;
    } cases[] = {
        {3, 255.5f, greater, greater}, {3, 255, greater, greater},    {3, -255, other, other},       {3, notANumber, other, other},
        {1, 0, other, other},          {1, 1e-30f, greater, greater}, {1, notANumber, other, other}, {3, 0, other, greater},
    };
    for (const auto& c : cases) {
        Context context(c.mask, 0);
        // The expectations hold for both kinds of mean; the box simply does not use the context.
        for (bool gauss : {false, true}) {
            ASSERT_EQ(gauss ? qraiThresholdAdaptiveGauss_8u_C1R(src, 2, result, 2, {2, 1}, c.delta, greater, other, BorderKindReplicate, 0,
                                                                context, buffer)
                            : qraiThresholdAdaptiveBox_8u_C1R(src, 2, result, 2, {2, 1}, {c.mask, c.mask}, c.delta, greater, other,
                                                              BorderKindReplicate, 0, buffer),
                      StatusOk);
            EXPECT_EQ(result[0], c.first) << c.mask << ", " << c.delta;
            EXPECT_EQ(result[1], c.second) << c.mask << ", " << c.delta;
        }
    }
}

TEST(ThresholdAdaptive, SizesAreAsTheyHaveAlwaysBeen)
{
    struct {
        RoiSize roi;
        int mask, buffer;
    } cases[] = {{{100, 50}, 11, 9664}, {{10, 4}, 7, 928}, {{1, 1}, 1, 128}, {{1920, 1080}, 21, 328288}};
    for (const auto& c : cases) {
        int box = 0, context = 0, gauss = 0;
        EXPECT_EQ(qraiThresholdAdaptiveBoxGetBufferSize(c.roi, {c.mask, c.mask}, DataType8u, 1, &box), StatusOk);
        EXPECT_EQ(qraiThresholdAdaptiveGaussGetBufferSize(c.roi, {c.mask, c.mask}, DataType8u, 1, &context, &gauss), StatusOk);
        EXPECT_EQ(box, c.buffer);
        EXPECT_EQ(gauss, c.buffer);
        // The constructor of Context relies on this formula; a mask of 11 takes 76 bytes.
        EXPECT_EQ(context, 4 * c.mask + 32);
    }
}

TEST(ThresholdAdaptive, WrongArgumentsDecideTheStatusInOrder)
{
    // The queries must leave these at 77 when they fail.
    int size = 77, contextSize = 77;
    Context context(3, 0);
    // A row breaks one check and, in the upper rows, later ones too, which shows the order:
    // region, mask, data type, channels. Masks are refused for being even, not square or negative.
    // The last two rows have odd square masks and valid types, and still end in StatusBadSize
    // because of their extents.
    struct {
        RoiSize roi, mask;
        int dataType, channels;
        StatusCode status;
    } cases[] = {
        {{0, 1}, {2, 2}, 5, 3, StatusBadSize},         {{1, 1}, {2, 2}, 5, 3, StatusMaskSizeBad},
        {{1, 1}, {3, 5}, 5, 3, StatusMaskSizeBad},     {{1, 1}, {-1, -1}, 5, 3, StatusMaskSizeBad},
        {{1, 1}, {3, 3}, 5, 3, StatusDataTypeBad},     {{1, 1}, {3, 3}, 1, 3, StatusChannelCountBad},
        {{1, 1}, {50001, 50001}, 1, 1, StatusBadSize}, {{INT32_MAX, INT32_MAX}, {INT32_MAX, INT32_MAX}, 1, 1, StatusBadSize},
    };
    for (const auto& [roi, mask, dataType, channels, status] : cases) {
        EXPECT_EQ(qraiThresholdAdaptiveBoxGetBufferSize(roi, mask, dataType, channels, &size), status);
        EXPECT_EQ(qraiThresholdAdaptiveGaussGetBufferSize(roi, mask, dataType, channels, &contextSize, &size), status);
        // The context has room for a mask of 3 only, so these calls must fail before they write
        // the weights of a larger one.
        EXPECT_EQ(qraiThresholdAdaptiveGaussInit(roi, mask, dataType, channels, 0, context), status);
    }
    EXPECT_EQ(size, 77);
    EXPECT_EQ(contextSize, 77);

    uint8_t pixel = 50, buffer[1000];
    // The parameter hides the array of the same name, so that a null buffer can be passed.
    const auto box = [&](uint8_t* buffer, RoiSize roi, RoiSize mask, int border) {
        return qraiThresholdAdaptiveBox_8u_C1IR(&pixel, 1, roi, mask, 0, greater, other, border, 0, buffer);
    };
    EXPECT_EQ(box(nullptr, {0, 0}, {2, 2}, 3), StatusNullPointer);
    EXPECT_EQ(box(buffer, {0, 0}, {2, 2}, 3), StatusBadSize);
    EXPECT_EQ(box(buffer, {1, 1}, {2, 2}, 3), StatusMaskSizeBad);
    EXPECT_EQ(box(buffer, {1, 1}, {3, 3}, 3), StatusBorderKindBad);
    EXPECT_EQ(box(buffer, {1, 1}, {50001, 50001}, 1), StatusBadSize);

    // There is no mask argument here, since the context stands for the mask.
    const auto gauss = [&](AdaptiveGaussContext* context, RoiSize roi, int border) {
        return qraiThresholdAdaptiveGauss_8u_C1IR(&pixel, 1, roi, 0, greater, other, border, 0, context, buffer);
    };
    *aligned(context.memory.data, 4) ^= 1;  // the tag
    // The context is already spoilt at this point, yet null pointer, region and border kind are
    // reported before the mismatch.
    EXPECT_EQ(gauss(nullptr, {0, 0}, 3), StatusNullPointer);
    EXPECT_EQ(gauss(context, {0, 0}, 3), StatusBadSize);
    EXPECT_EQ(gauss(context, {1, 1}, 3), StatusBorderKindBad);
    EXPECT_EQ(gauss(context, {1, 1}, 1), StatusContextMismatch);
    // Memory full of ones must be refused as well, not taken for a context.
    std::memset(context.memory.data, 0xFF, context.memory.size);
    EXPECT_EQ(gauss(context, {1, 1}, 1), StatusContextMismatch);
    // None of the failed calls may have touched the image.
    EXPECT_EQ(pixel, 50);
}
