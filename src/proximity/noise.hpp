/// Two remedies for the noise of a transform, which grows with the pixels of its tile and falls on faint windows as on bright ones.
#pragma once

#include "core/sliding.hpp"
#include "proximity/products.hpp"

#include <optional>

namespace qrai::proximity {

/// Where the taps add up to 0, a level can be taken off the image's pixels in a tile, and most of the noise with it. Only the
/// windows notice that reach over the image's edges: their sums lack the level times those taps that lie on the image.
template <class T> class Overhang {
public:
    using Real = RealFor<T>;

    /// For a single block. The memory is for one double more than the kernel has columns.
    Overhang(const Products<T>& products, double level, double* memory) : products(products), level(level), before(memory)
    {
        std::fill_n(before, products.geometry.x.window + 1, 0.0);
    }

    /// Completes sums of row y, from pixel x on. The rows come from top to bottom.
    void restore(ptrdiff_t y, ptrdiff_t x, ptrdiff_t count, Real* sums)
    {
        // The windows from first to end have all their columns on the image.
        const Axis& columns = products.geometry.x;
        const ptrdiff_t first = std::clamp<ptrdiff_t>(columns.anchor - x, 0, count);
        const ptrdiff_t end = std::clamp<ptrdiff_t>(columns.image - columns.window + columns.anchor - x + 1, first, count);
        const Axis::Part rows = products.geometry.y.onImage(y);
        const bool hasAllRows = rows.end - rows.first == products.geometry.y.window;
        if (hasAllRows && end - first == count) return;

        moveTo(rows);
        const auto lackOf = [&](Axis::Part taps) { return static_cast<Real>(level * (before[taps.end] - before[taps.first])); };
        const Real between = hasAllRows ? 0 : lackOf({0, columns.window});
        for (ptrdiff_t i = 0; i < first; ++i) sums[i] += lackOf(columns.onImage(x + i));
        for (ptrdiff_t i = first; i < end; ++i) sums[i] += between;
        for (ptrdiff_t i = end; i < count; ++i) sums[i] += lackOf(columns.onImage(x + i));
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
        double sum = 0;
        for (int x = 0; x < products.geometry.x.window; ++x) {
            sum += products.tap(x, y);
            before[x + 1] += sign * sum;
        }
    }

    const Products<T>& products;
    double level;
    Axis::Part added = {0, 0};  // rows of the kernel
    double* before;             // for each column, the sum of their taps to the left of it
};

/// The largest of some magnitudes, their sum, and that of their squares.
struct Magnitudes {
    double peak = 0, sum = 0, squares = 0;

    void add(double value)
    {
        peak = greater(peak, std::abs(value));
        sum += std::abs(value);
        squares += value * value;
    }
};

/// Divided by the norm of a window that is faint enough, noise would make a peak of any height. So the sums of a tile have a
/// floor: one up to it becomes 0, and a larger one loses floor^2 / sum. That is nothing to a sum far above the floor, but noise of
/// up to a fifth of the floor can't leave any sum more than 1 % above its true magnitude.
template <class Real> class Fading {
public:
    /// For a single tile.
    explicit Fading(Magnitudes taps) : taps(taps) {}

    /// Has to be shown all pixels first. It makes no difference what becomes of a NaN, which spoils all sums anyway.
    void see(const Real* pixels, ptrdiff_t count)
    {
        Lanes lanes = seen;  // a copy can stay in registers
        const auto add = [&](const Real* line) {
            unrolled<vectorsInLine>([&](int k) {
                const V some = load<V>(line + k * lanesIn<V>);
                lanes.peaks[k] = peakWith(lanes.peaks[k], some);
                lanes.sums[k] += magnitudeOf(some);
            });
        };
        ptrdiff_t i = 0;
        for (; i + lineLength <= count; i += lineLength) add(pixels + i);
        Real rest[lineLength] = {};
        std::copy(pixels + i, pixels + count, rest);
        add(rest);
        seen = lanes;
    }

    void apply(Real* sums, ptrdiff_t count)
    {
        if (!floor) floor = findFloor();
        if (floor->height == 0) return;
        updateRow(sums, count, [sums, height = floor->height]<class Sums>(ptrdiff_t i, Sums) {
            const Sums sum = load<Sums>(sums + i), share = height / greater(magnitudeOf(sum), broadcast<Sums>(height));
            return sum - sum * share * share;
        });
    }

    /// To be asked after that: whether pixels above the highest usual one raise the floor so far that even a window that is the
    /// kernel itself might lose 1 %.
    bool hidesKernel(double highestUsual) const { return floor->peak > highestUsual && 50 * floor->height > taps.squares; }

private:
    using V = Vector<Real>;

    /// One for each element of a cache line, so that every processor adds in the same order.
    static constexpr int lineLength = cacheLine / sizeof(Real), vectorsInLine = cacheLine / sizeof(V);
    struct Lanes {
        V peaks[vectorsInLine] = {}, sums[vectorsInLine] = {};
    };

    struct Floor {
        Real height;
        double peak;  // of the pixels
    };

    /// The noise of a transform follows the largest sum that the tile's pixels could give in any order. That is at most their peak
    /// times the sum of the taps; and at most their sum times the peak of the taps, which is less where few of them are bright. On
    /// pictures of floats made to provoke it, noise is mostly below one epsilon of that, and rarely reaches four.
    Floor findFloor() const
    {
        constexpr double unit = 6 * double{std::numeric_limits<Real>::epsilon()};
        double peak = 0, sum = 0;
        for (int i = 0; i < lineLength; ++i) {
            peak = greater<double>(peak, seen.peaks[i / lanesIn<V>][i % lanesIn<V>]);
            sum += seen.sums[i / lanesIn<V>][i % lanesIn<V>];
        }
        return {static_cast<Real>(unit * std::min(peak * taps.sum, sum * taps.peak)), peak};
    }

    Magnitudes taps;
    Lanes seen;
    std::optional<Floor> floor;
};

}  // namespace qrai::proximity
