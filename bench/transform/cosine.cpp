/// In copies of an 8u image.
#include "bench.hpp"

using namespace bench;

/// Smaller regions are transformed as often as the image has room for them: the last number of a name.
static void cosine(RoiSize roi, double target = 0, bool withChannels = false)
{
    // Static, so the pictures are allocated on the first call and shared by all sizes. Three
    // channels are what the C3 figure needs at full size; the others use a part.
    static Picture<float> src(3), dst(3);
    DCT2DPlan_32f *forward, *inverse;
    int bytes;
    qraiDCTFwdInitAlloc_32f(&forward, roi, 0);
    qraiDCTInvInitAlloc_32f(&inverse, roi, 0);
    qraiDCTFwdGetBufSize_32f(forward, &bytes);
    Memory buffer(bytes);

    const auto figure = [&](const char* name, double target, int channels, auto transform, const DCT2DPlan_32f* plan) {
        const int step = roi.width * channels * int(sizeof(float)), floats = roi.width * roi.height * channels;
        // The channels cancel out, and the division rounds down: in 1920 x 1080, a region of 256 x
        // 256 fits 31 times and one of 1024 x 1024 once. A region larger than the image would give
        // no calls at all.
        const int calls = width * height * channels / floats;
        run(named(name, roi) + " x " + std::to_string(calls), target, plainCopy, [&] {
            // The regions lie one after another in memory, each with packed rows, not side by side
            // as tiles of an image.
            for (int i = 0; i < calls; ++i) transform(src + i * floats, step, dst + i * floats, step, plan, buffer);
        });
    };
    figure("DCTFwd_32f_C1R", target, 1, qraiDCTFwd_32f_C1R, forward);
    figure("DCTInv_32f_C1R", target, 1, qraiDCTInv_32f_C1R, inverse);
    if (withChannels) figure("DCTFwd_32f_C3R", 0, 3, qraiDCTFwd_32f_C3R, forward);
    // The figures above read the plans through pointers, so the release has to come last.
    qraiDCTFwdFree_32f(forward);
    qraiDCTInvFree_32f(inverse);
}

static const Group group([] {
    cosine(size, byLevel(110, 90), true);
    for (const RoiSize roi :
         {RoiSize{4, 4}, {8, 8}, {16, 16}, {32, 32}, {256, 256}, {1024, 1024}, {1001, 1001}, {1009, 1009}, {1 << 20, 1}, {1, 1 << 20}})
        cosine(roi);
});
