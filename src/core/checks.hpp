/// The argument checks. The first one that fails decides the status, and every family has an order of its own, so that
/// each lists what it checks:
///
///     if (StatusCode bad = firstOf(nullPointer(src, dst), badSize(roi))) return bad;
#pragma once

#include "core/image.hpp"

#include <algorithm>

namespace qrai {

/// The first status that isn't StatusOk.
template <class... Status> constexpr StatusCode firstOf(Status... status)
{
    StatusCode first = StatusOk;
    (void)((first = status) || ...);
    return first;
}

/// For what a single function checks, and for checks that only some forms of an operation make.
constexpr StatusCode onlyIf(bool condition, StatusCode status) { return condition ? status : StatusOk; }

template <class... Known> constexpr bool isOneOf(int code, Known... known) { return ((code == known) || ...); }

constexpr bool isNull(const void* pointer) { return !pointer; }
template <class T> constexpr bool isNull(Image<T> image) { return !image.data; }

template <class... Pointer> constexpr StatusCode nullPointer(Pointer... pointer)
{
    return onlyIf((isNull(pointer) || ...), StatusNullPointer);
}

/// Looks at pointers that lie in an array of the caller's, which has been found to exist.
template <class T> constexpr StatusCode nullPointerAmong(T* const* pointers, int count)
{
    return onlyIf(std::find(pointers, pointers + count, nullptr) != pointers + count, StatusNullPointer);
}

constexpr StatusCode badSize(int size) { return onlyIf(size < 1, StatusBadSize); }
constexpr StatusCode badSize(RoiSize roi) { return firstOf(badSize(roi.width), badSize(roi.height)); }

constexpr StatusCode badRect(ImageRect rect)
{
    return firstOf(onlyIf(rect.x < 0 || rect.y < 0, StatusBadSize), badSize({rect.width, rect.height}));
}

/// Several operations check the size of C3 and C4 images, or only its width, before anything else.
constexpr bool checksSizeFirst(Layout layout) { return layout == C3 || layout == C4; }

/// Zero and negative steps, for the families that refuse them.
template <class... T> constexpr StatusCode badStep(Image<T>... image) { return onlyIf(((image.step < 1) || ...), StatusBadStep); }

/// Steps that are no whole number of elements, for the families that refuse them.
template <class... T> constexpr StatusCode stepNotMultiple(Image<T>... image)
{
    return onlyIf(((image.step % ptrdiff_t{sizeof(T)} != 0) || ...), StatusStepNotMultiple);
}

/// Whether rows of so many pixels lie so close together that they overlap. Most families allow it.
template <class T> constexpr bool rowsOverlap(Layout layout, Image<T> image, int64_t width)
{
    return image.step < width * layout.elements * int64_t{sizeof(T)};
}

/// For the size queries of what exists for one, three and four channels.
constexpr StatusCode badChannelCount(int count) { return onlyIf(!isOneOf(count, 1, 3, 4), StatusChannelCountBad); }

constexpr StatusCode badRoundMode(int mode) { return onlyIf(mode < RoundModeZero || mode > RoundModeAway, StatusRoundModeBad); }

}  // namespace qrai
