/// Real tiles as complex ones of half the width.
///
/// A row of n reals is a polynomial, and a convolution a product of polynomials. Modulo X^n + 1 a real one is known by its
/// remainder modulo X^(n / 2) - i: the left half of the row as real parts, the right half as imaginary ones. With element x
/// weighted by e^(i pi x / n), that modulus becomes X^(n / 2) - 1, whose products are those of complex spectra. So no spectra
/// have to be parted, and they can stay in their slots: a batch of rows goes forward, is multiplied, and comes back.
#include "transform/fourier/tiles.hpp"

#include "transform/fourier/lines.hpp"

namespace qrai::fourier {
namespace {

template <class Real> void fold(Real* folded, const Real* row, const Real* weights, ptrdiff_t width)
{
    inStretches<Real>(width, [=]<class V>(V, ptrdiff_t first, ptrdiff_t end) {
        using Half = Vector<Real, lanesIn<V> / 2>;
        const Rotations<V> rotations(Direction::inverse);
        for (ptrdiff_t i = first; i < end; i += lanesIn<V>) {
            const Half left = load<Half>(row + i / 2), right = load<Half>(row + (width + i) / 2);
            const V numbers = shuffle<lanesIn<V>>(left, right, [](int lane) { return lane / 2 + lane % 2 * lanesIn<Half>; });
            store(folded + i, rotations.by(load<V>(weights + i)).times(numbers));
        }
    });
}

template <class Real> void unfold(Real* row, const Real* folded, const Real* weights, ptrdiff_t width, Real offset)
{
    inStretches<Real>(width, [=]<class V>(V, ptrdiff_t first, ptrdiff_t end) {
        const Rotations<V> rotations(Direction::forward);
        for (ptrdiff_t i = first; i < end; i += lanesIn<V>) {
            const V numbers = rotations.by(load<V>(weights + i)).times(load<V>(folded + i)) + offset;
            store(row + i / 2, shuffle<lanesIn<V> / 2>(numbers, [](int lane) { return 2 * lane; }));
            store(row + (width + i) / 2, shuffle<lanesIn<V> / 2>(numbers, [](int lane) { return 2 * lane + 1; }));
        }
    });
}

/// Multiplies each of the complex numbers in so many reals by the conjugate of its factor.
template <class Real> void multiplyByConjugates(Real* numbers, const Real* factors, ptrdiff_t reals)
{
    inStretches<Real>(reals, [=]<class V>(V, ptrdiff_t first, ptrdiff_t end) {
        const Rotations<V> rotations(Direction::forward);
        for (ptrdiff_t i = first; i < end; i += lanesIn<V>)
            store(numbers + i, rotations.by(load<V>(factors + i)).times(load<V>(numbers + i)));
    });
}

template <class Real> const Real* makeWeights(int width, WorkBuffer& work)
{
    // They cover a quarter turn, whose second half mirrors the first.
    Real* const weights = work.take<Real>(width);
    for (ptrdiff_t x = 0; 4 * x <= width; ++x) {
        const Complex64f root = rootOfUnity(x, int64_t{2} * width);
        weights[2 * x] = static_cast<Real>(root.re);
        weights[2 * x + 1] = static_cast<Real>(root.im);
        if (x == 0) continue;
        weights[width - 2 * x] = static_cast<Real>(root.im);
        weights[width - 2 * x + 1] = static_cast<Real>(root.re);
    }
    return weights;
}

template <class Real> Stages<Real> makeStages(int length, WorkBuffer& work)
{
    const Order order(length);
    assert(!order.hasRest());
    Real* const table = work.take<Real>(Stages<Real>::tableSize(order));
    Stages<Real>::makeTable(order, table);
    return {order, table};
}

template <class Real> Size bytesWith(RoiSize size, int batchReals)
{
    const Size tables = Size(size.width) + Stages<Real>::tableSize(Order(size.width / 2)) + Stages<Real>::tableSize(Order(size.height));
    return (Size(size.width) * size.height + tables + Size(size.width / 2) * batchReals) * sizeof(Real) + 2 * alignment;
}

}  // namespace

template <class Real> Size Tiles<Real>::leastBytes(RoiSize size) { return bytesWith<Real>(size, 2); }

template <class Real> Size Tiles<Real>::ampleBytes(RoiSize size) { return bytesWith<Real>(size, alignment / sizeof(Real)); }

template <class Real>
Tiles<Real>::Tiles(RoiSize size, WorkBuffer work)
    : size(size), tile(work.take<Real>(Size(size.width) * size.height, alignment)), weights(makeWeights<Real>(size.width, work)),
      rows(makeStages<Real>(size.width / 2, work)), columns(makeStages<Real>(size.height, work)),
      batchReals(widestWithin<Real>(work.room<Real>(alignment) / (size.width / 2))),
      batch(work.take<Real>(Size(size.width / 2) * batchReals, alignment))
{
    assert(size.width % 2 == 0 && batchReals >= 2);
}

template <class Real> void Tiles<Real>::transformColumns(Real* plane, int filled, Fill fill) const
{
    assert(filled <= size.height);
    const Points<Real> points = Points<Real>::dense(plane, size.width);
    for (int y = 0; y < filled; ++y) {
        fill(y, batch);
        fold(points[y], batch, weights, size.width);
    }
    std::fill(points[filled], points[size.height], Real{0});
    columns.scramble(points, Direction::forward);
}

/// Calls use(batch, y) with the spectra of the rows from y on, as many as the batch holds, until all rows have had their turn.
template <class Real> void Tiles<Real>::forSpectraOfRows(Real* plane, FunctionRef<void(const Points<Real>&, ptrdiff_t)> use) const
{
    const Lines<Real> lines = Lines<Real>::complexRows({plane, size.width * ptrdiff_t{sizeof(Real)}}, size.height);
    forBatches(lines.count, batch, batchReals, [&](const Points<Real>& points, int first) {
        gather(points, lines.from(first), size.width / 2);
        rows.scramble(points, Direction::forward);
        use(points, first / 2);
    });
}

template <class Real> void Tiles<Real>::transformKernel(Real* spectrum, int filled, Fill fill) const
{
    // Each batch takes the place of its rows, and the kernel takes on the scale of the inverse transform.
    const Real scale = static_cast<Real>(2 / (static_cast<double>(size.width) * size.height));
    transformColumns(spectrum, filled, fill);
    forSpectraOfRows(spectrum, [&](const Points<Real>& points, ptrdiff_t y) {
        std::transform(points[0], points[size.width / 2], spectrum + y * size.width, [scale](Real value) { return value * scale; });
    });
}

template <class Real> void Tiles<Real>::correlate(const Real* spectrum, int filled, Fill fill, int taken, Take take, Real offset) const
{
    assert(taken <= size.height);
    const Points<Real> plane = Points<Real>::dense(tile, size.width);
    transformColumns(tile, filled, fill);
    forSpectraOfRows(tile, [&](const Points<Real>& points, ptrdiff_t y) {
        multiplyByConjugates(points.data, spectrum + y * size.width, ptrdiff_t{size.width / 2} * points.reals);
        rows.unscramble(points, Direction::inverse);
        scatter(Lines<Real>::complexRows({plane[y], plane.step}, points.reals / 2), points, size.width / 2);
    });
    columns.unscramble(plane, Direction::inverse);
    for (int y = 0; y < taken; ++y) {
        unfold(batch, plane[y], weights, size.width, offset);
        take(y, batch);
    }
}

template class Tiles<float>;
template class Tiles<double>;

}  // namespace qrai::fourier
