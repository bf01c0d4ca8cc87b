/// The nearest-neighbour resize, strip by strip.
#include "resize/nearest.hpp"

#include "resize/passes/destination.hpp"

namespace qrai::resize {
namespace {

/// The definition. The offsets are those of the pixels in the row.
template <class T> [[gnu::noinline]] void copyOneByOne(Sampling sampling, T* samples, const T* row, const ptrdiff_t* offsets, int width)
{
    // The samples are written side by side, while those of the source are found through
    // sampling.offset and needn't be neighbours.
    withChannels(sampling, [=](auto channels) {
        for (ptrdiff_t x = 0; x < width; ++x) {
            const T* const pixel = row + offsets[x];
            unrolled<channels>([&](int channel) { samples[x * channels + channel] = pixel[sampling.offset(0, channel)]; });
        }
    });
}

constexpr int mostPixels = 1024, mostBytes = Destination<uint8_t>::mostSamples;  // of a strip

/// The same for strips in which every sixteen bytes come from a window of thirty-two.
class Picks {
public:
    /// Returns whether they do, and whether the windows fit into the pixels that may be read.
    bool prepare(Sampling sampling, int sampleBytes, const ptrdiff_t* offsets, int width, Extent readable)
    {
        const int pixelBytes = sampling.channels * sampleBytes;
        bytes = width * pixelBytes;
        const ptrdiff_t firstStart = sampling.offset(readable.first) * sampleBytes;
        // The last byte at which a window of 32 can start and still end inside the readable
        // pixels: if they span 100 bytes from 0, it is 68. If they span fewer than 32, no window
        // fits.
        const ptrdiff_t lastStart = firstStart + sampling.span(readable.size()) * sampleBytes - 32;
        if (!picksFast || bytes < 16 || lastStart < firstStart) return false;

        ptrdiff_t inPixel[4 * sizeof(double)];
        for (int byte = 0; byte < pixelBytes; ++byte)
            inPixel[byte] = sampling.offset(0, byte / sampleBytes) * sampleBytes + byte % sampleBytes;
        for (int g = 0; 16 * g < bytes; ++g) {
            ptrdiff_t sources[16];
            // A group can begin inside a pixel: with three bytes to a pixel, group 1 begins at
            // byte 16, which is byte 1 of pixel 5.
            int x = firstByteOf(g) / pixelBytes, byte = firstByteOf(g) % pixelBytes;
            for (ptrdiff_t& source : sources) {
                source = offsets[x] * sampleBytes + inPixel[byte];
                if (++byte < pixelBytes) continue;
                byte = 0;
                ++x;
            }
            const auto [first, last] = std::ranges::minmax(sources);
            // One group that is spread too wide rules out the whole strip.
            if (last - first >= 32) return false;
            // Near the end the window moves back, so as not to read past the pixels. With
            // lastStart 68 and first 75 it starts at 68, and source byte 90 gets place 22. Places
            // thus stay within 0 to 31.
            starts[g] = std::min(first, lastStart);
            for (int i = 0; i < 16; ++i) places[g][i] = static_cast<uint8_t>(sources[i] - starts[g]);
        }
        return true;
    }

    /// The rows that come next lie so many bytes ahead.
    [[gnu::noinline]] void copy(void* samples, const void* row, ptrdiff_t samplesAhead, ptrdiff_t rowAhead) const
    {
        const auto copyGroup = [&](ptrdiff_t g, uint8_t* to) {
            // A place gives 0 once its highest bit is set: those of the upper half by the sum, the others by the difference.
            const uint8_t* const window = static_cast<const uint8_t*>(row) + starts[g];
            // Place 5 becomes 117, which picks byte 5 of the lower half, and 245, which gives 0.
            // Place 20 becomes 132, which gives 0, and 4, which picks byte 20 of the window.
            store(to, pick(load<SixteenBytes>(window), places[g] + 112) | pick(load<SixteenBytes>(window + 16), places[g] - 16));
            if (g % 2) return;
            prefetch(window, rowAhead);
            prefetch(to, samplesAhead);
        };
        const int last = (bytes - 1) / 16;
#pragma GCC unroll 2
        for (ptrdiff_t g = 0; g < last; ++g) copyGroup(g, static_cast<uint8_t*>(samples) + 16 * g);
        // With 40 bytes, groups 0 and 1 fill bytes 0 to 31 and the last one 24 to 39, so nothing
        // is written behind the strip.
        copyGroup(last, static_cast<uint8_t*>(samples) + firstByteOf(last));
    }

private:
    /// The last group overlaps the one before.
    int firstByteOf(int group) const { return std::min(16 * group, bytes - 16); }

    // Set by prepare(); copy() may run only after that has returned true.
    int bytes;
    ptrdiff_t starts[mostBytes / 16];
    SixteenBytes places[mostBytes / 16];
};

}  // namespace

template <class T>
void copyNearest(Sampling sampling, Image<T> image, Image<const T> src, const AnyColumns& columns, const Axis<float>& rows)
{
    const Destination<T> dst(sampling, image);
    // The second limit keeps a strip within the entries of offsets.
    forEachStrip({0, columns.count}, sampling.channels, std::min(dst.mostSamples, mostPixels * sampling.channels), [&](Range strip) {
        ptrdiff_t offsets[mostPixels];
        for (int x = 0; x < strip.size(); ++x) offsets[x] = sampling.offset(columns.pixelOf(strip.begin + x));
        Picks picks;
        const bool isPicked = picks.prepare(sampling, sizeof(T), offsets, strip.size(), columns.readable);

        for (int y = 0; y < rows.count; ++y)
            dst.write(strip, y, [&](T* samples, int count) {
                // The row needed two rows later sets how far ahead to prefetch; for the last two
                // rows that distance is zero.
                const ptrdiff_t row = nearestPixel(rows, y), later = nearestPixel(rows, y < rows.count - 2 ? y + 2 : y);
                // Where a source row repeats, the finished row above is copied: with source rows
                // 0, 0, 1, 1, rows 1 and 3 are such copies. This relies on the rows being made
                // from top to bottom.
                if (y > 0 && sampling.isDense() && row == nearestPixel(rows, y - 1))
                    std::memmove(samples, dst.at(strip.begin, y - 1), count * sizeof(T));
                else if (isPicked) picks.copy(samples, src.row(row), dst.ahead(), (later - row) * src.step);
                else copyOneByOne(sampling, samples, src.row(row), offsets, strip.size());
            });
    });
}

template <class T>
void copyNearest(Sampling sampling, Image<T> dst, Image<const T> src, const Axis<float>& columns, const Axis<float>& rows)
{
    if (columns.count < 1) return;
    // This has a name because AnyColumns only refers to it, and it must live until the call
    // returns.
    const auto pixelOf = [&](int x) { return nearestPixel(columns, x); };
    copyNearest(sampling, dst, src, AnyColumns{columns.count, pixelOf, columns.readable()}, rows);
}

template void copyNearest(Sampling, Image<uint8_t>, Image<const uint8_t>, const AnyColumns&, const Axis<float>&);
#define INSTANTIATE(T) template void copyNearest(Sampling, Image<T>, Image<const T>, const Axis<float>&, const Axis<float>&);
INSTANTIATE(uint8_t)
INSTANTIATE(uint16_t)
INSTANTIATE(uint32_t)
INSTANTIATE(uint64_t)

}  // namespace qrai::resize
