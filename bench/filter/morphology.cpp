/*
 * Times dilation and maximum filters on bytes and floats. Fixed 3 x 3 windows start at inside(1);
 * the others have the anchor {0, 0} and reach into the padding to the right and below. A disc from
 * discOf serves as the mask of arbitrary shape.
 */
#include "bench.hpp"

#include <cmath>

using namespace bench;

static std::vector<uint8_t> discOf(int across)
{
    std::vector<uint8_t> mask(across * across);
    for (int y = 0; y < across; ++y) {
        // Half the chord of a circle in row y. For 15 across, row 0 gives 0 and sets one cell, row
        // 1 gives sqrt(13), rounded to 4, and sets 9, and row 7 sets all 15. It never exceeds
        // (across - 1) / 2, so no run leaves its row.
        const int half = int(std::lround(std::sqrt(y * (across - 1 - y))));
        std::fill_n(&mask[y * across + across / 2 - half], 2 * half + 1, 1);
    }
    return mask;
}

static const Group group([] {
    Padded<uint8_t> a;
    Picture<uint8_t> d;
    Padded<float> f, f4(4);
    Picture<float> g, g4(4);
    const std::vector<uint8_t> disc = discOf(15);

    run("Dilate3x3_8u_C1R", byLevel(2.6, 2.3), plainCopy, [&] { qraiDilate3x3_8u_C1R(a.inside(1), a.step, d, d.step, size); });
    for (const auto& [side, target] : {std::pair(7, 0.0), {15, 5.5}, {63, 7.0}})
        run(named("FilterMax_8u_C1R", {side, side}), target, plainCopy, [&, side = side] {
            qraiFilterMax_8u_C1R(a, a.step, d, d.step, size, {side, side}, {0, 0});
        });
    run("Dilate_8u_C1R disc 15", byLevel(13, 12), plainCopy, [&] {
        qraiDilate_8u_C1R(a, a.step, d, d.step, size, disc.data(), {15, 15}, {0, 0});
    });
    // Works in place, so every call changes a further. Rows that need the original noise must come
    // before this one.
    run("Dilate3x3_8u_C1IR", 0, plainCopy, [&] { qraiDilate3x3_8u_C1IR(a.inside(1), a.step, size); });

    run("Dilate3x3_32f_C1R", 0, plainCopy, [&] { qraiDilate3x3_32f_C1R(f.inside(1), f.step, g, g.step, size); });
    run("Dilate_32f_C1R disc 15", 0, plainCopy, [&] { qraiDilate_32f_C1R(f, f.step, g, g.step, size, disc.data(), {15, 15}, {0, 0}); });
    run("FilterMax_32f_C1R 15 x 15", 0, plainCopy, [&] { qraiFilterMax_32f_C1R(f, f.step, g, g.step, size, {15, 15}, {0, 0}); });
    run("FilterMax_32f_C4R 15 x 15", 0, plainCopy, [&] { qraiFilterMax_32f_C4R(f4, f4.step, g4, g4.step, size, {15, 15}, {0, 0}); });

    // Floats whose order matters: missing data, and zeros of both signs.
    Padded<float> gaps, zeros;
    for (std::size_t i = 0; i < gaps.pixels.size(); i += 101) gaps.pixels[i] = NAN;
    // Keeps only the sign: 1000 becomes -0, 40000 becomes +0. The two compare equal, so a maximum
    // cannot tell them apart by order.
    for (float& pixel : zeros.pixels) pixel = std::copysign(0.0f, pixel - 32768);
    run("Dilate_32f_C1R disc 15, 1 % NaN", 0, plainCopy, [&] {
        qraiDilate_32f_C1R(gaps, gaps.step, g, g.step, size, disc.data(), {15, 15}, {0, 0});
    });
    run("FilterMax_32f_C1R 15 x 15, only zeros", 0, plainCopy, [&] {
        qraiFilterMax_32f_C1R(zeros, zeros.step, g, g.step, size, {15, 15}, {0, 0});
    });
});
