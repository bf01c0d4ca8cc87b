#include "filter/convolve.hpp"

#include "core/rounding.hpp"
#include "filter/sums.hpp"

#include <bit>
#include <cmath>
#include <numeric>

namespace qrai {
namespace {

/// Which type holds the sums of a kernel over integer pixels: the fastest one that holds every sum exactly. The usual
/// kernels for 8-bit images need no more than 16 bits, and only those with very small next to large taps exceed a double.
struct Sums {
    enum Type { Int16, Float, Int32, Double, DoubleInOrder, Int64 } type;
    double unit = 1;                                           // the sums are whole multiples of it, and come without it
    double largest = std::numeric_limits<double>::infinity();  // no sum has a larger magnitude
    int lowest = 0;                                            // the lowest sum of 16 bits
};

template <class Use> void forEachTap(const Kernel& kernel, Use use)
{
    for (ptrdiff_t row = 0; row < kernel.size.height; ++row)
        for (ptrdiff_t column = 0; column < kernel.size.width; ++column) use(kernel(row, column));
}

/// The exponent of the lowest bit that is set in a finite value other than 0.
int lowestBit(double value)
{
    int exponent;
    const double fraction = std::frexp(value, &exponent);
    return exponent - 53 + std::countr_zero(static_cast<uint64_t>(std::ldexp(std::abs(fraction), 53)));
}

template <class Pixel> Sums sumsOf(const Kernel& kernel)
{
    constexpr double low = lowest<Pixel>, high = highest<Pixel>;
    double positive = 0, negative = 0;  // the sums of such taps
    int lowBit = 0;
    forEachTap(kernel, [&](double tap) {
        (tap < 0 ? negative : positive) += tap;
        if (tap != 0 && std::isfinite(tap)) lowBit = std::min(lowBit, lowestBit(tap));
    });
    const double largest = (positive - negative) * std::max(-low, high);
    if (!(largest < std::ldexp(1, lowBit + 53))) return {kernel.whole ? Sums::Int64 : Sums::DoubleInOrder};

    double unit = 1;
    if (lowBit < 0) {
        uint64_t divisor = 0;
        forEachTap(kernel, [&](double tap) {
            divisor = std::gcd(divisor, static_cast<uint64_t>(std::ldexp(std::abs(tap), -lowBit)));
        });
        unit = std::ldexp(static_cast<double>(divisor), lowBit);
    }
    // The sums of 16 bits wrap, but can be told apart while there are no more of them than values.
    if (sizeof(Pixel) == 1 && (positive - negative) / unit * (high - low) < 0x1p16)
        return {Sums::Int16, unit, largest, static_cast<int>((positive * low + negative * high) / unit)};
    return {largest / unit <= 0x1p24 ? Sums::Float : largest / unit < 0x1p31 ? Sums::Int32 : Sums::Double, unit, largest};
}

/// Whether multiplication by the value is exact.
bool isPowerOfTwo(double value)
{
    int exponent;
    return std::abs(std::frexp(value, &exponent)) == 0.5;
}

/// Makes pixels of sums, and uses the sums as scratch memory.
template <class Pixel> class Finish {
public:
    Finish(const Rounding& rounding, const Sums& sums)
        : rounding(rounding), factor(rounding.factor * sums.unit), lowestSum(sums.lowest)
    {
        const bool smallQuotient = rounding.isQuotient && sizeof(Pixel) == 1 && std::abs(factor) >= 1 / 4096.0;
        inRange = sums.largest * std::abs(rounding.factor) < highest<int32_t>;
        inFloat = inRange && (rounding.inSingle || isPowerOfTwo(factor) || smallQuotient);
    }

    void operator()(ptrdiff_t count, uint16_t* sums, Pixel* pixels) const
    {
        alignas(64) float wide[sumsAtOnce];
        const int lowest = lowestSum;
        for (ptrdiff_t i = 0; i < count; ++i) wide[i] = static_cast<float>(static_cast<uint16_t>(sums[i] - lowest) + lowest);
        (*this)(count, wide, pixels);
    }

    void operator()(ptrdiff_t count, float* sums, Pixel* pixels) const
    {
        if (inFloat) return round(count, sums, pixels, static_cast<float>(factor));
        alignas(64) double wide[sumsAtOnce];
        std::copy_n(sums, count, wide);
        (*this)(count, wide, pixels);
    }

    void operator()(ptrdiff_t count, double* sums, Pixel* pixels) const
    {
        if (inRange && !rounding.inSingle) return round(count, sums, pixels, factor);
        for (ptrdiff_t i = 0; i < count; ++i) sums[i] *= factor;
        if (inRange) {
            alignas(64) float single[sumsAtOnce];
            std::copy_n(sums, count, single);
            return round(count, single, pixels, 1.0f);
        }
        for (ptrdiff_t i = 0; i < count; ++i) {
            const double value = rounding.inSingle ? static_cast<float>(sums[i]) : sums[i];
            sums[i] = value == value ? std::clamp<double>(value, lowest<int32_t>, highest<int32_t>) : 0;
        }
        round(count, sums, pixels, 1.0);
    }

    template <class Integer> void operator()(ptrdiff_t count, Integer* sums, Pixel* pixels) const
    {
        alignas(64) double wide[sumsAtOnce];
        for (ptrdiff_t i = 0; i < count; ++i) wide[i] = static_cast<double>(static_cast<std::make_signed_t<Integer>>(sums[i]));
        (*this)(count, wide, pixels);
    }

private:
    /// Needs products that an int32_t can hold.
    template <class Real> void round(ptrdiff_t count, const Real* sums, Pixel* pixels, Real factor) const
    {
        withRoundMode(rounding.mode, [&](auto mode) {
            // An inexact reciprocal leaves an error just above and below whole numbers and halves. They all lie on a grid
            // that is coarser than the error, and finer than the distance of any other quotient from them.
            constexpr Real grid = std::is_same_v<Real, float> ? 768 : 0x1.8p20;
            const auto quotient = [=](Real sum) { return (sum * factor + grid) - grid; };
            const auto product = [=](Real sum) { return sum * factor; };
            if (rounding.isQuotient) round<mode>(count, sums, pixels, quotient);
            else round<mode>(count, sums, pixels, product);
        });
    }

    template <int mode, class Real, class Value>
    static void round(ptrdiff_t count, const Real* sums, Pixel* pixels, Value value)
    {
        for (ptrdiff_t i = 0; i < count; ++i) pixels[i] = saturate<Pixel>(toWhole<mode>(value(sums[i])));
    }

    Rounding rounding;
    double factor;
    int lowestSum;
    bool inRange;  // an int32_t can hold the products of sums and factor
    bool inFloat;  // where the sums are floats, so can these products be
};

/// Images of floats take sums as they are.
template <class Pixel> requires std::is_floating_point_v<Pixel> class Finish<Pixel> {
public:
    Finish(const Rounding&, const Sums&) {}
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
void convolve(Layout layout, Image<const Src> src, const Surroundings<Src>& around, Image<Dst> dst, RoiSize roi,
              const Kernel& kernel, Rounding rounding)
{
    constexpr bool ofFloats = std::is_floating_point_v<Src>;
    Sums how{Sums::DoubleInOrder};
    if constexpr (!ofFloats) how = sumsOf<Src>(kernel);
    if (rounding.wraps && how.largest >= 0x1p31) how = {Sums::Int32};

    const PaddedImage<Src> image(layout, roi, wholeElements(src), around);
    const auto load = [&](ptrdiff_t y, ptrdiff_t x, ptrdiff_t pixels, auto* to) {
        Src buffer[loadedAtOnce];
        std::copy_n(image.read(y - around.reach.top, x - around.reach.left, pixels, buffer), pixels * layout.elements, to);
    };

    const Finish<Dst> finish(rounding, how);
    const auto store = [&](ptrdiff_t y, ptrdiff_t x, ptrdiff_t pixels, auto* sums) {
        alignas(64) Dst colours[sumsAtOnce];
        Dst* const to = wholeElements(dst).row(y) + x * layout.elements;
        finish(pixels * layout.elements, sums, layout.keepsAlpha() ? colours : to);
        if (layout.keepsAlpha()) writeColours<sizeof(Dst)>(to, colours, pixels);
    };

    const auto weight = [&](ptrdiff_t row, ptrdiff_t column) { return kernel(row, column) / how.unit; };
    const RoiSize window = kernel.size;
    if constexpr (sizeof(Src) == 1)
        if (how.type == Sums::Int16) return sumWindows<uint16_t, Exact::Sums>(layout, roi, window, weight, load, store);
    if constexpr (!ofFloats) {
        if (how.type == Sums::Float) return sumWindows<float, Exact::Sums>(layout, roi, window, weight, load, store);
        if (how.type == Sums::Int32) return sumWindows<uint32_t, Exact::Sums>(layout, roi, window, weight, load, store);
        if (how.type == Sums::Double) return sumWindows<double, Exact::Sums>(layout, roi, window, weight, load, store);
        if (how.type == Sums::Int64) return sumWindows<uint64_t, Exact::Sums>(layout, roi, window, weight, load, store);
    }
    // The product of a float with a float, or with an integer of up to 16 bits, is exact in double precision.
    constexpr Exact products = sizeof(Src) < 4 || std::is_same_v<Src, float> ? Exact::Products : Exact::Nothing;
    sumWindows<double, products>(layout, roi, window, weight, load, store);
}

#define INSTANTIATE(Src, Dst) \
    template void convolve<Src, Dst>(Layout, Image<const Src>, const Surroundings<Src>&, Image<Dst>, RoiSize, const Kernel&, Rounding);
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
