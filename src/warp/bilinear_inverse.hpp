/// The way back from a quad to the rectangle that a bilinear transform has laid onto it.
#pragma once

#include "warp/positions.hpp"

namespace qrai::warp {

/// The solution in closed form. It is made of three linear forms P, Q and R of the point in the quad.
struct ClosedForm {
    /// Which opposite edges of the quad are parallel.
    enum class Parallel { none, topAndBottom, leftAndRight, both };

    ClosedForm(Box box, const Quad& quad);

    Parallel parallel;
    LinearForm p{}, q{}, r{};
    double origin = 0;    // of the coordinate that a root or a quotient gives
    double slope = 0;     // of y by the root
    double rootSign = 0;  // which of the two roots lies in the rectangle
    double error;         // how far from the truth, by estimate, a point of the rectangle can come out
};

/// Positions in the rectangle for the pixels of the quad.
class InversePositions {
public:
    /// A unit of the rectangle is worth so many pixels of the source.
    InversePositions(Box box, const Quad& quad, int64_t firstRow, double pixelsPerUnit = 1);

    void startRow(int64_t x, int64_t y);
    void fill(Positions& block, int count);

private:
    void solve(Positions& block, int count);
    void approach(Positions& block, int count);

    Box box;
    Quad quad;
    ClosedForm closed;
    bool trusted;
    RunningSum p{};
    RunningForm q, r;
    Point pixel{};
};

}  // namespace qrai::warp
