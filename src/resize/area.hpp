/// The area average: each pixel of the destination is the mean of the source under its cell.
///
/// The rows of a cell are added from the top down into a float for each column, which is rounded after every row. The columns
/// are added from left to right in a double. That is rounded to a float, multiplied by the scale, and stored. All sums start
/// at +0. A Precision does without some of these roundings.
///
/// It needs no buffer, however large the cells are, and up to 52 KiB of stack.
#pragma once

#include "core/function_ref.hpp"
#include "resize/axis.hpp"
#include "resize/plane.hpp"

namespace qrai::resize {

/// What one position covers of the source along one axis. The first pixel counts with the weight lead; the last, if it is
/// another, with tail; those between count whole.
struct Cell {
    Extent pixels;
    double lead = 1, tail = 1;

    double weightOf(int64_t pixel) const { return pixel == pixels.first ? lead : pixel == pixels.last ? tail : 1; }

    /// The same without a pixel at either end that has no weight: 0 times an infinity or a NaN would spoil the sum.
    Cell withoutEmptyEnds() const
    {
        Cell cell = *this;
        if (tail == 0 && cell.pixels.size() > 1) cell = {{pixels.first, pixels.last - 1}, lead};
        if (lead == 0 && cell.pixels.size() > 1) cell = {{pixels.first + 1, cell.pixels.last}, cell.weightOf(pixels.first + 1), cell.tail};
        return cell;
    }
};

struct CellAxis {
    int count;  // of positions; the first is where the destination pointer stands

    /// The cell of a position. They are asked for in order, from 0 on, and that perhaps several times, so that each can follow
    /// from the one before. A cell neither begins nor ends earlier than the one before. The function is referred to, not kept.
    FunctionRef<Cell(int position)> cell;

    /// A pixel outside takes the nearest one. Nothing is read but what lies between the start of the first cell and the end of
    /// the last.
    Extent source = {};

    /// Whether the cells are pairs of whole pixels, one behind the other. It only makes things faster.
    bool halves = false;
};

/// Where the sums are rounded to floats.
enum class Precision {
    floats,        // those of the columns after every row, and that of the cell
    floatColumns,  // only those of the columns, when they are complete
    doubles,       // nowhere
};

/// For uint8_t, uint16_t, int16_t and float, and for double with Precision::doubles. The images don't overlap.
template <class T> struct Averaging {
    Sampling sampling;
    Image<T> dst;
    Image<const T> src;
    CellAxis columns, rows;
    double scale;
    StoreRule store;
    Precision precision = Precision::floats;
};

template <class T> void average(const Averaging<T>& job);

/// One sample by the definition. offsetOf(x) tells which element of a source row stands for column x.
template <class T, class OffsetOf> T averagedAt(const Averaging<T>& job, const Cell& columns, const Cell& rows, OffsetOf offsetOf)
{
    const auto roundedFor = [&](Precision precision, double sum) { return job.precision == precision ? roundToFloat(sum) : sum; };
    const auto columnSum = [&](int64_t x) {
        const ptrdiff_t offset = offsetOf(x);
        double sum = 0;
        for (int64_t y = rows.pixels.first; y <= rows.pixels.last; ++y)
            if (const double weight = rows.weightOf(y))
                sum = roundedFor(Precision::floats, sum + job.src.row(static_cast<ptrdiff_t>(job.rows.source.nearest(y)))[offset] * weight);
        return roundedFor(Precision::floatColumns, sum);
    };
    double sum = 0;
    for (int64_t x = columns.pixels.first; x <= columns.pixels.last; ++x)
        if (const double weight = columns.weightOf(x)) sum += columnSum(x) * weight;
    return stored<T>(roundedFor(Precision::floats, sum) * job.scale, job.store);
}

/// The same for a channel of the job's pixels. average() gives these bits.
template <class T> T averaged(const Averaging<T>& job, const Cell& columns, const Cell& rows, int channel)
{
    return averagedAt(job, columns, rows, [&](int64_t x) { return job.sampling.offset(job.columns.source.nearest(x), channel); });
}

}  // namespace qrai::resize
