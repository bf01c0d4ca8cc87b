#include "sheet.hpp"

static const Tile original("The picture", "what the others are made from", [](const Picture& in, Picture& out) { out = in; });

static const Tile doubled("qraiAdd_8u_C3RSfs", "the picture added to itself, saturated", [](const Picture& in, Picture& out) {
    qraiAdd_8u_C3RSfs(in.pixels(), in.step, in.pixels(), in.step, out.pixels(), out.step, in.size, 0);
});

static const Tile edges("qraiSub_8u_C3RSfs", "the picture less itself, two pixels aside, times 4", [](const Picture& in, Picture& out) {
    qraiSub_8u_C3RSfs(in.pixels(), in.step, in.pixels() + 6, in.step, out.pixels(), out.step, {in.width - 2, in.height}, -2);
});
