/// Which way a transform goes: from an image to its frequencies or subbands, or back.
#pragma once

namespace qrai {

enum class Direction { forward, inverse };

// As the names of functions have them, for the tables of entries.
inline constexpr Direction Fwd = Direction::forward;
inline constexpr Direction Inv = Direction::inverse;

}  // namespace qrai
