/// The fast form of sampling, for positions whose taps all lie in the image. It knows no rule for edges.
///
/// locate() finds the taps and the weights of a block's pixels, whatever their type; blend() reads one plane's taps and sums
/// them. Each lane is a pixel and evaluates the formulas of kernels.hpp as the plain form does, which gives the same bits.
#pragma once

#include "warp/kernels.hpp"
#include "warp/planes.hpp"
#include "warp/positions.hpp"

namespace qrai::warp {

using Doubles = Vector<double>;
using Words = Vector<uint64_t>;
inline constexpr int lanes = lanesIn<Doubles>;
static_assert(blockPixels % lanes == 0, "the last vector of a block is computed whole");

struct alignas(64) Cells {
    static constexpr int mostWeights = 7;
    using Table = double[mostWeights][blockPixels];

    int64_t offset[blockPixels];  // of the first tap from the plane's origin, in bytes
    Table across, down;
};

// ---------------------------------------------------------------------------------------------------------------------
// Taps and weights
// ---------------------------------------------------------------------------------------------------------------------

QRAI_INLINE Words liesIn(const Box& box, Doubles x, Doubles y)
{
    return Words((x >= box.left) & (x <= box.right) & (y >= box.top) & (y <= box.bottom));
}

/// Those of the first count positions that lie in the box.
PixelSet within(Box box, const Positions& positions, int count);

/// Positions outside the source become those on its nearest edge, and NaNs the first column or row.
Positions movedInto(RoiSize source, const Positions& positions);

/// The positions for which blend() reads only the image, if it reads so many pixels across and down from the first tap.
inline Box innerPositions(RoiSize image, int before, RoiSize read)
{
    return boxOf({before, before, image.width - read.width + 1, image.height - read.height + 1});
}

/// Turns the fractions in the first row of a table into weights.
template <class Kernel> void weigh(const Kernel kernel, Cells::Table& table, int count)
{
    static_assert(weightCount<Kernel> <= Cells::mostWeights);
    for (int i = 0; i < count; i += lanes) {
        const auto weights = kernel.weights(load<Doubles>(table[0] + i));
        unrolled<weightCount<Kernel>>([&](int k) { store(table[k] + i, weights[k]); });
    }
}

/// Returns which positions lie in the inner box. The others get the first taps of the image: they are blended too, to no purpose.
template <class Kernel>
PixelSet locate(const Kernel& kernel, const SourcePlanes& src, Box inner, const Positions& positions, int count, Cells& cells)
{
    constexpr int weights = weightCount<Kernel>;
    constexpr double noFraction = 0x1.8p52;  // a sum with it has its whole number in the lowest bits
    const double step = static_cast<double>(src.step), pixelBytes = src.format.pixelBytes();
    PixelSet found = 0;
    for (int i = 0; i < count; i += lanes) {
        const Doubles x = load<Doubles>(positions.x + i), y = load<Doubles>(positions.y + i);
        const Words inside = liesIn(inner, x, y);
        found |= bitsOf(inside) << i;

        const Doubles column = Kernel::cell(x) - Kernel::before, row = Kernel::cell(y) - Kernel::before;
        const Words offset = Words(row * step + (column * pixelBytes + noFraction)) - std::bit_cast<uint64_t>(noFraction);
        store(cells.offset + i, offset & inside);
        if constexpr (weights > 0) {
            store(cells.across[0] + i, Kernel::fraction(x, column));
            store(cells.down[0] + i, Kernel::fraction(y, row));
        }
    }

    // A single weight is the fraction itself. More get loops of their own: in the one above they would end a chain of operations
    // too long for the processor to overlap with the next.
    if constexpr (weights > 1) {
        weigh(kernel, cells.across, count);
        weigh(kernel, cells.down, count);
    }
    return found & lowestBits(count);
}

// ---------------------------------------------------------------------------------------------------------------------
// Pixels
// ---------------------------------------------------------------------------------------------------------------------

/// Taps are read in words of eight bytes: so many for a row of them, which reach over so many pixels.
constexpr int wordsFor(int taps, int pixelBytes) { return (taps * pixelBytes + 7) / 8; }
constexpr int reachOf(int taps, int pixelBytes) { return (8 * wordsFor(taps, pixelBytes) + pixelBytes - 1) / pixelBytes; }

/// A word from each offset. Ordinary loads are faster than the instructions that gather.
QRAI_INLINE Words gather(const char* origin, const int64_t* offsets)
{
    return spread<lanes>([&](auto... i) { return Words{load<uint64_t>(origin + offsets[i])...}; });
}

/// Asks for the rows just above and below the taps of a vector, which the next rows of the destination are likely to need. The
/// processor can't foresee a slanted path, and images that don't fit its caches would take three times as long.
template <int pixelBytes> QRAI_INLINE void prefetchAround(Image<const char> plane, int taps, const int64_t* offsets)
{
    constexpr int pixelsPerLine = 48 / pixelBytes;  // of the caches' 64 bytes, with some room for reductions
    for (int i = 0; i < lanes; i += pixelsPerLine)
        for (const int row : {-2, taps + 1}) prefetch(plane.data, static_cast<ptrdiff_t>(offsets[i] + row * int64_t{plane.step}));
}

/// The element that starts at a byte of each word.
template <class T> QRAI_INLINE Doubles elementAt(Words words, int byte)
{
    if constexpr (std::is_same_v<T, double>) {
        return Doubles(words);
    } else if constexpr (std::is_same_v<T, float>) {
        const auto floats = asLanesOf<float>(words);
        return convertLanes<double>(byte == 0 ? shuffle<lanes>(floats, [](int i) { return 2 * i; })
                                              : shuffle<lanes>(floats, [](int i) { return 2 * i + 1; }));
    } else {
        // The element's bits stay where they are, and become those of the fraction of a double that are worth 1, 2, 4 and so
        // on. Signed elements are counted from their lowest value.
        constexpr int fractionBits = 52, elementBits = CHAR_BIT * sizeof(T);
        constexpr uint64_t sign = -int64_t{lowest<T>};
        int bit = CHAR_BIT * byte;
        if (bit + elementBits > fractionBits) {
            words >>= 32;
            bit -= 32;
        }
        const double leading = static_cast<double>(int64_t{1} << (fractionBits - bit));
        return Doubles((words & lowestBits(elementBits) << bit) ^ (std::bit_cast<uint64_t>(leading) | sign << bit)) - (leading + sign);
    }
}

/// The lanes as doubles or floats, or as the int32_t that have to hold them: truncated, or rounded with ties to even.
template <class T, int roundMode> QRAI_INLINE auto narrowed(Doubles values)
{
    static_assert(roundMode != RoundModeAway);
    if constexpr (std::is_floating_point_v<T>) return convertLanes<T>(values);
    else return roundMode == RoundModeEven ? roundToInts(values) : convertLanes<int32_t>(values);
}

/// Writes the pixels of a vector for each channel. Integers are saturated.
template <class T, int roundMode, int channels> QRAI_INLINE void storePixels(char* to, const Doubles (&values)[channels])
{
    const auto channel = [&](int c) { return narrowed<T, roundMode>(values[std::min(c, channels - 1)]); };
    constexpr auto place = [](int i) { return i < channels * lanes ? i % channels * lanes + i / channels : -1; };
    const auto write = [=](auto elements) { std::memcpy(to, &elements, channels * lanes * sizeof(T)); };

    if constexpr (sizeof(T) == 1) {
        write(shuffle(narrowToBytes(channel(0), channel(1), channel(2), channel(3)), place));
    } else if constexpr (sizeof(T) == 2) {
        write(shuffle(narrow<T>(join(channel(0), channel(1)), join(channel(2), channel(3))), place));
    } else if constexpr (channels == 1) {
        write(channel(0));
    } else if constexpr (sizeof(T) == 8) {
        unrolled<channels * lanes>([&](int i) { store(to + i * sizeof(T), values[i % channels][i / channels]); });
    } else {
        const auto front = join(channel(0), channel(1)), back = join(channel(2), channel(3));
        store(to, shuffle(front, back, place));
        store(to + sizeof front, shuffle<(channels - 2) * lanes>(front, back, [](int i) { return decltype(place){}(2 * lanes + i); }));
    }
}

/// The taps of a vector of pixels.
template <class T, int channels, int taps> class Window {
public:
    static constexpr int pixelBytes = channels * sizeof(T);

    QRAI_INLINE Window(Image<const char> plane, const int64_t* offsets)
    {
        for (int row = 0; row < taps; ++row)
            for (int word = 0; word < wordsInRow; ++word) words[row][word] = gather(plane.row(row) + 8 * word, offsets);
    }

    template <class Sum, int roundMode, class Array> QRAI_INLINE void blend(const Array& across, const Array& down, char* pixels) const
    {
        Doubles values[channels];
        unrolled<channels>([&](int channel) {
            const auto tap = [&](int row, int column) {
                const int byte = column * pixelBytes + channel * sizeof(T);
                return elementAt<T>(words[row][byte / 8], byte % 8);
            };
            values[channel] = Sum::template of<T>(tap, across, down);
        });
        storePixels<T, roundMode>(pixels, values);
    }

private:
    static constexpr int wordsInRow = wordsFor(taps, pixelBytes);
    Words words[taps][wordsInRow];
};

/// Those of the vector that begins with a pixel, from a table with a row for each weight.
template <int weights, class Table> QRAI_INLINE std::array<Doubles, weights> weightsAt(const Table& table, int pixel)
{
    return spread<weights>([&](auto... k) { return std::array{load<Doubles>(table[k] + pixel)...}; });
}

/// Writes the pixels of count cells, and of those that fill their last vector.
using Blend = void (*)(Image<const char> plane, const Cells& cells, int count, char* pixels);

template <class T, int channels, int taps, int weights, class Sum, int roundMode = RoundModeZero>
[[gnu::flatten]] void blend(Image<const char> plane, const Cells& cells, int count, char* pixels)
{
    constexpr int pixelBytes = channels * sizeof(T);
    for (int i = 0; i < count; i += lanes) {
        prefetchAround<pixelBytes>(plane, taps, cells.offset + i);
        const Window<T, channels, taps> window(plane, cells.offset + i);
        window.template blend<Sum, roundMode>(weightsAt<weights>(cells.across, i), weightsAt<weights>(cells.down, i),
                                              pixels + i * pixelBytes);
    }
}

/// What takes the place of a blend where a pixel has a single tap.
template <int pixelBytes> void copyTaps(Image<const char> plane, const Cells& cells, int count, char* pixels)
{
    for (int i = 0; i < count; i += lanes) {
        prefetchAround<pixelBytes>(plane, 1, cells.offset + i);
        unrolled<lanes>([&](int k) { std::memcpy(pixels + (i + k) * pixelBytes, plane.data + cells.offset[i + k], pixelBytes); });
    }
}

/// Blends one plane, and writes the chosen pixels of a block.
void writePlane(Blend blend, Image<const char> taps, const Cells& cells, PixelSet chosen, const Format& format, char* block);

/// The same for every plane of the block that starts at (x, y).
void writeCells(Blend blend, const SourcePlanes& src, const Cells& cells, PixelSet chosen, const DestinationPlanes& dst, int64_t x,
                int64_t y);

}  // namespace qrai::warp
