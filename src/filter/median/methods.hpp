/// The methods that find medians. The median of a window is the element that has area / 2 others before it when they are
/// sorted. That is the same element by all methods, so that each mask goes to the fastest; bisection is the general one.
///
/// Here every source begins at the top left corner of the first pixel's window, and doesn't overlap the destination. Masks
/// have odd sides. Floats are in the order of core/order.hpp.
#pragma once

#include "core/image.hpp"
#include "core/order.hpp"
#include "core/vector.hpp"
#include "filter/mask.hpp"

namespace qrai {

/// The masks that have a MaskSizeCode: rows, columns and squares of three and of five.
constexpr bool hasCode(RoiSize mask)
{
    const int side = std::max(mask.width, mask.height);
    return (side == 3 || side == 5) && (areaOf(mask) == side || mask.width == mask.height);
}

/// The signed integer of an element's size.
template <class T> using KeyOf = std::make_signed_t<Word<T>>;

/// Turns the bits of elements into keys, which are in the same order as signed integers; and keys back into bits.
template <class T, class Keys> QRAI_INLINE Keys translateKeys(Keys bits)
{
    if constexpr (std::is_floating_point_v<T>) return rankOfBits<KeyOf<T>>(bits);
    else if constexpr (std::is_unsigned_v<T>) return bits ^ lowest<KeyOf<T>>;
    else return bits;
}

// ---------------------------------------------------------------------------------------------------------------------
// bisection.cpp: the cost grows with the mask's area, and no memory is needed
// ---------------------------------------------------------------------------------------------------------------------

/// For up to 255 bytes, less than 2^32 elements of two or four bytes, or any number of doubles.
template <class T> void mediansByBisection(Layout layout, RoiSize roi, Image<T> dst, Image<const T> src, RoiSize mask);

// ---------------------------------------------------------------------------------------------------------------------
// networks.hpp: fixed sequences of minima and maxima, for small masks
// ---------------------------------------------------------------------------------------------------------------------

/// For masks of several pixels. The networks of 7 x 9 and 9 x 7 would be more code than all those of up to three rows, and hardly
/// anybody needs them.
constexpr bool hasNetwork(RoiSize mask) { return std::max(mask.width, mask.height) <= 9 && areaOf(mask) != 7 * 9; }

/// For masks that have a network.
template <class T> void mediansByNetwork(Layout layout, RoiSize roi, Image<T> dst, Image<const T> src, RoiSize mask);

/// Of the middle row and the middle column of a square of 3 or 5.
template <class T> void crossMedians(Layout layout, RoiSize roi, Image<T> dst, Image<const T> src, int side);

/// Of a square of 3 whose centre counts 3, 5 or 7 times.
void weightedMedians(RoiSize roi, Image<uint8_t> dst, Image<const uint8_t> src, int weight);

// ---------------------------------------------------------------------------------------------------------------------
// histograms.cpp: for integers under large masks
// ---------------------------------------------------------------------------------------------------------------------

/// A histogram of 16-bit elements has so many counts, which is too much for the stack.
inline constexpr int countsOf16Bits = 0x11111;

/// With one histogram that follows the window; the cost grows with the mask's height. Only 16-bit elements, of which a window
/// has less than 2^32, need memory for its counts.
template <class T>
void mediansByHistogram(Layout layout, RoiSize roi, Image<T> dst, Image<const T> src, RoiSize mask, uint32_t* counts = nullptr);

/// With a histogram for each column, for the masks that these can count and where they are faster. The cost hardly grows at all.
bool favoursColumnHistograms(RoiSize mask);
void mediansByColumnHistograms(Layout layout, RoiSize roi, Image<uint8_t> dst, Image<const uint8_t> src, RoiSize mask);

// ---------------------------------------------------------------------------------------------------------------------
// The choice
// ---------------------------------------------------------------------------------------------------------------------

enum class Method { bisection, network, histogram, columnHistograms };

/// The fastest for a mask of several pixels. The figures are measured: bisection gains from wide vectors.
template <class T> Method methodFor(RoiSize mask)
{
    if (hasNetwork(mask)) return Method::network;
    const int64_t area = areaOf(mask);
    if (sizeof(T) == 1 && area > 2 * vectorBytes) return favoursColumnHistograms(mask) ? Method::columnHistograms : Method::histogram;
    if (sizeof(T) == 2 && area > (int64_t{mask.height} + 12) * vectorBytes / 3) return Method::histogram;
    return Method::bisection;
}

// ---------------------------------------------------------------------------------------------------------------------
// floats.cpp: what comparisons make of windows that they can't put in order
// ---------------------------------------------------------------------------------------------------------------------

/// A sequence of comparisons that picks a median. They differ only where a window holds a NaN, or zeros of both signs.
enum class Comparisons { ofPlainFilter, ofBorderFilter };

/// Brings medians in line with such a sequence. Doubles may only have masks with a code.
template <class T>
void settleUnordered(Layout layout, RoiSize roi, Image<T> dst, Image<const T> src, RoiSize mask, Comparisons comparisons);

}  // namespace qrai
