/// Affine warps, by a matrix in either direction or by two quads, and shears.
#include <qrai/warp/affine.h>
#include <qrai/warp/shear.h>

#include "core/vector.hpp"
#include "warp/affine.hpp"

namespace qrai::warp {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// Matrices. Those of quads rest on the first three corners. The order of the operations shows in the warps' last bits.
// ---------------------------------------------------------------------------------------------------------------------

Affine fromBoxToQuad(Box box, const Quad& quad)
{
    // Only corners 0 to 2 are read. The fourth is left to the callers, which compare it with the
    // corner that the fit implies.
    const Point top = quad[1] - quad[0], right = quad[2] - quad[1];
    const Point perColumn{top.x / box.width(), top.y / box.width()}, perRow{right.x / box.height(), right.y / box.height()};
    // The constants make the box's top left land on quad[0]. With the box at (2, 3), 4 wide and 2
    // high, and corners (10, 10), (18, 10), (18, 14), the factors are 2 and the constants 10 - 2 *
    // 2 = 6 and 10 - 2 * 3 = 4. Each row subtracts its off-diagonal term first, and swapping the
    // terms can change the rounding.
    return {{{perColumn.x, perRow.x, quad[0].x - perRow.x * box.top - perColumn.x * box.left},
             {perColumn.y, perRow.y, quad[0].y - perColumn.y * box.left - perRow.y * box.top}}};
}

/// The form with these factors that has this value at the point.
LinearForm formThrough(Point p, double value, double ofX, double ofY) { return {ofX, ofY, value - ofX * p.x - ofY * p.y}; }

// Each form is constant along one edge and grows by the box's full width or height along the
// other. The area is a divisor, so the quad must have passed badMappedQuad.
Affine fromQuadToBox(const Quad& quad, Box box)
{
    const Point top = quad[1] - quad[0], right = quad[2] - quad[1];
    const double area = cross(top, right);
    return {formThrough(quad[0], box.left, box.width() * right.y / area, -box.width() * right.x / area),
            formThrough(quad[0], box.top, -box.height() * top.y / area, box.height() * top.x / area)};
}

// Solves, for each axis, for the two factors that reproduce the target's steps along the top and
// right edges, then pins the form at corner 2. Neither quad's corner 3 is read.
Affine fromQuadToQuad(const Quad& from, const Quad& to)
{
    const Point top = from[1] - from[0], right = from[2] - from[1];
    const double area = cross(top, right);
    const auto formOf = [&](double Point::*axis) {
        const double alongTop = to[1].*axis - to[0].*axis, alongRight = to[2].*axis - to[1].*axis;
        return formThrough(from[2], to[2].*axis, (right.y * alongTop - top.y * alongRight) / area,
                           (top.x * alongRight - right.x * alongTop) / area);
    };
    return {formOf(&Point::x), formOf(&Point::y)};
}

// The determinant must not be zero, so badMatrix has to come first. The last column undoes the
// shift: factors of 2 with shifts 6 and 4 give factors of 0.5 with shifts -3 and -2.
Affine inverseOf(const Affine& m)
{
    const double determinant = m[0][0] * m[1][1] - m[0][1] * m[1][0];
    return {{{m[1][1] / determinant, -m[0][1] / determinant, (m[0][1] * m[1][2] - m[1][1] * m[0][2]) / determinant},
             {-m[1][0] / determinant, m[0][0] / determinant, (m[1][0] * m[0][2] - m[0][0] * m[1][2]) / determinant}}};
}

// The determinant is 1 - xShear * yShear, so shears whose product is 1, such as 2 and 0.5, flatten
// the plane onto a line.
Affine shearOf(double xShear, double yShear, double xShift, double yShift) { return {{{1, xShear, xShift}, {yShear, 1, yShift}}}; }

// A NaN in either point makes this false.
bool areClose(Point a, Point b) { return std::abs(a.x - b.x) < slack && std::abs(a.y - b.y) < slack; }

// ---------------------------------------------------------------------------------------------------------------------
// Warps
// ---------------------------------------------------------------------------------------------------------------------

StatusCode check(const Call& call, int highestKind)
{
    // Steps are left out, unlike in badArguments, so a caller that wants them refused has to test
    // them itself.
    return firstOf(nullPointer(call), badSizes(call), badKind(call, highestKind), nullPlane(call));
}

StatusCode warpByMatrix(const Call& call, const Spans& spans, const Affine& backward, Manner manner = {})
{
    // Finite input can still overflow in the divisions that made the matrix. Testing here stops
    // the warp before a pixel is written.
    if (!isFinite(backward)) return StatusCoefficientsBad;
    return warpSpans(call, spans, AffinePositions(backward, spans.firstRow), manner);
}

StatusCode byCoefficients(const Call& call, const double coefficients[2][3])
{
    // The array is read by fromCaller, so null has to be ruled out first. It is reported ahead of
    // any fault in the call.
    return coefficients ? warpAffine(call, fromCaller<Affine>(coefficients)) : StatusNullPointer;
}

StatusCode backByCoefficients(const Call& call, const double coefficients[2][3])
{
    return coefficients ? warpAffineBack(call, fromCaller<Affine>(coefficients)) : StatusNullPointer;
}

StatusCode byQuads(const Call& call, const double srcCorners[4][2], const double dstCorners[4][2])
{
    if (StatusCode bad = firstOf(nullPointer(srcCorners, dstCorners), check(call, InterpolationCubicLagrange))) return bad;
    const auto srcQuad = fromCaller<Quad>(srcCorners), dstQuad = fromCaller<Quad>(dstCorners);
    if (StatusCode bad = firstOf(badQuads(srcQuad, dstQuad), noSource(call))) return bad;

    const Affine forward = fromQuadToQuad(srcQuad, dstQuad);
    // Where the source's last corner really lands, which need not be dstQuad[3]. The outline has
    // to use this point to match the pixels that the matrix fetches.
    const Point fourth = mapped(forward, srcQuad[3]);
    if (!isFinite(fourth)) return StatusCoefficientsBad;

    const bool whole = liesWithin(srcQuad, call.srcGate());
    Polygon covered = Quad{dstQuad[0], dstQuad[1], dstQuad[2], fourth};
    if (!whole) {
        // Clipping happens in source coordinates, before mapping, so the spans cover only what the
        // source region can supply and the warp needs no test per pixel.
        covered = Polygon(srcQuad).clippedTo(call.srcRegion());
        for (Point& corner : covered.corners()) corner = mapped(forward, corner);
    }
    const Spans spans(covered, isClockwise(dstQuad), call.dstRegion());
    // The way back is fitted anew with the quads exchanged, not inverted from forward. Edges are
    // smoothed only if the quad is whole, as clipping adds edges that are not the quad's own. A
    // fourth corner that is off yields its status only if the warp succeeded, and the pixels are
    // written all the same.
    return firstOf(warpByMatrix(call, spans, fromQuadToQuad(dstQuad, srcQuad), {.smoothed = whole && call.smooths()}),
                   onlyIf(!areClose(fourth, dstQuad[3]), StatusQuadNotAffine));
}

StatusCode shear(const Call& call, const Affine& m)
{
    // A bad step is thus reported even before a null pointer.
    if (StatusCode bad = badSteps(call)) return bad;
    return warpAffine(call, m);
}

}  // namespace

