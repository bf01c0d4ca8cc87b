/// Where the pixels of the destination lie in the source, a block of a row at a time.
///
/// Positions are running sums, along each row and from row to row, and their last bits show in the results. What makes them
/// for a kind of transform has two functions:
///
///     void startRow(int64_t x, int64_t y);         for every row in turn, also for one without pixels
///     void fill(Positions& block, int count);      the next pixels of the row, from x on
#pragma once

#include "warp/spans.hpp"
#include "warp/transforms.hpp"

namespace qrai::warp {

/// The pixels of a block are also the bits of a word, the lowest for the first.
inline constexpr int blockPixels = 64;
using PixelSet = uint64_t;

template <class Visit> void forEach(PixelSet pixels, Visit visit)
{
    for (; pixels; pixels &= pixels - 1) visit(std::countr_zero(pixels));
}

struct alignas(64) Positions {
    double x[blockPixels], y[blockPixels];

    Point operator[](int i) const { return {x[i], y[i]}; }
    void set(int i, Point p)
    {
        x[i] = p.x;
        y[i] = p.y;
    }
};

/// A value that grows by a step, rounded after each.
struct RunningSum {
    double value, step;

    double next()
    {
        const double now = value;
        value += step;
        return now;
    }

    /// What so many calls of next() return. The rest of the block may change.
    void fill(double (&block)[blockPixels], int count);
};

/// The values of a linear form.
class RunningForm {
public:
    RunningForm(const LinearForm& form, int64_t firstRow)
        : down{form[1] * static_cast<double>(firstRow) + form[2], form[1]}, along{0, form[0]}
    {
    }

    void startRow(int64_t x) { along.value = along.step * static_cast<double>(x) + down.next(); }
    void fill(double (&block)[blockPixels], int count) { along.fill(block, count); }
    RunningSum alongRow() const { return along; }

private:
    RunningSum down, along;
};

class AffinePositions {
public:
    AffinePositions(const Affine& toSource, int64_t firstRow) : x(toSource[0], firstRow), y(toSource[1], firstRow) {}

    void startRow(int64_t column, int64_t)
    {
        x.startRow(column);
        y.startRow(column);
    }
    void fill(Positions& block, int count)
    {
        x.fill(block.x, count);
        y.fill(block.y, count);
    }

    /// What fill() would go on with.
    RunningSum xAlongRow() const { return x.alongRow(); }
    RunningSum yAlongRow() const { return y.alongRow(); }

private:
    RunningForm x, y;
};

/// Calls use(block, count, x, y) with the positions of count pixels from (x, y) on, until the spans are done.
template <class Maker, class Use> void walk(const Spans& spans, Maker positions, const Use& use)
{
    Positions block{};
    for (int64_t y = spans.firstRow; y <= spans.lastRow; ++y) {
        const Span span = spans.of(y);
        positions.startRow(span.first, y);
        for (int64_t x = span.first; x <= span.last; x += blockPixels) {
            const int count = static_cast<int>(std::min<int64_t>(blockPixels, span.last - x + 1));
            positions.fill(block, count);
            use(block, count, x, y);
        }
    }
}

}  // namespace qrai::warp
