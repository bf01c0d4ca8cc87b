/// Rows turned into columns, and columns into lines.
#include "resize/passes/columns.hpp"

namespace qrai::resize {
namespace {

using Words = Vector<uint64_t>;

/// Element i of the word in each lane.
template <class T, int i> QRAI_INLINE Doubles elementOf(Words words)
{
    if constexpr (std::is_same_v<T, double>) {
        return Doubles(words);
    } else if constexpr (std::is_same_v<T, float>) {
        // A word holds two floats, so float i of row lane sits at 2 * lane + i; widening to double
        // is exact.
        return convertLanes<double>(shuffle<doubleLanes>(Floats(words), [](int lane) { return 2 * lane + i; }));
    } else {
        // An unsigned integer in the last bits of 2^52 is added to it. A signed one is counted from its lowest value.
        constexpr int bits = 8 * sizeof(T);
        // The byte 200 gives the bits of 2^52 + 200, and taking 2^52 away leaves 200. As a signed
        // byte it is -56: the flipped sign bit makes it 72, and 72 - 128 = -56.
        constexpr uint64_t twoTo52 = 0x4330000000000000, sign = std::is_signed_v<T> ? 1 << (bits - 1) : 0;
        return Doubles((words >> (i * bits) & lowestBits(bits)) ^ (twoTo52 | sign)) - (0x1p52 + sign);
    }
}

}  // namespace

template <class T> [[gnu::flatten]] void turnIntoColumns(Doubles* columns, const T* const* sources, int count)
{
    constexpr int inWord = sizeof(uint64_t) / sizeof(T);
    const T* rows[doubleLanes];
    std::copy_n(sources, doubleLanes, rows);
    // A whole word would reach past the end of so short a row.
    if (count < inWord) {
        for (int i = 0; i < count; ++i) columns[i] = spread<doubleLanes>([&](auto... r) { return Doubles{double(rows[r][i])...}; });
        return;
    }
    for (ptrdiff_t next = 0; next < count; next += inWord) {
        // The last word is moved back to end at count. With 10 bytes the words start at 0 and 2,
        // and columns 2 to 7 are written twice with the same values.
        const ptrdiff_t first = std::min<ptrdiff_t>(next, count - inWord);
        const Words words = spread<doubleLanes>([&](auto... r) { return Words{load<uint64_t>(rows[r] + first)...}; });
        unrolled<inWord>([&](auto i) { columns[first + i] = elementOf<T, i>(words); });
    }
}

[[gnu::flatten]] void Lines::turn(int samples) const
{
    const Lines lines = *this;
    const int vectors = vectorsInLine(samples);
    // Squares are turned whole, so unset columns would leave stray values behind the last sample
    // of each line.
    for (int padding = samples; padding < vectors * doubleLanes; ++padding) lines.column(padding) = Doubles{};
    // Square i holds the columns from i * doubleLanes on, one in each line, so it can be turned in
    // place.
    for (int i = 0; i * doubleLanes < samples; ++i) {
        Doubles square[doubleLanes];
        unrolled<doubleLanes>([&](int r) { square[r] = lines.line(r)[i]; });
        transposeLanes(square);
        unrolled<doubleLanes>([&](int r) { lines.line(r)[i] = square[r]; });
    }
}

#define INSTANTIATE(T) template void turnIntoColumns(Doubles*, const T* const*, int);
FOR_ALL_TYPES(INSTANTIATE)

}  // namespace qrai::resize