StatusCode warpAffine(const Call& call, const Affine& forward)
{
    const Quad quad = mapped(forward, cornersOf(call.srcRegion()));
    if (StatusCode bad = firstOf(check(call, InterpolationCubicCatmullRom), badMatrix(forward), sourceTooSmall(call), badMappedQuad(quad)))
        return bad;
    // Catmull-Rom is exempt from fittingKind: on a source 3 pixels high it stays, where the
    // Lagrange cubic would become linear.
    const Manner manner{.smoothed = call.smooths(), .keepsKind = call.kind() == InterpolationCubicCatmullRom};
    // Programs that trap underflows, or test for them, rely on this warp not to show those of its tiny weights.
    [[maybe_unused]] const QuietUnderflow quiet;
    // The matrix back is taken from the mapped corners, not from inverseOf.
    return warpByMatrix(call, Spans(quad, call.dstRegion()), fromQuadToBox(quad, call.srcRegion()), manner);
}

StatusCode warpAffineBack(const Call& call, const Affine& backward)
{
    if (StatusCode bad = firstOf(check(call, InterpolationCubicLagrange), badMatrix(backward), noSource(call))) return bad;
    // The inverse serves only to outline the destination. Positions come from the caller's matrix
    // as given, free of the inversion's rounding.
    const Quad quad = mapped(inverseOf(backward), cornersOf(call.srcRegion()));
    if (StatusCode bad = badMappedQuad(quad)) return bad;
    // With the default manner, the smoothing flag is accepted but has no effect here.
    return warpByMatrix(call, Spans(quad, call.dstRegion()), backward);
}

}  // namespace qrai::warp

