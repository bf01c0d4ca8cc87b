/// The walk over the rows of one or more images, which every element-wise function shares.
///
///     mapElements(layout, roi, dst, [](uint8_t x, uint8_t y) { return std::max(x, y); }, a, b);
///
/// The loop over a row is compiled once for each operation; everything around it once for each combination of types. So an
/// operation on C1, C3, C4 and AC4 images costs the code of one. Without the attributes noinline and noclone the compiler
/// would repeat the walk for each of them.
#pragma once

#include "core/function_ref.hpp"
#include "core/image.hpp"

#include <algorithm>
#include <bit>
#include <cstring>
#include <type_traits>

namespace qrai {

/// Computes the elements [0, count) of dst from the same elements of the sources.
template <class Dst, class... Src>
using RowFunction = std::type_identity_t<FunctionRef<void(ptrdiff_t count, Dst* dst, const Src*... src)>>;

/// std::memmove of a few bytes, which the compiler would make a call of. Rows overlap where a step is shorter than they are.
template <int bytes> void moveFew(void* to, const void* from)
{
    // The longest word that fits, then the rest.
    constexpr int head = std::bit_floor(unsigned{bytes});
    char word[head];
    std::memcpy(word, from, head);
    if constexpr (head < bytes) moveFew<bytes - head>(static_cast<char*>(to) + head, static_cast<const char*>(from) + head);
    std::memcpy(to, word, head);
}

/// Writes count four-channel pixels but for their last channels.
template <int channelBytes> void writeColours(void* dst, const void* pixels, ptrdiff_t count)
{
    constexpr int pixelBytes = 4 * channelBytes;
    auto* to = static_cast<char*>(dst);
    auto* from = static_cast<const char*>(pixels);
    if constexpr (pixelBytes <= 8) {
        // One word a pixel is several times faster than three elements.
        using Pixel = std::conditional_t<pixelBytes == 4, uint32_t, uint64_t>;
        constexpr Pixel colours = static_cast<Pixel>(-1) >> (8 * channelBytes);
        for (ptrdiff_t i = 0; i < count * pixelBytes; i += pixelBytes) {
            Pixel before, now;
            std::memcpy(&before, to + i, pixelBytes);
            std::memcpy(&now, from + i, pixelBytes);
            now = (now & colours) | (before & ~colours);
            std::memcpy(to + i, &now, pixelBytes);
        }
    } else {
        for (ptrdiff_t i = 0; i < count * pixelBytes; i += pixelBytes) moveFew<3 * channelBytes>(to + i, from + i);
    }
}

/// Copies count pixels; of AC4 pixels the colours.
template <class T> void copyPixels(Layout layout, T* to, const T* from, ptrdiff_t count)
{
    if (layout.keepsAlpha()) writeColours<sizeof(T)>(to, from, count);
    else std::memmove(to, from, count * layout.elements * sizeof(T));
}

/// How many elements are worked on at a time where rows are cut into blocks. No block ends within a pixel.
inline constexpr ptrdiff_t blockLength = 1536;
inline constexpr int pixelPeriod = 24;  // suits pixels of one to four elements, and the parts of complex ones
static_assert(blockLength % pixelPeriod == 0);

/// Vectors that straddle two cache lines take up to half as long again. So the first pixels of a long row are computed apart:
/// this many elements, after which the rest begins with a line. 0 where that can't be had or doesn't pay.
template <class T> ptrdiff_t leadOf(Layout layout, const T* row, ptrdiff_t length)
{
    constexpr unsigned longRowBytes = 4096;
    if (length < ptrdiff_t{longRowBytes / sizeof(T)}) return 0;
    const unsigned toLine = (0 - reinterpret_cast<uintptr_t>(row)) % cacheLine, pixelBytes = layout.elements * sizeof(T);
    // Of three lines, one begins with a three-channel pixel.
    for (unsigned bytes = toLine; bytes < 3 * cacheLine; bytes += cacheLine)
        if (bytes % pixelBytes == 0) return bytes / sizeof(T);
    return 0;
}

/// Computes AC4 pixels whole, a block at a time, and writes their colours.
template <class Dst, class... Src>
void mapColours(Layout layout, RoiSize roi, Image<Dst> dst, RowFunction<Dst, Src...> row, Image<const Src>... src)
{
    alignas(64) Dst block[blockLength];
    const ptrdiff_t length = layout.rowLength(roi.width);
    for (ptrdiff_t y = 0; y < roi.height; ++y) {
        const ptrdiff_t lead = leadOf(layout, dst.row(y), length);
        for (ptrdiff_t x = 0, count; x < length; x += count) {
            count = x < lead ? lead : std::min(blockLength, length - x);
            row(count, block, src.row(y) + x...);
            if (layout.elements == 4) writeColours<sizeof(Dst)>(dst.row(y) + x, block, count / 4);
            else writeColours<2 * sizeof(Dst)>(dst.row(y) + x, block, count / 8);  // parts of complex pixels
        }
    }
}

/// How many elements a row has, and how many rows there are. Interleaved elements are one long row, and so are rows without
/// gaps between them.
struct Rows {
    ptrdiff_t length, count;
};
template <class... T> Rows rowsOf(Layout layout, RoiSize roi, Image<T>... image)
{
    const ptrdiff_t length = layout.rowLength(roi.width);
    const bool gapless = ((image.step == length * ptrdiff_t{sizeof(T)}) && ...);
    return gapless ? Rows{length * roi.height, 1} : Rows{length, roi.height};
}

/// Applies a row function to an image. It gets whole pixels, but not always whole rows.
template <class Dst, class... Src>
[[gnu::noinline, gnu::noclone]] void mapRows(Layout layout, RoiSize roi, Image<Dst> dst, RowFunction<Dst, Src...> row,
                                             Image<const Src>... src)
{
    if (layout.keepsAlpha()) return mapColours(layout, roi, dst, row, src...);
    const Rows rows = rowsOf(layout, roi, dst, src...);
    for (ptrdiff_t y = 0; y < rows.count; ++y) {
        const ptrdiff_t lead = leadOf(layout, dst.row(y), rows.length);
        if (lead) row(lead, dst.row(y), src.row(y)...);
        row(rows.length - lead, dst.row(y) + lead, src.row(y) + lead...);
    }
}

/// Like mapRows, but the function gets no more than a block at a time: what it reads twice is still in the nearest cache.
template <class Dst, class... Src>
void mapBlocks(Layout layout, RoiSize roi, Image<Dst> dst, RowFunction<Dst, Src...> block, Image<const Src>... src)
{
    const auto row = [&](ptrdiff_t count, Dst* d, const Src*... s) {
        for (ptrdiff_t i = 0; i < count; i += blockLength) block(std::min(blockLength, count - i), d + i, s + i...);
    };
    mapRows(layout, roi, dst, row, src...);
}

/// The loop over a row that sets each element of dst to operation(the same elements of the sources).
template <class Dst, class... Src, class Operation> auto elementwise(Operation operation)
{
    return [operation](ptrdiff_t count, Dst* d, const Src*... s) {
        const auto op = operation;  // a copy that no write to d can change: the loop wouldn't become vector code without it
        for (ptrdiff_t i = 0; i < count; ++i) d[i] = op(s[i]...);
    };
}

/// Sets each element of dst to operation(the same elements of the sources). The destination may be one of the sources.
template <class Dst, class Operation, class... Src>
void mapElements(Layout layout, RoiSize roi, Image<Dst> dst, Operation operation, Image<const Src>... src)
{
    mapRows(layout, roi, dst, elementwise<Dst, Src...>(operation), src...);
}

/// One value for each channel, repeated so that a row of pixels can be read against it element by element.
template <class T> class Channels {
public:
    static constexpr ptrdiff_t length = blockLength;

    /// The values of the channels that a function works on; alpha gets the first one, as any value does.
    [[gnu::noinline]] Channels(Layout layout, const T* values)
    {
        static_assert(std::has_single_bit(std::size_t{length / pixelPeriod}), "the elements are filled by doubling");
        for (int i = 0; i < pixelPeriod; ++i)
            elements[i] = i < layout.processed ? values[i] : i < layout.elements ? values[0] : elements[i - layout.elements];
        for (ptrdiff_t filled = pixelPeriod; filled < length; filled *= 2) std::copy_n(elements, filled, elements + filled);
    }
    const T* begin() const { return elements; }

private:
    alignas(64) T elements[length];
};

/// Applies a row function to an image and to values that belong to channels. Each array of values holds one for each
/// channel that the layout processes; the function reads them like the row of an image whose pixels are all the same.
template <class Dst, class Src, class... Value>
[[gnu::noinline]] void mapChannelRows(Layout layout, RoiSize roi, Image<Dst> dst, RowFunction<Dst, Src, Value...> row, Image<const Src> src,
                                      const Value*... values)
{
    const auto block = [row, ... table = Channels<Value>(layout, values)](ptrdiff_t count, Dst* d, const Src* s) {
        row(count, d, s, table.begin()...);
    };
    mapBlocks(layout, roi, dst, block, src);
}

/// Sets each element of dst to operation(the same element of src, the values that belong to its channel).
template <class Dst, class Operation, class Src, class... Value>
void mapChannels(Layout layout, RoiSize roi, Image<Dst> dst, Operation operation, Image<const Src> src, const Value*... values)
{
    // A single value can stay in a register.
    if (layout.elements == 1)
        return mapElements(
            layout, roi, dst, [operation, ... value = *values](Src x) { return operation(x, value...); }, src);

    mapChannelRows(layout, roi, dst, elementwise<Dst, Src, Value...>(operation), src, values...);
}

}  // namespace qrai
