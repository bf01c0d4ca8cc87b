/// The inverse of a bilinear transform: in closed form, and by Newton's steps where that would lose its digits.
#include "warp/bilinear_inverse.hpp"

namespace qrai::warp {
namespace {

/// The form with these factors that has this value at the point.
LinearForm formThrough(Point point, double value, double ofX, double ofY) { return {ofX, ofY, value - (ofX * point.x + ofY * point.y)}; }

/// The same in the order of P.
LinearForm pThrough(Point point, double value, double ofX, double ofY) { return {ofX, ofY, (value - ofX * point.x) - ofY * point.y}; }

}  // namespace

// The offset t of x from the box's left side solves t^2 - 2 P t + Q = 0, and y is R + slope t. Where the top and the bottom
// are parallel, the square drops out: t = Q / P and y = R. Where the sides are, x and y change roles; where both are, the
// transform is affine.
ClosedForm::ClosedForm(Box box, const Quad& quad)
{
    const auto [top, right, bottom, left] = edgesOf(quad);
    const Point corner = quad[0], twist = bottom + top;
    const Point wideLeft = box.width() * left, highTop = box.height() * top;
    const double area = cross(left, top), spread = cross(bottom, top), taper = cross(right, left);
    const double a = spread / box.width(), c = taper / box.height();

    // Rounding can make parallel edges spread or taper by less.
    const double noise = 1e-9 * std::abs(area);
    const bool spreads = std::abs(spread) > noise, tapers = std::abs(taper) > noise;

    // The error is that of cancellation between terms that have grown with 1 / a, or else that of what has been neglected.
    if (spreads && tapers) {
        parallel = Parallel::none;
        p = pThrough(corner, -area / (a + a), -twist.y / (a + a), twist.x / (a + a));
        q = formThrough(corner, 0, wideLeft.y / a, -wideLeft.x / a);
        r = formThrough(corner, box.top, -twist.y / c, twist.x / c);
        origin = box.left;
        slope = -a / c;
        rootSign = (isClockwise(quad) ? spread > 0 : spread < 0) ? 1 : -1;
        double largest = 0;
        for (const Point each : quad) largest = std::max(largest, std::abs(p[0] * each.x) + std::abs(p[1] * each.y) + std::abs(p[2]));
        error = 1e-15 * largest * std::max(1.0, std::abs(slope));
    } else if (tapers) {
        parallel = Parallel::topAndBottom;
        p = pThrough(corner, area, twist.y, -twist.x);
        q = formThrough(corner, 0, -wideLeft.y, wideLeft.x);
        r = formThrough(corner, box.top, -twist.y / c, twist.x / c);
        origin = box.left;
        error = box.height() * std::abs(spread / taper);
    } else if (spreads) {
        parallel = Parallel::leftAndRight;
        p = pThrough(corner, -area, twist.y, -twist.x);
        q = formThrough(corner, box.left, -twist.y / a, twist.x / a);
        r = formThrough(corner, 0, highTop.y, -highTop.x);
        origin = box.top;
        error = box.width() * std::abs(taper / spread);
    } else {
        parallel = Parallel::both;
        q = formThrough(corner, box.left, -wideLeft.y / area, wideLeft.x / area);
        r = formThrough(corner, box.top, -highTop.y / area, highTop.x / area);
        error = std::max(box.width(), box.height()) * std::max(std::abs(spread), std::abs(taper)) / std::abs(area);
    }
}

InversePositions::InversePositions(Box box, const Quad& quad, int64_t firstRow, double pixelsPerUnit)
    : box(box), quad(quad), closed(box, quad), trusted(closed.error * pixelsPerUnit <= 1e-6), q(closed.q, firstRow), r(closed.r, firstRow)
{
}

void InversePositions::startRow(int64_t x, int64_t y)
{
    pixel = {static_cast<double>(x), static_cast<double>(y)};
    p = {(pixel.y * closed.p[1] + closed.p[2]) + pixel.x * closed.p[0], closed.p[0]};
    q.startRow(x);
    r.startRow(x);
}

void InversePositions::fill(Positions& block, int count)
{
    if (trusted) solve(block, count);
    else approach(block, count);
}

void InversePositions::solve(Positions& block, int count)
{
    alignas(64) double ps[blockPixels];
    p.fill(ps, count);
    q.fill(block.x, count);
    r.fill(block.y, count);

    const double origin = closed.origin, slope = closed.slope, rootSign = closed.rootSign;
    switch (closed.parallel) {
    case ClosedForm::Parallel::none:
        for (int i = 0; i < count; ++i) {
            const double t = ps[i] + rootSign * std::sqrt(ps[i] * ps[i] - block.x[i]);
            block.set(i, {t + origin, slope * t + block.y[i]});
        }
        break;
    case ClosedForm::Parallel::topAndBottom:
        for (int i = 0; i < count; ++i) block.x[i] = block.x[i] / ps[i] + origin;
        break;
    case ClosedForm::Parallel::leftAndRight:
        for (int i = 0; i < count; ++i) block.y[i] = block.y[i] / ps[i] + origin;
        break;
    case ClosedForm::Parallel::both: break;
    }
}

/// Finds the point (u, v) of the unit square that lands on each pixel, starting from its centre. The quads that come here
/// have two edges that are nearly parallel, which makes the problem nearly linear.
void InversePositions::approach(Positions& block, int count)
{
    constexpr int mostSteps = 12;
    constexpr double settled = 1e-8;  // what a step leaves to do is about its square
    const Point top = quad[1] - quad[0], side = quad[3] - quad[0], twist = (quad[2] - quad[3]) - top;
    const Point first = pixel - quad[0];
    for (int i = 0; i < count; ++i) block.set(i, {0.5, 0.5});
    for (int step = 0, moving = count; step < mostSteps && moving > 0; ++step) {
        moving = 0;
        for (int i = 0; i < count; ++i) {
            const auto [u, v] = block[i];
            const Point byU = top + v * twist, byV = side + u * twist;
            const Point missed = Point{first.x + i, first.y} - (u * byU + v * side);
            const Point move = 1 / cross(byU, byV) * Point{cross(missed, byV), cross(byU, missed)};
            block.set(i, block[i] + move);
            moving += std::abs(move.x) + std::abs(move.y) > settled;
        }
    }
    const Box target = box;
    for (int i = 0; i < count; ++i) block.set(i, {target.left + target.width() * block.x[i], target.top + target.height() * block.y[i]});
    pixel.x += count;
}

}  // namespace qrai::warp
