/// Vectors of complex numbers, each a real part followed by an imaginary one. Every number of a vector meets the same
/// operations as it would alone, so that the width of a vector never shows in a result.
#pragma once

#include "core/vector.hpp"
#include "transform/direction.hpp"

namespace qrai::fourier {

template <class V> QRAI_INLINE V swapParts(V z)
{
    return shuffle(z, [](int i) { return i ^ 1; });
}

/// A point of the unit circle.
template <class Real> struct Root {
    Real cosine, sine;
};

/// A number by which whole vectors are multiplied.
template <class V> struct Factor {
    V re;
    V im;  // negated in the lanes of the real parts

    QRAI_INLINE V times(V z) const { return z * re + swapParts(z) * im; }
};

/// Rotations in the sense of a direction. The two differ only in which signs they turn, so that one code serves both.
template <class V> class Rotations {
public:
    QRAI_INLINE explicit Rotations(Direction direction)
    {
        const V imaginary = shuffle(V{}, broadcast<V>(-0.0), [](int i) { return i % 2 * lanesIn<V>; });
        signs = Bits(direction == Direction::forward ? imaginary : swapParts(imaginary));
    }

    /// By a quarter turn: the product with -i forward, with i otherwise.
    QRAI_INLINE V quarter(V z) const { return withSigns(swapParts(z)); }

    /// By an angle: the factor is cosine - i sine forward, cosine + i sine otherwise.
    QRAI_INLINE Factor<V> by(Root<LaneOf<V>> root) const { return {broadcast<V>(root.cosine), withSigns(broadcast<V>(root.sine))}; }

    /// By an angle of its own for each number, given as a vector of cosine + i sine.
    QRAI_INLINE Factor<V> by(V angles) const
    {
        return {shuffle(angles, [](int i) { return i & ~1; }), withSigns(shuffle(angles, [](int i) { return i | 1; }))};
    }

private:
    using Bits = decltype(V{} < V{});
    QRAI_INLINE V withSigns(V z) const { return V(Bits(z) ^ signs); }
    Bits signs;
};

/// Calls use(V{}) with the widest vector that so many reals fill, from one complex number to a whole register.
template <class Real, int lanes = nativeLanes<Real>, class Use> void withVector(ptrdiff_t reals, Use use)
{
    assert(reals >= 2);
    if constexpr (lanes > 2)
        if (reals < lanes) return withVector<Real, lanes / 2>(reals, use);
    use(Vector<Real, lanes>{});
}

/// Covers an even number of reals with the widest vectors, and what is left with ever narrower ones: calls
/// use(V{}, first, end) for each stretch that vectors of one width cover.
template <class Real, int lanes = nativeLanes<Real>, class Use> QRAI_INLINE void inStretches(ptrdiff_t reals, Use use, ptrdiff_t first = 0)
{
    const ptrdiff_t end = reals & -ptrdiff_t{lanes};
    if (first < end) use(Vector<Real, lanes>{}, first, end);
    if constexpr (lanes > 2) inStretches<Real, lanes / 2>(reals, use, end);
}

}  // namespace qrai::fourier
