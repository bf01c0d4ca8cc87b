/// What a WarpAffineContext holds: all that the geometry of a warp decides, so that a tile only looks it up.
#pragma once

#include <qrai/warp/context.h>

#include "core/entry.hpp"
#include "core/memory.hpp"
#include "resize/axis.hpp"
#include "resize/checks.hpp"
#include "resize/sizes.hpp"
#include "warp/planes.hpp"
#include "warp/transforms.hpp"

namespace qrai::warp {

using resize::Range;

/// The part of a range that lies within the limits. If that is empty, it still lies within them.
inline Range partOf(Range range, Range limits)
{
    const int begin = std::clamp(range.begin, limits.begin, limits.end);
    return {begin, std::clamp(range.end, begin, limits.end)};
}

/// Cuts a range into pieces of at most this size, and calls use(piece) for each.
template <class Use> void forEachPiece(Range range, int most, Use use)
{
    while (range.size() > 0) {
        const Range piece{range.begin, range.begin + std::min(most, range.size())};
        use(piece);
        range.begin = piece.end;
    }
}

/// A rectangle of the destination.
struct Tile {
    Range columns, rows;

    bool empty() const { return columns.size() == 0 || rows.size() == 0; }
};

/// The pixels of the destination whose positions lie in some box of the source.
struct Region {
    Range rows;
    Offset<Range> columns;  // for each of those rows
};

/// What the resampler wants to know of each column or row of AffineContext::scaled.
struct ScaleTables {
    Offset<int32_t> indices;
    Offset<float> weights;
};

/// The InterpolationKind of every cubic, whatever its B and C.
inline constexpr int anyCubic = InterpolationCubicCatmullRom;

struct AffineContext {
    /// Memory that is all zeros passes for a context of no interpolation: the queries accept it, and no warp does.
    static constexpr uint32_t tag = 0;
    static constexpr int boundary = alignof(double);

    Affine toSource;
    double cubicB, cubicC;
    char borderPixel[4 * sizeof(double)];  // in the images' type
    RoiSize srcSize, dstSize;
    int type, channels, interpolation;
    int border;  // BorderKindInMemory has all four flags, and no other kind has

    /// In the inner region all taps lie in memory. The outer one holds all that is computed, where that is more.
    Region inner, outer;

    /// Where a matrix that only scales and shifts is left to the resampler. Empty for all others.
    Tile scaled;
    ScaleTables scaledColumns, scaledRows;

    int kind() const { return border & resize::kindBits; }
    bool isCubic() const { return interpolation == anyCubic; }

    /// The region whose pixels are computed. A replicated border has none: it gives every pixel a value.
    const Region* computed() const { return kind() == BorderKindReplicate ? nullptr : outer.columns ? &outer : &inner; }

    /// Whether pixels outside that region stay as they are.
    bool leavesRest() const { return kind() >= BorderKindInMemory; }
    StatusCode warning() const { return onlyIf(leavesRest() && computed()->rows.size() == 0, StatusNoDestinationOverlap); }

    /// Those of some columns that a region has in a row.
    Range columnsOf(const Region& region, int y, Range among) const
    {
        const bool hasRow = y >= region.rows.begin && y < region.rows.end;
        return partOf(hasRow ? region.columns.in(this)[y - region.rows.begin] : Range{}, among);
    }
};

inline const AffineContext* findContext(const WarpAffineContext* memory) { return findObject<AffineContext>(memory, AffineContext::tag); }

/// How many pixels beyond each side are read of a source that goes on in memory.
constexpr BorderSize reachBeyond(int interpolation) { return interpolation == anyCubic ? BorderSize{1, 1, 2, 2} : BorderSize{}; }

/// A call that has passed its checks.
struct Job {
    const AffineContext& context;
    SourcePlanes src;
    DestinationPlanes dst;
    ImagePoint origin;  // the pixel of the whole destination that dst begins with

    char* pixel(int x, int y) const { return dst.pixel(0, x - origin.x, y - origin.y); }

    template <class T> Image<const T> source() const { return {reinterpret_cast<const T*>(src.origins[0]), src.step}; }
    template <class T> Image<T> destinationAt(int x, int y) const { return {reinterpret_cast<T*>(pixel(x, y)), dst.step}; }
};

}  // namespace qrai::warp
