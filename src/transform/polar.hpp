/// Magnitudes and phases as pixels, for complex images and for packed spectra. Each is that of a value with the parts re and im,
/// or of its conjugate; a loop that asks for both takes the root or the arctangent once.
#pragma once

#include "core/trigonometry.hpp"

namespace qrai {

template <class T> class Magnitude {
public:
    /// Beyond a scale factor of the type's width all is 0, even the few unsigned values that would round to 1.
    explicit Magnitude(int scale) : factor(scale > CHAR_BIT * int{sizeof(T)} ? 0 : factorOf(scale)) {}

    T operator()(T re, T im) const
    {
        const double length = magnitude(static_cast<double>(re), static_cast<double>(im));
        if constexpr (std::is_floating_point_v<T>) return static_cast<T>(length);
        // Only a root that was rounded itself can be a half without having been scaled down. It goes up.
        else if (sizeof(T) == 4 && factor >= 1) return toInteger<T, RoundModeAway>(length * factor);
        else return toInteger<T, RoundModeEven>(length * factor);
    }
    T ofConjugate(T re, T im) const { return (*this)(re, im); }

private:
    double factor;
};

template <class T> class Phase {
public:
    /// Beyond a scale factor of 1 all is 0, even the angles that would round to 1.
    explicit Phase(int scale) : factor(scale > 1 ? 0 : factorOf(scale)) {}

    T operator()(T re, T im) const { return pixel(angle(re, im)); }

    /// An integer 0 has no sign to turn: its angles on the negative axis are always pi.
    T ofConjugate(T re, T im) const
    {
        const double own = angle(re, im);
        return pixel(std::is_integral_v<T> && im == 0 ? own : -own);
    }

private:
    static double angle(double re, double im) { return angleOf(im, re); }

    T pixel(double radians) const
    {
        if constexpr (std::is_floating_point_v<T>) return static_cast<T>(radians);
        else return toInteger<T, RoundModeAway>(radians * factor);
    }

    double factor;
};

/// What Phase<float> makes of so many values whose parts lie side by side, to the bit and faster.
void phasesOf(ptrdiff_t count, float* to, const float* parts);

}  // namespace qrai
