/// Borders for filters that don't simply walk down their rows, and so want a plain image in place of PaddedRows.
#pragma once

#include "core/border.hpp"
#include "core/rows.hpp"
#include "filter/mask.hpp"

namespace qrai {

/// Filters a region whose surroundings lie in memory. The source begins at the top left corner of the first window.
template <class T> using BandFilter = std::type_identity_t<FunctionRef<void(RoiSize roi, Image<T> dst, Image<const T> src)>>;

/// Pads as many rows at a time as the rest of the buffer has room for, at least those of one window, and has each such band
/// filtered. No row is read after its band has been written, so that the destination may be the source.
template <class T>
void filterInBands(Layout layout, RoiSize roi, Image<T> dst, Image<const T> src, const Surroundings<T>& around, WorkBuffer& work,
                   BandFilter<T> filter)
{
    const auto [left, top, right, bottom] = around.reach;
    const PaddedImage<T> image(layout, roi, src, around);
    const ptrdiff_t width = ptrdiff_t{left} + roi.width + right, length = width * layout.elements;
    const ptrdiff_t shared = ptrdiff_t{top} + bottom;  // the rows that a band has in common with the next
    const bool isInMemory = image.columns.end - image.columns.first == width && image.rows.end - image.rows.first == roi.height + shared;
    if (isInMemory && src.data != dst.data) return filter(roi, dst, fromFirstWindow(layout, src, {left, top}));

    // The sizes that callers are told don't always leave room for alignment.
    const ptrdiff_t rows = work.room<T>(1) / length;
    assert(rows > shared);
    const Image<T> band{work.take<T>(rows * length, 1), length * ptrdiff_t{sizeof(T)}};
    const ptrdiff_t tallest = std::max<ptrdiff_t>((rows - shared) / 2 * 2, 1);  // filters may make two rows at once

    for (ptrdiff_t i = 0; i < shared; ++i) image.copy(i - top, -left, width, band.row(i));
    for (ptrdiff_t y = 0; y < roi.height; y += tallest) {
        const ptrdiff_t height = std::min(tallest, roi.height - y);
        if (y > 0) std::memmove(band.data, band.row(tallest), shared * band.step);
        for (ptrdiff_t i = 0; i < height; ++i) image.copy(y + i + bottom, -left, width, band.row(shared + i));
        filter({roi.width, static_cast<int>(height)}, {dst.row(y), dst.step}, band);
    }
}

}  // namespace qrai
