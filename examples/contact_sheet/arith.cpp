#include "sheet.hpp"

static const Tile original("The picture", "what the others are made from", [](const Picture& in, Picture& out) {
    return qraiCopy_8u_C3R(in.pixels(), in.step, out.pixels(), out.step, in.size);
});

static const Tile brighter("qraiAdd_8u_C3RSfs", "the picture added to itself, saturated", [](const Picture& in, Picture& out) {
    return qraiAdd_8u_C3RSfs(in.pixels(), in.step, in.pixels(), in.step, out.pixels(), out.step, in.size, 0);
});

static const Tile edges("qraiSub_8u_C3RSfs", "the picture less itself, two pixels aside, times 4", [](const Picture& in, Picture& out) {
    return qraiSub_8u_C3RSfs(in.pixels(), in.step, in.pixels() + 6, in.step, out.pixels(), out.step, {in.width - 2, in.height}, -2);
});

static const Tile warmer("qraiMulC_8u_C3RSfs", "a factor for each channel: 1.4, 1 and 0.6", [](const Picture& in, Picture& out) {
    const uint8_t factors[] = {179, 128, 77};
    return qraiMulC_8u_C3RSfs(in.pixels(), in.step, factors, out.pixels(), out.step, in.size, 7);
});

static const Tile roots("qraiSqrt_8u_C3RSfs", "square roots, times 16: light in the shadows", [](const Picture& in, Picture& out) {
    return qraiSqrt_8u_C3RSfs(in.pixels(), in.step, out.pixels(), out.step, in.size, -4);
});

static const Tile noisy("qraiAddRandGauss_Direct_8u_C3IR", "noise with a standard deviation of 40", [](const Picture& in, Picture& out) {
    uint32_t seed = 1;
    out = in;
    return qraiAddRandGauss_Direct_8u_C3IR(out.pixels(), out.step, out.size, 0, 40, &seed);
});
