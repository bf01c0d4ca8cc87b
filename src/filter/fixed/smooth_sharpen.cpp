/// Fixed filters that treat all directions alike: Gauss and low-pass, high-pass, Laplace and sharpening.
#include <qrai/filter/smooth_sharpen.h>

#include "core/sliding.hpp"
#include "filter/fixed/in_memory.hpp"

namespace qrai {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// The order of their sums of floats
// ---------------------------------------------------------------------------------------------------------------------

constexpr float aNinth = 0.1111111f;  // which is not the float nearest to 1/9
constexpr float aTwentyFifth = 0.04f;
constexpr auto gaussDown = [](auto top, auto middle, auto bottom) { return sum121EndsFirst(top, middle, bottom) * 0.0625; };
constexpr auto lowpassDown = [](auto top, auto middle, auto bottom) { return (top + middle + bottom) * double{aNinth}; };

/// A 3 x 3 kernel of -1 around its middle: a multiple of the pixel, less the sums of its three rows from the top down.
template <const auto& kernel> struct LessItsWindow {
    static constexpr int size = 3, kept = 2;

    template <class V> static V take(std::array<V, kept>& memory, std::array<V, size> pixels)
    {
        constexpr double multiple = kernel.rows[1][1] + 1;
        const auto [rowAbove, unfinished] = memory;
        const V row = roundToFloat(std::apply(sum111, pixels));
        memory = {row, multiple * pixels[1] - rowAbove - row};
        return (unfinished - row) * (1.0 / kernel.divisor);
    }
};

/// A 5 x 5 kernel that isn't separable. A row of pixels is weighed with each row of the kernel, whose weights are divided
/// beforehand, and joins the unfinished sums of the five windows that it lies in.
template <const auto& kernel> struct RowByRow {
    static constexpr int size = 5, kept = 4;

    /// Products of two floats are exact in double.
    template <int y, class V> static V weighed(const std::array<V, size>& pixels)
    {
        const auto weight = [](int x) { return broadcast<V>(static_cast<float>(kernel.rows[y][x] / double{kernel.divisor})); };
        V sum = pixels[0] * weight(0);
        unrolled<size>([&](auto x) {
            if constexpr (x > 0 && kernel.rows[y][x] != 0) sum = fused(pixels[x], weight(x), sum);
        });
        return roundToFloat(sum);
    }

    template <class V> static V take(std::array<V, kept>& unfinished, std::array<V, size> pixels)
    {
        static_assert(kernel.rows[0] == kernel.rows[4] && kernel.rows[1] == kernel.rows[3]);
        const V outer = weighed<0>(pixels), inner = weighed<1>(pixels), middle = weighed<2>(pixels);
        const auto [ofOne, ofTwo, ofThree, ofFour] = unfinished;
        unfinished = {outer, ofOne + inner, ofTwo + middle, ofThree + inner};
        return ofFour + outer;
    }
};

/// The sum of a 5 x 5 window, which slides down the column as a float: the row that leaves is taken off as it was kept, and the
/// one that enters is added unrounded. Until there is a whole window the sum is a NaN, and so is made afresh at every step.
struct SlidingBox {
    static constexpr int size = 5, kept = size + 2;  // the sums of the rows, that of the window, and its drift

    template <class V, std::size_t count> static V slide(std::array<V, count>& memory, const std::array<V, size>& pixels)
    {
        const auto sumOf = [](V a, V b, V c, V d, V e) { return a + b + c + d + e; };
        const V entering = std::apply(sumOf, pixels);
        const V leaving = shiftIn<size>(memory, roundToFloat(entering));

        V &sum = memory[size], &drift = memory[size + 1];
        sum = roundToFloat(sum - leaving + entering);
        drift = driftWith(drift, sum);
        const auto sound = isSound(sum, drift);
        const V fresh = roundToFloat(sumOf(memory[0], memory[1], memory[2], memory[3], memory[4]));
        sum = sound ? sum : fresh;
        drift = sound ? drift : magnitudeOf(fresh);
        return sum;
    }
};

}  // namespace

// clang-format off
template <> struct InFloats<gauss3>   : Separable<3, sum121, gaussDown> {};
template <> struct InFloats<lowpass3> : Separable<3, sum111, lowpassDown> {};
template <> struct InFloats<hipass3>  : LessItsWindow<hipass3> {};
template <> struct InFloats<sharpen>  : LessItsWindow<sharpen> {};
template <> struct InFloats<gauss5>   : RowByRow<gauss5> {};
template <> struct InFloats<laplace5> : RowByRow<laplace5> {};
// clang-format on

template <> struct InFloats<lowpass5> : SlidingBox {
    template <class V> static V take(std::array<V, kept>& memory, std::array<V, size> pixels)
    {
        return slide(memory, pixels) * double{aTwentyFifth};
    }
};

template <> struct InFloats<hipass5> : SlidingBox {
    static constexpr int kept = SlidingBox::kept + 2;  // the middle pixel of a window came two rows before its last

    template <class V> static V take(std::array<V, kept>& memory, std::array<V, size> pixels)
    {
        const V middle = shiftIn<2, SlidingBox::kept>(memory, pixels[2]);
        return 25.0 * middle - slide(memory, pixels);
    }
};

}  // namespace qrai

using namespace qrai;

#define SMOOTHING(tag) \
    C1_C3_C4_AC4(TWO_MASKS, Gauss, gauss3, gauss5, tag, t_##tag, t_##tag) \
    C1_C3_AC4(TWO_MASKS, Lowpass, lowpass3, lowpass5, tag, t_##tag, t_##tag)

#define SHARPENING(tag) \
    C1_C3_C4_AC4(TWO_MASKS, Hipass, hipass3, hipass5, tag, t_##tag, t_##tag) \
    C1_C3_C4_AC4(TWO_MASKS, Laplace, hipass3, laplace5, tag, t_##tag, t_##tag) \
    C1_C3_C4_AC4(ONE_MASK, Sharpen, sharpen, tag, t_##tag, t_##tag)

SMOOTHING(8u)
SMOOTHING(16u)
SMOOTHING(16s)
SMOOTHING(32f)
SHARPENING(8u)
SHARPENING(16s)
SHARPENING(32f)
TWO_MASKS(Laplace, hipass3, laplace5, 8u16s, t_8u, t_16s, C1)
TWO_MASKS(Laplace, hipass3, laplace5, 8s16s, t_8s, t_16s, C1)
