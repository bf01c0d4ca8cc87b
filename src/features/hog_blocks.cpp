/// The histograms of a block, and their normalisation.
///
/// Pixel by pixel, row by row, the magnitude of a gradient is shared out between the two bins next to its direction. Each
/// share is added to its bin in all four cells, times the pixel's weight for the cell. Sums are floats.
#include "features/hog_blocks.hpp"

#include "core/vector_rows.hpp"

#include <array>

namespace qrai {
namespace {

/// What the pixels of a block's row give to the bin below their direction (0) and to the one above it (1).
struct RowOfShares {
    alignas(64) double share[2][largestBlock];
    alignas(64) int32_t bin[2][largestBlock];

    QRAI_INLINE void split(const float* positions, const float* magnitudes, int pixels, int binCount)
    {
        constexpr int lanes = nativeLanes<double>;
        static_assert(largestBlock % lanes == 0 && lanes <= PolarPlanes::padding);
        for (int i = 0; i < pixels; i += lanes) {
            const auto position = loadAs<Vector<double>>(positions + i);
            const auto magnitude = loadAs<Vector<double>>(magnitudes + i);
            const auto whole = roundDown(position), fraction = position - whole;
            store(share[0] + i, roundToFloat((1 - fraction) * magnitude));
            store(share[1] + i, roundToFloat(fraction * magnitude));

            // Opposite directions have the same bins, and the last bin lies next to the first.
            const auto below = convertLanes<int32_t>(whole);
            const auto lower = below + (binCount & (below < 0)) - (binCount & (below >= binCount));
            store(bin[0] + i, lower);
            store(bin[1] + i, (lower + 1) & (lower + 1 < binCount));
        }
    }
};

/// Lanes are the cells of a block. The product of two floats is exact in double.
QRAI_INLINE void addShare(float* cells, double share, const float* weights)
{
    using V = Vector<double, std::min(cellsInBlock, nativeLanes<double>)>;
    for (int i = 0; i < cellsInBlock; i += lanesIn<V>)
        store(cells + i, convertLanes<float>(fused(broadcast<V>(share), loadAs<V>(weights + i), loadAs<V>(cells + i))));
}

/// Scales values to a length of 1, or nearly: zeros stay what they are.
void normalise(float* values, int count, double limit)
{
    double squares = 0;
    for (int i = 0; i < count; ++i) squares += double{values[i]} * values[i];
    const double factor = 1 / std::sqrt(squares + 0x1p-23);
    for (int i = 0; i < count; ++i) values[i] = static_cast<float>(lesser(limit, values[i] * factor));
}

}  // namespace

BlockDescriber::BlockDescriber(const HOGConfig& config, const float* weights, PolarPlanes planes) : config(config), planes(planes)
{
    const int size = config.blockSize, last = size - 1;
    for (int y = 0; y < size; ++y)
        for (int x = 0; x < size; ++x)
            for (int cell = 0; cell < cellsInBlock; ++cell)
                cellWeights[y * size + x][cell] = weights[(cell % 2 ? last - y : y) * size + (cell / 2 ? last - x : x)];
}

void BlockDescriber::describe(ptrdiff_t x, ptrdiff_t y, float* to)
{
    firstPixels[waiting] = y * planes.width + x;
    destinations[waiting] = to;
    if (++waiting == batch) finish();
}

void BlockDescriber::finish()
{
    if (!waiting) return;
    std::fill(firstPixels + waiting, firstPixels + batch, firstPixels[0]);
    alignas(64) Histograms histograms[batch] = {};
    accumulate(histograms);

    const int binCount = config.binCount;
    for (int block = 0; block < waiting; ++block) {
        float* const values = destinations[block];
        for (int cell = 0; cell < cellsInBlock; ++cell)
            for (int bin = 0; bin < binCount; ++bin) values[cell * binCount + bin] = histograms[block][bin][cell];
        normalise(values, cellsInBlock * binCount, config.clipThreshold);
        normalise(values, cellsInBlock * binCount, HUGE_VAL);
    }
    waiting = 0;
}

[[gnu::flatten]] void BlockDescriber::accumulate(Histograms* histograms) const
{
    const int size = config.blockSize;
    RowOfShares rows[batch];
    for (int y = 0; y < size; ++y) {
        for (int block = 0; block < batch; ++block) {
            const ptrdiff_t first = firstPixels[block] + y * planes.width;
            rows[block].split(planes.positions + first, planes.magnitudes + first, size, config.binCount);
        }
        for (int x = 0; x < size; ++x) {
            const auto weights = load<std::array<float, cellsInBlock>>(cellWeights[y * size + x]);  // a copy that no sum can change
            unrolled<batch>([&](auto block) {
                for (int side = 0; side < 2; ++side)
                    addShare(histograms[block][rows[block].bin[side][x]], rows[block].share[side][x], weights.data());
            });
        }
    }
}

}  // namespace qrai
