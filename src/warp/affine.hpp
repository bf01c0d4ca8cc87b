/// The affine warps, for those that come down to one: rotations, and bilinear warps without a product term.
#pragma once

#include "warp/call.hpp"

namespace qrai::warp {

/// The matrix leads from the source to the destination, or back. Neither checks the steps.
StatusCode warpAffine(const Call& call, const Affine& forward);
StatusCode warpAffineBack(const Call& call, const Affine& backward);

}  // namespace qrai::warp
