/// The kernels of the filter resize, and how their values become whole taps. Every rounding on the way is part of the result.
#include "resize/polyphase/filter_taps.hpp"

#include <qrai/resize/filter.h>

#include "core/trigonometry.hpp"
#include "core/vector.hpp"

#include <numbers>

namespace qrai::resize {
namespace {

constexpr int one = 1 << filterBits;

double kernelAt(int type, double x)
{
    constexpr int lobes = FilterAxis::lobes;
    if (std::abs(x) < 1e-7) return 1;
    if (type == ResizeFilterTypeHann) return 0.5 * sine(x) * (1 + cosine(x / lobes)) / x;
    return (sine(x) / x) * (sine(x / lobes) / roundToFloat(x / lobes));
}

/// The taps of one position on their way from floats to integers.
class Phase {
public:
    Phase(const FilterAxis& axis, int type, float* values)
        : type(type), halfWidth(static_cast<int>(axis.halfWidth())), count(2 * halfWidth + 1), values(values),
          scale(axis.shrinks() ? roundToFloat(static_cast<double>(axis.dstReduced) / axis.srcReduced) : 1)
    {
    }

    /// Takes the kernel's values around the origin. The first tap counts only if the centre lies on that pixel.
    void sample(double centre, int origin)
    {
        first = std::abs(centre - origin) <= 1e-7 ? 0 : 1;
        double total = 0;
        for (int t = first; t < count; ++t) {
            values[t] = static_cast<float>(kernelAt(type, std::numbers::pi * ((t - halfWidth - centre) + origin) * scale));
            total += values[t];
        }
        sum = roundToFloat(total);
    }

    /// A centre that has drifted out of the taps leaves values that all but cancel, and would become huge.
    bool isUsable() const
    {
        double magnitudes = 0;
        for (int t = first; t < count; ++t) magnitudes += std::abs(exact(t));
        return magnitudes < highest<int16_t> / 2;
    }

    /// Rounds, and then has the taps that suffer least make up for what the sum lacks. Symmetric taps stay so.
    void quantise(int16_t* taps) const
    {
        int residue = one;
        for (int t = first; t < count; ++t) {
            taps[t] = static_cast<int16_t>(exact(t) + std::copysign(0.5, exact(t)));
            residue -= taps[t];
        }
        const auto step = [&](int t) {
            taps[t] = static_cast<int16_t>(taps[t] + (residue > 0 ? 1 : -1));
            residue -= residue > 0 ? 1 : -1;
        };
        const auto mirror = [&](int t) { return count - 1 - (t - first); };
        bool isSymmetric = true;
        for (int t = first; t < first + halfWidth; ++t) isSymmetric &= taps[t] == taps[mirror(t)];

        if (isSymmetric && residue % 2) step(halfWidth);
        while (residue != 0) {
            const int t = closest(taps, isSymmetric ? first + halfWidth : count, residue > 0 ? 1 : -1);
            step(t);
            if (isSymmetric) step(mirror(t));
        }
    }

private:
    double exact(int t) const { return one * double{values[t]} / sum; }

    /// The first of the taps before the end that would lie nearest to its exact value after the change.
    int closest(const int16_t* taps, int end, int change) const
    {
        int best = first;
        double least = HUGE_VAL;
        for (int t = first; t < end; ++t)
            if (const double error = std::abs(exact(t) - (taps[t] + change)); error < least) {
                least = error;
                best = t;
            }
        return best;
    }

    int type, halfWidth, count;
    float* values;
    double scale;
    int first = 0;
    double sum = 0;
};

}  // namespace

void makeFilterTaps(const FilterAxis& axis, int type, int32_t* origins, int16_t* taps, float* room)
{
    const int64_t source = axis.srcReduced, phases = axis.dstReduced;
    const float ratio = static_cast<float>(axis.ratio()), start = ratio / 2 - 0.5f;
    std::fill_n(taps, phases * axis.pitch(), int16_t{0});

    Phase phase(axis, type, room);
    double centre = start;
    for (int i = 0; i < phases; ++i) {
        // Counted from pixel -1, so that the division rounds down.
        origins[i] = static_cast<int32_t>(((2 * int64_t{i} + 1) * source + phases) / (2 * phases) - 1);
        phase.sample(centre, origins[i]);
        if (!phase.isUsable()) phase.sample(axis.centres().at(i), origins[i]);
        phase.quantise(taps + i * axis.pitch());
        centre = roundToFloat(type == ResizeFilterTypeHann ? centre + ratio : start + (i + 1.0) * ratio);
    }
}

}  // namespace qrai::resize
