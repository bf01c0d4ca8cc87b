/// A rectangular mask that an anchor places over each pixel: its checks, and where its windows lie.
#pragma once

#include "core/checks.hpp"

namespace qrai {

constexpr StatusCode badMaskSize(RoiSize mask, int smallest = 1)
{
    return onlyIf(mask.width < smallest || mask.height < smallest, StatusMaskSizeBad);
}

constexpr StatusCode badAnchor(RoiSize mask, ImagePoint anchor)
{
    return onlyIf(anchor.x < 0 || anchor.x >= mask.width || anchor.y < 0 || anchor.y >= mask.height, StatusAnchorBad);
}

/// How far the window reaches beyond its pixel.
constexpr BorderSize reachOf(RoiSize mask, ImagePoint anchor)
{
    return {anchor.x, anchor.y, mask.width - 1 - anchor.x, mask.height - 1 - anchor.y};
}

/// The same image, from the top left corner of the first pixel's window on.
template <class T> Image<T> fromFirstWindow(Layout layout, Image<T> image, ImagePoint anchor)
{
    return {image.row(-ptrdiff_t{anchor.y}) - layout.rowLength(anchor.x), image.step};
}

}  // namespace qrai
