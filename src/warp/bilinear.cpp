/// Bilinear warps, by coefficients in either direction or by two quads.
#include <qrai/warp/bilinear.h>

#include "warp/affine.hpp"
#include "warp/bilinear_inverse.hpp"

#include <climits>

namespace qrai::warp {
namespace {

// ---------------------------------------------------------------------------------------------------------------------
// Coefficients and quads
// ---------------------------------------------------------------------------------------------------------------------

constexpr Box unitSquare{0, 0, 1, 1};

Bilinear fromBoxToQuad(Box box, const Quad& quad)
{
    const auto edges = edgesOf(quad);
    const double perArea = 1 / (box.width() * box.height());
    const auto formOf = [&](double Point::*axis) -> BilinearForm {
        const double top = edges[0].*axis, right = edges[1].*axis, bottom = edges[2].*axis, left = edges[3].*axis;
        const double ofXY = -((bottom + top) * perArea);
        const double ofX = (top * box.bottom + bottom * box.top) * perArea;
        const double ofY = (-(left * box.right) - right * box.left) * perArea;
        return {ofXY, ofX, ofY, (-ofX - ofXY * box.top) * box.left + (quad[0].*axis - ofY * box.top)};
    };
    return {formOf(&Point::x), formOf(&Point::y)};
}

bool isAffine(const Bilinear& m) { return m[0][0] == 0 && m[1][0] == 0; }
Affine affinePartOf(const Bilinear& m) { return {{{m[0][1], m[0][2], m[0][3]}, {m[1][1], m[1][2], m[1][3]}}}; }

/// Whether the quad is a rectangle with its sides along the rows and columns, from whichever corner it starts.
bool isAligned(const Quad& q)
{
    const auto alternate = [&](double Point::*one, double Point::*other) {
        return nearlyEqual(q[0].*one, q[3].*one) && nearlyEqual(q[1].*one, q[2].*one) && nearlyEqual(q[0].*other, q[1].*other)
               && nearlyEqual(q[2].*other, q[3].*other);
    };
    return alternate(&Point::x, &Point::y) || alternate(&Point::y, &Point::x);
}

/// Whether it also starts at the top left and runs clockwise, so that it is the quad of a box.
bool isBox(const Quad& q) { return isAligned(q) && isClockwise(q) && q[2].x > q[0].x && q[2].y > q[0].y; }
Box asBox(const Quad& q) { return {q[0].x, q[0].y, q[2].x, q[2].y}; }

double longestEdgeOf(const Quad& quad)
{
    double longest = 0;
    for (const Point edge : edgesOf(quad)) longest = std::max(longest, std::sqrt(edge.x * edge.x + edge.y * edge.y));
    return longest;
}

// ---------------------------------------------------------------------------------------------------------------------
// Positions
// ---------------------------------------------------------------------------------------------------------------------

/// Along a row a bilinear form is linear. Its slope and its value in column 0 are running sums from row to row.
class BilinearPositions {
public:
    BilinearPositions(const Bilinear& toSource, int64_t firstRow)
    {
        const double y = static_cast<double>(firstRow);
        for (int axis = 0; axis < 2; ++axis) {
            const auto [ofXY, ofX, ofY, constant] = toSource[axis];
            slope[axis] = {ofXY * y + ofX, ofXY};
            start[axis] = {ofY * y + constant, ofY};
        }
    }

    void startRow(int64_t x, int64_t)
    {
        for (int axis = 0; axis < 2; ++axis) {
            const double step = slope[axis].next();
            along[axis] = {step * static_cast<double>(x) + start[axis].next(), step};
        }
    }

    void fill(Positions& block, int count)
    {
        along[0].fill(block.x, count);
        along[1].fill(block.y, count);
    }

private:
    RunningSum slope[2], start[2], along[2] = {};
};

/// From the destination's quad back to the unit square, and from there to the source's quad.
class QuadToQuadPositions {
public:
    QuadToQuadPositions(const Quad& dstQuad, const Quad& srcQuad, int64_t firstRow)
        : inSquare(unitSquare, dstQuad, firstRow, longestEdgeOf(srcQuad)), toSource(fromBoxToQuad(unitSquare, srcQuad))
    {
    }

    void startRow(int64_t x, int64_t y) { inSquare.startRow(x, y); }

