/// The tables of windows.
#include "resize/passes/windows.hpp"

namespace qrai::resize {
namespace {

/// In each lane the least of the four that share sixteen bytes with it.
Ints leastOfFour(Ints v)
{
    v = lesser(v, shuffle(v, [](int i) { return i ^ 1; }));
    return lesser(v, shuffle(v, [](int i) { return i ^ 2; }));
}

}  // namespace

bool Windows::prepare(const Axis<float>& axis, Sampling sampling, Range strip, int sampleBytes, bool isSigned)
{
    groupCount = (strip.size() * sampling.channels + floatLanes - 1) / floatLanes;
    tapCount = axis.taps;
    weightCount = axis.weightCount();
    pixelBytes = sampling.pixelStride * sampleBytes;
    assert(groupCount <= mostGroups && groupCount * weightCount * floatLanes <= mostWeights);

    Ints offsets[mostGroups];
    if (!axis.source.holds(axis.tapsOf(strip)) || !findSamples(axis, sampling, strip, sampleBytes, offsets)) return false;

    const Extent readable = axis.readable();
    const ptrdiff_t first = sampling.offset(readable.first) * sampleBytes;
    const Extent readableBytes{first, first + sampling.span(readable.size()) * sampleBytes - 1};
    for (const bool tryWide : {false, true}) {
        areWide = tryWide;
        if (placeWindows(offsets, readableBytes, sampleBytes, isSigned)) return true;
    }
    return false;
}

/// Notes the weights of each lane, and how many bytes behind the first of its group its first tap lies. Lanes beyond the strip
/// repeat its last pixel. Returns false where they lie too far apart for any window.
bool Windows::findSamples(const Axis<float>& axis, Sampling sampling, Range strip, int sampleBytes, Ints* offsets)
{
    int x = strip.begin, channel = 0;
    for (int g = 0; g < groupCount; ++g) {
        ptrdiff_t inRow[floatLanes];
        for (int lane = 0; lane < floatLanes; ++lane) {
            inRow[lane] = sampling.offset(axis.firstTap(x), channel) * sampleBytes;
            const float* const own = axis.weightsOf(x);
            for (int t = 0; t < weightCount; ++t) weights[g * weightCount + t][lane] = own[t];
            if (++channel < sampling.channels) continue;
            channel = 0;
            x = std::min(x + 1, strip.end - 1);
        }
        const auto [first, last] = std::ranges::minmax(inRow);
        if (last - first >= 2 * vectorBytes) return false;
        firsts[g] = first;
        for (int lane = 0; lane < floatLanes; ++lane) offsets[g][lane] = static_cast<int>(inRow[lane] - first);
    }
    return true;
}

bool Windows::placeWindows(const Ints* offsets, Extent readableBytes, int sampleBytes, bool isSigned)
{
    const int windowBytes = areWide ? 2 * vectorBytes : vectorBytes, tapsInWindow = sampleBytes == 1 && !areWide ? 2 : 1;
    const int toLastInWindow = (tapsInWindow - 1) * pixelBytes;

    // Windows that would reach beyond the last tap of the row begin earlier.
    const auto lastStart = static_cast<ptrdiff_t>(readableBytes.last + 1 - windowBytes - (tapCount - tapsInWindow) * pixelBytes);
    if (lastStart < readableBytes.first || tapCount % tapsInWindow) return false;

    const Ints oneOfFour = spread<floatLanes>([](auto... lane) { return Ints{lane % 4 ...}; });
    for (int g = 0; g < groupCount; ++g) {
        starts[g] = std::min(firsts[g], lastStart);
        const Ints inWindow = offsets[g] + static_cast<int>(firsts[g] - starts[g]);

        // Each lane fetches the word of its own sample. For two taps, four lanes fetch sixteen neighbouring bytes together.
        words[g] = tapsInWindow == 1 ? inWindow >> 2 : (leastOfFour(inWindow) >> 2) + oneOfFour;
        const Ints place = inWindow - 4 * (words[g] - oneOfFour);
        if (bitsOf((inWindow + toLastInWindow >= windowBytes) | (place + toLastInWindow >= 16))) return false;

        // Places of 255 give zeros. Signed samples go into the upper half of their lane.
        const Ints pair = place | (place + 1) << 8;
        places[g] = Bytes(sampleBytes == 1 ? place | ~0xFF : isSigned ? pair << 16 | 0xFFFF : pair | ~0xFFFF);
    }
    return true;
}

}  // namespace qrai::resize
