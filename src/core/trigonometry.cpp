#include "core/trigonometry.hpp"

#include <array>
#include <bit>
#include <numbers>

namespace qrai {
namespace {

/// The sines of the multiples of pi/32 in the first quarter turn, in two parts.
constexpr struct {
    double high;
    float low;
} quarter[] = {
    {0, 0},
    {0x1.917a6bc29b42cp-4, -0x1.e2718ep-60f},
    {0x1.8f8b83c69a60bp-3, -0x1.26d19cp-57f},
    {0x1.294062ed59f06p-2, -0x1.5d28dap-56f},
    {0x1.87de2a6aea963p-2, -0x1.72cedep-57f},
    {0x1.e2b5d3806f63bp-2, 0x1.e0d892p-58f},
    {0x1.1c73b39ae68c8p-1, 0x1.b25dd2p-55f},
    {0x1.44cf325091dd6p-1, 0x1.8076a2p-57f},
    {0x1.6a09e667f3bcdp-1, -0x1.bdd342p-55f},
    {0x1.8bc806b151741p-1, -0x1.2c5e12p-55f},
    {0x1.a9b66290ea1a3p-1, 0x1.9f630ep-60f},
    {0x1.c38b2f180bdb1p-1, -0x1.6e0b18p-56f},
    {0x1.d906bcf328d46p-1, 0x1.457e62p-56f},
    {0x1.e9f4156c62ddap-1, 0x1.760b1ep-55f},
    {0x1.f6297cff75cb0p-1, 0x1.562172p-56f},
    {0x1.fd88da3d12526p-1, -0x1.87df64p-55f},
    {1, 0},
};

struct Parts {
    double high, low;
};

/// The sine of a multiple of pi/32.
constexpr Parts sineOfStep(int step)
{
    step &= 63;
    const int inHalf = step & 31;
    const auto& entry = quarter[inHalf <= 16 ? inHalf : 32 - inHalf];
    return step < 32 ? Parts{entry.high, entry.low} : Parts{-entry.high, -entry.low};
}

/// The power of two, or zero, next to a cosine: a short factor that multiplies without rounding.
constexpr double shortFactor(double cosine)
{
    const double size = cosine < 0 ? -cosine : cosine;
    const double power = size > 0.76 ? 1 : size > 0.3 ? 0.5 : size > 0.19 ? 0.25 : size > 0.05 ? 0.125 : 0;
    return std::bit_cast<int64_t>(cosine) < 0 ? -power : power;
}

/// A multiple of pi/32: its sine, and its cosine as a short factor and a remainder.
struct Step {
    Parts sin;
    double factor, remainder;
};

constexpr auto wholeTurn = [] {
    std::array<Step, 64> steps{};
    for (int step = 0; step < 64; ++step) {
        const Parts cos = sineOfStep(step + 16);
        const double factor = shortFactor(cos.high);
        steps[step] = {sineOfStep(step), factor, (cos.high - factor) + cos.low};
    }
    return steps;
}();

/// The sine of an angle that has been turned by some multiples of pi/32: those nearest to the angle come from the table,
/// the small rest from two short series. Rounding errors of the leading sums are carried along; the order of the terms
/// decides the last bit.
double turnedSine(double x, int steps)
{
    const double nearest = nearestEven(x * 10.185916357881302);
    const int step = steps + static_cast<int>(nearest);

    // x less nearest * pi/32, which is taken away in three parts.
    const double first = x - nearest * 0.09817477042088285;
    const double r = first - nearest * 3.798187816439979e-12;
    const double rest = ((first - r) - nearest * 3.798187816439979e-12) - nearest * 1.2639164054974691e-22;

    const auto [sin, factor, remainder] = wholeTurn[step & 63];
    const double z = r * r;
    const double sineSeries = -0.16666666666666666 + z * (0.008333333333333333 + z * (-0.0001984126984126984 + z * 2.7557319223985893e-06));
    const double cosineSeries = -0.5 + z * (0.041666666666666664 + z * (-0.001388888888888889 + z * 2.48015873015873e-05));
    const double c = remainder + factor;
    const double high = sin.high + factor * r, sum = high + remainder * r;
    return sin.high * z * cosineSeries + c * r * z * sineSeries + (high - sum) + remainder * r + (c - r * sin.high) * rest + sin.low
           + (sin.high - high) + factor * r + sum;
}

/// The binary digits of 1 / (2 pi), as many as the largest double needs. The point stands behind the first word.
constexpr uint64_t turnsInRadian[] = {0x0000000000000000, 0x28be60db9391054a, 0x7f09d5f47d4d3770, 0x36d8a5664f10e410, 0x7f9458eaf7aef158,
                                      0x6dc91b8e909374b8, 0x01924bba82746487, 0x3f877ac72c4a69cf, 0xba208d7d4baed121, 0x3a671c09ad17df90,
                                      0x4e64758e60d4ce7d, 0x272117e2ef7e4a0e, 0xc7fe25fff7816603, 0xfbcbc462d6829b47, 0xdb4d9fb3c9f2c26d,
                                      0xd3d18fd9a797fa8b, 0x5d49eeb1faf97c5e, 0xcf41ce7de294a4ba, 0x9afed7ec47e35742};

/// The 64 of them that follow so many places behind the point.
uint64_t digitsAfter(int places)
{
    const int word = (places + 64) / 64, shift = (places + 64) % 64;
    return turnsInRadian[word] << shift | turnsInRadian[word + 1] >> 1 >> (63 - shift);
}

/// What is left of a large angle when all whole turns are taken away, in 2^-64 of a turn. The angle is a whole number times a
/// power of two, so the digits of 1 / (2 pi) before that power only make whole turns.
uint64_t partOfTurn(double angle)
{
    constexpr int digits = std::numeric_limits<double>::digits;
    int exponent;
    const double whole = std::ldexp(std::frexp(angle, &exponent), digits);
    const int places = exponent - digits;
    const double lowerDigits = static_cast<double>(digitsAfter(places + 64) >> (64 - digits));
    return static_cast<int64_t>(whole) * digitsAfter(places) + static_cast<int64_t>(std::ldexp(whole * lowerDigits, -digits));
}

/// Like turnedSine, for angles of any size.
double anyTurnedSine(double angle, int steps)
{
    if (std::abs(angle) < 0x1p17) return turnedSine(angle, steps);
    if (!std::isfinite(angle)) return angle - angle;

    // The highest six bits count multiples of pi/32, and the others are the distance from the nearest one.
    const uint64_t turn = partOfTurn(angle);
    const int nearest = static_cast<int>((turn + (uint64_t{1} << 57)) >> 58);
    const double rest = static_cast<double>(static_cast<int64_t>(turn << 6)) * 0x1p-64 * (std::numbers::pi / 32);
    return turnedSine(rest, steps + nearest);
}

constexpr double smallest = 0x1p-252;

}  // namespace

double sine(double angle) { return std::abs(angle) < smallest ? angle : anyTurnedSine(angle, 0); }
double cosine(double angle) { return std::abs(angle) < smallest ? 1 : anyTurnedSine(angle, 16); }

}  // namespace qrai
