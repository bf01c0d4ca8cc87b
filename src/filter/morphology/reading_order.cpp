/// Extremes in the order of reading: of rectangles and of runs.
#include "filter/morphology/reading_order.hpp"

#include "filter/morphology/in_order.hpp"

namespace qrai::morphology {
namespace {

/// What pixels that are read one after the other make of the value that is held before them. Of equals the last is taken. A NaN
/// is always taken and always replaced, so that all before it is forgotten. However many pixels there are, their effect is
///
///     held -> better of (value, worse of (limit, held))
///
/// without any NaN. Only the last pixel of a window can make the result one.
template <class Better> struct Effects {
    float* values;  // the best since the last NaN
    float* limits;  // infinite: all that is held passes, or after a NaN nothing

    Effects operator+(ptrdiff_t i) const { return {values + i, limits + i}; }

    template <class V> V on(V held, ptrdiff_t i) const { return Better()(load<V>(values + i), limited(held, i)); }

    void join(ptrdiff_t count, Effects first, auto... next) const
    {
        updateRow(values, count, [=]<class V>(ptrdiff_t i, V) {
            V value = load<V>(first.values + i);
            ((value = next.on(value, i)), ...);
            return value;
        });
        updateRow(limits, count, [=]<class V>(ptrdiff_t i, V) {
            V limit = load<V>(first.limits + i);
            ((limit = next.limited(limit, i)), ...);
            return limit;
        });
    }

    void ofPixels(const float* pixels, ptrdiff_t count) const
    {
        computeRow(values, count, [=]<class V>(ptrdiff_t i, V) { return Better()(broadcast<V>(nothing), load<V>(pixels + i)); });
        computeRow(limits, count, [=]<class V>(ptrdiff_t i, V) {
            const V pixel = load<V>(pixels + i);
            return pixel == pixel ? broadcast<V>(everything) : broadcast<V>(nothing);
        });
    }

private:
    using Worse = std::conditional_t<std::is_same_v<Better, Larger>, Smaller, Larger>;
    static constexpr float nothing = Better::template first<float>, everything = Better::template last<float>;

    template <class V> V limited(V held, ptrdiff_t i) const { return Worse()(load<V>(limits + i), held); }
};

template <class Better> class EffectRows {
public:
    EffectRows(ptrdiff_t count, Size length) : values(count, length), limits(count, length) {}
    explicit operator bool() const { return values && limits; }
    Effects<Better> operator[](ptrdiff_t y) const { return {values[y], limits[y]}; }

private:
    RowRing<float> values, limits;
};

/// The effects of 1, 2, 4... pixels in a row. Two of these, which may overlap, are a run.
template <class Better> class Spans {
public:
    Spans(int longestRun, const Task<float>& task) : task(task), sizes(sizeOf(longestRun) + 1), spans(sizes, task.columns()) {}
    explicit operator bool() const { return bool(spans); }

    /// Of row j, as far as the runs cover it. What is left of other rows elsewhere gets into spans that no run needs.
    void ofRow(ptrdiff_t j, Strip strip, std::span<const Run> runs) const
    {
        forCovered(task.windows, runs, task.windows.roi.height, j, strip,
                   [&, row = task.corner.row(j)](ptrdiff_t first, ptrdiff_t count) { (spans[0] + first).ofPixels(row + first, count); });
        ptrdiff_t count = strip.count + task.windows.reach();
        for (int size = 1; size < sizes; ++size) {
            const Effects<Better> halves = spans[size - 1] + strip.first;
            const ptrdiff_t half = distance(1 << (size - 1));
            (spans[size] + strip.first).join(count -= half, halves, halves + half);
        }
    }

    /// Has the windows take in what they cover with a run.
    void take(Run run, Strip strip, float* held) const
    {
        const int size = sizeOf(run.length);
        const Effects<Better> beginning = spans[size] + strip.first + distance(run.x), end = beginning + distance(run.length - (1 << size));
        updateRow(held, strip.count, [=]<class V>(ptrdiff_t i, V) { return end.on(beginning.on(load<V>(held + i), i), i); });
    }

private:
    static int sizeOf(int length) { return std::bit_width(unsigned(length)) - 1; }
    ptrdiff_t distance(int pixels) const { return task.windows.layout.rowLength(pixels); }

    const Task<float>& task;
    int sizes;
    EffectRows<Better> spans;
};

}  // namespace

template <class Better> [[gnu::noinline]] StatusCode readRectangle(const Task<float>& task)
{
    const SlidingWindows& windows = task.windows;
    const JoinedRows<EffectRows<Better>> rows(task);
    if (!rows) return StatusNoMemory;
    return task.makeStrips([&](ptrdiff_t y, Strip strip, float* to) {
        const auto parts = rows.next(y, strip, [&](ptrdiff_t j, Effects<Better> row) {
            row.ofPixels(task.under(0, j, strip), strip.count + windows.reach());
            joinAlong(row, windows.mask.width, windows.layout.elements, strip.count);
        });
        writeUnlessNaN(to, strip.count, task.under(windows.mask.width - 1, y + windows.mask.height - 1, strip),
                       [end = parts.first, beginning = parts.second]<class V>(ptrdiff_t i, V) {
                           return beginning.on(end.on(broadcast<V>(worstFinite<Better, float>), i), i);
                       });
    });
}

/// Each row of the source is looked at once, and taken in by all windows that have runs there.
template <class Better> [[gnu::noinline]] StatusCode readRuns(const Task<float>& task, std::span<const Run> runs)
{
    const RoiSize roi = task.windows.roi, mask = task.windows.mask;
    const Run longest = *std::max_element(runs.begin(), runs.end(), [](Run a, Run b) { return a.length < b.length; }), last = runs.back();
    const Spans<Better> spans(longest.length, task);
    const RowRing<float> windows(std::min(mask.height, roi.height), task.windows.inRow());
    if (!spans || !windows) return StatusNoMemory;
    return task.makeStrips([&](ptrdiff_t y, Strip strip, float* to) {
        for (ptrdiff_t j = y == 0 ? 0 : y + mask.height - 1; j < y + mask.height; ++j) {
            spans.ofRow(j, strip, runs);
            if (j < roi.height) std::fill_n(windows[j] + strip.first, strip.count, worstFinite<Better, float>);
            for (const Run& run : runs)
                if (j >= run.y && j - run.y < roi.height) spans.take(run, strip, windows[j - run.y] + strip.first);
        }
        writeUnlessNaN(to, strip.count, task.under(last.x + last.length - 1, y + last.y, strip),
                       [held = windows[y] + strip.first]<class V>(ptrdiff_t i, V) { return load<V>(held + i); });
    });
}

template StatusCode readRectangle<Larger>(const Task<float>&);
template StatusCode readRectangle<Smaller>(const Task<float>&);
template StatusCode readRuns<Larger>(const Task<float>&, std::span<const Run>);
template StatusCode readRuns<Smaller>(const Task<float>&, std::span<const Run>);

}  // namespace qrai::morphology
