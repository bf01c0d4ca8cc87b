/// The maximum and minimum filters: the extreme of the pixels in a rectangle.
#include <qrai/filter/min_max.h>

#include "core/entry.hpp"
#include "filter/checks.hpp"
#include "filter/morphology/forms.hpp"
#include "filter/morphology/in_order.hpp"

namespace qrai::morphology {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// The definitions for floats. The order decides what becomes of NaNs and which zero wins, and each form has its own.
// ---------------------------------------------------------------------------------------------------------------------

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
/// So a window is the beginning of one group of columns, followed by the end of the group before. foldColumns(y, strip, to) has
/// to do the first part.
template <class Better> StatusCode columnsFirst(const Task<float>& task, FunctionRef<void(ptrdiff_t y, Strip strip, float* to)> foldColumns)
{
    using Pixel = Vector<float, 4>;
    const SlidingWindows& windows = task.windows;
    const ptrdiff_t width = windows.mask.width, pixels = windows.roi.width;
    const RowRing<float> columns(1, task.columns());
    if (!columns) return StatusNoMemory;
    const auto column = [row = columns[0]](ptrdiff_t x) { return load<Pixel>(row + 4 * x); };
    const Pixel none = broadcast<Pixel>(Better::template first<float>);

    return task.makeRows([&](ptrdiff_t y, float* to) {
        constexpr Better pick;
        for (ptrdiff_t first = 0; first < windows.columns(); first += stripLength<float>)
            foldColumns(y, {first, std::min(stripLength<float>, windows.columns() - first)}, columns[0] + first);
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

template <class Better> [[gnu::noinline]] StatusCode columnsFirst(const Task<float>& task)
{
    RowFolder<float, Better> folder;
    return columnsFirst<Better>(task, [&](ptrdiff_t y, Strip strip, float* to) {
        for (ptrdiff_t j = y; j < y + task.windows.mask.height; ++j) folder.add(task.under(0, j, strip), strip.count);
        folder.finish(to, strip.count);
    });
}

// ---------------------------------------------------------------------------------------------------------------------
// The same for large masks
// ---------------------------------------------------------------------------------------------------------------------

/// The best of some pixels, and of equals the first. NaNs are left out.
template <class Better> struct Winners {
    float* values;

    Winners operator+(ptrdiff_t i) const { return {values + i}; }

    void join(ptrdiff_t count, Winners first, auto... next) const
    {
        updateRow(values, count, [=]<class V>(ptrdiff_t i, V) {
            V best = load<V>(first.values + i);
            ((best = Better()(best, load<V>(next.values + i))), ...);
            return best;
        });
    }

    void ofPixels(const float* pixels, ptrdiff_t count) const
    {
        computeRow(values, count, [=]<class V>(ptrdiff_t i, V) { return Better()(none<V>(), load<V>(pixels + i)); });
    }

    /// Leaves out those whose first pixel is a NaN: so is their best, which never wins.
    void dropNaNs(const float* firstPixels, ptrdiff_t count) const
    {
        updateRow(values, count, [=, *this]<class V>(ptrdiff_t i, V) {
            const V first = load<V>(firstPixels + i);
            return first == first ? load<V>(values + i) : none<V>();
        });
    }

private:
    template <class V> static V none() { return broadcast<V>(Better::template first<float>); }
};

template <class Better> struct WinnerRows : RowRing<float> {
    using RowRing::RowRing;
    Winners<Better> operator[](ptrdiff_t y) const { return {RowRing::operator[](y)}; }
};

template <class Better> auto bestOf(Winners<Better> first, Winners<Better> next)
{
    return [=]<class V>(ptrdiff_t i, V) { return Better()(load<V>(first.values + i), load<V>(next.values + i)); };
}

template <class Better> StatusCode rowsFirstInGroups(const Task<float>& task)
{
    const SlidingWindows& windows = task.windows;
    const JoinedRows<WinnerRows<Better>> rows(task);
    if (!rows) return StatusNoMemory;
    return task.makeStrips([&](ptrdiff_t y, Strip strip, float* to) {
        const auto [end, beginning] = rows.next(y, strip, [&](ptrdiff_t j, Winners<Better> row) {
            const float* const pixels = task.under(0, j, strip);
            row.ofPixels(pixels, strip.count + windows.reach());
            joinAlong(row, windows.mask.width, windows.layout.elements, strip.count);
            row.dropNaNs(pixels, strip.count);
        });
        const ptrdiff_t height = windows.mask.height, groupBegins = (y + height - 1) / height * height;
        writeUnlessNaN(to, strip.count, task.under(0, groupBegins, strip), bestOf(beginning, end));
    });
}

template <class Better> StatusCode columnsFirstInGroups(const Task<float>& task)
{
    const JoinedRows<WinnerRows<Better>> rows(task);
    if (!rows) return StatusNoMemory;
    return columnsFirst<Better>(task, [&](ptrdiff_t y, Strip strip, float* to) {
        const auto [end, beginning] =
            rows.next(y, strip, [&](ptrdiff_t j, Winners<Better> row) { row.ofPixels(task.under(0, j, strip), strip.count); });
        writeUnlessNaN(to, strip.count, task.under(0, y, strip), bestOf(end, beginning));
    });
}

// ---------------------------------------------------------------------------------------------------------------------
// The choice of the form, and the checks
// ---------------------------------------------------------------------------------------------------------------------

template <class Better, class T> StatusCode overRectangle(const Task<T>& task) { return foldRectangle<Better>(task); }

template <class Better> StatusCode overRectangle(const Task<float>& task)
{
    const RoiSize mask = task.windows.mask;
    const bool beginsWithColumns = task.windows.layout == C4 && mask.height > 1;
    const Form form = formFor(task);
    if (form == Form::anyOrder) return foldRectangle<Better>(task);
    if (form == Form::inOrder) return beginsWithColumns ? columnsFirstInGroups<Better>(task) : rowsFirstInGroups<Better>(task);
    if (mask.height == 1 || (beginsWithColumns && mask.width == 1)) return alongLine<Better>(task);
    return beginsWithColumns ? columnsFirst<Better>(task) : rowsFirst<Better>(task);
}

template <class Better, class T>
StatusCode withRectangle(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi, RoiSize mask, ImagePoint anchor)
{
    if (StatusCode bad = firstOf(badSourceOrDestination(src, dst, roi), badMaskSize(mask), badAnchor(mask, anchor))) return bad;
    return overRectangle<Better>(Task<T>(layout, src, dst, roi, mask, anchor));
}

// The names that the functions have.
using FilterMax = Larger;
using FilterMin = Smaller;

}  // namespace
}  // namespace qrai::morphology

using namespace qrai;
using namespace qrai::morphology;

#define RECTANGLE(name, tag, layout) \
    QRAI_ENTRY qrai##name##_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize, \
                                                RoiSize maskSize, ImagePoint anchor) \
    { \
        return withRectangle<name, t_##tag>(layout, {pSrc, srcStep}, {pDst, dstStep}, roiSize, maskSize, anchor); \
    }

#define ALL_TYPES(name) \
    C1_C3_C4_AC4(RECTANGLE, name, 8u) \
    C1_C3_C4_AC4(RECTANGLE, name, 16u) \
    C1_C3_C4_AC4(RECTANGLE, name, 16s) \
    C1_C3_C4_AC4(RECTANGLE, name, 32f)

ALL_TYPES(FilterMax)
ALL_TYPES(FilterMin)
