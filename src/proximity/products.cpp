/// Sums of products, block by block: by the engine of the linear filters, or by that of the Fourier transforms.
#include "proximity/products.hpp"

#include "filter/linear/sums.hpp"
#include "proximity/noise.hpp"
#include "transform/fourier/tiles.hpp"

#include <optional>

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

/// Brighter pixels, whose squares no Real holds, are outliers for any kernel.
template <class Real> inline constexpr Real brightestUsual = static_cast<Real>(std::is_same_v<Real, float> ? 0x1p64 : 0x1p512);

/// Anything near their mean serves as the level of a tile's pixels, so a few of them are enough. What lies further than the reach
/// from a centre doesn't count. A mean that must stand out is 0 unless it clearly exceeds half their root mean square: to take any
/// other off and give it back would cost more digits than noise does.
template <class T> double roughMean(const Channel<const T>& image, const Cover& cover, double centre, double reach, bool mustStandOut)
{
    const int64_t left = std::max<int64_t>(cover.left, 0), right = std::min<int64_t>(cover.left + cover.width, image.size.width);
    const int64_t top = std::max<int64_t>(cover.top, 0), bottom = std::min<int64_t>(cover.top + cover.height, image.size.height);
    constexpr int everyNth = 8;
    const int64_t rows = mustStandOut ? std::min<int64_t>(bottom - top, 8) : 4;
    double sum = 0, squares = 0;
    int count = 0;
    for (int64_t j = 0; j < rows; ++j)
        for (int64_t x = left; x < right; x += everyNth) {
            const double pixel = image.at(x, top + (bottom - top) * (2 * j + 1) / (2 * rows));
            const bool counts = std::abs(pixel - centre) <= reach;
            sum += counts ? pixel : 0;
            squares += counts ? pixel * pixel : 0;
            count += counts;
        }
    constexpr int doubt = 16;  // a few pixels may have such a mean by chance
    if (mustStandOut && 4 * sum * sum <= (count + doubt) * squares) return 0;
    return count ? sum / count : centre;
}

