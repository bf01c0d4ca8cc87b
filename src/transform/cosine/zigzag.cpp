/// The zigzag order of the coefficients of an 8 x 8 block.
#include <qrai/transform/dct8x8.h>

#include "core/entry.hpp"
#include "core/vector.hpp"

#include <array>

namespace qrai {
namespace {

/// For each element of a destination, the place in the source that it comes from.
using Places = std::array<int, 64>;

/// The diagonals one after the other, from frequency 0 on: the odd ones downward, the even ones upward.
constexpr Places toZigzag = [] {
    Places places{};
    int next = 0;
    for (int diagonal = 0; diagonal < 15; ++diagonal)
        for (int i = std::max(0, diagonal - 7); i <= std::min(diagonal, 7); ++i) {
            const int row = diagonal % 2 ? i : diagonal - i;
            places[next++] = 8 * row + (diagonal - row);
        }
    return places;
}();

constexpr Places fromZigzag = [] {
    Places places{};
    for (int i = 0; i < 64; ++i) places[toZigzag[i]] = i;
    return places;
}();

using Rows = std::array<SixteenBytes, 8>;

/// What pick() needs to bring the elements that row `from` of the source gives to row `to` into their places.
constexpr std::array<uint8_t, 16> picksOf(const Places& places, int to, int from)
{
    constexpr int nothing = 128;
    std::array<uint8_t, 16> picks{};
    for (int byte = 0; byte < 16; ++byte) {
        const int place = places[8 * to + byte / 2];
        picks[byte] = static_cast<uint8_t>(place / 8 == from ? place % 8 * 2 + byte % 2 : nothing);
    }
    return picks;
}

template <const Places& places, int to, int from> QRAI_INLINE SixteenBytes share(const Rows& src)
{
    static constexpr std::array<uint8_t, 16> picks = picksOf(places, to, from);
    if constexpr (std::none_of(&places[8 * to], &places[8 * to] + 8, [](int place) { return place / 8 == from; })) return SixteenBytes{};
    else return pick(src[from], load<SixteenBytes>(&picks));
}

template <const Places& places> StatusCode reorder(const int16_t* src, int16_t* dst)
{
    if (StatusCode bad = nullPointer(src, dst)) return bad;
    if constexpr (picksFast) {
        // A row is the sum of the shares that the rows of the source have in it.
        Rows rows;
        for (int i = 0; i < 8; ++i) rows[i] = load<SixteenBytes>(src + 8 * i);
        unrolled<8>([&](auto to) { store(dst + 8 * to, spread<8>([&](auto... from) { return (share<places, to, from>(rows) | ...); })); });
    } else {
        for (int i = 0; i < 64; ++i) dst[i] = src[places[i]];
    }
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

QRAI_ENTRY qraiZigzagFwd8x8_16s_C1(const int16_t* pSrc, int16_t* pDst) { return reorder<toZigzag>(pSrc, pDst); }
QRAI_ENTRY qraiZigzagInv8x8_16s_C1(const int16_t* pSrc, int16_t* pDst) { return reorder<fromZigzag>(pSrc, pDst); }
