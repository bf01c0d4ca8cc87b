/// What can be asked of a quad.
#include "warp/geometry.hpp"

namespace qrai::warp {

bool isConvex(const Quad& quad)
{
    const auto edges = edgesOf(quad);
    for (int corner = 0; corner < 4; ++corner) {
        const double turn = cross(edges[(corner + 3) % 4], edges[corner]);
        // Corners that coincide or lie on one line give a turn of 0 and fail.
        if (turn == 0 || (turn > 0) != isClockwise(quad)) return false;
    }
    // Needed after the loop, since a NaN turn equals no 0 and counts as not clockwise, so a quad
    // of NaNs gets through it.
    return isFinite(quad);
}

Box boundsOf(const Quad& quad)
{
    const auto around = [](Box a, Box b) {
        return Box{std::min(b.left, a.left), std::min(b.top, a.top), std::max(b.right, a.right), std::max(b.bottom, a.bottom)};
    };
    const auto corner = [&](int i) { return Box{quad[i].x, quad[i].y, quad[i].x, quad[i].y}; };
    return around(around(corner(0), corner(1)), around(corner(2), corner(3)));
}

bool liesWithin(const Quad& quad, Box box)
{
    return std::all_of(quad.begin(), quad.end(), [&](Point p) { return box.contains(p); });
}

bool liesBeside(const Quad& quad, Box box)
{
    // All corners must be beyond the same side. A quad that passes diagonally by a corner of the
    // box is therefore not beside it, even if they share no point.
    const auto all = [&](auto test) { return std::all_of(quad.begin(), quad.end(), test); };
    return all([&](Point p) { return p.x < box.left; }) || all([&](Point p) { return p.x > box.right; })
           || all([&](Point p) { return p.y < box.top; }) || all([&](Point p) { return p.y > box.bottom; });
}

}  // namespace qrai::warp