/// Sums blocks through the spectra of tiles.
template <class T> class TileSums {
public:
    using Real = RealFor<T>;

    TileSums(const Products<T>& products, const Method& method, WorkBuffer work)
        : products(products), method(method), spectrum(work.take<Real>(Size(method.tile.width) * method.tile.height, alignment)),
          forOverhang(work.take<double>(restoresEdges ? products.geometry.x.window + 1 : 0)), tiles(method.tile, work)
    {
        const RoiSize window = products.geometry.window();
        tiles.transformKernel(spectrum, window.height, [&](int y, Real* row) {
            const Products<T> local = products;  // a copy can stay in registers
            double sum = 0;
            for (int x = 0; x < local.geometry.x.window; ++x) {
                const double tap = local.tap(x, y);
                row[x] = static_cast<Real>(tap);
                sum += tap;
            }
            if (isConvolution) sumOfTaps += sum;
            std::fill(row + window.width, row + method.tile.width, Real{0});
            if (noiseMatters) taps.add(row, window.width);
        });
    }

    void sum(ImageRect block, TakeSums<Real> take) const
    {
        const Cover cover(products.geometry, block);
        const auto levelNear = [&](double centre, Real reach) {
            return takesOffLevels ? static_cast<Real>(roughMean(products.image, cover, centre, reach, isConvolution)) : 0;
        };
        const Real level = levelNear(0, brightestUsual<Real>);
        Magnitudes<Real> pixels = sumOnce(block, cover, level, {}, take);
        if (pixels.peak() > brightestUsual<Real> || !std::isfinite(pixels.sum()))
            pixels = sumOnce(block, cover, level, brightestUsual<Real>, take);

        // Noise may still hide a window that is the template itself, whose sum is the energy of the kernel. So pixels far from all of the
        // template are left out too: the brightest first, whose noise may be all that hides windows with the others. The level becomes
        // that of the rest, but stays so near to the template's that such a window isn't left out.
        const Real farFromTemplate = static_cast<Real>(100 * taps.peak());
        while (noiseMatters && pixels.peak() > farFromTemplate && floorOfSums(pixels, taps) > 0.01 * products.energy) {
            const Real faintBesidePeak = static_cast<Real>(1e5 * std::numeric_limits<Real>::epsilon() * pixels.peak());
            const Real reach = std::max(farFromTemplate, faintBesidePeak);
            pixels = sumOnce(block, cover, levelNear(products.mean.level, reach / 2), reach, take);
        }
    }

private:
    /// With a reach, pixels further than that from the level count as zeros, and only the sums of windows without them are taken.
    /// Returns the magnitudes of the others.
    Magnitudes<Real> sumOnce(ImageRect block, const Cover& cover, Real level, std::optional<Real> reach, TakeSums<Real> take) const
    {
        const int width = static_cast<int>(std::min<int64_t>(cover.width, method.tile.width));
        const int height = static_cast<int>(std::min<int64_t>(cover.height, method.tile.height));
        std::optional<Overhang<T>> overhang;
        if (restoresEdges && !cover.isWithin(products.image.size)) overhang.emplace(products, level, sumOfTaps, forOverhang);
        std::optional<Outliers<T>> outliers;
        if (reach) outliers.emplace(products, cover, width, level, *reach, static_cast<int*>(tiles.spareRow()));

        Magnitudes<Real> pixels;
        const auto fill = [&](int y, Real* row) {
            readRow(products.image, cover.top + y, cover.left, width, row, level, seesPixels && !reach ? &pixels : nullptr);
            std::fill(row + width, row + method.tile.width, Real{0});
            if (!reach) return;
            pixels.compute(row, width, [row, reach = *reach]<class Some>(ptrdiff_t i, Some) {
                const Some pixel = load<Some>(row + i);
                return magnitudeOf(pixel) <= reach ? pixel : Some{};
            });
        };
        Real floor = 0;
        const auto finish = [&](int y, Real* sums) {
            if (overhang) overhang->restore(block.y + y, block.x, block.width, sums);
            if (fades && y == 0) floor = floorOfSums(pixels, taps);
            if (fades) fade(sums, block.width, floor);
            const auto takeRun = [&](ptrdiff_t x, ptrdiff_t count) { take(block.y + y, block.x + x, count, sums + x); };
            if (outliers) outliers->forWindowsWithout(y, takeRun);
            else takeRun(0, block.width);
        };
        const double offset = isConvolution && !overhang ? level * sumOfTaps : -0.0;
        tiles.correlate(spectrum, height, fill, block.height, finish, static_cast<Real>(offset));
        return pixels;
    }

    const Products<T>& products;
    const Method& method;

    const bool isConvolution = products.measure == Measure::convolution;
    const bool takesOffLevels = isConvolution || products.measure == Measure::coefficient;
    const bool restoresEdges = takesOffLevels && products.geometry.overhangs();
    // A template's faintest window of bytes is far above the noise of the brightest.
    const bool noiseMatters = sizeof(T) > 1 && !isConvolution && products.measure != Measure::correlation;
    const bool fades = noiseMatters && (takesOffLevels || products.measure == Measure::normalisedCorrelation);
    const bool seesPixels = noiseMatters || std::is_floating_point_v<T>;

    Real* spectrum;
    double* forOverhang;
    double sumOfTaps = 0;  // of a convolution; those of a coefficient add up to 0
    fourier::Tiles<Real> tiles;
    Magnitudes<Real> taps;
};

}  // namespace

template <class Sum, class T> void sumDirectly(const Products<T>& products, const Method& method, TakeSums<Sum> take)
{
    forBlocks(products.geometry.result(), method.block, [&](ImageRect block) { sumBlock<Sum>(products, method.kind, block, take); });
}

template <class T> void sumProducts(const Products<T>& products, const Method& method, WorkBuffer work, TakeSums<RealFor<T>> take)
{
    if (method.kind != Method::byTiles) return sumDirectly<RealFor<T>>(products, method, take);
    const TileSums<T> sums(products, method, work);
    forBlocks(products.geometry.result(), method.block, [&](ImageRect block) { sums.sum(block, take); });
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
