/// Sums over a window of one row or one column, in a region whose neighbourhood lies in memory.
#include <qrai/filter/window_sums.h>

#include "core/entry.hpp"
#include "core/memory.hpp"
#include "core/sliding.hpp"
#include "filter/checks.hpp"
#include "filter/mask.hpp"

namespace qrai {
namespace {

// Writes, for each element of a region, the sum of the source elements under a window of one row
// or one column, as float. Each entry function hands its arguments to a checking function, which
// reports the first failure or goes on to the sums. Row windows are summed within one source row
// at a time, in an integer or a double by the length of the window. Column windows keep a row of
// float sums in scratch memory from one destination row to the next, so rows must be taken from
// the top down.
template <class Sum, class T> void sumRows(const SlidingWindows& windows, Image<float> dst, Image<const T> corner)
{
    withElements(windows.layout, [&](auto elements) {
        for (ptrdiff_t y = 0; y < windows.roi.height; ++y) {
            const auto term = [row = corner.row(y)]<class V>(ptrdiff_t i, V) { return loadAs<V>(row + i); };
            SumsAlong<Sum, elements, decltype(term)> along(windows.reach(), term);
            along.next(windows.inRow(), [to = dst.row(y)](ptrdiff_t i, auto sums) { store(to + i, convertLanes<float>(sums)); });
        }
    });
}

/// Only 16u images have their size checked.
template <class T> StatusCode sumWindowRow(Layout layout, Image<const T> src, Image<float> dst, RoiSize roi, int length, int anchor)
{
    const RoiSize mask{length, 1};
    if (StatusCode bad = firstOf(nullPointer(src, dst), onlyIf(std::is_same_v<T, uint16_t>, badSize(roi)), badMaskSize(mask),
                                 badAnchor(mask, {anchor, 0})))
        return bad;
    // Reached with an empty region only by types other than 16u, and only once pointers, mask and
    // anchor have passed.
    if (badSize(roi)) return StatusOk;
    const Image<const T> corner = fromFirstWindow(layout, src, {anchor, 0});
    // The bound is 2147483647 / 65535 = 32768. That many pixels of 65535 add up to 2147450880,
    // which an int32_t holds; one more would overflow it.
    if (length <= highest<int32_t> / highest<uint16_t>) sumRows<int32_t>({layout, roi, mask}, dst, corner);
    else sumRows<double>({layout, roi, mask}, dst, corner);
    return StatusOk;
}

/// Only C3 images of 16 bits have their size checked. For the others a width below 1 is one for which there is no memory.
template <class T> StatusCode sumWindowColumn(Layout layout, Image<const T> src, Image<float> dst, RoiSize roi, int length, int anchor)
{
    const RoiSize mask{1, length};
    if (StatusCode bad = firstOf(onlyIf(layout == C3 && sizeof(T) == 2, badSize(roi)), nullPointer(src, dst), badMaskSize(mask),
                                 badAnchor(mask, {0, anchor}), onlyIf(roi.width < 1, StatusNoMemory)))
        return bad;
    const Scratch<float> sums = scratch<float>(Size(roi.width) * layout.elements);
    if (!sums) return StatusNoMemory;
    ColumnSums columns{{layout, layout.rowLength(roi.width), sums.get(), nullptr}};
    // Row j counts from the top of the first window: with length 5 and anchor 2, j = 0 is source
    // row -2 and j = 4 is source row 2.
    const auto rows = [&](ptrdiff_t j) { return src.row(j - anchor); };
    for (ptrdiff_t y = 0; y < roi.height; ++y) {
        slideColumns<T>(columns, length, y, rows);
        copyPixels(layout, dst.row(y), columns.sums, roi.width);
    }
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define SUM_WINDOW(line, tag, layout) \
    QRAI_ENTRY qraiSumWindow##line##_##tag##32f_##layout##R(const t_##tag* pSrc, int srcStep, float* pDst, int dstStep, RoiSize roiSize, \
                                                            int maskSize, int anchor) \
    { \
        return sumWindow##line<t_##tag>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize, maskSize, anchor); \
    }

C1_C3_C4(SUM_WINDOW, Row, 8u)
C1_C3_C4(SUM_WINDOW, Row, 16u)
C1_C3_C4(SUM_WINDOW, Row, 16s)
C1_C3_C4(SUM_WINDOW, Column, 8u)
C1_C3_C4(SUM_WINDOW, Column, 16u)
C1_C3_C4(SUM_WINDOW, Column, 16s)
