/// The last step of every engine: a row of a strip, whose samples lie side by side, goes into the destination.
#pragma once

#include "resize/resample.hpp"

namespace qrai::resize {

using Doubles = Vector<double>;
using Floats = Vector<float>;
using Ints = Vector<int32_t>;
using Bytes = Vector<uint8_t>;

inline constexpr int doubleLanes = nativeLanes<double>, floatLanes = nativeLanes<float>;

/// The lower (0) or the upper (1) half of Floats or Ints.
template <int half, class V> QRAI_INLINE Doubles doublesOf(V v) { return convertLanes<double>(halfOf<half>(v)); }

/// A weight in every lane.
QRAI_INLINE Doubles widened(float weight) { return convertLanes<double>(broadcast<Vector<float, doubleLanes>>(weight)); }
QRAI_INLINE Doubles widened(double weight) { return broadcast<Doubles>(weight); }

/// A line holds a double for each sample of a strip's row, and is padded to an even number of vectors.
constexpr int vectorsInLine(int samples) { return (samples + floatLanes - 1) / floatLanes * 2; }

/// Cuts the columns into strips of at most so many samples, and calls use(strip) for each as long as it returns true. Returns the
/// first column of the strip that ended it.
template <class Use> int forEachStrip(Range columns, int channels, int mostSamples, Use use)
{
    // Rows are stored fastest in whole vectors of bytes.
    const int unit = channels == 3 ? vectorBytes : vectorBytes / channels, most = mostSamples / channels;
    const int width = most < unit ? most : most / unit * unit;
    while (columns.size() > 0) {
        const Range strip{columns.begin, columns.begin + std::min(width, columns.size())};
        if (!use(strip)) break;
        columns.begin = strip.end;
    }
    return columns.begin;
}

/// Moves samples that lie side by side to their places in pixels with gaps.
class Scatter {
public:
    Scatter(Sampling sampling, int sampleBytes);

    /// Sixteen bytes behind the samples have to be readable. The pixels that come next lie so many bytes ahead.
    void operator()(void* pixels, const void* samples, int count, ptrdiff_t ahead) const;

private:
    Sampling sampling;
    int sampleBytes;
    SixteenBytes places{};  // where each of sixteen bytes of pixels comes from, for pick()
};

template <class T> class Destination {
public:
    static constexpr int mostSamples = 3072 / sizeof(T);  // of a strip

    Destination(Sampling sampling, Image<T> image) : sampling(sampling), image(image), scatter(sampling, sizeof(T)) {}

    T* at(int x, int y) const { return image.row(y) + sampling.offset(x); }

    /// Has fill(samples, count) make the samples of the strip in row y.
    template <class Fill> QRAI_INLINE void write(Range strip, int y, Fill fill) const
    {
        const int count = strip.size() * sampling.channels;
        assert(count <= mostSamples);
        T apart[mostSamples + sizeof(SixteenBytes)];
        fill(sampling.isDense() ? at(strip.begin, y) : apart, count);
        if (!sampling.isDense()) scatter(at(strip.begin, y), apart, strip.size(), rowsAhead * image.step);
    }

    /// The processor doesn't foresee that a strip goes on in the next rows. This is how far ahead of a store, in bytes, the
    /// destination is asked for.
    ptrdiff_t ahead() const { return sampling.isDense() ? rowsAhead * image.step : 0; }

private:
    static constexpr int rowsAhead = 2;

    Sampling sampling;
    Image<T> image;
    Scatter scatter;
};

/// Stores a line as row y of the strip.
template <class T> void storeLine(const Destination<T>& dst, Range strip, int y, const Doubles* line, StoreRule rule);

/// Stores the weighted sum of the lines that belong to the taps of row y.
template <class T> void blendLines(const Resampling<T>& job, const Destination<T>& dst, Range strip, int y, const Doubles* const* lines);

}  // namespace qrai::resize
