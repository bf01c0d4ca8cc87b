/// The argument checks that several resizes make, and the warps with a context too.
#pragma once

#include "core/checks.hpp"

namespace qrai::resize {

constexpr StatusCode nothingToDo(RoiSize size) { return onlyIf(size.width == 0 || size.height == 0, StatusNothingDone); }
constexpr StatusCode smallerThan(RoiSize size, RoiSize least)
{
    return onlyIf(size.width < least.width || size.height < least.height, StatusBadSize);
}

/// For super-sampling, which only reduces.
constexpr StatusCode enlarges(RoiSize src, RoiSize dst) { return smallerThan(src, dst); }

constexpr StatusCode badLobes(int lobes) { return onlyIf(!isOneOf(lobes, 2, 3), StatusModeUnsupported); }

inline constexpr int kindBits = 7;  // a border word of the resizes has three bits for its kind

constexpr StatusCode badBorder(int border)
{
    const int kind = border & kindBits;
    return firstOf(onlyIf(border & ~(allSides | kindBits), StatusBorderKindBad),
                   onlyIf(!isOneOf(kind, BorderKindReplicate, BorderKindInMemory), StatusModeUnsupported));
}

}  // namespace qrai::resize
