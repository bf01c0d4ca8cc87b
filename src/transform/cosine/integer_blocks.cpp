/// The 8 x 8 cosine transforms in integers. A block stays in registers from its first pixel to its last coefficient.
#include <qrai/transform/dct8x8.h>

#include "core/entry.hpp"
#include "core/vector_rows.hpp"
#include "transform/cosine/integer_passes.hpp"

namespace qrai::dct {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// Blocks. With a row in each of its vectors, a Line is all the columns of a block.
// ---------------------------------------------------------------------------------------------------------------------

using Row = Vector<int16_t, 8>;
using Block = std::array<Row, 8>;

template <class T> Image<T> dense(T* block) { return {block, 8 * sizeof(T)}; }

template <class T> QRAI_INLINE Line columnsOf(Image<const T> image)
{
    Line columns;
    for (int y = 0; y < 8; ++y) columns[y] = Lanes(loadAs<Vector<int32_t, 8>>(image.row(y)));
    return columns;
}

QRAI_INLINE Line columnsOf(const Block& block)
{
    Line columns;
    for (int y = 0; y < 8; ++y) columns[y] = Lanes(convertLanes<int32_t>(block[y]));
    return columns;
}

/// As many lanes as a register holds: beyond that, only arithmetic is fast. The lanes of a line count on from vector to vector.
using Piece = Vector<uint32_t, std::min(8, nativeLanes<uint32_t>)>;
QRAI_INLINE Piece pieceOf(const Line& line, int firstLane) { return load<Piece>(reinterpret_cast<const uint32_t*>(&line) + firstLane); }

/// Like interleave, within each sixteen bytes: processors do that fastest.
template <int word, int half, class V> QRAI_INLINE V interleaveFours(V first, V second)
{
    return shuffle(first, second, [](int i) { return i / 4 * 4 + 2 * half + i % 4 / (2 * word) + i % word + i / word % 2 * lanesIn<V>; });
}

/// The block whose row i has the low 16 bits of lane i of each vector. Vectors are paired, one in each half of a lane, which leaves
/// two squares of four by four lanes to be transposed.
QRAI_INLINE Block transposed(const Line& line)
{
    Block block;
    for (int first = 0; first < 8; first += lanesIn<Piece>) {
        Piece pairs[4];
        for (int i = 0; i < 4; ++i) pairs[i] = (pieceOf(line, 16 * i + first) & 0xffff) | pieceOf(line, 16 * i + 8 + first) << 16;
        const Piece low[2] = {interleaveFours<1, 0>(pairs[0], pairs[1]), interleaveFours<1, 0>(pairs[2], pairs[3])};
        const Piece high[2] = {interleaveFours<1, 1>(pairs[0], pairs[1]), interleaveFours<1, 1>(pairs[2], pairs[3])};
        const Piece rows[4] = {interleaveFours<2, 0>(low[0], low[1]), interleaveFours<2, 1>(low[0], low[1]),
                               interleaveFours<2, 0>(high[0], high[1]), interleaveFours<2, 1>(high[0], high[1])};
        unrolled<lanesIn<Piece> / 4>([&](auto square) {
            for (int i = 0; i < 4; ++i)
                block[first + 4 * square + i] = Row(shuffle<4>(rows[i], [](int lane) { return 4 * decltype(square)::value + lane; }));
        });
    }
    return block;
}

// ---------------------------------------------------------------------------------------------------------------------
// Forward: the rows, then the columns
// ---------------------------------------------------------------------------------------------------------------------

template <class T> StatusCode forwardBlock(Image<const T> src, int16_t* dst, int levelShift = 0)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst), badStep(src))) return bad;
    Line pixels = columnsOf(src);
    if constexpr (sizeof(T) == 1)
        for (Lanes& row : pixels) row += static_cast<uint32_t>(levelShift);

    const Line rowSpectra = forward<Pass::first>(columnsOf(transposed(pixels)));
    const Line spectrum = forward<Pass::second>(columnsOf(transposed(rowSpectra)));

    // Nothing saturates: no result of a second pass has more than 16 bits.
    const auto piece = [&](int first) { return asLanesOf<int32_t>(pieceOf(spectrum, first)); };
    for (int i = 0; i < 64; i += 2 * lanesIn<Piece>) store(dst + i, narrow<int16_t>(piece(i), piece(i + lanesIn<Piece>)));
    return StatusOk;
}

// ---------------------------------------------------------------------------------------------------------------------
// Inverse: the columns, then the rows
// ---------------------------------------------------------------------------------------------------------------------

template <auto first, auto second> QRAI_INLINE Block pixelsOf(const int16_t* coefficients)
{
    return transposed(second(columnsOf(transposed(first(columnsOf(dense(coefficients)))))));
}

