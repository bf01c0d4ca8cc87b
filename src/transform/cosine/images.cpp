/// The cosine transform of n values as a Fourier transform of the same length.
///
/// The values are folded: the even ones come first, and the odd ones follow backwards. With Z the Fourier transform of that,
/// and a = k pi / (2 n), the coefficients are
///
///     X(k) = cos a (Z(k) + Z(-k)) - i sin a (Z(k) - Z(-k))    and    X(n - k) = sin a (Z(k) + Z(-k)) + i cos a (Z(k) - Z(-k)),
///
/// each divided by sqrt(2 n). That holds for complex values as well, so two real lines are transformed as the parts of one.
#include "transform/cosine/images.hpp"

#include "transform/fourier/batches.hpp"
#include "transform/fourier/sorting.hpp"

namespace qrai::dct {
namespace {

using namespace fourier;

// ---------------------------------------------------------------------------------------------------------------------
// Before and after the Fourier transform
// ---------------------------------------------------------------------------------------------------------------------

/// The slots in which the Fourier transform has the values of a line when it is folded, one after the other.
class FoldedSlots {
public:
    explicit FoldedSlots(const Order& order) : order(order) {}

    /// Of value i, which is asked for after value i - 1.
    int next(int i)
    {
        if (i % 2) return order.opposite(slot);
        if (i) slot = order.next(slot);
        return slot;
    }

private:
    const Order& order;
    int slot = 0;
};

/// Points k and n - k, from frequencies to coefficients or back.
template <Direction direction, class V> QRAI_INLINE void turnPair(float* first, float* second, float cosine, float sine)
{
    const Rotations<V> rotations(direction);
    const V x = load<V>(first), y = load<V>(second);
    if constexpr (direction == Direction::forward) {
        const V sum = x + y, difference = rotations.quarter(x - y);
        store(first, cosine * sum + sine * difference);
        store(second, sine * sum - cosine * difference);
    } else {
        const V sum = cosine * x + sine * y, difference = rotations.quarter(sine * x - cosine * y);
        store(first, sum + difference);
        store(second, sum - difference);
    }
}

/// All points, in their natural order. Frequencies 0 and n / 2 are their own partners, and are only scaled.
template <Direction direction> void turn(const Axis& axis, Points<float> points)
{
    const int length = axis.length();
    const float* const weights = axis.weights;
    inStretches<float>(points.reals, [=]<class V>(V, ptrdiff_t first, ptrdiff_t end) {
        const auto scale = [=](float* point) {
            for (ptrdiff_t i = first; i < end; i += lanesIn<V>) store(point + i, load<V>(point + i) * weights[0]);
        };
        scale(points[0]);
        if (length % 2 == 0) scale(points[length / 2]);
        for (int k = 1; 2 * k < length; ++k) {
            const float cosine = weights[k], sine = weights[length - k];
            for (ptrdiff_t i = first; i < end; i += lanesIn<V>) turnPair<direction, V>(points[k] + i, points[length - k] + i, cosine, sine);
        }
    });
}

/// From folded values in their slots to coefficients in their natural order, or back.
void transformPoints(const Axis& axis, Direction direction, const Points<float>& points)
{
    if (direction == Direction::forward) {
        axis.transform.unscramble(points, direction);
        turn<Direction::forward>(axis, points);
    } else {
        turn<Direction::inverse>(axis, points);
        axis.transform.scramble(points, direction);
    }
}

// ---------------------------------------------------------------------------------------------------------------------
// Lines in batches
// ---------------------------------------------------------------------------------------------------------------------

template <class V> void gatherFolded(const Points<float>& batch, const Lines<const float>& lines, const Order& order)
{
    V* const slots = reinterpret_cast<V*>(batch.data);
    FoldedSlots folded(order);
    Piece<V> piece;
    for (int first = 0; first < order.length(); first += piece.length) {
        const int count = std::min(piece.length, order.length() - first);
        gather(piece.points(), lines.from(0, first), count);
        for (int i = 0; i < count; ++i) slots[folded.next(first + i)] = piece.point[i];
    }
}

template <class V> void scatterFolded(const Lines<float>& lines, const Points<float>& batch, const Order& order)
{
    const V* const slots = reinterpret_cast<const V*>(batch.data);
    FoldedSlots folded(order);
    Piece<V> piece;
    for (int first = 0; first < order.length(); first += piece.length) {
        const int count = std::min(piece.length, order.length() - first);
        for (int i = 0; i < count; ++i) piece.point[i] = slots[folded.next(first + i)];
        scatter(lines.from(0, first), piece.points(), count);
    }
}

void transformLines(const Axis& axis, Direction direction, const Lines<float>& dst, const Lines<const float>& src, const WorkBuffer& work)
{
    const Order& order = axis.transform.order();
    inBatches(dst.count, axis.transform.slots(), work, [&](const Points<float>& batch, int first) {
        withVector<float>(batch.reals, [&]<class V>(V) {
            if (direction == Direction::forward) gatherFolded<V>(batch, src.from(first), order);
            else gather(batch, src.from(first), order.length());
            transformPoints(axis, direction, batch);
            if (direction == Direction::forward) scatter(dst.from(first), batch, order.length());
            else scatterFolded<V>(dst.from(first), batch, order);
        });
    });
}

// ---------------------------------------------------------------------------------------------------------------------
// Columns where they lie, with rows as their points
// ---------------------------------------------------------------------------------------------------------------------

/// Brings so many reals of each row into the row's folded slot, or out of it.
void foldRows(const Order& order, Way way, Image<float> dst, Image<const float> src, int reals, WorkBuffer work)
{
    FoldedSlots folded(order);
    const auto slotOf = [&](int i) { return folded.next(i); };
    sortRows(way, order.length(), slotOf, reals, dst, src, work, plainCopy(reals));
}

}  // namespace

ptrdiff_t Axis::tableSize(int length) { return length + Transform::tableSize(length); }

void Axis::makeTable(int length, float* table)
{
    const double scale = 1 / std::sqrt(2.0 * length);
    table[0] = static_cast<float>(1 / std::sqrt(length));
    for (int k = 1; 2 * k <= length; ++k) {
        const Complex64f root = rootOfUnity(k, int64_t{4} * length);
        table[k] = static_cast<float>(root.re * scale);
        table[length - k] = static_cast<float>(root.im * scale);
    }
    Transform::makeTable(length, table + length);
}

void transformPlane(const Axes<Axis>& axes, Direction direction, Image<float> dst, Image<const float> src, const WorkBuffer& work)
{
    const auto& [rows, columns] = axes;
    const auto [width, height] = axes.size();
    const Order& order = columns.transform.order();

    // A last column without a partner goes through a batch. So do all, if their length has a rest: there are no rows to pad it with.
    const int paired = order.hasRest() ? 0 : width - width % 2;
    const Points<float> points{dst.data, dst.step, paired};
    const Lines<float> dstRows = Lines<float>::realRows(dst, height), dstColumns = Lines<float>::columns(dst, width).from(paired);

    // The first pass is the one that copies anyway.
    if (direction == Direction::forward) {
        transformLines(columns, direction, dstColumns, Lines<const float>::columns(src, width).from(paired), work);
        if (paired) {
            foldRows(order, Way::scrambling, dst, src, paired, work);
            transformPoints(columns, direction, points);
        }
        transformLines(rows, direction, dstRows, dstRows, work);
    } else {
        transformLines(rows, direction, dstRows, Lines<const float>::realRows(src, height), work);
        if (paired) {
            transformPoints(columns, direction, points);
            foldRows(order, Way::unscrambling, dst, dst, paired, work);
        }
        transformLines(columns, direction, dstColumns, dstColumns, work);
    }
}

}  // namespace qrai::dct
