/// The magnitudes of a tile's pixels, from which follows how much noise its transform makes.
#pragma once

#include "core/vector_rows.hpp"

namespace qrai::proximity {

/// The largest magnitude of some numbers, and the sum of all.
template <class Real> class Magnitudes {
public:
    /// Sets to[i] to value(i, like), as computeRow does, and takes it in.
    template <class Value> void compute(Real* to, ptrdiff_t count, Value value)
    {
        Lanes lanes = seen;  // a copy can stay in registers
        ptrdiff_t i = 0;
        for (; i + length <= count; i += length)
            unrolled<vectors>([&](int k) {
                const V numbers = value(i + k * lanesIn<V>, V{});
                store(to + i + k * lanesIn<V>, numbers);
                lanes.add(k, numbers);
            });
        if (i < count) {
            Real rest[length] = {};
            computeRow(rest, count - i, [=]<class Some>(ptrdiff_t j, Some like) { return value(i + j, like); });
            std::copy_n(rest, count - i, to + i);
            unrolled<vectors>([&](int k) { lanes.add(k, load<V>(rest + k * lanesIn<V>)); });
        }
        seen = lanes;
    }

    void add(Real* row, ptrdiff_t count)
    {
        compute(row, count, [=]<class Some>(ptrdiff_t i, Some) { return load<Some>(row + i); });
    }

    /// NaNs are passed over here, but not in the sum.
    double peak() const
    {
        double peak = 0;
        for (int i = 0; i < length; ++i) peak = greater<double>(peak, seen.peaks[i / lanesIn<V>][i % lanesIn<V>]);
        return peak;
    }
    double sum() const
    {
        double sum = 0;
        for (int i = 0; i < length; ++i) sum += seen.sums[i / lanesIn<V>][i % lanesIn<V>];
        return sum;
    }

private:
    using V = Vector<Real>;

    /// One lane for each element of two cache lines, so that every processor adds in the same order.
    static constexpr int length = 2 * cacheLine / sizeof(Real), vectors = length / lanesIn<V>;
    struct Lanes {
        void add(int k, V numbers)
        {
            // Where GCC sees the magnitudes of 64 bytes, it makes three slow steps of each maximum.
            const V some = sizeof(V) > 32 ? opaque(magnitudeOf(numbers)) : magnitudeOf(numbers);
            peaks[k] = greater(peaks[k], some);
            sums[k] += some;
        }

        V peaks[vectors] = {}, sums[vectors] = {};
    };
    Lanes seen;
};

}  // namespace qrai::proximity
