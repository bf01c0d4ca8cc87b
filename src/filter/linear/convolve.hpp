/// Weighted sums over a window: the engine of every linear filter.
///
///     const Surroundings<uint8_t> around{.reach = {1, 1, 1, 1}, .border = BorderKindReplicate};
///     convolve(C3, roi, dst, src, around, Kernel(taps, {3, 3}), Rounding::quotient(16, RoundModeEven));
#pragma once

#include "core/border.hpp"
#include "core/checks.hpp"

#include <optional>

namespace qrai {

/// The taps of a kernel, in the order of the window that they are laid over. A convolution turns its kernel by half a turn:
/// the first pixel of the window meets the last tap. Taps of every type are seen as doubles, which hold them exactly.
class Kernel {
public:
    template <class Tap>
    Kernel(Image<const Tap> taps, RoiSize size)
        : size(size), whole(std::is_integral_v<Tap>), taps{reinterpret_cast<const char*>(taps.data), taps.step},
          read([](const char* row, ptrdiff_t i) { return static_cast<double>(reinterpret_cast<const Tap*>(row)[i]); })
    {
    }

    /// Rows without gaps between them. The size may still be one that is refused.
    template <class Tap>
    Kernel(const Tap* taps, RoiSize size) : Kernel(Image<const Tap>{taps, static_cast<ptrdiff_t>(size.width * sizeof(Tap))}, size)
    {
    }

    /// The taps times a factor, each rounded to single precision.
    Kernel times(double by) const
    {
        Kernel scaled = *this;
        scaled.whole = false;
        scaled.factor = by;
        return scaled;
    }

    double operator()(ptrdiff_t row, ptrdiff_t column) const
    {
        const double tap = read(taps.row(size.height - 1 - row), size.width - 1 - column);
        return factor ? static_cast<float>(tap * *factor) : tap;
    }

    RoiSize size;
    bool whole;  // all taps are integers, by their type
    Image<const char> taps;

private:
    double (*read)(const char* row, ptrdiff_t i);
    std::optional<double> factor;
};

/// How a sum becomes a pixel of an integer type; it always saturates. Images of floats take the sum as it is.
struct Rounding {
    /// The sum itself.
    static Rounding exact(int mode) { return {.mode = mode}; }

    /// The sum in single precision, to nearest with ties to even.
    static Rounding single() { return {.inSingle = true}; }

    /// The exact quotient of a sum and a divisor. Pixels have at most 16 bits.
    static Rounding quotient(int divisor, int mode);

    /// The sum times the reciprocal of the divisor, both the reciprocal and the product in single precision; to nearest
    /// with ties to even. Powers of two divide exactly.
    static Rounding reciprocal(int divisor);

    double factor = 1;
    int mode = RoundModeEven;
    bool inSingle = false;    // the product with the factor is rounded to single precision first
    bool isQuotient = false;  // the factor is an inexact reciprocal, but the quotient has to be exact
    bool wraps = false;       // only the low 32 bits of a sum of integers count
};

constexpr StatusCode zeroDivisor(int divisor) { return onlyIf(divisor == 0, StatusDivisorZero); }

/// Sets each element of dst to the rounded sum of the taps times the pixels of its window. The reach of the window beyond
/// the pixel makes up the size of the kernel. The images must not overlap.
///
/// Sums of integer pixels with integer taps are exact, modulo 2^64. With any other taps, products are added in double
/// precision in the order of the window, row by row. Of both steps only whole elements count.
template <class Src, class Dst>
void convolve(Layout layout, RoiSize roi, Image<Dst> dst, Image<const Src> src, const Surroundings<Src>& around, const Kernel& kernel,
              Rounding rounding = {});

}  // namespace qrai