using namespace qrai;
using namespace qrai::warp;

// The numbers are the dimensions of the coefficients parameter. One of the resulting names is
// qraiWarpAffine_8u_P3R.
ALL_LAYOUTS_8U_16U_32F_64F(BY_COEFFICIENTS, WarpAffine, byCoefficients, 2, 3)
ALL_LAYOUTS_8U_16U_32F(BY_COEFFICIENTS, WarpAffineBack, backByCoefficients, 2, 3)
ALL_LAYOUTS_8U_16U_32F(BY_QUADS, WarpAffineQuad, byQuads)

#define SHEAR(name, tag, layout) \
    QRAI_ENTRY qrai##name##_##tag##_##layout##R(SOURCE(tag, layout), DESTINATION(tag, layout), double xShear, double yShear, \
                                                double xShift, double yShift, int interpolation) \
    { \
        return shear(CALL(layout), shearOf(xShear, yShear, xShift, yShift)); \
    }

ALL_LAYOUTS_8U_16U_32F_64F(SHEAR, Shear)

QRAI_ENTRY qraiGetAffineQuad(ImageRect srcRoi, double quad[4][2], const double coefficients[2][3])
{
    return whereItLands<Affine>(Answer::quad, srcRoi, quad, coefficients);
}

QRAI_ENTRY qraiGetAffineBound(ImageRect srcRoi, double bound[2][2], const double coefficients[2][3])
{
    return whereItLands<Affine>(Answer::bound, srcRoi, bound, coefficients);
}

QRAI_ENTRY qraiGetAffineTransform(ImageRect srcRoi, const double quad[4][2], double coefficients[2][3])
{
    if (StatusCode bad = fitTransform(srcRoi, quad, coefficients, fromBoxToQuad)) return bad;
    const auto q = fromCaller<Quad>(quad);
    // Corner 3 of a parallelogram follows from the others: (10, 10), (18, 10), (18, 14) call for
    // (10, 14). By now the fit has succeeded, so this status tells of a mismatch, not of a failed
    // fit.
    return onlyIf(!areClose(q[0] + (q[2] - q[1]), q[3]), StatusQuadNotAffine);
}

QRAI_ENTRY qraiGetShearQuad(ImageRect srcRoi, double quad[4][2], double xShear, double yShear, double xShift, double yShift)
{
    // The temporary matrix lives until the end of this statement, so its data may be used during
    // the call but not kept.
    return whereItLands<Affine>(Answer::quad, srcRoi, quad, shearOf(xShear, yShear, xShift, yShift).data());
}

QRAI_ENTRY qraiGetShearBound(ImageRect srcRoi, double bound[2][2], double xShear, double yShear, double xShift, double yShift)
{
    return whereItLands<Affine>(Answer::bound, srcRoi, bound, shearOf(xShear, yShear, xShift, yShift).data());
}
