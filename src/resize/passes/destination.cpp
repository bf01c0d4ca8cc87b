/// Samples on their way into pixels with gaps.
#include "resize/passes/destination.hpp"

namespace qrai::resize {

constexpr uint8_t nowhere = 128;  // a place from which pick() takes nothing

Scatter::Scatter(Sampling sampling, int sampleBytes) : sampling(sampling), sampleBytes(sampleBytes)
{
    if (sampling.isDense()) return;
    // Bytes that the loops don't reach, such as those of gaps, keep this mark.
    places += nowhere;
    uint8_t from = 0;
    // With three one-byte channels at the front of four-byte pixels, the places are 0 1 2, a gap,
    // 3 4 5, a gap, and so on up to 11.
    for (int pixel = 0; pixel < 16 / (sampling.pixelStride * sampleBytes); ++pixel)
        for (int channel = 0; channel < sampling.channels; ++channel)
            for (int byte = 0; byte < sampleBytes; ++byte) places[sampling.offset(pixel, channel) * sampleBytes + byte] = from++;
}

void Scatter::operator()(void* pixels, const void* samples, int count, ptrdiff_t ahead) const
{
    auto* to = static_cast<uint8_t*>(pixels);
    auto* from = static_cast<const uint8_t*>(samples);
    const int pixelBytes = sampling.pixelStride * sampleBytes, packedBytes = sampling.channels * sampleBytes;
    for (int byte = 0; byte < count * pixelBytes; byte += cacheLine) prefetch(to + byte, ahead);
    // Pixels must fill 16 bytes exactly: those of 6 bytes would leave 4 over, and go to the plain
    // loop.
    if (const int together = 16 / pixelBytes; picksFast && together * pixelBytes == 16) {
        // The last pixel is left to the plain loop: its gap may lie outside the image.
        const SixteenBytes sources = places;
        // Gaps are written back as they were loaded. With 4 pixels together, a count of 9 leaves 1
        // to the plain loop, and a count of 8 leaves 4.
        for (; count > together; count -= together, to += 16, from += together * packedBytes)
            store(to, sources < nowhere ? pick(load<SixteenBytes>(from), sources) : load<SixteenBytes>(to));
    }
    for (int channel = 0; channel < sampling.channels; ++channel) {
        const ptrdiff_t place = sampling.offset(0, channel) * sampleBytes, source = channel * sampleBytes;
        // Tries sizes of 1, 2, 4 and 8 bytes, so that the matching copy has a size fixed at
        // compile time.
        unrolled<4>([&](auto power) {
            if (constexpr int bytes = 1 << power; bytes == sampleBytes)
                for (int pixel = 0; pixel < count; ++pixel)
                    std::memcpy(to + pixel * pixelBytes + place, from + pixel * packedBytes + source, bytes);
        });
    }
}

}  // namespace qrai::resize
