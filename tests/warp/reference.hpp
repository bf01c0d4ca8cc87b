/// The warps, one pixel at a time.
#pragma once

#include "warp/pictures.hpp"

#include <functional>

namespace qrai::test {

using Point = ImagePoint64f;

struct Corners {
    double at[4][2];
};

Corners cornersOf(ImageRect rect);

/// What lies so near to a whole coordinate, or to the side of a region, lies on it.
inline constexpr double slack = 0x1p-10;

bool contains(ImageRect rect, Point p, double tolerance = slack);

/// Images of all types but 64f keep their fractions and weights as floats.
double keptAs(Type type, double fraction);

/// One channel's value at a position in the source, as an image of its type holds it. The forward bilinear warp and the
/// perspective ones sum the terms of a linear interpolation from the corner.
double valueAt(const Picture& src, Point position, int channel, int kind, bool fromCorner = false);

/// The rows that reach into a quad within a region, each with its columns there. No pixel may lie on an edge but for rounding.
struct Row {
    int y, first, last;
};
std::vector<Row> rowsOf(Corners quad, ImageRect region);

/// A x + B y + C for each pixel of the rows, summed from row to row and from pixel to pixel.
std::vector<double> runningValues(const std::vector<Row>& rows, const double (&form)[3]);

/// Gives the i-th pixel of the rows its value at position(i), unless that is a NaN.
void fill(Picture& dst, const Picture& src, const std::vector<Row>& rows, const std::function<Point(int)>& position, int kind,
          bool fromCorner = false);

/// Noise to warp and noise to warp it into, with regions that leave a margin.
struct Scene {
    Scene(Form form, Random& random);

    /// A convex quad about the rectangle's corners, which starts at any of them and runs either way.
    static Corners quadAbout(ImageRect rect, double outward, Random& random);

    Picture src, dst, expected;
    ImageRect srcRoi, dstRoi;
};

/// Whether two images differ by no more than this.
testing::AssertionResult similar(const Picture& got, const Picture& expected, double tolerance);

/// An image whose pixels hold their own x or y: warping it tells where each pixel came from.
Picture coordinates(RoiSize size, double Point::*axis);

}  // namespace qrai::test
