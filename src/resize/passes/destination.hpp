/// The destination of every engine: it is made in strips, a row of one at a time, whose samples lie side by side.
#pragma once

#include "resize/axis.hpp"
#include "resize/plane.hpp"

namespace qrai::resize {

/// Cuts the columns into strips of at most so many samples, and calls use(strip) for each as long as it returns true. Returns the
/// first column of the strip that ended it.
template <class Use> int forStripsWhile(Range columns, int channels, int mostSamples, Use use)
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

/// The same for all strips.
template <class Use> void forEachStrip(Range columns, int channels, int mostSamples, Use use)
{
    forStripsWhile(columns, channels, mostSamples, [&](Range strip) {
        use(strip);
        return true;
    });
}

/// Stores bytes side by side. vectorAt(first) makes a vector of them, and each is asked for so many bytes ahead.
template <class VectorAt> QRAI_INLINE void storeBytes(uint8_t* samples, int count, ptrdiff_t ahead, VectorAt vectorAt)
{
    int done = 0;
    for (; done + vectorBytes <= count; done += vectorBytes) {
        prefetch(samples + done, ahead);
        store(samples + done, vectorAt(done));
    }
    prefetch(samples + done, ahead);
    if (done < count) store(samples + done, vectorAt(done), count - done);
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

}  // namespace qrai::resize
