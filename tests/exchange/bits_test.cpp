/*
 * Tests conversion between images of one bit per pixel and images of whole numbers or floats. A
 * slow reference sets or reads one bit at a time and is compared with the library over many widths
 * and bit offsets. The BinToGray and GrayToBin functions count bits from the lowest of each byte,
 * Convert from the highest, and the last test fixes which wrong argument is reported first.
 */
#include <qrai/exchange.h>

#include "support/images.hpp"

using namespace qrai;
using namespace qrai::test;

namespace {

// Position 10 is in byte 1: bit 2 of it when counted from the lowest, bit 5 when counted from the
// highest.
bool bit(const uint8_t* row, int position, bool highestFirst = false)
{
    return row[position / 8] >> (highestFirst ? 7 - position % 8 : position % 8) & 1;
}

/// Images whose packed rows hold no byte more than they need.
template <class T, class BinToGray, class GrayToBin> void compareWithReference(BinToGray binToGray, GrayToBin grayToBin)
{
    Random random;
    for (int width : {1, 2, 7, 8, 9, 16, 31, 100, 1536, 4000})
        for (int offset : {0, 1, 5, 7, 8, 11, INT32_MAX - 7}) {
            SCOPED_TRACE(testing::Message() << width << " pixels, bit offset " << offset);
            // Only the remainder by 8 counts, and whole bytes of the offset don't move the row: 11
            // acts as 3. INT32_MAX - 7 is a multiple of 8 and acts as 0, though adding a width of
            // 8 or more to it would overflow an int.
            const int first = offset % 8;
            // Rounds up to whole bytes: first 5 and width 9 end at bit 14, and (5 + 9 + 7) / 8
            // gives 2.
            const auto packed = TestImage<uint8_t>((first + width + 7) / 8, 3, 1, random.between(0, 3)).randomise(random);
            const auto pixels = TestImage<T>(width, 3, 1, random.between(0, 3)).randomise(random);
            const T zero = random.value<T>(), one = random.value<T>(), threshold = random.value<T>();

            // The wanted images begin as copies, so the bits before first and after the last pixel
            // are expected to keep their random values.
            auto gray = pixels, wantGray = pixels;
            auto bin = packed, wantBin = packed;
            for (int y = 0; y < 3; ++y)
                for (int x = 0; x < width; ++x) {
                    wantGray.at(x, y) = bit(packed.row(y), first + x) ? one : zero;
                    uint8_t& byte = wantBin.row(y)[(first + x) / 8];
                    // The comparison below is strict, so a pixel equal to the threshold clears its
                    // bit.
                    const uint8_t mask = uint8_t(1 << (first + x) % 8);
                    byte = pixels.at(x, y) > threshold ? byte | mask : byte & ~mask;
                }
            ASSERT_EQ(binToGray(packed.data(), packed.step, offset, gray.data(), gray.step, gray.size(), zero, one), StatusOk);
            ASSERT_TRUE(identical(gray, wantGray));
            ASSERT_EQ(grayToBin(pixels.data(), pixels.step, bin.data(), bin.step, offset, pixels.size(), threshold), StatusOk);
            ASSERT_TRUE(identical(bin, wantBin));
        }
}

}  // namespace

TEST(OneBitImages, BitsCountFromTheLowest)
{
    compareWithReference<uint8_t>(qraiBinToGray_1u8u_C1R, qraiGrayToBin_8u1u_C1R);
    compareWithReference<uint16_t>(qraiBinToGray_1u16u_C1R, qraiGrayToBin_16u1u_C1R);
    compareWithReference<int16_t>(qraiBinToGray_1u16s_C1R, qraiGrayToBin_16s1u_C1R);
    compareWithReference<float>(qraiBinToGray_1u32f_C1R, qraiGrayToBin_32f1u_C1R);

    // NAN > 0.5 and 0.5 > 0.5 are both false, so bits 0 and 1 are clear, while 0.6 and INFINITY
    // set bits 2 and 3. The upper four bits belong to no pixel and stay set, which makes 0xFC.
    const float values[] = {NAN, 0.5f, 0.6f, INFINITY};
    uint8_t bits = 0xF0;
    EXPECT_EQ(qraiGrayToBin_32f1u_C1R(values, 16, &bits, 1, 0, {4, 1}, 0.5f), StatusOk);
    EXPECT_EQ(bits, 0xFC);
}

TEST(OneBitImages, ConvertCountsBitsFromTheHighest)
{
    Random random;
    for (int offset : {0, 3, 10}) {
        const auto packed = TestImage<uint8_t>((offset % 8 + 50 + 7) / 8, 2).randomise(random);
        TestImage<uint8_t> got(50, 2);
        ASSERT_EQ(qraiConvert_1u8u_C1R(packed.data(), packed.step, offset, got.data(), got.step, got.size()), StatusOk);
        for (int y = 0; y < 2; ++y)
            for (int x = 0; x < 50; ++x) ASSERT_EQ(got.at(x, y), bit(packed.row(y), offset % 8 + x, true) ? 255 : 0) << x;
    }
}

TEST(OneBitImages, WrongArgumentsDecideTheStatusInOrder)
{
    uint8_t bytes[8] = {};
    // Each call drops the fault that the one before it was refused for: the null pointer, then the
    // width of 0, then the step of 0. The negative offset comes last and is reported as a bad
    // size.
    EXPECT_EQ(qraiBinToGray_1u8u_C1R(nullptr, 0, -1, bytes, 1, {0, 1}, 0, 1), StatusNullPointer);
    EXPECT_EQ(qraiBinToGray_1u8u_C1R(bytes, 0, -1, bytes, 1, {0, 1}, 0, 1), StatusBadSize);
    EXPECT_EQ(qraiGrayToBin_8u1u_C1R(bytes, 1, bytes, 0, -1, {1, 1}, 1), StatusBadStep);
    EXPECT_EQ(qraiGrayToBin_8u1u_C1R(bytes, 1, bytes, 1, -1, {1, 1}, 1), StatusBadSize);
}
