/// All 8 x 8 blocks of an image, a call for each, in copies of an 8u image.
#include "bench.hpp"

using namespace bench;

/// Calls transform(place in the image, place among the coefficients).
template <class Transform> static void allBlocks(const char* name, double target, Transform transform)
{
    // The first index is the top left pixel of a block. The second counts coefficients, whose 64
    // lie in one run: at a width of 1920, x = 8 and y = 0 give 8 and 64, and the last block of the
    // row ends at 15360, where y = 8 begins. Both width and height must be multiples of 8, or the
    // last blocks would reach past the edge.
    run(name, target, plainCopy, [&] {
        for (int y = 0; y < height; y += 8)
            for (int x = 0; x < width; x += 8) transform(y * width + x, y * width + 8 * x);
    });
}

// For transforms from 64 adjacent elements to 64 others. They have no step, so the place in the
// image is ignored and both pictures are walked by the index of the coefficients.
template <class T> static void denseBlocks(const char* name, StatusCode (*transform)(const T*, T*))
{
    Picture<T> src, dst;
    allBlocks(name, 0, [&](int, int block) { transform(src + block, dst + block); });
}

static const Group group([] {
    Picture<uint8_t> image;
    Picture<int16_t> coefficients;
    allBlocks("DCT8x8Fwd_8u16s_C1R", 25, [&](int at, int block) { qraiDCT8x8Fwd_8u16s_C1R(image + at, width, coefficients + block); });
    // The inverse reads the coefficients the forward transform left and writes into the image that
    // one reads, so their order matters to the data both work on.
    allBlocks("DCT8x8Inv_16s8u_C1R", 25, [&](int at, int block) { qraiDCT8x8Inv_16s8u_C1R(coefficients + block, image + at, width); });
    allBlocks("DCT8x8InvLSClip_16s8u_C1R", 0,
              [&](int at, int block) { qraiDCT8x8InvLSClip_16s8u_C1R(coefficients + block, image + at, width, 128, 16, 235); });
    denseBlocks("DCT8x8Fwd_16s_C1", qraiDCT8x8Fwd_16s_C1);
    denseBlocks("DCT8x8Inv_16s_C1", qraiDCT8x8Inv_16s_C1);
    denseBlocks("DCT8x8Inv_2x2_16s_C1", qraiDCT8x8Inv_2x2_16s_C1);
    denseBlocks("DCT8x8Inv_4x4_16s_C1", qraiDCT8x8Inv_4x4_16s_C1);
    denseBlocks("DCT8x8To2x2Inv_16s_C1", qraiDCT8x8To2x2Inv_16s_C1);
    denseBlocks("DCT8x8To4x4Inv_16s_C1", qraiDCT8x8To4x4Inv_16s_C1);
    denseBlocks("DCT8x8Fwd_32f_C1", qraiDCT8x8Fwd_32f_C1);
    denseBlocks("DCT8x8Inv_32f_C1", qraiDCT8x8Inv_32f_C1);
    denseBlocks("ZigzagFwd8x8_16s_C1", qraiZigzagFwd8x8_16s_C1);
});
