/// The walk over an image that all fixed filters share, with or without borders, in place too.
///
///     return fixedFilter<gauss3, uint8_t, uint8_t>().apply(C3, roi, dst, src, {.kind = BorderKindReplicate});
#pragma once

#include "core/border.hpp"
#include "core/rows.hpp"
#include "filter/fixed/floats.hpp"
#include "filter/fixed/sums.hpp"
#include "filter/mask.hpp"

namespace qrai {

/// What lies around the region, and where the rows may be kept: in a buffer of the caller's, or else in memory of the library's.
template <class T> struct FixedBorder {
    int kind = BorderKindInMemory;  // with its flags
    const T* value = nullptr;
    WorkBuffer* work = nullptr;

    PaddedRows<T> rowsOf(Layout layout, RoiSize roi, Image<const T> src, const void* dst, int radius) const
    {
        return {layout, roi, src, dst, {.reach = reachOf(radius), .border = kind, .value = value}, work};
    }
};

/// A filter of integers keeps nothing from one row to the next.
template <class Src, class Dst> struct IntegerFilter {
    int size;
    WindowFunction<Src, Dst> weigh;

    [[gnu::noinline]] StatusCode apply(Layout layout, RoiSize roi, Image<Dst> dst, Image<const Src> src, FixedBorder<Src> border) const
    {
        PaddedRows<Src> rows = border.rowsOf(layout, roi, src, dst.data, size / 2);
        if (!rows) return StatusNoMemory;

        const ptrdiff_t length = layout.rowLength(roi.width);
        alignas(64) Dst withAlpha[fixedBlock<Src>];
        FixedWindow<Src> window{};
        for (ptrdiff_t y = 1 - size; y < roi.height; ++y) {
            window.push(rows[y + size / 2]);
            for (ptrdiff_t x = 0, count; y >= 0 && x < length; x += count) {
                count = std::min(fixedBlock<Src>, length - x);
                weigh(window, x, layout.elements, count, layout.keepsAlpha() ? withAlpha : dst.row(y) + x);
                if (layout.keepsAlpha()) writeColours<sizeof(Dst)>(dst.row(y) + x, withAlpha, count / 4);
            }
        }
        return StatusOk;
    }
};

/// A filter of floats keeps some doubles for each element of a row.
struct FloatFilter {
    int size, kept;
    void (*take)(RowPair rows, int elements, ptrdiff_t count, double* memories);

    template <class Filter> static constexpr FloatFilter of() { return {Filter::size, Filter::kept, takeRows<Filter>}; }

    StatusCode apply(Layout layout, RoiSize roi, Image<float> dst, Image<const float> src, FixedBorder<float> border) const;
};

template <const auto& kernel, class Src, class Dst> constexpr auto fixedFilter()
{
    if constexpr (std::is_floating_point_v<Src>) return FloatFilter::of<InFloats<kernel>>();
    else return IntegerFilter<Src, Dst>{kernel.size, weighRow<kernel, Src, Dst>};
}

}  // namespace qrai
