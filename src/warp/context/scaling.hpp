/// Warps that only scale and shift, and don't reduce by much: their middle is left to the resampler of the resizes.
///
/// The resampler rounds differently from the samplers, so which of them makes a pixel is part of the result.
#pragma once

#include "warp/context/context.hpp"

namespace qrai::warp {

/// What AffineContext::scaled becomes, once the context has its sizes, type, interpolation and border.
Tile scaledRegion(const AffineContext& context, const Affine& forward);

/// What callers are told of the tables and the buffers of a context that has such a region. They may rely on the sizes of the
/// buffers, although nothing is kept there.
Size scaleTableBytes(const AffineContext& context);
Size scaleInitBufferBytes(const AffineContext& context);
Size scaleBufferBytes(const AffineContext& context, RoiSize tile);

void addScaleTables(Blueprint<AffineContext>& blueprint);
void fillScaleTables(AffineContext& context, const Affine& forward);

/// The part of a tile that the resampler makes. It may be empty.
Tile resampledPart(const AffineContext& context, Tile tile);
void resamplePart(const Job& job, Tile part);

}  // namespace qrai::warp
