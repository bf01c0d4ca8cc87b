/// Polygons are clipped to rectangles, and cut into rows.
#include "warp/spans.hpp"

#include <functional>

namespace qrai::warp {
namespace {

double Point::*otherThan(double Point::*axis) { return axis == &Point::x ? &Point::y : &Point::x; }

/// Whether at most one double lies between the two.
bool areNeighbours(double a, double b) { return std::bit_cast<uint64_t>(a) - std::bit_cast<uint64_t>(b) + 2 <= 4; }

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
            Point crossing{side, side};
            crossing.*other = (side - from.*axis) * (to.*other - from.*other) / (to.*axis - from.*axis) + from.*other;
            rest.add(crossing);
        }
        if (!outside(to.*axis, side)) rest.add(to);
    }
    return rest;
}

/// Moves a corner onto a side that both its neighbours lie on, if it has missed one of them by a rounding error.
void Polygon::snapTo(double Point::*axis, double side, int i)
{
    const auto other = otherThan(axis);
    const Point before = corner[i - 1], after = (*this)[i + 1];
    Point& here = corner[i];
    const bool between = before.*axis == side && after.*axis == side;
    const bool abreast = here.*other == before.*other || here.*other == after.*other;
    if (between && abreast && areNeighbours(here.*axis, side)) here.*axis = side;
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

    for (int i = 1; i < rest.count; ++i) {
        for (const double side : {box.left, box.right}) rest.snapTo(&Point::x, side, i);
        for (const double side : {box.top, box.bottom}) rest.snapTo(&Point::y, side, i);
    }
    rest.count = static_cast<int>(std::unique(rest.corner.begin(), rest.corner.begin() + rest.count) - rest.corner.begin());
    return rest;
}

// ---------------------------------------------------------------------------------------------------------------------
// Rows
// ---------------------------------------------------------------------------------------------------------------------

Spans::Spans(const Polygon& polygon, bool clockwise, Box region) : outline(polygon.clippedTo(region)), clockwise(clockwise), region(region)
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
        if (to.y >= y && to.y != from.y) return (y - from.y) * ((to.x - from.x) / (to.y - from.y)) + from.x;
    }
}

Span Spans::of(int64_t row) const
{
    assert(row >= firstRow && row <= lastRow);
    double first, last;
    if (flat) {
        first = std::ceil(std::min(outline[0].x, outline[1].x));
        last = std::floor(std::max(outline[0].x, outline[1].x));
    } else {
        // A pixel that an edge misses by a rounding error lies on it.
        constexpr double tolerance = 1e-13;
        const double start = crossing(static_cast<double>(row), clockwise ? -1 : 1);
        const double end = crossing(static_cast<double>(row), clockwise ? 1 : -1);
        first = std::ceil(start);
        last = std::floor(end);
        if (start + 1 - first < tolerance) --first;
        if (1 - end + last < tolerance) ++last;
    }
    return {indexWithin(first, region.left, region.right + 1), indexWithin(last, region.left - 1, region.right)};
}

}  // namespace qrai::warp
