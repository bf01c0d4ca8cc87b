/// The walk of the fixed filters over images of floats.
#include "filter/fixed/walk.hpp"

#include "filter/work_array.hpp"

namespace qrai {

StatusCode FloatFilter::apply(Layout layout, RoiSize roi, Image<float> dst, Image<const float> src, FixedBorder<float> border) const
{
    const Size doubles = Size(roi.width) * layout.elements * kept;
    const WorkArray<double> memories(doubles, border.work, alignment);
    PaddedRows<float> rows = border.rowsOf(layout, roi, src, dst.data, size / 2);
    if (!memories.data || !rows) return StatusNoMemory;
    std::fill_n(memories.data, doubles.inMemory(), std::numeric_limits<double>::quiet_NaN());

    // The first rows of the source finish no result, and the last may lack a partner: what is computed for them goes aside.
    const ptrdiff_t length = layout.rowLength(roi.width);
    alignas(64) float aside[2][blockLength];
    for (ptrdiff_t y = 1 - size; y < roi.height; y += 2) {
        const bool exists[] = {y >= 0, y >= 0 && y + 1 < roi.height};
        const float* const upper = rows[y + size / 2];
        const float* const lower = y + 1 < roi.height ? rows[y + 1 + size / 2] : upper;
        for (ptrdiff_t x = 0, count; x < length; x += count) {
            count = std::min(blockLength, length - x);
            const auto to = [&](int i) { return exists[i] && !layout.keepsAlpha() ? dst.row(y + i) + x : aside[i]; };
            take({{upper + x, lower + x}, {to(0), to(1)}}, layout.elements, count, memories.data + x * kept);
            for (int i = 0; i < 2; ++i)
                if (exists[i] && layout.keepsAlpha()) writeColours<sizeof(float)>(dst.row(y + i) + x, aside[i], count / 4);
        }
    }
    return StatusOk;
}

}  // namespace qrai
