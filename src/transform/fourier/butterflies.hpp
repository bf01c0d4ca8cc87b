/// The stages themselves, for the files that compile them for one type each.
///
/// A block of a stage belongs to the frequencies that leave one remainder f when they are divided by the number of blocks.
/// With span = size / radix, and w(n) the root of unity that turns by 1 / n, the stage makes of the block's points x:
///
///     y[q span + j] = the sum over k of x[k span + j] w(length)^(f span k) w(radix)^(q k)        for q, k < radix and j < span
///
/// and part q of the block is the block of the next stage for the remainder f + q (number of blocks). The first factor, the
/// twiddle, doesn't depend on j: all vectors of a block meet the same numbers, wherever one point ends and the next begins.
/// The second factors make up the butterfly. Unscrambling is the same mirrored: the stages run backwards, and the twiddles
/// come after the butterflies.
#pragma once

#include "core/constant.hpp"
#include "transform/fourier/stages.hpp"

#include <numbers>

namespace qrai::fourier {

// ---------------------------------------------------------------------------------------------------------------------
// Butterflies: the transforms of a few points
// ---------------------------------------------------------------------------------------------------------------------

/// The transform of 2, 4 or 8 points, from those of the even and of the odd ones.
template <int radix, class V> QRAI_INLINE void evenButterfly(V* x, const Rotations<V>& rotations)
{
    static_assert(radix <= 8);
    if constexpr (radix > 1) {
        constexpr int half = radix / 2;
        V even[half], odd[half];
#pragma GCC unroll 4
        for (int k = 0; k < half; ++k) {
            even[k] = x[2 * k];
            odd[k] = x[2 * k + 1];
        }
        evenButterfly<half>(even, rotations);
        evenButterfly<half>(odd, rotations);

        constexpr LaneOf<V> diagonal = std::numbers::sqrt2 / 2;
#pragma GCC unroll 4
        for (int k = 0; k < half; ++k) {
            const int eighths = 8 * k / radix;
            V turned = eighths ? rotations.quarter(odd[k]) : odd[k];
            if (eighths == 1) turned = (turned + odd[k]) * diagonal;
            if (eighths == 3) turned = (turned - odd[k]) * diagonal;
            x[k] = even[k] + turned;
            x[k + half] = even[k] - turned;
        }
    }
}

/// The transform of an odd number of points, by its definition; it calls put(q, frequency q), and leaves the points spoilt.
/// Opposite points meet the same cosines, and sines that differ in their signs; so do opposite frequencies.
template <class V, class Put>
QRAI_INLINE void oddButterfly(V* x, int radix, const Root<LaneOf<V>>* roots, const Rotations<V>& rotations, Put put)
{
    V total = x[0];
    for (int k = 1; k <= radix / 2; ++k) {
        const V difference = x[k] - x[radix - k];
        x[k] += x[radix - k];
        x[radix - k] = difference;
        total += x[k];
    }
    put(0, total);

    for (int q = 1; q <= radix / 2; ++q) {
        V even = x[1] * roots[q].cosine;
        V odd = x[radix - 1] * roots[q].sine;
        for (int k = 2, steps = q; k <= radix / 2; ++k) {
            steps += steps + q < radix ? q : q - radix;
            even += x[k] * roots[steps].cosine;
            odd += x[radix - k] * roots[steps].sine;
        }
        even += x[0];
        odd = rotations.quarter(odd);
        put(q, even + odd);
        put(radix - q, even - odd);
    }
}

// ---------------------------------------------------------------------------------------------------------------------
// One stage
// ---------------------------------------------------------------------------------------------------------------------

/// A block of some stage, with all the blocks that later stages make of it.
template <class Real> struct Block {
    Points<Real> points;
    int stage;
    int remainder;  // of its frequencies,
    int divisor;    // when they are divided by this
};

/// The butterflies of one stage, on vectors of one width. The compiler knows the radix unless `room` is largestRadix.
template <int room, Way way, class V> class Butterflies {
    using Real = LaneOf<V>;
    using Radix = std::conditional_t<room == largestRadix, int, Constant<room>>;

public:
    /// The inputs of a butterfly lie so many bytes apart.
    QRAI_INLINE Butterflies(const Stages<Real>& stages, int stage, ptrdiff_t apart, Direction direction)
        : rotations(direction), radix(radixOf(stages.order, stage)), apart(apart)
    {
        if constexpr (room % 2) {
            const ptrdiff_t steps = stages.order.length() / radix;
            for (int k = 0; k < radix; ++k) roots[k] = stages.roots[k * steps];
        }
    }

    /// On the vector at this address and those that lie apart from it. twiddled(k, z) is z times the twiddle of point k.
    template <class Twiddled> QRAI_INLINE void one(Real* first, Twiddled twiddled) const
    {
        V x[room];
        read(x, first);
        if constexpr (way == Way::scrambling)
            for (int k = 1; k < radix; ++k) x[k] = twiddled(k, x[k]);
        const auto put = [&](int q, V y) { store(moveBytes(first, q * apart), way == Way::unscrambling && q ? twiddled(q, y) : y); };
        if constexpr (room % 2) {
            oddButterfly(x, radix, roots, rotations, put);
        } else {
            evenButterfly<room>(x, rotations);
            for (int q = 0; q < radix; ++q) put(q, x[q]);
        }
    }

    /// On so many reals, which fill at least one vector. The last vector may overlap the one before it: then it is put back as
    /// it was, and the reals that they share get the same results twice.
    template <class Twiddled> QRAI_INLINE void along(Real* first, ptrdiff_t reals, Twiddled twiddled)
    {
        Real* const last = first + reals - lanesIn<V>;
        if (reals % lanesIn<V>) read(asItWas, last);
        for (Real* at = first; at < first + reals; at += lanesIn<V>) {
            if (at > last) [[unlikely]] {
                at = last;
                for (int k = 0; k < radix; ++k) store(moveBytes(last, k * apart), asItWas[k]);
            }
            one(at, twiddled);
        }
    }

    const Rotations<V> rotations;
    const Radix radix;

private:
    static Radix radixOf(const Order& order, int stage)
    {
        if constexpr (room == largestRadix) return order.radix(stage);
        else return {};
    }
    QRAI_INLINE void read(V* x, const Real* first) const
    {
        x[0] = load<V>(first);
        for (int k = 1; k < radix; ++k) x[k] = load<V>(moveBytes(first, k * apart));
    }

    ptrdiff_t apart;
    Root<Real> roots[room];  // of an odd radix
    V asItWas[room] = {};
};

/// One stage, on all its blocks within a larger one. The butterflies of each begin in so many rows of so many reals.
template <int room, Way way, class V, class Real>
[[gnu::noinline, gnu::flatten]] void runButterflies(const Stages<Real>& stages, const Block<Real>& within, int stage, int rows,
                                                    ptrdiff_t reals, Direction direction)
{
    const Order& order = stages.order;
    const Points<Real> points = within.points;
    const Roots<Real> roots = stages.roots;
    const ptrdiff_t span = order.size(stage + 1);
    Butterflies<room, way, V> butterflies(stages, stage, span * points.step, direction);

    // Calls use(slot, twiddle) for the blocks in the order of their remainders; a remainder of 0 has no twiddles.
    const auto forBlocks = [&](auto use) {
        const int firstStage = within.stage;
        const ptrdiff_t stride = within.divisor * span, end = order.length() / butterflies.radix;
        ptrdiff_t steps = within.remainder * span;
        int slot = 0;
        if (steps == 0) {
            for (int row = 0; row < rows; ++row) butterflies.along(points[row], reals, [](int, V z) { return z; });
            steps = stride;
            slot = order.next(slot, firstStage);
        }
        for (; steps < end; steps += stride, slot = order.next(slot, firstStage))
            use(slot, [&](int k) { return butterflies.rotations.by(roots[k * steps]); });
    };

    // The twiddles of a block are fetched beforehand where they serve several vectors and the registers can hold them.
    if constexpr (room == largestRadix) {
        forBlocks([&](int slot, auto twiddle) {
            for (int row = 0; row < rows; ++row)
                butterflies.along(points[slot + row], reals, [&](int k, V z) { return twiddle(k).times(z); });
        });
    } else if (rows == 1 && reals == lanesIn<V>) {
        forBlocks([&](int slot, auto twiddle) { butterflies.one(points[slot], [&](int k, V z) { return twiddle(k).times(z); }); });
    } else {
        forBlocks([&](int slot, auto twiddle) {
            Factor<V> twiddles[room];
            for (int k = 1; k < room; ++k) twiddles[k] = twiddle(k);
            for (int row = 0; row < rows; ++row)
                butterflies.along(points[slot + row], reals, [&](int k, V z) { return twiddles[k].times(z); });
        });
    }
}

template <Way way, class Real> void runStage(const Stages<Real>& stages, const Block<Real>& within, int stage, Direction direction)
{
    // Points without gaps between them are one long row.
    const int span = stages.order.size(stage + 1);
    const bool dense = within.points.isDense();
    const int rows = dense ? 1 : span;
    const ptrdiff_t reals = ptrdiff_t{dense ? span : 1} * within.points.reals;
    withVector<Real>(reals, [&]<class V>(V) {
        switch (stages.order.radix(stage)) {
        case 2: return runButterflies<2, way, V>(stages, within, stage, rows, reals, direction);
        case 3: return runButterflies<3, way, V>(stages, within, stage, rows, reals, direction);
        case 4: return runButterflies<4, way, V>(stages, within, stage, rows, reals, direction);
        case 5: return runButterflies<5, way, V>(stages, within, stage, rows, reals, direction);
        case 7: return runButterflies<7, way, V>(stages, within, stage, rows, reals, direction);
        case 8: return runButterflies<8, way, V>(stages, within, stage, rows, reals, direction);
        default: return runButterflies<largestRadix, way, V>(stages, within, stage, rows, reals, direction);
        }
    });
}

// ---------------------------------------------------------------------------------------------------------------------
// All stages
// ---------------------------------------------------------------------------------------------------------------------

/// The stages of a block up to the end: part by part until a part fits the nearest cache, then stage by stage.
template <Way way, class Real> void runStages(const Stages<Real>& stages, const Block<Real>& block, int end, Direction direction)
{
    constexpr int64_t nearestCache = 32 * 1024;
    const Order& order = stages.order;
    if (end - block.stage <= 1 || int64_t{order.size(block.stage)} * block.points.reals * int{sizeof(Real)} <= nearestCache) {
        for (int i = 0; i < end - block.stage; ++i)
            runStage<way>(stages, block, way == Way::scrambling ? block.stage + i : end - 1 - i, direction);
        return;
    }

    const int radix = order.radix(block.stage);
    if (way == Way::scrambling) runStage<way>(stages, block, block.stage, direction);
    for (int q = 0; q < radix; ++q) {
        const Points<Real> part = block.points.from(q * order.size(block.stage + 1));
        runStages<way>(stages, {part, block.stage + 1, block.remainder + q * block.divisor, block.divisor * radix}, end, direction);
    }
    if (way == Way::unscrambling) runStage<way>(stages, block, block.stage, direction);
}

template <class Real> void Stages<Real>::scramble(const Points<Real>& points, Direction direction) const
{
    runStages<Way::scrambling>(*this, {points, 0, 0, 1}, order.stages() - order.hasRest(), direction);
}

template <class Real> void Stages<Real>::unscramble(const Points<Real>& points, Direction direction) const
{
    runStages<Way::unscrambling>(*this, {points, 0, 0, 1}, order.stages() - order.hasRest(), direction);
}

// ---------------------------------------------------------------------------------------------------------------------
// The table: the sines of the steps that are asked for, then their cosines
// ---------------------------------------------------------------------------------------------------------------------

/// One more than the most steps that a twiddle or an odd butterfly turns by.
inline ptrdiff_t reachOf(const Order& order)
{
    ptrdiff_t most = 0;
    for (int stage = 0; stage < order.stages(); ++stage) {
        const ptrdiff_t radix = order.radix(stage), blocks = order.length() / order.size(stage);
        const bool hasOddButterfly = radix % 2 && radix <= largestRadix;
        most = std::max(most, (hasOddButterfly ? blocks : blocks - 1) * order.size(stage + 1) * (radix - 1));
    }
    return most + 1;
}

/// Where a quarter turn is a whole number of steps, the cosines are the sines from there on.
inline ptrdiff_t firstCosineOf(const Order& order) { return order.length() % 4 ? reachOf(order) : order.length() / 4; }

template <class Real> ptrdiff_t Stages<Real>::tableSize(const Order& order) { return firstCosineOf(order) + reachOf(order); }

template <class Real> void Stages<Real>::makeTable(const Order& order, Real* table)
{
    const ptrdiff_t length = order.length(), firstCosine = firstCosineOf(order), size = tableSize(order);
    if (length % 4) {
        for (ptrdiff_t k = 0; k < firstCosine; ++k) {
            const Complex64f root = rootOfUnity(k, length);
            table[k] = static_cast<Real>(root.im);
            table[firstCosine + k] = static_cast<Real>(root.re);
        }
        return;
    }
    for (ptrdiff_t k = 0; k <= length / 8; ++k) {
        const Complex64f root = rootOfUnity(k, length);
        table[k] = static_cast<Real>(root.im);
        table[firstCosine - k] = static_cast<Real>(root.re);
    }
    for (ptrdiff_t k = firstCosine + 1; k < size; ++k) table[k] = k <= length / 2 ? table[length / 2 - k] : -table[k - length / 2];
}

template <class Real> Stages<Real>::Stages(const Order& order, const Real* table) : order(order), roots{table + firstCosineOf(order), table}
{
}

}  // namespace qrai::fourier
