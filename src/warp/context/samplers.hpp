/// What makes the pixels of a tile that the context computes. Both return whether there was one.
#pragma once

#include "warp/context/context.hpp"

namespace qrai::warp {

bool copyTile(const Job& job, Tile tile);         // the nearest pixel
bool interpolateTile(const Job& job, Tile tile);  // linear and cubic

}  // namespace qrai::warp
