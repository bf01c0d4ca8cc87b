/// Box filters of a region whose neighbourhood lies in memory.
#include <qrai/filter/box.h>

#include "core/entry.hpp"
#include "filter/box/means.hpp"
#include "filter/checks.hpp"
#include "filter/mask.hpp"

#include <functional>

namespace qrai {
namespace {

/// Some usual masks have an arithmetic of their own and need no memory, unless the filter works in place.
template <class T> bool isSpecial(const SlidingWindows& windows, bool inPlace)
{
    const auto is = [&](Layout layout, int size) {
        return windows.layout == layout && windows.mask.width == size && windows.mask.height == size;
    };
    // In place, the special forms would read pixels they had already replaced: windows reach into
    // the rows and columns next to them, and a strip needs columns that the strip before it has
    // written.
    if (inPlace || std::is_same_v<T, uint16_t>) return false;
    // So 7 x 7 in C1 is special for 8u, 16s and 32f, the smaller masks for 8u alone.
    return is(C1, 7) || (std::is_same_v<T, uint8_t> && (is(C1, 5) || is(C3, 3) || is(C3, 5)));
}

/// Callers rely on each of these to the bit.
template <class T> Averaging averagingOf(const SlidingWindows& windows, bool special)
{
    const double factor = reciprocalOfArea(windows);
    if constexpr (std::is_same_v<T, uint8_t>) {
        // The tiny offset makes wholeMean round down, except just below a whole number: 6.999995
        // becomes 7.
        if (windows.area() > largestFixedArea) return {.factor = factor, .offset = 9e-6f, .sums = Averaging::inFloat};
        // These round to nearest. With 5 x 5, a sum of 62 gives 2.48 and thus 2, while 63 gives
        // 2.52 and thus 3.
        if (special && windows.mask.width > 3) return {.factor = factor, .offset = 0.5};
        return {.factor = factor, .inFixedPoint = true};
    } else if constexpr (std::is_same_v<T, uint16_t>) {
        // The excess over 1/2 lifts an exact half that the product misses by a little, so that it
        // still goes up.
        return {.factor = factor, .offset = 0.5000001};
    } else if constexpr (std::is_same_v<T, int16_t>) {
        if (special) return {.factor = factor};
        // The bias goes into the sums and wholeMean takes it off again. C4 moves to float sums
        // only where the area could take them beyond 2^24; the other layouts stay exact, in
        // int32_t or, for larger areas, in double.
        return {.factor = factor, .bias = signedBias, .sums = windows.layout == C4 ? Averaging::inFloat : Averaging::exact};
    } else {
        return {.factor = factor};
    }
}

/// The special mask of 32f images: each window is summed by itself, in double.
void meansOfSevenBySeven(const SlidingWindows& windows, Image<float> dst, Image<const float> corner, double factor)
{
    constexpr ptrdiff_t block = 512;
    alignas(64) double sums[block];
    for (ptrdiff_t y = 0; y < windows.roi.height; ++y)
        for (ptrdiff_t x = 0; x < windows.roi.width; x += block) {
            const ptrdiff_t count = std::min(block, windows.roi.width - x);
            // The lambda adds seven rows of one column, and addAlong combines neighbouring columns
            // into windows. The rows are added from the top down; another order could change the
            // last bits.
            addAlong(windows, count, sums, [=]<class V>(ptrdiff_t i, V) {
                return spread<7>([=](auto... j) { return (... + loadAs<V>(corner.row(y + j) + x + i)); });
            });
            std::transform(sums, sums + count, dst.row(y) + x, [=](double sum) { return static_cast<float>(sum * factor); });
        }
}

/// The special masks of integer images: their sums are exact, so they can go in strips of columns on the stack.
template <class T>
void meansInStrips(const SlidingWindows& windows, Image<T> dst, Image<const T> src, BorderSize reach, const Averaging& averaging)
{
    constexpr int strip = 2048;
    // That is 2048 * 3 * 2 = 12288 bytes. One channel of 16s needs 2048 sums of four bytes, 8192
    // in all.
    alignas(64) uint16_t sums[strip * C3.elements];  // for bytes; as much as one channel of wider sums needs, too
    const Layout layout = windows.layout;
    for (ptrdiff_t x = 0; x < windows.roi.width; x += strip) {
        const RoiSize part{static_cast<int>(std::min<ptrdiff_t>(strip, windows.roi.width - x)), windows.roi.height};
        // x counts pixels but the pointers count elements: in C3 the second strip begins at
        // element 6144.
        const ptrdiff_t first = x * layout.elements;
        // Each strip runs down the whole region with sums of its own, so a new WorkBuffer can hand
        // out the same array again.
        WorkBuffer work(sums, sizeof sums);
        boxMeans<T>({layout, part, windows.mask}, {dst.data + first, dst.step}, {src.data + first, src.step}, {.reach = reach}, averaging,
                    &work);
    }
}

template <class T> StatusCode filterBox(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi, RoiSize mask, ImagePoint anchor)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst), badStep(src, dst), badSize(roi), badMaskSize(mask), badAnchor(mask, anchor)))
        return bad;
    const SlidingWindows windows{layout, roi, mask};
    const bool inPlace = src.data == dst.data, special = isSpecial<T>(windows, inPlace);
    // Equal pointers alone make the filter work in place, and the step of the destination then
    // holds for reading as well.
    if (inPlace) src = dst;
    const bool stepsInBytes = special || (layout == C4 && !std::is_same_v<T, uint16_t>);
    if (!stepsInBytes) {
        src = wholeElements(src);
        dst = wholeElements(dst);
    }
    const Averaging averaging = averagingOf<T>(windows, special);
    // No work buffer is passed here, so the status matters: boxMeans can return StatusNoMemory.
    if (!special) return boxMeans<T>(windows, dst, src, {.reach = reachOf(mask, anchor)}, averaging);
    // The fixed seven of this function is enough because isSpecial admits no other mask for
    // floats.
    if constexpr (std::is_same_v<T, float>) meansOfSevenBySeven(windows, dst, fromFirstWindow(layout, src, anchor), averaging.factor);
    else meansInStrips(windows, dst, src, reachOf(mask, anchor), averaging);
    return StatusOk;
}

