/// Transforms whose length has large prime factors.
///
/// With the chirp c(j) = w(2 n)^(j j), the transform of n points is c(q) times the sum over k of x[k] c(k) / c(q - k), since
/// 2 q k = q q + k k - (q - k) (q - k). That sum is a convolution, and may be padded to any length that is large enough.
#include "transform/fourier/transform.hpp"

#include <bit>

namespace qrai::fourier {
namespace {

/// The distances q - k lie between 1 - n and n - 1, and these two may share a point: the chirp is the same for both. Of the
/// lengths that have room for them, those with few odd factors are the fastest.
int paddedLength(int n)
{
    const int least = 2 * n - 2;
    const int sixteenth = static_cast<int>(std::bit_floor(static_cast<unsigned>(least))) / 16;
    for (const int sixteenths : {16, 18, 20, 24, 25})
        if (sixteenths * sixteenth >= least) return sixteenths * sixteenth;
    return 32 * sixteenth;
}

/// The tables for a rest of n points, one behind the other. Chirp and spectrum are those of the inverse direction, and
/// forward transforms take their conjugates.
template <class Float> struct ChirpTables {
    ChirpTables(int n, Float* table) : padded(paddedLength(n)), chirp(table), spectrum(chirp + 2 * n), sines(spectrum + 2 * padded.length())
    {
    }
    static ptrdiff_t size(int n)
    {
        const Order padded(paddedLength(n));
        return 2 * n + 2 * padded.length() + Stages<float>::tableSize(padded);
    }

    Order padded;
    Float* chirp;
    Float* spectrum;  // of the reciprocal chirp: scrambled, and divided by the padded length
    Float* sines;     // for the stages of the padded length
};

void makeChirpTables(int n, float* table)
{
    const ChirpTables<float> tables(n, table);
    const int padded = tables.padded.length();
    Stages<float>::makeTable(tables.padded, tables.sines);

    std::fill_n(tables.spectrum, 2 * padded, 0.f);
    for (int j = 0; j < n; ++j) {
        const Complex64f chirp = rootOfUnity(int64_t{j} * j, 2 * n);
        tables.chirp[2 * j] = static_cast<float>(chirp.re);
        tables.chirp[2 * j + 1] = static_cast<float>(chirp.im);
        for (const int distance : {j, (padded - j) % padded}) {
            tables.spectrum[2 * distance] = static_cast<float>(chirp.re / padded);
            tables.spectrum[2 * distance + 1] = static_cast<float>(-chirp.im / padded);
        }
    }
    Stages<float>(tables.padded, tables.sines).scramble(Points<float>::dense(tables.spectrum, 2), Direction::forward);
}

/// Multiplies each point by a complex number of its own, or in the forward direction by that number's conjugate.
void multiplyPoints(Points<float> to, Points<float> from, const float* factors, int count, Direction direction)
{
    withVector<float>(to.reals, [=]<class V>(V) {
        const Rotations<V> rotations(direction);
        for (ptrdiff_t i = 0; i < count; ++i)
            store(to.data + i * lanesIn<V>,
                  rotations.by(Root<float>{factors[2 * i], factors[2 * i + 1]}).times(load<V>(from.data + i * lanesIn<V>)));
    });
}

/// Gives a block of the last stage its twiddles.
void twiddleBlock(const Stages<float>& stages, Points<float> block, int remainder, Direction direction)
{
    withVector<float>(block.reals, [&]<class V>(V) {
        const Rotations<V> rotations(direction);
        const int count = stages.order.rest();
        for (int k = 1; k < count; ++k) store(block[k], rotations.by(stages.roots[k * remainder]).times(load<V>(block[k])));
    });
}

}  // namespace

ptrdiff_t Transform::tableSize(int length)
{
    const Order order(length);
    return Stages<float>::tableSize(order) + (order.hasRest() ? ChirpTables<float>::size(order.rest()) : 0);
}

void Transform::makeTable(int length, float* table)
{
    const Order order(length);
    Stages<float>::makeTable(order, table);
    if (order.hasRest()) makeChirpTables(order.rest(), table + Stages<float>::tableSize(order));
}

Transform::Transform(int length, const float* table) : stages(Order(length), table), chirpTable(table + Stages<float>::tableSize(order()))
{
}

ptrdiff_t Transform::slots(const Order& order)
{
    // A single block is padded where it lies. Others are copied behind the points.
    const int length = order.length(), rest = order.rest();
    return rest == 1 ? length : rest == length ? paddedLength(rest) : length + paddedLength(rest);
}

void Transform::scramble(const Points<float>& points, Direction direction) const
{
    stages.scramble(points, direction);
    if (order().hasRest()) transformRest(points, Way::scrambling, direction);
}

void Transform::unscramble(const Points<float>& points, Direction direction) const
{
    if (order().hasRest()) transformRest(points, Way::unscrambling, direction);
    stages.unscramble(points, direction);
}

void Transform::transformRest(const Points<float>& batch, Way way, Direction direction) const
{
    assert(batch.isDense());
    const int n = order().rest();
    const ChirpTables<const float> tables(n, chirpTable);
    const Stages<float> padded(tables.padded, tables.sines);
    const int paddedCount = tables.padded.length();
    const Points<float> work = batch.from(slots() - paddedCount);

    for (int remainder = 0, slot = 0; remainder < length() / n; ++remainder, slot = order().next(slot)) {
        const Points<float> block = batch.from(slot);
        if (remainder && way == Way::scrambling) twiddleBlock(stages, block, remainder, direction);
        multiplyPoints(work, block, tables.chirp, n, direction);
        std::fill(work[n], work[paddedCount], 0.f);
        padded.scramble(work, Direction::forward);
        multiplyPoints(work, work, tables.spectrum, paddedCount, direction);
        padded.unscramble(work, Direction::inverse);
        multiplyPoints(block, work, tables.chirp, n, direction);
        if (remainder && way == Way::unscrambling) twiddleBlock(stages, block, remainder, direction);
    }
}

}  // namespace qrai::fourier
