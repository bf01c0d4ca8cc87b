/// Sums of products, block by block: by the engine of the linear filters, or by that of the Fourier transforms.
#include "proximity/products.hpp"

#include "filter/sums.hpp"
#include "transform/fourier/tiles.hpp"

namespace qrai::proximity {
namespace {

/// Calls use(block) for the blocks of a result, row by row.
template <class Use> void forBlocks(RoiSize result, RoiSize block, Use use)
{
    for (int y = 0, height = 0; y < result.height; y += height)
        for (int x = 0, width = 0; x < result.width; x += width) {
            width = std::min(block.width, result.width - x);
            height = std::min(block.height, result.height - y);
            use(ImageRect{x, y, width, height});
        }
}

/// The pixels that the windows of a block cover. They may lie outside the image.
struct Cover {
    Cover(const Geometry& geometry, ImageRect block)
        : left(block.x - geometry.x.anchor), top(block.y - geometry.y.anchor), width(ptrdiff_t{block.width} + geometry.x.window - 1),
          height(ptrdiff_t{block.height} + geometry.y.window - 1)
    {
    }

    ptrdiff_t left, top, width, height;
};

/// The noise of a transform grows with the pixels, and a kernel whose taps add up to 0 doesn't notice a constant that is taken
/// off all of them. Anything near their mean serves, so a few rows are enough. The row is memory for one of them.
template <class T, class Real> Real roughMean(const Channel<const T>& image, const Cover& cover, Real* row)
{
    constexpr int rows = 4, everyNth = 8;
    double sum = 0;
    ptrdiff_t count = 0;
    for (int j = 0; j < rows; ++j) {
        readRow(image, cover.top + cover.height * (2 * j + 1) / (2 * rows), cover.left, cover.width, row);
        for (ptrdiff_t i = 0; i < cover.width; i += everyNth, ++count) sum += row[i];
    }
    return static_cast<Real>(sum / static_cast<double>(count));
}

template <class T> void sumByTiles(const Products<T>& products, const Method& method, WorkBuffer work, TakeSums<RealFor<T>> take)
{
    using Real = RealFor<T>;
    const Geometry& geometry = products.geometry;
    const RoiSize tile = method.tile;
    Real* const spectrum = work.take<Real>(Size(tile.width) * tile.height, alignment);
    const fourier::Tiles<Real> tiles(tile, work);
    tiles.transformKernel(spectrum, geometry.y.window, [&](int y, Real* row) {
        for (int x = 0; x < geometry.x.window; ++x) row[x] = static_cast<Real>(products.kernel.at(x, y) - products.level);
        std::fill(row + geometry.x.window, row + tile.width, Real{0});
    });

    forBlocks(geometry.result(), method.block, [&](ImageRect block) {
        const Cover cover(geometry, block);
        const ptrdiff_t width = std::min<ptrdiff_t>(cover.width, tile.width);
        Real mean = 0;
        const auto fill = [&](int y, Real* row) {
            if (products.levelsTiles && y == 0) mean = roughMean(products.image, cover, row);
            readRow(products.image, cover.top + y, cover.left, width, row, mean);
            std::fill(row + width, row + tile.width, Real{0});
        };
        const int height = static_cast<int>(std::min<ptrdiff_t>(cover.height, tile.height));
        tiles.correlate(spectrum, height, fill, block.height,
                        [&](int y, const Real* row) { take(block.y + y, block.x, block.width, row); });
    });
}

}  // namespace

template <class Sum, class T> void sumDirectly(const Products<T>& products, const Method& method, TakeSums<Sum> take)
{
    const RoiSize window = products.geometry.window();
    const auto weight = [&](ptrdiff_t row, ptrdiff_t column) { return products.kernel.at(column, row) - products.level; };
    forBlocks(products.geometry.result(), method.block, [&](ImageRect block) {
        const Cover cover(products.geometry, block);
        const auto load = [&](ptrdiff_t y, ptrdiff_t x, ptrdiff_t count, auto* to) {
            readRow(products.image, cover.top + y, cover.left + x, count, to);
        };
        const auto store = [&]<class Work>(ptrdiff_t y, ptrdiff_t x, ptrdiff_t count, const Work* sums) {
            if constexpr (std::is_same_v<Work, Sum>) {
                take(block.y + y, block.x + x, count, sums);
            } else {
                alignas(64) Sum converted[sumsAtOnce];
                std::copy_n(sums, count, converted);
                take(block.y + y, block.x + x, count, converted);
            }
        };
        const RoiSize size{block.width, block.height};
        if constexpr (sizeof(T) == 1)
            if (method.kind == Method::inIntegers) return sumWindowsInPairs(size, window, weight, load, store);
        // The product of two floats is exact in double precision.
        if (products.level == 0 && sizeof(T) < sizeof(double))
            return sumWindows<double, Exact::Products>(C1, size, window, weight, load, store);
        sumWindows<double, Exact::Nothing>(C1, size, window, weight, load, store);
    });
}

template <class T> void sumProducts(const Products<T>& products, const Method& method, WorkBuffer work, TakeSums<RealFor<T>> take)
{
    if (method.kind == Method::byTiles) sumByTiles(products, method, work, take);
    else sumDirectly<RealFor<T>>(products, method, take);
}

#define INSTANTIATE(T) template void sumProducts(const Products<T>&, const Method&, WorkBuffer, TakeSums<RealFor<T>>);
INSTANTIATE(uint8_t)
INSTANTIATE(int8_t)
INSTANTIATE(uint16_t)
INSTANTIATE(int16_t)
INSTANTIATE(float)
INSTANTIATE(double)
template void sumDirectly<double>(const Products<uint8_t>&, const Method&, TakeSums<double>);

}  // namespace qrai::proximity
