/// The filters of the wavelet transforms. Each formula is written once, for a float and for vectors of neighbouring ones.
#include "transform/wavelet/rows.hpp"

#include "core/vector_rows.hpp"

namespace qrai::wavelet {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// Sums
// ---------------------------------------------------------------------------------------------------------------------

/// Sums of the type Real, for some neighbouring floats or vectors of them. A sum has to wait for its last term, so several take turns.
template <class Real, class Floats, int count> class Sums {
public:
    static constexpr int lanes = sizeof(Floats) / sizeof(float), length = count * lanes;

    /// The first terms.
    QRAI_INLINE Sums(double weight, const float* values)
    {
        for (int i = 0; i < count; ++i) sums[i] = loadAs<Reals>(values + i * lanes) * static_cast<Real>(weight);
    }

    /// In double precision, where the products are exact and may be fused. Sums of floats are then rounded again.
    QRAI_INLINE void add(double weight, const float* values)
    {
        for (int i = 0; i < count; ++i) {
            const Doubles value = loadAs<Doubles>(values + i * lanes);
            sums[i] = convertLanes<Real>(fused(broadcast<Doubles>(weight), value, convertLanes<double>(opaque(sums[i]))));
        }
    }

    /// As if these sums had been stored as floats in the meantime.
    QRAI_INLINE void addLater(const Sums& others)
    {
        for (int i = 0; i < count; ++i) sums[i] = roundToFloat(sums[i]) + others.sums[i];
    }

    QRAI_INLINE void storeAt(float* dst) const
    {
        for (int i = 0; i < count; ++i) store(dst + i * lanes, convertLanes<float>(sums[i]));
    }

private:
    using Doubles = decltype(convertLanes<double>(Floats{}));
    using Reals = decltype(convertLanes<Real>(Floats{}));

    Reals sums[count];
};

/// Sets the elements of dst from i on to sumsAt(i, type), which returns sums of that type. It may be asked twice for an element.
template <class Real, class SumsAt> [[gnu::flatten]] QRAI_INLINE void computeSums(float* dst, ptrdiff_t length, SumsAt sumsAt)
{
    using Floats = Vector<float, nativeLanes<double>>;
    using Many = Sums<Real, Floats, 8>;
    using Few = Sums<Real, Floats, 1>;
    const auto compute = [&]<class S>(ptrdiff_t i, std::type_identity<S> type) { sumsAt(i, type).storeAt(dst + i); };

    ptrdiff_t i = 0;
    for (; i + Many::length <= length; i += Many::length) compute(i, std::type_identity<Many>());
    if (length >= Few::length)
        for (; i < length; i += Few::length) compute(std::min(i, length - Few::length), std::type_identity<Few>());
    for (; i < length; ++i) compute(i, std::type_identity<Sums<Real, float, 1>>());
}

/// Of the taps times the values from source(k) on.
template <class S, class Source> QRAI_INLINE S weightedSums(std::type_identity<S>, Taps taps, Source source)
{
    S sums(taps.weights[0], source(0));
    for (int k = 1; k < taps.count; ++k) sums.add(taps.weights[k], source(k));
    return sums;
}

// ---------------------------------------------------------------------------------------------------------------------
// Even and odd pixels
// ---------------------------------------------------------------------------------------------------------------------

template <int channels> QRAI_INLINE void copyPixel(float* dst, ptrdiff_t to, const float* src, ptrdiff_t from)
{
    if constexpr (channels == 1) dst[to] = src[from];
    else std::memcpy(dst + to * channels, src + from * channels, channels * sizeof(float));
}

template <int channels> PartedRow partPixels(float* even, const float* row, ptrdiff_t pixels)
{
    const ptrdiff_t pairs = pixels / 2;
    float* const odd = even + (pixels - pairs) * channels;
    for (ptrdiff_t i = 0; i < pairs; ++i) {
        copyPixel<channels>(even, i, row, 2 * i);
        copyPixel<channels>(odd, i, row, 2 * i + 1);
    }
    if (pixels % 2) copyPixel<channels>(even, pairs, row, 2 * pairs);
    return {even, odd};
}

template <int channels> void mergePixels(float* row, const float* even, const float* odd, ptrdiff_t pairs)
{
    for (ptrdiff_t i = 0; i < pairs; ++i) {
        copyPixel<channels>(row, 2 * i, even, i);
        copyPixel<channels>(row, 2 * i + 1, odd, i);
    }
}

}  // namespace

void filterColumns(float* dst, ptrdiff_t length, Columns first, Columns second)
{
    computeSums<float>(dst, length, [=](ptrdiff_t i, auto type) {
        auto sums = weightedSums(type, first.taps, [=](ptrdiff_t k) { return first.image.row(first.taps.offset + k) + i; });
        for (ptrdiff_t k = 0; k < second.taps.count; ++k) sums.add(second.taps.weights[k], second.image.row(second.taps.offset + k) + i);
        return sums;
    });
}

PartedRow part(float* memory, const float* row, ptrdiff_t pixels, int channels)
{
    return channels == 1 ? partPixels<1>(memory, row, pixels) : partPixels<3>(memory, row, pixels);
}

void halveRow(float* dst, int width, int channels, Taps taps, PartedRow row)
{
    assert(taps.offset >= 0);
    computeSums<double>(dst, width * channels, [=](ptrdiff_t i, auto type) {
        return weightedSums(type, taps, [=](int k) {
            const std::size_t x = taps.offset + k;
            return row.pixels[x % 2] + x / 2 * channels + i;
        });
    });
}

void doubleRows(float* dst, int width, int channels, const HalfRow& first, const HalfRow& second)
{
    assert(width <= stripWidth && channels <= 3);
    alignas(vectorBytes) float results[2][stripWidth * 3];
    for (const int parity : {0, 1}) {
        computeSums<double>(results[parity], width * channels, [&](ptrdiff_t i, auto type) {
            const auto sumsOf = [&](const HalfRow& row) {
                const Taps taps = row.taps[parity];
                return weightedSums(type, taps, [&](ptrdiff_t k) { return row.pixels + (taps.offset + k) * channels + i; });
            };
            auto sums = sumsOf(first);
            sums.addLater(sumsOf(second));
            return sums;
        });
    }
    (channels == 1 ? mergePixels<1> : mergePixels<3>)(dst, results[0], results[1], width);
}

}  // namespace qrai::wavelet
