/*
 * Times the expansion of one-bit images to pixels and the packing back, both over the same two
 * buffers.
 */
#include "bench.hpp"

using namespace bench;

template <class T, class Expand, class Pack> static void oneBit(const std::string& type, Expand expand, Pack pack)
{
    std::vector<uint8_t> bits(width / 8 * height, 0x5A);
    Picture<T> pixels;
    const std::size_t half = (bits.size() + pixels.bytes()) / 2;
    // Rows start at bit 3 instead of a byte edge and are 3 pixels shorter, so 3 + 1917 = 1920 bits
    // end within the 240 bytes.
    run("BinToGray_1u" + type + "_C1R", 0, half, [&] {
        expand(bits.data(), width / 8, 3, pixels, pixels.step, {width - 3, height}, 0, 255);
    });
    run("GrayToBin_" + type + "1u_C1R", 0, half, [&] { pack(pixels, pixels.step, bits.data(), width / 8, 3, {width - 3, height}, 100); });
}

static const Group group([] {
    oneBit<uint8_t>("8u", qraiBinToGray_1u8u_C1R, qraiGrayToBin_8u1u_C1R);
    oneBit<uint16_t>("16u", qraiBinToGray_1u16u_C1R, qraiGrayToBin_16u1u_C1R);
    oneBit<float>("32f", qraiBinToGray_1u32f_C1R, qraiGrayToBin_32f1u_C1R);
});
