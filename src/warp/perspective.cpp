/// Perspective warps, by a matrix in either direction or by two quads.
#include <qrai/warp/perspective.h>

#include "warp/call.hpp"

namespace qrai::warp {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// Matrices
// ---------------------------------------------------------------------------------------------------------------------

/// The inverse times the determinant, which the division of a perspective transform takes out again.
Perspective adjugateOf(const Perspective& m)
{
    // The indices wrap around, so each 2 x 2 minor already carries its sign. Row and column are
    // swapped below, as an adjugate is the transposed matrix of cofactors: adjugate[0][1] is
    // m[2][1] * m[0][2] - m[2][2] * m[0][1].
    const auto at = [&](int row, int column) { return m[row % 3][column % 3]; };
    Perspective adjugate;
    for (int i = 0; i < 3; ++i)
        for (int j = 0; j < 3; ++j) adjugate[i][j] = at(j + 1, i + 1) * at(j + 2, i + 2) - at(j + 1, i + 2) * at(j + 2, i + 1);
    return adjugate;
}

// The transform that applies b first and then a.
Perspective productOf(const Perspective& a, const Perspective& b)
{
    Perspective product;
    for (int i = 0; i < 3; ++i)
        for (int j = 0; j < 3; ++j) product[i][j] = a[i][0] * b[0][j] + a[i][1] * b[1][j] + a[i][2] * b[2][j];
    return product;
}

// Sends (0, 0), (1, 0), (1, 1) and (0, 1) to the corners 0 to 3 in turn. The bottom and right
// edges mustn't be parallel, as their cross product is a divisor. For (0, 0), (4, 0), (2, 2), (0,
// 2) the twist is (-2, 0), ofX is 0 and ofY is 1, so across is (4, 0) and down is (0, 4); then (1,
// 1) goes to (4, 4) / 2 = (2, 2).
Perspective fromUnitSquareTo(const Quad& quad)
{
    const auto [top, right, bottom, left] = edgesOf(quad);
    const Point twist = right + left;  // none in a parallelogram
    const double scale = 1 / cross(bottom, right);
    const double ofX = cross(twist, bottom) * scale, ofY = cross(twist, right) * scale;
    const Point across = top + ofX * quad[1], down = ofY * quad[3] - left;
    return {{{across.x, down.x, quad[0].x}, {across.y, down.y, quad[0].y}, {ofX, ofY, 1}}};
}

Perspective fromBoxToQuad(Box box, const Quad& quad)
{
    Perspective m = fromUnitSquareTo(quad);
    for (auto& [ofX, ofY, constant] : m) {
        // Scaling comes first, because the constant is shifted by the scaled coefficients. The
        // divisor's row needs the same treatment as the others. With left at 10 and a width of 20,
        // x = 30 adds 1.5 - 0.5 = 1 times the old ofX, as x = 1 did in the unit square.
        ofX *= 1 / box.width();
        ofY *= 1 / box.height();
        constant = constant - ofX * box.left - ofY * box.top;
    }
    return m;
}

/// Where the upper left 2 x 2 block is singular, the rest of the determinant has to be positive. Callers rely on these
/// refusals, although some of the matrices could be used.
StatusCode badMatrix(const Perspective& m)
{
    // The determinant expanded along the last row, without the term of m[2][2], which is that
    // element times the block's own determinant.
    const double rest = m[2][0] * (m[0][1] * m[1][2] - m[0][2] * m[1][1]) - m[2][1] * (m[0][0] * m[1][2] - m[0][2] * m[1][0]);
    // {1, 0, 0}, {0, 0, 1}, {0, 1, 1} is refused here: its block is singular and the rest is -1,
    // though it has an inverse.
    const bool singular = isSingular({m[0], m[1]}) && rest < 1e-10;
    return onlyIf(!isFinite(m) || singular || std::abs(m[2][2]) <= 1e-200, StatusCoefficientsBad);
}

/// The product with the adjugate is the determinant times the identity, unless something overflows.
bool hasInverse(const Perspective& m)
{
    // The first diagonal element is the determinant. Infinities and NaNs from overflow fail the
    // first test; a determinant that is 0, or underflows to it, fails the second.
    const Perspective product = productOf(m, adjugateOf(m));
    return isFinite(product) && product[0][0] != 0;
}

/// Whether all corners lie on one side of the line that the transform sends to infinity.
bool avoidsVanishingLine(const Perspective& m, const Quad& quad)
{
    // Corners are enough, as a linear form stays between its corner values all over a convex quad.
    // A corner on the line itself gives 0 and fails for both signs.
    const auto allHaveSign = [&](double sign) {
        return std::ranges::all_of(quad, [&](Point p) { return sign * valueOf(m[2], p) > 0 && std::isfinite(valueOf(m[2], p)); });
    };
    return allHaveSign(1) || allHaveSign(-1);
}

// ---------------------------------------------------------------------------------------------------------------------
// Warps
// ---------------------------------------------------------------------------------------------------------------------

class PerspectivePositions {
public:
    PerspectivePositions(const Perspective& toSource, int64_t firstRow)
        : dividends({toSource[0], toSource[1]}, firstRow), divisor(toSource[2], firstRow)
    {
    }

    // Both parts take one step down per call, so a skipped or repeated row would shift all rows
    // after it.
    void startRow(int64_t x, int64_t y)
    {
        dividends.startRow(x, y);
        divisor.startRow(x);
    }

