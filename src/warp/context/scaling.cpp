/// Which warps the resampler serves and where, the tables that it gets, and the sizes that callers are told of them.
#include "warp/context/scaling.hpp"

#include "resize/resample.hpp"
#include "resize/weights.hpp"
#include "warp/kernels.hpp"

namespace qrai::warp {
namespace {

using resize::padded32;

// Nearest falls through to false, and so does linear on bytes; cubic is served for every type but
// doubles.
bool resamplerServes(const AffineContext& context)
{
    if (context.type == DataType64f) return false;
    return context.isCubic() || (context.interpolation == InterpolationLinear && context.type != DataType8u);
}

/// Warps that the resampler doesn't serve have a region too, at the largest scale of all. It only shows in the reported sizes.
double leastScale(const AffineContext& context) { return !resamplerServes(context) ? highest<double> : context.isCubic() ? 2.0 / 3 : 1; }

/// Along one axis, source pixel i lands at factor i + shift. The pixels from first to last are those whose taps all lie in memory.
struct Scale {
    double factor, shift;
    // Too small a source leaves first above last, which scaledRegion checks before it uses them.
    int first, last;

    // The two sides are the bits of the border that say whether pixels beyond that end of the axis
    // can be read.
    Scale(const AffineContext& context, double factor, double shift, int length, int sideBefore, int sideBehind)
        : factor(factor), shift(shift), first(0), last(length - 1)
    {
        // A linear position also reads the pixel after its own, so in a row of 10 the last one is
        // 8.
        if (context.interpolation == InterpolationLinear) last -= 1;
        // The cubic taps run from one pixel before the position's own to two after it. Without
        // readable pixels beyond the sides, a row of 10 keeps 1 to 7, whose taps span 0 to 3 and 6
        // to 9; with them it keeps 0 to 9.
        if (context.isCubic() && !(context.border & sideBefore)) first += 1;
        if (context.isCubic() && !(context.border & sideBehind)) last -= 2;
    }

