/// The rows or columns of an image on their way into batches, where a point holds one element of several of them, and back.
#pragma once

#include "transform/fourier/stages.hpp"

#include <bit>

namespace qrai::fourier {

/// Some rows or columns of an image, as sequences of reals: a complex line counts as two of them, and the transforms take two
/// real ones as one complex one.
template <class Real> struct Lines {
    Real* data;
    ptrdiff_t apart;  // bytes from a line to the next
    ptrdiff_t pitch;  // bytes from an element to the next
    int parts;        // of an element: 2 in complex rows, else 1
    int count;        // of sequences

    static Lines realRows(Image<Real> image, int height) { return {image.data, image.step, sizeof(Real), 1, height}; }
    static Lines complexRows(Image<Real> image, int height) { return {image.data, image.step, 2 * sizeof(Real), 2, 2 * height}; }
    static Lines columns(Image<Real> image, int reals) { return {image.data, sizeof(Real), image.step, 1, reals}; }

    Real* at(int sequence, ptrdiff_t element) const
    {
        return moveBytes(data, sequence / parts * apart + element * pitch) + sequence % parts;
    }

    /// What is left from an even sequence on, and from an element on.
    Lines from(int sequence, ptrdiff_t element = 0) const { return {at(sequence, element), apart, pitch, parts, count - sequence}; }

    operator Lines<const Real>() const { return {data, apart, pitch, parts, count}; }
};

/// Point i receives element i of as many sequences as it has reals, for all i below the count; zeros where the sequences run
/// out. The points are dense, and each is a vector.
template <class Real> void gather(const Points<Real>& points, const Lines<const std::type_identity_t<Real>>& lines, int count);

/// The way back. Reals that have no sequence are dropped.
template <class Real> void scatter(const Lines<Real>& lines, const Points<Real>& points, int count);

/// The most reals that a point of a batch can have, if it mustn't have more than these.
template <class Real> int widestWithin(ptrdiff_t reals)
{
    return std::bit_floor(static_cast<unsigned>(std::min<ptrdiff_t>(reals, nativeLanes<Real>)));
}

/// Calls use(batch, first) for batches in this memory that together take all of so many sequences, each from its first on. The
/// last batches are narrower, so that only a single sequence is ever without a partner.
template <class Real, class Use> void forBatches(int sequences, Real* memory, int widest, Use use)
{
    for (int first = 0, reals = widest; first < sequences; first += reals) {
        reals = std::clamp(widestWithin<Real>(sequences - first), 2, widest);
        use(Points<Real>::dense(memory, reals), first);
    }
}

}  // namespace qrai::fourier
