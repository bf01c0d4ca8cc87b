/// Around the sums of windows: where their pixels come from, and how they are rounded.
#include "filter/linear/convolve.hpp"

#include "core/rounding.hpp"
#include "filter/linear/sum_tiles.hpp"
#include "filter/linear/summing.hpp"
#include "filter/linear/sums.hpp"
#include "filter/mask.hpp"

#include <cmath>

namespace qrai {
namespace {

/// Whether multiplication by the value is exact.
bool isPowerOfTwo(double value)
{
    int exponent;
    return std::abs(std::frexp(value, &exponent)) == 0.5;
}

/// Makes pixels of sums: multiplies by a factor, and rounds.
template <class Pixel> class Finish {
public:
    Finish(const Rounding& rounding, const Summing& summing)
        : rounding(rounding), factor(rounding.factor * summing.unit), lowestSum(summing.lowest)
    {
        const bool smallQuotient = rounding.isQuotient && sizeof(Pixel) == 1 && std::abs(factor) >= 1 / 4096.0;
        floatSuffices = rounding.inSingle || isPowerOfTwo(factor) || smallQuotient;
    }

    template <class Sum> void operator()(ptrdiff_t count, const Sum* sums, Pixel* pixels) const
    {
        constexpr bool floats = std::is_same_v<decltype(value(Sum{}, 0)), float>;
        if (floats ? floatSuffices : rounding.inSingle) multiply<float>(count, sums, pixels);
        else multiply<double>(count, sums, pixels);
    }

private:
    // Which number a sum stands for.
    static float value(uint16_t sum, int lowest) { return static_cast<float>(static_cast<uint16_t>(sum - lowest) + lowest); }
    static double value(uint32_t sum, int) { return static_cast<int32_t>(sum); }
    static double value(uint64_t sum, int) { return static_cast<double>(static_cast<int64_t>(sum)); }
    template <class Real> static Real value(Real sum, int) { return sum; }

    template <class Real, class Sum> [[gnu::noinline]] void multiply(ptrdiff_t count, const Sum* sums, Pixel* pixels) const
    {
        // Products of doubles are complete before they are rounded to single precision.
        const decltype(value(Sum{}, 0) + Real{}) by = factor;
        const int lowest = lowestSum;
        alignas(64) Real products[sumsAtOnce];
        for (ptrdiff_t i = 0; i < count; ++i) products[i] = static_cast<Real>(value(sums[i], lowest) * by);
        withRoundMode(rounding.mode, [&](auto mode) { round<mode>(count, products, pixels); });
    }

    template <int mode, class Real> [[gnu::noinline]] void round(ptrdiff_t count, const Real* products, Pixel* pixels) const
    {
        // An inexact reciprocal leaves an error just above and below whole numbers and halves. They all lie on a grid that
        // is coarser than the error, and finer than the distance of any other quotient from them.
        constexpr Real grid = std::is_same_v<Real, float> ? 768 : 0x1.8p20;
        if (rounding.isQuotient)
            for (ptrdiff_t i = 0; i < count; ++i) pixels[i] = toInteger<Pixel, mode>((products[i] + grid) - grid);
        else
            for (ptrdiff_t i = 0; i < count; ++i) {
                const bool isNumber = sizeof(Pixel) < 4 || products[i] == products[i];  // narrow pixels are 0 for NaNs anyway
                pixels[i] = toInteger<Pixel, mode>(isNumber ? products[i] : 0);
            }
    }

    Rounding rounding;
    double factor;
    int lowestSum;
    bool floatSuffices;  // for the products of sums that fit a float
};

/// Images of floats take sums as they are.
template <class Pixel>
requires std::is_floating_point_v<Pixel>
class Finish<Pixel> {
public:
    Finish(const Rounding&, const Summing&) {}
    void operator()(ptrdiff_t count, const double* sums, Pixel* pixels) const { std::copy_n(sums, count, pixels); }
};

}  // namespace

Rounding Rounding::quotient(int divisor, int mode)
{
    const double factor = 1.0 / divisor;
    return {.factor = factor, .mode = mode, .isQuotient = !isPowerOfTwo(factor)};
}

Rounding Rounding::reciprocal(int divisor)
{
    const double factor = 1.0 / divisor;
    if (divisor > 0 && isPowerOfTwo(factor)) return {.factor = factor};
    return {.factor = static_cast<float>(factor), .inSingle = true};
}

template <class Src, class Dst>
void convolve(Layout layout, RoiSize roi, Image<Dst> dst, Image<const Src> src, const Surroundings<Src>& around, const Kernel& kernel,
              Rounding rounding)
{
    constexpr bool ofFloats = std::is_floating_point_v<Src>;
    Summing summing{Summing::DoubleInOrder};
    if constexpr (!ofFloats) summing = summingOf<Src>(kernel);
    if (rounding.wraps && summing.type > Summing::Int32) summing = {Summing::Int32};

    const PaddedImage<Src> image(layout, roi, wholeElements(src), around);
    const auto load = [&](ptrdiff_t y, ptrdiff_t x, ptrdiff_t pixels, auto* to) {
        image.copy(y - around.reach.top, x - around.reach.left, pixels, to);
    };

    const Finish<Dst> finish(rounding, summing);
    const auto store = [&](ptrdiff_t y, ptrdiff_t x, ptrdiff_t pixels, const auto* sums) {
        alignas(64) Dst colours[sumsAtOnce];
        assert(pixels * layout.elements <= sumsAtOnce);
        Dst* const to = wholeElements(dst).row(y) + x * layout.elements;
        finish(pixels * layout.elements, sums, layout.keepsAlpha() ? colours : to);
        if (layout.keepsAlpha()) writeColours<sizeof(Dst)>(to, colours, pixels);
    };

    const auto weight = [&](ptrdiff_t row, ptrdiff_t column) { return kernel(row, column) / summing.unit; };
    const RoiSize window = kernel.size;
    if constexpr (std::is_same_v<Src, float>)
        if (around.border == BorderKindInMemory) {
            const Image<const Src> corner = fromFirstWindow(layout, wholeElements(src), {around.reach.left, around.reach.top});
            if (sumTilesOfFloats(layout, roi, window, weight, corner, wholeElements(dst))) return;
        }
    if constexpr (sizeof(Src) == 1)
        if (summing.type == Summing::Int16) return sumWindows<uint16_t, Exact::Sums>(layout, roi, window, weight, load, store);
    if constexpr (!ofFloats) {
        if (summing.type == Summing::Float) return sumWindows<float, Exact::Sums>(layout, roi, window, weight, load, store);
        if (summing.type == Summing::Int32) return sumWindows<uint32_t, Exact::Sums>(layout, roi, window, weight, load, store);
        if (summing.type == Summing::Double) return sumWindows<double, Exact::Sums>(layout, roi, window, weight, load, store);
        if (summing.type == Summing::Int64) return sumWindows<uint64_t, Exact::Sums>(layout, roi, window, weight, load, store);
    }
    // The product of a float with a float, or with an integer of up to 16 bits, is exact in double precision.
    constexpr Exact products = sizeof(Src) < 4 || std::is_same_v<Src, float> ? Exact::Products : Exact::Nothing;
    sumWindows<double, products>(layout, roi, window, weight, load, store);
}

#define INSTANTIATE(Src, Dst) \
    template void convolve<Src, Dst>(Layout, RoiSize, Image<Dst>, Image<const Src>, const Surroundings<Src>&, const Kernel&, Rounding);
INSTANTIATE(uint8_t, uint8_t)
INSTANTIATE(int8_t, int8_t)
INSTANTIATE(uint16_t, uint16_t)
INSTANTIATE(int16_t, int16_t)
INSTANTIATE(int32_t, int32_t)
INSTANTIATE(uint8_t, int16_t)
INSTANTIATE(int8_t, int16_t)
INSTANTIATE(float, float)
INSTANTIATE(double, double)

}  // namespace qrai
