/// The blocks of histograms of oriented gradients: from the gradients of their pixels to their normalised values.
#pragma once

#include <qrai/features/hog.h>

#include "core/vector.hpp"

namespace qrai {

inline constexpr int largestCell = 16, largestBlock = 2 * largestCell, mostBins = 16;
inline constexpr int cellsInBlock = 4;  // in the order top left, bottom left, top right, bottom right

/// The gradients of a region, row by row without gaps. Behind each plane lie some more numbers, which are read and not used.
struct PolarPlanes {
    static constexpr int padding = 8;

    float* positions;  // among the bins, whose middles are the whole numbers: from -0.5 to twice their count less 0.5
    float* magnitudes;
    ptrdiff_t width;
};

/// Describes blocks. They wait until there are several, whose sums don't depend on each other and so overlap in time.
class BlockDescriber {
public:
    /// The weights are those of a block's pixels in its top left cell, row by row.
    BlockDescriber(const HOGConfig& config, const float* weights, PolarPlanes planes);

    /// The block with this top left pixel is written to there, by finish() at the latest.
    void describe(ptrdiff_t x, ptrdiff_t y, float* to);
    void finish();

private:
    static constexpr int batch = 4;
    using Histograms = float[mostBins][cellsInBlock];

    void accumulate(Histograms* histograms) const;

    HOGConfig config;
    PolarPlanes planes;
    alignas(64) float cellWeights[largestBlock * largestBlock][cellsInBlock];
    ptrdiff_t firstPixels[batch];
    float* destinations[batch];
    int waiting = 0;
};

}  // namespace qrai