    /// The positions of the destination that lie between those pixels.
    Range among(int count) const
    {
        // A negative factor mirrors the axis, so the last pixel lands first. With factor 2, shift
        // 0.5 and pixels 0 to 8, the ends land at 0.5 and 16.5, which gives the positions from 1
        // up to but not including 17.
        const double begin = std::max(std::ceil(factor * (factor > 0 ? first : last) + shift), 0.0);
        const double end = std::min<double>(std::floor(factor * (factor > 0 ? last : first) + shift) + 1, count);
        // The comparison comes before the casts: when it holds, both ends lie between 0 and count
        // and fit an int. A NaN fails it and gives an empty range.
        return begin < end ? Range{static_cast<int>(begin), static_cast<int>(end)} : Range{};
    }
};

Scale scaleAcross(const AffineContext& context, const Affine& forward)
{
    return {context, forward[0][0], forward[0][2], context.srcSize.width, BorderSideLeft, BorderSideRight};
}

Scale scaleDown(const AffineContext& context, const Affine& forward)
{
    return {context, forward[1][1], forward[1][2], context.srcSize.height, BorderSideTop, BorderSideBottom};
}

// For linear the fraction alone is stored. The allocation, the filling and the reading of the
// tables all take their stride from here.
int weightsOfPosition(const AffineContext& context) { return context.isCubic() ? 4 : 1; }

void fillAxis(AffineContext& context, const ScaleTables& tables, Range positions, const Scale& scale)
{
    const auto cubic = resize::Cubic::forInterpolation(static_cast<float>(context.cubicB), static_cast<float>(context.cubicC));
    const double perPosition = 1 / scale.factor;
    for (ptrdiff_t i = 0; i < positions.size(); ++i) {
        // The way back from the destination: with factor 2 and shift 0.5, position 1 comes from
        // 0.25, so index 0 and fraction 0.25. The factor can't be 0 here, as scaledRegion has
        // refused such scales.
        const double position = (static_cast<double>(positions.begin + i) - scale.shift) * perPosition;
        // Rounding on the way back can put a position just outside first and last. The clamp keeps
        // all its taps in memory, and the fraction, taken from the unclamped position, absorbs the
        // difference.
        const int index = static_cast<int>(clamped(position, scale.first, scale.last));
        const float fraction = static_cast<float>(position - index);
        tables.indices.in(&context)[i] = index;
        float* const weights = tables.weights.in(&context) + i * weightsOfPosition(context);
        if (context.isCubic()) resize::contextCubicWeights(cubic, fraction, weights);
        else *weights = fraction;
    }
}

resize::Axis<float> axisOf(const AffineContext& context, const ScaleTables& tables, Range all, Range part)
{
    // The tables begin with the region, not with the part. If the region begins at 10 and the part
    // at 74, 64 indices are skipped, and with cubic 256 weights. An index names the pixel at or
    // before the position, so the cubic taps start one earlier.
    const ptrdiff_t skipped = part.begin - all.begin;
    return {.count = part.size(),
            .taps = context.isCubic() ? 4 : 2,
            .indices = tables.indices.in(&context) + skipped,
            .shift = context.isCubic() ? -1 : 0,
            .weights = tables.weights.in(&context) + skipped * weightsOfPosition(context),
            .isLinear = !context.isCubic()};
}

int realBytes(const AffineContext& context) { return context.type == DataType64f ? 8 : 4; }
Size paddedPositions(Tile region) { return resize::paddedPositions({region.columns.size(), region.rows.size()}); }

}  // namespace

Tile scaledRegion(const AffineContext& context, const Affine& forward)
{
    const Scale across = scaleAcross(context, forward), down = scaleDown(context, forward);
    if (forward[0][1] != 0 || forward[1][0] != 0) return {};
    // Magnitudes are compared, so mirrored warps qualify too. Both axes must reach the limit:
    // linear at 0.9 is refused, cubic at 0.7 is accepted.
    if (std::min(std::abs(across.factor), std::abs(down.factor)) < leastScale(context)) return {};
    if (across.first > across.last || down.first > down.last) return {};
    return {across.among(context.dstSize.width), down.among(context.dstSize.height)};
}

// ---------------------------------------------------------------------------------------------------------------------
// Reported sizes
// ---------------------------------------------------------------------------------------------------------------------

Size scaleTableBytes(const AffineContext& context)
{
    const Tile region = context.scaled;
    const auto cubicWeights = [](Range positions) { return resize::linesOf(4, positions.size()); };
    const Size weights = context.isCubic()                              ? cubicWeights(region.columns) + cubicWeights(region.rows)
                         : context.interpolation == InterpolationLinear ? paddedPositions(region)
                                                                        : 0;
    return paddedPositions(region) * 4 + weights * realBytes(context) + (context.type == DataType64f ? 224 : 240);
}

Size scaleInitBufferBytes(const AffineContext& context)
{
    return context.isCubic() ? paddedPositions(context.scaled) * realBytes(context) : 0;
}

Size scaleBufferBytes(const AffineContext& context, RoiSize tile)
{
    const int lines = context.isCubic() ? 4 : context.interpolation == InterpolationLinear ? 2 : 0;
    const Size line = padded32(Size(tile.width) * context.channels * realBytes(context));
    return padded32(Size(tile.width) * 4) + padded32(Size(tile.height) * 4) + line * lines;
}

// ---------------------------------------------------------------------------------------------------------------------
// Tables, and their use
// ---------------------------------------------------------------------------------------------------------------------

void addScaleTables(Blueprint<AffineContext>& blueprint)
{
    AffineContext& context = blueprint.record;
    // A region alone isn't enough, since warps that the resampler doesn't serve can have one.
    // Their tables stay unset, and the functions below take unset indices as the sign that there
    // is nothing to resample.
    if (context.scaled.empty() || !resamplerServes(context)) return;
    const auto tablesFor = [&](Range positions) {
        return ScaleTables{blueprint.add<int32_t>(positions.size()),
                           blueprint.add<float>(Size(positions.size()) * weightsOfPosition(context))};
    };
    context.scaledColumns = tablesFor(context.scaled.columns);
    context.scaledRows = tablesFor(context.scaled.rows);
}

// The matrix has to be the one that gave the region; with another, the positions would no longer
// fall between first and last and would be clamped to them.
void fillScaleTables(AffineContext& context, const Affine& forward)
{
    if (!context.scaledColumns.indices) return;
    fillAxis(context, context.scaledColumns, context.scaled.columns, scaleAcross(context, forward));
    fillAxis(context, context.scaledRows, context.scaled.rows, scaleDown(context, forward));
}

Tile resampledPart(const AffineContext& context, Tile tile)
{
    const Tile part{partOf(context.scaled.columns, tile.columns), partOf(context.scaled.rows, tile.rows)};
    // Both sides of the overlap with this tile must reach the limit, not those of the whole
    // region. With cubic, an overlap of 40 by 32 yields an empty part.
    const int leastSide = context.isCubic() ? 33 : 65;
    return context.scaledColumns.indices && std::min(part.columns.size(), part.rows.size()) >= leastSide ? part : Tile{};
}

// Expects a part from resampledPart that isn't empty, because only then do the tables exist and
// cover it.
void resamplePart(const Job& job, Tile part)
{
    const AffineContext& context = job.context;
    withType(context.type, [&]<class T>(T) {
        // Doubles never get tables, so this branch isn't missed at run time; it keeps the
        // resampler from being instantiated for them.
        if constexpr (!std::is_same_v<T, double>)
            resize::resample<T>({.sampling = {context.channels},
                                 .dst = job.destinationAt<T>(part.columns.begin, part.rows.begin),
                                 .src = job.source<T>(),
                                 .columns = axisOf(context, context.scaledColumns, context.scaled.columns, part.columns),
                                 .rows = axisOf(context, context.scaledRows, context.scaled.rows, part.rows),
                                 .store = resize::storeTiesToEven});
    });
}

}  // namespace qrai::warp
