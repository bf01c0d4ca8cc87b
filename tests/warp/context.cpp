/*
 * Computes warps a second time, plainly and pixel by pixel, and wraps the calls of the warps that
 * work with a context. sampleTile finds the rows to walk, runs along them with running sums of the
 * source position and stores what valueAt makes of each; that in turn picks nearest, linear or
 * cubic, and all three read the source through tapAt. On the other side Prepared asks for the
 * sizes and initialises a context once, after which make can warp tile after tile with it. The
 * source picture may hold margins around the source proper, and both sides allow for them by way
 * of margins().
 */
#include "warp/context.hpp"

namespace qrai::test {
namespace {

/// Positions in the source, the ends included.
struct Area {
    double left, top, right, bottom;

    // Written so that a NaN lies outside.
    bool contains(Point p) const { return p.x >= left && p.x <= right && p.y >= top && p.y <= bottom; }
};

Area sourceArea(const Warp& warp, double margin)
{
    return {-margin, -margin, warp.srcSize.width - 1 + margin, warp.srcSize.height - 1 + margin};
}

/// The rows of a tile that are walked, and their columns.
std::vector<Row> computedRows(const Warp& warp, ImageRect tile)
{
    // How far beyond the source a constant border is still blended: half a pixel for nearest, one
    // for linear, two for the four taps of cubic. Other borders add nothing to the area.
    const double fading = warp.interpolation == nearest ? 0.5 : warp.interpolation == linear ? 1 : 2;
    const Area area = sourceArea(warp, warp.border == BorderKindConst ? fading : 0);
    Corners quad{{{area.left, area.top}, {area.right, area.top}, {area.right, area.bottom}, {area.left, area.bottom}}};
    const Matrix& m = warp.matrix;
    for (auto& corner : quad.at) {
        // The matrix leads from the destination to the source, so the source's corners go back
        // through its inverse, which needs a determinant other than 0. With a factor of 0.5 and a
        // shift of -1, corner 4 goes to (4 + 1) / 0.5 = 10.
        const double x = corner[0] - m[0][2], y = corner[1] - m[1][2], determinant = m[0][0] * m[1][1] - m[0][1] * m[1][0];
        corner[0] = (m[1][1] * x - m[0][1] * y) / determinant;
        corner[1] = (m[0][0] * y - m[1][0] * x) / determinant;
    }
    // A replicated border reaches everywhere. The quad goes one pixel beyond the destination on
    // each side, so no pixel is on its edge.
    if (warp.border == BorderKindReplicate) quad = cornersOf({-1, -1, warp.dstSize.width + 2, warp.dstSize.height + 2});

    std::vector<Row> rows;
    // The rows are found for the whole destination and cut to the tile afterwards, so tiles agree
    // with a warp in one piece. A row that misses the tile sideways stays in the list with first
    // beyond last, and is walked zero times.
    for (const Row row : rowsOf(quad, warp.whole()))
        if (row.y >= tile.y && row.y < tile.y + tile.height)
            rows.push_back({row.y, std::max(row.first, tile.x), std::min(row.last, tile.x + tile.width - 1)});
    return rows;
}

/// The source without end.
double tapAt(const Warp& warp, const Picture& src, int x, int y, int channel)
{
    const int left = warp.margins().left, top = warp.margins().top;
    const int column = std::clamp(x + left, 0, src.size.width - 1), row = std::clamp(y + top, 0, src.size.height - 1);
    // Telling outside from inside by a clamped index counts on the left and top margins being 0
    // for a constant border.
    if (warp.border == BorderKindConst && (column != x || row != y)) return storedAs(warp.form.type, warp.borderValues[channel]);
    return src.at(column, row, channel);
}

double linearValue(const Warp& warp, const Picture& src, Point at, int channel)
{
    // A whole position begins a cell, also where a running sum falls just short of it; but the source's last pixel ends one.
    const bool isInside = sourceArea(warp, 0).contains(at);
    const auto cellOf = [&](double position, int pixels) {
        // The allowance lifts 2.99999999999 into cell 3. In a source 5 wide, position 4 gets cell
        // min(4, 3) = 3 and takes pixel 4 with its full weight, without reading beyond.
        const int cell = int(std::floor(position + (warp.form.type == f64 ? 1e-10 : 1e-7)));
        return isInside ? std::min(cell, pixels - 2) : cell;
    };
    const int x = cellOf(at.x, warp.srcSize.width), y = cellOf(at.y, warp.srcSize.height);
    const auto p = [&](int down, int across) { return tapAt(warp, src, x + across, y + down, channel); };
    const double top = p(0, 0) + (at.x - x) * (p(0, 1) - p(0, 0)), alongBottom = (at.x - x) * (p(1, 1) - p(1, 0));
    const bool fades = warp.border == BorderKindConst && !isInside;
    // Both branches add the same three terms and differ in their order, and with it in the last
    // bit.
    return top + (at.y - y) * (warp.channels == 1 || fades ? (p(1, 0) - top) + alongBottom : (alongBottom - top) + p(1, 0));
}

/// Here an odd whole position ends a cell, and an even one begins it.
int cubicCell(double position) { return int(std::nearbyint(position - 0.5)); }

// Weights of the cubic family with the parameters b and c, for the four taps around a cell. With b
// = 0, c = 0.5 and t = 0.5 they are -0.0625, 0.5625, 0.5625 and -0.0625. Keep the grouping of the
// terms, as it decides the rounding.
std::array<double, 4> cubicWeights(const Warp& warp, double position)
{
    const Type type = warp.form.type;
    const double b = warp.b, c = warp.c, h = 0.5 * b + c;
    const double t = keptAs(type, position - cubicCell(position)), t2 = t * t, t3 = type == f64 || t > 4.6416e-6f ? t * t * t : 0;
    const double outer = (-1 / 6.0 * b - c) * t3, inner = ((-1.5 * b + 2) - c) * t3;
    return {keptAs(type, ((1 / 6.0 * b - h * t) + (h + c) * t2) + outer),
            keptAs(type, ((((b - 3) + b) + c) * t2 + (1 + -1 / 3.0 * b)) + inner),
            keptAs(type, ((h * t + 1 / 6.0 * b) - (((2.5 * b - 3) + c) + c) * t2) - inner), keptAs(type, -outer - c * t2)};
}

double cubicValue(const Warp& warp, const Picture& src, Point at, int channel)
{
    const int x = cubicCell(at.x) - 1, y = cubicCell(at.y) - 1;
    const auto across = cubicWeights(warp, at.x), down = cubicWeights(warp, at.y);
    // Starting at minus zero keeps the sign of a sum of negative zeros, which 0.0 would lose.
    double sum = -0.0;
    for (int row = 0; row < 4; ++row) {
        double along = -0.0;
        for (int k = 0; k < 4; ++k) along += tapAt(warp, src, x + k, y + row, channel) * across[k];
        sum += along * down[row];
    }
    return sum;
}

double valueAt(const Warp& warp, const Picture& src, Point at, int channel)
{
    // Positions beyond the source count only where a constant or replicated border is blended in. Others are moved to its edge.
    if (warp.interpolation == nearest || warp.border >= BorderKindInMemory)
        at = {std::clamp(at.x, 0.0, warp.srcSize.width - 1.0), std::clamp(at.y, 0.0, warp.srcSize.height - 1.0)};
    // Halves go up, also when a running sum ends just below one. Cutting off with int is right
    // because the clamp above has removed negative positions.
    if (warp.interpolation == nearest) return tapAt(warp, src, int(at.x + 0.500000001), int(at.y + 0.500000001), channel);
    return storedAs(warp.form.type, (warp.interpolation == linear ? linearValue : cubicValue)(warp, src, at, channel));
}

}  // namespace

// ---------------------------------------------------------------------------------------------------------------------
// The definition
// ---------------------------------------------------------------------------------------------------------------------

double storedAs(Type type, double value)
{
    if (type == f32 || type == f64) return keptAs(type, value);
    // Ties go to the even number and the range is applied after rounding: as u8, 2.5 becomes 2 and
    // 300 becomes 255.
    return std::clamp(std::nearbyint(value), type == s16 ? -32768.0 : 0, type == s16 ? 32767.0 : type == u16 ? 65535 : 255);
}

bool sampleTile(const Warp& warp, const Picture& src, Picture& dst, ImageRect tile)
{
    // A constant border fills the whole tile first; the pixels walked below then overwrite it.
    for (int i = 0; warp.border == BorderKindConst && i < tile.width * tile.height; ++i)
        for (int channel = 0; channel < warp.channels; ++channel)
            dst.set(tile.x + i % tile.width, tile.y + i / tile.width, channel, storedAs(warp.form.type, warp.borderValues[channel]));

    // Interpolated doubles start each row afresh.
    const std::vector<Row> all = computedRows(warp, tile);
    // Rows summed together share one sequence, and i runs on across them. If there are no rows,
    // the step is 0 for the other types, but the loop isn't entered then.
    const std::size_t together = warp.form.type == f64 && warp.interpolation != nearest ? 1 : all.size();
    bool found = false;
    for (auto first = all.begin(); first != all.end(); first += together) {
        const std::vector<Row> rows(first, first + together);
        const auto xs = runningValues(rows, warp.coefficients()[0]), ys = runningValues(rows, warp.coefficients()[1]);
        std::size_t i = 0;
        for (const Row row : rows)
            for (int x = row.first; x <= row.last; ++x, ++i)
                for (int channel = 0; channel < warp.channels; ++channel)
                    dst.set(x, row.y, channel, valueAt(warp, src, {xs[i], ys[i]}, channel));
        // Tells whether a pixel was computed from the source; the border's fill doesn't count.
        found |= i > 0;
    }
    return found;
}

// ---------------------------------------------------------------------------------------------------------------------
// The calls
// ---------------------------------------------------------------------------------------------------------------------

std::vector<Form> formsWithContext()
{
    std::vector<Form> forms = formsUpTo(s16);
    // Layouts beyond c4 have no entry in the tables of callWarp, which are indexed by the layout.
    std::erase_if(forms, [](Form form) { return form.layout > c4; });
    return forms;
}

BorderSize Warp::margins() const
{
    // Only cubic reads beyond the source in memory, one pixel before and two after. A border
    // wholly in memory has this on all sides, others on the sides whose bits are set. With all
    // four, 10 by 8 pixels take 13 by 11.
    const int sides = interpolation != cubic ? 0 : (border & ~allSides) == BorderKindInMemory ? allSides : border;
    return {sides & BorderSideLeft ? 1 : 0, sides & BorderSideTop ? 1 : 0, sides & BorderSideRight ? 2 : 0,
            sides & BorderSideBottom ? 2 : 0};
}

RoiSize Warp::sizeInMemory() const
{
    const BorderSize more = margins();
    return {more.left + srcSize.width + more.right, more.top + srcSize.height + more.bottom};
}

Warp::Sizes Warp::sizes() const
{
    Sizes sizes{};
    sizes.status =
        qraiWarpAffineGetSize(srcSize, dstSize, type, coefficients(), interpolation, direction, border, &sizes.context, &sizes.initBuffer);
    return sizes;
}

StatusCode Warp::init(void* memory, void* initBuffer) const
{
    auto* const context = static_cast<WarpAffineContext*>(memory);
    if (interpolation == cubic)
        return qraiWarpAffineCubicInit(srcSize, dstSize, type, coefficients(), direction, channels, b, c, border, borderValues.data(), flag,
                                       context, static_cast<uint8_t*>(initBuffer));
    const auto function = interpolation == nearest ? qraiWarpAffineNearestInit : qraiWarpAffineLinearInit;
    return function(srcSize, dstSize, type, coefficients(), direction, channels, border, borderValues.data(), flag, context);
}

std::ostream& operator<<(std::ostream& out, const Warp& warp)
{
    out << warp.form << ", interpolation " << warp.interpolation << ", border " << warp.border << ", " << warp.srcSize.width << " x "
        << warp.srcSize.height << " to " << warp.dstSize.width << " x " << warp.dstSize.height << " by";
    for (const auto& row : warp.matrix) out << ' ' << row[0] << ' ' << row[1] << ' ' << row[2];
    return out;
}

#define IN_LAYOUTS(name) \
    std::array { name##_C1R, name##_C3R, name##_C4R }
// Uses the parameters of callWarp and its kind by name. The order of the entries must match kind
// and the values of the layouts.
#define CALL(tag) \
    std::array{IN_LAYOUTS(qraiWarpAffineNearest_##tag), IN_LAYOUTS(qraiWarpAffineLinear_##tag), \
               IN_LAYOUTS(qraiWarpAffineCubic_##tag)}[kind][form.layout]( \
        static_cast<const t_##tag*>(src), srcStep, static_cast<t_##tag*>(dst), dstStep, {tile.x, tile.y}, {tile.width, tile.height}, \
        static_cast<const WarpAffineContext*>(context), static_cast<uint8_t*>(buffer))

StatusCode callWarp(Form form, int interpolation, const void* src, int srcStep, void* dst, int dstStep, ImageRect tile, const void* context,
                    void* buffer)
{
    const int kind = interpolation == nearest ? 0 : interpolation == linear ? 1 : 2;
    switch (form.type) {
    case u8: return CALL(8u);
    case u16: return CALL(16u);
    case s16: return CALL(16s);
    case f32: return CALL(32f);
    default: return CALL(64f);
    }
}

// The memory must be ready before init writes to it. The init buffer is a temporary that is gone
// once status is set, so a context that still refers to it would fail in make. Bytes asked for
// through earlier lie behind the context and must still be 0 afterwards.
Prepared::Prepared(const Warp& warp, int earlier)
    : warp(warp), memory(std::max(warp.sizes().context, 1) + earlier),
      status(warp.init(memory.data, GuardedMemory(std::max(warp.sizes().initBuffer, 1)).data))
{
    EXPECT_EQ(std::count(memory.data + memory.size - earlier, memory.data + memory.size, 0), earlier) << "written beyond the context";
}

StatusCode Prepared::make(const Picture& src, Picture& dst, ImageRect tile) const
{
    int bytes = 1;
    qraiWarpGetBufferSize(context(), {tile.width, tile.height}, &bytes);
    // Points to the source's first pixel, behind the margins, and to the tile's first pixel in the
    // destination, though the tile's offset is passed as well. The buffer lives until the call
    // returns.
    return callWarp(warp.form, warp.interpolation, src.address(warp.margins().left, warp.margins().top), src.step,
                    dst.address(tile.x, tile.y), dst.step, tile, context(), GuardedMemory(bytes).data);
}

Picture warped(const Warp& warp, const Picture& src)
{
    // Pixels that the warp leaves alone keep the 99.
    Picture dst(warp.form, warp.dstSize, std::vector{99.0});
    EXPECT_EQ(Prepared(warp).make(src, dst, warp.whole()), StatusOk) << warp;
    return dst;
}

}  // namespace qrai::test
