/// Smoothed edges of the warps and of remapping.
#include "warp/edges.hpp"

#include "warp/kernels.hpp"

namespace qrai::warp {
namespace {

// Replaces each channel of own by the weighted sum. Integers are rounded to the nearest and
// saturated: 10 at 0.25 and 21 at 0.75 give 18.25, stored as 18.
void mix(int type, int channels, char* own, double ownWeight, const char* other, double otherWeight)
{
    withType(type, [&]<class T>(T) {
        for (int channel = 0; channel < channels; ++channel, own += sizeof(T), other += sizeof(T))
            store(own, elementOf<T>(withRounding<T>(load<T>(own) * ownWeight + load<T>(other) * otherWeight)));
    });
}

void smoothEdge(const DestinationPlanes& dst, Box region, Point from, Point to, bool clockwise)
{
    const Point edge = to - from;
    // Upright and level edges are skipped, and so are those between coinciding corners. This also
    // keeps the division in crossingOf away from zero.
    if (std::abs(edge.x) < hair || std::abs(edge.y) < hair) return;

    // A steep edge is followed row by row, a flat one column by column. Going clockwise, the outside lies to the left.
    const bool steep = std::abs(edge.x) < std::abs(edge.y);
    const auto along = steep ? &Point::y : &Point::x, across = otherThan(along);
    // For example, a clockwise edge from (0, 0) to (2, 10) is steep and runs down the right side
    // of the shape, so the outside has the higher x.
    const bool outsideIsHigher = clockwise == (steep ? edge.y > 0 : edge.x < 0);

    const Box around{std::min(from.x, to.x), std::min(from.y, to.y), std::max(from.x, to.x), std::max(from.y, to.y)};
    const Quad reach = cornersOf(intersection(pixelsIn(around), region));
    // Only the extent along the edge counts here. An edge that runs between two columns has no
    // whole column in its box, and is still followed row by row.
    for (double line = reach[0].*along; line <= reach[2].*along; ++line) {
        const double crossing = crossingOf(from, to, along, line);
        Point inside{line, line}, outside{line, line};
        inside.*across = outsideIsHigher ? std::floor(crossing) : std::ceil(crossing);
        outside.*across = outsideIsHigher ? std::ceil(crossing) : std::floor(crossing);
        // Floor and ceiling coincide where the edge crosses exactly at a pixel, and then there is
        // nothing to mix.
        if (inside == outside || !region.contains(inside) || !region.contains(outside)) continue;

        for (int plane = 0; plane < dst.format.planes; ++plane) {
            const auto pixel = [&](Point p) { return dst.pixel(plane, static_cast<int64_t>(p.x), static_cast<int64_t>(p.y)); };
            // Each pixel's weight is its own distance from the crossing, and the two add up to 1.
            // With the crossing at 4.25, inside 4 and outside 5, the outside pixel keeps 0.75 of
            // itself and takes 0.25 of the inside one.
            mix(dst.format.type, dst.format.layout.elements, pixel(outside), std::abs(crossing - outside.*across), pixel(inside),
                std::abs(crossing - inside.*across));
        }
    }
}

}  // namespace

void smoothEdges(const DestinationPlanes& dst, const Spans& spans)
{
    const Polygon& outline = spans.outline;
    if (outline.size() < 3) return;
    // The last step asks for the corner after the last, and relies on the outline giving its first
    // corner there.
    for (int i = 0; i < outline.size(); ++i) smoothEdge(dst, spans.region, outline[i], outline[i + 1], spans.clockwise);
}

void fadeOut(const SourcePlanes& src, Box region, Point position, const DestinationPlanes& dst, int64_t x, int64_t y)
{
    const Point edge{std::clamp(position.x, region.left, region.right), std::clamp(position.y, region.top, region.bottom)};
    const double dx = std::abs(position.x - edge.x), dy = std::abs(position.y - edge.y);

    const auto kept = [&](double weight) { return src.format.type == DataType64f ? weight : roundToFloat(weight); };
    const double weight = kept((1 - dx) * (1 - dy));
    // Beside one side only, the rest is the distance itself: dx 0.25 and dy 0 give the weights
    // 0.75 and 0.25. Off a corner, dx and dy of 0.5 give 0.25 and 0.75.
    const double rest = kept(dx > 0 && dy > 0 ? 1 - weight : dx + dy);
    if (weight == 0) return;  // times an infinite pixel it would be a NaN

    for (int plane = 0; plane < dst.format.planes; ++plane)
        mix(dst.format.type, dst.format.layout.processed, dst.pixel(plane, x, y), rest,
            src.pixel(plane, static_cast<int64_t>(edge.x), static_cast<int64_t>(edge.y)), weight);
}

}  // namespace qrai::warp
