/// Dilation and erosion, and the maximum and minimum filters: the extreme of the pixels under a mask.
#include <qrai/filter/min_max.h>
#include <qrai/filter/morphology.h>

#include "core/entry.hpp"
#include "core/order.hpp"
#include "core/reduce.hpp"
#include "core/sliding.hpp"
#include "filter/mask.hpp"
#include "filter/row_folder.hpp"

#include <span>

namespace qrai {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// Which of two values wins. Better is Larger or Smaller: the one that is held stays unless the next is better.
// ---------------------------------------------------------------------------------------------------------------------

/// The next value is taken unless the one that is held is better. Only NaNs and the signs of zeros show the difference.
template <class Better> struct UnlessWorse {
    template <class V> V operator()(V held, V next) const { return Better()(next, held); }
};

// ---------------------------------------------------------------------------------------------------------------------
// The walk down the image
// ---------------------------------------------------------------------------------------------------------------------

template <class T> struct Task {
    SlidingWindows windows;
    Image<T> dst;
    Image<const T> corner;  // the source, from the first window on
    int rowsHeldBack;       // 0, or in place those that the window reaches above its pixel, and that pixel's own

    Task(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi, RoiSize mask, ImagePoint anchor)
        : windows{layout, roi, mask}, dst(dst), corner(fromFirstWindow(layout, src, anchor)),
          rowsHeldBack(src.data == dst.data ? std::min(anchor.y + 1, roi.height) : 0)
    {
    }

    Size columns() const { return (Size(windows.roi.width) + (windows.mask.width - 1)) * windows.layout.elements; }

    /// Has make(y, row) compute each row whole, alpha too. In place the rows wait in a ring until no window covers their place
    /// any more: so nothing of the source is read but what make reads.
    StatusCode makeRows(FunctionRef<void(ptrdiff_t y, T* row)> make) const
    {
        const ptrdiff_t height = windows.roi.height, slots = std::max<int>(rowsHeldBack, windows.layout.keepsAlpha());
        if (slots == 0) {
            for (ptrdiff_t y = 0; y < height; ++y) make(y, dst.row(y));
            return StatusOk;
        }
        const RowRing<T> ring(slots, Size(windows.roi.width) * windows.layout.elements);
        if (!ring) return StatusNoMemory;
        for (ptrdiff_t y = 0, written = 0; y < height; ++y) {
            make(y, ring[y]);
            for (const ptrdiff_t ready = y == height - 1 ? y : y + 1 - slots; written <= ready; ++written)
                copyPixels(windows.layout, dst.row(written), ring[written], windows.roi.width);
        }
        return StatusOk;
    }
};

// ---------------------------------------------------------------------------------------------------------------------
// In any order, which is right for integers
// ---------------------------------------------------------------------------------------------------------------------

/// Neighbouring elements in a row of a mask that are all set.
struct Run {
    int y, x, length;
};

/// Calls use(run) for the runs of a mask, in the order of reading.
template <class Use> void forEachRun(const uint8_t* mask, RoiSize size, Use use)
{
    for (int y = 0; y < size.height; ++y, mask += size.width)
        for (int x = 0; x < size.width;) {
            const int end = static_cast<int>(std::find(mask + x, mask + size.width, 0) - mask);
            if (end > x) use(Run{y, x, end - x});
            x = std::max(end, x + 1);
        }
}

/// Down the columns first, then along the row.
template <class Better, class T> StatusCode foldRectangle(const Task<T>& task)
{
    constexpr int fewRows = 8;  // one pass of the folder
    const SlidingWindows& windows = task.windows;
    const int height = windows.mask.height;
    const ptrdiff_t count = windows.inRow(), columns = windows.columns();
    const auto rows = [&](ptrdiff_t j) { return task.corner.row(j); };
    RowFolder<T, Better> folder(task.columns());
    if (!folder) return StatusNoMemory;
    const auto finish = [&](T* to) {
        folder.widen(windows.mask.width, windows.layout.elements, count);
        folder.finish(to, count);
    };
    if (height <= fewRows)
        return task.makeRows([&](ptrdiff_t y, T* to) {
            for (ptrdiff_t j = y; j < y + height; ++j) folder.add(rows(j), columns);
            finish(to);
        });

    const RowRing<T> ends(std::min(height, windows.roi.height), task.columns()), spare(3, task.columns());
    if (!ends || !spare) return StatusNoMemory;
    const std::array three{spare[0], spare[1], spare[2]};
    return task.makeRows([&](ptrdiff_t y, T* to) {
        folder.add(foldDown(
                       windows, y, columns, Better(), rows, [&](ptrdiff_t j) { return ends[j]; }, three),
                   columns);
        finish(to);
    });
}

/// The longest runs come first. Rows with runs of one length are folded and then widened together, but only by so much that
/// the rows of the next length can join them.
template <class Better, class T> StatusCode foldRuns(const Task<T>& task, std::span<Run> runs)
{
    const RoiSize mask = task.windows.mask;
    if (std::count_if(runs.begin(), runs.end(), [&](Run run) { return run.length == mask.width; }) == mask.height)
        return foldRectangle<Better>(task);

    std::sort(runs.begin(), runs.end(), [](Run a, Run b) { return std::tie(b.length, a.y, a.x) < std::tie(a.length, b.y, b.x); });
    const Layout layout = task.windows.layout;
    const auto wanted = [&](int length) { return task.windows.inRow() + layout.rowLength(length - 1); };
    RowFolder<T, Better> folder(task.columns());
    if (!folder) return StatusNoMemory;
    return task.makeRows([&](ptrdiff_t y, T* to) {
        int length = runs.front().length;
        for (const Run& run : runs) {
            folder.widen(length - run.length + 1, layout.elements, wanted(run.length));
            length = run.length;
            folder.add(task.corner.row(y + run.y) + layout.rowLength(run.x), wanted(length));
        }
        folder.widen(length, layout.elements, wanted(1));
        folder.finish(to, wanted(1));
    });
}

template <class Better, class T> StatusCode overSquare(const Task<T>& task) { return foldRectangle<Better>(task); }
template <class Better, class T> StatusCode overRectangle(const Task<T>& task) { return foldRectangle<Better>(task); }
template <class Better, class T> StatusCode overRuns(const Task<T>& task, std::span<Run> runs) { return foldRuns<Better>(task, runs); }

// ---------------------------------------------------------------------------------------------------------------------
// Floats and doubles. The order decides what becomes of NaNs and which zero wins, and each form has its own.
// ---------------------------------------------------------------------------------------------------------------------

/// With more comparisons than this for each element, it pays to see first whether their order matters at all.
constexpr int fewComparisons = 20;

/// Whether there is no NaN, no infinity and no -0.
bool isOrdinary(const float* row, ptrdiff_t count)
{
    uint32_t odd = 0;
    for (ptrdiff_t i = 0; i < count; ++i) odd |= uint32_t{!std::isfinite(row[i])} | uint32_t{rank(row[i]) == rank(-0.0f)};
    return !odd;
}

/// The same of all that the runs cover while they move down so many rows. No other pixel is read, and hardly any twice.
bool coverOnlyOrdinary(const Task<float>& task, std::span<const Run> runs, int64_t height)
{
    const Layout layout = task.windows.layout;
    for (ptrdiff_t j = 0; j < runs.back().y + height; ++j) {
        const float* const row = task.corner.row(j);
        ptrdiff_t seenFirst = 0, seenEnd = 0;
        for (const Run& run : runs) {
            if (j < run.y || j >= run.y + height) continue;
            const ptrdiff_t first = layout.rowLength(run.x), end = first + layout.rowLength(run.length - 1) + task.windows.inRow();
            if (first > seenEnd || end < seenFirst) seenFirst = seenEnd = first;
            if (!isOrdinary(row + first, seenFirst - first) || !isOrdinary(row + seenEnd, end - seenEnd)) return false;
            seenFirst = std::min(seenFirst, first);
            seenEnd = std::max(seenEnd, end);
        }
    }
    return true;
}

/// The mask in the order of reading, after the worst finite value.
template <class Better> StatusCode overRuns(const Task<float>& task, std::span<Run> runs)
{
    const SlidingWindows& windows = task.windows;
    if (windows.area() > fewComparisons && coverOnlyOrdinary(task, runs, windows.roi.height)) return foldRuns<Better>(task, runs);

    const ptrdiff_t count = windows.inRow();
    const RowRing<float> worst(1, task.columns());
    RowFolder<float, UnlessWorse<Better>> folder(task.columns());
    if (!worst || !folder) return StatusNoMemory;
    std::fill_n(worst[0], count, std::clamp(Better::template first<float>, lowest<float>, highest<float>));
    return task.makeRows([&](ptrdiff_t y, float* to) {
        folder.add(worst[0], count);
        for (const Run& run : runs)
            for (int x = run.x; x < run.x + run.length; ++x) folder.add(task.corner.row(y + run.y) + windows.layout.rowLength(x), count);
        folder.finish(to, count);
    });
}

/// Each column from the top; then the three columns, beginning with the one whose number is a multiple of 3 and going round.
template <class Better> StatusCode overSquare(const Task<float>& task)
{
    constexpr UnlessWorse<Better> pick;
    constexpr ptrdiff_t block = 576;
    static_assert(block % (3 * 3) == 0 && block % (3 * 4) == 0, "each block begins at a pixel whose number is a multiple of 3");
    const ptrdiff_t length = task.windows.inRow(), pixel = task.windows.layout.elements;
    alignas(64) float columns[block + 2 * 4];
    alignas(64) int32_t phases[block];
    for (ptrdiff_t i = 0; i < std::min(block, length); ++i) phases[i] = static_cast<int32_t>(i / pixel % 3);

    return task.makeRows([&](ptrdiff_t y, float* to) {
        for (ptrdiff_t first = 0; first < length; first += block) {
            const ptrdiff_t count = std::min(block, length - first);
            const auto at = [&](int j, ptrdiff_t i) { return task.corner.row(y + j)[first + i]; };
            for (ptrdiff_t i = 0; i < count + 2 * pixel; ++i) columns[i] = pick(pick(at(0, i), at(1, i)), at(2, i));
            for (ptrdiff_t i = 0; i < count; ++i) {
                const float left = columns[i], centre = columns[i + pixel], right = columns[i + 2 * pixel];
                const float fromLeft = pick(pick(left, centre), right);
                const float fromRight = pick(pick(right, left), centre);
                const float fromCentre = pick(pick(centre, right), left);
                to[first + i] = phases[i] == 0 ? fromLeft : phases[i] == 1 ? fromRight : fromCentre;
            }
        }
    });
}

/// Each row from the left, then the three rows from the top, by the other rule.
template <class Better> StatusCode overSquare(const Task<double>& task)
{
    const auto along = [pick = UnlessWorse<Better>()](const double* left) { return pick(pick(left[0], left[1]), left[2]); };
    for (ptrdiff_t y = 0; y < task.windows.roi.height; ++y) {
        const std::array rows{task.corner.row(y), task.corner.row(y + 1), task.corner.row(y + 2)};
        double* const to = task.dst.row(y);
        for (ptrdiff_t x = 0; x < task.windows.roi.width; ++x)
            to[x] = Better()(Better()(along(rows[0] + x), along(rows[1] + x)), along(rows[2] + x));
    }
    return StatusOk;
}

/// Each row from the left; then the rows, beginning with the one whose number is a multiple of the height and going round.
template <class Better> StatusCode rowsFirst(const Task<float>& task)
{
    const SlidingWindows& windows = task.windows;
    const ptrdiff_t count = windows.inRow(), height = windows.mask.height;
    const RowRing<float> ring(height, task.columns());
    RowFolder<float, Better> folder(task.columns());
    if (!ring || !folder) return StatusNoMemory;
    return task.makeRows([&](ptrdiff_t y, float* to) {
        for (ptrdiff_t j = y == 0 ? 0 : y + height - 1; j < y + height; ++j) {
            for (ptrdiff_t i = 0; i <= windows.reach(); i += windows.layout.elements) folder.add(task.corner.row(j) + i, count);
            folder.finish(ring[j], count);
        }
        for (ptrdiff_t j = 0; j < height; ++j) folder.add(ring[j], count);
        folder.finish(to, count);
    });
}

/// Each column from the top; then the columns, beginning with the one whose number is a multiple of the width and going round.
/// So a window is the beginning of one group of columns, followed by the end of the group before.
template <class Better> StatusCode columnsFirst(const Task<float>& task)
{
    using Pixel = Vector<float, 4>;
    const SlidingWindows& windows = task.windows;
    const ptrdiff_t width = windows.mask.width, pixels = windows.roi.width;
    const RowRing<float> columns(1, task.columns());
    RowFolder<float, Better> folder(task.columns());
    if (!columns || !folder) return StatusNoMemory;
    const auto column = [row = columns[0]](ptrdiff_t x) { return load<Pixel>(row + 4 * x); };
    const Pixel none = broadcast<Pixel>(Better::template first<float>);

    return task.makeRows([&](ptrdiff_t y, float* to) {
        constexpr Better pick;
        for (ptrdiff_t j = y; j < y + windows.mask.height; ++j) folder.add(task.corner.row(j), windows.columns());
        folder.finish(columns[0], windows.columns());
        for (ptrdiff_t group = 0; group < pixels; group += width) {
            // The ends can be folded backwards once their NaNs, which never win there, are out of the way.
            Pixel end = none;
            for (ptrdiff_t x = group + width - 1; x > group; --x) {
                end = pick(pick(none, column(x)), end);
                if (x < pixels) store(to + 4 * x, end);
            }
            store(to + 4 * group, pick(column(group), end));
            Pixel beginning = none;
            for (ptrdiff_t x = group + 1; x < std::min(group + width, pixels); ++x) {
                beginning = x == group + 1 ? column(x + width - 1) : pick(beginning, column(x + width - 1));
                store(to + 4 * x, pick(beginning, load<Pixel>(to + 4 * x)));
            }
        }
    });
}

template <class Better> StatusCode overRectangle(const Task<float>& task)
{
    const auto [layout, roi, mask] = task.windows;
    const Run row[] = {{0, 0, mask.width}};
    if (int64_t{mask.width} + mask.height > fewComparisons && coverOnlyOrdinary(task, row, int64_t{roi.height} + mask.height - 1))
        return foldRectangle<Better>(task);
    return layout == C4 && mask.height > 1 ? columnsFirst<Better>(task) : rowsFirst<Better>(task);
}

// ---------------------------------------------------------------------------------------------------------------------
// The three forms and their checks
// ---------------------------------------------------------------------------------------------------------------------

template <class T> StatusCode shortStep(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi, RoiSize mask)
{
    return onlyIf(rowsOverlap(layout, src, int64_t{roi.width} + mask.width - 1) || rowsOverlap(layout, dst, roi.width), StatusStepTooSmall);
}

template <class Better, class T> StatusCode withSquare(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi)
{
    constexpr RoiSize square{3, 3};
    if (StatusCode bad = firstOf(nullPointer(src, dst), badStep(src, dst), badSize(roi), shortStep(layout, src, dst, roi, square)))
        return bad;
    return overSquare<Better>(Task<T>(layout, src, dst, roi, square, {1, 1}));
}

template <class Better, class T>
StatusCode withMask(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi, const uint8_t* mask, RoiSize size, ImagePoint anchor)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst, mask), badStep(src, dst), badSize(roi), badMaskSize(size))) return bad;
    std::size_t count = 0;
    forEachRun(mask, size, [&](Run) { ++count; });
    if (StatusCode bad = firstOf(onlyIf(count == 0, StatusMaskEmpty), badAnchor(size, anchor), shortStep(layout, src, dst, roi, size)))
        return bad;
    const Scratch<Run> runs = scratch<Run>(count);
    if (!runs) return StatusNoMemory;
    forEachRun(mask, size, [next = runs.get()](Run run) mutable { *next++ = run; });
    return overRuns<Better>(Task<T>(layout, src, dst, roi, size, anchor), std::span(runs.get(), count));
}

