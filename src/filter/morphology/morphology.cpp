/// Dilation and erosion, and the maximum and minimum filters: the extreme of the pixels under a mask.
#include <qrai/filter/min_max.h>
#include <qrai/filter/morphology.h>

#include "core/entry.hpp"
#include "core/order.hpp"
#include "core/reduce.hpp"
#include "core/sliding.hpp"
#include "filter/mask.hpp"
#include "filter/morphology/row_folder.hpp"

#include <functional>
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

/// Some elements of a row.
struct Strip {
    ptrdiff_t first, count;
};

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

    /// What element (x, y) of the mask covers for a strip of the first row.
    const T* under(ptrdiff_t x, ptrdiff_t y, Strip strip) const { return corner.row(y) + x * windows.layout.elements + strip.first; }

    /// Has make(y, row) write each row. In place the rows wait in a ring until no window covers their place any more: so nothing
    /// of the source is read but what make reads. Nothing else here needs memory.
    StatusCode makeRows(FunctionRef<void(ptrdiff_t y, T* row)> make) const
    {
        const ptrdiff_t height = windows.roi.height;
        if (rowsHeldBack == 0) {
            for (ptrdiff_t y = 0; y < height; ++y) make(y, dst.row(y));
            return StatusOk;
        }
        const RowRing<T> ring(rowsHeldBack, Size(windows.roi.width) * windows.layout.elements);
        if (!ring) return StatusNoMemory;
        for (ptrdiff_t y = 0, written = 0; y < height; ++y) {
            make(y, ring[y]);
            for (const ptrdiff_t ready = y == height - 1 ? y : y + 1 - rowsHeldBack; written <= ready; ++written)
                copyPixels(windows.layout, dst.row(written), ring[written], windows.roi.width);
        }
        return StatusOk;
    }

    /// Has make(y, strip, to) compute the strips of each row from the left. It may write alpha too.
    template <class Make> StatusCode makeStrips(Make make) const
    {
        const bool writesDirectly = !windows.layout.keepsAlpha() || rowsHeldBack > 0;
        alignas(64) T pixels[stripLength<T>];
        return makeRows([&](ptrdiff_t y, T* row) {
            for (ptrdiff_t first = 0; first < windows.inRow(); first += stripLength<T>) {
                const Strip strip{first, std::min(stripLength<T>, windows.inRow() - first)};
                make(y, strip, writesDirectly ? row + first : pixels);
                if (!writesDirectly) copyPixels(AC4, row + first, pixels, strip.count / AC4.elements);
            }
        });
    }
};

/// The definition of dilation and erosion: the mask in the order of reading, after the worst finite value.
template <class Better, class T> [[gnu::noinline]] StatusCode inOrderOfReading(const Task<T>& task, const uint8_t* mask)
{
    const RoiSize size = task.windows.mask;
    alignas(64) T worst[stripLength<T>];
    std::fill_n(worst, stripLength<T>, std::clamp(Better::template first<T>, lowest<T>, highest<T>));
    RowFolder<T, UnlessWorse<Better>> folder;
    return task.makeStrips([&](ptrdiff_t y, Strip strip, T* to) {
        folder.add(worst, strip.count);
        for (ptrdiff_t j = 0; j < size.height; ++j)
            for (ptrdiff_t x = 0; x < size.width; ++x)
                if (mask[j * size.width + x]) folder.add(task.under(x, y + j, strip), strip.count);
        folder.finish(to, strip.count);
    });
}

// ---------------------------------------------------------------------------------------------------------------------
// In any order, which is right for integers
// ---------------------------------------------------------------------------------------------------------------------

/// Neighbouring elements in a row of a mask that are all set.
struct Run {
    int y, x, length;
};

/// The runs of a mask in the order of reading, cut to the longest length. There are none if they are many and memory is lacking.
class Runs {
public:
    Runs(const uint8_t* mask, RoiSize size, int longest)
    {
        std::size_t count = 0;
        forEach(mask, size, longest, [&](Run) { ++count; });
        if (count > std::size(few)) many = scratch<Run>(count);
        Run* next = count > std::size(few) ? many.get() : few;
        if (!next) return;
        all = {next, count};
        forEach(mask, size, longest, [&](Run run) { *next++ = run; });
    }

    std::span<Run> all;

private:
    template <class Use> static void forEach(const uint8_t* mask, RoiSize size, int longest, Use use)
    {
        for (int y = 0; y < size.height; ++y, mask += size.width)
            for (int x = 0; x < size.width;) {
                const uint8_t* const first = mask + x;
                const int length = static_cast<int>(std::find(first, first + std::min(longest, size.width - x), 0) - first);
                if (length > 0) use(Run{y, x, length});
                x += std::max(length, 1);
            }
    }

