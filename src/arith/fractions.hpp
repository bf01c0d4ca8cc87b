/// The arithmetic of alpha composition: elements as fractions of the full alpha, a vector of them at a time.
#pragma once

#include "core/vector.hpp"

namespace qrai {

/// The alpha of an opaque pixel, which stands for 1.
template <class T> inline constexpr T fullAlpha = std::is_floating_point_v<T> ? 1 : highest<T>;

/// The definition. Products and sums have 32 bits, 64 for elements of 32, or are doubles. Every product of integers is rounded
/// by itself, and only what is stored is saturated.
template <class T> struct Fractions {
    using Signed = std::conditional_t<sizeof(T) == 4, int64_t, int32_t>;
    using Wrapping = std::make_unsigned_t<Signed>;
    using Wide = std::conditional_t<std::is_floating_point_v<T>, double, std::conditional_t<std::is_signed_v<T>, Signed, Wrapping>>;

    static constexpr int lanes = std::max(nativeLanes<Wide>, C4.elements);
    using Elements = Vector<T, lanes>;
    using Values = Vector<Wide, lanes>;

    Values values;

    QRAI_INLINE static Fractions of(Elements elements) { return {convertLanes<Wide>(elements)}; }

    QRAI_INLINE Elements elements() const
    {
        if constexpr (std::is_floating_point_v<T>) return convertLanes<T>(values);
        else return convertLanes<T>(clamped(values, lowest<T>, highest<T>));
    }

    /// 1 - x.
    QRAI_INLINE Fractions operator~() const { return {Wide{fullAlpha<T>} - values}; }

    QRAI_INLINE Fractions operator+(Fractions other) const { return {values + other.values}; }

    QRAI_INLINE Fractions operator*(Fractions other) const
    {
        if constexpr (std::is_floating_point_v<T>) {
            return {values * other.values};
        } else {
            // From 0 to the square of the full alpha, the quotient is that by the full alpha, rounded down. Only negative
            // alphas make anything wrap.
            constexpr int bits = std::numeric_limits<T>::digits;
            const auto wrapping = [](Values v) { return asLanesOf<Wrapping>(v); };
            const Values product = Values(wrapping(values) * wrapping(other.values));
            const Values quotient = Values(wrapping(product) + wrapping(product >> bits) + 1) >> bits;
            if constexpr (std::is_same_v<T, int32_t>)
                if (bitsOf(product < 0)) return {product < 0 ? product / fullAlpha<T> : quotient};
            return {quotient};
        }
    }
};

/// Unsigned elements of 8 and 16 bits needn't be widened, and give the same bits: no product exceeds its factors, and a sum is
/// always the last step, so that it may saturate at once.
template <class T>
requires(std::is_unsigned_v<T> && sizeof(T) <= 2) struct Fractions<T> {
    using Elements = Vector<T>;
    using Words = Vector<uint16_t>;

    Elements values;

    QRAI_INLINE static Fractions of(Elements elements) { return {elements}; }
    QRAI_INLINE Elements elements() const { return values; }

    QRAI_INLINE Fractions operator~() const
    {
        // It is ~values; but for that GCC takes an instruction that waits for what its register held before, which makes a loop wait
        // for its last round.
        return {subtractSaturated(broadcast<Elements>(fullAlpha<T>), values)};
    }

    QRAI_INLINE Fractions operator+(Fractions other) const { return {addSaturated(values, other.values)}; }

    QRAI_INLINE Fractions operator*(Fractions other) const
    {
        const Words x = Words(values), y = Words(other.values);
        if constexpr (sizeof(T) == 1) {
            // Even and odd bytes stay in the words where they lie. For all their products p, p / 255 is (p + 1) * 257 >> 16.
            const auto divided = [](Words product) { return multiplyHigh(product + 1, broadcast<Words>(257)); };
            return {Elements(divided((x & 0xFF) * (y & 0xFF)) | divided((x >> 8) * (y >> 8)) << 8)};
        } else {
            // The product's high word, and what low + high + 1 carries into it: 1 if low + high is 0xFFFF or more.
            const Words high = multiplyHigh(x, y), low = x * y;
            return {high - Words(addSaturated(low, high) == 0xFFFF)};
        }
    }
};

// ---------------------------------------------------------------------------------------------------------------------
// Pixels of four channels
// ---------------------------------------------------------------------------------------------------------------------

/// The alpha of each pixel in all its channels.
template <class T> QRAI_INLINE Fractions<T> alphasOf(Fractions<T> pixels)
{
    return {shuffle(pixels.values, [](int i) { return i | 3; })};
}

/// Those of bytes have a shorter product, because each word holds 257 times its alpha: x * alpha / 255 is the high byte of
/// (256 * x + 1) * (257 * alpha) >> 16.
struct ByteAlphas {
    using Words = Vector<uint16_t>;
    Words words;

    QRAI_INLINE ByteAlphas operator~() const { return {~words}; }

    QRAI_INLINE friend Fractions<uint8_t> operator*(Fractions<uint8_t> colours, ByteAlphas alphas)
    {
        const Words x = Words(colours.values);
        const Words even = multiplyHigh(x << 8 | 1, alphas.words), odd = multiplyHigh((x & 0xFF00) | 1, alphas.words);
        return {asLanesOf<uint8_t>(even >> 8 | (odd & 0xFF00))};
    }
};

QRAI_INLINE ByteAlphas alphasOf(Fractions<uint8_t> pixels)
{
    if constexpr (picksFast) return {asLanesOf<uint16_t>(alphasOf<uint8_t>(pixels).values)};
    else return {shuffle(asLanesOf<uint16_t>(pixels.values) >> 8, [](int i) { return i | 1; }) * 257};
}

/// The colours of some pixels with the alphas of others.
template <class V> QRAI_INLINE V withAlphas(V colours, V alphas)
{
    using Mask = decltype(colours == alphas);
    const Mask isAlpha = spread<lanesIn<V>>([](auto... i) { return Mask{(i % 4 == 3 ? -1 : 0)...}; });
    return isAlpha ? alphas : colours;
}

template <class T> QRAI_INLINE Fractions<T> premultiplied(Fractions<T> pixels)
{
    return {withAlphas((pixels * alphasOf(pixels)).values, pixels.values)};
}

}  // namespace qrai
