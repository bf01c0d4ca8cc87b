/// Sources for filters with large windows.
#pragma once

#include "bench.hpp"

namespace bench {

inline constexpr std::size_t plainCopy = std::size_t(width) * height;  // the bytes of an 8u image

/// Noise that goes on for 128 pixels to the right of the region and below it.
template <class T> struct Padded : Picture<T> {
    explicit Padded(int elements = 1) : Picture<T>(elements)
    {
        this->step += 128 * elements * int(sizeof(T));
        const std::size_t noise = this->pixels.size();
        this->pixels.resize(std::size_t(this->step) / sizeof(T) * (height + 128));
        std::copy_n(this->pixels.begin(), this->pixels.size() - noise, this->pixels.begin() + noise);
    }
};

inline std::string square(int side) { return std::string(" ").append(std::to_string(side)) + " x " + std::to_string(side); }

}  // namespace bench
