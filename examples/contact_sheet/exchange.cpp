#include "sheet.hpp"

static const Tile mirrored("qraiMirror_8u_C3R", "left is right", [](const Picture& in, Picture& out) {
    return qraiMirror_8u_C3R(in.pixels(), in.step, out.pixels(), out.step, in.size, MirrorAxisVertical);
});

static const Tile swapped("qraiSwapChannels_8u_C3R", "blue, red, green in place of red, green, blue", [](const Picture& in, Picture& out) {
    const int order[] = {2, 0, 1};
    return qraiSwapChannels_8u_C3R(in.pixels(), in.step, out.pixels(), out.step, in.size, order);
});

static const Tile bordered("qraiCopyReplicateBorder_8u_C3R", "the middle, with its edge pixels repeated",
                           [](const Picture& in, Picture& out) {
                               const int left = 96, top = 72;
                               const RoiSize middle{in.width - 2 * left, in.height - 2 * top};
                               return qraiCopyReplicateBorder_8u_C3R(in.pixels() + top * in.step + left * 3, in.step, middle, out.pixels(),
                                                                     out.step, out.size, top, left);
                           });

static const Tile masked("qraiCopy_8u_C3MR", "colours only where there is much red", [](const Picture& in, Picture& out) {
    Picture red(1);
    qraiCopy_8u_C3C1R(in.pixels(), in.step, red.pixels(), red.step, in.size);
    const Picture grey = greyOf(in);
    showGrey(grey, out);
    qraiSub_8u_C1IRSfs(grey.pixels(), grey.step, red.pixels(), red.step, in.size, 0);
    qraiThreshold_LTVal_8u_C1IR(red.pixels(), red.step, in.size, 40, 0);
    return qraiCopy_8u_C3MR(in.pixels(), in.step, out.pixels(), out.step, in.size, red.pixels(), red.step);
});

static const Tile rings("qraiImageJaehne_8u_C3R", "a test image with every frequency",
                        [](const Picture&, Picture& out) { return qraiImageJaehne_8u_C3R(out.pixels(), out.step, out.size); });
