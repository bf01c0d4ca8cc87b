/// Which pixels a convex polygon covers, row by row.
#pragma once

#include "warp/geometry.hpp"

#include <span>

namespace qrai::warp {

/// A convex polygon, which may have shrunk to a line, to a point or to nothing.
class Polygon {
public:
    Polygon(const Quad& quad) : count(4) { std::copy(quad.begin(), quad.end(), corner.begin()); }

    std::span<Point> corners() { return std::span(corner).first(count); }
    std::span<const Point> corners() const { return std::span(corner).first(count); }
    int size() const { return count; }

    /// The corners go round in both directions.
    Point operator[](int i) const { return corner[(i + count) % count]; }

    /// What lies in the box. Nothing is left of a polygon that isn't finite, or so large that its arithmetic overflows.
    Polygon clippedTo(Box box) const;

    /// Needs a corner.
    Box bounds() const;

private:
    Polygon() = default;
    void add(Point p);
    template <class Outside> Polygon cutAt(double Point::*axis, double side, Outside outside) const;

    std::array<Point, 12> corner{};  // each side of two boxes may add one to a quad's
    int count = 0;
};

/// The columns of a row from first to last. There are none where first lies beyond last.
struct Span {
    int64_t first, last;
};

/// The pixels of a region that lie in a polygon or on its edges. Nothing is kept for each row, and whatever the polygon, no
/// span leaves the region.
class Spans {
public:
    /// Corners that miss a whole coordinate by less than the tolerance lie on it.
    Spans(const Polygon& polygon, bool clockwise, Box region, double tolerance = slack);
    Spans(const Quad& quad, Box region) : Spans(quad, isClockwise(quad), region) {}

    /// All of the region.
    explicit Spans(Box region) : Spans(cornersOf(region), true, region) {}

    /// Whether the polygon lies between two rows or two columns, or outside the region.
    bool empty() const { return lastRow < firstRow; }

    /// For the rows from firstRow to lastRow.
    Span of(int64_t row) const;

    const Polygon outline;  // clipped to the region
    const bool clockwise;
    const Box region;
    int64_t firstRow = 0;
    int64_t lastRow = -1;

private:
    double crossing(double y, int direction) const;

    int topCorner = 0;
    bool flat = false;
};

}  // namespace qrai::warp