    void fill(Positions& block, int count)
    {
        // A full block even for a small count, since RunningSum::fill may write past the count.
        alignas(64) double divisors[blockPixels];
        dividends.fill(block, count);
        divisor.fill(divisors, count);
        // The quotients replace the dividends in the block. Multiplying by a rounded reciprocal
        // can differ from a division in the last bit, so the two aren't interchangeable.
        for (int i = 0; i < count; ++i) block.set(i, 1 / divisors[i] * block[i]);
    }

private:
    AffinePositions dividends;
    RunningForm divisor;
};

StatusCode warpByMatrix(const Call& call, const Spans& spans, const Perspective& backward, Manner manner = {})
{
    // Even a finite matrix from the caller can overflow in adjugateOf or productOf.
    if (!isFinite(backward)) return StatusCoefficientsBad;
    manner.order = LinearOrder::fromCorner;
    return warpSpans(call, spans, PerspectivePositions(backward, spans.firstRow), manner);
}

StatusCode byCoefficients(const Call& call, const double coefficients[3][3])
{
    if (StatusCode bad = firstOf(nullPointer(coefficients), badArguments(call, InterpolationCubicCatmullRom))) return bad;
    const auto forward = fromCaller<Perspective>(coefficients);
    const Quad quad = mapped(forward, cornersOf(call.srcRegion()));
    if (StatusCode bad = firstOf(badMatrix(forward), sourceTooSmall(call), badMappedQuad(quad))) return bad;
    return warpByMatrix(call, Spans(quad, call.dstRegion()), adjugateOf(forward), {.smoothed = call.smooths()});
}

StatusCode backByCoefficients(const Call& call, const double coefficients[3][3])
{
    if (StatusCode bad = firstOf(nullPointer(coefficients), badArguments(call, InterpolationCubicLagrange))) return bad;
    const auto backward = fromCaller<Perspective>(coefficients);
    if (StatusCode bad = firstOf(badMatrix(backward), noSource(call))) return bad;

    const Quad covered = mapped(adjugateOf(backward), cornersOf(call.srcRegion()));
    if (isConvex(covered)) return warpByMatrix(call, Spans(covered, call.dstRegion()), backward);
    // Corners that aren't finite are no reason to refuse a matrix with an inverse, as the horizon
    // may pass through one of them.
    if (!isFinite(covered) && !hasInverse(backward)) return StatusCoefficientsBad;

    // The source's region is a mere line, or the horizon touches or crosses it: any pixel may come from it.
    const Quad corners = cornersOf(call.dstRegion()), needed = mapped(backward, corners);
    const bool bounded = avoidsVanishingLine(backward, corners);  // or else the corners don't tell what lies between them
    if (bounded && liesBeside(needed, call.srcGate())) return StatusNoDestinationOverlap;
    // The test of each position is dropped only if the needed quad lies within the gate and its
    // corners really bound what lies between them.
    return warpByMatrix(call, Spans(call.dstRegion()), backward, {.tested = !(bounded && liesWithin(needed, call.srcGate()))});
}

StatusCode byQuads(const Call& call, const double srcCorners[4][2], const double dstCorners[4][2])
{
    if (StatusCode bad = firstOf(nullPointer(srcCorners, dstCorners), badArguments(call, InterpolationCubicLagrange))) return bad;
    const auto srcQuad = fromCaller<Quad>(srcCorners), dstQuad = fromCaller<Quad>(dstCorners);
    if (StatusCode bad = firstOf(badQuads(srcQuad, dstQuad), noSource(call))) return bad;
    if (liesBeside(srcQuad, call.srcGate())) return StatusNoDestinationOverlap;

    // From the destination's quad to the unit square, then on to the source's quad. The adjugate's
    // extra factor scales dividends and divisor alike and cancels.
    const Perspective backward = productOf(fromUnitSquareTo(srcQuad), adjugateOf(fromUnitSquareTo(dstQuad)));
    const bool whole = liesWithin(srcQuad, call.srcGate());
    return warpByMatrix(call, Spans(dstQuad, call.dstRegion()), backward, {.tested = !whole, .smoothed = whole && call.smooths()});
}

}  // namespace
}  // namespace qrai::warp

using namespace qrai;
using namespace qrai::warp;

ALL_LAYOUTS_8U_16U_32F(BY_COEFFICIENTS, WarpPerspective, byCoefficients, 3, 3)
ALL_LAYOUTS_8U_16U_32F(BY_COEFFICIENTS, WarpPerspectiveBack, backByCoefficients, 3, 3)
ALL_LAYOUTS_8U_16U_32F(BY_QUADS, WarpPerspectiveQuad, byQuads)

QRAI_ENTRY qraiGetPerspectiveQuad(ImageRect srcRoi, double quad[4][2], const double coefficients[3][3])
{
    return whereItLands<Perspective>(Answer::quad, srcRoi, quad, coefficients);
}

QRAI_ENTRY qraiGetPerspectiveBound(ImageRect srcRoi, double bound[2][2], const double coefficients[3][3])
{
    return whereItLands<Perspective>(Answer::bound, srcRoi, bound, coefficients);
}

// The matrix leads from the rectangle to the quad, the direction that byCoefficients takes.
QRAI_ENTRY qraiGetPerspectiveTransform(ImageRect srcRoi, const double quad[4][2], double coefficients[3][3])
{
    return fitTransform(srcRoi, quad, coefficients, fromBoxToQuad);
}
