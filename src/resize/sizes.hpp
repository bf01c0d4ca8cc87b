/// What the sizes that callers are told are made of. Callers may rely on those sizes, although the engines need less or nothing.
#pragma once

#include "core/size.hpp"

namespace qrai::resize {

constexpr Size padded32(Size count) { return count.roundedUp(32); }

/// The entries of a table for the columns and of one for the rows.
constexpr Size paddedPositions(RoiSize size) { return padded32(size.width) + padded32(size.height); }

/// The entries of so many lines, with a padding between each two.
constexpr Size linesOf(int lines, Size length, int padding = 32) { return (length * lines + padding * (lines - 1)).roundedUp(padding); }

}  // namespace qrai::resize
