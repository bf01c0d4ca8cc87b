/// Vectors, for the code that a plain loop can't express or that the compiler makes too little of.
///
/// A Vector is the compiler's own kind: arithmetic, comparisons, ?: and [] work on it lane by lane, so that one formula can
/// serve a number and a vector of numbers. A cast to another vector of the same size keeps the bits. Here is what the
/// operators lack. Each function is defined by the plain code at its end; the lines before that name the instruction that
/// does the same, and nothing outside this file names a processor.
#pragma once

#include "core/constant.hpp"
#include "core/rounding.hpp"

#include <cstring>

#ifdef __SSE2__
#pragma GCC diagnostic push
#ifndef __clang__
#pragma GCC diagnostic ignored "-Wuninitialized"  // GCC 12 finds fault with its own header
#pragma GCC diagnostic ignored "-Wmaybe-uninitialized"
#endif
#include <immintrin.h>
#pragma GCC diagnostic pop
#endif

namespace qrai {

// ---------------------------------------------------------------------------------------------------------------------
// What the processor has
// ---------------------------------------------------------------------------------------------------------------------

#if defined __AVX512BW__ && defined __AVX512DQ__ && defined __AVX512VL__
inline constexpr int vectorBytes = 64;
#elif defined __AVX2__
inline constexpr int vectorBytes = 32;
#else
inline constexpr int vectorBytes = 16;
#endif

// Returns what the instruction of that name makes of vectors of so many bytes, if the condition holds and the processor has it.
// clang-format off
#define X86(condition, bytes, Result, name, ...) \
    if constexpr ((condition) && (bytes) <= vectorBytes) { \
        if constexpr ((bytes) == 16) return Result(_mm_##name(__VA_ARGS__)); \
        if constexpr ((bytes) == 32) return Result(_mm256_##name(__VA_ARGS__)); \
        if constexpr ((bytes) == 64) return Result(_mm512_##name(__VA_ARGS__)); \
    }
// clang-format on

#ifdef __SSE2__
#define SSE2 X86
#else
#define SSE2(...)
#endif

#ifdef __SSE4_1__
#define SSE4 X86
inline constexpr bool picksFast = true;  // whether pick() and shuffles of bytes are single instructions
#else
#define SSE4(...)
inline constexpr bool picksFast = false;
#endif

#ifdef __FMA__
#define FMA X86
#else
#define FMA(...)
#endif

#if defined __FMA__ || defined __ARM_FEATURE_FMA
inline constexpr bool fuses = true;  // whether fused() rounds only once
#else
inline constexpr bool fuses = false;
#endif

// ---------------------------------------------------------------------------------------------------------------------
// Types
// ---------------------------------------------------------------------------------------------------------------------

/// How many elements of a type fill a register.
template <class T> inline constexpr int nativeLanes = vectorBytes / sizeof(T);

template <class T, int lanes> struct VectorOf {
    using type [[gnu::vector_size(lanes * sizeof(T))]] = T;
};

/// The lanes are a power of two. Vectors wider than a register work, but slowly.
template <class T, int lanes = nativeLanes<T>> using Vector = typename VectorOf<T, lanes>::type;
using SixteenBytes = Vector<uint8_t, 16>;

template <class V> using LaneOf = std::remove_cvref_t<decltype(std::declval<V>()[0])>;
template <class V> inline constexpr int lanesIn = sizeof(V) / sizeof(LaneOf<V>);
template <class V, class T> inline constexpr bool hasLanesOf = std::is_same_v<LaneOf<V>, T>;

/// The same bits in lanes of another type.
template <class T, class V> QRAI_INLINE auto asLanesOf(V v) { return Vector<T, sizeof(V) / sizeof(T)>(v); }

/// The same bits as the instructions for integers want them.
template <class V> QRAI_INLINE auto raw(V v) { return asLanesOf<long long>(v); }

/// The value in every lane; for a number in place of a vector, the value.
template <class V, class T> QRAI_INLINE V broadcast(T value)
{
    if constexpr (std::is_arithmetic_v<V>) return static_cast<V>(value);
    else return static_cast<LaneOf<V>>(value) - V{};  // a sum would lose the sign of a zero
}

/// The same vector, of which the compiler knows nothing: it can't turn a product into five shifts, or undo a rounding.
template <class V> QRAI_INLINE V opaque(V v)
{
#ifdef __SSE2__
    if constexpr (sizeof(V) >= 16 && sizeof(V) <= vectorBytes) asm("" : "+v"(v));
    else asm("" : "+m"(v));
#else
    asm("" : "+m"(v));
#endif
    return v;
}

// ---------------------------------------------------------------------------------------------------------------------
// Memory, at any address
// ---------------------------------------------------------------------------------------------------------------------

template <class V> QRAI_INLINE V load(const void* from)
{
    V v;
    std::memcpy(&v, from, sizeof v);
    return v;
}

template <class V> QRAI_INLINE void store(void* to, V v) { std::memcpy(to, &v, sizeof v); }

constexpr uint64_t lowestBits(std::size_t count) { return count < 64 ? (uint64_t{1} << count) - 1 : ~uint64_t{0}; }

/// The first lanes, from none to all, and zeros in the others. Nothing beyond them is read.
template <class V> QRAI_INLINE V load(const void* from, ptrdiff_t lanes)
{
    assert(lanes >= 0 && lanes <= lanesIn<V>);
    const std::size_t bytes = lanes * sizeof(LaneOf<V>);
    SSE4(vectorBytes == 64, sizeof(V), V, maskz_loadu_epi8, lowestBits(bytes), from)
    V v{};
    std::memcpy(&v, from, bytes);
    return v;
}

/// The first lanes, from none to all. Nothing beyond them is written.
template <class V> QRAI_INLINE void store(void* to, V v, ptrdiff_t lanes)
{
    assert(lanes >= 0 && lanes <= lanesIn<V>);
    const std::size_t bytes = lanes * sizeof(LaneOf<V>);
    SSE4(vectorBytes == 64, sizeof(V), void, mask_storeu_epi8, to, lowestBits(bytes), raw(v))
    const V copy = v;  // v itself can stay in its register
    std::memcpy(to, &copy, bytes);
}

/// Asks for memory that will be needed soon, so many bytes from an address. It need not exist.
QRAI_INLINE void prefetch(const void* base, ptrdiff_t bytes)
{
    __builtin_prefetch(reinterpret_cast<const void*>(reinterpret_cast<uintptr_t>(base) + bytes));
}

constexpr int cacheLinesOf(int bytes) { return (bytes + cacheLine - 1) / cacheLine; }

// ---------------------------------------------------------------------------------------------------------------------
// Lanes that change places
// ---------------------------------------------------------------------------------------------------------------------

template <class Place, class V, int... i> QRAI_INLINE auto shuffle(V a, V b, std::integer_sequence<int, i...>)
{
    return Vector<LaneOf<V>, sizeof...(i)>(__builtin_shufflevector(a, b, Place{}(i)...));
}

/// Lane i of the result is lane place(i) of a and b laid end to end; -1 stands for any. The function captures nothing.
///
///     shuffle(a, b, [](int i) { return 2 * i; })      the even lanes of both
///     shuffle<4>(a, [](int i) { return 3 * i; })      four lanes of a
template <int lanes = 0, class V, class Place> QRAI_INLINE auto shuffle(V a, V b, Place)
{
    return shuffle<Place>(a, b, std::make_integer_sequence<int, (lanes ? lanes : lanesIn<V>)>{});
}
template <int lanes = 0, class V, class Place> QRAI_INLINE auto shuffle(V v, Place place) { return shuffle<lanes>(v, v, place); }

/// The lower (0) or the upper (1) half, and the vector of two halves.
template <int which, class V> QRAI_INLINE auto halfOf(V v)
{
    return shuffle<lanesIn<V> / 2>(v, [](int i) { return which * lanesIn<V> / 2 + i; });
}
template <class V> QRAI_INLINE auto join(V lower, V upper)
{
    return shuffle<2 * lanesIn<V>>(lower, upper, [](int i) { return i; });
}

/// Words of some lanes taken by turns from the first and from the second vector: from their lower halves (0) or their
/// upper ones (1).
template <int word, int half, class V> QRAI_INLINE V interleave(V first, V second)
{
    return shuffle(first, second,
                   [](int i) { return half * lanesIn<V> / 2 + i / (2 * word) * word + i % word + i / word % 2 * lanesIn<V>; });
}

/// Transposes a square of words of some lanes, a vector a row: blocks of one word change places with their partners across
/// the diagonal, then blocks of two, and so on.
template <int word = 1, class V, int block = word> QRAI_INLINE void transposeLanes(V* rows)
{
    if constexpr (block < lanesIn<V>) {
        constexpr int apart = block / word;
#pragma GCC unroll 64
        for (int row = 0; row < lanesIn<V> / word; ++row) {
            if (row & apart) continue;
            const V upper = rows[row], lower = rows[row + apart];
            rows[row] = shuffle(upper, lower, [](int i) { return i & block ? lanesIn<V> + i - block : i; });
            rows[row + apart] = shuffle(upper, lower, [](int i) { return i & block ? lanesIn<V> + i : i + block; });
        }
        transposeLanes<word, V, 2 * block>(rows);
    }
}

/// Like shuffle, by places that are only known at run time: integers of the lanes' size, taken modulo the number of lanes
/// that there are to choose from. Fast for lanes of four bytes in vectors of 32 and more.
template <class V, class Places> QRAI_INLINE V permute(V v, Places places)
{
#if __has_builtin(__builtin_shuffle)
    return __builtin_shuffle(v, places);
#else
    V result;
    for (int i = 0; i < lanesIn<V>; ++i) result[i] = v[places[i] & (lanesIn<V> - 1)];
    return result;
#endif
}
template <class V, class Places> QRAI_INLINE V permute(V a, V b, Places places)
{
#if __has_builtin(__builtin_shuffle)
    return __builtin_shuffle(a, b, places);
#else
    return (places & lanesIn<V>) == 0 ? permute(a, places) : permute(b, places);
#endif
}

/// For each place a byte of the sixteen that it lies among: the one at place % 16, or 0 for places from 128 on.
template <class V> QRAI_INLINE V pick(V from, V places)
{
    static_assert(hasLanesOf<V, uint8_t>);
    SSE4(true, sizeof(V), V, shuffle_epi8, raw(from), raw(places))
    V picked;
    for (int i = 0; i < lanesIn<V>; ++i) picked[i] = places[i] < 128 ? from[i / 16 * 16 + places[i] % 16] : 0;
    return picked;
}

/// Of the result of a comparison, a bit for each lane: the lowest for the first.
template <class V> QRAI_INLINE uint64_t bitsOf(V mask)
{
#ifdef __SSE2__
    constexpr int lane = sizeof(LaneOf<V>);
    if constexpr (vectorBytes == 64) {
        SSE2(lane == 1, sizeof(V), uint64_t, movepi8_mask, raw(mask))
        SSE2(lane == 2, sizeof(V), uint64_t, movepi16_mask, raw(mask))
        SSE2(lane == 4, sizeof(V), uint64_t, movepi32_mask, raw(mask))
        SSE2(lane == 8, sizeof(V), uint64_t, movepi64_mask, raw(mask))
    } else if constexpr (sizeof(V) == 16) {
        if constexpr (lane == 1) return _mm_movemask_epi8(raw(mask));
        if constexpr (lane == 2) return _mm_movemask_epi8(_mm_packs_epi16(raw(mask), raw(V{})));
        if constexpr (lane == 4) return _mm_movemask_ps(asLanesOf<float>(mask));
        if constexpr (lane == 8) return _mm_movemask_pd(asLanesOf<double>(mask));
    } else if constexpr (sizeof(V) == vectorBytes) {
        if constexpr (lane == 1) return static_cast<uint32_t>(_mm256_movemask_epi8(raw(mask)));
        if constexpr (lane == 2) return _mm_movemask_epi8(_mm_packs_epi16(raw(halfOf<0>(mask)), raw(halfOf<1>(mask))));
        if constexpr (lane == 4) return _mm256_movemask_ps(asLanesOf<float>(mask));
        if constexpr (lane == 8) return _mm256_movemask_pd(asLanesOf<double>(mask));
    }
#endif
    uint64_t bits = 0;
    for (int i = 0; i < lanesIn<V>; ++i) bits |= uint64_t{mask[i] != 0} << i;
    return bits;
}

// ---------------------------------------------------------------------------------------------------------------------
// Lanes of another type
// ---------------------------------------------------------------------------------------------------------------------

/// A vector of less than sixteen bytes as the beginning of one of sixteen, as the widening instructions want it.
template <class V> QRAI_INLINE auto padded(V v)
{
    if constexpr (sizeof(V) == 4) return raw(Vector<uint32_t, 4>{load<uint32_t>(&v)});
    else if constexpr (sizeof(V) == 8) return Vector<long long, 2>{load<long long>(&v)};
    else return raw(v);
}

/// What static_cast<T> makes of each lane, or of a number. GCC 12 takes a vector apart to widen it, unless it is told how.
template <class T, class V> QRAI_INLINE auto convertLanes(V v)
{
    if constexpr (std::is_arithmetic_v<V>) {
        return static_cast<T>(v);
    } else {
        using From = LaneOf<V>;
        using Result = Vector<T, lanesIn<V>>;
        [[maybe_unused]] constexpr int to = std::is_integral_v<T> ? sizeof(T) : 0, bytes = sizeof(Result);
        SSE4(to == 2 && (hasLanesOf<V, uint8_t>), bytes, Result, cvtepu8_epi16, padded(v))
        SSE4(to == 2 && (hasLanesOf<V, int8_t>), bytes, Result, cvtepi8_epi16, padded(v))
        SSE4(to == 4 && (hasLanesOf<V, uint8_t>), bytes, Result, cvtepu8_epi32, padded(v))
        SSE4(to == 4 && (hasLanesOf<V, int8_t>), bytes, Result, cvtepi8_epi32, padded(v))
        SSE4(to == 4 && (hasLanesOf<V, uint16_t>), bytes, Result, cvtepu16_epi32, padded(v))
        SSE4(to == 4 && (hasLanesOf<V, int16_t>), bytes, Result, cvtepi16_epi32, padded(v))
        SSE2((std::is_same_v<T, double> && hasLanesOf<V, int32_t>), bytes, Result, cvtepi32_pd, padded(v))
        SSE2((std::is_same_v<T, double> && hasLanesOf<V, float>), bytes, Result, cvtps_pd, asLanesOf<float>(padded(v)))

        if constexpr (std::is_floating_point_v<T> && sizeof(From) < 4) {
            return convertLanes<T>(convertLanes<int32_t>(v));
        } else if constexpr (!picksFast && to > int{sizeof(From)} && std::is_unsigned_v<From> && bytes == 16) {
            // Zeros between the lanes widen them.
            using Twice = std::conditional_t<sizeof(From) == 1, uint16_t, std::conditional_t<sizeof(From) == 2, uint32_t, uint64_t>>;
            const auto narrow = asLanesOf<From>(padded(v));
            const auto twice = asLanesOf<Twice>(interleave<1, 0>(narrow, decltype(narrow){}));
            return convertLanes<T>(shuffle<lanesIn<V>>(twice, [](int i) { return i; }));
        } else {
            return __builtin_convertvector(v, Result);
        }
    }
}

/// The narrowing instructions work on each sixteen bytes by themselves. This brings their results of so many sources in order.
template <int sources, class V> QRAI_INLINE V inOrder(V packed)
{
    constexpr int groups = sizeof(V) / 16;
    using Piece = std::conditional_t<sources == 2, uint64_t, uint32_t>;
    return V(shuffle(asLanesOf<Piece>(packed), [](int i) { return i % groups * sources + i / groups; }));
}

/// The lanes of both vectors, of int16_t or int32_t, each saturated to a T of half their size.
template <class T, class V> QRAI_INLINE Vector<T, 2 * lanesIn<V>> narrow(V a, V b)
{
    static_assert(std::is_signed_v<LaneOf<V>> && sizeof(LaneOf<V>) == 2 * sizeof(T));
    using Result = Vector<T, 2 * lanesIn<V>>;
    [[maybe_unused]] const auto ordered = [](auto packed) { return inOrder<2>(Result(packed)); };
    SSE2((std::is_same_v<T, uint8_t>), sizeof(V), ordered, packus_epi16, raw(a), raw(b))
    SSE2((std::is_same_v<T, int8_t>), sizeof(V), ordered, packs_epi16, raw(a), raw(b))
    SSE4((std::is_same_v<T, uint16_t>), sizeof(V), ordered, packus_epi32, raw(a), raw(b))
    SSE2((std::is_same_v<T, int16_t>), sizeof(V), ordered, packs_epi32, raw(a), raw(b))
    const V low = broadcast<V>(lowest<T>), high = broadcast<V>(highest<T>);
    const auto saturated = [=](V v) { return Result(v < low ? low : v > high ? high : v); };
    return shuffle(saturated(a), saturated(b), [](int i) { return 2 * i; });
}

/// The lanes of four vectors of int32_t, each saturated to a byte.
template <class V> QRAI_INLINE Vector<uint8_t, sizeof(V)> narrowToBytes(V a, V b, V c, V d)
{
#ifdef __SSE2__
    [[maybe_unused]] const auto ordered = [](auto packed) { return inOrder<4>(asLanesOf<uint8_t>(packed)); };
    [[maybe_unused]] const auto pair = [](auto x, auto y) { SSE2(true, sizeof x, raw, packs_epi32, raw(x), raw(y)) };
    SSE2(true, sizeof(V), ordered, packus_epi16, pair(a, b), pair(c, d))
#endif
    return narrow<uint8_t>(narrow<int16_t>(a, b), narrow<int16_t>(c, d));
}

// ---------------------------------------------------------------------------------------------------------------------
// Integers
// ---------------------------------------------------------------------------------------------------------------------

/// Of numbers or lanes of any type. Where they are equal or one is a NaN, the second.
template <class V> QRAI_INLINE V lesser(V a, V b) { return a < b ? a : b; }
template <class V> QRAI_INLINE V greater(V a, V b) { return a > b ? a : b; }

/// A NaN becomes the least.
template <class V, class Bound> QRAI_INLINE V clamped(V value, Bound least, Bound most)
{
    return lesser(greater(value, broadcast<V>(least)), broadcast<V>(most));
}

/// Saturated sums and differences of lanes of one or two bytes.
template <class V> QRAI_INLINE V addSaturated(V a, V b)
{
    SSE2((hasLanesOf<V, uint8_t>), sizeof(V), V, adds_epu8, raw(a), raw(b))
    SSE2((hasLanesOf<V, uint16_t>), sizeof(V), V, adds_epu16, raw(a), raw(b))
    SSE2((hasLanesOf<V, int16_t>), sizeof(V), V, adds_epi16, raw(a), raw(b))
    // b is cut to the room that a leaves.
    const V least = lowest<LaneOf<V>> - lesser(a, V{}), most = highest<LaneOf<V>> - greater(a, V{});
    return a + lesser(greater(b, least), most);
}
template <class V> QRAI_INLINE V subtractSaturated(V a, V b)
{
    SSE2((hasLanesOf<V, uint8_t>), sizeof(V), V, subs_epu8, raw(a), raw(b))
    SSE2((hasLanesOf<V, uint16_t>), sizeof(V), V, subs_epu16, raw(a), raw(b))
    SSE2((hasLanesOf<V, int16_t>), sizeof(V), V, subs_epi16, raw(a), raw(b))
    if constexpr (std::is_unsigned_v<LaneOf<V>>) {
        return a - lesser(a, b);
    } else {
        const V minusOne = ~V{}, least = greater(a, minusOne) - highest<LaneOf<V>>, most = lesser(a, minusOne) - lowest<LaneOf<V>>;
        return a - lesser(greater(b, least), most);
    }
}

/// The upper half of the product of 16-bit lanes.
template <class V> QRAI_INLINE V multiplyHigh(V a, V b)
{
    static_assert(sizeof(LaneOf<V>) == 2);
    SSE2((hasLanesOf<V, uint16_t>), sizeof(V), V, mulhi_epu16, raw(a), raw(b))
    SSE2((hasLanesOf<V, int16_t>), sizeof(V), V, mulhi_epi16, raw(a), raw(b))
    using Wide = std::conditional_t<hasLanesOf<V, int16_t>, int32_t, uint32_t>;
    return convertLanes<LaneOf<V>>(convertLanes<Wide>(a) * convertLanes<Wide>(b) >> 16);
}

/// The products of int16_t lanes, neighbours added: a[0] b[0] + a[1] b[1], and so on. Only four times -32768 wraps.
template <class V> QRAI_INLINE Vector<int32_t, lanesIn<V> / 2> multiplyAddPairs(V a, V b)
{
    static_assert(hasLanesOf<V, int16_t>);
    using Result = Vector<int32_t, lanesIn<V> / 2>;
    SSE2(true, sizeof(V), Result, madd_epi16, raw(a), raw(b))
    const auto even = [](V v) { return Result(asLanesOf<uint32_t>(v) << 16) >> 16; };
    const auto odd = [](V v) { return Result(v) >> 16; };
    return Result(asLanesOf<uint32_t>(even(a) * even(b)) + asLanesOf<uint32_t>(odd(a) * odd(b)));
}

/// The same for bytes, those of b below 128, if the sums fit an int16_t.
template <class V> QRAI_INLINE Vector<int16_t, lanesIn<V> / 2> multiplyAddPairsOfBytes(V a, V b)
{
    static_assert(hasLanesOf<V, uint8_t>);
    using Result = Vector<int16_t, lanesIn<V> / 2>;
    SSE4(true, sizeof(V), Result, maddubs_epi16, raw(a), raw(b))
    const auto even = [](V v) { return asLanesOf<uint16_t>(v) & 0xFF; };
    const auto odd = [](V v) { return asLanesOf<uint16_t>(v) >> 8; };
    return Result(even(a) * even(b) + odd(a) * odd(b));
}

/// The absolute differences of bytes, added up eight by eight.
template <class V> QRAI_INLINE Vector<int64_t, lanesIn<V> / 8> addDifferencesOfEight(V a, V b)
{
    static_assert(hasLanesOf<V, uint8_t>);
    using Result = Vector<int64_t, lanesIn<V> / 8>;
    SSE2(true, sizeof(V), Result, sad_epu8, raw(a), raw(b))
    const auto bytes = asLanesOf<uint16_t>(greater(a, b) - lesser(a, b));
    const auto twos = asLanesOf<uint32_t>((bytes & 0xFF) + (bytes >> 8));
    const Result fours = Result((twos & 0xFFFF) + (twos >> 16));
    return (fours & 0xFFFF) + (fours >> 32);
}

// ---------------------------------------------------------------------------------------------------------------------
// Floats and doubles: vectors of them, or single ones
// ---------------------------------------------------------------------------------------------------------------------

/// The value without its sign.
template <class V> QRAI_INLINE V magnitudeOf(V v)
{
    if constexpr (std::is_floating_point_v<V>) {
        return std::abs(v);
    } else {
        using Bits = decltype(v < v);
        return V(Bits(v) & ~Bits(broadcast<V>(-0.0)));
    }
}

/// a * b + c, rounded once or twice as the processor has it. So it is only for products that are exact, and for estimates.
template <class V> QRAI_INLINE V fused(V a, V b, V c)
{
    if constexpr (!fuses) {
        return a * b + c;
    } else if constexpr (std::is_floating_point_v<V>) {
        return std::fma(a, b, c);
    } else {
        FMA((hasLanesOf<V, float>), sizeof(V), V, fmadd_ps, a, b, c)
        FMA((hasLanesOf<V, double>), sizeof(V), V, fmadd_pd, a, b, c)
        for (int i = 0; i < lanesIn<V>; ++i) c[i] = std::fma(a[i], b[i], c[i]);
        return c;
    }
}

/// That of rounding.hpp, lane by lane.
template <class V>
requires(!std::is_arithmetic_v<V>) QRAI_INLINE V nearestEven(V v)
{
    constexpr LaneOf<V> noFraction = hasLanesOf<V, float> ? 0x1.8p23 : 0x1.8p52;
    return (v + noFraction) - noFraction;
}

/// The whole number at or below the value, for magnitudes below 2^51, or 2^22 of a float. A zero may have either sign.
template <class V> QRAI_INLINE V roundDown(V v)
{
    if constexpr (std::is_floating_point_v<V>) {
        return std::floor(v);
    } else {
        SSE4((hasLanesOf<V, float>), sizeof(V), V, floor_ps, v)
        SSE4((hasLanesOf<V, double>), sizeof(V), V, floor_pd, v)
        const V nearest = nearestEven(v);
        return nearest > v ? nearest - 1 : nearest;
    }
}

/// The nearest int32_t to each lane, ties to even. It has to exist.
template <class V> QRAI_INLINE Vector<int32_t, lanesIn<V>> roundToInts(V v)
{
    using Result [[maybe_unused]] = Vector<int32_t, lanesIn<V>>;
    SSE2((hasLanesOf<V, float>), sizeof(V), Result, cvtps_epi32, v)
    SSE2((hasLanesOf<V, double> && sizeof(V) > 16), sizeof(V), Result, cvtpd_epi32, v)
    return convertLanes<int32_t>(nearestEven(convertLanes<double>(v)));
}

/// Doubles with the precision of floats. GCC 12 drops a conversion to float and back where it sees both in straight code.
template <class V> QRAI_INLINE V roundToFloat(V v)
{
    auto rounded = convertLanes<float>(v);
#ifdef __SSE2__
    if constexpr (std::is_same_v<V, double>) asm("" : "+x"(rounded));
    else rounded = opaque(rounded);
#else
    rounded = opaque(rounded);
#endif
    return convertLanes<double>(rounded);
}

/// While it lives, an underflow doesn't trap on x86, even if the thread has asked for that. Nor does it leave its flag behind.
class QuietUnderflow {
#ifdef __SSE2__
public:
    QuietUnderflow() { _mm_setcsr(before | _MM_MASK_UNDERFLOW); }
    ~QuietUnderflow() { _mm_setcsr((_mm_getcsr() & ~underflowBits) | (before & underflowBits)); }

private:
    static constexpr unsigned underflowBits = _MM_MASK_UNDERFLOW | _MM_EXCEPT_UNDERFLOW;
    const unsigned before = _mm_getcsr();
#endif
};

#undef X86
#undef SSE2
#undef SSE4
#undef FMA

}  // namespace qrai
