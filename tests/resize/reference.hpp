/// Resizing with a context in the plainest way: a list of taps for each position, and sums over them.
#pragma once

#include "resize/prepared.hpp"
#include "support/rounding.hpp"

#include <cmath>
#include <numeric>

namespace qrai::test {

// A pixel of the source along one axis and its share in the result.
struct Tap {
    int pixel;
    double weight;
};

// All that one destination pixel takes along one axis. isEdge tells that a tap was moved onto the
// first or last pixel, which changes the rounding in expectedSample.
struct Position {
    std::vector<Tap> taps;
    bool isEdge = false;
};

/// Whole half turns are taken off here, with pi in three parts, because MinGW's sine loses digits near its zeros.
inline double sinc(double x)
{
    constexpr double pi = 3.141592653589793, leading = float(pi), beyondDouble = 1.2246467991473532e-16;
    const double angle = x * pi, halfTurns = std::nearbyint(x);
    // What remains lies within a quarter turn of zero. The float part of pi has so few bits that
    // its product with a moderate count of half turns is exact.
    const double rest = angle - halfTurns * leading - halfTurns * (pi - leading) - halfTurns * beyondDouble;
    // An odd count of half turns flips the sign. For x = 1.25 one is taken off, the rest is a
    // quarter of pi, and the result is -0.707 / 3.927 = -0.18. Zero is apart, as it would divide 0
    // by 0.
    return x == 0 ? 1 : std::sin(int(halfTurns) % 2 ? -rest : rest) / angle;
}

// Expects a distance t that isn't negative. With b = 0 and c = 0.5 it gives 1 at 0, and 0 at 1 and
// from 2 on.
inline double cubicAt(double t, double b, double c)
{
    if (t >= 2) return 0;
    if (t < 1) return ((2 - 1.5 * b - c) * t + (2 * b + c - 3)) * t * t + (1 - b * (1.0 / 3));
    return (((-1.0 / 6 * b - c) * t + (b + 5 * c)) * t - (2 * b + 8 * c)) * t + (4.0 / 3 * b + 4 * c);
}

// Lanczos read from samples, 200 per pixel for two lobes and 100 otherwise, with a straight line
// between neighbours. For three lobes, t = 0.505 lies halfway between samples 50 and 51. Whole
// distances are set to exactly 1 or 0 instead of being computed.
inline double sampledLanczosAt(double t, int lobes)
{
    if (t >= lobes) return 0;
    const int rate = lobes == 2 ? 200 : 100, i = int(t * rate);
    const auto sample = [&](int k) -> double { return k % rate ? float(sinc(double(k) / rate) * sinc(double(k) / rate / lobes)) : k == 0; };
    return sample(i) + (sample(i + 1) - sample(i)) * (t * rate - i);
}

inline std::vector<double> weightsOf(Method method, int half, double scale, double fraction)
{
    std::vector<double> weights;
    float sum = 0;
    // The distance from the centre to the first tap: for half = 2 and a fraction of 0.25 the taps
    // lie at -1.25, -0.25, 0.75 and 1.75. Where this is rounded to float depends on the kind, and
    // so does the step at the end of the loop; the results are compared to the last bit.
    double d = method.antialiases ? (1 - half) - fraction : (1.0 - half) - float(fraction);
    if (!method.antialiases && method.interpolation == InterpolationLanczos) d = float(d);
    for (int t = 0; t < 2 * half; ++t) {
        const double a = std::abs(scale * d);
        double weight = cubicAt(a, method.b, method.c);
        if (method.interpolation == InterpolationLinear) weight = std::max(1 - a, 0.0);
        if (method.interpolation == InterpolationLanczos)
            weight = !method.antialiases ? sampledLanczosAt(a, method.lobes) : a < method.lobes ? sinc(a) * sinc(a / method.lobes) : 0;
        weights.push_back(float(weight * scale));
        sum = float(sum + weight * scale);
        d = method.antialiases ? d + 1 : method.interpolation == InterpolationLanczos ? float(d + 1) : float(d) + 1.0;
    }
    // Plain cubic weights add up to 1 by their formula and stay as they are. Sampled or stretched
    // ones don't quite, so they are divided by their sum.
    if (method.antialiases || method.interpolation == InterpolationLanczos)
        for (double& weight : weights) weight = float(weight / sum);
    return weights;
}

inline std::vector<Position> cellsOf(int source, int length)
{
    const int periods = std::gcd(source, length), s = source / periods, d = length / periods, taps = s / d + std::min(s % d, 2);
    const double ratio = double(s) / d;
    const auto kept = [](double share) { return share > 1e-7 ? double(float(share)) : 0; };
    std::vector<Position> cells(length);
    double lead = 1;
    for (int i = 0; i < length; ++i) {
        if (i % d == 0) lead = 1;
        // The first pixel comes from the cell's index, not from the cell before: for 3 pixels into
        // 2 cells, cell 1 starts at int(1.5) = 1. Only the lead is carried along, and it starts
        // anew with each period.
        int pixel = i / d * s + int(i % d * ratio);
        std::vector<Tap>& list = cells[i].taps;
        list.push_back({pixel++, kept(lead)});
        double rest = ratio - lead;
        for (; int(list.size()) < taps - 1 && rest >= 1; rest -= 1) list.push_back({pixel++, 1});
        if (pixel < (i / d + 1) * s) list.push_back({pixel, kept(rest)});
        std::erase_if(list, [](Tap tap) { return tap.weight == 0; });
        lead = 1 - rest;
    }
    return cells;
}

/// A linear position has the fraction as the weight of both its taps.
inline std::vector<Position> positionsOf(Method method, int source, int length, bool goesOnBefore, bool goesOnBehind, bool forDoubles)
{
    if (method.interpolation == InterpolationSuper) return cellsOf(source, length);
    const double ratio = double(source) / length;
    // Enlarging keeps the plain reach. Reducing widens it: linear from 10 to 4 pixels has a ratio
    // of 2.5, so half is 3 and there are 6 taps.
    const bool stretches = method.antialiases && source > length;
    const int half = stretches ? int(std::ceil(method.reach() * ratio)) : method.reach();
    std::vector<Position> positions(length);
    for (int i = 0; i < length; ++i) {
        if (method.interpolation == InterpolationNearest) {
            // A centre on the border of two pixels takes the lower one: with a ratio of 2 the
            // first centre is 1, less 1e-10, hence pixel 0.
            positions[i].taps = {{int((i + 0.5) * ratio - 1e-10), 1}};
            continue;
        }
        const double centre = (i + 0.5) * ratio - 0.5, fraction = centre - std::floor(centre);
        const std::vector<double> weights = method.interpolation == InterpolationLinear && !method.antialiases
                                                ? std::vector<double>(2, forDoubles ? fraction : float(fraction))
                                                : weightsOf(method, half, stretches ? double(length) / source : 1, fraction);
        int pixel = int(std::floor(centre)) + 1 - half;
        for (const double weight : weights) {
            // Beyond a side where the source goes on, the pixel keeps its outside index. On the
            // other sides the edge pixel is repeated.
            const int taken = pixel < 0 && !goesOnBefore ? 0 : pixel >= source && !goesOnBehind ? source - 1 : pixel;
            positions[i].taps.push_back({taken, weight});
            positions[i].isEdge |= taken != pixel++;
        }
    }
    return positions;
}

/// One sample of the destination. at(x, y) is one of the source; the scale is that of super-sampling.
template <class T, class At> T expectedSample(Method method, const Position& column, const Position& row, float scale, At at)
{
    const auto weigh = [&](const Position& position, auto sample) {
        const std::vector<Tap>& taps = position.taps;
        if (method.interpolation == InterpolationLinear && !method.antialiases) {
            const double a = sample(taps[0].pixel), b = sample(taps[1].pixel);
            // With both taps on one pixel the difference is skipped, since infinity less itself
            // would be NaN.
            return taps[0].pixel == taps[1].pixel ? a : a + (b - a) * taps[0].weight;
        }
        // Adding to -0.0 keeps the sign of a negative zero, adding to 0.0 loses it.
        double sum = method.antialiases || method.interpolation == InterpolationSuper ? 0.0 : -0.0;
        for (const Tap& tap : taps) sum += sample(tap.pixel) * tap.weight;
        return sum;
    };
    if (method.interpolation == InterpolationNearest) return at(column.taps[0].pixel, row.taps[0].pixel);

    double value;
    if (method.interpolation == InterpolationSuper) {
        // Super-sampling sums down the rows first and rounds every step to float. The other kinds
        // below go across first, and round each row's sum to float unless an edge is involved or
        // the samples are doubles.
        value = float(weigh(column, [&](int x) {
            float sum = 0;
            for (const Tap& tap : row.taps) sum = float(sum + at(x, tap.pixel) * tap.weight);
            return sum;
        }));
        value *= scale;
    } else {
        value = weigh(row, [&](int y) {
            const double sum = weigh(column, [&](int x) { return at(x, y); });
            return column.isEdge || row.isEdge || sizeof(T) == 8 ? sum : float(sum);
        });
    }
    // Antialiased integers aren't rounded here but nudged upwards: bytes by 1/256, 16-bit samples
    // in proportion, such as 32768 by 0.125.
    if constexpr (std::is_floating_point_v<T>) return T(value);
    else return saturated<T>(!method.antialiases ? std::nearbyint(value) : sizeof(T) == 1 ? value + 0x1p-8 : value + value * 0x1p-18);
}

}  // namespace qrai::test
