/// The area average of bytes over small cells, where the roundings of its definition cost more than the sums. Without them a
/// mean is a weighted sum with few taps: the resampler's estimates find it, and the definition makes those that are in doubt.
#include "resize/passes/estimates.hpp"
#include "resize/passes/passes.hpp"
#include "resize/passes/ring.hpp"

#include <span>

namespace qrai::resize {
namespace {

constexpr int mostTaps = 4;                          // from there on the exact pass is as fast
constexpr int mostColumns = 256, mostSamples = 384;  // of a strip
constexpr int mostRows = 64;                         // that have their tables at a time

/// Some neighbouring cells of an axis.
template <int capacity> class Cells {
public:
    Cells(const CellAxis& axis, Range positions) : count(positions.size())
    {
        for (int i = 0; i < count; ++i) cells[i] = axis.cell(positions.begin + i).withoutEmptyEnds();
        pixels = cells[0].pixels;
        for (const Cell& cell : std::span(cells, count)) {
            pixels.last = std::max(pixels.last, cell.pixels.last);
            widest = std::max(widest, cell.pixels.size());
            areWhole &= cell.lead == 1 && cell.tail == 1;
        }
    }

    bool areSmall() const { return widest <= mostTaps && pixels.size() >= mostTaps && pixels.size() <= mostTaps * capacity; }

    int count;
    Cell cells[capacity];
    Extent pixels;  // of all of them
    int64_t widest = 0;
    bool areWhole = true;
};

/// Small cells as an axis of the resampler. The taps that a cell doesn't need have no weight, and lie among the others' pixels.
template <int capacity> class Taps {
public:
    Taps(const Cells<capacity>& from, int taps, double scale, Extent source)
        : axis{.count = from.count, .taps = taps, .indices = indices, .shift = from.pixels.first, .weights = weights, .source = source}
    {
        std::fill_n(weights, from.count * taps, 0.0f);
        for (int i = 0; i < from.count; ++i) {
            const Cell& cell = from.cells[i];
            const int64_t firstTap = std::min(cell.pixels.first, from.pixels.last + 1 - taps);
            indices[i] = static_cast<int32_t>(firstTap - from.pixels.first);
            for (int64_t pixel = cell.pixels.first; pixel <= cell.pixels.last; ++pixel)
                weights[i * taps + (pixel - firstTap)] = static_cast<float>(cell.weightOf(pixel) * scale);
        }
    }

    const Axis<float> axis;

private:
    int32_t indices[capacity];
    float weights[capacity * mostTaps];
};

/// No weight is negative, so that a rounding to a float, wherever it is made, moves a mean of bytes by one unit at most. The
/// estimate has one for each tap and for the weights of each axis, the definition one for each row and for the cell. Two more
/// units cover all that is far smaller.
Margin marginFor(const Averaging<uint8_t>& job, bool areWhole)
{
    constexpr int units = (2 * mostTaps + 2) + (mostTaps + 1) + 2;

    // Means of 2, 4, 8 or 16 whole pixels are exact, and lie a sixteenth or more apart.
    const bool isExact = areWhole && std::fmod(job.scale, 1.0 / 16) == 0;
    return {units, isExact && hasCoarseSteps(job.store)};
}

/// Windows take their taps in pairs.
[[gnu::noinline]] bool prepare(Windows& windows, const Averaging<uint8_t>& job, const Cells<mostColumns>& columns)
{
    const Taps taps(columns, columns.widest <= 2 ? 2 : mostTaps, 1, job.columns.source);
    return windows.prepare<uint8_t>(taps.axis, job.sampling, {0, columns.count});
}

/// Returns whether it has made all the rows of the strip.
[[gnu::noinline]] bool averageStrip(const Averaging<uint8_t>& job, int left, const Cells<mostColumns>& columns, const Windows& windows)
{
    Floats ring[ringLines(mostTaps, estimateBatch) * mostSamples / floatLanes];
    int failures = 0;
    for (int top = 0, height; top < job.rows.count; top += height) {
        // The last rows are never so few that their cells have fewer pixels than taps.
        height = job.rows.count - top > mostRows ? std::min(mostRows, job.rows.count - top - mostTaps) : job.rows.count - top;
        const Cells<mostRows> rows(job.rows, {top, top + height});
        if (!rows.areSmall()) return false;
        const Taps taps(rows, static_cast<int>(rows.widest), job.scale, job.rows.source);

        const Image<uint8_t> block{job.dst.row(top) + job.sampling.offset(left), job.dst.step};
        const Resampling<uint8_t> sums{job.sampling, block, job.src, {}, taps.axis, job.store};
        const Margin margin = marginFor(job, columns.areWhole && rows.areWhole);
        const auto exactly = [&](int x, int y, int channel) { return averaged(job, columns.cells[x], rows.cells[y], channel); };
        for (int y = 0; y < height; ++y) {
            y = resampleByEstimates(sums, {job.sampling, block}, windows, {0, columns.count}, {y, height}, margin, ring, exactly);
            if (y == height) break;

            // A row with too many doubts costs as much as dozens do in the exact pass. Ratios such as 4 to 3 have only those.
            if (++failures > (top + y) / 64 + 1) return false;
            for (int x = 0; x < columns.count; ++x)
                for (int c = 0; c < job.sampling.channels; ++c) block.row(y)[job.sampling.offset(x, c)] = exactly(x, y, c);
        }
    }
    return true;
}

}  // namespace

int averageSmallCells(const Averaging<uint8_t>& job)
{
    if (!Windows::areFast || !fuses) return 0;
    const int samples = std::min(mostSamples, mostColumns * job.sampling.channels);
    return forStripsWhile({0, job.columns.count}, job.sampling.channels, samples, [&](Range strip) {
        const Cells<mostColumns> columns(job.columns, strip);
        Windows windows;
        return columns.areSmall() && prepare(windows, job, columns) && averageStrip(job, strip.begin, columns, windows);
    });
}

}  // namespace qrai::resize
