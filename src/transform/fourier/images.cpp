/// Two dimensions. Rows go through batches. Columns are transformed where they lie, with whole rows as their points: every
/// access then streams, which is twice as fast as gathering them.
#include "transform/fourier/images.hpp"

#include "core/rows.hpp"
#include "transform/fourier/batches.hpp"
#include "transform/fourier/sorting.hpp"

#include <bit>

namespace qrai::fourier {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// Columns
// ---------------------------------------------------------------------------------------------------------------------

/// The rows that a rest would be padded with aren't there. Columns of such a length are gathered, and keep their natural order.
bool areGathered(const Transform& columns) { return columns.order().hasRest(); }

/// The unscaled transform of so many reals of each row, in place. The rows of the spectrum lie in their slots.
void transformColumns(const Transform& columns, Way way, Direction direction, Image<float> image, int reals, const WorkBuffer& work)
{
    if (reals == 0) return;
    const Points<float> rows{image.data, image.step, reals};
    const Lines<float> lines = Lines<float>::columns(image, reals);
    if (areGathered(columns)) transformComplexLines(columns, direction, 1, lines, lines, work);
    else if (way == Way::scrambling) columns.scramble(rows, direction);
    else columns.unscramble(rows, direction);
}

/// Brings the rows of so many reals into the slots that transformColumns has them in, or out of them.
void arrangeRows(const Transform& columns, Way way, Image<float> dst, Image<const float> src, int reals, WorkBuffer work, RowCopy copy)
{
    const Order& order = columns.order();
    if (areGathered(columns)) {
        for (int k = 0; k < order.length(); ++k) copy(k, dst.row(k), src.row(k));
        return;
    }
    int slot = 0;
    const auto slotOf = [&](int k) { return slot = k ? order.next(slot) : 0; };
    sortRows(way, order.length(), slotOf, reals, dst, src, work, copy);
}

// ---------------------------------------------------------------------------------------------------------------------
// Complex images
// ---------------------------------------------------------------------------------------------------------------------

/// A row that is too long for any batch is a batch by itself. Only powers of two come with so small a work buffer.
void transformRowInPlace(const Transform& transform, Direction direction, float scale, float* row)
{
    const Order& order = transform.order();
    assert(order.length() > Order::longestUnpaired && std::has_single_bit(static_cast<unsigned>(order.length())));
    const Points<float> points = Points<float>::dense(row, 2);
    transform.scramble(points, direction);

    using Number = Vector<float, 2>;
    for (int k = 0, slot = 0; k < order.length(); ++k, slot = order.next(slot)) {
        if (slot < k) continue;
        const Number displaced = load<Number>(points[k]);
        store(points[k], load<Number>(points[slot]) * scale);
        store(points[slot], displaced * scale);
    }
}

// ---------------------------------------------------------------------------------------------------------------------
// Real images
// ---------------------------------------------------------------------------------------------------------------------

/// Between the two passes, each row is the spectrum of a real line: one or two columns at the left are real, and the others
/// are the parts of complex ones. A packed spectrum has the second real column last, and likewise the second real frequency
/// within these columns. That moves all complex numbers off the alignment of their row, which would cost a fifth of the speed;
/// so it is only done as the rows are sorted. Meanwhile the spectra of the real columns wait in the work buffer.
class RealColumns {
public:
    RealColumns(RoiSize size, WorkBuffer& work)
        : size(size), count(realFrequencies(size.width)), spectra(work.take<float>(Size(size.height) * 2))
    {
    }

    Lines<float> in(Image<float> image) const { return Lines<float>::columns(image, count); }
    Lines<float> waiting() const { return in({spectra, 2 * sizeof(float)}); }

    /// Where the transform of the complex columns begins. Two real ones go along with them, for nothing but the alignment.
    int firstComplex() const { return count % 2; }

    /// Row y of a packed spectrum from the row between the passes, and back.
    void pack(int y, float* to, const float* from) const
    {
        std::memmove(to + 1, from + count, complexBytes());
        if (count == 2) to[size.width - 1] = waitingFor(y)[1];
        to[0] = waitingFor(y)[0];
    }
    void unpack(int y, float* to, const float* from) const
    {
        waitingFor(y)[0] = from[0];
        waitingFor(y)[1] = from[size.width - 1];
        std::memmove(to + count, from + 1, complexBytes());
        std::fill_n(to, count, 0.f);
    }

private:
    std::size_t complexBytes() const { return (size.width - count) * sizeof(float); }

