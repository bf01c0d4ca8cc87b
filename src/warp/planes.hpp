/// Images whose type and layout are values: all but the samplers' loops is compiled once for all of them.
#pragma once

#include "core/type_codes.hpp"

#include <array>

namespace qrai::warp {

/// The layouts with a plane for each channel.
struct Planar {
    int planes;
};
inline constexpr Planar P3{3}, P4{4};

struct Format {
    int type;  // a DataTypeCode
    int elementBytes;
    Layout layout;  // of each plane
    int planes;

    int pixelBytes() const { return layout.elements * elementBytes; }
};

/// An image of one plane or of several with one step. Byte is char or const char.
template <class Byte> struct Planes {
    template <class T>
    Planes(Layout layout, T* pixels, int step)
        : format{typeCode<std::remove_const_t<T>>, sizeof(T), layout, 1}, origins{reinterpret_cast<Byte*>(pixels)}, step(step),
          given(pixels)
    {
    }

    template <class T> Planes(Planar layout, T* const* planes, int step) : Planes(C1, static_cast<T*>(nullptr), step)
    {
        format.planes = layout.planes;
        given = planes;
        for (int i = 0; given && i < layout.planes; ++i) origins[i] = reinterpret_cast<Byte*>(planes[i]);
    }

    Byte* pixel(int plane, int64_t x, int64_t y) const
    {
        return origins[plane] + static_cast<ptrdiff_t>(y * step + x * format.pixelBytes());
    }

    Format format;
    std::array<Byte*, 4> origins;
    ptrdiff_t step;
    bool given;  // whether the caller's pointer, to the pixels or to the array of planes, isn't null
};

using SourcePlanes = Planes<const char>;
using DestinationPlanes = Planes<char>;

template <class Byte> bool isNull(const Planes<Byte>& image) { return !image.given; }

template <class... Byte> StatusCode nullPlane(const Planes<Byte>&... image)
{
    return firstOf(nullPointerAmong(image.origins.data(), image.format.planes)...);
}

}  // namespace qrai::warp
