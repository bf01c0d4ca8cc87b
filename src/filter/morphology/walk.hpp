/// The walk down an image that all extremes under a mask share: in strips, and in place too.
#pragma once

#include "core/memory.hpp"
#include "core/sliding.hpp"
#include "filter/mask.hpp"
#include "filter/morphology/row_folder.hpp"

namespace qrai::morphology {

/// Some rows of scratch memory, each at a multiple of 64 bytes. Row y takes the place of row y - count.
template <class T> class RowRing {
public:
    RowRing(ptrdiff_t count, Size length) : count(count), step(length.roundedUp(alignment / sizeof(T))), memory(scratch<T>(step * count)) {}

    /// Whether there was memory for them.
    explicit operator bool() const { return bool(memory); }

    T* operator[](ptrdiff_t y) const { return memory.get() + y % count * step.inMemory(); }

private:
    ptrdiff_t count;
    Size step;
    Scratch<T> memory;
};

/// Some elements of a row.
struct Strip {
    ptrdiff_t first, count;
};

template <class T> struct Task {
    SlidingWindows windows;
    Image<T> dst;
    Image<const T> corner;  // the source, from the first window on
    int rowsHeldBack;       // 0, or in place those that the window reaches above its pixel, and that pixel's own

    Task(Layout layout, Image<const T> src, Image<T> dst, RoiSize roi, RoiSize mask, ImagePoint anchor)
        : windows{layout, roi, mask}, dst(dst), corner(fromFirstWindow(layout, src, anchor)),
          rowsHeldBack(src.data == dst.data ? std::min(anchor.y + 1, roi.height) : 0)
    {
    }

    Size columns() const { return coveredWidth(windows.roi, windows.mask) * windows.layout.elements; }

    /// What element (x, y) of the mask covers for a strip of the first row.
    const T* under(ptrdiff_t x, ptrdiff_t y, Strip strip) const { return corner.row(y) + x * windows.layout.elements + strip.first; }

    /// Has make(y, row) write each row. In place the rows wait in a ring until no window covers their place any more: so nothing
    /// of the source is read but what make reads. Nothing else here needs memory.
    [[gnu::noinline]] StatusCode makeRows(FunctionRef<void(ptrdiff_t y, T* row)> make) const
    {
        const ptrdiff_t height = windows.roi.height;
        if (rowsHeldBack == 0) {
            for (ptrdiff_t y = 0; y < height; ++y) make(y, dst.row(y));
            return StatusOk;
        }
        const RowRing<T> ring(rowsHeldBack, Size(windows.roi.width) * windows.layout.elements);
        if (!ring) return StatusNoMemory;
        for (ptrdiff_t y = 0, written = 0; y < height; ++y) {
            make(y, ring[y]);
            for (const ptrdiff_t ready = y == height - 1 ? y : y + 1 - rowsHeldBack; written <= ready; ++written)
                copyPixels(windows.layout, dst.row(written), ring[written], windows.roi.width);
        }
        return StatusOk;
    }

    /// Has make(y, strip, to) compute the strips of each row from the left. It may write alpha too.
    template <class Make> StatusCode makeStrips(Make make) const
    {
        const bool writesDirectly = !windows.layout.keepsAlpha() || rowsHeldBack > 0;
        alignas(64) T pixels[stripLength<T>];
        return makeRows([&](ptrdiff_t y, T* row) {
            for (ptrdiff_t first = 0; first < windows.inRow(); first += stripLength<T>) {
                const Strip strip{first, std::min(stripLength<T>, windows.inRow() - first)};
                make(y, strip, writesDirectly ? row + first : pixels);
                if (!writesDirectly) copyPixels(AC4, row + first, pixels, strip.count / AC4.elements);
            }
        });
    }
};

}  // namespace qrai::morphology
