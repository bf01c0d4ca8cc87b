/// Angles. The results have the same bits on every processor, which the standard functions don't promise: transforms take
/// their factors from here, gradients and phases their angles.
#pragma once

#include "core/rounding.hpp"

#include <cmath>

namespace qrai {

double sine(double angle);
double cosine(double angle);

/// The angle of the point (x, y), from -pi to pi, as std::atan2 has it for zeros, infinities and NaNs. A loop over it
/// becomes vector code. For floats and integers of 32 bits it is right to the last bit or two.
inline double angleOf(double y, double x)
{
    const double up = std::abs(y), right = std::abs(x);
    const double small = std::min(up, right), large = std::max(up, right);

    // The first eighth of the circle, seen from its middle or from its beginning, whichever is nearer.
    const bool infinite = small == HUGE_VAL, fromMiddle = small > 0.41421356237309503 * large || infinite;
    double ratio = (fromMiddle ? small - large : small) / (fromMiddle ? small + large : large);
    ratio = large == 0 || infinite ? 0 : ratio;
    const double z = ratio * ratio;
    double series = -0x1.3a2b7a07caea9p-6;
    for (const double coefficient :
         {0x1.41603647c7a7cp-5, -0x1.a098bb6ba4941p-5, 0x1.dfe61e80903d2p-5, -0x1.10fa75382537fp-4, 0x1.3b1262d95579ep-4,
          -0x1.745d0b26b83e7p-4, 0x1.c71c7185314cbp-4, -0x1.24924924360cbp-3, 0x1.999999999934ap-3, -0x1.5555555555555p-2})
        series = series * z + coefficient;
    double offset = ratio + ratio * z * series;

    // The other eighths are mirror images: their angles lie before or after a multiple of pi/4.
    double eighths = fromMiddle ? 1 : 0;
    if (up > right) eighths = 2 - eighths, offset = -offset;
    if (std::copysign(1.0, x) < 0) eighths = 4 - eighths, offset = -offset;
    const double angle = eighths * 0x1.921fb54442d00p-1 + (eighths * 0x1.8469898cc5170p-49 + offset);
    return up != up || right != right ? x + y : std::copysign(angle, y);
}
inline float angleOf(float y, float x) { return static_cast<float>(angleOf(double{y}, double{x})); }

/// The length of the vector (x, y).
inline double magnitude(double x, double y) { return std::sqrt(x * x + y * y); }
inline float magnitude(float x, float y) { return static_cast<float>(magnitude(double{x}, double{y})); }

/// The same in integers: scaled by 2^-scale, to nearest with ties to even, saturated.
template <class T> T magnitude(T x, T y, int scale)
{
    const double right = x, up = y;
    return toInteger<T, RoundModeEven>(std::sqrt(right * right + up * up) * factorOf(scale));
}

}  // namespace qrai
