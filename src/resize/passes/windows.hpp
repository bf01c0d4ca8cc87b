/// Sums along rows in vectors whose lanes are samples of the destination. A group of floatLanes samples takes its taps from a
/// window of the source row that one or two vectors hold; the window of the next tap lies one pixel further on.
#pragma once

#include "resize/axis.hpp"
#include "resize/passes/vectors.hpp"
#include "resize/plane.hpp"

namespace qrai::resize {

/// Where each lane of a group finds its sample.
template <class T, bool isWide> struct Group {
    /// The narrow window of bytes holds the next tap too.
    static constexpr int tapsInWindow = sizeof(T) == 1 && !isWide ? 2 : 1;

    ptrdiff_t number;
    ptrdiff_t start, pixelBytes;  // of the first window in its row, and from there to the next
    Ints words;                   // of the window, as they have to be permuted to bring the samples into reach of pick()
    Bytes places[tapsInWindow];   // of the samples after that
    const Floats* weights;

    /// Calls use(t, tap) for the taps in order. tap(row) is a vector of floats, or of integers of their size.
    template <class Count, class Use> QRAI_INLINE void forEachTap(Count taps, Use use) const
    {
        for (int first = 0; first < taps; first += tapsInWindow)
            unrolled<tapsInWindow>([&](int next) { use(first + next, [&](const T* row) { return tap(row, first, next); }); });
    }

    QRAI_INLINE auto left(const T* row) const { return tap(row, 0, 0); }
    QRAI_INLINE auto right(const T* row) const { return tapsInWindow == 2 ? tap(row, 0, tapsInWindow - 1) : tap(row, 1, 0); }

    /// Of bytes: the left tap in the lower half of each lane, and the right one in the upper half.
    QRAI_INLINE Ints both(const T* row) const
    {
        static_assert(sizeof(T) == 1);
        if constexpr (isWide) return left(row) | right(row) << 16;
        else return Ints(pick(Bytes(window(row, 0)), Bytes((Ints(places[0]) & 0xFFFF) | Ints(places[1]) << 16)));
    }

    QRAI_INLINE void prefetchIn(const T* row) const
    {
        unrolled<cacheLinesOf(isWide ? 2 * vectorBytes : vectorBytes)>([&](int i) { prefetch(row, start + cacheLine * i); });
    }

private:
    QRAI_INLINE Ints window(const T* row, int first) const
    {
        const T* const samples = moveBytes(row, start + first * pixelBytes);
        const Ints lower = load<Ints>(samples);
        return isWide ? permute(lower, load<Ints>(samples + nativeLanes<T>), words) : permute(lower, words);
    }

    QRAI_INLINE auto tap(const T* row, int first, int next) const
    {
        const Ints held = window(row, first);
        if constexpr (std::is_floating_point_v<T>) return Floats(held);
        else return Ints(pick(Bytes(held), places[next])) >> (std::is_signed_v<T> ? 16 : 0);
    }
};

/// The columns' axis of a strip, laid out for its groups.
class Windows {
public:
    static constexpr int mostSamples = 768, mostWeights = 3072;

    /// Whether the processor permutes wide vectors. Nothing uses windows where it doesn't.
    static constexpr bool areFast = vectorBytes >= 32;

    /// Returns whether the taps of each group fit into its windows, and the windows into what may be read.
    template <class T> bool prepare(const Axis<float>& axis, Sampling sampling, Range strip)
    {
        return prepare(axis, sampling, strip, sizeof(T), std::is_signed_v<T>);
    }

    int groups() const { return groupCount; }
    int taps() const { return tapCount; }

    template <class T, class Use> QRAI_INLINE void forEachGroup(Use use) const
    {
        if (areWide) forEachGroup<T, true>(use);
        else forEachGroup<T, false>(use);
    }

private:
    static constexpr int mostGroups = mostSamples / floatLanes;

    bool prepare(const Axis<float>& axis, Sampling sampling, Range strip, int sampleBytes, bool isSigned);
    bool findSamples(const Axis<float>& axis, Sampling sampling, Range strip, int sampleBytes, Ints* offsets);
    bool placeWindows(const Ints* offsets, Extent readableBytes, int sampleBytes, bool isSigned);

    template <class T, bool isWide, class Use> QRAI_INLINE void forEachGroup(Use use) const
    {
        const ptrdiff_t count = groupCount, stride = pixelBytes, each = weightCount;
        const Ints toNextPixel = broadcast<Ints>(pixelBytes);
        for (ptrdiff_t g = 0; g < count; ++g) {
            Group<T, isWide> group{g, starts[g], stride, words[g], {places[g]}, weights + g * each};
            if constexpr (Group<T, isWide>::tapsInWindow == 2) group.places[1] = Bytes(Ints(places[g]) + toNextPixel);
            use(group);
        }
    }

    int groupCount, tapCount, weightCount, pixelBytes;
    bool areWide;                  // whether a window is two vectors
    ptrdiff_t firsts[mostGroups];  // the byte of the row at which the first sample of each group lies
    ptrdiff_t starts[mostGroups];
    Ints words[mostGroups];
    Bytes places[mostGroups];
    Floats weights[mostWeights / floatLanes];
};

}  // namespace qrai::resize
