/*
 * Tests the machinery beneath the matching functions: direct sums of products, the choice of the
 * cheapest method, and whether that choice is obeyed. A Geometry is built from a shape and two
 * sizes, a Method is picked for it within a memory budget, and the sums arrive in runs through a
 * callback. The tests look at those runs and at rounding noise, because the results alone wouldn't
 * tell which method was at work.
 */
#include "proximity/products.hpp"

#include "proximity/ordered.hpp"
#include "proximity/sizes.hpp"

#include <gtest/gtest.h>

using namespace qrai;
using namespace qrai::proximity;

/// A full convolution that gets there has billions of products.
TEST(Products, DirectSumsOfBytesAreExactBeyond31Bits)
{
    // A row matched with itself gives a single result of 65025 for each tap, and 33026 taps are
    // enough to pass 2^31. Both sides of the limit are tried, since the method of summing may
    // change there.
    const std::vector<uint8_t> white(mostByteProducts + 1, 255);
    for (const int taps : {mostByteProducts, mostByteProducts + 1}) {
        const Channel<const uint8_t> row{{white.data(), 0}, {taps, 1}, 1};
        const Geometry geometry(ProximityShapeValid, row.size, row.size);
        double sum = 0;
        sumDirectly<double>(Products<uint8_t>{geometry, row, row}, directMethod(geometry, 1),
                            [&](ptrdiff_t, ptrdiff_t, ptrdiff_t, const double* sums) { sum = *sums; });
        EXPECT_EQ(sum, 255.0 * 255 * taps);
    }
}

// ---------------------------------------------------------------------------------------------------------------------
// A fast method that turns down its own jobs changes no result by more than noise, and so other tests may not notice.
// ---------------------------------------------------------------------------------------------------------------------

TEST(Methods, AreTheFastestForTheirJobs)
{
    const RoiSize image{1920, 1080};
    const struct {
        int side, pixelBytes;
        Method::Kind kind;
    } cases[] = {{3, 1, Method::inIntegers}, {8, 1, Method::inIntegers}, {32, 1, Method::byTiles}, {3, 4, Method::inDoubles},
                 {12, 4, Method::byTiles},   {128, 4, Method::byTiles},  {32, 8, Method::byTiles}};
    for (const auto& [side, pixelBytes, kind] : cases)
        for (const int shape : {ProximityShapeFull, ProximityShapeValid}) {
            const Geometry geometry(shape, image, {side, side});
            const MatchingTile nominal(shape, geometry);
            // The buffer can be null because only its budget is asked for.
            for (const Memory& memory : {nominal.allocated(C1), nominal.inBuffer(nullptr, 2)}) {
                const Method method = cheapestMethod(geometry, pixelBytes, {memory.budget()});
                EXPECT_EQ(method.kind, kind) << side << ", " << pixelBytes;
                if (method.kind != Method::byTiles) continue;
                // Tiles overlap, but much of each is of use.
                EXPECT_LT(areaOf(method.tile), 4.0 * areaOf(method.block)) << side << ", " << pixelBytes;
            }
        }
}

TEST(Methods, AreFollowed)
{
    std::vector<uint8_t> pixels(2000 * 40);
    for (size_t i = 0; i < pixels.size(); ++i) pixels[i] = static_cast<uint8_t>(i * i / 7);
    const Channel<const uint8_t> image{{pixels.data(), 2000}, {2000, 40}, 1}, kernel{{pixels.data(), 2000}, {16, 16}, 1};
    const Products<uint8_t> products{Geometry(ProximityShapeValid, image.size, kernel.size), image, kernel};
    const MatchingTile nominal(ProximityShapeValid, products.geometry);
    const Memory memory = nominal.allocated(C1);

    // Sums in integers need less memory than those in doubles, and so they come in longer runs.
    const auto longestRun = [&](Method::Kind kind) {
        // Each call of the lambda delivers one run, so the longest count is a trace of the kind
        // that was really used.
        ptrdiff_t longest = 0;
        sumDirectly<double>(products, Method{kind, products.geometry.result()},
                            [&](ptrdiff_t, ptrdiff_t, ptrdiff_t count, const double*) { longest = std::max(longest, count); });
        return longest;
    };
    EXPECT_GT(longestRun(Method::inIntegers), longestRun(Method::inDoubles));

    // Only transforms make sums of whole numbers that aren't whole themselves.
    const Method method = cheapestMethod(products.geometry, sizeof(float), {memory.budget()});
    bool isExact = true;
    const auto take = [&](ptrdiff_t, ptrdiff_t, ptrdiff_t count, const float* sums) {
        // From 2^23 up a float has no fraction bits, so only sums below that can reveal the noise.
        isExact = isExact && std::all_of(sums, sums + count, [](float sum) { return sum == std::rint(sum); });
    };
    EXPECT_EQ(memory.lend(method.bytes, [&](WorkBuffer work) { sumProducts(products, method, work, take); }), StatusOk);
    EXPECT_FALSE(isExact);
}

TEST(Methods, ConvolutionsWithSmallTapsAreExact)
{
    // The image is given a size but no pixels, so the answer has to come from the taps and the
    // range of T.
    const auto isExact = []<class T>(T tap) {
        const RoiSize image{100, 100}, kernel{7, 7};
        const std::vector<T> taps(areaOf(kernel), tap);
        return isFasterExactly(
            Convolution<T>{C1, {ProximityShapeFull, image, kernel}, {{}, image}, {{taps.data(), 7 * int(sizeof(T))}, kernel}, {}, 1});
    };
    EXPECT_TRUE(isExact(uint8_t{255}));
    // A float holds every whole number up to 2^24 = 16777216. On pixels of -32768, 49 taps of 10
    // reach 16056320 in magnitude, and taps of 11 reach 17661952. Bytes stay far below, at 49 *
    // 65025 = 3186225.
    EXPECT_TRUE(isExact(int16_t{10}));
    EXPECT_FALSE(isExact(int16_t{11}));
}