    void fill(Positions& block, int count)
    {
        inSquare.fill(block, count);
        const Bilinear m = toSource;  // a copy that no write to the block can change
        for (int i = 0; i < count; ++i) block.set(i, mapped(m, block[i]));
    }

private:
    InversePositions inSquare;
    Bilinear toSource;
};

// ---------------------------------------------------------------------------------------------------------------------
// Warps
// ---------------------------------------------------------------------------------------------------------------------

/// From a box of the source onto a quad.
StatusCode warpForward(const Call& call, Box box, const Quad& quad, bool smoothed)
{
    const Spans spans(quad, call.dstRegion());
    return warpSpans(call, spans, InversePositions(box, quad, spans.firstRow), {.smoothed = smoothed, .order = LinearOrder::fromCorner});
}

/// Into a box, whose pixels all come from within a quad of the source.
StatusCode warpBackward(const Call& call, Box box, const Bilinear& backward, const Quad& srcQuad)
{
    const Spans spans(cornersOf(box), call.dstRegion());
    return warpSpans(call, spans, BilinearPositions(backward, spans.firstRow), {.tested = !liesWithin(srcQuad, call.srcGate())});
}

StatusCode byCoefficients(const Call& call, const double coefficients[2][4])
{
    if (StatusCode bad = nullPointer(coefficients)) return bad;
    const auto forward = fromCaller<Bilinear>(coefficients);
    if (isAffine(forward)) return badSteps(call) ? StatusBadStep : warpAffine(call, affinePartOf(forward));

    const Quad quad = mapped(forward, cornersOf(call.srcRegion()));
    if (StatusCode bad = firstOf(badArguments(call, InterpolationCubicLagrange), sourceTooSmall(call), badMappedQuad(quad))) return bad;
    return warpForward(call, call.srcRegion(), quad, call.smooths());
}

StatusCode backByCoefficients(const Call& call, const double coefficients[2][4])
{
    if (StatusCode bad = nullPointer(coefficients)) return bad;
    const auto backward = fromCaller<Bilinear>(coefficients);
    if (isAffine(backward)) return warpAffineBack(call, affinePartOf(backward));

    // A region of one row or column has no corners to turn at, and nothing to fold.
    const Quad needed = mapped(backward, cornersOf(call.dstRegion()));
    const bool usable = call.dstRoi.width == 1 || call.dstRoi.height == 1 ? isFinite(needed) : isConvex(needed);
    if (StatusCode bad =
            firstOf(badArguments(call, InterpolationCubicLagrange),
                    onlyIf(!isFinite(backward) || isSingular(affinePartOf(backward)), StatusCoefficientsBad), noSource(call),
                    onlyIf(!usable, StatusCoefficientsBad), onlyIf(liesBeside(needed, call.srcGate()), StatusNoDestinationOverlap)))
        return bad;
    return warpBackward(call, call.dstRegion(), backward, needed);
}

StatusCode byQuads(const Call& call, const double srcCorners[4][2], const double dstCorners[4][2])
{
    if (StatusCode bad = firstOf(nullPointer(srcCorners, dstCorners), badArguments(call, InterpolationCubicLagrange))) return bad;
    const auto srcQuad = fromCaller<Quad>(srcCorners), dstQuad = fromCaller<Quad>(dstCorners);
    if (StatusCode bad = firstOf(badQuads(srcQuad, dstQuad), noSource(call))) return bad;
    if (liesBeside(srcQuad, call.srcGate())) return StatusNoDestinationOverlap;

    // Where one of the quads is a box, half of the way is enough.
    if (isBox(dstQuad)) {
        const Box box = asBox(dstQuad);
        return warpBackward(call, box, fromBoxToQuad(box, srcQuad), srcQuad);
    }
    const bool whole = liesWithin(srcQuad, call.srcGate());
    const bool smoothed = whole && call.smooths() && !isAligned(dstQuad);
    if (whole && isBox(srcQuad)) return warpForward(call, asBox(srcQuad), dstQuad, smoothed);

    const Spans spans(dstQuad, call.dstRegion());
    return warpSpans(call, spans, QuadToQuadPositions(dstQuad, srcQuad, spans.firstRow), {.tested = !whole, .smoothed = smoothed});
}

/// The last column and row have to be numbers that an int can hold.
StatusCode getTransform(ImageRect rect, const double quad[4][2], double coefficients[2][4])
{
    Bilinear fitted;
    if (StatusCode bad = firstOf(nullPointer(coefficients), fitTransform(rect, quad, &fitted, fromBoxToQuad),
                                 onlyIf(std::max(boxOf(rect).right, boxOf(rect).bottom) > INT_MAX, StatusSourceTooSmall)))
        return bad;
    toCaller(coefficients, fitted);
    return StatusOk;
}

}  // namespace
}  // namespace qrai::warp

using namespace qrai;
using namespace qrai::warp;

ALL_LAYOUTS_8U_16U_32F(BY_COEFFICIENTS, WarpBilinear, byCoefficients, 2, 4)
ALL_LAYOUTS_8U_16U_32F(BY_COEFFICIENTS, WarpBilinearBack, backByCoefficients, 2, 4)
ALL_LAYOUTS_8U_16U_32F(BY_QUADS, WarpBilinearQuad, byQuads)

QRAI_ENTRY qraiGetBilinearQuad(ImageRect srcRoi, double quad[4][2], const double coefficients[2][4])
{
    return whereItLands<Bilinear>(Answer::quad, srcRoi, quad, coefficients);
}

QRAI_ENTRY qraiGetBilinearBound(ImageRect srcRoi, double bound[2][2], const double coefficients[2][4])
{
    return whereItLands<Bilinear>(Answer::bound, srcRoi, bound, coefficients);
}

QRAI_ENTRY qraiGetBilinearTransform(ImageRect srcRoi, const double quad[4][2], double coefficients[2][4])
{
    return getTransform(srcRoi, quad, coefficients);
}
