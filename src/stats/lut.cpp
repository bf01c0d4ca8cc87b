/// Look-up by levels: an element between two levels becomes a value that is constant, or on a line or a cubic through points.
#include <qrai/stats/lut.h>

#include "core/entry.hpp"
#include "core/lookup.hpp"
#include "core/memory.hpp"
#include "core/rounding.hpp"
#include "core/rows.hpp"
#include "stats/levels.hpp"
#include "stats/values.hpp"

#include <array>
#include <numeric>

namespace qrai {
namespace {

/// The points through which the curve of a channel runs.
template <class Value> struct Points {
    const Value* values;
    const Value* levels;
    int count;

    bool operator==(const Points& other) const
    {
        return count == other.count && std::equal(values, values + count, other.values) && std::equal(levels, levels + count, other.levels);
    }
};

// ---------------------------------------------------------------------------------------------------------------------
// What a curve can be between two levels. Integer results are rounded down in the end: with 0.5 added, to the nearest integer.
// ---------------------------------------------------------------------------------------------------------------------

template <class Value> constexpr double halfUp(Value value) { return std::is_floating_point_v<Value> ? value : value + 0.5; }

template <class Value> struct Step {
    Value value;

    Step(const Points<Value>& points, int k) : value(points.values[k]) {}
    Value at(double) const { return value; }
};

template <class Value> struct Line {
    double origin, slope, offset;

    Line(const Points<Value>& points, int k) : origin(points.levels[k]), offset(halfUp(points.values[k]))
    {
        slope = (static_cast<double>(points.values[k + 1]) - points.values[k]) / (points.levels[k + 1] - origin);
        if (std::is_integral_v<Value>) {
            offset -= origin * slope;
            origin = 0;
        }
    }
    double at(double x) const { return (x - origin) * slope + offset; }
};

/// The cubic through the points at both ends of the interval and the next ones on either side, or the four that come nearest
/// to that.
template <class Value> struct Cubic {
    double origin, a, b, c, offset;

    Cubic(const Points<Value>& points, int k)
    {
        const int first = std::clamp(k - 1, 0, points.count - 4);
        const Value *const levels = points.levels + first, *const values = points.values + first;
        origin = levels[1];
        offset = halfUp(values[1]);

        // Three equations say that it runs through the other points, as seen from the second one. Differences of float values
        // are floats.
        using Difference = std::conditional_t<std::is_floating_point_v<Value>, float, double>;
        Column x, squares, cubes, y;
        for (int i = 0; i < 3; ++i) {
            const int point = i ? i + 1 : 0;
            x[i] = levels[point] - origin;
            squares[i] = x[i] * x[i];
            cubes[i] = squares[i] * x[i];
            y[i] = static_cast<Difference>(values[point]) - values[1];
        }
        const double scale = 1 / determinant(cubes, squares, x);
        a = determinant(y, squares, x) * scale;
        b = determinant(cubes, y, x) * scale;
        c = determinant(cubes, squares, y) * scale;
    }
    double at(double x) const
    {
        const double t = x - origin, square = t * t;
        return (a * square + c) * t + (b * square + offset);
    }

private:
    using Column = std::array<double, 3>;
    static double determinant(const Column& x, const Column& y, const Column& z)
    {
        return x[0] * (y[1] * z[2] - y[2] * z[1]) - x[1] * (y[0] * z[2] - y[2] * z[0]) + x[2] * (y[0] * z[1] - y[1] * z[0]);
    }
};

/// The value of a curve as an element.
template <class T, class Value> T toElement(Value value)
{
    if constexpr (std::is_integral_v<Value>) return saturate<T>(value);
    else if constexpr (std::is_floating_point_v<T>) return static_cast<T>(value);
    else {
        const double inside = std::min<double>(std::max<double>(lowest<T>, value), highest<T>);  // the lowest if it isn't a number
        const auto whole = static_cast<int32_t>(inside);
        return static_cast<T>(whole - (whole > inside));
    }
}

// ---------------------------------------------------------------------------------------------------------------------
// Two ways to map an image, channel by channel
// ---------------------------------------------------------------------------------------------------------------------

/// An image and the curve of each channel.
template <class T> struct Task {
    Layout layout;
    Image<const T> src;
    Image<T> dst;
    RoiSize roi;
    const LevelList<T>* values;
    const LevelList<T>* levels;
    const int* levelCounts;

    Points<Level<T>> points(int channel) const { return {values[channel], levels[channel], levelCounts[channel]}; }

    bool hasOneCurve() const
    {
        for (int c = 1; c < layout.processed; ++c)
            if (points(c) != points(0)) return false;
        return true;
    }
};

/// Fills a table with what becomes of each value. Where levels aren't in order, the last interval that holds a value decides.
template <class Segment, class T> void fillTable(T* table, const Points<int32_t>& points)
{
    T* const zero = table - lowest<T>;
    constexpr int end = highest<T> + 1;
    const auto inside = [=](int level) { return std::clamp<int>(level, lowest<T>, end); };
    const auto keepFrom = [=](int value) { std::iota(zero + value, zero + end, static_cast<T>(value)); };

    keepFrom(lowest<T>);
    for (int k = 0; k + 1 < points.count; ++k) {
        const int from = inside(points.levels[k]), to = inside(points.levels[k + 1]);
        if (from >= to) continue;
        const Segment segment(points, k);
        for (int v = from; v < to; ++v) zero[v] = toElement<T>(segment.at(v));
    }
    keepFrom(inside(points.levels[points.count - 1]));
}

template <class Segment, class T> StatusCode mapByTable(const Task<T>& task)
{
    const auto& [layout, src, dst, roi, values, levels, levelCounts] = task;
    ValueTable<T, T> table;
    if (!table.entries()) return StatusNoMemory;
    const T* const zero = table.entries() - lowest<T>;
    constexpr T allBits = static_cast<T>(-1);
    // With one curve a row needs no channels. Alphas are then looked up in vain, which pays only for bytes.
    if (task.hasOneCurve() && (sizeof(T) == 1 || !layout.keepsAlpha())) {
        fillTable<Segment>(table.entries(), task.points(0));
        const auto row = [=](ptrdiff_t count, T* to, const T* from) { lookUp(count, to, 1, from, 1, zero, allBits); };
        mapRows(layout, roi, dst, row, src);
        return StatusOk;
    }
    for (int c = 0; c < layout.processed; ++c) {
        fillTable<Segment>(table.entries(), task.points(c));
        for (ptrdiff_t y = 0; y < roi.height; ++y)
            lookUp(roi.width, dst.row(y) + c, layout.elements, src.row(y) + c, layout.elements, zero, allBits);
    }
    return StatusOk;
}

/// For levels in any order: the first interval that holds an element decides.
template <class T> void findFirst(int* intervals, const T* elements, const Level<T>* levels, int levelCount)
{
    for (int i = 0; i < together; ++i) {
        int k = 0;
        while (k < levelCount - 1 && !(levels[k] <= elements[i] && elements[i] < levels[k + 1])) ++k;
        intervals[i] = k < levelCount - 1 ? k : -1;
    }
}

template <class Segment, class T> StatusCode mapByLevels(const Task<T>& task)
{
    const auto& [layout, src, dst, roi, values, levels, levelCounts] = task;
    const int stride = layout.elements;
    constexpr bool isSteps = std::is_same_v<Segment, Step<Level<T>>>;
    Scratch<Segment> memory;
    if constexpr (!isSteps) {
        memory = scratch<Segment>(*std::max_element(levelCounts, levelCounts + layout.processed));
        if (!memory) return StatusNoMemory;
    }
    for (int c = 0; c < layout.processed; ++c) {
        const Points points = task.points(c);
        const Segment* segments = memory.get();
        if constexpr (isSteps) segments = reinterpret_cast<const Segment*>(points.values);  // a step is nothing but its value
        else
            for (int k = 0; k + 1 < points.count; ++k) memory[k] = Segment(points, k);

        const auto find = areInOrder(points.levels, points.count) ? findInOrder<T> : findFirst<T>;
        for (ptrdiff_t y = 0; y < roi.height; ++y) {
            const T* const from = src.row(y) + c;
            T* const to = dst.row(y) + c;
            forEachInterval(find, roi.width, from, stride, points.levels, points.count, [=](ptrdiff_t x, int k) {
                const T element = from[x * stride];
                to[x * stride] = k < 0 ? element : toElement<T>(segments[k].at(element));
            });
        }
    }
    return StatusOk;
}

template <template <class> class Curve, class T> StatusCode map(const Task<T>& task)
{
    const auto& [layout, src, dst, roi, values, levels, levelCounts] = task;
    using Segment = Curve<Level<T>>;
    if (StatusCode bad = badLevels(StatusLutLevelsBad, layout, roi, values, levels, levelCounts, src, dst)) return bad;
    if constexpr (std::is_same_v<Segment, Cubic<Level<T>>>)
        if (*std::min_element(levelCounts, levelCounts + layout.processed) < 4) return map<Line>(task);

    if constexpr (sizeof(T) == 1) return mapByTable<Segment>(task);
    else if constexpr (std::is_floating_point_v<T>) return mapByLevels<Segment>(task);
    else {
        // A table for 16 bits takes as long as some thousand pixels.
        bool byLevels = areaOf(roi) <= 6400;
        for (int c = 0; c < layout.processed; ++c) byLevels = byLevels && areInOrder(levels[c], levelCounts[c]);
        return byLevels ? mapByLevels<Segment>(task) : mapByTable<Segment>(task);
    }
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define FORMS(operation, Curve, tag, layout) \
    QRAI_ENTRY qrai##operation##_##tag##_##layout##R(const t_##tag* pSrc, int srcStep, t_##tag* pDst, int dstStep, RoiSize roiSize, \
                                                     PerChannel<layout, LevelList<t_##tag>> pValues, \
                                                     PerChannel<layout, LevelList<t_##tag>> pLevels, PerChannel<layout, int> levelCount) \
    { \
        return map<Curve, t_##tag>({layout, \
                                    {pSrc, srcStep}, \
                                    {pDst, dstStep}, \
                                    roiSize, \
                                    constants<LevelList<t_##tag>>(pValues), \
                                    constants<LevelList<t_##tag>>(pLevels), \
                                    constants(levelCount)}); \
    } \
    QRAI_ENTRY qrai##operation##_##tag##_##layout##IR(t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize, \
                                                      PerChannel<layout, LevelList<t_##tag>> pValues, \
                                                      PerChannel<layout, LevelList<t_##tag>> pLevels, PerChannel<layout, int> levelCount) \
    { \
        return map<Curve, t_##tag>({layout, \
                                    {pSrcDst, srcDstStep}, \
                                    {pSrcDst, srcDstStep}, \
                                    roiSize, \
                                    constants<LevelList<t_##tag>>(pValues), \
                                    constants<LevelList<t_##tag>>(pLevels), \
                                    constants(levelCount)}); \
    }

#define ALL_TYPES(operation, Curve) \
    C1_C3_C4_AC4(FORMS, operation, Curve, 8u) \
    C1_C3_C4_AC4(FORMS, operation, Curve, 16u) \
    C1_C3_C4_AC4(FORMS, operation, Curve, 16s) \
    C1_C3_C4_AC4(FORMS, operation, Curve, 32f)

ALL_TYPES(LUT, Step)
ALL_TYPES(LUT_Linear, Line)
ALL_TYPES(LUT_Cubic, Cubic)
