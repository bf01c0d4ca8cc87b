/// Smoothed edges: pixels just outside what a warp has written become a mixture of it and of what was there.
#pragma once

#include "warp/planes.hpp"
#include "warp/spans.hpp"

namespace qrai::warp {

/// Along each slanted edge of the spans' outline, mixes the pixel inside into the pixel outside, alpha included: the more,
/// the nearer the edge comes to the one outside.
void smoothEdges(const DestinationPlanes& dst, const Spans& spans);

/// For a position less than a pixel outside the region of the source: mixes the pixel at the region's edge into pixel (x, y).
void fadeOut(const SourcePlanes& src, Box region, Point position, const DestinationPlanes& dst, int64_t x, int64_t y);

}  // namespace qrai::warp
