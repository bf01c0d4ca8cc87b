#include "core/lookup.hpp"

#include "core/vector.hpp"

namespace qrai {

void lookUp(ptrdiff_t count, uint8_t* dst, const uint8_t* src, const uint8_t* table)
{
    ptrdiff_t i = 0;
    if constexpr (vectorBytes >= 32) {
        // pick() looks up a whole vector at once, but in a table of only 16 entries, of which it takes the one at place % 16,
        // or 0 for places from 128 on. So the places go down by 16 at a time, until they are below 0, and the differences of
        // entries 16 apart add up to the entry. One byte after the other takes two to three times as long.
        using Bytes = Vector<uint8_t>;
        Bytes differences[16], before{};
        for (int k = 0; k < 16; ++k) {
            const auto sixteen = load<Vector<uint64_t, 2>>(table + 16 * k);
            const auto entries = Bytes(shuffle<nativeLanes<uint64_t>>(sixteen, [](int i) { return i % 2; }));
            differences[k] = k % 8 ? entries ^ before : entries;
            before = entries;
        }
        for (; i + vectorBytes <= count; i += vectorBytes) {
            const Bytes bytes = load<Bytes>(src + i);
            Bytes places = bytes & 127, lower{}, upper{};  // entries of either half of the table
#pragma GCC unroll 8
            for (int k = 0; k < 8; ++k, places -= 16) {
                lower ^= pick(differences[k], places);
                upper ^= pick(differences[8 + k], places);
            }
            store(dst + i, bytes < 128 ? lower : upper);
        }
    }
#pragma GCC unroll 8
    for (; i < count; ++i) dst[i] = table[src[i]];
}

}  // namespace qrai
