/*
 * Checks squared distances between a template and the windows of an image, plain or divided by the
 * norms of both. Small cases worked out by hand settle rounding, scaling and blank windows; noise
 * is then compared with a formula over the sums that windowSums collects. Functions that take
 * flags and a buffer run through buffered, which asks the size query first, and those with the
 * shape in their name run through with.
 */
#include "matching.hpp"

#include <climits>

using namespace qrai;
using namespace qrai::test;

namespace {

Expected distance(const WindowSums& sums, int norm, double noise)
{
    // This is the sum of (w - t)^2 multiplied out. The sum of products enters twice, and so does
    // its noise in the tolerance.
    const double squares = sums.ofWindow - 2 * sums.products + sums.ofTemplate;
    const double norms = std::sqrt(sums.ofWindow) * std::max(std::sqrt(sums.ofTemplate), 0x1p-23);
    // A nearly blank window is divided by 2^-23 alone, whatever the template, which keeps the
    // quotient finite.
    const double divisor = norm == NoNorm ? 1 : sums.ofWindow < 0x1p-23 ? 0x1p-23 : norms;
    return {squares / divisor, 2 * noise / divisor};
}

template <class Function, class... Argument> auto buffered(Function function, int flags, Argument... more)
{
    return inBuffer(qraiSqrDistanceNormGetBufferSize, function, flags, more...);
}

}  // namespace

TEST(Distance, KnownAnswers)
{
    const TestImage<uint8_t> image(5, 1, 1, {0, 0, 3, 4, 3}), tpl(2, 1, 1, {3, 4}), zeros(2, 1, 1, {0, 0});
    using Floats = std::vector<float>;
    EXPECT_EQ(matched(buffered(qraiSqrDistanceNorm_8u32f_C1R, Full), Full, image, tpl).values(), (Floats{25, 25, 10, 0, 2, 16}));
    // The first window is blank, so its 25 is divided by 2^-23. The second is {0, 3}: 9 + 1 = 10,
    // over norms of 3 and 5.
    EXPECT_EQ(matched(with(qraiSqrDistanceValid_Norm_8u32f_C1R), Valid, image, tpl).values(),
              (Floats{25 * 0x1p23f, 10 / 15.f, 0, 2 / 25.f}));
    EXPECT_EQ(matched(with(qraiSqrDistanceValid_Norm_8u32f_C1R), Valid, image, zeros).values(),
              (Floats{0, 3 * 0x1p23f, 5 * 0x1p23f, 5 * 0x1p23f}));

    // Unscaled, the results are 25, 10, 0 and 2, or as ratios 25 * 2^23, 10 / 15, 0 and 2 / 25.
    // For plain sums a factor of 2 turns 10 into 2.5 and then 2, and 130 leaves only zeros. Ratios
    // take the factor modulo 128: -135 acts as -7, and INT_MIN as 0. The blank window gives 255
    // throughout, even at 100.
    const struct {
        int norm, scaleFactor;
        std::vector<uint8_t> expected;
    } cases[] = {
        {NoNorm, 2, {6, 2, 0, 0}},       {NoNorm, 130, {0, 0, 0, 0}},    {NoNorm, INT_MIN, {255, 255, 0, 255}},
        {Norm, -7, {255, 85, 0, 10}},    {Norm, -135, {255, 85, 0, 10}}, {Norm, -127, {255, 255, 0, 255}},
        {Norm, INT_MIN, {255, 1, 0, 0}}, {Norm, 100, {255, 0, 0, 0}},
    };
    for (const auto& [norm, scaleFactor, expected] : cases)
        EXPECT_EQ(matched(buffered(qraiSqrDistanceNorm_8u_C1RSfs, Valid | norm, scaleFactor), Valid, image, tpl).values(), expected)
            << scaleFactor;
}

