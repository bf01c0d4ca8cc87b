/// The pixel types and channel layouts that function names are made of.
#pragma once

#include <qrai/types.h>

#include "core/platform.hpp"

#include <cassert>
#include <cstddef>
#include <type_traits>

namespace qrai {

using std::ptrdiff_t;

// The type tags of the function names: entry macros write t_##tag.
using t_8u = uint8_t;
using t_8s = int8_t;
using t_16u = uint16_t;
using t_16s = int16_t;
using t_32u = uint32_t;
using t_32s = int32_t;
using t_32f = float;
using t_64f = double;
using t_16sc = Complex16s;
using t_32sc = Complex32s;
using t_32fc = Complex32f;

/// The type of the weights, fractions and sums that go with such elements: double for doubles, float for all others.
template <class T> using RealFor = std::conditional_t<std::is_same_v<T, double>, double, float>;

inline constexpr int allSides = BorderSideTop | BorderSideBottom | BorderSideLeft | BorderSideRight;

constexpr int64_t areaOf(RoiSize size) { return int64_t{size.width} * size.height; }

/// How many elements a pixel has, and how many of them a function works on.
/// The last element of an AC4 pixel is alpha: whatever the destination holds there stays.
struct Layout {
    int elements;
    int processed;

    constexpr bool keepsAlpha() const { return processed < elements; }
    constexpr ptrdiff_t rowLength(int width) const { return ptrdiff_t{width} * elements; }  // in elements
    constexpr bool operator==(const Layout&) const = default;
};

inline constexpr Layout C1{1, 1}, C2{2, 2}, C3{3, 3}, C4{4, 4}, AC4{4, 3};

/// What a complex number is made of; a real type is made of itself.
template <class T> struct PartOf {
    using type = T;
    static constexpr int count = 1;
};
template <> struct PartOf<Complex16s> {
    using type = int16_t;
    static constexpr int count = 2;
};
template <> struct PartOf<Complex32s> {
    using type = int32_t;
    static constexpr int count = 2;
};
template <> struct PartOf<Complex32f> {
    using type = float;
    static constexpr int count = 2;
};
template <> struct PartOf<Complex64f> {
    using type = double;
    static constexpr int count = 2;
};
template <class T> using Part = typename PartOf<T>::type;

/// The layout of an image of complex pixels when it is seen as an image of their parts.
template <class T> constexpr Layout partsLayout(Layout layout)
{
    return {layout.elements * PartOf<T>::count, layout.processed * PartOf<T>::count};
}

}  // namespace qrai
