/// The tiles of copies and rearrangements.
#include "sheet.hpp"

static Picture original(const Picture& in) { return in; }

static Picture mirrored(const Picture& in)
{
    Picture out;
    CHECK(qraiMirror_8u_C3R(in, in.step, out, out.step, size, MirrorAxisVertical));
    return out;
}

// Each entry names the source channel for that place: (10, 20, 30) becomes (30, 10, 20).
static Picture swapped(const Picture& in)
{
    const int order[] = {2, 0, 1};
    Picture out;
    CHECK(qraiSwapChannels_8u_C3R(in, in.step, out, out.step, size, order));
    return out;
}

// Half the width and height are copied to (left, top), and the edge pixels fill what remains on
// all sides. The call takes top before left.
static Picture bordered(const Picture& in)
{
    const int left = width / 4, top = height / 4;
    Picture out;
    CHECK(qraiCopyReplicateBorder_8u_C3R(in.at(left, top), in.step, {width / 2, height / 2}, out, out.step, size, top, left));
    return out;
}

// The mask is red less the grey picture, with all below 40 set to 0: 200 against 120 leaves 80 and
// counts, while 130 against 120 leaves 10 and doesn't. The output starts as the grey picture, so
// that pixels outside the mask have something to show.
static Picture masked(const Picture& in)
{
    const Grey green = greyOf(in);
    Grey mask;
    CHECK(qraiCopy_8u_C3C1R(in, in.step, mask, mask.step, size));
    CHECK(qraiSub_8u_C1IRSfs(green, green.step, mask, mask.step, size, 0));
    CHECK(qraiThreshold_LTVal_8u_C1IR(mask, mask.step, size, 40, 0));
    Picture out = pictureOf(green);
    CHECK(qraiCopy_8u_C3MR(in, in.step, out, out.step, size, mask, mask.step));
    return out;
}

const Row exchangeRow{
    "Copies and rearrangements",
    {
        {"The picture", "what the others are made from", original},
        {"qraiMirror_8u_C3R", "left is right", mirrored},
        {"qraiSwapChannels_8u_C3R", "blue, red, green in place of red, green, blue", swapped},
        {"qraiCopyReplicateBorder_8u_C3R", "the middle, with its edge pixels repeated", bordered},
        {"qraiCopy_8u_C3MR", "colours only where there is much red", masked},
    },
};
