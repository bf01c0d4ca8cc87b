/// Vectors of sixteen bytes, for code that moves elements to other places. What computes on elements needs none of this:
/// a plain loop becomes vector code by itself.
#pragma once

#include <cstdint>
#include <cstring>
#include <utility>

namespace qrai {

using Bytes [[gnu::vector_size(16)]] = uint8_t;

inline Bytes load(const void* from)
{
    Bytes bytes;
    std::memcpy(&bytes, from, sizeof bytes);
    return bytes;
}
inline void store(void* to, Bytes bytes) { std::memcpy(to, &bytes, sizeof bytes); }

/// Words of some bytes taken by turns from the first and from the second vector: from their lower halves (0) or their
/// upper ones (1).
template <int wordBytes, int half> Bytes interleave(Bytes first, Bytes second)
{
    return [=]<int... i>(std::integer_sequence<int, i...>)
    {
        return __builtin_shufflevector(first, second,
                                       (8 * half + i / (2 * wordBytes) * wordBytes + i % wordBytes + i / wordBytes % 2 * 16)...);
    }
    (std::make_integer_sequence<int, 16>{});
}

/// Whether the processor has an instruction for pick().
#ifdef __SSSE3__
inline constexpr bool picksFast = true;
#else
inline constexpr bool picksFast = false;
#endif

/// For each place the byte of the vector at that place; 0 for places from 128 on.
inline Bytes pick(Bytes from, Bytes places)
{
#ifdef __SSSE3__
    using Chars [[gnu::vector_size(16)]] = char;
    return reinterpret_cast<Bytes>(__builtin_ia32_pshufb128(reinterpret_cast<Chars>(from), reinterpret_cast<Chars>(places)));
#else
    Bytes picked;
    for (int i = 0; i < 16; ++i) picked[i] = places[i] < 128 ? from[places[i] % 16] : 0;
    return picked;
#endif
}

}  // namespace qrai
