/// Sums of products, block by block: by the engine of the linear filters, or by that of the Fourier transforms.
#include "proximity/products.hpp"

#include "filter/linear/sums.hpp"
#include "proximity/noise.hpp"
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
        : left(block.x - geometry.x.anchor), top(block.y - geometry.y.anchor), width(int64_t{block.width} + geometry.x.window - 1),
          height(int64_t{block.height} + geometry.y.window - 1)
    {
    }

    int64_t left, top, width, height;
};

/// Anything near their mean serves as the level of a tile's pixels, so a few of them are enough. Rare ones above the highest usual
/// one would make a level that suits none, and are left out. Bytes are all usual.
template <class T> double roughMean(const Channel<const T>& image, const Cover& cover, double highestUsual)
{
    constexpr int rows = 4, everyNth = 8;
    const int64_t left = std::max<int64_t>(cover.left, 0), right = std::min<int64_t>(cover.left + cover.width, image.size.width);
    const int64_t top = std::max<int64_t>(cover.top, 0), bottom = std::min<int64_t>(cover.top + cover.height, image.size.height);
    double sum = 0, sumOfUsual = 0;
    int count = 0, usual = 0;
    for (int j = 0; j < rows; ++j)
        for (int64_t x = left; x < right; x += everyNth, ++count) {
            const double pixel = image.at(x, top + (bottom - top) * (2 * j + 1) / (2 * rows));
            sum += pixel;
            if (sizeof(T) > 1 && std::abs(pixel) > highestUsual) continue;
            sumOfUsual += pixel;
            ++usual;
        }
    return 4 * usual < 3 * count ? sum / count : sumOfUsual / usual;
}

/// Sums a block by the engine of the linear filters.
template <class Sum, class T> void sumBlock(const Products<T>& products, Method::Kind kind, ImageRect block, TakeSums<Sum> take)
{
    const RoiSize size{block.width, block.height}, window = products.geometry.window();
    const Cover cover(products.geometry, block);
    const auto weight = [&](ptrdiff_t row, ptrdiff_t column) { return products.tap(column, row); };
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
    if constexpr (sizeof(T) == 1 || std::is_same_v<T, int16_t>)
        if (kind == Method::inIntegers) return sumWindowsInPairs(size, window, weight, load, store);
    // The product of two floats is exact in double precision.
    if (products.mean.level == 0 && sizeof(T) < sizeof(double))
        return sumWindows<double, Exact::Products>(C1, size, window, weight, load, store);
    sumWindows<double, Exact::Nothing>(C1, size, window, weight, load, store);
}

template <class T> void sumByTiles(const Products<T>& products, const Method& method, WorkBuffer work, TakeSums<RealFor<T>> take)
{
    using Real = RealFor<T>;
    const Geometry& geometry = products.geometry;
    const bool isQuickDirectly = geometry.taps() <= 256 && geometry.y.window <= 64;  // some five times the time of a tile at most
    const RoiSize tile = method.tile;
    Real* const spectrum = work.take<Real>(Size(tile.width) * tile.height, alignment);
    const bool restoresEdges = products.levelsTiles && geometry.overhangs();
    double* const forOverhang = work.take<double>(restoresEdges ? geometry.x.window + 1 : 0);
    const fourier::Tiles<Real> tiles(tile, work);

    Magnitudes taps;
    tiles.transformKernel(spectrum, geometry.y.window, [&](int y, Real* row) {
        for (int x = 0; x < geometry.x.window; ++x) row[x] = static_cast<Real>(products.tap(x, y));
        std::fill(row + geometry.x.window, row + tile.width, Real{0});
        if (products.fades)
            for (int x = 0; x < geometry.x.window; ++x) taps.add(row[x]);
    });
    // Pixels that are far brighter than all of the kernel mark missing data, or might as well.
    const double highestUsual = 100 * (std::abs(products.mean.level) + taps.peak);

    forBlocks(geometry.result(), method.block, [&](ImageRect block) {
        const Cover cover(geometry, block);
        const ptrdiff_t width = std::min<int64_t>(cover.width, tile.width);
        const int height = static_cast<int>(std::min<int64_t>(cover.height, tile.height));
        const Real level = products.levelsTiles ? static_cast<Real>(roughMean(products.image, cover, highestUsual)) : 0;
        std::optional<Overhang<T>> overhang;
        if (restoresEdges) overhang.emplace(products, level, forOverhang);

        Fading<Real> fading(taps);
        const auto fill = [&](int y, Real* row) {
            readRow(products.image, cover.top + y, cover.left, width, row, level);
            std::fill(row + width, row + tile.width, Real{0});
            if (products.fades) fading.see(row, width);
        };
        tiles.correlate(spectrum, height, fill, block.height, [&](int y, Real* sums) {
            if (overhang) overhang->restore(block.y + y, block.x, block.width, sums);
            if (products.fades) fading.apply(sums, block.width);
            take(block.y + y, block.x, block.width, sums);
        });
        // These take the place of the sums above.
        if (products.fades && isQuickDirectly && fading.hidesKernel(highestUsual)) sumBlock<Real>(products, Method::inDoubles, block, take);
    });
}

}  // namespace

template <class Sum, class T> void sumDirectly(const Products<T>& products, const Method& method, TakeSums<Sum> take)
{
    forBlocks(products.geometry.result(), method.block, [&](ImageRect block) { sumBlock<Sum>(products, method.kind, block, take); });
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
template void sumDirectly<double>(const Products<int16_t>&, const Method&, TakeSums<double>);
template void sumDirectly<float>(const Products<int16_t>&, const Method&, TakeSums<float>);

}  // namespace qrai::proximity
