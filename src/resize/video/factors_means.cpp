/// The resize of packed 4:2:2 by factors, to means: the area average, over cells of its own.
#include "resize/area.hpp"
#include "resize/video/factors.hpp"

namespace qrai::resize::video {
namespace {

constexpr double tolerance = ScaledAxis::tolerance;

int64_t sampleAt(double place) { return static_cast<int64_t>(place + tolerance); }
double weightOf(double share) { return share > tolerance ? share : 0; }

/// How many samples of the source a position covers.
struct CellSize {
    explicit CellSize(const ScaledAxis& axis) : exact(1 / axis.factor), whole(static_cast<int64_t>(exact)) {}

    double fraction() const { return exact - static_cast<double>(whole); }
    bool isWhole() const { return fraction() < tolerance; }

    double exact;
    int64_t whole;
};

void wholeCells(CellSize size, Cell* cells, int count)
{
    for (int i = 0; i < count; ++i) cells[i] = {{i * size.whole, (i + 1) * size.whole - 1}};
}

/// Each cell begins with what the one before has left of its last sample.
void carriedCells(CellSize size, Cell* cells, int count)
{
    double used = size.fraction();
    cells[0] = {{0, size.whole}, 1, used};
    for (int i = 1; i < count; ++i) {
        const double lead = 1 - used, rest = size.exact - lead;
        const int64_t shared = cells[i - 1].pixels.last, between = sampleAt(rest);
        used = rest - static_cast<double>(between);
        cells[i] = {{shared, shared + between + 1}, weightOf(lead), weightOf(used)};
    }
}

/// Each cell reaches from one multiple of the size to the next.
void placedCells(CellSize size, Cell* cells, int count)
{
    double place = 0;
    for (int i = 0; i < count; ++i, place += size.exact) {
        const int64_t first = sampleAt(place), end = sampleAt((i + 1) * size.exact);
        const double lead = 1 - (i * size.exact - static_cast<double>(first)), tail = (i + 1) * size.exact - static_cast<double>(end);
        cells[i] = tail > tolerance ? Cell{{first, end}, lead, tail} : Cell{{first, std::max(first, end - 1)}, lead, 1};
    }
}

/// The cells of an axis, for the area average to ask for.
class Cells {
public:
    Cells(const ScaledAxis& axis, void (*make)(CellSize, Cell*, int)) : count(axis.count), length(axis.length), cells(scratch<Cell>(count))
    {
        if (cells) (CellSize(axis).isWhole() ? wholeCells : make)(CellSize(axis), cells.get(), count);
    }

    bool exist() const { return cells != nullptr; }
    Cell operator()(int position) const { return cells[position]; }
    CellAxis axis() const { return {count, *this, {0, length - 1}}; }

private:
    int count, length;
    Scratch<Cell> cells;
};

/// Whole cells have exact sums. Floats hold those of all but the largest.
Precision precisionFor(CellSize across, CellSize down)
{
    const bool isLarge = across.exact * down.exact * highest<uint8_t> >= 0x1p24;
    return across.isWhole() && down.isWhole() && isLarge ? Precision::doubles : Precision::floats;
}

/// Beyond the region its last pair is repeated. The area average would repeat only the second luma of that, and so the last
/// column, which alone can reach there, is made by the definition if it does.
void averageLuma(Averaging<uint8_t> job)
{
    const int x = job.columns.count - 1;
    const int64_t last = job.columns.source.last;
    const Cell columns = job.columns.cell(x);
    if (columns.pixels.last > last) {
        const auto offsetOf = [&](int64_t column) { return job.sampling.offset(column > last ? last - 1 + column % 2 : column); };
        for (int y = 0; y < job.rows.count; ++y)
            job.dst.row(y)[job.sampling.offset(x)] = averagedAt(job, columns, job.rows.cell(y), offsetOf);
        --job.columns.count;
    }
    average(job);
}

}  // namespace

StatusCode scaleByMeans(const Scaling& job)
{
    const Cells luma(job.columns[0], placedCells), chroma(job.columns[1], carriedCells), rows(job.rows, carriedCells);
    if (!luma.exist() || !chroma.exist() || !rows.exist()) return StatusNoMemory;
    const auto averaging = [&](const Plane& plane, const Cells& columns) {
        return Averaging<uint8_t>{.sampling = plane.sampling,
                                  .dst = plane.dst,
                                  .src = plane.src,
                                  .columns = columns.axis(),
                                  .rows = rows.axis(),
                                  .scale = job.columns[0].factor * job.rows.factor,
                                  .store = storeTiesAway,
                                  .precision = precisionFor(CellSize(job.columns[0]), CellSize(job.rows))};
    };
    averageLuma(averaging(job.planes[0], luma));
    average(averaging(job.planes[1], chroma));
    return StatusOk;
}

}  // namespace qrai::resize::video
