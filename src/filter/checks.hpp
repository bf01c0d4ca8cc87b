/// The checks that several kinds of filter make.
#pragma once

#include "core/border.hpp"

namespace qrai {

/// In the order that most filters have.
template <class Src, class Dst> constexpr StatusCode badSourceOrDestination(Image<const Src> src, Image<Dst> dst, RoiSize roi)
{
    return firstOf(nullPointer(src, dst), badSize(roi), badStep(src, dst));
}

/// Whether a step leaves too little room for a row: of the source for all that the windows cover.
template <class Src, class Dst> constexpr bool hasShortStep(Layout layout, Image<const Src> src, Image<Dst> dst, RoiSize roi, RoiSize mask)
{
    return rowsOverlap(layout, src, int64_t{roi.width} + mask.width - 1) || rowsOverlap(layout, dst, roi.width);
}

constexpr StatusCode badMaskSize(RoiSize mask, int smallest = 1)
{
    return onlyIf(mask.width < smallest || mask.height < smallest, StatusMaskSizeBad);
}

/// For filters that take a square of 3 or 5 by its MaskSizeCode, and for those that take only the smaller one.
constexpr StatusCode badMaskCode(int code) { return onlyIf(!isOneOf(code, MaskSize3x3, MaskSize5x5), StatusMaskSizeBad); }
constexpr StatusCode badSmallMaskCode(int code) { return onlyIf(code != MaskSize3x3, StatusMaskSizeBad); }

constexpr StatusCode badAnchor(RoiSize mask, ImagePoint anchor)
{
    return onlyIf(anchor.x < 0 || anchor.x >= mask.width || anchor.y < 0 || anchor.y >= mask.height, StatusAnchorBad);
}

}  // namespace qrai
