/// Random numbers that are the same in every run and on every platform, which the standard's distributions are not.
#pragma once

#include <cstdint>
#include <initializer_list>
#include <limits>
#include <random>
#include <type_traits>

namespace qrai::test {

class Random {
public:
    explicit Random(unsigned seed = 1);

    uint64_t bits();

    /// From low to high, both included.
    int between(int low, int high);

    /// From low to high, with all the digits of a double.
    double real(double low, double high);

    template <class T> T oneOf(std::initializer_list<T> choices) { return choices.begin()[between(0, int(choices.size()) - 1)]; }

    /// A value of the whole range; the ends of the range and values about 0 come more often than by chance.
    template <class T> T value()
    {
        const int kind = between(0, 9);
        if constexpr (std::is_floating_point_v<T>) {
            if (kind == 0) return T(between(-2, 2));
            return T(real(-300, 300));
        } else {
            if (kind == 0) return std::numeric_limits<T>::min();
            if (kind == 1) return std::numeric_limits<T>::max();
            if (kind == 2) return T(between(-2, 2));
            return T(bits());
        }
    }

private:
    std::mt19937_64 engine;
};

}  // namespace qrai::test
