/// The surroundings of a region: what a filter sees where its window reaches beyond the region's edge.
///
/// One rule holds for every family. The region first grows by the window's reach on the sides whose neighbourhood lies in
/// memory. A pixel outside the grown region is a constant, the nearest pixel, or the mirrored one; rows and columns are
/// mapped independently of each other.
///
/// A filter takes the rows of the padded image from PaddedRows and needs to know nothing of borders, nor of working in
/// place:
///
///     PaddedRows<uint8_t> rows(layout, roi, src, dst.data, {.reach = {2, 2, 2, 2}, .border = borderKind, .value = &value});
///     if (!rows) return StatusNoMemory;
///     for (int y = 0; y < roi.height; ++y) {
///         const uint8_t* const* window = rows.window(y);  // five rows of roi.width + 4 pixels
///         ...                                             // pixel x of dst sees the pixels x to x + 4 of each
///     }
#pragma once

#include "core/checks.hpp"
#include "core/memory.hpp"

#include <algorithm>

namespace qrai {

/// One axis of the grown region: which pixels of a row, or which rows, lie in memory, and what stands for the others.
struct BorderAxis {
    int kind;
    ptrdiff_t first, end;  // those from first up to end lie in memory; the region itself begins at 0

    /// The flags are the BorderSides at which the axis begins and ends; there the window reaches so far beyond the region.
    BorderAxis(int border, int size, int flagBefore, int reachBefore, int flagAfter, int reachAfter) : kind(border & 0xF)
    {
        if (kind == BorderKindInMemory) border = flagBefore | flagAfter;
        first = border & flagBefore ? -ptrdiff_t{reachBefore} : 0;
        end = size + (border & flagAfter ? ptrdiff_t{reachAfter} : 0);
    }

    /// Whether position i is neither in memory nor a copy of what is, but the border's constant.
    bool isConstant(ptrdiff_t i) const { return kind == BorderKindConst && (i < first || i >= end); }

    bool isMirror() const { return kind == BorderKindMirror || kind == BorderKindMirrorRepeat; }

