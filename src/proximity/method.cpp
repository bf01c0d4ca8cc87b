/// What the methods cost. The figures are nanoseconds, measured with vectors of 32 and of 64 bytes; only their ratios count.
#include "proximity/method.hpp"

#include "transform/fourier/tiles.hpp"

#include <bit>

namespace qrai::proximity {
namespace {

double inWholeVectors(int64_t count) { return static_cast<double>((count + 15) / 16 * 16); }

/// Each row of a window passes over each row of the result.
double directCost(const Geometry& geometry, const Method& method)
{
    const double perProduct = method.kind == Method::inIntegers ? 0.011 : 0.04;
    const double perPass = 8, idleResults = 32;  // what it takes to start: on the pass, and on each tap
    const double pass = perPass + perProduct * geometry.x.window * (inWholeVectors(geometry.x.results) + idleResults);
    return pass * geometry.y.window * static_cast<double>(geometry.y.results);
}

/// There and back. Each doubling of the size adds a little to every pixel.
double tileCost(RoiSize tile, bool ofDoubles)
{
    const int doublings = std::bit_width(static_cast<uint64_t>(tile.width) * tile.height - 1);
    const double perPixel = (0.6 + 0.03 * doublings) * (ofDoubles ? 2 : 1);
    const double perRow = 8;
    return (perPixel * inWholeVectors(tile.width) + perRow) * tile.height;
}

/// The sides that transform fastest: 1, 2, 3, and from there on 4, 5, 6 or 7 times a power of two.
int64_t nextSide(int64_t side)
{
    const int64_t step = std::max<int64_t>(std::bit_floor(static_cast<uint64_t>(side)) / 4, 1);
    return (side / step + 1) * step;
}

/// One way to cut an axis into tiles.
struct Cut {
    int side;
    int results;  // of a tile
    double tiles;
};

/// Calls use(cut) for every side that is worth a thought.
template <class Use> void forCuts(const Axis& axis, int64_t mostResults, Use use)
{
    constexpr int widestUseful = 512;  // beyond it and eight windows, the overlap hardly shrinks any more
    const int64_t longest = std::clamp<int64_t>(int64_t{8} * axis.window, widestUseful, fourier::longestLength);
    for (int64_t side = nextSide(axis.window - 1); side <= longest; side = nextSide(side)) {
        // Where a tile holds the whole image, what reaches beyond its end meets the zeros at its beginning.
        const bool wraps = side >= int64_t{axis.anchor} + axis.image;
        const int64_t results = std::min({wraps ? axis.results : side - axis.window + 1, axis.results, mostResults});
        use(Cut{static_cast<int>(side), static_cast<int>(results), static_cast<double>((axis.results + results - 1) / results)});
        if (results == std::min(axis.results, mostResults) && side % 16 == 0) return;
    }
}

/// The kernel's spectrum takes as much as a tile.
template <class Real> Size bytesFor(RoiSize tile, bool ample)
{
    const Size spectrum = Size(tile.width) * tile.height * sizeof(Real) + alignment;
    return spectrum + (ample ? fourier::Tiles<Real>::ampleBytes(tile) : fourier::Tiles<Real>::leastBytes(tile));
}

}  // namespace

Method directMethod(const Geometry& geometry, int pixelBytes, int widestBlock)
{
    const RoiSize result = geometry.result();
    const bool fitsIntegers = pixelBytes == 1 && geometry.taps() <= mostByteProducts;
    return {fitsIntegers ? Method::inIntegers : Method::inDoubles, {std::min(result.width, widestBlock), result.height}};
}

Method cheapestMethod(const Geometry& geometry, int pixelBytes, const Limits& limits)
{
    constexpr double planning = 2000;
    constexpr double kernelShare = 0.75;  // the kernel's spectrum, in tiles
    constexpr double crampedFactor = 1.5;
    const bool ofDoubles = pixelBytes == sizeof(double);
    const Size forEdges = limits.levelsTiles && geometry.overhangs() ? (Size(geometry.x.window) + 1) * sizeof(double) : 0;
    const auto bytesOf = [=](RoiSize tile, bool ample) { return (ofDoubles ? bytesFor<double> : bytesFor<float>)(tile, ample) + forEdges; };

    Method best = directMethod(geometry, pixelBytes, limits.widestBlock);
    double least = directCost(geometry, best);
    forCuts(geometry.x, limits.widestBlock, [&](Cut x) {
        if (x.side % 2) return;
        forCuts(geometry.y, highest<int>, [&](Cut y) {
            const RoiSize tile{x.side, y.side};
            const double roomy = planning + (x.tiles * y.tiles + kernelShare) * tileCost(tile, ofDoubles);
            if (roomy >= least || bytesOf(tile, false) > limits.bytes) return;
            const Size ample = bytesOf(tile, true);
            const double cost = ample <= limits.bytes ? roomy : roomy * crampedFactor;
            if (cost >= least) return;
            least = cost;
            best = {Method::byTiles, {x.results, y.results}, tile, std::min(ample, limits.bytes)};
        });
    });
    return best;
}

}  // namespace qrai::proximity
