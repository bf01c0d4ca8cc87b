/// Lines into batches and back.
#include "transform/fourier/lines.hpp"

namespace qrai::fourier {
namespace {

// Each function here serves both ways: it gathers from lines that are const, and scatters to the others.

/// The definition, for the elements from the first on.
template <class Real, class Element> void movePlainly(const Points<Real>& points, const Lines<Element>& lines, int first, int count)
{
    for (int sequence = 0; sequence < points.reals; ++sequence) {
        const Image<Real> inPoints{points.data + sequence, points.step};
        if (sequence < lines.count) {
            const Image<Element> inLine{lines.at(sequence, 0), lines.pitch};
            for (int i = first; i < count; ++i) {
                if constexpr (std::is_const_v<Element>) *inPoints.row(i) = *inLine.row(i);
                else *inLine.row(i) = *inPoints.row(i);
            }
        } else if constexpr (std::is_const_v<Element>) {
            for (int i = first; i < count; ++i) *inPoints.row(i) = 0;
        }
    }
}

/// Of neighbouring columns, a point is a piece of a row. Returns how many points it has moved.
template <class V, class Real, class Element> int moveColumns(Real* points, const Lines<Element>& lines, int count)
{
    const Image<Element> image{lines.data, lines.pitch};
    for (ptrdiff_t i = 0; i < count; ++i) {
        Element* const row = image.row(i);
        if constexpr (std::is_const_v<Element>) store(points + i * lanesIn<V>, load<V>(row));
        else store(row, load<V>(points + i * lanesIn<V>));
    }
    return count;
}

/// Rows are transposed square by square, no more than eight at a time: at a step that is a power of two they all lie in one set
/// of the cache. Returns how many points it has moved.
template <class V, int parts, class Real, class Element> int moveRows(Real* points, const Lines<Element>& lines, int count)
{
    constexpr int side = std::min(lanesIn<V> / parts, 8);
    using Side = Vector<Real, side * parts>;
    const int whole = count / side * side;
    for (int sequence = 0; sequence < lanesIn<V>; sequence += lanesIn<Side>) {
        Image<Element> inRows{lines.at(sequence, 0), lines.apart};
        for (ptrdiff_t i = 0; i < whole; i += side, inRows.data += lanesIn<Side>) {
            const Image<Real> inPoints{points + i * lanesIn<V> + sequence, sizeof(V)};
            Side square[side];
            for (int k = 0; k < side; ++k) square[k] = load<Side>(std::is_const_v<Element> ? inRows.row(k) : inPoints.row(k));
            transposeLanes<parts>(square);
            for (int k = 0; k < side; ++k) {
                if constexpr (std::is_const_v<Element>) store(inPoints.row(k), square[k]);
                else store(inRows.row(k), square[k]);
            }
        }
    }
    return whole;
}

template <class Real, class Element> void move(const Points<Real>& points, const Lines<Element>& lines, int count)
{
    assert(points.isDense());
    constexpr ptrdiff_t real = sizeof(Real);
    int moved = 0;
    if (lines.count >= points.reals)
        withVector<Real>(points.reals, [&]<class V>(V) {
            if (lines.parts == 2) moved = moveRows<V, 2>(points.data, lines, count);
            else if (lines.apart == real) moved = moveColumns<V>(points.data, lines, count);
            else if (lines.pitch == real) moved = moveRows<V, 1>(points.data, lines, count);
        });
    if (moved < count) movePlainly(points, lines, moved, count);
}

}  // namespace

template <class Real> void gather(const Points<Real>& points, const Lines<const std::type_identity_t<Real>>& lines, int count)
{
    move(points, lines, count);
}
template <class Real> void scatter(const Lines<Real>& lines, const Points<Real>& points, int count) { move(points, lines, count); }
template void gather<float>(const Points<float>&, const Lines<const float>&, int);
template void gather<double>(const Points<double>&, const Lines<const double>&, int);
template void scatter(const Lines<float>&, const Points<float>&, int);
template void scatter(const Lines<double>&, const Points<double>&, int);

}  // namespace qrai::fourier