// Both parameters are pasted into function names and also used as constants, so each must be valid
// as either.
#define FAMILY(shape, layout) \
    compareOnNoise(with(qraiSqrDistance##shape##_Norm_8u32f_##layout##R), distance, layout, shape | Norm); \
    compareOnNoise(with(qraiSqrDistance##shape##_Norm_8s32f_##layout##R), distance, layout, shape | Norm); \
    compareOnNoise(with(qraiSqrDistance##shape##_Norm_16u32f_##layout##R), distance, layout, shape | Norm); \
    compareOnNoise(with(qraiSqrDistance##shape##_Norm_32f_##layout##R), distance, layout, shape | Norm); \
    compareOnNoise(with(qraiSqrDistance##shape##_Norm_8u_##layout##RSfs, -6), distance, layout, shape | Norm, -6)

TEST(Distance, FollowsItsDefinition)
{
    FAMILY(Valid, AC4);
    FAMILY(Same, C1);
    FAMILY(Full, C3);
    for (const int shape : {Full, Same, Valid})
        for (const int norm : {NoNorm, Norm}) {
            // Dividing by 2^14 brings small sums of squares into a byte: 6 x 6 pixels give at most
            // 36 * 65025 / 16384, about 143. Ratios are small and are multiplied by 64 instead.
            const int flags = shape | norm, scaleFactor = norm == NoNorm ? 14 : -6;
            compareOnNoise(buffered(qraiSqrDistanceNorm_8u32f_C1R, flags), distance, C1, flags);
            compareOnNoise(buffered(qraiSqrDistanceNorm_16u32f_C1R, flags | ProximityAlgorithmDirect), distance, C1, flags);
            compareOnNoise(buffered(qraiSqrDistanceNorm_32f_C1R, flags), distance, C1, flags);
            compareOnNoise(buffered(qraiSqrDistanceNorm_8u_C1RSfs, flags, scaleFactor), distance, C1, flags, scaleFactor);
        }
}

TEST(Distance, BufferSizesAndRefusals)
{
    const auto sizeOf = [](auto query, RoiSize image, RoiSize tpl, int flags) {
        // Still -1 at the end if a query reports success without writing a size.
        int size = -1;
        const StatusCode status = query(image, tpl, flags, &size);
        return status ? status : size;
    };
    // Those of the normalised correlation, but a single result is nothing special.
    const auto ofDistance = qraiSqrDistanceNormGetBufferSize;
    for (const int flags : {Full, Same | Norm, Valid})
        EXPECT_EQ(sizeOf(ofDistance, {20, 20}, {5, 5}, flags), sizeOf(qraiCrossCorrNormGetBufferSize, {20, 20}, {5, 5}, flags | Norm));
    EXPECT_EQ(sizeOf(ofDistance, {100, 50}, {100, 50}, Valid), sizeOf(ofDistance, {101, 50}, {100, 50}, Valid));
    EXPECT_EQ(sizeOf(ofDistance, {5000, 5000}, {5000, 5000}, Valid), StatusBadSize);
    EXPECT_EQ(sizeOf(ofDistance, {5, 5}, {6, 5}, Full), StatusBadSize);
    EXPECT_EQ(sizeOf(ofDistance, {5, 5}, {5, 5}, NormLevel), StatusProximityFlagsBad);

    float src[1] = {}, dst[1];
    uint8_t buffer[1];
    const RoiSize one{1, 1}, huge{9000, 9000};
    // A bad step is reported before a missing buffer, and a missing buffer before bad flags.
    EXPECT_EQ(qraiSqrDistanceNorm_32f_C1R(src, 4, one, src, 0, one, dst, 4, 0, nullptr), StatusBadStep);
    EXPECT_EQ(qraiSqrDistanceNorm_32f_C1R(src, 4, one, src, 4, one, dst, 4, NormLevel, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiSqrDistanceNorm_32f_C1R(src, 4, one, src, 4, one, dst, 4, NormLevel, buffer), StatusProximityFlagsBad);
    EXPECT_EQ(qraiSqrDistanceNorm_32f_C1R(src, 4, huge, src, 4, huge, dst, 4, 0, buffer), StatusBadSize);
    EXPECT_EQ(qraiSqrDistanceSame_Norm_32f_C1R(src, 4, one, src, 4, {2, 1}, dst, 0), StatusBadSize);
    // Only one float lies behind these sizes, so the call has to give up before it reads the
    // pixels.
    EXPECT_EQ(qraiSqrDistanceSame_Norm_32f_C1R(src, 4, huge, src, 4, huge, dst, 4), StatusNoMemory);
}
