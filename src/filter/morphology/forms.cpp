/// The choice of the form for floats: those that are ordinary may be compared in any order.
#include "filter/morphology/forms.hpp"

#include "core/order.hpp"

namespace qrai::morphology {
namespace {

/// With more comparisons than this for each element, it pays to see first whether their order matters at all.
constexpr int fewComparisons = 20;

/// Whether there is no NaN, no infinity and no -0.
bool isOrdinary(const float* row, ptrdiff_t count)
{
    uint32_t odd = 0;
    for (ptrdiff_t i = 0; i < count; ++i) odd |= uint32_t{!std::isfinite(row[i])} | uint32_t{rank(row[i]) == rank(-0.0f)};
    return !odd;
}

/// Whether all is ordinary that the runs cover while they move down so many rows. No other pixel is read, and hardly any twice.
bool coverOnlyOrdinary(const Task<float>& task, std::span<const Run> runs, int64_t height)
{
    bool all = true;
    for (ptrdiff_t j = 0; all && j < runs.back().y + height; ++j)
        forCovered(task.windows, runs, height, j, {0, task.windows.inRow()},
                   [&, row = task.corner.row(j)](ptrdiff_t first, ptrdiff_t count) { all = all && isOrdinary(row + first, count); });
    return all;
}

}  // namespace

Form formFor(const Task<float>& task, std::span<const Run> runs, int64_t pixels)
{
    const int64_t area = task.windows.area();
    if (runs.empty() || area <= fewComparisons) return Form::definition;
    if (coverOnlyOrdinary(task, runs, task.windows.roi.height)) return Form::anyOrder;
    // The definition is faster where there are few pixels in the mask, or in a run.
    return pixels > (pixels == area ? 36 : 6 * std::ssize(runs)) ? Form::inOrder : Form::definition;
}

Form formFor(const Task<float>& task)
{
    const auto [layout, roi, mask] = task.windows;
    if (int64_t{mask.width} + mask.height <= fewComparisons) return Form::definition;
    const Run row[] = {{0, 0, mask.width}};
    return coverOnlyOrdinary(task, row, int64_t{roi.height} + mask.height - 1) ? Form::anyOrder : Form::inOrder;
}

}  // namespace qrai::morphology
