/// The heart of every Fourier transform: a length is split into factors, and each factor is one stage of butterflies over the
/// points, in place. That leaves the frequencies in a scrambled order, which nobody sorts for its own sake: they find their
/// places when they are copied anyway, and a convolution never needs them.
#pragma once

#include "core/image.hpp"
#include "transform/fourier/vectors.hpp"

namespace qrai::fourier {

/// What a transform works on. Each point is a row of complex numbers, and each column of them is transformed by itself: the
/// points may be the rows of an image, or vectors that hold one element of several of its rows.
template <class Real> struct Points {
    Real* data;
    ptrdiff_t step;  // in bytes
    int reals;       // of a point: two for each complex number

    /// Points without gaps between them.
    static Points dense(Real* data, int reals) { return {data, reals * ptrdiff_t{sizeof(Real)}, reals}; }
    bool isDense() const { return step == reals * ptrdiff_t{sizeof(Real)}; }

    Real* operator[](ptrdiff_t point) const { return moveBytes(data, point * step); }
    Points from(ptrdiff_t point) const { return {(*this)[point], step, reals}; }
};

/// From the natural order to the slots, or back.
enum class Way { scrambling, unscrambling };

/// The largest prime that has a butterfly.
inline constexpr int largestRadix = 97;
inline constexpr int longestLength = 1 << 28;

/// How a length is split, and where that leaves the frequencies.
///
/// Stage s splits blocks of size(s) points into radix(s) blocks of size(s + 1). Written with the radices as its digits, the
/// first radix the lowest, a frequency has its digits reversed to give its slot.
class Order {
public:
    /// What is left of the length after all primes up to largestRadix becomes the last radix.
    explicit Order(int length);

    /// Powers of two above this length have radices that read the same in both directions. Frequencies and slots then change
    /// places in pairs, which needs no memory.
    static constexpr int longestUnpaired = 2048;

    int length() const { return sizes[0]; }
    int stages() const { return count; }
    int radix(int stage) const { return radices[stage]; }
    int size(int stage) const { return sizes[stage]; }

    /// The last radix if it has no butterfly, or else 1.
    int rest() const { return count && radices[count - 1] > largestRadix ? radices[count - 1] : 1; }

    /// The slot of frequency k + 1 from that of k; frequency 0 has slot 0. With a stage, the same within one of its blocks.
    int next(int slot, int stage = 0) const
    {
        slot += sizes[stage + 1];
        for (; slot >= sizes[stage]; ++stage) slot += sizes[stage + 2] - sizes[stage];
        return slot;
    }

    /// The slot of frequency length - 1 - k from that of k.
    int opposite(int slot) const { return length() - 1 - slot; }

    /// The slot of frequency k, at the price of a division for each stage.
    int slotOf(int k) const;

private:
    void add(int radix);

    static constexpr int mostStages = 18;  // those of 2 x 3^17
    int count = 0;
    int radices[mostStages];
    int sizes[mostStages + 2];  // those behind the last stage are 1 and 0
};

/// The point of the unit circle after k / n of a turn, for k from 0 on. Mirror images have the same digits.
Complex64f rootOfUnity(int64_t k, int64_t n);

/// The roots of unity of one length, by the number of steps of 1 / length of a turn.
template <class Real> struct Roots {
    const Real* cosines;
    const Real* sines;

    Root<Real> operator[](ptrdiff_t steps) const { return {cosines[steps], sines[steps]}; }
};

/// The stages of one length. Their table, of sines and cosines, lies wherever its owner likes, and is only read.
template <class Real> class Stages {
public:
    /// How many reals the table has: no more than 2 for each point, and 9/8 for a power of two.
    static ptrdiff_t tableSize(const Order& order);
    static void makeTable(const Order& order, Real* table);

    Stages(const Order& order, const Real* table);

    /// The unscaled transform, from points in their natural order to frequencies in their slots; and from points in the slots
    /// to frequencies in their natural order. Both leave out the stage of a rest.
    void scramble(const Points<Real>& points, Direction direction) const;
    void unscramble(const Points<Real>& points, Direction direction) const;

    const Order order;
    const Roots<Real> roots;  // all that the stages ask for, a rest included
};

}  // namespace qrai::fourier
