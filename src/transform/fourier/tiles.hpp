/// Correlations of real tiles with a kernel, through their spectra: for templates, and for large kernels.
///
///     const Tiles<float> tiles({256, 128}, work);
///     tiles.transformKernel(spectrum, kernelHeight, [&](int y, float* row) { ... });
///     for (each tile of the image)
///         tiles.correlate(spectrum, rowsOfImage, [&](int y, float* row) { ... },
///                         rowsOfResult, [&](int y, const float* row) { ... });
///
/// What reaches beyond an edge of the tile comes back in at the opposite one, and across the left or right edge it comes back
/// negated. So a result is only of use where the kernel lies within the tile, or meets zeros beyond it.
#pragma once

#include "core/memory.hpp"
#include "core/rows.hpp"
#include "transform/fourier/stages.hpp"

namespace qrai::fourier {

/// For floats and doubles. No bit of a result depends on the size of the work buffer.
template <class Real> class Tiles {
public:
    /// Writes all elements of row y of a tile; and receives those of a result, which it may change. The rows come from top to bottom.
    using Fill = FunctionRef<void(int y, Real* row)>;
    using Take = FunctionRef<void(int y, Real* row)>;

    /// What the work buffer needs at least, wherever it begins, and how much of it is of use. Both include one tile.
    static Size leastBytes(RoiSize size);
    static Size ampleBytes(RoiSize size);

    /// The width is even, and neither side has a prime factor above largestRadix. Powers of two are the fastest; factors of 3, 5
    /// and 7 cost little more. This computes about as many sines as a row has elements, and keeps the whole work buffer.
    Tiles(RoiSize size, WorkBuffer work);

    /// The spectrum of a kernel in a tile whose rows are zero below the filled ones. It takes as many reals as a tile, best from
    /// an aligned address on, in an order that only these Tiles know.
    void transformKernel(Real* spectrum, int filled, Fill fill) const;

    /// Of such a tile, so many rows of
    ///     result(x, y) = offset + the sum over i and j of kernel(i, j) tile(x + i, y + j).
    /// An offset of -0 keeps the signs of zeros.
    void correlate(const Real* spectrum, int filled, Fill fill, int taken, Take take, Real offset = -0.0f) const;

    /// As many bytes as a row of the tile has, which are free while the rows of a result are received: the first one has left them.
    void* spareRow() const { return tile; }

private:
    void transformColumns(Real* plane, int filled, Fill fill) const;
    void forSpectraOfRows(Real* plane, FunctionRef<void(const Points<Real>& batch, ptrdiff_t y)> use) const;

    // In the order in which they are taken from the work buffer.
    RoiSize size;
    Real* tile;
    const Real* weights;
    Stages<Real> rows, columns;
    int batchReals;
    Real* batch;  // also holds a single row on its way in or out
};

}  // namespace qrai::fourier