template <class Better, class T>
StatusCode withRectangle(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi, RoiSize mask, ImagePoint anchor)
{
    if (StatusCode bad = firstOf(nullPointer(src, dst), badSize(roi), badStep(src, dst), badMaskSize(mask), badAnchor(mask, anchor)))
        return bad;
    return overRectangle<Better>(Task<T>(layout, src, dst, roi, mask, anchor));
}

// The names that the functions have.
using Dilate = Larger;
using Erode = Smaller;
using FilterMax = Larger;
using FilterMin = Smaller;

}  // namespace
}  // namespace qrai

using namespace qrai;

#define SQUARE(name, tag, layout) \
    QRAI_ENTRY qrai##name##3x3_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize) \
    { \
        return withSquare<name, t_##tag>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize); \
    }

#define SQUARE_IN_PLACE(name, tag, layout) \
    QRAI_ENTRY qrai##name##3x3_##tag##_##layout##IR(t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize) \
    { \
        return withSquare<name, t_##tag>(layout, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize); \
    }

#define MASK(name, tag, layout) \
    QRAI_ENTRY qrai##name##_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize, \
                                                const uint8_t* pMask, RoiSize maskSize, ImagePoint anchor) \
    { \
        return withMask<name, t_##tag>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize, pMask, maskSize, anchor); \
    }