/// Doubles need no memory: they go in strips of columns, and the destination holds the sums that wait for their windows.
StatusCode filterBox(Image<const double> src, Image<double> dst, RoiSize roi, RoiSize mask, ImagePoint anchor)
{
    const bool shortStep = hasShortStep(C1, src, dst, roi, mask);
    if (StatusCode bad = firstOf(nullPointer(src, dst), badSize(roi), badSize(mask), onlyIf(shortStep, StatusBadStep))) return bad;
    const Image<const double> corner = fromFirstWindow(C1, wholeElements(src), anchor);
    const SlidingWindows windows{C1, roi, mask};
    const double factor = 1 / static_cast<double>(windows.area());

    constexpr ptrdiff_t strip = 768;
    // Together these take 4 * 768 * 8 = 24576 bytes of the stack, whatever the size of the region.
    alignas(64) double along[strip], spare[3][strip];
    for (ptrdiff_t x = 0; x < roi.width; x += strip) {
        const ptrdiff_t count = std::min(strip, roi.width - x);
        // Every call overwrites the same array, so the sums of one row must be used up before the
        // next row is asked for. Row 0 is the top row of the first window.
        const auto sumsAlong = [&](ptrdiff_t j) {
            addAlong(windows, count, along, [row = corner.row(j) + x]<class V>(ptrdiff_t i, V) { return load<V>(row + i); });
            return &along[0];
        };
        const auto ends = [&](ptrdiff_t y) { return wholeElements(dst).row(y) + x; };
        for (ptrdiff_t y = 0; y < roi.height; ++y) {
            // Rows must be visited from the top down, as sums for later windows wait in the
            // destination. Row y gets its final pixels only after foldDown has returned its sums.
            const double* const sums = foldDown<double>(windows, y, count, std::plus(), sumsAlong, ends, {spare[0], spare[1], spare[2]});
            std::transform(sums, sums + count, ends(y), [=](double sum) { return sum * factor; });
        }
    }
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

// The second function passes one pointer and step as both source and destination, which is how
// filterBox recognises work in place.
#define BOX(tag, layout) \
    QRAI_ENTRY qraiFilterBox_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize, \
                                                 RoiSize maskSize, ImagePoint anchor) \
    { \
        return filterBox<t_##tag>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize, maskSize, anchor); \
    } \
    QRAI_ENTRY qraiFilterBox_##tag##_##layout##IR(t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize, RoiSize maskSize, ImagePoint anchor) \
    { \
        return filterBox<t_##tag>(layout, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize, maskSize, anchor); \
    }

C1_C3_C4_AC4(BOX, 8u)
C1_C3_C4_AC4(BOX, 16u)
C1_C3_C4_AC4(BOX, 16s)
C1_C3_C4_AC4(BOX, 32f)

QRAI_ENTRY qraiFilterBox_64f_C1R(const double* pSrc, int srcStep, double* pDst, int dstStep, RoiSize roiSize, RoiSize maskSize,
                                 ImagePoint anchor)
{
    // Without a layout this picks the overload for doubles, which handles one channel and works in
    // place too.
    return filterBox({pSrc, srcStep}, {pDst, dstStep}, roiSize, maskSize, anchor);
}