    Run few[512];
    Scratch<Run> many;
};

/// Down the columns first, then along the row.
template <class Better, class T> [[gnu::noinline]] StatusCode foldRectangle(const Task<T>& task)
{
    constexpr int fewRows = 8;  // one pass of the folder
    const SlidingWindows& windows = task.windows;
    const Layout layout = windows.layout;
    const RoiSize mask = windows.mask;
    RowFolder<T, Better> folder;
    // A mask that is wider than the widest span is covered by several, of which the last ends with it.
    const auto foldAlong = [&folder, layout, width = mask.width](Image<const T> rows, int height, Strip strip, T* to) {
        const ptrdiff_t span = std::min(width, widestSpan<T>), wanted = strip.count + (span - 1) * layout.elements;
        for (ptrdiff_t x = 0; x < width; x += span)
            for (ptrdiff_t j = 0; j < height; ++j)
                folder.add(rows.row(j) + strip.first + std::min(x, width - span) * layout.elements, wanted);
        folder.widen(span, layout.elements, strip.count);
        folder.finish(to, strip.count);
    };

    // With memory for its rows, the height of the mask costs nothing.
    if (mask.height > fewRows) {
        const RowRing<T> ends(std::min(mask.height, windows.roi.height), task.columns()), spare(3, task.columns());
        if (ends && spare) {
            const std::array three{spare[0], spare[1], spare[2]};
            const auto rows = [&](ptrdiff_t j) { return task.corner.row(j); };
            const auto endOf = [&](ptrdiff_t j) { return ends[j]; };
            const T* columns = nullptr;
            return task.makeStrips([&](ptrdiff_t y, Strip strip, T* to) {
                if (strip.first == 0) columns = foldDown(windows, y, windows.columns(), Better(), rows, endOf, three);
                foldAlong({columns, 0}, 1, strip, to);
            });
        }
    }
    return task.makeStrips([&](ptrdiff_t y, Strip strip, T* to) {
        foldAlong({task.corner.row(y), task.corner.step}, mask.height, strip, to);
    });
}

/// The longest runs come first. Rows with runs of one length are folded and then widened together, but only by so much that
/// the rows of the next length can join them.
template <class Better, class T> [[gnu::noinline]] StatusCode foldRuns(const Task<T>& task, std::span<Run> runs)
{
    std::sort(runs.begin(), runs.end(), [](Run a, Run b) { return std::tie(b.length, a.y, a.x) < std::tie(a.length, b.y, b.x); });
    const Layout layout = task.windows.layout;
    RowFolder<T, Better> folder;
    return task.makeStrips([&](ptrdiff_t y, Strip strip, T* to) {
        const auto wanted = [&](int length) { return strip.count + layout.rowLength(length - 1); };
        int length = runs.front().length;
        for (const Run& run : runs) {
            folder.widen(length - run.length + 1, layout.elements, wanted(run.length));
            length = run.length;
            folder.add(task.under(run.x, y + run.y, strip), wanted(length));
        }
        folder.widen(length, layout.elements, strip.count);
        folder.finish(to, strip.count);
    });
}

template <class Better, class T> StatusCode overSquare(const Task<T>& task) { return foldRectangle<Better>(task); }
template <class Better, class T> StatusCode overRectangle(const Task<T>& task) { return foldRectangle<Better>(task); }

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