#define MASK_IN_PLACE(name, tag, layout) \
    QRAI_ENTRY qrai##name##_##tag##_##layout##IR(t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize, const uint8_t* pMask, \
                                                 RoiSize maskSize, ImagePoint anchor) \
    { \
        return withMask<name, t_##tag>(layout, {pSrcDst, srcDstStep}, {pSrcDst, srcDstStep}, roiSize, pMask, maskSize, anchor); \
    }

#define RECTANGLE(name, tag, layout) \
    QRAI_ENTRY qrai##name##_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize, \
                                                RoiSize maskSize, ImagePoint anchor) \
    { \
        return withRectangle<name, t_##tag>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize, maskSize, anchor); \
    }

#define MORPHOLOGY(name, tag) \
    C1_C3_C4_AC4(SQUARE, name, tag) \
    C1_C3_C4_AC4(SQUARE_IN_PLACE, name, tag) \
    C1_C3_C4_AC4(MASK, name, tag) \
    C1_C3_AC4(MASK_IN_PLACE, name, tag)

#define ALL_TYPES(morphology, filter) \
    MORPHOLOGY(morphology, 8u) \
    MORPHOLOGY(morphology, 16u) \
    MORPHOLOGY(morphology, 32f) \
    SQUARE(morphology, 64f, C1) \
    C1_C3_C4_AC4(RECTANGLE, filter, 8u) \
    C1_C3_C4_AC4(RECTANGLE, filter, 16u) \
    C1_C3_C4_AC4(RECTANGLE, filter, 16s) \
    C1_C3_C4_AC4(RECTANGLE, filter, 32f)

ALL_TYPES(Dilate, FilterMax)
ALL_TYPES(Erode, FilterMin)
