/// A single channel of an image. Everything is computed channel by channel, so only this file knows of layouts.
#pragma once

#include "core/image.hpp"
#include "core/vector_rows.hpp"

namespace qrai::proximity {

/// The type in which the products of such pixels are summed up and become results.
template <class T> using RealFor = std::conditional_t<std::is_same_v<T, double>, double, float>;

/// An image with a size of its own.
template <class T> struct Operand {
    Image<const T> image;
    RoiSize size;
};

template <class T> struct Channel {
    Image<T> image;
    RoiSize size;
    int pitch;  // elements from a pixel to the next

    T& at(ptrdiff_t x, ptrdiff_t y) const { return image.row(y)[x * pitch]; }

    /// Turned by half a turn. Only at() can read that.
    Channel turned() const { return {{&at(size.width - 1, size.height - 1), -image.step}, size, -pitch}; }
};

template <class T> Channel<T> channelOf(Layout layout, Image<T> image, RoiSize size, int channel)
{
    return {{image.data + channel, image.step}, size, layout.elements};
}
template <class T> Channel<const T> channelOf(Layout layout, Operand<T> operand, int channel)
{
    return channelOf(layout, operand.image, operand.size, channel);
}

/// Reads pixels of row y, from pixel x on. Outside the image they are 0.
template <class To, class T> [[gnu::noinline]] void readRow(const Channel<const T>& from, ptrdiff_t y, ptrdiff_t x, ptrdiff_t count, To* to)
{
    const ptrdiff_t width = y >= 0 && y < from.size.height ? from.size.width : 0;
    const ptrdiff_t first = std::clamp<ptrdiff_t>(-x, 0, count), end = std::clamp(width - x, first, count);
    std::fill(to, to + first, To{0});
    if (first < end)
        withElements({from.pitch, 1}, [&](auto pitch) {
            const T* const pixels = &from.at(x + first, y);
            if constexpr (pitch == 1) computeRow(to + first, end - first, [=]<class V>(ptrdiff_t i, V) { return loadAs<V>(pixels + i); });
            else
                for (ptrdiff_t i = 0; i < end - first; ++i) to[first + i] = pixels[i * pitch];
        });
    std::fill(to + end, to + count, To{0});
}

/// How values become pixels of an integer type: they are multiplied in their own precision, rounded and saturated.
struct Conversion {
    float factor = 1;
    int mode = RoundModeEven;
};

/// Writes pixels of row y, from pixel x on. Floating-point pixels take the values as they are.
template <class T, class Real>
[[gnu::noinline]] void writeRow(const Channel<T>& to, ptrdiff_t y, ptrdiff_t x, ptrdiff_t count, const Real* values,
                                Conversion conversion = {})
{
    T* const pixels = &to.at(x, y);
    if constexpr (std::is_same_v<T, Real>)
        if (to.pitch == 1) return computeRow(pixels, count, [=]<class V>(ptrdiff_t i, V) { return load<V>(values + i); });
    const auto write = [=, pitch = ptrdiff_t{to.pitch}](auto pixelOf) {
        if (pitch == 1)
            for (ptrdiff_t i = 0; i < count; ++i) pixels[i] = pixelOf(values[i]);
        else
            for (ptrdiff_t i = 0; i < count; ++i) pixels[i * pitch] = pixelOf(values[i]);
    };
    const Real factor = conversion.factor;
    if constexpr (std::is_floating_point_v<T>) write([](Real value) { return static_cast<T>(value); });
    else if (conversion.mode == RoundModeEven) write([=](Real value) { return toInteger<T, RoundModeEven>(value * factor); });
    else write([=](Real value) { return toInteger<T, RoundModeAway>(value * factor); });
}

}  // namespace qrai::proximity
