/// Exchange of rows and columns.
#include <qrai/exchange/transpose.h>

#include "core/entry.hpp"
#include "core/vector.hpp"
#include "exchange/transpose.hpp"

#include <algorithm>

namespace qrai {
namespace {

// A vector holds the pixels as words. Those of three channels get room for a fourth one, so that it holds four pixels of
// three bytes, two of six, or one of twelve, and 4 of its 16 bytes are of no use.

template <int bytes> inline constexpr bool isPadded = bytes % 3 == 0;
template <int bytes> inline constexpr int wordBytes = isPadded<bytes> ? bytes / 3 * 4 : bytes;

template <int bytes> SixteenBytes loadWords(const PixelOf<bytes>* pixels)
{
    if constexpr (bytes == 3) return pick(load<SixteenBytes>(pixels), SixteenBytes{0, 1, 2, 0, 3, 4, 5, 0, 6, 7, 8, 0, 9, 10, 11, 0});
    else if constexpr (bytes == 6) return pick(load<SixteenBytes>(pixels), SixteenBytes{0, 1, 2, 3, 4, 5, 0, 0, 6, 7, 8, 9, 10, 11, 0, 0});
    else return load<SixteenBytes>(pixels);
}

template <int bytes> void storeWords(PixelOf<bytes>* pixels, SixteenBytes words)
{
    if constexpr (bytes == 3) words = pick(words, SixteenBytes{0, 1, 2, 4, 5, 6, 8, 9, 10, 12, 13, 14});
    else if constexpr (bytes == 6) words = pick(words, SixteenBytes{0, 1, 2, 3, 4, 5, 8, 9, 10, 11, 12, 13});
    store(pixels, words);
}

/// Transposes a square with as many pixels a side as a vector holds words.
template <int bytes> void transposeSquare(Image<const PixelOf<bytes>> src, Image<PixelOf<bytes>> dst)
{
    constexpr int word = wordBytes<bytes>, side = 16 / word;
    SixteenBytes rows[side], mixed[side];
    for (int i = 0; i < side; ++i) rows[i] = loadWords(src.row(i));
    // Interleaving the upper half of the rows with the lower one, as often as the side can be halved, turns them into columns.
    for (int halved = side; halved > 1; halved /= 2) {
        for (int i = 0; i < side / 2; ++i) {
            mixed[2 * i] = interleave<word, 0>(rows[i], rows[i + side / 2]);
            mixed[2 * i + 1] = interleave<word, 1>(rows[i], rows[i + side / 2]);
        }
        for (int i = 0; i < side; ++i) rows[i] = mixed[i];
    }
    for (int i = 0; i < side; ++i) storeWords(dst.row(i), rows[i]);
}

template <int bytes> StatusCode transposeInPlace(Image<PixelOf<bytes>> image, RoiSize size)
{
    if (StatusCode bad = firstOf(nullPointer(image), badSize(size), onlyIf(size.width != size.height, StatusBadSize))) return bad;
    // Each tile above the diagonal changes places with the one below it.
    constexpr ptrdiff_t side = bytes > 4 ? 32 : bytes > 1 ? 64 : 128;
    PixelOf<bytes> buffer[side * side];
    const Image<PixelOf<bytes>> aside{buffer, sizeof buffer / side};
    for (ptrdiff_t y = 0; y < size.height; y += side)
        for (ptrdiff_t x = y; x < size.width; x += side) {
            const ptrdiff_t width = std::min(side, size.width - x), height = std::min(side, size.height - y);
            const Image<PixelOf<bytes>> above{image.row(y) + x, image.step}, below{image.row(x) + y, image.step};
            transposePixels<bytes>(width, height, aside, above);
            if (x != y) transposePixels<bytes>(height, width, above, below);
            for (ptrdiff_t row = 0; row < width; ++row) std::copy_n(aside.row(row), height, below.row(row));
        }
    return StatusOk;
}

template <int bytes> StatusCode transpose(Image<const PixelOf<bytes>> src, Image<PixelOf<bytes>> dst, RoiSize srcSize)
{
    if (src.data == dst.data && src.step == dst.step) return transposeInPlace(dst, srcSize);
    if (StatusCode bad = firstOf(nullPointer(src, dst), badSize(srcSize))) return bad;
    transposePixels(srcSize.width, srcSize.height, dst, src);
    return StatusOk;
}

}  // namespace

template <int bytes> void transposePixels(ptrdiff_t width, ptrdiff_t height, Image<PixelOf<bytes>> dst, Image<const PixelOf<bytes>> src)
{
    constexpr ptrdiff_t side = 16 / wordBytes<bytes>;
    // The last 4 bytes of a vector of padded pixels belong to those behind them, which must exist and be written later.
    constexpr ptrdiff_t behind = isPadded<bytes> ? (4 + bytes - 1) / bytes : 0;
    const ptrdiff_t columns = width - behind, rows = height - behind;
    const bool inSquares = (picksFast || !isPadded<bytes>)&&columns >= side && rows >= side;
    // A band of rows is narrow enough for the nearest caches to hold what a column of squares reads, and high enough to write
    // the rows of dst in long runs.
    constexpr ptrdiff_t band = 512 / (side * bytes) * side;
    if (inSquares)
        for (ptrdiff_t top = 0; top < rows; top += band)
            for (ptrdiff_t column = 0; column < columns; column += side)
                for (ptrdiff_t row = top; row < std::min(top + band, rows); row += side) {
                    // The last squares overlap those before them.
                    const ptrdiff_t x = std::min(column, columns - side), y = std::min(row, rows - side);
                    transposeSquare<bytes>({src.row(y) + x, src.step}, {dst.row(x) + y, dst.step});
                }
    for (ptrdiff_t y = 0; y < height; ++y)
        for (ptrdiff_t x = inSquares && y < rows ? columns : 0; x < width; ++x) dst.row(x)[y] = src.row(y)[x];
}
template void transposePixels(ptrdiff_t, ptrdiff_t, Image<PixelOf<1>>, Image<const PixelOf<1>>);
template void transposePixels(ptrdiff_t, ptrdiff_t, Image<PixelOf<2>>, Image<const PixelOf<2>>);
template void transposePixels(ptrdiff_t, ptrdiff_t, Image<PixelOf<3>>, Image<const PixelOf<3>>);
template void transposePixels(ptrdiff_t, ptrdiff_t, Image<PixelOf<4>>, Image<const PixelOf<4>>);
template void transposePixels(ptrdiff_t, ptrdiff_t, Image<PixelOf<6>>, Image<const PixelOf<6>>);
template void transposePixels(ptrdiff_t, ptrdiff_t, Image<PixelOf<8>>, Image<const PixelOf<8>>);
template void transposePixels(ptrdiff_t, ptrdiff_t, Image<PixelOf<12>>, Image<const PixelOf<12>>);
template void transposePixels(ptrdiff_t, ptrdiff_t, Image<PixelOf<16>>, Image<const PixelOf<16>>);

}  // namespace qrai

using namespace qrai;

#define TRANSPOSE(tag, layout) \
    QRAI_ENTRY qraiTranspose_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize srcSize) \
    { \
        return transpose(pixelsOf<layout>(pSrc, srcStep), pixelsOf<layout>(pDst, dstStep), srcSize); \
    } \
    QRAI_ENTRY qraiTranspose_##tag##_##layout##IR(t_##tag* pSrcDst, int srcDstStep, RoiSize size) \
    { \
        return transposeInPlace(pixelsOf<layout>(pSrcDst, srcDstStep), size); \
    }

C1_C3_C4(TRANSPOSE, 8u)
C1_C3_C4(TRANSPOSE, 16u)
C1_C3_C4(TRANSPOSE, 16s)
C1_C3_C4(TRANSPOSE, 32s)
C1_C3_C4(TRANSPOSE, 32f)
