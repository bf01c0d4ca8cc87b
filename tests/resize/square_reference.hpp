/// Resizing by factors and shifts in the plainest way: a list of taps for each position, and sums over them.
#pragma once

#include "resize/reference.hpp"

namespace qrai::test::square {

constexpr int blend = InterpolationFlagSmoothEdgeBlend, fade = InterpolationFlagSmoothEdgeScale, listed = InterpolationFlagTapList;

/// The arguments that belong to one axis.
struct Along {
    int length;  // of the source image
    double factor, shift;
    int dstFirst, dstCount;
    // The region is the whole axis by default; length must stay declared above, since srcCount is
    // initialised from it.
    int srcFirst = 0, srcCount = length;
};

// The weight at distance a, which must not be negative. Lanczos is settled first because it
// reaches to 3, while the cubic kinds end at 2. The default branch gives 5/6 at 0 and 1/12 at 1,
// so a centre right on a pixel has weights of 1/12 + 5/6 + 1/12 = 1.
inline double kernelAt(int kind, double a)
{
    if (kind == InterpolationLanczos) return a < 3 ? sinc(a) * sinc(a / 3) : 0;
    if (kind == InterpolationLinear) return std::max(1 - a, 0.0);
    if (a >= 2) return 0;
    switch (kind) {
    case InterpolationCubicLagrange: return a < 1 ? ((0.5 * a * a - a) - 0.5) * a + 1 : ((-1.0 / 6 * a * a + a) - 11.0 / 6) * a + 1;
    case InterpolationCubicBSpline: return a < 1 ? (0.5 * a * a - a) * a + 2.0 / 3 : (-1.0 / 6 * a * a + a) * a + ((4.0 / 3 - a) - a);
    case InterpolationCubicCatmullRom: return cubicAt(a, 0, 0.5);
    default: return a < 1 ? (0.95 * a - 1.7) * a * a + 5.0 / 6 : ((-23.0 / 60 * a + 2) * a - 3.4) * a + 28.0 / 15;
    }
}

// The constructor works out for each axis which source pixels a resized position takes and with
// what weights. sample() combines one column position with one row position, so pixels can be
// asked for in any order. T also sets the precision in between: double stays double, other types
// round to float at many steps.
template <class T> class Reference {
public:
    Reference(Along across, Along down, int interpolation, int channels)
        : kind(interpolation & ~(blend | fade | listed)), flag(interpolation - kind)
    {
        // Short sides lower the kind in two steps, and the second test relies on the first:
        // Lanczos on a side of 5 becomes Lagrange, on a side of 3 it goes on to linear. The whole
        // source counts here, not its region.
        const int side = std::min(across.length, down.length);
        if (kind == InterpolationLanczos && side < 6) kind = InterpolationCubicLagrange;
        if (kind >= InterpolationCubicLagrange && kind <= InterpolationCubicB05C03 && side < 4) kind = InterpolationLinear;
        columns = areaOf(across);
        rows = areaOf(down);
        // nextCell() reads this, so it must be set before the loop below makes the positions.
        inBlocks = columns.hasWholeCells() && rows.hasWholeCells();
        inSmallBlocks = inBlocks && std::is_same_v<T, float> && channels == 1 && columns.hasSmallCells() && rows.hasSmallCells();
        // The order must ascend, since nextCell() goes on where the cell before it ended. Entry 0
        // belongs to pixel begin.
        for (Axis* axis : {&columns, &rows})
            for (int i = axis->begin; i < axis->end; ++i) axis->positions.push_back(positionOf(*axis, i));
    }

    StatusCode status() const
    {
        if (columns.positions.empty() || rows.positions.empty()) return StatusNothingDone;
        return flag == listed && (kind == InterpolationNearest || kind == InterpolationSuper) ? StatusTapListIgnored : StatusOk;
    }

    /// What becomes of the old sample at (x, y). at(u, v) is a sample of the source.
    template <class At> T sample(int x, int y, T old, At at) const
    {
        // The empty case has to leave here, as nearest() would index an empty vector. With blend
        // or fade the cover can be above 0 even then.
        const double across = coverOf(columns, x), down = coverOf(rows, y);
        if (status() == StatusNothingDone || across == 0 || down == 0) return old;
        const T inner = resized(columns.nearest(x), rows.nearest(y), at);
        if (across == 1 && down == 1) return inner;
        // Blending mixes with the old sample: old 100, inner 200 and a cover of 0.5 * 0.5 give
        // 125. Fading leaves the old value out and gives 50.
        if (flag == blend) return stored(old + (double(inner) - old) * (across * down));
        return stored(isDouble && y < rows.begin ? inner * down * across : inner * (across * down));
    }

private:
    static constexpr bool isDouble = std::is_same_v<T, double>;

    struct Axis : Along {
        double from = 0, to = 0;  // what the source's region covers,
        int begin = 0, end = 0;   // and the pixels that are resized
        std::vector<Position> positions = {};
        int pixel = 0;    // in which the last cell has ended,
        double tail = 0;  // and how much of it that has covered

        // Needs at least one position. Pixels of the smoothed border get the first or last one.
        const Position& nearest(int i) const { return positions[std::clamp(i, begin, end - 1) - begin]; }
        double inverse() const { return 1 / factor; }
        double offset() const { return -(shift / factor); }
        // Where the first resized pixel begins in the source: factor 0.5, shift 1 and begin 3 give
        // 3 * 2 - 2 = 4.
        double origin() const { return begin * inverse() + offset(); }
        // An origin that rounding has left a hair below a boundary, such as 5.99999999995, counts
        // as 6.
        int firstPixel() const { return int(std::floor(origin() + 1e-10)); }
        // How much of its first source pixel the first cell holds: 0.75 for an origin of 2.25. On
        // a boundary the difference is 1, which fmod() turns into 0.
        double firstShare() const { return std::fmod(isDouble ? (1 - origin()) + firstPixel() : (firstPixel() + 1) - origin(), 1); }
        bool hasWholeCells() const { return std::fmod(inverse(), 1) <= 1e-7 && firstShare() <= 1e-10; }
        bool hasSmallCells() const
        {
            const double size = inverse();
            return (size == 2 || size == 4 || size == 8 || size == 16) && firstPixel() >= 0
                   && firstPixel() + (end - begin) * size <= length;
        }
    };

    // The volatile object forces the value through the narrower type, so no excess precision
    // survives.
    static double narrowed(double value)
    {
        const volatile std::conditional_t<isDouble, double, float> kept = value;
        return kept;
    }

    // Integers are rounded away from zero: -2.5 goes to saturated() as -3.0000001. The default
    // half also lifts sums that fell just short of a tie.
    static T stored(double value, double half = 0.5000001)
    {
        if constexpr (std::is_floating_point_v<T>) return T(value);
        else return saturated<T>(value + std::copysign(half, value));
    }

    // Clips the scaled source region to the destination's. Smoothing keeps the pixels that are
    // covered wholly, so 2.3 to 5.6 gives 3 and 4; otherwise a pixel counts if its centre is
    // covered, and a centre right on either end does.
    Axis areaOf(Along along) const
    {
        Axis axis{along};
        axis.from = std::max<double>(along.srcFirst * along.factor + along.shift, along.dstFirst);
        axis.to = std::min<double>(std::min(along.srcFirst + along.srcCount, along.length) * along.factor + along.shift,
                                   along.dstFirst + along.dstCount);
        const bool smooths = flag == blend || flag == fade;
        // Without this slack, an edge that rounding put just past an integer would cost a whole
        // pixel.
        const double slack = 1.2e-7 * std::max(along.length * along.factor, 1.0);
        axis.begin = int(smooths ? std::ceil(axis.from - slack) : axis.from + 0.4999999999);
        axis.end = int(smooths ? std::floor(axis.to + slack) : axis.to + 0.5000000001);
        return axis;
    }

    // For a region from 2.3 to 5.6, pixel 2 has a cover of 3 - 2.3 = 0.7 and pixel 5 has 0.6;
    // pixels farther out go below 0 and are cut off there.
    double coverOf(const Axis& axis, int i) const
    {
        if (i >= axis.begin && i < axis.end) return 1;
        if (flag != blend && flag != fade) return 0;
        return std::max(i < axis.begin ? (i + 1) - axis.from : axis.to - i, 0.0);
    }

    int reach() const { return kind == InterpolationLanczos ? 3 : kind == InterpolationLinear ? 1 : 2; }

    // Not const in the axis, because nextCell() advances it. The last branch marks a position as
    // an edge exactly when one of its taps lies outside the source: for linear on a length of 8,
    // when the centre is below 0 or from 7 on.
    Position positionOf(Axis& axis, int i) const
    {
        // A bias of 0.5 makes whole numbers the centres of pixels; nearest's tiny bias gives a
        // centre on a boundary to the lower pixel.
        const auto centre = [&](double bias) { return (i + 0.5) * axis.inverse() + (axis.offset() - bias); };
        Position position;
        if (kind == InterpolationNearest) position.taps = {{int(centre(1e-10)), 1}};
        else if (kind == InterpolationSuper) position.taps = nextCell(axis);
        else if (flag == listed) position.taps = tapList(centre(0), std::max(axis.inverse(), 1.0));
        else position = {fixedTaps(centre(0.5)), centre(0.5) < reach() - 1 || centre(0.5) >= axis.length - reach()};
        // Taps outside repeat the border pixel, so neighbouring taps can share one.
        for (Tap& tap : position.taps) tap.pixel = std::clamp(tap.pixel, 0, axis.length - 1);
        return position;
    }

    // Cells follow each other without gaps. With a size of 2.5 from 0 on, the first takes pixels 0
    // and 1 and half of 2, the second the other half of 2 and then 3 and 4, the third 5, 6 and
    // half of 7.
    std::vector<Tap> nextCell(Axis& axis) const
    {
        const double size = inBlocks ? std::floor(axis.inverse()) : axis.inverse(), sliver = isDouble ? 1e-10 : 1e-7;
        const bool isFirst = axis.positions.empty(), beginsWhole = isFirst && axis.firstShare() <= 1e-10;
        const double lead = beginsWhole ? 0 : isFirst ? axis.firstShare() : 1 - axis.tail;
        // The loop below increments before use, so a cell without a lead starts one pixel early.
        if (isFirst) axis.pixel = axis.firstPixel() - beginsWhole;

        std::vector<Tap> taps;
        // After a tail of 0 the lead is 1, a whole new pixel. Slivers are dropped, as even a tiny
        // weight would let a NaN through.
        if (lead > (isFirst ? 0 : sliver)) taps.push_back({axis.pixel, lead});
        const int whole = int(beginsWhole ? size : (size - lead) + sliver);
        for (int i = 0; i < whole; ++i) taps.push_back({++axis.pixel, 1});
        ++axis.pixel;
        axis.tail = (size - lead) - whole;
        if (axis.tail > sliver) taps.push_back({axis.pixel, axis.tail});
        return taps;
    }

    // Shrinking widens the kernel: a cubic at half size looks 4 pixels to either side instead of
    // 2. Dividing by the sum makes the weights add up to 1 again.
    std::vector<Tap> tapList(double centre, double widening) const
    {
        const double left = centre - reach() * widening, scale = 1 / widening;
        std::vector<Tap> taps;
        double sum = 0;
        // Rounding a negative start down can add a tap beyond the reach, whose weight is 0.
        for (int pixel = int(left < 0 ? std::floor(left) : std::ceil(left)); pixel <= centre + reach() * widening; ++pixel) {
            taps.push_back({pixel, kernelAt(kind, std::abs(centre - pixel) * scale) * scale});
            sum += taps.back().weight;
        }
        for (Tap& tap : taps) tap.weight = narrowed(narrowed(tap.weight) / sum);
        return taps;
    }

    /// Both linear taps have the fraction for a weight.
    std::vector<Tap> fixedTaps(double centre) const
    {
        const int before = int(std::floor(centre));
        const double fraction = narrowed(centre - before);
        if (kind == InterpolationLinear) {
            // Bytes get the fraction in steps of 1/16384, rounded down: 0.3 becomes 4915/16384.
            // The small addend keeps exact steps from slipping to the one below.
            const double weight = sizeof(T) == 1 ? std::floor((centre - before) * 16384 + 1e-7) / 16384 : fraction;
            return {{before, weight}, {before + 1, weight}};
        }
        const bool isSampled = kind == InterpolationLanczos && !isDouble;
        std::vector<Tap> taps;
        // With a reach of 2 and a fraction of 0.25, the distances are -1.25, -0.25, 0.75 and 1.75.
        double sum = 0, distance = 1 - reach() - fraction;
        for (int t = 1 - reach(); t <= reach(); ++t, ++distance) {
            if (isSampled) distance = narrowed(distance);
            const double weight = isSampled ? sampledAt(std::abs(distance) * 100) : kernelAt(kind, std::abs(distance));
            taps.push_back({before + t, narrowed(weight)});
            sum = narrowed(sum + weight);
        }
        if (kind == InterpolationLanczos)
            for (Tap& tap : taps) tap.weight = narrowed(tap.weight / sum);
        return taps;
    }

    // Lanczos read from samples 0.01 apart, with a straight line between them. Whole distances are
    // set to exactly 1 or 0, where the formula would leave a rounding residue.
    static double sampledAt(double place)
    {
        const auto sample = [](int i) { return i % 100 ? narrowed(kernelAt(InterpolationLanczos, i / 100.0)) : i == 0; };
        const int i = int(place);
        return sample(i) + (sample(i + 1) - sample(i)) * (narrowed(place) - i);
    }

    /// A weighted sum, to which round() is applied after every term.
    template <class Value, class Round> static double sumOf(const std::vector<Tap>& taps, bool merges, Value value, Round round)
    {
        double sum = 0, weight = 0;
        for (std::size_t t = 0; t < taps.size(); ++t) {
            weight += taps[t].weight;
            // Merging adds up the weights of taps on one pixel before the single multiplication,
            // which rounds differently from separate terms.
            if (merges && t + 1 < taps.size() && taps[t + 1].pixel == taps[t].pixel) continue;
            sum = round(sum + value(taps[t].pixel) * std::exchange(weight, 0));
        }
        return sum;
    }

    // Taps clamped to one pixel return it untouched; for an infinite sample b - a would be NaN.
    template <class Value> static double between(const std::vector<Tap>& taps, Value value)
    {
        const double a = value(taps[0].pixel), b = value(taps[1].pixel);
        return taps[0].pixel == taps[1].pixel ? a : a + (b - a) * taps[0].weight;
    }

    template <class At> T resized(const Position& column, const Position& row, At at) const
    {
        const auto narrowedIf = [](bool condition) { return [=](double value) { return condition ? narrowed(value) : value; }; };
        const auto exact = narrowedIf(false);
        if (kind == InterpolationNearest) return at(column.taps[0].pixel, row.taps[0].pixel);

        if (kind == InterpolationSuper) {
            // Sums of integers over whole cells need no rounding. Small blocks round once per
            // column, other cells after each term.
            const auto round = narrowedIf(!inSmallBlocks && !(inBlocks && std::is_integral_v<T>));
            const auto down = [&](int u) {
                return narrowedIf(inSmallBlocks)(sumOf(
                    row.taps, false, [&](int v) { return at(u, v); }, round));
            };
            // Columns are summed first, then across. The factors' product is one over the cell's
            // area: 0.25 for cells of 2 by 2.
            return stored(round(sumOf(column.taps, false, down, exact)) * (columns.factor * rows.factor), 0.5);
        }

        const auto inLine = narrowedIf(!column.isEdge && !row.isEdge);
        if (kind == InterpolationLinear && flag != listed) {
            const auto along = [&](int v) {
                const double value = between(column.taps, [&](int u) { return at(u, v); });
                // Away from the top and bottom edges, bytes keep lines in steps of 1/64: 10.3
                // becomes 659/64.
                return sizeof(T) > 1 ? inLine(value) : row.isEdge ? value : std::floor(value * 64 + 0.5) / 64;
            };
            return stored(between(row.taps, along), sizeof(T) == 1 ? 0.5 : 0.5000001);
        }

        const auto along = [&](int v) {
            return inLine(sumOf(
                column.taps, column.isEdge && !row.isEdge, [&](int u) { return at(u, v); }, exact));
        };
        // Here lines come first, unlike in super. Rows are merged at the top edge, where the
        // second tap is clamped to row 0 too, but not at the bottom.
        return stored(sumOf(row.taps, row.isEdge && row.taps[1].pixel == 0, along, narrowedIf(flag == listed)));
    }

    // kind must be declared before flag, whose initialiser subtracts it, and that happens before
    // short sides lower it.
    int kind, flag;
    Axis columns{}, rows{};
    bool inBlocks, inSmallBlocks;
};

}  // namespace qrai::test::square