/// Writes so many pixels of so many rows.
template <auto first, auto second, int side = 8> StatusCode inverseBlock(const int16_t* src, Image<int16_t> dst)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst), badStep(dst))) return bad;
    const Block pixels = pixelsOf<first, second>(src);
    for (int y = 0; y < side; ++y) store(dst.row(y), shuffle<side>(pixels[y], [](int x) { return x; }));
    return StatusOk;
}

/// adjusted(row) is what is to be saturated.
template <class Adjusted> StatusCode inverseToBytes(const int16_t* src, Image<uint8_t> dst, Adjusted adjusted)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst), badStep(dst))) return bad;
    const Block pixels = pixelsOf<inverse<Pass::first, 3>, inverse<Pass::second, 3>>(src);
    for (int y = 0; y < 8; y += 2) {
        const auto twoRows = asLanesOf<uint64_t>(narrow<uint8_t>(adjusted(pixels[y]), adjusted(pixels[y + 1])));
        store(dst.row(y), twoRows[0]);
        store(dst.row(y + 1), twoRows[1]);
    }
    return StatusOk;
}

}  // namespace
}  // namespace qrai::dct

using namespace qrai;
using namespace qrai::dct;

QRAI_ENTRY qraiDCT8x8Fwd_16s_C1R(const int16_t* pSrc, int srcStep, int16_t* pDst) { return forwardBlock<int16_t>({pSrc, srcStep}, pDst); }
QRAI_ENTRY qraiDCT8x8Fwd_16s_C1(const int16_t* pSrc, int16_t* pDst) { return forwardBlock<int16_t>(dense(pSrc), pDst); }
QRAI_ENTRY qraiDCT8x8Fwd_16s_C1I(int16_t* pSrcDst) { return forwardBlock<int16_t>(dense(pSrcDst), pSrcDst); }
QRAI_ENTRY qraiDCT8x8Fwd_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst) { return forwardBlock<uint8_t>({pSrc, srcStep}, pDst); }
QRAI_ENTRY qraiDCT8x8FwdLS_8u16s_C1R(const uint8_t* pSrc, int srcStep, int16_t* pDst, int16_t levelShift)
{
    return forwardBlock<uint8_t>({pSrc, srcStep}, pDst, levelShift);
}

#define INVERSE(name, side, ...) \
    QRAI_ENTRY qraiDCT8x8##name##_16s_C1(const int16_t* pSrc, int16_t* pDst) \
    { \
        return inverseBlock<__VA_ARGS__, side>(pSrc, {pDst, 2 * side}); \
    } \
    QRAI_ENTRY qraiDCT8x8##name##_16s_C1I(int16_t* pSrcDst) { return inverseBlock<__VA_ARGS__, side>(pSrcDst, {pSrcDst, 2 * side}); }

INVERSE(Inv, 8, inverse<Pass::first, 3>, inverse<Pass::second, 3>)
INVERSE(Inv_A10, 8, inverse<Pass::first, 2>, inverse<Pass::second, 2>)
INVERSE(Inv_2x2, 8, inverseOfTwo<Pass::first>, inverseOfTwo<Pass::second>)
INVERSE(Inv_4x4, 8, inverseOfFour<Pass::first>, inverseOfFour<Pass::second>)
INVERSE(To2x2Inv, 2, inverseToTwo<Pass::first>, inverseToTwo<Pass::second>)
INVERSE(To4x4Inv, 4, inverseToFour<Pass::first>, inverseToFour<Pass::second>)

QRAI_ENTRY qraiDCT8x8Inv_16s_C1R(const int16_t* pSrc, int16_t* pDst, int dstStep)
{
    return inverseBlock<inverse<Pass::first, 3>, inverse<Pass::second, 3>>(pSrc, {pDst, dstStep});
}

QRAI_ENTRY qraiDCT8x8Inv_16s8u_C1R(const int16_t* pSrc, uint8_t* pDst, int dstStep)
{
    return inverseToBytes(pSrc, {pDst, dstStep}, [](Row row) { return row; });
}

QRAI_ENTRY qraiDCT8x8InvLSClip_16s8u_C1R(const int16_t* pSrc, uint8_t* pDst, int dstStep, int16_t levelShift, uint8_t lowerBound,
                                         uint8_t upperBound)
{
    return inverseToBytes(pSrc, {pDst, dstStep}, [=](Row row) {
        const Row shifted = addSaturated(row, broadcast<Row>(levelShift));
        const Row lower = broadcast<Row>(lowerBound), upper = broadcast<Row>(upperBound);
        return shifted < lower ? lower : lesser(shifted, upper);
    });
}
