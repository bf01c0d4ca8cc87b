/*
 * Times palette lookups on bytes, with the same table for each of the three channels.
 */
#include "bench.hpp"

using namespace bench;

static const Group group([] {
    Picture<uint8_t> a(1, 1), b, c(3, 1), d(3);
    // The entries after the third are zero; 256 of them cover all 8-bit indices.
    const uint8_t entries[256] = {1, 2, 3}, *palettes[3] = {entries, entries, entries};
    run("LUTPalette_8u_C1R", byLevel(8.7, 5.2), a.bytes(), [&] { qraiLUTPalette_8u_C1R(a, a.step, b, b.step, size, entries, 8); });
    run("LUTPalette_8u_C3R", 15, c.bytes(), [&] { qraiLUTPalette_8u_C3R(c, c.step, d, d.step, size, palettes, 8); });
});
