/// What the resize by factors and shifts makes of its arguments, and the stages that work from that.
#pragma once

#include <qrai/resize/square_pixels.h>

#include "core/checks.hpp"
#include "resize/plane.hpp"
#include "resize/tables.hpp"
#include "resize/weights.hpp"

#include <span>

namespace qrai::resize::square {

/// An edge that misses the boundary of a pixel by no more than this lies on it.
inline constexpr double tolerance = 1e-10;

/// The interpolation argument, taken apart.
struct Method {
    static constexpr int allFlags = InterpolationFlagSmoothEdgeBlend | InterpolationFlagSmoothEdgeScale | InterpolationFlagTapList;

    explicit Method(int interpolation) : kind(interpolation & ~allFlags), flag(interpolation & allFlags) {}

    int kind, flag;

    bool hasKernel() const { return isOneOf(kind, InterpolationLinear, InterpolationLanczos) || isCubic(kind); }
    bool usesTapLists() const { return flag == InterpolationFlagTapList && hasKernel(); }
    bool smoothsEdges() const { return isOneOf(flag, InterpolationFlagSmoothEdgeBlend, InterpolationFlagSmoothEdgeScale); }

    StatusCode check() const
    {
        const bool knownKind = hasKernel() || isOneOf(kind, InterpolationNearest, InterpolationSuper);
        const bool oneFlagAtMost = !flag || smoothsEdges() || flag == InterpolationFlagTapList;
        return onlyIf(!knownKind || !oneFlagAtMost, StatusInterpolationBad);
    }

    StatusCode warning() const { return onlyIf(flag == InterpolationFlagTapList && !hasKernel(), StatusTapListIgnored); }
};

/// A stretch of an axis of the destination, where pixel i reaches from i to i + 1.
struct Stretch {
    double begin, end;
    double slack = 0;  // so much of a pixel may be missing where it is covered wholly

    /// Some pixels of the source, as they come to lie.
    static Stretch mapped(int first, int count, double factor, double shift)
    {
        const double from = first * factor, to = (static_cast<double>(first) + count) * factor;
        return {from + shift, to + shift, slackOf(to)};
    }

    Stretch within(int first, int count) const
    {
        return {std::max<double>(begin, first), std::min(end, static_cast<double>(first) + count), slack};
    }

    /// The pixels that it covers at their centres, wholly, or at all.
    Stretch centres() const { return {std::trunc(begin + 0.4999999999), std::trunc(end + 0.5000000001)}; }
    Stretch inwards() const { return {std::ceil(begin - slack), std::floor(end + slack)}; }
    Stretch outwards() const { return {std::floor(begin + tolerance), std::ceil(end - tolerance)}; }

    bool isEmpty() const { return begin >= end; }
};

/// One axis of the written area, and where it lies in the source.
struct Mapping {
    int sourceLength;
    double factor, shift;
    int64_t first;  // pixel of the destination: position 0
    int count;
    double coverBefore, coverBehind;  // of the two pixels next to it

    double inverse() const { return 1 / factor; }
    double offset() const { return -(shift / factor); }
    Extent source() const { return {0, sourceLength - 1}; }

    /// Where the first position begins in the source, whose pixel i reaches from i to i + 1.
    double origin() const { return static_cast<double>(first) * inverse() + offset(); }

    /// Where the centres of the positions lie there, less a bias.
    Centres centres(double bias) const { return {count, sourceLength, inverse(), offset() - bias, first}; }
};

/// The destination stands at the first pixel of the written area, the source at that of its image.
template <class T> struct Plane {
    Image<T> dst;
    Image<const T> src;
};

template <class T> struct ResizeSqrPixelSetup {
    Method method;
    Mapping columns, rows;
    Sampling sampling;
    std::span<const Plane<T>> planes;
};

/// The bytes that callers are told, for weights of that size. They grow with the destination's size, except for tap lists.
Size resizeSqrPixelBufSize(RoiSize source, RoiSize destination, int channels, Method method, int weightBytes);

/// Each of these fills the written area of all planes.
template <class T> void fillByNearest(const ResizeSqrPixelSetup<T>& setup, WorkBuffer work);
template <class T> void fillByKernel(const ResizeSqrPixelSetup<T>& setup, WorkBuffer work);
template <class T> void fillByCells(const ResizeSqrPixelSetup<T>& setup);
template <class T> StatusCode fillByTapLists(const ResizeSqrPixelSetup<T>& setup, WorkBuffer work);

/// Then the partly covered pixels around it.
template <class T> void smoothEdges(const ResizeSqrPixelSetup<T>& setup);

}  // namespace qrai::resize::square
