/// The heart of every Fourier transform. Of n points x it computes
///
///     frequency q = the sum over k of x[k] e^(-2 pi i q k / n),        and with a positive exponent in the inverse direction.
///
/// The length is split into factors, and each factor is one stage of butterflies over the points, in place. That leaves the
/// frequencies in a scrambled order, which nobody sorts for its own sake: they find their places when they are copied anyway,
/// and a convolution never needs them.
///
/// On the stages stand, each on the one before it: transform.hpp for any length, batches.hpp for many lines, images.hpp for
/// two dimensions, and plans.cpp with the exported functions. tiles.hpp correlates with the stages alone.
#pragma once

#include "core/image.hpp"
#include "transform/fourier/order.hpp"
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
