/// Exchanges the rows and the columns of an image.
#pragma once

#include "core/image.hpp"

namespace qrai {

/// A pixel that is only moved: how many bytes it has is all that matters.
template <int bytes> struct PixelOf {
    char byte[bytes];
};

template <Layout layout, class T> Image<PixelOf<layout.elements * sizeof(T)>> pixelsOf(T* data, ptrdiff_t step)
{
    return {reinterpret_cast<PixelOf<layout.elements * sizeof(T)>*>(data), step};
}
template <Layout layout, class T> Image<const PixelOf<layout.elements * sizeof(T)>> pixelsOf(const T* data, ptrdiff_t step)
{
    return {reinterpret_cast<const PixelOf<layout.elements * sizeof(T)>*>(data), step};
}

/// Row x of dst receives column x of src, which has width columns and height rows. The images don't overlap.
template <int bytes> void transposePixels(ptrdiff_t width, ptrdiff_t height, Image<PixelOf<bytes>> dst, Image<const PixelOf<bytes>> src);

}  // namespace qrai
