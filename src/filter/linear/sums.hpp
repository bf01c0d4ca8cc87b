/// The sums of weighted pixels over every window of an image, row by row, without a thought to where pixels come from and
/// what becomes of the sums.
#pragma once

#include "core/rows.hpp"

namespace qrai {

/// Sums come in blocks of at most so many elements.
inline constexpr ptrdiff_t sumsAtOnce = 960;

/// A ring holds the rows that a window covers, so that each row is loaded once for a strip of the image. It lives on the
/// stack, of which threads may have little.
template <class Work> inline constexpr ptrdiff_t ringLength = 20480 / sizeof(Work);
inline constexpr ptrdiff_t mostRingTaps = 256;  // of a window with a ring

/// Reads pixels of row y, from pixel x on. Both count from the first pixel of the first window.
template <class Work> using LoadPixels = FunctionRef<void(ptrdiff_t y, ptrdiff_t x, ptrdiff_t pixels, Work* to)>;

/// Takes the sums of pixels of row y, from pixel x on. They come strip by strip, and in each from top to bottom.
template <class Work> using StoreSums = FunctionRef<void(ptrdiff_t y, ptrdiff_t x, ptrdiff_t pixels, const Work* sums)>;

/// The weights of a window.
using Weights = FunctionRef<double(ptrdiff_t row, ptrdiff_t column)>;

/// What can be represented exactly in the type that does the work. Where all sums are exact the order of additions is free;
/// otherwise each sum grows in the order of its window, row by row. An exact product may be added in one step.
enum class Exact { Sums, Products, Nothing };

/// Work is float, double, or an unsigned type: integers are added modulo 2^16, 2^32 or 2^64. Weights of exact sums are whole
/// numbers.
template <class Work, Exact exact>
void sumWindows(Layout layout, RoiSize roi, RoiSize window, Weights weight, LoadPixels<Work> load, StoreSums<Work> store);

/// The same for a single channel whose pixels and weights have 16 bits, and whose products add up to less than 2^31 in
/// magnitude. Two of them then cost one multiplication.
void sumWindowsInPairs(RoiSize roi, RoiSize window, Weights weight, LoadPixels<int16_t> load, StoreSums<int32_t> store);

}  // namespace qrai
