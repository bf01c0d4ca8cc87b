/*
 * Checks sums of absolute differences between a template and the windows of an image against a
 * plain double loop, then with sums too large for 32 bits, then with arguments that must be
 * refused. The comparisons bind a function's trailing arguments through with and run it through
 * matched, which makes the destination and expects success. The refusals call the functions
 * directly, since there the status itself is tested.
 */
#include "matching.hpp"

using namespace qrai;
using namespace qrai::test;

namespace {

template <class T, class Dst> void compareWithDefinition(const Call<T, Dst>& call, int scaleFactor = 0)
{
    Random random;
    // Short rows of results of every length, and long ones.
    for (int inRow = 1; inRow < 600; inRow += 1 + inRow / 16)
        for (const RoiSize largest : {RoiSize{7, 60}, {40, 12}}) {
            const RoiSize size{random.between(1, largest.width), random.between(1, largest.height)};
            const RoiSize results{inRow, random.between(1, 2)};
            // The size of a Full result is also the image size that yields the wanted results with
            // Valid: 10 results of a template 7 wide need 10 + 7 - 1 = 16 pixels.
            const TestImage<T> image = noise<T>(random, resultOf(Full, results, size)), tpl = noise<T>(random, size);
            const auto expected = imageOf<Dst>(results, [&](int x, int y) {
                double sum = 0;
                for (int j = 0; j < size.height; ++j)
                    for (int i = 0; i < size.width; ++i) sum += std::abs(double(image.at(x + i, y + j)) - tpl.at(i, j));
                // Halves go to the even neighbour in the default rounding mode: a sum of 5 at a
                // scale factor of 1 is 2.5 and becomes 2.
                return std::is_integral_v<Dst> ? std::nearbyint(std::ldexp(sum, -scaleFactor)) : sum;
            });
            EXPECT_EQ(matched(call, Valid, image, tpl).values(), expected.values()) << size.width << " x " << size.height;
        }
}

/// The sum of a template of one value on an image of another.
template <class T, class Function> int32_t sumOfFlat(Function function, RoiSize size, T pixel, T tap, int scaleFactor)
{
    // The 15 extra columns make a row of 16 equal results, of which the last is read.
    const auto image = flatImage<T>({size.width + 15, size.height}, pixel);
    return matched(with(function, Valid, scaleFactor, nullptr), Valid, image, flatImage<T>(size, tap)).at(15, 0);
}

}  // namespace

TEST(Differences, FollowTheirDefinition)
{
    compareWithDefinition(with(qraiSAD_8u32s_C1RSfs, Valid, 0, nullptr));
    compareWithDefinition(with(qraiSAD_16u32s_C1RSfs, Valid, 1, nullptr), 1);
    // A factor of 35 has to act as 35 - 32 = 3.
    compareWithDefinition(with(qraiSAD_16s32s_C1RSfs, Valid, 35, nullptr), 3);
    compareWithDefinition(with(qraiSAD_32f_C1R, Valid, nullptr));
}

TEST(Differences, LargeSumsDoNotWrap)
{
    EXPECT_EQ(sumOfFlat<uint8_t>(qraiSAD_8u32s_C1RSfs, {7, 100}, 255, 0, 32), 700 * 255);
    // The unscaled sum, 5898150000, exceeds 32 bits, so scaling has to come before narrowing.
    EXPECT_EQ(sumOfFlat<int16_t>(qraiSAD_16s32s_C1RSfs, {300, 300}, -32768, 32767, 4), 300 * 300 / 16 * 65535);
    // This sum is exactly 2^32. Unscaled it saturates; divided by 2^31 it is 2, where a sum
    // wrapped to 32 bits would give 0.
    EXPECT_EQ(sumOfFlat<uint16_t>(qraiSAD_16u32s_C1RSfs, {512, 512}, 16384, 0, 0), INT32_MAX);
    EXPECT_EQ(sumOfFlat<uint16_t>(qraiSAD_16u32s_C1RSfs, {512, 512}, 16384, 0, 31), 2);
}

TEST(Differences, Refusals)
{
    // The image is the first two columns of three rows; the template and the destination lie anywhere in the same memory.
    const struct {
        // Offsets in floats. A step of 32 bytes is 8 floats, so the image covers 0, 1, 8, 9, 16
        // and 17. With dst at 7, the second column of results falls on 8 and 16.
        int tpl, dst;
        RoiSize tplSize;
        int status;
    } cases[] = {
        {30, 2, {1, 1}, StatusOk},               // between the rows of the image
        {30, 1, {1, 1}, StatusModeUnsupported},  // a corner in the image
        {30, 7, {1, 1}, StatusModeUnsupported},
        {30, 29, {1, 1}, StatusModeUnsupported},  // in the template
        {40, 32, {1, 1}, StatusModeUnsupported},  // the template in the middle row
        {30, 50, {3, 1}, StatusOk},               // no results
        {30, 18, {3, 1}, StatusModeUnsupported},  // their right corners lie left of the first
    };
    std::vector<float> memory(70, 7);
    float* const m = memory.data();
    for (const auto& [tpl, dst, tplSize, status] : cases) {
        // The accepted first case writes zeros as far as offset 19, while the last one expects to
        // find a 7 at 18.
        std::fill(memory.begin(), memory.end(), 7);
        EXPECT_EQ(qraiSAD_32f_C1R(m, 32, {2, 3}, m + tpl, 32, tplSize, m + dst, 32, Valid, nullptr), status) << dst;
        EXPECT_EQ(m[dst], dst == 2 ? 0 : 7) << dst;
    }

    const uint16_t src[2] = {};
    int32_t dst[1];
    const RoiSize one{1, 1}, none{0, 1};
    // Some of these calls have two faults and so fix the order of the checks: a null pointer
    // before a step of 0, an odd step before an empty image, an extra flag bit before a negative
    // scale factor.
    EXPECT_EQ(qraiSAD_16u32s_C1RSfs(src, 0, one, src, 2, one, nullptr, 4, Valid, 0, nullptr), StatusNullPointer);
    EXPECT_EQ(qraiSAD_16u32s_C1RSfs(src, 2, none, src, 3, one, dst, 4, Valid, 0, nullptr), StatusBadStep);
    EXPECT_EQ(qraiSAD_16u32s_C1RSfs(src, 2, none, src, 2, one, dst, 4, Full, 0, nullptr), StatusBadSize);
    EXPECT_EQ(qraiSAD_16u32s_C1RSfs(src, 2, one, src, 2, one, dst, 4, Valid | 1 << 24, -1, nullptr), StatusModeUnsupported);
    EXPECT_EQ(qraiSAD_16u32s_C1RSfs(src, 2, one, src, 2, one, dst, 4, Valid, -1, nullptr), StatusBadArgument);

    // Refused queries must leave this at -1. A template larger than the image is no fault and
    // needs no buffer.
    int size = -1;
    EXPECT_EQ(qraiSADGetBufferSize(one, none, DataType32s, 1, Valid, &size), StatusBadSize);
    EXPECT_EQ(qraiSADGetBufferSize(one, one, DataType32s, 3, Valid, &size), StatusDataTypeBad);
    EXPECT_EQ(qraiSADGetBufferSize(one, one, DataType8u, 3, Valid, &size), StatusModeUnsupported);
    EXPECT_EQ(qraiSADGetBufferSize(one, one, DataType8u, 1, Valid | Norm, &size), StatusModeUnsupported);
    EXPECT_EQ(size, -1);
    EXPECT_EQ(qraiSADGetBufferSize(one, {2, 2}, DataType16s, 1, Valid, &size), StatusOk);
    EXPECT_EQ(size, 0);
}
