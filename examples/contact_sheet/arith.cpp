/// The tiles of arithmetic, logic and compositing.
#include "sheet.hpp"

#include <algorithm>
#include <cmath>

// The picture is taken by value, so the caller's own stays as it was. The seed starts at 1 in each
// call, so equal input gives equal noise, and the template search relies on that.
Picture withNoise(Picture picture, uint8_t deviation)
{
    uint32_t seed = 1;
    CHECK(qraiAddRandGauss_Direct_8u_C3IR(picture, picture.step, picture.size, 0, deviation, &seed));
    return picture;
}

static Picture warmer(const Picture& in)
{
    const uint8_t factors[] = {179, 128, 77};  // in 128ths, by the scale factor
    Picture out;
    CHECK(qraiMulC_8u_C3RSfs(in, in.step, factors, out, out.step, size, 7));
    return out;
}

// The factor of -4 multiplies by 16, which spreads the roots over the whole range: 64 gives 8 * 16
// = 128, and 255 about 255.
static Picture roots(const Picture& in)
{
    Picture out;
    CHECK(qraiSqrt_8u_C3RSfs(in, in.step, out, out.step, size, -4));
    return out;
}

static Picture differences(const Picture& in)
{
    Picture out;
    // Starting at (2, 2), the second source has two columns and rows fewer, so the size is cut to
    // keep both within the picture.
    CHECK(qraiSub_8u_C3RSfs(in, in.step, in.at(2, 2), in.step, out, out.step, {width - 2, height - 2}, -2));
    return out;
}

static Picture flipped(const Picture& in)
{
    // Blue keeps its top bit: 200 is 0xC8 and becomes 0xB7, or 183.
    const uint8_t bits[] = {0xFF, 0x00, 0x7F};
    Picture out;
    CHECK(qraiXorC_8u_C3R(in, in.step, bits, out, out.step, size));
    return out;
}

using Layer = Image<uint8_t, 4>;

/// A disc of coloured glass, which is thicker toward its rim.
static Layer glass(ImagePoint centre, const uint8_t (&colour)[3])
{
    constexpr double radius = 88;
    Layer layer;
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            const double distance = std::hypot(x - centre.x, y - centre.y);
            // Softens the rim over one pixel: 1 up to a distance of 87, 0.5 at 87.5 and 0 from 88
            // on.
            const double covered = std::clamp(radius - distance, 0.0, 1.0);
            std::copy_n(colour, 3, layer.at(x, y));
            // The alpha rises from 90 at the centre to 240 near the rim. Beyond the rim the power
            // grows without limit, but covered is 0 there, so the value still fits a byte.
            layer.at(x, y)[3] = uint8_t(covered * (90 + 150 * std::pow(distance / radius, 6)));
        }
    return layer;
}

// The copy to AC4 leaves alpha alone, so it must be filled first. Each disc is then laid over the
// result so far, and the last in the list ends on top.
static Picture composed(const Picture& in)
{
    Layer all;
    std::ranges::fill(all.elements, 255);  // opaque
    CHECK(qraiCopy_8u_C3AC4R(in, in.step, all, all.step, size));
    for (const Layer& layer : {glass({140, 108}, {0, 220, 255}), glass({244, 108}, {255, 0, 170}), glass({192, 186}, {255, 235, 0})})
        CHECK(qraiAlphaComp_8u_AC4R(layer, layer.step, all, all.step, all, all.step, size, AlphaOpOver));
    Picture out;
    CHECK(qraiCopy_8u_AC4C3R(all, all.step, out, out.step, size));
    return out;
}

const Row arithRow{
    "Arithmetic, logic and compositing",
    {
        {"qraiMulC_8u_C3RSfs", "a factor for each channel: 1.4, 1 and 0.6", warmer},
        {"qraiSqrt_8u_C3RSfs", "square roots, times 16: light in the shadows", roots},
        {"qraiSub_8u_C3RSfs", "the picture less itself, two pixels aside, times 4", differences},
        {"qraiXorC_8u_C3R", "all bits of red flipped, and seven of blue", flipped},
        {"qraiAlphaComp_8u_AC4R", "three discs of glass, one over the other", composed},
    },
};
