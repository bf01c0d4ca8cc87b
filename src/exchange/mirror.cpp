/// Images mirrored about their axes and diagonals.
#include <qrai/exchange/mirror.h>

#include "core/entry.hpp"
#include "core/rows.hpp"
#include "exchange/mirror.hpp"
#include "exchange/transpose.hpp"

namespace qrai {
namespace {

/// Exchanges the rows, or the pixels of each row, or both.
template <class T> [[gnu::noinline, gnu::noclone]] StatusCode mirror(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi, int axis)
{
    // An unknown axis sets both, which does no harm because the checks below put the axis before
    // the size.
    const bool upsideDown = axis != MirrorAxisVertical, backwards = axis != MirrorAxisHorizontal;
    // At least two rows or columns are needed only in a direction that gets mirrored: a single row
    // will do for the vertical axis. The range test relies on the three axes having consecutive
    // values.
    if (StatusCode bad =
            firstOf(nullPointer(src, dst), badSize(roi), onlyIf(axis < MirrorAxisHorizontal || axis > MirrorAxisBoth, StatusMirrorAxisBad),
                    onlyIf((upsideDown && roi.height < 2) || (backwards && roi.width < 2), StatusBadSize)))
        return bad;

    constexpr int size = sizeof(T);
    // Sizes are in bytes. The layout that keeps its alpha comes first, as it has four elements
    // too: with 16-bit elements its pixels take 8 bytes, of which 6 are moved.
    const auto reverse = layout.keepsAlpha()    ? reversePixels<4 * size, 3 * size>
                         : layout.elements == 4 ? reversePixels<4 * size>
                         : layout.elements == 3 ? reversePixels<3 * size>
                                                : reversePixels<size>;
    // Mind the order: reverse takes the source first, copyPixels the destination.
    const auto move = [=](const T* from, T* to, ptrdiff_t count) {
        if (backwards) reverse(from, to, count);
        else copyPixels(layout, to, from, count);
    };

    // Apart, each row is written once, straight from its source. With the same pointer and step
    // that would overwrite rows still to be read, so those are exchanged in pairs below.
    if (src.data != dst.data || src.step != dst.step) {
        for (ptrdiff_t y = 0; y < roi.height; ++y) move(src.row(y), dst.row(upsideDown ? roi.height - 1 - y : y), roi.width);
        return StatusOk;
    }

    // Swaps two runs of pixels, each mirrored on the way if backwards. Then blocks from the left
    // of the first belong to blocks from the right of the second: of 10000 single bytes, the first
    // 8192 go with those from 1808 on, and the last 1808 with those from 0.
    const auto exchange = [=](T* first, T* second, ptrdiff_t count) {
        T block[8192 / size];  // large enough for most rows: short runs through both rows would be slow
        // Whole pixels only: 2730 for three channels of 8 bits.
        const ptrdiff_t length = sizeof block / size / layout.elements;
        for (ptrdiff_t x = 0; x < count; x += length) {
            const ptrdiff_t n = std::min(length, count - x);
            T* const here = first + x * layout.elements;
            T* const there = second + (backwards ? count - x - n : x) * layout.elements;
            // Has to come first, since the next move overwrites these pixels.
            std::copy_n(here, n * layout.elements, block);
            move(there, here, n);
            move(block, there, n);
        }
    };
    // With five rows, two pairs are exchanged and the middle row is left; without upsideDown every
    // row is left. In a row of five pixels half is 2, so pixels 0 and 1 swap with 4 and 3, and
    // pixel 2 stays. When not backwards, half is 0 and the rows left over don't change.
    const ptrdiff_t pairs = upsideDown ? roi.height / 2 : 0, half = backwards ? roi.width / 2 : 0;
    for (ptrdiff_t y = 0; y < pairs; ++y) exchange(dst.row(y), dst.row(roi.height - 1 - y), roi.width);
    // Rows without a partner are mirrored in themselves.
    for (ptrdiff_t y = pairs; y < roi.height - pairs; ++y) exchange(dst.row(y), dst.row(y) + (roi.width - half) * layout.elements, half);
    return StatusOk;
}

/// Whether two images have a byte in common. Their steps are positive.
template <class T> bool overlap(Image<const T> a, RoiSize aSize, Image<const T> b, RoiSize bSize)
{
    const ptrdiff_t aBytes = aSize.width * ptrdiff_t{sizeof(T)}, bBytes = bSize.width * ptrdiff_t{sizeof(T)};
    for (ptrdiff_t y = 0; y < aSize.height; ++y) {
        // Of the rows of b that begin before the end of this row of a, the last one reaches farthest.
        const auto end = static_cast<ptrdiff_t>(reinterpret_cast<uintptr_t>(a.row(y)) - reinterpret_cast<uintptr_t>(b.data)) + aBytes;
        // Say b has steps of 100 and rows of 10 bytes. A row of a over bytes 205 to 214 has end
        // 215, which picks row 2 of b; that ends at 210, beyond 205, so they overlap. Without end
        // > 0, a row that ends where b begins would be compared with row 0, as -1 / 100 is 0.
        if (end > 0 && std::min((end - 1) / b.step, ptrdiff_t{bSize.height - 1}) * b.step + bBytes > end - aBytes) return true;
    }
    // Gaps between rows don't count: two images side by side in one buffer are apart.
    return false;
}

/// One-channel images can also be mirrored about their diagonals.
template <class T> StatusCode mirrorAnyAxis(Image<const T> src, Image<T> dst, RoiSize roi, int axis)
{
    if (axis != MirrorAxisMainDiagonal && axis != MirrorAxisOtherDiagonal) return mirror(C1, src, dst, roi, axis);
    // The size given is the destination's. One of 3 by 2 pixels is made from a source of 2 by 3.
    const RoiSize srcSize{roi.height, roi.width};
    const bool splitsElements = src.step % ptrdiff_t{sizeof(T)} || dst.step % ptrdiff_t{sizeof(T)};
    if (StatusCode bad = firstOf(nullPointer(src, dst), badStep(src, dst), onlyIf(splitsElements, StatusBadStep), badSize(roi))) return bad;
    // Comes after the checks because overlap divides by a step and needs positive ones.
    // Transposing would overwrite pixels before they are read if the images shared memory.
    if (overlap<T>(src, srcSize, dst, roi)) return StatusModeUnsupported;
    if (axis == MirrorAxisOtherDiagonal) {
        // The same with both images upside down.
        src = {src.row(srcSize.height - 1), -src.step};
        // Row 0 is now the last one and the step leads upwards. The transposition then takes the
        // source's top left pixel to the destination's bottom right, and leaves the top right one
        // in its corner.
        dst = {dst.row(roi.height - 1), -dst.step};
    }
    transposePixels(srcSize.width, srcSize.height, pixelsOf<C1>(dst.data, dst.step), pixelsOf<C1>(src.data, src.step));
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

// The conversion to a const image is written out because template deduction wouldn't do it. Equal
// pointers and steps lead mirror to its exchanges.
#define IN_PLACE(tag, layout) \
    QRAI_ENTRY qraiMirror_##tag##_##layout##IR(t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize, int axis) \
    { \
        const auto image = wordsOf(pSrcDst, srcDstStep); \
        return mirror(layout, Image<const Word<t_##tag>>(image), image, roiSize, axis); \
    }
#define APART(tag, layout) \
    QRAI_ENTRY qraiMirror_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize, int axis) \
    { \
        return mirror(layout, wordsOf(pSrc, srcStep), wordsOf(pDst, dstStep), roiSize, axis); \
    }

// Only the one-channel form with a separate destination goes through mirrorAnyAxis; the others
// call mirror directly and have no diagonals.
#define ALL_LAYOUTS(tag) \
    QRAI_ENTRY qraiMirror_##tag##_C1R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize, int axis) \
    { \
        return mirrorAnyAxis(wordsOf(pSrc, srcStep), wordsOf(pDst, dstStep), roiSize, axis); \
    } \
    APART(tag, C3) APART(tag, C4) APART(tag, AC4) C1_C3_C4_AC4(IN_PLACE, tag)

ALL_LAYOUTS(8u)
ALL_LAYOUTS(16u)
ALL_LAYOUTS(16s)
ALL_LAYOUTS(32s)
ALL_LAYOUTS(32f)