    /// The position in memory that stands for position i, unless that is constant.
    ptrdiff_t source(ptrdiff_t i) const
    {
        if (!isMirror()) return std::clamp(i, first, end - 1);
        // There and back again: the period of a mirror image between two mirrors.
        const ptrdiff_t size = end - first, repeated = kind == BorderKindMirrorRepeat, period = 2 * (size - 1 + repeated);
        if (!period) return first;
        const ptrdiff_t phase = ((i - first) % period + period) % period;
        return first + (phase < size ? phase : period - repeated - phase);
    }
};

/// The kind in a caller's border word has to be one of those that a function accepts.
template <class... Kind> constexpr StatusCode badBorderKind(int border, Kind... accepted)
{
    const int kind = border & 0xF;
    return onlyIf(((kind != accepted) && ...), StatusBorderKindBad);
}

/// What a filter sees around its region.
template <class T> struct Surroundings {
    BorderSize reach;                 // how far the window reaches beyond its pixel, to each side: left, top, right, bottom
    int border = BorderKindInMemory;  // a BorderKind with BorderSide flags; which ones it accepts is the family's affair
    const T* value = nullptr;         // the constant of each channel that is processed; none means zeros
};

/// An image with its surroundings, of which any part of any row can be read.
template <class T> class PaddedImage {
public:
    PaddedImage(Layout layout, RoiSize roi, Image<const T> src, const Surroundings<T>& around)
        : rows(around.border, roi.height, BorderSideTop, around.reach.top, BorderSideBottom, around.reach.bottom),
          columns(around.border, roi.width, BorderSideLeft, around.reach.left, BorderSideRight, around.reach.right), src(src),
          elements(layout.elements)
    {
        if (rows.kind == BorderKindConst && around.value) std::copy_n(around.value, layout.processed, constant);
    }

    /// Copies pixels of row y, from pixel x on, to elements of any type. Both count from the first pixel of the region.
    template <class To> [[gnu::noinline]] void copy(ptrdiff_t y, ptrdiff_t x, ptrdiff_t pixels, To* to) const
    {
        const ptrdiff_t end = x + pixels;
        if (rows.isConstant(y)) return void(repeat(constant, pixels, to));
        const T* const row = src.row(rows.source(y));
        const auto pad = [&](ptrdiff_t until) {
            if (columns.isMirror())
                for (; x < until; ++x) to = repeat(row + columns.source(x) * elements, 1, to);
            else if (x < until) to = repeat(columns.kind == BorderKindConst ? constant : row + columns.source(x) * elements, until - x, to);
        };
        const ptrdiff_t first = std::clamp(columns.first, x, end), last = std::clamp(columns.end, first, end);
        pad(first);
        to = std::copy(row + first * elements, row + last * elements, to);
        x = last;
        pad(end);
    }

    const BorderAxis rows, columns;

private:
    template <class To> [[gnu::noinline]] To* repeat(const T* pixel, ptrdiff_t count, To* to) const
    {
        if (elements == 1) return std::fill_n(to, count, *pixel);
        for (; count > 0; --count) to = std::copy_n(pixel, elements, to);
        return to;
    }

    Image<const T> src;
    ptrdiff_t elements;
    T constant[4] = {};
};

/// The rows of an image with its surroundings. They are asked for from the top down.
///
/// Each row is copied and padded once, into a ring of those that a window covers. A filter may therefore write row y of its
/// destination as soon as it has asked for all rows of the window around y, even if that is the source itself. Rows that
/// need no padding are handed out as they lie in memory, unless the filter works in place.
template <class T> class PaddedRows {
public:
    /// The destination is only looked at to see whether it is the source. The rows live in memory of their own, or in a
    /// buffer of the caller's that has bytes() bytes.
    PaddedRows(Layout layout, RoiSize roi, Image<const T> src, const void* dst, const Surroundings<T>& around, void* buffer = nullptr)
        : src(src), elements(layout.elements), width(roi.width), reach(around.reach), image(layout, roi, src, around),
          asTheyLie(src.data != dst && image.columns.first == -reach.left && image.columns.end == width + reach.right),
          next(image.rows.first)
    {
        if (!buffer) {
            own = scratch<char>(bytes(layout, roi, reach));
            buffer = own.get();
        }
        if (!buffer) return;
        pointers = static_cast<const T**>(buffer);
        constants = reinterpret_cast<T*>(pointers + windowHeight());
        ring = constants + rowLength();
        if (image.rows.kind == BorderKindConst) image.copy(image.rows.end, -reach.left, rowLength() / elements, constants);
    }

    static Size bytes(Layout layout, RoiSize roi, BorderSize reach)
    {
        const Size height = int64_t{reach.top} + 1 + reach.bottom;
        const Size rowBytes = Size(int64_t{reach.left} + roi.width + reach.right) * layout.elements * sizeof(T);
        return height * sizeof(T*) + (height + 2) * rowBytes;
    }

    /// Whether there was memory for them.
    explicit operator bool() const { return pointers; }

    /// Row y, from -reach.top to roi.height + reach.bottom - 1. It begins with the reach.left pixels before the region.
    ///
    /// For running sums it is still there when the window has just left it. Row -reach.top - 1 may be asked for too, so that a
    /// row can leave before the first window is complete: it holds anything, but the same each time.
    const T* operator[](ptrdiff_t y)
    {
        if (image.rows.isConstant(y)) return constants;
        y = image.rows.source(y);
        if (asTheyLie) return src.row(y) - reach.left * elements;
        for (; next <= y; ++next) image.copy(next, -reach.left, rowLength() / elements, slot(next));
        return slot(y);
    }

    /// The reach.top + 1 + reach.bottom rows around row y.
    const T* const* window(ptrdiff_t y)
    {
        for (ptrdiff_t i = 0; i < windowHeight(); ++i) pointers[i] = (*this)[y - reach.top + i];
        return pointers;
    }

private:
    ptrdiff_t windowHeight() const { return ptrdiff_t{reach.top} + 1 + reach.bottom; }
    ptrdiff_t rowLength() const { return (ptrdiff_t{reach.left} + width + reach.right) * elements; }
    T* slot(ptrdiff_t y) const { return ring + (y - image.rows.first) % (windowHeight() + 1) * rowLength(); }

    Image<const T> src;
    ptrdiff_t elements, width;
    BorderSize reach;
    PaddedImage<T> image;
    bool asTheyLie;
    ptrdiff_t next;  // the first row that hasn't been loaded
    Scratch<char> own;
    const T** pointers = nullptr;
    T *constants = nullptr, *ring = nullptr;
};

}  // namespace qrai
