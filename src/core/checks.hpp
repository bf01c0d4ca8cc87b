/// The argument checks. The first one that fails decides the status, and every family has an order of its own, so that
/// each lists what it checks:
///
///     if (StatusCode bad = firstOf(nullPointer(src, dst), badSize(roi))) return bad;
#pragma once

#include "core/image.hpp"

namespace qrai {

/// The first status that isn't StatusOk.
template <class... Status> constexpr StatusCode firstOf(Status... status)
{
    StatusCode first = StatusOk;
    (void)((first = status) || ...);
    return first;
}

/// For a check that only some forms of an operation make.
constexpr StatusCode onlyIf(bool made, StatusCode status) { return made ? status : StatusOk; }

constexpr bool isNull(const void* pointer) { return !pointer; }
template <class T> constexpr bool isNull(Image<T> image) { return !image.data; }

template <class... Pointer> constexpr StatusCode nullPointer(Pointer... pointer)
{
    return (isNull(pointer) || ...) ? StatusNullPointer : StatusOk;
}

constexpr StatusCode badSize(int size) { return size < 1 ? StatusBadSize : StatusOk; }
constexpr StatusCode badSize(RoiSize roi) { return firstOf(badSize(roi.width), badSize(roi.height)); }

/// Zero and negative steps, for the families that refuse them.
template <class... T> constexpr StatusCode badStep(Image<T>... image)
{
    return ((image.step < 1) || ...) ? StatusBadStep : StatusOk;
}

/// Whether the rows of an image lie so close together that they overlap. Most families allow it.
template <class T> constexpr bool rowsOverlap(Layout layout, Image<T> image, RoiSize roi)
{
    return image.step < int64_t{roi.width} * layout.elements * int64_t{sizeof(T)};
}

constexpr StatusCode badRoundMode(int mode) { return mode < RoundModeZero || mode > RoundModeAway ? StatusRoundModeBad : StatusOk; }

}  // namespace qrai
