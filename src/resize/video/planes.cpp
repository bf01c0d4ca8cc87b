/// What is faster for both planes of a packed picture at once.
#include "resize/video/planes.hpp"

#include "resize/nearest.hpp"

namespace qrai::resize::video {

/// Each byte counts as a pixel: the even ones are luma, the odd ones U and V by turns.
void copyNearest422(const Planes& planes, const Axis<float>& luma, const Axis<float>& chroma, const Axis<float>& rows)
{
    if (luma.count < 1) return;
    const auto byteOf = [&](int byte) {
        return byte % 2 ? 4 * nearestPixel(chroma, byte / 4) + byte % 4 : 2 * nearestPixel(luma, byte / 2);
    };
    const Extent pixels = luma.readable(), pairs = chroma.readable();
    const Extent bytes{std::min(2 * pixels.first, 4 * pairs.first), std::max(2 * pixels.last, 4 * pairs.last + 3)};
    copyNearest({1}, planes[0].dst, planes[0].src, AnyColumns{2 * luma.count, byteOf, bytes}, rows);
}

}  // namespace qrai::resize::video