/// Each column from the top; then the three columns, beginning with the one whose number is a multiple of 3 and going round.
template <class Better> StatusCode overSquare(const Task<float>& task)
{
    constexpr UnlessWorse<Better> pick;
    constexpr ptrdiff_t longest = stripLength<float>;
    static_assert(longest % (3 * 3) == 0 && longest % (3 * 4) == 0, "each strip begins at a pixel whose number is a multiple of 3");
    const ptrdiff_t pixel = task.windows.layout.elements;
    alignas(64) float columns[longest + 2 * C4.elements];
    alignas(64) int32_t phases[longest];
    for (ptrdiff_t i = 0; i < std::min(longest, task.windows.inRow()); ++i) phases[i] = i < 3 * pixel ? i / pixel : phases[i - 3 * pixel];

    return task.makeStrips([&](ptrdiff_t y, Strip strip, float* to) {
        const std::array rows{task.under(0, y, strip), task.under(0, y + 1, strip), task.under(0, y + 2, strip)};
        computeRow(columns, strip.count + 2 * pixel,
                   [=]<class V>(ptrdiff_t i, V) { return pick(pick(load<V>(rows[0] + i), load<V>(rows[1] + i)), load<V>(rows[2] + i)); });
        computeRow(to, strip.count, [=, first = &columns[0], phaseOf = &phases[0]]<class V>(ptrdiff_t i, V like) {
            const V left = load<V>(first + i), centre = load<V>(first + i + pixel), right = load<V>(first + i + 2 * pixel);
            const auto phase = load<decltype(convertLanes<int32_t>(like))>(phaseOf + i);
            const V fromLeft = pick(pick(left, centre), right);
            const V fromRight = pick(pick(right, left), centre);
            const V fromCentre = pick(pick(centre, right), left);
            return phase == 0 ? fromLeft : phase == 1 ? fromRight : fromCentre;
        });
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

/// A mask of a single row or column, from its beginning.
template <class Better> [[gnu::noinline]] StatusCode alongLine(const Task<float>& task)
{
    RowFolder<float, Better> folder;
    return task.makeStrips([&](ptrdiff_t y, Strip strip, float* to) {
        for (ptrdiff_t j = y; j < y + task.windows.mask.height; ++j)
            for (ptrdiff_t x = 0; x < task.windows.mask.width; ++x) folder.add(task.under(x, j, strip), strip.count);
        folder.finish(to, strip.count);
    });
}

/// Each row from the left; then the rows, beginning with the one whose number is a multiple of the height and going round.
template <class Better> [[gnu::noinline]] StatusCode rowsFirst(const Task<float>& task)
{
    const ptrdiff_t width = task.windows.mask.width, height = task.windows.mask.height;
    const RowRing<float> ring(height, task.columns());
    if (!ring) return StatusNoMemory;
    RowFolder<float, Better> folder;
    return task.makeStrips([&](ptrdiff_t y, Strip strip, float* to) {
        for (ptrdiff_t j = y == 0 ? 0 : y + height - 1; j < y + height; ++j) {
            for (ptrdiff_t x = 0; x < width; ++x) folder.add(task.under(x, j, strip), strip.count);
            folder.finish(ring[j] + strip.first, strip.count);
        }
        for (ptrdiff_t j = 0; j < height; ++j) folder.add(ring[j] + strip.first, strip.count);
        folder.finish(to, strip.count);
    });
}

/// Each column from the top; then the columns, beginning with the one whose number is a multiple of the width and going round.
/// So a window is the beginning of one group of columns, followed by the end of the group before.
template <class Better> [[gnu::noinline]] StatusCode columnsFirst(const Task<float>& task)
{
    using Pixel = Vector<float, 4>;
    const SlidingWindows& windows = task.windows;
    const ptrdiff_t width = windows.mask.width, pixels = windows.roi.width;
    const RowRing<float> columns(1, task.columns());
    if (!columns) return StatusNoMemory;
    RowFolder<float, Better> folder;
    const auto column = [row = columns[0]](ptrdiff_t x) { return load<Pixel>(row + 4 * x); };
    const Pixel none = broadcast<Pixel>(Better::template first<float>);

    return task.makeRows([&](ptrdiff_t y, float* to) {
        constexpr Better pick;
        for (ptrdiff_t first = 0; first < windows.columns(); first += stripLength<float>) {
            const ptrdiff_t count = std::min(stripLength<float>, windows.columns() - first);
            for (ptrdiff_t j = y; j < y + windows.mask.height; ++j) folder.add(task.corner.row(j) + first, count);
            folder.finish(columns[0] + first, count);
        }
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
    if (mask.height == 1 || (layout == C4 && mask.width == 1)) return alongLine<Better>(task);
    return layout == C4 ? columnsFirst<Better>(task) : rowsFirst<Better>(task);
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
    const uint8_t* const end = mask + ptrdiff_t{size.width} * size.height;
    const bool isEmpty = std::all_of(mask, end, std::logical_not());
    if (StatusCode bad = firstOf(onlyIf(isEmpty, StatusMaskEmpty), badAnchor(size, anchor), shortStep(layout, src, dst, roi, size)))
        return bad;

    const Task<T> task(layout, src, dst, roi, size, anchor);
    const Runs runs(mask, size, widestSpan<T>);
    bool inAnyOrder = !runs.all.empty();
    if constexpr (std::is_floating_point_v<T>)
        inAnyOrder = inAnyOrder && task.windows.area() > fewComparisons && coverOnlyOrdinary(task, runs.all, roi.height);
    if (!inAnyOrder) return inOrderOfReading<Better>(task, mask);
    return std::find(mask, end, 0) == end ? foldRectangle<Better>(task) : foldRuns<Better>(task, runs.all);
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
