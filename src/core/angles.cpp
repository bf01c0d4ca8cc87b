/// Angles are estimated in pairs of floats, of which a vector holds twice as many as doubles. Where all that lies within the
/// error of the estimate rounds to one float, that is the angle. The others, about one in a thousand, are done again by the
/// definition. So are all of them on processors that don't fuse: the estimate needs the rounding errors of its products.
#include "core/angles.hpp"

#include "core/trigonometry.hpp"
#include "core/vector_rows.hpp"

#include <bit>
#include <numbers>

namespace qrai {
namespace {

using Floats = Vector<float>;
using Ints = Vector<int32_t>;
constexpr int lanes = nativeLanes<float>;

// An angle in two parts. The coarse ones are multiples of 2^-22, so that their sums below 4 are exact.
constexpr float coarseOf(double angle) { return static_cast<float>(nearestEven(angle * 0x1p22) * 0x1p-22); }
constexpr float fineOf(double angle) { return static_cast<float>(angle - coarseOf(angle)); }

constexpr double rightAngle = std::numbers::pi / 2;
// clang-format off
constexpr double arctangentsOfEighths[8] = {0,                  0.12435499454676144, 0.24497866312686414, 0.35877067027057225,
                                            0.4636476090008061, 0.5585993153435624,  0.6435011087932844,  0.7188299996216245};
// clang-format on

/// A part of the arctangent of so many eighths, for each lane; only the lowest three bits count.
template <auto partOf> Floats arctangentOf(Ints eighths)
{
    const auto from = [](int first) {
        return spread<lanes>([=](auto... i) { return Floats{partOf(arctangentsOfEighths[(first + i) % 8])...}; });
    };
    return lanes >= 8 ? permute(from(0), eighths) : permute(from(0), from(4), eighths);
}

/// A point, mirrored into the first eighth of the circle and turned back by a known angle to near the x axis. But for its
/// sign, the angle of the point is coarse + fine + the arctangent of y / (x + restOfX), and that ratio is below 0.08.
struct Turned {
    Floats y, x, restOfX;
    Floats coarse, fine;
};

template <bool ofIntegers> void turn(Turned& point, Floats y, Floats x)
{
    // Between these bounds no part of a number is lost for being too small. Sizes are ordered as their bits are, NaNs last.
    constexpr float least = 0x1p-50f, most = 0x1p50f;
    const Ints up = Ints(magnitudeOf(y)), right = Ints(magnitudeOf(x));
    const Floats small = Floats(lesser(up, right)), large = Floats(greater(greater(up, right), Ints(broadcast<Floats>(least))));

    // The tangent of the known angle is 0 to 7 eighths. It has so few bits that the new y is exact, and of integers the new x too.
    constexpr float onlyEighths = 0x1.8p20f, belowSevenAndAHalfEighths = 0.936f;
    const Floats eighths = fused(small / large, broadcast<Floats>(belowSevenAndAHalfEighths), broadcast<Floats>(onlyEighths));
    const Floats tangent = eighths - onlyEighths;
    point.y = fused(-tangent, large, small);
    point.x = fused(tangent, small, large);
    if constexpr (!ofIntegers) {
        const Ints inBounds = ((small >= least) | (small == 0)) & (large <= most);
        point.restOfX = inBounds ? fused(tangent, small, large - point.x) : NAN;
    }

    const Floats ofRight = up > right ? broadcast<Floats>(-1) : 0, ofLeft = up > right ? broadcast<Floats>(1) : -2;
    const Floats rightAngles = Ints(x) < 0 ? ofLeft : ofRight;
    point.coarse = fused(rightAngles, broadcast<Floats>(coarseOf(rightAngle)), arctangentOf<coarseOf>(Ints(eighths)));
    point.fine = fused(rightAngles, broadcast<Floats>(fineOf(rightAngle)), arctangentOf<fineOf>(Ints(eighths)));
}

/// The angle, give or take the error of its estimate, rounded to float.
struct Bounds {
    Floats low, high;
};

template <bool ofIntegers> Bounds boundsOfAngle(const Turned& point)
{
    const Floats reciprocal = 1 / point.x, ratio = point.y * reciprocal;
    const Floats remainder = fused(-ratio, point.x, point.y);
    const Floats restOfRatio = (ofIntegers ? remainder : fused(-ratio, point.restOfX, remainder)) * reciprocal;

    // What the series adds to the ratio is off by less than 6 * 2^-24 times the cube; all else by less than 2^-40 of the angle.
    const Floats square = ratio * ratio, cube = square * ratio;
    const auto ofPower = [](int power) { return broadcast<Floats>(1.0 / power); };
    const Floats series = fused(fused(-ofPower(7), square, ofPower(5)), square, -ofPower(3));
    const Floats sum = point.coarse + ratio, restOfSum = point.coarse - sum + ratio;
    const Floats rest = fused(cube, series, restOfRatio) + (restOfSum + point.fine);
    const Floats error = fused(magnitudeOf(cube), broadcast<Floats>(0x1p-21f), magnitudeOf(sum) * 0x1p-38f);
    return {sum + (rest - error), sum + (rest + error)};
}

/// For the angles of a vector that are in doubt, each of which has a bit set. Mostly that is a single one. But those of very small
/// or large floats all are, and a loop over a whole vector becomes vector code.
template <class T> [[gnu::noinline]] void byDefinition(uint64_t doubtful, float* to, const T* ys, const T* xs)
{
    const auto set = [=](int i) { to[i] = angleOf(static_cast<float>(ys[i]), static_cast<float>(xs[i])); };
    if (std::has_single_bit(doubtful)) return set(std::countr_zero(doubtful));
    for (int i = 0; i < lanes; ++i) set(i);
}

/// Each step goes over so many vectors before the next begins. In a single loop the processor would only wait for results.
constexpr ptrdiff_t vectorsAtATime = 32;

template <class T> [[gnu::flatten]] void anglesOfVectors(ptrdiff_t vectors, float* to, const T* ys, const T* xs)
{
    Turned points[vectorsAtATime];
    for (ptrdiff_t v = 0; v < vectors; ++v)
        turn<std::is_integral_v<T>>(points[v], loadAs<Floats>(ys + v * lanes), loadAs<Floats>(xs + v * lanes));

    for (ptrdiff_t v = 0; v < vectors; ++v) {
        const auto [low, high] = boundsOfAngle<std::is_integral_v<T>>(points[v]);
        const Ints signs = Ints(loadAs<Floats>(ys + v * lanes)) & lowest<int32_t>;
        store(to + v * lanes, Ints(magnitudeOf(low)) | signs);
        if (const uint64_t doubtful = bitsOf(low != high)) byDefinition(doubtful, to + v * lanes, ys + v * lanes, xs + v * lanes);
    }
}

template <class T> void anglesOfRow(ptrdiff_t count, float* to, const T* ys, const T* xs)
{
    if (!fuses || count < lanes) {
        for (ptrdiff_t i = 0; i < count; ++i) to[i] = angleOf(static_cast<float>(ys[i]), static_cast<float>(xs[i]));
        return;
    }
    for (ptrdiff_t i = 0, vectors; i < count; i += vectors * lanes) {
        i = std::min(i, count - lanes);  // the last vector goes over some a second time
        vectors = std::min(vectorsAtATime, (count - i) / lanes);
        anglesOfVectors(vectors, to + i, ys + i, xs + i);
    }
}

}  // namespace

void anglesOf(ptrdiff_t count, float* to, const float* ys, const float* xs) { anglesOfRow(count, to, ys, xs); }
void anglesOf(ptrdiff_t count, float* to, const int16_t* ys, const int16_t* xs) { anglesOfRow(count, to, ys, xs); }

}  // namespace qrai
