#include "core/lookup.hpp"

#include <cstring>

namespace qrai {

void lookUp(ptrdiff_t count, uint8_t* dst, const uint8_t* src, const uint8_t* table)
{
    ptrdiff_t i = 0;
#ifdef __AVX2__
    // One instruction looks up 32 bytes at once, but in a table of only 16 entries, of which it takes the one at place % 16,
    // or 0 for places from 128 on. So the places go down by 16 at a time, until they are below 0, and the differences of
    // entries 16 apart add up to the entry. One byte after the other takes two to three times as long.
    using Bytes [[gnu::vector_size(32)]] = uint8_t;
    using Chars [[gnu::vector_size(32)]] = char;
    using Words [[gnu::vector_size(32)]] = uint64_t;
    const auto pick = [](Bytes from, Bytes places) {
        return reinterpret_cast<Bytes>(__builtin_ia32_pshufb256(reinterpret_cast<Chars>(from), reinterpret_cast<Chars>(places)));
    };

    Bytes differences[16], before = {};
    for (int k = 0; k < 16; ++k) {
        uint64_t half[2];
        std::memcpy(half, table + 16 * k, sizeof half);
        const auto entries = reinterpret_cast<Bytes>(Words{half[0], half[1], half[0], half[1]});
        differences[k] = k % 8 ? entries ^ before : entries;
        before = entries;
    }
    for (; i + 32 <= count; i += 32) {
        Bytes bytes;
        std::memcpy(&bytes, src + i, sizeof bytes);
        Bytes places = bytes & 127, lower = {}, upper = {};  // entries of either half of the table
#pragma GCC unroll 8
        for (int k = 0; k < 8; ++k, places -= 16) {
            lower ^= pick(differences[k], places);
            upper ^= pick(differences[8 + k], places);
        }
        const Bytes entries = bytes < 128 ? lower : upper;
        std::memcpy(dst + i, &entries, sizeof entries);
    }
#endif
#pragma GCC unroll 8
    for (; i < count; ++i) dst[i] = table[src[i]];
}

}  // namespace qrai
