/// The same bits everywhere: digests of what functions make of fixed input, which every platform and level must reproduce.
/// The other tests compare with references that are computed on the same machine, and so can move with it.
///
/// A function that computes with floating-point numbers gets one line in its family's table:
///
///     DIGEST(0x1c291ca3, qraiMul_32f_C1R(first, step, second, step, result, step, roi));
///
/// Write 0 for a new digest: the failure tells the one that was found. No line may rest on the standard library's
/// exponentials, logarithms or powers, or yield a NaN, whose sign is the processor's choice.
///
/// These calls reach every engine, so they also show that none takes more of the stack than callers are promised.
#pragma once

#include "core/types.hpp"
#include "support/memory.hpp"

#include <gtest/gtest.h>

namespace qrai::test {

/// Every image has this step, and 32 more pixels on each side of the region, whatever its type and layout.
inline constexpr RoiSize roi = {131, 67};
inline constexpr int margin = 32;
inline constexpr int largestPixel = 4 * sizeof(double);
inline constexpr int step = (roi.width + 2 * margin) * largestPixel;

/// Noise of whichever type a function asks for: an image, but also a kernel or a list of constants. Integers fill their range.
/// Floating-point numbers use all their digits, lie below 256 in magnitude, are not 0, and differ in size enough for the order
/// of a sum to show.
struct Input {
    unsigned seed;
    bool withNegatives;

    template <class T> operator const T*() const { return reinterpret_cast<const T*>(elements<Part<T>>()); }
    template <class Element> const Element* elements() const;
};

inline constexpr Input first{1, true}, second{2, true}, positive{3, false};

/// Memory for whatever a function writes: an image, or a few numbers. It is cleared after each digest, and doesn't move.
struct Output {
    int number;

    template <class T> operator T*() const { return static_cast<T*>(start()); }
    void* start() const;

    /// For functions that work in place: the output, with the rows of the region copied from an input.
    template <class T> T* holding(Input input) const { return static_cast<T*>(copyOf(static_cast<const T*>(input))); }
    void* copyOf(const void* image) const;
};

inline constexpr Output result{0}, secondResult{1};

/// Fills the unused stack with a pattern, of which a call leaves what it doesn't need.
void markStack();

/// Whether a call succeeded, kept to its share of the stack since that was marked, and left outputs with this digest.
testing::AssertionResult hasDigest(uint32_t expected, StatusCode status);

}  // namespace qrai::test

#define DIGEST(expected, ...) EXPECT_TRUE((markStack(), hasDigest(expected, __VA_ARGS__)))
