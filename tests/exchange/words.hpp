/// Functions that move pixels are tested on unsigned words, whatever their type: each bit of a float has to arrive.
#pragma once

#include "support/images.hpp"

#include <bit>
#include <functional>

namespace qrai::test {

template <class To, class From> To sameBits(From value)
{
    if constexpr (std::is_pointer_v<To>) return reinterpret_cast<To>(value);
    else if constexpr (std::is_class_v<To> || sizeof(To) != sizeof(From)) return value;
    else return std::bit_cast<To>(value);
}

/// The function, called with words in place of its own type.
template <class... Argument> auto onWords(StatusCode (*function)(Argument...))
{
    return [=](auto... argument) { return function(sameBits<Argument>(argument)...); };
}

/// Functions with one source and one destination.
template <class T> using MoveFunction = std::function<StatusCode(const T*, int, T*, int, RoiSize)>;

/// Half of its bytes are 0; any other value selects its pixel.
inline TestImage<uint8_t> randomMask(int width, int height, Random& random)
{
    auto mask = TestImage<uint8_t>(width, height, 1, random.between(0, 5)).randomise(random);
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) mask.at(x, y) *= random.between(0, 1);
    return mask;
}

}  // namespace qrai::test
