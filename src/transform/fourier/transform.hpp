/// The Fourier transform of any length in one dimension, on a batch of complex sequences side by side.
#pragma once

#include "transform/fourier/stages.hpp"

namespace qrai::fourier {

/// A view of the table for one length, which lies wherever its owner likes and is only read:
///
///     record.table = blueprint.add<float>(Transform::tableSize(length));      // the size query
///     Transform::makeTable(length, record.table.in(&record));                 // the init
///     const Transform transform(length, record.table.in(&record));            // every call
///
/// The stages do all that they can. A rest, which has only large primes, is computed as a convolution of a length that they
/// can do.
class Transform {
public:
    /// In floats. No more than a plan of that length reports (sizes.hpp), and 9/8 of a power of two.
    static ptrdiff_t tableSize(int length);
    static void makeTable(int length, float* table);

    Transform(int length, const float* table);

    const Order& order() const { return stages.order; }
    int length() const { return order().length(); }

    /// How many points a batch needs room for: the length, and more if that has a rest.
    static ptrdiff_t slots(const Order& order);
    ptrdiff_t slots() const { return slots(order()); }

    /// The unscaled transform, from points in their natural order to frequencies in the slots of order(); and from points in
    /// the slots to frequencies in their natural order. If the length has a rest, the points are dense, and each is a vector.
    void scramble(const Points<float>& points, Direction direction) const;
    void unscramble(const Points<float>& points, Direction direction) const;

private:
    void transformRest(const Points<float>& batch, Way way, Direction direction) const;

    Stages<float> stages;
    const float* chirpTable;
};

/// The transforms along the two axes of an image. An Axis is a Transform, or another view of a table that is used like one.
template <class Axis = Transform> struct Axes {
    Axis rows;     // as long as the image is wide
    Axis columns;  // as long as it is high

    RoiSize size() const { return {rows.length(), columns.length()}; }
};

}  // namespace qrai::fourier