    float* waitingFor(int y) const
    {
        const ptrdiff_t point = y == 0 || size.height % 2 ? y : y == size.height - 1 ? 1 : y + 1;
        return spectra + 2 * point;
    }

    RoiSize size;
    int count;
    float* spectra;
};

void forwardReal(const Axes<>& axes, float scale, Image<float> dst, Image<const float> src, WorkBuffer work)
{
    constexpr Direction forward = Direction::forward;
    const auto [width, height] = axes.size();
    transformRealLines(axes.rows, forward, scale, Lines<float>::realRows(dst, height), Lines<const float>::realRows(src, height), work);

    const RealColumns real(axes.size(), work);
    transformRealLines(axes.columns, forward, 1, real.waiting(), real.in(dst), work);
    transformColumns(axes.columns, Way::scrambling, forward, {dst.data + real.firstComplex(), dst.step}, width - real.firstComplex(), work);
    arrangeRows(axes.columns, Way::unscrambling, dst, dst, width, work,
                [&](int y, float* to, const float* from) { real.pack(y, to, from); });
}

void inverseReal(const Axes<>& axes, float scale, Image<float> dst, Image<const float> src, const WorkBuffer& wholeWork)
{
    constexpr Direction inverse = Direction::inverse;
    const auto [width, height] = axes.size();
    WorkBuffer work = wholeWork;
    const RealColumns real(axes.size(), work);
    arrangeRows(axes.columns, Way::scrambling, dst, src, width, work,
                [&](int y, float* to, const float* from) { real.unpack(y, to, from); });
    transformColumns(axes.columns, Way::unscrambling, inverse, {dst.data + real.firstComplex(), dst.step}, width - real.firstComplex(),
                     work);
    transformRealLines(axes.columns, inverse, 1, real.in(dst), real.waiting(), work);

    const Lines<float> rows = Lines<float>::realRows(dst, height);
    transformRealLines(axes.rows, inverse, scale, rows, rows, wholeWork);
}

/// An image one pixel wide has no rows to transform, and none worth sorting.
void transformRealColumn(const Axes<>& axes, Direction direction, float scale, Image<float> dst, Image<const float> src, WorkBuffer work)
{
    const RealColumns real(axes.size(), work);
    if (direction == Direction::forward) {
        transformRealLines(axes.columns, direction, scale, real.waiting(), Lines<const float>::columns(src, 1), work);
        for (int y = 0; y < axes.size().height; ++y) real.pack(y, dst.row(y), src.row(y));
    } else {
        for (int y = 0; y < axes.size().height; ++y) real.unpack(y, dst.row(y), src.row(y));
        transformRealLines(axes.columns, direction, scale, real.in(dst), real.waiting(), work);
    }
}

}  // namespace

void transformComplex(const Axes<>& axes, Direction direction, float scale, Image<float> dst, Image<const float> src, WorkBuffer work)
{
    const int reals = 2 * axes.size().width, height = axes.size().height;
    // A single pixel is its own transform, and a copy changes no bit of a NaN.
    if (axes.size().width == 1 && height == 1) return copyPixels(C2, dst.data, src.data, 1);
    if (axes.size().width == 1)
        return transformComplexLines(axes.columns, direction, scale, Lines<float>::columns(dst, reals),
                                     Lines<const float>::columns(src, reals), work);

    arrangeRows(axes.columns, Way::scrambling, dst, src, reals, work, plainCopy(reals));
    transformColumns(axes.columns, Way::unscrambling, direction, dst, reals, work);

    const Lines<float> rows = Lines<float>::complexRows(dst, height);
    if (hasRoomForBatch(axes.rows.slots(), work)) return transformComplexLines(axes.rows, direction, scale, rows, rows, work);
    for (int y = 0; y < height; ++y) transformRowInPlace(axes.rows, direction, scale, dst.row(y));
}

void transformReal(const Axes<>& axes, Direction direction, float scale, Image<float> dst, Image<const float> src, WorkBuffer work)
{
    if (axes.size().width == 1) transformRealColumn(axes, direction, scale, dst, src, work);
    else if (direction == Direction::forward) forwardReal(axes, scale, dst, src, work);
    else inverseReal(axes, scale, dst, src, work);
}

}  // namespace qrai::fourier
