/// A rectangular mask that an anchor places over each pixel: where its windows lie.
#pragma once

#include "core/image.hpp"
#include "core/size.hpp"

namespace qrai {

/// The side of the square that has this MaskSizeCode, 3 x 3 or 5 x 5.
constexpr int sideOf(int code) { return code == MaskSize3x3 ? 3 : 5; }

/// Of an even side, the later of the two in the middle.
constexpr ImagePoint centreOf(RoiSize mask) { return {mask.width / 2, mask.height / 2}; }

/// The pixels that the windows of a region cover.
constexpr Size coveredWidth(RoiSize roi, RoiSize mask) { return Size(roi.width) + (mask.width - 1); }
constexpr Size coveredHeight(RoiSize roi, RoiSize mask) { return Size(roi.height) + (mask.height - 1); }

/// How far the window reaches beyond its pixel.
constexpr BorderSize reachOf(RoiSize mask, ImagePoint anchor)
{
    return {anchor.x, anchor.y, mask.width - 1 - anchor.x, mask.height - 1 - anchor.y};
}
constexpr BorderSize reachOf(int radius) { return {radius, radius, radius, radius}; }

/// The same image, from the top left corner of the first pixel's window on.
template <class T> Image<T> fromFirstWindow(Layout layout, Image<T> image, ImagePoint anchor)
{
    return {image.row(-ptrdiff_t{anchor.y}) - layout.rowLength(anchor.x), image.step};
}

}  // namespace qrai
