/// Polygons are clipped to rectangles, and cut into rows.
#include "warp/spans.hpp"

#include <functional>

namespace qrai::warp {
namespace {

Polygon withSettledCorners(Polygon polygon, double tolerance)
{
    for (Point& p : polygon.corners()) p = {settled(p.x, tolerance), settled(p.y, tolerance)};
    return polygon;
}

/// The whole number as an index from low to high. A NaN gives low.
int64_t indexWithin(double whole, double low, double high) { return static_cast<int64_t>(whole > low ? std::min(whole, high) : low); }

}  // namespace

// ---------------------------------------------------------------------------------------------------------------------
// Clipping
// ---------------------------------------------------------------------------------------------------------------------

void Polygon::add(Point p)
{
    // Only a polygon that rounding has dented can have more corners.
    if (count < std::ssize(corner)) corner[count++] = p;
}

Box Polygon::bounds() const
{
    const auto [left, right] = std::ranges::minmax(corners(), {}, &Point::x);
    const auto [top, bottom] = std::ranges::minmax(corners(), {}, &Point::y);
    return {left.x, top.y, right.x, bottom.y};
}

/// Cuts off what lies outside one side. A corner on the side stays as it is.
template <class Outside> Polygon Polygon::cutAt(double Point::*axis, double side, Outside outside) const
{
    const auto other = otherThan(axis);
    const auto inside = [&](Point p) { return outside(side, p.*axis); };
    Polygon rest;
    for (int i = 0; i < count; ++i) {
        const Point from = corner[i], to = (*this)[i + 1];
        if ((inside(from) && outside(to.*axis, side)) || (inside(to) && outside(from.*axis, side))) {
            Point crossing{side, side};  // not by crossingOf(): smoothed edges show the order of the operations
            crossing.*other = settled((side - from.*axis) * (to.*other - from.*other) / (to.*axis - from.*axis) + from.*other, hair);
            rest.add(crossing);
        }
        if (!outside(to.*axis, side)) rest.add(to);
    }
    return rest;
}

Polygon Polygon::clippedTo(Box box) const
{
    if (count == 0 || !isFinite(corner)) return {};
    const Box all = bounds();
    if (isEmpty(intersection(all, box))) return {};
    if (box.contains({all.left, all.top}) && box.contains({all.right, all.bottom})) return *this;

    Polygon rest = *this;
    if (all.top < box.top) rest = rest.cutAt(&Point::y, box.top, std::less());
    if (all.bottom > box.bottom) rest = rest.cutAt(&Point::y, box.bottom, std::greater());
    if (all.left < box.left) rest = rest.cutAt(&Point::x, box.left, std::less());
    if (all.right > box.right) rest = rest.cutAt(&Point::x, box.right, std::greater());
    if (!isFinite(rest.corner)) return {};

    rest.count = static_cast<int>(std::unique(rest.corner.begin(), rest.corner.begin() + rest.count) - rest.corner.begin());
    return rest;
}

// ---------------------------------------------------------------------------------------------------------------------
// Rows
// ---------------------------------------------------------------------------------------------------------------------

Spans::Spans(const Polygon& polygon, bool clockwise, Box region, double tolerance)
    : outline(withSettledCorners(polygon, tolerance).clippedTo(region)), clockwise(clockwise), region(region)
{
    if (outline.size() == 0) return;
    const Box bounds = outline.bounds(), pixels = intersection(pixelsIn(bounds), region);
    if (isEmpty(pixels)) return;
    firstRow = static_cast<int64_t>(pixels.top);
    lastRow = static_cast<int64_t>(pixels.bottom);
    flat = bounds.top == bounds.bottom;
    while (outline[topCorner].y != bounds.top) ++topCorner;
}

/// Where the outline, followed from its top in one direction (1 or -1), first gets to a row on an edge that isn't level.
double Spans::crossing(double y, int direction) const
{
    for (int i = topCorner;; i += direction) {
        const Point from = outline[i], to = outline[i + direction];
        if (to.y >= y && to.y != from.y) return crossingOf(from, to, &Point::y, y);
    }
}

Span Spans::of(int64_t row) const
{
    assert(row >= firstRow && row <= lastRow);
    const double y = static_cast<double>(row);
    const double start = flat ? outline.bounds().left : crossing(y, clockwise ? -1 : 1);
    const double end = flat ? outline.bounds().right : crossing(y, clockwise ? 1 : -1);
    return {indexWithin(std::ceil(start), region.left, region.right + 1), indexWithin(std::floor(end), region.left - 1, region.right)};
}

}  // namespace qrai::warp
