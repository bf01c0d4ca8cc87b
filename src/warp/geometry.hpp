/// Points, rectangles and quadrangles. Pixel (i, j) is the point (i, j), and y grows downward.
#pragma once

#include "core/checks.hpp"
#include "core/rounding.hpp"

#include <array>
#include <bit>
#include <cmath>
#include <cstring>

namespace qrai::warp {

struct Point {
    double x, y;

    friend Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }
    friend Point operator-(Point a, Point b) { return {a.x - b.x, a.y - b.y}; }
    friend Point operator*(double factor, Point p) { return {factor * p.x, factor * p.y}; }
    bool operator==(const Point&) const = default;
};

/// What lies so near to a whole coordinate, or to the side of a region, lies on it. Coefficients that were floats miss large images
/// by a third of that.
inline constexpr double slack = 0x1p-10;

/// The same for what slanted sides cross: rounding alone, since every side passes some pixels at a thousandth.
inline constexpr double hair = 1e-11;

/// The whole number that the coordinate only just misses, or else the coordinate.
inline double settled(double coordinate, double tolerance)
{
    const double whole = nearestEven(coordinate);
    return std::abs(coordinate - whole) < tolerance ? whole : coordinate;
}

/// Positive where b turns clockwise from a, as seen on the screen.
inline double cross(Point a, Point b) { return a.x * b.y - a.y * b.x; }

inline double Point::*otherThan(double Point::*axis) { return axis == &Point::x ? &Point::y : &Point::x; }

/// Where the line through two points crosses a row, if it is followed along y, or a column.
inline double crossingOf(Point from, Point to, double Point::*along, double line)
{
    const auto across = otherThan(along);
    return settled((line - from.*along) * ((to.*across - from.*across) / (to.*along - from.*along)) + from.*across, hair);
}

/// A rectangle, its sides included. Doubles hold the sum of any two ints.
struct Box {
    double left, top, right, bottom;

    double width() const { return right - left; }
    double height() const { return bottom - top; }
    bool contains(Point p) const { return p.x >= left && p.x <= right && p.y >= top && p.y <= bottom; }
};

/// From the first pixel of the rectangle to its last.
inline Box boxOf(ImageRect rect) { return {1.0 * rect.x, 1.0 * rect.y, rect.x + (rect.width - 1.0), rect.y + (rect.height - 1.0)}; }

inline Box intersection(Box a, Box b)
{
    return {std::max(a.left, b.left), std::max(a.top, b.top), std::min(a.right, b.right), std::min(a.bottom, b.bottom)};
}

inline Box grown(Box box, double margin) { return {box.left - margin, box.top - margin, box.right + margin, box.bottom + margin}; }

/// From the first whole column and row in the box to the last.
inline Box pixelsIn(Box box) { return {std::ceil(box.left), std::ceil(box.top), std::floor(box.right), std::floor(box.bottom)}; }

inline bool isEmpty(Box box) { return box.left > box.right || box.top > box.bottom; }

/// Four corners, which stand for the top left, top right, bottom right and bottom left corners of a rectangle.
using Quad = std::array<Point, 4>;

inline Quad cornersOf(Box box) { return {{{box.left, box.top}, {box.right, box.top}, {box.right, box.bottom}, {box.left, box.bottom}}}; }

/// From each corner to the next.
inline std::array<Point, 4> edgesOf(const Quad& q) { return {q[1] - q[0], q[2] - q[1], q[3] - q[2], q[0] - q[3]}; }

/// Whether the corners of a convex quad run clockwise on the screen, as those of a rectangle do.
inline bool isClockwise(const Quad& q) { return cross(q[3] - q[2], q[0] - q[3]) > 0; }

/// Whether the quad is finite and turns the same way at each of its corners.
bool isConvex(const Quad& quad);

Box boundsOf(const Quad& quad);

/// Whether all corners lie in the box, and whether all lie beyond one of its sides. A NaN does neither.
bool liesWithin(const Quad& quad, Box box);
bool liesBeside(const Quad& quad, Box box);

/// Whether b differs from a by no more than 1e-10 of it, or both are next to nothing.
inline bool nearlyEqual(double a, double b) { return std::abs(a) > 1e-200 ? std::abs((a - b) / a) <= 1e-10 : std::abs(b) <= 1e-10; }

// Quads, boxes and matrices are made of doubles, in the order of the caller's arrays.

template <class Doubles> bool isFinite(const Doubles& doubles)
{
    const auto all = std::bit_cast<std::array<double, sizeof(Doubles) / sizeof(double)>>(doubles);
    return std::all_of(all.begin(), all.end(), [](double value) { return std::isfinite(value); });
}

template <class Doubles> Doubles fromCaller(const void* array)
{
    Doubles doubles;
    std::memcpy(&doubles, array, sizeof doubles);
    return doubles;
}

template <class Doubles> void toCaller(void* array, const Doubles& doubles) { std::memcpy(array, &doubles, sizeof doubles); }

}  // namespace qrai::warp
