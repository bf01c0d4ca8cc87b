/// Three remedies for the noise of a transform, which grows with the pixels of its tile and falls on faint windows as on bright ones.
#pragma once

#include "core/sliding.hpp"
#include "proximity/products.hpp"

namespace qrai::proximity {

/// A level can be taken off the image's pixels in a tile, and most of the noise with it. The sums then lack the level times the taps
/// that lie on the image, which aren't all of them where a window reaches over an edge.
template <class T> class Overhang {
public:
    using Real = RealFor<T>;

    /// For a single block. The memory is for one double more than the kernel has columns.
    Overhang(const Products<T>& products, double level, double sumOfTaps, double* memory)
        : products(products), level(level), sumOfTaps(sumOfTaps), without(memory)
    {
        std::fill_n(without, products.geometry.x.window + 1, 0.0);
    }

    /// Completes sums of row y, from pixel x on. The rows come from top to bottom.
    void restore(ptrdiff_t y, ptrdiff_t x, ptrdiff_t count, Real* sums)
    {
        // So many columns of window 0 lie to the right of the image's left edge, and of its right one. Window i has i more.
        const Axis& columns = products.geometry.x;
        const ptrdiff_t pastLeft = x + columns.window - columns.anchor, pastRight = pastLeft - columns.image;
        // The windows before left begin outside the image, and those from right on end there.
        const ptrdiff_t left = std::clamp<ptrdiff_t>(columns.window - pastLeft, 0, count);
        const ptrdiff_t right = std::clamp<ptrdiff_t>(1 - pastRight, 0, count);
        const Axis::Part rows = products.geometry.y.onImage(y);
        const bool hasAllRows = rows.end - rows.first == products.geometry.y.window;
        if (level == 0 || (sumOfTaps == 0 && hasAllRows && left == 0 && right == count)) return;

        moveTo(rows);
        const auto restoreRun = [=, level = level](ptrdiff_t from, ptrdiff_t to, auto tapsOnImage) {
            for (ptrdiff_t i = from; i < to; ++i) sums[i] += static_cast<Real>(level * tapsOnImage(i));
        };
        const double* const taps = without;  // a copy can stay in registers
        const double all = taps[0], between = hasAllRows ? sumOfTaps : all;
        restoreRun(0, std::min(left, right), [=](ptrdiff_t i) { return all - taps[pastLeft + i]; });
        restoreRun(right, left, [=](ptrdiff_t i) { return taps[pastRight + i] - taps[pastLeft + i]; });
        restoreRun(left, right, [=](ptrdiff_t) { return between; });
        restoreRun(std::max(left, right), count, [=](ptrdiff_t i) { return taps[pastRight + i]; });
    }

private:
    /// As a window goes down, its rows that lie on the image go up.
    void moveTo(Axis::Part rows)
    {
        if (added.first == added.end) added = {rows.end, rows.end};
        while (added.first > rows.first) addRow(--added.first, 1);
        while (added.end > rows.end) addRow(--added.end, -1);
    }

    void addRow(int y, double sign)
    {
        const Products<T> local = products;  // a copy can stay in registers
        double* to = without + local.geometry.x.window;
        double sum = 0;
        for (int x = 0; x < local.geometry.x.window; ++x) {
            sum += local.tap(x, y);
            *--to += sign * sum;
        }
    }

    const Products<T>& products;
    double level, sumOfTaps;
    Axis::Part added = {0, 0};  // rows of the kernel
    double* without;            // element n is the sum of their taps but for those in the last n columns
};

/// Divided by the norm of a window that is faint enough, noise would make a peak of any height. So the sums of a tile have a floor.
///
/// The noise of a transform follows the largest sum that the tile's pixels could give in any order. That is at most their peak
/// times the sum of the taps; and at most their sum times the peak of the taps, which is less where few of them are bright. On
/// pictures of floats made to provoke it, noise is mostly below one epsilon of that, and rarely reaches four: a fifth of the floor.
template <class Real> Real floorOfSums(const Magnitudes<Real>& pixels, const Magnitudes<Real>& taps)
{
    constexpr double unit = 18 * double{std::numeric_limits<Real>::epsilon()};
    return static_cast<Real>(unit * std::min(pixels.peak() * taps.sum(), pixels.sum() * taps.peak()));
}

/// A sum up to the floor becomes 0, and a larger one loses floor^2 / sum. That is nothing to a sum far above the floor, but noise of
/// up to a fifth of the floor can't leave any sum more than 1 % above its true magnitude.
template <class Real> void fade(Real* sums, ptrdiff_t count, Real floor)
{
    if (floor == 0) return;
    updateRow(sums, count, [=]<class Sums>(ptrdiff_t i, Sums) {
        const Sums sum = load<Sums>(sums + i), share = floor / greater(magnitudeOf(sum), broadcast<Sums>(floor));
        return sum - sum * share * share;
    });
}

/// In a transform each pixel reaches all sums of its tile: one that isn't finite spoils them, and one far brighter than the others
/// leaves its noise in them. Such pixels often mark missing data. So a tile that has any is summed up again with zeros in their place,
/// for the windows that hold none. This finds them.
template <class T> class Outliers {
public:
    using Real = RealFor<T>;

    /// Those of a tile with so many columns that are further than the reach from its level. The memory is for an int for each column.
    Outliers(const Products<T>& products, const Cover& cover, int columns, Real level, Real reach, int* memory)
        : products(products), cover(cover), columns(columns), level(level), reach(reach), lowest(memory)
    {
    }

    /// Calls use(x, count) for each run of windows in row y that hold none, from window x on. The rows come from top to bottom.
    template <class Use> void forWindowsWithout(int y, Use use)
    {
        const RoiSize window = products.geometry.window();
        if (y == 0) std::fill_n(lowest, columns, -1);
        for (; searched < int64_t{y} + window.height; ++searched) search();

        for (int64_t x = 0, next; x < columns; x = next + 1) {
            const int* const outlier = std::find_if(lowest + x, lowest + columns, [y](int row) { return row >= y; });
            next = outlier < lowest + columns ? outlier - lowest : cover.width;
            if (next - x >= window.width) use(x, next - x - window.width + 1);
        }
    }

private:
    void search()
    {
        constexpr ptrdiff_t atOnce = 256;
        alignas(64) Real pixels[atOnce];
        for (ptrdiff_t x = 0; x < columns; x += atOnce) {
            const ptrdiff_t count = std::min(atOnce, columns - x);
            readRow(products.image, cover.top + searched, cover.left + x, count, pixels, level);
            const auto [rows, y, most] = std::tuple(lowest + x, searched, reach);  // copies can stay in registers
            for (ptrdiff_t i = 0; i < count; ++i) rows[i] = std::abs(pixels[i]) <= most ? rows[i] : y;
        }
    }

    const Products<T>& products;
    const Cover& cover;
    ptrdiff_t columns;
    Real level, reach;
    int searched = 0;  // rows
    int* lowest;       // for each column, the last of these rows that has an outlier there
};

}  // namespace qrai::proximity
