/// The three kinds of transform, as the caller's arrays hold them, and the queries that all kinds answer alike.
#pragma once

#include "warp/geometry.hpp"

namespace qrai::warp {

/// The factors of x and of y, and a constant.
using LinearForm = std::array<double, 3>;

/// The factors of x y, of x and of y, and a constant.
using BilinearForm = std::array<double, 4>;

using Affine = std::array<LinearForm, 2>;       // the new x and y
using Perspective = std::array<LinearForm, 3>;  // the same, and what both are divided by
using Bilinear = std::array<BilinearForm, 2>;

inline double valueOf(const LinearForm& form, Point p) { return form[0] * p.x + form[1] * p.y + form[2]; }
inline double valueOf(const BilinearForm& form, Point p) { return (form[0] * p.y + form[1]) * p.x + (form[2] * p.y + form[3]); }

template <class Form> Point mapped(const std::array<Form, 2>& m, Point p) { return {valueOf(m[0], p), valueOf(m[1], p)}; }

inline Point mapped(const Perspective& m, Point p)
{
    const double divisor = valueOf(m[2], p);
    return {valueOf(m[0], p) / divisor, valueOf(m[1], p) / divisor};
}

template <class Transform> Quad mapped(const Transform& m, const Quad& quad)
{
    return {mapped(m, quad[0]), mapped(m, quad[1]), mapped(m, quad[2]), mapped(m, quad[3])};
}

/// Whether the transform lays the plane onto a line, or nearly so.
inline bool isSingular(const Affine& m) { return nearlyEqual(m[0][0] * m[1][1], m[0][1] * m[1][0]); }

inline StatusCode badMatrix(const Affine& m) { return onlyIf(!isFinite(m) || isSingular(m), StatusCoefficientsBad); }

// ---------------------------------------------------------------------------------------------------------------------
// Queries
// ---------------------------------------------------------------------------------------------------------------------

/// What a query wants to know about the mapped corners of a rectangle.
enum class Answer { quad, bound };

/// The answer is also given for corners that are refused.
template <class Transform> StatusCode whereItLands(Answer answer, ImageRect rect, double (*result)[2], const void* coefficients)
{
    if (StatusCode bad = firstOf(nullPointer(result, coefficients), badRect(rect))) return bad;
    const Quad quad = mapped(fromCaller<Transform>(coefficients), cornersOf(boxOf(rect)));
    if (answer == Answer::quad) toCaller(result, quad);
    else toCaller(result, boundsOf(quad));
    return onlyIf(!isConvex(quad), StatusCoefficientsBad);
}

/// Gives the caller the transform that fit(box, quad) finds.
template <class Fit> StatusCode fitTransform(ImageRect rect, const double (*corners)[2], void* coefficients, Fit fit)
{
    if (StatusCode bad = firstOf(nullPointer(corners, coefficients), badRect(rect))) return bad;
    const auto quad = fromCaller<Quad>(corners);
    if (StatusCode bad = firstOf(onlyIf(!isConvex(quad), StatusQuadBad), onlyIf(rect.width < 2 || rect.height < 2, StatusSourceTooSmall)))
        return bad;
    toCaller(coefficients, fit(boxOf(rect), quad));
    return StatusOk;
}

}  // namespace qrai::warp
