/// The one-dimensional passes of the 8 x 8 cosine transforms in integers. Callers rely on every bit, so each constant and each
/// rounding is part of the definition: the same cosine is rounded up in one pass and down in another.
///
/// A pass takes the eight values of a line. It is given eight lines at once, one in each lane.
#pragma once

#include "core/vector.hpp"

#include <array>

namespace qrai::dct {

/// Signed numbers of 32 bits. They are kept unsigned, since their sums and products wrap around.
using Lanes = Vector<uint32_t, 8>;
using Line = std::array<Lanes, 8>;

/// Divided by 2^bits; halves go up.
QRAI_INLINE Lanes descaled(Lanes value, int bits) { return Lanes(asLanesOf<int32_t>(value + (1u << (bits - 1))) >> bits); }

// Each pass leaves sqrt(8) times the orthonormal transform. The first pass over a block keeps some bits behind the point, and
// the second takes them away together with the factor 8 that both have made.

enum class Pass { first, second };

/// The constants have 15 bits behind the point.
template <Pass pass, int fractionBits = 3> QRAI_INLINE Lanes result(Lanes sum, int constantBits = 15)
{
    return descaled(sum, pass == Pass::first ? constantBits - fractionBits : constantBits + fractionBits + 3);
}

/// sqrt(2) (cos(pi/8) a + sin(pi/8) b) and sqrt(2) (sin(pi/8) a - cos(pi/8) b), by three products.
QRAI_INLINE std::array<Lanes, 2> evenRotation(Lanes a, Lanes b)
{
    const Lanes shared = 17734 * (a + b);
    return {shared + 25080 * a, shared - 60547 * b};
}

// ---------------------------------------------------------------------------------------------------------------------
// Forward
// ---------------------------------------------------------------------------------------------------------------------

/// Frequencies 1, 3, 5 and 7 from the differences of mirrored values. Those get 3 bits behind the point, and are turned by
/// pi/16 and 3 pi/16 with constants of 12 bits.
QRAI_INLINE std::array<Lanes, 4> oddFrequencies(Lanes d0, Lanes d1, Lanes d2, Lanes d3)
{
    constexpr uint32_t sqrt2 = 46341;
    const Lanes p = descaled(sqrt2 * d0, 12), r = 8 * (d1 + d2);
    const Lanes q = descaled(sqrt2 * d3, 12), s = 8 * (d1 - d2);
    const Lanes u0 = p + r, u1 = p - r;
    const Lanes u2 = q + s, u3 = q - s;
    const Lanes outer = 799 * (u0 + u2), inner = 3406 * (u1 + u3);
    return {outer + 3218 * u0, inner - 5681 * u3, inner - 1130 * u1, outer - 4816 * u2};
}

template <Pass pass> QRAI_INLINE Line forward(const Line& x)
{
    const Lanes s0 = x[0] + x[7], s1 = x[1] + x[6], s2 = x[2] + x[5], s3 = x[3] + x[4];
    const auto [y1, y3, y5, y7] = oddFrequencies(x[0] - x[7], x[1] - x[6], x[2] - x[5], x[3] - x[4]);
    const auto [y2, y6] = evenRotation(s0 - s3, s1 - s2);
    const Lanes y0 = (s0 + s3) + (s1 + s2), y4 = (s0 + s3) - (s1 + s2);

    // Frequencies 0 and 4 meet no constant.
    const auto whole = [](Lanes sum) { return pass == Pass::first ? 8 * sum : descaled(sum, 6); };
    return {whole(y0), result<pass>(y1), result<pass>(y2), result<pass>(y3),
            whole(y4), result<pass>(y5), result<pass>(y6), result<pass>(y7)};
}

// ---------------------------------------------------------------------------------------------------------------------
// Inverse
// ---------------------------------------------------------------------------------------------------------------------

/// What the even or the odd frequencies contribute to the first half of a line.
using Half = std::array<Lanes, 4>;

/// The second half is the mirror image of the first, with the odd frequencies negated.
template <Pass pass, int fractionBits = 3> QRAI_INLINE Line mirrored(const Half& even, const Half& odd)
{
    Line y;
    for (int i = 0; i < 4; ++i) {
        y[i] = result<pass, fractionBits>(even[i] + odd[i]);
        y[7 - i] = result<pass, fractionBits>(even[i] - odd[i]);
    }
    return y;
}

/// From frequencies 0 and 4, and from 2 and 6 as evenRotation leaves them.
QRAI_INLINE Half evenHalf(Lanes x0, Lanes x4, Lanes outer, Lanes inner)
{
    const Lanes sum = (x0 + x4) << 15, difference = (x0 - x4) << 15;
    return {sum + outer, difference + inner, difference - inner, sum - outer};
}

/// From frequencies 1 and 7 turned by pi/16, and from 3 and 5 turned by 3 pi/16.
QRAI_INLINE Half oddHalf(Lanes cosine1, Lanes sine1, Lanes cosine3, Lanes sine3)
{
    const auto timesSqrt2 = [](Lanes value) { return descaled(value, 12) * 5793; };
    const Lanes g = cosine1 - cosine3, h = sine1 + sine3;
    return {timesSqrt2(cosine1 + cosine3), g + h, g - h, timesSqrt2(sine1 - sine3)};
}

template <Pass pass, int fractionBits> QRAI_INLINE Line inverse(const Line& x)
{
    const auto [outer, inner] = evenRotation(x[2], x[6]);
    const Lanes shared1 = 6393 * (x[1] + x[7]), shared3 = 27246 * (x[3] + x[5]);
    const Half odd = oddHalf(shared1 + 25746 * x[1], shared1 - 38531 * x[7], shared3 - 9041 * x[5], 45451 * x[3] - shared3);
    return mirrored<pass, fractionBits>(evenHalf(x[0], x[4], outer, inner), odd);
}

/// Of the two lowest frequencies.
template <Pass pass> QRAI_INLINE Line inverseOfTwo(const Line& x)
{
    return mirrored<pass>(evenHalf(x[0], Lanes{}, Lanes{}, Lanes{}), oddHalf(32138 * x[1], 6393 * x[1], Lanes{}, Lanes{}));
}

/// Of the four lowest frequencies.
template <Pass pass> QRAI_INLINE Line inverseOfFour(const Line& x)
{
    return mirrored<pass>(evenHalf(x[0], Lanes{}, 42813 * x[2], 17734 * x[2]),
                          oddHalf(32138 * x[1], 6393 * x[1], 27246 * x[3], 18205 * x[3]));
}

// In the last two, the weight of a frequency is sqrt(2) times the mean of its cosine over the values that become one.

/// The means of the two halves of the line.
template <Pass pass> QRAI_INLINE Line inverseToTwo(const Line& x)
{
    constexpr int bits = 16;
    const Lanes even = x[0] << bits;
    const Lanes odd = 59384 * x[1] - 20853 * x[3] + 13932 * x[5] - 11812 * x[7];
    return {result<pass>(even + odd, bits), result<pass>(even - odd, bits)};
}

/// The means of the four pairs of the line.
template <Pass pass> QRAI_INLINE Line inverseToFour(const Line& x)
{
    const Lanes mean = x[0] << 15;
    const Lanes even = 30274 * x[2] - 12540 * x[6];
    const Lanes outer = 41991 * x[1] + 14745 * x[3] - 9852 * x[5] - 8352 * x[7];
    const Lanes inner = 17393 * x[1] - 35598 * x[3] + 23786 * x[5] - 3460 * x[7];
    return {result<pass>(mean + even + outer), result<pass>(mean - even + inner), result<pass>(mean - even - inner),
            result<pass>(mean + even - outer)};
}

}  // namespace qrai::dct
