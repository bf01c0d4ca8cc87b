/// Extremes in any order: of rectangles and of runs.
#include "filter/morphology/any_order.hpp"

namespace qrai::morphology {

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

#define FOLDS(Better) \
    template StatusCode foldRectangle<Better>(const Task<uint8_t>&); \
    template StatusCode foldRectangle<Better>(const Task<uint16_t>&); \
    template StatusCode foldRectangle<Better>(const Task<int16_t>&); \
    template StatusCode foldRectangle<Better>(const Task<float>&); \
    template StatusCode foldRuns<Better>(const Task<uint8_t>&, std::span<Run>); \
    template StatusCode foldRuns<Better>(const Task<uint16_t>&, std::span<Run>); \
    template StatusCode foldRuns<Better>(const Task<float>&, std::span<Run>);

FOLDS(Larger)
FOLDS(Smaller)

}  // namespace qrai::morphology
