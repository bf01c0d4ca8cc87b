/// Where the samples of a plane lie in its rows, and how sums become samples.
#pragma once

#include "core/constant.hpp"
#include "core/image.hpp"
#include "core/vector.hpp"

/// The types of samples: those that fit a lane of 32 bits, and all.
#define FOR_NARROW_TYPES(apply) apply(uint8_t) apply(uint16_t) apply(int16_t) apply(float)
#define FOR_ALL_TYPES(apply) FOR_NARROW_TYPES(apply) apply(double)

namespace qrai::resize {

/// The samples of a pixel, in the source and in the destination alike. Strides count elements.
///
///     {3}         C3
///     {3, 4}      the colours of AC4
///     {1, 2}      the luma of packed 4:2:2
///     {2, 4, 2}   its chroma, with both pointers moved on by one
///
/// What lies between the samples of the destination keeps its value, but may be read and written back.
struct Sampling {
    int channels;                // 1 to 4
    int pixelStride = channels;  // up to mostStride
    int channelStride = 1;

    static constexpr int mostStride = 4;

    bool isDense() const { return pixelStride == channels; }
    ptrdiff_t offset(int64_t pixel, int channel = 0) const { return static_cast<ptrdiff_t>(pixel * pixelStride + channel * channelStride); }

    /// The elements from the first sample of some pixels to their last.
    ptrdiff_t span(int64_t pixels) const { return offset(pixels - 1, channels - 1) + 1; }
};

constexpr Sampling samplingOf(Layout layout) { return {layout.processed, layout.elements}; }

/// Calls use(channels) with their number as a compile-time constant.
template <class Use> void withChannels(Sampling sampling, Use use)
{
    withConstant<4>(sampling.channels - 1, [&](auto less) { use(Constant<less + 1>()); });
}

/// How a sum becomes an integer sample. Every rule saturates, and makes the lowest value of a NaN. Floats know no rule: they
/// take the nearest float.
struct StoreRule {
    double growth = 1;           // a sum for more than a byte is multiplied by this first;
    double lift = 0;             // one above 0 then gives the whole part of sum + lift,
    double nudge = 0, drop = 0;  // any other that of (sum - nudge) - drop,
    bool tiesToEven = false;     // unless it goes to the nearest integer, and from a tie to the even one
};

/// Truncation, for weights that add up to 1 only as nearly as floats can. Sums first move away from 0 by more than they can miss,
/// so that flat areas keep their level. Bytes all move by the same, which takes dark areas as far from a step of the store.
template <class T>
inline constexpr StoreRule storeTruncated = sizeof(T) == 1 ? StoreRule{.lift = 0x1p-8} : StoreRule{.growth = 1 + 0x1p-18};

inline constexpr StoreRule storeTiesToEven{.lift = 0.5, .drop = 0.5, .tiesToEven = true};
inline constexpr StoreRule storeTiesAway{.lift = 0.5, .drop = 0.5};
inline constexpr StoreRule storeNudged{.lift = 0.5000001, .nudge = 1e-7, .drop = 0.5};  // also what just misses a tie goes away from 0

/// A double, or a vector of them, whose whole part the rule stores. Unsigned types make 0 of what isn't above 0 either way.
template <class T, class Real> QRAI_INLINE Real lifted(Real sum, const StoreRule& rule)
{
    if constexpr (sizeof(T) > 1) sum *= rule.growth;
    if constexpr (std::is_unsigned_v<T>) return sum + rule.lift;
    else return sum > 0 ? sum + rule.lift : (sum - rule.nudge) - rule.drop;
}

template <class T> T stored(double sum, const StoreRule& rule)
{
    if constexpr (std::is_floating_point_v<T>) {
        return static_cast<T>(sum);
    } else {
        const auto held = [](double value) { return lesser<double>(greater<double>(value, lowest<T>), highest<T>); };
        return static_cast<T>(rule.tiesToEven ? nearestEven(held(sum)) : held(lifted<T>(sum, rule)));
    }
}

}  // namespace qrai::resize
