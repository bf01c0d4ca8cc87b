/// The memory of a call. What is reported, and what is refused as too large, follows from nominal tiles: their sides are powers
/// of two, by a rule that callers may rely on. The tiles that do the work are chosen by their cost, within that memory.
#pragma once

#include "core/memory.hpp"
#include "core/rows.hpp"
#include "proximity/geometry.hpp"

namespace qrai::proximity {

/// A side of a nominal tile.
struct NominalSide {
    /// The shortest that has so many pixels, and at least 2.
    static NominalSide covering(int64_t pixels);

    /// Twice the window; and twice that if the order is below the limit and there are more results than that.
    static NominalSide around(const Axis& axis, int orderLimit);

    int64_t length() const { return int64_t{1} << order; }

    int order;
};

struct NominalTile {
    Size pixels() const { return Size(width.length()) * height.length(); }

    NominalSide width, height;
};

/// What the plan of a tile's transform reports.
struct PlanBytes {
    explicit PlanBytes(NominalTile tile);

    StatusCode status = StatusOk;  // StatusFFTOrderBad for a side that is too long, StatusBadSize for too many bytes
    Size plan, init, work;
};

/// What a call may use: a caller's buffer, or what it allocates. Either can be refused.
class Memory {
public:
    /// A buffer that a size query has reported, or would have.
    static Memory reported(void* buffer, Size bytes, StatusCode status = StatusOk);

    /// For a call that nominally works in so many elements, of which an int has to be able to count all.
    static Memory allocated(NominalTile tile, Size elements);

    /// What a size query does: it stores 0 if it fails.
    StatusCode report(int* size) const;

    /// The most that a call can have. It depends neither on the processor nor on where a buffer lies.
    int64_t budget() const { return std::max<int64_t>(bytes, onStack); }

    /// Calls use(work) with at least so many bytes, which the budget has to cover.
    StatusCode lend(Size needed, FunctionRef<void(WorkBuffer)> use) const;

    StatusCode status;
    void* buffer = nullptr;
    int64_t bytes = 0;

private:
    /// The buffers of small windows are too small for rows of a useful length.
    static constexpr int onStack = 16 * 1024;
};

/// The nominal tile of template matching, and how many results it yields.
struct MatchingTile : NominalTile {
    static constexpr int orderLimit = 7;

    MatchingTile(int shape, const Geometry& geometry);
    MatchingTile(int shape, const Geometry& geometry, NominalTile tile);

    /// With so many doubles for each result of a row, in which case there is also a float for each result.
    Memory inBuffer(void* buffer, int doublesPerColumn) const;
    Memory allocated(Layout layout) const;

    int64_t columns, rows;
};

}  // namespace qrai::proximity
