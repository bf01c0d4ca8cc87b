/// Nominal tiles, and the memory that they stand for.
#include "proximity/sizes.hpp"

#include "transform/fourier/sizes.hpp"

#include <bit>

namespace qrai::proximity {
namespace {

/// The rows of a tile are real, and its columns complex.
StatusCode badOrders(NominalTile tile)
{
    using namespace fourier;
    return firstOf(fftSizes(Data::real, tile.width.order).status, fftSizes(Data::complex, tile.height.order).status);
}

}  // namespace

// The bit width of pixels - 1 rounds up to a power of two and leaves exact powers alone: 5 gives
// order 3, and so does 8. A single pixel would give order 0, which is raised to 1. Zero pixels
// must not be asked for, as the subtraction would wrap around.
NominalSide NominalSide::covering(int64_t pixels) { return {std::max<int>(std::bit_width(static_cast<uint64_t>(pixels - 1)), 1)}; }

NominalSide NominalSide::around(const Axis& axis, int orderLimit)
{
    const NominalSide side = covering(int64_t{2} * axis.window);
    // At most one doubling, however many results there are: a window of 5 with 100 results starts
    // at 16 and ends at 32.
    return {side.order + (side.order < orderLimit && side.length() < axis.results)};
}

PlanBytes::PlanBytes(NominalTile tile)
{
    using namespace fourier;
    const Sizes sizes = imageSizes(Family::fft, Data::real, {tile.width.order, tile.height.order});
    // The orders come first, so that a side that is too long keeps its own status; any other
    // failure of the sizes becomes StatusBadSize.
    status = firstOf(badOrders(tile), onlyIf(sizes.status, StatusBadSize));
    plan = sizes.plan;
    init = sizes.init;
    work = bufferSize(sizes.work);
}

Memory Memory::reported(void* buffer, Size bytes, StatusCode status)
{
    // A refusal leaves bytes at 0, which is what report() then stores.
    if (StatusCode bad = firstOf(status, onlyIf(!bytes.fitsInt(), StatusBadSize))) return {bad};
    return {StatusOk, buffer, bytes.asInt()};
}

Memory Memory::allocated(NominalTile tile, Size elements)
{
    // The elements only decide whether the call is refused; the bytes below follow from the tile
    // alone.
    if (StatusCode bad = firstOf(badOrders(tile), onlyIf(!elements.fitsInt(), StatusNoMemory))) return {bad};
    // Enough for a tile and a spectrum of twice the nominal sides, and for any that fit the second cache.
    const int64_t plane = 2 * tile.width.length() * 2 * tile.height.length() * int{sizeof(float)};
    return {StatusOk, nullptr, 2 * plane + (1 << 20)};
}

StatusCode Memory::report(int* size) const
{
    *size = static_cast<int>(bytes);
    return status;
}

StatusCode Memory::lend(Size needed, FunctionRef<void(WorkBuffer)> use) const
{
    assert(status == StatusOk && needed <= budget());
    // The stack is preferred even to a caller's buffer, which may be smaller than this: budget()
    // promises onStack bytes in any case.
    if (needed <= onStack) {
        alignas(alignment) char local[onStack];
        use(WorkBuffer(local, onStack));
    } else if (buffer) {
        // More than onStack is needed here, so the budget that covers it is the buffer's own size.
        use(WorkBuffer(buffer, bytes));
    } else {
        const Scratch<char> own = scratch<char>(needed);
        // The one failure at this point, and use has not been called then.
        if (!own) return StatusNoMemory;
        use(WorkBuffer(own.get(), needed));
    }
    return StatusOk;
}

MatchingTile::MatchingTile(int shape, const Geometry& geometry)
    : MatchingTile(shape, geometry, {NominalSide::around(geometry.x, orderLimit), NominalSide::around(geometry.y, orderLimit)})
{
}

MatchingTile::MatchingTile(int shape, const Geometry& geometry, NominalTile tile) : NominalTile(tile)
{
    // All results come from one tile only if both sides hold them. Otherwise a side yields the
    // positions where the window lies wholly inside: 32 pixels and a window of 5 give 28.
    const bool yieldsAll = shape == ProximityShapeFull && width.length() >= geometry.x.results && height.length() >= geometry.y.results;
    columns = yieldsAll ? geometry.x.results : width.length() - geometry.x.window + 1;
    rows = yieldsAll ? geometry.y.results : height.length() - geometry.y.window + 1;
}

Memory MatchingTile::inBuffer(void* buffer, int doublesPerColumn) const
{
    const PlanBytes transform(*this);
    // The larger of the two, not their sum: the transform's work and the rows of doubles are
    // counted as sharing one space.
    const Size work = std::max(transform.work, Size(columns) * doublesPerColumn * sizeof(double));
    const Size energies = doublesPerColumn ? (Size(columns) * rows * sizeof(float)).roundedUp(alignment) : 0;
    const Size plane = (pixels() * sizeof(float)).roundedUp(alignment);
    return Memory::reported(buffer, transform.plan + transform.init + work + energies + plane * 2 + alignment, transform.status);
}

Memory MatchingTile::allocated(Layout layout) const
{
    // Two planes, the energies, and two rows of doubles.
    return Memory::allocated(*this, (pixels() * 2 + Size(columns) * (rows + 4)) * layout.elements);
}

}  // namespace qrai::proximity
