/// Super-sampling by any factors: the cells of an axis, and the precision that their sums need.
#include "resize/area.hpp"
#include "resize/square/setup.hpp"

#include <bit>

namespace qrai::resize::square {
namespace {

/// Beyond so many pixels, those beside the image aren't added one by one.
constexpr int mostOverhang = 65536;

/// How the cells of an axis lie on the source.
struct Grid {
    Grid(const Mapping& mapping, bool forDoubles) : count(mapping.count), source(mapping.source())
    {
        // The image is a mere point in a cell of this size, and still is if a larger one is shrunk to it.
        constexpr double largest = 0x1p60;
        const bool shrinks = mapping.inverse() > largest;
        size = shrinks ? largest : mapping.inverse();
        factor = shrinks ? 1 / largest : mapping.factor;
        const double origin = shrinks ? (static_cast<double>(mapping.first) - mapping.shift) * largest : mapping.origin();

        // Doubles add up the share and the end in another order, which their results show.
        const double pixel = std::floor(origin + tolerance);
        const double share = forDoubles ? (1 - origin) + pixel : (pixel + 1) - origin;
        first = static_cast<int64_t>(pixel);
        firstShare = share > tolerance && share < 1 ? share : 0;
        end = std::ceil(forDoubles ? (count * size - tolerance) + origin : (origin + count * size) - tolerance);
    }

    int count;
    Extent source;
    double size, factor;  // of a cell, and the inverse of that
    int64_t first;        // the pixel that the first cell begins in,
    double firstShare;    // and how much of it that covers; 0 for all
    double end;           // of the last pixel that the last cell touches

    /// Whether the cells may be taken for blocks of whole pixels.
    bool isWhole() const { return firstShare == 0 && size - std::floor(size) <= 1e-7; }

    bool overhangsFar() const { return first < -mostOverhang || end > static_cast<double>(source.size() + mostOverhang); }
    bool isInside() const { return first >= 0 && end <= static_cast<double>(source.size()); }
};

/// The cells of a grid, one after the other. What one leaves of its last pixel is the lead of the next: the roundings of that
/// chain are part of the result.
class CellWalk {
public:
    /// Shares of a pixel up to the sliver are dropped.
    CellWalk(const Grid& grid, bool inBlocks, double sliver)
        : grid(grid), size(inBlocks ? std::floor(grid.size) : grid.size), sliver(sliver)
    {
    }

    Cell operator()(int position) const
    {
        Cell cell = position == 0 ? firstCell() : cellFrom(shared, 1 - tail, 1 - tail > sliver);
        if (grid.overhangsFar()) foldOverhang(cell);
        return cell;
    }

    /// It lasts as long as this object.
    CellAxis axis() const { return {grid.count, *this, grid.source, size == 2 && grid.firstShare == 0}; }

private:
    Cell firstCell() const
    {
        if (grid.firstShare > 0) return cellFrom(grid.first, grid.firstShare, true);
        return cellOf(grid.first - 1, 0, false, std::floor(size));
    }

    Cell cellFrom(int64_t pixel, double lead, bool hasLead) const
    {
        // The lead can exceed a cell of size 1 by a rounding more than the sliver.
        return cellOf(pixel, lead, hasLead, std::max(std::floor((size - lead) + sliver), 0.0));
    }

    /// The lead of one pixel, so many whole ones, and the tail.
    Cell cellOf(int64_t pixel, double lead, bool hasLead, double whole) const
    {
        shared = pixel + static_cast<int64_t>(whole) + 1;
        tail = (size - lead) - whole;
        const bool hasTail = tail > sliver;
        return {{hasLead ? pixel : pixel + 1, hasTail ? shared : shared - 1}, hasLead ? lead : 1, hasTail ? tail : 1};
    }

    /// Puts the weight of all that hangs far over an end of the image on one pixel there.
    void foldOverhang(Cell& cell) const
    {
        if (const int64_t before = grid.source.first - cell.pixels.first; before > mostOverhang) {
            cell.lead += static_cast<double>(before - 1);
            cell.pixels.first = grid.source.first - 1;
        }
        if (const int64_t behind = cell.pixels.last - grid.source.last; behind > mostOverhang) {
            cell.tail += static_cast<double>(behind - 1);
            cell.pixels.last = grid.source.last + 1;
        }
    }

    const Grid& grid;
    double size, sliver;
    mutable int64_t shared = 0;  // the pixel in which the cell before has ended,
    mutable double tail = 0;     // and how much of it that has covered
};

/// Whether a grid of whole pixels has 2, 4, 8 or 16 of them in a cell, all within the image.
bool hasSmallBlocks(const Grid& grid)
{
    return grid.size >= 2 && grid.size < 17 && std::has_single_bit(static_cast<unsigned>(grid.size)) && grid.isInside();
}

template <class T> Precision precisionFor(const Grid& columns, const Grid& rows, bool inBlocks, int channels)
{
    if (std::is_same_v<T, double> || columns.overhangsFar() || rows.overhangsFar()) return Precision::doubles;
    if constexpr (std::is_integral_v<T>) {
        // Sums of whole pixels are exact. The others would drift from here on, where floats have lost the last bits of a sample.
        constexpr double drifting = 1 << (25 - 8 * sizeof(T));
        return inBlocks || rows.size >= drifting ? Precision::doubles : Precision::floats;
    } else {
        const bool endsWithBlock = columns.end == static_cast<double>(columns.first) + columns.count * std::floor(columns.size);
        const bool areSmall = inBlocks && channels == 1 && hasSmallBlocks(columns) && hasSmallBlocks(rows) && endsWithBlock;
        return areSmall ? Precision::floatColumns : Precision::floats;
    }
}

}  // namespace

template <class T> void fillByCells(const ResizeSqrPixelSetup<T>& setup)
{
    constexpr bool forDoubles = std::is_same_v<T, double>;
    constexpr double sliver = forDoubles ? tolerance : 1e-7;
    const Grid columns(setup.columns, forDoubles), rows(setup.rows, forDoubles);
    const bool inBlocks = columns.isWhole() && rows.isWhole();
    const CellWalk across(columns, inBlocks, sliver), down(rows, inBlocks, sliver);
    const Precision precision = precisionFor<T>(columns, rows, inBlocks, setup.sampling.channels);
    for (const auto& [dst, src] : setup.planes)
        average<T>({setup.sampling, dst, src, across.axis(), down.axis(), columns.factor * rows.factor, storeTiesAway, precision});
}

#define INSTANTIATE(T) template void fillByCells(const ResizeSqrPixelSetup<T>&);
FOR_ALL_TYPES(INSTANTIATE)

}  // namespace qrai::resize::square
