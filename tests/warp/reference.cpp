/*
 * Computes pixel by pixel what a warp has to give. rowsOf turns a quad into a span of pixels per
 * row, and runningValues sums a linear form along these spans. A test makes source positions from
 * such sums, and fill asks valueAt for the value of each channel there. Spans and sums are matched
 * by order alone, so both must come from the same rows. Since tests compare bits, the order of
 * additions and the places where values are narrowed to float are part of the result.
 */
#include "warp/reference.hpp"

#include <numbers>

namespace qrai::test {
namespace {

struct Axis {
    int first;
    std::vector<double> weights;
};

double sinc(double x) { return x == 0 ? 1 : std::sin(std::numbers::pi * x) / (std::numbers::pi * x); }

Axis axisAt(double position, int size, int kind, Type type)
{
    // A position a hair below a pixel counts as that pixel: 2.99999999 is in cell 3, with a
    // fraction just below zero.
    const int cell = int(position + 1e-7);
    if (kind == lagrange) {
        // Near an edge the four taps move inward, not beyond it, and t leaves the range from 0 to
        // 1. With 10 pixels, position 5.3 gives first 4 and t 0.3, but 8.5 gives first 6 and t
        // 1.5. The size must be at least 4.
        const int first = std::clamp(cell - 1, 0, size - 4);
        const double t = keptAs(type, (position - 1) - first);
        return {first,
                {((t * (-1 / 6.0) + 0.5) * t + -1 / 3.0) * t,
                 type == f64 ? (((t * 0.5) * t - t) - 0.5) * t + 1 : 0.5 * (t * t * t - t) + (1 - t * t), t + ((t * -0.5 + 0.5) * t) * t,
                 (t * t * t - t) * (1 / 6.0)}};
    }
    if (kind == catmullRom) {
        const double t = keptAs(type, position - cell);
        return {cell - 1,
                {type == f64 ? (((-0.5 * t) * t + t) - 0.5) * t : ((-0.5 * t) * t - 0.5) * t + t * t, ((1.5 * t - 2.5) * t) * t + 1,
                 ((-1.5 * t) * t + (t + t) + 0.5) * t, ((t * t - t) * t) * 0.5}};
    }
    // Position 5.3 has its taps at pixels 3 to 8, at distances from -2.3 to 2.7. When the cell was
    // rounded up, the last distance can reach 3, where the weight has to be zero.
    Axis axis{cell - 2, {}};
    double sum = 0;
    for (int k = 0; k < 6; ++k) {
        const double distance = keptAs(type, axis.first - position) + k;
        sum += axis.weights.emplace_back(std::abs(distance) < 3 ? sinc(distance) * sinc(distance / 3) : 0);
    }
    // The weights do not add up to exactly one by themselves; without this an even area would
    // change its value.
    for (double& weight : axis.weights) weight /= sum;
    return axis;
}

double linearValue(const Picture& src, Point at, int channel, bool fromCorner)
{
    const int column = int(at.x + 1e-7), row = int(at.y + 1e-7);
    // In the last column or row the cell before it is used with a fraction of 1, so that no pixel
    // past the edge is read: in a width of 5, position 4 gives x = 3 and fx = 1. Both sizes must
    // be at least 2.
    const int x = std::min(column, src.size.width - 2), y = std::min(row, src.size.height - 2);
    const double fx = x < column ? 1 : at.x - x, fy = y < row ? 1 : at.y - y;
    const double a = src.at(x, y, channel), b = src.at(x + 1, y, channel), c = src.at(x, y + 1, channel), d = src.at(x + 1, y + 1, channel);
    // Only 8-bit values are rounded; valueAt cuts the others of integer type. Adding -0.0 changes
    // nothing, not even the sign of a zero, which +0.0 would.
    const double half = src.form.type == u8 ? 0.5 : -0.0;
    if (!fromCorner) {
        const double top = a + fx * (b - a), bottom = c + fx * (d - c);
        return (top + half) + fy * (bottom - top);
    }
    // Equal to the sum by rows in exact arithmetic, but not in its last bits. The same goes for
    // the two orders below, one for single channels and planes, the other for packed pixels.
    const double down = (((d - c) - (b - a)) * fx + (c - a)) * fy;
    return src.form.layout == c1 || src.form.planar() ? ((down + half) + (b - a) * fx) + a : (down + (half + a)) + (b - a) * fx;
}

double weightedValue(const Picture& src, Point at, int channel, int kind)
{
    const Type type = src.form.type;
    const Axis across = axisAt(at.x, src.size.width, kind, type), down = axisAt(at.y, src.size.height, kind, type);
    const int taps = int(across.weights.size());
    double sum = -0.0;
    for (int i = 0; i < taps; ++i) {
        // For packed pixels the cubic Lagrange rows are added in the order 0, 3, 1, 2, which
        // changes how the sum rounds. The row also picks the weight, so the two stay together.
        const int row = kind == lagrange && !src.form.planar() ? std::array{0, 3, 1, 2}[i] : i;
        const int y = std::clamp(down.first + row, 0, src.size.height - 1);
        double along = -0.0;
        for (int k = 0; k < taps; ++k) along += src.at(std::clamp(across.first + k, 0, src.size.width - 1), y, channel) * across.weights[k];
        sum += along * down.weights[row];
    }
    // Results smaller than the least normal float, 2^-126, become zero, except for cubic Lagrange.
    if (type == f32 && kind != lagrange && std::abs(sum) < 0x1p-126) return 0;
    if (type == f32 || type == f64) return sum;
    // Together with the cut in valueAt this rounds halves away from zero: -2.5 becomes -3.
    // Clamping is needed since negative weights can carry the sum beyond the range of the pixels.
    return std::clamp(sum > 0 ? sum + 0.5 : sum - 0.5, type == s16 ? -32768.0 : 0, type == s16 ? 32767.0 : type == u16 ? 65535 : 255);
}

ImageRect regionIn(RoiSize size, Random& random)
{
    const int x = random.between(0, 2), y = random.between(0, 2);
    return {x, y, size.width - x - random.between(0, 2), size.height - y - random.between(0, 2)};
}

}  // namespace

double keptAs(Type type, double fraction)
{
    // The volatile variable forces a real float, without the extra digits a compiler might
    // otherwise keep. Integer types also take this path; only f64 keeps its double.
    const volatile float narrow = float(fraction);
    return type == f64 ? fraction : narrow;
}

Corners cornersOf(ImageRect r)
{
    const double left = r.x, top = r.y, right = r.x + r.width - 1, bottom = r.y + r.height - 1;
    return {{{left, top}, {right, top}, {right, bottom}, {left, bottom}}};
}

bool contains(ImageRect r, Point p, double tolerance)
{
    const auto lies = [&](double at, double first, int count) { return at >= first - tolerance && at <= first + count - 1 + tolerance; };
    return lies(p.x, r.x, r.width) && lies(p.y, r.y, r.height);
}

double valueAt(const Picture& src, Point position, int channel, int kind, bool fromCorner)
{
    // A position a hair below a half still goes up. Nothing clamps the position before this line,
    // so it must round to a pixel of the picture.
    if (kind == nearest) return src.at(int(position.x + 0.500000001), int(position.y + 0.500000001), channel);
    position = {std::clamp(position.x, 0.0, src.size.width - 1.0), std::clamp(position.y, 0.0, src.size.height - 1.0)};
    const double value = kind == linear ? linearValue(src, position, channel, fromCorner) : weightedValue(src, position, channel, kind);
    return src.form.type == f64 || src.form.type == f32 ? keptAs(src.form.type, value) : std::trunc(value);
}

std::vector<Row> rowsOf(Corners quad, ImageRect region)
{
    // Without this a corner at row 3.0000000001 would lose row 3 to rounding errors. The quad is a
    // copy, so the caller's stays as it was.
    for (auto& corner : quad.at)
        for (double& coordinate : corner)
            if (std::abs(coordinate - std::round(coordinate)) < slack) coordinate = std::round(coordinate);

    std::vector<Row> rows;
    for (int y = region.y; y < region.y + region.height; ++y) {
        double left = infinity, right = -infinity;
        for (int i = 0; i < 4; ++i) {
            const double *a = quad.at[i], *b = quad.at[(i + 1) % 4];
            // Level edges would divide by zero, and their ends belong to the neighbouring edges
            // anyway. One span per row is enough only for convex quads.
            if (a[1] == b[1] || y < std::min(a[1], b[1]) || y > std::max(a[1], b[1])) continue;
            const double x = a[0] + (y - a[1]) / (b[1] - a[1]) * (b[0] - a[0]);
            left = std::min(left, x);
            right = std::max(right, x);
        }
        left = std::max<double>(left, region.x);
        right = std::min<double>(right, region.x + region.width - 1);
        // A span from 2.3 to 6.8 holds pixels 3 to 6. One from 2.3 to 2.8 holds none, with first 3
        // and last 2, but its row stays in the list because runningValues steps once per row.
        if (left <= right) rows.push_back({y, int(std::ceil(left)), int(std::floor(right))});
    }
    return rows;
}

std::vector<double> runningValues(const std::vector<Row>& rows, const double (&form)[3])
{
    std::vector<double> values;
    // Values come from repeated addition, not from products, and the rounding errors are wanted:
    // ten steps of 0.1 from 0 give a little less than 1. The rows must follow one another without
    // gaps, and there must be at least one.
    double start = form[1] * rows.at(0).y + form[2];
    for (const Row row : rows) {
        double value = form[0] * row.first + start;
        for (int x = row.first; x <= row.last; ++x, value += form[0]) values.push_back(value);
        start += form[1];
    }
    return values;
}

void fill(Picture& dst, const Picture& src, const std::vector<Row>& rows, const std::function<Point(int)>& position, int kind,
          bool fromCorner)
{
    int i = 0;
    for (const Row row : rows)
        for (int x = row.first; x <= row.last; ++x) {
            // The index advances for skipped pixels too, or later ones would get their neighbours'
            // positions.
            const Point p = position(i++);
            if (std::isnan(p.x)) continue;
            for (int channel = 0; channel < dst.form.written(); ++channel)
                dst.set(x, row.y, channel, valueAt(src, p, channel, kind, fromCorner));
        }
}

// A row of the destination holds more than two of the library's blocks.
Scene::Scene(Form form, Random& random)
    : src(form, {random.between(20, 60), random.between(9, 14)}, random),
      dst(form, {random.between(135, 170), random.between(9, 12)}, random), expected(dst), srcRoi(regionIn(src.size, random)),
      dstRoi(regionIn(dst.size, random))
{
}

Corners Scene::quadAbout(ImageRect rect, double outward, Random& random)
{
    const Corners corners = cornersOf(rect);
    // A direction of 3 is one step back modulo 4, so the quad may be turned or mirrored: start 1
    // gives corners 1, 0, 3, 2.
    const int start = random.between(0, 3), direction = random.between(0, 1) ? 1 : 3;
    Corners quad;
    for (int i = 0; i < 4; ++i)
        for (int axis = 0; axis < 2; ++axis) {
            const int corner = (start + i * direction) % 4;
            const double here = corners.at[corner][axis], opposite = corners.at[(corner + 2) % 4][axis];
            // Shares of the way to the opposite corner: positive ones move the corner inward,
            // negative ones outward.
            quad.at[i][axis] = here + (opposite - here) * random.real(-outward, 0.2);
        }
    return quad;
}

testing::AssertionResult similar(const Picture& got, const Picture& expected, double tolerance)
{
    for (int y = 0; y < got.size.height; ++y)
        for (int x = 0; x < got.size.width; ++x)
            for (int channel = 0; channel < got.form.channels(); ++channel)
                if (!(std::abs(got.at(x, y, channel) - expected.at(x, y, channel)) <= tolerance))
                    return testing::AssertionFailure() << got.form << ", pixel " << x << ", " << y << ": " << got.at(x, y, channel)
                                                       << " in place of " << expected.at(x, y, channel);
    return testing::AssertionSuccess();
}

Picture coordinates(RoiSize size, double Point::*axis)
{
    Picture picture({f32, c1}, size, std::vector{0.0});
    for (int y = 0; y < size.height; ++y)
        for (int x = 0; x < size.width; ++x) picture.set(x, y, 0, Point{1.0 * x, 1.0 * y}.*axis);
    return picture;
}

}  // namespace qrai::test
