/// Two dimensions. Rows go through batches. Columns are transformed where they lie, with whole rows as their points: every
/// access then streams, which is twice as fast as gathering them.
#include "transform/fourier/images.hpp"

#include <bit>

namespace qrai::fourier {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// Columns
// ---------------------------------------------------------------------------------------------------------------------

/// The rows that a rest would be padded with aren't there. Columns of such a length are gathered, and keep their natural order.
bool areGathered(const Transform& columns) { return columns.order().rest() > 1; }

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

/// Brings the rows of so many reals into the slots that transformColumns has them in, or out of them. copy(k, to, from) is
/// called once for the row that has place k in the natural order; its two addresses may be the same.
void sortRows(const Transform& columns, Way way, Image<float> dst, Image<const float> src, int reals, WorkBuffer work,
              FunctionRef<void(int k, float* to, const float* from)> copy)
{
    const Order& order = columns.order();
    if (areGathered(columns)) {
        for (int k = 0; k < order.length(); ++k) copy(k, dst.row(k), src.row(k));
        return;
    }

    int* const target = work.take<int>(order.length());
    for (int k = 0, slot = 0; k < order.length(); ++k, slot = order.next(slot)) {
        if (way == Way::scrambling) target[k] = slot;
        else target[slot] = k;
    }
    permuteRows(target, order.length(), reals, dst, src,
                [&](int y, int place, float* to, const float* from) { copy(way == Way::scrambling ? y : place, to, from); });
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

void forwardReal(const Axes& axes, float scale, Image<float> dst, Image<const float> src, WorkBuffer work)
{
    constexpr Direction forward = Direction::forward;
    const auto [width, height] = axes.size();
    transformRealLines(axes.rows, forward, scale, Lines<float>::realRows(dst, height), Lines<const float>::realRows(src, height), work);

    const RealColumns real(axes.size(), work);
    transformRealLines(axes.columns, forward, 1, real.waiting(), real.in(dst), work);
    transformColumns(axes.columns, Way::scrambling, forward, {dst.data + real.firstComplex(), dst.step}, width - real.firstComplex(), work);
    sortRows(axes.columns, Way::unscrambling, dst, dst, width, work, [&](int y, float* to, const float* from) { real.pack(y, to, from); });
}

void inverseReal(const Axes& axes, float scale, Image<float> dst, Image<const float> src, const WorkBuffer& wholeWork)
{
    constexpr Direction inverse = Direction::inverse;
    const auto [width, height] = axes.size();
    WorkBuffer work = wholeWork;
    const RealColumns real(axes.size(), work);
    sortRows(axes.columns, Way::scrambling, dst, src, width, work, [&](int y, float* to, const float* from) { real.unpack(y, to, from); });
    transformColumns(axes.columns, Way::unscrambling, inverse, {dst.data + real.firstComplex(), dst.step}, width - real.firstComplex(),
                     work);
    transformRealLines(axes.columns, inverse, 1, real.in(dst), real.waiting(), work);

    const Lines<float> rows = Lines<float>::realRows(dst, height);
    transformRealLines(axes.rows, inverse, scale, rows, rows, wholeWork);
}

/// An image one pixel wide has no rows to transform, and none worth sorting.
void transformRealColumn(const Axes& axes, Direction direction, float scale, Image<float> dst, Image<const float> src, WorkBuffer work)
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

// ---------------------------------------------------------------------------------------------------------------------
// Channels
// ---------------------------------------------------------------------------------------------------------------------

template <int channels> void separateChannels(float* planes, const float* pixels, ptrdiff_t width)
{
    for (ptrdiff_t x = 0; x < width; ++x)
        for (int channel = 0; channel < channels; ++channel) planes[channel * width + x] = pixels[channels * x + channel];
}

template <int channels> void interleaveChannels(float* pixels, const float* planes, ptrdiff_t width)
{
    for (ptrdiff_t x = 0; x < width; ++x)
        for (int channel = 0; channel < channels; ++channel) pixels[channels * x + channel] = planes[channel * width + x];
}

}  // namespace

void permuteRows(int* target, int height, int reals, Image<float> dst, Image<const float> src, RowCopy copy)
{
    if (src.data != dst.data) {
        for (int y = 0; y < height; ++y) copy(y, target[y], dst.row(target[y]), src.row(y));
        return;
    }

    // All rows of a cycle pass through its first place: each takes the place of the next, and sends that one there.
    constexpr int done = -1;
    for (int first = 0; first < height; ++first) {
        float* const row = dst.row(first);
        for (int y = first; target[y] != done;) {
            const int to = std::exchange(target[y], done);
            copy(y, to, row, row);
            if (to != first) std::swap_ranges(row, row + reals, dst.row(to));
            y = to;
        }
    }
}

void transformComplex(const Axes& axes, Direction direction, float scale, Image<float> dst, Image<const float> src, WorkBuffer work)
{
    const int reals = 2 * axes.size().width, height = axes.size().height;
    if (axes.size().width == 1)
        return transformComplexLines(axes.columns, direction, scale, Lines<float>::columns(dst, reals),
                                     Lines<const float>::columns(src, reals), work);

    sortRows(axes.columns, Way::scrambling, dst, src, reals, work, [=](int, float* to, const float* from) {
        if (to != from) std::copy_n(from, reals, to);
    });
    transformColumns(axes.columns, Way::unscrambling, direction, dst, reals, work);

    const Lines<float> rows = Lines<float>::complexRows(dst, height);
    if (hasRoomForBatch(axes.rows.slots(), work)) return transformComplexLines(axes.rows, direction, scale, rows, rows, work);
    for (int y = 0; y < height; ++y) transformRowInPlace(axes.rows, direction, scale, dst.row(y));
}

void transformReal(const Axes& axes, Direction direction, float scale, Image<float> dst, Image<const float> src, WorkBuffer work)
{
    if (axes.size().width == 1) transformRealColumn(axes, direction, scale, dst, src, work);
    else if (direction == Direction::forward) forwardReal(axes, scale, dst, src, work);
    else inverseReal(axes, scale, dst, src, work);
}

void byChannels(Layout layout, RoiSize roi, Image<float> dst, Image<const float> src, WorkBuffer work,
                FunctionRef<void(Image<float>, Image<const float>)> transformPlane)
{
    if (layout == C1) return transformPlane(dst, src);

    // For the time being, each row of the destination holds its channels one behind the other; its own alpha too.
    const ptrdiff_t length = layout.rowLength(roi.width);
    float* const row = work.take<float>(length);
    for (int y = 0; y < roi.height; ++y) {
        if (layout.keepsAlpha()) std::copy_n(dst.row(y), length, row);
        copyPixels(layout, row, src.row(y), roi.width);
        (layout == C3 ? separateChannels<3> : separateChannels<4>)(dst.row(y), row, roi.width);
    }
    for (int channel = 0; channel < layout.processed; ++channel) {
        const Image<float> plane{dst.data + ptrdiff_t{channel} * roi.width, dst.step};
        transformPlane(plane, plane);
    }
    for (int y = 0; y < roi.height; ++y) {
        std::copy_n(dst.row(y), length, row);
        (layout == C3 ? interleaveChannels<3> : interleaveChannels<4>)(dst.row(y), row, roi.width);
    }
}

}  // namespace qrai::fourier
