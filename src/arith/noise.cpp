/// Additive noise that a caller can repeat: the same seed, size and layout give the same noise.
#include <qrai/arith/noise.h>

#include "core/entry.hpp"
#include "core/rounding.hpp"

#include <cmath>

namespace qrai {
namespace {

/// A subtract-with-borrow sequence of 32-bit words, added word by word to a linear congruential one.
class Generator {
public:
    explicit Generator(uint32_t seed) : newest(seed), middle(congruential(newest)), oldest(congruential(middle)) {}

    int32_t next()
    {
        uint32_t word = middle - oldest - borrow;
        borrow = word >> 31;
        if (borrow) word -= 18;
        oldest = middle;
        middle = newest;
        newest = word;
        other = congruential(other);
        return static_cast<int32_t>(newest + other);
    }

    uint32_t nextSeed() const { return newest; }

private:
    static uint32_t congruential(uint32_t word) { return 69069 * word + 1013904243; }

    uint32_t newest, middle, oldest;
    uint32_t borrow = 1;
    uint32_t other = 1131199209;
};

/// Noise is made for so many pixels at a time.
constexpr int pixelsAtOnce = 128, mostSamples = pixelsAtOnce * C4.elements;

/// Numbers between two bounds.
class Uniform {
public:
    Uniform(double low, double high) : scale((high - low) * 0x1.0000000000007p-32), centre((high + low) * 0.5) {}

    void draw(Generator& random, double* noise, int count) const
    {
        for (int i = 0; i < count; ++i) noise[i] = random.next() * scale + centre;
    }

private:
    double scale, centre;
};

/// Normal deviates, made in pairs by the polar method: of points in a square, those within the unit circle are taken.
class Gauss {
public:
    Gauss(double mean, double deviation) : mean(mean), deviation(deviation) {}

    /// No more pairs are made than needed; the second of the last one may be left for the next call. There is room for it
    /// behind the others.
    void draw(Generator& random, double* noise, int count)
    {
        const int old = hasSpare;
        if (hasSpare) noise[0] = spare;
        drawPairs(random, noise + old, (count - old + 1) / 2);
        hasSpare = (count - old) % 2;
        if (hasSpare) spare = noise[count];
    }

private:
    /// Step by step for all pairs: no branch depends on a random number, and none waits for another.
    void drawPairs(Generator& random, double* noise, int pairs) const
    {
        constexpr double unit = 0x1.ffffffffffd09p-32;
        double x[mostSamples / 2], y[mostSamples / 2], squares[mostSamples / 2], logarithms[mostSamples / 2];
        assert(pairs <= mostSamples / 2);
        for (int i = 0; i < pairs; i += (squares[i] < 1) & (squares[i] > 0)) {
            x[i] = random.next() * unit;
            y[i] = random.next() * unit;
            squares[i] = x[i] * x[i] + y[i] * y[i];
        }
        for (int i = 0; i < pairs; ++i) logarithms[i] = std::log(squares[i]);
        for (int i = 0; i < pairs; ++i) {
            const double factor = std::sqrt(logarithms[i] * -2 / squares[i]);
            noise[2 * i] = x[i] * deviation * factor + mean;
            noise[2 * i + 1] = y[i] * deviation * factor + mean;
        }
    }

    double mean, deviation;
    double spare = 0;
    bool hasSpare = false;
};

template <class T> T plus(T sample, double noise)
{
    if constexpr (std::is_floating_point_v<T>) return static_cast<T>(sample + noise);
    else return saturate<T>(sample + truncate(noise));
}

/// Alpha samples draw no numbers, so that AC4 and C3 images of the same colours get the same noise.
template <class T> void addToPixels(Layout layout, T* samples, const double* noise, int pixels)
{
    if (layout == AC4) {
        for (int x = 0; x < pixels; ++x, samples += AC4.elements, noise += AC4.processed)
            for (int c = 0; c < AC4.processed; ++c) samples[c] = plus(samples[c], noise[c]);
    } else {
        for (int i = 0; i < pixels * layout.elements; ++i) samples[i] = plus(samples[i], noise[i]);
    }
}

template <class Noise, class T> StatusCode addNoise(Layout layout, Image<T> image, RoiSize roi, Noise noise, uint32_t* pSeed)
{
    if (StatusCode bad =
            firstOf(onlyIf(checksSizeFirst(layout), badSize(roi.width)), nullPointer(image, pSeed), badSize(roi), badStep(image)))
        return bad;
    Generator random(*pSeed);
    double numbers[mostSamples + 1];
    for (ptrdiff_t y = 0; y < roi.height; ++y)
        for (int x = 0, pixels; x < roi.width; x += pixels) {
            pixels = std::min(pixelsAtOnce, roi.width - x);
            noise.draw(random, numbers, pixels * layout.processed);
            addToPixels(layout, image.row(y) + layout.rowLength(x), numbers, pixels);
        }
    *pSeed = random.nextSeed();
    return StatusOk;
}

}  // namespace
}  // namespace qrai

using namespace qrai;

#define NOISE(tag, layout) \
    QRAI_ENTRY qraiAddRandUniform_Direct_##tag##_##layout##IR(t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize, t_##tag low, \
                                                              t_##tag high, uint32_t* pSeed) \
    { \
        return addNoise<Uniform, t_##tag>(layout, {pSrcDst, srcDstStep}, roiSize, {double(low), double(high)}, pSeed); \
    } \
    QRAI_ENTRY qraiAddRandGauss_Direct_##tag##_##layout##IR(t_##tag* pSrcDst, int srcDstStep, RoiSize roiSize, t_##tag mean, \
                                                            t_##tag stdDev, uint32_t* pSeed) \
    { \
        return addNoise<Gauss, t_##tag>(layout, {pSrcDst, srcDstStep}, roiSize, {double(mean), double(stdDev)}, pSeed); \
    }

C1_C3_C4_AC4(NOISE, 8u)
C1_C3_C4_AC4(NOISE, 16u)
C1_C3_C4_AC4(NOISE, 16s)
C1_C3_C4_AC4(NOISE, 32f)
