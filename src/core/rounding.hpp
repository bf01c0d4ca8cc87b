/// How exact results become pixels: saturation, the scale factor of the integer forms, and floats to integers.
/// Nothing here depends on the processor's rounding mode beyond the usual round-to-nearest, nor runs into undefined
/// behaviour, whatever the value.
#pragma once

#include "core/types.hpp"

#include <algorithm>
#include <climits>
#include <cmath>
#include <limits>
#include <type_traits>
#include <utility>

namespace qrai {

template <class T> inline constexpr T lowest = std::numeric_limits<T>::lowest();
template <class T> inline constexpr T highest = std::numeric_limits<T>::max();

/// The nearest value that T can hold, for integers of any two types.
template <class T, class Exact> constexpr T saturate(Exact value)
{
    constexpr Exact low = std::cmp_less(lowest<Exact>, lowest<T>) ? static_cast<Exact>(lowest<T>) : lowest<Exact>;
    constexpr Exact high = std::cmp_less(highest<T>, highest<Exact>) ? static_cast<Exact>(highest<T>) : highest<Exact>;
    return static_cast<T>(std::clamp(value, low, high));
}

// ---------------------------------------------------------------------------------------------------------------------
// The scale factor of the Sfs forms: the exact result times 2^-scale, to nearest with ties to even, saturated.
// The exact result comes in a signed type that has room for twice its magnitude, or as a Product.
// ---------------------------------------------------------------------------------------------------------------------

/// A product of two elements, or a part of a complex one, which may need every bit of its type.
template <class Integer> struct Product {
    Integer value;
    constexpr operator Integer() const { return value; }
};
template <class T, class Integer> constexpr T saturate(Product<Integer> product) { return saturate<T>(product.value); }

/// Shift is an int, or an std::integral_constant where the compiler is to know it.
template <class T, class Shift> struct ScaledDown {
    Shift scale;

    template <class Exact> constexpr T operator()(Exact value) const
    {
        // At the width of the type and beyond, all results are 0.
        const int shift = std::min<int>(scale, std::numeric_limits<Exact>::digits);
        const Exact belowHalf = (Exact{1} << (shift - 1)) - 1;
        return saturate<T>(static_cast<Exact>((value + belowHalf + ((value >> shift) & 1)) >> shift));
    }

    template <class Integer> constexpr T operator()(Product<Integer> product) const
    {
        // The squares of unsigned elements leave this much room. The compiler makes a loop of its own for each case.
        if (std::is_unsigned_v<Integer> && scale <= CHAR_BIT * int{sizeof(T)}) return (*this)(product.value);
        if (scale > std::numeric_limits<Integer>::digits) return 0;

        // The same rule on half the value, which always has room.
        const int shift = scale - 1;
        const Integer half = product >> 1, belowHalf = (std::make_unsigned_t<Integer>{1} << shift) - 1;
        const Integer rounding = (product & 1) + belowHalf + ((half >> shift) & 1);
        return saturate<T>(static_cast<Integer>((half + (rounding >> 1)) >> shift));
    }
};

template <class T> struct ScaledUp {
    int shift;  // up to the width of T, where all but 0 has saturated

    template <class Exact> constexpr T operator()(Exact value) const
    {
        // Twice the width of T has room for every shift, and narrow lanes are fast.
        using Signed = std::conditional_t<sizeof(T) == 1, int16_t, std::conditional_t<sizeof(T) == 2, int32_t, int64_t>>;
        using Wide = std::conditional_t<std::is_signed_v<T>, Signed, std::make_unsigned_t<Signed>>;
        const Wide factor = static_cast<Wide>(Wide{1} << shift);
        return saturate<T>(static_cast<Wide>(saturate<T>(value) * factor));
    }
};

/// Calls use(scaled) with a function object that turns an exact result into a T by the scale factor, so that the choice
/// is made once for a whole image. 8-bit elements get their usual factors as compile-time constants: the compiler then
/// computes in 16-bit lanes, which is more than twice as fast.
template <class T, class Use> void withScale(int scale, Use&& use)
{
    if constexpr (sizeof(T) == 1) {
        const auto constant = [&]<int... s>(std::integer_sequence<int, s...>)
        {
            return ((scale == s + 1 && (use(ScaledDown<T, std::integral_constant<int, s + 1>>{}), true)) || ...);
        };
        if (constant(std::make_integer_sequence<int, 8>{})) return;
    }
    if (scale == 0) use([](auto exact) { return saturate<T>(exact); });
    else if (scale > 0) use(ScaledDown<T, int>{scale});
    else use(ScaledUp<T>{-std::max<int>(scale, -CHAR_BIT * int{sizeof(T)})});
}

/// 2^-scale, for results that are scaled as doubles. Long before the bounds all but 0 have saturated, or become 0.
inline double factorOf(int scale) { return std::ldexp(1.0, -std::clamp(scale, -100, 100)); }

// ---------------------------------------------------------------------------------------------------------------------
// Floats to integers
// ---------------------------------------------------------------------------------------------------------------------

/// Toward zero. What a 32-bit integer can't hold, NaNs included, gives the lowest one, as the processors have it.
constexpr int32_t truncate(double value)
{
    return value > -2147483649.0 && value < 2147483648.0 ? static_cast<int32_t>(value) : lowest<int32_t>;
}

/// To the nearest whole number, ties to even, for magnitudes below 2^51, or 2^22 of a float. Unlike std::nearbyint it
/// becomes vector code on every processor.
template <class Real> constexpr Real nearestEven(Real value)
{
    constexpr Real noFraction = std::is_same_v<Real, float> ? 0x1.8p23 : 0x1.8p52;  // values of this size have no bits for a fraction
    return (value + noFraction) - noFraction;
}

/// The value rounded by a RoundMode. A Whole must be able to hold it.
template <int mode, class Whole = int32_t, class Real> Whole toWhole(Real value)
{
    if constexpr (mode == RoundModeEven) {
#if __has_builtin(__builtin_irint)
        // A single instruction, also in vector code.
        if constexpr (!std::is_same_v<Whole, uint32_t>) return static_cast<Whole>(__builtin_irint(value));
#endif
        value = nearestEven(value);
    } else if constexpr (mode == RoundModeAway) {
        // The number below 1/2 is the largest one that can't lift itself to 1.
        constexpr Real half = (1 - std::numeric_limits<Real>::epsilon() / 2) / 2;
        value += std::is_signed_v<Whole> ? std::copysign(half, value) : half;
    }
    return static_cast<Whole>(value);
}

/// A zero that the compiler can't know to be one. Where it sees the bounds of a clamp of floats, it takes the clamp apart
/// into comparisons, and loops take two to three times as long.
extern const float unseenZero;

/// The value as a T: rounded by a RoundMode, saturated. A NaN gives 0, and the lowest value in signed 32 bits.
template <class T, int mode, class Real> T toInteger(Real exact)
{
    // A float has room for 16 bits and their halves, and twice as many fit into a vector.
    using Lane = std::conditional_t<sizeof(T) < 4, Real, double>;
    const Lane low = lowest<T> + Lane{unseenZero}, high = highest<T> + Lane{unseenZero};

    Lane value = exact;
    if constexpr (std::is_signed_v<T> && sizeof(T) < 4) value = value == value ? value : 0;
    value = value > low ? value : low;  // which is the result for the NaNs of all other types
    value = value < high ? value : high;
    return toWhole<mode, T>(value);
}

/// Calls use(mode) with the rounding mode as a compile-time constant. Every mode other than 0 and 1 rounds halves away
/// from zero; the functions that refuse unknown modes check them before.
template <class Use> auto withRoundMode(int mode, Use&& use)
{
    if (mode == RoundModeZero) return use(std::integral_constant<int, RoundModeZero>{});
    if (mode == RoundModeEven) return use(std::integral_constant<int, RoundModeEven>{});
    return use(std::integral_constant<int, RoundModeAway>{});
}

}  // namespace qrai
