/// Video pictures as the engines see them: luma and chroma never mix, so each is a plane of its own.
#pragma once

#include "resize/axis.hpp"
#include "resize/checks.hpp"
#include "resize/plane.hpp"

#include <array>

namespace qrai::resize::video {

/// How many pixels share a sample of a plane, across and down.
struct Subsampling {
    int across, down;

    StatusCode badSize(RoiSize size) const { return smallerThan(size, {across, down}); }

    /// Whether a size ends, or a point lies, among pixels that share a sample.
    bool splits(RoiSize size) const { return size.width % across || size.height % down; }
    bool splits(ImagePoint point) const { return point.x % across || point.y % down; }

    /// A size that isn't negative, without what it splits.
    RoiSize whole(RoiSize size) const { return {size.width / across * across, size.height / down * down}; }
};

inline constexpr Subsampling ofLuma{1, 1}, ofChroma420{2, 2}, ofChroma422{2, 1};

/// One plane of a source and of its destination.
struct Plane {
    Subsampling subsampling;
    Sampling sampling;
    Image<uint8_t> dst;
    Image<const uint8_t> src;
};

/// The luma, then the chroma.
using Planes = std::array<Plane, 2>;

inline Planes planesOf420(Image<uint8_t> dstLuma, Image<uint8_t> dstChroma, Image<const uint8_t> srcLuma, Image<const uint8_t> srcChroma)
{
    return {Plane{ofLuma, {1}, dstLuma, srcLuma}, Plane{ofChroma420, {2}, dstChroma, srcChroma}};
}

/// Null pointers stay null.
inline Planes planesOf422(Image<uint8_t> dst, Image<const uint8_t> src)
{
    const auto fromSecondByte = []<class T>(Image<T> image) { return Image<T>{image.data ? image.data + 1 : nullptr, image.step}; };
    return {Plane{ofLuma, {1, 2}, dst, src}, Plane{ofChroma422, {2, 4, 2}, fromSecondByte(dst), fromSecondByte(src)}};
}

inline StatusCode nullPlane(const Planes& planes) { return nullPointer(planes[0].src, planes[1].src, planes[0].dst, planes[1].dst); }

/// copyNearest for both planes of 4:2:2, in one pass.
void copyNearest422(const Planes& planes, const Axis<float>& luma, const Axis<float>& chroma, const Axis<float>& rows);

/// The region lies wholly outside the source.
constexpr StatusCode noOverlap(ImageRect region, RoiSize source)
{
    const auto misses = [](int64_t start, int length, int limit) { return start >= limit || start + length <= 0; };
    return onlyIf(misses(region.x, region.width, source.width) || misses(region.y, region.height, source.height), StatusNoSourceOverlap);
}

}  // namespace qrai::resize::video
