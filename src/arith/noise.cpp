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

/// Numbers between two bounds.
class Uniform {
public:
    Uniform(double low, double high) : scale((high - low) * 0x1.0000000000007p-32), centre((high + low) * 0.5) {}

    double next(Generator& random) { return random.next() * scale + centre; }

private:
    double scale, centre;
};

/// Normal deviates, made in pairs by the polar method. The second of a pair goes to the next sample.
class Gauss {
public:
    Gauss(double mean, double deviation) : mean(mean), deviation(deviation) {}

    double next(Generator& random)
    {
        if (pending) {
            pending = false;
            return second * deviation * factor + mean;
        }
        constexpr double unit = 0x1.ffffffffffd09p-32;
        double first, square;
        do {
            first = random.next() * unit;
            second = random.next() * unit;
            square = first * first + second * second;
        } while (square >= 1 || square == 0);
        factor = std::sqrt(std::log(square) * -2 / square);
        pending = true;
        return first * deviation * factor + mean;
    }

private:
    double mean, deviation;
    double second = 0, factor = 0;
    bool pending = false;
};

template <class T> T plus(T sample, double noise)
{
    if constexpr (std::is_floating_point_v<T>) return static_cast<T>(sample + noise);
    else return saturate<T>(sample + truncate(noise));
}

/// Alpha samples draw no numbers, so that AC4 and C3 images of the same colours get the same noise.
template <class Noise, class T> StatusCode addNoise(Layout layout, Image<T> image, RoiSize roi, Noise noise, uint32_t* pSeed)
{
    if (StatusCode bad =
            firstOf(onlyIf(checksSizeFirst(layout), badSize(roi.width)), nullPointer(image, pSeed), badSize(roi), badStep(image)))
        return bad;
    Generator random(*pSeed);
    const ptrdiff_t length = layout.rowLength(roi.width);
    for (ptrdiff_t y = 0; y < roi.height; ++y) {
        T* const row = image.row(y);
        for (ptrdiff_t pixel = 0; pixel < length; pixel += layout.elements)
            for (ptrdiff_t i = pixel; i < pixel + layout.processed; ++i) row[i] = plus(row[i], noise.next(random));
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
