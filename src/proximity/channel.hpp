/// A single channel of an image. Sums of products are made channel by channel, and know nothing of layouts.
#pragma once

#include "core/image.hpp"
#include "proximity/magnitudes.hpp"

namespace qrai::proximity {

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

/// Has the same pixels of a later row brought into the cache. The processor does that by itself along long rows, but not down the
/// short ones of a tile.
template <class T> QRAI_INLINE void expectRowsBelow(const Channel<T>& channel, ptrdiff_t y, ptrdiff_t x, ptrdiff_t count)
{
    constexpr ptrdiff_t rowsAhead = 6, shortRow = 512;
    if (count > shortRow || channel.size.height - y <= rowsAhead) return;
    T* const last = &channel.at(x + count - 1, y + rowsAhead);
    for (T* element = &channel.at(x, y + rowsAhead); element < last; element = moveBytes(element, cacheLine)) prefetch(element, 0);
    prefetch(last, 0);
}

/// Reads pixels of row y, from pixel x on, less a level. Those outside the image come as 0. The magnitudes cost nothing here, where
/// the processor waits for the pixels.
template <class To, class T>
[[gnu::noinline]] void readRow(const Channel<const T>& from, ptrdiff_t y, ptrdiff_t x, ptrdiff_t count, To* to, To level = 0,
                               Magnitudes<To>* seen = nullptr)
{
    const ptrdiff_t width = y >= 0 && y < from.size.height ? from.size.width : 0;
    const ptrdiff_t first = std::clamp<ptrdiff_t>(-x, 0, count), end = std::clamp(width - x, first, count);
    std::fill(to, to + first, To{0});
    std::fill(to + end, to + count, To{0});
    if (first == end) return;

    expectRowsBelow(from, y, x + first, end - first);
    const T* const pixels = &from.at(x + first, y);
    withElements({from.pitch, 1}, [=](auto pitch) {
        constexpr bool hasMagnitudes = std::is_floating_point_v<To>;
        if constexpr (pitch == 1) {
            const auto pixel = [=]<class V>(ptrdiff_t i, V) { return V(loadAs<V>(pixels + i) - level); };
            if constexpr (hasMagnitudes)
                if (seen) return seen->compute(to + first, end - first, pixel);
            computeRow(to + first, end - first, pixel);
        } else {
            for (ptrdiff_t i = 0; i < end - first; ++i) to[first + i] = static_cast<To>(pixels[i * pitch] - level);
            if constexpr (hasMagnitudes)
                if (seen) seen->add(to + first, end - first);
        }
    });
}

/// Of the vectors that some pixels fill, the nth with its share of their values: one for the first element of each.
template <int pitch, int nth, class V> QRAI_INLINE V withValues(V elements, V values)
{
    return shuffle(elements, values, [](int lane) {
        const int element = nth * lanesIn<V> + lane;
        return element % pitch ? lane : lanesIn<V> + element / pitch;
    });
}

/// Writes values to elements that lie a pitch apart. Those in between keep theirs, and none behind the last one is touched.
template <int pitch, class Real> void writeApart(Real* to, ptrdiff_t count, const Real* values)
{
    using V = Vector<Real>;
    ptrdiff_t i = 0;
    for (; i + lanesIn<V> < count; i += lanesIn<V>)
        unrolled<pitch>([&, some = load<V>(values + i)](auto nth) {
            Real* const elements = to + i * pitch + nth * lanesIn<V>;
            store(elements, withValues<pitch, nth>(load<V>(elements), some));
        });
    for (; i < count; ++i) to[i * pitch] = values[i];
}

/// How values become pixels of an integer type: they are multiplied in their own precision, rounded and saturated.
struct Conversion {
    float factor = 1;
    int mode = RoundModeEven;
};

/// Writes elements that lie a pitch apart. Floating-point ones take the values as they are.
template <class T, class Real>
[[gnu::noinline]] void writeElements(T* to, ptrdiff_t pitch, ptrdiff_t count, const Real* values, Conversion conversion)
{
    if constexpr (std::is_same_v<T, Real>) {
        if (pitch == 1) return computeRow(to, count, [=]<class V>(ptrdiff_t i, V) { return load<V>(values + i); });
        assert(pitch == 3 || pitch == 4);
        return pitch == 3 ? writeApart<3>(to, count, values) : writeApart<4>(to, count, values);
    }
    const auto write = [=](auto elementOf) {
        if (pitch == 1)
            for (ptrdiff_t i = 0; i < count; ++i) to[i] = elementOf(values[i]);
        else
            for (ptrdiff_t i = 0; i < count; ++i) to[i * pitch] = elementOf(values[i]);
    };
    const Real factor = conversion.factor;
    if constexpr (std::is_floating_point_v<T>) write([](Real value) { return static_cast<T>(value); });
    else if (conversion.mode == RoundModeEven) write([=](Real value) { return toInteger<T, RoundModeEven>(value * factor); });
    else write([=](Real value) { return toInteger<T, RoundModeAway>(value * factor); });
}

/// Writes pixels of row y, from pixel x on.
template <class T, class Real>
void writeRow(const Channel<T>& to, ptrdiff_t y, ptrdiff_t x, ptrdiff_t count, const Real* values, Conversion conversion)
{
    expectRowsBelow(to, y, x, count);
    writeElements(&to.at(x, y), to.pitch, count, values, conversion);
}

}  // namespace qrai::proximity
