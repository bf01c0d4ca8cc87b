/// How far a pixel reaches. Images of floats mark what is missing by a NaN, an infinity or a huge number, and such a mark may only
/// spoil the results whose windows hold it.
///
/// No test has to know the windows: where it makes no difference which usual value some pixels have, a mark in their place may make
/// none either. A function gets one line in its family's table:
///
///     KEEPS(anyMark, qraiMul_32f_C1R(image, step, other, step, result, step, roi));
#pragma once

#include "core/function_ref.hpp"
#include "core/types.hpp"

#include <gtest/gtest.h>

#include <vector>

namespace qrai::test {

/// Every image has this step, and 16 more pixels on each side of the region, whatever its type and layout.
inline constexpr RoiSize roi = {131, 67};
inline constexpr int margin = 16;
inline constexpr int largestPixel = 4 * sizeof(float);
inline constexpr int step = (roi.width + 2 * margin) * largestPixel;

/// Noise from 1 to 2, of floats or doubles as a function asks for. One image has marks in all its parts.
struct Input {
    bool isMarked;

    template <class T> operator const T*() const { return reinterpret_cast<const T*>(elements<Part<T>>()); }
    template <class Element> const Element* elements() const;
};

inline constexpr Input image{true}, other{false};

/// Memory for what a function writes.
struct Output {
    template <class T> operator T*() const { return reinterpret_cast<T*>(elements<Part<T>>()); }
    template <class Element> Element* elements() const;
};

inline constexpr Output result{};

/// What may stand for a missing pixel, and usual values to compare it with.
struct Marks {
    std::vector<double> values, usual;
    double tolerance = 0;  // for the differences of results, in parts of those above 1

    /// For results that depend a little on pixels beyond their windows.
    Marks within(double tolerance) const { return {values, usual, tolerance}; }
};

/// The usual values of the last two lie within the noise, for functions whose results depend on the range of an image.
extern const Marks anyMark, anyMarkInRange, notANumber;

testing::AssertionResult keepsToWindows(const Marks& marks, FunctionRef<StatusCode()> call);

}  // namespace qrai::test

#define KEEPS(marks, ...) EXPECT_TRUE(keepsToWindows(marks, [&] { return __VA_ARGS__; }))
